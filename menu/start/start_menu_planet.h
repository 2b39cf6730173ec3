// What a planet of the start menu, its map and its buttons stand for.
#pragma once
#include "app/model/catalogue.h"
#include "engine/base/maybe.h"
#include "engine/ui/label.h"

// The catalogue row behind a planet, a chapter's stone or an item's button.
class CategoryModelContainer : public Component {
 public:
  Maybe<Category1MenuModel> Category1;
  Maybe<Category2MenuModel> Category2;
  Maybe<Category3MenuModel> Category3;
};

class StartMenuPlanet : public Component {
 public:
  std::string Category1;  // the key of its grade: a row's `Grade` in Korean, its `Category1` in other languages
  Ref<Label> title;
  Ref<SceneObject> Category2MapObject;
  // Pictures by name: on its map, and behind and on its lesson items.
  std::string Category2CharacterImage, Category3BackgroundImage, Category3ButtonImage;
  std::string chapterImage;  // the stone of a chapter that has been begun
  FIELDS(StartMenuPlanet, Category1, title, Category2MapObject, Category2CharacterImage, Category3BackgroundImage, Category3ButtonImage, chapterImage)
};

class StartMenuPlanetMap : public Component {
 public:
  Ref<class Image> CharacterSprite;
  Ref<SceneObject> ButtonsParent;
  Ref<SceneObject> fogParent;  // the dotted way from stone to stone
  List<Ref<Transform>> ButtonPositions;
  FIELDS(StartMenuPlanetMap, CharacterSprite, ButtonsParent, fogParent, ButtonPositions)
};
