#include "board/NewItem.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "framework/outside/script/Script.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/balloon/FloatGiftUI.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/bar/Processing.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

using framework::Outcome;

// Something that can be bought at the counter, for gems or by watching an ad.
struct CounterOffer {
  const char* button;
  std::function<void()> show;
  std::function<bool()> isOwn;
  std::function<int()> gems = {};  // price in gems; empty for an ad
};

class CounterPricesTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoToCounter();
    JLAdManager::Instance().Rewarded().Load();
    ASSERT_TRUE(StepUntil([] { return JLAdManager::Instance().HasCachedAds(ADType::Reward); }));
  }

  std::vector<CounterOffer> Offers() {
    const auto box = [this] {
      constexpr int kCooldown = 240;
      item_ = New("A1_01");
      item_->boxClickTimes = BoxConfig::GetMergeBox(*item_)->ClickCD;
      Cooldowns::StartCD(*item_, kCooldown);
      Choose();
    };
    const auto bubble = [this] {
      MergeBubbleConfig config;
      config.id = "A2_05";
      config.cd = 60;
      item_ = Bubbles::MakeBubble(config, MergeItemSource::Merge, TDGetSourceKey::MergeSpecial);
      Choose();
    };
    const auto press = [this] {
      item_ = New("N1_01");
      item_->processingItemId = "A2_06";
      StartProcessing(MainBoard::Instance(), *item_);
      Choose();
    };
    const auto balloon = [this] {
      ads_ = User().Model().MergeSceneFlyVideoADWatchCount;
      engine::World::Instance().Root().GetBelow<FloatGiftUI>(engine::SceneObject::Hidden::Include).front()->Show();
      hands_->Wait(3);
    };
    const auto drawer = [this] {
      engine::Preferences::Instance().Remove("merge_game_common_storage_size");
      storageSize_ = StorageSize();
      hands_->Tap("StorageButton");
      hands_->Wait(1);
    };
    const auto isReady = [this] { return !Cooldowns::IsItemCoolingDown(*item_); };
    const auto isFree = [this] { return !item_->itemBubble && MainBoard::Instance().FindMergeSlot(item_); };
    const auto isPressed = [this] {
      return Processors::GetProcessorState(*item_) == Processors::ProcessorState::finished;
    };
    const auto hasPresent = [this] { return User().Model().MergeSceneFlyVideoADWatchCount == ads_ + 1; };
    const auto price = [this] { return Prices::GetRealDiamondPrice(*item_); };
    return {{"DiamondButton", box, isReady, price},
            {"AdButton", box, isReady},
            {"DiamondButton", bubble, isFree, price},
            {"AdButton", bubble, isFree},
            {"SkipButton", press, isPressed, [this] { return SkipPrice(*item_); }},
            {"PayBg", drawer, [this] { return StorageSize() == storageSize_ + 1; },
             [] { return MergeStorageManager::Instance().GetNextStorageSlotPrice(); }},
            {"Gift/VideoBtn", balloon, hasPresent}};
  }

  // Checks in every step that the player has either paid and got the goods, or neither.
  void PassTime(const CounterOffer& offer, int gems, int price) {
    constexpr double kSeconds = 3;
    for (double left = kSeconds; left > 0; left -= engine::Clock::kHeadlessStep) {
      hands_->Step();
      ASSERT_EQ(Gems(), offer.isOwn() ? gems - price : gems);
    }
  }
  // Taps the same spot several times, whatever is there by then.
  void Tap(const CounterOffer& offer, int times) {
    hands_->Await(offer.button);
    const engine::Vec2 spot = engine::FindVisible(offer.button).front().box.Centre();
    for (int i = 0; i < times; ++i) {
      try {
        hands_->Tap(engine::Format("{0},{1}", spot.x, spot.y));
      } catch (const engine::PlayError&) {
      }
    }
  }
  void CloseForms() {
    for (const int form : {UIFormType::RewardDialog, UIFormType::MergePurchaseDialog, UIFormType::MergeStorageDialog})
      UIExtension::CloseUIForm(form);
    hands_->Wait(1);
  }

 private:
  static int StorageSize() { return MergeStorageManager::Instance().CommonStorageSize(); }
  void Choose() {
    MainBoard::Instance().FindMergeSlot(3, 3)->itemStatus = item_;
    MainBoard::Instance().Changed();
    hands_->Wait(0.5);
    hands_->Tap("Cell2_4");
    hands_->Tap("Cell3_3");
    hands_->Wait(0.5);
  }

  ItemRecord item_;
  int ads_ = 0, storageSize_ = 0;
};

TEST_F(CounterPricesTest, EveryPurchaseIsPaidAndDeliveredOnce) {
  constexpr int kGems = 500;
  const struct {
    const char* name;
    int taps, gems;
    Outcome ad;
  } kWays[] = {{"one tap", 1, kGems, {}},
               {"two taps", 2, kGems, {}},
               {"a late ad", 1, kGems, {.seconds = 1}},
               {"not paid", 1, 0, Outcome::Fail(7)}};
  for (const CounterOffer& offer : Offers()) {
    for (const auto& way : kWays) {
      SCOPED_TRACE(engine::Format("{0}, {1}, {2}", offer.button, offer.gems ? "for gems" : "for an ad", way.name));
      User().Model().DiamondCount = way.gems;
      framework::Script::Instance().Always("Ads.show", way.ad);
      offer.show();
      const int price = offer.gems ? offer.gems() : 0;
      Tap(offer, way.taps);
      ASSERT_NO_FATAL_FAILURE(PassTime(offer, way.gems, price));
      EXPECT_EQ(offer.isOwn(), way.gems > 0);
      CloseForms();
    }
  }
}

}  // namespace
}  // namespace game
