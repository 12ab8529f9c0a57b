#include "game/story/elements/StoryCharacterUI.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Sequence.h"
#include "engine/anim/person/Person.h"

namespace game {
namespace {

// Small characters stand between the picture above them and the dialogue box.
constexpr float kSmall = 0.6f, kSmallLower = 40;
// Below a picture there is more room than below a telephone. The figure grows from its neck, and a little inwards.
constexpr float kBelowPicture = 1.35f;
constexpr engine::Vec2 kAsItGrows{-80, -133};
// Distance from the edge of the page, and room for the hand that a speaker raises.
constexpr float kMargin = 12, kHand = 12;
// Characters come in from a little lower, at half the size.
constexpr float kLower = 31, kComesAt = 0.5f;

// Height of an adult's neck in the drawing of a bust. Shorter characters are raised by half of what they lack, and
// small ones by all of it, or the box would hide their faces.
constexpr float kNeckOfGrownUps = 27, kRaised = 0.5f, kRaisedSmall = 1, kPageUnits = 0.606f;

// Characters at the left are mirrored, so that both sides look to the middle.
float SignOf(StoryTalk::Position position) {
  return position == StoryTalk::Left ? -1.0f : 1.0f;
}

}  // namespace

void StoryCharacterUI::OnCreated() {
  restPosition_ = characterImage->Place().Anchored();
  characterImage->SetActive(false);
}

float StoryCharacterUI::Outside() const {
  constexpr float kBeyond = 62.5f;
  return Object().Place().Width() / 2 + kBeyond;
}

engine::TweenHandle StoryCharacterUI::MoveTo(engine::Vec2 at, engine::Vec2 scale, float seconds) {
  moving_.Kill();
  engine::Sequence way(*this);
  way.Append(engine::Tween(*characterImage).Scale(scale, seconds))
      .Join(engine::Tween(*characterImage).Anchored(at, seconds))
      .Ease(engine::Ease::InOutCubic);
  return moving_ = way;
}

void StoryCharacterUI::PlaceFigure(bool small, bool belowPicture) {
  const auto* person = figure->Get<engine::Person>();
  if (!person) return;
  const float lower = engine::Cast::Instance().CropBox(person->Who(), "bust").y - kNeckOfGrownUps;
  const float size = small && belowPicture ? kBelowPicture : 1;
  figure->Place().SetScale(size);
  figure->Place().SetAnchored(engine::Vec2{0, lower * (small ? kRaisedSmall : kRaised) * kPageUnits * size} +
                              kAsItGrows * (size - 1));
}

void StoryCharacterUI::Show(const StoryForeground& foreground, const StoryDialog& dialog, StoryTalk::Position position,
                            const std::string& picture, bool belowPicture, bool animation) {
  engine::Graphic* shown = picture.empty() ? nullptr : engine::ShowPicture(*figure, picture);
  characterImage->SetActive(shown != nullptr);
  const bool small = foreground.characterSizeType == StoryForeground::PhoneCallSize;
  if (shown) {
    shown->SetCatchesPointer(false);
    shown->SetColour(light_);
    PlaceFigure(small, belowPicture);
  }
  // Who is only heard comes in too, because their next line may show them
  if (!animation) return;

  const float size = small ? kSmall : 1, sign = SignOf(position), offset = dialog.positionVerticalOffset;
  const float inside = Object().Place().Width() / 2 - size * (characterImage->Place().Width() / 2 + kHand) - kMargin;
  const float goal = restPosition_.y + offset - (small ? kSmallLower : 0);
  enterStartY_ = small ? goal : restPosition_.y - offset - kLower;
  const engine::Vec2 scale{sign * size, size};
  characterImage->Place().SetAnchored({sign * Outside(), enterStartY_});
  characterImage->Place().SetScale(scale * kComesAt);
  MoveTo({sign * inside, goal}, scale, StoryCharacter::CHARACTER_SHOW_TIME);
}

void StoryCharacterUI::Hide(StoryTalk::Position position, std::function<void()> endAction) {
  const float sign = SignOf(position);
  SetTalking(false);
  MoveTo({sign * Outside(), enterStartY_}, {sign * kComesAt, kComesAt}, StoryCharacter::CHARACTER_HIDE_TIME)
      .OnDone([this, endAction = std::move(endAction)] {
        characterImage->SetActive(false);
        endAction();
      });
}

void StoryCharacterUI::SetTalking(bool talking) {
  if (auto* person = figure->Get<engine::Person>()) person->SetTalking(talking);
}

}  // namespace game
