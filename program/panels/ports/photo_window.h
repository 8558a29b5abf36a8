// The window of a panoramic photo.
#pragma once

#include <QPoint>
#include <QString>

namespace zarvo {
class Program;
}  // namespace zarvo

namespace zarvo::panels {

// Shows a photo of the chart, in place of the one shown before.
// Without a caption the window keeps its own.
void ShowPanoramicPhoto(Program& p, const QString& name, QPoint corner, const QString& caption = {});

}  // namespace zarvo::panels
