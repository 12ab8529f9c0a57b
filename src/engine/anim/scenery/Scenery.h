#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/scenery/Room.h"
#include "engine/base/links/Ref.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// A living background: lamps swing, rain falls, the light has a time of day. It covers the object's rectangle. Names
/// that don't exist are logged and change nothing.
class Scenery : public Graphic {
 public:
  /// Sets the room and what it shows, as in "shop?set=evening,wall/wall2-02". "room/" may stand before it.
  /// "door?set=night&mirrored=1" swaps left and right.
  void SetUp(std::string_view description);
  void SetRoom(std::string_view name);
  /// Shows a mood of the room or a single "layer/variant". "layer/none" hides that layer.
  void Show(std::string_view name);
  bool Has(std::string_view layerAndVariant) const { return Find(layerAndVariant) >= 0; }
  bool Shows(std::string_view layerAndVariant) const;
  /// Shows "layer/variant" with an animation: it springs up in front of the variant that it replaces.
  void PutOn(std::string_view name);
  /// Sets how long layers take to appear and disappear. By default they do so at once. `SetUp` never fades.
  void SetFade(float seconds);
  /// Returns the middle of "layer/variant" in the world.
  Vec2 PlaceOf(std::string_view name) const;

  /// The colour that the light of the room gives to everybody in it.
  const engine::Colour& PersonColour() const { return personColour_; }
  /// Gives a person that colour. They keep their alpha.
  void Light(Graphic& person) const { person.SetColour(personColour_.WithAlpha(person.Alpha())); }

  void OnLateFrame() override;
  void Draw(Painter& painter, float alpha) override;
  /// Draws how the room continues beyond `screen` in that direction. Layers that don't continue there are left out.
  void DrawBeyond(Painter& painter, float alpha, const Rect& screen, Vec2 direction) const;

 private:
  friend class SceneryFront;
  int Find(std::string_view layerAndVariant) const;
  float AlphaOf(int piece) const;
  struct Beyond {
    Rect screen;
    Vec2 direction;
    bool Shows(const Room::Layer& layer, const Matrix& toWorld) const;
  };
  void DrawLayers(Painter& painter, float alpha, bool over, const Beyond* beyond = nullptr) const;
  void DrawLayer(Painter& painter, const Room::Layer& layer, const Matrix& toWorld, float alpha) const;
  Matrix ToWorld() const;

  const Room* room_ = nullptr;
  /// Whether each layer of the room is shown.
  std::vector<bool> shown_;
  /// How far each layer has faded in, from 0 to 1.
  std::vector<float> fadedIn_;
  float fade_ = 0;
  bool mirrored_ = false;
  /// The layer that is springing up and the one that it replaces; -1 = none.
  struct Arrival {
    int piece = -1, old = -1;
    double since = 0;
  };
  Arrival arrival_;
  engine::Colour personColour_;
  double time_ = 0;
  bool frontIsSeparate_ = false;
};

/// The layers of a room that are drawn in front of people. Put it on an object after the people, beside the room.
/// Without it, the room draws all of its layers behind them.
class SceneryFront : public Graphic {
 public:
  SceneryFront() { SetCatchesPointer(false); }
  explicit SceneryFront(Scenery& scenery) : SceneryFront() { SetScenery(scenery); }
  void SetScenery(Scenery& scenery);
  const Scenery* Place() const { return scenery_.Get(); }
  /// Uses the first room beside it, unless it was given one.
  void OnCreated() override;
  void Draw(Painter& painter, float alpha) override;

 private:
  Ref<Scenery> scenery_;
};

}  // namespace engine
