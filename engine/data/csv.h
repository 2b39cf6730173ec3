// Tables as comma-separated text: quotes hold commas, line ends and doubled quotes.
#pragma once
#include <string>
#include <string_view>

#include "engine/base/list.h"

// The rows with their cells. Empty lines are no rows; a byte-order mark is skipped.
List<List<std::string>> readCsv(std::string_view text);
