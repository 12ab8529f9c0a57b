#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/scenery/Room.h"
#include "engine/base/links/Ref.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// A place of the game behind everything, alive: lamps swing, rain falls, the light has its hour. Covers the object's
/// rectangle. Names that do not exist are logged and change nothing.
class Scenery : public Graphic {
 public:
  /// "shop?set=evening,wall/wall2-02"; a word "room/" before it may stay. "door?set=night&mirrored=1" has left and
  /// right changed.
  void SetUp(std::string_view description);
  void SetRoom(std::string_view name);
  /// A mood of the room, or "layer/variant", or "layer/none".
  void Show(std::string_view name);
  bool Has(std::string_view layerAndVariant) const { return Find(layerAndVariant) >= 0; }
  bool Shows(std::string_view layerAndVariant) const;
  /// Lets "layer/variant" spring up before what it takes the place of.
  void PutOn(std::string_view name);
  /// So long do layers take to come and go from now on; at once unless it is set. `SetUp` shows all at once.
  void SetFade(float seconds);
  /// The middle of that piece in the world.
  Vec2 PlaceOf(std::string_view name) const;

  /// The colour of the hour, for everybody who stands in it.
  const engine::Colour& PersonColour() const { return personColour_; }
  /// Gives somebody that colour; they keep their alpha.
  void Light(Graphic& person) const { person.SetColour(personColour_.WithAlpha(person.Alpha())); }

  void OnLateFrame() override;
  void Draw(Painter& painter, float alpha) override;
  /// How the place goes on beyond that screen, to a side, upwards or downwards: without what ends before the edge.
  void DrawBeyond(Painter& painter, float alpha, const Rect& screen, Vec2 way) const;

 private:
  friend class SceneryFront;
  int Find(std::string_view layerAndVariant) const;
  float AlphaOf(int piece) const;
  struct Beyond {
    Rect screen;
    Vec2 way;
    bool Shows(const Room::Layer& layer, const Matrix& toWorld) const;
  };
  void DrawLayers(Painter& painter, float alpha, bool over, const Beyond* beyond = nullptr) const;
  void DrawLayer(Painter& painter, const Room::Layer& layer, const Matrix& toWorld, float alpha) const;
  Matrix ToWorld() const;

  const Room* room_ = nullptr;
  /// By layer and variant, as in the room.
  std::vector<bool> shown_;
  /// How far each has come, while they fade.
  std::vector<float> come_;
  float fade_ = 0;
  bool mirrored_ = false;
  /// On its way, before the one that it replaces; -1 for none.
  struct Arrival {
    int piece = -1, old = -1;
    double since = 0;
  };
  Arrival arrival_;
  engine::Colour personColour_;
  double time_ = 0;
  bool frontApart_ = false;
};

/// What of a room falls before persons. Put it on an object after them, beside the room; without it, all is drawn
/// behind.
class SceneryFront : public Graphic {
 public:
  SceneryFront() { SetCatches(false); }
  explicit SceneryFront(Scenery& scenery) : SceneryFront() { SetScenery(scenery); }
  void SetScenery(Scenery& scenery);
  const Scenery* Place() const { return scenery_.Get(); }
  /// Takes the first room beside it, if it was given none.
  void OnCreated() override;
  void Draw(Painter& painter, float alpha) override;

 private:
  Ref<Scenery> scenery_;
};

}  // namespace engine
