// What is believed of the sentences that tell the boat's place, and what is refused.
#pragma once

#include <vector>

#include "program/model/navigation/fix.h"
#include "program/model/navigation/nmea/sentence.h"

namespace zarvo::navigation {

// The better, the greater. A course and speed without a place belong to the fix beside them.
enum class ReportKind { Motion, Gga, Gll, Rmc };

// What one sentence says.
struct FixReport {
    ReportKind kind;
    bool good = false;  // all below is to be had only from a good one
    Position place;
    QString time;  // as in `Fix`
    QDate date;
    std::optional<int> course;
    std::optional<float> speed;  // knots
    QString sentence;
};
// One a sentence, in their order; none for one that is too short.
std::vector<FixReport> ReadFixReports(const NewLines& lines);

class FixJudge {
public:
    // To be given every report, in their order. True for a new fix, which is then in `fix`.
    bool Take(const FixReport& report, Fix& fix, Stamp now);

private:
    bool IsNews(const FixReport& report, Fix& fix, Stamp now);
    // As a receiver that has hung goes on doing.
    bool HasBeenSaid(const FixReport& report, const Fix& fix, Stamp now);
    void NoteTime(const QString& time, Fix& fix, Stamp now);
    void TellMotion(const FixReport& told, Fix& fix, Stamp now);

    // The best kind of sentence that is being heard.
    ReportKind kind_ = ReportKind::Motion;
    Stamp kindHeardAt_;

    // The receiver's clock.
    int timesInARow_ = 0;  // of this kind, each soon after the one before
    Stamp timeChangedAt_;
    Position placeBefore_;  // of the fix with the time before
    struct Said {
        QString time;
        Position place;
        Stamp at;  // last
    };
    std::vector<Said> said_;  // of late, and with the time of the fix in hand, by any receiver

    // A course and speed count only beside a fix that tells none itself.
    FixReport motion_{ReportKind::Motion};
    Stamp motionHeardAt_;
    bool fixHasSpeed_ = false;
    Stamp speedToldAt_;
};

}  // namespace zarvo::navigation
