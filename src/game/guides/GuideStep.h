#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

namespace game {

/// One step of a guide, as written in content/guides.
struct GuideStep {
  FIELDS((std::string, key),        // name under which it is saved as done
         (std::string, step),       // what it does: a name from guides/steps
         (int, text),               // key of its text, or 0
         (int, type),               // type of the item it is about
         (int, level, 1),           // level of that item
         (std::vector<int>, from),  // column and row of its cell, if it has a fixed place
         (std::vector<int>, to),    // cell that the item is dragged to
         (bool, follows),           // only makes sense right after the step before it
         (bool, below),             // shows the text below, to keep what is above visible
         (float, delay))            // seconds until it appears; taps are blocked until then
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
