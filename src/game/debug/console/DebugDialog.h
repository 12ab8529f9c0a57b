#pragma once

#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Label.h"
#include "game/debug/console/views/AutoRunView.h"
#include "game/debug/console/views/BackupAdView.h"
#include "game/debug/console/views/ExperimentView.h"
#include "game/debug/console/views/GamePassView.h"
#include "game/debug/console/views/PriceTestView.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The testers' desk. It shows the player's profile and has a field for commands and numbers, which the buttons read.
/// DeskActions defines what the buttons do.
class DebugDialog : public UGuiForm {
  PARTS((engine::SceneObject, Tabs), (engine::InputField, OrderInputField), (engine::SceneObject, MainITF),
        (engine::SceneObject, ExpITF), (engine::SceneObject, DebugLogITF), (engine::SceneObject, PriceTestITF),
        (engine::SceneObject, BackupITF), (engine::SceneObject, GamePassITF), (engine::SceneObject, AutoRunITF),
        (engine::Label, ChapterID), (engine::Label, TaskID), (engine::Label, PartID), (engine::Label, LevelVersion),
        (engine::Label, LevelCycleCount), (engine::Label, ExpText), (engine::Label, SinceText),
        (engine::Label, AwayText), (engine::Label, PlayedText), (engine::Label, TodayText),
        (engine::Label, LevelStrategy), (engine::Label, MediaSource), (engine::Label, CountryText),
        (engine::Label, DtVer), (engine::Toggle, DebugInfoToggle), (engine::Toggle, Log4QAToggle),
        (engine::Toggle, BlockGuideToggle), (engine::Toggle, TgShowTaskDebugInfo), (engine::Toggle, ADToggle),
        (engine::Toggle, ADCacheToggle), (engine::Toggle, LevelCtrlToggle), (engine::Toggle, AndroidToggle),
        (engine::Toggle, IosToggle), (engine::SceneObject, AttributeDropdown), (engine::SceneObject, SourceList),
        (engine::SceneObject, Sources), (engine::SceneObject, SourceRow), (engine::SceneObject, LogContent),
        (engine::Label, DebugLogText), (ExperimentView, ExperimentView_), (PriceTestView, PriceTestView_),
        (BackupAdView, BackupAdView_), (GamePassView, GamePassView_), (AutoRunView, AutoRunView_))
  CLICKS(ClickToMainInterface, ClickToExpInterface, ClickToLogInterface, ClickToPriceTestInterface, ClickToBackUpAd,
         ClickToGamePass, ClickToAutoRun, ParseCommandWithParm, ClearLog, OpenDropdown, OnClickClose)

 public:
  /// Starts the bot with the testers' settings and without lessons, or stops it if it is running.
  void OneKeyAutoRun();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnFrame(float seconds) override;
  void OnDisabled() override;

  void ClickToMainInterface() { ShowTab(0); }
  void ClickToExpInterface() { ShowTab(1); }
  void ClickToLogInterface();
  void ClickToPriceTestInterface() { ShowTab(3); }
  void ClickToBackUpAd() { ShowTab(4); }
  void ClickToGamePass() { ShowTab(5); }
  void ClickToAutoRun() { ShowTab(6); }

  void ParseCommandWithParm();
  void ClearLog();
  /// Opens the list of advertising networks, or closes it.
  void OpenDropdown();
  /// Pretends that the player came from that network.
  void SetAttributeValue(int index);
  void OnClickClose() { Close(); }

 private:
  void BindToggles();
  void ShowTab(int number);
  void ShowPlayer();
  void ShowPlayTime();
  void ShowSource();
  void ShowLog();
};

}  // namespace game
