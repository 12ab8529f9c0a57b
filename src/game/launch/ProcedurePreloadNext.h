#pragma once

#include <optional>

#include "game/launch/StartupLoader.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// Reads all tables, loads the saved game and enters the first scene.
class ProcedurePreloadNext : public ProcedureBase {
 public:
  /// Tables for the launch page and the first change of scene. They are read first, and once more with all others.
  static constexpr const char* kStartTables[] = {"Scene", "UIForm", "ABExperience", "Sound"};

  // Called by the launch page

  bool HasRoleload() const { return roleReady_; }
  bool HasStoryload() const { return storyReady_; }
  /// Continues, because the progress bar is full.
  void LaunchFinish() { agreed_ = true; }

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void LoadTables();
  void LoadSavedGame();
  void PreloadScreens();
  void PreloadFirstScene();
  void NotifyProgress() const;
  void EnterFirstScene();

  std::optional<StartupLoader> tables_;
  int screensLeft_ = 0;
  bool fromFirstStory_ = false, savedGameLoaded_ = false, agreed_ = false;
  bool preloading_ = false, roleReady_ = false, storyReady_ = false;
};

}  // namespace game
