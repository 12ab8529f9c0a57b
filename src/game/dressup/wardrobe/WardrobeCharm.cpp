#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeRecords.h"

namespace game {
namespace {

constexpr int kAll = 0, kTaken = 1;

std::vector<const DRCharmReward*> LevelsOf(int characterId) {
  return All<DRCharmReward>([=](const DRCharmReward& row) { return row.Type == characterId; });
}

CharmData* FindCharm(int characterId) {
  std::vector<CharmData>& all = WardrobeManager::Data().charmDataList;
  const auto found =
      std::find_if(all.begin(), all.end(), [=](const CharmData& charm) { return charm.characterId == characterId; });
  return found == all.end() ? nullptr : &*found;
}

CharmItemState* FindState(CharmData* charm, int level) {
  if (!charm) return nullptr;
  std::vector<CharmItemState>& states = charm->charmItemStates;
  const auto found =
      std::find_if(states.begin(), states.end(), [level](const CharmItemState& state) { return state.level == level; });
  return found == states.end() ? nullptr : &*found;
}

}  // namespace

float WardrobeManager::CharacterCharmData::Progress() const {
  return value > 0 ? std::min(static_cast<float>(nowValue) / static_cast<float>(value), 1.0f) : 0;
}

int WardrobeManager::GetCharacterCharm(int characterId) {
  int sum = 0;
  for (const WardrobePartItem& item : Data().unlockWardrobeList) {
    const bool isTheirs = characterId == kAll || item.CharacterId == characterId;
    const auto* row = isTheirs && item.State == UnlockPartState::Own ? FindRow<DRWardrobe>(item.Id) : nullptr;
    if (row && row->Show == 1) sum += item.Charm;
  }
  for (const CharmData& charm : Data().charmDataList) {
    if (characterId == kAll || charm.characterId == characterId) sum += charm.tempCharm;
  }
  return sum;
}

WardrobeManager::CharacterCharmData WardrobeManager::CharmLevel(int characterId) {
  CharacterCharmData charm{.id = characterId, .nowValue = GetCharacterCharm(characterId)};
  for (const DRCharmReward* level : LevelsOf(characterId)) {
    charm.value = level->Charm;
    if (charm.nowValue < level->Charm) break;
    charm.level = level->Level;
  }
  return charm;
}

CharmData* WardrobeManager::GetCharmDatas(int characterId) {
  InitCharmData();
  return FindCharm(characterId);
}

// Levels that are new in the table get their state here, too. Without one, their rewards could be claimed forever.
void WardrobeManager::InitCharmData() {
  for (const int id : CharmCharacterId) {
    if (!FindCharm(id)) Data().charmDataList.push_back({.characterId = id});
    CharmData* charm = FindCharm(id);
    for (const DRCharmReward* row : LevelsOf(id)) {
      if (!FindState(charm, row->Level)) charm->charmItemStates.push_back({.level = row->Level});
    }
  }
  Save();
}

void WardrobeManager::AddTempCharm(int characterId, int charm) {
  CharmData* found = GetCharmDatas(characterId);
  if (!found) return;
  found->tempCharm += charm;
  SaveItems();
}

void WardrobeManager::RecordCharmReward(int characterId, int level) {
  CharmItemState* reward = FindState(GetCharmDatas(characterId), level);
  if (!reward) return;
  reward->state = kTaken;
  SaveRedDots();
}

bool WardrobeManager::CheckCharmRewardIsHaveGot(int characterId, int level) {
  const CharmItemState* reward = FindState(FindCharm(characterId), level);
  return reward && reward->state == kTaken;
}

bool WardrobeManager::CheckHaveAnyCharmRewardCanGet(int characterId) {
  if (characterId != kAll && !IsUnlockCharacters(characterId)) return false;
  const int charm = GetCharacterCharm(characterId);
  const std::vector<const DRCharmReward*> levels = LevelsOf(characterId);
  return std::any_of(levels.begin(), levels.end(), [=](const DRCharmReward* row) {
    return row->Charm <= charm && !CheckCharmRewardIsHaveGot(characterId, row->Level);
  });
}

}  // namespace game
