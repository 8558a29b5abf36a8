/* The chart engine, libkrelo2.so: vector charts, their views and pictures, and what lies on them.
 *
 * Any process can load it, with no window system and no start call. One thread calls it. Unless a function says
 * otherwise, it works on the one view of the open chart or card, and returns:
 *
 *     1           done
 *     0           no, nothing, the end of a walk, or a value out of range
 *     -1, -2      no chart has been opened; it has no view
 *     -4          an unexpected failure
 *     -8000 down  minus an engine code: 8000 to 8999 are warnings, 9000 to 9999 errors
 *
 * Positions are degrees, longitude first, east and north positive. Pixels count from the top left corner. A range is
 * the distance in nautical miles from the centre to the edge of a 512-pixel picture. Paths are native ("/...") or
 * drive paths ("C:\..."), in UTF-8 or code page 1252. Texts are code page 1252. A `char**` points at the caller's
 * pointer to a buffer; a text is cut at the size that its function states, else at KL_TEXT_SIZE - 1 bytes, and always
 * ends with a zero. An out value whose address is null is not written. A walk takes 1 for its first step and 0 for
 * each further one.
 *
 * The library itself names most functions by a number: KL_SYMBOL gives that name, which `dlsym` wants.
 */
#pragma once

#ifdef __cplusplus
namespace zarvo {
class Canvas;
namespace engine {
class PelagrimException;
}
}  // namespace zarvo
using klCanvas = zarvo::Canvas;
using klException = zarvo::engine::PelagrimException;
extern "C" {
#else
typedef struct klCanvas klCanvas;
typedef struct klException klException;
#endif

#pragma GCC visibility push(default)

#define KL_SYMBOL(symbol) __asm__(#symbol)

enum { KL_OK = 1, KL_NOTHING = 0, KL_NO_MAP = -1, KL_NO_VIEW = -2, KL_EXCEPTION = -4, KL_REFUSED = -5 };
enum { KL_TEXT_SIZE = 4096 };

/* ---- The library ---- */

typedef void (*klMessageHandler)(const char* caption, const char* text, void* context);
typedef void (*klFatalHandler)(void* context);

/* Shows the engine's message boxes. With none (null) they go to standard error. */
int klSetMessageHandler(klMessageHandler handler, void* context);
/* Ends the program after a fatal error has been shown. When it returns, the call in progress gives minus the error's
 * code. With none (null) the process ends at once. */
int klSetFatalHandler(klFatalHandler handler, void* context);
/* Minus the exception's code. */
int klGetExceptionResult(const klException* exception) KL_SYMBOL(kl2122);
/* 50103. */
int klGetInterfaceVersion(void) KL_SYMBOL(kl2130);
/* Of the symbol library that was loaded first; 0 when there is none. */
int klGetSymbolLibraryVersion(void) KL_SYMBOL(kl2131);

/* ---- Opening charts ---- */

/* Opens a ".kl2" file and makes its view; `code` and `length` are not used. A file that fails gives its positive
 * engine code (9040 missing, 8902 checksum), or -5 after a fatal error was shown. From then on the other functions
 * work on this chart, not on a card. */
int klOpenChart(const char* path, const char* code, int length) KL_SYMBOL(kl2110);
/* The same for a card: the base chart and every chart of a folder. A chart of the folder that fails is passed over. */
int klOpenCard(const char* folder, const char* code, int length) KL_SYMBOL(kl2373);
/* For the cards that are opened later. */
int klSetBaseChart(const char* path) KL_SYMBOL(kl2404);
/* klOpenChart; -5 for an empty path. */
int qsiLoadChart(const char* path);
/* klOpenCard for a native path or one like "D:\Charts\", without the blanks round it. -7 no backslash, -6 only one,
 * -8 no drive. */
int qsiLoadCartridge(const char* folder);
/* Whether the drive that the text's first letter names holds a card. */
int qsiIsDriveRemovable(const char* const* drive);

int klHasChart(void) KL_SYMBOL(kl2100);
int klHasCellInView(void) KL_SYMBOL(kl2308);
/* A card counts its base chart twice. 0 without a chart. */
int klCountOpenCharts(void) KL_SYMBOL(kl2442);
/* The cells of the open charts, and the place among them of the one chosen last. */
int klCountCells(void) KL_SYMBOL(kl2200);
int klGetChosenCell(void) KL_SYMBOL(kl2394);

/* ---- What a chart says about itself. `chart` counts the open charts of a card; the short forms ask chart 0. ---- */

int klGetExtents(double* east, double* north, double* west, double* south) KL_SYMBOL(kl2311);
int klGetExtentsOfChart(double* east, double* north, double* west, double* south, int chart) KL_SYMBOL(kl2439);
/* In the form of klFormatMercatorPoint. 0 without a chart. */
int klGetExtentTexts(char** east, char** north, char** west, char** south) KL_SYMBOL(kl2396);
int klGetExtentTextsOfChart(char** east, char** north, char** west, char** south, int chart) KL_SYMBOL(kl2440);
/* 0 without a chart. The names have 8 characters. */
int klGetInformationTexts(char** text2, char** text1, char** text3, char** text4, char** text5) KL_SYMBOL(kl2344);
int klGetInformationTextsOfChart(char** text2, char** text1, char** text3, char** text4, char** text5, int chart)
    KL_SYMBOL(kl2438);
int klGetNumbersAndNames(int* number1, int* number2, char** name1, char** name2) KL_SYMBOL(kl2393);
int klGetNumbersAndNamesOfChart(int* number1, int* number2, char** name1, char** name2, int chart) KL_SYMBOL(kl2441);
/* Note 0 to 9, at most 1,023 characters; returns its length, or -2 when the chart has no such note. */
int klGetNote(int index, char* text) KL_SYMBOL(kl2GetNotes);
/* Of the cell in view. */
int klGetCellExtentTexts(char** east, char** north, char** west, char** south) KL_SYMBOL(kl2395);
int klGetCellLevels(int* maximumLevel, int* minimumLevel) KL_SYMBOL(kl2397);

/* ---- The view. A move gives -8320 when no cell holds the place, and then changes nothing. ---- */

/* At most 8,192 a side; the width is raised to a multiple of 4. Also for views made later. */
int klSetViewSize(int width, int height) KL_SYMBOL(kl2300);
int klGetViewSize(int* width, int* height) KL_SYMBOL(kl2309);
/* Takes the nearest range that a cell offers; -9372 for one below 1/32. */
int klCentreAtRange(double longitude, double latitude, double range) KL_SYMBOL(kl2343);
/* These keep the range. */
int klCentreOnPosition(double longitude, double latitude) KL_SYMBOL(kl2342);
int klCentreOnPixel(int x, int y) KL_SYMBOL(kl2339);
int klCentreOnMercatorPoint(int mercatorX, int mercatorY) KL_SYMBOL(kl2353);
/* 1 to 16 multiplies the range by twice the step, -1 to -16 divides it. -8321 when the view stays as it was. */
int klZoomOut(int step) KL_SYMBOL(kl2301);
/* By 200 pixels in the direction of the signs; 100 at double size. */
int klPan(int right, int down) KL_SYMBOL(kl2304);
/* The pixels left, top, right, bottom. */
int klZoomToRectangle(const int* rectangle) KL_SYMBOL(kl2305);
/* 3 at range 1, one more for each doubling. */
int klGetZoomIndex(int* zoomIndex) KL_SYMBOL(kl2306);
int klGetRange(double* range) KL_SYMBOL(kl2307);
/* Whether the cell is shown beyond its own scale. */
int klIsOverZoomed(void) KL_SYMBOL(kl2341);
/* -9313 for a pixel beyond latitude 79.9. */
int klPixelToPosition(int x, int y, double* longitude, double* latitude) KL_SYMBOL(kl2310);
/* -9316 and -9317 beyond latitude 79.9; -8000 for a position more than eight cell widths away. */
int klPositionToPixel(double longitude, double latitude, int* x, int* y) KL_SYMBOL(kl2340);
/* As "59° 30'.000N" and "010° 15'.000W". Needs no chart. */
int klFormatMercatorPoint(int mercatorX, int mercatorY, char** latitude, char** longitude) KL_SYMBOL(kl2355);
/* The language of descriptions, directory and chart texts: 35 French, 39 German, 55 Italian, 109 Spanish, 23 Chinese,
 * 56 Japanese, 93 Russian; any other number is English. */
int klSetLanguage(int language) KL_SYMBOL(kl2407);

/* ---- Drawing ---- */

/* Draws the view at the canvas's top left corner; -2 when it shows no cell. A turned chart leaves the canvas outside
 * its turned rectangle as it is, but at double size it fills the view. A fatal error is shown, ends the drawing, and
 * still gives 1. */
int klDrawView(klCanvas* canvas) KL_SYMBOL(kl2303);
/* Whether the last klDrawView may have left something out: a file in view is cut short or failed to be read, a chart of
 * the card that the view needs would not open, or a layer was given up. */
int klIsDrawIncomplete(void);
/* In a mode of klSetCellBoundaries. -2 without a chart, -1 without a view. */
int klDrawCellBoundaries(klCanvas* canvas, int mode) KL_SYMBOL(kl2345);
/* Keeps a copy of the canvas's top left part. -2 for a size that cannot be kept, -3 for a null canvas. */
int qsiCreateBitmap(klCanvas* canvas, int width, int height);
/* Draws the copy shifted, and the strips that it leaves in the window colour. 0 when there is no copy. */
int qsiDrawSavedBitmapAtSpecifcCoords(klCanvas* canvas, int width, int height, int dx, int dy);
int qsiDestroyBitmap(void);

/* ---- Symbol sets ---- */

/* -2 without a chart; -1 without a view or when the library does not load. */
int klUseInternationalSymbols(void) KL_SYMBOL(kl2320);
int klUseUsSymbols(void) KL_SYMBOL(kl2319);
/* These sets are not shipped, so both give -1; the chart is still drawn at double size from then on, until one of the
 * two functions above is called. */
int klUseEnlargedInternationalSymbols(void) KL_SYMBOL(kl2376);
int klUseEnlargedUsSymbols(void) KL_SYMBOL(kl2375);
/* One of the four by its file name, in any letter case; another ".dll" name is the international set. -5 for a text
 * that is no such name, -1 when the library does not load. */
int klSetSymbolLibrary(const char* name) KL_SYMBOL(kl2402);
int klGetSymbolLibrary(char* name) KL_SYMBOL(kl2403);
/* 0 without a chart, -1 without a view. */
int klHasInternationalSymbols(void) KL_SYMBOL(kl2323);
int klHasUsSymbols(void) KL_SYMBOL(kl2327);
/* The one that new views get. The getter returns the length of its name. -5 for a text that is no such name. */
int klGetDefaultSymbolLibrary(char* name) KL_SYMBOL(kl2120);
int klSetDefaultSymbolLibrary(const char* name) KL_SYMBOL(kl2121);

/* ---- Display settings, each setter with its getter ---- */

/* The safety depth in metres, and whether depth areas are shaded by it (0 or 1; needs 2 or 3 shades). */
int klSetSafetyDepth(double depth) KL_SYMBOL(kl2312);
int klGetSafetyDepth(double* depth) KL_SYMBOL(kl2333);
int klSetSafetyDepthShading(int on) KL_SYMBOL(kl2317);
int klGetSafetyDepthShading(int* on) KL_SYMBOL(kl2328);
/* The number of depth shades, 1 to 7, with preset colours or with palette indexes, the shallowest first. Another
 * count changes nothing. */
int klSetDepthShadeCount(int count) KL_SYMBOL(kl2337);
int klSetDepthShadeColours(int count, const int* colours) KL_SYMBOL(kl2437);
int klGetDepthShadeCount(int* count) KL_SYMBOL(kl2334);
/* The unit of soundings. Set: 3 feet, 4 fathoms, 0 to 2 metres. Reported: 1 metres, 2 feet, 3 fathoms. */
int klSetDepthUnit(int code) KL_SYMBOL(kl2318);
int klGetDepthUnit(int* code) KL_SYMBOL(kl2325);
/* The bearing, in degrees, that points up. */
int klSetRotation(int degrees) KL_SYMBOL(kl2313);
int klGetRotation(int* degrees) KL_SYMBOL(kl2332);
/* When no cell is fine enough: 0 stay at the finest cell's own range, 1 over-zoom, 2 over-zoom within limits. */
int klSetOverZoom(int mode) KL_SYMBOL(kl2314);
int klGetOverZoom(int* mode) KL_SYMBOL(kl2330);
/* 1: also draw what lies outside its zoom range. */
int klSetShowAllFeatures(int on) KL_SYMBOL(kl2316);
int klGetShowAllFeatures(int* on) KL_SYMBOL(kl2329);
/* 0 none, 2 the world's, 3 the finer ones; anything else all, reported as 1. */
int klSetCellBoundaries(int mode) KL_SYMBOL(kl2321);
int klGetCellBoundaries(int* mode) KL_SYMBOL(kl2324);
/* The getter gives 0 when something other than 0 or 1 was set. */
int klSetLightSectors(int on) KL_SYMBOL(kl2336);
int klGetLightSectors(int* on) KL_SYMBOL(kl2331);
/* A layer by its code, or 256 ports, 257 tide stations, 258 current stations, 259, 261 and 262 outdoor sites. */
int klSetLayer(int position, int on) KL_SYMBOL(kl2315);
int klGetLayer(int position, int* on) KL_SYMBOL(kl2335);
/* All layers and the light sectors: 1 on, anything else off. */
int klSetAllLayers(int on) KL_SYMBOL(kl2370);
/* 0 none, 1 over all areas, 2 over land and shallow water only. */
int klSetTopDownPictures(short mode) KL_SYMBOL(kl2389);
int klGetTopDownPictures(short* mode) KL_SYMBOL(kl2390);
/* Whether the pictures are blended over the chart, and their weight from 0 to 1. */
int klSetPictureBlending(int on, double weight) KL_SYMBOL(kl2391);
int klGetPictureBlending(unsigned char* on, double* weight) KL_SYMBOL(kl2392);
/* Not 0: lights are drawn as stars. */
int klSetLightsAsStars(int on) KL_SYMBOL(kl2408);
/* 0 the sea chart, 1 to 6 the outdoor presentations. The getter gives 0 for a null address. */
int klSetPresentation(int option) KL_SYMBOL(kl2416);
int klGetPresentation(int* option) KL_SYMBOL(kl2415);

typedef struct {
    unsigned short red, green, blue;
} klColour;
enum { KL_PALETTE_SIZE = 29 };

/* The palette of the view's symbol set, from entry 0 on; -9930 for more than KL_PALETTE_SIZE. */
int klSetPalette(const klColour* colours, int count) KL_SYMBOL(kl2322);
/* Writes KL_PALETTE_SIZE entries. */
int klGetPalette(int* count, klColour* colours) KL_SYMBOL(kl2326);
int klSetPaletteColour(int index, int red, int green, int blue) KL_SYMBOL(kl2413);
/* Walks the palette; the first step also gives the count. */
int klNextPaletteColour(int first, int* count, int* red, int* green, int* blue) KL_SYMBOL(kl2412);

/* ---- What lies at a pixel ---- */

/* Picks the objects at a pixel: points, then lines, within 10 pixels and the nearest first, then areas. An object is
 * a feature with those chained to it. Soundings, names and coverage are left out. Gives 0 when there is none. A
 * pixel outside the view and more than eight cell widths away is a fatal error (9407). */
int klPickObjectsAt(int x, int y, int* count) KL_SYMBOL(kl2377);
/* Needs no chart. */
int klCountPickedObjects(void) KL_SYMBOL(kl2GetFeatureDetailCount);
/* Shows one object: 1 the first, 0 the next, -1 the one before, anything else the same again. Writes its text and
 * draws its symbol, 105 pixels square, at the canvas's top left corner. -5 when only the text could be given. */
int klDescribeObject(int direction, klCanvas* canvas, char** text) KL_SYMBOL(kl2436);
/* Switches the texts of klDescribeObject between lists of attributes and sentences. */
int klToggleSentences(void) KL_SYMBOL(kl2405);
int klDescribesInSentences(void) KL_SYMBOL(kl2406);
/* Walks the sentences of the picked objects; 0 while klDescribesInSentences is 0. */
int klNextSentence(int first, char** text) KL_SYMBOL(kl2351);
/* Picks every feature at a pixel, leaving none out. Gives 0 when there is none. */
int klPickFeaturesAt(int x, int y) KL_SYMBOL(kl2371);
/* Walks the picked features: 1 the first, 0 the next, -1 the one before (never the first), anything else the same
 * again. The acronym has at most 6 characters. Needs no chart. */
int klStepToFeature(int direction, int* classCode, char** acronym, char** name) KL_SYMBOL(kl2372);
/* Walks the attributes of that feature. Both texts are empty for its identifier. `classCode` is not used. */
int klNextAttribute(int first, const int* classCode, char** name, char** value) KL_SYMBOL(kl2398);
/* Gives that feature's class, and 1 with the number and file name of its picture when it is a panoramic photo. */
int klGetFeaturePhoto(int unused, int* classCode, char** imageNumber, char** path) KL_SYMBOL(kl2379);

/* ---- Packed times (HHMMSS) and dates (DDMMYY) as texts. They need no chart. ---- */

/* "09:30:15" and 1. 0 gives "No Set"; one or two digits stay as they are; both return 0. */
int ConvertTimeToString(unsigned time, char** text);
/* "030117" or "30117" as "03/01/17" and 1. "" and "0" give "Not Set"; a text with a slash or of fewer than 4
 * characters is copied; these return 0. */
int ConvertDateToString(const char* digits, char** text);
/* "3/01/17" as 30117; 0 for fewer than 5 characters. */
int ConvertStringInDate(const char* text, int* date);
/* "93015" as 93015; 0 for fewer than 4 characters or no time of day. */
int ConvertStringInTime(const char* text, int* time);
/* Removes the blanks round a text. One that holds nothing else stays, and gives 0. */
int TrimStandardString(char* text);

/* ---- Ports, services and the pilot book ---- */

/* Unless said otherwise, a function that asks the directory gives -1 without a chart and -2 when the chart has no ports
 * or stations. Ports, stations and outdoor places each have their own run of codes, which hold until another chart or
 * card is opened. A "kind text" is "PORT", "POINT OF INTEREST", "LAKE_POND", "TOWN" or "TIDE_STATION"; for other kinds
 * the buffer stays as it is. x and y are Mercator metres. `form` is 0 for degrees and minutes, 1 for decimal
 * degrees. */

enum { KL_SITE_PORT = 1, KL_SITE_TIDE_STATION = 5, KL_SITE_CURRENT_STATION = 6 };

int klHasPortsOrStations(void) KL_SYMBOL(kl2302);
/* The largest range at which a site is shown; 1.0 when that is not known. */
int klGetSiteScale(int code, int kind, double* scale) KL_SYMBOL(kl2354);
/* Selects the list of ports, in the order of their names, until the chart is closed. */
int klListPorts(int* count) KL_SYMBOL(kl2140);
int klNextPort(int first, int* code, char** name, char** kind, double* latitude, double* longitude) KL_SYMBOL(kl2141);
int klNextPortAsText(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form)
    KL_SYMBOL(kl2142);
/* The number of sub-entries (berths, other names) of the walk's current port, and the walk over them. */
int klCountPortSubEntries(int* count) KL_SYMBOL(kl2146);
int klNextPortSubEntry(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form)
    KL_SYMBOL(kl2147);
/* Lists the sites whose icon lies under a pixel. Their number when a port is among them, else 0; -5 without a view. */
int klListSitesAt(int x, int y, int unused) KL_SYMBOL(kl2143);
/* The scale's text is its first ten digits, without a decimal point. */
int klNextSite(int first, int* code, char** name, int* x, int* y, double* scale) KL_SYMBOL(kl2144);
int klNextSiteAsText(int first, char** code, char** name, char** x, char** y, char** scale) KL_SYMBOL(kl2145);
/* The port or sub-entry of exactly this name; 0 when there is none, -5 for an empty name. */
int klFindPort(const char* name, int* code, double* scale) KL_SYMBOL(kl2346);
/* A port's position is that of its icon. 0 for an unknown code. */
int klGetPortPositionInMercator(int code, int* x, int* y) KL_SYMBOL(kl2347);
int klGetPortPosition(int code, double* latitude, double* longitude) KL_SYMBOL(kl2348);
int klGetPortInMercator(int code, char** name, int* x, int* y, char** kind) KL_SYMBOL(kl2349);
int klGetPort(int code, char** name, double* latitude, double* longitude, char** kind) KL_SYMBOL(kl2352);

/* A service is named by `item` and `isService` (0 for a group of services). */

/* Lists the top-level groups and services that some port offers; gives their number. */
int klListServiceTypes(void) KL_SYMBOL(kl2356);
int klNextServiceType(int first, int* item, int* isService, char** name) KL_SYMBOL(kl2357);
/* Lists a port's services with their providers; gives the number of groups. */
int klListPortServices(int port) KL_SYMBOL(kl2358);
/* Walks them: each group, with its name in both texts, then its services. `match` is 2 for one with providers. */
int klNextPortService(int first, char** group, int* item, int* isService, char** name, short* match) KL_SYMBOL(kl2359);
/* Walks the providers of the listed service of exactly this name; -1 for a null name. The texts take at most 50, 24,
 * 25, 25, 25 and 26 bytes. */
int klNextPortProvider(int first, const char* service, char** name, char** telephone, char** street, char** town,
                       char** postcode, char** state) KL_SYMBOL(kl2388);
/* Lists the three ports nearest to a pixel that offer a service; their number, -2 without a view, else 0. */
int klListNearestPorts(int x, int y, int item, int isService) KL_SYMBOL(kl2400);
int klNextNearestPort(int first, int* code, char** name, char** kind, double* latitude, double* longitude)
    KL_SYMBOL(kl2401);

/* The next seven give 0 when the chart has no ports or stations, and -2 for a bad index or a null reference. */

/* The number of detail fields, and one of a port: its English name and its value. 0 when the port lacks it. */
int klCountPortDetails(void) KL_SYMBOL(kl2381);
int klGetPortDetail(int port, int field, char** name, char** value) KL_SYMBOL(kl2382);
/* Lists the names of a port's photos, at most 100, and gives one of them. */
int klListPortPhotos(int port) KL_SYMBOL(kl2383);
int klGetPortPhotoName(int index, char** name) KL_SYMBOL(kl2384);
/* Lists the names of a port's pilot-book pages, and gives one of them. */
int klListPortPilotPages(int port) KL_SYMBOL(kl2385);
int klGetPortPilotPageName(int index, char** name) KL_SYMBOL(kl2386);
/* The icon of a symbol category (250 to 262) as a new canvas, which the caller deletes. `bitmap` stays as it
 * is when there is none. 0 without a chart, -2 without a view. */
int klCreateCategoryIcon(klCanvas** bitmap, int category) KL_SYMBOL(kl2399);

/* Opens a port's pilot book in a child window of `parent`, a `zarvo::WindowHost`. 0 when it has none. */
int klOpenPilotBook(void* parent, const char* portName, int left, int top, int width, int height) KL_SYMBOL(kl2387);

/* ---- Outdoor places ---- */

/* The same as for ports, from the chart's outdoor directory; the kinds are 7, 9 and 10. */

int klHasOutdoorPlaces(void) KL_SYMBOL(kl2433);
/* Selects the list of places and gives the number of those of a kind. */
int klListOutdoorPlaces(int kind, int* count) KL_SYMBOL(kl2417);
int klNextOutdoorPlace(unsigned char first, int kind, int* code, char** name, int* x, int* y) KL_SYMBOL(kl2418);
/* The number of sub-entries of the walk's current place, and the walk over them. */
int klCountOutdoorSubEntries(int* count) KL_SYMBOL(kl2419);
int klNextOutdoorSubEntry(unsigned char first, int* code, char** name, int* x, int* y) KL_SYMBOL(kl2420);
/* Position and `klGetSiteScale`; 0 for an unknown code. */
int klGetOutdoorPlace(int code, int kind, double* latitude, double* longitude, double* scale) KL_SYMBOL(kl2421);
/* As `klListSitesAt` and `klNextSite`. */
int klListOutdoorSitesAt(int x, int y, int unused) KL_SYMBOL(kl2422);
int klNextOutdoorSite(int first, int* code, char** name, int* kind, int* x, int* y, double* scale) KL_SYMBOL(kl2423);
/* As `klListPortServices`, `klNextPortService` and `klNextPortProvider`. */
int klListOutdoorServices(int code, int kind) KL_SYMBOL(kl2424);
int klNextOutdoorService(int first, char** group, int* item, int* isService, char** name, short* match)
    KL_SYMBOL(kl2425);
int klNextOutdoorProvider(int first, const char* service, char** name, char** telephone, char** street, char** town,
                          char** postcode, char** state) KL_SYMBOL(kl2432);
/* As `klCountPortDetails` to `klGetPortPilotPageName`. */
int klCountOutdoorDetails(void) KL_SYMBOL(kl2426);
int klGetOutdoorDetail(int code, int kind, int field, char** name, char** value) KL_SYMBOL(kl2427);
int klListOutdoorPhotos(int code, int kind) KL_SYMBOL(kl2428);
int klGetOutdoorPhotoName(int index, char** name) KL_SYMBOL(kl2429);
int klListOutdoorPilotPages(int code, int kind) KL_SYMBOL(kl2430);
int klGetOutdoorPilotPageName(int index, char** name) KL_SYMBOL(kl2431);

/* ---- Tides, currents, sun and moon ---- */

/* Dates are "dd mm yy" and times "hhmmss", local by `klSetLocalTimeOffset`, from February 2000 to 19 January 2038. A
 * prediction covers `span` hours with a sample every `step` x 3 minutes; when either is 0 it is the one value at that
 * time. It gives -9133 for a date, a time or a station record that cannot be used, and -8152 when the station has no
 * data. A `kind` text is one byte: 0 high water or strongest flood, 1 low water or strongest ebb, 2 and 3 a height
 * above and below the datum, 4 and 5 a flooding and an ebbing stream, 6 a stream that is neither, 8 no event. */

/* Seconds of local time ahead of UTC, until the chart is closed. */
int klSetLocalTimeOffset(int seconds) KL_SYMBOL(kl2414);
/* Predicts the tide at the station under a pixel; 0 when there is none, -5 without a view. */
int klPredictTideAt(int x, int y, int span, int step, char** date, char** time, int* station) KL_SYMBOL(kl2338);
int klPredictTide(int station, char** date, char** time, int span, int step) KL_SYMBOL(kl2366);
int klPredictCurrent(int station, char** date, char** time, int span, int step) KL_SYMBOL(kl2367);
/* The height is in metres. */
int klNextTideSample(int first, char** kind, char** time, double* height) KL_SYMBOL(kl2360);
/* The day's first (`which` 1) or second high (`high` 1) or low water; "--:--" and 0 when there is none. */
int klGetHighOrLowWater(int high, int which, char** kind, char** time, double* height) KL_SYMBOL(kl2361);
/* In degrees and knots. */
int klNextCurrentSample(int first, char** kind, char** time, double* direction, char** slackTime, double* speed)
    KL_SYMBOL(kl2368);
/* The day's first (`which` 1) or second strongest flood (`flood` 1) or ebb, and the day's first or second slack before
 * such a flow as HHMMSS, or -1. */
int klGetStrongestCurrent(int which, int flood, char** kind, char** time, double* direction, char** slackTime,
                          double* speed) KL_SYMBOL(kl2369);
/* For the last prediction over a span. -1 when one of them does not happen on the day; its text stays as it is. */
int klGetSunAndMoonTimes(char** date, char** moonrise, char** moonset, char** sunrise, char** sunset) KL_SYMBOL(kl2362);
/* The moon's current (`which` 1), previous (0) or next phase. */
int klGetMoonPhase(int which, char** phase, char** date, char** time) KL_SYMBOL(kl2363);

/* The station of a kind under a pixel; 0 when there is none, -5 without a view. */
int klFindStationAt(int x, int y, int kind, int* station, char** name, int* mercatorX, int* mercatorY)
    KL_SYMBOL(kl2364);
/* 0 for an unknown code. */
int klGetStationInMercator(int station, int kind, char** name, int* x, int* y) KL_SYMBOL(kl2365);
int klGetStation(int station, int kind, char** name, double* latitude, double* longitude) KL_SYMBOL(kl2434);
/* The view's rectangle. */
int klGetViewInMercator(int* x0, int* y0, int* x1, int* y1) KL_SYMBOL(kl2409);
/* Lists the stations of a kind in a rectangle and gives their number: -8151 for none, -2 without a view, -3 when the
 * chart has no ports or stations. Of the corners in degrees, the north-eastern comes first. */
int klListStationsInMercator(int x0, int y0, int x1, int y1, int unused, int kind) KL_SYMBOL(kl2410);
int klListStations(double eastLongitude, double northLatitude, double westLongitude, double southLatitude, int unused,
                   int kind) KL_SYMBOL(kl2435);
/* Walks that list, which is emptied at the walk's end. */
int klNextStation(int first, int* station, char** name, int* x, int* y, double* scale) KL_SYMBOL(kl2411);

/* ---- Panoramic photos ---- */

/* Draws the top left of the photo NAME.jpg (else .jp2, else .g1) of the folder "Image" beside the chart, unscaled and
   black where the photo ends; the width is rounded up to a multiple of 8. -1 without a map, or when the photo is
   missing or can't be drawn. */
int klDrawPhoto(klCanvas* canvas, const char* name, int x, int y, int width, int height) KL_SYMBOL(kl2378);
/* Scrolls that photo by 20 pixels and draws it again: 1 left, 2 right, 3 up, 4 down. 1 whenever there is a map. */
int klScrollPhoto(klCanvas* canvas, int direction) KL_SYMBOL(kl2380);

#pragma GCC visibility pop

#ifdef __cplusplus
}
#endif
