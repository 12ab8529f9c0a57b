#include "engine/anim/scenery/Scenery.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/Description.h"
#include "engine/anim/Ease.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"

namespace engine {
namespace {

constexpr float kArrivalSeconds = 0.35f;

// Scales a layer about the middle of its picture.
Matrix Growing(const Room::Layer& layer, float part) {
  if (layer.pictures.empty()) return {};
  const Vec2 middle = layer.pictures.front().sprite->Area().Centre(), joint{middle.x, -middle.y};
  const float size = Mix(0.9f, 1, Eased(Ease::OutBack, part));
  return Matrix::Moved(joint) * Matrix::Scaled({size, size}) * Matrix::Moved(-joint);
}

// Whether an edge of the screen cuts through the layer, and not only through its shadow.
bool IsCut(const Room::Layer& layer, const Matrix& toWorld, const Rect& screen) {
  const float shadow = screen.w * 0.04f;
  return std::any_of(layer.pictures.begin(), layer.pictures.end(), [&](const Room::Picture& picture) {
    const Rect area = picture.sprite->Area();
    const float one = (toWorld * Vec2{area.Left(), 0}).x, other = (toWorld * Vec2{area.Right(), 0}).x;
    const float left = std::min(one, other), right = std::max(one, other);
    return (left < screen.Left() - shadow && right > screen.Left()) ||
           (left < screen.Right() && right > screen.Right() + shadow);
  });
}

// Whether the layer extends to the upper or to the lower edge of the screen.
bool Reaches(const Room::Layer& layer, const Matrix& toWorld, const Rect& screen, bool upper) {
  const float nearly = screen.h * 0.005f;
  return std::any_of(layer.pictures.begin(), layer.pictures.end(), [&](const Room::Picture& picture) {
    const Rect area = picture.sprite->Area();
    return upper ? (toWorld * Vec2{0, -area.Min().y}).y >= screen.Top() - nearly
                 : (toWorld * Vec2{0, -area.Max().y}).y <= screen.Bottom() + nearly;
  });
}

}  // namespace

void Scenery::SetUp(std::string_view text) {
  constexpr std::string_view kKind = "room/";
  if (text.starts_with(kKind)) text.remove_prefix(kKind.size());
  const Description wanted(text);
  SetRoom(wanted.Name());
  mirrored_ = !wanted.Value("mirrored").empty();
  for (const std::string& name : wanted.List("set")) Show(name);
  fadedIn_.assign(shown_.begin(), shown_.end());
}

void Scenery::SetRoom(std::string_view name) {
  const Room* room = Rooms::Instance().Find(name);
  if (!room) return Log::Error("There is no room \"" + std::string(name) + "\".");
  room_ = room;
  shown_.clear();
  arrival_ = {};
  for (const Room::Layer& layer : room->layers) shown_.push_back(layer.shown);
  personColour_ = kWhite;
  Show(room->first);
  fadedIn_.assign(shown_.begin(), shown_.end());
}

void Scenery::Show(std::string_view name) {
  if (!room_) return Log::Error("Set a room before showing \"" + std::string(name) + "\".");
  const size_t slash = name.find('/');
  if (slash == name.npos) {
    const auto mood = room_->moods.find(name);
    if (mood == room_->moods.end()) return Log::Error("The room has no mood \"" + std::string(name) + "\".");
    for (const std::string& layer : mood->second.show) Show(layer);
    personColour_ = mood->second.person.value_or(personColour_);
    return;
  }
  const std::string_view layer = name.substr(0, slash), variant = name.substr(slash + 1);
  const auto fits = [&](const Room::Layer& one) { return one.name == layer && one.variant == variant; };
  if (variant != "none" && std::none_of(room_->layers.begin(), room_->layers.end(), fits)) {
    return Log::Error("The room has no layer \"" + std::string(name) + "\".");
  }
  for (size_t i = 0; i < shown_.size(); ++i) {
    if (room_->layers[i].name == layer) shown_[i] = room_->layers[i].variant == variant;
  }
}

int Scenery::Find(std::string_view name) const {
  for (size_t i = 0; i < shown_.size(); ++i) {
    if (room_->layers[i].name + "/" + room_->layers[i].variant == name) return static_cast<int>(i);
  }
  return -1;
}

bool Scenery::Shows(std::string_view name) const {
  const int layer = Find(name);
  return layer >= 0 && shown_[layer];
}

void Scenery::PutOn(std::string_view name) {
  const std::vector<bool> before = shown_;
  Show(name);
  const int piece = Find(name);
  if (piece < 0 || before[piece]) return;
  arrival_ = {piece, -1, time_};
  for (size_t i = 0; i < before.size(); ++i) {
    if (before[i] && room_->layers[i].name == room_->layers[piece].name) arrival_.old = static_cast<int>(i);
  }
}

Vec2 Scenery::PlaceOf(std::string_view name) const {
  const int layer = Find(name);
  if (layer < 0 || room_->layers[layer].pictures.empty()) return Object().Place().World();
  const Vec2 middle = room_->layers[layer].pictures.front().sprite->Area().Centre();
  return ToWorld() * Vec2{middle.x, -middle.y};
}

// ---- drawing

void Scenery::SetFade(float seconds) {
  fade_ = seconds;
  fadedIn_.assign(shown_.begin(), shown_.end());
}

void Scenery::OnLateFrame() {
  time_ += Clock::Instance().Delta();
  if (fade_ <= 0) return;
  const float step = static_cast<float>(Clock::Instance().Delta()) / fade_;
  for (size_t i = 0; i < fadedIn_.size(); ++i)
    fadedIn_[i] = std::clamp(fadedIn_[i] + (shown_[i] ? step : -step), 0.0f, 1.0f);
}

// Halfway through a fade, the new and the old layer are both opaque, so that nothing behind them shines through.
float Scenery::AlphaOf(int piece) const {
  return fade_ > 0 ? std::min(1.0f, fadedIn_[piece] * 2) : shown_[piece];
}

// Converts from the room's units, with y pointing up from its upper left corner. The room is scaled to cover the
// object.
Matrix Scenery::ToWorld() const {
  const Rect box = Object().Place().Box();
  const float scale = std::max(box.w / Room::kSize.x, box.h / Room::kSize.y);
  return Object().Place().ToWorld() * Matrix::Moved(box.Centre()) *
         Matrix::Scaled({mirrored_ ? -scale : scale, scale}) * Matrix::Moved({-Room::kSize.x / 2, Room::kSize.y / 2});
}

void Scenery::Draw(Painter& painter, float alpha) {
  DrawLayers(painter, alpha, false);
  if (!frontIsSeparate_) DrawLayers(painter, alpha, true);
}

void Scenery::DrawBeyond(Painter& painter, float alpha, const Rect& screen, Vec2 direction) const {
  const Beyond beyond{screen, direction};
  DrawLayers(painter, alpha, false, &beyond);
  if (!frontIsSeparate_) DrawLayers(painter, alpha, true, &beyond);
}

// Beside the screen, everything is repeated except `once` layers that its edge doesn't cut. Above and below it, only
// layers that reach the edge are repeated: lamps would hang upwards from the ceiling.
bool Scenery::Beyond::Shows(const Room::Layer& layer, const Matrix& toWorld) const {
  return direction.y == 0 ? !layer.once || IsCut(layer, toWorld, screen)
                          : Reaches(layer, toWorld, screen, direction.y > 0);
}

void Scenery::DrawLayers(Painter& painter, float alpha, bool over, const Beyond* beyond) const {
  if (!room_) return;
  const Matrix toWorld = ToWorld();
  painter.PushClip(Object().Place().ToWorld(), Object().Place().Box());
  const float arrived = std::min(1.0f, static_cast<float>(time_ - arrival_.since) / kArrivalSeconds);
  for (int i = 0; i < std::ssize(shown_); ++i) {
    const Room::Layer& layer = room_->layers[i];
    if (layer.over != over || (beyond && !beyond->Shows(layer, toWorld))) continue;
    if (i == arrival_.piece && shown_[i] && arrived < 1) {
      if (arrival_.old >= 0) DrawLayer(painter, room_->layers[arrival_.old], toWorld, alpha);
      DrawLayer(painter, layer, toWorld * Growing(layer, arrived), alpha * std::min(1.0f, arrived * 3));
    } else if (const float part = AlphaOf(i); part > 0) {
      DrawLayer(painter, layer, toWorld, alpha * part);
    }
  }
  painter.PopClip();
}

void Scenery::DrawLayer(Painter& painter, const Room::Layer& layer, const Matrix& toWorld, float alpha) const {
  const LayerMove::State state = layer.move.At(time_);
  const Matrix place = toWorld * state.place;
  const auto draw = [&](Vec2 by) {
    for (const Room::Picture& picture : layer.pictures) {
      painter.Draw(*picture.sprite, place * Matrix::Moved(by), {0, -Room::kSize.y, Room::kSize.x, Room::kSize.y},
                   {.colour = Colour().Faded(alpha * state.alpha), .blend = picture.blend});
    }
  };
  const Vec2 fall = layer.move.Fall();
  if (fall == Vec2{} || layer.pictures.empty()) return draw({});

  // A falling layer is a tile that repeats in both directions.
  const Vec2 tile = layer.pictures.front().sprite->Area().Size();
  const auto along = [this](float speed, float length) {
    const double distance = std::fmod(speed * time_, length);
    return static_cast<float>(distance < 0 ? distance + length : distance);
  };
  const Vec2 at{along(fall.x, tile.x), -along(fall.y, tile.y)};
  for (const float x : {at.x - tile.x, at.x}) {
    for (const float y : {at.y + tile.y, at.y}) draw({x, y});
  }
}

void SceneryFront::SetScenery(Scenery& scenery) {
  scenery_ = scenery;
  scenery.frontIsSeparate_ = true;
}

void SceneryFront::OnCreated() {
  const SceneObject* parent = Object().Parent();
  Scenery* found =
      scenery_ || !parent ? nullptr : parent->GetComponentInChildren<Scenery>(SceneObject::Hidden::Include);
  if (found) SetScenery(*found);
}

void SceneryFront::Draw(Painter& painter, float alpha) {
  if (scenery_) scenery_->DrawLayers(painter, alpha, true);
}

}  // namespace engine
