/*
 * Turns a lesson scene's name or a lesson item's menu key into the name of a picture. Both
 * functions walk a constant table from the top and return the first hit, but they compare
 * differently: scene names are searched for a row's words, so the order of kChapters matters,
 * while menu keys must match whole. The tables hold views and literals, and a caller gets a string
 * of its own.
 */
#include "menu/start/chapter_signs.h"

#include <string_view>
#include <utility>

#include "app/model/catalogue.h"

namespace {
using Row = std::pair<std::string_view, const char*>;

// The first row whose words stand in the scene's name; what is special comes before its topic.
constexpr Row kChapters[] = {
    {"Kids1_1Ball", "soccer-ball"},
    {"Kids1_2Ball", "basketball"},
    {"Kids1_3UFO", "flying-saucer"},
    {"Kids1_4Plate", "koala"},
    {"Kids1_5Bird", "bird"},
    {"Kids1_6Slot", "cherries"},
    {"Kids1_7Doll", "teddy-bear"},
    {"Kids1_8Truck", "delivery-truck"},
    {"Kids1_9NumberRod", "rod:2:lying"},
    {"Kids1_10NumberRod", "puzzle-piece"},
    {"Kids1_11Domino", "game-die"},
    {"Kids1_12Ball", "yo-yo"},
    {"Kids2_1Catching", "snowflake"},
    {"Kids2_2Ladder", "ladder"},
    {"Kids2_3Windmill", "wind-face"},
    {"Kids2_4NumberCard", "number-card:5"},
    {"Kids2_5Raindrop", "cloud-with-rain"},
    {"Kids2_6Carrot", "carrot"},
    {"Kids2_7NumberRod", "topic:adding"},
    {"Kids2_8Pentomino", "puzzle-piece"},
    {"Kids2_9NumberRod", "rod:2:lying"},
    {"Kids2_10Raindrop", "droplet"},
    {"Kids2_11Fruit", "strawberry"},
    {"Kids2_12Ball", "tennis"},
    {"Time", "alarm-clock"},
    {"Calendar", "calendar"},
    {"Length", "straight-ruler"},
    {"Comparison", "giraffe"},
    {"Capacity", "glass-of-milk"},
    {"Weight", "balance-scale"},
    {"Sorting", "basket"},
    {"Numberofcases", "game-die"},
    {"Angle", "triangular-ruler"},
    {"Cuboid", "package"},
    {"Symmetry", "butterfly"},
    {"Pattern", "puzzle-piece"},
    {"CircleGraph", "pie"},
    {"Data&Graph", "bar-chart"},
    {"Numbers-1~100", "number-card:100"},
    {"Numbers-1~10", "number-card:10"},
    {"Numbers-1~50", "number-card:50"},
    {"Numbers-", "topic:numbers"},
    {"AddSub", "topic:adding"},
    {"MixedOperation", "topic:adding"},
    {"Multi&Div", "topic:multiplying"},
    {"Fractions", "topic:fractions"},
    {"Decimals", "topic:fractions"},
    {"Proportional", "topic:fractions"},
    {"Geo", "topic:geometry"},
    {"", "topic:numbers"},
};

// Several keys may share a picture: the fourth to sixth games repeat the stars of the first three.
constexpr Row kItems[] = {
    {MenuKeys::MENUKEY_GAME, "play"},
    {MenuKeys::MENUKEY_GAME1, "play-stars:1"},
    {MenuKeys::MENUKEY_GAME2, "play-stars:2"},
    {MenuKeys::MENUKEY_GAME3, "play-stars:3"},
    {MenuKeys::MENUKEY_GAME4, "play-stars:1"},
    {MenuKeys::MENUKEY_GAME5, "play-stars:2"},
    {MenuKeys::MENUKEY_GAME6, "play-stars:3"},
    {MenuKeys::MENUKEY_STEAM, "light-bulb"},
    {MenuKeys::MENUKEY_VMANIPULATION, "triangular-ruler"},
    {MenuKeys::MENUKEY_VMANIPULATIONTEACHER, "woman-teacher"},
};
}  // namespace

// Finds the words anywhere in the name, with case counting. "Numbers-1~100" must stand before
// "Numbers-1~10", which is also found inside it: otherwise a scene for numbers to 100 would get
// the card with 10. "Numbers-1~10-11" passes the row for 100 and stops at the one for 10.
std::string ChapterSign(const std::string& scene) {
  for (auto& [words, picture] : kChapters)
    if (scene.find(words) != std::string::npos) return picture;
  return {};
}

std::string ItemSign(const std::string& menuKey) {
  for (auto& [key, picture] : kItems)
    if (menuKey == key) return picture;
  // A key without a row isn't an error: it gets this picture, so a new kind of item needs a row
  // above to look different.
  return "memo";  // the tests
}
