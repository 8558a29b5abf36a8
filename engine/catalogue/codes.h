// The numbers by which chart files name object classes, attributes and layers.
// Upper-case names are those of the IHO S-57 catalogue; lower-case ones are the chart format's own.
#pragma once

#include <cstdint>

namespace zarvo::cls {
// clang-format off
enum Class : std::uint8_t {
    // The codes double as row numbers: up to WRECKS, class n has its name in row n of
    // `kClassNames` in names.cpp, so BRIDGE = 17 finds "Bridge" there. Renumbering a class or
    // putting a new one in the middle gives the later ones wrong names. Code 0 is left out of the
    // list because `FindClassCode` returns it when no acronym matches.
    ACHARE = 1, ACHBRT = 2, ADMARE = 3, AIRARE = 4, BCNCAR = 5, BCNISD = 6, BCNLAT = 7, BCNSAW = 8, BCNSPP = 9,
    BERTHS = 10, BOYCAR = 11, BOYINB = 12, BOYISD = 13, BOYLAT = 14, BOYSAW = 15, BOYSPP = 16, BRIDGE = 17,
    BUAARE = 18, BUISGL = 19, C_ASSO = 20, C_AGGR = 21, CANALS = 22, CAUSWY = 23, CBLARE = 24, CBLOHD = 25,
    CBLSUB = 26, CGUSTA = 27, CHKPNT = 28, COALNE = 29, CONVYR = 30, CONZNE = 31, COSARE = 32, CRANES = 33,
    CTNARE = 34, CTRPNT = 35, CTSARE = 36, CURENT = 37, CUSZNE = 38, DAMCON = 39, DAYMAR = 40, DEPARE = 41,
    DEPCNT = 42, DISMAR = 43, DMPGRD = 44, DOCARE = 45, DRGARE = 46, DRYDOC = 47, DWRTCL = 48, DWRTPT = 49,
    DYKCON = 50, EXEZNE = 51, FAIRWY = 52, FERYRT = 53, FLODOC = 54, FNCLNE = 55, FOGSIG = 56, FORSTC = 57,
    FRPARE = 58, FSHFAC = 59, FSHGRD = 60, FSHZNE = 61, GATCON = 62, GRIDRN = 63, HRBARE = 64, HRBFAC = 65,
    HULKES = 66, ICEARE = 67, ICNARE = 68, ISTZNE = 69, LAKARE = 70, LIGHTS = 71, LITFLT = 72, LITVES = 73,
    LNDARE = 74, LNDELV = 75, LNDMRK = 76, LNDRGN = 77, LOCMAG = 78, LOGPON = 79, LOKBSN = 80, M_ACCY = 81,
    M_COVR = 82, M_CSCL = 83, M_HDAT = 84, M_HOPA = 85, M_NSYS = 86, M_QUAL = 87, M_SDAT = 88, M_UNIT = 89,
    M_VDAT = 90, MAGVAR = 91, MARCUL = 92, MIPARE = 93, MORFAC = 94, NAVLNE = 95, OBSTRN = 96, OFSPLF = 97,
    OILBAR = 98, OSPARE = 99, PILBOP = 100, PILPNT = 101, PIPARE = 102, PIPOHD = 103, PIPSOL = 104, PONTON = 105,
    PRCARE = 106, PRDARE = 107, PYLONS = 108, RADLNE = 109, RADRFL = 110, RADRNG = 111, RADSTA = 112, RAILWY = 113,
    RAPIDS = 114, RCRTCL = 115, RCTLPT = 116, RDOCAL = 117, RDOSTA = 118, RECTRC = 119, RESARE = 120, RETRFL = 121,
    RIVERS = 122, RSCSTA = 123, RTPBCN = 124, RUNWAY = 125, SBDARE = 126, SEAARE = 127, SILTNK = 128, SISTAT = 129,
    SISTAW = 130, SLCONS = 131, SLOGRD = 132, SLOTOP = 133, SMCFAC = 134, SNDWAV = 135, SOUNDG = 136, SPLARE = 137,
    SPRING = 138, STSLNE = 139, SUBTLN = 140, SWPARE = 141, TESARE = 142, TOPMAR = 143, TS_FEB = 144, TSELNE = 145,
    TSEZNE = 146, TSSBND = 147, TSSCRS = 148, TSSLPT = 149, TSSRON = 150, TUNNEL = 151, TWRTPT = 152, UNSARE = 153,
    // The codes jump from 159 to 200 here, but the name table has no gap: `GetClassIndex` maps
    // addare to row 160, directly behind WRECKS. It takes these two enumerators as the ends of the
    // gap, so both must stay the last and the first of their runs.
    UWTROC = 154, VEGATN = 155, WATFAL = 156, WATTUR = 157, WEDKLP = 158, WRECKS = 159, addare = 200, annota = 201,
    builds = 202, c_mast = 203, enctrf = 204, gennav = 205, manvre = 206, restrc = 207, roaedg = 208, setlmt = 209,
    // vlybot = 217 has row 177, the last before "Unknown code". A class with code 218 would need
    // its name inserted between those two; until then 218 counts as unknown.
    trflne = 210, trnspr = 211, m_nvpr = 212, poiwrk = 213, psgiio = 214, panpho = 215, rutmrk = 216, vlybot = 217,
};
// clang-format on
}  // namespace zarvo::cls

namespace zarvo::attr {
// clang-format off
enum Attribute : std::uint16_t {
    // Attributes start at 1, as `FindAttributeCode` returns 0 for an acronym it does not find. The
    // order here is not that of the value names: in names.cpp CATTSS = 66 comes right after CAT_TS
    // = 6. An attribute's base therefore can't be worked out from its code.
    BCNSHP = 1, BOYSHP = 2, BUISHP = 3, BURDEP = 4, CALSGN = 5, CAT_TS = 6, CATACH = 7, CATAIR = 8, CATBRG = 9,
    CATBUA = 10, CATCAM = 11, CATCAN = 12, CATCBL = 13, CATCHP = 14, CATCOA = 15, CATCON = 16, CATCOV = 17,
    CATCRN = 18, CATCTR = 19, CATDAM = 20, CATDIS = 21, CATDOC = 22, CATDPG = 23, CATFIF = 24, CATFNC = 25,
    CATFOG = 26, CATFOR = 27, CATFRY = 28, CATGAT = 29, CATHAF = 30, CATHLK = 31, CATICE = 32, CATINB = 33,
    CATLAM = 34, CATLIT = 35, CATLMK = 36, CATLND = 37, CATMFA = 38, CATMOR = 39, CATMPA = 40, CATNAV = 41,
    CATOBS = 42, CATOFP = 43, CATOLB = 44, CATPIL = 45, CATPIP = 46, CATPLE = 47, CATPRA = 48, CATPYL = 49,
    CATQUA = 50, CATRAS = 51, CATREA = 52, CATROS = 53, CATRSC = 54, CATRTB = 55, CATRUN = 56, CATSCF = 57,
    CATSEA = 58, CATSIL = 59, CATSIT = 60, CATSIW = 61, CATSLC = 62, CATSLO = 63, CATSPM = 64, CATTRK = 65,
    CATTSS = 66, CATVEG = 67, CATWAT = 68, CATWED = 69, CATWRK = 70, CATZOC = 71, COLOUR = 72, COLPAT = 73,
    COMCHA = 74, CONDTN = 75, CONRAD = 76, CONVIS = 77, CSCALE = 78, CURVEL = 79, DATEND = 80, DATSTA = 81,
    DRVAL1 = 82, DRVAL2 = 83, DUNITS = 84, ELEVAT = 85, ESTRNG = 86, EXCLIT = 87, EXPSOU = 88, FUNCTN = 89,
    HEIGHT = 90, HORACC = 91, HORCLR = 92, HORDAT = 93, HORLEN = 94, HORWID = 95, HUNITS = 96, ICEFAC = 97,
    INFORM = 98, JRSDTN = 99, LIFCAP = 100, LITCHR = 101, LITVIS = 102, MARSYS = 103, MLTYLT = 104, NATCON = 105,
    NATION = 106, NATQUA = 107, NATSUR = 108, OBJNAM = 109, ORIENT = 110, PEREND = 111, PERSTA = 112, PILDST = 113,
    POSACC = 114, PRODCT = 115, PUNITS = 116, QUASOU = 117, RADIUS = 118, RADWAL = 119, RESTRN = 120, RYRMGV = 121,
    SECTR1 = 122, SECTR2 = 123, SHIPAM = 124, SIGFRQ = 125, SIGGEN = 126, SIGGRP = 127, SIGPER = 128, SIGSEQ = 129,
    SOUACC = 130, STATUS = 131, SURSTA = 132, SUREND = 133, TECSOU = 134, TOPSHP = 135, TRAFIC = 136, VALACM = 137,
    VALDCO = 138, VALLMA = 139, VALMAG = 140, VALMXR = 141, VALNMR = 142, VALSOU = 143, VERACC = 144, VERCCL = 145,
    VERCLR = 146, VERCOP = 147, VERCSA = 148, VERDAT = 149, VERLEN = 150, WATLEV = 151, abrchr = 152, admnam = 153,
    admtyp = 154, avrspd = 155, catbld = 156, catman = 157, catroa = 158, catrwy = 159, catstt = 160, cattrn = 161,
    cldend = 162, cldstr = 163, dspcnt = 164, fertyp = 165, frclas = 166, fropen = 167, grnend = 168, grnmai = 169,
    grnstr = 170, istoll = 171, lftfnr = 172, lftlnr = 173, lfttpe = 174, lftzip = 175, lftzp4 = 176, negrst = 177,
    netcls = 178, posrst = 179, rdopen = 180, rdunit = 181, realen = 182, rghfnr = 183, rghlnr = 184, rghtpe = 185,
    rghzip = 186, rghzp4 = 187, sourid = 188, spcrst = 189, spdlim = 190, uniqid = 191, wayfrm = 192, atrb1 = 193,
    atrb2 = 194, gpsacc = 195, gpsqty = 196, gpssou = 197, navpur = 198, subcat = 199, yrsunk = 200, surnam = 201,
    zipcde = 202, brands = 203, catser = 204, catsub = 205, celnum = 206, cloday = 207, close1 = 208, close2 = 209,
    e_mail = 210, faxnum = 211, frenum = 212, imgfil = 213, flpath = 214, ofsetx = 215, ofsety = 216, open_1 = 217,
    open_2 = 218, prclst = 219, refnam = 220, telnum = 221, websit = 222, strnam = 223, citynm = 224, county = 225,
    // The language attributes onslng, onslg2, onslg3 and onslg4 share one run of value names, with
    // base 2006, so a change to that run shows in all four.
    stanam = 226, onstrn = 227, onstrd = 228, onstdr = 229, onstrt = 230, onstry = 231, onsnm2 = 232, onsnm3 = 233,
    onsnm4 = 234, onslng = 235, onslg2 = 236, onslg3 = 237, onslg4 = 238, onsexs = 239, onswtc = 240, onsuse = 241,
    // rounit shares its value names, base 1802, with rdunit = 181.
    rounit = 242, roalen = 243, onsnos = 244, onsohc = 245, onstuc = 246, onswid = 247, onslen = 248, onswft = 249,
    // The last two codes, 256 and 257, no longer fit in a byte, which is why the enum is 16 bits
    // wide while classes and layers make do with 8. `kAttributeCount` must equal the highest code
    // here.
    onsscc = 250, onsftc = 251, onsmin = 252, onsltn = 253, onsfau = 254, onsrtn = 255, onstri = 256, catmrk = 257,
};
// clang-format on
}  // namespace zarvo::attr

namespace zarvo::layer {
/// A layer code is one of these groups plus a geometry: 0 points, 1 lines, 2 areas.
enum Group : std::uint8_t {
    // Groups are multiples of 4, which leaves the two low bits free for the geometry. Anchorage
    // areas are 12 + 2 = 14; `GetLayerGeometry` gets 14 & 3 = 2 back and `GetLayerGroup` 14 & 252
    // = 12. A group that is not a multiple of 4 would be taken for another group with a geometry.
    Anchorages = 12,
    Texts = 16,
    Buildings = 20,
    Cables = 24,
    ControlPoints = 28,
    Culture = 32,
    Depths = 36,
    // `IsSolidLayer` counts this group as solid ground along with the dangers, but `IsDangerLayer`
    // does not: code 62, land areas, is solid and no danger.
    Land = 60,
    Landmarks = 64,
    Restricted = 80,
    SeaBed = 84,
    Aids = 88,
    // One of the three groups that `IsDangerLayer` tests by name, with Rocks and Wrecks. A new
    // group of dangers must be added to that test as well.
    Obstructions = 92,
    Offshore = 96,
    Pipelines = 100,
    Railways = 108,
    Cautions = 116,
    Roads = 120,
    Rocks = 124,
    Settlements = 132,
    Soundings = 140,
    Tracks = 148,
    Transport = 152,
    Unsurveyed = 156,
    Vegetation = 164,
    Waste = 168,
    WaterLines = 172,
    Wrecks = 176,
    Photos = 184,
    // The highest group. With the largest geometry it makes 188 + 3 = 191, so a layer code fits in
    // one byte.
    Services = 188,
};
// Four values fill the two bits that `GetLayerGeometry` keeps, so whatever code it is given, its
// result is one of these. There is no room for a fifth without changing the step between groups
// and both masks.
enum Geometry : std::uint8_t { Points = 0, Lines = 1, Areas = 2, Nothing = 3 };
}  // namespace zarvo::layer
