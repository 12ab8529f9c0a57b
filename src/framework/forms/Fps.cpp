/*
 * Measures the frame rate over stretches of real time and shows it as coloured text. Count must
 * run once a frame for the figure to be right.
 */
#include "framework/forms/Fps.h"

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"

namespace framework {

FrameCounter::FrameCounter() : countedFrom_(engine::Clock::Instance().RealTime()) {}

void FrameCounter::Count() {
  constexpr double kInterval = 0.5;
  ++frames_;
  const double now = engine::Clock::Instance().RealTime(), seconds = now - countedFrom_;
  if (seconds <= kInterval) return;
  // Divides by the time that really passed, not by the interval: 31 frames in 0.51 seconds give
  // 60.78. Until the first interval is over the rate stays 0.
  rate_ = frames_ / seconds;
  frames_ = 0;
  countedFrom_ = now;
}

std::string FrameCounter::ToText() const {
  constexpr double kSmoothRate = 30, kAcceptableRate = 15;
  // Exactly 30 is already yellow, and exactly 15 is red.
  const char* colour = rate_ > kSmoothRate ? "#FFFFFF" : rate_ > kAcceptableRate ? "#FFEB04" : "#FF0000";
  return engine::Format("<color={0}>FPS:{1:F2}</color>", colour, rate_);
}

void Fps::OnCreated() {
  constexpr float kSize = 400, kFromTop = 300;
  engine::SceneObject& text = Object().AddChild("FPS");
  text.Place().SetAnchors({0, 1}, {0, 1});
  text.Place().SetOffsets({0, -kFromTop - kSize}, {kSize, -kFromTop});
  label_ = &text.Add<engine::Label>("", engine::TextStyle{.size = 40, .upright = engine::Upright::Top});
}

void Fps::OnLateFrame() {
  counter_.Count();
  label_->SetText(counter_.ToText());
}

}  // namespace framework
