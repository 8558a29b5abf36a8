// Looks after each action whether it has ended or changed what it didn't name: what is armed ends only by the command
// that names it, and what the user has made changes only by a command that names it or after a question that says so.
// The steering and the anchor watch don't end unheard, either: it may have been rain that pressed.
#pragma once

#include "program/model/routes/records.h"
#include "tests/driver/driver.h"
#include "tests/program/navigation/guards.h"
#include "tests/program/trial/stored_files.h"

namespace zarvo::test {

class Judge {
public:
    explicit Judge(Driver& d) : d_(d) {}

    /// From now on, compared with how things are at present.
    void Begin();

    // What the hand is about to press, type or choose.
    void Note(QPoint pressed);
    void Note(const KeyEvent& key);
    void Note(const Control& changed);
    void Note(const QString& what);
    /// What is asked, named or adjusted at present.
    QString Scene();
    /// After the action. Fails the test when it has done more than it said.
    void Look();
    /// Only at what the user has made, and begins anew.
    void LookAfterRestart();

    /// For how many actions each guard stood.
    std::string Report() const;

private:
    struct Things {
        std::vector<Guard> guards;
        Files files;
        routes::ActiveRoute route;
        QStringList ownRecords;
        qsizetype soundsHeard = 0;
    };

    Things Read();
    void CompareFiles(const Files& now);

    void ExpectHeard(const QString& thing);
    void Expect(const QString& thing, bool ended, const QString& detail);
    bool IsOwnRecord(const QString& file) const;
    bool IsLost(const routes::ActiveRoute& route) const;

    Driver& d_;
    QStringList deeds_;
    Things before_;
    std::map<QString, int> stood_;
};

}  // namespace zarvo::test
