#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

namespace game {

/// A step of a guide, as content/guides has it.
struct GuideStep {
  FIELDS((std::string, key),        // under which it is remembered once it is done
         (std::string, step),       // what it does: a name of guides/steps
         (int, text),               // the key of its line; 0 for none
         (int, type),               // of the thing that it is about
         (int, level, 1),           // of the same
         (std::vector<int>, from),  // column and row of its cell, where a step has a certain one ...
         (std::vector<int>, to),    // ... and of the one that it is dragged to
         (bool, follows),           // makes sense only right after the step before it
         (bool, below),             // its line stands below: what lies above shall be seen
         (float, delay))            // seconds until it speaks; nothing can be touched meanwhile
};

/// Steps in their order. Of several guides that could begin, the first one does.
struct GuideChain {
  FIELDS((std::string, name), (int, since),  // the version with which the player must have begun; 0 for everybody
         (std::vector<GuideStep>, steps))
};

struct GuideBook {
  FIELDS((std::vector<GuideChain>, chains))
};

}  // namespace game
