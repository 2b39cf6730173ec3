// Cards that the child drags, and the places beside a number and a sign that they fit in.
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"

class CardCompare : public Component {
 public:
  Ref<Worded> question, answer;  // `answer`: the number of the card that lies here
  Ref<Image> sign;
  Ref<Visual> ground;  // tells the verdict by its colour
  FIELDS(CardCompare, question, sign, ground)
  int qus = 0, ans = 0;  // as they were judged

  void hold(const Ref<Worded>& number);  // nothing: the card is taken away
  static bool isRight(int question, std::string_view sign, int answer);
  int CheckAns();  // 1 right, -1 wrong
  void clear() { ground->colour = style::sky; }
};

class CardDrag : public Component, public TakesDrags {
 public:
  Ref<SceneObject> cardSlot;         // its home, which a shuffle may move
  List<Ref<CardCompare>> answerImg;  // the places
  Ref<Worded> number;
  Event dropped;
  FIELDS(CardDrag, cardSlot, answerImg, number, dropped)

  bool reacts = false;       // to the finger
  bool isTouching = false;   // it lies in a place,
  Ref<CardCompare> tempObj;  // this one

  void react(bool on);  // a card that waits to be taken breathes
  void DragCard(Vec2 finger) { moveTo(finger); }
  void DropCard();      // into an empty place, else home
  void CheckTempObj();  // leaves its place
  void layDown();       // to where it belongs
  void goHome();        // at once

  bool takesDrags() const override { return reacts; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent&) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent&) override;

 private:
  void breathe();
};
