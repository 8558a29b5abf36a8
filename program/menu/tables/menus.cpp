#include "program/menu/tables/menus.h"

namespace zarvo::menu {
namespace {

using T = TextPair;

Offer When(bool shown) { return shown ? Offer::Shown : Offer::Hidden; }
Offer ByLetterWhen(bool works) { return works ? Offer::ByLetter : Offer::Hidden; }
Offer GreyedWhen(bool greyed) { return greyed ? Offer::Greyed : Offer::Shown; }

Menu MainMenu(const MenuFacts& f) {
    Menu menu{{"HovedMeny", "Main Menu"},
              {
                  {{"&KART", "&CHART"}, T{"Åpne KartMeny", "Open Chart Menu"}},
                  {{"&MERKER", "&WAYPOINT"}, T{"Åpne MerkeMeny", "Open Waypoint Menu"}},
                  {{"&RUTER", "&ROUTE"}, T{"Åpne RuteMeny", "Open Route Menu"}, When(!f.sarMode)},
                  {{"&LOGG", "LOG"}, T{"Åpne LoggMeny", "Open Track Menu"}, When(!f.sarMode)},
                  {T::Both("AUTO&PILOT"), T{"Åpne Autopilot meny", "Open AutopilotMenus"}, When(!f.sarMode)},
                  {T::Both("&AIS"), T{"Åpne AIS meny", "Open AIS Menus"}},
                  {{"&INNSTILLINGER", "&SETTINGS"},
                   f.settingsOpen ? T{"Lukk Innstillinger", "Close Settings Panel"}
                                  : T{"Åpne Innstillinger", "Open Settings Panel"}},
                  {{"&HJELP", "&HELP"}, T{"Åpne HjelpeMeny", "Open Help Menu"}},
              }};
    if (f.vksoEdition) menu.buttons.push_back({{"&Vkso BILDER", "&Vkso"}, T{"Start Bildevisning", "Start Pictures"}});
    menu.buttons.push_back({{"Avsl&utte", "&Quit"}, T{"Avslutt Zarvo Pelagrim Mirel", "Quit Zarvo Pelagrim Mirel"}});
    return menu;
}

Menu ChartMenu(const MenuFacts& f) {
    return {{"KartMeny", "Chart Menu"},
            {
                {{"&Innstillinger", "Chart &Settings"}, T{"Endre kartinnstillinger", "Change chart settings"}},
                {{"&Ankervakt", "&Anchor Watch"}, T{"Ankervakt på eller av", "Anchor Watch On/Off"}, When(!f.sarMode)},
                {{"&Tidevann og Strøm", "&Tide and Current"},
                 T{"Juster tidsforskjell mellom lokal tid og UTC", "Change local time offset UTC"}},
                {{"Print &kart", "Print Chart"}, T{"Skriv ut dette kartutsnittet", "Print the chart view"}},
            }};
}

Menu WaypointMenu(const MenuFacts& f) {
    Menu menu{{"Merke Meny", "WP Menu"},
              {
                  {{"&Merke Modus", "&Waypoint Mode"},
                   T{"Lage, endre, flytte eller fjerne merker", "Create, edit, move, or remove Waypoints"}},
                  {{"&Finne merker", "&Find waypoints"},
                   T{"Finn, gå til, rediger, eksporter eller slett merker",
                     "Center on, goto, edit, export or delete waypoints"}},
                  {{"&Nytt Merke", "&New Waypoint"},
                   T{"Lag et nytt merke ved å angi posisjon i Lat/Long", "Create new Waypoint by entering Lat/Long"}},
                  {{"&Import GPX WP", "Import &GPX WP"},
                   T{"Importer GPX waypoint filer", "Import GPX waypoint files"},
                   When(!f.sarMode)},
                  {{"&Bruke i rute", "&Add WP to Route"},
                   T{"Hvordan bruke merker i en rute", "Include waypoints in a route"},
                   When(!f.sarMode)},
              }};
    if (!f.sarMode) menu.buttons.push_back({{"&Bilder", "&Pictures"}, T{"Åpne bildemeny", "Open Picture Menu"}});
    return menu;
}

Menu RouteMenu(const MenuFacts& f) {
    const Offer withRoute = When(f.hasRoute);
    return {{"Ruter", "Route Menu"},
            {
                {{"Lag &ny rute", "&New Route"}, T{"Lag en ny rute", "Create a new route"}},
                {{"&Finn ruter", "&Find Routes"},
                 T{"Finn, åpne, rediger, eksporter eller slett ruter", "Find, open, edit, export or delete routes"}},
                {{"R&edigere ruten", "&Edit Route"},
                 T{"Flytte, slette eller lage nye punkter i aktiv rute",
                   "Move, delete, or add new route points to the active route."},
                 withRoute},
                {{"Rute &tabell", "Route &Table"},
                 T{"Kalkuler distanser, tid og ETA for resten av ruten.",
                   "Calculate distances, time, and ETA for the active route."},
                 withRoute},
                {{"&Reversere ruten", "&Reverse Route"},
                 T{"Reverser den aktive ruten", "Reverse the route points in the active route."},
                 withRoute},
                {{"&Lagre rute som", "Save Route &as"},
                 T{"Lagre den aktive ruten med nytt navn", "Save the active route on the hard disk with a new name"},
                 withRoute},
                {{"Av&bryt rute", "&Cancel Route"}, T{"Stopp navigering i rute", "Navigate with no route"}, withRoute},
                {{"&Ruteinnstillinger", "Route &Settings"}, T{"Endre ruteinnstillinger", "Change route settings"}},
                {{"&Importer rute", "&Import Route"}, T{"Importer en GPX rutefil", "Import a GPX route file"}},
            }};
}

MenuButton OwnTrackButton(const MenuFacts& f) {
    const T show{"Vis &båtens spor", "Show &Track"};
    if (!f.tracking) return {show, T{"Logging er ikke startet.", "No track to show. Tracking is off."}, Offer::Hidden};
    if (!f.trackShown) return {show, T{"Vis båtens spor på kartet", "Show the track on the chart"}};
    return {{"Skjul &båtens spor", "Hide &Track"},
            T{"Skjul båtens spor, men fortsett loggingen.", "Hide the track while still keep tracking"}};
}

T OldTrackHelp(const MenuFacts& f) {
    if (!f.oldTrackLoaded) return {"Intet tidligere seilas er innlastet.", "No old track is loaded"};
    return f.oldTrackShown ? T{"Avslutt visning av tidligere seilas.", "Close the old track"}
                           : T{"Vis logg fra et tidligere seilas.", "Show the old track?"};
}

Menu LogMenu(const MenuFacts& f) {
    return {
        {"LoggMeny", "Log Menu"},
        {
            f.tracking
                ? MenuButton{{"&Stopp logging", "&Stop Track / Log"}, T{"Stopp logging", "Stop tracking this voyage"}}
                : MenuButton{{"&Start logging", "&Start Track / Log"},
                             T{"Start logging av dette seilas", "Start tracking this voyage"}},
            OwnTrackButton(f),
            {{"Finn seilas", "Find Tracks"}, T{"Hent logg fra et tidligere seilas.", "Load a track from another date"}},
            {{"Lukk tidl. s&eilas", "Close &Old Track"}, OldTrackHelp(f), When(f.oldTrackLoaded)},
            {{"Re&play", "&Replay Old Track"}, std::nullopt, ByLetterWhen(f.oldTrackLoaded)},
            {{"Lag &rute av spor", "&Create Track Route"}, std::nullopt, ByLetterWhen(f.oldTrackLoaded)},
            {{"Slette logg&filer", "&Delete Log Files"}, std::nullopt, Offer::ByLetter},
            {{"Vis l&oggbøker", "Show Log &Books"}, T{"Åpne en tidligere loggbok", "Open a saved LogBook"}},
            {{"&Logginnstillinger", "Log Sett&ings"}, T{"Endre logginnstillinger", "Change track settings"}},
        }};
}

Menu AutopilotMenu(const MenuFacts& f) {
    return {
        T::Both("Autopilot"),
        {
            f.autopilotOn
                ? MenuButton{{"&Stopp", "&Stop"}, T{"Stopp autopilot kommunikasjon", "Stop autopilot communication"}}
                : MenuButton{T::Both("&Start"), T{"Start autopilot kommunikasjon", "Start autopilot communication"}},
            {{"&Innstillinger", "Se&ttings"}, T{"Åpne autopilot innstillingspanel", "Open autopilot settings panel"}},
        }};
}

Menu AisMenu(const MenuFacts& f) {
    const Offer withTargets = When(f.demoChart || f.aisReceiving);
    Menu menu{
        {"AIS Meny", "AIS Menu"},
        {
            f.aisReceiving ? MenuButton{{"Stopp &AIS", "Stop &AIS"}, T{"Stopp AIS", "Stop receiving AIS"}}
                           : MenuButton{T::Both("Start &AIS"), T{"Start AIS", "Start receiving AIS"}},
            {{"I&nnstillinger", "Se&ttings"}, T{"Åpne AIS innstillinger", "Open AIS settings panel"}},
            f.aisSimulator ? MenuButton{{"&Stopp simulator", "&Stop simulator"},
                                        T{"Stopp AIS simulator", "Stop AIS simulator"},
                                        When(f.demoChart)}
                           : MenuButton{T::Both("&Start simulator"), T::Both("Start AIS simulator"), When(f.demoChart)},
            f.aisShown
                ? MenuButton{{"Skjul A&IS", "Hide A&IS"},
                             T{"Skjul grafikk men fortsett å motta AIS", "Hide graphics but keep on receiving AIS"},
                             withTargets}
                : MenuButton{{"Vis A&IS", "Show A&IS"}, T{"Vis AIS grafikk", "Show AIS graphics"}, withTargets},
        }};
    if (!f.aisReceiving && !f.aisSimulator) return menu;

    menu.buttons.push_back(
        {{"Velg lagret spor", "Load AIS tracks"}, T{"Vis et tidligere lagret AIS spor", "View a saved AIS track"}});
    menu.buttons.push_back(
        {{"Slette AIS spor", "Delete AIS tracks"}, T{"Slette AIS sporfiler", "Delete AIS track files."}});
    if (f.aisTrackShown) menu.buttons.push_back({{"Skjul lagret spor", "Hide Loaded Track"}, T{}});
    if (f.followingVessel) menu.buttons.push_back({{"Aktive spor", "Active Tracks"}, T{}});
    return menu;
}

Menu HelpMenu(const MenuFacts& f) {
    return {
        {"Hjelp", "Help Menu"},
        {
            f.tutorialShown
                ? MenuButton{{"Lukk &ABC", "Close &Tutorial"}, T{"Lukk ABC bruksanvisning", "Hide Tutorial"}}
                : MenuButton{{"Vis &ABC", "Show &Tutorial"}, T{"Vis ABC bruksanvisning", "Show Tutorial"}},
            f.mouseHelpOn
                ? MenuButton{{"Skjul &Mus-hjelp", "Hide Mouse&Help"}, T{"Skjul Mus-hjelp vinduet", "Hide Mouse help"}}
                : MenuButton{{"Vis &Mus-hjelp", "Show Mouse&Help"}, T{"Vis Mus-hjelp vinduet", "Show Mouse help"}},
            f.keyHelpShown
                ? MenuButton{{"Skjul Hurtigtaster", "Hide KeyHelp"}, T{"Skjul Hurtigtaster", "Hide Keyboard Help"}}
                : MenuButton{{"Vis Hurtigtaster", "Show KeyHelp"}, T{"Vis Hurtigtaster", "Show Keyboard Help"}},
            {f.menuHelpOn ? T{"Skjul Meny-&hjelp", "Hide &MenuHelp"} : T{"Vis Meny-&hjelp", "Show &MenuHelp"},
             std::nullopt, Offer::ByLetter},
            {T::Both("&GPS Setup"), T{"Klikk her for GPS-hjelp", "Show GPS help"}},
            {{"&Om Zarvo", "&About Zarvo"}, T{"Om Zarvo Pelagrim Mirel", "About Zarvo Pelagrim Mirel"}},
        }};
}

Menu RoutePointMenu(const MenuFacts& f) {
    const QString number = QString::number(f.selectedRoutePoint);
    Menu menu{{"RuteMeny", "Route Menu"},
              {
                  {T{"&Gå til RP nr.", "&Go to RP no."} + number,
                   T{"Gå direkte til dette RutePunktet", "Go directly to this route point"}},
                  {{"&Velg neste RP", "Select &next RP"},
                   T{"Velg dette som neste RutePunkt", "Select this route point as next"}},
                  {{"&Endre ruten", "&Edit route"}, T{"Endre ruten", "Move, delete, add route points."}},
                  {T{"&Nytt navn RP ", "&Rename RP "} + number, T{"Gi RutePunkt nytt navn", "Rename route point"}},
                  {T{"&Fjerne RP ", "&Delete RP "} + number, T{"Fjerne RutePunkt", "Delete route point"}},
                  {{"&Avbryt rute", "&Cancel route"}, T{"Stopp navigering i rute", "Navigate with no route"}},
              }};
    if (f.selectedRoutePoint >= f.nextRoutePoint) {
        menu.buttons.push_back(
            {{"&Distanse/tid", "C&alc.dist/time"}, T{"Kalkulér distanse/tid til RP", "Calc distance/time to this RP"}});
    }
    return menu;
}

Menu MarkMenu(const MenuFacts& f) {
    Menu menu{{"Merke Meny", "WP Menu"},
              {
                  {{"&Redigere Merke", "&Edit WP"}, T{"Endre dette merket", "Edit properties of this WP"}},
                  {f.goingToSelectedMark ? T{"Stopp '&Gå til'", "Stop &GoTo"} : T{"&Gå til Merke", "&GoTo WP"},
                   T{f.goToActive ? "Stoppe navigering til dette merket" : "Navigere direkte til dette merket",
                     "Navigate directly to this WP"},
                   GreyedWhen(f.sarMode)},
                  {{"&Slette Merke", "&Delete WP"}, T{"Slette merket", "Delete Waypoint"}},
                  {{"&Merke modus", "&WP Mode"},
                   T{"Flytte, fjerne eller lage nye merker.", "Create, move, edit, delete WPs."}},
                  {{"&Lagre som GPX", "&Convert to GPX"},
                   T{"Lagre for overføring til GPS", "Save WP for transfer to GPS"},
                   GreyedWhen(f.sarMode)},
              }};
    if (f.selectedMarkHasPicture) {
        menu.buttons.push_back(
            {{"Vis &bilder", "Show &pictures"}, T{"Vis bildene til dette merket", "Show the pictures of this WP"}});
    }
    return menu;
}

Menu PictureMenu() {
    return {{"Bilde Menu", "Picture Menu"},
            {
                {{"Se &bilder", "&View Pictures"}, T{"Vise egne JPG bilder", "Display your own JPG pictures"}},
                {{"&Legge til nye bilder", "&Add pictures"},
                 T{"Hvordan du legger til nye bilder", "How to add new pictures"}},
                {{"&Slette bilder", "&Delete picture"}, T{"Fjerne bilder fra harddisken", "Delete pictures"}},
            }};
}

Menu BoatMenu(const MenuFacts& f) {
    Menu menu{
        {"BåtMeny", "Boat Menu"},
        {
            {{"Dropp et merke", "Drop a WP"}, T{"Lag et merke ved båtens posisjon", "Drop a WP at boat position"}},
            {{"Farger/Streker", "Colors/Lines"}, T{"Endre farger m.m.", "Change colors, lines etc"}},
            {{"Avstandsringer", "Range rings"}, T{"Vise/skjule avstandsringer", "Show/Hide range rings"}},
            {{"Vindgrafikk", "Wind Graphics"},
             T{"Vise/skjule vindgrafikk", "Show/Hide wind graphics"},
             GreyedWhen(!f.windReceived)},
        }};
    if (f.withoutGps) {
        menu.buttons.push_back(
            {{"Flytte båten", "Move Boat"}, T{"Flytt båten til ny posisjon", "Move boat to new position"}});
    }
    return menu;
}

}  // namespace

Menu MenuFor(MenuState state, const MenuFacts& facts) {
    switch (state) {
        case MenuState::Main: return MainMenu(facts);
        case MenuState::Chart: return ChartMenu(facts);
        case MenuState::Waypoint: return WaypointMenu(facts);
        case MenuState::Route: return RouteMenu(facts);
        case MenuState::Log: return LogMenu(facts);
        case MenuState::Autopilot: return AutopilotMenu(facts);
        case MenuState::Ais: return AisMenu(facts);
        case MenuState::Help: return HelpMenu(facts);
        case MenuState::RoutePointPopup: return RoutePointMenu(facts);
        case MenuState::MarkPopup: return MarkMenu(facts);
        case MenuState::Picture: return PictureMenu();
        case MenuState::BoatPopup: return BoatMenu(facts);
    }
    return {};
}

}  // namespace zarvo::menu
