#include "game/launch/files/CsvConfigHelper.h"

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/Error.h"
#include "framework/data/Bytes.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

void Add(const std::string& name, const std::string& value) {
  const bool isNew = GameEntry::Config().AddConfig(name, engine::ParseOr(value, false), engine::ParseOr(value, 0),
                                                   engine::ParseOr(value, 0.0f), value);
  if (!isNew) throw framework::Error("The name '" + name + "' appears twice.");
}

void ReadSetting(const std::string& line) {
  constexpr size_t kCells = 4, kName = 2, kValue = 3;
  if (line.empty() || line[0] == '#') return;
  const std::vector<std::string> cells = engine::Split(line, '|');
  if (cells.size() != kCells) {
    throw framework::Error(engine::Format("The line '{0}' has {1} cells, not {2}.", line, cells.size(), kCells));
  }
  Add(cells[kName], cells[kValue]);
}

void ReadText(const std::string& text) {
  for (const std::string& line : engine::Split(text, '\n')) {
    for (const std::string& part : engine::Split(line, '\r')) ReadSetting(part);
  }
}

void ReadBytes(const std::string& bytes) {
  framework::ByteReader from(bytes);
  while (!from.AtEnd()) {
    const std::string name = from.Text();
    Add(name, from.Text());
  }
}

}  // namespace

bool CsvConfigHelper::ParseConfig(const framework::FileContent& content, const engine::Value&) {
  switch (content.kind) {
    case framework::FileContent::Kind::Text:
      ReadText(content.data);
      return true;
    case framework::FileContent::Kind::Bytes:
      ReadBytes(content.data);
      return true;
    default:
      return false;
  }
}

}  // namespace game
