// Routes and marks as GPX 1.0 documents: ISO 8859-1, one element a line, CR LF.
#pragma once

#include <QByteArray>
#include <span>

#include "program/model/marks/records.h"
#include "program/model/routes/records.h"

namespace zarvo::routes {

QByteArray RouteAsGpx(const QString& name, std::span<const RoutePointRecord> points);
QByteArray MarksAsGpx(std::span<const marks::MarkRecord> marks);
// Whether Zarvo has written this document.
bool IsOwnGpx(const QByteArray& document);

// The mark's five comment lines as one text.
QString NotesOf(const marks::MarkRecord& mark);
// The name, without extension, of the file that holds this mark alone.
QString GpxFileStemOf(const marks::MarkRecord& mark);

}  // namespace zarvo::routes
