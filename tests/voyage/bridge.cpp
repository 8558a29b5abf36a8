#include "tests/voyage/bridge.h"

#include <QDir>

namespace zarvo::test {
namespace {

// A faster one would count as the second press of a double click that opened what is pressed.
constexpr char kClick[] = " sleep 0.5 click 1";

constexpr QSize kScreen{1280, 800};
// The frame of a control shows the focus, which is not what it is recognised by.
constexpr QMargins kFrame{4, 4, 4, 4};
// The desktop takes a moment to tell of a pointer that a handler has moved.
constexpr std::chrono::milliseconds kReactionTime{250};
// A question or an alarm that comes by itself takes no answer before.
constexpr std::chrono::milliseconds kReadingTime{1000};

void Write(const QString& path, const QByteArray& bytes) {
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size()) throw Aground("can't write " + path);
}

QString Plain(const QString& caption) { return caption.simplified().remove('&'); }

QString MouseMove(QPoint to) { return QString("mousemove %1 %2").arg(to.x()).arg(to.y()); }

QString KeyName(const KeyEvent& key) {
    const QString name = key.code == key::kBackspace ? "BackSpace" : QString(QChar(key.code)).toLower();
    return QString(key.ctrl ? "ctrl+" : "") + (key.shift ? "shift+" : "") + name;
}

}  // namespace

Bridge::Bridge() : model(kScreen), desktop_(kScreen) {
    Process(ZARVO_CMAKE, {"--install", QFileInfo(Shipped()).dir().path(), "--prefix", folder_.path()}).AwaitEnd();
    Write(Path("DataEN/cards.txt"), "SampleCard\n");
    model.InsertSampleCard();

    QString ports;
    for (const Port port : {kGps, kAis, kAutopilot}) {
        ports += QString("%1 %2\n").arg(port).arg(instruments_[port].Device());
        model.serial[port];
    }
    Write(Path("DataEN/ports.txt"), ports.toUtf8());
}

void Bridge::Start() {
    if (model.Ended()) model.Reboot();
    model.Time().SetLocalTime(QDateTime::currentDateTime());
    program_.emplace(Path("ZPM_E_3.2"), QStringList(), sound.ForClient(desktop_.Environment()), folder_.path());
    model.Launch();
}

void Bridge::AwaitEnd() {
    AwaitModel("the end", [this] { return model.Ended(); });
    program_->AwaitEnd();
}

void Bridge::Terminate() {
    program_->AskToEnd();
    program_->AwaitEnd();
}

void Bridge::AwaitModel(const QString& what, const std::function<bool()>& done) {
    if (!done() && !model.RunUntil(done)) throw Aground("the model never came to " + what + ' ' + model.Question());
}

void Bridge::AwaitScreen(const QString& what, const std::function<bool(const QImage&)>& done) {
    Await(what, [&] {
        const bool running = program_->Running();
        if (done(desktop_.Screen())) return true;
        if (!running) throw Aground("the program ended while the test waited for " + what);
        return false;
    });
}

Bridge::Sighting Bridge::SeeControl(ControlId id, const QString& text, Where where) {
    const Control& control = model[id];
    const QString what = control.Name() + " \"" + text + '"';
    // `Shown` first: anything else would load a floating window.
    AwaitModel(what, [&] { return control.Shown() && Plain(control.Caption()).contains(text); });

    const QRect place = (control.ScreenPlace() & QRect({}, kScreen)) - kFrame;
    Sighting seen{what, Look(model.P().ui.Grab(place)), place.topLeft()};
    if (seen.look.Blank()) throw Aground(what + " has nothing to be recognised by");
    AwaitScreen(what + " on the screen", [&](const QImage& screen) {
        if (seen.look.IsAt(screen, seen.corner)) return true;
        const std::optional<QPoint> corner = where == Where::Anywhere ? seen.look.FindIn(screen) : std::nullopt;
        if (corner) seen.shift = *corner - seen.corner;
        return corner.has_value();
    });
    return seen;
}

void Bridge::SeeGo(const Sighting& seen) {
    AwaitScreen(seen.what + " to go",
                [&](const QImage& screen) { return !seen.look.IsAt(screen, seen.corner + seen.shift); });
}

QPoint Bridge::See(ControlId id, const QString& text) {
    SeeControl(id, text, Where::InPlace);
    return model[id].ScreenPlace().center();
}

// The model has seen a handler's pointer moves before it gets the next input, and so must the program.
void Bridge::Input(const QString& commands) {
    program_->AwaitSleep(kReactionTime);
    desktop_.Input(commands);
}

void Bridge::Read() {
    program_->AwaitSleep(kReadingTime);
    model.Run(Seconds(kReadingTime).count());
}

void Bridge::ClickShifted(ControlId id, QPoint shift) {
    Input(MouseMove(model[id].ScreenPlace().center() + shift) + kClick);
    model.Click(id);
}

void Bridge::Click(ControlId id, const QString& text) {
    See(id, text);
    ClickShifted(id, {});
}

void Bridge::ClickAway(ControlId id) {
    const Sighting seen = SeeControl(id, {}, Where::InPlace);
    Read();
    ClickShifted(id, {});
    AwaitModel(seen.what + " to go", [&] { return !model[id].Shown(); });
    SeeGo(seen);
}

void Bridge::ClickAt(QPoint screen) {
    Input(MouseMove(screen) + kClick);
    model.ClickAt(screen);
}

void Bridge::Drag(QPoint from, QPoint to) {
    Input(MouseMove(from) + " mousedown 1 " + MouseMove((from + to) / 2) + ' ' + MouseMove(to) + " mouseup 1");
    model.Drag(from, to);
}

void Bridge::PointAt(QPoint screen) {
    Input(MouseMove(screen));
    model.MouseMove(screen);
}

void Bridge::Key(const KeyEvent& key) {
    Input("key " + KeyName(key));
    model.Key(key);
}

void Bridge::Type(const QString& text) {
    Input("type " + text);
    model.Type(text);
}

void Bridge::Fill(ControlId box, const QString& text) {
    Click(box);
    Key({.code = 'A', .ctrl = true});
    Type(text);
}

void Bridge::Select(ControlId combo, const QString& text) {
    Control& box = model[combo];
    const int row = int(box.Texts().indexOf(text));
    Click(combo);
    Input(QString("key --repeat %1 Down key Return").arg(row - box.Index()));
    model.Do([&] { box.SetIndex(row); });
    See(combo);
}

void Bridge::Choose(const QStringList& captions) {
    Key({.code = 'M', .shift = true});
    for (const QString& caption : captions) {
        const std::vector<Control*> buttons = model.P().ui.Elements(ctl::MenuButtons);
        const auto button = std::ranges::find_if(
            buttons, [&](const Control* one) { return one->Shown() && Plain(one->Caption()) == caption; });
        if (button == buttons.end()) throw Aground("the menu has no " + caption);
        Click((*button)->Id());
    }
}

// Questions open at the pointer, which only the real program can move.
void Bridge::Answer(const QString& question, ControlId button) {
    const Sighting seen = SeeControl(ctl::FormYesNo::QuestionTitle, question, Where::Anywhere);
    Read();
    ClickShifted(button, seen.shift);
    SeeGo(seen);
}

void Bridge::Answer(const QString& prompt, const QString& text) {
    const Sighting seen = SeeControl(ctl::FormInputBox::InputPrompt, prompt, Where::Anywhere);
    Type(text);
    ClickShifted(ctl::FormInputBox::OkButton, seen.shift);
    SeeGo(seen);
}

void Bridge::Repeat(Port port, const QByteArray& sentences) {
    instruments_[port].Repeat(sentences);
    model.serial[port].repeated = sentences;
}

QString Bridge::SaveScreens() {
    const QString stem = QFileInfo(Shipped()).dir().filePath("voyage");
    desktop_.Screen().save(stem + "-real.png");
    model.Screenshot(stem + "-model.png");
    return stem + "-*.png";
}

}  // namespace zarvo::test
