#pragma once

#include <functional>

#include "engine/ui/Graphic.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/dressup/wardrobe/RedDotManager.h"

namespace game {

/// A character's card on the wardrobe page. It shows them as the player dressed them last, or only their silhouette
/// until the player has met them in the story.
class CharaShowItem : public engine::Component {
  PARTS((engine::Label, m_Tmp_CharaCharmValue), (engine::SceneObject, m_Obj_UnlockEffect),
        (engine::SceneObject, m_Obj_HighLightEffectPos), (engine::SceneObject, m_Obj_CharaCharmRoot),
        (engine::SceneObject, m_Img_LockIcon), (engine::Graphic, m_RImg_Chara), (engine::SceneObject, Portrait),
        (engine::SceneObject, Unmet), (engine::SceneObject, Veil), (RedDotManager, IsNew), (RedDotManager, News))

 public:
  FIELDS((int, characterID, 1))

  void OnCreated() override;
  void Listen(std::function<void(int characterId)> entered) { entered_ = std::move(entered); }
  /// Returns whether the card is unlocked just now, for the first time.
  bool UpdateInfo();
  void UpdateCharaCharmValue();
  engine::SceneObject& HighLightPlace() const { return *m_Obj_HighLightEffectPos; }

  void OnBtnClick_OpenWardrobeTwoForm();

 private:
  /// Shows the character, and returns the graphic that does so.
  engine::Graphic& ChangeRamImageRT();
  void Unlock(engine::Graphic& picture);

  std::function<void(int characterId)> entered_;
};

}  // namespace game
