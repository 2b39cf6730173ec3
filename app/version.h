// The version that is handed out.
#pragma once

inline constexpr const char* kAppVersion = "1.0.0";
