#pragma once

#include <vector>

#include "builder/Build.h"

namespace builder {

/// The films that stories may show: `content/stories/films/NAME.ogv`.
std::vector<fs::path> FindFilms(const Build& build);

/// In seconds. Throws ContentError when the game can't show all of it as it is.
float LengthOfFilm(const fs::path& film);

}  // namespace builder
