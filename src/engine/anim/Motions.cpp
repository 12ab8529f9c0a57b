#include "engine/anim/Motions.h"

#include <stdexcept>

#include "engine/anim/ContentFile.h"
#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"

namespace engine {
namespace {

// A length or an ease is given once for all stops, or as a list with one for each.
const Json& OfStop(const Json& value, size_t stop) {
  return value.is_array() ? value.at(stop) : value;
}

float SecondsOf(const Json& motion, size_t stop = 0) {
  return OfStop(motion.at("seconds"), stop);
}

Ease EaseOf(const Json& motion, size_t stop = 0) {
  if (!motion.contains("ease")) return Ease::OutQuad;
  const std::string name = OfStop(motion.at("ease"), stop);
  const std::optional<Ease> ease = FindEase(name);
  if (!ease) throw std::runtime_error("there is no ease \"" + name + "\"");
  return *ease;
}

// Scales from one size through others to the last. A group also fades while the last size is reached.
TweenHandle Resize(SceneObject& object, const Json& motion) {
  if (motion.contains("from")) object.Place().SetScale(motion.at("from").get<float>());
  Sequence sequence(object);
  size_t stop = 0;
  for (const char* size : {"squash", "over", "to"}) {
    if (!motion.contains(size)) continue;
    sequence.Append(
        Tween(object).Scale(motion.at(size).get<float>(), SecondsOf(motion, stop)).Ease(EaseOf(motion, stop)));
    ++stop;
  }
  Group* group = object.Get<Group>();
  if (group && motion.contains("fade")) {
    sequence.Join(Tween(*group).Alpha(motion.at("fade"), SecondsOf(motion, stop - 1)).Ease(EaseOf(motion, stop - 1)));
  }
  return sequence;
}

TweenHandle Breathe(SceneObject& object, const Json& motion) {
  object.Place().SetScale(motion.at("scale").at(0).get<float>());
  return Tween(object)
      .Scale(motion.at("scale").at(1).get<float>(), SecondsOf(motion))
      .Ease(EaseOf(motion))
      .Loops(-1, Loop::ThereAndBack);
}

// Goes from one size to the next, without end.
TweenHandle Pulse(SceneObject& object, const Json& motion) {
  Sequence sequence(object);
  for (const Json& scale : motion.at("scale")) {
    sequence.Append(Tween(object).Scale(scale.get<float>(), SecondsOf(motion)).Ease(EaseOf(motion)));
  }
  return sequence.Loops(-1);
}

Vec2 ReadOffset(const Json& pair) {
  return {pair.at(0), -pair.at(1).get<float>()};
}

TweenHandle Nudge(SceneObject& object, const Json& motion) {
  return Tween(object)
      .Anchored(ReadOffset(motion.at("move")), SecondsOf(motion))
      .Relative()
      .Ease(EaseOf(motion))
      .Loops(-1, Loop::ThereAndBack);
}

TweenHandle Spin(SceneObject& object, const Json& motion) {
  return Tween(object).Turn(-360, SecondsOf(motion)).Relative().Ease(EaseOf(motion)).Loops(-1);
}

// ---- the pointing hand

TweenHandle Rest(SceneObject& hand, const Json&) {
  Tweens::KillAll(hand);
  hand.Place().SetScale(1);
  if (hand.ChildCount() > 0) hand.Child(0).SetActive(false);
  return nullptr;
}

TweenHandle Tap(SceneObject& hand, const Json& motion) {
  constexpr float kDown = 0.85f, kSeconds = 0.5f;
  Rest(hand, motion);
  return Tween(hand).Scale(kDown, kSeconds).Ease(Ease::InOutSine).Loops(-1, Loop::ThereAndBack);
}

TweenHandle TapWithRing(SceneObject& hand, const Json& motion) {
  constexpr float kSpread = 1.2f, kSeconds = 0.5f;
  const TweenHandle tap = Tap(hand, motion);
  if (hand.ChildCount() == 0) return tap;
  SceneObject& ring = hand.Child(0);
  ring.SetActive(true);
  Tweens::KillAll(ring);
  ring.Place().SetScale(1);
  Sequence spread(ring);
  spread.Wait(kSeconds).Append(Tween(ring).Scale(kSpread, kSeconds));
  if (Graphic* graphic = ring.Get<Graphic>()) {
    graphic->SetAlpha(1);
    spread.Join(Tween(*graphic).Alpha(0, kSeconds).Ease(Ease::InQuad));
  }
  spread.Loops(-1);
  return tap;
}

constexpr struct {
  std::string_view name;
  TweenHandle (*play)(SceneObject& object, const Json& motion);
  // Whether its numbers are in the content.
  bool authored = true;
} kMotions[] = {
    {"dialogOpen", Resize},
    {"dialogClose", Resize},
    {"merge", Resize},
    {"ready", Breathe},
    {"pulse", Pulse},
    {"arrow", Nudge},
    {"next", Nudge},
    {"counterBump", Resize},
    {"glowTurn", Spin},
    {"Idle", Rest, false},
    {"Click", TapWithRing, false},
    {"ClickNoCircle", Tap, false},
};

}  // namespace

Motions::Motions() {
  ReadContent("tokens.json", [this](const Json& tokens) { motions_ = tokens.at("motion"); });
}

const Json* Motions::Find(std::string_view name) const {
  const auto found = motions_.find(name);
  if (found != motions_.end()) return &*found;
  Log::Error("The content has no motion \"" + std::string(name) + "\".");
  return nullptr;
}

TweenHandle Motions::Play(SceneObject& object, std::string_view name) {
  static const Json kNothing;
  for (const auto& [known, play, authored] : kMotions) {
    if (known != name) continue;
    const Json* motion = authored ? Instance().Find(name) : &kNothing;
    if (!motion) return nullptr;
    try {
      return play(object, *motion);
    } catch (const std::exception& thrown) {
      Log::Error("The motion \"" + std::string(name) + "\" can't be played: " + thrown.what());
      return nullptr;
    }
  }
  Log::Error("There is no motion \"" + std::string(name) + "\".");
  return nullptr;
}

Motions::Pace Motions::PaceOf(std::string_view name) {
  Pace pace;
  if (const Json* motion = Instance().Find(name)) {
    TryOrLog("the pace of a motion", [&] { pace = {SecondsOf(*motion), EaseOf(*motion)}; });
  }
  return pace;
}

float Motions::Number(std::string_view name, std::string_view key) {
  const Json* motion = Instance().Find(name);
  if (!motion) return 0;
  const auto found = motion->find(key);
  return found != motion->end() && found->is_number() ? found->get<float>() : 0;
}

}  // namespace engine
