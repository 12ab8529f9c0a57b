#pragma once

#include "game/dressup/CameraManager.h"

namespace game {

class MixAndMatchSkinBaseManager;

/// The feast at the end of a chapter: whoever was dressed in it stands there as they came, turns round once, and is as
/// the player has made them. Then it goes home, where the chapter's present waits.
class ChapterFinishSkinManager : public engine::Component {
  PARTS((CameraManager, World), (engine::SceneObject, ParticleObj))

 public:
  void OnCreated() override;
  void OnFirstFrame() override;

 private:
  engine::Routine PlayChangeAnimation();
  void PlaceOnStage();
  void JaneMoveAnimation();
  void ShowAsTheyCame();
  void ShowAsTheyAre();
  void ChangeScene();

  engine::Ref<MixAndMatchSkinBaseManager> finishCharacter_;
};

}  // namespace game
