#include "game/match/play/LevelRun.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Random.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/play/CandyGameRecorder.h"
#include "game/match/play/LevelSource.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using PuzzleMatchManager::SavedNumber;

constexpr int kNoBonus = -1;

constexpr std::pair<int, SavedNumber> kMilestones[] = {{8, PuzzleMatchManager::HavePlayLevel8},
                                                       {10, PuzzleMatchManager::HavePlayLevel10},
                                                       {13, PuzzleMatchManager::HavePlayLevel13}};

constexpr std::pair<CandyBoosterType, Trick> kBoosterTricks[] = {{CandyBoosterType::BoardHorizontalBomb, Trick::Row},
                                                                 {CandyBoosterType::BoardVerticalBomb, Trick::Column},
                                                                 {CandyBoosterType::BoardRoundBomb, Trick::Round},
                                                                 {CandyBoosterType::BoardColorBomb, Trick::Colour}};

// Returns the number of moves. Hard levels have a fifth fewer, with which a good player wins two times out of three.
int MovesIn(LevelMode mode, int steps) {
  return std::max(mode == LevelMode::Hard ? steps - steps / 5 : steps, 1);
}

int Luck() {
  constexpr int kPercent = 100;
  const int promoted = static_cast<int>((LevelStrategyManager::PromoteHighRate() - 1) * kPercent);
  const int luck = promoted - LevelStrategyManager::InhibitionComboPercent();
  return std::clamp(luck, -kPercent, kPercent);
}

// Returns how many boosters the player can use during a level.
int CountBoosters() {
  int count = 0;
  for (int i = 0; i <= static_cast<int>(CandyBoosterType::MagicWand); ++i) {
    count += BoosterHelper::GetBoosterCount(static_cast<CandyBoosterType>(i));
  }
  return count;
}

// Returns the reward of a level. Levels are a side activity, so they pay only as much as one guest. The ad afterwards
// multiplies the gems by at least 1.2, so there must be enough of them for that to make a difference.
LevelPrize PrizeOf(const LevelRecord& level) {
  constexpr int kCoins = 60, kBonusCoins = 200, kCoinsForMove = 3, kDiamonds = 5;
  return {level.moves * kCoinsForMove + (level.type == LevelType::Bonus ? kBonusCoins : kCoins), kDiamonds};
}

}  // namespace

LevelRun::LevelRun() {
  const auto& level = Model().level;
  const bool goesOn =
      Model().hasBegun && level && level->IsValid() && level->level == PuzzleMatchManager::CurrentLevel();
  if (!goesOn) Begin();
  board_.emplace(*Model().level, static_cast<uint64_t>(engine::Random::Instance().Range(0, 1 << 30)));
}

void LevelRun::Begin() {
  const int number = PuzzleMatchManager::CurrentLevel(), mapped = LevelConfigManager::GetMapLevel(number);
  PuzzleMatchManager::SelectLevel(number);
  LevelRecord level = LoadLevel(number);
  const bool isBonus = level.type == LevelType::Bonus;  // it has the number of the level after it, but its own moves
  LevelRunModel run{.mode = isBonus ? LevelMode::Bonus : LevelStrategyManager::GetLevelMode(mapped, true),
                    .steps = level.moves,
                    .boostersAtFirst = CountBoosters(),
                    .startPower = LevelStrategyManager::UserPower(),
                    .since = TimeUtils::GetTimeStampSeconds(),
                    .target = TextOf(level.goals)};
  run.realSteps =
      isBonus ? level.moves : MovesIn(run.mode, LevelStrategyManager::GetRealSteps(level.moves, mapped, number).count);
  level.moves = run.realSteps;
  level.luck = Luck();
  run.level = std::move(level);
  Model() = std::move(run);
  ProxyManager::Get<LevelRunProxy>()->Save();
}

bool LevelRun::LeavingCostsLife() {
  return User().Model().ReadyToMinusLive;
}

int LevelRun::Position() const {
  const bool isBonus = Record().type == LevelType::Bonus;  // the level after it has its number, and may be hard
  return isBonus ? 0 : LevelStrategyManager::GetPosition(LevelConfigManager::GetMapLevel(Record().level));
}

std::optional<CandyBoosterType> LevelRun::TakeGift() {
  const auto gift = Record().gift;
  const int level = Record().level;
  ThreeMatchProxy& saved = ThreeMatch();
  if (!gift) return std::nullopt;
  if (*gift == CandyBoosterType::Step5) {
    if (saved.HasGotFreeExtraStep(level)) return std::nullopt;
    saved.Model().paidHelp.push_back(*gift);
    saved.GotFreeExtraStep(level);
  } else {
    if (saved.HasGotFreeBooster(level, *gift)) return std::nullopt;
    saved.GotFreeBooster(level, *gift);
    BoosterHelper::AddAmount(*gift, 1, "free");
  }
  return gift;
}

void LevelRun::PlaceBoosters(const std::vector<CandyBoosterType>& own,
                             const std::vector<CandyBoosterType>& freeBoosters) {
  Model().taken = own;
  for (const auto& boosters : {own, freeBoosters}) {
    for (const CandyBoosterType booster : boosters) {
      if (booster == CandyBoosterType::Step5) board_->AddMoves(kMoreSteps);
      for (const auto& [along, trick] : kBoosterTricks) {
        if (along == booster) board_->Place(trick);
      }
    }
  }
  Model().boostersAlong = static_cast<int>(own.size() + freeBoosters.size());
  Save();
}

// ---- while it is played

bool LevelRun::Done(bool isDone) {
  if (!isDone) return false;
  const int level = Record().level;
  if (!std::exchange(Model().hasBegun, true)) {
    LevelStake::Begin(Model().taken);
    ThreeMatchUtils::OnLevelPlay(level);
    ThreeMatch().Model().paidHelp.clear();
    ThreeMatch().Save();
    for (const auto& [milestone, played] : kMilestones) {
      if (level == milestone) played.Set(1);
    }
  }
  wasAtRest_ = false;
  Save();
  return true;
}

bool LevelRun::Use(CandyBoosterType booster, Square at) {
  if (BoosterHelper::GetBoosterCount(booster) == 0 || !Done(board_->Use(booster, at))) return false;
  BoosterHelper::Use(booster, "level_use");
  ++Model().boostersUsed;
  PuzzleMatchManager::UseBoosterCount.Add(1);
  LevelStrategyManager::UpdateUserPowerOnUseItem();
  return true;
}

void LevelRun::AddSteps(int count) {
  board_->AddMoves(count);
  ++Model().moreSteps;
  LevelStrategyManager::UpdateUserPowerOnAddStep();
  Save();
}

void LevelRun::Step(float seconds) {
  board_->Step(seconds);
  if (Model().level && IsWon()) return Win();
  if (!wasAtRest_ && board_->IsAtRest()) {
    wasAtRest_ = true;
    Save();
  }
}

void LevelRun::Save() {
  if (!Model().level) return;
  Model().level = board_->Snapshot();
  ProxyManager::Get<LevelRunProxy>()->Save();
}

// ---- the end

bool LevelRun::End(bool isWon) {
  Save();
  Model().hasBoughtBooster = CountBoosters() + Model().boostersUsed > Model().boostersAtFirst;
  const bool costsLife = !isWon && LevelStake::Lose();
  if (isWon) LevelStake::Win();
  CandyGameRecorder::LevelRecord(Model(), isWon, prize_.coins);
  Model() = {};
  ProxyManager::Get<LevelRunProxy>()->Save();
  ThreeMatch().SetBonusLevelId(kNoBonus);  // a bonus level comes only once, won or not
  return costsLife;
}

void LevelRun::Win() {
  const int level = Record().level;
  prize_ = PrizeOf(Record());
  User().AddCoin(prize_.coins, true, CoinTransferScene::Other, "level");
  if (prize_.diamonds > 0) User().AddDiamond(prize_.diamonds, {.exParam = "level"});
  End(true);
  if (Record().type == LevelType::Bonus) return PuzzleMatchManager::PassBonusLevelCount.Add(1);
  TLog::LevelX(level);
  PuzzleMatchManager::SetCurrentLevel(level + 1);
  ScheduleBonusLevel(level + 1);
}

void LevelRun::ScheduleBonusLevel(int level) const {
  if (LevelConfigManager::Instance().NextLevelIsBonusLevel(level)) ThreeMatch().SetBonusLevelId(level);
}

bool LevelRun::Lose() {
  ThreeMatchUtils::OnLevelFail(Record().level);
  PuzzleMatchManager::GetLevelCurrentFailTimes(1);
  PuzzleMatchManager::CountRestart();
  return End(false);
}

void LevelRun::Leave() {
  if (LeavingCostsLife()) LevelStake::Lose();
}

}  // namespace game
