#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Asks before something is done with the things that it shows.
class MergeItemDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::Label, Message), (engine::SceneObject, Items),
        (engine::SceneObject, ItemTemplate))
  CLICKS(OnClickSubmit, OnClickCancel)

 public:
  struct Data {
    std::string title, message;
    std::vector<std::string> mergeItemConfigIds;
    std::function<void()> onSubmit = [] {}, onCancel = [] {};
  };
  static void Open(Data data);
  /// Goes on with all that was asked for, once the player has agreed to what has to come out of his drawer. False when
  /// even that has too little.
  static bool AskForStored(const std::vector<std::string>& needs, std::function<void()> goOn);
  static engine::Value Sample();

  void OnClickSubmit();
  void OnClickCancel();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::shared_ptr<Data> data_;
};

}  // namespace game
