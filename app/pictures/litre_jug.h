// Where the water stands in "litre-jug", as shares of the picture's height from its middle: for who pours it in.
#pragma once

namespace litre_jug {
constexpr int most = 2000;  // mL
constexpr float empty = -0.45f, full = 0.37f;
}  // namespace litre_jug
