// The window that edits the current layer set, and through whose boxes every set is applied.
#include "program/chart/layers/layer_window.h"

#include "platform/core/files.h"
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/chart/controls/tide_panel.h"
#include "program/chart/layers/layer_set.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/help/help.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

namespace form = ctl::FormLayersOnOff;

constexpr ControlArray kGroups[] = {form::Group1Layers, form::Group2Layers, form::Group3Layers,
                                    form::Group4Layers, form::Group5Layers, form::Group6Layers};

struct FreshLayers {
    LayerTicks ticks{};
};

Control& CheckBox(Program& p, int box) {
    const auto group =
        std::upper_bound(kLayerGroupStart.begin(), kLayerGroupStart.end(), box) - kLayerGroupStart.begin() - 1;
    return p.ui[kGroups[group][box - kLayerGroupStart[group]]];
}

LayerTicks Ticks(Program& p) {
    LayerTicks ticks{};
    for (int box = 0; box < kLayerBoxCount; ++box) ticks[box] = CheckBox(p, box).Checked();
    return ticks;
}

QString SetFile(const Program& p) { return p.shell.dataFolder + LayerFileName(CurrentLayerSet(p)); }

double TypedDepth(const Program& p) { return text::LeadingNumber(p.ui[form::SafetyDepth].Text()); }

LayerTicks TicksOfSet(const Program& p, const LayerTicks& withoutFile) {
    const auto lines = files::ReadLines(SetFile(p));
    const QString line = lines ? lines->value(0) : QString();
    return HoldsTicks(line) ? ParseLayerLine(line) : withoutFile;
}

// The chart boundaries come out clear, since the world scale switches them on by itself.
LayerTicks ShownLayers(const Engine& engine) {
    LayerTicks ticks = ReadLayerSwitches(engine);
    ticks[kLightSectors] = engine.LightSectorsShown();
    return ticks;
}

void KeepSwitches(const Engine& engine, LayerTicks& ticks) {
    const LayerTicks shown = ShownLayers(engine);
    for (const LayerBox box : {kTideAndCurrents, kAnnotationText, kLightSectors}) ticks[box] = shown[box];
}

void SaveLayer(Program& p) {
    p.chart.safetyDepth = std::clamp(text::Fixed(TypedDepth(p), 0).toInt(), kMinSafetyDepth, kMaxSafetyDepth);
    p.ui[form::SafetyDepth].SetText(QString::number(p.chart.safetyDepth));
    if (!files::SaveLines(SetFile(p), {LayerLine(Ticks(p), p.chart.safetyDepth)})) {
        common::ShowMessage(p, tr("The layer set could not be saved."));
    }
}

void Apply(Program& p, const LayerTicks& ticks, double safetyDepth) {
    Engine& engine = TheEngine(p);
    ApplyLayerTicks(engine, ticks);
    p.chart.boundariesByScale = false;
    p.chart.tidesOn = ticks[kTideAndCurrents];
    ShowTidePanelWithStations(p);
    if (safetyDepth > 0) engine.ShadeBySafetyDepth();
    engine.SetSafetyDepth(p.chart.safetyDepth);
    p.ui[form::Window].Unload();
}

void TickGroup(Program& p, int group, bool ticked) {
    for (int box = kLayerGroupStart[group]; box < kLayerGroupStart[group + 1]; ++box)
        CheckBox(p, box).SetChecked(ticked);
}

}  // namespace

int CurrentLayerSet(const Program& p) { return p.chart.layerSet - kFirstLayerSet + 1; }

void NoteFreshLayers(Program& p) { p.Local<FreshLayers>().ticks = ReadLayerSwitches(TheEngine(p)); }

void ApplyLayerSet(Program& p, Chosen chosen) {
    LayerTicks withoutFile = p.Local<FreshLayers>().ticks;
    if (chosen == Chosen::Again) KeepSwitches(TheEngine(p), withoutFile);
    Apply(p, TicksOfSet(p, withoutFile), p.chart.safetyDepth);
    RedrawInFull(p);
}

void TellOfHiddenRocks(Program& p) {
    const auto areShown = [&p] { return ReadLayerSwitches(TheEngine(p))[kObstructions]; };
    if (areShown()) return;
    const QString set = QString::number(CurrentLayerSet(p));
    common::AskYesNo(
        p, {.title = tr("The chart shows no rocks and wrecks."),
            .text = tr("Layer set %1 hides them. Choose another one, or tick \"Obstruction, Rock\" in it.").arg(set),
            .buttons = common::Buttons::Ok,
            .automatic = common::AutomaticYes::After20Seconds,
            .asked = common::Asked::ByItself,
            .settled = areShown,
            .place = common::kUsualQuestionPlace});
}

void ShowLayerWindow(Program& p) {
    Control& window = p.ui[form::Window];
    p.ui[ctl::FunctionKeyBar].Hide();  // the warnings would stand on them, under the window
    const int top = common::BottomRowTop(p) - window.Height();
    window.Move(0, std::max(top, common::kTitleStripHeight)).Show();
    help::KeepLeftCornerClear(p);
}

void ConnectLayerWindow(Program& p) {
    p.ui[form::Window].OnLoad([&p] {
        p.ui[form::LayerSetTitle].SetCaption(tr("Edit Layer Set no:%1").arg(CurrentLayerSet(p)));
        const LayerTicks ticks = TicksOfSet(p, ShownLayers(TheEngine(p)));
        for (int box = 0; box < kLayerBoxCount; ++box) CheckBox(p, box).SetChecked(ticks[box]);
        p.ui[form::SafetyDepth].SetText(QString::number(p.chart.safetyDepth));
    });
    p.ui[form::Window].OnUnload([&p] { RedrawInFull(p); });
    for (Control* option : p.ui.Elements(form::GroupOptions)) {
        option->OnClick([&p, index = option->Id().index] { TickGroup(p, index / 2, index % 2 == 0); });
    }
    for (int group = 0; group < std::ssize(kGroups); ++group) {
        for (Control* box : p.ui.Elements(kGroups[group])) {
            box->OnUserClick([&p, group] {  // so that either works again
                for (const int option : {2 * group, 2 * group + 1}) p.ui[form::GroupOptions[option]].SetChecked(false);
            });
        }
    }
    p.ui[form::SaveButton].OnClick([&p] {
        SaveLayer(p);
        Apply(p, Ticks(p), TypedDepth(p));
    });
    p.ui[form::CancelButton].OnClick([&p] { p.ui[form::Window].Unload(); });
}

}  // namespace zarvo::chart
