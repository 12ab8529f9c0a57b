#include "board/NewItem.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/core/services/EventManager.h"
#include "game/debug/bot/DismissPopUps.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/screens/IdleHint.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "merge/Guest.h"
#include "player/Belongings.h"

namespace game {
namespace {

using testing::IsEmpty;

int Draw(int count) {
  return engine::Random::Instance().Range(0, count);
}
Board& TheBoard() {
  return MainBoard::Instance();
}
Board::Cell& AnyCell() {
  return TheBoard().Cells()[Draw(static_cast<int>(TheBoard().Cells().size()))];
}

// Everything that can happen to the board while the player is touching it.
constexpr void (*kEvents[])(engine::App&) = {
    [](engine::App&) { TheBoard().Remove(AnyCell()); },
    [](engine::App&) {
      constexpr const char* kThings[] = {"A1_01", "A1_04", "A2_01", "A2_01", "A2_02", "A2_06", "H2_01", "M1_01"};
      TheBoard().Place(New(kThings[Draw(std::size(kThings))]));
      TheBoard().Changed();
    },
    [](engine::App&) { TheBoard().Drop(AnyCell(), AnyCell()); },
    [](engine::App&) {
      MergeBubbleConfig bubble;
      bubble.id = "A2_05";
      bubble.cd = 1 + Draw(5);
      MainBoard::Instance().AddSkyBubbles({bubble});
    },
    [](engine::App&) {
      Cooldowns::StartCD(*AnyCell().itemStatus, 1 + Draw(3));
      TheBoard().Changed();
    },
    [](engine::App& app) {
      app.SetWindowState(false, false);
      app.SetWindowState(false, true);
    },
    [](engine::App&) {
      if (Draw(30) == 0) ++User().Model().MergeLevel;
      EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged);
    },
    [](engine::App&) {
      const int dialog = UIFormType::MergeStorageDialog;
      Draw(3) == 0 ? void(UIExtension::OpenUIForm(dialog)) : UIExtension::CloseUIForm(dialog);
    },
    [](engine::App&) {
      if (Draw(10) == 0) AtCounter::Instance().GoHome();
    },
};

// The player and the game change the board at the same time.
class AtOnceTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    Guest(*app_).GoToBoard();
    complaints_.clear();
  }

  // Moves the finger, usually to an item or the bottom bar.
  static void MoveFinger() {
    constexpr engine::Vec2 kBar[] = {{177, 760}, {220, 760}, {251, 760}, {270, 760}, {338, 734}};
    constexpr engine::Vec2 kFirstCell{40.5f, 257.5f}, kAnywhere{16, 233};
    constexpr float kCell = 49;
    engine::Vec2 at = kAnywhere + engine::Vec2{static_cast<float>(Draw(343)), static_cast<float>(Draw(540))};
    const Board::Cell& cell = AnyCell();
    if (Draw(6) == 0) at = kBar[Draw(std::size(kBar))];
    if (!cell.blocked && !cell.IsEmpty()) {
      at = kFirstCell + engine::Vec2{static_cast<float>(cell.x), static_cast<float>(cell.y)} * kCell;
    }
    engine::Input::Instance().PointerMoved(engine::picture::ToPixel(at));
  }
  void Meddle() {
    constexpr int kMoves = 60, kLongest = 6;
    for (int i = 0; i < kMoves; ++i) {
      MoveFinger();
      if (Draw(3) == 0) engine::Input::Instance().ButtonChanged(Draw(2) == 0);
      if (Draw(6) == 0) kEvents[Draw(std::size(kEvents))](*app_);
      hands_->Step(1 + Draw(kLongest));
    }
    engine::Input::Instance().ButtonChanged(false);
  }
  void ComeToRest() {
    using namespace UIFormType;
    hands_->Wait(2);
    for (int form :
         {BubbleRemindDialog, MergeStorageDialog, CollectionInfoDialog, ItemPropDetailDialog, MergeAddEnergyDialog,
          MergeAddEnergyFreeDialog, MergeAddEnergyNormalDialog, MergeAddDiamondDialog, MergePurchaseDialog}) {
      UIExtension::CloseUIForm(form);
    }
    DismissPopUps();  // much may have come up at home
    hands_->Wait(1);
    Guest(*app_).GoToBoard();
    hands_->Wait(3);
    UIExtension::CloseUIForm(GamePassExpDialog);  // appears on its own once a day
    hands_->Wait(1);
    engine::World::Instance().FindByClass<IdleHint>()->StopMergeTip();  // it moves items
    hands_->Wait(0.5);
  }

  // Returns everything that the board and the bar show wrongly or should have removed.
  static std::vector<std::string> Untidy() {
    std::vector<std::string> faults;
    const BoardView view = BoardView::Look();
    std::string chosen;
    for (size_t i = 0; i < view.cells.size(); ++i) {
      const BoardView::Cell& seen = view.cells[i];
      const Board::Cell& cell = TheBoard().Cells()[i];
      const std::string there =
          cell.blocked || cell.IsEmpty() ? "" : "item/" + ItemConfig::GetMergeItemStringId(*cell.itemStatus);
      if (seen.name == view.chosen) chosen = there;
      if (seen.picture == there && seen.straight && seen.locked == cell.blocked) continue;
      faults.push_back(engine::Format("{0} shows \"{1}\", there is \"{2}\"", seen.name, seen.picture, there));
    }
    const std::vector<engine::VisibleObject> icon = engine::FindVisible("MessagePanel/ItemPicture/ItemSlot/ItemIcon");
    const std::string told = icon.empty() ? "" : icon[0].object->Get<engine::Image>()->Sprite()->Name();
    if (told != chosen && engine::FindVisible("RevertButton").empty()) {
      faults.push_back(engine::Format("\"{0}\" is chosen, the bar tells of \"{1}\"", chosen, told));
    }
    const std::pair<const char*, int> kCounters[] = {
        {"CoinCell/Text", Coins()}, {"DiamondCell/Text", Gems()}, {"EnergyCell/Text", Energy()}};
    for (const auto& [counter, count] : kCounters) {
      const std::string& shown = engine::FindVisible(counter).at(0).object->Get<engine::Label>()->Text();
      if (shown != engine::ToText(count))
        faults.push_back(engine::Format("{0} shows {1}, not {2}", counter, shown, count));
    }
    for (const char* mark : {"DropMark", "OverlapRing", "TipText"}) {
      if (!engine::FindVisible(mark).empty()) faults.push_back(mark);
    }
    const engine::SceneObject& effects = *engine::World::Instance().FindByName("Effects");
    if (effects.ChildCount() > 0) faults.push_back("left behind: " + effects.Child(0).Name());
    return faults;
  }
};

TEST_F(AtOnceTest, BoardMatchesItsStateAfterRandomChanges) {
  constexpr int kRounds = 200;
  const_cast<DRMergeBox&>(*BoxConfig::GetMergeBox("A1_04")).IsAuto = 1;
  for (int round = 0; round < kRounds; ++round) {
    Meddle();
    ComeToRest();
    ASSERT_TRUE(Sees("Cell0_0")) << "in round " << round;
    ASSERT_THAT(Untidy(), IsEmpty()) << "in round " << round;
    ASSERT_THAT(complaints_, IsEmpty()) << "in round " << round;
  }
}

TEST_F(AtOnceTest, InterruptedDragChangesNothing) {
  const std::function<void()> kCuts[] = {
      [this] { app_->SetWindowState(false, false); },
      [this] {
        UIExtension::OpenUIForm(UIFormType::MergeStorageDialog);
        hands_->Wait(1);
      },
  };
  for (const auto& cut : kCuts) {
    hands_->Press("Cell2_4");
    hands_->Move("Cell3_4");
    cut();
    engine::Input::Instance().ButtonChanged(false);
    hands_->Wait(1);
    for (int x : {2, 3})
      EXPECT_EQ(ItemConfig::GetMergeItemStringId(*TheBoard().FindMergeSlot(x, 4)->itemStatus), "A2_01");
    EXPECT_THAT(Untidy(), IsEmpty());
  }
}

}  // namespace
}  // namespace game
