#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

/// State and version of the app, and shorthands for changing UI elements.
namespace game::AppUtility {

/// Whether the app has loaded what the start needs. Once true, this stays true for the whole run.
bool IsAppInitialized();
void SetAppInitialized();

/// Returns a version such as "2.20.00".
std::string GetAppVersion();
/// Returns the version as a number, without its dots; 0 if it is not a number.
int GetAppVersionCode();

inline void SetAlpha(engine::Graphic& graphic, float alpha) {
  graphic.SetAlpha(alpha);
}
inline void SetAnchoredPosX(engine::SceneObject& object, float x) {
  object.Place().SetAnchored({x, object.Place().Anchored().y});
}
/// Takes degrees.
inline void SetLocalRotationZ(engine::SceneObject& object, float angle) {
  object.Place().SetTurn(angle);
}

}  // namespace game::AppUtility
