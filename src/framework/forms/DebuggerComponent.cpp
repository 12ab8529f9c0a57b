/*
 * Listens to the log from creation to destruction and keeps the latest messages, whether or not
 * the window is shown. Each late frame counts towards the frame rate, and the text is rebuilt only
 * while the window is active.
 */
#include "framework/forms/DebuggerComponent.h"

#include "engine/ui/Canvas.h"
#include "framework/forms/UIComponent.h"

namespace framework {
namespace {

constexpr size_t kLines = 24;
constexpr int kOrder = 1'000'000;

}  // namespace

void DebuggerComponent::OnCreated() {
  engine::Log::Instance().Listeners.Add(engine::On<&DebuggerComponent::Note>(this));
}

void DebuggerComponent::OnDestroyed() {
  engine::Log::Instance().Listeners.Remove(engine::On<&DebuggerComponent::Note>(this));
}

void DebuggerComponent::Note(const std::string& text, const std::string&, engine::LogType) {
  lines_.push_back(text);
  // With 24 lines held, a 25th pushes out the oldest.
  if (lines_.size() > kLines) lines_.pop_front();
}

void DebuggerComponent::SetActiveWindow(bool active) {
  // The window is built when it is first switched on; switching it off before that does nothing.
  if (!window_) {
    if (!active) return;
    BuildWindow();
  }
  window_->Object().SetActive(active);
}

void DebuggerComponent::BuildWindow() {
  auto object = engine::SceneObject::Make("Debugger");
  object->Place().SetAnchors({0, 0}, {1, 1});
  // The anchors span the parent, so these are margins: 12 at each side, 40 below and 60 above. A
  // parent of 375 by 812 leaves 351 by 712.
  object->Place().SetOffsets({12, 40}, {-12, -60});
  object->Add<engine::Canvas>(kOrder);
  window_ = &object->Add<engine::Label>("", engine::TextStyle{.size = 9,
                                                              .colour = engine::kWhite,
                                                              .outline = {0, 0, 0, 1},
                                                              .outlineWidth = 1,
                                                              .upright = engine::Upright::Top,
                                                              .wrap = true});
  window_->SetCatchesPointer(false);
  // Needs the main canvas, so UIComponent must have been created by now.
  The<UIComponent>().MainCanvas().Object().Adopt(std::move(object));
}

void DebuggerComponent::OnLateFrame() {
  counter_.Count();
  if (!ActiveWindow()) return;
  std::string text = counter_.ToText();
  for (const std::string& line : lines_) text += "\n" + line;
  window_->SetText(text);
}

}  // namespace framework
