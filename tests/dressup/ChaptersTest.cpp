#include <string>

#include "engine/anim/person/Person.h"
#include "engine/anim/scenery/Scenery.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/home/UIMainForm.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/DressUpHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

/// Tells the pictures of which a person is made up.
struct Looker : engine::Person {
  static std::string Look(const engine::Person& person) {
    const engine::Outfit outfit = (person.*&Looker::Outfit)({});
    std::string all;
    for (int slot = 0; slot < std::ssize(person.Rig()->Slots()); ++slot) {
      if (const std::string* picture = outfit.skin.Picture(slot, outfit.colours)) all += *picture + "\n";
    }
    return all;
  }
};

class ChaptersTest : public RoadTest {
 protected:
  static const DressUpSectionModel* Next() { return DressUpManager::Instance().GetCurrentTaskModel(); }
  static MixAndMatchSkinBaseManager& Dressed() { return *DressUpHelper::CurCharacter(); }

  /// The pictures of which the person, or the room, is made up now.
  std::string Pictures() {
    hands_->Wait(1);  // a new piece springs up
    if (const auto* person = Dressed().Object().Get<engine::Person>()) return Looker::Look(*person);
    const auto& room = *Dressed().Object().Get<engine::Scenery>();
    std::string all;
    for (const auto& [section, slots] : Dressed().Character().skins) {
      for (const auto& [type, skin] : slots) {
        if (room.Shows(skin)) all += skin + "\n";
      }
    }
    return all;
  }

  /// What it costs is there.
  static void Afford(const DRTaskList& task) {
    User().AddCoin(task.UnlockCost, true, CoinTransferScene());
    if (task.OtherCost == "null") return;
    const DRMergeItem& thing = *ItemConfig::Get(task.OtherCost);
    MergeStorageManager::Instance().TryPutIntoStorage(
        MakeItem(thing.ItemType, thing.Level, MergeItemSource::Other, TDGetSourceKey::Other));
  }

  /// The feast, the present and the story behind it.
  void ReadOn() {
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::ChapterFinishRewardDialog); }));
    for (int taps = 0; taps < 10 && UIExtension::HasUIForm(UIFormType::ChapterFinishRewardDialog); ++taps) {
      hands_->Wait(1.5);
      hands_->Tap(CanReach("NormalBtn") ? "NormalBtn" : "187,300");
    }
    ASSERT_TRUE(StepUntil([] { return engine::LookFor("ThreeMatchBtn").empty(); }));
    ASSERT_TRUE(SkipToHome());
    WaitForCurtain();
  }

  void TakeLevelReward() {
    for (const char* button : {"ClaimBtn", "RewardBtn"}) {
      hands_->Wait(1);
      if (CanReach(button)) hands_->Tap(button);
    }
    hands_->Wait(1);
  }

  /// Pays the next task, wears one of its looks, hears what is said to it.
  void Do(const DressUpSectionModel task) {
    Afford(*task.task);
    ASSERT_TRUE(DressUpManager::Instance().PayTask(task.task->Id));
    UIExtension::GetUIForm<UIMainForm>(UIFormType::UIMainForm)->RouteToSkinView(task);
    if (task.task->TaskType == TaskTypeNormal) {
      ASSERT_TRUE(StepUntil([this] { return CanReach("TaskSkinCell"); }));
      hands_->Tap("TaskSkinCell[" + std::to_string(task.task->Id % 3) + "]");
      hands_->Wait(0.2);
      if (CanReach("IapAdDiamondConfirmBtn")) {
        hands_->Tap("TaskSkinCell[" + std::to_string((task.task->Id + 1) % 3) + "]");
        hands_->Wait(0.2);
      }
      hands_->Tap("IapNormalConfirmBtn");
    }
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::TaskFeedback); }));
    hands_->Wait(0.3);
  }
};

/// Tasks with a screen of their own are skipped as long as that is not built.
bool HasChoice(const DRTaskList& task) {
  return task.SceneType != 4 && task.TaskType != TaskTypeNailArt;
}

TEST_F(ChaptersTest, EveryTaskOfTheFirstSixChaptersIsSeenAndStays) {
  constexpr int kChapters = 6;
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  ASSERT_TRUE(DressUpHelper::CurCharacter());
  for (int chapter = 1; chapter <= kChapters; ++chapter) {
    std::string before = Pictures();
    while (Next()) {
      const DressUpSectionModel task = *Next();
      SCOPED_TRACE(task.task->Name);
      ASSERT_NO_FATAL_FAILURE(Do(task));
      const std::string after = Pictures();
      if (HasChoice(*task.task)) {
        EXPECT_NE(after, before);
      }
      before = after;
      hands_->Tap("187,300");
      hands_->Wait(2);
      TakeLevelReward();
    }
    ASSERT_NO_FATAL_FAILURE(ReadOn());
  }
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

}  // namespace
}  // namespace game
