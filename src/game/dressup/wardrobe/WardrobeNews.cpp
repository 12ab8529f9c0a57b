#include "engine/base/values/Contains.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeRecords.h"

namespace game {
namespace {

template <class Test>
bool AnyNewItem(Test&& test) {
  const std::vector<WardrobePartItem>& items = WardrobeManager::Data().redDotWardrobeIdList;
  return std::any_of(items.begin(), items.end(), test);
}

}  // namespace

bool WardrobeManager::HasNewCharacters() {
  return !Data().redDotCharaList.empty();
}

bool WardrobeManager::IsNewCharacter(int characterId) {
  return engine::Contains(Data().redDotCharaList, characterId);
}

void WardrobeManager::RemoveCharaRedData(int characterId) {
  if (std::erase(Data().redDotCharaList, characterId) > 0) SaveRedDots();
}

bool WardrobeManager::GetRedDotWardrobePart(int characterId, int part) {
  return engine::Contains(Data().redDotSkinDict.Get(characterId), part) ||
         AnyNewItem([=](const WardrobePartItem& item) {
           return item.CharacterId == characterId && item.Part == part && item.Charm != 0;
         });
}

bool WardrobeManager::HasNewItems() {
  return std::any_of(Data().redDotSkinDict.begin(), Data().redDotSkinDict.end(),
                     [](const auto& parts) { return !parts.second.empty(); });
}

void WardrobeManager::RemoveSkinRedData(int part) {
  std::vector<int>* parts = Data().redDotSkinDict.Find(ShowCharcterId());
  if (parts && std::erase(*parts, part) > 0) SaveRedDots();
}

bool WardrobeManager::GetRedDotWardrobeId(int id) {
  return AnyNewItem([id](const WardrobePartItem& item) { return item.Id == id; });
}

void WardrobeManager::RemoveWardrobePartInfo(int id) {
  const auto isIt = [id](const WardrobePartItem& item) { return item.Id == id; };
  if (std::erase_if(Data().redDotWardrobeIdList, isIt) > 0) SaveRedDots();
}

}  // namespace game
