#pragma once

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
  void OfferNewLevels();
  void AutoShowGiftPackerPopDialog();
  void DelayCheckAfterGuide();
  void AskForTracking();
  void GuideOrGreet();
  void CheckVersion();

  UIMainForm& page_;
};

}  // namespace game
