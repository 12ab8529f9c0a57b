#pragma once

#include <string>

#include "builder/Build.h"

namespace builder {

/// Returns how long each story takes to read, and what its translations lack.
std::string DescribeStories(const Build& build);

/// Returns everything that a character says, with its places.
std::string LinesOf(const std::string& character, const Build& build);

}  // namespace builder
