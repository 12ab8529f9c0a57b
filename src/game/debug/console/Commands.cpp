/*
 * Runs the text commands of the debug console. ParseCommandWithParm splits a line such as
 * "charm:2:50" at the colons into a Call, looks the first part up in kCommands and hands the Call
 * to the function found there. That function reads its arguments as text or numbers and acts at
 * once on the game's managers and proxies. Words have to match exactly, including case and spaces,
 * and an unknown word has no effect beyond a line in the log.
 */
#include "game/debug/console/Commands.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <stdexcept>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/scene/Timers.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "framework/outside/Outside.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/testing/UITesting.h"
#include "game/core/utils/StringUtils.h"
#include "game/data/FindRow.h"
#include "game/debug/console/Gifts.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/guides/MergeGuideManager.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/merge/board/MergeVibrateManager.h"
#include "game/merge/board/rules/bubbles/BubbleUnlock.h"
#include "game/merge/board/rules/bubbles/LuckyBubble.h"
#include "game/merge/board/rules/bubbles/SkyBubble.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/profile/RFMHelper.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/ItemManager.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// Returns the pass that players have. The first one is over unless a season of it is still running.
SeasonPass& CurrentPass() {
  // The pass commands ask for this anew each time, so they follow a season that starts or ends
  // between two commands.
  SeasonPass& first = PassOf(kHarbourPass);
  return first.HasStarted() ? first : LanternPass();
}

// Describes one command while it runs. The object lives in ParseCommandWithParm and refers to a
// screen it doesn't own, so work that is put off mustn't hold on to it. Arguments that weren't
// typed are empty strings.
struct Call {
  UGuiForm& screen;
  std::string text;                  // the whole input
  std::array<std::string, 3> parts;  // the command, then its arguments

  // Index 1 is the first argument, because index 0 holds the command itself.
  int Number(size_t index) const { return engine::Parse<int>(parts[index]); }
};

// ---- money and rewards

void BeginAutomaticTest(const Call& call) {
  constexpr int kPlenty = 999999;
  call.screen.Close();
  User().AddCoin(kPlenty, true, kOtherCoins);
  *UITesting = true;
  // Keeps the guides from getting in the way of the test.
  GuideFlags::Block();
}

void ShowRewards(const Call& call) {
  constexpr int kMany = 2000;
  PopRewardsData data{.title = "Fantasy Pass Rewards"};
  // The first argument is itself a list: "CommonReward:3|7" shows the rewards 3 and 7, each with
  // an amount of 2000.
  for (const std::string& id : engine::Split(call.parts[1], '|')) {
    data.rewards.push_back({engine::Parse<int>(id), kMany});
  }
  UIManager::PopRewards(std::move(data), true);
}

// ---- the player's profile

void SetPurchaseGroup(const Call& call) {
  const auto atLogin = engine::TryParse<int>(call.parts[1]), now = engine::TryParse<int>(call.parts[2]);
  // Both numbers are needed. With "setrfm:3", the second one is missing and nothing changes.
  if (atLogin && now) RFMHelper::Instance().SetRFMManually(*atLogin, *now);
}

void SetVersion(const Call& call) {
  constexpr size_t kLength = 5;
  // The condition concerns the length alone: "2.0.7" has five characters and passes, while
  // "2.0.10" has six and is refused. The exception also leaves ParseCommandWithParm, so the log
  // line at its end isn't written.
  if (call.parts[1].size() != kLength) throw std::invalid_argument("长度不对:eg: 2.0.7");
  UserLTManager::RecordActivateVersion(call.parts[1]);
}

void KeepFlag(const char* preference, const Call& call) {
  // The number is stored as typed, unlike in the command "real", which reduces it to 0 or 1.
  engine::Preferences::Instance().SetInt(preference, call.Number(1));
}

// ---- the wardrobe

// Returns the person with the id in the first argument, or everybody for 0.
std::vector<int> PersonsOf(const Call& call) {
  const int id = call.Number(1);
  // The first entry of the table is left out, so it isn't among the persons even when the id is 0.
  std::vector<int> persons(std::begin(WardrobeManager::CharmCharacterId) + 1,
                           std::end(WardrobeManager::CharmCharacterId));
  // An id that isn't in the list leaves it empty, and the commands that loop over it then do
  // nothing.
  if (id != 0) std::erase_if(persons, [id](int person) { return person != id; });
  return persons;
}

void FillWardrobes(const Call& call) {
  const int which = call.Number(1), state = call.Number(2);
  // The first argument has to be 0 for the command to have an effect. "wardrobe:0:0" sets the
  // items to None and "wardrobe:0:1" to Own, as does any other state but 0. Rows whose Show isn't
  // 1 keep their state.
  if (which != 0) return;
  std::vector<int> items;
  for (const DRWardrobe* row : All<DRWardrobe>([](const DRWardrobe& row) { return row.Show == 1; })) {
    items.push_back(row->Id);
  }
  WardrobeManager::UnlockPart(items, state == 0 ? UnlockPartState::None : UnlockPartState::Own);
}

void IntroducePersons(const Call& call) {
  for (const int person : PersonsOf(call)) WardrobeManager::UnlockCharacters(person);
}

void AddCharm(const Call& call) {
  const int charm = call.Number(2);
  // "charm:0:50" gives 50 to each person in the list, "charm:2:50" to person 2 alone.
  for (const int person : PersonsOf(call)) WardrobeManager::AddTempCharm(person, charm);
}

// ---- vibration

framework::Haptics& Motor() {
  return framework::Outside::Instance().Haptics();
}

void SetVibration(const Call& call) {
  // A missing argument is passed over silently, while one that isn't a number is logged together
  // with the whole input.
  if (call.parts[1].empty()) return;
  const auto level = engine::TryParse<float>(call.parts[1]);
  if (!level) return engine::Log::Error("setvibration failed: " + call.text);
  // Fractions are accepted but cut off, so 2.9 sets level 2.
  Motor().SetLevel(static_cast<int>(*level));
}

void SetPulse(const Call& call) {
  if (const auto milliseconds = engine::TryParse<int>(call.parts[1])) MergeVibrateManager::SetDuration(*milliseconds);
}

void ShowMotor(const Call&) {
  UIManager::Toast(engine::Format("Check linear motor is : {0}", Motor().HasAmplitude()));
}

// ---- bubbles

void LogBubbles(const Call&) {
  const bool open = Bubbles::IsOpenBubbleFun("bb").open;
  engine::Log::Info(StringUtil::AddGreenColor("[Bubble] Bubble fun is :") +
                    StringUtil::AddYellowColor(open ? "True" : "False"));
}

std::string Describe(const char* name, const BubbleLuck::Openness& state) {
  // The text for an open bubble has no place for the reason, so that argument goes unused there.
  return engine::Format(state.open ? "{0}：OPEN ；" : "{0}：CLOSED；{1};", name, state.reason);
}

void CheckBubbles(const Call& call) {
  LogBubbles(call);
  framework::Device& device = framework::Outside::Instance().Device();
  device.ShowToast(Describe("天降气泡", SkyBubble::IsOpen()));
  // The second toast is delayed so that it doesn't replace the first right away. The lambda
  // captures the device, not `call`, which no longer exists when it runs. LuckyBubble is asked at
  // that later moment too.
  call.screen.DelayAction(1, [&device] { device.ShowToast(Describe("幸运气泡", LuckyBubble::IsOpen())); });
}

void OpenBubbles(const Call& call) {
  // The setting is written first so that the log shows the state after the change.
  engine::Settings::Instance().SetInt("IsOpenBubbleFunction", 1);
  LogBubbles(call);
}

constexpr int kMoreSteps = 106;  // the server's number for this reward

// Links each word to its function. The lambdas capture nothing, which lets them convert to plain
// function pointers. Words should be unique, because the search doesn't stop at a match and would
// run all entries with the same word.
constexpr struct {
  const char* word;
  void (*act)(const Call& call);
} kCommands[] = {
    {"autochapter", BeginAutomaticTest},
    {"addebug", [](const Call&) { JLAdManager::Instance().ShowADDebugWindow(); }},
    {"addcoin", [](const Call& call) { Gifts::Coins(call.Number(1)); }},
    {"adddiamond", [](const Call& call) { Gifts::Diamonds(call.Number(1)); }},
    {"CommonReward", ShowRewards},
    {"clearcoin", [](const Call&) { Gifts::Coins(-999999); }},
    {"cleardiamond", [](const Call&) { Gifts::Diamonds(-999999); }},
    {"eggnum", [](const Call& call) { call.Number(1); }},
    {"livetime", [](const Call& call) { LiveCDManager::Instance().StartLifeNotConsumeCountDown(call.Number(1)); }},
    {"clearlivetime", [](const Call&) { LiveCDManager::Instance().StartLifeNotConsumeCountDown(-999999); }},
    {"limitstep5",
     [](const Call&) {
       ItemManager::GetReward({kMoreSteps, 300}, "test");
     }},
    {"exp", [](const Call& call) { LevelConfigManager::Instance().SetExp(call.Number(1)); }},
    {"real",
     [](const Call& call) { engine::Preferences::Instance().SetInt("levelStrateygToggle", call.Number(1) != 0); }},
    {"oldWardrobeExp", [](const Call& call) { KeepFlag("div_pageswitch_1103", call); }},
    {"setrfm", SetPurchaseGroup},
    {"activateversion", SetVersion},
    {"wardrobe", FillWardrobes},
    {"character", IntroducePersons},
    {"charm", AddCharm},
    {"delwardrobe", [](const Call& call) { WardrobeManager::LockPart(call.Number(1)); }},
    {"setvibration", SetVibration},
    {"setvibdur", SetPulse},
    {"check lm", ShowMotor},
    {"swvib", [](const Call&) { MergeVibrateManager::Switch(); }},
    {"closegamepass", [](const Call&) { CurrentPass().EndActivity(); }},
    {"cleangamepass", [](const Call&) { CurrentPass().ForgetLast(); }},
    {"resetgamepasstask", [](const Call&) { CurrentPass().RefreshAllTaskWhenDayChange(true); }},
    {"finishgamepasstask", [](const Call& call) { CurrentPass().Tasks().SetTaskFinishById(call.Number(1)); }},
    {"finishgamepassnormaltask", [](const Call&) { CurrentPass().Tasks().SetNormalTasksFinish(); }},
    {"gamepassresetfinish",
     [](const Call&) {
       // The refresh has to come first: done afterwards, it could undo the tasks just finished.
       CurrentPass().RefreshAllTaskWhenDayChange(true);
       CurrentPass().Tasks().SetNormalTasksFinish();
     }},
    {"gamepassexp", [](const Call& call) { CurrentPass().Levels().SetExperience(call.Number(1)); }},
    {"check bb", CheckBubbles},
    {"open bb", OpenBubbles},
    {"opencat", [](const Call&) { ProxyManager::Get<CatFeedProxy>()->Start(ActivityManager::kTesterRun); }},
    {"closecat", [](const Call&) { ProxyManager::Get<CatFeedProxy>()->End(); }},
    {"closecatclear", [](const Call&) { ProxyManager::Get<CatFeedProxy>()->End(); }},
    {"resetcatguide", [](const Call&) { MergeGuideManager::ResetAllGuides("CatActivityGuide"); }},
    {"resetskiguide", [](const Call&) { MergeGuideManager::ResetAllGuides("ActivitySkiGuide"); }},
    {"resetspringguide", [](const Call&) { MergeGuideManager::ResetAllGuides("ActivitySpringGuide"); }},
    {"coinmatchlastround", [](const Call&) { CoinMatch().SetRound(10); }},
};

}  // namespace

void ParseCommandWithParm(UGuiForm& screen, const std::string& line) {
  Call call{screen, line, {}};
  const std::vector<std::string> parts = engine::Split(line, ':');
  // Copies three parts at most. From "a:b:c:d" the "d" is dropped, though Call::text still has it,
  // and from "a" alone the two arguments stay empty. The limit also keeps the copy within both
  // containers.
  std::copy_n(parts.begin(), std::min(parts.size(), call.parts.size()), call.parts.begin());
  const std::string& word = call.parts[0];
  for (const auto& command : kCommands) {
    // `word` is a std::string, so this compares the characters and not the addresses.
    if (command.word == word) command.act(call);
  }
  // Written after the command has run, and for unknown words as well. A missing argument shows up
  // as empty text.
  engine::Log::Info("输入指令==方法名" + word + "==参数" + call.parts[1]);
}

}  // namespace game
