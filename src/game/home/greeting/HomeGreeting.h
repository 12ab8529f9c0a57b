#pragma once

#include <functional>

namespace game {

class UIMainForm;

/// What comes up by itself on the home page, one thing after the other and always in the same order. Whatever wants the
/// screen for itself waits for its turn.
class HomeGreeting {
 public:
  explicit HomeGreeting(UIMainForm& page) : page_(page) {}

  /// The page has opened.
  void Begin();
  /// Looks anew whether something waits: after a task, a story and a visit to the counter.
  void OpenCheck();

 private:
  /// After that time, and when the player is on no other page.
  void Later(float seconds, std::function<void()> look);
  void OpenPacks();
  void CheckPacksAfterGuide();
  void AskForTracking();
  void GuideOrGreet();
  void CheckVersion();

  UIMainForm& page_;
};

}  // namespace game
