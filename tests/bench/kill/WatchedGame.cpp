#include "WatchedGame.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <fstream>
#include <iostream>
#include <random>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/store/Settings.h"
#include "engine/store/Store.h"
#include "game/Start.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/play/LevelRun.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

template <class T>
size_t SumOf(const T& record) {
  return std::hash<std::string>()(engine::ToJson(record));
}

Moment Now(int step) {
  const UserModel& user = User().Model();
  return {step,
          engine::Clock::Instance().UnixMs(),
          SumOf(ProxyManager::Get<MergeProxy>()->Model()),
          static_cast<size_t>(Orders().Model().FinishOrderCount),
          SumOf(Orders().Model().OrderReward),
          user.CoinCount,
          user.DiamondCount,
          Power().Model().TotalPowerCost,
          SumOf(user.FinishTaskIDs),
          SumOf(user.CurrentCharacter) ^ SumOf(user.CharacterLooks),
          PuzzleMatchManager::CurrentLevel(),
          SumOf(ProxyManager::Get<LevelRunProxy>()->Model().level)};
}

// Reads the last second of the recorded moments, latest moment first. A kill may have cut a line short.
std::vector<Moment> LatestMoments(const std::filesystem::path& path) {
  constexpr size_t kSecond = 55;
  constexpr std::streamoff kLongestLine = 400;
  std::ifstream file(path, std::ios::ate);
  std::vector<Moment> moments;
  if (!file) return moments;
  file.seekg(std::max<std::streamoff>(file.tellg() - std::streamoff{kSecond} * kLongestLine, 0));
  for (std::string line; std::getline(file, line);) {
    const bool isWhole = line.starts_with('{') && line.ends_with('}');
    if (Moment moment; isWhole && engine::FromJson(line, moment, path.string())) {
      moments.push_back(moment);
    }
  }
  std::reverse(moments.begin(), moments.end());
  if (moments.size() > kSecond) moments.resize(kSecond);
  return moments;
}

engine::Options Headless(const std::filesystem::path& folder) {
  engine::Options options;
  options.headless = true;
  options.content = CONTENT_FOLDER;
  options.data = folder;
  return options;
}

// Makes each step wait until the data of the last one is on the disk. Otherwise half a second of the game could be too
// short for the disk of a busy machine.
void KeepPaceWithTheDisk() {
  engine::Store::Instance().Collecting.Add([waiting = std::make_shared<bool>(false)] {
    if (std::exchange(*waiting, true)) return;
    engine::Worker::Instance().Post([waiting] {
      engine::Store::Instance().Flush();
      *waiting = false;
    });
  });
}

size_t Below(size_t end) {
  static std::random_device chance;
  return chance() % end;
}

// Kills the game in the middle of its next commit, by a limit on the file size. The limit is a few pages beyond the
// end of SQLite's log, whose index tells the number of pages.
void DieInCommit(const std::filesystem::path& game) {
  constexpr rlim_t kHeader = 32, kPage = 4096 + 24, kPagesOfCommit = 48;
  std::array<uint32_t, 5> index{};
  // Stays open, because closing it would release SQLite's own locks, and the next reader would truncate the log
  static const int file = open((game.string() + "-shm").c_str(), O_RDONLY | O_CLOEXEC);
  if (pread(file, index.data(), sizeof index, 0) != sizeof index) return;
  signal(SIGXFSZ, [](int) { kill(getpid(), SIGKILL); });
  const rlimit limit{kHeader + kPage * (index.back() + Below(kPagesOfCommit)), RLIM_INFINITY};
  setrlimit(RLIMIT_FSIZE, &limit);
}

void GoOnLiving() {
  const rlimit none{RLIM_INFINITY, RLIM_INFINITY};
  setrlimit(RLIMIT_FSIZE, &none);
}

}  // namespace

bool Moment::HasTheSame(const Moment& other) const {
  Moment same = other;
  same.step = step;
  same.unixMs = unixMs;
  return engine::ToJson(same) == engine::ToJson(*this);
}

WatchedGame::WatchedGame(const std::filesystem::path& folder)
    : momentsFile_(folder / "moments"), past_(LatestMoments(momentsFile_)), app_(Headless(folder)) {
  engine::Log::Instance().SetFilter(engine::Log::Filter::ErrorsOnly);
  // A game killed before its first save leaves nothing, so this is a new one
  constexpr int kFirstSave = 28;
  const bool isYoung = !past_.empty() && past_.front().step < kFirstSave;
  if (isYoung && !engine::Settings::Instance().Has(UserProxy::kName)) past_.clear();
  if (!past_.empty()) engine::Clock::Instance().SetUnixMs(past_.front().unixMs);
  ProxyManager::Instance().SetHasData(true);
  Start(app_);
  GuideFlags::Block();
  GuideFlags::SetGuideIsFinished("MergeStorageSlideGuide");  // this lesson opens the storage
}

void WatchedGame::Play(const std::function<void(engine::App&)>& play) {
  std::ofstream moments(momentsFile_, std::ios::app);
  moments << "\n";
  int step = past_.empty() ? 0 : past_.front().step;
  // Every second game saves in each step, and is killed while it saves what some energy has bought, because the board
  // and the energy must not get out of step. The other games have to save in time on their own.
  const bool isHasty = Below(2) == 0;
  const std::filesystem::path file = momentsFile_.parent_path() / "game.sqlite";
  app_.AddToStage(engine::Stage::Free, "recording the moment", [&, spent = -1]() mutable {
    if (!ProxyManager::Instance().HasLoaded()) return;
    GoOnLiving();
    const Moment now = Now(++step);
    moments << engine::ToJson(now) + "\n" << std::flush;
    if (!isHasty) return;
    engine::Store::Instance().Save();
    if (spent >= 0 && now.spentEnergy > spent && Below(2) == 0) DieInCommit(file);
    spent = now.spentEnergy;
  });
  KeepPaceWithTheDisk();
  for (;;) play(app_);
}

bool WatchedGame::TellState() {
  while (!ProxyManager::Instance().HasLoaded()) app_.Step();
  const Moment now = Now(0);
  const auto same = std::find_if(past_.begin(), past_.end(), [&](const Moment& one) { return one.HasTheSame(now); });
  if (same == past_.end() && !past_.empty()) {
    std::cerr << "no such moment in the last second: " << engine::ToJson(now) << "\n";
    return false;
  }
  const int moment = past_.empty() ? 0 : same->step;
  const UserModel& user = User().Model();
  std::cout << engine::ToJson(engine::Json{{"moment", moment},
                                           {"lostSteps", same - past_.begin()},
                                           {"served", now.servedOrders},
                                           {"lastTask", user.LastFinishTaskID},
                                           {"clothes", user.CurrentCharacter.skins.Count()},
                                           {"levels", now.levels - 1}})
            << "\n";
  return true;
}

int RunWatched(int count, char** words, const std::function<void(engine::App&)>& play) {
  if (count != 3) return 2;
  WatchedGame game(words[2]);
  if (std::strcmp(words[1], "play") == 0) game.Play(play);
  return game.TellState() ? 0 : 1;
}

}  // namespace game
