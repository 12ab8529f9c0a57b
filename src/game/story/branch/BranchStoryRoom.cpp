// The side stories: StoryRoom.cpp tells how they work.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/Moments.h"
#include "game/merge/board/BoardHooks.h"
#include "game/story/branch/BranchStoryEntry.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/album/BranchStoryGotPictureDialog.h"
#include "game/story/branch/album/BranchStoryMemoryDialog.h"
#include "game/story/branch/choice/BranchStoryDramaDialog.h"
#include "game/story/branch/choice/BranchStoryStartDialog.h"
#include "game/story/branch/choice/BranchStorySwitchDialog.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/letters/BranchStoryOrderItem.h"
#include "game/story/branch/letters/BranchStoryTaskDialog.h"
#include "game/story/branch/letters/LostBox.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {
namespace {

void AddTo(Snapshot& snapshot) {
  constexpr int kPaysNothing = 0, kNoValue = 0;
  const auto order = BranchStoryManager::GetCurBranchStoryOrder();
  if (order) snapshot.orders.push_back({engine::ToText(order->OrderId), order->NeedItems, kPaysNothing, kNoValue});
}

std::vector<std::string> NeededByLetter() {
  const auto order = BranchStoryManager::GetCurBranchStoryOrder();
  return order ? order->NeedItems : std::vector<std::string>();
}

void Begin() {
  BranchStoryManager::Init();
  BoardHooks::Instance().NeededByLetter = NeededByLetter;
  Facts::Instance().Provide("branch_chapter_id", [] { return BranchStories().SelectBatchID(); });
  Facts::Instance().Provide("branch_id", [] { return BranchStories().Model().ChapterIDCompleted; });
  SnapShotManager::Instance().AddSource(AddTo);
}

}  // namespace
}  // namespace game

void game::Rooms::BranchStory() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<BranchStoryDialog>();
  forms.Add<BranchStoryTaskDialog>();
  forms.Add<BranchStoryStartDialog>();
  forms.Add<BranchStoryDramaDialog>();
  forms.Add<BranchStorySwitchDialog>();
  forms.Add<BranchStoryMemoryDialog>();
  forms.Add<BranchStoryGotPictureDialog>();
  SideCard::Add<BranchStoryOrderItem>();
  ProxyManager::Instance().Register<BranchStoryProxy>();
  BranchStoryEntry::Register();

  Moments& moments = Moments::Instance();
  moments.Register("BranchStoryManager::Init", Begin);
  moments.Register("ReplaceLostBox", ReplaceLostBox);
  moments.Register("BranchStoryManager::ExitBranchStory", [] { BranchStoryManager::Instance().ExitBranchStory(); });
  moments.Register("BranchStoryDialog::OpenAtHome", BranchStoryDialog::OpenAtHome);
  moments.Register("BranchStoryDialog::ShowBrought", BranchStoryDialog::ShowBrought);
  moments.Register("BranchStoryEntry::CheckStart", BranchStoryEntry::CheckStart);
}
