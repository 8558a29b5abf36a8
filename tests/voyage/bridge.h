// The installed program on an X server, with its instruments and a sound server, worked through mouse and keyboard and
// watched on the screen.
//
// It has no door for tests. So an off-screen model (the driver's program) is given the same input, and tells where a
// control is and how it looks just then. Each action first waits until the real screen shows that.
#pragma once

#include "tests/driver/driver.h"
#include "tests/voyage/desktop.h"
#include "tests/voyage/instrument.h"
#include "tests/voyage/look.h"
#include "tests/voyage/sound_server.h"

namespace zarvo::test {

class Bridge {
public:
    enum Port { kGps = 1, kAis, kAutopilot };

    /// Installs the base folder, and declares the sample card and the ports in it.
    Bridge();

    Driver model;
    SoundServer sound;

    void Start();
    /// Waits for the program to end by itself, and well.
    void AwaitEnd();
    /// The same, after the signal of a system that shuts down.
    void Terminate();

    /// Waits until the control is on the screen, with `text` in its caption, and gives its middle.
    QPoint See(ControlId id, const QString& text = {});
    void Click(ControlId id, const QString& text = {});
    /// Clicks a button that closes its panel, and waits until it has.
    void ClickAway(ControlId id);
    void ClickAt(QPoint screen);
    void Drag(QPoint from, QPoint to);
    void PointAt(QPoint screen);
    void Key(const KeyEvent& key);
    /// Replaces the text of a box.
    void Fill(ControlId box, const QString& text);
    /// Chooses a row that lies below the chosen one.
    void Select(ControlId combo, const QString& text);
    /// Opens the menu, and clicks the buttons with these captions.
    void Choose(const QStringList& captions);
    /// Waits for a question with these words in its title, and clicks the button: yes or OK, unless told otherwise.
    void Answer(const QString& question, ControlId button = ctl::FormYesNo::YesButton);
    /// Waits for the box that asks for a text, and gives it.
    void Answer(const QString& prompt, const QString& text);

    void Repeat(Port port, const QByteArray& sentences);
    QStringList TakeHeard(Port port) { return instruments_[port].TakeHeard(); }

    /// The real path of a file in the installed base folder.
    QString Path(const QString& name) const { return folder_.filePath(name); }
    /// Saves the real screen and the model's, and says where.
    QString SaveScreens();

private:
    enum class Where { InPlace, Anywhere };
    struct Sighting {
        QString what;
        Look look;
        QPoint corner;  // in the model
        QPoint shift;   // from there to the real place
    };

    void AwaitModel(const QString& what, const std::function<bool()>& done);
    void AwaitScreen(const QString& what, const std::function<bool(const QImage&)>& done);
    Sighting SeeControl(ControlId id, const QString& text, Where where);
    void SeeGo(const Sighting& seen);
    void Type(const QString& text);
    void Input(const QString& commands);
    void Read();
    void ClickShifted(ControlId id, QPoint shift);

    std::map<Port, Instrument> instruments_;
    QTemporaryDir folder_;
    Desktop desktop_;
    std::optional<Process> program_;
};

}  // namespace zarvo::test
