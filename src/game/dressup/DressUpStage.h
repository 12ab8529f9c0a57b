#pragma once

#include "engine/ui/layout/Binding.h"

namespace game {

class MixAndMatchSkinBaseManager;
struct DRCharacters;

/// Where whoever is dressed stands: persons on their spot, a room all over.
class DressUpStage : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, Spot), (engine::SceneObject, PersonPlace),
        (engine::SceneObject, RoomPlace), (engine::SceneObject, Effects_))

 public:
  /// At once or, while there is no stage, as soon as there is one.
  static void Enter(MixAndMatchSkinBaseManager& person);

  /// Who stands on it, or is on the way; none where nobody was dressed yet.
  static MixAndMatchSkinBaseManager* Person();
  /// Their row of the table; the present chapter's person where nobody was dressed yet.
  static const DRCharacters* PersonRow();
  /// What sparkles lies here, before everybody; none while there is no stage.
  static engine::SceneObject* Effects();
  /// Another place is behind them: persons have its light.
  static void TakeLight();

  void OnEnabled() override;

 private:
  void Take(MixAndMatchSkinBaseManager& person);

  inline static engine::Ref<DressUpStage> shown_;
  inline static engine::Ref<MixAndMatchSkinBaseManager> person_;
};

}  // namespace game
