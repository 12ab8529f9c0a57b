#include "game/player/lessons/GuideFlags.h"

#include <vector>

#include "engine/store/Settings.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game::GuideFlags {
namespace {

constexpr auto kBlocked = "DebugDialogBlockUserGuide";

std::string NameOf(const std::string& key) {
  return "merge_guide_finished_" + key;
}

// Only the step with the free item counts: if it is done, so is the guide; if not, the guide starts again.
void RepairBuyFromInfoPage() {
  const bool knows = CheckIfGuideFinished("BuyFromInfoPage_S3");
  for (const char* key : {"BuyFromInfoPage_S1", "BuyFromInfoPage_S2"}) SetGuideIsFinished(key, knows);
  if (knows) SetGuideIsFinished("BuyFromInfoPage_S4");
}

// Players who have refreshed the choice but taken nothing are guided once more.
void RepairRefreshP101() {
  if (!CheckIfGuideFinished("RefreshP101_S1") || CheckIfGuideFinished("RefreshP101_S2")) return;
  SetGuideIsFinished("RefreshP101_S1", false);
  SavedValues& values = ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave;
  values.SetSave(SavedValues::Keys::RefreshP101, 0);
}

// The guide is over once the player has used the switch; if not, it starts again.
void RepairDoubleEnergy() {
  const bool knows = CheckIfGuideFinished("DoubleEnergyGuide_S3");
  for (const char* step : {"1", "2", "3", "4", "5"})
    SetGuideIsFinished(std::string("DoubleEnergyGuide_S") + step, knows);
}

// The lessons of the cats and of the coin race used to have a single flag each.
void RepairEvents() {
  const struct {
    const char* lesson;
    std::vector<const char*> steps;
  } kLessons[] = {
      {"ActivityCatFeedGuide", {"CatActivityGuide_S1", "CatActivityGuide_S2"}},
      {"CoinMatchGuide", {"CoinMatchGuide_S1", "CoinMatchGuide_S2", "CoinMatchGuide_S3", "CoinMatchGuide_S4"}}};
  for (const auto& [lesson, steps] : kLessons) {
    if (!CheckIfGuideFinished(lesson)) continue;
    for (const char* step : steps) SetGuideIsFinished(step);
    SetGuideIsFinished(lesson, false);  // so that a tester can start the new steps again
  }
}

}  // namespace

bool CheckIfGuideFinished(const std::string& key) {
  return engine::Settings::Instance().GetInt(NameOf(key)) > 0;
}

void SetGuideIsFinished(const std::string& key, bool finished) {
  if (CheckIfGuideFinished(key) != finished) engine::Settings::Instance().SetInt(NameOf(key), finished ? 1 : 0);
}

void Block(bool block) {
  engine::Settings::Instance().SetInt(kBlocked, block);
}

bool IsBlocked() {
  return engine::Settings::Instance().GetInt(kBlocked) == 1;
}

void Repair() {
  RepairBuyFromInfoPage();
  RepairRefreshP101();
  RepairDoubleEnergy();
  RepairEvents();
}

void Offline() {
  if (CheckIfGuideFinished("JewelryBoxFirstGuide")) ProxyManager::Get<UIGuideProxy>()->FinishJewerlyBox();
}

}  // namespace game::GuideFlags
