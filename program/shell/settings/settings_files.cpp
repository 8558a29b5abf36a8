#include "program/shell/settings/settings_files.h"

#include "platform/core/files.h"
#include "program/chart/state.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/marks/store/type_names.h"
#include "program/navigation/state.h"
#include "program/program.h"
#include "program/shell/state.h"

namespace zarvo::shell {

QByteArray ReadSettingsFile(const Program& p, const char* name) {
    constexpr qint64 kMoreThanAnyHolds = 4096;
    return files::Read(p.shell.gsDataFolder + name, 0, kMoreThanAnyHolds).value_or(QByteArray());
}

bool HasSettingsFile(const Program& p, const char* name) { return files::Exists(p.shell.gsDataFolder + name); }

bool WriteSettingsFile(const Program& p, const char* name, const QByteArray& bytes) {
    return files::Save(p.shell.gsDataFolder + name, bytes);
}

QStringList SaveSettings(Program& p) {
    QStringList failed;
    const auto save = [&](const QString& name, bool (*saver)(Program&)) {
        if (!saver(p)) failed << name;
    };
    save(kLastPositionFile, SaveLastPosition);
    failed << instruments::SaveDataBoxConfig(p);
    save(kLineStylesFile, SaveLineColors);
    save(kOnOffFile, SaveOnOffFlags);
    save(kXteFile, SaveXteSettings);
    save(kDepthFile, SaveDepthSettings);
    save(kMainSettingsFile, SaveSettingsString);
    save(kPanelSettingsFile, SaveSettingsString2);
    save(marks::TypeNamesFile(p.ui.GetLanguage()), marks::SaveMarkTypeNames);
    save(kWindowRectFile, SaveWindowRect);
    return failed;
}

bool IsPlainSimulator(const Program& p) {
    return p.navigation.gbSimulator && !p.chart.gbDemoChart && !p.shell.gbVksoEdition;
}

}  // namespace zarvo::shell
