#include <gmock/gmock.h>

#include <map>

#include "content/BuiltContent.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/StartRows.h"
#include "game/data/rows/StoryRows.h"

namespace game {
namespace {

constexpr int kFirstBox = 1, kLastBox = 98;
constexpr auto kToolRoll = "L1_01";

std::string ChainOf(const std::string& thing) {
  return thing.substr(0, thing.rfind('_'));
}

/// The box chains that stand on the counter of a new player.
std::set<std::string> BoxesAtFirst() {
  std::map<int, std::string> chains;
  for (const DRMergeItem* item : Built<DRMergeItem>().All()) chains[item->ItemType] = ChainOf(item->ConfigId);
  std::set<std::string> boxes;
  const engine::Json board = ReadBuiltJson("MergeGame/Config/MergeInitConfig.json");
  for (const engine::Json& cell : board.at("items")) {
    const engine::Json& item = cell.at("itemStatus");
    const int type = item.at("itemType");
    if (type >= kFirstBox && type <= kLastBox && item.at("itemMoveable")) boxes.insert(chains[type]);
  }
  return boxes;
}

/// Which box chain gives the things of a chain.
std::map<std::string, std::string> Givers() {
  std::map<std::string, std::string> givers;
  for (const DRMergeBox* box : Built<DRMergeBox>().All()) {
    if (box->CostEnergy == 0) continue;
    for (const std::string& thing : Named(box->CreatedItems))
      givers.try_emplace(ChainOf(thing), ChainOf(box->ConfigId));
  }
  return givers;
}

/// What orders pay for an average tap on the box.
double ValueOfTap(const DRMergeBox& box) {
  const std::vector<std::string> things = Named(box.CreatedItems);
  double value = 0, tickets = 0;
  for (size_t i = 0; i < things.size(); ++i) {
    const DRMergeItem* item = Built<DRMergeItem>().First([&](auto& row) { return row.ConfigId == things[i]; });
    value += box.CreatedItemsWeight[i] * (item->Rare ? box.GetV3_(item->Level) : box.GetV2_(item->Level));
    tickets += box.CreatedItemsWeight[i];
  }
  return value / tickets;
}

struct Chapter {
  int id;
  std::vector<std::vector<int>> sections;
};
std::vector<Chapter> Chapters() {
  std::vector<Chapter> chapters;
  for (const DRStoryTaskDB* row : Built<DRStoryTaskDB>().All()) {
    Chapter& chapter = chapters.emplace_back(Chapter{row->Id, {}});
    const engine::Json file = ReadBuiltJson("DataTables/" + row->ChapterFilePath);
    for (const engine::Json& section : file.at("sections")) {
      std::vector<int>& tasks = chapter.sections.emplace_back();
      for (const engine::Json& task : section.at("list")) tasks.push_back(task.at("taskId"));
    }
  }
  return chapters;
}

}  // namespace

TEST(Progress, OrdersAskOnlyForWhatEarlierOnesMadePossible) {
  constexpr int kFirstOrder = 100001;
  std::set<std::string> owned = BoxesAtFirst();
  const std::map<std::string, std::string> givers = Givers();
  int asked = 0;
  for (const DRMergeOrder* order : Built<DRMergeOrder>().All()) {
    if (order->OrderId < kFirstOrder) continue;
    if (order->NeedItemsStr != "auto") {
      for (const std::string& need : Named(order->NeedItemsStr)) {
        ASSERT_TRUE(givers.contains(ChainOf(need))) << order->OrderId << ": no box gives " << need;
        EXPECT_TRUE(owned.contains(givers.at(ChainOf(need)))) << order->OrderId << " asks too early for " << need;
        ++asked;
      }
    }
    for (const std::string& item : Named(order->RewardItemsStr)) owned.insert(ChainOf(item));
  }
  EXPECT_GT(asked, 60);
}

TEST(Progress, ConditionsOfOrdersNameEarlierOnes) {
  const auto& orders = Built<DRMergeOrder>();
  for (const DRMergeOrder* order : orders.All()) {
    for (const std::string& id : Named(order->PreOrders, '&')) {
      const int earlier = engine::ParseOr(id, 0);
      EXPECT_TRUE(orders.Has(earlier) && earlier < order->Id) << order->Id << " waits for " << id;
    }
  }
}

TEST(Progress, MergingPaysOff) {
  constexpr auto kCurrency = "4", kCatFood = "8";
  const auto& items = Built<DRMergeItem>().All();
  for (size_t i = 1; i < items.size(); ++i) {
    const DRMergeItem &one = *items[i - 1], &merged = *items[i];
    if (one.ItemType != merged.ItemType || (one.BigType != kCurrency && one.BigType != kCatFood)) continue;
    EXPECT_GT(merged.Price, 2 * one.Price) << merged.ConfigId;
  }
  const DRMergeBox* before = nullptr;
  for (const DRMergeBox* box : Built<DRMergeBox>().All()) {
    if (box->V2_01 == 0) continue;
    if (before && ChainOf(before->ConfigId) == ChainOf(box->ConfigId)) {
      EXPECT_GT(ValueOfTap(*box), ValueOfTap(*before)) << box->ConfigId;
    }
    before = box;
  }
}

TEST(Progress, ChaptersHoldEveryTaskOnce) {
  std::vector<int> tasks, rows;
  for (const Chapter& chapter : Chapters()) {
    for (const auto& section : chapter.sections) tasks.insert(tasks.end(), section.begin(), section.end());
  }
  for (const DRTaskList* task : Built<DRTaskList>().All()) rows.push_back(task->Id);
  EXPECT_THAT(tasks, testing::UnorderedElementsAreArray(rows));
}

TEST(Progress, ToolsComeFromRollsOfTheSameSection) {
  for (const Chapter& chapter : Chapters()) {
    for (const auto& section : chapter.sections) {
      bool paid = false;
      for (const int id : section) {
        const DRTaskList& task = *Built<DRTaskList>().Get(id);
        EXPECT_TRUE(Named(task.OtherCost).empty() || paid) << "nothing before task " << id << " pays a tool roll";
        paid |= task.OtherBounds.find(kToolRoll) != std::string::npos;
      }
    }
  }
}

TEST(Progress, LooksOfTasksAreOfferedAndJoinTheWardrobe) {
  constexpr int kChoice = 0, kFace = 1;
  for (const DRTaskList* task : Built<DRTaskList>().All()) {
    if (task->TaskType != kChoice) continue;
    for (const int look : task->SkinsArr) {
      EXPECT_TRUE(Built<DRSkinList>().Has(look)) << look;
      EXPECT_TRUE(task->SceneType > kFace || Built<DRWardrobe>().Has(look)) << look;
    }
  }
  for (const DRCharmReward* reward : Built<DRCharmReward>().All()) {
    for (const int look : reward->Skin) EXPECT_TRUE(Built<DRWardrobe>().Has(look)) << reward->Id << ": " << look;
  }
}

TEST(Progress, FeaturesAreOnWithoutAServer) {
  std::set<std::string> on;
  for (const DRABExperience* row : Built<DRABExperience>().All()) {
    if (row->OffLineAndroid == 1 && row->OffLineiOS == 1) on.insert(row->Div);
  }
  EXPECT_THAT(on, testing::IsSupersetOf({"div_wardrobe_1208", "div_task_progress_ui_0822", "div_exp_ski",
                                         "div_piggy_bank", "div_exp_coinActivity"}));
}

}  // namespace game
