// The English names of attribute values and of object classes, in code page 1252.
#include <algorithm>
#include <iterator>

#include "engine/catalogue/catalogue.h"

namespace zarvo::catalogue {
namespace {

// Value v of an attribute with base b is entry b + v.
// clang-format off
constexpr const char* kValueNames[] = {
    "", "ERROR TEXT (ENGLISH)", "Data not available", "Unknown",
    // BCNSHP, base 3
    "Stake, pole, perch, post", "Withy", "Beacon tower", "Lattice beacon", "Pile beacon", "Cairn", "Buoyant beacon",
    // BOYSHP, base 10
    "Conical (nun, ogival)", "Can (cylindrical)", "Spherical", "Pillar", "Spar (spindle)", "Barrel (tun)",
    "Super-buoy", "Ice buoy",
    // BUISHP, base 18
    nullptr, nullptr, nullptr, nullptr, "High-rise building", "Pyramid", "Cylindrical", "Spherical", "Cubic",
    "Barrel, Ton", "Blimp", "Boat Hull (Float)", "Bullet", nullptr, "Conical/Peaked/NUN",
    "Cylindrical (Upright)/CAN", nullptr, "Pillar/Spindle", nullptr, nullptr, nullptr, "Solid/filled", "Spar",
    "Truss", "With Radome", nullptr, "Artificial Mountain", "Crescent", "Ferris Wheel", "Enclosed",
    "Roller Coaster", "Lateral", "Mounds", "Ripple", "Star", "Transverse", nullptr, nullptr, nullptr, nullptr,
    "Windmotor", nullptr, nullptr, "Open", "'A' Frame", "'H' Frame", "'I' Frame", "'Y' Frame", nullptr, nullptr,
    "Telescoping Gasholder (Gasometer)", "Mast", "Tripod", nullptr, nullptr, "Cylindrical with flat top",
    "Cylindrical with domed top", "Cylindrical/Peaked", "Superbuoy", "'T' Frame", "Tetrahedron", "Funnel", "Arch",
    "Multi-Arch", "Round", "Rectangular", "Dragons Teeth", "I-Beam", "Square", "Irregular", "Diamond Shaped Buoy",
    "Oval", "Dome", "Spherical with Column Support", "Cylindrical or Peaked with tower support", "Pole", "Board",
    "Column (Pillar)", "Plaque", "Statue", "Cross", "Scanner", "Obelisk", "Radome, Tower Mounted", "Unpopulated",
    "Not Applicable", "Other",
    // CAT_TS, base 105
    "Flood stream", "Ebb stream", "Other tidal flow",
    // CATTSS, base 108
    "IMO - adopted", "Not IMO - adopted",
    // CATACH, base 110
    "Unrestricted anchorage", "Deep water anchorage", "Tanker anchorage", "Explosives anchorage",
    "Quarantine anchorage", "Sea-plane anchorage", "Small craft anchorage", "Small craft mooring area",
    "Anchorage for periods up to 24 hours",
    // CATAIR, base 119
    "Military aeroplane airport", "Civil aeroplane airport", "Military heliport", "Civil heliport",
    "Glider airfield", "Small planes airfield", "Helicopter platform", "Emergency airfield", "Major Airfield",
    "Minor Airfield", "Light/General Aviation Aircraft Operating Only", "Seaplane Base",
    "Microlight/Ultralight Site", "Hang Glider Site", "Winch Launched Hang Glider Site", "Heliport",
    "Heliport at Hospitals", "Emergency", "Parascending/Parasailing Site", "Undefined Landing Area", "Unpopulated",
    "Not Applicable", "Other",
    // CATBRG, base 142
    "Fixed bridge", "Opening bridge", "Swing bridge", "Lifting bridge", "Bascule bridge", "Pontoon bridge",
    "Draw bridge", "Transporter bridge", "Footbridge", "Viaduct", "Aqueduct", "Suspension bridge",
    "Arch (assume open spandrel)", "Cantilever", "Deck", "Floating Bridge/Pontoon", "Girder", "Tower Suspension",
    "Truss", "Unspecified Fixed", "Slab", "Stringer (beam)", "Arch Suspension", "Retractable",
    "Suspension, bow string", "Suspension, cable stayed", "Moveable Surface", "Covered", "Opening",
    "Arch (closed spandrel)", "Cable Stayed", "Draw/Bascule", "Unpopulated", "Not Applicable", "Other",
    // CATBUA, base 177
    "Urban area", "Settlement", "Village", "Town", "City", "Holiday village", "Native Settlement", "Shanty Town",
    "Tent Dwellings", "Inland Village", "Green Space", "Unpopulated", "Not Applicable", "Other",
    // CATCAM, base 191
    "North cardinal mark", "East cardinal mark", "South cardinal mark", "West cardinal mark",
    // CATCAN, base 195
    "Transportation", "Drainage", "Irrigation", "Flume",
    // CATCBL, base 199
    "Power line", nullptr, "Transmission line", "Telephone", "Telegraph", "Mooring cable/chain",
    // CATCHP, base 205
    "Custom",
    // CATCOA, base 206
    "Steep coast", "Flat coast", "Sandy shore", "Stony shore", "Shingly shore", "Glacier (seaward end)", "Mangrove",
    "Marshy shore", "Coral reef", "Ice coast",
    // CATCON, base 216
    "Aerial cableway (telepheric)", "Belt conveyor", "Chair lift", "Ski Lift", "Cable Railway", "Oval lift",
    "Cabin lift", "Tapis-roulant", "Train", "Other",
    // CATCOV, base 226
    "Coverage available", "No coverage available",
    // CATCRN, base 228
    nullptr, "Container crane/gantry", "Sheerlegs", "Travelling crane", "A-frame",
    // CATCTR, base 233
    "Triangulation point", "Observation spot", "Fixed point", "Bench-mark", "Boundary mark",
    "Horizontal control, main station", "Horizontal control, secondary station", "Horizontal",
    "Horizontal With Bench Mark", "Astronomic position", "Vertical", nullptr, nullptr, "Vertical main station",
    "Vertical secondary station", "Unpopulated", "Not Applicable", "Other",
    // CATDAM, base 251
    "Weir", "Dam", "Flood barrage",
    // CATDIS, base 254
    "Distance mark not physically installed", "Visible mark, pole", "Visible mark, board",
    "Visible mark, unknown shape",
    // CATDOC, base 258
    "Tidal", "Non-tidal (wet dock)",
    // CATDPG, base 260
    nullptr, "Chemical waste dumping ground", "Nuclear waste dumping ground", "Explosives dumping ground",
    "Spoil ground", "Vessel dumping ground",
    // CATFIF, base 266
    "Fishing stake", "Fish trap", "Fish weir", "Tunny net",
    // CATFNC, base 270
    "Fence", nullptr, "Hedge", "Wall",
    // CATFOG, base 274
    "Explosive", "Diaphone", "Siren", "Nautophone", "Reed", "Tyfon", "Bell", "Whistle", "Gong", "Horn",
    // CATFOR, base 284
    "Castle", "Fort", "Battery", "Blockhouse", "Martello tower",
    // CATFRY, base 289
    "free-moving ferry", "Cable ferry", "Ice ferry",
    // CATGAT, base 292
    nullptr, "Flood barrage gate", "Caisson", "Lock gate", "Dyke gate",
    // CATHAF, base 297
    "RoRo-terminal", nullptr, "Ferry terminal", "Fishing harbour", "Yacht harbour/marina", "Naval base",
    "Tanker terminal", "Passenger terminal", "Shipyard", "Container terminal", "Bulk terminal",
    // CATHLK, base 308
    "Floating restaurant", "Historic ship", "Museum", "Accommodation", "Floating breakwater",
    // CATICE, base 313
    "Fast ice", nullptr, nullptr, nullptr, "Glacier", nullptr, nullptr, "Polar ice",
    // CATINB, base 321
    "Catenary anchor leg mooring", "Single buoy mooring",
    // CATLAM, base 323
    "Port-hand lateral mark", "Starboard-hand lateral mark", "Preferred channel to starboard lateral mark",
    "Preferred channel to port lateral mark",
    // CATLIT, base 327
    "Directional function", "Rear/upper light", "Front/lower light", "Leading light", "Aero light",
    "Air obstruction light", "Fog detector light", "Flood light", "Strip light", "Subsidiary light", "Spotlight",
    "Front", "Rear", "Lower", "Upper", "Moir\351 effect", "Emergency", "Bearing light", "Horizontally disposed",
    "Vertically disposed",
    // CATLMK, base 347
    "Cairn", "Cemetery", "Chimney", "Dish aerial", "Flagstaff (flagpole)", "Flare stack", "Mast", "Windsock",
    "Monument", "Column (pillar)", "Memorial plaque", "Obelisk", "Statue", "Cross", "Dome", "Radar scanner",
    "Tower", "Windmill", "Windmotor", "Spire/minaret", "Well",
    // CATLND, base 368
    "Fen", "Marsh", "Moor/bog", "Heathland", "Mountain range", "Lowlands", "Canyon lands", "Paddy field",
    "Agricultural land", "Savanna/grassland", "Parkland", "Swamp", "Landslide", "Lava flow", "Salt pan", "Moraine",
    "Crater", "Cave", "Rock column or pinnacle", "Barren Ground", "Beach",
    // CATMFA, base 389
    "crustaceans", "oysters/mussels", "fish", "seaweed",
    // CATMOR, base 393
    "Dolphin", "Deviation dolphin", "Bollard", "Tie-up wall", "Post or pile", "Chain/wire/cable", "Mooring buoy",
    // CATMPA, base 400
    nullptr, "Torpedo exercise area", "Submarine exercise area", "Firing danger area", "Mine-laying practice area",
    "Small arms firing range",
    // CATNAV, base 406
    "Clearing line", "Transit line", "Leading line bearing a recommended track",
    // CATOBS, base 409
    "Snag/stump", "Wellhead", "Diffuser", "Crib", "Fish haven", "Foul area", "Foul ground", "Ice boom",
    "Ground tackle",
    // CATOFP, base 418
    "Oil derrick/rig", "Production platform", "Observation/research platform", "Articulated loading platform (ALP)",
    "Single anchor leg mooring (SALM)", "Mooring tower", "Artificial island",
    "Floating production, storage and off-loading vessel (FPSO)", "Accommodation platform",
    "Navigation, communication and control buoy (NCCB)",
    // CATOLB, base 428
    "Oil retention (high pressure pipe)", "Floating oil barrier",
    // CATPIL, base 430
    "Boarding by pilot-cruising vessel", "Boarding by helicopter", "Pilot comes out from shore",
    // CATPIP, base 433
    nullptr, "Outfall pipe", "Intake pipe", "Sewer", "Bubbler system", "Supply pipe", "Siphon",
    // CATPLE, base 440
    "Stake", nullptr, "Post", "Tripodal",
    // CATPRA, base 444
    "Quarry", "Mine", "Stockpile", "Power station area", "Refinery area", "Timber yard", "Factory area",
    "Tank farm", "Wind farm",
    // CATPYL, base 453
    "Power transmission pylon/pole", "Telephone/telegraph pylon/pole", "Aerial cableway/sky pylon",
    "Bridge pylon/tower", "Bridge pier",
    // CATQUA, base 458
    "Data quality A", "Data quality B", "Data quality C", "Data quality D", "Data quality E",
    "Quality not evaluated",
    // CATRAS, base 464
    "Radar surveillance station", "Coast radar station",
    // CATREA, base 466
    "Offshore safety zone", nullptr, nullptr, "Nature reserve", "Bird sanctuary", "Game reserve", "Seal sanctuary",
    "Degaussing range", "Military area", "Historic wreck area", nullptr, "Navigational aid safety zone", nullptr,
    "Minefield", nullptr, nullptr, nullptr, "Swimming area", "Waiting area", "Research area", "Dredging area",
    "Fish sanctuary", "Ecological reserve", "No wake area", "Swinging area",
    // CATROS, base 491
    "Circular (non-directional) marine oraero-marine radiobeacon", "Directional radiobeacon",
    "Rotating-pattern radiobeacon", "Consol beacon", "Radio direction-finding station",
    "Coast radio station providing QTG service", "Aeronautical radiobeacon", "DECCA", "Loran C", "Differential GPS",
    "Toran", "Omega", "Syledis", "Chaika (Chayka)",
    // CATRSC, base 505
    "Rescue station with lifeboat", "Rescue station with rocket", "Rescue station with lifeboat and rocket",
    "Refuge for shipwrecked mariners", "Refuge for intertidal area walkers", "Lifeboat lying at a mooring",
    // CATRTB, base 511
    "Ramark, radar beacon transmitting continuously", "Racon, radar transponder beacon",
    "Leading racon/radar transponder beacon",
    // CATRUN, base 514
    "Aeroplane runway", "Helicopter landing pad",
    // CATSCF, base 516
    "Visitor's berth", "Nautical club", "Boat hoist", "Sailmaker", "Boatyard", "Public inn", "Restaurant",
    "Chandler", "Provisions", "Doctor", "Pharmacy", "Water tap", "Fuel station", "Electricity", "Bottle gas",
    "Showers", "Launderette", "Public toilets", "Post box", "Public telephone", "Refuse bin", "Car park",
    "Parking for boats and trailers", "Caravan site", "Camping site", "Sewerage pump-out station",
    "Emergency telephone", "Landing/launching place for boats", "Visitors mooring", "Scrubbing berth",
    "Picnic area",
    // CATSEA, base 547
    nullptr, "Gat", "Bank", "Deep", "Bay", "Trench", "Basin", "Mud flats", "Reef", "Ledge", "Canyon", "Narrows",
    "Shoal", "Knoll", "Ridge", "Seamount", "Pinnacle", "Abyssal plain", "Plateau", "Spur", "Shelf", "Trough",
    "Saddle", "Abyssal hills", "Apron", "Archipelagic apron", "Borderland", "Continental margin",
    "Continental rise", "Escarpment", "Fan", "Fracture zone", "Gap", "Guyot", "Hill", "Hole", "Levee",
    "Median valley", "Moat", "Mountains", "Peak", "Province", "Rise", "Sea channel", "Seamount chain", "Shelf-edge",
    "Sill", "Slope", "Terrace", "Valley", "Canal", "Lake", "River",
    // CATSIL, base 600
    "Silo in general", "Tank in general", "Grain elevator", "Water tower",
    // CATSIT, base 604
    "Port control", "Port entry and departure", "International Port Traffic", "Berthing", "Dock", "Lock",
    "Flood barrage", "Bridge passage", "Dredging",
    // CATSIW, base 613
    "Danger", "Maritime obstruction", "Cable", "Military practice", "Distress", "Weather", "Storm", "Ice", "Time",
    "Tide", "Tidal stream", "Tide gauge", "Tide scale", "Diving",
    // CATSLC, base 627
    "Breakwater", "Groyne (groin)", "Mole", "Pier (jetty)", "Promenade pier", "Wharf (quay)", "Training wall",
    "Rip rap", "Revetment", "Sea wall", "Landing steps", "Ramp", "Slipway", "Fender", "Solid face wharf",
    "Open face wharf",
    // CATSLO, base 643
    "Cutting", "Embankment", "Dune", "Hill", "Pingo", "Cliff", "Scree",
    // CATSPM, base 650
    "Firing danger area mark", "Target mark", "Marker ship mark", "Degaussing range mark", "Barge mark",
    "Cable mark", "Spoil ground mark", "Outfall mark", "ODAS (Ocean-Data-Acquisition-System)", "Recording mark",
    "Seaplane anchorage mark", "Recreation zone mark", "Private mark", "Mooring mark",
    "Lanby (Large Automatic Navigational Buoy)", "Leading mark", "Measured distance mark", "Notice mark",
    "TSS mark (Traffic Separation Scheme)", "Anchoring prohibited mark", "Berthing prohibited mark",
    "Overtaking prohibited mark", "Two-way traffic prohibited mark", "Reduced wake mark", "Speed limit mark",
    "Stop mark", "General warning mark", "Sound ship's siren mark", "Restricted vertical clearance mark",
    "Maximum vessel's draught mark", "Restricted horizontal clearance mark", "Strong current warning mark",
    "Berthing permitted mark", "Overhead power cable mark", "Channel edge gradient mark", "Telephone mark",
    "Ferry crossing mark", "Marine traffic lights", "Pipeline mark", "Anchorage mark", "Clearing mark",
    "Control mark", "Diving mark", "Refuge beacon", "Foul ground mark", "Yachting mark", "Heliport mark",
    "GPS mark", "Seaplane landing mark", "Entry prohibited mark", "Work in progress mark",
    "Mark with unknown purpose",
    // CATTRK, base 702
    "Based on a system of fixed marks", "Not based on a system of fixed marks",
    // CATVEG, base 704
    "Grass", "Paddy field", "Bush", "Deciduous wood", "Coniferous wood", "Wood in general (inc mixed wood)",
    "Mangroves", "Park", "Parkland", "Mixed crops", "Reed", "Moss", "Tree in general", "Evergreen tree",
    "Coniferous tree", "Palm tree", "Nipa palm tree", "Casuarina tree", "Eucalypt tree", "Deciduous tree",
    "Mangrove tree", "Filao tree", "Dry Crops", nullptr, nullptr, "Rice Paddies",
    "Agriculture with scattered forests or rows of trees", "Cranberry", "Peat", "Pasture, meadow, steppe",
    "Grassland with scattered trees", "Tropical Grass", "Grove", "Wheat", "Corn", "Cork-Oak", "Fir", "Beech", "Oak",
    "Pine", "Walnut", "Maple", "Poplar", "Olive", "Chestnut", "Larch", "Cypress", "Peach", "Apple", "Carob",
    "Almond", "Citrus", "Elm", "Ilex", "Birch", "Ash", "Hazel", "Mixed Deciduous", "Herb/Shrub", "Forest Clearing",
    "Brushland open to medium density", "Brushland medium to dense density", "With Trees", "Without Trees", "Kelp",
    "Sea Weed", "Sea Grass", "Sargasso", "Wet", "Alpine", "Garden", "Heath/Heathland", "Orchard", "Vineyard",
    "Unpopulated", "Not Applicable", "Other",
    // CATWAT, base 781
    "Breakers", "Eddies", "Overfalls", "Tide rips", "Bombora",
    // CATWED, base 786
    "Kelp", "Sea weed", "Sea grass", "Saragasso",
    // CATWRK, base 790
    "Non-dangerous wreck", "Dangerous wreck", "Distributed remains of wreck", "Wreck showing mast/masts",
    "Wreck showing any portion of hull or superstructure",
    // CATZOC, base 795
    "Zone of confidence A1", "Zone of confidence A2", "Zone of confidence B", "Zone of confidence C",
    "Zone of confidence D", "Zone of confidence U (data not assessed)",
    // COLOUR, base 801
    "White", "Black", "Red", "Green", "Blue", "Yellow", "Grey", "Brown", "Amber", "Violet", "Orange", "Magenta",
    "Pink",
    // COLPAT, base 814
    "Horizontal stripes", "Vertical stripes", "Diagonal stripes", "Squared", "Stripes (direction unknown)",
    "Border stripe",
    // CONDTN, base 820
    "Under construction", "Ruined", "Under reclamation", "Wingless", "Planned construction",
    // CONRAD, base 825
    "Radar conspicuous", "Not radar conspicuous", "Radar conspicuous (has radar reflector)",
    // CONVIS, base 828
    "Visually conspicuous", "Not visually conspicuous",
    // DUNITS, base 830
    "Metres", "Fathoms and feet", "Feet", "Fathoms and fractions",
    // EXCLIT, base 834
    "Light shown without change of character", "Daytime light", "Fog light", "Night light",
    // EXPSOU, base 838
    "Within the range of depth of the surrounding depth area",
    "Shoaler than the range of depth of the surrounding depth area",
    "Deeper than the range of depth of the surrounding depth area",
    // FUNCTN, base 841
    nullptr, "Harbour-master's office", "Custom office", "Health office", "Hospital", "Post office", "Hotel",
    "Railway station", "Police station", "Water-police station", "Pilot office", "Pilot lookout", "Bank office",
    "Headquarters for district control", "Transit shed/warehouse", "Factory", "Power station", "Administrative",
    "Educational facility", "Church", "Chapel", "Temple", "Pagoda", "Shinto shrine", "Buddhist temple", "Mosque",
    "Marabout", "Lookout", "Communication", "Television", "Radio", "Radar", "Light support", "Microwave", "Cooling",
    "Observation", "Timeball", "Clock", "Control", "Airship mooring", "Stadium", "Bus station",
    "Fabrication Structures", "Government Building", "Capitol Building", "Castle",
    "Government Administration Building", "House of Worship", "Military Administration/Operations Building",
    "Observatory", "Palace", "Prison", "School", "House", "Multi Unit Dwelling", "Cemetery Building",
    "Farm Building", "Greenhouse", "Garage", "Watermill/Gristmill", "Wind Tunnel", "Warehouse", "Roundhouse",
    "Railroad Storage/Repair Facility", "Depot Terminal", "Administration Building", "Aircraft Maintenance Shop",
    "Hangar", "Firing Range", "Barracks/Dormitory", "Jail", nullptr, "Telephone Switching Station",
    "Roadside Rest House (STANAG 2253)", "Road Maintenance Station", "Town Hall", nullptr,
    "Research and Development Lab/Research Facility", "University/College", "Courthouse", "Legation", "Mission",
    "Chancery", "Ambassadorial Residence", "Embassy", "Consulate", "Guard House", "Guard Shack/Guard Room",
    "Kennel", "Oil Mill (Vegetable)", "Aerator", "Carpentry", "Sawmill", "Kiln/Oven",
    "Signal Box/Railway Signalman's House", "Marine Police", "Rescue", "Port Control", "Maritime Station",
    "Lighthouse", "Filtration Plant", "Newspaper Plant", "Telephone Exchange (Main)", "Auditorium", "Opera House",
    "Processing/Treatment", "Pumphouse", "Mobile Home", "Railroad Station", "Diplomatic Building", "Trading Post",
    "Shed", "Battery", "Municipal Hall", "Oil/Gas Facilities Building", "Outbuilding", "Paper/Pulp Mill",
    "Reformatory", "Sanitarium", "Satellite Tracking Station", "Seminary", "Senior Citizen's Home", "Steel Mill",
    "Weigh Scale (Highway)", "Non-Christian Place of Worship", "Community Center", "City Hall", "Automobile Plant",
    "Armory", "Correctional Institute", "Repair Facility", "Barn/Machinery Shed", "Astronomical Station", "Theater",
    "Library", "Commercial building", "Fort", "Blockhouse", "Martello Tower", "Guard Tower", "Redoubt", "Barracks",
    "Dormitory", "Mill", "Ranch", "Hydro-electric", "Nuclear", "Solar", "Thermal", "Wind", "Tidal",
    "Internal Combustion", "Processing Plant/Treatment Plant", "Swimming Pool", "Unpopulated", "Not Applicable",
    "Other",
    // HORDAT, base 998
    "WGS 72", "WGS 84", "European 1950", "Potsdam Datum", "Adindan", "Afgooye", "Ain el Abd 1970",
    "Anna 1 Astro 1965", "Antigua Island Astro 1943", "Arc 1950", "Arc 1960", "Ascension Island 1958",
    "Astro beacon\"E\"1945", "Astro DOS 71/4", "Astro Tern Island (FRIG) 1961", "Astronomical Station 1952",
    "Australian Geodetic 1966", "Australian Geodetic 1984", "Ayabelle Lighthouse", "Bellevue (IGN)", "Bermuda 1957",
    "Bissau", "Bogota Observatory", "Bukit Rimpah", "Camp Area Astro", "Campo Inchauspe 1969", "Canton Astro 1966",
    "Cape*/, ", "Cape Canaveral", "Carthage", "Chatam Island Astro 1971", "Chua Astro", "Corrego Alegre", "Dabola",
    "Djakarta (Batavia)", "DOS 1968", "Easter Island 1967", "European 1979", "Fort Thomas 1955", "Gan 1970",
    "Geodetic Datum 1949", "Graciosa Base SW 1948", "Guam 1963", "Gunung Segara", "GUX 1 Astro", "Herat North",
    "Hjorsey 1955", "Hong Kong 1963", "Hu-Tzu-Shan", "Indian", "Indian 1954", "Indian 1975", "Ireland 1965",
    "ISTS 061 Astro 1968", "ISTS 073 Astro 1969", "Johnston Island 1961", "Kandawala", "Kerguelen Island 1949",
    "Kertau 1948", "Kusaie Astro 1951", "L. C. 5 Astro 1961", "Leigon", "Liberia 1964", "Luzon", "Mahe 1971",
    "Massawa", "Merchich", "Midway Astro 1961", "Minna*/, ", "Montserrat Island Astro 1958", "M=Poraloko",
    "Nahrwan", "Naparima, BWI", "North American 1927", "North American 1983", "Observatorio Meteorologico 1939",
    "Old Egyptian 1907", "Old Hawaiian", "Oman */, ", "Ordnance Survey of Great Britain 1936", "Pico de las Nieves",
    "Pitcairn Astro 1967", "Point 58", "Pointe Noire 1948", "Porto Santo 1936", "Provisional South American 1956",
    "Provisional South Chilean 1963 (also known as Hito XVIII 1963)", "Puerto Rico", "Qatar national", "Qornoq",
    "Reunion", "Rome 1940", "Santo (DOS) 1965", "Sao Braz", "Sapper Hill 1943", "Schwarzeck",
    "Selvagem Grande 1938", "South American 1969", "South Asia", "Tananarive Observatory 1925", "Timbalai 1948",
    "Tokyo", "Tristan Astro 1968", "Viti Levu 1916", "Wake-Eniwetok 1960", "Wake Island Astro 1952", "Yacare",
    "Zanderij", "American Samoa 1962", "Deception Island", "Indian 1960", "Indonesian 1974", "North Sahara 1959",
    "Pulkovo 1942", "S-42 (Pulkovo 1942)", "S-JYSK", "Voirol 1950", "Average Terrestrial System 1977",
    "Compensation G\351od\351sique du Qu\351bec 1977", "Finnish (KKJ)", "Ordnance Survey of Ireland",
    "Revised Kertau", "Revised Nahrwan", "GGRS 76 (Greece)", "Nouvelle Triangulation de France", "RT 90 (Sweden)",
    "Geocentric Datum of Australia (GDA)", "BJZ54 (A954 Beijing Coordinates)", "Modified BJZ54", "GDZ80",
    "Local datum",
    // HUNITS, base 1129
    "Metres", "Feet",
    // JRSDTN, base 1131
    "International", "National", "National sub-division",
    // LITCHR, base 1134
    "Fixed", "Flashing", "Long-flashing", "Quick-flashing", "Very quick-flashing", "Ultra quick-flashing",
    "Isophased", "Occulting", "Interrupted quick-flashing", "Interrupted very quick-flashing",
    "Interrupted ultra quick-flashing", "Morse", "Fixed/flash", "Flash/long-flash", "Occulting/flash",
    "Fixed/long-flash", "Occulting alternating", "Long-flash alternating", "Flash alternating", "Group alternating",
    nullptr, nullptr, nullptr, nullptr, "Quick-flash plus long-flash", "Very quick-flash plus long-flash",
    "Ultra quick-flash plus long-flash", "Alternating", "Fixed and alternating flashing",
    // LITVIS, base 1163
    "High intensity", "Low intensity", "Faint", "Intensified", "Unintensified",
    "Visibility deliberately restricted", "Obscured", "Partially obscured",
    // MARSYS, base 1171
    "IALA A", "IALA B", nullptr, nullptr, nullptr, nullptr, nullptr, nullptr, "No system", "Other system",
    // NATCON, base 1181
    "Masonry", "Concreted", "Loose boulders", "Hard surfaced", "Unsurfaced", "Wooden", "Metal",
    "Glass reinforced plastic (GRP)", "Painted", "Aircraft", "Aluminum", "Ammunition", "Ash", "Asphalt", "Basalt",
    "Bedrock", "Boulders", "Brick", "Calcareous", "Cement", "Chalk", "Chemical", "Cinders", "Cirripedia", "Clay",
    "Coal", "Cobble", "Coke", "Composition", "Conglomerate", "Copper", "Coral", "Coral Head", "Desalinated Water",
    "Diamonds", "Diatoms", "Dolomite", "Earthen", "Electric", "Eroded Lands", "Explosives", "Flysch", "Food",
    "Foraminifera", "Fucus", "Gas", "Gasoline", "Glass", "Globigerina", "Gold", "Granite", nullptr, "Grass/Thatch",
    "Gravel", "Green Rocks", "Ground", "Ground (Shells)", "Heat", "Iron", "Lava", nullptr, "Lead", "Loess",
    "Lumber", "Macadam", "Madrepores", "Manganese", "Marble", "Marl", "Mattes", "Mud", "Mussels", "Oil",
    "Oil Blister", "Ooze", "Oysters", "Paper", "Part Metal", "Pebbles", "Plastic", "Polyzoa", "Porphyry",
    "Prestressed Concrete", "Pteropods", "Pumice", "Quartz", "Radiolaria", "Radioactive Material",
    "Reinforced Concrete", "Rock/Rocky", "Rubber", "Rubble", "Salt", "Sand", "Sandstone", "Schist",
    "Spoils/Tailings", "Scoria", "Sea Tangle", "Seaweed", "Sewage", "Shells", "Shingle", "Silt", "Silver", "Slag",
    "Sludge", "Snow/Ice", "Soil", "Spicules", "Sponge", "Steel", "Stone", "Sugar", "Travertine", "Tufa", "Uranium",
    "Vegetation Products", "Volcanic", "Volcanic Ash", "Water", "Zinc", "Evaporites", "Unpopulated",
    "Not Applicable", "Other",
    // NATQUA, base 1307
    "Fine", "Medium", "Coarse", "Broken", "Sticky", "Soft", "Stiff", "Volcanic", "Calcareous", "Hard",
    // NATSUR, base 1317
    "Mud", "Clay", "Silt", "Sand", "Stone", "Gravel", "Pebbles", "Cobbles", "Rock", nullptr, "Lava", nullptr,
    nullptr, "Coral", nullptr, nullptr, "Shells", "Boulder",
    // PRODCT, base 1335
    "Oil", "Gas", "Water", "Stone", "Coal", "Ore", "Chemicals", "Drinking water", "Milk", "Bauxite", "Coke",
    "Iron ingots", "Salt", "Sand", "Timber", "Sawdust/wood chips", "Scrap metal", "Liquified natural gas (LNG)",
    "Liquified petroleum gas (LPG)", "Wine", "Cement", "Grain", "Aircraft", "Aluminum", "Ammunition", "Ash",
    "Asphalt", "Basalt", "Bedrock", "Boulders", "Brick", "Calcareous", "Chalk", "Cinders", "Cirripedia", "Clay",
    "Cobble", "Composition", "Concrete", "Conglomerate", "Copper", "Coral", "Coral Head", "Desalinated Water",
    "Diamonds", "Diatoms", "Dolomite", "Earthen", "Electric", "Eroded Lands", "Explosives", "Flysch", "Food",
    "Foraminifera", "Fucus", "Gasoline", "Glass", "Globigerina", "Gold", "Granite", nullptr, "Grass/Thatch",
    "Gravel", "Green Rocks", "Ground", "Ground (Shells)", "Heat", "Iron", "Lava", nullptr, "Lead", "Loess",
    "Lumber", "Macadam", "Madrepores", "Manganese", "Marble", "Marl", "Masonry (Brick/Stone)", "Mattes", "Metal",
    "Mud", "Mussels", "Oil Blister", "Ooze", "Oysters", "Paper", "Part Metal", "Pebbles", "Plastic", "Polyzoa",
    "Porphyry", "Prestressed Concrete", "Pteropods", "Pumice", "Quartz", "Radiolaria", "Radioactive Material",
    "Reinforced Concrete", "Rock/Rocky", "Rubber", "Rubble", "Sandstone", "Schist", nullptr, "Scoria", "Sea Tangle",
    "Seaweed", "Sewage", "Shells", nullptr, "Shingle", "Silt", "Silver", "Slag", "Sludge", "Snow/Ice", "Soil",
    "Spicules", "Sponge", "Steel", "Sugar", "Travertine", "Tufa", "Uranium", "Vegetation Products", "Volcanic",
    "Volcanic Ash", "Zinc", "Bananas", "Cotton", "Bamboo", "Coffee", "Common fruit and/or nuts", "Palms",
    "Palmetto", "Tailings", "Refuse", "Tobacco", "None", "Personnel", nullptr, "Telecommunications", "Fish",
    "Textile", "Automobiles and Trucks", "Crustaceans", "Cultivated Shellfish", "Mineral Oil", "Cultured Pearls",
    "Not Applicable", "Multiple", "Other",
    // PUNITS, base 1488
    "metres", "degrees of arc", "millimeters", "feet",
    // QUASOU, base 1492
    "Depth known", "Depth unknown", "Doubtful sounding", "Unreliable sounding", "No bottom found at value shown",
    "Least depth known", "Least depth unknown, safe clearance at value shown", "Value reported (not surveyed)",
    "Value reported (not confirmed)", "Maintained depth", "Not regularly maintained",
    // RESTRN, base 1503
    "Anchoring prohibited", "Anchoring restricted", "Fishing prohibited", "Fishing restricted",
    "Trawling prohibited", "Trawling restricted", "Entry prohibited", "Entry restricted", "Dredging prohibited",
    "Dredging restricted", "Diving prohibited", "Diving restricted", "No wake", "Area to be avoided",
    "Construction prohibited",
    // SIGGEN, base 1518
    "Automatically", "By wave action", "By hand", "By wind",
    // STATUS, base 1522
    "Permanent", "Occasional", "Recommended", "Not in use", "Periodic/intermittent", "Reserved", "Temporary",
    "Private", "Mandatory", nullptr, "Extinguished", "Illuminated", "Historic", "Public", "Synchronized", "Watched",
    "Un-watched", "Existence doubtful", "Junction", "Out of path", "Groomed", "Limited speed", "Unpopulated",
    "Not Applicable", "Other", "Dummy Junction",
    // TECSOU, base 1548
    "Found by echo-sounder", "Found by side scan sonar", "Found by multi-beam", "Found by diver",
    "Found by lead-line", "Swept by wire-drag", "Found by laser", "Swept by vertical acoustic system",
    "Found by electromagnetic sensor", "Photogrammetry", "Satellite imagery", "Found by levelling",
    "Swept by side-scan sonar", "Computer generated",
    // TOPSHP, base 1562
    "Cone, point up", "Cone, point down", "Sphere", "2 spheres", "Cylinder (can)", "Board",
    "x-shape (St. Andrew's cross)", "Upright cross (St George's cross)", "Cube, point up",
    "2 cones, point to point", "2 cones, base to base", "Rhombus (diamond)", "2 cones (points upward)",
    "2 cones (points downward)", "Besom, point up (broom or perch)", "Besom, point down (broom or perch)", "Flag",
    "Sphere over rhombus", "Square", "Rectangle, horizontal", "Rectangle, vertical", "Trapezium, up",
    "Trapezium, down", "Triangle, point up", "Triangle, point down", "Circle",
    "Two upright crosses (one over the other)", "t-shape", "Triangle pointing up over a circle",
    "Upright cross over a circle", "Rhombus over a circle", "Circle over a triangle pointing up",
    "Other shape (see INFORM)",
    // TRAFIC, base 1595
    "Inbound", "Outbound", "One-way", "Two-way",
    // VERDAT, base 1599
    "Mean low water springs", "Mean lower low water springs", "Mean sea level", "Lowest low water",
    "Mean low water", "Lowest low water springs", "Approximate mean low water springs", "Indian spring low water",
    "Low water springs", "Approximate lowest astronomical tide", "Nearly lowest low water", "Mean lower low water",
    "Low water", "Approximate mean low water", "Approximate mean lower low water", "Mean high water",
    "Mean high water springs", "High water", "Approximate mean sea level", "High water springs",
    "Mean higher high water", "Equinoctial spring low water", "Lowest astronomical tide", "Local datum",
    "International Great Lakes Datum 1985", "Mean water level", "Lower low water large tide",
    "Higher high water large tide", "Nearly highest high water",
    // WATLEV, base 1628
    "Partly submerged at high water", "Always dry", "Always under water/submerged", "Covers and uncovers", "Awash",
    "Subject to inundation or flooding",
    // admtyp, base 1634
    "Country", "State", "County", "Region", "Province / Departement", "Parish", "Borough", "Arrondissment",
    "District", "Municipality", "Sub-Municipality", "Quarter", "Other",
    // catbld, base 1647
    "Hotel", "Restaurant", "Telegraph, telephone", "Post office", "Government center / government house",
    "Court house", "Town hall", "Hospital", "Police station", "Military installation", "Multihousehold", "Marina",
    "Campground", "Religious institution", "Monastery, convent", "Cemetery", "Cathedral", "Church", "Chapel",
    "Temple", "Pagoda", "Shinto shrin", "Buddhist temple", "Mosque, minaret", "Marabout", "Educational institution",
    "Observatory", "Employment center", "Factory", "Magazine", "Amusement center", "Monument", "Ruins",
    "Castle, fort", "Tower", "Park or forest", "Harbour- master office", "Custom office", "Health office",
    "Railway office", "Water-police station", "Pilot office", "Pilot lookout", "Bank office",
    "Headquarters for district control", "Transit shed / warehouse", "Power station", "Lookout", "Communication",
    "Television", "Radio", "Radar", "Light support", "Microwave", "Cooling", "Timeball", "Clock", "Airship mooring",
    "Stadium", "Bus station",
    // catman, base 1707
    "Obligated", "Prohibited", "Right of way", "Implicit", "Bifurcation",
    // catroa, base 1712
    "Motorway", "Major", "Other major", "Secondary", "Connecting", "Major local", "Local", "Other",
    "Minor local road", "Reserved",
    // catrwy, base 1722
    "Passenger / freight", "Freight", "Passenger", "Car-Line", "Monorail", "Subway", "Logging", "Miniature",
    "Rapid Transit Route - Rail", "Marine Railroad", "Tramway", "Inclined Railway", "Main Line", "Branch Line",
    "Railroad in Road", "Unpopulated", "Not Applicable", "Other",
    // catstt, base 1740
    "Country capital", "Regional capital", "Provdept capital", "Arrondissement", "District", "Municipality",
    "Sub-municipality", "Other", "Reserved",
    // cattrn, base 1749
    "Petrol station", "Parking area", "Rest area", "Railway station", "Major railway station",
    "Minor railway station", "Underground station", "Airport/airfield", "Bus terminal",
    // cldend, base 1758
    "Passenger car", "Residential vehicle", "Truck", "Public bus", "Taxi",
    // cldstr, base 1763
    "Passenger car", "Residential vehicle", "Truck", "Public bus", "Taxi",
    // fertyp, base 1768
    "Ferry operated by ship or hovercraft ", "Ferry operated by train",
    // frclas, base 1770
    "Motorway", "Major road", "Other major road", "Secondary road", "Connecting road", "Major local road",
    "Local road", "Minor local road", "Other road", "Reserved",
    // istoll, base 1780
    "No toll road", "Toll road",
    // lfttpe, base 1782
    "No house number", "Even (2-4-6-8-10-12)", "Odd (1-3-7-9-11)", "Mixed (1-2-3-7-8)", "Irregular (2-20-4-7-9)",
    "Other",
    // negrst, base 1788
    "Passenger car", "Residential vehicle", "Truck", "Public bus", "Taxi",
    // netcls, base 1793
    "Class 1 (highest network class)", "Class 2", "Class 3", "Class 4 (lowest network class)",
    // posrst, base 1797
    "Passenger car", "Residential vehicle", "Truck", "Public bus", "Taxi",
    // rdunit, rounit, base 1802
    "Miles", "Kilometres", "Meters",
    // rghtpe, base 1805
    "No house number", "Even (2-4-6-8-10-12)", "Odd (1-3-7-9-11)", "Mixed (1-2-3-7-8)", "Irregular (2-20-4-7-9)",
    "Other",
    // spcrst, base 1811
    "No special restriction", "Not publicly accessible",
    // wayfrm, base 1813
    "Freeway", "Multicarriage road", "Single carriage road", "Roudabout", "Major slip-road", "Parallel road",
    "Service road", "Entrance / Exit", "Small slip-road (ramp)", "Part of enclosed traffic area", "Poor condition",
    "Unpaved", "Pedestrian zone", "Preferential line", "Frontage road", "Hard/Paved", "Loose/Unpaved",
    "Loose/Light", "Corduroy", "Grass/Sod (Soft)", "Natural", "Permanent", "Temporary", "Unpopulated",
    "Not Applicable", "Other",
    // navpur, base 1839
    "Can be used in restricted water", "Can be used to approach a harbour", "Can be used for coastal navigation",
    "Should not be used in conjuction with a continuos poistioning system",
    // subcat, base 1843
    "NULL",
    // catser, base 1844
    "Ship building & repairing", "Boat building & repairing", "Navigation equipment",
    "Local suburban transportation", "Local passenger transportation", "Taxicabs", "Postal Office", "Ferries",
    "Water passenger transportation", "Marine cargo handling", "Towing & tugboat service", "Marinas",
    "Water transportation service", "Airport, flying fields and services", "Travel agencies", "Tour operators",
    "Transportation services", "Telegraph & telex services", "Department stores", "Grocery stores",
    "Gasoline service stations", "Boat dealers", "Eating places", "Drinking places", "Fishing equipment",
    "Water sport equipment", "Federal reserve banks", "National commercial banks", "State commercial banks",
    "Commercial banks", "Hotels & motels", "Trailer parks & campsites", "Laundries & cleaning", "Beauty shops",
    "Barbers shops", "House and babysitting services", "Passenger car rental", "Passenger car leasing",
    "Automobile parking", "Electrical repair shops", "Nautical repair services", "Physical fitness facilities",
    "Golf Course", "Boating and swimming clubs", "Offices and clinics of medical doctors",
    "Offices and clinics of dentists", "General medical & surgical hospitals", "Museums & art galleries",
    "Weather related services", "Police protection", "Fire protection", "Public order and safety",
    "Water vessels and port regulating agencies", "UNKNOWN", "Bivouac", "Ticket office/Ski pass", "First Aid",
    "Ski school", "Tourist office", "Mountain Rescue Service", "Snow park", "Baby area",
    "Caravan/Caravan Park/Mobile Home/Mobile Home Park", "Camp", "Feed Lot/Stockyard/Holding Pen", "Picnic Site",
    "Fairgrounds ", "Lookout", "Race Track/Race Course", "Archeological Site", "Grave Marker/Tombstone", "Cabin",
    "Plaza/City Square", "Vehicle Stopping Area/Rest Area/Lay By", "Beach", "Ford", "Mountain Pass", "Forest",
    "Country Club", "Tennis Club", "Yatch Club", "Boat Club", "Sailing Club", "Sport Club", "Gun Club",
    "Hunting Club", "Saddle Club", "Duck Club", "Fishing Club", "Swimming Club", "Conservation Club",
    "Community Club", "Polo Club", "Other",
    // catsub, base 1938
    "Undefined", "Unknown", "On the pier", "Not on the pier", "Near", "Other", "Military", "Channel", "Pleasure",
    "Merchant", "Fishing", "Diesel", "Gasoline", "*", "**", "***", "****", "*****", "Greek", "Italian",
    "Continental", "Chinese", "Japan", "French", "Indian", "Mexican", "Seafood",
    // cloday, base 1965
    "Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday",
    // onstrt, base 1972
    "Alpine Ski trails", "XC Ski trails", "Snowshoe trails", "Snowmobile trails", "ATV trails",
    "Trekking/Hiking trails", "Horseback riding trails", "Mountain bike trails", "Motocross trails",
    "Cycling trails", "Canoeing/Kayaking trails", "Walking trails", "Running trails", "Roller skates trails",
    "Climbing trails", "Bird watching trails", "Off-Highway drives trails", "Equipped path (via ferrata)", nullptr,
    "Snowboard trails", "Others",
    // onstry, base 1993
    "Tourist", "Amateur", "Expert", "High Route", "Green", "Blue", "Red", "Black", nullptr, "Nursery",
    "Black Diamond", "Double Black Diamond", "Triple Black Diamond",
    // onslng, onslg2, onslg3, onslg4, base 2006
    "English", "French", "Italian", "Sweden", "Norwegian", "German", "Finnish", "Spanish", "Portuguese", "Belgium",
    "Dutch (Netherlands)", "Austria", "Swiss", "Greece", "Turkey", "Poland", "Russian", "Iceland",
    // onsexs, base 2024
    "Definite", "Doubtful", "Reported", nullptr, "Under Construction", "Abandoned/Disused", "Destroyed",
    "Dismantled", nullptr, "Proposed", "Temporary", "Alternate", nullptr, nullptr, nullptr, nullptr, nullptr,
    "Permanent", nullptr, "Corresponds to Recommended Track", "Does Not Correspond to Recommended Track", nullptr,
    nullptr, nullptr, "Not Maintained", "Maintained", "Closed/Locked", "Operational", nullptr, "Not Isolated",
    "Isolated", "Navigable", nullptr, nullptr, nullptr, "Commissioned and Operational", "Commissioned and on Test",
    "Commissioned and out of service", "Not commissioned and operational", "Not commissioned and on test",
    "Not commissioned and out of service", "Continuous Operation", "Intermittent operation", "Approximate/About",
    "Natural", "Man-Made", "Swept", "Controlled", "Non-Controlled", "Non-Tidal", "Tidal/Tidal Fluctuation",
    "Dissipating", "Incomplete", "Antique/Ancient", "Unexamined/Unsurveyed", "Unattended/Unwatched",
    "Sonar Confirmed", "Sonar Not Confirmed", "Not Usable", "Indefinite (Shoreline)", "Definite Shoreline",
    "Partially Destroyed", nullptr, nullptr, "Inactive", "Damaged", nullptr, nullptr, nullptr, "Occasional",
    "Recommended", "Illuminated", "Historic", "Synchronized", "Watched", "Navigable and abandoned",
    "Navigable and operational", "Unpopulated", "Not Applicable", "Other",
    // onswtc, base 2104
    "All Weather", "Fair/Dry Weather", "Winter Only", "All Weather (Limited Traffic Due to Weather)", "Unpopulated",
    "Not Applicable", "Other",
    // onsuse, base 2111
    nullptr, nullptr, nullptr, "National", "State", "Private", "Tribal", "Military", nullptr, nullptr,
    "Motel/Hotel", "partment", "Open", nullptr, nullptr, "City", "Advertising Billboard", "Scoreboard",
    "Highway Sign", "Closed", "Restricted", "Joint Military/Civilian", "International",
    "Unidentified Aircraft Landing Area", "Federal", "Primary/1st Order", nullptr, nullptr, nullptr,
    "Secondary/2nd Order", "Tertiary/3rd Order", "Insular", "Provincial", nullptr, nullptr, nullptr, "Interstate",
    nullptr, nullptr, nullptr, "Industrial", "Commercial", "Institutional", "Residential", "Agricultural", nullptr,
    nullptr, "Decoy", "Civilian/Public", "Limited", "Telegraph", "Telephone", "Power", nullptr, nullptr, nullptr,
    "Marine", nullptr, nullptr, "Avalanche", "Refugee", "Prisoner", nullptr, nullptr, nullptr, nullptr, nullptr,
    "Animal sanctuary", "Levee/Dike", "Reserve/Reservation", nullptr, nullptr, "Terminus/Terminal",
    "Low Altitude Enroute", "High Altitude Enroute", "Low and High Altitude Enroute",
    "Short Take-off Landing Approach", "Visual Approach", "Non-Precision Instrument Approach",
    "Precision Instrument Approach", "Entry", "Exit", "Transaction", "Feeder", "Initial Approach Fix",
    "Final Approach Fix", "Visual Descent Point", "Missed Approach Point", "Radar", "Mileage Break Down",
    "NAVAID Changeover", "Altimeter Change", "Compulsory Reporting Points", "Non-Compulsory Reporting Points",
    "Alert Apron/Hardstand", "Operational Apron/Hardstand", "Hangar/Apron", "Base Flight Apron",
    "Engine Test Pad/Apron", "Transient Apron", "Depot Apron", "Stub Apron", "Dispersal Hardstand", "Pad Hardstand",
    "Refueling Hardstand", "Parking Hardstand", "Engine Run-up Hardstand", "Firing-In Hardstand",
    "Compass Rose Hardstand", "Maintenance Hardstand", "Quaternary/4th Order", "Quintary/5th Order", "Regional",
    "Communal", "Snow Shed", "Rock Shed", "Outfall", "Intake", "Berthing of vessels", "Recreational",
    "Aircraft Facility/airport reference point", "Firebreak", "Tourist", "Irrigation", "Retaining", nullptr,
    "As a Causeway", nullptr, "Military District", "Transportation", "Flood Barrage", "Container",
    "Single Point Mooring", "Utilities and Communication", nullptr, "As a Fill", nullptr, nullptr, "Fill",
    "Medical", "Forest Preserve", "Flood Control and/or Rate Measurement", "ARIP Initial Point",
    "ARCP Control Point", "Nav Check Point", "Exit or End", "Entry or Starting", "Anchor Point", nullptr,
    "Alternate Entry", "Alternate Exit", "Alternate Entry or Exit", "Turning", "Compass Adjustment",
    "Prohibited Area", "Timeball", "Clock", "Reserved", "Mandatory", "Maritime Station", "Refuge", "Bivouac",
    "Ticket office/Ski pass", "First Aid", "Bar / Restaurant", "Ski school", "Tourist office", "Hospital",
    "Mountain Rescue Service", "Fire Brigade", "Bank", "Snow park", "Baby area", "Butts", "School", nullptr,
    "Unpopulated", "Not Applicable", "Drag Strip", "Filtration Pond", "Dugout", "Drinking Water", "Triangulation",
    "Cable Sign/Pipeline Indicator", "Sea-Plane landing area", "Other",
    // onstuc, base 2297
    "Both Road and Railroad", "Highway", "Railroad", "Road", "Street", "Through Route", "Air Traffic Control",
    "Marine", "Air", "Bus", "Pedestrian", "Animal", "Aircraft", "Ship", "Automotive", "Boat",
    "Bulk Motor Boat/Barge", nullptr, "Passenger", "Chair lift", "Ski tow", "Sleigh tow", "Cart tow", "Motor Cycle",
    "Bicycle", "Minerals", "Waterway", "No Transport Use", "Slip Road/Access Road", "Portage", "Caravan Route",
    "Subway", "Both Road and Runway", "Ski Lift", "Cable Railway", "Oval lift", "Cabin lift", "Tapis-roulant",
    "Train", "Unpopulated", "Not Applicable", "Other",
    // onswft, base 2339
    "Walled-in", "Artesian Well", "Fountain", "Dug or Drilled Well", "Dug", "Drilled", "Unpopulated",
    "Not Applicable", "Other",
    // onsscc, base 2348
    "Alkaline", "Not Applicable", nullptr, "Mineral", nullptr, nullptr, "Freshwater/Potable", "Salt", "Fresh",
    "Unpopulated", "Other",
    // onsftc, base 2359
    "Slash & Burn-Shifting cultivation", "Permanent field", "Terraced", "Ditch Irrigation", "Grazing",
    "Regular (planting pattern)", "Linear (planting pattern)", "Crop Rotation", "Not Applicable",
    "Type of field Pattern", "Unpopulated", "Other",
    // onsmin, base 2371
    "Borrow", "Horizontal Shaft", "Open Pit", "Placer", "Prospect", "Strip", "Vertical Shaft", "Peat Cuttings",
    "Below Surface Mine", "Unpopulated", "Not Applicable", "Other",
    // onsfau, base 2383
    "Deer", "Bear", "Fish", "Bird", "Moose", "Eagle", "Praire Dog", "Sea Turtle", "Sea Lion",
    "Reptiles and Amphibians", "Endangered Species", "Bird Nesting Area", "Other",
    // onstri, base 2396
    "Continue Straight", "Bear Left", "Bear Right", "Turn Sharp Left", "Turn Sharp Right", "Clockwise 01",
    "Clockwise 02", "Clockwise 03", "Clockwise 04", "Clockwise 05", "Clockwise 06", "CounterClockwise 01",
    "CounterClockwise 02", "CounterClockwise 03", "CounterClockwise 04", "CounterClockwise 05",
    "CounterClockwise 06", "Unpopulated", "Not Applicable", "Other",
    // catmrk, base 2416
    "Starting point", "Ending point", "Intermediate point",
};

// Classes 0 to 159, the chart format's own from 200 on, and last the name of a code without a class.
constexpr const char* kClassNames[] = {
    "Invalid feature", "Anchorage area", "Anchor Berth", "Administration area (Named)", "Airport/Airfield",
    "Cardinal beacon", "Isolated danger beacon", "Lateral beacon", "Safe water beacon",
    "Special purpose or general beacon", "Berth", "Cardinal Buoy", "Installation buoy", "Isolated danger buoy",
    "Lateral buoy", "Safe water buoy", "Special purpose or general buoy", "Bridge", "Built-up area",
    "Single building", "Aggregation", "Association", "Canal", "Causeway", "Cable area", "Overhead cable",
    "Submarine cable", "Coastguard station", "Checkpoint", "Coastline", "Conveyor", "CONZNE",
    "Continental shelf area", "Crane", "Caution area", "Control point", "Cargo transhipment area",
    "Current - non-gravitational", "Custom zone", "Dam", "Daymark", "Depth area", "Depth contour", "Distance mark",
    "Dumping ground", "Dock area", "Dredged area", "Dry dock", "Deep water route centerline",
    "part of a deep water route", "Dyke", "Exclusive economic zone", "Fairway", "Ferry route", "Floating dock",
    "Fenceline", "Fog signal", "Fortified structure", "Free port area", "Fishing facility", "Fishing ground",
    "Fishery zone", "Gate", "Gridiron", "Harbour area", "Harbour facility", "Hulk", "Ice area", "Incineration area",
    "Inshore traffic zone", "Lake", "Light", "Light float", "Light vessel", "Land area", "Land elevation",
    "Landmark", "Land region", "Local magnetic anomaly", "Log pond", "Lock basin", "Accuracy of data", "Coverage",
    "Compilation scale of data", "Horizontal datum of data", "Horizontal datum shift parameters",
    "Navigation system of marks", "Quality of data", "Sounding datum", "M_UNIT", "Vertical datum of data",
    "Magnetic variation", "Marine farm/culture", "Military practice area", "Mooring/Warping facility",
    "Navigation line", "Obstruction", "Offshore platform", "Oil barrier", "Offshore production area",
    "Pilot boarding place", "Pile", "Pipeline area", "Overhead pipeline", "Submarine or land pipeline", "Pontoon",
    "Precautionary area", "Production/storage area", "Pylon or bridge support", "Radar line", "Radar reflector",
    "Radar range", "Radar station", "Railway", "Rapids", "Centerline of a recommended route",
    "Part of a recommended route", "Radio callin-in point", "Radio station", "Recommended track", "Restricted area",
    "Retro-reflector", "River", "Rescue station", "Radar transponder beacon", "Runway", "Seabed area",
    "Sea area/named water area", "Silo/tank", "Traffic signal station", "Warning signal station",
    "Shoreline construction", "Sloping ground", "Slope topline", "Small craft facility", "Sand waves", "Sounding",
    "Sea-plane landing area", "Spring", "Straight territorial sea baseline", "Submarine transit lane", "Swept area",
    "Territorial sea area", "Topmark", "Tidal stream", "Traffic separation line", "Traffic separation zone",
    "Traffic separation scheme boundary", "Traffic separation scheme crossing",
    "Part of a traffic separation scheme lane", "Traffic separation scheme roundabout", "Tunnel",
    "Two-way route part", "Unsurveyed area", "Underwater/awash rock", "Vegetation", "Waterfall", "Water turbulence",
    "Weed/Kelp", "Wreck", "Addresses", "Annotation", "Buildings", "Master-Slave Relation",
    "Traffic area (Pelagrim code)", "Generic navaid (Pelagrim specific) ", "Manoeuvre", "Line", "Road",
    "Settlement", "Line", "Traffic Terminal (Pelagrim specific)",
    "Suitable Navigational Purpose (Pelagrim specific)", "Point of Interest - Wreck (Pelagrim specific)",
    "Point of Interest", "Panoramic Photo", "Route Marker", "Valley Bottom", "Unknown code",
};
// clang-format on

constexpr int kFirstClassEntry = std::size(kValueNames);
// The last row, 178: rows 0 to 159 hold the classes up to WRECKS, rows 160 to 177 the codes 200 to
// 217, and "Unknown code" follows. Because the row is taken from the table's size, it moves along
// when a class name is added, provided that "Unknown code" stays at the end. If another name stood
// last, codes without a class would get that name.
constexpr int kUnknownClassRow = std::size(kClassNames) - 1;
// Value names are found by fixed positions, so one string too many or too few in `kValueNames`
// shifts the names behind it and the indices of the class names too, which also serve the word
// lists of other languages. The check stops the build then. The last run shows the sum: catmrk has
// base 2416 and three values, entries 2417 to 2419, which makes 2420 entries. The null entries
// count as well and must stay. Two strings swapped, or one added and another removed, leave the
// size as it is and pass unnoticed.
static_assert(kFirstClassEntry == 2420);

}  // namespace

// Joins the two tables into one numbering: entries 0 to 2419 are the value names, and from 2420 on
// the class names take every second entry, up to "Unknown code" at 2420 + 2 * 178 = 2776. Entries
// count from 0, whereas the indices that `GetClassIndex` returns and `GetNameText` takes are one
// lower, so an index must not be passed here directly. The result points to a string literal: it
// stays valid for the whole run and the caller must not free it.
const char* GetNameEntry(int entry) {
    // The next test has only an upper limit, so a negative entry would pass it and read in front
    // of the array. `GetNameText` adds 1 before it calls, so an index of -2 or lower ends here.
    if (entry < 0) return nullptr;
    // Null can come out of this branch too, because the table keeps places for values without a
    // name. Entry 11 is "Conical (nun, ogival)", value 1 of BOYSHP with base 10, but entry 19,
    // value 1 of BUISHP with base 18, is null. Callers have to test the result even when they know
    // that the entry lies inside the table.
    if (entry < kFirstClassEntry) return kValueNames[entry];
    // Each class name is followed by the place of a description, which holds no text.
    const int offset = entry - kFirstClassEntry;
    // The offset can't be negative here, so the remainder is 0 or 1. Entry 2420 has offset 0 and
    // gives row 0, "Invalid feature"; entry 2421 has offset 1 and gives null; entry 2738 has
    // offset 318 and gives row 159, "Wreck". Entry 2778 is even again, but its row 179 lies behind
    // the last one, 178. The limit is tested before the array is read, so such an entry gives null
    // and no read past the end.
    return offset % 2 == 0 && offset / 2 <= kUnknownClassRow ? kClassNames[offset / 2] : nullptr;
}

// Turns a class code into a row of `kClassNames` and the row into an index for `GetNameText`. The
// row lies between 0 and 178 whatever the code, so the index lies between 2419 and 2775 and has a
// text behind it. Unlike `GetValueIndex` this function has no 0 for failure: a caller who must
// know whether a class exists has to compare with the index of `kUnknownClass`, 2775. Code 0 is a
// case of its own: it gets row 0, "Invalid feature", and not "Unknown code".
int GetClassIndex(int classCode) {
    // Drops what is above the low byte, so 327 = 256 + 71 is read as 71, LIGHTS. It also makes the
    // code 0 to 255, which the two tests below rely on: a negative code would otherwise pass the
    // first of them and become a negative row. With the mask, -1 turns into 255, which is
    // `kUnknownClass`.
    const int code = classCode & 0xFF;
    // The row for codes that neither test below matches, 160 to 199, the gap between the
    // catalogue's classes and the chart format's own. A code of 180 keeps this row and is named
    // "Unknown code".
    int row = kUnknownClassRow;
    // In this range code and row are the same number. The test includes WRECKS itself: code 159
    // has row 159.
    if (code <= cls::WRECKS) row = code;
    // Closes the gap of 40 codes: 200 becomes 159 + 1 + 200 - 200 = row 160, "Addresses", and 217
    // becomes row 177, "Valley Bottom". Code 218 gives 178, the unknown row itself. Above that the
    // sum runs past the table, up to 215 for code 255, and the minimum brings it back to 178. The
    // names must therefore stand in the order of the codes without holes, as a code left out in
    // between would shift the names behind it.
    if (code >= cls::addare) row = std::min(cls::WRECKS + 1 + code - cls::addare, kUnknownClassRow);
    // Each row takes two entries, hence the factor 2. The 1 is taken off because `GetNameText`
    // adds it again. For LIGHTS, row 71, the index is 2420 + 142 - 1 = 2561; `GetNameText` then
    // asks for entry 2562, whose offset 142 leads back to row 71, "Light". A change to this
    // formula needs the matching change in `GetNameEntry`, which undoes it, and it moves the class
    // indices used with the word lists of other languages.
    return kFirstClassEntry + 2 * row - 1;
}

// Not null for any code, so the result can be used without a test, in contrast to that of
// `GetValueName`: the index leads to an even offset within the class names, and none of those rows
// is null. A code such as 180 gives "Unknown code". The name does not identify the class, since
// restrc and trflne are both called "Line".
const char* GetClassName(int classCode) { return GetNameText(GetClassIndex(classCode)); }

// Two steps: `GetValueIndex` finds the place of the value and `GetNameText` fetches the English
// text there. The same index serves the word lists of other languages, so a caller who wants a
// translation asks for the index and not for this text. An index is one less than the entry: value
// 1 of BOYSHP, base 10, is entry 11 and has index 10.
const char* GetValueName(int code, int value) {
    // 0 is free to mean "no name": as an index it stands for entry 1, which belongs to no
    // attribute. The first value name, "Stake, pole, perch, post", is entry 4 and so has index 3.
    const int index = GetValueIndex(code, value);
    // The test for 0 has to come before the lookup. `GetNameText(0)` does not return null but
    // entry 1, so without the test a value without a name would appear as "ERROR TEXT (ENGLISH)".
    // An index that leads to a null place in the table gives null as well, so callers see one
    // result for both cases.
    return index == 0 ? nullptr : GetNameText(index);
}

}  // namespace zarvo::catalogue
