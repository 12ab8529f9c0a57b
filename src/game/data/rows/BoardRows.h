#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "framework/data/Columns.h"

namespace game {

/// One level of one item chain.
struct DRMergeItem {
  /// Items that this table doesn't list disappear from the player's board.
  static constexpr bool kNeedsRows = true;
  FIELDS((int, Id), (std::string, ConfigId), (std::string, UIIconId), (std::string, BigType), (int, IsPreOrder),
         (std::string, IsNewDesUI), (std::string, IconId), (int, ItemType), (int, Level), (int, Price),
         (std::string, Data), (bool, ForSale), (int, DiamondPrice), (int, PurchasePrice), (bool, Rare),
         (bool, IsPuablic), (int, Weight), (float, DiamondCoefficient), (std::string, Name), (std::string, Description),
         (std::string, BubbleRate), (float, BubbleRateP1), (float, BubbleRateP2), (float, BubbleRateP3),
         (float, BubbleRateP4), (int, BubbleCD), (std::string, BubbleCoin), (std::string, BubbleReward),
         (int, IsUpload))
  COLUMN_GROUP(float, BubbleRateP)
  AMOUNTS(DiamondPrice, PurchasePrice)
};

/// One level of a box that produces items.
struct DRMergeBox {
  FIELDS((int, Id), (std::string, ConfigId), (int, IsAuto), (int, EnergyDouble), (std::string, ImproveOrderID),
         (std::string, ImproveCreatedItems), (std::vector<int>, ImproveCreatedItemsWeight),
         (std::string, StopImproveItems), (std::string, CreatedItemsBySequence), (int, LimitedLevel),
         (std::string, CreatedItems), (std::vector<int>, CreatedItemsWeight), (std::string, GuaranteedCount),
         (std::string, OrderLimitedItems), (int, Life), (bool, Lightning), (int, CostEnergy), (int, ClickCD),
         (std::vector<int>, CDTime), (std::vector<int>, SkipCDDiamond), (std::string, Delete), (float, V2_01),
         (float, V2_02), (float, V2_03), (float, V2_04), (float, V2_05), (float, V2_06), (float, V2_07), (float, V2_08),
         (float, V2_09), (float, V2_10), (float, V2_11), (float, V2_12), (float, V2_13), (float, V2_14), (float, V2_15),
         (float, V3_01), (float, V3_02), (float, V3_03), (float, V3_04), (float, V3_05), (float, V3_06), (float, V3_07),
         (float, V3_08), (float, V4_01), (float, V4_02), (float, V4_03), (float, V4_04), (float, V4_05), (float, V4_06),
         (float, V4_07), (float, V4_08), (float, A1_01), (float, A1_02), (float, A1_03), (float, A1_04), (float, A1_05),
         (float, A1_06), (float, A1_07), (float, A1_08), (float, A1_09), (float, A1_10), (float, A1_11), (float, A2_01),
         (float, A2_02), (float, A2_03), (float, A2_04), (float, A2_05), (float, A2_06))
  COLUMN_GROUP(float, V2_)
  COLUMN_GROUP(float, V3_)
  COLUMN_GROUP(float, V4_)
  COLUMN_GROUP(float, A1_)
  COLUMN_GROUP(float, A2_)
  AMOUNTS(CostEnergy, SkipCDDiamond)
};

/// How often orders ask for a box's rare items.
struct DRMBoxRareItemWeight {
  FIELDS((int, Id), (int, ItemType), (int, Normal), (int, Rare), (float, RareUp), (float, RareDown), (int, RareMax),
         (int, RareMin), (std::string, Adjust))
};

/// How a count changes the chance of bubbles.
struct DRMergeBubble {
  FIELDS((int, Id), (int, Type), (int, Num), (float, Value))
};

/// An entry of the collection book.
struct DRMergeCollection {
  FIELDS((int, Id), (std::string, PageId), (int, PageOrder), (std::string, PageName), (int, PageLocalID),
         (int, AreaOrder), (std::string, AreaName), (int, AreaLocalID), (std::string, ItemID), (int, Reward),
         (int, Type), (std::string, CreateItems), (int, InfoDescId))
  AMOUNTS(Reward)
};

/// An item that turns into another after some time.
struct DRMergeProcessor {
  FIELDS((int, Id), (std::string, ConfigId), (std::string, ProcessedConfigId), (int, ProcessTime))
};

/// The icon of a resource by its amount.
struct DRMergeResource {
  FIELDS((int, Id), (int, Type), (std::string, Num), (std::string, Icon))
};

/// A picture of the branch stories' album.
struct DRMergeMemoryConfig {
  FIELDS((int, Id), (std::string, SmallImage), (std::string, BigImage), (int, BatchId), (int, NameTextID),
         (std::string, Name))
};

/// After how many story boxes the story item for a task is guaranteed.
struct DRMergePlotItemLimit {
  FIELDS((int, Id), (int, TaskID), (int, PlotBoxLimit))
};

/// A possible gift of the balloon.
struct DRMergeFloatGift {
  FIELDS((int, Id), (int, ExpId), (std::string, ConfigId), (int, Sum), (int, RandomNum))
  AMOUNTS(Sum)
};

/// An item that the server can grant for match-three levels.
struct DRItem {
  FIELDS((int, Id), (std::string, IdServer), (int, Type), (int, Priority), (int, Group), (std::string, IconM),
         (int, Style))
};

/// A gift of such items.
struct DRItemCollection {
  FIELDS((int, Id), (int, Type), (std::string, Icon))
};

/// Where the heroine stands in a chapter.
struct DRInitPos {
  FIELDS((int, Id), (engine::Vec3, InitPos), (engine::Vec3, CharactPos), (engine::Vec3, CharactScale))
};

/// Where a task's two effects appear on the home page.
struct DREffectPos {
  FIELDS((int, Id), (int, IsGirl), (engine::Vec3, EffectPosL), (engine::Vec3, EffectPosR))
};

}  // namespace game
