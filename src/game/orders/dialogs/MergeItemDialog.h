#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shows some items and asks for confirmation before something is done with them.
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
  /// Calls `proceed` if the player has everything needed. If some of it has to come out of storage, asks the player
  /// first. Returns false if even the storage has too few.
  static bool AskForStored(const std::vector<std::string>& needs, std::function<void()> proceed);
  static engine::Value Sample();

  void OnClickSubmit();
  void OnClickCancel();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::shared_ptr<Data> data_;
};

}  // namespace game
