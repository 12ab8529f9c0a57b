#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/story/branch/letters/BranchStoryTaskItem.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shows the items that a letter needs, and leads to the counter.
class BranchStoryTaskDialog : public BaseDialog {
  PARTS((engine::Several<BranchStoryTaskItem>, taskItems))
  CLICKS(ClickGoBtn, ClickClose)

 public:
  struct Data {
    std::vector<std::string> needItems;  ///< an id for each piece
    std::function<void()> onGo = [] {};
  };
  static void Open(Data data);
  static engine::Value Sample();

  void ClickGoBtn();
  void ClickClose() { Close(); }

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::vector<std::string> Needs() const;
  /// Updates the ticks, or closes the dialog if nothing is missing any more.
  void OnBoard(engine::Args&);
};

}  // namespace game
