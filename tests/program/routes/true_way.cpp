#include "tests/program/routes/true_way.h"

#include <algorithm>
#include <cmath>

namespace zarvo::test {
namespace {

constexpr double kThere = 0.02, kNear = 0.1;    // miles
constexpr double kAbeam = 90, kWellAside = 45;  // degrees

}  // namespace

double TrueWay::Miles() const {
    double miles = 0;
    for (int i = 1; i < Count(); ++i) miles += points_[i - 1].To(points_[i]);
    return miles;
}

Place TrueWay::NextPlace() const { return points_[std::min(next_, Count() - 1)]; }
Place TrueWay::PlaceAfterNext() const { return points_[std::min(next_ + 1, Count() - 1)]; }

void TrueWay::See(Place boat) {
    const Place before = std::exchange(boat_, boat);
    while (!AtEnd() && (IsRounded(before) || TurnToNext() > kAbeam)) GoOnTo(next_ + 1, NextPlace());
}

void TrueWay::TurnRound() {
    const bool planned = next_ > 0 && !direct_;
    const int passed = AtEnd() ? Count() - 1 : planned ? next_ - 1 : Nearest();
    std::ranges::reverse(points_);
    const int next = Count() - 1 - passed;
    GoOnTo(next, next == 0 ? boat_ : points_[next - 1]);
    direct_ = next == 0;
    KeepNextAhead();
}

void TrueWay::Delete(int point) {
    points_.erase(points_.begin() + point);
    if (point < next_) --next_;
    if (point == next_) nearing_ = false;
    KeepNextAhead();
}

void TrueWay::Move(int point, Place to) {
    points_[point] = to;
    if (point == next_) nearing_ = false;
    if (point == next_ - 1) start_ = to;
    KeepNextAhead();
}

int TrueWay::Nearest() const {
    const auto distance = [this](const Place& point) { return boat_.To(point); };
    return int(std::ranges::min_element(points_, {}, distance) - points_.begin());
}

double TrueWay::TurnToNext() const {
    return std::abs(std::remainder(boat_.CourseTo(NextPlace()) - start_.CourseTo(NextPlace()), 360));
}

// She is there, or has headed for it and now goes away from it.
bool TrueWay::IsRounded(Place before) {
    const double distance = boat_.To(NextPlace()), was = before.To(NextPlace());
    if (distance < was) nearing_ = true;
    return distance < kThere || (nearing_ && distance > was && distance < kNear);
}

void TrueWay::GoOnTo(int next, Place start) {
    next_ = next;
    start_ = start;
    direct_ = nearing_ = false;
}

// She goes there directly rather than back to her leg.
void TrueWay::KeepNextAhead() {
    if (TurnToNext() > kWellAside) start_ = boat_, direct_ = true;
}

}  // namespace zarvo::test
