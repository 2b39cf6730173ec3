// The scenes of the app, in their fixed order.
#pragma once
#include "engine/base/list.h"

// A scene as a plain value: a pointer and a number, with no memory of its own. That lets SRScenes
// hold constexpr entries, which are ready before any code runs, so that even the initialiser of
// another static object may read them. The braces in SRScenes fill the members by position, text
// first and number second; with the two members swapped they would no longer compile. A copy costs
// little and shares the same text, which is why All() can simply hold copies.
struct SceneEntry {
  // Points at a string literal from the table, so it lives for the whole run and nobody frees it.
  // It differs from the property where the text has characters that an identifier cannot have:
  // AddSubMake1019 has the name "AddSub-Make10-19". Changing the text breaks the match with files
  // and records that have the old one, while a property can be renamed together with the code that
  // uses it. Comparing two of these pointers with == compares addresses, not letters; make a
  // std::string or std::string_view of one side first.
  const char* name;  // as scene files and stored records have it
  // The place in ALL_SCENES, counted from 0: Splash is 0, StartMenu 1, Multiplayer 5, Kids1_1Ball
  // 6, and the last, GeometryBasicShapes22, is 113. The digits in a name play no part:
  // Kids2_9NumberRodMinus stands before Kids2_8Pentomino in the table, so they have 25 and 26. A
  // row put in the middle moves each scene after it up by one, and a row taken out moves them
  // down; a row added at the end leaves the other numbers as they are.
  int index;
};

// Each scene with the name by which code calls it.
#define ALL_SCENES(SCENE)                                                                                          \
  SCENE(Splash, "Splash")                                                                                          \
  SCENE(StartMenu, "StartMenu")                                                                                    \
  SCENE(vManipulation, "vManipulation")                                                                            \
  SCENE(TestAndSTEAM, "TestAndSTEAM")                                                                              \
  SCENE(MyPage, "MyPage")                                                                                          \
  SCENE(Multiplayer, "Multiplayer")                                                                                \
  SCENE(Kids1_1Ball, "Kids1_1Ball")                                                                                \
  SCENE(Kids1_2Ball, "Kids1_2Ball")                                                                                \
  SCENE(Kids1_3UFO, "Kids1_3UFO")                                                                                  \
  SCENE(Kids1_4Plate, "Kids1_4Plate")                                                                              \
  SCENE(Kids1_5BirdCount, "Kids1_5BirdCount")                                                                      \
  SCENE(Kids1_6SlotMachine, "Kids1_6SlotMachine")                                                                  \
  SCENE(Kids1_7Doll, "Kids1_7Doll")                                                                                \
  SCENE(Kids1_8Truck, "Kids1_8Truck")                                                                              \
  SCENE(Kids1_9NumberRod, "Kids1_9NumberRod")                                                                      \
  SCENE(Kids1_10NumberRod, "Kids1_10NumberRod")                                                                    \
  SCENE(Kids1_11Domino, "Kids1_11Domino")                                                                          \
  SCENE(Kids1_12Ball, "Kids1_12Ball")                                                                              \
  SCENE(Kids2_1CatchingSnow, "Kids2_1CatchingSnow")                                                                \
  SCENE(Kids2_2Ladder, "Kids2_2Ladder")                                                                            \
  SCENE(Kids2_3Windmill, "Kids2_3Windmill")                                                                        \
  SCENE(Kids2_4NumberCard, "Kids2_4NumberCard")                                                                    \
  SCENE(Kids2_5RaindropMinus, "Kids2_5RaindropMinus")                                                              \
  SCENE(Kids2_6CarrotAndRabbit, "Kids2_6CarrotAndRabbit")                                                          \
  SCENE(Kids2_7NumberRodPlus, "Kids2_7NumberRodPlus")                                                              \
  SCENE(Kids2_9NumberRodMinus, "Kids2_9NumberRodMinus")                                                            \
  SCENE(Kids2_8Pentomino, "Kids2_8Pentomino")                                                                      \
  SCENE(Kids2_10RaindropPlus, "Kids2_10RaindropPlus")                                                              \
  SCENE(Kids2_11Fruit_before, "Kids2_11Fruit_before")                                                              \
  SCENE(Kids2_12Ball, "Kids2_12Ball")                                                                              \
  SCENE(AddSub2and3digitnumbers31, "AddSub-2and3digitnumbers-31")                                                  \
  SCENE(AddSub2digitNumbers1digitNumbersA17, "AddSub-2digitNumbers+(-)1digitNumbersA-17")                          \
  SCENE(AddSub2digitNumbers1digitNumbersB23, "AddSub-2digitNumbers+(-)1digitNumbersB-23")                          \
  SCENE(AddSub2digitNumbersA24, "AddSub-2digitNumbersA-24")                                                        \
  SCENE(AddSub2digitNumbersB25, "AddSub-2digitNumbersB-25")                                                        \
  SCENE(AddSub3digitnumbers32, "AddSub-3digitnumbers-32")                                                          \
  SCENE(AddSub1120112_1, "AddSub-11~20-112_1")                                                                     \
  SCENE(AddSub1120112_2, "AddSub-11~20-112_2")                                                                     \
  SCENE(AddSubMake1019, "AddSub-Make10-19")                                                                        \
  SCENE(AddSub10A13_1, "AddSub-~10A-13_1")                                                                         \
  SCENE(AddSub10A13_2, "AddSub-~10A-13_2")                                                                         \
  SCENE(DataGraphBarGraph47, "Data&Graph-BarGraph-47")                                                             \
  SCENE(DataGraphDataGraph216, "Data&Graph-Data&Graph-216")                                                        \
  SCENE(DataGraphData319, "Data&Graph-Data-319")                                                                   \
  SCENE(DataGraphLineGraph414, "Data&Graph-LineGraph-414")                                                         \
  SCENE(DataGraphSorting27, "Data&Graph-Sorting-27")                                                               \
  SCENE(DecimalsMultiDecimals517, "Decimals-MultiDecimals-517")                                                    \
  SCENE(DecimalsPricipleofDecimals39, "Decimals-PricipleofDecimals-39")                                            \
  SCENE(FractionsAddSubtofFractionslikequantities49, "Fractions-Add&SubtofFractions(likequantities)-49")           \
  SCENE(FractionsAddSubtofFractionsBunlikequantities56_1, "Fractions-Add&SubtofFractionsB(unlikequantities)-56_1") \
  SCENE(FractionsDivFractionsNaturalN61, "Fractions-DivFractions(NaturalN)-61")                                    \
  SCENE(FractionsFractions315, "Fractions-Fractions-315")                                                          \
  SCENE(FractionsMixedNumbers316, "Fractions-MixedNumbers-316")                                                    \
  SCENE(FractionsMultiFractionsNaturalN513제외, "Fractions-MultiFractions(NaturalN)-513-제외")                     \
  SCENE(FractionsPrincipleofFractions38, "Fractions-PrincipleofFractions-38")                                      \
  SCENE(FractionsReductionEquivalentFraction54, "Fractions-Reduction&EquivalentFraction-54")                       \
  SCENE(GeometryArea57, "Geometry-Area-57")                                                                        \
  SCENE(GeometryCircles314, "Geometry-Circles-314")                                                                \
  SCENE(GeometryMovingPolygon46, "Geometry-MovingPolygon-46")                                                      \
  SCENE(GeometryShapesA12, "Geometry-ShapesA-12")                                                                  \
  SCENE(GeometryShapesB18, "Geometry-ShapesB-18")                                                                  \
  SCENE(MeasurementsCalendar215, "Measurements-Calendar-215")                                                      \
  SCENE(MeasurementsCapacity317, "Measurements-Capacity-317")                                                      \
  SCENE(MeasurementsComparison14, "Measurements-Comparison-14")                                                    \
  SCENE(MeasurementsLengthA26, "Measurements-LengthA-26")                                                          \
  SCENE(MeasurementsLengthB213, "Measurements-LengthB-213")                                                        \
  SCENE(MeasurementsLengthC36, "Measurements-LengthC-36")                                                          \
  SCENE(MeasurementsTimeA110, "Measurements-TimeA-110")                                                            \
  SCENE(MeasurementsTimeB214, "Measurements-TimeB-214")                                                            \
  SCENE(MeasurementsTimeC37, "Measurements-TimeC-37")                                                              \
  SCENE(MeasurementsWeight318, "Measurements-Weight-318")                                                          \
  SCENE(MultiDivDiv2digitnumbersA312, "Multi&Div-Div2digitnumbersA-312")                                           \
  SCENE(MultiDivMulti12digitnumbers35, "Multi&Div-Multi1&2digitnumbers-35")                                        \
  SCENE(MultiDivMulti13digitnumbers310, "Multi&Div-Multi1&3digitnumbers-310")                                      \
  SCENE(MultiDivMulti23digitnumbers43, "Multi&Div-Multi2&3digitnumbers-43")                                        \
  SCENE(MultiDivMulti2digitnumbers311, "Multi&Div-Multi2digitnumbers-311")                                         \
  SCENE(MultiDivMultiplicationtableA210, "Multi&Div-MultiplicationtableA-210")                                     \
  SCENE(MultiDivMultiplicationtableB211, "Multi&Div-MultiplicationtableB-211")                                     \
  SCENE(MultiDivMultiplicationtableC212, "Multi&Div-MultiplicationtableC-212")                                     \
  SCENE(MultiDivPrincipleofDivision34, "Multi&Div-PrincipleofDivision-34")                                         \
  SCENE(MultiDivPrincipleofMulti28, "Multi&Div-PrincipleofMulti-28")                                               \
  SCENE(Numbers11011, "Numbers-1~10-11")                                                                           \
  SCENE(Numbers15015, "Numbers-1~50-15")                                                                           \
  SCENE(Numbers110016, "Numbers-1~100-16")                                                                         \
  SCENE(Numbers3Digitnumbers21, "Numbers-3Digitnumbers-21")                                                        \
  SCENE(Numbers4Digitnumbers29, "Numbers-4Digitnumbers-29")                                                        \
  SCENE(NumbersBignumbers41, "Numbers-Bignumbers-41")                                                              \
  SCENE(PatternPatternA111, "Pattern-PatternA-111")                                                                \
  SCENE(PatternPatternB217, "Pattern-PatternB-217")                                                                \
  SCENE(PatternPatternC48, "Pattern-PatternC-48")                                                                  \
  SCENE(ProportionalProportionalexpressions614, "Proportional-Proportionalexpressions-614")                        \
  SCENE(ProportionalityDirectlyInversely721, "Proportionality-Directly&Inversely-721")                             \
  SCENE(ProportionalityProportionalCircleGraph68제외, "Proportionality-ProportionalCircleGraph-68-제외")           \
  SCENE(ProportionalityRatio65, "Proportionality-Ratio-65")                                                        \
  SCENE(DecimalsAddSubtofDecimals411, "Decimals-Add&SubtofDecimals-411")                                           \
  SCENE(GeometryAngles42, "Geometry-Angles-42")                                                                    \
  SCENE(GeometryPerpendicularityParallel412, "Geometry-Perpendicularity&Parallel-412")                             \
  SCENE(GeometryQuadriangles413, "Geometry-Quadriangles-413")                                                      \
  SCENE(GeometryTriangles410, "Geometry-Triangles-410")                                                            \
  SCENE(DataGraphAverage519, "Data&Graph-Average-519")                                                             \
  SCENE(GeometryRightAngle33, "Geometry-RightAngle-33")                                                            \
  SCENE(MultiDivDiv3digitnumbersA44, "Multi&Div-Div3digitnumbersA-44")                                             \
  SCENE(MultiDivDiv2digitnumbersB313, "Multi&Div-Div2digitnumbersB-313")                                           \
  SCENE(NumbersRangeofNumbers511, "Numbers-RangeofNumbers-511")                                                    \
  SCENE(DataGraphNumberofcases520, "Data&Graph-Numberofcases-520")                                                 \
  SCENE(FractionsAddSubtofFractionsAunlikequantities55_1, "Fractions-Add&SubtofFractionsA(unlikequantities)-55_1") \
  SCENE(FractionsMultiFractionsFractions514, "Fractions-MultiFractions(Fractions)-514")                            \
  SCENE(GeoMetryCongruence515, "GeoMetry-Congruence-515")                                                          \
  SCENE(GeometryCuboid518, "Geometry-Cuboid-518")                                                                  \
  SCENE(GeometrySymmetry516, "Geometry-Symmetry-516")                                                              \
  SCENE(MixedOperationMixedOperation51, "MixedOperation-MixedOperation(+,-)-51")                                   \
  SCENE(MultiDivCommonMultipleDivisor52, "Multi&Div-CommonMultiple&Divisor-52")                                    \
  SCENE(PatternPatternsEquations53, "Pattern-Patterns&Equations-53")                                               \
  SCENE(GeometryBasicShapes22, "Geometry-BasicShapes-22")

// Expands ALL_SCENES three times, each time with another meaning of SCENE_: into enumerators that
// count, into one constexpr entry for each row, and into the elements of the list in All(). One
// new row in the table is therefore enough for a new scene, and number, entry and list cannot
// drift apart. The enum has to come before the entries, since their initialisers see only what is
// declared above them. Two rows with the same property do not compile; two rows with the same text
// do, and give two entries with different numbers.
struct SRScenes {
 private:
// Takes the property out of a row and drops the text: MyPage becomes kMyPage with a comma. The k
// is needed because the enumerators of a plain enum land in the scope of the struct around it,
// where the entries live too, and one name cannot be both. The comma left after the last
// enumerator is allowed.
#define SCENE_(property, name) k##property,
  // No enumerator is given a value, so the compiler counts up from 0: kSplash is 0, kStartMenu 1,
  // kMyPage 4. The table receives the macro by name; once SCENE_ stands in each row, the
  // preprocessor scans the text again and expands it. The enum is private, so other code reaches a
  // number through its entry, as in SRScenes::MyPage.index. The #undef that follows frees SCENE_
  // for its next meaning, since a macro cannot be defined anew with a different body while the old
  // one stands.
  enum Index { ALL_SCENES(SCENE_) };
#undef SCENE_

 public:
// The row of MyPage becomes a static constexpr SceneEntry called MyPage with the text "MyPage" and
// the number kMyPage, which is 4. The text is already a literal in the table and need not match
// the property. A comma inside its quotes, as in "MixedOperation-MixedOperation(+,-)-51", does not
// split the argument. The enumerator turns into an int by itself; an enum class would need a cast
// here. Static constexpr members are inline since C++17, so many source files can include this
// header and no separate definition is needed.
#define SCENE_(property, name) static constexpr SceneEntry property{name, k##property};
  // Declares the entries that code uses, such as SRScenes::StartMenu in SceneMgr::GoStartMenu. A
  // misspelt property stops the compiler, where a misspelt string would come to light only at run
  // time. An entry does not prove that its scene can be loaded: SceneMgr::ChangeSceneIfReady asks
  // canLoadScene about that, while ChangeScene does not ask. There is no semicolon after the call
  // because each row brings its own.
  ALL_SCENES(SCENE_)
#undef SCENE_

  static const List<SceneEntry>& All() {
// Here a row is just the name of its entry and a comma, and the text is dropped once more. Inside
// this member function the names mean the static members declared above, so the list copies number
// and text from them and no second set has to be kept in step. The comma after the last one is
// allowed in a braced list, as it is in the enum.
#define SCENE_(property, name) property,
    // Built on the first call and kept until the program ends; should several threads come at
    // once, the language lets one build it while the others wait. The rows come in the same order
    // in which the enum counted them, so the entry at place i has index i: place 6 holds
    // Kids1_1Ball, whose index is 6. There are 114 entries, one more than the last index, so a
    // number from elsewhere means a scene only from 0 to 113.
    static const List<SceneEntry> all{ALL_SCENES(SCENE_)};
#undef SCENE_
    // Hands out a reference, so callers share this one list and a call copies nothing. It is const
    // because a change by one caller would show for all the others and break the match of place
    // and index. Code that wants to sort or filter the scenes needs a copy of its own first.
    return all;
  }
};
