#include "game/gallery/PageLife.h"

#include <array>
#include <string_view>

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/anim/person/Person.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "game/ui/flights/LandingPlace.h"
#include "game/ui/flights/MergeItemAnimation.h"

namespace game {

namespace {

using engine::Image;
using engine::Motions;
using engine::SceneObject;
using engine::Tween;
using engine::Vec2;

constexpr const char* kButtonSound = "2017";
constexpr const char* kCoinSound = "2004";

// Makes a character wave when tapped. Mila also puts on her next dress.
class WavesWhenTapped : public engine::Component, public engine::ClickHandler {
 public:
  void OnPointerClick(const engine::Pointer&) override {
    constexpr std::array kDresses = {"dress/dress1-02", "dress/dress1-03", "dress/dress1-01"};
    engine::Person& person = *Object().Get<engine::Person>();
    if (person.Who() == "mila") person.PutOn(kDresses[next_++ % kDresses.size()]);
    person.SetAnimation("wave", false);
  }

 private:
  size_t next_ = 0;
};

// Returns the icon of the page's first counter, where coins arrive, or nullptr if the page has no counter.
SceneObject* FindCounterIcon(const SceneObject& page) {
  for (const char* name : {"CoinCell", "Coin", "DiamondCell", "Diamond"}) {
    SceneObject* counter = page.FindInChildren(name);
    SceneObject* icon = counter ? counter->Find("Icon") : nullptr;
    if (icon && icon->ActiveInTree() && icon->Get<Image>()) return icon;
  }
  return nullptr;
}

// Lets coins fly from the button to the counter.
void Pay(const SceneObject& page, const SceneObject& button) {
  SceneObject* counterIcon = FindCounterIcon(page);
  if (!counterIcon) return;
  const auto arrived = [icon = engine::Ref(counterIcon)](bool isLast) {
    engine::Sounds::Instance().Play(kCoinSound);
    if (isLast && icon) ShakeIcon(*icon);
  };
  MergeItemAnimation::SplitAndFly(&button, counterIcon->Get<Image>()->Sprite(), counterIcon, arrived,
                                  {.apart = 0.1f, .sound = false});  // the gallery has no table of sounds
}

void FillBar(SceneObject& bar) {
  engine::Place& place = bar.Place();
  const Vec2 low = place.OffsetMin(), high = place.OffsetMax();
  const Motions::Pace pace = Motions::PaceOf("bar");
  Tween(bar)
      .Value(0.2f, 1, pace.seconds,
             [&place, low, high](float part) {
               place.SetOffsets(low, {low.x + (high.x - low.x) * part, high.y});
             })
      .Ease(pace.ease);
}

void FillRing(SceneObject& ring) {
  Image& image = *ring.Get<Image>();
  const float goal = image.Fill();
  image.SetFill(0);
  Tween(image).Fill(goal, Motions::PaceOf("bar").seconds);
}

// Animations of pieces, chosen by how the piece's name begins. The first match wins.
constexpr struct {
  std::string_view piece;
  void (*animate)(SceneObject&);
} kPieceAnimations[] = {
    {"bar-track", [](SceneObject&) {}},
    {"bar-", FillBar},
    {"ring-gold", FillRing},
    {"glow-soft", [](SceneObject&) {}},
    {"glow", [](SceneObject& light) { Motions::Play(light, "glowTurn"); }},
    {"arrow-down", [](SceneObject& arrow) { Motions::Play(arrow, "arrow"); }},
    {"button-l-green", [](SceneObject& button) { Motions::Play(button, "ready"); }},
};

void AnimatePieces(SceneObject& page) {
  for (Image* image : page.GetBelow<Image>()) {
    if (!image->Sprite()) continue;
    const std::string_view piece = image->Sprite()->Name();
    for (const auto& animation : kPieceAnimations) {
      if (!piece.starts_with(animation.piece)) continue;
      animation.animate(image->Object());
      break;
    }
  }
}

void OpenDialogs(const SceneObject& page) {
  for (int i = 0; i < page.ChildCount(); ++i) {
    SceneObject* panel = page.Child(i).Find("Scrim") ? page.Child(i).Find("Panel") : nullptr;
    if (panel) Motions::Play(*panel, "dialogOpen");
  }
}

// Lets the tabs switch their lists: "DollarToggle" shows and hides "DollarTab".
void OpenListsByTabs(const SceneObject& page) {
  constexpr std::string_view kToggle = "Toggle";
  for (engine::Toggle* toggle : page.GetBelow<engine::Toggle>()) {
    const std::string& name = toggle->Object().Name();
    if (!name.ends_with(kToggle)) continue;
    SceneObject* list = page.FindInChildren(name.substr(0, name.size() - kToggle.size()) + "Tab");
    if (list) toggle->AddChange([list](bool on) { list->SetActive(on); });
  }
}

}  // namespace

void AnimatePage(SceneObject& page) {
  OpenDialogs(page);
  AnimatePieces(page);
  OpenListsByTabs(page);
  for (engine::Person* person : page.GetBelow<engine::Person>()) person->Object().Add<WavesWhenTapped>();
  for (engine::Button* button : page.GetBelow<engine::Button>()) {
    SceneObject& object = button->Object();
    const Image* image = object.Get<Image>();
    const bool pays = image && image->Sprite() && image->Sprite()->Name().find("green") != std::string::npos;
    button->AddClick([&page, &object, pays] {
      engine::Sounds::Instance().Play(kButtonSound);
      if (pays) Pay(page, object);
    });
  }
}

}  // namespace game
