#include "builder/tables/rules/ItemList.h"
#include "engine/base/text/Numbers.h"

namespace builder {
namespace {

struct BoardLine {
  FIELDS((int, Id), (std::string, A), (std::string, B), (std::string, C), (std::string, D), (std::string, E),
         (std::string, F), (std::string, G))
};

constexpr auto kBoardFile = "rules/board.csv";

// Parses a cell of the board: ".", "A1_01", "#A2_03", "@8" or "@5:A2_06".
Json Cell(std::string_view text, const ItemList& items) {
  const bool blocked = text.starts_with('#') || text.starts_with('@');
  int level = 0;
  if (text.starts_with('@')) {
    const size_t end = std::min(text.find(':'), text.size());
    level = engine::Parse<int>(text.substr(1, end - 1));
    text.remove_prefix(end);
  }
  if (blocked && !text.empty()) text.remove_prefix(1);
  Json item = {{"itemType", 0}};
  if (!text.empty() && text != ".") {
    if (!items.Has(text)) throw std::invalid_argument("art/items.csv has no " + std::string(text));
    item = {{"itemType", items.ChainOf(text).Id}, {"itemLevel", ItemId(text).level}, {"itemMoveable", !blocked}};
  }
  return {{"blocked", blocked}, {"blockedLevel", level}, {"itemStatus", std::move(item)}};
}

}  // namespace

std::string FirstBoard(const Sources& sources) {
  const ItemList items(sources);
  Json cells = Json::array();
  for (const BoardLine& line : sources.Rows<BoardLine>("board", "rules")) {
    char column = 'A';
    for (const std::string* text : {&line.A, &line.B, &line.C, &line.D, &line.E, &line.F, &line.G}) {
      Json cell = {{"x", column - 'A'}, {"y", line.Id}};
      try {
        cell.update(Cell(*text, items));
      } catch (const std::exception& error) {
        throw MistakeInRow(sources.File(kBoardFile), line.Id, {&column, 1}, error.what());
      }
      cells.push_back(std::move(cell));
      ++column;
    }
  }
  return Json{{"items", std::move(cells)}, {"storedItems", Json::array()}, {"storedSpecialItems", Json::array()}}
      .dump();
}

}  // namespace builder
