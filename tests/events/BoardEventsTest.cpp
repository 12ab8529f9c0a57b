#include "events/EventsTest.h"
#include "game/events/state/ActivityBoardProxy.h"

namespace game {
namespace {

using testing::IsEmpty;

struct OfSeason {
  const char *name, *entry, *thing, *farewell;
  ActivityBoardProxy& (*event)();
};
constexpr OfSeason kSeasons[] = {
    {"ActivitySki", "ActivitySkiEntry", "SKI_05", "The snow has melted. Your prizes haven't.",
     []() -> ActivityBoardProxy& { return *ProxyManager::Get<ActivitySkiProxy>(); }},
    {"ActivitySpring", "ActivitySpringEntry", "SPR_05", "The nests are empty, as they should be. Your prizes stay.",
     []() -> ActivityBoardProxy& { return *ProxyManager::Get<ActivitySpringProxy>(); }},
};

TEST_F(EventsTest, SnowAndSpringAreAnnouncedRunAndPay) {
  for (const OfSeason& season : kSeasons) {
    SCOPED_TRACE(season.name);
    Deliver({season.name});
    ComeHome(kWednesday);
    EXPECT_FALSE(Shows(season.entry));

    LetItBe(kThursday);
    EXPECT_EQ(TextOf("preDescText"), "It starts soon. Keep some energy for it.");
    Tap("buttonGo");
    EXPECT_EQ(TextOf(std::string(season.entry) + "/Plate/Label"), "11h 59m");
    KillAndComeHome(kThursday);
    EXPECT_FALSE(Shows("preDescText")) << "announced twice";

    LetItBe(kFriday);
    EXPECT_EQ(TextOf("preDescText"), "Your boxes drop surprises now. Merge them, prize by prize.");
    Tap("CloseBtn");
    season.event().AddNewItemToStoredList({season.thing}, 2);  // making one pays 50 coins
    season.event().AddNewItemToStoredList({"O1_01"});
    hands_->Wait(1);
    KillAndComeHome(kSunday);
    EXPECT_FALSE(Shows("preDescText")) << "welcomed twice";
    EXPECT_TRUE(Shows(std::string(season.entry) + "/RedPoint"));
    EXPECT_EQ(season.event().Model().storedItems.size(), 3u);

    KillAndComeHome(kTuesday);
    EXPECT_EQ(TextOf("finishText"), season.farewell);
    EXPECT_FALSE(Shows(season.entry));
    KillAndComeHome(kTuesday);
    EXPECT_EQ(TextOf("finishText"), season.farewell) << "he has not got anything yet";
    Tap("buttonOk");
    KillAndComeHome(kTuesday);
    Tap("buttonOk");
    const int coins = Coins();
    hands_->Tap("GoButton");
    hands_->Tap("GoButton");
    hands_->Wait(0.5);
    EXPECT_EQ(Coins(), coins + 100);
    hands_->Wait(1);
    KillAndComeHome(kTuesday);
    EXPECT_FALSE(Shows("finishText"));
    EXPECT_EQ(Coins(), coins + 100);
  }
}

TEST_F(EventsTest, WithTheClockSetBackNothingIsPaidTwice) {
  Deliver({"ActivitySki"});
  ComeHome(kFriday);
  Tap("CloseBtn");
  ActivitySkiProxy& snow = *ProxyManager::Get<ActivitySkiProxy>();
  snow.AddNewItemToStoredList({"SKI_05"});
  LetItBe(kWednesday);
  EXPECT_FALSE(snow.IsRunning());
  EXPECT_EQ(snow.GetLeftRewards().size(), 1u);
  LetItBe(kFriday);
  EXPECT_TRUE(snow.IsRunning()) << "it begins anew";
  EXPECT_THAT(snow.Model().storedItems, IsEmpty());
  Tap("buttonOk");
  const int coins = Coins();
  Tap("GoButton");
  EXPECT_EQ(Coins(), coins + 50);
  EXPECT_THAT(snow.GetLeftRewards(), IsEmpty());
}

TEST_F(EventsTest, TwoAtOnceComeOneAfterTheOther) {
  Deliver({"ActivitySki", "ActivitySpring"});
  ComeHome(kFriday);
  EXPECT_TRUE(Shows("ActivitySkiEntry"));
  EXPECT_TRUE(Shows("ActivitySpringEntry"));
  EXPECT_EQ(TextOf("Title"), "Snow Day");
  Tap("CloseBtn");
  EXPECT_FALSE(Shows("preDescText")) << "the next one waits until he comes home again";
  ComeHome(kSunday);
  EXPECT_EQ(TextOf("Title"), "First Spring Day");
  Tap("CloseBtn");
  for (const OfSeason& season : kSeasons) season.event().AddNewItemToStoredList({season.thing});
  ComeHome(kTuesday);
  const int coins = Coins();
  for (int event = 0; event < 2; ++event) {
    Tap("buttonOk");
    Tap("GoButton");
    Tap("RewardBtn");
    hands_->Wait(1);
  }
  EXPECT_EQ(Coins(), coins + 100);
}

}  // namespace
}  // namespace game
