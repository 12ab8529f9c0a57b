#pragma once

#include "game/home/pagebar/PageSwitchButton.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The bar with the pages of the home scene, for players whose experiment has it. One page is open at a time; that of
/// the home page is always there, below the others.
class BottomPageSwitchPanel : public UGuiForm {
  PARTS((engine::SceneObject, BottomPagePanel), (engine::Several<PageSwitchButton>, PageBtnsParent),
        (engine::SceneObject, WardrobeLockImgObj))

 public:
  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;

  void ChangeAndShowPage(PageType type);
  /// Back to where the bar begins.
  void TryShowDefaultPage() { ChangeAndShowPage(default_); }
  /// The page was opened by others: only the buttons follow.
  void ChangePageToShowStatusWithoutEvent(PageType type);
  /// None where the bar has no such page.
  const engine::SceneObject* ButtonOf(PageType type) const;
  /// While a page needs all of the screen.
  void SetHidePagePanel(bool hide) { BottomPagePanel->SetActive(!hide); }

 private:
  void Tap(PageType type);
  void UpdateWardrobeLockState();
  void OnWardrobeChanged(engine::Args&) { UpdateWardrobeLockState(); }
  const PageSwitchButton* Find(PageType type) const;

  PageType default_ = PageType::Undefine;
};

}  // namespace game
