#include "game/ui/flights/FlightLayer.h"

#include "engine/ui/Canvas.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"

namespace game {

engine::SceneObject& FlightLayer() {
  constexpr auto kName = "Flights";
  engine::SceneObject& page = GameEntry::UI().MainCanvas().Object();
  if (engine::SceneObject* layer = page.Find(kName)) return *layer;
  engine::SceneObject& layer = page.AddChild(kName);
  layer.Add<engine::Canvas>(FlightOrder());
  return layer;
}

int FlightOrder() {
  return GameEntry::UI().GetUIGroup("Loading-0")->Depth() * framework::UIGroup::kGroupOrder - 1;
}

}  // namespace game
