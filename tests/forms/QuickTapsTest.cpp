#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <functional>
#include <optional>

#include "engine/app/VisibleObject.h"
#include "engine/base/text/Format.h"
#include "forms/FormsTest.h"
#include "framework/data/DataTableComponent.h"
#include "framework/forms/FormClasses.h"
#include "game/core/GameEntry.h"
#include "game/data/rows/StartRows.h"
#include "game/match/boosters/BoosterHelper.h"

namespace game {
namespace {

// Calls `act` in a copy of this process and returns its result, or nothing if the copy crashed or was stuck. The game
// here stays as it is. An exception ends the copy, which would otherwise go on with the other tests.
std::optional<std::string> TryInCopy(const std::function<std::string()>& act) {
  constexpr unsigned kSecondsUntilStuck = 20;
  std::array<int, 2> ends{};
  if (pipe(ends.data()) != 0) return std::nullopt;
  const pid_t copy = fork();
  if (copy == 0) {
    alarm(kSecondsUntilStuck);
    const std::string result = [&]() noexcept { return act(); }();
    _exit(write(ends[1], result.data(), result.size()) == std::ssize(result) ? 0 : 1);
  }
  close(ends[1]);
  std::string result;
  std::array<char, 512> part{};
  for (ssize_t size = 0; (size = read(ends[0], part.data(), part.size())) > 0;) result.append(part.data(), size);
  close(ends[0]);
  int status = 0;
  const bool isDone = copy > 0 && waitpid(copy, &status, 0) == copy && status == 0;
  return isDone ? std::optional(result) : std::nullopt;
}

// A copy lacks the other threads of this process, and gets stuck if one of them was just holding a lock. That doesn't
// happen three times in a row.
std::string CallInCopy(const std::function<std::string()>& act) {
  constexpr int kAttempts = 3;
  for (int attempt = 0; attempt < kAttempts; ++attempt) {
    if (const auto result = TryInCopy(act)) return *result;
  }
  return "crash";
}

class QuickTapsTest : public FormsTest {
 protected:
  std::string Belongings() const {
    std::string all = engine::Format("{0} coins, {1} gems, {2} energy, {3} lives, {4} items, boosters:", Coins(),
                                     Gems(), Energy(), User().Model().LiveCount, things_.size());
    for (int kind = 0; kind <= static_cast<int>(CandyBoosterType::BoardFlyBomb); ++kind) {
      all += engine::Format(" {0}", BoosterHelper::GetBoosterCount(static_cast<CandyBoosterType>(kind)));
    }
    return all;
  }
  // Returns what the player has a while after that many taps.
  std::string AfterTaps(int count, const std::string& spot) {
    constexpr double kPause = 0.2, kUntilGiven = 4;
    return CallInCopy([&] {
      try {
        for (int tap = 0; tap < count; ++tap) {
          hands_.Tap(spot);
          hands_.Wait(kPause);
        }
        hands_.Wait(kUntilGiven);
      } catch (const engine::PlayError&) {
        // The button ended the game, or lies outside the screen
      }
      return Belongings();
    });
  }
};

// Whatever a button sells or gives, players who tap it twice by accident must not get or pay for it twice.
TEST_F(QuickTapsTest, SecondTapNeitherBuysNorGivesAnything) {
  constexpr int kPlenty = 50'000, kUntilAdsAreLoaded = 15;
  User().Model().CoinCount = User().Model().DiamondCount = kPlenty;
  hands_.Wait(kUntilAdsAreLoaded);
  int effective = 0;
  for (const DRUIForm* row : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    const bool isForTesters = row->AssetName.find("Debug") != std::string::npos;
    if (isForTesters || !framework::FormClasses::Instance().Has(row->AssetName)) continue;
    UIExtension::OpenWithSample(row->Id);
    hands_.Wait(1);
    const UGuiForm* form = UIExtension::GetUIForm(row->Id);
    ASSERT_TRUE(form) << row->AssetName;
    const std::string before = Belongings();
    for (const engine::VisibleObject& seen : engine::VisibleObjects()) {
      if (!seen.object->IsBelow(form->Object()) || !engine::TakesTaps(*seen.object)) continue;
      const engine::Vec2 centre = seen.box.Centre();
      const std::string spot = engine::Format("{0},{1}", centre.x, centre.y), once = AfterTaps(1, spot);
      EXPECT_NE(once, "crash") << seen.object->Path();
      if (once == before) continue;
      ++effective;
      EXPECT_EQ(AfterTaps(2, spot), once) << seen.object->Path();
    }
    UIExtension::CloseUIForm(row->Id);
    hands_.Wait(1);
  }
  EXPECT_GT(effective, 20);
}

}  // namespace
}  // namespace game
