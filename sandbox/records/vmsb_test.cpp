// Every record goes into text and back, and finds its like.
#include <gtest/gtest.h>

#include "sandbox/records/vmsb.h"

namespace {
template <class T, class... F>
VMSB::Piece piece(F... fill) {
  auto made = record<T>({3, 4}, "Kind");
  (fill(*made), ...);
  return made;
}

// One of each, every field filled where its writing differs.
VMSB::Pieces oneOfEach() {
  using V = VMSB;
  return List<VMSB::Piece>{
      piece<V::ObjNS>([](auto& o) { o.Number = 7; }),
      piece<V::ObjQT>([](auto& o) { o.Text = "몇 개일까요?"; }),
      piece<V::ObjCS>(),
      piece<V::ObjAn>(),
      piece<V::ObjFN>([](auto& o) { o.UpNum = "", o.DownNum = "4"; }),
      piece<V::ObjFS>([](auto& o) { o.SpriteIdx = 3; }),
      piece<V::ObjDC>([](auto& o) { o.IsHided = o.Zero4 = true; }),
      piece<V::ObjCu>([](auto& o) { o.Name = "red_12", o.OnMeObjName = "blue_3"; }),
      piece<V::ObjDi>([](auto& o) { o.TopNum = 6; }),
      piece<V::ObjDo>([](auto& o) { o.NumLeft = 2, o.NumRight = 3, o.RotateZ = 90; }),
      piece<V::ObjMb>([](auto& o) { o.GridX2 = 1; }),
      piece<V::ObjNR>([](auto& o) { o.SignType = "Plus"; }),
      piece<V::ObjPB>([](auto& o) { o.PrefabType = "Block3", o.RotateZ = 60; }),
      piece<V::ObjPe>([](auto& o) { o.IsGray = true; }),
      piece<V::ObjTa>([](auto& o) { o.PrefabType = "TanBlock1", o.LocalPos = {1.5, -2}; }),
      piece<V::ObjRu>([](auto& o) { o.LocalPos.z = 0.25f; }),
      piece<V::ObjTxt>([](auto& o) { o.Type = "FormulaQus"; }),
      piece<V::ObjCl>([](auto& o) { o.MinRotZAcc = -370.5f; }),
      piece<V::ObjDe>([](auto& o) { o.FormulaAns = "1.3"; }),
      piece<V::ObjGr>([](auto& o) { o.GraphNum = 8; }),
      piece<V::ObjRe>([](auto& o) { o.SizeX = 2; }),
      piece<V::ObjLength29>([](auto& o) { o.AnswerFormulaText = "2 m"; }),
      piece<V::ObjGraph211>([](auto& o) { o.ColorType = 2; }),
      piece<V::ObjDecimal36B>([](auto& o) { o.FracInt = "1"; }),
      piece<V::ObjCircle314>([](auto& o) { o.AnswerText = "3 cm", o.Circle1Data.emplace().RadiusLinePos = List<Vec3>{Vec2(1, 2), Vec2()}; }),
      piece<V::ObjCapacity317>([](auto& o) { o.TwoAnswerText = "500 mL"; }),
      piece<V::ObjWeight318>([](auto& o) { o.TextContainer = List<std::string>{"1", "200"}, o.WeightItemPositions = List<Vec3>{Vec2(1, 2)}; }),
      piece<V::ObjArithmetic51>([](auto& o) { o.AnswerTexts = List<std::string>{}; }),
      piece<V::ObjApproximation512>([](auto& o) { o.AllNumberStrings = List<std::string>{"1", ""}; }),
      piece<V::ObjDecimal517>([](auto& o) { o.HorizontalLineY = 60; }),
      piece<V::ObjCuboid518>([](auto& o) {
        o.BlockDatas = List<V::ObjCuboid518::Block>{{true, Vec2(1, 1), {2, 3}, {4, 5}}},
        o.CubeDatas = List<V::ObjCuboid518::CubeData>{{Colour{1, 0, 0, 1}, {1, 2}}};
      }),
      piece<V::ObjAverage519>([](auto& o) { o.BarValues = List<int>{3, 5}; }),
      piece<V::ObjRange511>([](auto& o) { o.Items = List<V::ObjRange511::Item>{{Vec2(1, 2), 3}}; }),
      piece<V::ObjTextOnly>([](auto& o) { o.StudentAnswer = "\"yes\""; }),
  };
}

template <class T>
std::shared_ptr<T> at(int x, int y, MaybeText kind = {}) {
  return record<T>({x, y}, kind);
}
}  // namespace

TEST(SavedBoard, EveryRecordComesBackAsItWas) {
  VMSB board;
  board.Type = 4, board.SubType = -1, board.IsQus = true;
  board.ObjectDatas = oneOfEach();
  ASSERT_EQ(board.ObjectDatas.count(), 34);
  std::string text = board.text();
  auto back = VMSB::read(text);
  ASSERT_TRUE(back);
  EXPECT_EQ(back->text(), text);
  for (int i = 0; i < 34; ++i) {
    const VMSB::Obj &was = *board.ObjectDatas[i], &is = *back->ObjectDatas[i];
    bool never = dynamic_cast<const VMSB::ObjAn*>(&was);
    EXPECT_EQ(is.IsSame(was), !never) << was.typeName();
    // No other record takes its place, but for those that only compare kind and place.
    for (const VMSB::Piece& other : board.ObjectDatas)
      if (other->typeName() != is.typeName() && !std::set<std::string_view>{"VMSB+ObjQT", "VMSB+ObjTextOnly"}.contains(is.typeName()))
        EXPECT_FALSE(is.IsSame(*other)) << is.typeName() << " " << other->typeName();
  }
}

TEST(SavedBoard, HasTheTextThatOthersRead) {
  VMSB board;
  board.Type = 4, board.IsQus = true;
  EXPECT_EQ(
      board.text(),
      R"({"$type":"VMSB, Starland","Type":4,"SubType":0,"MboName":null,"QusTxt":null,"IsQus":true,"ObjectDatas":{"$type":"List, Starland","$values":[]}})");
  board.ObjectDatas.push_back(piece<VMSB::ObjTa>([](auto& o) { o.RotateZ = 60; }));
  EXPECT_NE(
      board.text().find(
          R"({"$type":"VMSB+ObjTa, Starland","GridX":3,"GridY":4,"PrefabType":"Kind","LocalPos":{"x":0.0,"y":0.0},"RotateY":0.0,"RotateZ":60.0,"IsGray":false})"),
      std::string::npos);
  // Of another build: members in another order, some that are unknown, some that are missing.
  auto read = VMSB::read(
      R"({"$type":"VMSB, Other","Later":{"a":[1]},"ObjectDatas":{"$type":"?","$values":[{"$type":"VMSB+ObjNR, Other","SignType":null,"PrefabType":"Hor3","New":1}]}})");
  ASSERT_TRUE(read);
  EXPECT_EQ(read->ObjectDatas[0]->PrefabType, "Hor3");
}

TEST(SavedBoard, RefusesWhatItDoesNotKnow) {
  auto board = [](const std::string& piece) { return R"({"$type":"VMSB, A","ObjectDatas":{"$values":[)" + piece + "]}}"; };
  EXPECT_TRUE(VMSB::read(board(R"({"$type":"VMSB+ObjNS, A"})")));
  for (const std::string& text : {board(R"({"$type":"VMSB+ObjNS, A"},{"$type":"System.Process, A"})"), board(R"({"$type":"VMSB, A"})"), board("{}"), board("3"),
                                  board(R"({"$type":7})"), std::string("{}"), std::string("no text"), std::string(), board("") + std::string((1 << 20), ' '),
                                  board(R"({"$type":"VMSB+ObjNS, A","x":)" + std::string(100, '[') + std::string(100, ']') + "}")})
    EXPECT_FALSE(VMSB::read(text)) << text.substr(0, 80);
}

TEST(SavedBoard, ComparesAsEachKindNeedsIt) {
  using V = VMSB;
  auto domino = [](int x, int y, int left, int right, const char* kind = "Domino") {
    auto d = at<V::ObjDo>(x, y, kind);
    d->NumLeft = left, d->NumRight = right;
    return VMSB::Piece(d);
  };
  auto side = [](int x, int y, int x2, int y2, const char* kind = "LineBlue") {
    auto l = at<V::ObjMb>(x, y, kind);
    l->GridX2 = x2, l->GridY2 = y2;
    return VMSB::Piece(l);
  };
  auto cube = [](const char* under) {
    auto c = at<V::ObjCu>(1, 1, "red");
    c->Name = joined("red_", under), c->UnderMeObjName = under;
    return VMSB::Piece(c);
  };
  auto litres = [](MaybeText litres, MaybeText millilitres) {
    auto b = at<V::ObjCapacity317>(0, 0);
    b->OneAnswerText = litres, b->OneAnswerText2 = millilitres;
    return VMSB::Piece(b);
  };
  auto beaker = [](MaybeText one, MaybeText two) {
    auto b = at<V::ObjCapacity317>(0, 0);
    b->OneAnswerText = one, b->TwoAnswerText = two;
    return VMSB::Piece(b);
  };
  auto circle = [](MaybeText answer, MaybeText length) {
    auto c = at<V::ObjCircle314>(0, 0);
    c->AnswerText = answer, c->OneCircleLengthText = length;
    return VMSB::Piece(c);
  };
  auto weight = [](List<std::string> texts) {
    auto w = at<V::ObjWeight318>(0, 0);
    w->TextContainer = texts;
    return VMSB::Piece(w);
  };
  auto grey = at<V::ObjPB>(9, 9, "Block2");
  grey->IsGray = true;
  const struct {
    const char* what;
    VMSB::Piece child, example;
    bool same;
  } cases[] = {
      {"unit rods lying and standing", at<V::ObjNR>(1, 2, "Ver1"), at<V::ObjNR>(1, 2, "Hor1"), true},
      {"longer ones", at<V::ObjNR>(1, 2, "Ver2"), at<V::ObjNR>(1, 2, "Hor2"), false},
      {"a cell beside it", at<V::ObjNR>(1, 3, "Hor2"), at<V::ObjNR>(1, 2, "Hor2"), false},
      {"an absent kind and an empty one", at<V::ObjNS>(1, 1), at<V::ObjNS>(1, 1, ""), false},
      {"a domino off in one direction, the other way round", domino(9, 6, 3, 2), domino(5, 5, 2, 3), true},
      {"a number twice", domino(5, 5, 2, 2), domino(5, 5, 2, 3), false},
      {"another sign", domino(5, 5, 0, 0, "Minus"), domino(5, 5, 0, 0, "Plus"), false},
      {"a side the other way round", side(3, 4, 1, 2), side(1, 2, 3, 4), true},
      {"the other diagonal", side(1, 4, 3, 2), side(1, 2, 3, 4), false},
      {"a square in the same row", side(3, 0, 0, 0, "Square1"), side(3, 4, 0, 0, "Square1"), false},
      {"any piece for a side of no length", side(3, 0, 0, 0, "Square1"), side(2, 2, 2, 2), true},
      {"a square in its cell", side(0, 0, 0, 0, "Square2"), side(0, 0, 0, 0, "Square1"), true},
      {"a tower built in another order", cube("blue_3"), cube("blue_17"), true},
      {"on another cube", cube("green_3"), cube("blue_3"), false},
      {"blocks of one shape", at<V::ObjPB>(1, 1, "Block4"), at<V::ObjPB>(1, 1, "Block1"), true},
      {"a silhouette", grey, at<V::ObjPB>(1, 1, "Block1"), true},
      {"a triangle of the same size elsewhere", at<V::ObjTa>(0, 0, "TanBlock5"), at<V::ObjTa>(3, 3, "TanBlock2"), true},
      {"no answer on the beaker board", beaker("", ""), beaker("200", ""), false},
      {"only one of two answers", beaker("200", ""), beaker("200", "300"), false},
      {"both", beaker("200", "300"), beaker("200", "300"), true},
      {"no litres", litres("", "600"), litres("0", "600"), true},
      {"litres that the example doesn't have", litres("5", "600"), litres("", "600"), false},
      {"millilitres left out", litres("1", ""), litres("1", "350"), false},
      {"nothing for 0", litres("", ""), litres("0", "0"), false},
      {"a unit without its blank", circle("3cm", {}), circle("3 cm", {}), true},
      {"no answer to a circle", circle({}, ""), circle({}, ""), false},
      {"the circle drawn so long", circle("", "6 cm"), circle("", "6cm"), true},
      {"kilograms and grams changed", weight({"200", "1"}), weight({"1", "200"}), false},
  };
  for (auto& c : cases) EXPECT_EQ(c.child->IsSame(*c.example), c.same) << c.what;
}
