#pragma once

#include <string>

#include "engine/ui/graphics/Label.h"

namespace framework {

/// Counts frames. The rate is updated every half a second.
class FrameCounter {
 public:
  FrameCounter();
  void Count();
  /// Returns "FPS:" and the rate, coloured by how smooth that is.
  std::string ToText() const;

 private:
  int frames_ = 0;
  double countedFrom_, rate_ = 0;
};

/// A label that shows the frame rate. A scene can carry it.
class Fps : public engine::Component {
 public:
  void OnCreated() override;
  void OnLateFrame() override;

 private:
  FrameCounter counter_;
  engine::Ref<engine::Label> label_;
};

}  // namespace framework
