#include "game/data/Tables.h"

#include "framework/data/TableClasses.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/EventRows.h"
#include "game/data/rows/MatchRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/PassRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/data/rows/StartRows.h"
#include "game/data/rows/StoryRows.h"

namespace game {
namespace {

constexpr std::string_view kPrefix = ".DR";

}  // namespace

void RegisterTables() {
  framework::TableClasses& classes = framework::TableClasses::Instance();
  if (!classes.All().empty()) return;
  classes.Add<DRScene, DRUIForm, DRSound, DRTaskList, DRSkinList, DRABExperience, DRCharacters, DRDinnerSkin,
              DRPumkinSkin, DRCharacterDirSys, DRItem, DRItemCollection, DRSpecialTaskSkin, DRSpecialTaskSpine,
              DRSpecialClickTaskSkin, DRCollectItemTask, DRCollectItemTaskReward, DRStoryTaskDB, DRStoryLine,
              DRWardrobe, DRCharmReward, DRCharactersBubble, DRMergeItem, DRMergeBox, DRMergeOrder, DRMergeOrderGuess,
              DRMergeCollection, DRMergeLevel, DROrderDailyChallenge, DRLuckyWheel, DRMergeDailyBouns, DRPurchaseItem,
              DRMergeFloatGift, DRTinyOrderReward, DRBranchPlot, DREndlessGift, DRInitPos, DREffectPos,
              DRLevelPassConfig, DRLevelPassPayPackConfig, DRBoutiqueDayConfig, DRMergeProcessor, DRDailyOfferConfig,
              DRCommonConfig, DRPurchaseItemIAP, DRMergeCatChess, DRMergeCatExp, DRMergeCatResource, DRMergeRFM,
              DRMergePurchaseItem, DRGamepassTask, DRGamepassReward, DRMergeResource, DRMergeCoinExp, DRMergeCoinAI,
              DRActivitySkiChess, DRActivitySkiExp, DRActivitySpringChess, DRActivitySpringExp, DRMergePlotItemLimit,
              DRMOrderLevelWeight, DRMOrderBoxWeight, DRMOrderNewRFM, DRMBoxRareItemWeight, DRGamepassRewardExp,
              DRGamepassTaskExp, DRGamepassLevelReward, DRMBranchStory, DRMBranchStoryBatch, DRMergeBubble,
              DRMergeOrderFormu, DRMergeMemoryConfig, DRMergeStoryReward, DRMatchLevel>(std::string(kRowClassSpace));
}

std::string RowClassOf(std::string_view table) {
  return std::string(kRowClassSpace).append(kPrefix).append(table);
}

std::vector<std::string_view> DataTableNames() {
  std::vector<std::string_view> names;
  for (const framework::TableClass& rows : framework::TableClasses::Instance().All()) {
    names.push_back(std::string_view(rows.name).substr(kRowClassSpace.size() + kPrefix.size()));
  }
  return names;
}

}  // namespace game
