#include "game/story/elements/StoryCharacterUI.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/anim/person/Person.h"

namespace game {
namespace {

// Small characters stand between the picture above them and the dialogue box.
constexpr float kSmall = 0.6f, kSmallLower = 40, kListens = 0.95f;
// Listeners are darker than the speaker. The shade is warm, because grey makes skin look ill.
constexpr engine::Colour kShade{0.86f, 0.77f, 0.8f, 1};
// Room for the hand that a speaker raises, and how far outside the page a character begins to come in.
constexpr float kHand = 12, kOutside = 62.5f;
// Characters come in from a little lower, at half the size.
constexpr float kLower = 31, kComesAt = 0.5f;
constexpr float kStep = 0.2f;

// Height of an adult's neck in the drawing of a bust. Shorter characters are raised by half of what they lack, and
// small ones by all of it, or the box would hide their faces.
constexpr float kNeckOfGrownUps = 27, kRaised = 0.5f, kRaisedSmall = 1, kPageUnits = 0.606f;

}  // namespace

void StoryCharacterUI::OnCreated() {
  restPosition_ = characterImage->Place().Anchored();
  characterImage->SetActive(false);
}

// `away` is 0 for a character in place and 1 for one outside the page.
StoryCharacterUI::Placement StoryCharacterUI::PlacementAt(float size, float away, float margin) const {
  const float half = Object().Place().Width() / 2, width = characterImage->Place().Width();
  const float inside = half - size * width / 2 - margin, outside = half + kOutside + width;
  const float sign = side_ == StoryTalk::Left ? -1.0f : 1.0f;
  const float lowered = (1 - size) / (1 - kSmall) * kSmallLower;
  return {{sign * engine::Mix(inside, outside, away), restPosition_.y - lowered - away * kLower},
          engine::Vec2{sign * size, size} * engine::Mix(1, kComesAt, away)};
}

void StoryCharacterUI::MoveTo(const Placement& placement, float seconds) {
  moving_.Kill();
  engine::Sequence way(*this);
  way.Append(engine::Tween(*characterImage).Scale(placement.scale, seconds))
      .Join(engine::Tween(*characterImage).Anchored(placement.at, seconds))
      .Ease(engine::Ease::InOutCubic);
  moving_ = way;
}

void StoryCharacterUI::LiftToFace(bool small) {
  const auto* person = figure->Get<engine::Person>();
  if (!person) return;
  const float lower = engine::Cast::Instance().CropBox(person->Who(), "bust").y - kNeckOfGrownUps;
  figure->Place().SetAnchored({0, lower * (small ? kRaisedSmall : kRaised) * kPageUnits});
}

void StoryCharacterUI::Show(const StoryForeground& foreground, const std::string& picture, bool speaks, bool anew) {
  const bool isPresent = character_ == foreground.character && characterImage->Active() && !anew;
  engine::Graphic* shown = picture.empty() ? nullptr : engine::ShowPicture(*figure, picture);
  character_ = shown ? foreground.character : 0;
  characterImage->SetActive(shown != nullptr);
  if (!shown) return;
  shown->SetCatchesPointer(false);
  const bool small = foreground.characterSizeType == StoryForeground::PhoneCallSize;
  LiftToFace(small);

  const float size = small ? kSmall : 1;
  const engine::Colour colour = speaks ? light_ : light_ * kShade;
  if (speaks) Object().SetLastSibling();
  if (!isPresent) {
    const Placement outside = PlacementAt(size, 1);
    characterImage->Place().SetAnchored(outside.at);
    characterImage->Place().SetScale(outside.scale);
    shown->SetColour(colour);
  }
  lighting_.Kill();
  lighting_ = engine::Tween(*shown).Colour(colour, kStep);
  const Placement inside = speaks ? PlacementAt(size, 0, kMargin + size * kHand) : PlacementAt(size * kListens, 0);
  MoveTo(inside, isPresent ? kStep : StoryCharacter::CHARACTER_SHOW_TIME);
}

void StoryCharacterUI::Hide() {
  if (character_ == 0) return;
  character_ = 0;
  SetTalking(false);
  MoveTo(PlacementAt(1, 1), StoryCharacter::CHARACTER_HIDE_TIME);
  moving_.OnDone([this] { characterImage->SetActive(false); });
}

void StoryCharacterUI::SetTalking(bool talking) {
  if (auto* person = figure->Get<engine::Person>()) person->SetTalking(talking);
}

}  // namespace game
