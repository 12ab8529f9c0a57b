#pragma once

#include <functional>

#include "game/ui/BaseDialog.h"

namespace game {

/// Asks once, before a story is skipped for the first time.
class StorySkipHintDialog : public BaseDialog {
  CLICKS(OnOkClick, OnCloseClick, OnCancelClick)

 public:
  static void Open(std::function<void()> okClickAction);

  void OnOkClick();
  void OnCloseClick() { Refuse(); }
  void OnCancelClick() { Refuse(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Data {
    std::function<void()> okClickAction;
  };
  void Refuse();
};

}  // namespace game
