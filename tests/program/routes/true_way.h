// Which route point a boat has ahead, by where she truly is. Points are counted from 0.
#pragma once

#include <vector>

#include "tests/program/routes/boat.h"

namespace zarvo::test {

class TrueWay {
public:
    explicit TrueWay(std::vector<Place> points) : points_(std::move(points)), start_(points_[0]), boat_(start_) {}

    const std::vector<Place>& Points() const { return points_; }
    double Miles() const;
    int Next() const { return next_; }  ///< the number of points once the last one has been passed
    bool AtEnd() const { return next_ == Count(); }
    Place NextPlace() const;
    Place PlaceAfterNext() const;

    /// To be called each second.
    void See(Place boat);
    void TurnRound();
    void Delete(int point);
    void Move(int point, Place to);

private:
    int Count() const { return int(points_.size()); }
    int Nearest() const;
    double TurnToNext() const;
    bool IsRounded(Place before);
    void GoOnTo(int next, Place start);
    void KeepNextAhead();

    std::vector<Place> points_;
    int next_ = 1;
    Place start_;          // of the leg under way
    bool direct_ = false;  // she was sent to the next point from there
    Place boat_;
    bool nearing_ = false;
};

}  // namespace zarvo::test
