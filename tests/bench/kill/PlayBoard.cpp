// Fingers without a plan on the board of the real game, for kill.py.
//   play-board play FOLDER     taps and drags for ever; each step notes what the player has
//   play-board state FOLDER    starts the game anew and tells at which of these steps it stands

#include <algorithm>
#include <cstring>
#include <fstream>
#include <iostream>
#include <random>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/app/Sight.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/base/text/Format.h"
#include "engine/store/Store.h"
#include "game/Start.h"
#include "game/guides/GuideFlags.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rules/Merging.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

/// What the player has after a step. Energy grows by itself, so only that which was spent counts.
struct Moment {
  FIELDS((int, step), (int64_t, unixMs), (size_t, boardAndStorage), (size_t, servedOrders), (size_t, waitingThings),
         (int, coins), (int, diamonds), (int, spentEnergy))

  bool HasTheSame(const Moment& other) const {
    return boardAndStorage == other.boardAndStorage && servedOrders == other.servedOrders &&
           waitingThings == other.waitingThings && coins == other.coins && diamonds == other.diamonds &&
           spentEnergy == other.spentEnergy;
  }
};

Moment Now(int step) {
  const UserModel& user = User().Model();
  return {step,
          engine::Clock::Instance().UnixMs(),
          std::hash<std::string>()(engine::ToJson(ProxyManager::Get<MergeProxy>()->Model())),
          static_cast<size_t>(Orders().Model().FinishOrderCount),
          std::hash<std::string>()(engine::ToJson(Orders().Model().OrderReward)),
          user.CoinCount,
          user.DiamondCount,
          Power().Model().TotalPowerCost};
}

/// The last second of what was noted, the latest moment first. A kill can cut a line short.
std::vector<Moment> LatestMoments(const std::filesystem::path& diary) {
  constexpr size_t kSecond = 55;
  constexpr std::streamoff kLongestLine = 200;
  std::ifstream file(diary, std::ios::ate);
  std::vector<Moment> moments;
  if (!file) return moments;
  file.seekg(std::max<std::streamoff>(file.tellg() - std::streamoff{kSecond} * kLongestLine, 0));
  for (std::string line; std::getline(file, line);) {
    const bool isWhole = line.starts_with('{') && line.ends_with('}');
    if (Moment moment; isWhole && engine::FromJson(line, moment, diary.string())) {
      moments.push_back(moment);
    }
  }
  std::reverse(moments.begin(), moments.end());
  if (moments.size() > kSecond) moments.resize(kSecond);
  return moments;
}

/// Taps and drags, mostly where there is something. Whatever that opens is closed again.
class Fingers {
  using Cell = Board::Cell;

  template <class List>
  auto& AnyOf(List& list) {
    return list[std::uniform_int_distribution<size_t>(0, std::size(list) - 1)(chance_)];
  }

 public:
  explicit Fingers(engine::App& app) : hands_(app) {}

  void Move() {
    constexpr void (Fingers::*kMoves[])() = {&Fingers::TapThing,    &Fingers::TapThing,   &Fingers::TapThing,
                                             &Fingers::DragToTwin,  &Fingers::DragToTwin, &Fingers::Drag,
                                             &Fingers::TapButton,   &Fingers::TapAnyhow,  &Fingers::PutInStorage,
                                             &Fingers::LetTimePass, &Fingers::Serve,      &Fingers::Serve};
    try {
      if (!engine::LookFor("Cell0_0").empty()) return (this->*AnyOf(kMoves))();
      hands_.Tap("ThreeMatchBtn");
    } catch (const engine::CannotDo&) {
      CloseWhatCovers();
    }
  }

 private:
  static std::string Name(const Cell& cell) { return engine::Format("Cell{0}_{1}", cell.x, cell.y); }
  /// Any cell when the board is empty.
  Cell& AnyThing() {
    std::vector<Cell*> things;
    for (Cell& cell : MainBoard::Instance().Cells()) {
      if (!cell.blocked && !cell.IsEmpty()) things.push_back(&cell);
    }
    return things.empty() ? AnyOf(MainBoard::Instance().Cells()) : *AnyOf(things);
  }

  void TapThing() {
    const std::string cell = Name(AnyThing());
    hands_.Tap(cell);
    hands_.Tap(cell);
  }
  void Drag() { hands_.Drag(Name(AnyThing()), Name(AnyOf(MainBoard::Instance().Cells()))); }
  void DragToTwin() {
    const Cell& from = AnyThing();
    for (const Cell& to : MainBoard::Instance().Cells()) {
      const bool merges = &to != &from && !to.blocked && MergeGameUtility::CanMerge(*from.itemStatus, *to.itemStatus);
      if (merges) return hands_.Drag(Name(from), Name(to));
    }
  }
  void PutInStorage() { hands_.Drag(Name(AnyThing()), "StorageButton"); }
  void TapButton() {
    constexpr const char* kButtons[] = {"SellButton", "DeleteButton", "RevertButton", "DiamondButton", "StorageButton"};
    const char* button = AnyOf(kButtons);
    if (!engine::LookFor(button).empty()) hands_.Tap(button);
    if (!engine::LookFor("NormalItemTemplate").empty()) hands_.Tap("NormalItemTemplate");
  }
  void TapAnyhow() {
    std::uniform_real_distribution<float> x(0, engine::picture::kSize.x), y(0, engine::picture::kSize.y);
    hands_.Tap(engine::Format("{0},{1}", x(chance_), y(chance_)));
  }
  void Serve() {
    constexpr const char* kWays[] = {"BtnDoneRectT", "OrderRewardCon/Card"};
    for (const char* way : kWays) {
      if (!engine::LookFor(way).empty()) hands_.Tap(way);
    }
  }
  /// Boxes wake and energy grows.
  void LetTimePass() { hands_.SetClockBy(0.2); }

  void CloseWhatCovers() {
    constexpr double kUntilDialogsListen = 1.2;
    hands_.Wait(kUntilDialogsListen);
    for (const std::string way : {"SubmitBtn", "RewardBtn", "TapAnywhere", "ThanksBtn", "CloseBtn"}) {
      for (size_t i = 0; i < engine::LookFor(way).size(); ++i) {
        if (TriesToTap(engine::Format("{0}[{1}]", way, i))) return;
      }
    }
  }
  bool TriesToTap(const std::string& spot) {
    try {
      hands_.Tap(spot);
      return true;
    } catch (const engine::CannotDo&) {
      return false;
    }
  }

  engine::Hands hands_;
  std::mt19937 chance_{std::random_device{}()};
};

/// The whole game, with a player who is past the first story. Game time goes on where it was.
class Run {
 public:
  explicit Run(const std::filesystem::path& folder)
      : diary_(folder / "moments"), past_(LatestMoments(diary_)), app_(Headless(folder)) {
    engine::Log::Instance().SetFilter(engine::Log::Filter::ErrorsOnly);
    if (!past_.empty()) engine::Clock::Instance().SetUnixMs(past_.front().unixMs);
    ProxyManager::Instance().SetHasData(true);
    Start(app_);
    GuideFlags::Block();
    GuideFlags::SetFinished("MergeStorageSlideGuide");  // it opens the drawer
  }

  [[noreturn]] void Play() {
    std::ofstream diary(diary_, std::ios::app);
    diary << "\n";
    int step = past_.empty() ? 0 : past_.front().step;
    app_.AtStage(engine::Stage::Free, "the diary", [&] {
      if (ProxyManager::Instance().HasLoaded()) diary << engine::ToJson(Now(++step)) + "\n" << std::flush;
    });
    KeepPaceWithTheDisk();
    for (Fingers fingers(app_);;) fingers.Move();
  }

  /// Says on the way out what it is that nobody has noted.
  bool TellState() {
    while (!ProxyManager::Instance().HasLoaded()) app_.Step();
    const Moment now = Now(0);
    const auto same = std::find_if(past_.begin(), past_.end(), [&](const Moment& one) { return one.HasTheSame(now); });
    if (same == past_.end() && !past_.empty()) {
      std::cerr << "no such moment in the last second: " << engine::ToJson(now) << "\n";
      return false;
    }
    const int moment = past_.empty() ? 0 : same->step;
    std::cout << engine::ToJson(engine::Json{{"moment", moment}, {"lostSteps", same - past_.begin()}}) << "\n";
    return true;
  }

 private:
  static engine::Options Headless(const std::filesystem::path& folder) {
    engine::Options options;
    options.headless = true;
    options.content = CONTENT_FOLDER;
    options.data = folder;
    return options;
  }

  /// A step waits for what the last one sent to the disk: half a second of the game would else be too short for the
  /// disk of a busy machine.
  static void KeepPaceWithTheDisk() {
    engine::Store::Instance().Collecting.Add([waiting = std::make_shared<bool>(false)] {
      if (std::exchange(*waiting, true)) return;
      engine::Worker::Instance().Post([waiting] {
        engine::Store::Instance().Flush();
        *waiting = false;
      });
    });
  }

  std::filesystem::path diary_;
  std::vector<Moment> past_;
  engine::App app_;
};

}  // namespace
}  // namespace game

int main(int count, char** words) {
  if (count != 3) return 2;
  game::Run run(words[2]);
  if (std::strcmp(words[1], "play") == 0) run.Play();
  return run.TellState() ? 0 : 1;
}
