#pragma once

#include <string>
#include <vector>

#include "framework/data/Columns.h"

namespace game {

/// How event items drop in the snow event, by its level.
struct DRActivitySkiChess {
  FIELDS((int, Id), (int, LevelMin), (int, LevelMax), (float, Weight), (int, GuaTimes), (std::string, Reward_1),
         (std::vector<int>, Num_1))
  COLUMN_GROUP(std::string, Reward_)
  COLUMN_GROUP(std::vector<int>, Num_)
};

/// The same for the spring event.
struct DRActivitySpringChess : DRActivitySkiChess {};

/// How cat food drops, by the cat's level.
struct DRMergeCatChess {
  FIELDS((int, Id), (int, LevelMin), (int, LevelMax), (float, Weight), (int, GuaTimes), (std::string, Reward_1),
         (int, Num_1))
  COLUMN_GROUP(std::string, Reward_)
  COLUMN_GROUP(int, Num_)
};

/// A level of the snow event.
struct DRActivitySkiExp {
  FIELDS((int, Id), (int, Level), (std::string, ConfigId), (std::string, Reward_1), (int, Num_1),
         (std::string, Reward_2), (int, Num_2), (std::string, Reward_3), (int, Num_3), (std::string, Reward_4),
         (int, Num_4), (std::string, Reward_5), (int, Num_5), (std::string, Reward_6), (int, Num_6))
  COLUMN_GROUP(std::string, Reward_)
  COLUMN_GROUP(int, Num_)
};

/// A level of the spring event.
struct DRActivitySpringExp : DRActivitySkiExp {};

/// A level of the cat.
struct DRMergeCatExp {
  FIELDS((int, Id), (int, Level), (int, FullExp), (std::string, Reward_1), (int, Num_1), (std::string, Reward_2),
         (int, Num_2), (std::string, Reward_3), (int, Num_3), (std::string, Reward_4), (int, Num_4),
         (std::string, Reward_5), (int, Num_5), (std::string, Reward_6), (int, Num_6))
  COLUMN_GROUP(std::string, Reward_)
  COLUMN_GROUP(int, Num_)
  AMOUNTS(FullExp)
};

/// The reward of a rank in a round of the coin race.
struct DRMergeCoinExp {
  FIELDS((int, Id), (int, Round), (int, Exp), (int, Level), (std::string, Reward_1), (int, Num_1),
         (std::string, Reward_2), (int, Num_2), (std::string, Reward_3), (int, Num_3), (std::string, Reward_4),
         (int, Num_4), (std::string, Reward_5), (int, Num_5), (std::string, Reward_6), (int, Num_6))
  COLUMN_GROUP(std::string, Reward_)
  COLUMN_GROUP(int, Num_)
  AMOUNTS(Exp)
};

/// The pictures of a cat.
struct DRMergeCatResource {
  FIELDS((int, Id), (std::string, CatIcon_Normal), (std::string, CatIcon_Gray), (std::string, Spine),
         (std::string, EnterIcon))
};

/// How a rival of the coin race earns.
struct DRMergeCoinAI {
  FIELDS((int, Id), (std::vector<int>, BeginRate), (std::vector<int>, BeginWight), (std::vector<int>, BeginTime),
         (std::vector<int>, BeginTimeWeight), (std::vector<int>, BeginGuaAdd), (std::vector<int>, AddRate),
         (std::vector<int>, AddRateWeight), (std::vector<int>, AddTime), (std::vector<int>, AddTimeWeight),
         (std::vector<int>, GuaAdd), (float, CompeteRate))
};

/// A task of a collection.
struct DRCollectItemTask {
  FIELDS((int, Id), (int, RequireItemNum), (std::string, TaskGroup), (int, RewardCollectionId), (int, GroupSeq),
         (std::string, Version))
};

/// The reward of such a task.
struct DRCollectItemTaskReward {
  FIELDS((int, Id), (int, RewardItemId), (int, RewardNum), (int, TaskId))
};

}  // namespace game
