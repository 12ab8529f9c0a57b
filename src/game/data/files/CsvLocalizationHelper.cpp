#include "game/data/files/CsvLocalizationHelper.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/Error.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

void Complain(std::string_view why) {
  engine::Log::Error("CsvLocalizationHelper.ParseDictionary() ERROR, why " + std::string(why));
}

std::string WithNewLines(std::string text) {
  for (size_t at = text.find("\\n"); at != text.npos; at = text.find("\\n", at)) text.replace(at, 2, "\n");
  return text;
}

void ReadLine(std::string_view line) {
  const std::vector<std::string> cells = engine::Split(engine::Trim(line), '|');
  if (cells.size() < 2) return Complain(engine::Format("length < 2, length = {0}", cells.size()));
  const int key = engine::ParseOr(cells[0], 0);
  if (key < 1) return Complain(engine::Format("key <=0,key={0}", key));
  const bool isNew =
      GameEntry::Localization().AddRawString(engine::ToText(key), WithNewLines(std::string(engine::Trim(cells[1]))));
  if (!isNew) throw framework::Error(engine::Format("The key '{0}' stands there twice.", key));
}

}  // namespace

bool CsvLocalizationHelper::ParseDictionary(const framework::FileContent& content, const engine::Value&) {
  if (content.kind != framework::FileContent::Kind::Text) return false;
  std::string_view rest = content.data;
  const auto takeLine = [&rest] {
    const size_t end = std::min(rest.find('\n'), rest.size());
    const std::string_view line = rest.substr(0, end);
    rest.remove_prefix(std::min(end + 1, rest.size()));
    return line;
  };
  takeLine();
  while (!rest.empty()) ReadLine(takeLine());
  return true;
}

}  // namespace game
