#pragma once

#include <algorithm>
#include <cstdlib>
#include <string>
#include <utility>
#include <vector>

#include "engine/app/Hands.h"
#include "engine/app/Sight.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/home/MergeUIGuideUI.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/ui/UIExtension.h"

/// What a player is being shown, who may do nothing else meanwhile.
namespace game::shown {

/// With PUPIL=FOLDER each step leaves a picture there.
inline void Keep(engine::Hands& hands, const std::string& name) {
  if (const char* folder = std::getenv("PUPIL")) hands.Picture(std::string(folder) + "/" + name + ".png");
}

inline std::string SpotOf(const engine::SceneObject& object, engine::Vec2 point) {
  const engine::Vec2 place = engine::picture::FromPixel(engine::screen::FromLocal(object, point));
  return engine::Format("{0:0.0},{1:0.0}", place.x, place.y);
}

/// The key of the step at the counter that can be seen, or "".
inline std::string Step() {
  const auto* guide = UIExtension::GetUIForm<MergeGameGuideUI>();
  return guide && guide->Showing() ? MergeGuideManager::GetCurGuideName() : "";
}

/// Where the hand points then: one place to tap, or two to drag between. Of several buttons the first. Words without a
/// hand go with a tap anywhere.
inline std::vector<std::string> Spots() {
  std::vector<std::string> spots;
  for (const auto& target : MergeGuideManager::Instance()->CurrentGuide()->GuideTargets()) {
    const auto* button = target->GetFirstBelow<engine::Button>();
    const engine::SceneObject& spot = button ? button->Object() : *target;
    spots.push_back(SpotOf(spot, spot.Place().Box().Centre()));
  }
  return spots.empty() ? std::vector<std::string>{"187,300"} : spots;
}

/// The line that stands there, at home or anywhere; "" without one.
inline std::string Line() {
  const auto lines = engine::LookFor("GuidePanel/GuideText");
  return lines.empty() ? "" : lines.front().object->Get<engine::Label>()->Text();
}

/// From where to where he shall drag at the board of an event. A tap ends where it begins.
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

/// The only place that he can tap at home or in a dialog; "" while he is free.
inline std::string HomeSpot() {
  const auto* guide = UIExtension::GetUIForm<MergeUIGuideUI>();
  const auto* mask = guide ? guide->Object().GetFirstBelow<engine::Block>() : nullptr;
  return mask && mask->Hole() ? SpotOf(mask->Object(), mask->Hole()->way->Centre()) : "";
}

}  // namespace game::shown
