// The parts of the JSON reader and writer that are the same for every struct.
#include "engine/data/json.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/names.h"

using nlohmann::json;

void writeJson(std::string& out, bool value) { out += value ? "true" : "false"; }
void writeJson(std::string& out, std::int64_t value) { out += std::to_string(value); }

template <class T>
static void writeFloat(std::string& out, T value) {
  if (!std::isfinite(value)) {
    out += "null";
    return;
  }
  char digits[40];
  std::string_view text(digits, static_cast<std::size_t>(std::to_chars(digits, digits + sizeof digits, value).ptr - digits));
  out += text;
  if (text.find_first_of(".e") == text.npos) out += ".0";  // others tell by it that the field may hold fractions
}
void writeJson(std::string& out, float value) { writeFloat(out, value); }
void writeJson(std::string& out, double value) { writeFloat(out, value); }

void writeJson(std::string& out, const std::string& text) {
  // Bytes that are no UTF-8 are replaced: a broken letter must not keep a child's answer from being saved.
  out += json(text).dump(-1, ' ', false, json::error_handler_t::replace);
}
void writeJson(std::string& out, const MaybeText& text) {
  if (text.isNull())
    out += "null";
  else
    writeJson(out, static_cast<const std::string&>(text));
}
void writeJson(std::string& out, const Date& date) { out += '"' + date.text() + '"'; }

void writeFields(std::string& out, const std::vector<ModelField>& fields, const void* model) {
  char before = '{';
  for (auto& field : fields) {
    out += before;
    out += '"';
    out += field.name;
    out += "\":";
    field.write(out, model);
    before = ',';
  }
  if (fields.empty()) out += '{';
  out += '}';
}

bool readJson(const json& in, bool& value) {
  if (!in.is_boolean()) return false;
  value = in.get<bool>();
  return true;
}
bool readJson(const json& in, std::int64_t& value) {
  if (in.is_number_float()) {  // 3.0 is a whole number too
    double number = in.get<double>();
    if (number != std::floor(number) || std::abs(number) > 9e15) return false;
    value = static_cast<std::int64_t>(number);
    return true;
  }
  if (!in.is_number_integer() || (in.is_number_unsigned() && in.get<std::uint64_t>() > std::uint64_t(INT64_MAX))) return false;
  value = in.get<std::int64_t>();
  return true;
}
bool readJson(const json& in, double& value) {
  if (!in.is_number()) return false;
  value = in.get<double>();
  return true;
}
bool readJson(const json& in, float& value) {
  double wide;
  if (!readJson(in, wide) || std::abs(wide) > double(std::numeric_limits<float>::max())) return false;
  value = static_cast<float>(wide);
  return true;
}
bool readJson(const json& in, std::string& text) {
  if (in.is_null()) {
    text.clear();
    return true;
  }
  if (!in.is_string()) return false;
  text = in.get_ref<const std::string&>();
  return true;
}
bool readJson(const json& in, MaybeText& text) {
  if (!in.is_null() && !in.is_string()) return false;
  text = in.is_null() ? MaybeText() : MaybeText(in.get_ref<const std::string&>());
  return true;
}
bool readJson(const json& in, Date& date) {
  if (in.is_null()) {
    date = {};
    return true;
  }
  if (!in.is_string()) return false;
  auto read = Date::parse(in.get_ref<const std::string&>());
  if (read) date = *read;
  return read.has_value();
}

bool readFields(const json& in, const std::vector<ModelField>& fields, void* model) {
  if (!in.is_object()) return false;
  for (auto& [key, value] : in.items()) {
    const ModelField* match = nullptr;
    for (auto& field : fields) {
      if (key == field.name) {
        match = &field;
        break;
      }
      if (!match && sameName(key, field.name) && !in.contains(field.name)) match = &field;
    }
    if (match && !match->read(value, model)) return false;
  }
  return true;
}

bool isNull(const json& in) { return in.is_null(); }

bool readItems(const json& in, void* list, bool (*item)(const json& in, void* list)) {
  if (!in.is_array()) return false;
  for (auto& element : in)
    if (!item(element, list)) return false;
  return true;
}

bool parseJson(std::string_view text, void* value, bool (*read)(const json& in, void* value)) {
  json in = json::parse(text, nullptr, false);
  return !in.is_discarded() && read(in, value);
}
