// The symbol set and the depth unit: their option buttons, and what the engine is told at the start.
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/chart/layers/layer_window.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr int kOverZoom = 1;  // what the engine does when no cell is fine enough

void SendSafetyDepth(Program& p) {
    TheEngine(p).ShadeBySafetyDepth();
    TheEngine(p).SetSafetyDepth(p.chart.safetyDepth);
}

void OnSymbolOption(Program& p, ControlId id, SymbolSet northUp, SymbolSet courseUp) {
    p.ui[id].OnUserClick([&p, northUp, courseUp] {
        const SymbolSet wanted = p.chart.courseUp ? courseUp : northUp;
        if (p.chart.symbolSet != wanted) {
            // The course-up sets only enlarge the chart; the colours come from the plain set.
            TheEngine(p).UseSymbolSet(northUp);
            if (wanted != northUp) TheEngine(p).UseSymbolSet(wanted);
        }
        p.chart.symbolSet = wanted;
        SendSafetyDepth(p);
        RedrawInFull(p);
    });
}

void OnDepthOption(Program& p, ControlId id, DepthUnit unit) {
    p.ui[id].OnUserClick([&p, unit] {
        if (p.chart.depthUnit == unit || !TheEngine(p).SetDepthUnit(unit)) return;
        p.chart.depthUnit = unit;
        RedrawInFull(p);
    });
}

}  // namespace

void InitChartDisplayOptions(Program& p) {
    Engine& engine = TheEngine(p);
    const SymbolSet set = p.chart.symbolSet;
    const bool us = set == SymbolSet::Us || set == SymbolSet::UsCourseUp;
    engine.UseEnglishTexts();
    p.ui[us ? ctl::UsSymbols : ctl::InternationalSymbols].SetChecked();
    engine.UseSymbolSet(set);
    engine.SetDepthUnit(p.chart.depthUnit);
    engine.SetZoomMode(kOverZoom);
    SendSafetyDepth(p);
    engine.SetLayer(kCurrentStationLayer, false);
    NoteFreshLayers(p);
    ApplyLayerSet(p);
}

void ConnectDisplayOptions(Program& p) {
    for (Control* option : p.ui.Elements(ctl::SymbolOptions)) {
        option->OnHover([&p] { p.ui[ctl::SettingsHelpText].SetCaption(QString()); });
    }
    OnSymbolOption(p, ctl::InternationalSymbols, SymbolSet::International, SymbolSet::InternationalCourseUp);
    OnSymbolOption(p, ctl::UsSymbols, SymbolSet::Us, SymbolSet::UsCourseUp);
    OnDepthOption(p, ctl::DepthMeters, DepthUnit::Metres);
    OnDepthOption(p, ctl::DepthFeet, DepthUnit::Feet);
    OnDepthOption(p, ctl::DepthFathoms, DepthUnit::Fathoms);
}

}  // namespace zarvo::chart
