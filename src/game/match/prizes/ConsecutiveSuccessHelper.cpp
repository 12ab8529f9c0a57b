#include "game/match/prizes/ConsecutiveSuccessHelper.h"

#include <algorithm>

#include "engine/base/run/Random.h"
#include "engine/store/Preferences.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/match/levels/PuzzleMatchManager.h"

namespace game {
namespace {

using engine::Preferences;

constexpr auto kCount = "kConsecutiveSuccessCountKey", kShown = "kConsecutiveSuccessDialogShowCount";

std::vector<ConsecutiveSuccessHelper::ContinueStayType> AllStays() {
  using ConsecutiveSuccessHelper::ContinueStayType;
  std::vector<ContinueStayType> stays;
  for (int type = 0; type < static_cast<int>(ContinueStayType::MAX); ++type) {
    const auto stay = static_cast<ContinueStayType>(type);
    if (ConsecutiveSuccessHelper::GetContinueStayEnable(stay)) stays.push_back(stay);
  }
  return stays;
}

}  // namespace

int ConsecutiveSuccessHelper::ConsecutiveSuccessCount() {
  return Preferences::Instance().GetInt(kCount);
}

void ConsecutiveSuccessHelper::SetConsecutiveSuccessCount(int count) {
  Preferences::Instance().SetInt(kCount, count);
}

void ConsecutiveSuccessHelper::AddSuccessCount(int value) {
  SetConsecutiveSuccessCount(std::clamp(ConsecutiveSuccessCount() + value, 0, kMax));
}

void ConsecutiveSuccessHelper::ClearSuccessCount() {
  if (ABTestHelper::Instance().ConsecutiveSuccessExpV2() != ABTestHelper::Ref) SetConsecutiveSuccessCount(0);
}

int ConsecutiveSuccessHelper::ConsecutiveSuccessDialogShowCount() {
  return Preferences::Instance().GetInt(kShown);
}

void ConsecutiveSuccessHelper::SetConsecutiveSuccessDialogShowCount(int count) {
  Preferences::Instance().SetInt(kShown, count);
}

int ConsecutiveSuccessHelper::StartBonusLevel() {
  constexpr int kFirstLevel = 28, kNever = 999999999;
  constexpr int kStarts[] = {92, 92, 53, 92, 53};  // by group
  const int group = ABTestHelper::Instance().ConsecutiveSuccessExpV2();
  const bool known = group >= 0 && group < static_cast<int>(std::size(kStarts));
  return known && PuzzleMatchManager::LastSelectedLevel() >= kFirstLevel ? kStarts[group] : kNever;
}

bool ConsecutiveSuccessHelper::ConsecutiveSuccessBonusEnable(int level) {
  return level >= StartBonusLevel();
}

bool ConsecutiveSuccessHelper::GetContinueStayEnable(ContinueStayType type) {
  return type == ContinueStayType::ConsecutiveSuccess &&
         ConsecutiveSuccessBonusEnable(PuzzleMatchManager::CurrentLevel()) && ConsecutiveSuccessCount() > 0;
}

int ConsecutiveSuccessHelper::StayNum() {
  return static_cast<int>(AllStays().size());
}

std::vector<ConsecutiveSuccessHelper::ContinueStayType> ConsecutiveSuccessHelper::GetContinueStays() {
  constexpr size_t kMost = 3;
  std::vector<ContinueStayType> stays = AllStays();
  stays.resize(std::min(stays.size(), kMost));
  return stays;
}

std::vector<CandyBoosterType> ConsecutiveSuccessHelper::GetBonusProp() {
  using enum CandyBoosterType;
  const int count = ConsecutiveSuccessCount();
  if (count <= 0) return {};
  if (count >= kMax) return {BoardHorizontalBomb, BoardHorizontalBomb, BoardVerticalBomb, BoardRoundBomb};
  std::vector<CandyBoosterType> boosters{engine::Random::Instance().Range(0, 2) == 1 ? BoardHorizontalBomb
                                                                                     : BoardVerticalBomb};
  if (count > 1) boosters.push_back(BoardRoundBomb);
  return boosters;
}

const char* ConsecutiveSuccessHelper::GetBonusPropBoxSprite(int successCount) {
  constexpr const char* kBoxes[] = {"box-rose", "box-green", "box-blue", "box-gold"};
  return kBoxes[successCount > 0 && successCount <= kMax ? successCount : 0];
}

}  // namespace game
