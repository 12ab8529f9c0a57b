#pragma once

#include "engine/scene/SceneObject.h"

/// State and version of the app, and a shorthand for moving UI elements.
namespace game::AppUtility {

/// Whether the app has loaded what the start needs. Once true, this stays true for the whole run.
bool IsAppInitialized();
void SetAppInitialized();

/// Returns a version such as "2.20.00".
std::string GetAppVersion();
/// Returns the version as a number, without its dots; 0 if it is not a number.
int GetAppVersionCode();

inline void SetAnchoredPosX(engine::SceneObject& object, float x) {
  object.Place().SetAnchored({x, object.Place().Anchored().y});
}

}  // namespace game::AppUtility
