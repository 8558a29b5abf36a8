// A text of 120 characters in which every setting has its fixed position, counted from 1.
#pragma once

#include <QString>
#include <optional>
#include <utility>

namespace zarvo::shell {

class PositionalText {
public:
    static constexpr int kLength = 120;

    // A place in the text.
    struct Field {
        int position;
        int length = 1;
    };

    PositionalText() = default;
    explicit PositionalText(QString text) : text_(std::move(text)) {}

    const QString& Text() const { return text_; }

    // What does not fit the field is cut off on the right.
    void Put(Field field, const QString& value);
    void PutFlag(Field field, bool on) { Put(field, on ? "1" : "0"); }
    void PutNumber(Field field, double value);  // rounded, with leading zeros

    // Beyond the end of a short text a field is empty.
    QString Get(Field field) const { return text_.mid(field.position - 1, field.length); }
    bool Flag(Field field) const { return Get(field) == "1"; }
    double Number(Field field) const;  // 0 when the field holds none
    int Whole(Field field) const;
    std::optional<int> Digit(Field field) const;

private:
    QString text_ = QString(kLength, '0');
};

}  // namespace zarvo::shell
