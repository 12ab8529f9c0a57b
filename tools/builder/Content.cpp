/*
 * Reads content files as text, JSON or CSV and reports failures as a ContentError that names the
 * file and, where known, the line and column. ReadJson and ReadCsv both get their text from
 * ReadText, so a file that can't be opened fails the same way in each.
 */
#include "builder/Content.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "engine/base/text/Text.h"

namespace builder {

namespace {

std::string Located(const fs::path& file, int line, int column, const std::string& message) {
  std::string text = file.string();
  if (line > 0) text += ":" + std::to_string(line);
  if (line > 0 && column > 0) text += ":" + std::to_string(column);
  return text + ": " + message;
}

}  // namespace

ContentError::ContentError(const fs::path& file, int line, int column, const std::string& message)
    : std::runtime_error(Located(file, line, column, message)) {}

Place PlaceOf(std::string_view text, size_t position) {
  const std::string_view before = text.substr(0, position);
  const size_t lineStart = before.rfind('\n') + 1;
  return {static_cast<int>(std::count(before.begin(), before.end(), '\n')) + 1,
          static_cast<int>(before.size() - lineStart) + 1};
}

std::string ReadText(const fs::path& file) {
  std::ifstream stream(file, std::ios::binary);
  if (!stream) throw ContentError(file, 0, 0, "cannot be read");
  std::ostringstream text;
  text << stream.rdbuf();
  return engine::WithoutByteOrderMark(std::move(text).str());
}

Json ReadJson(const fs::path& file) {
  const std::string text = ReadText(file);
  try {
    return Json::parse(text);
  } catch (const engine::JsonError& error) {
    throw ContentError(file, error.line, error.column, error.reason);
  }
}

std::vector<Row> ReadCsv(const fs::path& file) {
  const std::string text = ReadText(file);
  std::vector<Row> rows;
  int line = 1;
  for (size_t i = 0; i < text.size();) {
    Row row{line, {""}, {1}};
    const size_t start = i;
    bool quoted = false;
    for (; i < text.size() && (quoted || text[i] != '\n'); ++i) {
      const char c = text[i];
      if (c == '\n') ++line;
      if (c == '"' && quoted && i + 1 < text.size() && text[i + 1] == '"') {
        // Inside quotes a doubled quote stands for one, and the extra step skips its second half:
        // "a""b" is read as a"b.
        row.cells.back() += text[++i];
      } else if (c == '"') {
        quoted = !quoted;
      } else if (c == ',' && !quoted) {
        row.cells.emplace_back();
        // The comma is in column i - start + 1 and the cell begins one further. In a,b the comma
        // has offset 1, so the second cell begins in column 3.
        row.columns.push_back(static_cast<int>(i - start) + 2);
      } else if (c != '\r' || quoted) {
        row.cells.back() += c;
      }
    }
    if (quoted) throw ContentError(file, row.line, 1, "a quote is not closed");
    // An empty line adds no row, but it is still counted below, so later rows keep their right
    // line numbers.
    if (i > start) rows.push_back(std::move(row));
    ++i;
    ++line;
  }
  return rows;
}

}  // namespace builder
