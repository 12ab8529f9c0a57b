#pragma once

#include <functional>
#include <string>

#include "engine/anim/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/story/elements/Typewriter.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// The dialogue box with a line and the name of its speaker.
class StoryDialogUI : public StoryUI {
  PARTS((engine::Image, BgImg), (engine::Label, CharacterName), (Typewriter, Content), (engine::Image, NameBg),
        (engine::Image, SkipIconBtn), (engine::Label, SkipTextBtn), (engine::Image, SpeakDialogSprite),
        (engine::Image, ThinkDialogSprite), (engine::Image, NarratorDialogSprite), (engine::Image, NameBgSprite))

 public:
  void OnCreated() override;

  /// Shows a line. `speaker` may be nullptr. `endAction` is called once, when the whole line is visible: typed out, or
  /// completed by a tap.
  void ShowContent(const StoryDialog& dialog, const StoryCharacter* speaker, StoryTalk::Position position,
                   bool withShowingAnimation, bool hasSelections, std::function<void()> endAction);
  /// Drops `endAction`, because the line may stay on the screen after its talk has ended.
  void ForgetEnd() { endAction_ = nullptr; }
  /// Fades the box out. If the line is still being typed, `endAction` is not called.
  void HideContent();

 protected:
  /// Completes the line while it is being typed.
  bool OnClick() override;

 private:
  void ShowLooks(const StoryDialog& dialog, const StoryCharacter* speaker);
  void SetSide(StoryTalk::Position position);
  void FitText();
  void ShowOpen();
  void StartTyping();
  void OnTypingFinished();
  void ShowTapTip(bool show);

  std::string text_;
  StoryDialog::TapToContinueTipsType tip_{};
  engine::Vec2 restPosition_;
  float openHeight_ = 0;
  std::function<void()> endAction_;
  engine::TweenHandle panel_, bounce_;
  bool typing_ = false, hasSelections_ = false;
};

}  // namespace game
