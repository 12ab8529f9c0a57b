#pragma once

#include <functional>
#include <string_view>

#include "engine/scene/Routine.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/tasks/progress/TaskProgress.h"
#include "game/ui/UiSounds.h"

namespace game {

/// The card of a chapter, of the main story or a side story, with its picture and title. Derived classes add what only
/// one of the lists needs.
class ChapterCell : public engine::Component {
  PARTS((engine::SceneObject, Border), (engine::SceneObject, CoverImage), (engine::SceneObject, BottomMask),
        (engine::SceneObject, LockMask), (engine::SceneObject, TitleBg), (engine::SceneObject, TitleBgGray),
        (engine::Label, TitleText), (engine::SceneObject, LockRoot), (engine::SceneObject, CompleteArea),
        (engine::Optional<engine::SceneObject>, DoingArea), (engine::Optional<TaskProgressSmall>, TaskProgress_),
        (engine::Button, CoverBtn), (engine::Button, PlayBtn), (engine::Optional<engine::Button>, ReadAgainBtn),
        (engine::SceneObject, FingerGuide))

 public:
  enum class Stage { Locked, Open, Done };

  /// Shows the text with the key `titleKey`, or `title` itself if there is no key.
  void SetChapter(int titleKey, const std::string& title, std::string_view cover);
  /// Shows the card at that stage and stops all its animations.
  void ShowStage(Stage stage);
  Stage GetStage() const { return stage_; }
  bool IsLockedState() const { return stage_ == Stage::Locked; }
  /// Shows or hides the frame. Locked cards never have one.
  void UpdateSelectState(bool selected);
  /// Sets what happens on a tap. The cover reacts at any stage; besides, an open chapter has a button to play it, and a
  /// finished letter one to read it again. `playSound` is the sound of these buttons.
  void Listen(std::function<void()> onCover, std::function<void()> onPlay, int playSound = UiSounds::Click);

  // Animations from one stage to the next

  /// Shows an open chapter with all its tasks done.
  void ShowJustCompletedDoingArea();
  engine::Routine ShowCompleteArea();
  /// Opens the lock of a chapter that is now the current one.
  engine::Routine PlayUnlockAnim();

 protected:
  /// Whether an open chapter can be played. If not, its card has neither the button nor a progress bar.
  virtual bool CanPlay() const { return true; }
  engine::Button& PlayButton() const { return *PlayBtn; }
  void SetTitle(std::string_view title) { TitleText->SetText(title); }

 private:
  void SetBand(bool grey);
  void StopMovements();
  engine::Routine OpenLock();
  void PointAtPlay();

  Stage stage_ = Stage::Open;
  bool selected_ = false;
};

}  // namespace game
