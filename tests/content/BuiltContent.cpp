#include "content/BuiltContent.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "game/data/rows/BoardRows.h"
#include "support/TestOptions.h"

namespace game {
namespace {

const std::filesystem::path kContent = GameContent();

std::set<std::string> KeysOf(const engine::Json& json) {
  std::set<std::string> keys;
  for (const auto& [key, value] : json.items()) keys.insert(key);
  return keys;
}

const std::set<std::string>& Skins() {
  static const std::set<std::string> skins = [] {
    std::set<std::string> all = KeysOf(ReadBuiltJson("persons.json").at("skins"));
    const engine::Json rooms = ReadBuiltJson("rooms.json");
    for (const auto& [name, room] : rooms.items()) {
      for (const engine::Json& layer : room.at("layers")) all.insert(layer.at("id").get<std::string>());
    }
    return all;
  }();
  return skins;
}

/// The 3 of "hair/hair3-01"; 0 for other names.
int ChapterOf(const std::string& look) {
  const size_t dash = look.rfind('-');
  if (dash == look.npos || dash == 0 || look.size() != dash + 3) return 0;
  return look[dash - 1] >= '1' && look[dash - 1] <= '9' ? look[dash - 1] - '0' : 0;
}

bool IsUndrawn(const std::string& look) {
  const int chapter = ChapterOf(look);
  return chapter > 0 &&
         std::none_of(Skins().begin(), Skins().end(), [=](auto& skin) { return ChapterOf(skin) == chapter; });
}

/// "person/mila?crop=head" and "room/shop?set=day" are drawn by the game itself.
bool IsLive(const std::string& name) {
  static const std::set<std::string> persons = KeysOf(ReadBuiltJson("persons.json").at("persons"));
  static const engine::Json rooms = ReadBuiltJson("rooms.json");
  const size_t slash = name.find('/'), question = std::min(name.find('?'), name.size());
  if (slash == name.npos) return false;
  const std::string kind = name.substr(0, slash), who = name.substr(slash + 1, question - slash - 1);
  if (kind == "person") return persons.contains(who);
  if (kind != "room" || !rooms.contains(who)) return false;
  constexpr std::string_view kMood = "?set=";
  return question == name.size() || rooms[who].at("moods").contains(name.substr(question + kMood.size()));
}

}  // namespace

std::string ReadBuilt(const std::string& file) {
  std::ifstream stream(kContent / file, std::ios::binary);
  if (!stream) throw std::runtime_error((kContent / file).string() + " is missing: has the content been built?");
  return {std::istreambuf_iterator<char>(stream), {}};
}

engine::Json ReadBuiltJson(const std::string& file) {
  return engine::Json::parse(ReadBuilt(file));
}

bool IsThing(const std::string& name) {
  static const std::set<std::string> things = [] {
    std::set<std::string> all;
    for (const DRMergeItem* item : Built<DRMergeItem>().All()) all.insert(item->ConfigId);
    return all;
  }();
  return things.contains(name);
}

bool IsReward(const std::string& name) {
  return name == "1" || name == "2" || name == "3" || IsThing(name);
}

bool IsText(const std::string& key) {
  static const std::string texts = ReadBuilt("Localization/uiText_English.csv");
  return texts.find("\n" + key + "|") != texts.npos;
}

bool IsSkin(const std::string& name) {
  return Skins().contains(name) || IsUndrawn(name);
}

bool IsPicture(const std::string& name) {
  static const std::set<std::string> pictures = KeysOf(ReadBuiltJson("pictures.json"));
  return pictures.contains(name) || IsLive(name) || IsUndrawn(name);
}

std::vector<std::string> Named(std::string_view list, char separator) {
  std::vector<std::string> names = engine::Split(list, separator);
  std::erase_if(names, [](const std::string& name) {
    return name.empty() || name == "-1" || name == "null" || name == "NULL" || name == "0";
  });
  return names;
}

}  // namespace game
