#pragma once

#include <string>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Shows testers how the last chance of a bubble came about.
class BubbleLogInfo : public engine::Component {
  PARTS((engine::SceneObject, View), (engine::Label, LogText))
  CLICKS(OnClickClose)

 public:
  void Show();
  /// Shows this text or, if it is empty, the values of the last draw. Does nothing outside the bubble experiment.
  void Refresh(const std::string& desc = "");
  void OnClickClose() { View->SetActive(false); }

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnRefreshed() { Refresh(); }
};

}  // namespace game
