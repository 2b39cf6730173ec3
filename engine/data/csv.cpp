#include "engine/data/csv.h"

List<List<std::string>> readCsv(std::string_view text) {
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  List<List<std::string>> rows;
  List<std::string> row;
  std::string cell;
  bool quoted = false, wasQuoted = false;
  auto endCell = [&] {
    row.push_back(std::move(cell));
    cell.clear();
    wasQuoted = false;
  };
  auto endRow = [&] {
    if (row.empty() && cell.empty() && !wasQuoted) return;
    endCell();
    rows.push_back(std::move(row));
    row.clear();
  };
  for (std::size_t i = 0; i < text.size(); ++i) {
    char c = text[i];
    bool doubled = c == '"' && i + 1 < text.size() && text[i + 1] == '"';
    if (quoted && doubled) {
      cell += text[++i];
    } else if (c == '"' && (quoted || cell.empty())) {
      quoted = !quoted;
      wasQuoted = true;
    } else if (quoted || (c != ',' && c != '\n' && c != '\r')) {
      cell += c;
    } else if (c == ',') {
      endCell();
    } else {
      endRow();
    }
  }
  endRow();
  return rows;
}
