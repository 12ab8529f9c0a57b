#include "game/dressup/HomeBg.h"

#include "engine/anim/LivePictures.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/DressUpStage.h"
#include "game/tasks/DressUpManager.h"

namespace game {
namespace {

// Returns "" if the chapter has no room.
std::string RoomOfChapter() {
  constexpr auto kRoomOfFirstLine = "room/dressing";
  const DressUpManager& tasks = DressUpManager::Instance();
  if (DressUpManager::IsStoryLine1() && ABTestHelper::Instance().StoryLine1BgCamera() > 0) return kRoomOfFirstLine;
  return tasks.CurrentConfigModel() ? tasks.CurrentConfigModel()->homeBg : "";
}

const char* RoomInWardrobe(const DRCharacters& person) {
  return person.IsFemale == 0 ? "room/backstep?set=day" : "room/dressing";
}

}  // namespace

void HomeBg::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::WardrobePersonShown, engine::On<&HomeBg::ChangeWardrobe>(this));
  Show(RoomOfChapter());
}

void HomeBg::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::WardrobePersonShown, engine::On<&HomeBg::ChangeWardrobe>(this));
}

// The player may have chosen another background than the usual one.
void HomeBg::ChangeWardrobe(engine::Args& args) {
  const auto chosen = args.Get<std::string>(0, "");
  const DRCharacters* person = DressUpStage::PersonRow();
  if (!person || person->Wardrobe == 0) return Show(RoomOfChapter());
  Show(chosen.empty() ? RoomInWardrobe(*person) : chosen);
}

// If a room is being furnished, it covers the stage and needs no background.
void HomeBg::Show(const std::string& room) {
  const DRCharacters* person = DressUpStage::PersonRow();
  const bool isInFront = person && person->IsHuman == 0;
  if (room.empty()) return;
  engine::ShowPicture(Object(), isInFront ? "" : room);
  DressUpStage::UpdateLight();
}

}  // namespace game
