#pragma once

#include <deque>
#include <string>

#include "engine/base/run/Log.h"
#include "engine/ui/graphics/Label.h"
#include "framework/FrameworkComponent.h"
#include "framework/forms/Fps.h"

namespace framework {

/// An overlay with the frame rate and the last lines of the log.
class DebuggerComponent : public FrameworkComponent {
 public:
  bool ActiveWindow() const { return window_ && window_->Object().Active(); }
  void SetActiveWindow(bool active);

  void OnCreated() override;
  void OnDestroyed() override;
  void OnLateFrame() override;

 private:
  void Note(const std::string& text, const std::string& stack, engine::LogType type);
  void BuildWindow();

  std::deque<std::string> lines_;
  engine::Ref<engine::Label> window_;
  FrameCounter counter_;
};

}  // namespace framework
