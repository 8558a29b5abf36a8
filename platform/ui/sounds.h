// The rows of the sounds, in the order of `SoundName`.
#pragma once

namespace zarvo {

struct SoundRow {
    const char* file;
    bool isAlarm = false;  // heard also without sound effects, and brings the program before others
};
inline constexpr SoundRow kSounds[] = {{"alarm", true}, {"notify"}, {"click"}, {"shutter"}, {"arrow"}};

}  // namespace zarvo
