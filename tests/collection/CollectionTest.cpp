#include "collection/CollectionTest.h"

#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/offers/DailyOffers.h"

namespace game {
namespace {

using testing::ElementsAre;

MergeItemModel CellWith(std::string_view configId, bool movable = true, bool blocked = false) {
  const DRMergeItem& row = *ItemConfig::Get(configId);
  MergeItemModel cell;
  cell.itemStatus = MakeItem(row.ItemType, row.Level, MergeItemSource::Other, TDGetSourceKey::Other);
  cell.itemStatus->itemMoveable = movable;
  cell.blocked = blocked;
  return cell;
}

TEST_F(CollectionTest, DiscoversEachMovableItemOnce) {
  const std::vector<MergeItemModel> board{CellWith("A2_01"),
                                          CellWith("A2_01"),
                                          CellWith("B2_01"),
                                          CellWith("A2_02", false),
                                          CellWith("A2_03", true, true),
                                          CellWith("NPA_01"),
                                          CellWith("N1_01"),
                                          {}};
  Discoveries().DiscoverItems(board);
  Discoveries().DiscoverItems(board);
  std::vector<std::string> known;
  for (const MergeCollItemModel& item : Discoveries().Model().Items) known.push_back(item.itemId);
  EXPECT_THAT(known, ElementsAre("A2_01", "B2_01"));
  EXPECT_EQ(Gifts("Collection"), 2);
  EXPECT_EQ(Gifts("Collection.Picnic"), 1);

  Discoveries().SetMergeCollItemState("A2_01", State::Unlock);
  Discoveries().DiscoverItems(board);
  EXPECT_EQ(Gifts("Collection"), 1);
  EXPECT_EQ(Discoveries().GetCollItemState("A2_01"), State::Unlock) << "its gift was taken";
}

TEST_F(CollectionTest, NamesTheBestUnlockedBoxAsSource) {
  const auto expectSources = [](const std::vector<std::pair<const char*, const char*>>& cases) {
    for (const auto& [item, box] : cases) {
      const DRMergeCollection* source = Book().GetSourceBox(item);
      EXPECT_EQ(source ? source->ItemID : "", box) << item;
    }
  };
  expectSources({{"A2_04", "A1_01"},
                 {"A3_01", "A1_01"},
                 {"WA1_02", "W2_06"},
                 {"I2_01", "I1_01"},
                 {"L3_02", "L1_01"},
                 {"CAT_02", ""}});
  Discoveries().SetMergeCollItemState("A1_03", State::Unlock);
  Discoveries().SetMergeCollItemState("A1_04", State::Gift);
  expectSources({{"A2_04", "A1_03"}, {"A3_01", "A1_03"}, {"B2_01", "B1_01"}});
}

TEST_F(CollectionTest, EachItemPageShowsTheRightSections) {
  struct Page {
    const char* item;
    size_t chain, source, gives, adds, prizes, fromNowhere;
  };
  constexpr Page kPages[] = {
      {"A2_04", 15, 1, 0, 0, 0, 0}, {"A1_07", 8, 0, 1, 1, 0, 0},  {"A1_08", 8, 0, 1, 0, 0, 0},
      {"W2_06", 6, 1, 1, 0, 0, 0},  {"I1_01", 3, 0, 1, 0, 0, 0},  {"I3_01", 0, 0, 1, 0, 0, 0},
      {"H2_03", 6, 1, 0, 0, 0, 0},  {"L2_02", 4, 1, 0, 0, 0, 0},  {"O1_02", 3, 0, 0, 0, 1, 0},
      {"M1_01", 2, 0, 0, 0, 0, 0},  {"CAT_02", 7, 0, 0, 0, 0, 1}, {"P1_01", 0, 0, 0, 0, 0, 0},
  };
  for (const Page& page : kPages) {
    SCOPED_TRACE(page.item);
    Open(page.item);
    EXPECT_EQ(Count("ChainCell"), page.chain);
    EXPECT_EQ(Count("Source"), page.source);
    EXPECT_EQ(Count("Gives"), page.gives);
    EXPECT_EQ(Count("NextLevel"), page.adds);
    EXPECT_EQ(Count("Prizes"), page.prizes);
    EXPECT_EQ(Count("Forbbin"), page.fromNowhere);
    Close();
  }
  Open("NPA_01");
  EXPECT_FALSE(UIExtension::HasUIForm<CollectionInfoDialog>()) << "wrapped items have a dialog of their own";
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::PackedItemInfoDialog));
}

TEST_F(CollectionTest, OnlyWhatThePlayerHasSeenIsShown) {
  Discoveries().SetMergeCollItemState("A2_01", State::Gift);
  Discoveries().AddOrderProduceMergeItemsId({"A2_03"});
  Open("A2_04");
  EXPECT_EQ(Count("Quest"), 12U);
  hands_.Tap("ChainCell[5]");
  EXPECT_EQ(TextOf("Level"), "Level 4") << "a tap on an unknown item does nothing";
  hands_.Tap("ChainCell[2]");
  EXPECT_EQ(TextOf("Level"), "Level 3");
  EXPECT_EQ(Count("Quest"), 13U) << "an unknown item is shown only while it is selected";
  hands_.Tap("SourceTip");
  EXPECT_EQ(TextOf("Name"), "Snack Pouch");
}

TEST_F(CollectionTest, TreasureBoxPagesListTheirContents) {
  const MergeItemModel cell = CellWith("O1_03");
  cell.itemStatus->treasureItems = {"A2_05", "A2_06", "A3_03", "B2_07", "Q1_01"};
  cell.itemStatus->boxLifeDamage = 3;
  for (const char* box : {"O1_02", "O1_03"}) Discoveries().SetMergeCollItemState(box, State::Gift);
  Book().OpenCollectionInfoDialog(*cell.itemStatus, ItemInfoSource::BottomUi);
  hands_.Wait(0.5);
  EXPECT_EQ(TextOf("ChessCount"), "Uses left: 5");
  std::vector<std::string> chances;
  for (const engine::VisibleObject& word : engine::FindVisible("Word"))
    chances.push_back(word.object->Get<engine::Label>()->Text());
  EXPECT_THAT(chances, ElementsAre("30%", "20%", "20%", "15%", "15%"));
  hands_.Tap("ChainCell[1]");
  EXPECT_EQ(TextOf("Level"), "Level 2");
  hands_.Tap("ChainCell[2]");
  EXPECT_EQ(TextOf("ChessCount"), "Uses left: 5") << "the contents are those of the player's own box again";
  Close();

  cell.itemStatus->treasureItems.pop_back();  // as if a table update had added one more item
  Book().OpenCollectionInfoDialog(*cell.itemStatus, ItemInfoSource::BottomUi);
  hands_.Wait(0.5);
  EXPECT_EQ(Count("Word"), 5U);
  EXPECT_EQ(cell.itemStatus->treasureItems.size(), 5U) << "the page has settled the box's contents";
}

TEST_F(CollectionTest, ItemsOnSaleCanBeBoughtFromThePage) {
  constexpr int kPrice = 9;
  const DailyOffer offer = std::make_shared<DailyOffersItemModel>(
      DailyOffersItemModel{.MergeItemId = "A2_06", .Price = kPrice, .TotalCount = 2, ._type = "3"});
  Shop().Model().DailyOffers = {offer};
  User().Model().DiamondCount = kPrice * 2 + 1;
  Open("A2_04");
  EXPECT_EQ(Count("gotoShop"), 1U);
  hands_.Tap("Price");
  EXPECT_THAT(things_, ElementsAre("A2_06"));
  EXPECT_EQ(Gems(), kPrice + 1);
  hands_.Tap("Price");
  EXPECT_EQ(Gems(), kPrice + 1) << "a double tap buys one";
  hands_.Wait(0.5);
  hands_.Tap("Price");
  EXPECT_THAT(things_, ElementsAre("A2_06", "A2_06"));
  EXPECT_EQ(Gems(), 1);
  EXPECT_EQ(Count("Price"), 0U) << "sold out";
  EXPECT_EQ(Count("gotoShop"), 0U);

  offer->CollectedCount = 0;
  Close();
  Open("A2_04");
  hands_.Tap("Price");
  EXPECT_EQ(Gems(), 1);
  EXPECT_EQ(things_.size(), 2U) << "the player has too few gems";
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::MergePurchaseDialog)) << "the store opens";
  UIExtension::CloseUIForm<CollectionInfoDialog>();
  hands_.Wait(0.6);
  Open("A2_04");
  hands_.Tap("Price");
  hands_.Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm<CollectionInfoDialog>()) << "the page would cover the gems in the store";
}

TEST_F(CollectionTest, ItemsSoldOutInTheStoreAboveThePageLoseTheirPrice) {
  const DailyOffer offer = std::make_shared<DailyOffersItemModel>(
      DailyOffersItemModel{.MergeItemId = "A2_06", .Price = 9, .TotalCount = 1, ._type = "3"});
  Shop().Model().DailyOffers = {offer};
  User().Model().DiamondCount = 0;
  Open("A2_04");
  hands_.Tap("Price");
  hands_.Wait(0.5);
  DailyOffers::Give(*offer);
  UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
  hands_.Wait(0.6);
  EXPECT_TRUE(UIExtension::HasUIForm<CollectionInfoDialog>());
  EXPECT_EQ(Count("Price"), 0U);
}

TEST_F(CollectionTest, AGuideCanOfferOneItemForFree) {
  const DailyOffer offer = std::make_shared<DailyOffersItemModel>(
      DailyOffersItemModel{.MergeItemId = "A2_06", .Price = 9, .TotalCount = 2, ._type = "3"});
  Shop().Model().DailyOffers = {offer};
  User().Model().DiamondCount = 9;
  Open("A2_04");
  CollectionInfoDialog& page = *UIExtension::GetUIForm<CollectionInfoDialog>();
  EXPECT_EQ(page.OfferPresent("A2_07"), nullptr) << "not on sale";
  ASSERT_TRUE(page.OfferPresent("A2_06"));
  EXPECT_EQ(Count("Free"), 1U);
  hands_.Tap("Price");
  EXPECT_FALSE(page.HasPresent());
  EXPECT_EQ(Gems(), 9);
  hands_.Wait(0.5);
  hands_.Tap("Price");
  EXPECT_EQ(Gems(), 0) << "only one piece is free";
  EXPECT_THAT(things_, ElementsAre("A2_06", "A2_06"));
}

}  // namespace
}  // namespace game
