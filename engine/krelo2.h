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
 */
#pragma once

#ifdef __cplusplus
namespace zarvo {
class Canvas;
namespace engine {
class CPelagrimException;
}
}  // namespace zarvo
using klCanvas = zarvo::Canvas;
using klException = zarvo::engine::CPelagrimException;
extern "C" {
#else
typedef struct klCanvas klCanvas;
typedef struct klException klException;
#endif

#pragma GCC visibility push(default)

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
int kl2122(const klException* exception);
/* The version of this interface, 50103. */
int kl2130(void);
/* The version of the symbol library that was loaded first; 0 when there is none. */
int kl2131(void);

/* ---- Opening charts ---- */

/* Opens a ".kl2" file and makes its view; `code` and `length` are not used. A file that fails gives its positive
 * engine code (9040 missing, 8902 checksum), or -5 after a fatal error was shown. From then on the other functions
 * work on this chart, not on a card. */
int kl2110(const char* path, const char* code, int length);
/* The same for a card: the base chart and every chart of a folder. A chart of the folder that fails is passed over. */
int kl2373(const char* folder, const char* code, int length);
/* Names the base chart of the cards opened later. */
int kl2404(const char* path);
/* kl2110; -5 for an empty path. */
int qsiLoadChart(const char* path);
/* kl2373 for a native path or one like "D:\Charts\", without the blanks round it. -7 no backslash, -6 only one,
 * -8 no drive. */
int qsiLoadCartridge(const char* folder);
/* Whether the drive that the text's first letter names holds a card. */
int qsiIsDriveRemovable(const char* const* drive);
/* Whether a chart is open. */
int kl2100(void);
/* Whether the view has a cell to show. */
int kl2308(void);
/* The number of open charts; a card counts its base chart twice. 0 without a chart. */
int kl2442(void);
/* The number of cells of the open charts. */
int kl2200(void);
/* The place among them of the cell chosen last. */
int kl2394(void);

/* ---- What a chart says about itself. `chart` counts the open charts of a card; the short forms ask chart 0. ---- */

/* The five information texts. 0 without a chart. */
int kl2344(char** text2, char** text1, char** text3, char** text4, char** text5);
int kl2438(char** text2, char** text1, char** text3, char** text4, char** text5, int chart);
/* The two numbers and the two names of 8 characters. 0 without a chart. */
int kl2393(int* number1, int* number2, char** name1, char** name2);
int kl2441(int* number1, int* number2, char** name1, char** name2, int chart);
/* The chart's extents. */
int kl2311(double* east, double* north, double* west, double* south);
int kl2439(double* east, double* north, double* west, double* south, int chart);
/* The same as texts like those of kl2355. 0 without a chart. */
int kl2396(char** east, char** north, char** west, char** south);
int kl2440(char** east, char** north, char** west, char** south, int chart);
/* Note 0 to 9, at most 1,023 characters; returns its length, or -2 when the chart has no such note. */
int kl2GetNotes(int index, char* text);
/* The bounds of the cell in view as texts, and its levels. */
int kl2395(char** east, char** north, char** west, char** south);
int kl2397(int* maximumLevel, int* minimumLevel);

/* ---- The view. A move gives -8320 when no cell holds the place, and then changes nothing. ---- */

/* Sets the size (at most 8,192 a side; the width is raised to a multiple of 4), also for views made later. */
int kl2300(int width, int height);
int kl2309(int* width, int* height);
/* Centres on a position at the nearest range that a cell offers; -9372 for a range below 1/32. */
int kl2343(double longitude, double latitude, double range);
/* Centres on a position, a pixel, or a point in Mercator metres, and keeps the range. */
int kl2342(double longitude, double latitude);
int kl2339(int x, int y);
int kl2353(int mercatorX, int mercatorY);
/* 1 to 16 multiplies the range by twice the step, -1 to -16 divides it. -8321 when the view stays as it was. */
int kl2301(int step);
/* Moves 200 pixels in the direction of the signs; 100 at double size. */
int kl2304(int right, int down);
/* Zooms to the pixels left, top, right, bottom. */
int kl2305(const int* rectangle);
/* The zoom index: 3 at range 1, one more for each doubling. */
int kl2306(int* zoomIndex);
int kl2307(double* range);
/* Whether the cell is shown beyond its own scale. */
int kl2341(void);
/* -9313 for a pixel beyond latitude 79.9. */
int kl2310(int x, int y, double* longitude, double* latitude);
/* -9316 and -9317 beyond latitude 79.9; -8000 for a position more than eight cell widths away. */
int kl2340(double longitude, double latitude, int* x, int* y);
/* A point in Mercator metres as "59° 30'.000N" and "010° 15'.000W". Needs no chart. */
int kl2355(int mercatorX, int mercatorY, char** latitude, char** longitude);
/* The language of descriptions, directory and chart texts: 35 French, 39 German, 55 Italian, 109 Spanish, 23 Chinese,
 * 56 Japanese, 93 Russian; any other number is English. */
int kl2407(int language);

/* ---- Drawing ---- */

/* Draws the view at the canvas's top left corner; -2 when it shows no cell. A turned chart leaves the canvas outside
 * its turned rectangle as it is, but at double size it fills the view. A fatal error is shown, ends the drawing, and
 * still gives 1. */
int kl2303(klCanvas* canvas);
/* Whether the last kl2303 may have left something out: a file in view is cut short or failed to be read, a chart of
 * the card that the view needs would not open, or a layer was given up. */
int klIsDrawIncomplete(void);
/* Draws the cells' boundaries, in a mode of kl2321. -2 without a chart, -1 without a view. */
int kl2345(klCanvas* canvas, int mode);
/* Keeps a copy of the canvas's top left part. -2 for a size that cannot be kept, -3 for a null canvas. */
int qsiCreateBitmap(klCanvas* canvas, int width, int height);
/* Draws the copy shifted, and the strips that it leaves in the window colour. 0 when there is no copy. */
int qsiDrawSavedBitmapAtSpecifcCoords(klCanvas* canvas, int width, int height, int dx, int dy);
int qsiDestroyBitmap(void);

/* ---- Symbol sets ---- */

/* The international and the US set. -2 without a chart; -1 without a view or when the library does not load. */
int kl2320(void);
int kl2319(void);
/* Their enlarged forms. These are not shipped, so both give -1; the chart is still drawn at double size from then on,
 * until one of the two functions above is called. */
int kl2376(void);
int kl2375(void);
/* One of the four by its file name, in any letter case; another ".dll" name is the international set. -5 for a text
 * that is no such name, -1 when the library does not load. */
int kl2402(const char* name);
/* The file name of the view's set. */
int kl2403(char* name);
/* Whether the view has the international, or the US, set. 0 without a chart, -1 without a view. */
int kl2323(void);
int kl2327(void);
/* The file name of the set that new views get: kl2120 returns its length. -5 for a text that is no such name. */
int kl2120(char* name);
int kl2121(const char* name);

/* ---- Display settings, each setter with its getter ---- */

/* The safety depth in metres, and whether depth areas are shaded by it (0 or 1; needs 2 or 3 shades). */
int kl2312(double depth);
int kl2333(double* depth);
int kl2317(int on);
int kl2328(int* on);
/* The number of depth shades, 1 to 7, with preset colours or with palette indexes, the shallowest first. Another
 * count changes nothing. */
int kl2337(int count);
int kl2437(int count, const int* colours);
int kl2334(int* count);
/* The unit of soundings. Set: 3 feet, 4 fathoms, 0 to 2 metres. Reported: 1 metres, 2 feet, 3 fathoms. */
int kl2318(int code);
int kl2325(int* code);
/* The bearing, in degrees, that points up. */
int kl2313(int degrees);
int kl2332(int* degrees);
/* When no cell is fine enough: 0 stay at the finest cell's own range, 1 over-zoom, 2 over-zoom within limits. */
int kl2314(int mode);
int kl2330(int* mode);
/* 1: also draw what lies outside its zoom range. */
int kl2316(int on);
int kl2329(int* on);
/* Cell boundaries: 0 none, 2 the world's, 3 the finer ones; anything else all, reported as 1. */
int kl2321(int mode);
int kl2324(int* mode);
/* Light sectors; the getter gives 0 when something other than 0 or 1 was set. */
int kl2336(int on);
int kl2331(int* on);
/* A layer by its code, or 256 ports, 257 tide stations, 258 current stations, 259, 261 and 262 outdoor sites. */
int kl2315(int position, int on);
int kl2335(int position, int* on);
/* All layers and the light sectors: 1 on, anything else off. */
int kl2370(int on);
/* Top-down pictures: 0 none, 1 over all areas, 2 over land and shallow water only. */
int kl2389(short mode);
int kl2390(short* mode);
/* Whether the pictures are blended over the chart, and their weight from 0 to 1. */
int kl2391(int on, double weight);
int kl2392(unsigned char* on, double* weight);
/* Not 0: lights are drawn as stars. */
int kl2408(int on);
/* 0 the sea chart, 1 to 6 the outdoor presentations. The getter gives 0 for a null address. */
int kl2416(int option);
int kl2415(int* option);

typedef struct {
    unsigned short red, green, blue;
} klColour;
enum { KL_PALETTE_SIZE = 29 };

/* The palette of the view's symbol set, from entry 0 on; -9930 for more than KL_PALETTE_SIZE. */
int kl2322(const klColour* colours, int count);
/* Writes KL_PALETTE_SIZE entries. */
int kl2326(int* count, klColour* colours);
int kl2413(int index, int red, int green, int blue);
/* Walks the palette; the first step also gives the count. */
int kl2412(int first, int* count, int* red, int* green, int* blue);

/* ---- What lies at a pixel ---- */

/* Picks the objects at a pixel: points, then lines, within 10 pixels and the nearest first, then areas. An object is
 * a feature with those chained to it. Soundings, names and coverage are left out. Gives 0 when there is none. A
 * pixel outside the view and more than eight cell widths away is a fatal error (9407). */
int kl2377(int x, int y, int* count);
/* The number of objects. Needs no chart. */
int kl2GetFeatureDetailCount(void);
/* Shows one object: 1 the first, 0 the next, -1 the one before, anything else the same again. Writes its text and
 * draws its symbol, 105 pixels square, at the canvas's top left corner. -5 when only the text could be given. */
int kl2436(int direction, klCanvas* canvas, char** text);
/* Switches the texts of kl2436 between lists of attributes and sentences; kl2406 is 1 for sentences. */
int kl2405(void);
int kl2406(void);
/* Walks the sentences of the picked objects; 0 while kl2406 is 0. */
int kl2351(int first, char** text);
/* Picks every feature at a pixel, leaving none out. Gives 0 when there is none. */
int kl2371(int x, int y);
/* Walks the picked features: 1 the first, 0 the next, -1 the one before (never the first), anything else the same
 * again. The acronym has at most 6 characters. Needs no chart. */
int kl2372(int direction, int* classCode, char** acronym, char** name);
/* Walks the attributes of that feature. Both texts are empty for its identifier. `classCode` is not used. */
int kl2398(int first, const int* classCode, char** name, char** value);
/* Gives that feature's class, and 1 with the number and file name of its picture when it is a panoramic photo. */
int kl2379(int unused, int* classCode, char** imageNumber, char** path);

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

/* 1 when the chart has ports or stations, else 0. */
int kl2302(void);
/* The largest range at which a site is shown; 1.0 when that is not known. */
int kl2354(int code, int kind, double* scale);
/* Selects the list of ports, in the order of their names, until the chart is closed. */
int kl2140(int* count);
/* Walks the ports. */
int kl2141(int first, int* code, char** name, char** kind, double* latitude, double* longitude);
int kl2142(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form);
/* The number of sub-entries (berths, other names) of the walk's current port, and the walk over them. */
int kl2146(int* count);
int kl2147(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form);
/* Lists the sites whose icon lies under a pixel. Their number when a port is among them, else 0; -5 without a view. */
int kl2143(int x, int y, int unused);
/* Walks that list. The scale's text is its first ten digits, without a decimal point. */
int kl2144(int first, int* code, char** name, int* x, int* y, double* scale);
int kl2145(int first, char** code, char** name, char** x, char** y, char** scale);
/* The port or sub-entry of exactly this name; 0 when there is none, -5 for an empty name. */
int kl2346(const char* name, int* code, double* scale);
/* Where a port's icon stands; 0 for an unknown code. */
int kl2347(int code, int* x, int* y);
int kl2348(int code, double* latitude, double* longitude);
/* A port's record; 0 for an unknown code. */
int kl2349(int code, char** name, int* x, int* y, char** kind);
int kl2352(int code, char** name, double* latitude, double* longitude, char** kind);

/* A service is named by `item` and `isService` (0 for a group of services). */

/* Lists the top-level groups and services that some port offers; gives their number. */
int kl2356(void);
int kl2357(int first, int* item, int* isService, char** name);
/* Lists a port's services with their providers; gives the number of groups. */
int kl2358(int port);
/* Walks them: each group, with its name in both texts, then its services. `match` is 2 for one with providers. */
int kl2359(int first, char** group, int* item, int* isService, char** name, short* match);
/* Walks the providers of the listed service of exactly this name; -1 for a null name. The texts take at most 50, 24,
 * 25, 25, 25 and 26 bytes. */
int kl2388(int first, const char* service, char** name, char** telephone, char** street, char** town, char** postcode,
           char** state);
/* Lists the three ports nearest to a pixel that offer a service; their number, -2 without a view, else 0. */
int kl2400(int x, int y, int item, int isService);
int kl2401(int first, int* code, char** name, char** kind, double* latitude, double* longitude);

/* The next seven give 0 when the chart has no ports or stations, and -2 for a bad index or a null reference. */

/* The number of detail fields, and one of a port: its English name and its value. 0 when the port lacks it. */
int kl2381(void);
int kl2382(int port, int field, char** name, char** value);
/* Lists the names of a port's photos, at most 100, and gives one of them. */
int kl2383(int port);
int kl2384(int index, char** name);
/* Lists the names of a port's pilot-book pages, and gives one of them. */
int kl2385(int port);
int kl2386(int index, char** name);
/* The icon of a symbol category (250 to 262) as a new canvas, which the caller deletes. `bitmap` stays as it
 * is when there is none. 0 without a chart, -2 without a view. */
int kl2399(klCanvas** bitmap, int category);

/* Opens a port's pilot book in a child window of `parent`, a `zarvo::WindowHost`. 0 when it has none. */
int kl2387(void* parent, const char* portName, int left, int top, int width, int height);

/* ---- Outdoor places ---- */

/* The same as for ports, from the chart's outdoor directory; the kinds are 7, 9 and 10. */

/* 1 when the chart has outdoor places, else 0. */
int kl2433(void);
/* Selects the list of places and gives the number of those of a kind. */
int kl2417(int kind, int* count);
/* Walks those of a kind. */
int kl2418(unsigned char first, int kind, int* code, char** name, int* x, int* y);
/* The number of sub-entries of the walk's current place, and the walk over them. */
int kl2419(int* count);
int kl2420(unsigned char first, int* code, char** name, int* x, int* y);
/* Position and `kl2354`; 0 for an unknown code. */
int kl2421(int code, int kind, double* latitude, double* longitude, double* scale);
/* As `kl2143` and `kl2144`. */
int kl2422(int x, int y, int unused);
int kl2423(int first, int* code, char** name, int* kind, int* x, int* y, double* scale);
/* As `kl2358`, `kl2359` and `kl2388`. */
int kl2424(int code, int kind);
int kl2425(int first, char** group, int* item, int* isService, char** name, short* match);
int kl2432(int first, const char* service, char** name, char** telephone, char** street, char** town, char** postcode,
           char** state);
/* As `kl2381` to `kl2386`. */
int kl2426(void);
int kl2427(int code, int kind, int field, char** name, char** value);
int kl2428(int code, int kind);
int kl2429(int index, char** name);
int kl2430(int code, int kind);
int kl2431(int index, char** name);

/* ---- Tides, currents, sun and moon ---- */

/* Dates are "dd mm yy" and times "hhmmss", local by `kl2414`, from February 2000 to 19 January 2038. A prediction
 * covers `span` hours with a sample every `step` x 3 minutes; when either is 0 it is the one value at that time. It
 * gives -9133 for a date, a time or a station record that cannot be used, and -8152 when the station has no data. A
 * `kind` text is one byte: 0 high water or strongest flood, 1 low water or strongest ebb, 2 and 3 a height above and
 * below the datum, 4 and 5 a flooding and an ebbing stream, 6 a stream that is neither, 8 no event. */

/* Seconds of local time ahead of UTC, until the chart is closed. */
int kl2414(int seconds);
/* Predicts the tide at the station under a pixel; 0 when there is none, -5 without a view. */
int kl2338(int x, int y, int span, int step, char** date, char** time, int* station);
/* Predicts the tide, or the current, at a station. */
int kl2366(int station, char** date, char** time, int span, int step);
int kl2367(int station, char** date, char** time, int span, int step);
/* Walks the predicted heights, in metres. */
int kl2360(int first, char** kind, char** time, double* height);
/* The day's first (`which` 1) or second high (`high` 1) or low water; "--:--" and 0 when there is none. */
int kl2361(int high, int which, char** kind, char** time, double* height);
/* Walks the predicted currents, in degrees and knots. */
int kl2368(int first, char** kind, char** time, double* direction, char** slackTime, double* speed);
/* The day's first (`which` 1) or second strongest flood (`flood` 1) or ebb, and the day's first or second slack before
 * such a flow as HHMMSS, or -1. */
int kl2369(int which, int flood, char** kind, char** time, double* direction, char** slackTime, double* speed);
/* For the last prediction over a span. -1 when one of them does not happen on the day; its text stays as it is. */
int kl2362(char** date, char** moonrise, char** moonset, char** sunrise, char** sunset);
/* The moon's current (`which` 1), previous (0) or next phase. */
int kl2363(int which, char** phase, char** date, char** time);

/* The station of a kind under a pixel; 0 when there is none, -5 without a view. */
int kl2364(int x, int y, int kind, int* station, char** name, int* mercatorX, int* mercatorY);
/* A station's record; 0 for an unknown code. */
int kl2365(int station, int kind, char** name, int* x, int* y);
int kl2434(int station, int kind, char** name, double* latitude, double* longitude);
/* The view's rectangle in Mercator metres. */
int kl2409(int* x0, int* y0, int* x1, int* y1);
/* Lists the stations of a kind in a rectangle and gives their number: -8151 for none, -2 without a view, -3 when the
 * chart has no ports or stations. Of the corners in degrees, the north-eastern comes first. */
int kl2410(int x0, int y0, int x1, int y1, int unused, int kind);
int kl2435(double eastLongitude, double northLatitude, double westLongitude, double southLatitude, int unused,
           int kind);
/* Walks that list, which is emptied at the walk's end. */
int kl2411(int first, int* station, char** name, int* x, int* y, double* scale);

/* ---- Panoramic photos ---- */

/* Draws the top left of the photo NAME.jpg (else .jp2, else .g1) of the folder "Image" beside the chart, unscaled and
   black where the photo ends; the width is rounded up to a multiple of 8. -1 without a map, or when the photo is
   missing or can't be drawn. */
int kl2378(klCanvas* canvas, const char* name, int x, int y, int width, int height);
/* Scrolls that photo by 20 pixels and draws it again: 1 left, 2 right, 3 up, 4 down. 1 whenever there is a map. */
int kl2380(klCanvas* canvas, int direction);

#pragma GCC visibility pop

#ifdef __cplusplus
}
#endif
