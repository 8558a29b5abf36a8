// The attributes: acronym, type letter, unit, and the divisor or the base of the value names. Row k is code k.
#include <algorithm>

#include "engine/catalogue/catalogue.h"

namespace zarvo::catalogue {
namespace {

// A row's place in the table is its code, so inserting or removing one in the middle renumbers all
// that follow. Row 0 is a placeholder that lets the codes start at 1. The array's size is fixed by
// kAttributeCount: one row too many doesn't compile, while one too few does and leaves a row with
// a null acronym at the end, so the count has to change together with the rows.
struct AttributeRow {
    // Null in row 0, which a search must skip. Upper and lower case are both in use, as in BCNSHP
    // and abrchr, and the lookup tells them apart. The strings are literals, so a pointer handed
    // out stays valid for the whole run.
    const char* acronym;
    // The letter decides how the last field is read: E and L rows hold a base there, the other
    // rows a divisor or 0.
    char type;
    // The unit doesn't tell whether there is a divisor: SIGFRQ is in hertz with 0, while realen
    // has no unit and 1000. Rows of type E and L have no unit.
    Unit unit;
    // For types E and L, the index of the name of value 1. Otherwise the number to divide a stored
    // value by, so that 1234 with VALSOU's 100 stands for 12.34 metres; 0 means that there is
    // none, and nobody may divide by it. Bases needn't rise with the code, and rows may share one:
    // the four language rows from onslng to onslg4 all have 2006.
    std::int16_t divisorOrBase;
};

// clang-format off
constexpr AttributeRow kAttributes[kAttributeCount + 1] = {
    {nullptr, 0, Unit::None, 0},
    {"BCNSHP", 'E', Unit::None, 3},  // 1
    {"BOYSHP", 'E', Unit::None, 10},  // 2
    {"BUISHP", 'E', Unit::None, 18},  // 3
    {"BURDEP", 'J', Unit::Metres, 10},  // 4
    {"CALSGN", 'T', Unit::None, 0},  // 5
    {"CAT_TS", 'E', Unit::None, 105},  // 6
    {"CATACH", 'L', Unit::None, 110},  // 7
    {"CATAIR", 'L', Unit::None, 119},  // 8
    {"CATBRG", 'L', Unit::None, 142},  // 9
    {"CATBUA", 'E', Unit::None, 177},  // 10
    {"CATCAM", 'E', Unit::None, 191},  // 11
    {"CATCAN", 'E', Unit::None, 195},  // 12
    {"CATCBL", 'E', Unit::None, 199},  // 13
    {"CATCHP", 'E', Unit::None, 205},  // 14
    {"CATCOA", 'E', Unit::None, 206},  // 15
    {"CATCON", 'E', Unit::None, 216},  // 16
    {"CATCOV", 'E', Unit::None, 226},  // 17
    {"CATCRN", 'E', Unit::None, 228},  // 18
    {"CATCTR", 'E', Unit::None, 233},  // 19
    {"CATDAM", 'E', Unit::None, 251},  // 20
    {"CATDIS", 'E', Unit::None, 254},  // 21
    {"CATDOC", 'E', Unit::None, 258},  // 22
    {"CATDPG", 'L', Unit::None, 260},  // 23
    {"CATFIF", 'E', Unit::None, 266},  // 24
    {"CATFNC", 'E', Unit::None, 270},  // 25
    {"CATFOG", 'E', Unit::None, 274},  // 26
    {"CATFOR", 'E', Unit::None, 284},  // 27
    {"CATFRY", 'E', Unit::None, 289},  // 28
    {"CATGAT", 'E', Unit::None, 292},  // 29
    {"CATHAF", 'L', Unit::None, 297},  // 30
    {"CATHLK", 'L', Unit::None, 308},  // 31
    {"CATICE", 'E', Unit::None, 313},  // 32
    {"CATINB", 'E', Unit::None, 321},  // 33
    {"CATLAM", 'E', Unit::None, 323},  // 34
    {"CATLIT", 'L', Unit::None, 327},  // 35
    {"CATLMK", 'L', Unit::None, 347},  // 36
    {"CATLND", 'L', Unit::None, 368},  // 37
    {"CATMFA", 'E', Unit::None, 389},  // 38
    {"CATMOR", 'E', Unit::None, 393},  // 39
    {"CATMPA", 'L', Unit::None, 400},  // 40
    {"CATNAV", 'E', Unit::None, 406},  // 41
    {"CATOBS", 'E', Unit::None, 409},  // 42
    {"CATOFP", 'L', Unit::None, 418},  // 43
    {"CATOLB", 'E', Unit::None, 428},  // 44
    {"CATPIL", 'E', Unit::None, 430},  // 45
    {"CATPIP", 'E', Unit::None, 433},  // 46
    {"CATPLE", 'E', Unit::None, 440},  // 47
    {"CATPRA", 'E', Unit::None, 444},  // 48
    {"CATPYL", 'E', Unit::None, 453},  // 49
    {"CATQUA", 'E', Unit::None, 458},  // 50
    {"CATRAS", 'E', Unit::None, 464},  // 51
    {"CATREA", 'L', Unit::None, 466},  // 52
    {"CATROS", 'L', Unit::None, 491},  // 53
    {"CATRSC", 'L', Unit::None, 505},  // 54
    {"CATRTB", 'E', Unit::None, 511},  // 55
    {"CATRUN", 'E', Unit::None, 514},  // 56
    {"CATSCF", 'L', Unit::None, 516},  // 57
    {"CATSEA", 'E', Unit::None, 547},  // 58
    {"CATSIL", 'E', Unit::None, 600},  // 59
    {"CATSIT", 'L', Unit::None, 604},  // 60
    {"CATSIW", 'L', Unit::None, 613},  // 61
    {"CATSLC", 'E', Unit::None, 627},  // 62
    {"CATSLO", 'E', Unit::None, 643},  // 63
    {"CATSPM", 'L', Unit::None, 650},  // 64
    {"CATTRK", 'E', Unit::None, 702},  // 65
    {"CATTSS", 'E', Unit::None, 108},  // 66
    {"CATVEG", 'L', Unit::None, 704},  // 67
    {"CATWAT", 'E', Unit::None, 781},  // 68
    {"CATWED", 'E', Unit::None, 786},  // 69
    {"CATWRK", 'E', Unit::None, 790},  // 70
    {"CATZOC", 'E', Unit::None, 795},  // 71
    {"COLOUR", 'L', Unit::None, 801},  // 72
    {"COLPAT", 'L', Unit::None, 814},  // 73
    {"COMCHA", 'B', Unit::None, 0},  // 74
    {"CONDTN", 'E', Unit::None, 820},  // 75
    {"CONRAD", 'E', Unit::None, 825},  // 76
    {"CONVIS", 'E', Unit::None, 828},  // 77
    {"CSCALE", 'P', Unit::None, 0},  // 78
    {"CURVEL", 'J', Unit::Knots, 10},  // 79
    {"DATEND", 'A', Unit::None, 0},  // 80
    {"DATSTA", 'A', Unit::None, 0},  // 81
    {"DRVAL1", 'M', Unit::Metres, 10},  // 82
    {"DRVAL2", 'M', Unit::Metres, 10},  // 83
    {"DUNITS", 'E', Unit::None, 830},  // 84
    {"ELEVAT", 'K', Unit::Metres, 10},  // 85
    {"ESTRNG", 'J', Unit::NauticalMiles, 10},  // 86
    {"EXCLIT", 'E', Unit::None, 834},  // 87
    {"EXPSOU", 'E', Unit::None, 838},  // 88
    {"FUNCTN", 'L', Unit::None, 841},  // 89
    {"HEIGHT", 'J', Unit::Metres, 10},  // 90
    {"HORACC", 'J', Unit::Metres, 10},  // 91
    {"HORCLR", 'J', Unit::Metres, 10},  // 92
    {"HORDAT", 'E', Unit::None, 998},  // 93
    {"HORLEN", 'J', Unit::Metres, 10},  // 94
    {"HORWID", 'J', Unit::Metres, 10},  // 95
    {"HUNITS", 'E', Unit::None, 1129},  // 96
    {"ICEFAC", 'J', Unit::Metres, 10},  // 97
    {"INFORM", 'T', Unit::None, 0},  // 98
    {"JRSDTN", 'E', Unit::None, 1131},  // 99
    {"LIFCAP", 'J', Unit::Tonnes, 10},  // 100
    {"LITCHR", 'E', Unit::None, 1134},  // 101
    {"LITVIS", 'L', Unit::None, 1163},  // 102
    {"MARSYS", 'E', Unit::None, 1171},  // 103
    {"MLTYLT", 'O', Unit::None, 0},  // 104
    {"NATCON", 'L', Unit::None, 1181},  // 105
    {"NATION", 'A', Unit::None, 0},  // 106
    {"NATQUA", 'L', Unit::None, 1307},  // 107
    {"NATSUR", 'L', Unit::None, 1317},  // 108
    {"OBJNAM", 'T', Unit::None, 0},  // 109
    {"ORIENT", 'J', Unit::Degrees, 100},  // 110
    {"PEREND", 'A', Unit::None, 0},  // 111
    {"PERSTA", 'A', Unit::None, 0},  // 112
    {"PILDST", 'T', Unit::None, 0},  // 113
    {"POSACC", 'K', Unit::Millimetres, 10},  // 114
    {"PRODCT", 'L', Unit::None, 1335},  // 115
    {"PUNITS", 'E', Unit::None, 1488},  // 116
    {"QUASOU", 'L', Unit::None, 1492},  // 117
    {"RADIUS", 'J', Unit::Metres, 10},  // 118
    {"RADWAL", 'A', Unit::None, 0},  // 119
    {"RESTRN", 'L', Unit::None, 1503},  // 120
    {"RYRMGV", 'A', Unit::None, 0},  // 121
    {"SECTR1", 'J', Unit::Degrees, 100},  // 122
    {"SECTR2", 'J', Unit::Degrees, 100},  // 123
    {"SHIPAM", 'A', Unit::None, 0},  // 124
    {"SIGFRQ", 'P', Unit::Hertz, 0},  // 125
    {"SIGGEN", 'E', Unit::None, 1518},  // 126
    {"SIGGRP", 'B', Unit::None, 0},  // 127
    {"SIGPER", 'J', Unit::Seconds, 100},  // 128
    {"SIGSEQ", 'B', Unit::Seconds, 0},  // 129
    {"SOUACC", 'J', Unit::Metres, 10},  // 130
    {"STATUS", 'L', Unit::None, 1522},  // 131
    {"SURSTA", 'A', Unit::None, 0},  // 132
    {"SUREND", 'A', Unit::None, 0},  // 133
    {"TECSOU", 'L', Unit::None, 1548},  // 134
    {"TOPSHP", 'E', Unit::None, 1562},  // 135
    {"TRAFIC", 'E', Unit::None, 1595},  // 136
    {"VALACM", 'H', Unit::Minutes, 10},  // 137
    {"VALDCO", 'M', Unit::Metres, 10},  // 138
    {"VALLMA", 'J', Unit::Minutes, 10},  // 139
    {"VALMAG", 'H', Unit::Degrees, 100},  // 140
    {"VALMXR", 'J', Unit::NauticalMiles, 10},  // 141
    {"VALNMR", 'J', Unit::NauticalMiles, 10},  // 142
    {"VALSOU", 'M', Unit::Metres, 100},  // 143
    {"VERACC", 'J', Unit::Metres, 10},  // 144
    {"VERCCL", 'J', Unit::Metres, 10},  // 145
    {"VERCLR", 'J', Unit::Metres, 10},  // 146
    {"VERCOP", 'J', Unit::Metres, 10},  // 147
    {"VERCSA", 'J', Unit::Metres, 10},  // 148
    {"VERDAT", 'E', Unit::None, 1599},  // 149
    {"VERLEN", 'J', Unit::Metres, 10},  // 150
    {"WATLEV", 'E', Unit::None, 1628},  // 151
    {"abrchr", 'T', Unit::None, 0},  // 152
    {"admnam", 'T', Unit::None, 0},  // 153
    {"admtyp", 'E', Unit::None, 1634},  // 154
    {"avrspd", 'O', Unit::None, 0},  // 155
    {"catbld", 'E', Unit::None, 1647},  // 156
    {"catman", 'E', Unit::None, 1707},  // 157
    {"catroa", 'E', Unit::None, 1712},  // 158
    {"catrwy", 'E', Unit::None, 1722},  // 159
    {"catstt", 'E', Unit::None, 1740},  // 160
    {"cattrn", 'E', Unit::None, 1749},  // 161
    {"cldend", 'L', Unit::None, 1758},  // 162
    {"cldstr", 'L', Unit::None, 1763},  // 163
    {"dspcnt", 'D', Unit::None, 0},  // 164
    {"fertyp", 'E', Unit::None, 1768},  // 165
    {"frclas", 'E', Unit::None, 1770},  // 166
    {"fropen", 'S', Unit::None, 0},  // 167
    {"grnend", 'N', Unit::None, 0},  // 168
    {"grnmai", 'N', Unit::None, 0},  // 169
    {"grnstr", 'N', Unit::None, 0},  // 170
    {"istoll", 'E', Unit::None, 1780},  // 171
    {"lftfnr", 'S', Unit::None, 0},  // 172
    {"lftlnr", 'S', Unit::None, 0},  // 173
    {"lfttpe", 'E', Unit::None, 1782},  // 174
    {"lftzip", 'P', Unit::None, 0},  // 175
    {"lftzp4", 'P', Unit::None, 0},  // 176
    {"negrst", 'L', Unit::None, 1788},  // 177
    {"netcls", 'E', Unit::None, 1793},  // 178
    {"posrst", 'L', Unit::None, 1797},  // 179
    {"rdopen", 'S', Unit::None, 0},  // 180
    {"rdunit", 'E', Unit::None, 1802},  // 181
    {"realen", 'F', Unit::None, 1000},  // 182
    {"rghfnr", 'S', Unit::None, 0},  // 183
    {"rghlnr", 'S', Unit::None, 0},  // 184
    {"rghtpe", 'E', Unit::None, 1805},  // 185
    {"rghzip", 'P', Unit::None, 0},  // 186
    {"rghzp4", 'P', Unit::None, 0},  // 187
    {"sourid", 'O', Unit::None, 0},  // 188
    {"spcrst", 'E', Unit::None, 1811},  // 189
    {"spdlim", 'O', Unit::None, 0},  // 190
    {"uniqid", 'P', Unit::None, 0},  // 191
    {"wayfrm", 'E', Unit::None, 1813},  // 192
    {"atrb1", 'G', Unit::None, 0},  // 193
    {"atrb2", 'G', Unit::None, 0},  // 194
    {"gpsacc", 'T', Unit::None, 0},  // 195
    {"gpsqty", 'T', Unit::None, 0},  // 196
    {"gpssou", 'T', Unit::None, 0},  // 197
    {"navpur", 'E', Unit::None, 1839},  // 198
    {"subcat", 'E', Unit::None, 1843},  // 199
    {"yrsunk", 'T', Unit::None, 0},  // 200
    {"surnam", 'T', Unit::None, 0},  // 201
    {"zipcde", 'A', Unit::None, 0},  // 202
    {"brands", 'T', Unit::None, 0},  // 203
    {"catser", 'E', Unit::None, 1844},  // 204
    {"catsub", 'L', Unit::None, 1938},  // 205
    {"celnum", 'S', Unit::None, 0},  // 206
    {"cloday", 'L', Unit::None, 1965},  // 207
    {"close1", 'P', Unit::None, 0},  // 208
    {"close2", 'P', Unit::None, 0},  // 209
    {"e_mail", 'S', Unit::None, 0},  // 210
    {"faxnum", 'S', Unit::None, 0},  // 211
    {"frenum", 'S', Unit::None, 0},  // 212
    {"imgfil", 'P', Unit::None, 0},  // 213
    {"flpath", 'T', Unit::None, 0},  // 214
    {"ofsetx", 'I', Unit::None, 0},  // 215
    {"ofsety", 'I', Unit::None, 0},  // 216
    {"open_1", 'P', Unit::None, 0},  // 217
    {"open_2", 'P', Unit::None, 0},  // 218
    {"prclst", 'T', Unit::None, 0},  // 219
    {"refnam", 'T', Unit::None, 0},  // 220
    {"telnum", 'S', Unit::None, 0},  // 221
    {"websit", 'S', Unit::None, 0},  // 222
    {"strnam", 'T', Unit::None, 0},  // 223
    {"citynm", 'T', Unit::None, 0},  // 224
    {"county", 'T', Unit::None, 0},  // 225
    {"stanam", 'T', Unit::None, 0},  // 226
    {"onstrn", 'T', Unit::None, 0},  // 227
    {"onstrd", 'P', Unit::None, 0},  // 228
    {"onstdr", 'P', Unit::None, 0},  // 229
    {"onstrt", 'L', Unit::None, 1972},  // 230
    {"onstry", 'L', Unit::None, 1993},  // 231
    {"onsnm2", 'T', Unit::None, 0},  // 232
    {"onsnm3", 'T', Unit::None, 0},  // 233
    {"onsnm4", 'T', Unit::None, 0},  // 234
    {"onslng", 'E', Unit::None, 2006},  // 235
    {"onslg2", 'E', Unit::None, 2006},  // 236
    {"onslg3", 'E', Unit::None, 2006},  // 237
    {"onslg4", 'E', Unit::None, 2006},  // 238
    {"onsexs", 'L', Unit::None, 2024},  // 239
    {"onswtc", 'E', Unit::None, 2104},  // 240
    {"onsuse", 'L', Unit::None, 2111},  // 241
    {"rounit", 'E', Unit::None, 1802},  // 242
    {"roalen", 'K', Unit::Metres, 1000},  // 243
    {"onsnos", 'N', Unit::None, 0},  // 244
    {"onsohc", 'H', Unit::Metres, 10},  // 245
    {"onstuc", 'L', Unit::None, 2297},  // 246
    {"onswid", 'H', Unit::Metres, 10},  // 247
    {"onslen", 'H', Unit::Metres, 10},  // 248
    {"onswft", 'E', Unit::None, 2339},  // 249
    {"onsscc", 'E', Unit::None, 2348},  // 250
    {"onsftc", 'L', Unit::None, 2359},  // 251
    {"onsmin", 'E', Unit::None, 2371},  // 252
    {"onsltn", 'N', Unit::None, 0},  // 253
    {"onsfau", 'L', Unit::None, 2383},  // 254
    {"onsrtn", 'T', Unit::None, 0},  // 255
    {"onstri", 'E', Unit::None, 2396},  // 256
    {"catmrk", 'E', Unit::None, 2416},  // 257
};
// clang-format on

bool HasNamedValues(const AttributeRow& row) { return row.type == 'E' || row.type == 'L'; }

/// The base of the names that follow: another attribute's, or the classes'.
int EndOfNames(int base) {
    // The start value serves the attribute with the highest base, catmrk at 2416, as no other base
    // follows to end its names.
    int end = GetClassIndex(0);
    // The whole table is searched because the bases don't follow the codes: CAT_TS, at 105, is
    // ended by CATTSS at 108, sixty rows further down, and not by its neighbour CATACH at 110. The
    // type has to be tested too, or a divisor could pass for a base: HORDAT's names start at 998
    // and run to 1129, but realen's divisor of 1000 would cut them off after two. The comparison
    // is strict, so rows that share a base don't end each other's names.
    for (const AttributeRow& row : kAttributes)
        if (HasNamedValues(row) && row.divisorOrBase > base) end = std::min<int>(end, row.divisorOrBase);
    return end;
}

}  // namespace

// The bounds check that the other lookups make before they touch the table. It accepts 0, the
// placeholder row, so a result of 0 doesn't mean a real attribute; only a code outside the table
// gives -1.
int GetAttributeRow(int code) { return code >= 0 && code <= kAttributeCount ? code : -1; }

// Code 0 and a code outside the table both give the null character, in the first case because the
// placeholder row holds it.
char GetAttributeType(int code) { return GetAttributeRow(code) < 0 ? '\0' : kAttributes[code].type; }

int GetAttributeUnit(int code, int& divisor, int& unit) {
    // On failure both outputs keep what the caller had in them, so the result must be checked
    // before they are used.
    if (GetAttributeRow(code) < 0) return -1;
    // The field is passed on as it stands, whatever the type. For BCNSHP, an E row, the caller
    // gets 3, which is the base of its names and no divisor, and for a text such as CALSGN it gets
    // 0. So the type has to be checked before dividing.
    divisor = kAttributes[code].divisorOrBase;
    unit = static_cast<int>(kAttributes[code].unit);
    return 0;
}

// Null for a code outside the table and for code 0 alike, so a caller must test the result before
// reading it as a string.
const char* GetAttributeAcronym(int code) { return GetAttributeRow(code) < 0 ? nullptr : kAttributes[code].acronym; }

int FindAttributeCode(std::string_view acronym) {
    // The search starts at 1 because row 0 has a null acronym, and a string view must not be
    // compared with a null pointer. It goes row by row, so a caller with many names to look up
    // pays for up to kAttributeCount comparisons each time.
    for (int code = 1; code <= kAttributeCount; ++code) {
        if (acronym == kAttributes[code].acronym) return code;
    }
    // No attribute has the code 0, so it can stand for an unknown acronym. Passed on to the other
    // lookups, it gives the placeholder's empty answers rather than an error.
    return 0;
}

// Finds the place of a value's name in one list that all attributes share. The result 0 means that
// there is no name, whether the code is out of range, the attribute has no named values or the
// value lies beyond its last name.
int GetValueIndex(int code, int value) {
    // The order matters: the code is checked before it indexes the table. The type test keeps a
    // divisor from serving as a base, as with BURDEP, whose 10 would otherwise lead to the names
    // of BOYSHP.
    if (GetAttributeRow(code) < 0 || !HasNamedValues(kAttributes[code])) return 0;
    const int base = kAttributes[code].divisorOrBase;
    // Only the low byte counts, so 257 is treated as 1, and a negative -1 becomes 255 and gives 2.
    switch (value &= 0xFF) {
        case 0: return 0;
        // 254 and 255 mean the same for every attribute with named values. Their names sit at 1
        // and 2, below the lowest base in the table, 3, so they can't collide with an attribute's
        // own.
        case 254: return 1;
        case 255: return 2;
        // Values count from 1, hence the - 1. BCNSHP has base 3 and its names end at 10, where
        // BOYSHP's begin: value 1 gives 3, value 7 gives 3 + 7 - 1 = 9, and value 8 fails because
        // 11 is more than 10. Without the limit, it would return the first name of BOYSHP.
        default: return base + value <= EndOfNames(base) ? base + value - 1 : 0;
    }
}

}  // namespace zarvo::catalogue
