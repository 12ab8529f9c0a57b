#pragma once

#include <string>

#include "engine/scene/Routine.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// A scene that plays one story from beginning to end. Without a story it ends at once.
class ProcedureStoryBaseScene : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  /// Leaves the scene, whether or not the story has ended. Later calls do nothing: a tester may skip a story in its
  /// last moment.
  void StoryEnd();

 protected:
  /// Returns the story's path below the art folder, or "" if there is none.
  virtual std::string StoryPath() const = 0;
  /// Goes on to the next scene.
  virtual void Leave() = 0;
  bool HasEnded() const { return ended_; }

 private:
  engine::Routine LoadStoryPart();
  /// Frees the story's file a little later.
  void UnloadStoryAsset();
  void End();
  /// Waits for the curtain to open, because a story may end before that.
  engine::Routine EndWhenUncovered();

  bool ended_ = false;
  std::string loaded_;  ///< the file of the story, once it is loaded
};

/// A chapter of the main story.
class ProcedureStory : public ProcedureStoryBaseScene {
 public:
  void OnEnter(framework::StateMachine& machine) override;

 private:
  std::string StoryPath() const override;
  void Leave() override;
};

/// A side story.
class ProcedureBranchStoryScene : public ProcedureStoryBaseScene {
 public:
  void OnEnter(framework::StateMachine& machine) override;

 private:
  std::string StoryPath() const override;
  void Leave() override;
};

/// The very first story. Only the tables for the start are loaded, and no saved game.
class ProcedureNoviceStoryScene : public ProcedureStoryBaseScene {
 public:
  static constexpr auto kStory = "Story/01_Jane/Chapter1/Part1.asset";

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  std::string StoryPath() const override { return kStory; }
  void Leave() override;
};

}  // namespace game
