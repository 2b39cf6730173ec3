// JSON text from and to plain structs. A struct tells its fields once:
//   struct Pupil { int Id = 0; MaybeText Name; List<int> Marks; MODEL(Pupil, Id, Name, Marks) };
//   std::string text = toJson(pupil);
//   std::optional<Pupil> read = fromJson<Pupil>(text);        // none when the text is no such thing
//   std::optional<List<Pupil>> all = fromJson<List<Pupil>>(text);
#pragma once
#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/date.h"
#include "engine/base/each.h"
#include "engine/base/list.h"
#include "engine/base/maybe_text.h"

// One field of a model: its key, and how it is written and read.
struct ModelField {
  const char* name;
  void (*write)(std::string& out, const void* model);
  bool (*read)(const nlohmann::json& in, void* model);
};

// Inside a struct: its fields, in the order in which they are written. Every one is written; those missing in a text keep their defaults.
#define MODEL(C, ...)                                                                \
  static const std::vector<ModelField>& modelFields() {                              \
    static const std::vector<ModelField> fields{EACH(MODEL_FIELD_, C, __VA_ARGS__)}; \
    return fields;                                                                   \
  }
#define MODEL_FIELD_(C, x)                                                                             \
  ModelField{#x, [](std::string& out, const void* m) { writeJson(out, static_cast<const C*>(m)->x); }, \
             [](const nlohmann::json& in, void* m) { return readJson(in, static_cast<C*>(m)->x); }},

template <class T>
concept Model = requires { T::modelFields(); };

void writeJson(std::string& out, const char* text) = delete;  // it would become a bool
void writeJson(std::string& out, bool value);
void writeJson(std::string& out, std::int64_t value);
void writeJson(std::string& out, float value);
void writeJson(std::string& out, double value);
void writeJson(std::string& out, const std::string& text);
void writeJson(std::string& out, const MaybeText& text);
void writeJson(std::string& out, const Date& date);
void writeFields(std::string& out, const std::vector<ModelField>& fields, const void* model);

// All return false when the value in the text is of another kind or does not fit.
bool readJson(const nlohmann::json& in, bool& value);
bool readJson(const nlohmann::json& in, std::int64_t& value);
bool readJson(const nlohmann::json& in, float& value);
bool readJson(const nlohmann::json& in, double& value);
bool readJson(const nlohmann::json& in, std::string& text);
bool readJson(const nlohmann::json& in, MaybeText& text);
bool readJson(const nlohmann::json& in, Date& date);
bool readFields(const nlohmann::json& in, const std::vector<ModelField>& fields, void* model);
bool isNull(const nlohmann::json& in);
// Calls `item` for each element of a list until one returns false.
bool readItems(const nlohmann::json& in, void* list, bool (*item)(const nlohmann::json& in, void* list));
// Reads the text and hands its value over; false when it is no JSON.
bool parseJson(std::string_view text, void* value, bool (*read)(const nlohmann::json& in, void* value));

template <class T>
concept WholeNumber = (std::is_integral_v<T> && !std::is_same_v<T, bool> && !std::is_same_v<T, std::int64_t>) || std::is_enum_v<T>;

template <WholeNumber T>
void writeJson(std::string& out, T value) {
  writeJson(out, static_cast<std::int64_t>(value));
}
template <Model T>
void writeJson(std::string& out, const T& model) {
  writeFields(out, T::modelFields(), &model);
}
template <class T>
void writeJson(std::string& out, const std::optional<T>& value);
template <class T>
void writeJson(std::string& out, const List<T>& list) {
  out += '[';
  for (std::size_t i = 0; i < list.size(); ++i) {
    if (i) out += ',';
    writeJson(out, list[i]);
  }
  out += ']';
}
template <class T>
void writeJson(std::string& out, const std::optional<T>& value) {
  if (value)
    writeJson(out, *value);
  else
    out += "null";
}

template <WholeNumber T>
bool readJson(const nlohmann::json& in, T& value) {
  std::int64_t wide;
  if (!readJson(in, wide)) return false;
  if constexpr (!std::is_enum_v<T>)
    if (!std::in_range<T>(wide)) return false;
  value = static_cast<T>(wide);
  return true;
}
template <Model T>
bool readJson(const nlohmann::json& in, T& model) {
  return readFields(in, T::modelFields(), &model);
}
template <class T>
bool readJson(const nlohmann::json& in, std::optional<T>& value);
template <class T>
bool readJson(const nlohmann::json& in, List<T>& list) {
  list.clear();
  return readItems(in, &list, [](const nlohmann::json& item, void* to) {
    T value{};
    if (!readJson(item, value)) return false;
    static_cast<List<T>*>(to)->push_back(std::move(value));
    return true;
  });
}
template <class T>
bool readJson(const nlohmann::json& in, std::optional<T>& value) {
  value.reset();
  return isNull(in) || readJson(in, value.emplace());
}

template <class T>
std::string toJson(const T& value) {
  std::string out;
  writeJson(out, value);
  return out;
}

template <class T>
std::optional<T> fromJson(std::string_view text) {
  std::optional<T> value(std::in_place);
  if (!parseJson(text, &*value, [](const nlohmann::json& in, void* to) { return readJson(in, *static_cast<T*>(to)); })) value.reset();
  return value;
}
