/*
 * Declares the row types for chapters, side stories, characters and merge levels, as data without
 * methods. COLUMN_GROUP gives the common type and name prefix of numbered columns, which are still
 * listed singly in FIELDS. AMOUNTS repeats names from FIELDS, and these may be text as well as
 * numbers. Rows refer to other things by numeric ids or text paths, not by pointers, so nothing
 * here checks that a target exists.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "framework/data/Columns.h"

namespace game {

/// An order in which the chapters are played.
struct DRStoryLine {
  FIELDS((int, Id), (std::string, StoryLine), (std::string, ExpDiv), (int, KeyValue))
};

/// A chapter of the main story.
struct DRStoryTaskDB {
  FIELDS((int, Id), (std::string, ChapterFilePath), (std::string, StoryAssetsPath), (int, LineID), (int, LineSequence))
};

/// A chapter's card in the catalogue.
struct DRCharacterDirSys {
  FIELDS((int, Id), (int, CharacterID), (int, CharacterType), (std::string, ChapterTitle), (int, ChapterTitleLocalID),
         (std::string, ChapterIcon), (int, ChapterStage), (int, CharacterSort), (int, UnlockCharacterID))
};

/// A person who can be dressed.
struct DRCharacters {
  // Code has to use the names exactly as spelled: DressUpCamreraPos and WardrobeCamreraPos are
  // written differently from MakeUpCameraPos. IsFemale and IsHuman are ints, not bools.
  FIELDS((int, Id), (int, PrefabID), (int, Wardrobe), (std::string, PrefabPath), (std::string, BasePutUpHandSkin),
         (std::string, BaseEmptySkin), (std::string, HomeBgSprite), (int, IsFemale), (int, SceneType), (int, IsHuman),
         (int, HasOwnFinishAnimation), (std::string, CharacDirSysIcon), (std::string, CharacDirSysName),
         (engine::Vec3, PrefabScale), (engine::Vec3, PrefabPos), (engine::Vec3, ChapterFinishPosition),
         (engine::Vec3, ChapterFinishScale), (engine::Vec3, DressUpCamreraPos), (engine::Vec3, MakeUpCameraPos),
         (float, DressUpBgScale), (float, MakeUpBgScale), (engine::Vec3, StarParticlePos),
         (engine::Vec3, EndParticlePos), (engine::Vec3, WardrobeCamreraPos), (std::string, OutlinePicture))
};

/// Lines that a character says in the wardrobe.
struct DRCharactersBubble {
  // The two groups run in parallel from 1 to 3: BubbleString2 shares its number with BubbleRate2.
  // A fourth line would need a column in both.
  FIELDS((int, Id), (std::string, BubbleString1), (std::string, BubbleString2), (std::string, BubbleString3),
         (std::string, Sprite), (int, BubbleRate1), (int, BubbleRate2), (int, BubbleRate3))
  COLUMN_GROUP(std::string, BubbleString)
  COLUMN_GROUP(int, BubbleRate)
};

/// A chapter of a side story.
struct DRMBranchStory {
  // NeedItemString, Reward and their CPP twins are text, and all four are amounts as a whole,
  // since no separate count column stands beside them.
  FIELDS((int, Id), (int, Section), (int, BatchId), (int, UnlockLevel), (int, UnlockLevel_exp),
         (std::string, NeedItemString), (std::string, NeedItemStringCPP), (std::string, Reward),
         (std::string, RewardCPP), (std::string, ChapterFilePath), (std::string, StoryAssetsPath),
         (std::string, ChapterTitle), (int, ChapterTitleLocalID), (std::string, ChapterIcon), (int, Memory))
  AMOUNTS(NeedItemString, NeedItemStringCPP, Reward, RewardCPP)
};

/// Side stories that unlock together.
struct DRMBranchStoryBatch {
  // BatchName and Des are numbers, unlike the images and icons, which are text.
  FIELDS((int, Id), (int, ForecastLevel), (int, UnlockLevel), (std::string, MemoryTabImage), (int, BatchName),
         (std::string, MainIcon), (std::string, OrderIcon), (std::string, Image), (int, Des))
};

/// A plot inserted into a chapter.
struct DRBranchPlot {
  // InsertTime, TaskNum and RewardNum are lists of ints, so one row can hold several values in
  // each.
  FIELDS((int, Id), (int, MainPlotId), (std::vector<int>, InsertTime), (std::string, StoryAssetPath),
         (int, PopTitleLocalId), (int, PopDesLocalId), (std::string, PopBanner), (std::string, TaskType),
         (std::vector<int>, TaskNum), (std::string, RewardType), (std::vector<int>, RewardNum))
};

/// A task of a chapter.
struct DRTaskList {
  // The numbering differs between the groups: AnimationSkinPath starts without a number and goes
  // on with 2 and 3, while both feedback groups run from 0 to 3. The prefix TaskFeedBack also
  // begins the names TaskFeedBackLocalID0 to TaskFeedBackLocalID3, but those are ints and have a
  // group of their own.
  FIELDS((int, Id), (std::vector<int>, SkinsArr), (int, SceneType), (int, Type), (int, UnlockCost), (std::string, Name),
         (int, NameLocalID), (std::string, SpriteName), (std::string, TaskListSprite), (int, TaskType),
         (std::string, AnimationName), (std::string, AnimationSkinPath), (int, IAPLockID),
         (std::string, AnimationSkinPath2), (std::string, AnimationSkinPath3), (int, UnlockTaskDiamondSmall),
         (int, UnlockTaskDiamondBig), (std::string, UnlockTaskTitle), (std::string, UnlockTaskContent),
         (std::string, UnlockTaskSpriteName), (std::string, TaskFeedBack0), (int, TaskFeedBackLocalID0),
         (std::string, TaskFeedBack1), (int, TaskFeedBackLocalID1), (std::string, TaskFeedBack2),
         (int, TaskFeedBackLocalID2), (std::string, TaskFeedBack3), (int, TaskFeedBackLocalID3),
         (std::string, FeedBackIcon), (bool, HideInHomeRightBar), (engine::Vec3, TaskCameraPos), (int, TaskSound),
         (int, SpecialSpineId), (int, DryMachinePrefabID), (engine::Vec3, DryMachinePos),
         (std::string, DryMachineSkinPath), (int, Exp), (std::string, OtherCost), (std::string, OtherCostNum),
         (std::string, OtherBoundsExp), (std::string, OtherBoundNumExp), (std::string, OtherBounds),
         (std::string, OtherBoundNum))
  COLUMN_GROUP(std::string, AnimationSkinPath)
  COLUMN_GROUP(std::string, TaskFeedBack)
  COLUMN_GROUP(int, TaskFeedBackLocalID)
  AMOUNTS(UnlockCost, Exp, OtherCostNum, OtherBoundNumExp, OtherBoundNum)
};

/// A merge level, with what it takes to reach the next one.
struct DRMergeLevel {
  // Exp is a column of its own, whereas OtherRewardExp and OtherRewardNumExp form a second pair
  // beside OtherReward and OtherRewardNum. Both reward counts are text, the other amounts are
  // ints.
  FIELDS((int, Id), (int, Exp), (std::string, OtherReward), (std::string, OtherRewardNum), (int, OrderNum),
         (int, MaxEnergy), (std::string, OtherRewardExp), (std::string, OtherRewardNumExp))
  AMOUNTS(Exp, OtherRewardNum, OrderNum, MaxEnergy, OtherRewardNumExp)
};

/// The reward of a finished chapter.
struct DRMergeStoryReward {
  // Both texts are amounts in themselves; there is no count column.
  FIELDS((int, Id), (std::string, Reward), (std::string, RewardExp))
  AMOUNTS(Reward, RewardExp)
};

}  // namespace game
