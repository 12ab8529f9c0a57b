#pragma once

#include <functional>

namespace game {

class UIMainForm;

/// Opens what comes up by itself on the home page, one at a time and always in the same order. Forms that need the
/// whole screen wait for their turn.
class HomeGreeting {
 public:
  explicit HomeGreeting(UIMainForm& page) : page_(page) {}

  /// Call this when the page has opened.
  void Begin();
  /// Checks again whether something is waiting, after a task, a story or a visit to the counter.
  void OpenCheck();

 private:
  /// Calls `action` after that many seconds, or later if the player is still on another page by then.
  void RunLater(float seconds, std::function<void()> action);
  void OpenPacks();
  void CheckPacksAfterGuide();
  void AskForTracking();
  void GuideOrGreet();
  void CheckVersion();

  UIMainForm& page_;
};

}  // namespace game
