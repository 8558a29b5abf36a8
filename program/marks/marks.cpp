#include "program/marks/marks.h"

#include "program/marks/internal.h"

namespace zarvo::marks {

void Connect(Program& p) {
    for (auto* connect : {ConnectMarksExport, ConnectMobDriftPanel, ConnectMarkEditor, ConnectTypePicker,
                          ConnectPictureLinks, ConnectPositionEditor, ConnectDisplayOptions, ConnectSearchPanel,
                          ConnectSavedSearches, ConnectKeywordEditor, ConnectResultList, ConnectManOverboard}) {
        connect(p);
    }
}

}  // namespace zarvo::marks
