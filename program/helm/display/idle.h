#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::helm {

// Since the user's own last input.
double SecondsWithoutInput(Program& p);

}  // namespace zarvo::helm
