#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/rows/BoardRows.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct PackedItemInfo : engine::Component {
  PARTS((engine::Image, Icon), (engine::Button, InfoButton))
};

/// Lists everything that processors make.
class ProcessorInfoDialog : public BaseDialog {
  PARTS((engine::SceneObject, Content), (PackedItemInfo, PackedItemObj))

 public:
  void OnInit(const engine::Value& userData) override;
};

/// Shows one of these items and what it is made from. Opened with its config id.
class PackedItemInfoDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::Image, BeforeIcon), (engine::Image, AfterIcon))
  CLICKS(ClickBeforeInfo, ClickProcessorInfo)

 public:
  static engine::Value Sample() { return "NPA_01"; }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ClickBeforeInfo();
  void ClickProcessorInfo();

  const DRMergeProcessor* processorConfig_ = nullptr;
};

}  // namespace game
