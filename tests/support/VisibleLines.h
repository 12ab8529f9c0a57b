#pragma once

#include <gmock/gmock.h>

#include <algorithm>
#include <iterator>
#include <regex>
#include <string>
#include <vector>

#include "engine/app/VisibleObject.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"

/// What the player sees of a page, with a line for each visible part.
using VisibleLines = std::vector<std::string>;

/// Countdowns read "TIME", because they change all the time.
inline VisibleLines LinesOf(const engine::SceneObject& page) {
  static const std::regex kTime("[0-9]+ ?[:hmsd][0-9: hmsd]*");
  VisibleLines lines;
  for (const engine::VisibleObject& seen : engine::VisibleObjects()) {
    const engine::SceneObject& part = *seen.object;
    constexpr std::string_view kHint = "OverlapRing";  // points at any two items that merge
    if (!part.IsBelow(page) || part.Name() == kHint) continue;
    std::string& line = lines.emplace_back(part.Path().substr(page.Path().size()));
    if (const auto* label = part.Get<engine::Label>()) line += " " + std::regex_replace(label->Text(), kTime, "TIME");
    const auto* image = part.Get<engine::Image>();
    if (image && image->Sprite()) line += " " + image->Sprite()->Name();
    if (image && image->Look() == engine::Look::Grey) line += " in grey";
  }
  std::sort(lines.begin(), lines.end());
  return lines;
}

/// Expects that a page that was open while something changed looks like one that was opened afterwards.
inline void ExpectUpToDate(const VisibleLines& stayedOpen, const VisibleLines& openedAnew) {
  const auto without = [](const VisibleLines& lines, const VisibleLines& others) {
    VisibleLines left;
    std::set_difference(lines.begin(), lines.end(), others.begin(), others.end(), std::back_inserter(left));
    return left;
  };
  EXPECT_THAT(without(stayedOpen, openedAnew), testing::IsEmpty()) << "This is no longer so.";
  EXPECT_THAT(without(openedAnew, stayedOpen), testing::IsEmpty()) << "This is missing.";
}
