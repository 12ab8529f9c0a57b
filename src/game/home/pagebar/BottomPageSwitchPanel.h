#pragma once

#include "game/home/pagebar/PageSwitchButton.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The bar that switches between the pages of the home scene. Only some experiment groups have it. One page is open at
/// a time, and the home page always stays open below it.
class BottomPageSwitchPanel : public UGuiForm {
  PARTS((engine::SceneObject, BottomPagePanel), (engine::Several<PageSwitchButton>, PageBtnsParent),
        (engine::SceneObject, WardrobeLockImgObj))

 public:
  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;

  void ChangeAndShowPage(PageType type);
  /// Returns to the page that the bar starts with.
  void TryShowDefaultPage() { ChangeAndShowPage(default_); }
  /// Updates only the buttons, after other code has opened the page.
  void ChangePageToShowStatusWithoutEvent(PageType type);
  /// Returns nullptr if the bar has no such page.
  const engine::SceneObject* ButtonOf(PageType type) const;
  /// Hides the bar while a page needs the whole screen.
  void SetHidePagePanel(bool hide) { BottomPagePanel->SetActive(!hide); }

 private:
  void Tap(PageType type);
  void UpdateWardrobeLockState();
  void OnWardrobeChanged(engine::Args&) { UpdateWardrobeLockState(); }
  const PageSwitchButton* Find(PageType type) const;

  PageType default_ = PageType::Undefine;
};

}  // namespace game
