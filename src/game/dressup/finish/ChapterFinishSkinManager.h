#pragma once

#include "game/dressup/CameraManager.h"

namespace game {

class MixAndMatchSkinBaseManager;

/// The celebration at the end of a chapter. The character appears as they came into the chapter, turns around once, and
/// then wears what the player has chosen. Afterwards the player goes home, where the chapter's gift waits.
class ChapterFinishSkinManager : public engine::Component {
  PARTS((CameraManager, World), (engine::SceneObject, Glow), (engine::SceneObject, ParticleObj))

 public:
  void OnCreated() override;
  void OnFirstFrame() override;

 private:
  engine::Routine PlayChangeAnimation();
  void PlaceOnStage();
  void JaneMoveAnimation();
  void ShowInitialLook();
  void ShowFinalLook();
  void ChangeScene();

  engine::Ref<MixAndMatchSkinBaseManager> finishCharacter_;
};

}  // namespace game
