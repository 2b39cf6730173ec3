/*
 * Keeps the suite's games in one fixed table and finds a row by the game's number. Numbers begin
 * at kFirst, so a row's place plus 2 is its number, and callers can count upwards until they get
 * null. The pointers lead into the static table: they stay valid while the program runs, and
 * nobody frees them.
 */
#include "kinder/suite/menus/suite_games.h"

#include <iterator>

namespace {
constexpr int kFirst = 2;
// A row's position is its number, so inserting, removing or moving one renumbers others: stored
// progress, the shelf's parts and the chapters' items would then mean different games. Appending
// keeps the old numbers.
constexpr SuiteGame kGames[] = {
    {"FruitPattern", "1-1_Title"},  // 2
    {"Kids1_1Ball", "1-2_Title"},
    {"BallQuiz", "1-3_Title"},
    {"Moles", "1-4_Title"},
    {"GrowingRodMinus", "1-5_Title"},
    {"GrowingRodPlus", "1-6_Title"},
    {"RingThrow", "1-7_Title"},
    {"SlotMachine", "1-8_Title"},
    {"ButterflyCannon", "1-9_Title"},
    {"SaucerMinus", "1-10_Title"},
    {"Kids1_3UFO", "1-11_Title"},  // 12
    {"Pentominoes", "Pentominoes"},
    {"Kids1_8Truck", "BlockTruck"},
    {"DrumBeat", "Drum"},
    {"RollingBalls", "Baseball"},
    {"Kids2_4NumberCard", "NumberCard"},  // 17
    {"CardOrder", "CardOrder"},
    {"Kids1_12Ball", "FallingBall1"},
    {"Kids2_12Ball", "FallingBall2"},
    {"ColourLadder", "Ladder"},
    {"Kids1_11Domino", "Domino"},  // 22
    {"CardOrderByTaps", "CardOrderByTaps"},
    {"WindCount", "Windmill"},
    {"NumberTrainMinus", "Subtraction"},
    {"Kids1_10NumberRod", "Addition"},
    {"NumberGrid", "NumberGrid"},  // 27
    {"FruitTiles", "FruitTiles"},
    {"Kids2_8Pentomino", "Tetrominoes"},
    {"DominoRow", "DominoRow"},
    {"FindTheCard", "FindTheCard"},
    {"PianoSongs", "PianoSongs"},  // 32
    {"NoteLadders", "NoteLadders"},
    {"XylophoneBeat", "XylophoneBeat"},
    {"LightFloor", "LightFloor"},
    {"TangledRoads", "TangledRoads"},
    {"BraidedWays", "BraidedWays"},  // 37
    {"PaintedHouses", "PaintedHouses"},
    {"CardsThatGoOn", "CardsThatGoOn"},
    {"ClockSetting", "ClockSetting"},
    {"ThreeClocks", "ThreeClocks"},
    {"BalanceWeights", "BalanceWeights"},  // 42
    {"WeighingScale", "WeighingScale"},
    {"BallCount", "BallCount"},
    {"DotFigures", "DotFigures"},
    {"GreenDots", "GreenDots"},
    {"RodRows", "RodRows"},  // 47
    {"RodAndNumber", "RodAndNumber"},
    {"SumBoard", "SumBoard"},
    {"RunningLight", "RunningLight"},
    {"CardsTwoSets", "CardsTwoSets"},
    {"CardsInACircle", "CardsInACircle"},  // 52
    {"RodCounter", "RodCounter"},
    {"RodUpAndDown", "RodUpAndDown"},
    {"RodsWithNumbers", "RodsWithNumbers"},
    {"EightSliders", "EightSliders"},
    {"DecimalBars", "DecimalBars"},  // 57
    {"FractionCells", "FractionCells"},
};
}  // namespace

// With 57 rows the numbers run from 2 to 58: 2 gives place 0 and 58 gives place 56, while 1 (place
// -1) and 59 (place 57) give null.
const SuiteGame* suiteGame(int number) {
  int place = number - kFirst;
  return place >= 0 && place < static_cast<int>(std::size(kGames)) ? &kGames[place] : nullptr;
}
