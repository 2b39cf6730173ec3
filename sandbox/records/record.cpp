#include "sandbox/records/record.h"

#include <nlohmann/json.hpp>

namespace {
struct Point {
  float x = 0, y = 0;
  MODEL(Point, x, y)
};
struct Point3 {
  float x = 0, y = 0, z = 0;
  MODEL(Point3, x, y, z)
};
struct Pair {
  int x = 0, y = 0;
  MODEL(Pair, x, y)
};
}  // namespace

void writeJson(std::string& out, Vec2 point) { writeJson(out, Point{point.x, point.y}); }
void writeJson(std::string& out, Vec3 point) { writeJson(out, Point3{point.x, point.y, point.z}); }
void writeJson(std::string& out, IntPair pair) { writeRecord(out, "IntPair", Pair::modelFields(), &pair); }

bool readJson(const nlohmann::json& in, Vec2& point) {
  Point read;
  if (!readJson(in, read)) return false;
  point = {read.x, read.y};
  return true;
}
bool readJson(const nlohmann::json& in, Vec3& point) {
  Point3 read;
  if (!readJson(in, read)) return false;
  point = {read.x, read.y, read.z};
  return true;
}
bool readJson(const nlohmann::json& in, IntPair& pair) {
  Pair read;
  if (!readJson(in, read)) return false;
  pair = {read.x, read.y};
  return true;
}

void writeType(std::string& out, std::string_view type) {
  out += "{\"$type\":\"";
  out += type;
  out += ", Starland\"";
}

void writeRecord(std::string& out, std::string_view type, const std::vector<ModelField>& fields, const void* record) {
  writeType(out, type);
  for (auto& field : fields) {
    out += ",\"";
    out += field.name;
    out += "\":";
    field.write(out, record);
  }
  out += '}';
}

const nlohmann::json* valuesOf(const nlohmann::json& in) {
  auto found = in.is_object() ? in.find("$values") : in.end();
  return found == in.end() ? nullptr : &*found;
}
