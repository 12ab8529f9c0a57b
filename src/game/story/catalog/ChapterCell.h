#pragma once

#include <functional>
#include <string_view>

#include "engine/scene/Routine.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/tasks/progress/TaskProgress.h"

namespace game {

/// The card of a chapter, of the main story or of a side story: its place behind glass, its name on a band. What is
/// special to one of the lists is added by the classes derived from this.
class ChapterCell : public engine::Component {
  PARTS((engine::SceneObject, border), (engine::SceneObject, CoverImage), (engine::SceneObject, BottomMask),
        (engine::SceneObject, LockMask), (engine::SceneObject, TitleBg), (engine::SceneObject, TitleBgGray),
        (engine::Label, TitleText), (engine::SceneObject, LockRoot), (engine::SceneObject, CompleteArea),
        (engine::Optional<engine::SceneObject>, DoingArea), (engine::Optional<TaskProgressSmall>, taskProgress),
        (engine::Button, CoverBtn), (engine::Button, PlayBtn), (engine::Button, ReadAgainBtn),
        (engine::SceneObject, FingerGuide))

 public:
  enum class Stage { Locked, Open, Done };

  /// The title is the text of that key, or `title` itself where there is none.
  void SetChapter(int titleKey, std::string_view title, std::string_view cover);
  /// Everything that moved on it is at rest again.
  void ShowStage(Stage stage);
  Stage GetStage() const { return stage_; }
  bool IsLocked() const { return stage_ == Stage::Locked; }
  /// A frame, but never around a locked one.
  void SetSelected(bool selected);
  /// The cover answers at any stage, and there is one button: an open chapter is played, one that is done read again.
  void Listen(std::function<void()> onCover, std::function<void()> onPlay, std::function<void()> onReadAgain);

  // From one stage to the next, for the player to see

  /// It is still open, with nothing left to do.
  void ShowJustCompleted();
  engine::Routine Complete();
  /// `to`: one that there is nothing to do in is done at once.
  engine::Routine Unlock(Stage to);

 protected:
  engine::Button& PlayButton() const { return *PlayBtn; }
  void SetTitle(std::string_view title) { TitleText->SetText(title); }

 private:
  void SetBand(bool grey);
  void StopMovements();
  engine::Routine OpenLock();
  void PointAtPlay();
  void Stamp();

  Stage stage_ = Stage::Open;
  bool selected_ = false;
};

}  // namespace game
