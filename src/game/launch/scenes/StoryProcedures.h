#pragma once

#include <string>

#include "engine/scene/Routine.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// A scene in which a story plays from its start to its end. One without a story ends at once.
class ProcedureStoryBaseScene : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  /// Leaves it, however much of it was read.
  virtual void StoryEnd() = 0;

 protected:
  /// Below the art's folder; may be none.
  virtual std::string StoryPath() const = 0;

 private:
  void End();
  /// A story may be over before the curtain that led to it has opened.
  engine::Routine EndWhenUncovered();
};

/// A chapter of the main story. One that is only read again leaves everything as it was.
class ProcedureStory : public ProcedureStoryBaseScene {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void StoryEnd() override;

 private:
  std::string StoryPath() const override;
};

/// A side story.
class ProcedureBranchStoryScene : public ProcedureStoryBaseScene {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void StoryEnd() override;

 private:
  std::string StoryPath() const override;
};

/// How it all begins. No table but those of the start and no saved game are there yet.
class ProcedureNoviceStoryScene : public ProcedureStoryBaseScene {
 public:
  static constexpr auto kStory = "Story/01_Jane/Chapter1/Part1.asset";

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;
  void StoryEnd() override;

 private:
  std::string StoryPath() const override { return kStory; }

  bool ended_ = false;
};

}  // namespace game
