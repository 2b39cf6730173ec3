// Boxes and circles to be measured: lengths, surface, volume, and the way round a circle.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum Kind { Lengths = 1, Surface, Volume, Around };

struct Box {
  int x, y, z;  // width, height, depth
};

VMSB::Piece shape(int x, int y, int wide, int high) {
  auto saved = record<VMSB::ObjRe>({x, y});
  saved->SizeX = wide;
  saved->SizeY = high;
  return saved;
}
VMSB::Piece scale(const Box& box) {
  auto saved = record<VMSB::ObjRe>();
  saved->MeshSizeX = static_cast<float>(box.x) / 4;
  saved->MeshSizeY = static_cast<float>(box.y) / 4;
  saved->SizeX = box.z;
  return saved;
}
VMSB::Piece text(const std::string& answer) {
  auto saved = record<VMSB::ObjTxt>();
  saved->Text = answer;
  return saved;
}

BoardQuestion ask(const std::string& ko, const std::string& en, const List<VMSB::Piece>& shapes, const List<std::string>& answers, Kind kind) {
  List<VMSB::Piece> given = shapes, expected = shapes;
  for (const std::string& answer : answers) given.push_back(text("")), expected.push_back(text(answer));
  return {ko, en, given, expected, kind};
}

// The cross of six faces: top, left, front, right, back and bottom.
List<VMSB::Piece> net(const Box& box) {
  auto [x, y, z] = box;
  int left = 1, low = 1;
  return {scale(box),
          shape(left + z, low + z + y, x, z),
          shape(left, low + z, z, y),
          shape(left + z, low + z, x, y),
          shape(left + z + x, low + z, z, y),
          shape(left + 2 * z + x, low + z, x, y),
          shape(left + z, low, x, z)};
}
List<VMSB::Piece> faces(const Box& box) { return {shape(2, 1, box.x, box.z), shape(8, 1, box.z, box.y)}; }

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  constexpr Box kBoxes[] = {{3, 2, 1}, {4, 2, 1}, {4, 3, 1}, {4, 3, 2}, {5, 3, 2}};
  auto draw = [&] { return kBoxes[random.between(0, 4)]; };
  auto lengths = [](const Box& box) { return List<std::string>{std::to_string(box.x), std::to_string(box.z), std::to_string(box.y)}; };
  Box measured = draw(), covered = draw(), filled = draw();
  int around = random.between(2, 6);
  int bottom = covered.x * covered.z, right = covered.z * covered.y, front = covered.x * covered.y;
  return {
      ask("전개도를 보고 상자의 가로, 세로, 높이를 재어 보세요. (cm)", "How long are the sides of the box? (cm)", net(measured), lengths(measured), Lengths),
      ask("밑면과 옆면의 넓이, 상자의 겉넓이를 구해 보세요.", "What is the surface area of the box?", faces(covered),
          {std::to_string(bottom), std::to_string(right), std::to_string(2 * (bottom + right + front))}, Surface),
      ask("밑면의 넓이와 높이로 부피를 구해 보세요.", "What is the volume of the box?", faces(filled),
          {std::to_string(filled.x * filled.z), std::to_string(filled.y), std::to_string(filled.x * filled.y * filled.z)}, Volume),
      ask("원의 지름과 원주는 몇 cm일까요?", "How long are the diameter and the circumference? (cm)", {shape(4, 1, around, around)},
          {std::to_string(around), numberText(around * 3.14, "0.##")}, Around),
  };
}
const BoardQuestions questions{10, write};
}  // namespace
