#include "game/dressup/wardrobe/WardrobeOneProxy.h"

namespace game {

const char* WardrobeOneProxy::Updated(const char* name) {
  engine::Settings& saved = engine::Settings::Instance();
  std::string problem;
  std::optional<engine::Json> record = engine::ParseJson(saved.GetString(name), problem);
  if (!record || !record->is_object() || !record->contains("CharaUnlockDict")) return name;
  engine::Json& seen = record->at("CharaUnlockDict");
  if (!seen.is_array()) return name;
  engine::Json byId = engine::Json::object();
  for (const engine::Json& id : seen) byId[id.dump()] = id.dump();
  seen = std::move(byId);
  saved.SetString(name, record->dump());
  return name;
}

}  // namespace game
