#include <gmock/gmock.h>

#include "content/BuiltContent.h"
#include "framework/data/TableClasses.h"
#include "game/data/Tables.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/EventRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/PassRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/data/rows/StartRows.h"
#include "game/data/rows/StoryRows.h"

namespace game {
namespace {

/// "3,10;A1_01,1": what is given, and how often.
template <class Row>
void ExpectRewards(std::string Row::*column) {
  for (const Row* row : Built<Row>().All()) {
    for (const std::string& entry : Named(row->*column, ';')) {
      const std::vector<std::string> parts = engine::Split(entry, ',');
      EXPECT_TRUE(parts.size() == 2 && IsReward(parts[0]) && engine::ParseOr(parts[1], 0) > 0)
          << engine::TypeName(*row) << " " << row->Id << ": " << entry;
    }
  }
}

bool IsThingOrPool(const std::string& name) {
  return IsThing(name) || (name.size() == 3 && name[1] == '_');
}

}  // namespace

TEST(TableNames, EveryTableLoads) {
  RegisterTables();
  for (const framework::TableClass& rows : framework::TableClasses::Instance().All()) {
    const std::string name = rows.name.substr(std::string_view("VXGame.DR").size());
    const auto table = rows.make(name);
    ASSERT_NO_THROW(table->ReadBinary(ReadBuilt("DataTables/" + name + ".bytes"))) << name;
  }
}

TEST(TableNames, ThingsExist) {
  ExpectNames(&DRMergeBox::ConfigId, IsThing);
  ExpectNames(&DRMergeBox::CreatedItems, IsThingOrPool);
  ExpectNames(&DRMergeBox::OrderLimitedItems, IsThing);
  ExpectNames(&DRMergeBox::Delete, IsThing);
  ExpectNames(&DRMergeBox::StopImproveItems, IsThing);
  ExpectNames(&DRMergeOrder::RewardItemsStr, IsThing);
  ExpectNames(&DRMergeOrder::OrderOpenItem, IsThing);
  ExpectNames(&DRMergeCollection::ItemID, IsThing);
  ExpectNames(&DRMergeCollection::PageId, IsThing);
  ExpectNames(&DRMergeProcessor::ConfigId, IsThing);
  ExpectNames(&DRMergeProcessor::ProcessedConfigId, IsThing);
  ExpectNames(&DRMergeFloatGift::ConfigId, IsThing);
  ExpectNames(&DRLuckyWheel::ConfigId, IsThing);
  ExpectNames(&DRMergeDailyBouns::BounsItem, IsThing);
  ExpectNames(&DRMergePurchaseItem::MergeItems, IsThing);
  ExpectNames(&DRDailyOfferConfig::ItemID, IsThing);
  ExpectNames(&DRActivitySkiExp::ConfigId, IsThing);
  ExpectNames(&DRTaskList::OtherCost, IsThing);
}

TEST(TableNames, ThingsAndOrdersOfTheRulesExist) {
  constexpr int kFirstOrder = 100001, kLastOrder = 199999;
  for (const DRCommonConfig* rule : Built<DRCommonConfig>().All()) {
    for (const std::string& entry : Named(rule->Data)) {
      const std::string name = entry.substr(0, entry.find('-'));
      const int order = engine::ParseOr(name, 0);
      EXPECT_TRUE(name.find('_') == name.npos || IsThing(name)) << rule->Id << ": " << name;
      EXPECT_TRUE(order < kFirstOrder || order > kLastOrder || Built<DRMergeOrder>().Has(order)) << rule->Id;
    }
  }
}

TEST(TableNames, RewardsExistAndAreCounted) {
  ExpectNames(&DRTaskList::OtherBounds, IsReward);
  ExpectNames(&DRMergeLevel::OtherReward, IsReward);
  ExpectNames(&DRGamepassRewardExp::FreeItemId, IsReward);
  ExpectNames(&DRGamepassRewardExp::PayItemId, IsReward);
  ExpectNames(&DRLevelPassConfig::FreeItemId, IsReward);
  ExpectNames(&DRLevelPassConfig::PayItemId, IsReward);
  ExpectNames(&DREndlessGift::RewardType, IsReward);
  ExpectNames(&DRGamepassTaskExp::Reward, IsReward);
  ExpectNames(&DRMergeCoinExp::Reward_1, IsReward);
  ExpectRewards(&DRMergeStoryReward::Reward);
  ExpectRewards(&DRMBranchStory::Reward);
  ExpectRewards(&DRMBranchStory::NeedItemString);
  ExpectRewards(&DRMergeOrder::LimitTimeReward);

  ExpectPairs(&DRMergeBox::CreatedItems, &DRMergeBox::CreatedItemsWeight);
  ExpectPairs(&DRMergeBox::ImproveCreatedItems, &DRMergeBox::ImproveCreatedItemsWeight);
  ExpectPairs(&DRMergeOrder::RewardItemsStr, &DRMergeOrder::RewardItemsNum);
  ExpectPairs(&DRTaskList::OtherCost, &DRTaskList::OtherCostNum);
  ExpectPairs(&DRTaskList::OtherBounds, &DRTaskList::OtherBoundNum);
  ExpectPairs(&DRMergeLevel::OtherReward, &DRMergeLevel::OtherRewardNum);
  ExpectPairs(&DRGamepassTaskExp::Reward, &DRGamepassTaskExp::RewardNum);
  ExpectPairs(&DRLevelPassConfig::FreeItemId, &DRLevelPassConfig::FreeItemNum);
  ExpectPairs(&DRLevelPassConfig::PayItemId, &DRLevelPassConfig::PayItemNum);
  ExpectPairs(&DREndlessGift::RewardType, &DREndlessGift::RewardNum);
  for (const DRDailyOfferConfig* offer : Built<DRDailyOfferConfig>().All()) {
    EXPECT_EQ(Named(offer->ItemID).size(), Named(offer->Price, '_').size()) << offer->Id;
  }
}

TEST(TableNames, TextsExist) {
  ExpectNames(&DRMergeItem::Name, IsText);
  ExpectNames(&DRMergeItem::Description, IsText);
  ExpectNames(&DRCharactersBubble::BubbleString1, IsText);
  ExpectNames(&DRCharactersBubble::BubbleString3, IsText);
  ExpectNames(&DRMergePurchaseItem::More, IsText);
  ExpectNames(&DRDinnerSkin::Title, IsText);
  ExpectTexts(&DRMergeCollection::PageLocalID);
  ExpectTexts(&DRMergeCollection::AreaLocalID);
  ExpectTexts(&DRMergePurchaseItem::ProductNameLocalID);
  ExpectTexts(&DRMergeOrderGuess::Title);
  ExpectTexts(&DRMergeOrderGuess::Hint);
  ExpectTexts(&DRTaskList::NameLocalID);
  ExpectTexts(&DRTaskList::TaskFeedBackLocalID0);
  ExpectTexts(&DRCharacterDirSys::ChapterTitleLocalID);
  ExpectTexts(&DRMBranchStory::ChapterTitleLocalID);
  ExpectTexts(&DRMBranchStoryBatch::BatchName);
  ExpectTexts(&DRMergeMemoryConfig::NameTextID);
  ExpectTexts(&DRSpecialTaskSkin::TitleLocalID);
  ExpectTexts(&DRSpecialClickTaskSkin::DialogTitleLocalId);
}

TEST(TableNames, PicturesExist) {
  const auto isItemPicture = [](const std::string& name) { return IsPicture("item/" + name); };
  ExpectNames(&DRMergeItem::IconId, isItemPicture);
  ExpectNames(&DRLuckyWheel::RewardIcon, isItemPicture);
  ExpectNames(&DRMergeOrder::HeadIcon, IsPicture);
  ExpectNames(&DRMergeResource::Icon, IsPicture);
  ExpectNames(&DRMergeMemoryConfig::BigImage, IsPicture);
  ExpectNames(&DRMergeCatResource::EnterIcon, IsPicture);
  ExpectNames(&DRMergePurchaseItem::PackBigPic, IsPicture);
  ExpectNames(&DRMergePurchaseItem::PackIconPic, IsPicture);
  ExpectNames(&DRTaskList::SpriteName, IsPicture);
  ExpectNames(&DRSkinList::SpriteName, IsPicture);
  ExpectNames(&DRWardrobe::SpriteName, IsPicture);
  ExpectNames(&DRCharmReward::SpriteName, IsPicture);
  ExpectNames(&DRDinnerSkin::SpriteName, IsPicture);
  ExpectNames(&DRSpecialTaskSkin::SpriteName, IsPicture);
  ExpectNames(&DRSpecialClickTaskSkin::SpriteName, IsPicture);
  ExpectNames(&DRCharacters::CharacDirSysIcon, IsPicture);
  ExpectNames(&DRCharacters::HomeBgSprite, IsPicture);
  ExpectNames(&DRCharacterDirSys::ChapterIcon, IsPicture);
  ExpectNames(&DRMBranchStory::ChapterIcon, IsPicture);
  ExpectNames(&DRMBranchStoryBatch::OrderIcon, IsPicture);

  ExpectNames(&DRSkinList::SkinPath, IsSkin);
  ExpectNames(&DRWardrobe::SkinPathStory, IsSkin);
  ExpectNames(&DRCharacters::BaseEmptySkin, IsSkin);
}

TEST(TableNames, FormsScenesAndSoundsExist) {
  const std::string assets = ReadBuilt("DataTables/AssetTable.xml");
  for (const DRUIForm* form : Built<DRUIForm>().All()) {
    EXPECT_NE(assets.find("AID=\"" + std::to_string(form->Id) + "\" NWE=\"" + form->AssetName + "\""), assets.npos)
        << form->Id;
  }
  for (const DRMergePurchaseItem* pack : Built<DRMergePurchaseItem>().All()) {
    const size_t mark = pack->PrefabName.find('#');
    if (mark == std::string::npos) continue;
    const DRUIForm* form = Built<DRUIForm>().Get(engine::ParseOr(pack->PrefabName.substr(mark + 1), 0));
    EXPECT_TRUE(form && form->AssetName == pack->PrefabName.substr(0, mark)) << pack->PrefabName;
  }
  for (const DRScene* scene : Built<DRScene>().All()) {
    EXPECT_TRUE(Built<DRSound>().Has(scene->BackgroundMusicId)) << scene->Id;
  }
  for (const DRTaskList* task : Built<DRTaskList>().All()) {
    EXPECT_TRUE(task->TaskSound == 0 || Built<DRSound>().Has(task->TaskSound)) << task->Id;
  }
}

}  // namespace game
