#pragma once

#include "engine/ui/layout/Binding.h"

namespace game {

class MixAndMatchSkinBaseManager;
struct DRCharacters;

/// The place of the character who is dressed. A person stands on a spot, and a room fills the whole stage.
class DressUpStage : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, Spot), (engine::SceneObject, PersonPlace),
        (engine::SceneObject, RoomPlace), (engine::SceneObject, Effects_))

 public:
  /// Puts a character on the stage, or waits until there is one.
  static void Enter(MixAndMatchSkinBaseManager& person);

  /// Returns who is on the stage or about to be, or nullptr if nobody was dressed yet.
  static MixAndMatchSkinBaseManager* Person();
  /// Returns their row in the table. If nobody was dressed yet, that is the row of the current chapter's character.
  static const DRCharacters* PersonRow();
  /// Returns the parent of all particle effects, in front of everyone, or nullptr while there is no stage.
  static engine::SceneObject* Effects();
  /// Lights the person to match the room behind them. Call it when that room has changed.
  static void UpdateLight();

  void OnEnabled() override;

 private:
  void Take(MixAndMatchSkinBaseManager& person);

  inline static engine::Ref<DressUpStage> shown_;
  inline static engine::Ref<MixAndMatchSkinBaseManager> person_;
};

}  // namespace game
