#pragma once

#include <string>
#include <vector>

#include "game/scenes/EventSubscriber.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

struct DRScene;

/// From one scene to the next: everything that is loaded goes, the new scene comes, and its procedure takes over. In
/// place of a scene that can't be loaded comes home.
class ProcedureChangeScene : public ProcedureBase {
 public:
  /// Throws framework::Error when the configuration or the table of scenes lacks one that the game can enter.
  static void RequireScenes();

  void Begin(const std::string& sceneKey, const SceneChange& change);
  /// The change that is under way, or the last one.
  const SceneChange& Change() const { return change_; }
  void ArriveAgain() { change_ = {.from = scene_}; }

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void Aim(const std::string& sceneKey);
  void UnloadAll();
  void Load();
  void StopOtherMusic() const;
  void OnUnloaded(const framework::Event& event);
  void OnLoaded(const framework::Event& event);
  void OnProgress(const framework::Event& event);
  void OnFailed(const framework::Event& event);

  EventSubscriber events_;
  SceneChange change_;
  std::string scene_, asset_;
  int sceneId_ = 0, musicId_ = 0;
  std::vector<std::string> leaving_;  ///< still loaded
  bool loadsAgain_ = false, loaded_ = false;
};

}  // namespace game
