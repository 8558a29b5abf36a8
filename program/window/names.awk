# One constant for each control array and for each control whose name begins with a capital. The lines are sorted, so
# that moving a row of a table recompiles nothing.
BEGIN { FS = "\t"; sorted = "LC_ALL=C sort -u" }
function declare(type, name, value) {
    line = "inline constexpr " type " " name " = " value ";"
    print ($1 == "FormMain" ? line : "namespace " $1 " { " line " }") | sorted
}
FNR > 1 && NF > 5 && $6 ~ /^[A-Z]/ {
    if (seen[$1 "." $6]++) {
        print FILENAME ": " $1 "." $6 " is named twice" > "/dev/stderr"
        exit 1
    }
    array = "ControlArray(\"" $1 "." ($2 == "" ? $6 : $2) "\")"
    declare("ControlId", $6, array ($3 == "" ? ".Single()" : "[" $3 "]"))
    if ($3 != "") declare("ControlArray", $2, array)
}
