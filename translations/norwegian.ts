<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="nb_NO">
<context>
    <name>Zarvo</name>
    <message>
        <source>Save the track of 
%1... ?</source>
        <translation>Vil du lagre sporet av 
%1... ?</translation>
    </message>
    <message>
        <source>This track has lasted only  1 minute. Do you really want to save it?</source>
        <translation>Denne sporingen har vart kun  1 minutt. Vil du likevel lagre sporet?</translation>
    </message>
    <message>
        <source>This track has lasted only  %1 minutes. Do you really want to save it?</source>
        <translation>Denne sporingen har vart kun  %1 minutter. Vil du likevel lagre sporet?</translation>
    </message>
    <message>
        <source>The AIS track could not be saved. Try again?</source>
        <translation>AIS sporet kunne ikke lagres. Prøve igjen?</translation>
    </message>
    <message>
        <source>This tracking is done.
</source>
        <translation>Denne loggingen er avsluttet. </translation>
    </message>
    <message>
        <source>Checking COM port %1 for AIS data
</source>
        <translation>Sjekker COM-port %1 for AIS data
</translation>
    </message>
    <message>
        <source>AIS data found on port </source>
        <translation>AIS funnet på port </translation>
    </message>
    <message>
        <source>
The AIS settings could not be saved.</source>
        <translation>
AIS innstillingene kunne ikke lagres.</translation>
    </message>
    <message>
        <source>No AIS data on port </source>
        <translation>Ingen AIS data på port </translation>
    </message>
    <message>
        <source>Checking port %1 for AIS was cancelled.</source>
        <translation>Sjekking av port %1 for AIS ble avbrutt.</translation>
    </message>
    <message>
        <source> for AIS is busy or does not exist.</source>
        <translation> for AIS er opptatt eller finnes ikke.</translation>
    </message>
    <message>
        <source>AIS settings are not saved until an AIS port has been found.</source>
        <translation>AIS innstillingene lagres ikke før en AIS port er funnet.</translation>
    </message>
    <message>
        <source>The AIS settings could not be saved.</source>
        <translation>AIS innstillingene kunne ikke lagres.</translation>
    </message>
    <message>
        <source>The AIS data could not be saved.</source>
        <translation>AIS data kunne ikke lagres.</translation>
    </message>
    <message>
        <source>Do you want to stop saving your AIS data to a text file?</source>
        <translation>Vil du avslutte lagring av AIS data for sjekking?</translation>
    </message>
    <message>
        <source>Do you want to save your AIS data to a text file?</source>
        <translation>Vil du lagre dine AIS data i en tekstfil for sjekking?</translation>
    </message>
    <message>
        <source>When you want to stop saving, press the Shift key and click the SAR mode button</source>
        <translation>Når du vil stoppe lagringen, press Shift tasten og klikk på SAR modus knappen</translation>
    </message>
    <message>
        <source>The AIS simulation has come to the end. Do you want to run it again?</source>
        <translation>AIS simuleringen er kommet til slutten. Vil du kjøre den om igjen?</translation>
    </message>
    <message>
        <source>AIS:
Port number %1 is occupied or does not exist.</source>
        <translation>AIS:
Port nummer %1 er opptatt eller finnes ikke.</translation>
    </message>
    <message>
        <source>Do you want to turn off the AIS sound alarm function?</source>
        <translation>Vil du slå av funksjonen AIS lydalarm?</translation>
    </message>
    <message>
        <source>You can turn it on again in AIS tool panel.</source>
        <translation>Du kan slå den på igjen i AIS verktøy panel.</translation>
    </message>
    <message>
        <source>Silence this
AIS target</source>
        <translation>Stopp lydalarm for dette fartøyet</translation>
    </message>
    <message>
        <source>Silence these
%1 AIS targets</source>
        <translation>Stopp alarm for
disse %1 fartøyene</translation>
    </message>
    <message>
        <source>AIS Prediction</source>
        <translation>AIS prediksjon</translation>
    </message>
    <message>
        <source>LEFT CLICK
Show 2, 4, 8 or 10 min. prediction

assuming that all vessels maintain their course and speed</source>
        <translation>Simuler utviklingen
de neste 2, 4, 8 eller 10 min.

Simuleringen forusetter at alle fartøy opprettholder fart og kurs.</translation>
    </message>
    <message>
        <source>AIS List box</source>
        <translation>AIS Liste</translation>
    </message>
    <message>
        <source>LEFT CLICK
to select another vessel

You can also left-click the vessel&apos;s mark on the chart.</source>
        <translation>VENSTRE_KLIKK
for å velge et annet fartøy

Du kan også venstre-klikke på fartøyets merke i kartet.</translation>
    </message>
    <message>
        <source>Sound alarm is OFF</source>
        <translation>Lydalarm er slått AV</translation>
    </message>
    <message>
        <source>Sound alarm is ON</source>
        <translation>AIS lydalarm er PÅ</translation>
    </message>
    <message>
        <source>Turn sound alarm ON</source>
        <translation>Slå på AIS lydalarm</translation>
    </message>
    <message>
        <source>Turn sound alarm OFF</source>
        <translation>Slå av AIS lydalarm</translation>
    </message>
    <message>
        <source>Vessel names are hidden</source>
        <translation>Navn og type fartøy er skjult</translation>
    </message>
    <message>
        <source>Vessel names are displayed</source>
        <translation>Navn og type fartøy vises</translation>
    </message>
    <message>
        <source>SHOW vessel names</source>
        <translation>Vis navn og type fartøy</translation>
    </message>
    <message>
        <source>HIDE vessel names</source>
        <translation>Skjul navn og type fartøy</translation>
    </message>
    <message>
        <source>Type of alarm: Demo</source>
        <translation>Alarmtype: Demo</translation>
    </message>
    <message>
        <source>Type of alarm: STRONG</source>
        <translation>Alarmtype: STERK</translation>
    </message>
    <message>
        <source>Use strong alarm</source>
        <translation>Bruk sterk alarmlyd</translation>
    </message>
    <message>
        <source>Use demo sound</source>
        <translation>Bruk demo lyd</translation>
    </message>
    <message>
        <source>AIS filter is ON</source>
        <translation>AIS filter er PÅ</translation>
    </message>
    <message>
        <source>All vessels are displayed</source>
        <translation>Alle fartøy vises</translation>
    </message>
    <message>
        <source>Turn filter OFF</source>
        <translation>Slå av filter</translation>
    </message>
    <message>
        <source>Turn on AIS filter</source>
        <translation>Slå på AIS FILTER</translation>
    </message>
    <message>
        <source>No alarms silenced</source>
        <translation>Ingen alarmer er slått av</translation>
    </message>
    <message>
        <source>One alarm is silenced</source>
        <translation>Én alarm er slått av</translation>
    </message>
    <message>
        <source>%1 alarms are silenced</source>
        <translation>%1 alarmer er slått av</translation>
    </message>
    <message>
        <source>Reset all alarms</source>
        <translation>Nullstill alle alarmer</translation>
    </message>
    <message>
        <source>All alarms have been reset</source>
        <translation>Alle alarmer er nullstilt</translation>
    </message>
    <message>
        <source>Updated</source>
        <translation>Oppdatert</translation>
    </message>
    <message>
        <source>%1 sec since last update</source>
        <translation>%1 sek siden siste signal</translation>
    </message>
    <message>
        <source>The list is updated automatically at regular intervals.

Click to update the list now.</source>
        <translation>Listen oppgraderes automatisk med jevne mellomrom.

Klikk for å oppdatere nå.</translation>
    </message>
    <message>
        <source>LEFT-CLICK
to find your boat</source>
        <translation>VENSTRE_KLIKK
for å gå til din egen båt</translation>
    </message>
    <message>
        <source>All AIS vessels are hidden. They give no collision alarm until you show them again (AIS menu).</source>
        <translation>Alle AIS-fartøy er skjult. De gir ingen kollisjonsalarm før du viser dem igjen (AIS-menyen).</translation>
    </message>
    <message>
        <source>The AIS sound alarm is OFF: no vessel raises an alarm.</source>
        <translation>AIS lydalarm er slått AV: ingen fartøy gir alarm.</translation>
    </message>
    <message>
        <source>No vessel raises an alarm:</source>
        <translation>Ingen fartøy gir alarm:</translation>
    </message>
    <message>
        <source>
AIS vessels are hidden (AIS menu).</source>
        <translation>
AIS-fartøy er skjult (AIS-menyen).</translation>
    </message>
    <message>
        <source>
AIS sound alarm is OFF (AIS tool panel).</source>
        <translation>
AIS lydalarm er AV (AIS verktøy panel).</translation>
    </message>
    <message>
        <source>You can have only one Pelagrim card inserted.

Zarvo will shut down.</source>
        <translation>Du kan ha kun én kartbrikke tilkoplet.

Zarvo avsluttes.</translation>
    </message>
    <message>
        <source>When Zarvo is closed, remove one of the cards - and restart Zarvo.</source>
        <translation>Når Zarvo er avsluttet, fjern en av brikkene - og start Zarvo igjen.</translation>
    </message>
    <message>
        <source>This may be an older card that needs the Pelagrim card reader.</source>
        <translation>Dette kan være en eldre kartbrikke som trenger Pelagrims egen kortleser.</translation>
    </message>
    <message>
        <source>Charts bought before July 2010 can only be read with that reader.</source>
        <translation>Kart kjøpt før juli 2010 kan bare leses med den leseren.</translation>
    </message>
    <message>
        <source>The charts on the card could not be read.</source>
        <translation>Kartene på kartbrikken kunne ikke leses.</translation>
    </message>
    <message>
        <source>Check that the card sits properly in the reader.</source>
        <translation>Kontroller at brikken sitter riktig i kortleseren.</translation>
    </message>
    <message>
        <source>Zarvo cannot run without Pelagrim &apos;plani.kl2&apos; chart.</source>
        <translation>Zarvo kan ikke kjøre uten Pelagrim grunnkart &apos;plani.kl2&apos;.</translation>
    </message>
    <message>
        <source>This cartridge contains</source>
        <translation>Denne kartbrikken inneholder</translation>
    </message>
    <message>
        <source>many charts.</source>
        <translation>svært mange kart.</translation>
    </message>
    <message>
        <source>It may take some time to load.</source>
        <translation>Det kan ta tid å laste inn.</translation>
    </message>
    <message>
        <source>Do you want to start Zarvo Pelagrim Mirel with a demo chart?</source>
        <translation>Vil du starte Zarvo Pelagrim Mirel med et demo chart?</translation>
    </message>
    <message>
        <source>The chart on the hard drive would not load. Zarvo will close.</source>
        <translation>Kartet på harddisken ble ikke lastet. Zarvo må lukkes.</translation>
    </message>
    <message>
        <source>Error: %1</source>
        <translation>Feil kode: %1</translation>
    </message>
    <message>
        <source>This chart will be loaded from your hard drive.</source>
        <translation>Dette kartet blir lastet fra harddisken.</translation>
    </message>
    <message>
        <source>You can select this chart from the hard drive.

If you have updated the card you may want to copy it to the hard drive again.</source>
        <translation>Du bør velge dette kartet fra harddisken.

Hvis du har oppdatert kartbrikken, kan du kopiere den til harddisken på nytt.</translation>
    </message>
    <message>
        <source>You can copy this card to the hard drive.

If you do, Zarvo will no longer need the card to read the charts.</source>
        <translation>Du kan kopiere dette kartet til harddisken.

Da vil Zarvo ikke lenger trenge kartbrikken.</translation>
    </message>
    <message>
        <source>This card needs the Pelagrim card reader.

It must stay in the reader all the time for the chart to be read.</source>
        <translation>Denne kartbrikken trenger Pelagrims egen kortleser.

Den må stå i leseren hele tiden for at kartet skal kunne leses.</translation>
    </message>
    <message>
        <source>Zarvo must close. You must not remove the card while Zarvo is running.</source>
        <translation>Zarvo må avsluttes. Du må ikke ta ut kartbrikken mens Zarvo kjører.</translation>
    </message>
    <message>
        <source>

Do you want to use this name?</source>
        <translation>

Vil du bruke dette navnet på kartbrikken?</translation>
    </message>
    <message>
        <source>The name field is empty.
Try again.</source>
        <translation>Navnfeltet er tomt.
Prøv igjen.</translation>
    </message>
    <message>
        <source>The character &apos; %1 &apos; is not allowed.
Please correct the name.</source>
        <translation>Tegnet &apos; %1 &apos; er ikke tillatt.
Korriger navnet.</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Nei</translation>
    </message>
    <message>
        <source>Try again</source>
        <translation>Prøv igjen</translation>
    </message>
    <message>
        <source>The name could not be saved on the card.</source>
        <translation>Navnet kunne ikke lagres på kartbrikken.</translation>
    </message>
    <message>
        <source>Do you want to copy the charts on the card to the hard drive?</source>
        <translation>Vil du kopiere kartene på kartbrikken til harddisken?</translation>
    </message>
    <message>
        <source>This chart is already on the hard drive. Do you want to copy it again?</source>
        <translation>Kartet finnes allerede på harddisken! Vil du kopiere det på nytt?</translation>
    </message>
    <message>
        <source>You should do this only if the card has been updated.</source>
        <translation>Du bør gjøre det bare hvis kartet i kartleseren er blitt oppdatert.</translation>
    </message>
    <message>
        <source>The charts are copied from the card to the hard drive.
Zarvo must be restarted.</source>
        <translation>Kartene på kartbrikken er kopiert til harddisken.
Zarvo må startes på nytt.</translation>
    </message>
    <message>
        <source>The next time you start Zarvo you can start without the card.</source>
        <translation>Neste gang du starter Zarvo trenger du ingen kartbrikke.</translation>
    </message>
    <message>
        <source>The copying failed.</source>
        <translation>Kopieringen mislyktes.</translation>
    </message>
    <message>
        <source>Do you want to cancel
Zarvo start up?</source>
        <translation>Vil du avbryte oppstarten
av Zarvo?</translation>
    </message>
    <message>
        <source>Click &apos;Load the chart&apos; or select another chart.

If you do nothing,
</source>
        <translation>Klikk &apos;Last inn kartet&apos; eller velg et annet kart.

Ellers vil </translation>
    </message>
    <message>
        <source>the last-used card 
</source>
        <translation>det sist brukte kartet 
</translation>
    </message>
    <message>
        <source>the card 
</source>
        <translation>kartet 
</translation>
    </message>
    <message>
        <source>
 will automatically load in %1 seconds.</source>
        <translation>
 bli lastet inn om 
%1 sekunder.</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <translation>Kartlupe</translation>
    </message>
    <message>
        <source>Close window</source>
        <translation>Lukk vindu</translation>
    </message>
    <message>
        <source>Close this window.</source>
        <translation>Lukk dette vinduet.</translation>
    </message>
    <message>
        <source>Zoom in</source>
        <translation>Zoom inn</translation>
    </message>
    <message>
        <source>Zoom out</source>
        <translation>Zoom ut</translation>
    </message>
    <message>
        <source>Do you want to hide the North indicator on Course Up?</source>
        <translation>Vil du skjule dette symbolet som viser NORD ved Kurs opp?</translation>
    </message>
    <message>
        <source>You can turn it on again in the chart settings panel.</source>
        <translation>Du kan slå visning på igjen i kartinstillinger.</translation>
    </message>
    <message>
        <source>Soundings in feet</source>
        <translation>Dybder i fot</translation>
    </message>
    <message>
        <source>Soundings in fathoms</source>
        <translation>Dybder i favner</translation>
    </message>
    <message>
        <source>North indicator</source>
        <translation>Nord indicator</translation>
    </message>
    <message>
        <source>LEFT CLICK
to hide the north indicator</source>
        <translation>VENSTRE_KLIKK
for å skjule nord indikatoren.</translation>
    </message>
    <message>
        <source>Click to select chart layer set</source>
        <translation>Klikk for  å velge kart detaljer</translation>
    </message>
    <message>
        <source>Edit Layer Set %1</source>
        <translation>Redigere kartdetaljer sett %1</translation>
    </message>
    <message>
        <source>Choose what the set shows</source>
        <translation>Velg hva settet viser</translation>
    </message>
    <message>
        <source>Click to edit the selected chart layer set</source>
        <translation>Klikk for  å redigere det markerte settet.</translation>
    </message>
    <message>
        <source>The layer set could not be saved.</source>
        <translation>Kartdetaljene kunne ikke lagres.</translation>
    </message>
    <message>
        <source>The chart shows no rocks and wrecks.</source>
        <translation>Kartet viser ikke skjær og vrak.</translation>
    </message>
    <message>
        <source>Layer set %1 hides them. Choose another one, or tick &quot;Obstruction, Rock&quot; in it.</source>
        <translation>Kartlagsett %1 skjuler dem. Velg et annet, eller kryss av for &quot;Obstruction, Rock&quot; i dette.</translation>
    </message>
    <message>
        <source>Edit Layer Set no:%1</source>
        <translation>Rediger kartdetaljer nr.%1</translation>
    </message>
    <message>
        <source><byte value="xd"/>
Rocks may not show from so far out. Click NO for a closer look.</source>
        <translation><byte value="xd"/>
Skjær vises kanskje ikke på så lang avstand. Klikk NEI for å se nærmere.</translation>
    </message>
    <message>
        <source>The name field is empty. Try again.</source>
        <translation>Navnfeltet er tomt. Prøv igjen</translation>
    </message>
    <message>
        <source>The character &apos; %1 &apos; is not allowed. Please correct the name.</source>
        <translation>Tegnet &apos; %1 &apos; er ikke tillatt. Korriger navnet.</translation>
    </message>
    <message>
        <source>Is your printer ready to print?</source>
        <translation>Er skriveren klar til å skrive?</translation>
    </message>
    <message>
        <source>Make sure that the printer is on-line and loaded with paper.</source>
        <translation>Forsikre deg om at skriveren er tilkoplet og har nok papir</translation>
    </message>
    <message>
        <source>No default printer. Saved as
</source>
        <translation>Ingen standardskriver. Lagret som
</translation>
    </message>
    <message>
        <source>The anchor is NOT watched, whatever you answer.<byte value="xd"/>
</source>
        <translation>Ankeret overvåkes IKKE, hva du enn svarer.<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>Could not save: </source>
        <translation>Kunne ikke lagre: </translation>
    </message>
    <message>
        <source>Could not save</source>
        <translation>Kunne ikke lagre</translation>
    </message>
    <message>
        <source>Could not read</source>
        <translation>Kunne ikke lese</translation>
    </message>
    <message>
        <source>Could not delete</source>
        <translation>Kunne ikke slette</translation>
    </message>
    <message>
        <source>LEFT CLICK<byte value="xd"/>
</source>
        <translation>VENSTRE_KLIKK<byte value="xd"/>
</translation>
    </message>
    <message>
        <source><byte value="xd"/>
<byte value="xd"/>
RIGHT CLICK<byte value="xd"/>
</source>
        <translation><byte value="xd"/>
<byte value="xd"/>
HØYRE_KLIKK<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>Alarms can&apos;t be heard!
</source>
        <translation>Alarmer kan ikke høres!
</translation>
    </message>
    <message>
        <source>Zarvo can&apos;t read its sound files.</source>
        <translation>Zarvo kan ikke lese lydfilene sine.</translation>
    </message>
    <message>
        <source>Zarvo finds no sound device.</source>
        <translation>Zarvo finner ingen lydenhet.</translation>
    </message>
    <message>
        <source>The card reader or the cartridge seems to be disconnected. Please reconnect and click YES.</source>
        <translation>Kartleseren eller kartbrikken ser ut til å være frakoplet. Sjekk tilkoplingen og klikk JA.</translation>
    </message>
    <message>
        <source>If you click NO, Zarvo will close. You will then have to restart Zarvo, also to use another card. </source>
        <translation>Hvis du klikker NEI vil Zarvo bli avsluttet. Du må da starte Zarvo på nytt, også for å bruke en annen kartbrikke. </translation>
    </message>
    <message>
        <source>Zarvo is checking your GPS for signals.
Please wait...</source>
        <translation>Zarvo sjekker om din GPS sender signaler.
Vennligst vent...</translation>
    </message>
    <message>
        <source>Hide Mouse help</source>
        <translation>Slå Mushjelp AV</translation>
    </message>
    <message>
        <source>Show Mouse help</source>
        <translation>Slå Mushjelp PÅ</translation>
    </message>
    <message>
        <source>Place Boat in Center</source>
        <translation>Vis båten i senter</translation>
    </message>
    <message>
        <source>Show Max view ahead</source>
        <translation>Vis Maxt utsikt fremover</translation>
    </message>
    <message>
        <source>Change to North Up</source>
        <translation>Vis kartet Nord Opp</translation>
    </message>
    <message>
        <source>Change to Course Up</source>
        <translation>Vis kartet Kurs Opp</translation>
    </message>
    <message>
        <source>Hide Annotation Text</source>
        <translation>Skjul tektster i kartet</translation>
    </message>
    <message>
        <source>Show Annotation Text</source>
        <translation>Vis tektster i kartet</translation>
    </message>
    <message>
        <source>Hide Light Sectors</source>
        <translation>Skjul fyrsektorer</translation>
    </message>
    <message>
        <source>Show Light Sectors</source>
        <translation>Vis fyrsektorer</translation>
    </message>
    <message>
        <source>Hide Chart Boundaries</source>
        <translation>Skjul kartrammer</translation>
    </message>
    <message>
        <source>Show Chart Boundaries</source>
        <translation>Vis kartrammer</translation>
    </message>
    <message>
        <source>Hide the route</source>
        <translation>Skjul ruten</translation>
    </message>
    <message>
        <source>Show the route</source>
        <translation>Vis ruten</translation>
    </message>
    <message>
        <source>Hide all waypoints</source>
        <translation>Skjul alle merker</translation>
    </message>
    <message>
        <source>Show all waypoints</source>
        <translation>Vis alle merker</translation>
    </message>
    <message>
        <source>Hide range rings</source>
        <translation>Skjul avstandsringer</translation>
    </message>
    <message>
        <source>Show range rings</source>
        <translation>Vis avstandsringer</translation>
    </message>
    <message>
        <source>Hide Screen Dimmer</source>
        <translation>Skjul skjerm-dimmeren</translation>
    </message>
    <message>
        <source>Show Screen Dimmer</source>
        <translation>Vis skjerm-dimmer</translation>
    </message>
    <message>
        <source>Turn off sound effects</source>
        <translation>Slå av lydeffekter</translation>
    </message>
    <message>
        <source>Turn on sound effects</source>
        <translation>Slå på lydeffekter</translation>
    </message>
    <message>
        <source>Full screen Off</source>
        <translation>Fullskjerm Av</translation>
    </message>
    <message>
        <source>Full screen On</source>
        <translation>Fullskjerm På</translation>
    </message>
    <message>
        <source>Function Key %1</source>
        <translation>Funksjonstast %1</translation>
    </message>
    <message>
        <source>Chart only, no panels</source>
        <translation>Bare kart, uten paneler</translation>
    </message>
    <message>
        <source>Find the boat</source>
        <translation>Finn båten</translation>
    </message>
    <message>
        <source>Boat in center / view ahead</source>
        <translation>Båten i senter / max utsikt</translation>
    </message>
    <message>
        <source>North up / course up</source>
        <translation>Nord opp / kurs opp</translation>
    </message>
    <message>
        <source>Center chart at the cursor</source>
        <translation>Sentrer kartet ved musen</translation>
    </message>
    <message>
        <source>Edit the data boxes</source>
        <translation>Endre databoksene</translation>
    </message>
    <message>
        <source>Next set of data boxes</source>
        <translation>Neste sett databokser</translation>
    </message>
    <message>
        <source>Edit the route</source>
        <translation>Endre ruten</translation>
    </message>
    <message>
        <source>Full-width chart on / off</source>
        <translation>Kart i full bredde av / på</translation>
    </message>
    <message>
        <source>Go to the point at the cursor</source>
        <translation>Gå til punktet ved musen</translation>
    </message>
    <message>
        <source>Mouse help on / off</source>
        <translation>Mushjelp av / på</translation>
    </message>
    <message>
        <source>New logbook entry</source>
        <translation>Ny innføring i loggboken</translation>
    </message>
    <message>
        <source>Main menu</source>
        <translation>Hovedmeny</translation>
    </message>
    <message>
        <source>Steer to previous route point</source>
        <translation>Styr mot forrige rutepunkt</translation>
    </message>
    <message>
        <source>Steer to next route point</source>
        <translation>Styr mot neste rutepunkt</translation>
    </message>
    <message>
        <source>Range rings on / off</source>
        <translation>Avstandsringer av / på</translation>
    </message>
    <message>
        <source>Move the boat to the cursor</source>
        <translation>Flytt båten til musen</translation>
    </message>
    <message>
        <source>New waypoint at the cursor</source>
        <translation>Nytt merke ved musen</translation>
    </message>
    <message>
        <source>New waypoint by position</source>
        <translation>Nytt merke på gitt posisjon</translation>
    </message>
    <message>
        <source>Route on / off</source>
        <translation>Rute av / på</translation>
    </message>
    <message>
        <source>Route numbers on / off</source>
        <translation>Rutenummer av / på</translation>
    </message>
    <message>
        <source>Start, show or hide the track</source>
        <translation>Start, vis eller skjul sporet</translation>
    </message>
    <message>
        <source>View previous route point</source>
        <translation>Se forrige rutepunkt</translation>
    </message>
    <message>
        <source>View next route point</source>
        <translation>Se neste rutepunkt</translation>
    </message>
    <message>
        <source>Waypoints on / off</source>
        <translation>Merker av / på</translation>
    </message>
    <message>
        <source>View first route point</source>
        <translation>Se første rutepunkt</translation>
    </message>
    <message>
        <source>Layer set 1</source>
        <translation>Kartvisning 1</translation>
    </message>
    <message>
        <source>Layer set 2</source>
        <translation>Kartvisning 2</translation>
    </message>
    <message>
        <source>Layer set 3</source>
        <translation>Kartvisning 3</translation>
    </message>
    <message>
        <source>Layer set 4</source>
        <translation>Kartvisning 4</translation>
    </message>
    <message>
        <source>Layer set 5</source>
        <translation>Kartvisning 5</translation>
    </message>
    <message>
        <source>View last route point</source>
        <translation>Se siste rutepunkt</translation>
    </message>
    <message>
        <source>Back to the plain chart</source>
        <translation>Tilbake til vanlig kart</translation>
    </message>
    <message>
        <source>Move the cursor</source>
        <translation>Flytt musen</translation>
    </message>
    <message>
        <source>Press the button under the cursor</source>
        <translation>Trykk på knappen under musen</translation>
    </message>
    <message>
        <source>Pan the chart</source>
        <translation>Flytt kartet</translation>
    </message>
    <message>
        <source>Go to a button, and press it</source>
        <translation>Gå til en knapp, og trykk den</translation>
    </message>
    <message>
        <source>Go to a box, and tick it</source>
        <translation>Gå til en boks, og kryss av</translation>
    </message>
    <message>
        <source>Out of a panel, to an alarm&apos;s button</source>
        <translation>Ut av et panel, til en alarms knapp</translation>
    </message>
    <message>
        <source>As the bar at the bottom</source>
        <translation>Som knappene nederst</translation>
    </message>
    <message>
        <source>To use this function key, you must first close the rightside panel.</source>
        <translation>Du må lukke panelet på høyre side før du kan bruke denne funksjonstasten.</translation>
    </message>
    <message>
        <source>Question</source>
        <translation>Spørsmål</translation>
    </message>
    <message>
        <source>Just click Yes or No</source>
        <translation>Bare klikk Ja eller Nei</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>Fortsett</translation>
    </message>
    <message>
        <source>Just click OK</source>
        <translation>Bare klikk OK</translation>
    </message>
    <message>
        <source>Edit Route</source>
        <translation>Ruteendring</translation>
    </message>
    <message>
        <source>Stop editing route</source>
        <translation>Avslutte ruteendring</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Avslutte</translation>
    </message>
    <message>
        <source>Exit waypoint mode</source>
        <translation>Avslutte operasjonen</translation>
    </message>
    <message>
        <source>Message</source>
        <translation>Melding</translation>
    </message>
    <message>
        <source>Click here to remove this message.</source>
        <translation>Klikk her for å fjerne meldingen</translation>
    </message>
    <message>
        <source>LEFT CLICK
Hide message</source>
        <translation>VENSTRE_KLIKK
Lukke meldingen</translation>
    </message>
    <message>
        <source>Click for Boat in Center</source>
        <translation>Bytt til Båten i senter</translation>
    </message>
    <message>
        <source>Click for Max View Ahead</source>
        <translation>Bytt til max utsikt</translation>
    </message>
    <message>
        <source>Boat in Center</source>
        <translation>Båten i senter</translation>
    </message>
    <message>
        <source>Click for North Up</source>
        <translation>Bytt til Nord opp</translation>
    </message>
    <message>
        <source>Click for Course Up</source>
        <translation>Bytt til Kurs opp</translation>
    </message>
    <message>
        <source>North Up</source>
        <translation>Nord opp</translation>
    </message>
    <message>
        <source>Hide Cursor Position</source>
        <translation>Skjul Mus-panelet</translation>
    </message>
    <message>
        <source>Show Cursor Position</source>
        <translation>Vis Mus-panelet</translation>
    </message>
    <message>
        <source>Hide Tide / Current</source>
        <translation>Skjul tidevann / strøm</translation>
    </message>
    <message>
        <source>Show Tide / Current</source>
        <translation>Vis tidevann / strøm</translation>
    </message>
    <message>
        <source>Hide Waypoints</source>
        <translation>Skjul merker</translation>
    </message>
    <message>
        <source>Show Waypoints</source>
        <translation>Vis merker</translation>
    </message>
    <message>
        <source>Hide Route</source>
        <translation>Skjul rute</translation>
    </message>
    <message>
        <source>Show Route</source>
        <translation>Vis rute</translation>
    </message>
    <message>
        <source>Hide Route Numbers</source>
        <translation>Skjul rutenummer</translation>
    </message>
    <message>
        <source>Show Route Numbers</source>
        <translation>Vis rutenummer</translation>
    </message>
    <message>
        <source>Hide Magnifier</source>
        <translation>Skjul kartlupe</translation>
    </message>
    <message>
        <source>Show Magnifier</source>
        <translation>Vis kartlupe</translation>
    </message>
    <message>
        <source>Hide Layer Tool</source>
        <translation>Skjul Kartvisningspanel</translation>
    </message>
    <message>
        <source>Show Layer Tool</source>
        <translation>Vis Kartvisningspanel</translation>
    </message>
    <message>
        <source>Hide Range Indicator</source>
        <translation>Skjul målestokk</translation>
    </message>
    <message>
        <source>Show Range Indicator</source>
        <translation>Vis målestokk</translation>
    </message>
    <message>
        <source>Hide WP-RP-AIS info</source>
        <translation>Skjul Merke-RP-AIS info</translation>
    </message>
    <message>
        <source>Show WP-RP-AIS info</source>
        <translation>Vis Merke-RP-AIS info</translation>
    </message>
    <message>
        <source>Max View Ahead</source>
        <comment>lit</comment>
        <translation>Max utsikt</translation>
    </message>
    <message>
        <source>Routes</source>
        <comment>lit</comment>
        <translation>Rute</translation>
    </message>
    <message>
        <source>RP Numbers</source>
        <translation>RP Nummer</translation>
    </message>
    <message>
        <source>Quick Menu</source>
        <translation>KvikkMeny</translation>
    </message>
    <message>
        <source>           Your screen resolution is %1 x %2.</source>
        <translation>             Din skjermoppløsning er %1 x %2.</translation>
    </message>
    <message>
        <source>Alt+Tab and Alt+Esc are disabled in full screen mode.</source>
        <translation>Alt+Tab og Alt+Esc er slått av i fullskjerm modus.</translation>
    </message>
    <message>
        <source>Mouse Help</source>
        <translation>Mushjelp</translation>
    </message>
    <message>
        <source>Point at something to see what it does.</source>
        <translation>Pek på noe for å se hva det gjør.</translation>
    </message>
    <message>
        <source>Follow help text in the panel</source>
        <translation>Se egen hjelpetekst i panelet</translation>
    </message>
    <message>
        <source>Help text not available</source>
        <translation>Hjelpetekst ikke tilgjengelig</translation>
    </message>
    <message>
        <source>Exit bearings</source>
        <translation>Avslutte peilinger</translation>
    </message>
    <message>
        <source>Set speed to use for &apos;time to go&apos; in bearings info.</source>
        <translation>Velg fart for tidsberegning i peilingsinfo.</translation>
    </message>
    <message>
        <source>Show bearings in opposite direction.</source>
        <translation>Vis peilinger i motsatt retning.</translation>
    </message>
    <message>
        <source>Create route from the bearings.</source>
        <translation>Lag rute av peilingene.</translation>
    </message>
    <message>
        <source>Zarvo has 3 ways of presenting bearings info - Min, Med &amp; Max</source>
        <translation>Zarvo har 3 nivåer for visning av peilinger - Min, Med &amp; Max</translation>
    </message>
    <message>
        <source>Min. - displays course and distance of bearings, or both directions of a single one.</source>
        <translation>Min. - viser kun kurs og avstand i peilinger, eller begge retninger for en enkelt peiling.</translation>
    </message>
    <message>
        <source>Med. - adds total distance.</source>
        <translation>Med. - viser også akkumulert avstand.</translation>
    </message>
    <message>
        <source>Max. - adds &apos;time to go&apos; based on selected speed.</source>
        <translation>Max. - viser også tid basert på farten du ønsker.</translation>
    </message>
    <message>
        <source>Bearings</source>
        <translation>Peilinger</translation>
    </message>
    <message>
        <source>You can only take <byte value="xd"/>
%1 cross bearings.</source>
        <translation>Du kan kun ta <byte value="xd"/>
%1 krysspeilinger.</translation>
    </message>
    <message>
        <source>You can reposition these bearings - or close them all by clicking YES.</source>
        <translation>Du kan flytte rundt på disse peilingene - eller lukke dem ved å klikke JA.</translation>
    </message>
    <message>
        <source>Maximum number of bearing points is %1</source>
        <translation>Max antall peilepunkter er %1</translation>
    </message>
    <message>
        <source>Cross bearings</source>
        <translation>Krysspeilinger</translation>
    </message>
    <message>
        <source>Serial bearings</source>
        <translation>Seriepeilinger</translation>
    </message>
    <message>
        <source>To take a new serial bearing you must continue from the last bearing point.<byte value="xd"/>
<byte value="xd"/>
To take a bearing from a new start point, you must first close the active bearings</source>
        <translation>For å ta flere peilinger i serie må du fortsette fra siste peilepunkt.<byte value="xd"/>
<byte value="xd"/>
Vil du ta en ny peiling fra et annet startpunkt, må du først lukke den aktive seriepeilingen</translation>
    </message>
    <message>
        <source>Bearing</source>
        <comment>measured</comment>
        <translation>Peilekurs</translation>
    </message>
    <message>
        <source>Range</source>
        <translation>Avstand</translation>
    </message>
    <message>
        <source>Use current boat speed for calculating time</source>
        <translation>Bruk båtens aktuelle fart for a kalkulere tid</translation>
    </message>
    <message>
        <source>Set any speed value for calculating time</source>
        <translation>Sett ønsket fart for a kalkulere tid</translation>
    </message>
    <message>
        <source>Reduce speed by 0.5 knots per click</source>
        <translation>Reduser farten med 0.5 knop for hvert klikk</translation>
    </message>
    <message>
        <source>Increase speed by 0.5 knots per click</source>
        <translation>Øk farten med 0.5 knop for hvert klikk</translation>
    </message>
    <message>
        <source> 1 minute at </source>
        <translation>  1 min. med </translation>
    </message>
    <message>
        <source> 1 minute</source>
        <translation>  1 minutt</translation>
    </message>
    <message>
        <source> %1 minutes at </source>
        <translation>  %1 min. med </translation>
    </message>
    <message>
        <source> %1 minutes</source>
        <translation>  %1 minutter</translation>
    </message>
    <message>
        <source>%1:%2 min. at </source>
        <translation>%1:%2 min. med </translation>
    </message>
    <message>
        <source>%1 hr %2 min</source>
        <translation>%1:%2 min</translation>
    </message>
    <message>
        <source>%1 day %2 hr</source>
        <translation>%1 d: %2 timer</translation>
    </message>
    <message>
        <source>%1 day %2 hour - </source>
        <translation>%1 dag %2 timer - </translation>
    </message>
    <message>
        <source>%1 day %2 hours - </source>
        <translation>%1 dag %2 timer - </translation>
    </message>
    <message>
        <source>Right Click here<byte value="xd"/>
to empty this field</source>
        <translation>HøyreKlikk tallet<byte value="xd"/>
for å nullstille dette feltet</translation>
    </message>
    <message>
        <source>Steering Compass</source>
        <translation>Styrekompass</translation>
    </message>
    <message>
        <source>Click to activate</source>
        <translation>Klikk og aktivér</translation>
    </message>
    <message>
        <source>RIGHT CLICK<byte value="xd"/>
Edit the data boxes<byte value="xd"/>
<byte value="xd"/>
LEFT CLICK<byte value="xd"/>
Activate XTE</source>
        <translation>HØYRE_KLIKK<byte value="xd"/>
Redigere databoksene<byte value="xd"/>
<byte value="xd"/>
VENSTRE_KLIKK<byte value="xd"/>
Aktivér XTE</translation>
    </message>
    <message>
        <source>Do you want to show the steering compass?</source>
        <translation>Vil du vise styrekompasset?</translation>
    </message>
    <message>
        <source>You can turn it off again with a click on the compass.</source>
        <translation>Du kan slå det av igjen ved å klikke på kompasset.</translation>
    </message>
    <message>
        <source>Boat Speed</source>
        <translation>Fart i vannet</translation>
    </message>
    <message>
        <source>Speed over ground</source>
        <comment>in full</comment>
        <translation>Fart over grunnen</translation>
    </message>
    <message>
        <source>Heading (magnetic)</source>
        <translation>Kompasskurs</translation>
    </message>
    <message>
        <source>Course over ground</source>
        <comment>in full</comment>
        <translation>Kurs over grunnen</translation>
    </message>
    <message>
        <source>Depth</source>
        <translation>Dybde</translation>
    </message>
    <message>
        <source>Bearing to route point</source>
        <translation>Peilekurs RutePunkt</translation>
    </message>
    <message>
        <source>Distance to route point</source>
        <translation>Avstand til RutePunkt</translation>
    </message>
    <message>
        <source>Cross track error</source>
        <translation>Kurslinje avvik</translation>
    </message>
    <message>
        <source>Planned course to route point</source>
        <translation>Planlagt kurs til RP</translation>
    </message>
    <message>
        <source>Time to go to route point</source>
        <translation>Tid til RutePunkt</translation>
    </message>
    <message>
        <source>Time of arrival at route point</source>
        <translation>Beregnet ankomst RutePunkt</translation>
    </message>
    <message>
        <source>Course after next route point</source>
        <translation>Kurs etter neste RutePunkt</translation>
    </message>
    <message>
        <source>Distance to destination</source>
        <translation>Avstand til rutens mål</translation>
    </message>
    <message>
        <source>Time to go to destination</source>
        <translation>Tid til rutens mål</translation>
    </message>
    <message>
        <source>Time of arrival at destination</source>
        <translation>Beregnet ankomst mål</translation>
    </message>
    <message>
        <source>App Wind Angle</source>
        <comment>in full</comment>
        <translation>Relativ vindvinkel</translation>
    </message>
    <message>
        <source>True Wind Angle</source>
        <translation>Sann vindvinkel</translation>
    </message>
    <message>
        <source>App Wind Speed</source>
        <comment>in full</comment>
        <translation>Relativ vindhastighet</translation>
    </message>
    <message>
        <source>True Wind Speed</source>
        <translation>Sann vindhastighet</translation>
    </message>
    <message>
        <source>Wind Beaufort</source>
        <comment>in full</comment>
        <translation>Vindstyrke Beaufort</translation>
    </message>
    <message>
        <source>Magnetic Variation</source>
        <translation>Misvisning</translation>
    </message>
    <message>
        <source>white</source>
        <translation>hvit</translation>
    </message>
    <message>
        <source>yellow</source>
        <translation>gul</translation>
    </message>
    <message>
        <source>orange</source>
        <translation>orange</translation>
    </message>
    <message>
        <source>red</source>
        <translation>rød</translation>
    </message>
    <message>
        <source>pink</source>
        <translation>rosa</translation>
    </message>
    <message>
        <source>green</source>
        <translation>grønn</translation>
    </message>
    <message>
        <source>light blue</source>
        <translation>lysblå</translation>
    </message>
    <message>
        <source>grey</source>
        <translation>grå</translation>
    </message>
    <message>
        <source>Drag and drop a box<byte value="xd"/>
on any bar in the panel</source>
        <translation>Dra og slipp en boks<byte value="xd"/>
på ett av panelfeltene</translation>
    </message>
    <message>
        <source>Drag and drop<byte value="xd"/>
to change to </source>
        <translation>Dra og slipp<byte value="xd"/>
for å bytte til </translation>
    </message>
    <message>
        <source>Click to<byte value="xd"/>
CANCEL CHANGES<byte value="xd"/>
and exit</source>
        <translation>AVBRYT<byte value="xd"/>
uten å lagre<byte value="xd"/>
endringer</translation>
    </message>
    <message>
        <source>Click to<byte value="xd"/>
SAVE CHANGES<byte value="xd"/>
and exit</source>
        <translation>LAGRE<byte value="xd"/>
FORANDRINGER<byte value="xd"/>
og avslutt</translation>
    </message>
    <message>
        <source>Drag and drop any box<byte value="xd"/>
on any bar in the panel</source>
        <translation>Dra og slipp en boks<byte value="xd"/>
på en av de blå feltene</translation>
    </message>
    <message>
        <source>Could not save the data boxes.</source>
        <translation>Kunne ikke lagre databoksene.</translation>
    </message>
    <message>
        <source>Do you want to edit the data boxes in the frame &apos;%1&apos;?</source>
        <translation>Vil du redigere databoksene i panelet &apos;%1&apos;?</translation>
    </message>
    <message>
        <source>The settings panel will close</source>
        <translation>Innstillingspanelet vil lukkes.</translation>
    </message>
    <message>
        <source>Do you want to save the data boxes?</source>
        <translation>Vil du lagre databoksene?</translation>
    </message>
    <message>
        <source>Data Box Set</source>
        <translation>DataboxRamme</translation>
    </message>
    <message>
        <source>GPS is required for UTC</source>
        <translation>UTC krever GPS</translation>
    </message>
    <message>
        <source>Time</source>
        <comment>clock</comment>
        <translation>Klokke</translation>
    </message>
    <message>
        <source>Change to local time (PC time)</source>
        <translation>Bytt til lokal tid (PC&apos;ens klokke)</translation>
    </message>
    <message>
        <source>Change to UTC</source>
        <translation>Bytt til UTC</translation>
    </message>
    <message>
        <source>If the GPS-signal is OK, the position numbers are blue<byte value="xd"/>
<byte value="xd"/>
In addition there is a blinking green square.<byte value="xd"/>
<byte value="xd"/>
If the numbers are red, you are not getting valid GPS signals.</source>
        <translation>Hvis GPS-signalet er OK, skal posisjonstallene være blå.<byte value="xd"/>
<byte value="xd"/>
I tillegg skal du se et blinkende grønt felt.<byte value="xd"/>
<byte value="xd"/>
Hvis tallene er røde, får du ikke posisjonssignal fra GPS&apos;en.</translation>
    </message>
    <message>
        <source>The GPS-signal is simulated in Zarvo DEMO</source>
        <translation>I demoprogrammet simuleres GPS-signalet</translation>
    </message>
    <message>
        <source>No route   </source>
        <translation>Ingen rute  </translation>
    </message>
    <message>
        <source>No data    </source>
        <translation>Ingen data  </translation>
    </message>
    <message>
        <source>No wind    </source>
        <translation>Ingen vind </translation>
    </message>
    <message>
        <source>No compass </source>
        <translation>Ingen data  </translation>
    </message>
    <message>
        <source>No sounder </source>
        <translation>Ingen dybde</translation>
    </message>
    <message>
        <source>No log     </source>
        <translation>Ingen data </translation>
    </message>
    <message>
        <source>Cross track error not activated</source>
        <translation>XTE Kursavvik i rute ikke aktivert</translation>
    </message>
    <message>
        <source>XTE is within    your safety margin</source>
        <translation>XTE innenfor din sikkerhetsmargin</translation>
    </message>
    <message>
        <source>  N|NNE| NE|ENE|  E|ESE| SE|SSE|  S|SSW| SW|WSW|  W|WNW| NW|NNW|  N</source>
        <translation>  N|NNØ| NØ|ØNØ|  Ø|ØSØ| SØ|SSØ|  S|SSV| SV|VSV|  V|VNV| NV|NNV|  N</translation>
    </message>
    <message>
        <source>UTC requires a GPS connection</source>
        <translation>UTC krever en tilkoplet GPS</translation>
    </message>
    <message>
        <source>BoatSpeed</source>
        <translation>Båtfart</translation>
    </message>
    <message>
        <source>Speed over ground</source>
        <translation>Fart over grunn</translation>
    </message>
    <message>
        <source>Heading</source>
        <translation>Kompasskurs</translation>
    </message>
    <message>
        <source>Course over ground</source>
        <translation>Kurs over grunn</translation>
    </message>
    <message>
        <source>Distance RP - {n}</source>
        <translation>Avstand til RP - {n}</translation>
    </message>
    <message>
        <source>Bearing RP - {n}</source>
        <translation>Peilekurs RP - {n}</translation>
    </message>
    <message>
        <source>XTE: RP {m}- {n}</source>
        <translation>XTE: RP {m}- {n}</translation>
    </message>
    <message>
        <source>Course line {m}- {n}</source>
        <translation>Kurslinje {m}- {n}</translation>
    </message>
    <message>
        <source>Course after next RP</source>
        <translation>Kurs etter neste RP</translation>
    </message>
    <message>
        <source>Time to RP - {n}</source>
        <translation>Tid til RP - {n}</translation>
    </message>
    <message>
        <source>ETA RP - {n}</source>
        <translation>Ankomst RP - {n}</translation>
    </message>
    <message>
        <source>Time destination</source>
        <translation>Tid til ruteslutt</translation>
    </message>
    <message>
        <source>ETA destination</source>
        <translation>Ankomst ruteslutt</translation>
    </message>
    <message>
        <source>App Wind Angle</source>
        <translation>Vindvinkel</translation>
    </message>
    <message>
        <source>App Wind Speed</source>
        <translation>Vindhastighet</translation>
    </message>
    <message>
        <source>Distance destination</source>
        <translation>Distanse ruteslutt</translation>
    </message>
    <message>
        <source>Wind Beaufort</source>
        <translation>Vind Beaufort</translation>
    </message>
    <message>
        <source>Mag variation</source>
        <translation>Misvisning</translation>
    </message>
    <message>
        <source>Local time</source>
        <translation>Lokal tid</translation>
    </message>
    <message>
        <source>UTC time</source>
        <translation>UTC tid</translation>
    </message>
    <message>
        <source>No XTE calculated</source>
        <translation>Ingen XTE beregning</translation>
    </message>
    <message>
        <source>shows steering course to route point<byte value="xd"/>
<byte value="xd"/>
LEFT CLICK to hide the steering compass.</source>
        <translation>viser styrekurs mot neste RutePunkt<byte value="xd"/>
<byte value="xd"/>
VENSTRE_KLIKK for å skjule styrekompasset</translation>
    </message>
    <message>
        <source>The steering compass does not work in Simulator mode<byte value="xd"/>
<byte value="xd"/>
LEFT CLICK<byte value="xd"/>
to hide the steering compass.</source>
        <translation>Styrekompasset virker ikke i simulator modus.<byte value="xd"/>
<byte value="xd"/>
VENSTRE_KLIKK<byte value="xd"/>
for å skjule styrekompasset</translation>
    </message>
    <message>
        <source>Do you want to hide the steering compass?</source>
        <translation>Vil du skjule styrekompasset?</translation>
    </message>
    <message>
        <source>You can turn it on again in the route settings panel.</source>
        <translation>Du kan slå det på igjen i innstillingpanelet for ruter?</translation>
    </message>
    <message>
        <source>Do you want to disable<byte value="xd"/>
VMG to Route point?</source>
        <translation>Vil du slå av<byte value="xd"/>
VMG til Rutepunkt?</translation>
    </message>
    <message>
        <source>To enable VMG again later, go to Main menu/ Settings/ Other</source>
        <translation>For å slå det på igjen senere, gå til Hovedmeny/ Innstillinger/ Diverse</translation>
    </message>
    <message>
        <source>plus </source>
        <translation>pluss </translation>
    </message>
    <message>
        <source>minus </source>
        <translation>minus </translation>
    </message>
    <message>
        <source>route point %1</source>
        <translation>rutepunkt %1</translation>
    </message>
    <message>
        <source> West</source>
        <translation> Vest</translation>
    </message>
    <message>
        <source> East</source>
        <translation> Øst</translation>
    </message>
    <message>
        <source>Waypoints</source>
        <translation>Merker</translation>
    </message>
    <message>
        <source>Show or hide this type of waypoint</source>
        <translation>Vis eller skjul denne type merker</translation>
    </message>
    <message>
        <source>All waypoints are hidden. Their alarm zones give no alarm until you show them again (Shift+W).</source>
        <translation>Alle merker er skjult. Alarmsonene deres varsler ikke før du viser merkene igjen (Shift+W).</translation>
    </message>
    <message>
        <source>Show name labels on all waypoints</source>
        <translation>Vis navn på alle merker</translation>
    </message>
    <message>
        <source>Waypoint</source>
        <translation>Merke</translation>
    </message>
    <message>
        <source>Type a unique name</source>
        <translation>Skriv merkets navn</translation>
    </message>
    <message>
        <source>Enter alarm zone radius</source>
        <translation>Sette alarmsone radius</translation>
    </message>
    <message>
        <source>Type some comments for this mark</source>
        <translation>Skriv litt om dette merket</translation>
    </message>
    <message>
        <source>New waypoint</source>
        <translation>Nytt merke</translation>
    </message>
    <message>
        <source>This name is used by another waypoint</source>
        <translation>Du har et annet merke med samme navn.</translation>
    </message>
    <message>
        <source>Please change the name - or just add a number at the end of the name</source>
        <translation>Skriv et nytt navn - eller legge til et tall etter navnet</translation>
    </message>
    <message>
        <source>The name field is empty. You must type a name for this waypoint.</source>
        <translation>Navnfeltet er tomt. Du må gi merket et navn.</translation>
    </message>
    <message>
        <source>The character &apos; %1 &apos; is not allowed in file names. Please correct the name.</source>
        <translation>Tegnet &apos; %1 &apos; er ikke tillatt i filnavn. Korriger navnet.</translation>
    </message>
    <message>
        <source>The alarm radius must be a number, 0 or more.</source>
        <translation>Alarmradien må være et tall, 0 eller mer.</translation>
    </message>
    <message>
        <source>The waypoint is not saved yet.</source>
        <translation>Merket er ikke lagret ennå.</translation>
    </message>
    <message>
        <source>The changes are not saved.</source>
        <translation>Endringene er ikke lagret.</translation>
    </message>
    <message>
        <source>Do you want to save &apos;%1&apos;?</source>
        <translation>Vil du lagre &apos;%1&apos;?</translation>
    </message>
    <message>
        <source>New Waypoint</source>
        <translation>Nytt merke</translation>
    </message>
    <message>
        <source>You have no JPG pictures in the Pictures folder</source>
        <translation>Du har ingen JPG-bilder i Pictures-mappen.</translation>
    </message>
    <message>
        <source>Enter WP position</source>
        <comment>of an old one</comment>
        <translation>Korrigér merkets posisjon</translation>
    </message>
    <message>
        <source>Enter WP position</source>
        <translation>Tast inn merkets posisjon</translation>
    </message>
    <message>
        <source>LEFT CLICK
Change icon on this waypoint

LEFT HOLD for 1 sec
Rename this type of mark</source>
        <translation>VENSTRE_KLIKK
Endre ikon på dette merket

VENSTRE_HOLD i 1 sek for å endre navn på denne merketypen</translation>
    </message>
    <message>
        <source>Stop
&apos;Man over board&apos;
search?</source>
        <translation>Stoppe
&apos;Mann over bord&apos;
søket?</translation>
    </message>
    <message>
        <source>A search is running. Yes gives up the course to the person.</source>
        <translation>Et søk pågår. Ja gir opp kursen til personen.</translation>
    </message>
    <message>
        <source>Do you want to test
Zarvo&apos;s Man over board function?</source>
        <translation>Vil du teste
Mann over bord funksjonen?</translation>
    </message>
    <message>
        <source>Man over board?</source>
        <translation>Mann over bord?</translation>
    </message>
    <message>
        <source>Man Over Board</source>
        <translation>Mann over bord</translation>
    </message>
    <message>
        <source>Stop Man Over Board search</source>
        <translation>Stopp Mann-Over-Bord-søket</translation>
    </message>
    <message>
        <source>Start Man Over Board search</source>
        <translation>Start Mann-Over-Bord-søk</translation>
    </message>
    <message>
        <source>Stop M.O.B.</source>
        <translation>Stopp M.O.B.</translation>
    </message>
    <message>
        <source>Start M.O.B.</source>
        <translation>Start M.O.B.</translation>
    </message>
    <message>
        <source>You have typed new keywords in this search? Do you want to save them in the list?</source>
        <translation>Du har skrevet ett eller flere nye stikkord i søket. Vil du lagre i stikkordslisten?</translation>
    </message>
    <message>
        <source>You must select a Waypoint to %1</source>
        <translation>Du må velge et merke å %1.</translation>
    </message>
    <message>
        <source>You must select only one Waypoint to %1.</source>
        <translation>Du må velge kun ett merke å %1.</translation>
    </message>
    <message>
        <source>center on</source>
        <translation>sentrere på</translation>
    </message>
    <message>
        <source>go to</source>
        <translation>gå til</translation>
    </message>
    <message>
        <source>edit</source>
        <translation>redigere</translation>
    </message>
    <message>
        <source>Are you sure? The Waypoint files will be lost forever!</source>
        <translation>Er du sikker? Filen(e) vil være tapt for godt!</translation>
    </message>
    <message>
        <source>Do you want to delete 
%1?</source>
        <translation>Vil du slette denne merkefilen?
%1</translation>
    </message>
    <message>
        <source>Do you want to delete these Waypoint files?</source>
        <translation>Vil du slette disse merkefilene?</translation>
    </message>
    <message>
        <source>You must select at least one Waypoint file to delete</source>
        <translation>Du må markere i hvert fall ett merkefil å slette.</translation>
    </message>
    <message>
        <source>%1 Waypoint files deleted.</source>
        <translation>%1 merkefiler ble slettet</translation>
    </message>
    <message>
        <source>This search is already saved.</source>
        <translation>Dette søket er allerede lagret</translation>
    </message>
    <message>
        <source>Do you want to save this search for re-use?</source>
        <translation>Vil du lagre dette søket for senere bruk?</translation>
    </message>
    <message>
        <source>Type a name that describes this search</source>
        <translation>Skriv et navn som beskriver dette søket</translation>
    </message>
    <message>
        <source>Remove from the list?

&apos;%1&apos;</source>
        <translation>Fjerne fra listen?

&apos;%1&apos;</translation>
    </message>
    <message>
        <source>The search was not saved. The list is full.</source>
        <translation>Søket ble ikke lagret. Listen er full.</translation>
    </message>
    <message>
        <source> from boat position</source>
        <translation> fra båtens pos</translation>
    </message>
    <message>
        <source> from chart center</source>
        <translation> fra kartsenter</translation>
    </message>
    <message>
        <source>Simple search</source>
        <translation>Enkelt søk</translation>
    </message>
    <message>
        <source>Advanced search</source>
        <translation>Avansert søk</translation>
    </message>
    <message>
        <source>This search gets more than 500 hits. Please narrow the search by type of mark or distance.</source>
        <translation>Dette søket gir over 500 treff. Du bør endre søkekriteriene.</translation>
    </message>
    <message>
        <source>Convert this waypoint</source>
        <translation>Konvertere dette merket</translation>
    </message>
    <message>
        <source>Convert these waypoints</source>
        <translation>Konvertere disse merkene</translation>
    </message>
    <message>
        <source><byte value="xd"/>
to GPX for transfer to a GPS/plotter?</source>
        <translation><byte value="xd"/>
til GPX for overføring til en GPS/plotter?</translation>
    </message>
    <message>
        <source>The file is saved in &apos;GpxWaypoints&apos;.<byte value="xd"/>
Use EasyGPS, GPSBabel or GPSU to transfer the files</source>
        <translation>Filen blir lagret i &apos;GpxWaypoints&apos;.<byte value="xd"/>
Bruk EasyGPS, GPSBabel eller GPSU for å overføre filene.</translation>
    </message>
    <message>
        <source>GPX file saved as<byte value="xd"/>
%1 for transfer to a GPS/plotter.</source>
        <translation>GPX filen er lagret som<byte value="xd"/>
%1 for overføring til en GPS/plotter.</translation>
    </message>
    <message>
        <source>You must select at least one Waypoint</source>
        <translation>Du må markere i hvert fall ett merke.</translation>
    </message>
    <message>
        <source>WpExport</source>
        <translation>MarkExport</translation>
    </message>
    <message>
        <source>Type a new name for the GPX file, or just click OK.</source>
        <translation>Gi GPX-filen et nytt navn, eller bare klikk OK.</translation>
    </message>
    <message>
        <source> has no waypoints.</source>
        <translation> inneholder ingen merker.</translation>
    </message>
    <message>
        <source>WP Demo with 3 pictures</source>
        <translation>MerkeDemo med 3 bildevedlegg</translation>
    </message>
    <message>
        <source>This is a demo waypoint</source>
        <translation>Dette er et demomerke</translation>
    </message>
    <message>
        <source>with 3 JPG pictures attached</source>
        <translation>med 3 JPG bildevedlegg.</translation>
    </message>
    <message>
        <source>Left-Click icon and select</source>
        <translation>Venstre_klikk ikonet og velg</translation>
    </message>
    <message>
        <source>Show Pictures</source>
        <translation>&apos;Vis bilder&apos;</translation>
    </message>
    <message>
        <source>Loading your waypoint files...</source>
        <translation>Zarvo laster inn dine merker m.m.</translation>
    </message>
    <message>
        <source>%1 waypoints loaded.</source>
        <translation>%1 merker er lest inn.</translation>
    </message>
    <message>
        <source>General WP</source>
        <translation>Waypoint</translation>
    </message>
    <message>
        <source>Marina</source>
        <translation>Marina</translation>
    </message>
    <message>
        <source>Anchorage</source>
        <translation>Ankring</translation>
    </message>
    <message>
        <source>Mooring</source>
        <translation>Moring</translation>
    </message>
    <message>
        <source>Fuel</source>
        <translation>Drivstoff</translation>
    </message>
    <message>
        <source>Fishing</source>
        <translation>Fiskeplass</translation>
    </message>
    <message>
        <source>Diving</source>
        <translation>Dykking</translation>
    </message>
    <message>
        <source>Annotation</source>
        <translation>Kart tekst</translation>
    </message>
    <message>
        <source>Square Yellow</source>
        <translation>Firkant Gul</translation>
    </message>
    <message>
        <source>Square Red</source>
        <translation>Firkant Rød</translation>
    </message>
    <message>
        <source>Square Green</source>
        <translation>Firkant Grøn</translation>
    </message>
    <message>
        <source>Square Blue</source>
        <translation>Firkant Blå</translation>
    </message>
    <message>
        <source>Circle Yello</source>
        <translation>Sirkel Gul</translation>
    </message>
    <message>
        <source>Circle Red</source>
        <translation>Sirkel Rød</translation>
    </message>
    <message>
        <source>Circle Green</source>
        <translation>Sirkel Grønn</translation>
    </message>
    <message>
        <source>Circle Blue</source>
        <translation>Sirkel Blå</translation>
    </message>
    <message>
        <source>WP Mode</source>
        <translation>Merkemodus</translation>
    </message>
    <message>
        <source>Create, edit, move, or delete waypoints</source>
        <translation>Lage,endre, flytte eller fjerne egne merker</translation>
    </message>
    <message>
        <source>NEW:  Left Click anywhere on the chart to create new WP

EDIT: Left Click existing WP to open edit panel

MOVE WP: LeftDrag WP to new position

MOVE NAME LABEL: RightDrag from WP center

DELETE: Right Click WP</source>
        <translation>NYTT:  VenstreKlikk på kartet for å lage et nytt merke

ENDRE: VenstreKlikk merket du vil endre

FLYTTE MERKET: VenstreDra til ny posisjon

FLYTTE NAVN-FELT: HøyreDra på merket

FJERNE: HøyreKlikk på merket</translation>
    </message>
    <message>
        <source>EXIT
Waypoint Mode</source>
        <translation>AVSLUTT MerkeModus</translation>
    </message>
    <message>
        <source>Do you want to delete &apos;%1&apos;?</source>
        <translation>Vil du fjerne
&apos;%1&apos;?</translation>
    </message>
    <message>
        <source>Do you want to delete this AIS track file?</source>
        <translation>Vil du slette dette AIS sporet?</translation>
    </message>
    <message>
        <source>Do you want to delete these AIS track files?</source>
        <translation>Vil du slette disse AIS sporene?</translation>
    </message>
    <message>
        <source>STOP tracking <byte value="xd"/>
%1 ?</source>
        <translation>STOPPE logging av <byte value="xd"/>
%1 ?</translation>
    </message>
    <message>
        <source>Do you want to delete this picture file?</source>
        <translation>Vil du slette denne bilde-filen?</translation>
    </message>
    <message>
        <source>Do you want to delete these picture files?</source>
        <translation>Vil du slette disse bilde-filene?</translation>
    </message>
    <message>
        <source>Are you sure? The file(s) will be deleted on the hard drive!</source>
        <translation>Er du sikker? Bildefilen(e) slettes på harddisken!</translation>
    </message>
    <message>
        <source>Demo pictures will not be deleted, and should not be deleted manually!</source>
        <translation>Demobilder blir ikke fjernet, og bør ikke fjernes manuelt!</translation>
    </message>
    <message>
        <source>Deleting demo pictures may create problems in Zarvo.</source>
        <translation>Fjerning av demobilder kan skape problemer i Zarvo.</translation>
    </message>
    <message>
        <source>Do you want to import<byte value="xd"/>
%1?</source>
        <translation>Vil du importere<byte value="xd"/>
%1?</translation>
    </message>
    <message>
        <source>Do you want to import these waypoint files?</source>
        <translation>Vil du importere disse GPX filene?</translation>
    </message>
    <message>
        <source>%1 were here already.</source>
        <translation>%1 fantes fra før.</translation>
    </message>
    <message>
        <source>%1 files with %2 waypoints are imported. %3The imported file(s) will be renamed to avoid re-importing.</source>
        <translation>%1 filer med %2 merker er importert. %3Importfilen(e) gis et nytt navn for å unngå dublering.</translation>
    </message>
    <message>
        <source>The file extension will be changed from<byte value="xd"/>
.GPX to .GP_.</source>
        <translation>Fil-etternavnet blir endret fra<byte value="xd"/>
.GPX til .GP_.</translation>
    </message>
    <message>
        <source>Do you want to import these routes?</source>
        <translation>Vil du importere disse rutene?</translation>
    </message>
    <message>
        <source>%1 routes imported.</source>
        <translation>%1 ruter er importert.</translation>
    </message>
    <message>
        <source>%1 route(s) skipped because the route name is occupied.</source>
        <translation>%1 rute(r) ble droppet fordi rutenavnet er i bruk.</translation>
    </message>
    <message>
        <source>You have no AIS tracks stored in the database.</source>
        <translation>Du har ingen AIS spor lagret i databasen.</translation>
    </message>
    <message>
        <source>Load another<byte value="xd"/>
AIS track</source>
        <translation>Vis et tidligere<byte value="xd"/>
AIS-spor</translation>
    </message>
    <message>
        <source>Delete<byte value="xd"/>
AIS track files</source>
        <translation>Slette<byte value="xd"/>
AIS sporfiler</translation>
    </message>
    <message>
        <source>Delete<byte value="xd"/>
log files</source>
        <translation>Slette<byte value="xd"/>
loggfiler</translation>
    </message>
    <message>
        <source>You have no log files stored in the database.</source>
        <translation>Du har ingen loggfiler lagret i databasen.</translation>
    </message>
    <message>
        <source>Create route<byte value="xd"/>
from a track</source>
        <translation>Lag en rute<byte value="xd"/>
av et seilas</translation>
    </message>
    <message>
        <source>Click on the list of AIS tracks</source>
        <translation>Klikk på listen over AIS-spor</translation>
    </message>
    <message>
        <source>You are not tracking any AIS targets.</source>
        <translation>Du logger ingen AIS spor.</translation>
    </message>
    <message>
        <source>Delete a picture</source>
        <translation>Fjerne et bilde fra databasen</translation>
    </message>
    <message>
        <source>Show another<byte value="xd"/>
logbook</source>
        <translation>Vis en tidligere<byte value="xd"/>
loggbok</translation>
    </message>
    <message>
        <source>You have no logbook in the database.</source>
        <translation>Du har ingen loggbøker i databasen.</translation>
    </message>
    <message>
        <source>Select a GPX<byte value="xd"/>
waypoint file</source>
        <translation>Velg en GPX<byte value="xd"/>
waypoint fil</translation>
    </message>
    <message>
        <source>You have no GPX waypoint files to import.</source>
        <translation>Du har ingen GPX merke filer å importere.</translation>
    </message>
    <message>
        <source>Select a GPX<byte value="xd"/>
route file</source>
        <translation>Velg en GPX<byte value="xd"/>
rutefil</translation>
    </message>
    <message>
        <source>You have no GPX route files to import.</source>
        <translation>Du har ingen GPX rutefiler å importere.</translation>
    </message>
    <message>
        <source>GPX files must be placed in<byte value="xd"/>
</source>
        <translation>GPX filer må plasseres i<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Avbryt</translation>
    </message>
    <message>
        <source>List box</source>
        <translation>Liste</translation>
    </message>
    <message>
        <source>LEFT CLICK
to select one

SHIFT/ CTRL + LEFT_CLICK
to select more than one

RIGHT CLICK
to cancel and exit</source>
        <translation>VENSTRE_KLIKK
for å velge én

SHIFT/ CTRL + VENSTRE_KLIKK
for å velge mer enn én

HØYRE_KLIKK
for å avbryte</translation>
    </message>
    <message>
        <source>To stop this tracking click OK</source>
        <translation>Klikk OK for
å stoppe et spor</translation>
    </message>
    <message>
        <source>Create
new route?</source>
        <translation>Lage
ny rute?</translation>
    </message>
    <message>
        <source>Use DR ?</source>
        <translation>Bruke bestikk?</translation>
    </message>
    <message>
        <source>Click YES to calculate the route from the boat to its end.</source>
        <translation>Klikk JA for å kalkulere ruten fra båten til rutens slutt.</translation>
    </message>
    <message>
        <source>Click NO to calculate the full route
from route point 1.</source>
        <translation>Klikk NEI for å kalkulere hele ruten
fra rutepunkt 1.</translation>
    </message>
    <message>
        <source>Reverse
route?</source>
        <translation>Reversere
ruten?</translation>
    </message>
    <message>
        <source>Do you want to reverse the route points in the active route?</source>
        <translation>Snu ruten med RutePunkter i motsatt rekkefølge?</translation>
    </message>
    <message>
        <source>ShortKeys are disabled while the Settings panel is open</source>
        <translation>Hurtigtastene virker ikke når dette panelet er åpent</translation>
    </message>
    <message>
        <source>You cannot stop tracking while you have an active M.O.B. operation.</source>
        <translation>Du kan ikke avslutte logging under et M.O.B. søk</translation>
    </message>
    <message>
        <source>Stop tracking this voyage?</source>
        <translation>Avslutte logging av dette seilaset?</translation>
    </message>
    <message>
        <source>So short a track is not kept.</source>
        <translation>Et så kort spor blir ikke lagret.</translation>
    </message>
    <message>
        <source>Your position etc will be tracked every %1 sec. A logbook will also be created.</source>
        <translation>Din posisjon etc vil bli logget hvert %1. sekund. En loggbok vil også bli opprettet.</translation>
    </message>
    <message>
        <source>Start tracking this voyage?</source>
        <translation>Vil du logge dette seilaset?</translation>
    </message>
    <message>
        <source>Do you really want to stop receiving AIS?</source>
        <translation>Vil du virkelig slå av AIS mottak?</translation>
    </message>
    <message>
        <source>You also have the option of hiding the AIS graphics temporarily.</source>
        <translation>Du har også muligheten til å skjule AIS symbolene midlertidig.</translation>
    </message>
    <message>
        <source>You must first turn off the AIS simulator.</source>
        <translation>Du må først slå av AIS simulatoren.</translation>
    </message>
    <message>
        <source>You must select COM-port and AIS settings.</source>
        <translation>Du må velge COM-port og innstillinger for AIS.</translation>
    </message>
    <message>
        <source>AIS is on. You cannot run the AIS simulator at the same time.</source>
        <translation>AIS mottak er på. Du kan ikke kjøre AIS simulator samtidig.</translation>
    </message>
    <message>
        <source>You must run Zarvo in simulator mode without GPS and AIS receiver to run the AIS simulator.</source>
        <translation>Du må kjøre Zarvo i simulator modus uten GPS og AIS mottaker for å kjøre AIS simulator.</translation>
    </message>
    <message>
        <source>AIS Menu</source>
        <translation>AIS Meny</translation>
    </message>
    <message>
        <source>Stop &amp;AIS</source>
        <translation>Stopp &amp;AIS</translation>
    </message>
    <message>
        <source>Start &amp;AIS</source>
        <translation>Start &amp;AIS</translation>
    </message>
    <message>
        <source>Stop receiving AIS</source>
        <translation>Stopp AIS</translation>
    </message>
    <message>
        <source>Start receiving AIS</source>
        <translation>Start AIS</translation>
    </message>
    <message>
        <source>Se&amp;ttings</source>
        <comment>AIS menu</comment>
        <translation>I&amp;nnstillinger</translation>
    </message>
    <message>
        <source>Open AIS settings panel</source>
        <translation>Åpne AIS innstillinger</translation>
    </message>
    <message>
        <source>&amp;Stop simulator</source>
        <translation>&amp;Stopp simulator</translation>
    </message>
    <message>
        <source>&amp;Start simulator</source>
        <translation>&amp;Start simulator</translation>
    </message>
    <message>
        <source>Stop AIS simulator</source>
        <translation>Stopp AIS simulator</translation>
    </message>
    <message>
        <source>Start AIS simulator</source>
        <translation>Start AIS simulator</translation>
    </message>
    <message>
        <source>Hide A&amp;IS</source>
        <translation>Skjul A&amp;IS</translation>
    </message>
    <message>
        <source>Show A&amp;IS</source>
        <translation>Vis A&amp;IS</translation>
    </message>
    <message>
        <source>Hide graphics but keep on receiving AIS</source>
        <translation>Skjul grafikk men fortsett å motta AIS</translation>
    </message>
    <message>
        <source>Show AIS graphics</source>
        <translation>Vis AIS grafikk</translation>
    </message>
    <message>
        <source>Load AIS tracks</source>
        <translation>Velg lagret spor</translation>
    </message>
    <message>
        <source>View a saved AIS track</source>
        <translation>Vis et tidligere lagret AIS spor</translation>
    </message>
    <message>
        <source>Delete AIS tracks</source>
        <translation>Slette AIS spor</translation>
    </message>
    <message>
        <source>Delete AIS track files.</source>
        <translation>Slette AIS sporfiler</translation>
    </message>
    <message>
        <source>Hide Loaded Track</source>
        <translation>Skjul lagret spor</translation>
    </message>
    <message>
        <source>Active Tracks</source>
        <translation>Aktive spor</translation>
    </message>
    <message>
        <source>Do you want to create a Waypoint at boat position?</source>
        <translation>Vil du lage et merke ved båtens posisjon?</translation>
    </message>
    <message>
        <source>Do you want to move &apos;HOME&apos; to a new position?</source>
        <translation>Vil du flytte &apos;HJEM&apos; til en ny posisjon?</translation>
    </message>
    <message>
        <source>Do you want to move the boat to a new position?</source>
        <translation>Vil du flytte båten til en ny posisjon?</translation>
    </message>
    <message>
        <source>You can also point with the mouse and press Shift + P-key</source>
        <translation>Du kan også peke med musen og bruk Shift + P-tasten</translation>
    </message>
    <message>
        <source>Boat Menu</source>
        <translation>BåtMeny</translation>
    </message>
    <message>
        <source>Drop a WP</source>
        <translation>Dropp et merke</translation>
    </message>
    <message>
        <source>Drop a WP at boat position</source>
        <translation>Lag et merke ved båtens posisjon</translation>
    </message>
    <message>
        <source>Colors/Lines</source>
        <translation>Farger/Streker</translation>
    </message>
    <message>
        <source>Change colors, lines etc</source>
        <translation>Endre farger m.m.</translation>
    </message>
    <message>
        <source>Range rings</source>
        <translation>Avstandsringer</translation>
    </message>
    <message>
        <source>Show/Hide range rings</source>
        <translation>Vise/skjule avstandsringer</translation>
    </message>
    <message>
        <source>Wind Graphics</source>
        <translation>Vindgrafikk</translation>
    </message>
    <message>
        <source>Show/Hide wind graphics</source>
        <translation>Vise/skjule vindgrafikk</translation>
    </message>
    <message>
        <source>Move Boat</source>
        <translation>Flytte båten</translation>
    </message>
    <message>
        <source>Move boat to new position</source>
        <translation>Flytt båten til ny posisjon</translation>
    </message>
    <message>
        <source>You cannot use the anchor watch in DR mode.</source>
        <translation>Du kan ikke bruke ankervakt i bestikkmodus.</translation>
    </message>
    <message>
        <source>The anchor watch works only in GPS mode - and in Simulator for demonstration.</source>
        <translation>Ankervakt virker kun i GPS modus - og i simulator for demonstrasjon.</translation>
    </message>
    <message>
        <source>Chart Menu</source>
        <translation>KartMeny</translation>
    </message>
    <message>
        <source>Chart &amp;Settings</source>
        <translation>&amp;Innstillinger</translation>
    </message>
    <message>
        <source>Change chart settings</source>
        <translation>Endre kartinnstillinger</translation>
    </message>
    <message>
        <source>&amp;Anchor Watch</source>
        <translation>&amp;Ankervakt</translation>
    </message>
    <message>
        <source>Anchor Watch On/Off</source>
        <translation>Ankervakt på eller av</translation>
    </message>
    <message>
        <source>&amp;Tide and Current</source>
        <translation>&amp;Tidevann og Strøm</translation>
    </message>
    <message>
        <source>Change local time offset UTC</source>
        <translation>Juster tidsforskjell mellom lokal tid og UTC</translation>
    </message>
    <message>
        <source>Print Chart</source>
        <translation>Print &amp;kart</translation>
    </message>
    <message>
        <source>Print the chart view</source>
        <translation>Skriv ut dette kartutsnittet</translation>
    </message>
    <message>
        <source>Please note that the tutorial does not cover the Search &amp; Rescue Mode.</source>
        <translation>Denne bruksanvisningen dekker ikke
Søk &amp; Redning.</translation>
    </message>
    <message>
        <source>In SAR mode several functions for navigation are modified or disabled.</source>
        <translation>I SAR modus er mange funksjoner for navigasjon de-aktivert.</translation>
    </message>
    <message>
        <source>Quick Tutorial</source>
        <translation>ABC</translation>
    </message>
    <message>
        <source>Spend a few minutes to learn the basics of Zarvo.</source>
        <translation>Denne ABC&apos;en vil spare deg både tid og frustrasjoner. Les den nå!</translation>
    </message>
    <message>
        <source>An aid to navigation. It replaces neither official charts nor a good lookout.</source>
        <translation>Et hjelpemiddel for navigasjon. Det erstatter ikke offisielle sjøkart eller god utkikk.</translation>
    </message>
    <message>
        <source>Help Menu</source>
        <translation>Hjelp</translation>
    </message>
    <message>
        <source>Close &amp;Tutorial</source>
        <translation>Lukk &amp;ABC</translation>
    </message>
    <message>
        <source>Show &amp;Tutorial</source>
        <translation>Vis &amp;ABC</translation>
    </message>
    <message>
        <source>Hide Tutorial</source>
        <translation>Lukk ABC bruksanvisning</translation>
    </message>
    <message>
        <source>Show Tutorial</source>
        <translation>Vis ABC bruksanvisning</translation>
    </message>
    <message>
        <source>Hide Mouse&amp;Help</source>
        <translation>Skjul &amp;Mus-hjelp</translation>
    </message>
    <message>
        <source>Show Mouse&amp;Help</source>
        <translation>Vis &amp;Mus-hjelp</translation>
    </message>
    <message>
        <source>Hide Mouse help</source>
        <comment>menu</comment>
        <translation>Skjul Mus-hjelp vinduet</translation>
    </message>
    <message>
        <source>Show Mouse help</source>
        <comment>menu</comment>
        <translation>Vis Mus-hjelp vinduet</translation>
    </message>
    <message>
        <source>Hide KeyHelp</source>
        <translation>Skjul Hurtigtaster</translation>
    </message>
    <message>
        <source>Show KeyHelp</source>
        <translation>Vis Hurtigtaster</translation>
    </message>
    <message>
        <source>Hide Keyboard Help</source>
        <translation>Skjul Hurtigtaster</translation>
    </message>
    <message>
        <source>Show Keyboard Help</source>
        <translation>Vis Hurtigtaster</translation>
    </message>
    <message>
        <source>Hide &amp;MenuHelp</source>
        <translation>Skjul Meny-&amp;hjelp</translation>
    </message>
    <message>
        <source>Show &amp;MenuHelp</source>
        <translation>Vis Meny-&amp;hjelp</translation>
    </message>
    <message>
        <source>&amp;GPS Setup</source>
        <translation>&amp;GPS Setup</translation>
    </message>
    <message>
        <source>Set up the GPS, or see what it sends</source>
        <translation>Sett opp GPS-en, eller se hva den sender</translation>
    </message>
    <message>
        <source>&amp;About Zarvo</source>
        <translation>&amp;Om Zarvo</translation>
    </message>
    <message>
        <source>About Zarvo Pelagrim Mirel</source>
        <translation>Om Zarvo Pelagrim Mirel</translation>
    </message>
    <message>
        <source>Hide &amp;Track</source>
        <translation>Skjul &amp;båtens spor</translation>
    </message>
    <message>
        <source>Show &amp;Track</source>
        <translation>Vis &amp;båtens spor</translation>
    </message>
    <message>
        <source>Hide the track while still keep tracking</source>
        <translation>Skjul båtens spor, men fortsett loggingen.</translation>
    </message>
    <message>
        <source>Show the track on the chart</source>
        <translation>Vis båtens spor på kartet</translation>
    </message>
    <message>
        <source>Close the old track</source>
        <translation>Avslutt visning av tidligere seilas.</translation>
    </message>
    <message>
        <source>Log Menu</source>
        <translation>LoggMeny</translation>
    </message>
    <message>
        <source>&amp;Stop Track / Log</source>
        <translation>&amp;Stopp logging</translation>
    </message>
    <message>
        <source>&amp;Start Track / Log</source>
        <translation>&amp;Start logging</translation>
    </message>
    <message>
        <source>Stop tracking this voyage</source>
        <translation>Stopp logging</translation>
    </message>
    <message>
        <source>Start tracking this voyage</source>
        <translation>Start logging av dette seilas</translation>
    </message>
    <message>
        <source>Find Tracks</source>
        <translation>Finn seilas</translation>
    </message>
    <message>
        <source>Load a track from another date</source>
        <translation>Hent logg fra et tidligere seilas.</translation>
    </message>
    <message>
        <source>Close &amp;Old Track</source>
        <translation>Lukk tidl. s&amp;eilas</translation>
    </message>
    <message>
        <source>&amp;Replay Old Track</source>
        <translation>Re&amp;play</translation>
    </message>
    <message>
        <source>&amp;Create Track Route</source>
        <translation>Lag &amp;rute av spor</translation>
    </message>
    <message>
        <source>&amp;Delete Log Files</source>
        <translation>Slette logg&amp;filer</translation>
    </message>
    <message>
        <source>Show Log &amp;Books</source>
        <translation>Vis l&amp;oggbøker</translation>
    </message>
    <message>
        <source>Open a saved LogBook</source>
        <translation>Åpne en tidligere loggbok</translation>
    </message>
    <message>
        <source>Log Sett&amp;ings</source>
        <translation>&amp;Logginnstillinger</translation>
    </message>
    <message>
        <source>Change track settings</source>
        <translation>Endre logginnstillinger</translation>
    </message>
    <message>
        <source>Main Menu</source>
        <translation>HovedMeny</translation>
    </message>
    <message>
        <source>&amp;CHART</source>
        <translation>&amp;KART</translation>
    </message>
    <message>
        <source>Open Chart Menu</source>
        <translation>Åpne KartMeny</translation>
    </message>
    <message>
        <source>&amp;WAYPOINT</source>
        <translation>&amp;MERKER</translation>
    </message>
    <message>
        <source>Open Waypoint Menu</source>
        <translation>Åpne MerkeMeny</translation>
    </message>
    <message>
        <source>&amp;ROUTE</source>
        <translation>&amp;RUTER</translation>
    </message>
    <message>
        <source>Open Route Menu</source>
        <translation>Åpne RuteMeny</translation>
    </message>
    <message>
        <source>LOG</source>
        <translation>&amp;LOGG</translation>
    </message>
    <message>
        <source>Open Track Menu</source>
        <translation>Åpne LoggMeny</translation>
    </message>
    <message>
        <source>AUTO&amp;PILOT</source>
        <translation>AUTO&amp;PILOT</translation>
    </message>
    <message>
        <source>Open Autopilot Menus</source>
        <translation>Åpne Autopilot meny</translation>
    </message>
    <message>
        <source>&amp;AIS</source>
        <translation>&amp;AIS</translation>
    </message>
    <message>
        <source>Open AIS Menus</source>
        <translation>Åpne AIS meny</translation>
    </message>
    <message>
        <source>&amp;SETTINGS</source>
        <translation>&amp;INNSTILLINGER</translation>
    </message>
    <message>
        <source>Close Settings Panel</source>
        <translation>Lukk Innstillinger</translation>
    </message>
    <message>
        <source>Open Settings Panel</source>
        <translation>Åpne Innstillinger</translation>
    </message>
    <message>
        <source>&amp;HELP</source>
        <translation>&amp;HJELP</translation>
    </message>
    <message>
        <source>Open Help Menu</source>
        <translation>Åpne HjelpeMeny</translation>
    </message>
    <message>
        <source>&amp;Vkso</source>
        <translation>&amp;Vkso BILDER</translation>
    </message>
    <message>
        <source>Start Pictures</source>
        <translation>Start Bildevisning</translation>
    </message>
    <message>
        <source>&amp;Quit</source>
        <translation>Avsl&amp;utte</translation>
    </message>
    <message>
        <source>Quit Zarvo Pelagrim Mirel</source>
        <translation>Avslutt Zarvo Pelagrim Mirel</translation>
    </message>
    <message>
        <source>Do you want to stop navigating to &apos;%1&apos;?</source>
        <translation>Vil du stoppe å navigere mot &apos;%1&apos;?</translation>
    </message>
    <message>
        <source>Do you want to save &apos;%1&apos; for transfer to your GPS?</source>
        <translation>Vil du lagre &apos;%1&apos; for overføring til din GPS?</translation>
    </message>
    <message>
        <source>The WP is saved in &apos;GpxWaypoints&apos;. Use EasyGPS, GPSBabel or GPSU to transfer the files</source>
        <translation>Merket blir lagret i &apos;GpxWaypoints&apos; og kan overføres til GPS med EasyGPS, GPSBabel eller GPSU</translation>
    </message>
    <message>
        <source>&apos;%1&apos; is saved for transfer to your GPS.</source>
        <translation>&apos;%1&apos; er lagret for overføring til din GPS.</translation>
    </message>
    <message>
        <source>WP Menu</source>
        <translation>Merke Meny</translation>
    </message>
    <message>
        <source>&amp;Edit WP</source>
        <translation>&amp;Redigere Merke</translation>
    </message>
    <message>
        <source>Edit properties of this WP</source>
        <translation>Endre dette merket</translation>
    </message>
    <message>
        <source>Stop &amp;GoTo</source>
        <translation>Stopp &apos;&amp;Gå til&apos;</translation>
    </message>
    <message>
        <source>&amp;GoTo WP</source>
        <translation>&amp;Gå til Merke</translation>
    </message>
    <message>
        <source>Stop navigating to this WP</source>
        <translation>Stoppe navigering til dette merket</translation>
    </message>
    <message>
        <source>Navigate directly to this WP</source>
        <translation>Navigere direkte til dette merket</translation>
    </message>
    <message>
        <source>&amp;Delete WP</source>
        <translation>&amp;Slette Merke</translation>
    </message>
    <message>
        <source>Delete Waypoint</source>
        <translation>Slette merket</translation>
    </message>
    <message>
        <source>&amp;WP Mode</source>
        <translation>&amp;Merke modus</translation>
    </message>
    <message>
        <source>Create, move, edit, delete WPs.</source>
        <translation>Flytte, fjerne eller lage nye merker.</translation>
    </message>
    <message>
        <source>&amp;Convert to GPX</source>
        <translation>&amp;Lagre som GPX</translation>
    </message>
    <message>
        <source>Save WP for transfer to GPS</source>
        <translation>Lagre for overføring til GPS</translation>
    </message>
    <message>
        <source>Show &amp;pictures</source>
        <translation>Vis &amp;bilder</translation>
    </message>
    <message>
        <source>Show the pictures of this WP</source>
        <translation>Vis bildene til dette merket</translation>
    </message>
    <message>
        <source>You have no routes stored in the database.</source>
        <translation>Du har ikke lagret noen ruter i databasen.</translation>
    </message>
    <message>
        <source>Do you want to stop navigating in route</source>
        <comment>menu</comment>
        <translation>Vil du navigere uten rute?</translation>
    </message>
    <message>
        <source>All route points will be removed, and the route saved.</source>
        <translation>Alle RutePunktene blir fjernet, men ruten lagres.</translation>
    </message>
    <message>
        <source>You should first check your autopilot settings.</source>
        <translation>Du må først velge innstillinger for autopiloten.</translation>
    </message>
    <message>
        <source>Route Menu</source>
        <comment>menu</comment>
        <translation>Ruter</translation>
    </message>
    <message>
        <source>&amp;New Route</source>
        <translation>Lag &amp;ny rute</translation>
    </message>
    <message>
        <source>Create a new route</source>
        <translation>Lag en ny rute</translation>
    </message>
    <message>
        <source>&amp;Find Routes</source>
        <translation>&amp;Finn ruter</translation>
    </message>
    <message>
        <source>Find, open, edit, export or delete routes</source>
        <translation>Finn, åpne, rediger, eksporter eller slett ruter</translation>
    </message>
    <message>
        <source>&amp;Edit Route</source>
        <translation>R&amp;edigere ruten</translation>
    </message>
    <message>
        <source>Move, delete, or add new route points to the active route.</source>
        <translation>Flytte, slette eller lage nye punkter i aktiv rute</translation>
    </message>
    <message>
        <source>Route &amp;Table</source>
        <translation>Rute &amp;tabell</translation>
    </message>
    <message>
        <source>Calculate distances, time, and ETA for the active route.</source>
        <translation>Kalkuler distanser, tid og ETA for resten av ruten.</translation>
    </message>
    <message>
        <source>&amp;Reverse Route</source>
        <translation>&amp;Reversere ruten</translation>
    </message>
    <message>
        <source>Reverse the route points in the active route.</source>
        <translation>Reverser den aktive ruten</translation>
    </message>
    <message>
        <source>Save Route &amp;as</source>
        <translation>&amp;Lagre rute som</translation>
    </message>
    <message>
        <source>Save the active route on the hard disk with a new name</source>
        <translation>Lagre den aktive ruten med nytt navn</translation>
    </message>
    <message>
        <source>&amp;Cancel Route</source>
        <translation>Av&amp;bryt rute</translation>
    </message>
    <message>
        <source>Navigate with no route</source>
        <translation>Stopp navigering i rute</translation>
    </message>
    <message>
        <source>Route &amp;Settings</source>
        <translation>&amp;Ruteinnstillinger</translation>
    </message>
    <message>
        <source>Change route settings</source>
        <translation>Endre ruteinnstillinger</translation>
    </message>
    <message>
        <source>&amp;Import Route</source>
        <translation>&amp;Importer rute</translation>
    </message>
    <message>
        <source>Import a GPX route file</source>
        <translation>Importer en GPX rutefil</translation>
    </message>
    <message>
        <source>Autopilot</source>
        <translation>Autopilot</translation>
    </message>
    <message>
        <source>&amp;Stop</source>
        <translation>&amp;Stopp</translation>
    </message>
    <message>
        <source>&amp;Start</source>
        <translation>&amp;Start</translation>
    </message>
    <message>
        <source>Stop autopilot communication</source>
        <translation>Stopp autopilot kommunikasjon</translation>
    </message>
    <message>
        <source>Start autopilot communication</source>
        <translation>Start autopilot kommunikasjon</translation>
    </message>
    <message>
        <source>Se&amp;ttings</source>
        <translation>&amp;Innstillinger</translation>
    </message>
    <message>
        <source>Open autopilot settings panel</source>
        <translation>Åpne autopilot innstillingspanel</translation>
    </message>
    <message>
        <source>Do you want to go directly to RP no.%1</source>
        <translation>Vil du gå direkte til RutePunkt nr.%1</translation>
    </message>
    <message>
        <source>The route is full.</source>
        <translation>Ruten er full.</translation>
    </message>
    <message>
        <source>
and create a new start point at boat position?</source>
        <translation>?
og lage et nytt startpunkt ved båtens posisjon.</translation>
    </message>
    <message>
        <source>Route points before RP %1 will be skipped. The rest of the route will be kept.</source>
        <translation>RutePunkter før nr.%1 blir fjernet. Resten av ruten opprettholdes</translation>
    </message>
    <message>
        <source>Is the new route line safe for navigation.</source>
        <translation>Er den nye rutelinjen trygg for navigasjon.</translation>
    </message>
    <message>
        <source>If not, click NO and edit the route.</source>
        <translation>Hvis ikke, klikk NEI, og redigere ruten.</translation>
    </message>
    <message>
        <source>
but keep the route unchanged?</source>
        <translation>
men beholde ruten uendret?</translation>
    </message>
    <message>
        <source>Check the line to the next route point for safe passage.</source>
        <translation>Sjekk at linjen fra båten til neste rutepunkt er trygg.</translation>
    </message>
    <message>
        <source>Rename
Route Point No.%1</source>
        <translation>Gi RutePunkt %1 et navn</translation>
    </message>
    <message>
        <source>Do you want to stop navigating in route</source>
        <translation>Vil du stoppe navigering i rute?</translation>
    </message>
    <message>
        <source>All Route Points will be removed.</source>
        <translation>Alle RutePunktene blir fjernet.</translation>
    </message>
    <message>
        <source>Route Menu</source>
        <translation>RuteMeny</translation>
    </message>
    <message>
        <source>&amp;Go to RP no.</source>
        <translation>&amp;Gå til RP nr.</translation>
    </message>
    <message>
        <source>Go directly to this route point</source>
        <translation>Gå direkte til dette RutePunktet</translation>
    </message>
    <message>
        <source>Select &amp;next RP</source>
        <translation>&amp;Velg neste RP</translation>
    </message>
    <message>
        <source>Select this route point as next</source>
        <translation>Velg dette som neste RutePunkt</translation>
    </message>
    <message>
        <source>&amp;Edit route</source>
        <translation>&amp;Endre ruten</translation>
    </message>
    <message>
        <source>Move, delete, add route points.</source>
        <translation>Endre ruten</translation>
    </message>
    <message>
        <source>&amp;Rename RP </source>
        <translation>&amp;Nytt navn RP </translation>
    </message>
    <message>
        <source>Rename route point</source>
        <translation>Gi RutePunkt nytt navn</translation>
    </message>
    <message>
        <source>&amp;Delete RP </source>
        <translation>&amp;Fjerne RP </translation>
    </message>
    <message>
        <source>Delete route point</source>
        <translation>Fjerne RutePunkt</translation>
    </message>
    <message>
        <source>&amp;Cancel route</source>
        <translation>&amp;Avbryt rute</translation>
    </message>
    <message>
        <source>C&amp;alc.dist/time</source>
        <translation>&amp;Distanse/tid</translation>
    </message>
    <message>
        <source>Calc distance/time to this RP</source>
        <translation>Kalkulér distanse/tid til RP</translation>
    </message>
    <message>
        <source>To add a WP to a route, you need to be in Edit Route Mode</source>
        <translation>For å inkludere et merke i en rute, må du være i Rutemodus.</translation>
    </message>
    <message>
        <source>Create or edit a route, then drag and drop the route line on the WP</source>
        <translation>Rediger eller lag en ny rute, og dra og slipp musen på merket.</translation>
    </message>
    <message>
        <source>To attach photos to waypoints the JPG-files must be placed in this folder:</source>
        <translation>For å tilknytte bilder til dine merker må JPG-filene plasseres i denne mappen:</translation>
    </message>
    <message>
        <source>&amp;Waypoint Mode</source>
        <translation>&amp;Merke Modus</translation>
    </message>
    <message>
        <source>Create, edit, move, or remove Waypoints</source>
        <translation>Lage, endre, flytte eller fjerne merker</translation>
    </message>
    <message>
        <source>&amp;Find waypoints</source>
        <translation>&amp;Finne merker</translation>
    </message>
    <message>
        <source>Center on, goto, edit, export or delete waypoints</source>
        <translation>Finn, gå til, rediger, eksporter eller slett merker</translation>
    </message>
    <message>
        <source>&amp;New Waypoint</source>
        <translation>&amp;Nytt Merke</translation>
    </message>
    <message>
        <source>Create new Waypoint by entering Lat/Long</source>
        <translation>Lag et nytt merke ved å angi posisjon i Lat/Long</translation>
    </message>
    <message>
        <source>Import &amp;GPX WP</source>
        <translation>&amp;Import GPX WP</translation>
    </message>
    <message>
        <source>Import GPX waypoint files</source>
        <translation>Importer GPX waypoint filer</translation>
    </message>
    <message>
        <source>&amp;Add WP to Route</source>
        <translation>&amp;Bruke i rute</translation>
    </message>
    <message>
        <source>Include waypoints in a route</source>
        <translation>Hvordan bruke merker i en rute</translation>
    </message>
    <message>
        <source>&amp;Pictures</source>
        <translation>&amp;Bilder</translation>
    </message>
    <message>
        <source>Open Picture Menu</source>
        <translation>Åpne bildemeny</translation>
    </message>
    <message>
        <source>Picture Menu</source>
        <translation>Bilde Menu</translation>
    </message>
    <message>
        <source>&amp;View Pictures</source>
        <translation>Se &amp;bilder</translation>
    </message>
    <message>
        <source>Display your own JPG pictures</source>
        <translation>Vise egne JPG bilder</translation>
    </message>
    <message>
        <source>&amp;Add pictures</source>
        <translation>&amp;Legge til nye bilder</translation>
    </message>
    <message>
        <source>How to add new pictures</source>
        <translation>Hvordan du legger til nye bilder</translation>
    </message>
    <message>
        <source>&amp;Delete picture</source>
        <translation>&amp;Slette bilder</translation>
    </message>
    <message>
        <source>Delete pictures</source>
        <translation>Fjerne bilder fra harddisken</translation>
    </message>
    <message>
        <source>Find boat</source>
        <translation>Finn båten</translation>
    </message>
    <message>
        <source>Zoom IN</source>
        <translation>Zoom INN</translation>
    </message>
    <message>
        <source>Zoom OUT</source>
        <translation>Zoom UT</translation>
    </message>
    <message>
        <source>Create a new waypoint where you clicked</source>
        <translation>Lag et nytt merke der du klikket på kartet</translation>
    </message>
    <message>
        <source>Get object information from the chart</source>
        <translation>Informasjon om kartobjekter musen peker på</translation>
    </message>
    <message>
        <source>Chart Tool</source>
        <translation>KartVerktøy</translation>
    </message>
    <message>
        <source>See help text below menu</source>
        <translation>Se hjelpetekst under meny</translation>
    </message>
    <message>
        <source>Hide the menu</source>
        <translation>Skjuler menyen</translation>
    </message>
    <message>
        <source>Back to Main Menu</source>
        <translation>Tilbake til Hovedmeny</translation>
    </message>
    <message>
        <source>Menu</source>
        <translation>Meny</translation>
    </message>
    <message>
        <source>Base Station</source>
        <translation>Basestasjon</translation>
    </message>
    <message>
        <source>Underway</source>
        <translation>Underveis</translation>
    </message>
    <message>
        <source>At Anchor</source>
        <translation>For anker</translation>
    </message>
    <message>
        <source>Not Under Command</source>
        <translation>Not Under Command</translation>
    </message>
    <message>
        <source>Restricted Manoeuvrability</source>
        <translation>Begrenset manøvrering</translation>
    </message>
    <message>
        <source>Constrained by draught</source>
        <translation>Begrenset av dybde</translation>
    </message>
    <message>
        <source>Moored</source>
        <translation>Fortøyd</translation>
    </message>
    <message>
        <source>Aground</source>
        <translation>På grunn</translation>
    </message>
    <message>
        <source>Engaged in Fishing</source>
        <translation>Fisking pågår</translation>
    </message>
    <message>
        <source>Fishing vessel</source>
        <translation>Fiskefartøy</translation>
    </message>
    <message>
        <source>Towing vessel</source>
        <translation>Fartøy med slep</translation>
    </message>
    <message>
        <source>Towing exceeding 200 m</source>
        <translation>Slep over 200 m</translation>
    </message>
    <message>
        <source>Underwater operations</source>
        <translation>Undervanns aktivitet</translation>
    </message>
    <message>
        <source>Diving operations</source>
        <translation>Dykking pågår</translation>
    </message>
    <message>
        <source>Military operations</source>
        <translation>Militært fartøy</translation>
    </message>
    <message>
        <source>Sailing vessel</source>
        <translation>Seilbåt</translation>
    </message>
    <message>
        <source>Pleasure craft</source>
        <translation>Lystbåt</translation>
    </message>
    <message>
        <source>Pilot vessel</source>
        <translation>Losbåt</translation>
    </message>
    <message>
        <source>Search and rescue</source>
        <translation>Redningsfartøy</translation>
    </message>
    <message>
        <source>Tug</source>
        <translation>Slepebåt</translation>
    </message>
    <message>
        <source>Port Tender</source>
        <translation>Havnebåt</translation>
    </message>
    <message>
        <source>Anti-pollution vessel</source>
        <translation>Anti-pollution vessel</translation>
    </message>
    <message>
        <source>Law enforcement</source>
        <translation>Politi/kystvakt</translation>
    </message>
    <message>
        <source>Medical transport</source>
        <translation>Syketransport</translation>
    </message>
    <message>
        <source>Tanker</source>
        <translation>Tankskip</translation>
    </message>
    <message>
        <source>Cargo ship</source>
        <translation>Lasteskip</translation>
    </message>
    <message>
        <source>Passenger ship</source>
        <translation>Passasjerskip</translation>
    </message>
    <message>
        <source>High Speed Craft</source>
        <translation>Høyhastighetsfartøy</translation>
    </message>
    <message>
        <source>WIG WingInGround</source>
        <translation>WIG WingInGround</translation>
    </message>
    <message>
        <source> hour </source>
        <translation> time </translation>
    </message>
    <message>
        <source> sec</source>
        <translation> sek</translation>
    </message>
    <message>
        <source>Jan Feb Mar Apr May June July Aug Sep Oct Nov Dec</source>
        <translation>Jan Feb Mar Apr Mai Juni Juli Aug Sep Okt Nov Des</translation>
    </message>
    <message>
        <source>%1 %2 &apos;%3 %4</source>
        <translation>%2. %1 %3 %4</translation>
    </message>
    <message>
        <source> Kilometer</source>
        <translation> Kilometer</translation>
    </message>
    <message>
        <source> Miles</source>
        <translation> Miles</translation>
    </message>
    <message>
        <source> Nautical Miles</source>
        <translation> Nautiske Mil</translation>
    </message>
    <message>
        <source> Meters</source>
        <translation> Meter</translation>
    </message>
    <message>
        <source> Yards</source>
        <translation> Yards</translation>
    </message>
    <message>
        <source> Feet</source>
        <translation> Fot</translation>
    </message>
    <message>
        <source>The position must contain numbers only.</source>
        <translation>Posisjon kan kun inneholde tall.</translation>
    </message>
    <message>
        <source>There is an error in the Minutes...</source>
        <translation>Det er tastet feil i minutt-feltet...</translation>
    </message>
    <message>
        <source>This is not a valid position.</source>
        <translation>Dette er ikke en gyldig posisjon.</translation>
    </message>
    <message>
        <source>Estimated position</source>
        <translation>Antatt posisjon</translation>
    </message>
    <message>
        <source>GPS Simulator</source>
        <translation>GPS Simulator</translation>
    </message>
    <message>
        <source>Do NOT change, rename or delete this file.</source>
        <translation>Denne filen må ikke fjernes eller endres</translation>
    </message>
    <message>
        <source>New position</source>
        <translation>Ny posisjon</translation>
    </message>
    <message>
        <source>LEFT CLICK
Choose this place

LEFT DRAG
Move the chart

RIGHT CLICK
Icon menu</source>
        <translation>VENSTRE_KLIKK
Velg dette stedet

VENSTRE_DRA
Flytt kartet

HØYRE_KLIKK
Ikonmeny</translation>
    </message>
    <message>
        <source>Last route point</source>
        <translation>Siste rutepunkt</translation>
    </message>
    <message>
        <source>LEFT DRAG
Add a route point

RIGHT CLICK
Delete the point</source>
        <translation>VENSTRE_DRA
Legg til et rutepunkt

HØYRE_KLIKK
Fjern punktet</translation>
    </message>
    <message>
        <source>Route point</source>
        <translation>Rutepunkt</translation>
    </message>
    <message>
        <source>LEFT DRAG
Move the point

RIGHT CLICK
Delete the point</source>
        <translation>VENSTRE_DRA
Flytt punktet

HØYRE_KLIKK
Fjern punktet</translation>
    </message>
    <message>
        <source>Route line</source>
        <translation>Rutelinje</translation>
    </message>
    <message>
        <source>LEFT CLICK
Insert a route point</source>
        <translation>VENSTRE_KLIKK
Sett inn et rutepunkt</translation>
    </message>
    <message>
        <source>Route mode</source>
        <translation>Rutemodus</translation>
    </message>
    <message>
        <source>LEFT CLICK
Place the first route point

LEFT DRAG
Move the chart

RIGHT CLICK
Icon menu</source>
        <translation>VENSTRE_KLIKK
Sett det første rutepunktet

VENSTRE_DRA
Flytt kartet

HØYRE_KLIKK
Ikonmeny</translation>
    </message>
    <message>
        <source>RETURN KEY
Add a route point here

LEFT DRAG
Move the chart

RIGHT CLICK
Icon menu</source>
        <translation>LINJESKIFT
Legg til et rutepunkt her

VENSTRE_DRA
Flytt kartet

HØYRE_KLIKK
Ikonmeny</translation>
    </message>
    <message>
        <source>LEFT CLICK  Edit

LEFT DRAG  Move

RIGHT CLICK  Delete

RIGHT DRAG  Move its name</source>
        <translation>VENSTRE_KLIKK  Rediger

VENSTRE_DRA  Flytt

HØYRE_KLIKK  Slett

HØYRE_DRA  Flytt navnet</translation>
    </message>
    <message>
        <source>Waypoint mode</source>
        <translation>Merkemodus</translation>
    </message>
    <message>
        <source>LEFT CLICK
New waypoint

LEFT DRAG
Move the chart

RIGHT CLICK
Icon menu</source>
        <translation>VENSTRE_KLIKK
Nytt merke

VENSTRE_DRA
Flytt kartet

HØYRE_KLIKK
Ikonmeny</translation>
    </message>
    <message>
        <source>AIS track</source>
        <translation>AIS-spor</translation>
    </message>
    <message>
        <source>A saved AIS track begins or ends here.

LEFT CLICK
Hide the track</source>
        <translation>Her begynner eller slutter et lagret AIS-spor.

VENSTRE_KLIKK
Skjul sporet</translation>
    </message>
    <message>
        <source>M.O.B</source>
        <translation>M.O.B</translation>
    </message>
    <message>
        <source>The boat was here when the alarm was given.</source>
        <translation>Her var båten da alarmen ble gitt.</translation>
    </message>
    <message>
        <source>The person is thought to have gone overboard here.</source>
        <translation>Her antas personen å ha falt over bord.</translation>
    </message>
    <message>
        <source>Bearing point</source>
        <translation>Peilepunkt</translation>
    </message>
    <message>
        <source>RIGHT DRAG
Move the point</source>
        <translation>HØYRE_DRA
Flytt punktet</translation>
    </message>
    <message>
        <source>RIGHT DRAG
Move the point, or go on from the last one

RIGHT CLICK
Shorten the bearings</source>
        <translation>HØYRE_DRA
Flytt punktet, eller fortsett fra det siste

HØYRE_KLIKK
Kort inn peilingene</translation>
    </message>
    <message>
        <source>Cross bearing</source>
        <translation>Krysspeiling</translation>
    </message>
    <message>
        <source>RIGHT CLICK
Remove this bearing</source>
        <translation>HØYRE_KLIKK
Fjern denne peilingen</translation>
    </message>
    <message>
        <source>Bearing</source>
        <translation>Peiling</translation>
    </message>
    <message>
        <source>RIGHT CLICK
Close the bearings</source>
        <translation>HØYRE_KLIKK
Lukk peilingene</translation>
    </message>
    <message>
        <source>Home</source>
        <translation>Hjem</translation>
    </message>
    <message>
        <source>LEFT CLICK
Move &apos;HOME&apos;</source>
        <translation>VENSTRE_KLIKK
Flytt &apos;HJEM&apos;</translation>
    </message>
    <message>
        <source>Your boat</source>
        <translation>Din båt</translation>
    </message>
    <message>
        <source>LEFT CLICK
Boat menu</source>
        <translation>VENSTRE_KLIKK
Båtmeny</translation>
    </message>
    <message>
        <source>LEFT CLICK
Boat menu

LEFT DRAG
Go directly to where you let go</source>
        <translation>VENSTRE_KLIKK
Båtmeny

VENSTRE_DRA
Lag en direkterute dit du slipper</translation>
    </message>
    <message>
        <source>AIS target</source>
        <translation>AIS-mål</translation>
    </message>
    <message>
        <source>LEFT CLICK
Show the vessel&apos;s data

RIGHT CLICK
Start or stop tracking the vessel</source>
        <translation>VENSTRE_KLIKK
Vis fartøyets data

HØYRE_KLIKK
Start eller stopp logging av fartøyets spor</translation>
    </message>
    <message>
        <source>LEFT CLICK
Waypoint menu</source>
        <translation>VENSTRE_KLIKK
Merkemeny</translation>
    </message>
    <message>
        <source>LEFT CLICK
Route menu</source>
        <translation>VENSTRE_KLIKK
Rutemeny</translation>
    </message>
    <message>
        <source>The chart</source>
        <translation>Kartet</translation>
    </message>
    <message>
        <source>LEFT DRAG  Move the chart

LEFT HOLD  Chart info

RIGHT CLICK  Icon menu

RIGHT DRAG  Take a bearing

RIGHT HOLD  Look closer</source>
        <translation>VENSTRE_DRA  Flytt kartet

VENSTRE_HOLD  Kartinfo

HØYRE_KLIKK  Ikonmeny

HØYRE_DRA  Ta en peiling

HØYRE_HOLD  Se nærmere</translation>
    </message>
    <message>
        <source>You have %1
active cross bearings</source>
        <translation>Du har %1
aktive kryss- peilinger</translation>
    </message>
    <message>
        <source>Close
bearings</source>
        <translation>Lukk
peilinger</translation>
    </message>
    <message>
        <source>Create Goto</source>
        <translation>Lag direkterute</translation>
    </message>
    <message>
        <source>Drag mouse to where you want to go and release button</source>
        <translation>Dra musen dit du vil gå
og slipp musknappen der</translation>
    </message>
    <message>
        <source>Move the mouse to magnify what you are pointing at.</source>
        <translation>Flytt musen for å se en forstørrelse av det du peker på.</translation>
    </message>
    <message>
        <source>Move &apos;%1&apos; to this position?</source>
        <translation>Flytte &apos;%1&apos; hit?</translation>
    </message>
    <message>
        <source>Place the name label for %1 here?</source>
        <translation>Plassere navn-feltet for %1 her?</translation>
    </message>
    <message>
        <source>Do you want Route Point - %1 to inherit the properties of &apos;%2&apos;?</source>
        <translation>Vil du gi RutePunkt - %1 samme egenskaper som &apos;%2&apos;?</translation>
    </message>
    <message>
        <source>You can only track 10 AIS targets at the same time.</source>
        <translation>Du kan kun logge sporet av 10 båter samtidig.</translation>
    </message>
    <message>
        <source>Do you want to track 
%1 ?</source>
        <translation>Vil du logge
%1 ?</translation>
    </message>
    <message>
        <source>STOP tracking 
%1 ?</source>
        <translation>SLUTT å logge
%1 ?</translation>
    </message>
    <message>
        <source>You cannot show the AIS Watch when the Tutorial panel is displayed.</source>
        <translation>Du kan ikke vise AIS Vakt når ABC panelet er på.</translation>
    </message>
    <message>
        <source>Do you want to hide this AIS track?</source>
        <translation>Vil du skjule dette AIS sporet?</translation>
    </message>
    <message>
        <source>The track will not be deleted.</source>
        <translation>Sporet blir IKKE slettet.</translation>
    </message>
    <message>
        <source>Change name on this type of Waypoint
(max 10 characters)</source>
        <translation>Endre navn på denne type merke
(max 10 tegn)</translation>
    </message>
    <message>
        <source>Change name on frameset %1</source>
        <translation>Endre navn på rammesett %1</translation>
    </message>
    <message>
        <source>When this button is yellow, all clicks on the chart and the data boxes are right-clicks

For use on Touch-Screens with no right button facility</source>
        <translation>Når knappen er gul, blir alle klikk på kartet og databoksene høyreklikk

Når knappen er grå, blir de venstreklikk

Til bruk på Touch-Screen uten løsning for høyreknapp</translation>
    </message>
    <message>
        <source>Do you want to place &apos;HOME&apos; here?</source>
        <translation>Vil du plassere &apos;HJEM&apos; her?</translation>
    </message>
    <message>
        <source>Do you want to place the boat here?</source>
        <translation>Vil du plassere båten her?</translation>
    </message>
    <message>
        <source>Click NO if you want to select another location.</source>
        <translation>Klikk NEI om du vil velge et annet sted.</translation>
    </message>
    <message>
        <source>Do you want to create a new simulator route on this chart?</source>
        <translation>Vil du lage en ny simulator rute på dette kartet?</translation>
    </message>
    <message>
        <source>Click OK to accept the anchor location or try again</source>
        <translation>Klikk OK når du er fornøyd - eller prøv igjen</translation>
    </message>
    <message>
        <source>Zarvo must zoom out of OverZoom mode to get the information. OK?</source>
        <translation>Zarvo må zoome ut av OverZoom modus for å vise informasjonen. OK?</translation>
    </message>
    <message>
        <source>Do you want to create a waypoint here?</source>
        <translation>Vil du lage et merke her?</translation>
    </message>
    <message>
        <source>Bearing from / to boat</source>
        <translation>Peilekurs fra / til båt</translation>
    </message>
    <message>
        <source>Bearing from  boat</source>
        <translation>Peilekurs fra båten</translation>
    </message>
    <message>
        <source>Mean speed  %1 Kts</source>
        <translation>ved middelfart  %1 Kt</translation>
    </message>
    <message>
        <source>Zarvo is checking port %1</source>
        <translation>Zarvo sjekker port %1</translation>
    </message>
    <message>
        <source>No GPS signal.

Zarvo will check your GPS every 60 sec. Navigate by Dead Reckoning.</source>
        <translation>Intet GPS signal.

Zarvo vil sjekke GPS&apos;en hvert minutt.  Naviger med bestikkregning.</translation>
    </message>
    <message>
        <source>
COM port %1 has no device. Plug it in, or choose Help, GPS Setup, and check the other ports.</source>
        <translation>
COM-port %1 har ingen enhet. Koble den til, eller velg Hjelp, GPS Setup, og sjekk de andre portene.</translation>
    </message>
    <message>
        <source>Do you want to run the GPS setup now?</source>
        <translation>Vil du konfigurere Zarvo for din GPS nå?</translation>
    </message>
    <message>
        <source>Zarvo is checking the COM port. Please wait...</source>
        <translation>Zarvo sjekker Com-porten. Vennligst vent...</translation>
    </message>
    <message>
        <source>No GPS COM port found. 

Zarvo stays in Simulator Mode.</source>
        <translation>Ingen GPS Com-port funnet.

Zarvo fortsetter i simulator modus.</translation>
    </message>
    <message>
        <source>Do you want to check the GPS?</source>
        <translation>Vil du sjekke GPS&apos;en?</translation>
    </message>
    <message>
        <source>If no signal is received, Zarvo will enter Dead Reckoning mode</source>
        <translation>Hvis ingen signaler mottas, vil Zarvo gå over i bestikkregning.</translation>
    </message>
    <message>
        <source>Stop checking GPS</source>
        <translation>Stopp GPS-sjekking</translation>
    </message>
    <message>
        <source>Click to check GPS</source>
        <translation>Klikk for å sjekke GPS</translation>
    </message>
    <message>
        <source>Do you want to stop checking the GPS every
60 sec?</source>
        <translation>Vil du stoppe sjekking av GPS hvert minutt?</translation>
    </message>
    <message>
        <source>You can start checking again later by clicking &apos;Check GPS&apos;</source>
        <translation>Du kan ombestemme deg senere ved å klikke på &apos;Sjekk GPS&apos;</translation>
    </message>
    <message>
        <source>Do you want to check your GPS for signals?</source>
        <translation>Vil du sjekke din GPS for signaler?</translation>
    </message>
    <message>
        <source>Zarvo will check the GPS every 60 sec</source>
        <translation>Zarvo vil sjekke GPS&apos;en hvert minutt</translation>
    </message>
    <message>
        <source>Click to set up Zarvo for your GPS.</source>
        <translation>Klikk for GPS innstillinger</translation>
    </message>
    <message>
        <source>Click to stop the Simulator
and start using GPS

If GPS signal is not received, Zarvo will use Dead Reckoning</source>
        <translation>Klikk for å stoppe simulatoren
og bruke GPS

Hvis GPS ikke gir signaler, vil Zarvo gå over i bestikk modus</translation>
    </message>
    <message>
        <source>Click to stop Zarvo checking the GPS every 60 sec.</source>
        <translation>Klikk for å stoppe GPS-sjekking hvert minutt.</translation>
    </message>
    <message>
        <source>Click to make Zarvo check the GPS every 60 sec.</source>
        <translation>Klikk for å starte GPS-sjekking hvert minutt.</translation>
    </message>
    <message>
        <source>GPS Checking</source>
        <translation>GPS-sjekking</translation>
    </message>
    <message>
        <source>Stop GPS checking</source>
        <translation>Stopp GPS sjekking</translation>
    </message>
    <message>
        <source>GPS Setup</source>
        <translation>GPS oppsett</translation>
    </message>
    <message>
        <source>Check GPS?</source>
        <translation>Sjekke GPS?</translation>
    </message>
    <message>
        <source>GPS Signal OK</source>
        <translation>GPS-signal OK</translation>
    </message>
    <message>
        <source>Your GPS works well with Zarvo on COM port </source>
        <translation>Din GPS virker utmerket med Zarvo på COM port </translation>
    </message>
    <message>
        <source>Zarvo must shut down and be restarted to complete the configuration</source>
        <translation>Zarvo må avsluttes og startes på nytt for å fullføre konfigureringen.</translation>
    </message>
    <message>
        <source>Just click OK - and restart Zarvo.</source>
        <translation></translation>
    </message>
    <message>
        <source>GPS port is OK,
but the signal is too weak.</source>
        <translation>GPS porten er OK,
men signalene er for svake.</translation>
    </message>
    <message>
        <source>Zarvo is not receiving valid data from the GPS unit. Are you testing the GPS indoors?</source>
        <translation>Zarvo mottar ikke gyldige data fra GPS&apos;en. Tester du GPS&apos;en innendørs?</translation>
    </message>
    <message>
        <source>No GPS signal!
Take manual helm control immediately!</source>
        <translation>Intet GPS signal!
Ta straks manuell kontroll over styringen!</translation>
    </message>
    <message>
        <source>Zarvo will disengage autopilot mode and enter dead reckoning mode.</source>
        <translation>Zarvo vil avslutte autopilot modus og gå over i bestikk regning.</translation>
    </message>
    <message>
        <source> is checking your GPS</source>
        <translation> sjekker din GPS</translation>
    </message>
    <message>
        <source> is checking GPS &amp; instruments</source>
        <translation> sjekker GPS &amp; instrumenter</translation>
    </message>
    <message>
        <source>Weak GPS signal</source>
        <translation>Svake GPS signaler</translation>
    </message>
    <message>
        <source>GPS signal OK</source>
        <translation>GPS signal OK</translation>
    </message>
    <message>
        <source>GPS port no.%1  -  AIS port no.%2</source>
        <translation>GPS port nr.%1 -  AIS port nr.%2</translation>
    </message>
    <message>
        <source>Go to Settings on the AIS Menu to search on another COM-port.</source>
        <translation>Gå til Innstillinger på AIS menyen for å søke på en annen COM-port.</translation>
    </message>
    <message>
        <source>No GPS data on port %1</source>
        <translation>Ingen GPS data på port %1</translation>
    </message>
    <message>
        <source>Checking COM port %1</source>
        <translation>Sjekker COM-port: %1</translation>
    </message>
    <message>
        <source>GPS found on port %1

PLEASE DO NOTHING while Zarvo validates the data.
This may take up to 20 sec.</source>
        <translation>GPS funnet på port %1

IKKE GJØR NOE SOM HELST mens Zarvo verifiserer signalene.
Dette kan ta opp til 20 sek.</translation>
    </message>
    <message>
        <source>No GPS signal.</source>
        <translation>Intet GPS signal.</translation>
    </message>
    <message>
        <source> seems to be OK,
but Zarvo is not receiving valid GPS data.</source>
        <translation> ser ut til å være OK,
men Zarvo mottar ikke gyldige GPS data.</translation>
    </message>
    <message>
        <source>Move your GPS to a better location
and try again.</source>
        <translation>Flytt din GPS til en bedre plass
og prøv igjen.</translation>
    </message>
    <message>
        <source>GPS found on COM port %1</source>
        <translation>GPS funnet på COM-port: %1</translation>
    </message>
    <message>
        <source>Zarvo is searching all COM-ports to find your GPS.

Please wait..</source>
        <translation>Zarvo søker alle COM-porter for å finne din GPS.

Vennligst vent...</translation>
    </message>
    <message>
        <source>Zarvo&apos;s GPS Autofinder is not able to detect a GPS</source>
        <translation>Zarvo&apos;s GPS Autofinder finner ingen GPS</translation>
    </message>
    <message>
        <source>Check cable, baud rate, your permission for the serial device, and &quot;DataEN/ports.txt&quot;.</source>
        <translation>Sjekk kabelen, baudraten, at du har tillatelse til å bruke den serielle enheten, og &quot;DataEN/ports.txt&quot;.</translation>
    </message>
    <message>
        <source>Zarvo is checking COM port %1. Please wait...</source>
        <translation>Zarvo sjekker Com-port %1. Vennligst vent...</translation>
    </message>
    <message>
        <source>Make sure that you have selected the correct port and that your GPS is set to output NMEA data. Then check it again.</source>
        <translation>Vær sikker på at du har valgt riktig port og at din GPS er satt til å sende NMEA data. Sjekk den så igjen.</translation>
    </message>
    <message>
        <source>Zarvo is checking COM port </source>
        <translation>Zarvo sjekker Com-port nr.</translation>
    </message>
    <message>
        <source>Checking COM port </source>
        <translation>Sjekker COM-port: </translation>
    </message>
    <message>
        <source>No GPS on port </source>
        <translation>Ingen GPS på port </translation>
    </message>
    <message>
        <source>Zarvo Pelagrim Mirel is checking COM port %1. Please wait...</source>
        <translation>Zarvo Pelagrim Mirel sjekker Com-port %1. Vennligst vent...</translation>
    </message>
    <message>
        <source>No GPS signals received on port %1. Check your connections and GPS settings.</source>
        <translation>Ingen GPS signaler mottatt på port %1. Sjekk tilkoplingen og GPS innstillingen.</translation>
    </message>
    <message>
        <source>Here you can set up Zarvo
for your GPS.</source>
        <translation>Her kan du sette opp Zarvo
for din GPS.</translation>
    </message>
    <message>
        <source>Port 1 is the default COM port. Select another port if needed, and then click the button &apos;Check selected port number&apos;. You can also let Zarvo try to find your GPS</source>
        <translation>Port 1 er standard COM port. Velg en annen port om nødvendig, og klikk på knappen &apos;Sjekk det valgte port-nummer&apos;. Du kan også la Zarvo prøve å finne din GPS</translation>
    </message>
    <message>
        <source> COG/SOG signal OK.</source>
        <translation> COG/SOG signal OK.</translation>
    </message>
    <message>
        <source> No COG/SOG data.</source>
        <translation> Ingen COG/SOG data.</translation>
    </message>
    <message>
        <source> Wind data OK.</source>
        <translation> Wind data OK.</translation>
    </message>
    <message>
        <source> No Wind data.</source>
        <translation> Ingen Wind data.</translation>
    </message>
    <message>
        <source> Log data OK.</source>
        <translation> Log data OK.</translation>
    </message>
    <message>
        <source> No Log data.</source>
        <translation> Ingen logg data.</translation>
    </message>
    <message>
        <source> Depthsounder OK.</source>
        <translation> Ekkolodd OK.</translation>
    </message>
    <message>
        <source> No Depth data.</source>
        <translation> Ingen dybde data.</translation>
    </message>
    <message>
        <source> Compass OK.</source>
        <translation> Kompass OK.</translation>
    </message>
    <message>
        <source> No compass data.</source>
        <translation> Ingen kompass data.</translation>
    </message>
    <message>
        <source>GPS, Log, Compass, </source>
        <translation>GPS, Logg, Kompass, </translation>
    </message>
    <message>
        <source>Depthsounder,</source>
        <translation>Ekkolodd,</translation>
    </message>
    <message>
        <source>and Wind instruments</source>
        <translation>og Vindinstrumenter</translation>
    </message>
    <message>
        <source>will be simulated.</source>
        <translation>vil bli simulert.</translation>
    </message>
    <message>
        <source>Zarvo Simulator</source>
        <translation>Zarvo Simulator</translation>
    </message>
    <message>
        <source> GPS-signal OK.</source>
        <translation> GPS-signal OK.</translation>
    </message>
    <message>
        <source>Do you have only a GPS connected, with no integrated instruments?</source>
        <translation>Har du kun GPS tilkoplet PC&apos;en, ingen integrerte instrumenter?</translation>
    </message>
    <message>
        <source>If you click YES, Zarvo will do the GPS checking faster.</source>
        <translation>Hvis du klikker JA, vil Zarvo foreta GPS sjekkingen raskere.</translation>
    </message>
    <message>
        <source>Port no.%1 is set up for AIS. Do you really want to check port no.%2?</source>
        <translation>Port nr.%1 satt opp for AIS. Vil du likevel sjekke port nr.%2?</translation>
    </message>
    <message>
        <source>An MMSI number has only digits.</source>
        <translation>Et MMSI-nummer har bare sifre.</translation>
    </message>
    <message>
        <source>The settings have not been saved.</source>
        <translation>Innstillingene er ikke lagret.</translation>
    </message>
    <message>
        <source>Warning! Port no.%1 is set up for AIS. Do you really want to save port no.%2 as your AIS port?</source>
        <translation>Advarsel! Port nr.%1 satt opp for AIS. Vil du likevel lagre port nr.%2 som AIS port?</translation>
    </message>
    <message>
        <source>Click to check com port</source>
        <translation>Klikk for  å sjekke com port</translation>
    </message>
    <message>
        <source>If you are using the same port for autopilot and GPS, the settings must be the same.</source>
        <translation>Når du bruker samme port for autopilot som for GPS&apos;en, må innstillingene være de samme.</translation>
    </message>
    <message>
        <source>Baud rate for your GPS is set to %1. Are you sure that the autopilot can use this baud rate?</source>
        <translation>Baud rate for din GPS er satt til %1. Er du sikker på at din autopilot kan bruke en slik baud rate?</translation>
    </message>
    <message>
        <source>If your autopilot needs another baud rate than the GPS, it must be connected to a separate port.</source>
        <translation>Hvis din autopilot krever en annen baud rate enn GPS&apos;en, må den tilkoples en separat port.</translation>
    </message>
    <message>
        <source>You should not need to send more than max.3 NMEA sentences to the autopilot.</source>
        <translation>Du trenger ikke å sende flere enn maks.3 NMEA setninger til autopiloten.</translation>
    </message>
    <message>
        <source>Are you sure that you want to send all selected sentences? Please check your autopilot manual.</source>
        <translation>Vil du likevel sende alle valgte setninger? Sjekk din autopilotmanual.</translation>
    </message>
    <message>
        <source>These settings will NOT be saved because you are in simulator mode.</source>
        <translation>Innstillingene vil IKKE bli lagret fordi du er i simulator modus</translation>
    </message>
    <message>
        <source>Please make sure that you have selected the correct port!</source>
        <translation>Vær sikker på at du har valgt riktig port!</translation>
    </message>
    <message>
        <source>COM-port no.%1Is this correct?</source>
        <translation>COM-port nr.%1Er dette riktig?</translation>
    </message>
    <message>
        <source>You must select one or more sentences to send to the autopilot.</source>
        <translation>Du må velge en eller flere setninger som skal sendes til autopiloten.</translation>
    </message>
    <message>
        <source>Check your autopilot user guide.</source>
        <translation>Sjekk i autopilot manualen hvilke som er riktig for din autopilot.</translation>
    </message>
    <message>
        <source>Click to use same port as GPS</source>
        <translation>Klikk for  å bruke samme port som GPS</translation>
    </message>
    <message>
        <source>PAUSE</source>
        <translation>PAUSE</translation>
    </message>
    <message>
        <source>Zarvo is receiving GPS signals. Do you really want to check port </source>
        <translation>Zarvo mottar GPS-signaler. Vil du likevel sjekke port </translation>
    </message>
    <message>
        <source>Do you want to use GPS?</source>
        <translation>Vil du bruke GPS?</translation>
    </message>
    <message>
        <source>Make sure that your GPS is connected before you go on.</source>
        <translation>Sørg for å kople til GPS&apos;en før du går videre</translation>
    </message>
    <message>
        <source>Please wait...</source>
        <translation>Vent litt...</translation>
    </message>
    <message>
        <source>Click to show NMEA input</source>
        <translation>Klikk for  å vise NMEA input</translation>
    </message>
    <message>
        <source>Click to stop NMEA and check the input text</source>
        <translation>Klikk for  å stoppe NMEA og studere teksten</translation>
    </message>
    <message>
        <source>Click to check COM port</source>
        <translation>Klikk for  å sjekke Com- port</translation>
    </message>
    <message>
        <source>Click to use standard NMEA settings</source>
        <translation>Klikk for  å bruke standard NMEA innstillinger</translation>
    </message>
    <message>
        <source>Click to save settings</source>
        <translation>Klikk for  å lagre innstillinger</translation>
    </message>
    <message>
        <source>Use the scrollbar to change speed over ground</source>
        <translation>Bruk rullgardin til å endre båtens fart</translation>
    </message>
    <message>
        <source>Use the scrollbar to change wind speed</source>
        <translation>Bruk rullgardin til å endre vindens hastighet</translation>
    </message>
    <message>
        <source>Use the scrollbar to change wind angle</source>
        <translation>Bruk rullgardin til å endre vindvinkel</translation>
    </message>
    <message>
        <source>Wind from port</source>
        <translation>Vind fra babord side</translation>
    </message>
    <message>
        <source>Wind from starboard</source>
        <translation>Vind fra styrbord side</translation>
    </message>
    <message>
        <source>Startup</source>
        <translation>Oppstart</translation>
    </message>
    <message>
        <source>The anchor is not watched any more.</source>
        <translation>Ankeret overvåkes ikke lenger.</translation>
    </message>
    <message>
        <source>Do you want to end the anchor watch?</source>
        <translation>Vil du avslutte ankervakten?</translation>
    </message>
    <message>
        <source>The next START takes the boat&apos;s place for the anchor&apos;s.</source>
        <translation>Ved neste START regnes båtens plass som ankerets.</translation>
    </message>
    <message>
        <source>Anchor Watch</source>
        <translation>Ankervakt</translation>
    </message>
    <message>
        <source>Start</source>
        <translation>Start</translation>
    </message>
    <message>
        <source>Edit filter</source>
        <comment>short</comment>
        <translation>Endre filter</translation>
    </message>
    <message>
        <source>Click plus or minus to change
speed and course</source>
        <translation>Klikk pluss eller minus for å endre
fart og kurs</translation>
    </message>
    <message>
        <source>Dead reckoning</source>
        <translation>Bestikkregning</translation>
    </message>
    <message>
        <source>Set a new position for the boat</source>
        <translation>Sett en ny posisjon for båten</translation>
    </message>
    <message>
        <source>Do you want to
enter DR mode and use dead reckoning?</source>
        <translation>Vil du stoppe simulatoren og bruke bestikkregning?</translation>
    </message>
    <message>
        <source>You must manually control boat speed and course.</source>
        <translation>Da må du selv kontrollere båtens fart og kurs.</translation>
    </message>
    <message>
        <source>Do you want to stop dead reckoning <byte value="xd"/>
and run the simulator?</source>
        <translation>Vil du stoppe bestikkregning og kjøre simulatoren?</translation>
    </message>
    <message>
        <source>In simulator mode the boat mark will follow the route, also once the GPS is back.</source>
        <translation>I simulator modus vil båtmerket følge ruten, også når GPS-en er tilbake.</translation>
    </message>
    <message>
        <source>Use DR ?</source>
        <comment>short</comment>
        <translation>Bestikk?</translation>
    </message>
    <message>
        <source>Click to use Simulator instead of Dead Reckoning</source>
        <translation>Klikk her for å velge Simulator i stedet for Bestikkregning</translation>
    </message>
    <message>
        <source>Move &apos;HOME&apos; to this position?</source>
        <translation>Vil du flytte &apos;HJEM&apos; til denne posisjonen?</translation>
    </message>
    <message>
        <source>Move the boat to this position?</source>
        <translation>Vil du flytte båten til denne posisjonen?</translation>
    </message>
    <message>
        <source>Move &apos;HOME&apos;:</source>
        <translation>Flytte &apos;HJEM&apos;:</translation>
    </message>
    <message>
        <source>Move the boat</source>
        <translation>Flytte båten:</translation>
    </message>
    <message>
        <source>Left-Click desired position of &apos;HOME&apos;</source>
        <translation>Venstre Klikk hvor du vil plassere &apos;HJEM&apos;</translation>
    </message>
    <message>
        <source>Left-Click desired position of the boat</source>
        <translation>Venstre Klikk hvor du vil ha båten</translation>
    </message>
    <message>
        <source>LEFT-CLICK anywhere on the chart

If you need to zoom in or move the chart, RIGHT CLICK to open the chart tool panel.</source>
        <translation>Du kan klikke hvor som helst på kartet. 

Hvis du vil zoome inn eller flytte på kartet, så HØYRE-KLIKK og bruk kartverktøyet som dukker opp.</translation>
    </message>
    <message>
        <source>Do you want to disable cross track error warning?</source>
        <translation>Vil du slå av advarsel om &apos;Ute av kurs&apos;?</translation>
    </message>
    <message>
        <source>You can enable it again any time in the Route Settings panel</source>
        <translation>Du kan slå den på igjen i innstillingspanelet for ruter.</translation>
    </message>
    <message>
        <source>Do you want to close the depth panel?</source>
        <translation>Vil du lukke ekkolodd vinduet?</translation>
    </message>
    <message>
        <source>To enable it again later, go to Main menu/ Settings/ Instrument/ Other</source>
        <translation>For å slå det på igjen senere, gå til Hovedmeny/ Innstillinger/ Instrument/ Andre</translation>
    </message>
    <message>
        <source>Alarm Zone</source>
        <translation>Alarmsone</translation>
    </message>
    <message>
        <source>The boat is in the alarm zone of:
</source>
        <translation>Båten er i alarmsonen til:
</translation>
    </message>
    <message>
        <source>LEFT CLICK
Disable cross track error warning</source>
        <translation>VENSTRE_KLIKK
Slå av &apos;Ute av kurs&apos; advarsel</translation>
    </message>
    <message>
        <source>LEFT CLICK
Turn off alarm sound</source>
        <translation>VENSTRE_KLIKK
Slå av alarmlyd</translation>
    </message>
    <message>
        <source>You have reached or passed the last route point.

The simulator will reverse the route.</source>
        <translation>Du har nådd eller passert siste rutepunkt.

I simulator vil ruten bli reversert.</translation>
    </message>
    <message>
        <source>
Simulation only</source>
        <translation>
Kun simulering</translation>
    </message>
    <message>
        <source>Zarvo can&apos;t control the autopilot in dead reckoning mode.</source>
        <translation>Zarvo kan ikke styre autopiloten i bestikk regning.</translation>
    </message>
    <message>
        <source>Autopilot communication is shut down. (Simulation only.)</source>
        <translation>Autopilot kontroll avsluttes. (Simulering).</translation>
    </message>
    <message>
        <source>You have no JPG pictures
in the %1 folder.</source>
        <translation>Du har ingen JPG bilder
i %1 mappen.</translation>
    </message>
    <message>
        <source>Picture Window</source>
        <translation>BildeVindu</translation>
    </message>
    <message>
        <source>Move mouse to the chart to close the window</source>
        <translation>Flytt musen ut på kartet for å lukke vinduet</translation>
    </message>
    <message>
        <source>Move mouse to the chart to close the window.</source>
        <translation>Flytt musen ut på kartet for å lukke vinduet.</translation>
    </message>
    <message>
        <source>This chart has %1 ports</source>
        <translation>Dette kartet har %1 havner</translation>
    </message>
    <message>
        <source> ports within %1 N.m.</source>
        <translation> havner innenfor %1 N.m.</translation>
    </message>
    <message>
        <source>No,TIME,LATITUDE,LONGITUDE,COG,SOG,W_D,W_S,DIST,ACC</source>
        <translation>Nr,TID,BREDDE,LENGDE,COG,SOG,V_D,V_S,DIST,AKK</translation>
    </message>
    <message>
        <source>Route &apos;%1&apos; (Speed %2 knots)</source>
        <translation>Rute &apos;%1&apos; (Fart %2 knop)</translation>
    </message>
    <message>
        <source>RP,ROUTE,COURSE,DISTANCE,TIME,DISTANCE,TIME</source>
        <translation>RP,RUTE,KURS,DISTANSE,TID,DISTANSE,TID</translation>
    </message>
    <message>
        <source>,NAME,FROM LAST,FROM LAST,FROM LAST,ACC,ACC</source>
        <translation>,NAVN,FRA SISTE,FRA SISTE,FRA SISTE,AKK,AKK</translation>
    </message>
    <message>
        <source>Tides and currents are computed for the wrong time. The PC shows %1, but at your time offset (%2) it is %3. Has summer time begun? Choose &quot;Tide and Current&quot; in the chart menu.</source>
        <translation>Tidevann og strøm beregnes for feil tid. PC&apos;en viser %1, men med din tidsforskjell (%2) er klokken %3. Er det blitt sommertid? Velg &quot;Tidevann og Strøm&quot; i kartmenyen.</translation>
    </message>
    <message>
        <source>The time offset could not be saved. It holds until Zarvo is closed.</source>
        <translation>Tidsforskjellen kunne ikke lagres. Den gjelder til Zarvo lukkes.</translation>
    </message>
    <message>
        <source>Do you want to stop displaying Tide and Current?</source>
        <translation>Vil du slå av visning av tidevann og strøm?</translation>
    </message>
    <message>
        <source>CLICK AND HOLD
Show direction and intensity

Left-Click and Hold for Current


Right-Click and Hold for Tides</source>
        <translation>KLIKK OG HOLD
Vis styrke og retning

Venstre-klikk og Hold for strøm


Høyre-klikk og Hold for Tidevann</translation>
    </message>
    <message>
        <source>LEFT CLICK
To hide Tide and Current</source>
        <translation>VENSTRE_KLIKK
Skjul tidevann og strøm</translation>
    </message>
    <message>
        <source>Tide / Current</source>
        <translation>Tidevann / strøm</translation>
    </message>
    <message>
        <source>The autopilot cannot be started during a M.O.B. search.</source>
        <translation>Autopiloten kan ikke startes under et M.O.B. søk.</translation>
    </message>
    <message>
        <source>Zarvo needs to receive GPS signals to send data to the autopilot.</source>
        <translation>Zarvo trenger GPS signaler for å sende data til autopiloten.</translation>
    </message>
    <message>
        <source>You need to load or create a route before Zarvo can send course info to the autopilot.</source>
        <translation>Du må ha en aktiv rute, før Zarvo kan sende kursinfo til autopiloten.</translation>
    </message>
    <message>
        <source>In simulator mode the procedure will only be simulated.</source>
        <translation>I simulator modus vil prosedyren kun bli simulert.</translation>
    </message>
    <message>
        <source>Do you want Zarvo to send course information to the autopilot?</source>
        <translation>Vil du la Zarvo sende kursinfo til autopiloten?</translation>
    </message>
    <message>
        <source>Warning! When Zarvo controls the autopilot, always be ready to take manual helm control.</source>
        <translation>Advarsel! Når Zarvo kontrollerer autopiloten, må du alltid være klar til å ta manuell kontroll.</translation>
    </message>
    <message>
        <source>the direct line to<byte value="xd"/>
Route point %1</source>
        <translation>den direkte linjen til<byte value="xd"/>
Rutepunkt %1</translation>
    </message>
    <message>
        <source>the route line from<byte value="xd"/>
Route point %1 to %2</source>
        <translation>rutelinjen fra<byte value="xd"/>
Rutepunkt %1 til %2</translation>
    </message>
    <message>
        <source>The autopilot will follow %1<byte value="xd"/>
Is this OK?</source>
        <translation>Autopiloten vil følge %1<byte value="xd"/>
Er dette OK?</translation>
    </message>
    <message>
        <source>If not, click No, select the correct NEXT route point, and start again.</source>
        <translation>Hvis ikke, klikk Nei, velg riktig NESTE rutepunkt, og start på nytt</translation>
    </message>
    <message>
        <source>You&apos;re %1 N.m. off this line. Do you want to engage the autopilot?</source>
        <translation>Du er %1 N.m. fra denne kurslinjen. Vil du starte autopilot styring?</translation>
    </message>
    <message>
        <source>This may create an unexpected course change.</source>
        <translation>Det kan resultere i en uventet kursendring.</translation>
    </message>
    <message>
        <source>Is the direct line from boat position to the next routepoint safe for navigation?</source>
        <translation>Er den direkte linjen fra båtens posisjon til neste rutepunkt trygg?</translation>
    </message>
    <message>
        <source>A startpoint has been created at boat position.</source>
        <translation>Et startpunkt er laget ved båtens posisjon. </translation>
    </message>
    <message>
        <source>Make sure that all route lines are safe for navigation.</source>
        <translation>Sjekk at hele ruten er trygg for styring med autopilot</translation>
    </message>
    <message>
        <source>Check all lines between the route points and edit the route if necessary.</source>
        <translation>Sjekk alle linjer mellom rutepunktene og korriger om nødvendig.</translation>
    </message>
    <message>
        <source>Click here<byte value="xd"/>
when OK</source>
        <translation>Klikk her<byte value="xd"/>
når OK</translation>
    </message>
    <message>
        <source>Simulation only. No data is actually sent to the com-port.</source>
        <translation>Prosessen blir kun simulert fordi du er i simulator modus.</translation>
    </message>
    <message>
        <source>Select NMEA mode on your autopilot - and check that it is receiving the signals.</source>
        <translation>Sett autopiloten i NMEA modus - og sjekk at den mottar signalene.</translation>
    </message>
    <message>
        <source>Zarvo is sending course information<byte value="xd"/>
to port no.%1</source>
        <translation>Zarvo sender kursinformasjon<byte value="xd"/>
til port nr.%1</translation>
    </message>
    <message>
        <source>If you don&apos;t want to see<byte value="xd"/>
all these messages<byte value="xd"/>
every time you use<byte value="xd"/>
Zarvo&apos;s autopilot control...</source>
        <translation>Hvis du ikke vil se disse meldingene hver gang du starter autopilotstyring...</translation>
    </message>
    <message>
        <source>open Settings in the Autopilot Menu and uncheck &apos;Show autopilot start messages&apos;</source>
        <translation>åpne Innstillinger i Autopilot-menyen og fjern &apos;Vis meldinger når autopiloten startes&apos;</translation>
    </message>
    <message>
        <source>The autopilot port could not be opened.</source>
        <translation>Autopilot-porten kunne ikke åpnes.</translation>
    </message>
    <message>
        <source>Simulation only</source>
        <translation>Kun simulering</translation>
    </message>
    <message>
        <source>You cannot load or create a new route while Zarvo is communicating with the autopilot.</source>
        <translation>Du kan ikke laste inn eller lage en ny rute mens Zarvo kommuniserer med autopiloten.</translation>
    </message>
    <message>
        <source>Stop autopilot communication temporarily.</source>
        <translation>Stopp autopilot kommunikasjon midlertidig.</translation>
    </message>
    <message>
        <source>You cannot reverse the route while Zarvo is communicating with the autopilot.</source>
        <translation>Du kan ikke reversere mens Zarvo kommuniserer med autopiloten.</translation>
    </message>
    <message>
        <source>Stop autopilot communication if you want to reverse the route.</source>
        <translation>Stopp autopilot kommunikasjon hvis du vil reversere ruten.</translation>
    </message>
    <message>
        <source>Your autopilot may not handle sudden route changes well. Do you still want to go on?</source>
        <translation>Din autopilot kan reagere feil på plutselige endringer i ruten. Vi du likevel fortsette?</translation>
    </message>
    <message>
        <source>To be safe, stop autopilot communication temporarily while making changes in the route.</source>
        <translation>For å være trygg, stopp autopilot kommunikasjon midlertidig mens du endrer ruten.</translation>
    </message>
    <message>
        <source>You need to stop autopilot communicating before cancelling the route.</source>
        <translation>Du må stoppe autopilot kommunikasjon før du kansellerer ruten.</translation>
    </message>
    <message>
        <source>The route cannot be changed during a M.O.B. search.</source>
        <translation>Ruten kan ikke endres under et M.O.B. søk.</translation>
    </message>
    <message>
        <source>Steer by hand or set the autopilot in compass mode.</source>
        <translation>Gå over til manuell styring eller sett autopiloten i kompass modus</translation>
    </message>
    <message>
        <source>Take manual helm control immediately!</source>
        <translation>Ta straks manuell kontroll over styringen!</translation>
    </message>
    <message>
        <source>Autopilot control has been disengaged.</source>
        <translation>Autopilot kontroll avsluttes.</translation>
    </message>
    <message>
        <source>Zarvo then stops steering the autopilot. </source>
        <translation>Zarvo slutter da å styre autopiloten. </translation>
    </message>
    <message>
        <source>That also ends the search for the person.</source>
        <translation>Søket etter personen avsluttes også.</translation>
    </message>
    <message>
        <source>That also ends the anchor watch.</source>
        <translation>Ankervakten avsluttes også.</translation>
    </message>
    <message>
        <source>Stop autopilot simulation.</source>
        <translation>Stopp autopilot simuleringen.</translation>
    </message>
    <message>
        <source>Do you want Zarvo to stop autopilot communication?</source>
        <translation>Vil du at Zarvo skal avslutte autopilot kommunikasjon?</translation>
    </message>
    <message>
        <source>Zarvo no longer steers.</source>
        <translation>Zarvo styrer ikke lenger.</translation>
    </message>
    <message>
        <source>LEFT CLICK
Stop autopilot communication</source>
        <translation>VENSTRE_KLIKK
Stoppe autopilot kommunikasjon</translation>
    </message>
    <message>
        <source>You are not allowed more than %1 route points</source>
        <translation type="vanished">Du kan ikke lage flere enn %1 RutePunkter</translation>
    </message>
    <message>
        <source>Do you want to delete route point no.%1?</source>
        <translation>Vil du fjerne<byte value="xd"/>
RutePunkt NR.%1?</translation>
    </message>
    <message>
        <source>Do you want to create a route from this bearing line?</source>
        <translation>Vil du lage en rute av denne peilelinjen?</translation>
    </message>
    <message>
        <source>Do you want to create a route from these bearings?</source>
        <translation>Vil du lage en rute av disse peilingene?</translation>
    </message>
    <message>
        <source>Add, insert, move, or delete route points</source>
        <translation>Flytte, fjerne eller legge til nye RutePunkter</translation>
    </message>
    <message>
        <source>ADD:<byte value="xd"/>
LeftDrag from last RP - or point and press the Return key.<byte value="xd"/>
<byte value="xd"/>
INSERT: <byte value="xd"/>
Left Click the line between 2 route points.<byte value="xd"/>
<byte value="xd"/>
MOVE: <byte value="xd"/>
LeftDrag RP<byte value="xd"/>
 (except last RP).<byte value="xd"/>
<byte value="xd"/>
DELETE:<byte value="xd"/>
Right Click RP - or point and press the BackSpace key</source>
        <translation>LEGG TIL NYTT:<byte value="xd"/>
VenstreDra musen fra siste Rutepunkt<byte value="xd"/>
Eller pek og trykk på Linjeskift-tasten<byte value="xd"/>
<byte value="xd"/>
INNFELLE: <byte value="xd"/>
VenstreKlikk linjen mellom 2 punkter.<byte value="xd"/>
<byte value="xd"/>
FLYTTE: <byte value="xd"/>
VenstreDra (unntatt det siste punktet).<byte value="xd"/>
<byte value="xd"/>
FJERNE:<byte value="xd"/>
HøyreKlikk eller pek og trykk på Bakover-tasten</translation>
    </message>
    <message>
        <source>To add a WP to the route, drop a Route Point on top of it.</source>
        <translation>For å bruke et merke i ruten, dra og slipp et rutepunkt på merket.</translation>
    </message>
    <message>
        <source>EXIT<byte value="xd"/>
route mode</source>
        <translation>AVSLUTT rutemodus</translation>
    </message>
    <message>
        <source>If you need to move the chart, hold down the left mouse button and drag the mouse.</source>
        <translation>Hvis du trenger å flytte på kartet, hold venstre musknapp nede og dra musen.</translation>
    </message>
    <message>
        <source>The simulator works best with at least 2 route points.<byte value="xd"/>
<byte value="xd"/>
If you click &apos;Navigate with no route&apos; the boat will head north.</source>
        <translation>Simulatoren fungerer best med minst 2 RutePunkter.<byte value="xd"/>
<byte value="xd"/>
Hvis du velger &apos;Naviger uten rute&apos; vil båten gå mot nord.</translation>
    </message>
    <message>
        <source>If you don&apos;t want a route, click &apos;Navigate with no route&apos;</source>
        <translation>Hvis du ikke trenger en rute, klikk på &apos;Naviger uten rute&apos;</translation>
    </message>
    <message>
        <source>Left Click a route point on the chart</source>
        <translation>Venstre Klikk der du vil plassere et RutePunkt</translation>
    </message>
    <message>
        <source>Navigate with no route</source>
        <comment>button</comment>
        <translation>Naviger uten rute</translation>
    </message>
    <message>
        <source>Max %1 route points in a route.</source>
        <translation>Max %1 RutePunkter i en rute.</translation>
    </message>
    <message>
        <source>Right Click a route point to delete it, to make room for another - or click &apos;EXIT route mode&apos;.</source>
        <translation>Høyreklikk et RutePunkt for å fjerne det, og skape rom for et nytt - eller klikk &apos;AVSLUTT rutemodus&apos;.</translation>
    </message>
    <message>
        <source>Route Mode</source>
        <translation>Rutemodus</translation>
    </message>
    <message>
        <source>Do you want %1 to be the active route?</source>
        <translation>Vil du ha %1 som din aktive rute?</translation>
    </message>
    <message>
        <source>Click NO to reactivate your original active route?</source>
        <translation>Klikk NEI om du vil reaktivere din opprinnelige aktive rute?</translation>
    </message>
    <message>
        <source>Zarvo itself replaces the route of this name. Type a new name.</source>
        <translation>Zarvo erstatter selv ruten med dette navnet. Velg et annet navn.</translation>
    </message>
    <message>
        <source>Replace the route &apos;%1&apos;?</source>
        <translation>Erstatte ruten &apos;%1&apos;?</translation>
    </message>
    <message>
        <source>Please give the route a name.</source>
        <translation>Gi ruten et navn.</translation>
    </message>
    <message>
        <source>New route</source>
        <translation>Ny rute</translation>
    </message>
    <message>
        <source>Somebody else has changed the route&apos;s file meanwhile. A new name keeps both.</source>
        <translation>Rutens fil er endret av andre i mellomtiden. Med et nytt navn beholder du begge.</translation>
    </message>
    <message>
        <source>Enter a more descriptive name for the merged route.</source>
        <translation>Gi den sammenslåtte ruten et mer beskrivende navn.</translation>
    </message>
    <message>
        <source>Enter a new name, if you don&apos;t want to overwrite the old route.</source>
        <translation>Gi ruten et nytt navn, hvis du ikke vil overskrive den gamle.</translation>
    </message>
    <message>
        <source>This name is occupied by another route. Type a new name.</source>
        <translation>En annen rute bruker dette navnet. Velg et annet navn.</translation>
    </message>
    <message>
        <source>Rename this route</source>
        <translation>Endre navn på denne ruten?</translation>
    </message>
    <message>
        <source>Do you want to navigate to the nearest route point?</source>
        <translation>Vil du navigere til nærmeste rutepunkt?</translation>
    </message>
    <message>
        <source>Click NO to select RP no.1 as next route point</source>
        <translation>Klikk NEI for å velge RP nr.1 som neste rutepunkt.</translation>
    </message>
    <message>
        <source>WARNING!<byte value="xd"/>
The autopilot will head for RP-%1 and change course %2 to </source>
        <translation>ADVARSEL!<byte value="xd"/>
Autopiloten vil styre mot RP-%1 og endre kurs %2 mot </translation>
    </message>
    <message>
        <source>PORT</source>
        <translation>BABORD</translation>
    </message>
    <message>
        <source>STARBOARD</source>
        <translation>STYRBORD</translation>
    </message>
    <message>
        <source>You have reached or passed the last route point.<byte value="xd"/>
</source>
        <translation>Du har nådd eller passert siste rutepunkt.<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>The simulator will reverse the route.</source>
        <translation>I simulator vil ruten bli reversert.</translation>
    </message>
    <message>
        <source>END OF ROUTE!<byte value="xd"/>
</source>
        <translation>RUTEN ER SLUTT!<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>Autopilot simulator will close.<byte value="xd"/>
The route will be reversed.</source>
        <translation>Autopilot-simulatoren lukkes.<byte value="xd"/>
Ruten reverseres.</translation>
    </message>
    <message>
        <source>Zarvo&apos;s autopilot control is turned off.</source>
        <translation>Zarvo&apos;s autopilotkontroll avsluttes.</translation>
    </message>
    <message>
        <source>XTE: <byte value="xd"/>
</source>
        <translation>Ute av kurs<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>Make sure that the direct line provides safe passage...</source>
        <translation>Pass på at du ikke legger ruten over faremomenter i kartet...</translation>
    </message>
    <message>
        <source>Do you want to navigate directly to &apos;%1&apos;?</source>
        <translation>Vil du lage en rute fra båtens posisjon til &apos;%1&apos;?</translation>
    </message>
    <message>
        <source>Do you want to create a direct route to this position?</source>
        <translation>Vil du lage en direkte rute fra båten til dette punktet</translation>
    </message>
    <message>
        <source>Make sure that the direct route provides safe passage...</source>
        <translation>Pass på at du ikke legger ruten over faremomenter i kartet...</translation>
    </message>
    <message>
        <source>stop the autopilot, click the waypoint</source>
        <translation>stopp autopiloten, klikk merket</translation>
    </message>
    <message>
        <source>click the waypoint</source>
        <translation>klikk merket</translation>
    </message>
    <message>
        <source>The boat still goes to the old place of &apos;%1&apos;.<byte value="xd"/>
To go to the new one, %2 and choose &apos;GoTo WP&apos;.</source>
        <translation>Båten går fortsatt til det gamle stedet for &apos;%1&apos;.<byte value="xd"/>
For å gå til det nye, %2 og velg &apos;Gå til Merke&apos;.</translation>
    </message>
    <message>
        <source>Do you want to send steering data to the autopilot?</source>
        <translation>Vil du sende styringsdata til autopiloten?</translation>
    </message>
    <message>
        <source>Your active route will be closed. If not saved, it will be lost.</source>
        <translation>Din aktive rute vil bli avsluttet. Hvis ikke lagret, går den tapt.</translation>
    </message>
    <message>
        <source>Do you want to activate XTE (cross track error)?</source>
        <translation>Vil du aktivere kursavvik XTE visning?</translation>
    </message>
    <message>
        <source>You can set / change your safety margin in Route Settings</source>
        <translation>Du kan sette / endre din sikkerhetsmargin i Rute innstillinger</translation>
    </message>
    <message>
        <source>The folder is:<byte value="xd"/>
%1<byte value="xd"/>
To learn how to do the transfer, read &apos;SETTINGS/Route&apos;</source>
        <translation>Mappen er:<byte value="xd"/>
%1<byte value="xd"/>
For å lære hvordan du overfører til GPS, les i &apos;Innstillinger/Ruter&apos;</translation>
    </message>
    <message>
        <source>Replace the file &apos;%1&apos;?</source>
        <translation>Erstatte filen &apos;%1&apos;?</translation>
    </message>
    <message>
        <source>Another program has made it.</source>
        <translation>Et annet program har laget den.</translation>
    </message>
    <message>
        <source> has no route.</source>
        <translation> inneholder ingen rute.</translation>
    </message>
    <message>
        <source>Its file is cut short: the last route points are missing.<byte value="xd"/>
</source>
        <translation>Filen er avkortet: de siste rutepunktene mangler.<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>You have not selected a route to load</source>
        <translation>Du har ikke valgt noen rute.</translation>
    </message>
    <message>
        <source>You must select only one route.</source>
        <translation>Du kan bare åpne én rute.</translation>
    </message>
    <message>
        <source>This is the active route.</source>
        <translation>Dette er den aktive ruten.</translation>
    </message>
    <message>
        <source>The file of the active route holds other points.<byte value="xd"/>
Do you want to load them from<byte value="xd"/>
&apos;</source>
        <translation>Filen til den aktive ruten har andre punkter.<byte value="xd"/>
Vil du hente dem fra<byte value="xd"/>
&apos;</translation>
    </message>
    <message>
        <source>Do you want to activate<byte value="xd"/>
&apos;</source>
        <translation>Vil du aktivere ruten<byte value="xd"/>
&apos;</translation>
    </message>
    <message>
        <source>You have not selected a route to rename</source>
        <translation>Du har ikke valgt noen rute.</translation>
    </message>
    <message>
        <source>You must select only one route to rename.</source>
        <translation>Du kan bare endre navn på én rute om gangen.</translation>
    </message>
    <message>
        <source>You must not rename %1<byte value="xd"/>
<byte value="xd"/>
Zarvo needs this file!</source>
        <translation>Du får ikke endre navnet på %1<byte value="xd"/>
<byte value="xd"/>
Zarvo trenger denne filen.</translation>
    </message>
    <message>
        <source>these routes</source>
        <translation>disse rutene</translation>
    </message>
    <message>
        <source>The GPX route is</source>
        <translation>Ruten</translation>
    </message>
    <message>
        <source>The routes are</source>
        <translation>Rutene</translation>
    </message>
    <message>
        <source>Convert %1 to GPX for transfer to a GPS/plotter?</source>
        <translation>Konvertere %1 til GPX for overføring til en GPS/plotter?</translation>
    </message>
    <message>
        <source> saved in &apos;GpxRoutes&apos;.<byte value="xd"/>
Use EasyGPS, GPSBabel or GPSU to transfer the files</source>
        <translation> blir lagret i &apos;GpxRoutes&apos; og kan overføres til GPS med EasyGPS, GPSBabel eller GPSU</translation>
    </message>
    <message>
        <source>You must select at least one route</source>
        <translation>Du må markere i hvert fall én rute.</translation>
    </message>
    <message>
        <source>One route was saved in GPX format.</source>
        <translation>En rute ble lagret i GPX format.</translation>
    </message>
    <message>
        <source>%1 routes were saved in GPX format.</source>
        <translation>%1 ruter ble lagret i GPX format.</translation>
    </message>
    <message>
        <source>Do you want to delete<byte value="xd"/>
&apos;%1&apos;?</source>
        <translation>Vil du slette ruten<byte value="xd"/>
&apos;%1&apos;?</translation>
    </message>
    <message>
        <source>Are you sure? The file will be lost forever!</source>
        <translation>Er du sikker? Filen vil være tapt for godt!</translation>
    </message>
    <message>
        <source>Do you want to delete<byte value="xd"/>
these %1 route files?</source>
        <translation>Vil du slette disse<byte value="xd"/>
%1 rutefilene?</translation>
    </message>
    <message>
        <source>Are you sure? The files will be lost forever!</source>
        <translation>Er du sikker? Filene vil være tapt for godt!</translation>
    </message>
    <message>
        <source>No route files deleted.</source>
        <translation>Ingen rutefiler ble slettet</translation>
    </message>
    <message>
        <source>One route file deleted.</source>
        <translation>En rutefile ble slettet</translation>
    </message>
    <message>
        <source>%1 route files deleted.</source>
        <translation>%1 rutefiler ble slettet</translation>
    </message>
    <message>
        <source><byte value="xd"/>
Zarvo will not delete &apos;Dadeda_Vura&apos; or &apos;Seattle_AIStest&apos;.</source>
        <translation><byte value="xd"/>
Zarvo vil ikke slette &apos;Dadeda_Vura&apos; eller &apos;Seattle_AIStest&apos;.</translation>
    </message>
    <message>
        <source>You have not selected any file to delete</source>
        <translation>Du har ikke valgt noen fil å slette.</translation>
    </message>
    <message>
        <source>The active route<byte value="xd"/>
 &apos;%1&apos; will not be deleted.</source>
        <translation>Den aktive ruten<byte value="xd"/>
&apos;%1&apos; vil ikke bli slettet.</translation>
    </message>
    <message>
        <source>All routes</source>
        <translation>Alle ruter</translation>
    </message>
    <message>
        <source>Routes in chart view</source>
        <translation>Ruter i kartutsnittet</translation>
    </message>
    <message>
        <source>Do you want<byte value="xd"/>
to merge two routes?</source>
        <translation>Vil du slå sammen<byte value="xd"/>
to ruter?</translation>
    </message>
    <message>
        <source>You can only select one route at a time</source>
        <translation>Du kan kun velge én rute om gangen.</translation>
    </message>
    <message>
        <source>&apos; is the first of the two files to be merged.</source>
        <translation>&apos; er valgt som den første av to ruter som skal slås sammen.</translation>
    </message>
    <message>
        <source>The routes were merged at Route Point %1.<byte value="xd"/>
Make sure that the line from %1 to %2 is safe.</source>
        <translation>Rutene ble slått sammen ved rutepunkt %1.<byte value="xd"/>
Sjekk at linjen fra %1 til %2 er trygg.</translation>
    </message>
    <message>
        <source>The route cannot be merged with itself. Please select another route.</source>
        <translation>Du kan ikke velge samme rute som i Steg 1.<byte value="xd"/>
Velg en annen rute.</translation>
    </message>
    <message>
        <source>Merge &apos;%1&apos; with &apos;%2&apos;?</source>
        <translation>Slå &apos;%1&apos; sammen med &apos;%2&apos;?</translation>
    </message>
    <message>
        <source>A new merged route will be created.<byte value="xd"/>
The original routes will remain unchanged.</source>
        <translation>En ny sammenslått rute vil bli opprettet. De opprinnelige rutene forblir uendret.</translation>
    </message>
    <message>
        <source>Route Info</source>
        <translation>RutePunkt Info</translation>
    </message>
    <message>
        <source>Today</source>
        <translation>I dag</translation>
    </message>
    <message>
        <source>Day %1</source>
        <translation>Dag %1</translation>
    </message>
    <message>
        <source>Magnetic bearings</source>
        <translation>Magnetiske kurser</translation>
    </message>
    <message>
        <source>True bearings</source>
        <translation>Rettvisende kurser</translation>
    </message>
    <message>
        <source> - Distances in %1 - Speed: %2 knots</source>
        <translation> - Distanser i %1 - Fart: %2 knop</translation>
    </message>
    <message>
        <source>Do you want to print the route table based on boat speed %1 knots?</source>
        <translation>Vil du skrive ut rutetabellen basert på fart %1 knop?</translation>
    </message>
    <message>
        <source>Click NO to use another boat speed in the table.</source>
        <translation>Klikk NEI om du vil endre båtfart i tabellen.</translation>
    </message>
    <message>
        <source>Route</source>
        <comment>route table</comment>
        <translation>Rutetabell</translation>
    </message>
    <message>
        <source>Look at the rest of the route</source>
        <translation>Se videre i ruttabellen</translation>
    </message>
    <message>
        <source>Exit route calculation</source>
        <translation>Avslutt rutetabellen</translation>
    </message>
    <message>
        <source>  WP</source>
        <translation>  MERKE</translation>
    </message>
    <message>
        <source>Distance: </source>
        <translation>Avstand: </translation>
    </message>
    <message>
        <source>On %1 at %2 a rare error happened in the ChartDraw function. Please send an email to Zarvo about this.</source>
        <translation>Den %1 - kl.%2 oppsto en meget sjelden feil i ChartDraw funksjonen. Vennligst send en email til Zarvo om dette.</translation>
    </message>
    <message>
        <source>THE CHART CANNOT BE READ</source>
        <translation>KARTET KAN IKKE LESES</translation>
    </message>
    <message>
        <source>Do you want Zarvo to show disclaimer at startup?</source>
        <translation>Skal Zarvo vise navigasjons advarsel og bruksbetingelser ved oppstart?</translation>
    </message>
    <message>
        <source>other instrument</source>
        <translation>andre instrument</translation>
    </message>
    <message>
        <source>Click to select %1 settings</source>
        <translation>Klikk for  å velge %1 innstillinger</translation>
    </message>
    <message>
        <source>Close the settings panel</source>
        <translation>Lukk innstillings panelet</translation>
    </message>
    <message>
        <source>Simulator speed</source>
        <translation>Simulator-fart</translation>
    </message>
    <message>
        <source>Click the question mark to change the simulator speed</source>
        <translation>Klikk spørsmålstegnet for å endre båtens simulerte fart</translation>
    </message>
    <message>
        <source> FEET</source>
        <translation> FOT</translation>
    </message>
    <message>
        <source> METER</source>
        <translation> METER</translation>
    </message>
    <message>
        <source> N.m.</source>
        <translation> N.m.</translation>
    </message>
    <message>
        <source>Do you want Zarvo to use </source>
        <translation>Vil du at Zarvo skal bruke </translation>
    </message>
    <message>
        <source>magnetic courses and bearings?</source>
        <translation>magnetiske kurser og peilinger?</translation>
    </message>
    <message>
        <source>true courses and bearings?</source>
        <translation>rettvisende kurser og peilinger?</translation>
    </message>
    <message>
        <source>All Zarvo calculations of courses and bearings will be </source>
        <translation>Alle Zarvos beregninger av kurs og peilinger i programmet vil bli </translation>
    </message>
    <message>
        <source>magnetic.</source>
        <translation>magnetiske.</translation>
    </message>
    <message>
        <source>True.</source>
        <translation>rettvisende.</translation>
    </message>
    <message>
        <source>Man over board: the search was cut short.</source>
        <translation>Mann over bord: søket ble avbrutt.</translation>
    </message>
    <message>
        <source>The route %1 leads to where the person was at %2. Drift no longer counts.</source>
        <translation>Ruten %1 fører dit personen var kl. %2. Drift regnes ikke lenger med.</translation>
    </message>
    <message>
        <source>The anchor watch is off, for its file could not be read.</source>
        <translation>Ankervakten er av, for filen kunne ikke leses.</translation>
    </message>
    <message>
        <source>Do you want to close Zarvo?</source>
        <translation>Vil du avslutte Zarvo?</translation>
    </message>
    <message>
        <source>Zarvo is closing...</source>
        <translation>Zarvo avsluttes...</translation>
    </message>
    <message>
        <source>The anchor is NOT watched.</source>
        <translation>Ankeret overvåkes IKKE.</translation>
    </message>
    <message>
        <source>The demo chart can&apos;t do that. Insert the chart card and restart Zarvo.</source>
        <translation>Det går ikke med demokartet. Sett inn kartbrikken og start Zarvo på nytt.</translation>
    </message>
    <message>
        <source>Click OK to close Zarvo Pelagrim Mirel</source>
        <translation>Trykk OK hvis du vil avbryte programmet</translation>
    </message>
    <message>
        <source>Your GPS works fine, but you cannot use GPS with the demo chart?</source>
        <translation>Din GPS virker, men du kan ikke bruke GPS med demokartet.</translation>
    </message>
    <message>
        <source>Do you want to run Zarvo in simulator mode? If not, Zarvo will close.</source>
        <translation>Vil du kjøre Zarvo i simulator modus? Hvis ikke vil Zarvo lukkes.</translation>
    </message>
    <message>
        <source>No charts</source>
        <translation>Ingen kart</translation>
    </message>
    <message>
        <source>No chart</source>
        <translation>Intet kart</translation>
    </message>
    <message>
        <source>Click a chart</source>
        <translation>Klikk på et kart</translation>
    </message>
    <message>
        <source>Loading charts - Please wait...</source>
        <translation>Laster kart - Vennligst vent...</translation>
    </message>
    <message>
        <source>The chart did not load.
Zarvo must be closed and restarted.</source>
        <translation>Kartet ble ikke lastet inn.
Zarvo må avsluttes og deretter startes på nytt.</translation>
    </message>
    <message>
        <source>This may not be a serious error.
Please try again.</source>
        <translation>Dette trenger IKKE å være en alvorlig feil. Vennligst prøv igjen.</translation>
    </message>
    <message>
        <source>No valid chart is loaded.</source>
        <translation>Ingen gyldige kart er lastet inn.</translation>
    </message>
    <message>
        <source>Zarvo will now</source>
        <translation>Zarvo vil nå</translation>
    </message>
    <message>
        <source>use a demo chart</source>
        <translation>bruke et demokart</translation>
    </message>
    <message>
        <source>and simulate</source>
        <translation>og simulere</translation>
    </message>
    <message>
        <source>GPS and other</source>
        <translation>GPS og andre</translation>
    </message>
    <message>
        <source>instruments.</source>
        <translation>instrumenter.</translation>
    </message>
    <message>
        <source>The demo chart is missing or corrupted. Zarvo cannot run.</source>
        <translation>Demokartet finnes ikke eller er ødelagt. Zarvo kan ikke kjøre.</translation>
    </message>
    <message>
        <source>Cancel and start <byte value="xd"/>
Zarvo Simulator</source>
        <translation>Avbryt og start <byte value="xd"/>
Zarvo Simulator</translation>
    </message>
    <message>
        <source>GPS detected on COM port %1</source>
        <translation>GPS funnet på Com-port Nr.%1</translation>
    </message>
    <message>
        <source>Zarvo is checking COM Port 1</source>
        <translation>Zarvo sjekker Com-port nr. 1</translation>
    </message>
    <message>
        <source><byte value="xd"/>
Do you want to start in Simulator mode?</source>
        <translation><byte value="xd"/>
Vil du starte Zarvo i Simulator modus?</translation>
    </message>
    <message>
        <source>GPS checking cancelled.</source>
        <translation>Du har avbrutt GPS-søket.</translation>
    </message>
    <message>
        <source>No GPS on COM port 1.</source>
        <translation>Ingen GPS på Com-port 1.</translation>
    </message>
    <message>
        <source>Choose GPS Setup in the Help Menu.</source>
        <translation>Velg GPS Setup i Hjelp-menyen.</translation>
    </message>
    <message>
        <source>No GPS-signal.<byte value="xd"/>
Do you want to run Zarvo in Simulator mode?</source>
        <translation>Intet GPS-signal.<byte value="xd"/>
Vil du starte Zarvo i Simulator modus?</translation>
    </message>
    <message>
        <source>On the water, just wait: Zarvo goes on once the GPS has a position. The simulator uses it only after &apos;Check GPS?&apos;. &apos;No&apos; closes Zarvo.</source>
        <translation>På vannet er det bare å vente: Zarvo fortsetter når GPS-en har en posisjon. Simulatoren bruker den først etter &apos;Sjekke GPS?&apos;. &apos;Nei&apos; avslutter Zarvo.</translation>
    </message>
    <message>
        <source>Simulator Mode</source>
        <translation>Simulator modus</translation>
    </message>
    <message>
        <source>The PC&apos;s date is wrong: it shows %1. The GPS says %2.</source>
        <translation>PC&apos;ens dato er feil: den viser %1. GPS&apos;en sier %2.</translation>
    </message>
    <message>
        <source>Set the clock. Tides, tracks and the logbook go by it.</source>
        <translation>Still klokken. Tidevann, spor og loggbok følger den.</translation>
    </message>
    <message>
        <source>The first 3 times you use Zarvo, it will start with a brief tutorial.</source>
        <translation>De 3 første gangene du bruker Zarvo, vil det starte med en kortfattet ABC.</translation>
    </message>
    <message>
        <source>Do you want to start Zarvo with a brief tutorial?</source>
        <translation>Vil du starte Zarvo med en kortfattet ABC?</translation>
    </message>
    <message>
        <source>The tutorial is also available from the Help Menu at any time.</source>
        <translation>ABC&apos;en kan senere også åpnes fra Hjelp-menyen.</translation>
    </message>
    <message>
        <source>No magnetic variation can be computed.</source>
        <translation>Misvisningen kan ikke beregnes.</translation>
    </message>
    <message>
        <source>The file WMM.COF is missing or damaged.</source>
        <translation>Filen WMM.COF mangler eller er skadet.</translation>
    </message>
    <message>
        <source>The PC&apos;s date is wrong: its year is %1.</source>
        <translation>PC&apos;ens dato er feil: den viser år %1.</translation>
    </message>
    <message>
        <source>Set the clock. Until then the magnetic variation is that of %1.</source>
        <translation>Still klokken. Inntil da beregnes misvisningen for %1.</translation>
    </message>
    <message>
        <source>Calculation of magnetic variation is valid for the years </source>
        <translation>Beregning av misvisning gjelder for årene </translation>
    </message>
    <message>
        <source>Upgrade to a newer version of Zarvo on </source>
        <translation>Oppdater til en nyere versjon av Zarvo på </translation>
    </message>
    <message>
        <source>Do you want to run<byte value="xd"/>
Zarvo in SAR mode?</source>
        <translation>Vil du starte Zarvo<byte value="xd"/>
i SAR modus?</translation>
    </message>
    <message>
        <source>Click NO to run Zarvo in navigation mode.</source>
        <translation>Klikk NEI for å kjøre Zarvo som navigasjonprogram.</translation>
    </message>
    <message>
        <source>In SAR mode no vessel raises a collision alarm, whatever is set here.</source>
        <translation>I SAR modus gir ingen fartøy kollisjonsalarm, hva som enn er valgt her.</translation>
    </message>
    <message>
        <source>SAR mode</source>
        <translation>SAR modus</translation>
    </message>
    <message>
        <source>Zarvo Pelagrim Mirel - Version </source>
        <translation>Zarvo Pelagrim Mirel - Versjon </translation>
    </message>
    <message>
        <source>Zarvo can&apos;t write to its folder </source>
        <translation>Zarvo kan ikke skrive i mappen sin </translation>
    </message>
    <message>
        <source>Settings, routes, waypoints and tracks will not be saved.</source>
        <translation>Innstillinger, ruter, merker og spor blir ikke lagret.</translation>
    </message>
    <message>
        <source>Route track</source>
        <translation>Rute av spor</translation>
    </message>
    <message>
        <source>A route draft has been created, but...</source>
        <translation>En rute av sporloggen er laget, men...</translation>
    </message>
    <message>
        <source>... you should adjust it to your needs.<byte value="xd"/>
<byte value="xd"/>
Click BETTER to make the route more accurate.<byte value="xd"/>
<byte value="xd"/>
Click LESS, if you have too many points.<byte value="xd"/>
<byte value="xd"/>
Later you should check and edit the route manually.</source>
        <translation>... den bør tilpasses.<byte value="xd"/>
<byte value="xd"/>
Klikk FLERE  for å gjøre ruten mer nøyaktig.<byte value="xd"/>
<byte value="xd"/>
Klikk FÆRRE hvis du har for mange RutePunkter.<byte value="xd"/>
<byte value="xd"/>
Etterpå kan du sjekke og redigere ruten manuelt.</translation>
    </message>
    <message>
        <source>The route has too many points with this setting. Select another filter.</source>
        <translation>Ruten får for mange punkter med denne innstillingen. Velg et annet filter.</translation>
    </message>
    <message>
        <source>%1 route points</source>
        <translation>%1 RutePunkter</translation>
    </message>
    <message>
        <source>Now check and edit the route</source>
        <translation>Du bør nå sjekke og justere ruten</translation>
    </message>
    <message>
        <source>Do you want to export this log book as a CSV file?</source>
        <translation>Vil du eksportere denne loggboken som en CSV-fil?</translation>
    </message>
    <message>
        <source>Time, Position, COG, SOG, Wind Direction/ Speed and Distance sailed will be logged automatically</source>
        <translation>Tid, Posisjon, COG, SOG, Vind Retning/ Styrke og Utseilt distanse blir logget automatisk</translation>
    </message>
    <message>
        <source>Do you want to delete this note?</source>
        <translation>Vil du slette dette notatet?</translation>
    </message>
    <message>
        <source>It will be lost forever:<byte value="xd"/>
</source>
        <translation>Det går tapt for godt:<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>Save the changed note?</source>
        <translation>Lagre det endrede notatet?</translation>
    </message>
    <message>
        <source>The old one will be lost:<byte value="xd"/>
</source>
        <translation>Det gamle går tapt:<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>What was written there in another program will be lost.</source>
        <translation>Det som er skrevet i den i et annet program, går tapt.</translation>
    </message>
    <message>
        <source>The CSV file is here: <byte value="xd"/>
</source>
        <translation>CSV-filen er her:<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>The file name is: %1.txt</source>
        <translation>Filens navn er: %1.txt</translation>
    </message>
    <message>
        <source>The CSV file could not be saved.</source>
        <translation>CSV-filen kunne ikke lagres.</translation>
    </message>
    <message>
        <source>dddd MMMM dd - yyyy</source>
        <translation>dddd dd. MMMM yyyy</translation>
    </message>
    <message>
        <source>LogBook %1 - </source>
        <translation>Loggbok %1 - </translation>
    </message>
    <message>
        <source>You must first select a track.</source>
        <comment>to show</comment>
        <translation>Du må først velge et seilas.</translation>
    </message>
    <message>
        <source>You can only select one track.</source>
        <translation>Du kan kun velge ett seilas.</translation>
    </message>
    <message>
        <source>You cannot load the<byte value="xd"/>
active track.<byte value="xd"/>
It is already displayed.</source>
        <translation>Du kan ikke laste inn det aktive sporet.<byte value="xd"/>
Det vises allerede.</translation>
    </message>
    <message>
        <source>Track %1</source>
        <translation>Sporlogg %1</translation>
    </message>
    <message>
        <source>Do you want to show<byte value="xd"/>
the track of</source>
        <translation>Vil du vise sporet fra</translation>
    </message>
    <message>
        <source>Do you want to replay<byte value="xd"/>
the track of</source>
        <translation>Vil du kjøre gjennom seilaset fra</translation>
    </message>
    <message>
        <source>You must first mark the track you want to delete.</source>
        <translation>Du må først markere hvilke loggspor du vil slette.</translation>
    </message>
    <message>
        <source>Do you want<byte value="xd"/>
to merge two tracks?</source>
        <translation>Vil du slå sammen<byte value="xd"/>
to loggspor?</translation>
    </message>
    <message>
        <source>You must first select a track.</source>
        <translation>Du må først velge et spor.</translation>
    </message>
    <message>
        <source>You can only select one track at a time</source>
        <translation>Du kan kun velge ett loggspor om gangen.</translation>
    </message>
    <message>
        <source>Is %1<byte value="xd"/>
the first of the two tracks to be merged?</source>
        <translation>Er %1<byte value="xd"/>
det første av de to sporene som skal slås sammen?</translation>
    </message>
    <message>
        <source>The merged track is saved</source>
        <translation>Det sammenslåtte loggsporet er lagret.</translation>
    </message>
    <message>
        <source>You have already merged these 2 tracks.</source>
        <translation>Du har allerede slått sammen disse 2 sporene.</translation>
    </message>
    <message>
        <source>These 2 tracks are too big to be merged.</source>
        <translation>Disse 2 sporene er for store til å bli slått sammen.</translation>
    </message>
    <message>
        <source>One of the tracks could not be read.</source>
        <translation>Et av sporene kunne ikke leses.</translation>
    </message>
    <message>
        <source>The merged track could not be saved.</source>
        <translation>Det sammenslåtte loggsporet kunne ikke lagres.</translation>
    </message>
    <message>
        <source>The track cannot be merged with itself. Please select another track.</source>
        <translation>Du kan ikke velge samme spor som i Steg 1.<byte value="xd"/>
Velg et annet spor.</translation>
    </message>
    <message>
        <source><byte value="xd"/>
will be merged with<byte value="xd"/>
</source>
        <translation><byte value="xd"/>
vil bli slått sammen med<byte value="xd"/>
</translation>
    </message>
    <message>
        <source>The original tracks will remain unchanged.</source>
        <translation>De opprinnelige loggsporene forblir uendret.</translation>
    </message>
    <message>
        <source>The track could not be saved.</source>
        <translation>Sporloggen kunne ikke lagres.</translation>
    </message>
    <message>
        <source>Save this track and logbook in the database?</source>
        <translation>Lagre sporlogg og loggbok i databasen?</translation>
    </message>
    <message>
        <source>The logbook could not be saved.</source>
        <translation>Loggboken kunne ikke lagres.</translation>
    </message>
    <message>
        <source> kts</source>
        <translation> knop</translation>
    </message>
    <message>
        <source>Wind: </source>
        <translation>Vind: </translation>
    </message>
    <message>
        <source>Do you also want to run a replay of the next track?</source>
        <translation>Vil du også kjøre replay av neste seilas?</translation>
    </message>
    <message>
        <source>Do you also want to run a replay of the previous track backwards?</source>
        <translation>Vil du også kjøre baklengs replay av forrige seilas?</translation>
    </message>
    <message>
        <source>Click NO if you only want to display the track</source>
        <translation>Klikk NEI om du kun vil se sporet.</translation>
    </message>
    <message>
        <source>Merge_</source>
        <translation>Kombi_</translation>
    </message>
    <message>
        <source>%1%2. %3</source>
        <translation>%2. %1 %3</translation>
    </message>
    <message>
        <source>January February March April May June July August September October November December</source>
        <translation>Januar Februar Mars April Mai Juni Juli August September Oktober November Desember</translation>
    </message>
    <message>
        <source>(%1 and %2)</source>
        <translation>(%1 og %2)</translation>
    </message>
    <message>
        <source>Do you want to create<byte value="xd"/>
a route from the track of</source>
        <translation>Vil du lage en rute fra sporet</translation>
    </message>
    <message>
        <source>Are you sure? The file(s) will be lost forever!</source>
        <translation>Er du sikker? Filen(e) vil være tapt for godt!</translation>
    </message>
    <message>
        <source>The track has no points.</source>
        <translation>Sporet har ingen punkter.</translation>
    </message>
    <message>
        <source>You have no tracks stored in the database.</source>
        <translation>Du har ingen seilas lagret i databasen.</translation>
    </message>
    <message>
        <source>Do you want to delete this track file and logbook?</source>
        <translation>Vil du slette denne loggfilen og loggboken?</translation>
    </message>
    <message>
        <source>Do you want to delete these track files and logbooks?</source>
        <translation>Vil du slette disse loggfilene og loggbøkene?</translation>
    </message>
    <message>
        <source>You cannot delete the active track.</source>
        <translation>Du kan ikke slette det aktive sporet.</translation>
    </message>
    <message>
        <source>Stop saving AIS data</source>
        <translation>Stopp lagring av AIS data</translation>
    </message>
    <message>
        <source>AIS</source>
        <translation>AIS</translation>
    </message>
    <message>
        <source>Edit filter</source>
        <translation>Rediger filter</translation>
    </message>
    <message>
        <source>Animate positions 2-10 minutes</source>
        <translation>Animer posisjoner 2-10 minutter</translation>
    </message>
    <message>
        <source>AIS FILTER</source>
        <translation>AIS FILTER</translation>
    </message>
    <message>
        <source>Hide targets outside a radius of</source>
        <translation>Skjul fartøy utenfor en radius på</translation>
    </message>
    <message>
        <source> 2 Nm| 3 Nm| 4 Nm| 5 Nm| 6 Nm| 7 Nm| 8 Nm| 9 Nm|10 Nm</source>
        <translation> 2 Nm| 3 Nm| 4 Nm| 5 Nm| 6 Nm| 7 Nm| 8 Nm| 9 Nm|10 Nm</translation>
    </message>
    <message>
        <source>Hide base stations and all stationary vessels</source>
        <translation>Skjul basestasjoner og alle stasjonære fartæy</translation>
    </message>
    <message>
        <source>Vessels that may be a danger by your CPA/TCPA settings are always shown</source>
        <translation>Fartøy som kan være en potensiell fare basert på dine innstillinger for CPA/TCPA vil alltid bli vist - uansett</translation>
    </message>
    <message>
        <source>Change CPA/TCPA settings</source>
        <translation>Endre CPA/TCPA innstillinger </translation>
    </message>
    <message>
        <source>EXIT</source>
        <translation>EXIT</translation>
    </message>
    <message>
        <source>AIS PREDICTION</source>
        <translation> AIS  PREDIKSJON</translation>
    </message>
    <message>
        <source>CLICK AND HOLD
TO &apos;FREEZE&apos; POSITIONS</source>
        <translation>KLIKK OG HOLD
FOR Å &apos;&apos;FRYSE&apos;&apos; SITUASJONEN</translation>
    </message>
    <message>
        <source>AIS WATCH</source>
        <translation>AIS WATCH</translation>
    </message>
    <message>
        <source>MMSI</source>
        <translation>MMSI</translation>
    </message>
    <message>
        <source>Call sign</source>
        <translation>Kallesignal</translation>
    </message>
    <message>
        <source>IMO</source>
        <translation>IMO</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>Status</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Størrelse</translation>
    </message>
    <message>
        <source>Bound for</source>
        <translation>Til</translation>
    </message>
    <message>
        <source>SOG</source>
        <comment>vessel</comment>
        <translation>Fart</translation>
    </message>
    <message>
        <source>COG</source>
        <comment>vessel</comment>
        <translation>Kurs</translation>
    </message>
    <message>
        <source>Heading</source>
        <comment>vessel</comment>
        <translation>Heading</translation>
    </message>
    <message>
        <source>Turn</source>
        <translation>Sving</translation>
    </message>
    <message>
        <source>Distance</source>
        <translation>Avstand</translation>
    </message>
    <message>
        <source>CPA</source>
        <translation>CPA</translation>
    </message>
    <message>
        <source>TCPA</source>
        <translation>TCPA</translation>
    </message>
    <message>
        <source>X</source>
        <translation>X</translation>
    </message>
    <message>
        <source>T  R A C K</source>
        <translation> S   P   O  R  E  </translation>
    </message>
    <message>
        <source>SELECT ANOTHER VESSEL</source>
        <translation>VELG ET ANNET FARTØY</translation>
    </message>
    <message>
        <source>Click the list or on a vessel mark</source>
        <translation>Klikk i listen eller på et fartøy</translation>
    </message>
    <message>
        <source>UPDATE AIS LIST</source>
        <translation>OPPDATER AIS LISTEN</translation>
    </message>
    <message>
        <source>FIND YOUR OWN BOAT</source>
        <translation>FINN DIN EGEN BÅT</translation>
    </message>
    <message>
        <source>Turn AIS sound alarm off</source>
        <translation>Slå av alarm for AIS</translation>
    </message>
    <message>
        <source>Click - or hit any key on the keyboard</source>
        <translation>Klikk - eller trykk hvor som helst på tastaturet</translation>
    </message>
    <message>
        <source>HOURS</source>
        <translation>TIMER</translation>
    </message>
    <message>
        <source>MINUTES</source>
        <translation>MINUTTER</translation>
    </message>
    <message>
        <source>How long
do you want to track this vessel?</source>
        <translation>Hvor lenge vil du logge dette fartøyet?</translation>
    </message>
    <message>
        <source>Select hours or
minutes and click</source>
        <translation>Velg timer / minutter
og klikk</translation>
    </message>
    <message>
        <source>N</source>
        <translation>N</translation>
    </message>
    <message>
        <source>TRUE NORTH</source>
        <translation>TRUE NORTH</translation>
    </message>
    <message>
        <source>Chart View</source>
        <translation>Kartvalg</translation>
    </message>
    <message>
        <source>Zoom levels in Nautical Miles</source>
        <translation>Zoom nivåer i Nautiske Mil</translation>
    </message>
    <message>
        <source>Max View Ahead</source>
        <translation>Max utsikt forover</translation>
    </message>
    <message>
        <source>Course Up</source>
        <translation>Kurs opp</translation>
    </message>
    <message>
        <source>Select Layer Set</source>
        <translation>Velg ulike kartvisninger</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Rediger</translation>
    </message>
    <message>
        <source>x</source>
        <translation>x</translation>
    </message>
    <message>
        <source>Select Chart</source>
        <translation>Select Chart</translation>
    </message>
    <message>
        <source>CHART IN THE CARD READER</source>
        <translation>CHART IN THE CARD READER</translation>
    </message>
    <message>
        <source>CHARTS ON THE HARD DRIVE</source>
        <translation>CHARTS ON THE HARD DRIVE</translation>
    </message>
    <message>
        <source>Click on the card</source>
        <translation>Click on the card</translation>
    </message>
    <message>
        <source>Load the chart</source>
        <translation>Last inn kartet</translation>
    </message>
    <message>
        <source>Copy to hard drive</source>
        <translation>Kopier kart til harddisk</translation>
    </message>
    <message>
        <source>Rename chart</source>
        <translation>Gi kartet nytt navn</translation>
    </message>
    <message>
        <source>Keep this name on the chart</source>
        <translation>Keep this name on the chart</translation>
    </message>
    <message>
        <source>Or type another chart name</source>
        <translation>Or type another chart name</translation>
    </message>
    <message>
        <source>( max 18 characters )</source>
        <translation>( max 18 characters )</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>Zarvo is copying the charts to your hard drive. This may take several minutes. Please be patient...</source>
        <translation>Zarvo is copying the charts to your hard drive. This may take several minutes. Please be patient...</translation>
    </message>
    <message>
        <source>When the copying is done, Zarvo must be restarted. The next time you start Zarvo you can load the chart from the hard drive with no card reader connected.</source>
        <translation>When the copying is done, Zarvo must be restarted. The next time you start Zarvo you can load the chart from the hard drive with no card reader connected.</translation>
    </message>
    <message>
        <source>Edit Layer Set no:</source>
        <translation>Rediger kartdetaljer nr.</translation>
    </message>
    <message>
        <source>Available Layers</source>
        <translation>Available Layers</translation>
    </message>
    <message>
        <source>Group 1</source>
        <translation>Group 1</translation>
    </message>
    <message>
        <source>On</source>
        <translation>On</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Off</translation>
    </message>
    <message>
        <source>Navigation aids</source>
        <translation>Navigation aids</translation>
    </message>
    <message>
        <source>Light Sectors</source>
        <translation>Light Sectors</translation>
    </message>
    <message>
        <source>Obstruction, Rock</source>
        <translation>Obstruction, Rock</translation>
    </message>
    <message>
        <source>Annotation Text</source>
        <translation>Annotation Text</translation>
    </message>
    <message>
        <source>Group 2</source>
        <translation>Group 2</translation>
    </message>
    <message>
        <source>Depth Areas</source>
        <translation>Depth Areas</translation>
    </message>
    <message>
        <source>Depth Contours</source>
        <translation>Depth Contours</translation>
    </message>
    <message>
        <source>Spot Soundings</source>
        <translation>Spot Soundings</translation>
    </message>
    <message>
        <source>Anchorage Area</source>
        <translation>Anchorage Area</translation>
    </message>
    <message>
        <source>Safety Depth (m)</source>
        <translation>Safety Depth (m)</translation>
    </message>
    <message>
        <source>Group 3</source>
        <translation>Group 3</translation>
    </message>
    <message>
        <source>Tracks/Water Lines</source>
        <translation>Tracks/Water Lines</translation>
    </message>
    <message>
        <source>Restricted Areas</source>
        <translation>Restricted Areas</translation>
    </message>
    <message>
        <source>Control Points</source>
        <translation>Control Points</translation>
    </message>
    <message>
        <source>Cables</source>
        <translation>Cables</translation>
    </message>
    <message>
        <source>Pipelines</source>
        <translation>Pipelines</translation>
    </message>
    <message>
        <source>OffShore Structures</source>
        <translation>OffShore Structures</translation>
    </message>
    <message>
        <source>Group 4</source>
        <translation>Group 4</translation>
    </message>
    <message>
        <source>Ports</source>
        <translation>Ports</translation>
    </message>
    <message>
        <source>Panoramic Icons</source>
        <translation>Panoramic Icons</translation>
    </message>
    <message>
        <source>Tides</source>
        <translation>Tides</translation>
    </message>
    <message>
        <source>Chart Boundaries</source>
        <translation>Chart Boundaries</translation>
    </message>
    <message>
        <source>Tide and Currents</source>
        <translation>Tide and Currents</translation>
    </message>
    <message>
        <source>Group 5</source>
        <translation>Group 5</translation>
    </message>
    <message>
        <source>Unsurveyed Areas</source>
        <translation>Unsurveyed Areas</translation>
    </message>
    <message>
        <source>Waste Areas</source>
        <translation>Waste Areas</translation>
    </message>
    <message>
        <source>Nature Of SeaBed</source>
        <translation>Nature Of SeaBed</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Vegetation</translation>
    </message>
    <message>
        <source>Group 6</source>
        <translation>Group 6</translation>
    </message>
    <message>
        <source>Land Marks</source>
        <translation>Land Marks</translation>
    </message>
    <message>
        <source>Buildings</source>
        <translation>Buildings</translation>
    </message>
    <message>
        <source>Cultural Features</source>
        <translation>Cultural Features</translation>
    </message>
    <message>
        <source>Railways And Roads</source>
        <translation>Railways And Roads</translation>
    </message>
    <message>
        <source>Transportation</source>
        <translation>Transportation</translation>
    </message>
    <message>
        <source>PSG Icons</source>
        <translation>PSG Icons</translation>
    </message>
    <message>
        <source>Save Changes</source>
        <translation>Lagre endringer</translation>
    </message>
    <message>
        <source>TOOL PANELS</source>
        <translation>TOOL PANELS</translation>
    </message>
    <message>
        <source>Chart</source>
        <translation>Kart</translation>
    </message>
    <message>
        <source>Show</source>
        <translation>Vis</translation>
    </message>
    <message>
        <source>Find</source>
        <translation>Finn</translation>
    </message>
    <message>
        <source>Wp</source>
        <translation>Mrk</translation>
    </message>
    <message>
        <source> AIS</source>
        <translation> AIS</translation>
    </message>
    <message>
        <source>Move boat</source>
        <translation>Flytt båten</translation>
    </message>
    <message>
        <source>Full screen</source>
        <translation>Fullskjerm</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>F1</source>
        <translation>F1</translation>
    </message>
    <message>
        <source>F2</source>
        <translation>F2</translation>
    </message>
    <message>
        <source>F3</source>
        <translation>F3</translation>
    </message>
    <message>
        <source>F4</source>
        <translation>F4</translation>
    </message>
    <message>
        <source>F5</source>
        <translation>F5</translation>
    </message>
    <message>
        <source>F6</source>
        <translation>F6</translation>
    </message>
    <message>
        <source>F7</source>
        <translation>F7</translation>
    </message>
    <message>
        <source>F8</source>
        <translation>F8</translation>
    </message>
    <message>
        <source>F9</source>
        <translation>F9</translation>
    </message>
    <message>
        <source>F10</source>
        <translation>F10</translation>
    </message>
    <message>
        <source>F11</source>
        <translation>F11</translation>
    </message>
    <message>
        <source>F12</source>
        <translation>F12</translation>
    </message>
    <message>
        <source>M
O
B</source>
        <translation>M
O
B</translation>
    </message>
    <message>
        <source>Show
MouseHelp</source>
        <translation>Vis
Mushjelp</translation>
    </message>
    <message>
        <source>BETTER</source>
        <translation>FLERE</translation>
    </message>
    <message>
        <source>LESS</source>
        <translation>FÆRRE</translation>
    </message>
    <message>
        <source>Show/Hide</source>
        <translation>Vis/Skjul</translation>
    </message>
    <message>
        <source>Cursor Position</source>
        <translation>Mus-panelet</translation>
    </message>
    <message>
        <source>Route</source>
        <translation>Rute</translation>
    </message>
    <message>
        <source>Route Numbers</source>
        <translation>Rutenummer</translation>
    </message>
    <message>
        <source>Layer Tool</source>
        <translation>Kartvisningspanel</translation>
    </message>
    <message>
        <source>Range Indicator</source>
        <translation>Målestokk</translation>
    </message>
    <message>
        <source>WP-RP-AIS info</source>
        <translation>Merke-RP-AIS info</translation>
    </message>
    <message>
        <source>All ports on your cartridge</source>
        <translation>Alle havner på kartbrikken</translation>
    </message>
    <message>
        <source>Ports within 50 N.m.</source>
        <translation>Havner innenfor 50 N.m.</translation>
    </message>
    <message>
        <source>Ports within 100 N.m.</source>
        <translation>Havner innenfor 100 N.m.</translation>
    </message>
    <message>
        <source>Tracks</source>
        <comment>tool</comment>
        <translation>Seilas</translation>
    </message>
    <message>
        <source>Routes</source>
        <translation>Ruter</translation>
    </message>
    <message>
        <source>&amp;Yes</source>
        <translation>&amp;Ja</translation>
    </message>
    <message>
        <source>&amp;No</source>
        <translation>&amp;Nei</translation>
    </message>
    <message>
        <source>Zoom  IN</source>
        <translation>Zoom INN</translation>
    </message>
    <message>
        <source>NEW WP</source>
        <translation>NYTT MERKE</translation>
    </message>
    <message>
        <source>INFO</source>
        <translation>INFO</translation>
    </message>
    <message>
        <source>SCREEN DIMMER</source>
        <translation>SKJERM DIMMER</translation>
    </message>
    <message>
        <source>Introduction|Menus|Tools|Routes &amp; Waypoints|AIS|Databoxes|Settings</source>
        <translation>Innledning|Menyer|Verktøy|Ruter og merker|AIS|Databokser|Innstillinger</translation>
    </message>
    <message>
        <source>Shortcut keys</source>
        <translation>Hurtigtaster</translation>
    </message>
    <message>
        <source>Shortcut keys ON</source>
        <translation>Hurtigtaster På</translation>
    </message>
    <message>
        <source>Warning and terms of use</source>
        <translation>Advarsel og bruksbetingelser</translation>
    </message>
    <message>
        <source>Do not show this text again</source>
        <translation>Ikke vis denne teksten igjen</translation>
    </message>
    <message>
        <source>I accept</source>
        <translation>Jeg godtar</translation>
    </message>
    <message>
        <source>PILOT</source>
        <translation>PILOT</translation>
    </message>
    <message>
        <source>V.M.G</source>
        <translation>V.M.G</translation>
    </message>
    <message>
        <source>Last 1 sec</source>
        <translation>Siste sekund</translation>
    </message>
    <message>
        <source>Last 15 sec</source>
        <translation>Siste 15 sek</translation>
    </message>
    <message>
        <source>Previous 15 sec</source>
        <translation>Forrige 15 sek</translation>
    </message>
    <message>
        <source>Close bearings</source>
        <translation>Lukk peilinger</translation>
    </message>
    <message>
        <source>Time calculation</source>
        <translation>Tidsberegning</translation>
    </message>
    <message>
        <source>Reverse bearings</source>
        <translation>Reverser</translation>
    </message>
    <message>
        <source>Create route</source>
        <translation>Lage rute</translation>
    </message>
    <message>
        <source>Alt:</source>
        <translation>Alt:</translation>
    </message>
    <message>
        <source>Min</source>
        <translation>Min</translation>
    </message>
    <message>
        <source>Med</source>
        <translation>Med</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>Max</translation>
    </message>
    <message>
        <source>Use boat speed</source>
        <translation>Bruk båtens fart</translation>
    </message>
    <message>
        <source>6.5 kt</source>
        <translation>6.5 kt</translation>
    </message>
    <message>
        <source>Use selected speed</source>
        <translation>Bruk valgte fart</translation>
    </message>
    <message>
        <source>Oops...</source>
        <translation>Oops...</translation>
    </message>
    <message>
        <source>Start next bearing from the last point, or close active bearings. Click to hide this message.</source>
        <translation>Start next bearing from the last point, or close active bearings. Click to hide this message.</translation>
    </message>
    <message>
        <source>CLOSE BEARINGS</source>
        <translation>LUKK PEILINGER</translation>
    </message>
    <message>
        <source>Drag and drop a box
on any bar in the panel</source>
        <translation>Dra og slipp en boks
på ett av panelfeltene</translation>
    </message>
    <message>
        <source>Instruments</source>
        <translation>Instrumenter</translation>
    </message>
    <message>
        <source>GPS</source>
        <translation>GPS</translation>
    </message>
    <message>
        <source>Waypoint</source>
        <comment>routepoint</comment>
        <translation>RutePunkt</translation>
    </message>
    <message>
        <source>Destination</source>
        <translation>Ruteslutt</translation>
    </message>
    <message>
        <source>Wind</source>
        <translation>Vind</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Farge</translation>
    </message>
    <message>
        <source>BSP</source>
        <translation>FART</translation>
    </message>
    <message>
        <source>SOG</source>
        <translation>SOG</translation>
    </message>
    <message>
        <source>HEAD</source>
        <translation>KOMPASS</translation>
    </message>
    <message>
        <source>COG</source>
        <translation>COG</translation>
    </message>
    <message>
        <source>Depth</source>
        <comment>button</comment>
        <translation>DYBDE</translation>
    </message>
    <message>
        <source>BTW</source>
        <translation>BTW</translation>
    </message>
    <message>
        <source>DTW</source>
        <translation>DTW</translation>
    </message>
    <message>
        <source>XTE</source>
        <translation>XTE</translation>
    </message>
    <message>
        <source>CTW</source>
        <translation>CTW</translation>
    </message>
    <message>
        <source>TTG</source>
        <translation>TTG</translation>
    </message>
    <message>
        <source>ETA</source>
        <translation>ETA</translation>
    </message>
    <message>
        <source>NEXT</source>
        <translation>NESTE</translation>
    </message>
    <message>
        <source>DTG</source>
        <translation>DTG</translation>
    </message>
    <message>
        <source>AWA</source>
        <translation>RVV</translation>
    </message>
    <message>
        <source>TWA</source>
        <translation>SVV</translation>
    </message>
    <message>
        <source>AWS</source>
        <translation>RVH</translation>
    </message>
    <message>
        <source>TWS</source>
        <translation>SVH</translation>
    </message>
    <message>
        <source>BEAUFORT</source>
        <translation>BEAUFORT</translation>
    </message>
    <message>
        <source>MAG VAR</source>
        <translation>MISVISN</translation>
    </message>
    <message>
        <source>Local time</source>
        <comment>button</comment>
        <translation>Klokke</translation>
    </message>
    <message>
        <source>UTC time</source>
        <comment>button</comment>
        <translation>UTC klokke</translation>
    </message>
    <message>
        <source>CANCEL</source>
        <translation>AVBRYT</translation>
    </message>
    <message>
        <source>SAVE CHANGES</source>
        <translation>LAGRE ENDRINGER</translation>
    </message>
    <message>
        <source>WIND INSTRUMENT</source>
        <translation>VINDINSTRUMENT</translation>
    </message>
    <message>
        <source>APP</source>
        <translation>REL</translation>
    </message>
    <message>
        <source>TRUE</source>
        <translation>SANN</translation>
    </message>
    <message>
        <source>M.O.B.</source>
        <translation>M.O.B.</translation>
    </message>
    <message>
        <source>Course to M.O.B</source>
        <translation>Kurs til M.O.B</translation>
    </message>
    <message>
        <source>Distance to M.O.B</source>
        <translation>Avstand til M.O.B</translation>
    </message>
    <message>
        <source>In simulator mode use the DR tool at the top right corner to change boat course and speed</source>
        <translation>I simulator kan du styre båten mot M.O.B. ved å endre kurs og fart i Bestikk øverst til høyre</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Innstillinger</translation>
    </message>
    <message>
        <source>ESTIMATED DRIFT
from current / wind</source>
        <translation>ANTATT DRIFT
pga strøm og vind</translation>
    </message>
    <message>
        <source>knots</source>
        <translation>knop</translation>
    </message>
    <message>
        <source>Activation Delayed</source>
        <translation>Forsinket aktivering</translation>
    </message>
    <message>
        <source>0 min.</source>
        <translation>0 min.</translation>
    </message>
    <message>
        <source>Show M.O.B</source>
        <translation>Vis M.O.B</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Navn</translation>
    </message>
    <message>
        <source>Comments</source>
        <translation>Kommentarer</translation>
    </message>
    <message>
        <source>Alarm zone radius</source>
        <translation>Radius for alarmsone</translation>
    </message>
    <message>
        <source>Feet|Yards|Meters|N.m.</source>
        <translation>Feet|Yards|Meters|N.m.</translation>
    </message>
    <message>
        <source>Always show the name for this waypoint</source>
        <translation>Vis alltid navnet på dette merket</translation>
    </message>
    <message>
        <source>Also show comments</source>
        <translation>Vis også kommentarer</translation>
    </message>
    <message>
        <source>Pictures for this WP</source>
        <translation>Bilder til dette merket</translation>
    </message>
    <message>
        <source>EDIT</source>
        <translation>ENDRE</translation>
    </message>
    <message>
        <source>Link 1-3 pictures to this waypoint</source>
        <translation>Knytt 1-3 bilder til dette merket</translation>
    </message>
    <message>
        <source>Enter Lat Long position</source>
        <translation>Tast inn merkets posisjon</translation>
    </message>
    <message>
        <source>Degrees - Minutes - 1/100 minutes</source>
        <translation>Grader - Minutter - hundredels minutter</translation>
    </message>
    <message>
        <source>N|S</source>
        <translation>N|S</translation>
    </message>
    <message>
        <source>E|W</source>
        <translation>E|W</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Nullstill</translation>
    </message>
    <message>
        <source>Click here to use Decimal Degrees or Degrees-Minutes-Seconds </source>
        <translation>Klikk her for å bruke Desimalgrader eller Grader-Minutter-Sekunder</translation>
    </message>
    <message>
        <source>ALTERNATIVE FORMATS</source>
        <translation>ALTERNATIVE FORMATER</translation>
    </message>
    <message>
        <source>DecimalDegrees</source>
        <translation>Desimalgrader</translation>
    </message>
    <message>
        <source>Convert</source>
        <translation>Konvertér</translation>
    </message>
    <message>
        <source>Degrees - Minutes - Seconds</source>
        <translation>Grader - Minutter - Sekunder</translation>
    </message>
    <message>
        <source>Waypoint Manager</source>
        <translation>Merker</translation>
    </message>
    <message>
        <source> Select type of mark </source>
        <translation> Velg merketype </translation>
    </message>
    <message>
        <source>ALL ON</source>
        <translation>ALLE PÅ</translation>
    </message>
    <message>
        <source>ALL OFF</source>
        <translation>ALLE AV</translation>
    </message>
    <message>
        <source>Add, Edit or Delete Keywords</source>
        <translation>Redigere søkeordslisten</translation>
    </message>
    <message>
        <source>Select or type up to 3 keywords for WP text</source>
        <translation>Velg opp til 3 søkeord for tekst</translation>
    </message>
    <message>
        <source>Reset keywords</source>
        <translation>Nullstill søkeord</translation>
    </message>
    <message>
        <source>YOUR SAVED WAYPOINT SEARCHES</source>
        <translation>DINE LAGREDE MERKESØK</translation>
    </message>
    <message>
        <source>Save Search</source>
        <translation>Lagre søk</translation>
    </message>
    <message>
        <source>Delete Search</source>
        <translation>Slette søk</translation>
    </message>
    <message>
        <source>from boat position</source>
        <translation>fra båtens posisjon</translation>
    </message>
    <message>
        <source>from chart center</source>
        <translation>fra kartsenter</translation>
    </message>
    <message>
        <source>  5 N.m|10 N.m|20 N.m|40 N.m|60 N.m|80 N.m|100 N.m|200 N.m|300 N.m|400 N.m|500 N.m|1000 N.m|Any distance</source>
        <translation>  5 N.m|10 N.m|20 N.m|40 N.m|60 N.m|80 N.m|100 N.m|200 N.m|300 N.m|400 N.m|500 N.m|1000 N.m|Any distance</translation>
    </message>
    <message>
        <source>Search</source>
        <translation>Søk</translation>
    </message>
    <message>
        <source>SEARCH RESULT</source>
        <translation>SØKERESULTAT</translation>
    </message>
    <message>
        <source>Sort by distance</source>
        <translation>Sorter etter avstand</translation>
    </message>
    <message>
        <source>Sort by name</source>
        <translation>Sorter etter navn</translation>
    </message>
    <message>
        <source>Mark one or more waypoints
and click the button to execute</source>
        <translation>Marker én eller flere merker
og velg hva du vil gjøre</translation>
    </message>
    <message>
        <source>Go to Waypoint</source>
        <translation>Gå til merket</translation>
    </message>
    <message>
        <source>Center on WP</source>
        <translation>Sentrere på merke</translation>
    </message>
    <message>
        <source>Edit Waypoint</source>
        <translation>Redigere merket</translation>
    </message>
    <message>
        <source>Convert to GPX</source>
        <translation>Konvertér til GPX</translation>
    </message>
    <message>
        <source>Delete Waypoints</source>
        <translation>Slette merker</translation>
    </message>
    <message>
        <source>Edit your list of keywords</source>
        <translation>Rediger listen over søkeord</translation>
    </message>
    <message>
        <source>Save and EXIT</source>
        <translation>Lagre og EXIT</translation>
    </message>
    <message>
        <source>Cancel and EXIT</source>
        <translation>Avbryt og EXIT</translation>
    </message>
    <message>
        <source>Tracks</source>
        <translation>Spor</translation>
    </message>
    <message>
        <source>M
E
N
U</source>
        <translation>M
E
N
U</translation>
    </message>
    <message>
        <source>CURSOR POSITION</source>
        <translation>MUS POSISJON</translation>
    </message>
    <message>
        <source>Dist / time from boat</source>
        <translation>Avstand / Tid fra båt</translation>
    </message>
    <message>
        <source>RIGHT</source>
        <translation>RIGHT</translation>
    </message>
    <message>
        <source>Cancel and start simulator</source>
        <translation>Avbryt og start
Zarvo Simulator</translation>
    </message>
    <message>
        <source>Stop DR ?</source>
        <translation>Stopp bestikk?</translation>
    </message>
    <message>
        <source>Alarm Zone!</source>
        <translation>Alarm sone!</translation>
    </message>
    <message>
        <source>Sound OFF</source>
        <translation>Sound OFF</translation>
    </message>
    <message>
        <source>Off course</source>
        <translation>Ute av kurs 999 meter</translation>
    </message>
    <message>
        <source>DEPTH WARNING</source>
        <translation>DYBDEVARSEL</translation>
    </message>
    <message>
        <source>  DR mode</source>
        <translation>    Bestikk</translation>
    </message>
    <message>
        <source>        Course</source>
        <translation>         Kurs</translation>
    </message>
    <message>
        <source>speed in kts</source>
        <translation>fart i knop</translation>
    </message>
    <message>
        <source>ANCHOR WATCH</source>
        <translation>ANKERVAKT</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Radius</translation>
    </message>
    <message>
        <source>Filter</source>
        <translation>Filter</translation>
    </message>
    <message>
        <source>START</source>
        <translation>START</translation>
    </message>
    <message>
        <source>Help / Info</source>
        <translation>Hjelp / Info</translation>
    </message>
    <message>
        <source>Meter / Feet</source>
        <translation>Meter / Fot</translation>
    </message>
    <message>
        <source>20 m</source>
        <translation>20 m</translation>
    </message>
    <message>
        <source>Press START as the anchor goes down. The alarm sounds when the boat stays outside the circle around that position.

Radius: the length of your cable and your boat, and a margin for the GPS.

Filter: the seconds that the boat may be outside before the alarm sounds. It keeps a single bad position from waking you.

Leave the PC awake and its lid open: while it sleeps, nobody watches.</source>
        <translation>Trykk START når ankeret går. Alarmen lyder når båten blir liggende utenfor sirkelen rundt denne posisjonen.

Radius: lengden av kjetting og båt, og en margin for GPS&apos;en.

Filter: sekundene båten kan være utenfor før alarmen lyder. Det hindrer at én feil posisjon vekker deg.

La PC&apos;en være våken og lokket åpent: når den sover, holder ingen vakt.</translation>
    </message>
    <message>
        <source>Anchor Watch Activated</source>
        <translation>Ankervakt er aktivert!</translation>
    </message>
    <message>
        <source>LEFT CLICK the anchor&apos;s place inside the circle. Zoom in to see it.</source>
        <translation>VENSTRE-KLIKK ankerets plass inne i sirkelen. Zoom inn for å se den.</translation>
    </message>
    <message>
        <source>STOP</source>
        <translation>STOPP</translation>
    </message>
    <message>
        <source>Adjust anchor position</source>
        <translation>Justere ankerets posisjon</translation>
    </message>
    <message>
        <source>Change port number with the arrow buttons</source>
        <translation>Bruk pilknappene til å velge port nummer</translation>
    </message>
    <message>
        <source>Check selected port number</source>
        <translation>Sjekk det valgte port-nummer</translation>
    </message>
    <message>
        <source>Click here to let Zarvo try to find your GPS</source>
        <translation>Klikk her for å la Zarvo prøve å finne din GPS</translation>
    </message>
    <message>
        <source>
TIDAL STREAM /
DEPTH</source>
        <translation>
TIDE
VANN
STRØM</translation>
    </message>
    <message>
        <source>UTC</source>
        <translation>UTC</translation>
    </message>
    <message>
        <source>NOW</source>
        <translation>NÅ</translation>
    </message>
    <message>
        <source>CLICK AND HOLD</source>
        <translation>KLIKK OG HOLD</translation>
    </message>
    <message>
        <source>There are no Tide or Current
stations in this chart view</source>
        <translation>Det er ingen tidevannstasjon eller
strømstasjon i dette kartutsnittet</translation>
    </message>
    <message>
        <source> JPG</source>
        <translation> JPG</translation>
    </message>
    <message>
        <source>SELECT PICTURE</source>
        <translation>VELG BILDE</translation>
    </message>
    <message>
        <source>Tidal Information</source>
        <translation>Tidevann</translation>
    </message>
    <message>
        <source>REFRESH</source>
        <translation>OPPDATER</translation>
    </message>
    <message>
        <source>TIME              DEPTH</source>
        <translation>TID               DYBDE</translation>
    </message>
    <message>
        <source>1.High Tide</source>
        <translation>1.Høyyvann</translation>
    </message>
    <message>
        <source>1.Low Tide</source>
        <translation>1.Lavvann</translation>
    </message>
    <message>
        <source>2.High Tide</source>
        <translation>2.Høyvann</translation>
    </message>
    <message>
        <source>2.Low Tide</source>
        <translation>2.Lavvann</translation>
    </message>
    <message>
        <source>Click on the chart to close this window.</source>
        <translation>Klikk på kartet for å lukke vinduet.</translation>
    </message>
    <message>
        <source>Tidal Current</source>
        <translation>Tidal Current</translation>
    </message>
    <message>
        <source>TIME - ANGLE - STRENGTH</source>
        <translation>TID - RETNING - STYRKE</translation>
    </message>
    <message>
        <source>Click anywhere on the chart to close this window.</source>
        <translation>Klikk hvor som helst på kartet for å lukke dette vinduet.</translation>
    </message>
    <message>
        <source>Local Time Offset</source>
        <translation>Local Time Offset</translation>
    </message>
    <message>
        <source>SAVE</source>
        <translation>LAGRE</translation>
    </message>
    <message>
        <source>Tide and Current are by default using UTC time</source>
        <translation>Tidevann og strøm er basert på UTC </translation>
    </message>
    <message>
        <source>To use local time you must insert the time offset from Greenwich including daylight saving time</source>
        <translation>For bruke å lokal tid må du legge inn tidsforskjellen fra Greenwich inkl. sommertid</translation>
    </message>
    <message>
        <source>Here you can change your present settings</source>
        <translation>Her kan du endre dine innstillinger</translation>
    </message>
    <message>
        <source>PLUS OR MINUS</source>
        <translation>PLUSS ELLER MINUS</translation>
    </message>
    <message>
        <source>Hours</source>
        <translation>Timer</translation>
    </message>
    <message>
        <source>Minutes</source>
        <translation>Minutter</translation>
    </message>
    <message>
        <source>Examples:</source>
        <translation>Eksempler:</translation>
    </message>
    <message>
        <source>Central European Summer Time: +2:00</source>
        <translation>Norsk sommertid (CEST): +2:00</translation>
    </message>
    <message>
        <source>Central European Time: +1:00</source>
        <translation>Norsk standard tid (CET): +1:00</translation>
    </message>
    <message>
        <source>British Summer Time: +1:00</source>
        <translation>British Summer Time: +1:00</translation>
    </message>
    <message>
        <source>British Standard Time (UTC/GMT): 0:00</source>
        <translation>British Standard Time (UTC/GMT): 0:00</translation>
    </message>
    <message>
        <source>US Eastern Daylight Time: -4:00</source>
        <translation>US Eastern Daylight Time: -4:00</translation>
    </message>
    <message>
        <source>US Eastern Standard Time: -5:00</source>
        <translation>US Eastern Standard Time: -5:00</translation>
    </message>
    <message>
        <source>Object Information</source>
        <translation>Pelagrim Kartobjekter</translation>
    </message>
    <message>
        <source>Click on the chart to close the window</source>
        <translation>Klikk på kartet for å lukke vinduet</translation>
    </message>
    <message>
        <source>      Port List</source>
        <translation>      Havner i kartet</translation>
    </message>
    <message>
        <source>Port info</source>
        <translation>Port info</translation>
    </message>
    <message>
        <source>Port Code</source>
        <translation>Port Code</translation>
    </message>
    <message>
        <source>Port Services</source>
        <translation>Service og tjenester</translation>
    </message>
    <message>
        <source>Port contact info</source>
        <translation>Kontakt info</translation>
    </message>
    <message>
        <source>Panoramic Photos</source>
        <translation>Panoramafoto</translation>
    </message>
    <message>
        <source>Display Photo</source>
        <translation>Vis foto</translation>
    </message>
    <message>
        <source>Pilot Books</source>
        <translation>Pilot Books</translation>
    </message>
    <message>
        <source>Display Pilot Book</source>
        <translation>Vis Pilot Book</translation>
    </message>
    <message>
        <source>Click anywhere on the chart to close the window.</source>
        <translation>Klikk hvor som helst på kartet for å lukke vinduet.</translation>
    </message>
    <message>
        <source>Panoramic Photo</source>
        <translation>Panoramic Photo</translation>
    </message>
    <message>
        <source>Keep lookout !</source>
        <translation>Keep lookout !</translation>
    </message>
    <message>
        <source>Click to abort Zarvo&apos;s autopilot</source>
        <translation>Click to abort Zarvo&apos;s autopilot</translation>
    </message>
    <message>
        <source>Info</source>
        <translation>Info</translation>
    </message>
    <message>
        <source>Point at a waypoint, a route point or an AIS target.</source>
        <translation>Pek på et merke, et rutepunkt eller et AIS-mål.</translation>
    </message>
    <message>
        <source>No</source>
        <comment>number</comment>
        <translation>NR</translation>
    </message>
    <message>
        <source>Route point name</source>
        <translation>RutePunkt navn</translation>
    </message>
    <message>
        <source>Course</source>
        <translation>Kurs</translation>
    </message>
    <message>
        <source>Dist</source>
        <translation>Dist</translation>
    </message>
    <message>
        <source>Time</source>
        <translation>Tid</translation>
    </message>
    <message>
        <source>Acc. dist/time</source>
        <translation>Akk. dist/tid</translation>
    </message>
    <message>
        <source>Day</source>
        <translation>Dag</translation>
    </message>
    <message>
        <source>Recalculate from boat</source>
        <translation>Rekalkulere fra båten</translation>
    </message>
    <message>
        <source>Recalculate full route</source>
        <translation>Rekalkulere hele ruten</translation>
    </message>
    <message>
        <source>PRINT</source>
        <translation>PRINT</translation>
    </message>
    <message>
        <source>Route:</source>
        <translation>Rute:</translation>
    </message>
    <message>
        <source>RP No:</source>
        <translation>RP Nr:</translation>
    </message>
    <message>
        <source>Name:</source>
        <translation>Navn:</translation>
    </message>
    <message>
        <source>Pos:</source>
        <translation>Pos:</translation>
    </message>
    <message>
        <source>Dist:</source>
        <translation>Dist:</translation>
    </message>
    <message>
        <source>Time:</source>
        <translation>Tid:</translation>
    </message>
    <message>
        <source>ETA:</source>
        <translation>ETA:</translation>
    </message>
    <message>
        <source>Average SOG in knots</source>
        <translation>Gj.snittsfart i knop</translation>
    </message>
    <message>
        <source>Recalculate</source>
        <translation>Rekalkuler</translation>
    </message>
    <message>
        <source>Route Manager</source>
        <translation>Rutebehandler</translation>
    </message>
    <message>
        <source>Activate route</source>
        <translation>Aktivere rute</translation>
    </message>
    <message>
        <source>Rename route</source>
        <translation>Gi rute nytt navn</translation>
    </message>
    <message>
        <source>Merge routes</source>
        <translation>Slå sammen ruter</translation>
    </message>
    <message>
        <source>Routes in view</source>
        <translation>Ruter i kartutsnitt</translation>
    </message>
    <message>
        <source>List ALL routes</source>
        <translation>Vis ALLE ruter</translation>
    </message>
    <message>
        <source>Delete routes</source>
        <translation>Slette ruter</translation>
    </message>
    <message>
        <source>Select one or more routes and click a button</source>
        <translation>Velg en eller flere ruter og klikk på en knapp</translation>
    </message>
    <message>
        <source>Hold down Ctrl or Shift to select several routes</source>
        <translation>Hold Ctrl eller Shift nede for å velge flere ruter</translation>
    </message>
    <message>
        <source>Select a route and then click this button</source>
        <translation>Select a route and then click this button</translation>
    </message>
    <message>
        <source>Route No 1</source>
        <translation>Rute Nr 1</translation>
    </message>
    <message>
        <source>Select another route and click this button</source>
        <translation>Select another route and click this button</translation>
    </message>
    <message>
        <source>Route No 2</source>
        <translation>Rute Nr 2</translation>
    </message>
    <message>
        <source>SETTINGS</source>
        <translation>INNSTILLINGER</translation>
    </message>
    <message>
        <source>Chart Colors</source>
        <translation>Kartfarger</translation>
    </message>
    <message>
        <source>BA Colors</source>
        <translation>BA farger</translation>
    </message>
    <message>
        <source>USA Colors</source>
        <translation>USA farger</translation>
    </message>
    <message>
        <source>Depth Units</source>
        <translation>Dybdeenhet</translation>
    </message>
    <message>
        <source>Meter</source>
        <translation>Meter</translation>
    </message>
    <message>
        <source>Feet</source>
        <translation>Fot</translation>
    </message>
    <message>
        <source>Fathoms</source>
        <translation>Favner</translation>
    </message>
    <message>
        <source>Chart Layer Sets</source>
        <translation>Kartlagsett</translation>
    </message>
    <message>
        <source>Show this layer tool on chart</source>
        <translation>Vis dette verktøyet på kartet</translation>
    </message>
    <message>
        <source>On the chart</source>
        <translation>På kartet</translation>
    </message>
    <message>
        <source>Maximum view ahead</source>
        <translation>Mest mulig kart foran båten</translation>
    </message>
    <message>
        <source>Show NORTH on Course Up</source>
        <translation>Vis NORD ved kurs opp</translation>
    </message>
    <message>
        <source>Show Range indicator</source>
        <translation>Vis avstandsindikator</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <comment>setting</comment>
        <translation>Forstørrelsesglass</translation>
    </message>
    <message>
        <source>Magnifier ON</source>
        <translation>Forstørrelsesglass PÅ</translation>
    </message>
    <message>
        <source>But only when zooming</source>
        <translation>Men bare ved zooming</translation>
    </message>
    <message>
        <source>Show routeline</source>
        <translation>Vis rutelinje</translation>
    </message>
    <message>
        <source>Show WP numbers</source>
        <translation>Vis rutepunktnummer</translation>
    </message>
    <message>
        <source>Show Steering Compass</source>
        <translation>Vis styrekompass</translation>
    </message>
    <message>
        <source>Show VMG to route point panel</source>
        <translation>Vis VMG til rutepunkt</translation>
    </message>
    <message>
        <source>Cross track error (XTE)</source>
        <translation>Kursavvik (XTE)</translation>
    </message>
    <message>
        <source>Warn outside the safety margin</source>
        <translation>Sikkerhetsmargin</translation>
    </message>
    <message>
        <source>Safety margins in route mode</source>
        <translation>Sikkerhetsmarginer i rutemodus</translation>
    </message>
    <message>
        <source>The safety margin is how far the boat may lie to either side of the route line. Beyond it a warning panel tells you how far off you are.

GPX files lie in the folders GpxRoutes and GpxWaypoints in %1. Copy them to a memory card or stick, and import them on the other plotter. Import Route reads the files that you put into GpxRoutes.</source>
        <translation>Sikkerhetsmarginen er hvor langt båten kan ligge til hver side av rutelinjen. Utenfor den viser et varselpanel hvor langt ute du er.

GPX-filer ligger i mappene GpxRoutes og GpxWaypoints i %1. Kopier dem til et minnekort eller en minnepinne, og importer dem på den andre plotteren. Importer rute leser filene du legger i GpxRoutes.</translation>
    </message>
    <message>
        <source>Instrument</source>
        <translation>Instrument</translation>
    </message>
    <message>
        <source>Other</source>
        <translation>Andre</translation>
    </message>
    <message>
        <source>COM PORT</source>
        <translation>COM PORT</translation>
    </message>
    <message>
        <source>Use same port as GPS</source>
        <translation>Samme port som GPS</translation>
    </message>
    <message>
        <source>Baud rate</source>
        <translation>Baud rate</translation>
    </message>
    <message>
        <source>Parity</source>
        <translation>Paritet</translation>
    </message>
    <message>
        <source>Data bits</source>
        <translation>Databiter</translation>
    </message>
    <message>
        <source>Stop bits</source>
        <translation>Stoppbiter</translation>
    </message>
    <message>
        <source>NONE|EVEN|ODD</source>
        <translation>NONE|EVEN|ODD</translation>
    </message>
    <message>
        <source>Use standard NMEA 0183</source>
        <translation>Bruk standard NMEA</translation>
    </message>
    <message>
        <source>Select NMEA sentences</source>
        <translation>Velg NMEA-setninger</translation>
    </message>
    <message>
        <source>APB</source>
        <translation>APB</translation>
    </message>
    <message>
        <source>BOD</source>
        <translation>BOD</translation>
    </message>
    <message>
        <source>BWC</source>
        <translation>BWC</translation>
    </message>
    <message>
        <source>RMB</source>
        <translation>RMB</translation>
    </message>
    <message>
        <source>HSC</source>
        <translation>HSC</translation>
    </message>
    <message>
        <source>Send GPS data to the autopilot</source>
        <translation>Send GPS-data til autopiloten</translation>
    </message>
    <message>
        <source>Show Autopilot start messages</source>
        <translation>Vis meldinger når autopiloten startes</translation>
    </message>
    <message>
        <source>The autopilot&apos;s manual tells which sentences it needs; APB is the usual one. Always keep watch, and be ready to take the helm.</source>
        <translation>Autopilotens håndbok forteller hvilke setninger den trenger; APB er den vanlige. Hold alltid utkikk, og vær klar til å ta roret.</translation>
    </message>
    <message>
        <source>Check port</source>
        <translation>Sjekk port</translation>
    </message>
    <message>
        <source>Collision warning</source>
        <translation>Kollisjonsvarsel</translation>
    </message>
    <message>
        <source>Moving vessels closer than</source>
        <translation>Fartøy i fart nærmere enn</translation>
    </message>
    <message>
        <source>within</source>
        <translation>innen</translation>
    </message>
    <message>
        <source>  1 min|  2 min|  3 min|  4 min|  5 min|  6 min|  8 min|10 min|12 min|15 min|20 min|30 min</source>
        <translation>  1 min|  2 min|  3 min|  4 min|  5 min|  6 min|  8 min|10 min|12 min|15 min|20 min|30 min</translation>
    </message>
    <message>
        <source>Stationary targets closer than</source>
        <translation>Mål i ro nærmere enn</translation>
    </message>
    <message>
        <source>  1 min|  2 min|  3 min|  4 min|  5 min|  6 min|  8 min|10 min</source>
        <translation>  1 min|  2 min|  3 min|  4 min|  5 min|  6 min|  8 min|10 min</translation>
    </message>
    <message>
        <source>Meters</source>
        <translation>Meter</translation>
    </message>
    <message>
        <source>N.m.</source>
        <translation>N.m.</translation>
    </message>
    <message>
        <source>Calculate predicted vessel positions</source>
        <translation>Beregn fartøyenes antatte posisjoner</translation>
    </message>
    <message>
        <source>If you have your own transponder, enter your MMSI number here</source>
        <translation>Har du egen transponder, skriver du ditt MMSI-nummer her</translation>
    </message>
    <message>
        <source>SAVE AIS SETTINGS</source>
        <translation>LAGRE INNSTILLINGER</translation>
    </message>
    <message>
        <source>The warning comes when a vessel will pass closer than the distance, within the time. While the boat lies still, those below 2 knots count as stationary targets. Not every vessel sends AIS.</source>
        <translation>Varselet kommer når et fartøy vil passere nærmere enn avstanden, innen tiden. Når båten ligger stille, regnes de under 2 knop som stillestående. Ikke alle fartøy sender AIS.</translation>
    </message>
    <message>
        <source>Echo sounder</source>
        <translation>Ekkolodd</translation>
    </message>
    <message>
        <source>Depth in meters</source>
        <translation>Dybde i meter</translation>
    </message>
    <message>
        <source>Depth in feet</source>
        <translation>Dybde i fot</translation>
    </message>
    <message>
        <source>Warn in less depth than</source>
        <translation>Varsle ved mindre dybde enn</translation>
    </message>
    <message>
        <source>Depth, wind, log and compass data are read from the GPS port. Their choices become available when the data arrive.</source>
        <translation>Data fra ekkolodd, vindmåler, logg og kompass leses fra GPS-porten. Valgene blir tilgjengelige når dataene kommer.</translation>
    </message>
    <message>
        <source>Graphics</source>
        <translation>Grafikk</translation>
    </message>
    <message>
        <source>Lines: sample, color and width</source>
        <translation>Linjer: prøve, farge og bredde</translation>
    </message>
    <message>
        <source>Heading line</source>
        <translation>Kompasskurs</translation>
    </message>
    <message>
        <source>Courseline/Boat</source>
        <translation>Kurslinje/Båt</translation>
    </message>
    <message>
        <source>Rangerings</source>
        <translation>Avstandsringer</translation>
    </message>
    <message>
        <source>Cross</source>
        <translation>Kryss</translation>
    </message>
    <message>
        <source>Wind arrow</source>
        <translation>Vindpil</translation>
    </message>
    <message>
        <source>Track line</source>
        <translation>Sporlinje</translation>
    </message>
    <message>
        <source>Choose a color</source>
        <translation>Velg en farge</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Avstand</translation>
    </message>
    <message>
        <source>1/16 N.m|1/8 N.m.|1/4 N.m.|1/2 N.m.|1 N.m.|2 N.m.|3 N.m.|4 N.m.|5 N.m.</source>
        <translation>1/16 N.m|1/8 N.m.|1/4 N.m.|1/2 N.m.|1 N.m.|2 N.m.|3 N.m.|4 N.m.|5 N.m.</translation>
    </message>
    <message>
        <source>Number of rings</source>
        <translation>Antall ringer</translation>
    </message>
    <message>
        <source>Simulator</source>
        <translation>Simulator</translation>
    </message>
    <message>
        <source>Speed Over Ground (SOG)</source>
        <translation>Fart over grunn (SOG)</translation>
    </message>
    <message>
        <source>Wind graphics</source>
        <translation>Vindgrafikk</translation>
    </message>
    <message>
        <source>Wind instrument</source>
        <translation>Vindinstrument</translation>
    </message>
    <message>
        <source>App. Wind Speed</source>
        <translation>Relativ vindstyrke i knop</translation>
    </message>
    <message>
        <source>App. Wind Angle</source>
        <translation>App. Wind Angle</translation>
    </message>
    <message>
        <source>Port</source>
        <translation>Babord</translation>
    </message>
    <message>
        <source>Starboard</source>
        <translation>Styrbord</translation>
    </message>
    <message>
        <source>Without a GPS the simulator moves the boat at this speed, along the active route when there is one.</source>
        <translation>Uten GPS flytter simulatoren båten med denne farten, langs den aktive ruten når det finnes en.</translation>
    </message>
    <message>
        <source>Other</source>
        <comment>settings</comment>
        <translation>Diverse</translation>
    </message>
    <message>
        <source>Units</source>
        <translation>Enheter</translation>
    </message>
    <message>
        <source>Distances</source>
        <translation>Avstander</translation>
    </message>
    <message>
        <source>Kilometer - Meter|Miles - Yards|Miles - Feet|Miles - Meter|Nautical miles|N.mil - Meter|N.mil - Yards|N.mil - Feet</source>
        <translation>Kilometer - Meter|Miles - Yards|Miles - Fot|Miles - Meter|Nautiske mil|N.mil - Meter|N.mil - Yards|N.mil - Fot</translation>
    </message>
    <message>
        <source>Courses and bearings</source>
        <translation>Kurser og peilinger</translation>
    </message>
    <message>
        <source>True</source>
        <translation>Rettvisende</translation>
    </message>
    <message>
        <source>Magnetic</source>
        <translation>Magnetisk</translation>
    </message>
    <message>
        <source>Wind speed in knots</source>
        <translation>Vindstyrke i knop</translation>
    </message>
    <message>
        <source>wind speed in m/s</source>
        <translation>Vindstyrke i m/s</translation>
    </message>
    <message>
        <source>12 hour clock AM-PM</source>
        <translation>12 timers klokke AM-PM</translation>
    </message>
    <message>
        <source>Panels</source>
        <translation>Paneler</translation>
    </message>
    <message>
        <source>Show cursor position panel</source>
        <translation>Musens posisjonspanel</translation>
    </message>
    <message>
        <source>Info panel WP/ RP/ AIS</source>
        <translation>Info panel Merke/ RP/ AIS</translation>
    </message>
    <message>
        <source>VMG to next route point</source>
        <translation>VMG til neste rutepunkt</translation>
    </message>
    <message>
        <source>Operation</source>
        <translation>Betjening</translation>
    </message>
    <message>
        <source>Sound effects</source>
        <translation>Lydeffekter</translation>
    </message>
    <message>
        <source>Touch screen Right-Click</source>
        <translation>Touch screen - HøyreKlikk</translation>
    </message>
    <message>
        <source>Reset disclaimer at startup</source>
        <translation>Vis advarselen ved oppstart</translation>
    </message>
    <message>
        <source>Select version at startup</source>
        <translation>Velg version ved oppstart</translation>
    </message>
    <message>
        <source>Run Zarvo in SAR mode</source>
        <translation>Kjør Zarvo i SAR modus</translation>
    </message>
    <message>
        <source>Run Zarvo in navigation mode</source>
        <translation>Kjør Zarvo i navigationsmodus</translation>
    </message>
    <message>
        <source>Standard NMEA</source>
        <translation>Standard NMEA</translation>
    </message>
    <message>
        <source>I use GPS only, do not check for other integrated  instruments</source>
        <translation>Jeg bruker bare GPS, ikke let etter andre instrumenter</translation>
    </message>
    <message>
        <source>Choose the port and press &quot;Check port&quot;. Most receivers use the standard settings. A GPS is used only with a chart card or a copy of one.</source>
        <translation>Velg port og trykk &quot;Sjekk port&quot;. De fleste mottakere bruker standardinnstillingene. GPS brukes bare med et kartkort eller en kopi av et.</translation>
    </message>
    <message>
        <source>Text from COM port
</source>
        <translation>Text from COM port
</translation>
    </message>
    <message>
        <source>Track</source>
        <translation>Logg</translation>
    </message>
    <message>
        <source>Track and logbook</source>
        <translation>Spor og loggbok</translation>
    </message>
    <message>
        <source>Start Tracking at StartUp</source>
        <translation>Start logging ved oppstart</translation>
    </message>
    <message>
        <source>While tracking is on, the boat&apos;s track and the logbook are written to the disk as you sail. The color and width of the track are on the Graphics tab, and the log interval is in the logbook.</source>
        <translation>Når logging er på, skrives båtens spor og loggboken til disken mens du seiler. Sporets farge og bredde står under Grafikk, og loggintervallet i loggboken.</translation>
    </message>
    <message>
        <source>Waypoint</source>
        <comment>several</comment>
        <translation>Merker</translation>
    </message>
    <message>
        <source>WP alternatives</source>
        <translation>Merkealternativer</translation>
    </message>
    <message>
        <source>Show names on all waypoints</source>
        <translation>Vis navn på alle merker</translation>
    </message>
    <message>
        <source>Show All</source>
        <translation>Vis alle</translation>
    </message>
    <message>
        <source>Hide All</source>
        <translation>Skjul alle</translation>
    </message>
    <message>
        <source>Symbol size</source>
        <translation>Symbolstørrelse</translation>
    </message>
    <message>
        <source>XS|Small|Medium|Large|XL</source>
        <translation>XS|Small|Medium|Large|XL</translation>
    </message>
    <message>
        <source>Zarvo</source>
        <translation>Zarvo</translation>
    </message>
    <message>
        <source>Zarvo Pelagrim Mirel - Version 3.2</source>
        <translation>Zarvo Pelagrim Mirel - Versjon 3.2</translation>
    </message>
    <message>
        <source>Loading</source>
        <translation>Oppstart</translation>
    </message>
    <message>
        <source>   Logbook</source>
        <translation>   Loggbok</translation>
    </message>
    <message>
        <source>   Show Log Book</source>
        <translation>   Vis loggboken</translation>
    </message>
    <message>
        <source>   Make an entry</source>
        <translation>   Ny innføring</translation>
    </message>
    <message>
        <source>   Stop logging</source>
        <translation>   Stopp logging</translation>
    </message>
    <message>
        <source>7.2 knop</source>
        <translation>7.2 knop</translation>
    </message>
    <message>
        <source>SLOW ----- FAST</source>
        <translation>SAKTE ---- FORT</translation>
    </message>
    <message>
        <source>Click PAUSE to change scale, zoom - or to change direction.</source>
        <translation>Klikk PAUSE for å endre målestokk, zoom - eller forandre retning</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>Pause</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Back</translation>
    </message>
    <message>
        <source>Track Manager</source>
        <translation>Sporbehandler</translation>
    </message>
    <message>
        <source>Select one or more tracks and click a button</source>
        <translation>Velg ett eller flere spor og klikk på en knapp</translation>
    </message>
    <message>
        <source>OLD TRACKS</source>
        <translation>GAMLE SPOR</translation>
    </message>
    <message>
        <source>Display track</source>
        <translation>Vis spor</translation>
    </message>
    <message>
        <source>Replay track</source>
        <translation>Spill av spor</translation>
    </message>
    <message>
        <source>Route from Track</source>
        <translation>Rute av spor</translation>
    </message>
    <message>
        <source>Merge 2 Tracks</source>
        <translation>Slå sammen 2 spor</translation>
    </message>
    <message>
        <source>Delete track files</source>
        <translation>Slette sporfiler</translation>
    </message>
    <message>
        <source>Select a track and then click this button</source>
        <translation>Velg et spor og klikk denne knappen</translation>
    </message>
    <message>
        <source>Track 1</source>
        <translation>Spor 1</translation>
    </message>
    <message>
        <source>Select another track and click this button</source>
        <translation>Velg et annet spor og klikk denne knappen</translation>
    </message>
    <message>
        <source>Track 2</source>
        <translation>Spor 2</translation>
    </message>
    <message>
        <source>Active LogBook</source>
        <translation>Aktiv loggbok</translation>
    </message>
    <message>
        <source>LOG</source>
        <comment>number</comment>
        <translation>NR</translation>
    </message>
    <message>
        <source>TIME</source>
        <translation>KL.</translation>
    </message>
    <message>
        <source>LAT</source>
        <translation>LAT</translation>
    </message>
    <message>
        <source>LONG</source>
        <translation>LONG</translation>
    </message>
    <message>
        <source>WIND</source>
        <translation>VIND</translation>
    </message>
    <message>
        <source>DISTANCE</source>
        <translation>DISTANSE</translation>
    </message>
    <message>
        <source>LOGBOOK TEXT</source>
        <translation>LOGGBOK TEKST</translation>
    </message>
    <message>
        <source>Log entry - Time and Date</source>
        <translation>Logg nr - Klokketid og dato</translation>
    </message>
    <message>
        <source>Position</source>
        <translation>Posisjon</translation>
    </message>
    <message>
        <source>Course and Speed over ground</source>
        <translation>Kurs og fart over grunn</translation>
    </message>
    <message>
        <source>Wind Direction and Speed</source>
        <translation>Vind retning, styrke og hastighet</translation>
    </message>
    <message>
        <source>Dist. sailed - previous entry and total:</source>
        <translation>Utseilt distanse</translation>
    </message>
    <message>
        <source>Most mouse and shortkey functions are disabled while the logbook is open</source>
        <translation>De fleste mus- og hurtigtastfunksjoner er slått av når loggboken er åpen</translation>
    </message>
    <message>
        <source>Export CSV</source>
        <translation>Export CSV</translation>
    </message>
    <message>
        <source>HIDE LOGBOOK</source>
        <translation>SKJUL LOGGBOK</translation>
    </message>
    <message>
        <source>Previous Log Book</source>
        <translation>Forrige loggbok</translation>
    </message>
    <message>
        <source>Next Log Book</source>
        <translation>Neste loggbok</translation>
    </message>
    <message>
        <source>Select from logbook list</source>
        <translation>Velg fra listen</translation>
    </message>
    <message>
        <source>New entry</source>
        <translation>Ny innføring</translation>
    </message>
    <message>
        <source>LOG INTERVAL</source>
        <translation>LOGG INTERVALL</translation>
    </message>
    <message>
        <source>Notes (max 200 characters)</source>
        <translation>Notater (max 200 tegn)</translation>
    </message>
    <message>
        <source>Delete text</source>
        <translation>Delete text</translation>
    </message>
    <message>
        <source>Save changes</source>
        <translation>Lagre endringer</translation>
    </message>
    <message>
        <source>Time, Position, COG, SOG, and Distance sailed will be logged automatically</source>
        <translation>Tid, Posisjon, COG, SOG og Utseilt distanse blir logget automatisk</translation>
    </message>
    <message>
        <source>Wind direction</source>
        <translation>Vindretning</translation>
    </message>
    <message>
        <source>Wind speed</source>
        <translation>Vindstyrke</translation>
    </message>
    <message>
        <source>Closes this notice and goes on with the start.</source>
        <translation>Lukker denne meldingen og fortsetter oppstarten.</translation>
    </message>
    <message>
        <source>Asks whether to give up the start and close Zarvo.</source>
        <translation>Spør om du vil avbryte oppstarten og lukke Zarvo.</translation>
    </message>
    <message>
        <source>The chart card in the reader. Click it to choose it.</source>
        <translation>Kartbrikken i leseren. Klikk på den for å velge den.</translation>
    </message>
    <message>
        <source>The cards that have been copied to the hard drive. Click the one to use.</source>
        <translation>Kartbrikkene som er kopiert til harddisken. Klikk på den du vil bruke.</translation>
    </message>
    <message>
        <source>Opens the chosen chart.</source>
        <translation>Åpner det valgte kartet.</translation>
    </message>
    <message>
        <source>Copies the card to the hard drive, so that it can be used without the reader.</source>
        <translation>Kopierer kartbrikken til harddisken, slik at den kan brukes uten leseren.</translation>
    </message>
    <message>
        <source>Gives the chart a name of your own.</source>
        <translation>Gir kartet et navn du velger selv.</translation>
    </message>
    <message>
        <source>Keeps the chart&apos;s present name.</source>
        <translation>Beholder navnet kartet har.</translation>
    </message>
    <message>
        <source>Type a name of at most 18 characters.</source>
        <translation>Skriv et navn på høyst 18 tegn.</translation>
    </message>
    <message>
        <source>Gives the chart the name that you typed.</source>
        <translation>Gir kartet navnet du skrev.</translation>
    </message>
    <message>
        <source>Goes back, so that you can type another name.</source>
        <translation>Går tilbake, så du kan skrive et annet navn.</translation>
    </message>
    <message>
        <source>Stops looking for the GPS and starts the simulator.</source>
        <translation>Slutter å lete etter GPS-en og starter simulatoren.</translation>
    </message>
    <message>
        <source>Read this before you use Zarvo.</source>
        <translation>Les dette før du bruker Zarvo.</translation>
    </message>
    <message>
        <source>Leaves this text out at the next starts. It can be brought back in Settings, Other.</source>
        <translation>Hopper over denne teksten ved neste oppstart. Den kan slås på igjen under Innstillinger, Diverse.</translation>
    </message>
    <message>
        <source>Accepts the terms and goes on with the start.</source>
        <translation>Godtar betingelsene og fortsetter oppstarten.</translation>
    </message>
    <message>
        <source>Asks whether to close Zarvo.</source>
        <translation>Spør om du vil lukke Zarvo.</translation>
    </message>
    <message>
        <source>Type the text and press OK.</source>
        <translation>Skriv teksten og trykk OK.</translation>
    </message>
    <message>
        <source>Uses the text that you typed.</source>
        <translation>Bruker teksten du skrev.</translation>
    </message>
    <message>
        <source>Closes the panel without changing anything.</source>
        <translation>Lukker panelet uten å endre noe.</translation>
    </message>
    <message>
        <source>Ends this mode, or confirms what the panel asks.</source>
        <translation>Avslutter denne modusen, eller bekrefter det panelet spør om.</translation>
    </message>
    <message>
        <source>Tells what to do on the chart now. Press its button when you have done it.</source>
        <translation>Forteller hva du skal gjøre i kartet nå. Trykk på knappen når det er gjort.</translation>
    </message>
    <message>
        <source>Makes Zarvo a normal window, so that you can reach other programs.</source>
        <translation>Gjør Zarvo til et vanlig vindu, slik at du kommer til andre programmer.</translation>
    </message>
    <message>
        <source>Lets Zarvo fill the screen. Most tools work only then.</source>
        <translation>Lar Zarvo fylle skjermen. De fleste verktøyene virker bare da.</translation>
    </message>
    <message>
        <source>Moves the chart to your boat.</source>
        <translation>Flytter kartet til båten din.</translation>
    </message>
    <message>
        <source>Lets you click a new position for the boat on the chart.</source>
        <translation>Lar deg klikke en ny posisjon for båten i kartet.</translation>
    </message>
    <message>
        <source>Zooms in: a smaller area, with more detail.</source>
        <translation>Zoomer inn: et mindre område, med flere detaljer.</translation>
    </message>
    <message>
        <source>Zooms out: a larger area.</source>
        <translation>Zoomer ut: et større område.</translation>
    </message>
    <message>
        <source>Tells what the chart holds where you clicked it.</source>
        <translation>Forteller hva kartet inneholder der du klikket.</translation>
    </message>
    <message>
        <source>Click to choose this entry, or press its underlined letter, if it has one.</source>
        <translation>Klikk for å velge dette, eller trykk på den understrekede bokstaven, hvis det har en.</translation>
    </message>
    <message>
        <source>Right click to go back to the main menu, or to close it.</source>
        <translation>Høyreklikk for å gå tilbake til hovedmenyen, eller for å lukke den.</translation>
    </message>
    <message>
        <source>Opens the main menu.</source>
        <translation>Åpner hovedmenyen.</translation>
    </message>
    <message>
        <source>Point at a tab to open its tool panel.</source>
        <translation>Pek på en fane for å åpne verktøypanelet.</translation>
    </message>
    <message>
        <source>Clears all panels off the chart. They come back when you move the mouse.</source>
        <translation>Fjerner alle paneler fra kartet. De kommer tilbake når du flytter musen.</translation>
    </message>
    <message>
        <source>The chart&apos;s scale and orientation.</source>
        <translation>Kartets målestokk og retning.</translation>
    </message>
    <message>
        <source>Shows and hides things on the chart.</source>
        <translation>Viser og skjuler ting i kartet.</translation>
    </message>
    <message>
        <source>Finds ports, tracks, waypoints and routes.</source>
        <translation>Finner havner, spor, merker og ruter.</translation>
    </message>
    <message>
        <source>Closes the open tool panel. Waypoints are made from the main menu.</source>
        <translation>Lukker det åpne verktøypanelet. Merker lages fra hovedmenyen.</translation>
    </message>
    <message>
        <source>The AIS alarm, names, filter and prediction.</source>
        <translation>AIS-alarm, navn, filter og prediksjon.</translation>
    </message>
    <message>
        <source>Zooms to this range, in nautical miles.</source>
        <translation>Zoomer til dette nivået, i nautiske mil.</translation>
    </message>
    <message>
        <source>Keeps the boat off the center, so that most of the chart lies ahead of it.</source>
        <translation>Holder båten utenfor midten, slik at mest mulig av kartet ligger foran den.</translation>
    </message>
    <message>
        <source>Shows the cursor&apos;s position, with distance, time and bearing from the boat.</source>
        <translation>Viser musens posisjon, med avstand, tid og peiling fra båten.</translation>
    </message>
    <message>
        <source>Shows or hides the active route.</source>
        <translation>Viser eller skjuler den aktive ruten.</translation>
    </message>
    <message>
        <source>Draws the route points with their numbers.</source>
        <translation>Tegner rutepunktene med nummer.</translation>
    </message>
    <message>
        <source>Switches the magnifier on or off. It enlarges what you point at.</source>
        <translation>Slår kartlupen på eller av. Den forstørrer det du peker på.</translation>
    </message>
    <message>
        <source>Shows the buttons of the five layer sets on the chart.</source>
        <translation>Viser knappene for de fem kartvisningene i kartet.</translation>
    </message>
    <message>
        <source>Shows a bar of known length at the top of the chart.</source>
        <translation>Viser en strek med kjent lengde øverst i kartet.</translation>
    </message>
    <message>
        <source>Shows a small panel about the waypoint, route point or vessel that you point at.</source>
        <translation>Viser et lite panel om merket, rutepunktet eller fartøyet du peker på.</translation>
    </message>
    <message>
        <source>Lists the ports within 50 nautical miles of the chart&apos;s middle.</source>
        <translation>Viser havnene innenfor 50 nautiske mil fra midten av kartet.</translation>
    </message>
    <message>
        <source>Lists the ports within 100 nautical miles of the chart&apos;s middle.</source>
        <translation>Viser havnene innenfor 100 nautiske mil fra midten av kartet.</translation>
    </message>
    <message>
        <source>Press it when somebody has gone overboard.</source>
        <translation>Trykk her når noen har falt over bord.</translation>
    </message>
    <message>
        <source>Opens the bar with the M.O.B button and the function keys.</source>
        <translation>Åpner raden med M.O.B-knappen og funksjonstastene.</translation>
    </message>
    <message>
        <source>Opens the mouse help.</source>
        <translation>Åpner mushjelpen.</translation>
    </message>
    <message>
        <source>Draws the chart with this set of details.</source>
        <translation>Tegner kartet med dette settet av detaljer.</translation>
    </message>
    <message>
        <source>Chooses which details the present layer set shows.</source>
        <translation>Velger hvilke detaljer denne kartvisningen skal ha med.</translation>
    </message>
    <message>
        <source>Shows every layer of this group.</source>
        <translation>Viser alle lagene i denne gruppen.</translation>
    </message>
    <message>
        <source>Hides every layer of this group.</source>
        <translation>Skjuler alle lagene i denne gruppen.</translation>
    </message>
    <message>
        <source>Tick to draw this layer. Remember that a hidden danger is still there.</source>
        <translation>Kryss av for å tegne dette laget. Husk at en skjult fare fortsatt er der.</translation>
    </message>
    <message>
        <source>The depth that the chart&apos;s colors set apart as shallow water.</source>
        <translation>Dybden som kartets farger skiller ut som grunt vann.</translation>
    </message>
    <message>
        <source>Saves this layer set and closes the window.</source>
        <translation>Lagrer denne kartvisningen og lukker vinduet.</translation>
    </message>
    <message>
        <source>Closes the window and leaves the layer set as it was.</source>
        <translation>Lukker vinduet og lar kartvisningen være som den var.</translation>
    </message>
    <message>
        <source>Dims the screen for the night: 0 is the brightest and 8 the darkest.</source>
        <translation>Demper skjermen for natten: 0 er lysest og 8 er mørkest.</translation>
    </message>
    <message>
        <source>Closes the dimmer and keeps the brightness.</source>
        <translation>Lukker dimmeren og beholder lysstyrken.</translation>
    </message>
    <message>
        <source>Shows the previous page.</source>
        <translation>Viser forrige side.</translation>
    </message>
    <message>
        <source>Shows the next page.</source>
        <translation>Viser neste side.</translation>
    </message>
    <message>
        <source>Goes to the first page of a chapter.</source>
        <translation>Går til første side i et kapittel.</translation>
    </message>
    <message>
        <source>Left click for the next page, right click for the previous one.</source>
        <translation>Venstreklikk for neste side, høyreklikk for forrige.</translation>
    </message>
    <message>
        <source>The keys, and what they do.</source>
        <translation>Tastene, og hva de gjør.</translation>
    </message>
    <message>
        <source>Switches the shortcut keys on or off. Esc works always.</source>
        <translation>Slår hurtigtastene på eller av. Esc virker alltid.</translation>
    </message>
    <message>
        <source>Closes this window.</source>
        <translation>Lukker dette vinduet.</translation>
    </message>
    <message>
        <source>Looks for a GPS, or opens its set-up.</source>
        <translation>Leter etter en GPS, eller åpner oppsettet for den.</translation>
    </message>
    <message>
        <source>Turns to port; faster with the right mouse button.</source>
        <translation>Dreier mot babord; raskere med høyre museknapp.</translation>
    </message>
    <message>
        <source>Turns to starboard; faster with the right mouse button.</source>
        <translation>Dreier mot styrbord; raskere med høyre museknapp.</translation>
    </message>
    <message>
        <source>Slows down; faster with the right mouse button.</source>
        <translation>Senker farten; raskere med høyre museknapp.</translation>
    </message>
    <message>
        <source>Speeds up; faster with the right mouse button.</source>
        <translation>Øker farten; raskere med høyre museknapp.</translation>
    </message>
    <message>
        <source>The echo sounder shows less than the warning depth.</source>
        <translation>Ekkoloddet viser mindre enn varseldybden.</translation>
    </message>
    <message>
        <source>The alarm sounds when the boat has left the circle, and when there is no GPS signal.</source>
        <translation>Alarmen lyder når båten har forlatt sirkelen, og når det ikke er noe GPS-signal.</translation>
    </message>
    <message>
        <source>Choose how far the boat may lie from the anchor, and press START as it goes down.</source>
        <translation>Velg hvor langt båten kan ligge fra ankeret, og trykk START når det går.</translation>
    </message>
    <message>
        <source>START begins the watch: the anchor is taken to lie where the boat is now. OK keeps the new radius and filter.</source>
        <translation>START begynner vakten: Ankeret antas å ligge der båten er nå. OK beholder ny radius og nytt filter.</translation>
    </message>
    <message>
        <source>Shows or hides the instructions.</source>
        <translation>Viser eller skjuler veiledningen.</translation>
    </message>
    <message>
        <source>Gives the radius in meters or in feet.</source>
        <translation>Viser radien i meter eller fot.</translation>
    </message>
    <message>
        <source>Closes the panel without changing anything. A watch that is on goes on.</source>
        <translation>Lukker panelet uten å endre noe. En vakt som er på, fortsetter.</translation>
    </message>
    <message>
        <source>Ends the anchor watch, once you confirm it. An alarm falls silent at once.</source>
        <translation>Avslutter ankervakten når du bekrefter det. En alarm tier med en gang.</translation>
    </message>
    <message>
        <source>How far the boat may lie from the anchor.</source>
        <translation>Hvor langt båten kan ligge fra ankeret.</translation>
    </message>
    <message>
        <source>Changes the radius and the filter. The watch goes on meanwhile.</source>
        <translation>Endrer radius og filter. Vakten fortsetter imens.</translation>
    </message>
    <message>
        <source>Lets you click the anchor&apos;s real place inside the circle.</source>
        <translation>Lar deg klikke der ankeret virkelig ligger, innenfor sirkelen.</translation>
    </message>
    <message>
        <source>Keeps the anchor&apos;s new position.</source>
        <translation>Beholder ankerets nye posisjon.</translation>
    </message>
    <message>
        <source>The course and the distance back to the person.</source>
        <translation>Kursen og avstanden tilbake til personen.</translation>
    </message>
    <message>
        <source>Asks whether to end the search.</source>
        <translation>Spør om du vil avslutte søket.</translation>
    </message>
    <message>
        <source>Allows for drift, and for an alarm that was given late.</source>
        <translation>Tar hensyn til drift, og til at alarmen ble gitt for sent.</translation>
    </message>
    <message>
        <source>The direction in which the person drifts. The first setting counts from the fall, a later one from when you make it. For ten minutes you can correct it.</source>
        <translation>Retningen personen driver i. Den første innstillingen gjelder fra fallet, en senere fra da du gjør den. Du kan rette den i ti minutter.</translation>
    </message>
    <message>
        <source>The speed at which the person drifts. The first setting counts from the fall, a later one from when you make it. For ten minutes you can correct it.</source>
        <translation>Farten personen driver med. Den første innstillingen gjelder fra fallet, en senere fra da du gjør den. Du kan rette den i ti minutter.</translation>
    </message>
    <message>
        <source>The minutes between the fall and the alarm. The position is moved that far back along the track.</source>
        <translation>Minuttene mellom fallet og alarmen. Posisjonen flyttes så langt tilbake langs sporet.</translation>
    </message>
    <message>
        <source>Shows the course and distance to the person again.</source>
        <translation>Viser kurs og avstand til personen igjen.</translation>
    </message>
    <message>
        <source>Chooses the port that the GPS is connected to.</source>
        <translation>Velger porten GPS-en er koblet til.</translation>
    </message>
    <message>
        <source>Listens for a GPS on the chosen port.</source>
        <translation>Lytter etter en GPS på den valgte porten.</translation>
    </message>
    <message>
        <source>Looks for a GPS on all the ports.</source>
        <translation>Leter etter en GPS på alle portene.</translation>
    </message>
    <message>
        <source>Leaves the GPS set-up.</source>
        <translation>Forlater GPS-oppsettet.</translation>
    </message>
    <message>
        <source>Asks whether to stop saving AIS data to a file.</source>
        <translation>Spør om du vil slutte å lagre AIS-data til fil.</translation>
    </message>
    <message>
        <source>Switches the sound of the collision alarm on or off. Without it the alarm&apos;s window stays away, too.</source>
        <translation>Slår lyden til kollisjonsalarmen på eller av. Uten den kommer heller ikke alarmvinduet.</translation>
    </message>
    <message>
        <source>Lets the vessels that you have silenced give an alarm again.</source>
        <translation>Lar fartøyene du har slått av alarmen for, gi alarm igjen.</translation>
    </message>
    <message>
        <source>Shows or hides the vessels&apos; names and types.</source>
        <translation>Viser eller skjuler fartøyenes navn og type.</translation>
    </message>
    <message>
        <source>Switches between the strong alarm and the gentle one for demonstrations.</source>
        <translation>Bytter mellom den kraftige alarmen og den svake for demonstrasjon.</translation>
    </message>
    <message>
        <source>Shows all vessels, or only those that pass the filter.</source>
        <translation>Viser alle fartøy, eller bare dem som slipper gjennom filteret.</translation>
    </message>
    <message>
        <source>Chooses which vessels the filter hides.</source>
        <translation>Velger hvilke fartøy filteret skjuler.</translation>
    </message>
    <message>
        <source>Hold the mouse button to stop the prediction where it is.</source>
        <translation>Hold museknappen nede for å stanse prediksjonen der den er.</translation>
    </message>
    <message>
        <source>Vessels farther away than this are hidden.</source>
        <translation>Fartøy som er lenger unna enn dette, skjules.</translation>
    </message>
    <message>
        <source>Also hides the targets that lie still.</source>
        <translation>Skjuler også målene som ligger stille.</translation>
    </message>
    <message>
        <source>Opens the limits of the collision alarm.</source>
        <translation>Åpner grensene for kollisjonsalarmen.</translation>
    </message>
    <message>
        <source>Closes the filter&apos;s settings.</source>
        <translation>Lukker innstillingene for filteret.</translation>
    </message>
    <message>
        <source>What the vessel reports, how close it will pass (CPA), and when (TCPA).</source>
        <translation>Det fartøyet melder, hvor nær det vil passere (CPA), og når (TCPA).</translation>
    </message>
    <message>
        <source>Starts or stops recording this vessel&apos;s track.</source>
        <translation>Starter eller stopper logging av dette fartøyets spor.</translation>
    </message>
    <message>
        <source>Silences the alarm for these vessels. Others can still give one.</source>
        <translation>Slår av alarmen for disse fartøyene. Andre kan fortsatt gi alarm.</translation>
    </message>
    <message>
        <source>Asks whether to switch the alarm&apos;s sound off for all vessels.</source>
        <translation>Spør om du vil slå av alarmlyden for alle fartøy.</translation>
    </message>
    <message>
        <source>For how long the vessel&apos;s track is recorded.</source>
        <translation>Hvor lenge fartøyets spor skal logges.</translation>
    </message>
    <message>
        <source>Starts recording the track.</source>
        <translation>Starter loggingen av sporet.</translation>
    </message>
    <message>
        <source>Your position, and a set of data boxes. Right click a box to change them.</source>
        <translation>Posisjonen din, og et sett databokser. Høyreklikk på en boks for å endre dem.</translation>
    </message>
    <message>
        <source>Velocity made good: how fast you close on the next route point.</source>
        <translation>Hvor fort du nærmer deg neste rutepunkt.</translation>
    </message>
    <message>
        <source>Closes the wind instrument. Settings, Other opens it again.</source>
        <translation>Lukker vindinstrumentet. Du åpner det igjen under Innstillinger, Diverse.</translation>
    </message>
    <message>
        <source>Takes all bearings off the chart.</source>
        <translation>Fjerner alle peilingene fra kartet.</translation>
    </message>
    <message>
        <source>Click to close this notice.</source>
        <translation>Klikk for å lukke denne meldingen.</translation>
    </message>
    <message>
        <source>Change the waypoint here, and press OK to save it.</source>
        <translation>Endre merket her, og trykk OK for å lagre det.</translation>
    </message>
    <message>
        <source>The unit of the alarm zone&apos;s radius.</source>
        <translation>Enheten for alarmsonens radius.</translation>
    </message>
    <message>
        <source>Writes this waypoint&apos;s name on the chart, also when the other names are hidden.</source>
        <translation>Skriver navnet på dette merket i kartet, også når de andre navnene er skjult.</translation>
    </message>
    <message>
        <source>Writes the comments under the name.</source>
        <translation>Skriver kommentarene under navnet.</translation>
    </message>
    <message>
        <source>Lets you type the waypoint&apos;s position.</source>
        <translation>Lar deg skrive inn merkets posisjon.</translation>
    </message>
    <message>
        <source>The pictures in the folder Pictures. Click one to see it.</source>
        <translation>Bildene i mappen Pictures. Klikk på ett for å se det.</translation>
    </message>
    <message>
        <source>Click to see this linked picture.</source>
        <translation>Klikk for å se dette tilknyttede bildet.</translation>
    </message>
    <message>
        <source>Links the chosen picture to the waypoint.</source>
        <translation>Knytter det valgte bildet til merket.</translation>
    </message>
    <message>
        <source>Takes this link away. The picture itself stays.</source>
        <translation>Fjerner denne koblingen. Selve bildet beholdes.</translation>
    </message>
    <message>
        <source>Keeps the links. They are saved with the waypoint.</source>
        <translation>Beholder koblingene. De lagres sammen med merket.</translation>
    </message>
    <message>
        <source>Goes back to the waypoint, and leaves its links as they were.</source>
        <translation>Går tilbake til merket, og lar koblingene være som de var.</translation>
    </message>
    <message>
        <source>Type one digit in each box.</source>
        <translation>Skriv ett siffer i hver rute.</translation>
    </message>
    <message>
        <source>Type the decimals of the degrees.</source>
        <translation>Skriv desimalene til gradene.</translation>
    </message>
    <message>
        <source>North or south of the equator.</source>
        <translation>Nord eller sør for ekvator.</translation>
    </message>
    <message>
        <source>East or west of Greenwich.</source>
        <translation>Øst eller vest for Greenwich.</translation>
    </message>
    <message>
        <source>Empties these boxes.</source>
        <translation>Tømmer disse rutene.</translation>
    </message>
    <message>
        <source>Lets you type the position in decimal degrees, or with seconds.</source>
        <translation>Lar deg skrive posisjonen i desimalgrader, eller med sekunder.</translation>
    </message>
    <message>
        <source>Converts this position to degrees and minutes.</source>
        <translation>Regner denne posisjonen om til grader og minutter.</translation>
    </message>
    <message>
        <source>Drops the position that you typed.</source>
        <translation>Forkaster posisjonen du skrev.</translation>
    </message>
    <message>
        <source>Puts the waypoint at this position.</source>
        <translation>Plasserer merket på denne posisjonen.</translation>
    </message>
    <message>
        <source>Lists what you have stored: waypoints, tracks or routes, as chosen in the main menu.</source>
        <translation>Viser det du har lagret: merker, spor eller ruter, som valgt i hovedmenyen.</translation>
    </message>
    <message>
        <source>Closes this panel and goes back to the chart.</source>
        <translation>Lukker dette panelet og går tilbake til kartet.</translation>
    </message>
    <message>
        <source>Tick to find the waypoints of this type.</source>
        <translation>Kryss av for å finne merker av denne typen.</translation>
    </message>
    <message>
        <source>Ticks all the types.</source>
        <translation>Krysser av for alle typene.</translation>
    </message>
    <message>
        <source>Clears all the ticks.</source>
        <translation>Fjerner alle kryssene.</translation>
    </message>
    <message>
        <source>Changes the list of words that the three boxes offer.</source>
        <translation>Endrer listen med ord som de tre feltene tilbyr.</translation>
    </message>
    <message>
        <source>Choose or type a word to look for in the waypoints&apos; texts.</source>
        <translation>Velg eller skriv et ord å lete etter i merkenes tekster.</translation>
    </message>
    <message>
        <source>Empties the three keywords.</source>
        <translation>Tømmer de tre søkeordene.</translation>
    </message>
    <message>
        <source>Runs a search that you have saved.</source>
        <translation>Kjører et søk du har lagret.</translation>
    </message>
    <message>
        <source>Saves this search under a name.</source>
        <translation>Lagrer dette søket med et navn.</translation>
    </message>
    <message>
        <source>Deletes the chosen saved search. No waypoint is deleted.</source>
        <translation>Sletter det valgte lagrede søket. Ingen merker slettes.</translation>
    </message>
    <message>
        <source>Shows or hides the search by type and keyword.</source>
        <translation>Viser eller skjuler søket etter type og søkeord.</translation>
    </message>
    <message>
        <source>Measures the distances from the boat.</source>
        <translation>Måler avstandene fra båten.</translation>
    </message>
    <message>
        <source>Measures the distances from the middle of the chart.</source>
        <translation>Måler avstandene fra midten av kartet.</translation>
    </message>
    <message>
        <source>How far away to look for waypoints.</source>
        <translation>Hvor langt unna det skal letes etter merker.</translation>
    </message>
    <message>
        <source>Looks for the waypoints that fit all that is chosen here.</source>
        <translation>Leter etter merkene som passer til alt som er valgt her.</translation>
    </message>
    <message>
        <source>Puts the nearest waypoint first.</source>
        <translation>Setter det nærmeste merket først.</translation>
    </message>
    <message>
        <source>Sorts the waypoints by name.</source>
        <translation>Sorterer merkene etter navn.</translation>
    </message>
    <message>
        <source>Click a waypoint to see it on the chart. Hold Ctrl or Shift to choose several.</source>
        <translation>Klikk på et merke for å se det i kartet. Hold Ctrl eller Shift nede for å velge flere.</translation>
    </message>
    <message>
        <source>Moves the chart to the chosen waypoint.</source>
        <translation>Flytter kartet til det valgte merket.</translation>
    </message>
    <message>
        <source>Makes a direct route from the boat to the chosen waypoint.</source>
        <translation>Lager en direkterute fra båten til det valgte merket.</translation>
    </message>
    <message>
        <source>Opens the chosen waypoint for changes.</source>
        <translation>Åpner det valgte merket for endring.</translation>
    </message>
    <message>
        <source>Writes the chosen waypoints as GPX, for another plotter.</source>
        <translation>Skriver de valgte merkene som GPX, til bruk i en annen plotter.</translation>
    </message>
    <message>
        <source>Asks whether to delete the chosen waypoints.</source>
        <translation>Spør om du vil slette de valgte merkene.</translation>
    </message>
    <message>
        <source>Write one keyword on each line.</source>
        <translation>Skriv ett søkeord på hver linje.</translation>
    </message>
    <message>
        <source>Saves the keywords.</source>
        <translation>Lagrer søkeordene.</translation>
    </message>
    <message>
        <source>Leaves the keywords as they were.</source>
        <translation>Lar søkeordene være som de var.</translation>
    </message>
    <message>
        <source>Asks whether to stop sending steering data to the autopilot.</source>
        <translation>Spør om du vil slutte å sende styredata til autopiloten.</translation>
    </message>
    <message>
        <source>The speed in knots that the times are worked out from.</source>
        <translation>Farten i knop som tidene regnes ut med.</translation>
    </message>
    <message>
        <source>The distance and the time to this route point.</source>
        <translation>Avstanden og tiden til dette rutepunktet.</translation>
    </message>
    <message>
        <source>Lists only the routes that have a point in the chart view.</source>
        <translation>Viser bare rutene som har et punkt i kartutsnittet.</translation>
    </message>
    <message>
        <source>Lists all your routes.</source>
        <translation>Viser alle rutene dine.</translation>
    </message>
    <message>
        <source>Makes the chosen route the one that you follow.</source>
        <translation>Gjør den valgte ruten til den du følger.</translation>
    </message>
    <message>
        <source>Gives the chosen route a new name.</source>
        <translation>Gir den valgte ruten nytt navn.</translation>
    </message>
    <message>
        <source>Writes the chosen routes as GPX, for another plotter.</source>
        <translation>Skriver de valgte rutene som GPX, til bruk i en annen plotter.</translation>
    </message>
    <message>
        <source>Joins two routes into a new one.</source>
        <translation>Slår to ruter sammen til en ny.</translation>
    </message>
    <message>
        <source>Asks whether to delete the chosen routes.</source>
        <translation>Spør om du vil slette de valgte rutene.</translation>
    </message>
    <message>
        <source>Click a route, and then a button. Hold Ctrl or Shift to choose several.</source>
        <translation>Klikk på en rute, og deretter på en knapp. Hold Ctrl eller Shift nede for å velge flere.</translation>
    </message>
    <message>
        <source>Takes the one chosen in the list as the first of the two.</source>
        <translation>Bruker den som er valgt i listen, som den første av de to.</translation>
    </message>
    <message>
        <source>Takes the one chosen in the list as the second, and joins the two.</source>
        <translation>Bruker den som er valgt i listen, som den andre, og slår de to sammen.</translation>
    </message>
    <message>
        <source>Stops without joining anything.</source>
        <translation>Avbryter uten å slå sammen noe.</translation>
    </message>
    <message>
        <source>Keeps this route, and lets you adjust its points.</source>
        <translation>Beholder denne ruten, og lar deg justere punktene.</translation>
    </message>
    <message>
        <source>Follows the track more closely, with more route points.</source>
        <translation>Følger sporet tettere, med flere rutepunkter.</translation>
    </message>
    <message>
        <source>Uses fewer route points.</source>
        <translation>Bruker færre rutepunkter.</translation>
    </message>
    <message>
        <source>Your saved tracks. Hold Ctrl or Shift to choose several.</source>
        <translation>Dine lagrede spor. Hold Ctrl eller Shift nede for å velge flere.</translation>
    </message>
    <message>
        <source>Draws the chosen track on the chart.</source>
        <translation>Tegner det valgte sporet i kartet.</translation>
    </message>
    <message>
        <source>Plays the chosen voyage back on the chart.</source>
        <translation>Spiller av den valgte seilasen i kartet.</translation>
    </message>
    <message>
        <source>Makes a route along the chosen track.</source>
        <translation>Lager en rute langs det valgte sporet.</translation>
    </message>
    <message>
        <source>Joins two tracks into a new one.</source>
        <translation>Slår to spor sammen til et nytt.</translation>
    </message>
    <message>
        <source>Asks whether to delete the chosen tracks.</source>
        <translation>Spør om du vil slette de valgte sporene.</translation>
    </message>
    <message>
        <source>Click an entry, and then OK.</source>
        <translation>Klikk på en linje, og deretter på OK.</translation>
    </message>
    <message>
        <source>The speed of the replay, from slow to fast.</source>
        <translation>Farten på avspillingen, fra sakte til fort.</translation>
    </message>
    <message>
        <source>Starts the replay.</source>
        <translation>Starter avspillingen.</translation>
    </message>
    <message>
        <source>Pauses the replay, or goes on with it.</source>
        <translation>Setter avspillingen på pause, eller fortsetter den.</translation>
    </message>
    <message>
        <source>Plays the voyage backwards.</source>
        <translation>Spiller seilasen baklengs.</translation>
    </message>
    <message>
        <source>Ends the replay.</source>
        <translation>Avslutter avspillingen.</translation>
    </message>
    <message>
        <source>Shows more of the chart in this direction.</source>
        <translation>Viser mer av kartet i denne retningen.</translation>
    </message>
    <message>
        <source>Moves the chart to the place that the replay has reached.</source>
        <translation>Flytter kartet dit avspillingen har kommet.</translation>
    </message>
    <message>
        <source>The track and the logbook are being recorded. Click for their menu.</source>
        <translation>Sporet og loggboken føres nå. Klikk for å åpne menyen.</translation>
    </message>
    <message>
        <source>Opens the logbook of this voyage.</source>
        <translation>Åpner loggboken for denne seilasen.</translation>
    </message>
    <message>
        <source>Makes a logbook entry with a note of your own.</source>
        <translation>Lager en innføring i loggboken med ditt eget notat.</translation>
    </message>
    <message>
        <source>Stops recording the track and the logbook.</source>
        <translation>Stopper føringen av spor og loggbok.</translation>
    </message>
    <message>
        <source>Hides the logbook. A recording goes on.</source>
        <translation>Skjuler loggboken. En logging som pågår, fortsetter.</translation>
    </message>
    <message>
        <source>Click an entry to see its details and change its note.</source>
        <translation>Klikk på en innføring for å se detaljene og endre notatet.</translation>
    </message>
    <message>
        <source>Prints this logbook. Without a default printer it becomes a PDF file.</source>
        <translation>Skriver ut denne loggboken. Uten standardskriver blir den en PDF-fil.</translation>
    </message>
    <message>
        <source>Writes this logbook as a CSV file, for a spreadsheet.</source>
        <translation>Skriver denne loggboken som en CSV-fil, til bruk i regneark.</translation>
    </message>
    <message>
        <source>Shows the previous logbook.</source>
        <translation>Viser forrige loggbok.</translation>
    </message>
    <message>
        <source>Shows the next logbook.</source>
        <translation>Viser neste loggbok.</translation>
    </message>
    <message>
        <source>Lists all your logbooks.</source>
        <translation>Viser listen over alle loggbøkene dine.</translation>
    </message>
    <message>
        <source>The minutes between the automatic entries.</source>
        <translation>Minuttene mellom de automatiske innføringene.</translation>
    </message>
    <message>
        <source>Your note on this entry.</source>
        <translation>Ditt notat til denne innføringen.</translation>
    </message>
    <message>
        <source>Deletes this entry&apos;s note.</source>
        <translation>Sletter notatet til denne innføringen.</translation>
    </message>
    <message>
        <source>Saves this entry&apos;s note.</source>
        <translation>Lagrer notatet til denne innføringen.</translation>
    </message>
    <message>
        <source>Without a wind instrument you can type the wind here.</source>
        <translation>Uten vindmåler kan du skrive inn vinden her.</translation>
    </message>
    <message>
        <source>Writes the entry into the logbook.</source>
        <translation>Skriver innføringen i loggboken.</translation>
    </message>
    <message>
        <source>Drops the entry.</source>
        <translation>Forkaster innføringen.</translation>
    </message>
    <message>
        <source>Point here to choose the time that tides and currents are shown for.</source>
        <translation>Pek her for å velge tidspunktet tidevann og strøm vises for.</translation>
    </message>
    <message>
        <source>The date and time of the prediction.</source>
        <translation>Dato og klokkeslett for beregningen.</translation>
    </message>
    <message>
        <source>Predicts again for the time that you have chosen.</source>
        <translation>Beregner på nytt for tiden du har valgt.</translation>
    </message>
    <message>
        <source>The predicted height of the tide, from the chosen time on.</source>
        <translation>Beregnet tidevannshøyde fra det valgte tidspunktet.</translation>
    </message>
    <message>
        <source>The predicted direction and strength of the current.</source>
        <translation>Beregnet retning og styrke for strømmen.</translation>
    </message>
    <message>
        <source>Plus when your time is ahead of UTC, minus when it is behind.</source>
        <translation>Pluss når din tid ligger foran UTC, minus når den ligger bak.</translation>
    </message>
    <message>
        <source>The difference between your local time and UTC.</source>
        <translation>Forskjellen mellom din lokale tid og UTC.</translation>
    </message>
    <message>
        <source>Saves the difference. Tides and currents are then given in that time.</source>
        <translation>Lagrer forskjellen. Tidevann og strøm oppgis deretter i den tiden.</translation>
    </message>
    <message>
        <source>Closes the window without saving.</source>
        <translation>Lukker vinduet uten å lagre.</translation>
    </message>
    <message>
        <source>Shows another of the chart&apos;s objects at this place.</source>
        <translation>Viser et annet av kartets objekter på dette stedet.</translation>
    </message>
    <message>
        <source>Click a port to see it on the chart.</source>
        <translation>Klikk på en havn for å se den i kartet.</translation>
    </message>
    <message>
        <source>The port&apos;s services. Click a blue one for its details.</source>
        <translation>Havnens tjenester. Klikk på en blå for å se detaljene.</translation>
    </message>
    <message>
        <source>Choose a photo of the port, and display it.</source>
        <translation>Velg et foto av havnen, og vis det.</translation>
    </message>
    <message>
        <source>Click a link to follow it.</source>
        <translation>Klikk på en lenke for å følge den.</translation>
    </message>
    <message>
        <source>Hold an arrow button, or use the arrow keys, to see more of the photo.</source>
        <translation>Hold en pilknapp nede, eller bruk piltastene, for å se mer av fotoet.</translation>
    </message>
    <message>
        <source>LEFT DRAG
Move picture with mouse

LEFT CLICK
Zoom IN

RIGHT CLICK
Zoom OUT</source>
        <translation>VENSTRE_DRA
Flytte bildet med musen.

VENSTRE_KLIKK
Forstørre bildet

HØYRE_KLIKK
Forminske bildet</translation>
    </message>
    <message>
        <source>Shows this one of the waypoint&apos;s pictures.</source>
        <translation>Viser dette av merkets bilder.</translation>
    </message>
    <message>
        <source>Brings the list of pictures back.</source>
        <translation>Henter fram bildelisten igjen.</translation>
    </message>
    <message>
        <source>Choose a subject. Most settings take effect at once.</source>
        <translation>Velg et emne. De fleste innstillingene virker med en gang.</translation>
    </message>
    <message>
        <source>Draws the chart in the international colors and symbols.</source>
        <translation>Tegner kartet med internasjonale farger og symboler.</translation>
    </message>
    <message>
        <source>Draws the chart in the American colors and symbols.</source>
        <translation>Tegner kartet med amerikanske farger og symboler.</translation>
    </message>
    <message>
        <source>The unit of the depths on the chart.</source>
        <translation>Enheten for dybdene i kartet.</translation>
    </message>
    <message>
        <source>Shows where north is while the chart is turned course up.</source>
        <translation>Viser hvor nord er når kartet står med kursen opp.</translation>
    </message>
    <message>
        <source>Shows the magnifier only while you hold the right mouse button on the chart.</source>
        <translation>Viser kartlupen bare mens du holder høyre museknapp nede i kartet.</translation>
    </message>
    <message>
        <source>Shows the steering compass in the place of the first data box.</source>
        <translation>Viser styrekompasset på plassen til den første databoksen.</translation>
    </message>
    <message>
        <source>Shows how fast you close on the next route point.</source>
        <translation>Viser hvor fort du nærmer deg neste rutepunkt.</translation>
    </message>
    <message>
        <source>Warns when the boat is farther from the route line than the safety margin.</source>
        <translation>Varsler når båten er lenger fra rutelinjen enn sikkerhetsmarginen.</translation>
    </message>
    <message>
        <source>How far the boat may lie to either side of the route line.</source>
        <translation>Hvor langt båten kan ligge til hver side av rutelinjen.</translation>
    </message>
    <message>
        <source>Draws the safety margins along the route while you edit it.</source>
        <translation>Tegner sikkerhetsmarginene langs ruten mens du redigerer den.</translation>
    </message>
    <message>
        <source>The autopilot&apos;s port and sentences.</source>
        <translation>Autopilotens port og setninger.</translation>
    </message>
    <message>
        <source>The AIS receiver&apos;s port and the limits of the collision alarm.</source>
        <translation>AIS-mottakerens port og grensene for kollisjonsalarmen.</translation>
    </message>
    <message>
        <source>The echo sounder&apos;s unit and the depth warning.</source>
        <translation>Ekkoloddets enhet og dybdevarselet.</translation>
    </message>
    <message>
        <source>The port that the autopilot is connected to.</source>
        <translation>Porten autopiloten er koblet til.</translation>
    </message>
    <message>
        <source>Sends the steering data out on the port of the GPS.</source>
        <translation>Sender styredataene ut på GPS-ens port.</translation>
    </message>
    <message>
        <source>The speed of the port. NMEA 0183 uses 4800.</source>
        <translation>Portens hastighet. NMEA 0183 bruker 4800.</translation>
    </message>
    <message>
        <source>Change this only if the device&apos;s manual says so. Red means that it is not the standard value.</source>
        <translation>Endre dette bare hvis enhetens håndbok sier det. Rødt betyr at verdien ikke er standard.</translation>
    </message>
    <message>
        <source>Sets 4800 baud, no parity, 8 data bits and 1 stop bit.</source>
        <translation>Setter 4800 baud, ingen paritet, 8 databiter og 1 stoppbit.</translation>
    </message>
    <message>
        <source>Sends this NMEA sentence. The autopilot&apos;s manual tells which it needs.</source>
        <translation>Sender denne NMEA-setningen. Autopilotens håndbok forteller hvilke den trenger.</translation>
    </message>
    <message>
        <source>Also passes the position from the GPS on to the autopilot.</source>
        <translation>Sender også posisjonen fra GPS-en videre til autopiloten.</translation>
    </message>
    <message>
        <source>Asks you to check the route before the autopilot starts.</source>
        <translation>Ber deg kontrollere ruten før autopiloten starter.</translation>
    </message>
    <message>
        <source>Confirms the settings, and goes on to start the autopilot.</source>
        <translation>Bekrefter innstillingene, og går videre med å starte autopiloten.</translation>
    </message>
    <message>
        <source>The port that the AIS receiver is connected to; 0 for none.</source>
        <translation>Porten AIS-mottakeren er koblet til; 0 for ingen.</translation>
    </message>
    <message>
        <source>Listens for an AIS receiver on the chosen port.</source>
        <translation>Lytter etter en AIS-mottaker på den valgte porten.</translation>
    </message>
    <message>
        <source>A moving vessel that will pass closer than this gives an alarm.</source>
        <translation>Et fartøy i fart som vil passere nærmere enn dette, gir alarm.</translation>
    </message>
    <message>
        <source>A target that lies still gives an alarm if you will pass it closer than this.</source>
        <translation>Et mål som ligger stille, gir alarm hvis du vil passere nærmere enn dette.</translation>
    </message>
    <message>
        <source>How long before the closest approach the alarm comes.</source>
        <translation>Hvor lenge før nærmeste passering alarmen kommer.</translation>
    </message>
    <message>
        <source>The unit that the two distances are shown in.</source>
        <translation>Enheten de to avstandene vises i.</translation>
    </message>
    <message>
        <source>Moves each vessel on the chart on between its reports, by its course and speed. The alarm always does.</source>
        <translation>Flytter hvert fartøy i kartet mellom meldingene, etter kursen og farten det har. Alarmen gjør det alltid.</translation>
    </message>
    <message>
        <source>The nine digits of your own transponder, so that your boat is not taken for another vessel.</source>
        <translation>De ni sifrene til din egen transponder, slik at båten din ikke blir tatt for et annet fartøy.</translation>
    </message>
    <message>
        <source>The unit of the echo sounder&apos;s depth and of the depth warning.</source>
        <translation>Enheten for ekkoloddets dybde og for dybdevarselet.</translation>
    </message>
    <message>
        <source>Warns when less than the warning depth is measured.</source>
        <translation>Varsler når det måles mindre enn varseldybden.</translation>
    </message>
    <message>
        <source>The depth at which the warning comes, counted from the sounder&apos;s transducer. An offset that is set in the sounder doesn&apos;t count.</source>
        <translation>Dybden varselet kommer ved, regnet fra loddets svinger. En korreksjon som er stilt inn på loddet, regnes ikke med.</translation>
    </message>
    <message>
        <source>Draws a line along the compass heading. It needs a compass.</source>
        <translation>Tegner en linje langs kompasskursen. Det krever et kompass.</translation>
    </message>
    <message>
        <source>Draws the boat&apos;s hull. Without it the boat is a ring. The course line stays.</source>
        <translation>Tegner båtens skrog. Uten det er båten en ring. Kurslinjen blir stående.</translation>
    </message>
    <message>
        <source>Draws rings at even distances round the boat.</source>
        <translation>Tegner ringer med jevn avstand rundt båten.</translation>
    </message>
    <message>
        <source>Draws a line through the boat, square to its course.</source>
        <translation>Tegner en linje gjennom båten, på tvers av kursen.</translation>
    </message>
    <message>
        <source>Draws the wind as an arrow at the boat. It needs wind data.</source>
        <translation>Tegner vinden som en pil ved båten. Det krever vinddata.</translation>
    </message>
    <message>
        <source>Shows a dial with the apparent and the true wind. It needs wind data.</source>
        <translation>Viser en skive med relativ og sann vind. Det krever vinddata.</translation>
    </message>
    <message>
        <source>Chooses this line&apos;s color.</source>
        <translation>Velger fargen på denne linjen.</translation>
    </message>
    <message>
        <source>This line&apos;s width, in pixels.</source>
        <translation>Bredden på denne linjen, i piksler.</translation>
    </message>
    <message>
        <source>Gives the line this color.</source>
        <translation>Gir linjen denne fargen.</translation>
    </message>
    <message>
        <source>The distance between the range rings.</source>
        <translation>Avstanden mellom avstandsringene.</translation>
    </message>
    <message>
        <source>How many range rings are drawn.</source>
        <translation>Hvor mange avstandsringer som tegnes.</translation>
    </message>
    <message>
        <source>The simulated boat&apos;s speed, in knots.</source>
        <translation>Den simulerte båtens fart, i knop.</translation>
    </message>
    <message>
        <source>The speed of the simulated apparent wind.</source>
        <translation>Styrken på den simulerte relative vinden.</translation>
    </message>
    <message>
        <source>The simulated apparent wind&apos;s angle off the bow.</source>
        <translation>Den simulerte relative vindens vinkel fra baugen.</translation>
    </message>
    <message>
        <source>The side that the simulated wind comes from.</source>
        <translation>Siden den simulerte vinden kommer fra.</translation>
    </message>
    <message>
        <source>The units of long and of short distances.</source>
        <translation>Enhetene for lange og korte avstander.</translation>
    </message>
    <message>
        <source>Gives courses and bearings from true north.</source>
        <translation>Oppgir kurser og peilinger rettvisende.</translation>
    </message>
    <message>
        <source>Gives courses and bearings from magnetic north, as a compass without deviation shows them.</source>
        <translation>Oppgir kurser og peilinger magnetisk, slik et kompass uten deviasjon viser dem.</translation>
    </message>
    <message>
        <source>The unit of wind speeds.</source>
        <translation>Enheten for vindstyrke.</translation>
    </message>
    <message>
        <source>Shows times with AM and PM.</source>
        <translation>Viser klokkeslett med AM og PM. Virker bare på engelsk.</translation>
    </message>
    <message>
        <source>Plays small sounds when you work the program.</source>
        <translation>Spiller små lyder når du bruker programmet.</translation>
    </message>
    <message>
        <source>Shows a button that lets a finger act as the right mouse button.</source>
        <translation>Viser en knapp som lar en finger virke som høyre museknapp.</translation>
    </message>
    <message>
        <source>Shows the warning and terms of use at the start again.</source>
        <translation>Viser advarselen og bruksbetingelsene ved oppstart igjen.</translation>
    </message>
    <message>
        <source>The port that the GPS is connected to.</source>
        <translation>Porten GPS-en er koblet til.</translation>
    </message>
    <message>
        <source>Reads the GPS only, and does not look for depth, wind, log or compass data.</source>
        <translation>Leser bare GPS-en, og leter ikke etter data fra ekkolodd, vindmåler, logg eller kompass.</translation>
    </message>
    <message>
        <source>Holds the text below still, or lets it run again.</source>
        <translation>Holder teksten nedenfor i ro, eller lar den gå videre.</translation>
    </message>
    <message>
        <source>The sentences as they come from the port.</source>
        <translation>Setningene slik de kommer fra porten.</translation>
    </message>
    <message>
        <source>Starts recording the track and the logbook whenever Zarvo starts.</source>
        <translation>Starter føring av spor og loggbok hver gang Zarvo starter.</translation>
    </message>
    <message>
        <source>Hold the mouse button here to rename this type of waypoint.</source>
        <translation>Hold museknappen nede her for å gi denne merketypen nytt navn.</translation>
    </message>
    <message>
        <source>The size of the waypoints&apos; symbols.</source>
        <translation>Størrelsen på merkenes symboler.</translation>
    </message>
    <message>
        <source>Welcome to Zarvo</source>
        <translation>Velkommen til Zarvo</translation>
    </message>
    <message>
        <source>Without a chart card you are on a demo chart, in a simulated boat that sails a route by itself. That is the place to try things as you read.

The demo chart is not for navigation.

Left click this page for the next one, right click for the one before. By keys, go to &lt; or &gt; with Tab, and press Enter. X closes the tutorial, and Show Tutorial in the Help menu opens it again.

If you get lost, press Esc.</source>
        <translation>Uten kartbrikke er du i et demokart, i en simulert båt som følger en rute av seg selv. Der kan du trygt prøve deg fram mens du leser.

Demokartet skal ikke brukes til navigasjon.

Venstreklikk på denne siden for å bla fram, høyreklikk for å bla tilbake. Med tastene går du til &lt; eller &gt; med Tab, og trykker Enter. X lukker ABC-en, og Vis ABC i Hjelp-menyen åpner den igjen.

Går du deg vill, trykker du Esc.</translation>
    </message>
    <message>
        <source>Moving about the chart</source>
        <translation>Slik flytter du deg i kartet</translation>
    </message>
    <message>
        <source>Drag with the left mouse button to move the chart. While your boat is in sight, the chart soon goes back to her.

Zoom with the + and - at the top, or with Page Up and Page Down.

Hold the right button for a closer look at a place. The chart goes back when you let go.

Find boat, or Backspace, takes you to your boat.

Space clears all panels off the chart until you move the mouse.</source>
        <translation>Dra med venstre museknapp for å flytte kartet. Så lenge båten er i syne, går kartet snart tilbake til den.

Zoom med + og - øverst, eller med Page Up og Page Down.

Hold høyre knapp nede for å se nærmere på et sted. Kartet går tilbake når du slipper.

Finn båten, eller Backspace, tar deg til båten.

Mellomromstasten fjerner alle paneler fra kartet til du flytter musen.</translation>
    </message>
    <message>
        <source>The main menu</source>
        <translation>Hovedmenyen</translation>
    </message>
    <message>
        <source>Move the mouse to the right edge of the screen, or press Shift+M. The menu opens in the place of the data boxes.

Click an entry, or press its underlined letter.

Move the mouse back to the chart to close the menu.</source>
        <translation>Flytt musen til høyre kant av skjermen, eller trykk Shift+M. Menyen åpnes der databoksene står.

Klikk på et valg, eller trykk på den understrekede bokstaven.

Flytt musen tilbake til kartet for å lukke menyen.</translation>
    </message>
    <message>
        <source>Menus on the chart</source>
        <translation>Menyer i kartet</translation>
    </message>
    <message>
        <source>Right click the chart for the icon menu. It zooms, moves the chart, finds the boat, and makes a waypoint or gives information at the place that you clicked.

Left click your boat, a waypoint or a route point for a menu of its own.

These menus close when you move the mouse away.

On a touch screen, tick Touch screen Right-Click in Settings, Other. While the button RIGHT is yellow, a touch of the chart is a right click.</source>
        <translation>Høyreklikk i kartet for å få ikonmenyen. Den zoomer, flytter kartet, finner båten, og lager et merke eller gir informasjon der du klikket.

Venstreklikk på båten, et merke eller et rutepunkt for å få en egen meny for det.

Disse menyene lukkes når du flytter musen bort.

På en berøringsskjerm krysser du av for Touch screen - HøyreKlikk under Innstillinger, Diverse. Mens knappen RIGHT er gul, er et trykk i kartet et høyreklikk.</translation>
    </message>
    <message>
        <source>The tool panels</source>
        <translation>Verktøypanelene</translation>
    </message>
    <message>
        <source>Point at TOOL PANELS at the top left, and then at one of its tabs.

Chart has the zoom levels, and two switches: for the most view ahead of the boat (F2), and for north up or course up (F3).

A tool that is on is orange.</source>
        <translation>Pek på TOOL PANELS øverst til venstre, og deretter på en av fanene.

Kart har zoomnivåene, og to brytere: for mest mulig utsikt foran båten (F2), og for nord opp eller kurs opp (F3).

Et verktøy som er på, er oransje.</translation>
    </message>
    <message>
        <source>Show and hide</source>
        <translation>Vis og skjul</translation>
    </message>
    <message>
        <source>The Show tab switches things on the chart on and off: waypoints, the route, tides, the range bar and more.

Cursor Position tells the distance, time and bearing from the boat to the place that you point at.</source>
        <translation>Fanen Vis slår ting i kartet på og av: merker, ruten, tidevann, målestokken med mer.

Mus-panelet viser avstand, tid og peiling fra båten til stedet du peker på.</translation>
    </message>
    <message>
        <source>The Find tab lists the chart&apos;s ports, and your own tracks, waypoints and routes.

Click a port in the list to see it on the chart.

Waypoints and routes can be written as GPX files there, for another plotter.</source>
        <translation>Fanen Finn viser havnene i kartet, og dine egne spor, merker og ruter.

Klikk på en havn i listen for å se den i kartet.

Der kan merker og ruter også skrives som GPX-filer, til bruk i en annen plotter.</translation>
    </message>
    <message>
        <source>The function keys</source>
        <translation>Funksjonstastene</translation>
    </message>
    <message>
        <source>Point at the chart&apos;s bottom right corner to open their bar, or press the keys themselves.

F1  Mouse help
F2  View ahead
F3  North up or course up
F4  Texts on the chart
F5  Light sectors
F6  Chart boundaries
F7  The route
F8  Waypoints
F9  Range rings
F10  Screen dimmer
F11  Sound effects
F12  Chart in full width</source>
        <translation>Pek på kartets nederste høyre hjørne for å åpne raden, eller trykk på tastene.

F1  Mushjelp
F2  Utsikt forover
F3  Nord opp eller kurs opp
F4  Tekster i kartet
F5  Fyrsektorer
F6  Kartrammer
F7  Ruten
F8  Merker
F9  Avstandsringer
F10  Skjermdimmer
F11  Lydeffekter
F12  Kart i full bredde</translation>
    </message>
    <message>
        <source>What is that?</source>
        <translation>Hva er det?</translation>
    </message>
    <message>
        <source>Hold the left mouse button still on open water, a wreck, or the foot of a buoy or light. A window tells what the chart holds there. On a harbour, the anchor in a blue disc, it lists the services.

When there are several objects, the arrows step through them.

Move the mouse back to the chart to close the window.</source>
        <translation>Hold venstre museknapp nede og i ro på åpent vann, et vrak, eller foten av en bøye eller et fyr. Et vindu forteller hva kartet inneholder der. På en havn, ankeret i en blå sirkel, viser det tjenestene.

Er det flere objekter, blar du mellom dem med pilene.

Flytt musen tilbake til kartet for å lukke vinduet.</translation>
    </message>
    <message>
        <source>More or less detail</source>
        <translation>Flere eller færre detaljer</translation>
    </message>
    <message>
        <source>The chart has five layer sets, each with its own choice of details. Press Shift+1 to Shift+5, or click 1 to 5 in the bar at the bottom right. This tutorial covers the bar, and Layer Tool in the Show tab switches it on and off.

Edit chooses what the present set shows, and the safety depth.

A danger that you have hidden is still there. Zoom in, with all details on, before you pass close.</source>
        <translation>Kartet har fem visninger, hver med sitt utvalg av detaljer. Trykk Shift+1 til Shift+5, eller klikk på 1 til 5 i raden nederst til høyre. Denne ABC-en dekker raden, og Kartvisningspanel under Vis slår den på og av.

Rediger velger hva visningen skal ha med, og sikkerhetsdybden.

En fare du har skjult, er der fortsatt. Zoom inn, med alle detaljer på, før du går nær.</translation>
    </message>
    <message>
        <source>Bearings and distances</source>
        <translation>Peilinger og avstander</translation>
    </message>
    <message>
        <source>Drag with the right mouse button to measure a bearing and a distance.

Drag on from the last point to add a leg. The panel that opens can show the times, or make a route of the legs.

For cross bearings, drag from a landmark, and then from another. You can take three.

Close bearings takes them off the chart.</source>
        <translation>Dra med høyre museknapp for å måle peiling og avstand.

Dra videre fra siste punkt for å legge til en etappe. Panelet som åpnes, kan vise tidene eller lage en rute av etappene.

For krysspeiling drar du fra et landemerke, og så fra et annet. Du kan ta tre.

Lukk peilinger fjerner dem fra kartet.</translation>
    </message>
    <message>
        <source>Tides and currents</source>
        <translation>Tidevann og strøm</translation>
    </message>
    <message>
        <source>Switch Tide / Current on in the Show tab. The chart marks tide stations with a T and current stations with a C.

Hold the left mouse button on a T for the day&apos;s table, with high and low water. The first time, Zarvo asks how far the PC&apos;s clock is from UTC. Change that in Chart, Tide and Current.

Point at the green panel at the bottom left to choose a day and an hour. Hold the left mouse button on CLICK AND HOLD to see the currents, the right one to see the heights at that time.

The demo chart&apos;s stations are invented.</source>
        <translation>Slå på Tidevann / strøm under Vis. Kartet markerer tidevannsstasjoner med T og strømstasjoner med C.

Hold venstre museknapp nede på en T for å få dagens tabell, med høyvann og lavvann. Første gang spør Zarvo hvor langt PC-ens klokke er fra UTC. Det endrer du i kartmenyen.

Pek på det grønne panelet nederst til venstre for å velge dag og time. Hold venstre museknapp nede på KLIKK OG HOLD for å se strømmen, høyre for å se høydene på det tidspunktet.

Stasjonene i demokartet er oppdiktet.</translation>
    </message>
    <message>
        <source>The simulator</source>
        <translation>Simulatoren</translation>
    </message>
    <message>
        <source>Without a GPS the boat is simulated. It follows the active route, and sails it back again at the end.

Set its speed, and a wind, in Settings, Simulator.

To put it somewhere else, click Move boat at the top, or point at the place and press Shift+P.

Use DR ? starts dead reckoning, in which you set the course and the speed yourself.</source>
        <translation>Uten GPS er båten simulert. Den følger den aktive ruten, og seiler den tilbake når den er framme.

Fart og vind setter du under Innstillinger, Simulator.

For å sette båten et annet sted klikker du Flytt båten øverst, eller peker på stedet og trykker Shift+P.

Bruke bestikk? starter bestikk, der du setter kurs og fart selv.</translation>
    </message>
    <message>
        <source>The anchor watch</source>
        <translation>Ankervakten</translation>
    </message>
    <message>
        <source>Choose Chart, Anchor Watch in the main menu. Set the radius to the length of your cable and your boat, with a margin, and press Start as the anchor goes down. To see the circle, zoom in to 1/8 and click Find boat.

The alarm sounds when the boat stays outside the circle. Filter is how long it may do so first.

Try it in the simulator: the boat sails on, so the alarm comes within a minute. STOP silences it, and asks whether to end the watch.

Make sure that you can hear it from your berth. The watch goes on after a power cut, but is off after Zarvo was closed.</source>
        <translation>Velg Kart, Ankervakt i hovedmenyen. Sett radien til lengden av ankertauet og båten, med litt margin, og trykk Start idet ankeret går. For å se sirkelen zoomer du inn til 1/8 og klikker Finn båten.

Alarmen går når båten blir liggende utenfor sirkelen. Filter er hvor lenge den først kan gjøre det.

Prøv i simulatoren: Båten seiler videre, så alarmen kommer innen et minutt. STOPP slår den av og spør om du vil avslutte vakten.

Sørg for at du hører den fra køya. Vakten fortsetter etter et strømbrudd, men er av når Zarvo har vært lukket.</translation>
    </message>
    <message>
        <source>Man overboard</source>
        <translation>Mann over bord</translation>
    </message>
    <message>
        <source>Press the red MOB in the bottom left corner, and answer Yes: Zarvo marks where the boat was when you pressed it. It lets the autopilot go, and shows the course and the distance back. By keys, lead the mouse into the corner with the arrows, and press Enter.

Settings in its panel allows for drift, and for an alarm that was given late. The x ends the search.

Try it now, so that your hands know the way. In the simulator the boat stops: give it speed and course at the top right.</source>
        <translation>Trykk på det røde MOB i nederste venstre hjørne, og svar Ja: Zarvo markerer der båten var da du trykket. Autopiloten kobles ut, og du ser kurs og avstand tilbake. Med tastene fører du musen inn i hjørnet med pilene, og trykker Enter.

Innstillinger i panelet tar hensyn til drift, og til at alarmen ble gitt for sent. x avslutter søket.

Prøv nå, så du kan det når det gjelder. I simulatoren stopper båten: Gi den fart og kurs øverst til høyre.</translation>
    </message>
    <message>
        <source>At night</source>
        <translation>Om natten</translation>
    </message>
    <message>
        <source>F10 opens the screen dimmer. Choose a level from 0, the brightest, to 8, and click EXIT.

Esc brings the full brightness back.</source>
        <translation>F10 åpner skjermdimmeren. Velg et nivå fra 0, som er lysest, til 8, og klikk EXIT.

Esc gir full lysstyrke igjen.</translation>
    </message>
    <message>
        <source>Making a route</source>
        <translation>Lage en rute</translation>
    </message>
    <message>
        <source>Choose Route, New Route in the main menu, and left click the chart for the first route point.

Drag from the last point to add the next one, or point at the place and press Return.

Click EXIT route mode when you are done. Zarvo asks for a name and saves the route, and the simulated boat follows it.

Zarvo does not check the depth along a route. Look at every leg yourself.</source>
        <translation>Velg Ruter, Lag ny rute i hovedmenyen, og venstreklikk i kartet der første rutepunkt skal være.

Dra fra siste punkt for å legge til det neste, eller pek på stedet og trykk Enter.

Klikk AVSLUTT rutemodus når du er ferdig. Zarvo ber om et navn og lagrer ruten, og den simulerte båten følger den.

Zarvo kontrollerer ikke dybden langs ruten. Se over hver etappe selv.</translation>
    </message>
    <message>
        <source>Changing and following it</source>
        <translation>Endre og følge ruten</translation>
    </message>
    <message>
        <source>Shift+E opens the route for changes. Drag a point to move it (from the last one you draw a new leg), click a leg to insert a point, and right click a point to delete it.

Under way, Zarvo steers for the point with the double ring, and goes on to the next when you get there.

Left click a route point to make it the next one, or to rename it. Route Table in the Route menu gives courses, distances and times.</source>
        <translation>Shift+E åpner ruten for endring. Dra et punkt for å flytte det (fra det siste trekker du en ny etappe), klikk på en etappe for å sette inn et punkt, og høyreklikk på et punkt for å fjerne det.

Underveis styrer Zarvo mot punktet med dobbel ring, og går videre til neste når du er der.

Venstreklikk på et rutepunkt for å velge det som neste, eller gi det navn. Rute tabell i rutemenyen viser kurser, avstander og tider.</translation>
    </message>
    <message>
        <source>Going straight there</source>
        <translation>Rett fram til et sted</translation>
    </message>
    <message>
        <source>Drag from your boat to a place some way off, and let go. Answer Yes, and Zarvo makes a direct route to it, and asks whether the autopilot is to steer it. Shift+G does the same for the place that you point at.

For a waypoint, left click it and choose GoTo WP.

The direct route takes the place of the active one. Make sure that the way is clear.</source>
        <translation>Dra fra båten til et sted et stykke unna, og slipp. Svar Ja, så lager Zarvo en direkterute dit, og spør om autopiloten skal styre den. Shift+G gjør det samme for stedet du peker på.

For et merke venstreklikker du på det og velger Gå til Merke.

Direkteruten erstatter den aktive ruten. Forsikre deg om at det er klar vei.</translation>
    </message>
    <message>
        <source>Sailing by autopilot</source>
        <translation>Seile med autopilot</translation>
    </message>
    <message>
        <source>With a route active, choose the port and the sentences in Autopilot, Settings. OK also starts the autopilot; later, Autopilot, Start does.

Answer the questions, look at every leg, and click the button at the right. Put the autopilot in NMEA mode.

Zarvo may add a start point at the boat, and then asks for a name. OK overwrites the saved route. Cancel keeps it and goes on.

STOP at the bottom left, and Yes, ends the steering. So does the end of the route, or 20 seconds without a fix: take the helm.</source>
        <translation>Med en aktiv rute velger du port og setninger under Autopilot, Innstillinger. OK starter også autopiloten; senere gjør Autopilot, Start det.

Svar på spørsmålene, se over hver etappe, og klikk på knappen til høyre. Sett autopiloten i NMEA-modus.

Zarvo kan legge til et startpunkt ved båten, og ber da om et navn. OK overskriver den lagrede ruten. Avbryt beholder den og går videre.

STOP nederst til venstre, og Ja, avslutter styringen. Det gjør også rutens slutt, eller 20 sekunder uten posisjon: Ta roret.</translation>
    </message>
    <message>
        <source>Right click the chart and choose NEW WP, or point and press Shift+Q. Ctrl+Q lets you type a position.

Give the waypoint a name and a symbol, and click OK. With an alarm zone it warns you when the boat comes near.

Left click a waypoint to edit or delete it.</source>
        <translation>Høyreklikk i kartet og velg NYTT MERKE, eller pek og trykk Shift+Q. Med Ctrl+Q skriver du inn en posisjon.

Gi merket et navn og et symbol, og klikk OK. Med en alarmsone varsler det når båten kommer nær.

Venstreklikk på et merke for å endre eller slette det.</translation>
    </message>
    <message>
        <source>Choose Log, Start Track / Log in the main menu. Zarvo draws your track, keeps a logbook, and writes both to the disk as you sail.

Click Logbook at the top to read it, make an entry of your own, or stop. A track of under five minutes without an entry is not kept when you stop it.

Find Tracks in the Log menu shows an earlier voyage, replays it, or makes a route of it. Show Log Books opens its logbook, to print or export it.</source>
        <translation>Velg Logg, Start logging i hovedmenyen. Zarvo tegner sporet ditt, fører loggbok, og skriver begge deler til disken mens du seiler.

Klikk på Loggbok øverst for å lese den, lage en egen innføring eller stoppe. Et spor på under fem minutter uten innføring tas ikke vare på når du stopper det.

Finn seilas i loggmenyen viser en tidligere seilas, spiller den av eller lager en rute av den. Vis loggbøker åpner loggboken, så du kan skrive den ut eller eksportere den.</translation>
    </message>
    <message>
        <source>Other vessels</source>
        <translation>Andre fartøy</translation>
    </message>
    <message>
        <source>With an AIS receiver, Zarvo shows the vessels round you, each with a line along its course.

On the demo chart they are simulated. The AIS menu stops and starts that.

On board, choose the receiver&apos;s port in AIS, Settings. Press Check port with a vessel in range, and then SAVE AIS SETTINGS. Nothing is saved until the check has heard a vessel: in quiet water it says No AIS data, also of a sound receiver.

Not every vessel sends AIS. Keep a lookout.</source>
        <translation>Med en AIS-mottaker viser Zarvo fartøyene rundt deg, hvert med en linje langs kursen.

I demokartet er de simulert. Det stopper og starter du i AIS-menyen.

Om bord velger du mottakerens port under AIS, Innstillinger. Trykk Sjekk port med et fartøy innen rekkevidde, og så LAGRE INNSTILLINGER. Ingenting lagres før sjekken har hørt et fartøy: Uten trafikk finner den ingen AIS-data, selv om mottakeren er i orden.

Ikke alle fartøy sender AIS. Hold utkikk.</translation>
    </message>
    <message>
        <source>Watching a vessel</source>
        <translation>Følge med på et fartøy</translation>
    </message>
    <message>
        <source>Close this tutorial, and left click a vessel. The AIS Watch shows what it reports, and how close it will pass (CPA) and when (TCPA).

Right click a vessel to record its track.</source>
        <translation>Lukk denne ABC-en, og venstreklikk på et fartøy. AIS Watch viser hva det melder, hvor nær det vil passere (CPA) og når (TCPA).

Høyreklikk på et fartøy for å logge sporet.</translation>
    </message>
    <message>
        <source>The collision alarm</source>
        <translation>Kollisjonsalarmen</translation>
    </message>
    <message>
        <source>A vessel that will pass too close, too soon, turns red and gives an alarm. You set the limits in AIS, Settings. While the boat lies still, those for stationary targets hold for all below 2 knots.

Silence this AIS target, or any key, quiets it for that vessel only.

The alarm comes wherever you look on the chart, but not while the vessels are hidden by Hide AIS.</source>
        <translation>Et fartøy som snart vil passere for nær, blir rødt og gir alarm. Grensene setter du under AIS, Innstillinger. Når båten ligger stille, gjelder de for stillestående mål for alle under 2 knop.

Den gule knappen, eller en tast, slår av alarmen bare for dette fartøyet.

Alarmen går uansett hvor i kartet du ser, men ikke mens fartøyene er skjult med Skjul AIS.</translation>
    </message>
    <message>
        <source>The AIS tools</source>
        <translation>AIS-verktøyene</translation>
    </message>
    <message>
        <source>While vessels are shown, the tool panels have an AIS tab.

It switches the alarm&apos;s sound and the names on and off, and has a filter for busy waters. Without the sound, the alarm&apos;s window stays away, too.

The buttons 2 to 10 play the traffic that many minutes ahead.</source>
        <translation>Når fartøy vises, har verktøypanelene en AIS-fane.

Den slår alarmlyden og navnene på og av, og har et filter for farvann med mye trafikk. Uten lyden kommer heller ikke alarmvinduet.

Knappene 2 til 10 spiller av trafikken så mange minutter fram.</translation>
    </message>
    <message>
        <source>The data boxes</source>
        <translation>Databoksene</translation>
    </message>
    <message>
        <source>The column on the right shows your position, blue while it is good and red when it is not, and a set of data boxes.

There are eight sets. Left click the green name for the next, right click for the one before, and hold to rename the set.

With a GPS, click the clock to switch to UTC.</source>
        <translation>Kolonnen til høyre viser posisjonen din, blå når den er gyldig og rød når den ikke er det, og et sett databokser.

Det er åtte sett. Venstreklikk på det grønne navnet for neste, høyreklikk for forrige, og hold nede for å gi settet nytt navn.

Med GPS klikker du på klokken for å bytte til UTC.</translation>
    </message>
    <message>
        <source>Choosing what they show</source>
        <translation>Velge hva de viser</translation>
    </message>
    <message>
        <source>Right click a data box, or press Ctrl+D, and answer Yes.

Drag a quantity or a color onto the figures of a box. Right click a box to empty it.

SAVE CHANGES keeps the set, and CANCEL undoes what you did.

Cursor Position covers the two lowest boxes while the mouse is on the chart. The Show tab switches it off, and Esc on again.</source>
        <translation>Høyreklikk på en databoks, eller trykk Ctrl+D, og svar Ja.

Dra en verdi eller en farge til tallet i en boks. Høyreklikk på en boks for å tømme den.

LAGRE ENDRINGER beholder settet, og AVBRYT angrer det du gjorde.

Mus-panelet dekker de to nederste boksene mens musen er i kartet. Fanen Vis slår det av, og Esc slår det på igjen.</translation>
    </message>
    <message>
        <source>The settings</source>
        <translation>Innstillingene</translation>
    </message>
    <message>
        <source>Choose Settings in the main menu. The tutorial closes to make room.

Chart has the colors and the unit of depths, Graphics the lines round the boat, and Other the units of distance and wind, and true or magnetic courses.

Most changes take effect at once, and are kept when you quit.</source>
        <translation>Velg Innstillinger i hovedmenyen. ABC-en lukkes for å gi plass.

Kart har fargene og enheten for dybder, Grafikk har linjene rundt båten, og Diverse har enhetene for avstand og vind, og rettvisende eller magnetiske kurser.

De fleste endringene virker med en gang, og tas vare på når du avslutter.</translation>
    </message>
    <message>
        <source>Connecting a GPS</source>
        <translation>Koble til en GPS</translation>
    </message>
    <message>
        <source>Zarvo uses a real GPS only with a chart card, or a copy of one. The demo chart runs only the simulator.

Connect the GPS, start Zarvo with the card, and choose Help, GPS Setup. Let Zarvo find the port, and then start it again.

Depth, wind, log and compass data are read from the same port. AIS and the autopilot are set up in Settings, Instrument.</source>
        <translation>Zarvo bruker en virkelig GPS bare med en kartbrikke, eller en kopi av en. Demokartet kjører bare simulatoren.

Koble til GPS-en, start Zarvo med kartbrikken, og velg Hjelp, GPS Setup. La Zarvo finne porten, og start så på nytt.

Dybde, vind, logg og kompass leses fra samme port. AIS og autopilot settes opp under Innstillinger, Instrument.</translation>
    </message>
    <message>
        <source>More help</source>
        <translation>Mer hjelp</translation>
    </message>
    <message>
        <source>F1 opens the mouse help, which explains whatever you point at.

Show KeyHelp in the Help menu lists all the shortcut keys.

Zarvo is an aid, and can fail. Check your position by other means, and carry paper charts.

Have a good voyage!</source>
        <translation>F1 åpner mushjelpen, som forklarer det du peker på.

Vis Hurtigtaster i Hjelp-menyen viser alle hurtigtastene.

Zarvo er et hjelpemiddel, og kan svikte. Kontroller posisjonen på andre måter, og ha papirkart om bord.

God tur!</translation>
    </message>
    <message>
        <source>Click or press the Esc-key on the keyboard if you have a problem

Zarvo returns to standard mode</source>
        <translation>Klikk her eller press Esc-knappen på tastauret om du har problemer.

Zarvo returnerer til standard oppsett</translation>
    </message>
    <message>
        <source>Escape</source>
        <translation>Escape</translation>
    </message>
    <message>
        <source>LEFT CLICK
Show a smaller area</source>
        <translation>VENSTRE_KLIKK
Vis et mindre område</translation>
    </message>
    <message>
        <source>LEFT CLICK
Show a larger area</source>
        <translation>VENSTRE_KLIKK
Vis et større område</translation>
    </message>
    <message>
        <source>Quick Menu</source>
        <comment>tool</comment>
        <translation>KvikkMeny</translation>
    </message>
    <message>
        <source>Touch-Screen</source>
        <translation>Touch-Screen</translation>
    </message>
    <message>
        <source>LEFT CLICK
Close this window</source>
        <translation>VENSTRE_KLIKK
Lukk dette vinduet</translation>
    </message>
    <message>
        <source>Enlarges a small part of the chart to make the text easier to read.

To zoom in at the same time Right Click and Hold.</source>
        <translation>Forstørrer det du peker på, slik at liten tekst blir lettere å lese.

Høyre-klikk og hold knappen nede for å zoome inn samtidig.</translation>
    </message>
    <message>
        <source>Enlarges a small part of the chart to make the text easier to read.

You should zoom in before you study critical chart details.</source>
        <translation>Forstørrer det du peker på, slik at liten tekst blir lettere å lese.

Du bør zoome inn før du studerer kritiske kartdetaljer.</translation>
    </message>
    <message>
        <source>Click to use Dead Reckoning instead of Simulator</source>
        <comment>short</comment>
        <translation>Klikk her for å velge Bestikkregning</translation>
    </message>
    <message>
        <source>Simulator?</source>
        <translation>Simulator?</translation>
    </message>
    <message>
        <source>Alarm</source>
        <translation>Alarm</translation>
    </message>
    <message>
        <source>Anchor Watch</source>
        <comment>short</comment>
        <translation>Ankervakt</translation>
    </message>
    <message>
        <source>RIGHT CLICK
Edit the data boxes</source>
        <translation>HØYRE_KLIKK
Redigere databoksene</translation>
    </message>
    <message>
        <source>Data box</source>
        <translation>Data box</translation>
    </message>
    <message>
        <source>LEFT CLICK
to show the steering compass.

RIGHT CLICK
to edit the data boxes</source>
        <translation>VENSTRE_KLIKK
for å vise styrekompasset.

HØYRE_KLIKK
for å redigere databoksene</translation>
    </message>
    <message>
        <source>LEFT CLICK
Opens next frame (max 8)

RIGHT CLICK
Opens previous frame

LEFT HOLD (2 sec)
Change frameset title</source>
        <translation>VENSTRE_KLIKK
Åpne neste datasett (max 8)

HØYRE_KLIKK
Bla bakover

VENSTRE_HOLD (2 sek)
Endre navn på rammen</translation>
    </message>
    <message>
        <source>LEFT CLICK
Add/remove pictures</source>
        <translation>VENSTRE_KLIKK
Legge til/ fjerne bilder</translation>
    </message>
    <message>
        <source>LEFT CLICK
Cancel</source>
        <translation>VENSTRE_KLIKK
Avbryte</translation>
    </message>
    <message>
        <source>LEFT CLICK
Save Waypoint</source>
        <translation>VENSTRE_KLIKK
Lagre merket</translation>
    </message>
    <message>
        <source>Average speed for time calculations</source>
        <comment>route table</comment>
        <translation>Gjennomsnittsfart for tidsberegninger</translation>
    </message>
    <message>
        <source>LEFT CLICK
Calculate from the boat to the route&apos;s end</source>
        <comment>route table</comment>
        <translation>VENSTRE_KLIKK
Kalkuler fra båten til rutens slutt</translation>
    </message>
    <message>
        <source>LEFT CLICK
Recalculate the full route</source>
        <comment>route table</comment>
        <translation>VENSTRE_KLIKK
Kalkuler hele ruten</translation>
    </message>
    <message>
        <source>LEFT CLICK
Reduce speed 1 knot

RIGHT CLICK
Reduce speed 0.1 knots</source>
        <comment>route table</comment>
        <translation>VENSTRE_KLIKK
Reduser farten 1 knop

HØYRE_KLIKK
Reduser farten 0.1 knop</translation>
    </message>
    <message>
        <source>LEFT CLICK
Reduce speed 1 knots

RIGHT CLICK
Reduce speed 0.1 knot</source>
        <translation>VENSTRE_KLIKK
Reduser farten med 1 knop

HØYRE_KLIKK
Reduser farten med 0.1 knop</translation>
    </message>
    <message>
        <source>LEFT CLICK
Increase average speed 1 knot

RIGHT CLICK
Increase average speed 0.1 knots</source>
        <comment>route table</comment>
        <translation>VENSTRE_KLIKK
Øk beregnet fart med 1 knop

HØYRE_KLIKK
Øk beregnet fart med 0.1 knop</translation>
    </message>
    <message>
        <source>LEFT CLICK
Increase speed 1 knots

RIGHT CLICK
Increase speed 0.1 knot</source>
        <translation>VENSTRE_KLIKK
Øk farten med 1 knop

HØYRE_KLIKK
Øk farten med 0.1 knop</translation>
    </message>
    <message>
        <source>LEFT CLICK
Close this window</source>
        <comment>route table</comment>
        <translation>VENSTRE_KLIKK
Lukk rutetabellen</translation>
    </message>
    <message>
        <source>LEFT CLICK
Print the route table</source>
        <comment>route table</comment>
        <translation>VENSTRE_KLIKK
Skriv ut tabellen</translation>
    </message>
    <message>
        <source>LEFT CLICK
Recalculate time and ETA</source>
        <translation>VENSTRE_KLIKK
Rekalkulerer tid og ETA</translation>
    </message>
    <message>
        <source>LEFT CLICK
Exit Info panel</source>
        <translation>VENSTRE_KLIKK
Avslutt og skjul panelet</translation>
    </message>
    <message>
        <source>GO BACK ONE DAY


Left-Click and Hold for Current


Right-Click and Hold for Tides</source>
        <translation>GÅ ÉN DAG TILBAKE


Venstre-klikk og Hold for strøm


Høyre-klikk og Hold for tidevann</translation>
    </message>
    <message>
        <source>GO FORWARD ONE DAY


Left-Click and Hold for Current


Right-Click and Hold for Tides</source>
        <translation>GÅ ÉN DAG FREMOVER


Venstre-klikk og Hold for strøm


Høyre-klikk og Hold for tidevann</translation>
    </message>
    <message>
        <source>GO BACK ONE HOUR


Left-Click and Hold for Current


Right-Click and Hold for Tides</source>
        <translation>GÅ ÉN TIME TILBAKE


Venstre-klikk og Hold for strøm


Høyre-klikk og Hold for tidevann</translation>
    </message>
    <message>
        <source>GO FORWARD ONE HOUR


Left-Click and Hold for Current


Right-Click and Hold for Tides</source>
        <translation>GÅ ÉN TIME FREMOVER


Venstre-klikk og Hold for strøm


Høyre-klikk og Hold for tidevann</translation>
    </message>
    <message>
        <source>PRESENT DATE AND TIME


Left-Click and Hold for Current


Right-Click and Hold for Tides</source>
        <translation>GÅ TILBAKE TIL NÅTID


Venstre-klikk og Hold for strøm


Høyre-klikk og Hold for tidevann</translation>
    </message>
    <message>
        <source>LEFT CLICK
Use present date and time</source>
        <translation>VENSTRE_KLIKK
Gå tilbake til nåtid</translation>
    </message>
    <message>
        <source>LEFT CLICK
Go back one day</source>
        <translation>VENSTRE_KLIKK
Gå ett døgn tilbake</translation>
    </message>
    <message>
        <source>LEFT CLICK
Go forward one day</source>
        <translation>VENSTRE_KLIKK
Gå ett døgn fremover</translation>
    </message>
    <message>
        <source>LEFT CLICK
Go back one hour</source>
        <translation>VENSTRE_KLIKK
Gå én time tilbake.</translation>
    </message>
    <message>
        <source>LEFT CLICK
Go forward one hour</source>
        <translation>VENSTRE_KLIKK
Gå én time fremover.</translation>
    </message>
    <message>
        <source>LEFT CLICK
to change the picture size</source>
        <translation>VENSTRE_KLIKK
for å endre bildets størrelse</translation>
    </message>
    <message>
        <source>LEFT CLICK
to select a picture</source>
        <translation>VENSTRE_KLIKK
for å velge bilde</translation>
    </message>
    <message>
        <source>The legs of the active route, with courses, distances and times.</source>
        <comment>route table</comment>
        <translation>Etappene i den aktive ruten, med kurser, avstander og tider.</translation>
    </message>
    <message>
        <source>Tells what the entry does that you point at. Right click to close the menu.</source>
        <translation>Forteller hva valget du peker på gjør. Høyreklikk for å lukke menyen.</translation>
    </message>
    <message>
        <source>White shows the apparent wind, blue the true wind.</source>
        <translation>Hvitt viser relativ vind, blått viser sann vind.</translation>
    </message>
    <message>
        <source>The autopilot cannot be started while Zarvo checks another port for a GPS.</source>
        <translation>Autopiloten kan ikke startes mens Zarvo sjekker en annen port for en GPS.</translation>
    </message>
    <message>
        <source>It shares the port of the GPS. Start it again after the check.</source>
        <translation>Den bruker samme port som GPS-en. Start den på nytt etter sjekken.</translation>
    </message>
    <message>
        <source>The alarm zone of &apos;%1&apos; has a radius of 1 N.m. It can&apos;t be larger.</source>
        <translation>Alarmsonen til &apos;%1&apos; har en radius på 1 N.m. Den kan ikke være større.</translation>
    </message>
    <message>
        <source>The position in the other format does not count yet. Press Convert or Reset below it.</source>
        <translation>Posisjonen i det andre formatet gjelder ikke ennå. Trykk Konvertér eller Nullstill under den.</translation>
    </message>
    <message>
        <source>
Port %1 stays in use.</source>
        <translation>
Port %1 er fortsatt i bruk.</translation>
    </message>
    <message>
        <source>The pages of the pilot book that tell of this port.</source>
        <translation>Sidene i losbeskrivelsen som omtaler denne havnen.</translation>
    </message>
    <message>
        <source>Opens the pilot book at this port.</source>
        <translation>Åpner losbeskrivelsen ved denne havnen.</translation>
    </message>
    <message>
        <source>LEFT CLICK
to select one

RIGHT CLICK
to cancel and exit</source>
        <translation>VENSTRE_KLIKK
for å velge én

HØYRE_KLIKK
for å avbryte</translation>
    </message>
    <message>
        <source>Saves the port, the limits and your MMSI. A port that works makes way only for one where AIS data arrive.</source>
        <translation>Lagrer porten, grensene og ditt MMSI-nummer. En port som virker, byttes bare ut med en der det kommer AIS-data.</translation>
    </message>
    <message>
        <source>The width of the track&apos;s line and points. They grow as you zoom in.</source>
        <translation>Bredden på sporets linje og punkter. De vokser når du zoomer inn.</translation>
    </message>
    <message>
        <source>No track is recorded in SAR mode.</source>
        <translation>I SAR modus lagres ikke noe spor.</translation>
    </message>
    <message>
        <source>There are no routes in SAR mode.</source>
        <translation>I SAR modus finnes det ingen ruter.</translation>
    </message>
</context>
</TS>
