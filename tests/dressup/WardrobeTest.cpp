#include "dressup/DressTest.h"
#include "engine/base/run/Random.h"
#include "engine/scene/World.h"
#include "engine/store/Settings.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/HeroUtil.h"
#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/EarnedLooks.h"
#include "game/dressup/wardrobe/Fitting.h"
#include "game/dressup/wardrobe/LockedPerson.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/dressup/wardrobe/WardrobeParts.h"
#include "game/dressup/wardrobe/sample/DressListManager.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

using namespace WardrobeManager;

constexpr int kMila = 23, kVivian = 29, kDresses = WardrobePartDress, kTops = WardrobePartTop,
              kBottoms = WardrobePartBottoms;
// Two choices from Mila's first chapter, the first of which she wears, and a dress that is only sold for gems.
constexpr int kWorn = 21, kOther = 22, kSpecial = 23105;
constexpr int kLips = 42;

const DRWardrobe& Item(int id) {
  return *FindRow<DRWardrobe>(id);
}

class WardrobeTest : public DressTest {
 protected:
  void SetUp() override {
    Begin();
    GoHome();
    WardrobeHints().SetIsFirstShowWardrobeTrail(false);
    UnlockPart({kWorn}, UnlockPartState::Own);
    UnlockPart({kOther}, UnlockPartState::None);
    UnlockCharacters(kMila);
    RecordCharacterSkin(kMila, kDresses, kWorn);
  }

  // Goes from the home page to Mila's clothes.
  void Enter() {
    UIExtension::OpenUIForm(UIFormType::WardrobeOneForm, {}, true);
    ASSERT_TRUE(StepUntil([&] { return CanReach("Mila"); }));
    hands_->Tap("Mila");
    ASSERT_TRUE(StepUntil([&] { return CanReach("EnterClothes"); }));
    hands_->Tap("EnterClothes");
    hands_->Wait(0.5);
  }
  // The most precious dress comes first.
  void TapGemDress() {
    hands_->Tap("DressItem[0]");
    hands_->Wait(0.5);
  }
  static bool IsWearing(int item) { return Dressed().HasSkinPath(Item(item).SkinPathWardrobe); }
  static bool IsSaved(int item) { return WardrobeLook::Of(kMila).Has(Item(item)); }
};

TEST_F(WardrobeTest, TryingOnAnItemKeepsTheSavedOutfit) {
  Enter();
  EXPECT_TRUE(IsWearing(kWorn));
  TapGemDress();
  EXPECT_TRUE(IsWearing(kSpecial));
  EXPECT_FALSE(IsWearing(kWorn));
  EXPECT_TRUE(IsSaved(kWorn));

  TapGemDress();
  EXPECT_TRUE(IsWearing(kWorn)) << "a second tap takes it off again";
  TapGemDress();
  hands_->Drag("187,350", "187,450");
  hands_->Wait(0.5);
  EXPECT_TRUE(CanReach("DressItem[0]")) << "a swipe that ends on the panel is none";
  hands_->Drag("187,330", "187,410");
  hands_->Step(5);
  EXPECT_TRUE(IsWearing(kSpecial)) << "while the panel slides out";
  hands_->Wait(0.5);
  EXPECT_TRUE(IsWearing(kWorn)) << "closing the panel takes off what was only tried on";

  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_TRUE(IsSaved(kWorn));
}

TEST_F(WardrobeTest, BoughtItemIsPaidOnceAndPutOnWhenThePriceArrives) {
  constexpr auto kButtonPosition = "52,649";
  const int price = Item(kSpecial).Price;
  User().AddDiamond(price - Gems(), {});
  for (const bool isKilled : {true, false}) {
    Enter();
    for (int i = 0; i < 2; ++i) hands_->Tap(kButtonPosition);
    EXPECT_EQ(Gems(), price) << "a double tap only tries the item on";
    hands_->Wait(0.5);
    for (int i = 0; i < 2; ++i) hands_->Tap(kButtonPosition);
    EXPECT_EQ(Gems(), 0);
    hands_->Tap("DressItem[0]");
    EXPECT_TRUE(Sees("BuyButton")) << "while the gems still fly";
    if (!isKilled) {
      EXPECT_TRUE(StepUntil([&] { return !Sees("BuyButton", 0); }, 2));
      EXPECT_TRUE(IsWearing(kSpecial));
    }
    Begin();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    EXPECT_EQ(Gems(), 0);
    EXPECT_EQ(GetUnlockPartState(kSpecial), UnlockPartState::Own);
    EXPECT_TRUE(IsSaved(kSpecial));
    LockPart(kSpecial);
    UnlockPart({kSpecial}, UnlockPartState::None);
    RecordCharacterSkin(kMila, kDresses, kWorn);
    User().AddDiamond(price, {});
  }
}

TEST_F(WardrobeTest, CoinsBuyAnItemOnlyOnce) {
  const int price = Item(kOther).Price;
  User().AddCoin(2 * price - Coins(), true, CoinTransferScene::Other);
  Fitting fitting;
  fitting.Begin(kMila);
  EXPECT_TRUE(fitting.Buy(Item(kOther)));
  EXPECT_FALSE(fitting.Buy(Item(kOther))) << "a second tap";
  EXPECT_EQ(Coins(), price);
}

TEST_F(WardrobeTest, PriceThatArrivesLateLeavesTheNextCharacterAlone) {
  const DRWardrobe& theirs = *FindRow<DRWardrobe>(
      [](const DRWardrobe& row) { return row.CharacterID == kVivian && row.Part == kTops && row.DefaultSkin == 0; });
  User().AddDiamond(Item(kSpecial).Price, {});
  Fitting fitting;
  fitting.Begin(kMila);
  ASSERT_TRUE(fitting.Buy(Item(kSpecial)));
  fitting.Begin(kVivian);
  fitting.Tap(theirs);
  fitting.Receive(Item(kSpecial));
  EXPECT_TRUE(fitting.TriesOn(theirs));
  EXPECT_TRUE(IsWearing(theirs.Id));
  EXPECT_TRUE(IsSaved(kSpecial));
}

TEST_F(WardrobeTest, TriesOnEitherAnItemOrARoom) {
  constexpr int kPlace = 23201;
  Fitting fitting;
  fitting.Begin(kMila);
  fitting.Tap(Item(kSpecial));
  EXPECT_TRUE(IsWearing(kSpecial));
  fitting.Tap(Item(kPlace));
  EXPECT_FALSE(IsWearing(kSpecial));
}

TEST_F(WardrobeTest, CharacterIsLitByTheChosenRoom) {
  constexpr int kEveningAtHome = 23201, kStreetByDay = 23202;
  const auto light = [] { return Dressed().Object().Get<engine::Graphic>()->Colour(); };
  Enter();
  Fitting fitting;
  fitting.Begin(kMila);
  fitting.Tap(Item(kEveningAtHome));
  const engine::Colour evening = light();
  fitting.Tap(Item(kStreetByDay));
  EXPECT_NE(light(), evening);
}

TEST_F(WardrobeTest, OpensTheStoreWhenGemsAreShort) {
  constexpr int kLevelOfGemPack = 7;
  User().AddDiamond(1 - Gems(), {});
  User().SetMergeLevel(kLevelOfGemPack);
  ASSERT_TRUE(PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem("ValueGem1")));
  Enter();
  TapGemDress();
  hands_->Tap("BuyButton");
  ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::MergePurchaseDialog); }));
  EXPECT_EQ(Gems(), 1);
  EXPECT_EQ(GetUnlockPartState(kSpecial), UnlockPartState::None);

  hands_->Wait(1);
  hands_->Back();
  hands_->Wait(2);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::ValueDiamondBundleDialog)) << "packs belong to the home page";
}

TEST_F(WardrobeTest, OpensTheStoreInTheSameWayForCoins) {
  User().AddCoin(1 - Coins(), true, CoinTransferScene::Other);
  Fitting fitting;
  fitting.Begin(kMila);
  EXPECT_FALSE(fitting.Buy(Item(kOther)));
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::MergePurchaseDialog); }));
  EXPECT_EQ(Coins(), 1);
}

TEST_F(WardrobeTest, LeavingRestoresTheChapterCharacter) {
  const int before = Dressed().CharacterID();
  Enter();
  EXPECT_EQ(Dressed().CharacterID(), kMila);
  hands_->Tap("RightArrow");
  EXPECT_EQ(Dressed().CharacterID(), kMila) << "Bram's chapter is not over";
  hands_->Tap("CloseBtn");
  ASSERT_TRUE(StepUntil([&] { return CanReach("m_Btn_CharmTotal"); }));
  hands_->Wait(0.5);
  EXPECT_EQ(Dressed().CharacterID(), before);
  hands_->Tap("CloseBtn");
  EXPECT_TRUE(StepUntil([&] { return CanReach("ThreeMatchBtn"); }));
}

TEST_F(WardrobeTest, SwitchingCharactersKeepsTheOpenTab) {
  constexpr int kBram = 24, kShoes = 105;
  UnlockCharacters(kBram);
  Enter();
  hands_->Tap("Part105");
  hands_->Tap("RightArrow");
  hands_->Wait(0.5);
  ASSERT_EQ(Dressed().CharacterID(), kBram);
  EXPECT_TRUE(IsNewCharacter(kBram)) << "until the player taps his card";
  const DRWardrobe* first = engine::World::Instance().Root().GetBelow<DressItem>().front()->Data();
  ASSERT_TRUE(first);
  EXPECT_EQ(first->Part, kShoes);

  hands_->Tap("MakeUpBtn");
  hands_->Tap("LeftArrow");
  hands_->Wait(0.5);
  ASSERT_EQ(Dressed().CharacterID(), kMila);
  EXPECT_TRUE(Sees("MakeUpBtn/On", 0));
}

TEST_F(WardrobeTest, QuickBackPressesLeadHome) {
  constexpr int kQuickSteps = 15;
  for (int steps = 0; steps <= kQuickSteps; ++steps) {
    Enter();
    hands_->Back();
    hands_->Step(steps);
    hands_->Back();
    hands_->Wait(1);
    hands_->Back();
    EXPECT_TRUE(StepUntil([&] { return CanReach("ThreeMatchBtn"); }, 1)) << steps;
    ASSERT_FALSE(UIExtension::HasUIForm(UIFormType::WardrobeDialog)) << steps;
  }
}

TEST_F(WardrobeTest, RecordsWhatIsWornOnEachPart) {
  using Parts = WardrobeData::Parts;
  constexpr int kSilkTop = 29101, kOwnBottoms = 29003;
  RecordCharacterSkin(kVivian, kDresses, kWorn);
  const auto recorded = [] { return WardrobeLook::Of(kVivian).Chosen(); };
  EXPECT_EQ(recorded(), (Parts{{kTops, 0}, {kBottoms, 0}, {kDresses, kWorn}}));
  EXPECT_EQ(ExclusivePartBylock(kVivian, kTops, kSilkTop), std::vector{kDresses});
  RecordCharacterSkin(kVivian, kDresses, 0);
  EXPECT_EQ(recorded(), (Parts{{kTops, 0}, {kBottoms, 0}, {kDresses, 0}})) << "no dress is her own";
  RecordCharacterSkin(kVivian, kTops, kSilkTop);
  EXPECT_EQ(recorded(), (Parts{{kTops, kSilkTop}, {kBottoms, kOwnBottoms}, {kDresses, 0}}));
  RecordCharacterSkin(kVivian, kTops, 0);
  EXPECT_EQ(GetChartacterSkinList(kVivian), (std::vector{29002, kOwnBottoms, 0})) << "her own top";
}

TEST_F(WardrobeTest, NobodyEndsUpHalfDressed) {
  for (const int person : CharmCharacterId) {
    if (person == 0) continue;
    const auto items = All<DRWardrobe>([=](auto& row) { return row.CharacterID == person && row.Show == 1; });
    for (int taps = 0; taps < 200; ++taps) {
      const DRWardrobe& item = *items[engine::Random::Instance().Range(0, std::ssize(items))];
      const bool takesOff = WardrobeLook::Of(person).Has(item);
      RecordCharacterSkin(person, item.Part, takesOff ? 0 : item.Id);
      const CharacterModel look = WardrobeLook::Of(person).Model();
      const auto wears = [&](DressUpType type) { return !look.Skin(ChangeSectionType::DressUp, type).empty(); };
      EXPECT_NE(wears(DressUpTypeDress), wears(DressUpTypeShirt)) << person << " after " << item.Id;
      EXPECT_EQ(wears(DressUpTypeShirt), wears(DressUpTypeTrousers)) << person << " after " << item.Id;
    }
  }
}

TEST_F(WardrobeTest, KnowsWhatCharactersBring) {
  const auto idOf = [](const DRWardrobe* row) { return row ? row->Id : 0; };
  EXPECT_EQ(idOf(DefaultPartSkin(kVivian, kBottoms)), 29003);
  EXPECT_EQ(idOf(DefaultPartSkin(kVivian, kDresses)), 0);
  EXPECT_EQ(DefaultSkin(kVivian).size(), 6u);
  EXPECT_TRUE(ShadowSkin(kVivian).empty());
  RecordPurchasePart(kSpecial);
  EXPECT_EQ(GetUnlockPartState(kSpecial), UnlockPartState::Own);
}

TEST_F(WardrobeTest, CardsSeenInEarlierVersionsStayUnlocked) {
  WardrobeHints().UnlockChara(kMila);
  hands_->Wait(0.1);
  engine::Settings& saved = engine::Settings::Instance();
  std::string text = saved.GetString(WardrobeOneProxy::kName);
  const std::string now = R"({"23":"23"})";
  ASSERT_NE(text.find(now), std::string::npos);
  saved.SetString(WardrobeOneProxy::kName, text.replace(text.find(now), now.size(), "[23]"));
  EXPECT_TRUE(WardrobeOneProxy().IsCharaUnlock(kMila));
}

TEST_F(WardrobeTest, LockedCharactersNameTheStoryThatLeadsToThem) {
  constexpr int kNoor = 26, kNobodysChapter = 99;
  EXPECT_EQ(LockedPerson::StoryHint(kNoor), LocalText("20203", HeroUtil::GetLocalNameById(4)));
  for (const auto hint : {LockedPerson::StoryHint, LockedPerson::ChapterHint}) {
    EXPECT_EQ(hint(kNobodysChapter), LocalText("20204")) << "there is nothing to play yet";
  }
}

// Mila owns the clothes that she wore and arrives in them. Her make-up and the other choices are for sale.
TEST_F(DressTest, LooksOfAFinishedChapterMoveIntoTheWardrobe) {
  Begin();
  GoHome();
  for (const int chosen : {kOther, kLips}) {
    Dressed().SingleChangeSkin(*FindRow<DRSkinList>(chosen));
    Dressed().ConfirmSkin();
  }
  User().AddCharacterInChapter(User().Model().ChapterID, CharacterModel(User().Model().CurrentCharacter));
  User().SetChapterID(30002);
  User().AddStoryLineHistory(30002);
  DressUpManager::Instance().SwitchChapterOrTaskGroup(true, false);
  UnlockCharacters(kMila);
  EXPECT_EQ(GetUnlockPartState(kOther), UnlockPartState::Own);
  for (const int forSale : {kWorn, kLips}) {
    EXPECT_TRUE(HasWardrobeId(forSale));
    EXPECT_EQ(GetUnlockPartState(forSale), UnlockPartState::None) << forSale;
  }
  for (const int chosen : {kOther, kLips}) EXPECT_TRUE(WardrobeLook::Of(kMila).Has(Item(chosen))) << chosen;

  Fitting fitting;
  fitting.Begin(kMila);
  fitting.Tap(Item(kLips));
  EXPECT_FALSE(WardrobeLook::Of(kMila).Has(Item(kLips))) << "what isn't her own can be taken off, too";
  fitting.Tap(Item(kLips));
  EXPECT_TRUE(fitting.TriesOn(Item(kLips))) << "and bought";
}

TEST_F(WardrobeTest, SampleListSkipsSameIdsAndCanHideWhatIsNotOwned) {
  UIExtension::OpenUIForm(10152);
  ASSERT_TRUE(Sees("ClosetToggle"));
  auto& samples = *UIExtension::GetUIForm<DressListManager>();
  samples.AddDresses({{.ItemID = "one", .Owned = true}, {.ItemID = "two"}, {.ItemID = "one", .Owned = true}});
  hands_->Wait(0.5);
  EXPECT_THAT(complaints_, testing::ElementsAre(testing::HasSubstr("Same ItemIDone")));
  complaints_.clear();
  EXPECT_FALSE(engine::FindVisible("Price").empty());
  hands_->Tap("ClosetToggle");
  hands_->Wait(0.3);
  EXPECT_TRUE(engine::FindVisible("Price").empty()) << "only what the player owns is left";
}

TEST_F(WardrobeTest, SampleListClosedWhileItSlidesCanStillTurn) {
  for (const int stepsOpen : {3, 60}) {
    UIExtension::OpenUIForm(10152);
    ASSERT_TRUE(StepUntil([this] { return CanReach("List1/MenuButton"); }));
    const auto& clothes = *UIExtension::GetUIForm<DressListManager>()->Object().GetComponentInChildren<DressMainList>();
    EXPECT_EQ(clothes.CurDressList().DressType, 0) << "it begins with the default list";
    hands_->Tap("List1/MenuButton");
    hands_->Step(stepsOpen);
    EXPECT_EQ(clothes.CurDressList().DressType, 1);
    hands_->Tap("CloseBtn");
    hands_->Wait(1);
  }
}

}  // namespace
}  // namespace game
