#include "game/dressup/wardrobe/WardrobeManager.h"

#include <algorithm>

#include "engine/base/run/PerRun.h"
#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/RandomUtil.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/dressup/wardrobe/WardrobeRecords.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/dialog/TaskFeedback.h"

namespace game {
namespace {

engine::PerRun<int> shown;

const WardrobePartItem* FindItem(int id) {
  const std::vector<WardrobePartItem>& items = WardrobeManager::Data().unlockWardrobeList;
  const auto found = std::find_if(items.begin(), items.end(), [id](const auto& item) { return item.Id == id; });
  return found == items.end() ? nullptr : &*found;
}

bool IsForSale(const DRWardrobe& row) {
  constexpr int kNotForSale = -1;
  return row.PriceType != kNotForSale;
}

void ReportGain(int characterId) {
  TLog::ClosetGain(characterId, WardrobeManager::GetCharacterCharm(0), WardrobeManager::GetCharacterCharm(characterId));
}

void AddItem(const DRWardrobe& row, UnlockPartState state) {
  const WardrobePartItem item{.Id = row.Id,
                              .State = state,
                              .CharacterId = row.CharacterID,
                              .Part = row.Part,
                              .Charm = row.Show == 1 ? row.Charm : 0,
                              .Time = TimeUtils::GetTimeStampSeconds()};
  const bool isOwn = state == UnlockPartState::Own;
  if (row.Show == 1) WardrobeManager::AddOnce(WardrobeManager::Data().redDotSkinDict[row.CharacterID], row.Part);
  if (IsSpecial(row) && (isOwn || IsForSale(row))) WardrobeManager::Data().redDotWardrobeIdList.push_back(item);
  WardrobeManager::Data().unlockWardrobeList.push_back(item);
  if (isOwn) ReportGain(row.CharacterID);
}

// Lets a character comment on a new item. The picture shows them in their current clothes.
void OnBubble(int characterId) {
  const auto* words = FindRow<DRCharactersBubble>(characterId);
  if (!words) return;
  std::vector<Weighted> rates;
  for (int i = 1; i <= 3; ++i) rates.push_back({i, words->GetBubbleRate(i)});
  TaskFeedback::Open({.text = LocalText(words->GetBubbleString(RandomUtil::GetRandomId(rates))),
                      .SpriteName = WholeLook::PictureIn(WardrobeLook::Of(characterId).Model(), words->Sprite)});
}

}  // namespace

int WardrobeManager::ShowCharcterId() {
  return *shown;
}

void WardrobeManager::SetShowCharcterId(int characterId) {
  *shown = characterId;
}

// ---- items

void WardrobeManager::UnlockPart(const std::vector<int>& unlockList, UnlockPartState state) {
  for (const int id : unlockList) {
    const DRWardrobe* row = FindRow<DRWardrobe>(id);
    if (row && !HasWardrobeId(id)) AddItem(*row, state);
  }
  SaveItems();
}

bool WardrobeManager::HasWardrobeId(int id) {
  return FindItem(id) != nullptr;
}

UnlockPartState WardrobeManager::GetUnlockPartState(int id) {
  const WardrobePartItem* item = FindItem(id);
  return item ? item->State : UnlockPartState::None;
}

sys_seconds WardrobeManager::GetWardrodeTime(int id) {
  const WardrobePartItem* item = FindItem(id);
  return item ? item->Time : TimeUtils::kNever;
}

void WardrobeManager::UpdatePartOwnState(int id) {
  for (WardrobePartItem& item : Data().unlockWardrobeList) {
    if (item.Id != id) continue;
    item.State = UnlockPartState::Own;
    ReportGain(item.CharacterId);
  }
  SaveItems();
}

void WardrobeManager::RecordPurchasePart(int id) {
  for (WardrobePartItem& item : Data().unlockWardrobeList) {
    if (item.Id == id) item.State = UnlockPartState::Own;
  }
  Save();
}

void WardrobeManager::PurchaseSkin(const DRWardrobe& data) {
  constexpr int kPercentWhoSpeak = 50;
  const bool isFirst = ++Data().skinBuyCount[data.CharacterID] == 1;
  Save();
  if (isFirst || IsSpecial(data) || engine::Random::Instance().Range(0, 100) < kPercentWhoSpeak) {
    OnBubble(data.CharacterID);
  }
}

void WardrobeManager::LockPart(int id) {
  std::erase_if(Data().unlockWardrobeList, [id](const WardrobePartItem& item) { return item.Id == id; });
  Save();
}

std::vector<const DRWardrobe*> WardrobeManager::GetPartByWardrobeType(int characterId, int part, bool onlyOwned) {
  std::vector<const DRWardrobe*> rows;
  for (const WardrobePartItem& item : Data().unlockWardrobeList) {
    if (item.CharacterId != characterId || item.Part != part) continue;
    if (onlyOwned && item.State != UnlockPartState::Own) continue;
    const DRWardrobe* row = FindRow<DRWardrobe>(item.Id);
    if (row && row->Show == 1) rows.push_back(row);
  }
  return rows;
}

// ---- wearing

void WardrobeManager::RecordCharacterSkin(int characterId, int part, int skinId) {
  const WardrobeLook worn = WardrobeLook::Of(characterId);
  const auto* item = FindRow<DRWardrobe>(skinId);
  Data().characterSkinDict[characterId] = (item ? worn.With(*item) : worn.Without(part)).Chosen();
  Save();
}

std::vector<int> WardrobeManager::GetChartacterSkinList(int characterId) {
  std::vector<int> ids;
  for (const auto& [part, id] : Data().characterSkinDict.Get(characterId)) ids.push_back(id);
  return ids;
}

std::vector<int> WardrobeManager::ExclusivePartBylock(int characterId, int part, int skinId) {
  return part == 0 || skinId == 0 ? std::vector<int>() : WardrobeLook::Of(characterId).ExcludedBy(part);
}

const DRWardrobe* WardrobeManager::DefaultPartSkin(int characterId, int part) {
  return FindRow<DRWardrobe>([=](const DRWardrobe& row) {
    return row.CharacterID == characterId && row.Part == part && row.DefaultSkin != 0;
  });
}

std::vector<const DRWardrobe*> WardrobeManager::DefaultSkin(int characterId) {
  return All<DRWardrobe>([=](const DRWardrobe& row) { return row.CharacterID == characterId && row.DefaultSkin != 0; });
}

std::vector<const DRWardrobe*> WardrobeManager::ShadowSkin(int characterId) {
  return All<DRWardrobe>([=](const DRWardrobe& row) { return row.CharacterID == characterId && row.ShadowSkin != 0; });
}

// ---- persons

void WardrobeManager::UnlockCharacters(int id) {
  if (IsUnlockCharacters(id)) return;
  const auto* own = FindRow<DRWardrobe>([id](const DRWardrobe& row) { return row.CharacterID == id; });
  if (own) User().RelaceModel(own->StoryCharacterID);
  Data().unlockCharactersList.push_back(id);
  AddOnce(Data().redDotCharaList, id);
  std::vector<int> plain, special;
  for (const DRWardrobe* row : All<DRWardrobe>()) {
    if (row->CharacterID != id) continue;
    if (row->DefaultSkin != 0 && row->Show == 1) plain.push_back(row->Id);
    if (IsSpecial(*row) && IsForSale(*row)) special.push_back(row->Id);
  }
  UnlockPart(plain, UnlockPartState::Own);
  UnlockPart(special, UnlockPartState::None);
}

bool WardrobeManager::IsUnlockCharacters(int id) {
  return engine::Contains(Data().unlockCharactersList, id);
}

bool WardrobeManager::HasCharacters() {
  return !Data().unlockCharactersList.empty();
}

}  // namespace game
