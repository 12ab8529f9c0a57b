/*
 * Emits small pictures, ages them frame by frame and draws them. SetLook has to find a look before
 * Play does anything; Play and OnLateFrame then create pieces through Add. A piece keeps its
 * random start values and its age, and Draw works out its place, size and fading from these anew,
 * so no position is stored between frames.
 */
#include "engine/anim/particles/Particles.h"

#include <algorithm>
#include <cmath>

#include "engine/base/run/Clock.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

float Any(float low, float high) {
  return ParticleLooks::Instance().chance.Range(low, high);
}
float Any(const ParticleLook::Floats& range) {
  return Any(range.at(0), range.at(1));
}

template <class T>
const T& PickRandom(const std::vector<T>& list) {
  // The list must not be empty; Add checks this before it calls.
  return list[ParticleLooks::Instance().chance.Range(0, static_cast<int>(list.size()))];
}

// Interpolates between numbers that lie at even intervals from 0 to 1.
float At(const ParticleLook::Floats& numbers, float part) {
  if (numbers.empty()) return 1;
  // With {1, 1, 0} and part 0.75, at is 1.5, so the result lies halfway between the second and
  // third number: 0.5. A single number holds for the whole life.
  const float at = part * static_cast<float>(numbers.size() - 1);
  const size_t from = std::min(static_cast<size_t>(at), numbers.size() - 1),
               to = std::min(from + 1, numbers.size() - 1);
  return Mix(numbers[from], numbers[to], at - static_cast<float>(from));
}

}  // namespace

void Particles::SetLook(std::string_view name) {
  const ParticleLook* look = ParticleLooks::Instance().Find(name);
  if (!look) return;
  look_ = look;
  // This also drops a picture chosen with SetPicture. Pieces in the air keep their own sprite and
  // colour but follow the new look's drag, fall and fading.
  sprites_.clear();
  for (const std::string& picture : look->pictures) {
    if (const Sprite* sprite = Pictures::Instance().Find(picture)) sprites_.push_back(sprite);
  }
  colours_.clear();
  for (const std::string& colour : look->colours) colours_.push_back(engine::Colour::Parse(colour).value_or(kWhite));
}

void Particles::SetPicture(std::string_view name) {
  sprites_.clear();
  if (const Sprite* sprite = Pictures::Instance().Find(name)) sprites_ = {sprite};
}

// ---- playing

void Particles::Play() {
  if (!look_) return;
  Clear();
  emitting_ = true;
  time_ = 0;
  // Endless flows begin at a random point, so that they don't run in step.
  owed_ = look_->forever ? Any(0, 1) : 0;
  for (int i = 0; i < look_->atOnce; ++i) Add();
}

void Particles::OnLateFrame() {
  if (!Playing()) return;
  const double seconds = Clock::Instance().Delta();
  for (Piece& piece : pieces_) piece.age += static_cast<float>(seconds);
  // The old ones go before new ones are added, so a new piece starts at age 0 and isn't aged in
  // the frame of its birth.
  std::erase_if(pieces_, [](const Piece& piece) { return piece.age >= piece.life; });
  if (emitting_) {
    time_ += seconds;
    // The fraction is carried over. At 20 per second and steps of 0.016, owed_ grows by 0.32; from
    // 0, the fourth step reaches 1.28, adds one piece and leaves 0.28.
    for (owed_ += look_->perSecond * seconds; owed_ >= 1; --owed_) Add();
    emitting_ = look_->forever || time_ < look_->seconds;
  }
  // Playing() was true at the top, so this marks the change and isn't repeated in the next frame.
  if (!Playing()) Stopped();
}

void Particles::Add() {
  if (sprites_.empty()) return;
  const ParticleLook& look = *look_;
  Vec2 from = Object().Place().Box().Centre() +
              Vec2{look.area.at(0), look.area.at(1)} * Vec2{Any(-0.5f, 0.5f), Any(-0.5f, 0.5f)};
  // The start is fixed in the world now, so the object can move on without dragging the piece
  // along.
  if (look.staysBehind) from = Object().Place().ToWorld() * from;
  pieces_.push_back({.sprite = PickRandom(sprites_),
                     .colour = colours_.empty() ? kWhite : PickRandom(colours_),
                     .from = from,
                     .speed = Matrix::Turned(Any(look.direction)) * Vec2{Any(look.speed), 0},
                     .age = 0,
                     .life = Any(look.life),
                     .size = Any(look.size),
                     .turn = Any(look.turn),
                     .spin = Any(look.spin),
                     .phase = Any(0, 6.28f)});
}

// ---- everything below

namespace {

template <class F>
void EachBelow(const SceneObject& object, F&& call) {
  // Hidden objects count too, so their particles can be stopped or cleared while out of sight.
  for (Particles* particles : object.GetBelow<Particles>(SceneObject::Hidden::Include)) call(*particles);
}

}  // namespace

void Particles::PlayParticle(const SceneObject& object) {
  EachBelow(object, [](Particles& one) { one.Play(); });
}

void Particles::StopBelow(const SceneObject& object) {
  EachBelow(object, [](Particles& one) { one.Stop(); });
}

void Particles::ClearBelow(const SceneObject& object) {
  EachBelow(object, [](Particles& one) { one.Clear(); });
}

void Particles::SetParticleOrder(const SceneObject& object, int order) {
  EachBelow(object, [=](Particles& one) { one.SetOrder(order); });
}

void Particles::SetOrder(int order) {
  Object().GetOrAdd<Canvas>().SetOrder(order);
}

int Particles::Order() const {
  const Canvas* canvas = Object().GetAbove<Canvas>();
  return canvas ? canvas->Order() : 0;
}

// ---- drawing

// Returns how far it has flown, in units of the object.
Vec2 Particles::OffsetOf(const Piece& piece) const {
  const float age = piece.age;
  // With drag, the speed decays exponentially and the distance nears speed / drag: 100 units per
  // second with drag 2 get no further than 50. Zero drag needs its own case because of the
  // division.
  const float distance = look_->drag > 0 ? (1 - std::exp(-look_->drag * age)) / look_->drag : age;
  // Subtracting the sine of the phase makes the sway 0 at birth, so a piece doesn't jump away from
  // its start.
  const float sway = look_->sway * (std::sin(piece.phase + age * 4) - std::sin(piece.phase));
  return piece.speed * distance + Vec2{sway, -look_->fall * age * age / 2};
}

void Particles::Draw(Painter& painter, float alpha) {
  const Matrix& toWorld = Object().Place().ToWorld();
  Matrix turned = toWorld;
  // Without its translation the matrix still turns and scales the flight like the object, while
  // the place comes from piece.from, which is in world units here.
  turned.e = turned.f = 0;
  for (const Piece& piece : pieces_) {
    const float part = piece.age / piece.life;
    const Vec2 size = piece.sprite->Size() * (piece.size * At(look_->sizes, part));
    const Matrix start = look_->staysBehind ? Matrix::Moved(piece.from) * turned : toWorld * Matrix::Moved(piece.from);
    painter.Draw(*piece.sprite,
                 start * Matrix::Moved(OffsetOf(piece)) * Matrix::Turned(piece.turn + piece.spin * piece.age),
                 {-size.x / 2, -size.y / 2, size.x, size.y},
                 {.colour = Colour() * piece.colour.Faded(alpha * At(look_->alphas, part)),
                  .look = look_->tinted ? Look::Silhouette : Look::Plain,
                  .blend = look_->glows ? Blend::Additive : Blend::Normal});
  }
}

}  // namespace engine
