#pragma once

#include <string>
#include <vector>

#include "game/scenes/EventSubscriber.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

struct DRScene;

/// Changes from one scene to the next: unloads all scenes, loads the new one and enters its procedure. If the new scene
/// can't be loaded, the player goes home instead.
class ProcedureChangeScene : public ProcedureBase {
 public:
  /// Throws framework::Error if the configuration or the scene table lacks a scene that the game can enter.
  static void RequireScenes();

  void Begin(const std::string& sceneKey, const SceneChange& change);
  /// Returns the change that is under way, or else the last one.
  const SceneChange& Change() const { return change_; }
  void ArriveAgain() { change_ = {.from = scene_}; }

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void SetTarget(const std::string& sceneKey);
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
  std::vector<std::string> leaving_;  ///< scenes that are still being unloaded
  bool loadsAgain_ = false, loaded_ = false;
};

}  // namespace game
