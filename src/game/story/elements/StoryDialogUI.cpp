#include "game/story/elements/StoryDialogUI.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/draw/TextStyles.h"

namespace game {
namespace {

using engine::Ease;

constexpr float kClosedHeight = 100, kRoundText = 98, kRoundTip = 17;
// The name plate: its distance from the edge and the top of the box, its minimum width, and the space around the name.
constexpr engine::Vec2 kPlateAt{24, -21.1f};
constexpr float kMinName = 52, kRoundName = 32;
// Mixed into the colour of a name plate for its shadow.
constexpr engine::Colour kDusk = *engine::Colour::Parse("#3B1D2A");

}  // namespace

void StoryDialogUI::OnCreated() {
  BgImg->Object().Place().MovePivot({0.5f, 0});    // the box grows upwards
  Content->Object().Place().MovePivot({0.5f, 1});  // the text stays at its top
  restPosition_ = BgImg->Object().Place().Anchored();
  for (engine::Graphic* graphic : BgImg->Object().GetBelow<engine::Graphic>(engine::SceneObject::Hidden::Include)) {
    graphic->SetCatchesPointer(false);
  }
  BgImg->Object().SetActive(false);
}

void StoryDialogUI::ShowLooks(const StoryDialog& dialog, const StoryCharacter* speaker) {
  if (dialog.type == StoryDialog::None) return;
  const engine::Image& usual = dialog.type == StoryDialog::Speaking   ? *SpeakDialogSprite
                               : dialog.type == StoryDialog::Thinking ? *ThinkDialogSprite
                                                                      : *NarratorDialogSprite;
  BgImg->SetSprite(usual.Sprite());
  if (dialog.changeDialogBackground && !dialog.dialogBackgroundSprite.empty()) {
    BgImg->SetPicture(dialog.dialogBackgroundSprite);
  }
  const bool dark = &usual == NarratorDialogSprite.Get();
  Content->Text().SetColour(engine::TextStyles::Instance().Find(dark ? "speech-night" : "speech", "rose", 0).colour);
  const bool named = dialog.type != StoryDialog::Narrator;
  NameBg->SetSprite(NameBgSprite->Sprite());
  NameBg->Object().SetActive(named);
  CharacterName->SetText(named && speaker ? speaker->LocalizationCharacterName() : "");
  if (named && dialog.changeDialogBackground && !dialog.dialogNameBgSprite.empty()) {
    NameBg->SetPicture(dialog.dialogNameBgSprite);
  }
  const auto colour = speaker ? engine::Colour::Parse(speaker->plateColour) : std::nullopt;
  if (colour) NameBg->SetMarks({*colour, engine::Mix(*colour, kDusk, 0.5f)});
  NameBg->Object().Place().SetWidth(std::max(kMinName, CharacterName->PreferredSize(0).x) + kRoundName);
}

// Points the box at the speaker and puts the name plate at the other side.
void StoryDialogUI::SetSide(StoryTalk::Position position) {
  const bool left = position == StoryTalk::Left;
  BgImg->SetMirrored(!left);
  const engine::Vec2 corner{left ? 1.0f : 0.0f, 1};
  engine::Place& plate = NameBg->Object().Place();
  const engine::Vec2 size = plate.Size();
  plate.SetAnchors(corner, corner);
  plate.SetPivot(corner);
  plate.SetSize(size);
  plate.SetAnchored({left ? -kPlateAt.x : kPlateAt.x, kPlateAt.y});
}

// Makes room for the line. The room stays the same while the box grows and shrinks, or the letters would shrink too.
void StoryDialogUI::FitText() {
  engine::Place& place = Content->Object().Place();
  const float height = engine::TextLayout::PreferredSize(text_, Content->Text().Style(), place.Width()).y;
  place.SetHeight(height + (hasSelections_ ? 0 : kRoundTip));
  openHeight_ = place.Height() + kRoundText;
}

void StoryDialogUI::ShowContent(const StoryDialog& dialog, const StoryCharacter* speaker, StoryTalk::Position position,
                                bool withShowingAnimation, bool hasSelections, std::function<void()> endAction) {
  hasSelections_ = hasSelections;
  tip_ = dialog.tapToContinueTipsType;
  text_ = dialog.LocalizationText();
  endAction_ = std::move(endAction);
  typing_ = false;
  engine::Place& place = BgImg->Object().Place();
  BgImg->Object().SetActive(true);
  ShowTapTip(false);
  place.SetAnchored(restPosition_ + engine::Vec2{0, dialog.positionVerticalOffset});
  ShowLooks(dialog, speaker);
  SetSide(position);
  Content->ClearText();
  Content->SetAlpha(1);
  FitText();
  panel_.Kill();
  if (!withShowingAnimation) {
    ShowOpen();
    return StartTyping();
  }
  constexpr float kFade = 0.3f, kGrow = 0.2f;
  place.SetHeight(kClosedHeight);
  BgImg->SetAlpha(0);
  NameBg->SetAlpha(0);
  CharacterName->SetAlpha(0);
  engine::Sequence opening(*this);
  opening.Append(engine::Tween(*BgImg).Alpha(1, kFade).Ease(Ease::InOutCubic))
      .Join(engine::Tween(*NameBg).Alpha(1, kFade).Ease(Ease::InOutCubic))
      .Join(engine::Tween(*CharacterName).Alpha(1, kFade).Ease(Ease::InOutCubic))
      .Append(engine::Tween(*BgImg).Height(openHeight_, kGrow).Ease(Ease::InOutCubic))
      .OnDone([this] { StartTyping(); });
  panel_ = opening;
}

void StoryDialogUI::ShowOpen() {
  BgImg->SetAlpha(1);
  NameBg->SetAlpha(1);
  CharacterName->SetAlpha(1);
  BgImg->Object().Place().SetHeight(openHeight_);
}

void StoryDialogUI::StartTyping() {
  typing_ = true;
  Content->ShowText(
      text_, [this] { OnTypingFinished(); }, true);
}

void StoryDialogUI::OnTypingFinished() {
  typing_ = false;
  ShowTapTip(true);
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
}

bool StoryDialogUI::OnClick() {
  if (!typing_ || !endAction_) return false;
  Content->StopTextAnim();
  return true;
}

void StoryDialogUI::ShowTapTip(bool show) {
  constexpr float kOut = -35, kIn = -30, kHalf = 0.5f;
  bounce_.Kill();
  const bool shows = show && !hasSelections_;
  const bool icon = tip_ == StoryDialog::TapToContinueTipsTypeIcon;
  SkipIconBtn->Object().SetActive(shows && icon);
  SkipTextBtn->Object().SetActive(shows && !icon);
  if (!shows || !icon) return;
  engine::Place& place = SkipIconBtn->Object().Place();
  place.SetAnchored({kOut, place.Anchored().y});
  bounce_ = engine::Tween(*SkipIconBtn).AnchoredX(kIn, kHalf).Loops(-1, engine::Loop::ThereAndBack);
}

void StoryDialogUI::HideContent() {
  if (!BgImg->Object().Active()) return;
  typing_ = false;
  endAction_ = nullptr;
  Content->Stop();
  ShowTapTip(false);
  panel_.Kill();
  engine::Sequence closing(*this);
  closing.At(0, engine::Tween(*Content).Alpha(0, 0.3f).Ease(Ease::InOutCubic))
      .At(0.1f, engine::Tween(*BgImg).Height(kClosedHeight, 0.3f))
      .At(0.2f, engine::Tween(*BgImg).Alpha(0, 0.2f).Ease(Ease::InOutCubic))
      .At(0.2f, engine::Tween(*NameBg).Alpha(0, 0.2f).Ease(Ease::InOutCubic))
      .At(0.2f, engine::Tween(*CharacterName).Alpha(0, 0.2f).Ease(Ease::InOutCubic))
      .OnDone([this] {
        Content->ClearText();
        BgImg->Object().SetActive(false);
      });
  panel_ = closing;
}

}  // namespace game
