#pragma once

#include <optional>
#include <vector>

#include "game/home/pagebar/PageSwitchButton.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// What other code may see and change of a page's button in the bar.
class LimitedPageButton {
 public:
  explicit LimitedPageButton(PageSwitchButton& button) : button_(button) {}

  game::PageType PageType() const { return button_.Type; }
  bool IsSelected() const { return button_.IsShow(); }
  bool DelayShowHideEvent() const { return button_.DelayShowEvent; }
  void SetDelayShowHideEvent(bool delay) { button_.DelayShowEvent = delay; }
  void DoButtonSelectEffect() { button_.DoSelectedEffect(); }
  void DoButtonSelectEffect(bool isShow) { button_.DoSelectedEffect(isShow); }

 private:
  PageSwitchButton& button_;
};

/// The bar that switches between the pages of the home scene. Only some experiment groups have it. One page is shown at
/// a time, and the home page always stays open below it.
class BottomPageSwitchPanel : public UGuiForm {
  PARTS((engine::SceneObject, BottomPagePanel), (engine::Several<PageSwitchButton>, PageBtnsParent),
        (engine::SceneObject, WardrobeLockImgObj))

 public:
  using PageData = PageSwitchButton::UserDatas;
  using DisplayEvent = PageSwitchButton::DisplayEvent;

  /// Gives other code access to the buttons.
  class PageButtonAccessor {
   public:
    explicit PageButtonAccessor(const BottomPageSwitchPanel& bar) : bar_(bar) {}
    /// Returns the default page, if the player was led back to it in this run.
    PageType CurPageType() const;
    std::optional<LimitedPageButton> operator[](PageType type) const;

   private:
    const BottomPageSwitchPanel& bar_;
  };
  PageButtonAccessor ButtonAccessor() const { return PageButtonAccessor(*this); }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;

  /// Returns to the default page, if it is not shown already. Returns false if there is none.
  bool TryShowDefaultPage(PageData userData = {});
  bool IsDefaultPage() const { return current_ && current_ == Default(); }
  void ChangeAndShowPage(PageType type, PageData userData = {});
  void ShowCurPage(PageData userData = {});
  void HideCurPage(PageData userData = {});
  /// Updates only the buttons, after other code has opened the page.
  void ChangePageToShowStatusWithoutEvent(PageType type);

  /// Adds data for the next page that is shown.
  void AddTempUserData(const PageData& userData);
  void ClearTempUserData() { tempUserData_.clear(); }
  void SetDefaultUserDataToPage(PageType type, PageData userData);

  // See PageSwitchButton. Without a page type, events are added to and removed from all pages
  bool AddExtralUIToCurPage(int form, bool removeFromPageOnHide, bool showUIImmediately);
  void RemoveExtralUIFromCurPage(int form, bool removeAllSameTypeUI, bool closeUIImmediately);
  void AddCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action, bool removeOnCall);
  void RemoveCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action);
  void AddCustomDisplayPageEvent(PageType type, int form, bool callOnShow, const DisplayEvent& action,
                                 bool removeOnCall);
  void RemoveCustomDisplayPageEvent(PageType type, int form, bool callOnShow, const DisplayEvent& action);

  /// Returns nullptr if the bar has no such page.
  const engine::SceneObject* ButtonOf(PageType type) const;
  /// Hides the bar while a page needs the whole screen.
  void HidePagePanel(bool hide) { BottomPagePanel->SetActive(!hide); }
  void UpdateWardrobeLockState();

 private:
  void OnWardrobeChanged(engine::Args&) { UpdateWardrobeLockState(); }
  PageSwitchButton* Find(PageType type) const;
  PageSwitchButton* Default() const;
  PageData WithTemp(PageData userData) const;

  void Wire(PageSwitchButton& button);
  void Tap(PageSwitchButton& button);
  void OnShown(PageSwitchButton& button);

  // How the bar shows and hides the forms of its pages
  void RegisterDisplayEvents();
  void ShowHome(int form, const PageData& datas);
  void HideHome(int form, const PageData& datas);
  void LeaveOpen(int /*form*/, const PageData& /*datas*/) {}
  void ShowStories(int form, const PageData& datas);
  void HideStories(int form, const PageData& datas);
  void ShowWardrobe(int form, const PageData& datas);
  engine::Routine AwaitStories();

  engine::Ref<PageSwitchButton> current_;
  PageData tempUserData_;
};

}  // namespace game
