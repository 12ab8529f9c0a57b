#include "game/match/play/LevelSource.h"

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Json.h"
#include "game/data/FindRow.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/play/rules/LevelStart.h"

namespace game {
namespace {

uint64_t Seed() {
  return static_cast<uint64_t>(engine::Random::Instance().Range(0, std::numeric_limits<int>::max()));
}

const DRMatchLevel& OwnRow(int mappedLevel) {
  constexpr int kFirstRepeated = 10;
  const std::vector<const DRMatchLevel*>& rows = All<DRMatchLevel>();
  const int count = static_cast<int>(rows.size());
  if (mappedLevel <= count) return *rows[mappedLevel - 1];
  const int first = std::min(kFirstRepeated, count - 1);
  return *rows[first + (mappedLevel - count - 1) % (count - first)];
}

std::optional<LevelRecord> FromPack(const std::optional<std::string>& text, const std::string& name) {
  if (!text) return std::nullopt;
  DRMatchLevel row;
  std::optional<LevelRecord> level;
  if (!engine::FromJson(*text, row, name, engine::JsonFrom::Outside)) return level;
  engine::TryOrLog(name, [&] { level = CreateLevel(row, Seed()); });
  return level;
}

}  // namespace

LevelRecord LoadLevel(int level) {
  const LevelConfigManager& packs = LevelConfigManager::Instance();
  const bool isBonus = ThreeMatchUtils::IsBonusLevel(level);
  const int mapLevel = LevelConfigManager::GetMapLevel(level);
  const std::string name = "level " + std::to_string(isBonus ? level : mapLevel) + " of the pack";
  auto record = FromPack(isBonus ? packs.ReadBonusLevel(level) : packs.ReadLevel(mapLevel), name);
  const LevelType type = isBonus && record ? LevelType::Bonus : LevelType::Normal;
  if (!record) record = CreateLevel(OwnRow(mapLevel), Seed());
  record->level = level;
  record->type = type;
  return *record;
}

}  // namespace game
