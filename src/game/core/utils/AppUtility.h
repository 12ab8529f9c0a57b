#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

/// The app as a whole, and short forms for what screens do to their parts.
namespace game::AppUtility {

/// All that the start waits for is there. It stays so for the run.
bool IsAppInitialized();
void SetAppInitialized();

/// "2.20.00"
std::string GetAppVersion();
/// The same without dots, as a number; 0 for one that is none.
int GetAppVersionCode();

inline void SetAlpha(engine::Graphic& graphic, float alpha) {
  graphic.SetAlpha(alpha);
}
inline void SetAnchoredPosX(engine::SceneObject& object, float x) {
  object.Place().SetAnchored({x, object.Place().Anchored().y});
}
/// Degrees.
inline void SetLocalRotationZ(engine::SceneObject& object, float angle) {
  object.Place().SetTurn(angle);
}

}  // namespace game::AppUtility
