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

/// The box with what is said, and who says it.
class StoryDialogUI : public StoryUI {
  PARTS((engine::Image, bgImg), (engine::Label, characterName), (Typewriter, content), (engine::Image, nameBg),
        (engine::Image, SkipIconBtn), (engine::Label, SkipTextBtn), (engine::Image, speakDialogSprite),
        (engine::Image, thinkDialogSprite), (engine::Image, narratorDialogSprite))

 public:
  void OnCreated() override;

  /// `speaker` may be none. `endAction` is called once, when the whole line stands there: written, or completed by a
  /// tap.
  void ShowContent(const StoryDialog& dialog, const StoryCharacter* speaker, StoryTalk::Position position,
                   bool withShowingAnimation, bool hasSelections, std::function<void()> endAction);
  /// The line may stand there longer than its talk, but its end concerns nobody any more.
  void ForgetEnd() { endAction_ = nullptr; }
  /// Fades it out; a line that is still being written ends without a word.
  void HideContent();
  bool Typing() const { return typing_; }

 protected:
  /// A tap completes the line, also while the box still opens.
  bool OnClick() override;

 private:
  void ShowLooks(const StoryDialog& dialog, const StoryCharacter* speaker);
  void SetSide(StoryTalk::Position position);
  float HeightFor(const std::string& text) const;
  void StandOpen();
  void StartTyping();
  void OnTypingFinished();
  void ShowTapTip(bool show);

  std::string text_;
  StoryDialog::TapToContinueTipsType tip_{};
  engine::Vec2 rest_;
  std::function<void()> endAction_;
  engine::TweenHandle panel_, bounce_;
  bool typing_ = false, hasSelections_ = false;
};

}  // namespace game
