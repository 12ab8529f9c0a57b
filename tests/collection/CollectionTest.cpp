#include "collection/CollectionTest.h"

#include "board/NewItem.h"
#include "framework/Error.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/offers/DailyOffers.h"

namespace game {
namespace {

using testing::ElementsAre;

MergeItemModel CellWith(const std::string& configId, bool movable = true, bool blocked = false) {
  MergeItemModel cell;
  cell.itemStatus = New(configId);
  cell.itemStatus->itemMoveable = movable;
  cell.blocked = blocked;
  return cell;
}

// Makes this the only offer of the day.
DailyOffer PutOnSale(const char* configId, int price, int count) {
  const DailyOffer offer = std::make_shared<DailyOffersItemModel>(
      DailyOffersItemModel{.MergeItemId = configId, .Price = price, .TotalCount = count, ._type = "3"});
  Shop().Model().DailyOffers = {offer};
  return offer;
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

TEST_F(CollectionTest, NamesTheBoxThatGivesAnItem) {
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
                 {"J2_03", "J1_01"},
                 {"L3_02", "L1_01"},
                 {"BRA2_02", "BRA1_01"},
                 {"A1_02", ""},
                 {"CAT_02", ""}});
  Discoveries().SetMergeCollItemState("A1_01", State::Unlock);
  Discoveries().SetMergeCollItemState("A1_03", State::Unlock);
  Discoveries().SetMergeCollItemState("A1_04", State::Gift);
  expectSources({{"A2_04", "A1_03"}, {"A3_01", "A1_03"}, {"B2_01", "B1_01"}});
}

TEST_F(CollectionTest, RowsAreFoundByPageAreaAndItem) {
  EXPECT_EQ(Book().GetItem("A1_02", false), nullptr) << "a box";
  ASSERT_TRUE(Book().GetItem("A1_02"));
  EXPECT_EQ(Book().GetItem(1, 2, "A2_03").ItemID, "A2_03");
  EXPECT_THROW(Book().GetItem(1, 1, "A2_03"), framework::Error);
  EXPECT_EQ(Book().GetPageName(1), "Picnic");
  EXPECT_EQ(Book().GetPageName(18), "");
  EXPECT_EQ(Book().GetTopSum(), 16);
  EXPECT_EQ(Book().Collections().back()->PageOrder, 16);
  EXPECT_EQ(Book().GetIndexInItemsLink("A2_03"), 2);
  EXPECT_THAT(complaints_, testing::IsEmpty());
  EXPECT_EQ(Book().GetIndexInItemsLink("NPA_01"), 0);
  EXPECT_FALSE(complaints_.empty()) << "wrapped items are in no chain";
}

TEST_F(CollectionTest, EachItemPageShowsTheRightSections) {
  struct Page {
    const char* item;
    const char* group;
    size_t chain, source, gives, adds, prizes, fromNowhere;
  };
  constexpr const char *kNormal = "NormalCon", *kInfo = "InfoCon", *kHat = "MagicalHat", *kTreasure = "TreasureBox";
  constexpr Page kPages[] = {
      {"A2_04", kNormal, 15, 1, 0, 0, 0, 0}, {"A1_07", kNormal, 8, 0, 1, 1, 0, 0},
      {"A1_08", kNormal, 8, 0, 1, 0, 0, 0},  {"W2_06", kNormal, 6, 1, 1, 0, 0, 0},
      {"I1_01", kNormal, 3, 0, 1, 0, 0, 0},  {"I3_01", kNormal, 0, 0, 1, 0, 0, 0},
      {"H2_03", kNormal, 6, 1, 0, 0, 0, 0},  {"L2_02", kNormal, 4, 1, 0, 0, 0, 0},
      {"CAT_02", kNormal, 7, 0, 0, 0, 0, 1}, {"O1_02", kTreasure, 3, 0, 0, 0, 1, 0},
      {"M1_01", kHat, 2, 0, 0, 0, 0, 0},     {"P1_01", kInfo, 0, 0, 0, 0, 0, 0},
  };
  for (const Page& page : kPages) {
    SCOPED_TRACE(page.item);
    Open(page.item);
    for (const char* group : {kNormal, kInfo, kHat, kTreasure}) EXPECT_EQ(Count(group), group == page.group);
    EXPECT_EQ(Count("ChainCell"), page.chain);
    EXPECT_EQ(Count("Source"), page.source);
    EXPECT_EQ(Count("Gives"), page.gives);
    EXPECT_EQ(Count("NextLevel"), page.adds);
    EXPECT_EQ(Count("TreasureItemContent"), page.prizes);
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
  EXPECT_EQ(TextOf("Level"), "Level 4");
  hands_.Tap("SourceTip");
  EXPECT_EQ(TextOf("Title"), "Picnic Boxes") << "the page about the box";
}

TEST_F(CollectionTest, TreasureBoxPagesListTheirContents) {
  const MergeItemModel cell = CellWith("O1_03");
  cell.itemStatus->treasureItems = {"A2_05", "A2_06", "A3_03", "B2_07"};  // as if an update had added one more
  cell.itemStatus->boxLifeDamage = 3;
  Book().OpenCollectionInfoDialog(*cell.itemStatus, ItemInfoSource::BottomUi);
  hands_.Wait(0.5);
  EXPECT_EQ(TextOf("ChessCount"), "Uses left: 5");
  std::vector<std::string> chances;
  for (const engine::VisibleObject& word : engine::FindVisible("Word"))
    chances.push_back(word.object->Get<engine::Label>()->Text());
  EXPECT_THAT(chances, ElementsAre("30%", "20%", "20%", "15%", "15%"));
  EXPECT_EQ(cell.itemStatus->treasureItems.size(), 5U) << "the page has settled the box's contents";
}

TEST_F(CollectionTest, ItemsOnSaleCanBeBoughtFromThePage) {
  constexpr int kPrice = 9;
  const DailyOffer offer = PutOnSale("A2_06", kPrice, 2);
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
  EXPECT_TRUE(UIExtension::HasUIForm<CollectionInfoDialog>());
  EXPECT_EQ(things_.size(), 2U);
}

TEST_F(CollectionTest, PagesOfSpecialBoxesShowNoPrices) {
  PutOnSale("O1_01", 12, 5);
  Open("O1_01");
  EXPECT_EQ(Count("ChainCell"), 3U);
  EXPECT_EQ(Count("Price"), 0U) << "nothing can be bought here";
}

TEST_F(CollectionTest, ItemsSoldOutInTheStoreAboveThePageLoseTheirPrice) {
  const DailyOffer offer = PutOnSale("A2_06", 9, 1);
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
  const DailyOffer offer = PutOnSale("A2_06", 9, 2);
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
