#pragma once

#include <cstdlib>
#include <string>
#include <vector>

#include "engine/app/Hands.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/home/MergeUIGuideUI.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/ui/UIExtension.h"

/// What the current guide shows to the player, who can't do anything else.
namespace game::shown {

/// If the environment has PUPIL=FOLDER, saves a picture of each step there.
inline void Keep(engine::Hands& hands, const std::string& name) {
  if (const char* folder = std::getenv("PUPIL")) hands.Picture(std::string(folder) + "/" + name + ".png");
}

inline std::string SpotOf(const engine::SceneObject& object, engine::Vec2 point) {
  const engine::Vec2 place = engine::picture::FromPixel(engine::screen::FromLocal(object, point));
  return engine::Format("{0:0.0},{1:0.0}", place.x, place.y);
}

/// Returns the key of the visible step at the counter, or "".
inline std::string Step() {
  const auto* guide = UIExtension::GetUIForm<MergeGameGuideUI>();
  return guide && guide->Showing() ? MergeGuideManager::GetCurGuideName() : "";
}

/// Returns the places at which the hand points: one to tap, or two to drag between. If there are several buttons, it
/// returns the first. A text that is only read closes with a tap anywhere.
inline std::vector<std::string> Spots() {
  const MergeGuideBase& guide = *MergeGuideManager::Instance()->CurrentGuide();
  if (guide.EndsWithAnyTouch()) return {"187,300"};
  std::vector<std::string> spots;
  const engine::Vec2 offset = guide.GetClickOffset();
  for (const auto& target : guide.GuideTargets()) {
    const auto* button = offset == engine::Vec2() ? target->GetComponentInChildren<engine::Button>() : nullptr;
    const engine::SceneObject& spot = button ? button->Object() : *target;
    spots.push_back(SpotOf(spot, spot.Place().Box().Centre() + offset));
  }
  return spots;
}

/// Returns the guide's text, at home or anywhere else, or "".
inline std::string Line() {
  const auto lines = engine::FindVisible("GuidePanel/GuideText");
  return lines.empty() ? "" : lines.front().object->Get<engine::Label>()->Text();
}

/// Returns the place at which the first finger points at home or in a dialog, or "" if nothing is blocked.
inline std::string HomeSpot() {
  const auto* guide = UIExtension::GetUIForm<MergeUIGuideUI>();
  if (!guide || guide->Data().guideType != MergeUIGuideData::Mask || !guide->Data().fingerTarget.front()) return "";
  const engine::SceneObject& target = *guide->Data().fingerTarget.front();
  return SpotOf(target, target.Place().Box().Centre());
}

}  // namespace game::shown
