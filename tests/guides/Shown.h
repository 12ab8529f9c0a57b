#pragma once

#include <algorithm>
#include <cstdlib>
#include <string>
#include <utility>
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
/// returns the first. A text without a hand closes with a tap anywhere.
inline std::vector<std::string> Spots() {
  std::vector<std::string> spots;
  for (const auto& target : MergeGuideManager::Instance()->CurrentGuide()->GuideTargets()) {
    const auto* button = target->GetFirstBelow<engine::Button>();
    const engine::SceneObject& spot = button ? button->Object() : *target;
    spots.push_back(SpotOf(spot, spot.Place().Box().Centre()));
  }
  return spots.empty() ? std::vector<std::string>{"187,300"} : spots;
}

/// Returns the guide's text, at home or anywhere else, or "".
inline std::string Line() {
  const auto lines = engine::FindVisible("GuidePanel/GuideText");
  return lines.empty() ? "" : lines.front().object->Get<engine::Label>()->Text();
}

/// Returns the start and the end of the drag that a guide shows on an event's board. For a tap both are the same.
inline std::pair<std::string, std::string> Way() {
  const auto& guide = *UIExtension::GetUIForm<MergeGameGuideUI>();
  const auto& mask = *guide.Object().GetFirstBelow<engine::Block>();
  const engine::Block::Opening& hole = *mask.Hole();
  const engine::Vec2 middle = hole.box.Centre();
  const float cell = std::min(hole.box.w, hole.box.h);
  const engine::Vec2 away = hole.way ? engine::Vec2() : (hole.box.Size() - engine::Vec2{cell, cell}) / 2;
  return {SpotOf(mask.Object(), middle - away),
          SpotOf(mask.Object(), hole.window ? hole.window->Centre() : middle + away)};
}

/// Returns the only place that can be tapped at home or in a dialog, or "" if nothing is blocked.
inline std::string HomeSpot() {
  const auto* guide = UIExtension::GetUIForm<MergeUIGuideUI>();
  const auto* mask = guide ? guide->Object().GetFirstBelow<engine::Block>() : nullptr;
  return mask && mask->Hole() ? SpotOf(mask->Object(), mask->Hole()->way->Centre()) : "";
}

}  // namespace game::shown
