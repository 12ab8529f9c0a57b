#pragma once

#include <vector>

#include "builder/Build.h"

namespace builder {

/// Returns the films that stories may show: `content/stories/films/NAME.ogv`.
std::vector<fs::path> FindFilms(const Build& build);

/// Returns the length in seconds. Throws ContentError if the game can't show the whole film as it is.
float LengthOfFilm(const fs::path& film);

}  // namespace builder
