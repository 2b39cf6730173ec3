// Records whose text carries their type's name, so that a list may hold records of different kinds.
//
//   {"$type":"VMSB+ObjNR, Starland","GridX":3,"GridY":0,"PrefabType":"Hor5","SignType":null}
//
// Stored boards fix the names of records. Lists and pairs carry one, too, which readers don't look at.
#pragma once
#include "engine/base/vec3.h"
#include "engine/data/json.h"

// Beside what json.h knows, a record may hold these.
struct Vec4 {  // a colour
  float x = 0, y = 0, z = 0, w = 0;
  Vec4() = default;
  Vec4(Colour c) : x(c.r), y(c.g), z(c.b), w(c.a) {}
  operator Colour() const { return {x, y, z, w}; }
  bool operator==(const Vec4&) const = default;
  MODEL(Vec4, x, y, z, w)
};
struct IntPair {
  int x = 0, y = 0;
  bool operator==(const IntPair&) const = default;
};
void writeJson(std::string& out, Vec2 point);
void writeJson(std::string& out, Vec3 point);
void writeJson(std::string& out, IntPair pair);
bool readJson(const nlohmann::json& in, Vec2& point);
bool readJson(const nlohmann::json& in, Vec3& point);
bool readJson(const nlohmann::json& in, IntPair& pair);

// The name of an object that ends in a running number, which means nothing to others: "redCube_12".
struct PieceName : MaybeText {
  using MaybeText::MaybeText;
  PieceName() = default;
  PieceName(MaybeText name) : MaybeText(std::move(name)) {}
  std::string withoutNumber() const { return substr(0, find_last_not_of("0123456789") + 1); }
};

// The beginning of an object: {"$type":"…"
void writeType(std::string& out, std::string_view type);
void writeRecord(std::string& out, std::string_view type, const std::vector<ModelField>& fields, const void* record);
// The elements of a list that carries its type; null when it is none.
const nlohmann::json* valuesOf(const nlohmann::json& in);

// A list that carries its type. One that was never filled is absent, which a stored text tells from an empty one.
template <class T>
struct Values : List<T> {
  using List<T>::List;
  Values() = default;
  Values(List<T> items) : List<T>(std::move(items)), given(true) {}
  bool given = false;
};
template <class T>
void writeJson(std::string& out, const Values<T>& list) {
  if (list.empty() && !list.given) {
    out += "null";
    return;
  }
  writeType(out, "List");
  out += ",\"$values\":";
  writeJson(out, static_cast<const List<T>&>(list));
  out += '}';
}
template <class T>
bool readJson(const nlohmann::json& in, Values<T>& list) {
  list.clear();
  list.given = !isNull(in);
  const nlohmann::json* items = valuesOf(in);
  return isNull(in) || (items && readJson(*items, static_cast<List<T>&>(list)));
}

// Whether two fields are equal for grading. An absent text is not an empty one.
template <class T>
bool same(const T& a, const T& b) {
  return a == b;
}
inline bool same(const MaybeText& a, const MaybeText& b) { return a.isNull() == b.isNull() && a == b; }
inline bool same(const PieceName& a, const PieceName& b) { return a.isNull() == b.isNull() && a.withoutNumber() == b.withoutNumber(); }

// In a record that stands inside a piece: its name, as stored, and its fields.
#define PART(name, C, ...) \
  MODEL(C, __VA_ARGS__)    \
  friend void writeJson(std::string& out, const C& part) { writeRecord(out, "VMSB+" name, C::modelFields(), &part); }
