#include "game/launch/files/CsvLocalizationHelper.h"

#include <optional>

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

void ReadLine(std::string_view line) {
  const std::vector<std::string> cells = engine::Split(engine::Trim(line), '|');
  if (cells.size() < 2) return Complain(engine::Format("length < 2, length = {0}", cells.size()));
  const int key = engine::ParseOr(cells[0], 0);
  if (key < 1) return Complain(engine::Format("key <=0,key={0}", key));
  const std::string text = engine::Replace(engine::Trim(cells[1]), "\\n", "\n");
  const bool isNew = GameEntry::Localization().AddRawString(engine::ToText(key), text);
  if (!isNew) throw framework::Error(engine::Format("The key '{0}' appears twice.", key));
}

// Returns how many lines follow, if the heading says so: "key|text|812 lines".
std::optional<size_t> CountIn(std::string_view heading) {
  constexpr std::string_view kLines = " lines";
  heading = engine::Trim(heading);
  if (!heading.ends_with(kLines)) return std::nullopt;
  heading.remove_suffix(kLines.size());
  return engine::TryParse<size_t>(heading.substr(heading.rfind('|') + 1));
}

}  // namespace

bool CsvLocalizationHelper::ParseDictionary(const framework::FileContent& content, const engine::Value&) {
  if (content.kind != framework::FileContent::Kind::Text) return false;
  std::vector<std::string> lines = engine::Split(content.data, '\n');
  if (lines.back().empty()) lines.pop_back();  // what follows the last line break
  if (lines.empty()) throw framework::Error("The file is empty.");
  const size_t count = lines.size() - 1;
  if (const auto expected = CountIn(lines.front()); expected && count < *expected) {
    throw framework::Error(engine::Format("The file is cut off: it has {0} of {1} lines.", count, *expected));
  }
  for (size_t i = 1; i < lines.size(); ++i) ReadLine(lines[i]);
  return true;
}

}  // namespace game
