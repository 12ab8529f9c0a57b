#include "game/dressup/HomeBg.h"

#include "engine/anim/LivePictures.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/DressUpHelper.h"

namespace game {
namespace {

/// "" for a chapter that has none.
std::string RoomOfChapter() {
  constexpr auto kOfFirstLine = "room/dressing";
  const DressUpManager& tasks = DressUpManager::Instance();
  if (DressUpManager::IsStoryLine1() && ABTestHelper::Instance().StoryLine1BgCamera() > 0) return kOfFirstLine;
  return tasks.CurrentConfigModel() ? tasks.CurrentConfigModel()->homeBg : "";
}

}  // namespace

void HomeBg::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::WardrobePersonShown, engine::On<&HomeBg::ChangeWardrobe>(this));
  Show(RoomOfChapter());
}

void HomeBg::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::WardrobePersonShown, engine::On<&HomeBg::ChangeWardrobe>(this));
}

void HomeBg::ChangeWardrobe(engine::Args&) {
  const MixAndMatchSkinBaseManager* shown = DressUpHelper::CurCharacter();
  const DRCharacters* person = shown ? FindRow<DRCharacters>(shown->CharacterID()) : nullptr;
  Show(person && person->Wardrobe != 0 ? person->HomeBgSprite : RoomOfChapter());
}

/// Who furnishes a room stands in it.
void HomeBg::Show(const std::string& room) {
  const DRCharacters* person = User().GetCurrentDRCharacter();
  const bool isInFront = person && person->IsHuman == 0;
  if (!room.empty()) engine::ShowPicture(Object(), isInFront ? "" : room);
}

}  // namespace game
