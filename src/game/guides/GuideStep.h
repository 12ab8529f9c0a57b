#pragma once

#include <algorithm>
#include <iterator>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Fields.h"

namespace game {

/// How the hand shows what to do.
enum class MergeGameGuideHandAction {
  None,
  Slide,  ///< along the hole
  SlideReverse,
  Click,           ///< taps a round hole
  ClickRectangle,  ///< taps a hole in the shape of its target
  SlideSpecific,   ///< from the first target to the second
  ClickNoMask
};
/// Where the text stands.
enum class MergeGameGuidePos { Auto, Above, Below };

/// One step of a guide, as written in content/guides.
struct GuideStep {
  FIELDS((std::string, key),                       // name under which it is saved as done
         (std::string, step),                      // what it does: a name from guides/steps
         (int, text),                              // key of its text, or 0
         (int, type),                              // type of the item it is about
         (int, level, 1),                          // level of that item
         (std::vector<int>, from),                 // column and row of its cell, if it has a fixed place
         (std::vector<int>, to),                   // cell that the item is dragged to
         (int, number),                            // which part of an event's page it is about
         (bool, isClickAnySkip),                   // any touch ends it
         (bool, isValid, true),                    // false: it only makes sense right after the step before it
         (std::string, GuideHandAction, "slide"),  // a name from kHandActions
         (std::string, GuideTextAboveOrBelowTarget, "Auto"),                          // a name from kTextPlaces
         (int, GuideTextOffsetY), (std::vector<float>, HandOffset), (bool, CanSkip),  // has a "Skip" button
         (float, Delay))  // seconds until it appears; taps are blocked until then

  static constexpr std::string_view kHandActions[] = {"none",           "slide",         "slideReverse", "click",
                                                      "clickRectangle", "slideSpecific", "clickNoMask"};
  static constexpr std::string_view kTextPlaces[] = {"Auto", "Above", "Below"};
  // Return nullopt for an unknown name

  std::optional<MergeGameGuideHandAction> HandAction() const {
    return Find<MergeGameGuideHandAction>(kHandActions, GuideHandAction);
  }
  std::optional<MergeGameGuidePos> TextPlace() const {
    return Find<MergeGameGuidePos>(kTextPlaces, GuideTextAboveOrBelowTarget);
  }

 private:
  template <class Enum, class Names>
  static std::optional<Enum> Find(const Names& names, const std::string& name) {
    const auto found = std::find(std::begin(names), std::end(names), name);
    return found == std::end(names) ? std::nullopt : std::optional(static_cast<Enum>(found - std::begin(names)));
  }
};

/// A list of steps in order. If several guides could begin, the first one does.
struct GuideChain {
  FIELDS((std::string, name), (int, since),  // only for players who started with this version or later
         (std::vector<GuideStep>, steps))
};

struct GuideBook {
  FIELDS((std::vector<GuideChain>, chains))
};

}  // namespace game
