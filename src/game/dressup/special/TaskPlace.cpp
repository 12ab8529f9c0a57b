#include "game/dressup/special/TaskPlace.h"

#include "engine/anim/LivePictures.h"
#include "engine/ui/Graphic.h"
#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"

namespace game {
namespace {

// Returns the tint for a colour of the table. A colour with a component of 0 means no tint.
engine::Colour TintOf(const engine::Colour& colour) {
  return colour.r != 0 && colour.g != 0 && colour.b != 0 ? colour : engine::kWhite;
}

}  // namespace

void TaskPlace::SetUp(engine::Scenery& place, engine::SceneObject& background, int id,
                      const std::vector<std::string>& skins) {
  const auto& row = RequireRow<DRSpecialTaskSpine>(id);
  place.SetUp(row.SpineAssetName + "?set=" + row.DefaultSkin);
  for (const std::string& skin : skins) {
    if (place.Has(skin)) place.Show(skin);
  }
  place.Object().Place().SetLocal({row.Position.x, row.Position.y});
  place.Object().Place().SetScale({row.Scale.x, row.Scale.y});

  background.SetActive(!IsNone(row.HomeBg));
  if (IsNone(row.HomeBg)) return;
  if (engine::Graphic* shown = engine::ShowPicture(background, row.HomeBg)) shown->SetColour(TintOf(row.HomeBgColor));
}

}  // namespace game
