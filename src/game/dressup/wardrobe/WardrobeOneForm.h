#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Label.h"
#include "game/dressup/wardrobe/CharaShowItem.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The page with all characters of the wardrobe, and the charm of all together.
class WardrobeOneForm : public UGuiForm {
  PARTS((engine::ScrollView, PersonList), (engine::Several<CharaShowItem>, _charaShowItemList),
        (engine::SceneObject, m_Obj_HighLightEffect), (engine::SceneObject, m_Btn_CharmTotal),
        (engine::SceneObject, m_Obj_Ulock), (engine::Label, m_Tmp_CharmValue), (engine::Slider, m_Slider_CharmSlider),
        (RedDotManager, CharmDot))
  CLICKS(BtnOnClick_CharmTotal, BtnOnClick_Close)

 public:
  /// Opens the page with a light on that character.
  static void Open(int hightCharaID);

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void BtnOnClick_CharmTotal();
  void BtnOnClick_Close();

 private:
  void OnChanged(engine::Args&) { ShowCharm(); }
  void FitList();
  void ShowCharm();
  void UpdateCharaHighLight(int characterId);
  /// Opens the character's wardrobe behind the curtain.
  void Enter(int characterId);

  engine::Vec2 listEnd_;
  bool leadsHome_ = true;  ///< whether closing the page leads home
};

}  // namespace game
