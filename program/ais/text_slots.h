// Texts in a file of 128-byte slots, each with its length in front: the form of "Ais.rek" and of the ".axx" files.
#pragma once

#include <QStringList>

#include "platform/core/records.h"

namespace zarvo::ais {

// Empty when the file lacks the slot, which counts from 0.
inline QString ReadTextSlot(const QByteArray& file, int slot) {
    return RecordReader(file, qsizetype{slot} * kRecordSlot).Text();
}

// The file with these texts in its first slots. What lies behind them stays.
inline QByteArray WithTextSlots(const QStringList& texts, const QByteArray& file = {}) {
    RecordWriter records;
    for (qsizetype slot = 0; slot < texts.size(); ++slot)
        records.PadTo(slot * kRecordSlot).Text(texts[slot], kSlotText);
    return records.Data() + file.mid(records.Data().size());
}

}  // namespace zarvo::ais
