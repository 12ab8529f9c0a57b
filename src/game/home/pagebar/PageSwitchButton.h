#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/values/Value.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

enum class PageType { Undefine, Story, Home, Wardrobe };

/// The button of one page in the bar, which opens and closes the forms of that page. While its page is shown, it stands
/// higher and has its name.
class PageSwitchButton : public engine::Component {
  PARTS((engine::Image, SelectedImage), (engine::SceneObject, Icon), (engine::SceneObject, DefaultImagePosition),
        (engine::SceneObject, SelectedImagePosition), (engine::Label, SelectedText))

 public:
  FIELDS((PageType, Type), (std::vector<int>, PageUI), (std::string, TextID), (bool, StartDefaultPage))

  /// Says how a page is to be shown. Of several records with the same id, the one with the highest priority counts.
  struct UserData {
    int ID = 0;
    engine::Value Data;
    int Priority = 0;
  };
  static constexpr int ID_StoryCharacterDirSystemUISource = 0, ID_StoryDirSystemUISource = 1;
  using UserDatas = std::vector<UserData>;

  /// Called with the form and the data for its page.
  using DisplayEvent = engine::Delegate<void(int form, const UserDatas& datas)>;
  /// Replaces the opening (`CallOnShow`) or the closing of a form.
  struct CustomDisplayEvent {
    bool CallOnShow = true;
    DisplayEvent Action;
    bool RemoveOnCall = false;
    friend bool operator==(const CustomDisplayEvent& a, const CustomDisplayEvent& b) {
      return a.CallOnShow == b.CallOnShow && a.Action == b.Action;
    }
  };

  void OnCreated() override;
  void OnEnabled() override { UpdateText(); }

  /// Opens the forms of this page. Does nothing if it has none. Returns whether the page is shown now.
  bool ShowPage(const UserDatas& userDatas);
  void HidePage(const UserDatas& userDatas);
  bool IsShow() const { return isShow_; }

  /// Fired with true or false when the page was shown or hidden.
  engine::Signal<bool> ShowOrHideEvent;
  /// Delays the event until the page's forms have had a frame each to open.
  bool DelayShowEvent = false;

  bool DefaultPage() const { return isDefault_; }
  void SetDefaultPage(bool isDefault);
  engine::Signal<bool> ChangeDefaultPageEvent;
  /// Added to the data of every showing and hiding.
  UserDatas DefaultUserData;

  /// Does nothing if the form has the same action already.
  void AddCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action, bool removeOnCall);
  void RemoveCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action);
  void RemoveAllCustomDisplayPageEvent() { displayEvents_.clear(); }
  /// Removes all listeners, too.
  void RemoveAllEvent();

  /// Attaches a form to the page. With `removeFromPageOnHide`, it belongs to the page only until that is hidden.
  void AddExtraUI(int form, bool removeFromPageOnHide, bool showUIImmediately);
  /// Detaches the form once, or as often as it was attached. Returns what was detached.
  std::vector<int> RemoveExtraUI(int form, bool removeAllSameTypeUI, bool closeUIImmediately);

  // These change only how the button looks
  void SetShowStatusWithoutAnyEvent(bool isShow);
  void DoSelectedEffect() { DoSelectedEffect(isShow_); }
  void DoSelectedEffect(bool isShow);
  void UpdateText();

 private:
  struct ExtraUI {
    int form;
    bool removeOnHide;
  };

  void DisplayForms(bool show, UserDatas datas);
  /// Calls the form's actions. Returns false if there are none of this kind.
  bool RunDisplayEvents(int form, bool callOnShow, const UserDatas& datas);
  engine::Routine TellShown();

  bool isShow_ = false, isDefault_ = false;
  std::map<int, std::vector<CustomDisplayEvent>> displayEvents_;
  std::vector<ExtraUI> extraUI_;
};

}  // namespace game
