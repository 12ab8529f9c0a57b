#pragma once

#include <string>
#include <vector>

#include "engine/app/Sight.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

/// What somebody at the counter is being shown.
namespace game::shown {

/// The key of the step that can be seen, or "".
inline std::string Step() {
  const auto* guide = UIExtension::GetUIForm<MergeGameGuideUI>(UIFormType::MergeGameGuideUI);
  return guide && guide->Showing() ? MergeGuideManager::GetCurGuideName() : "";
}

/// Where the hand points: one place to tap, or two to drag between. Words without a hand go with a tap anywhere.
inline std::vector<std::string> Spots() {
  std::vector<std::string> spots;
  for (const auto& target : MergeGuideManager::Instance()->CurrentGuide()->GuideTargets()) {
    const engine::Vec2 pixel = engine::screen::FromLocal(*target, target->Place().Box().Centre());
    const engine::Vec2 point = engine::picture::FromPixel(pixel);
    spots.push_back(engine::Format("{0:0.0},{1:0.0}", point.x, point.y));
  }
  return spots.empty() ? std::vector<std::string>{"187,300"} : spots;
}

}  // namespace game::shown
