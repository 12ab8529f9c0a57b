#include "builder/stories/Films.h"

#include <cmath>
#include <limits>

#include "builder/Makers.h"
#include "engine/film/FilmFile.h"
#include "engine/sound/SoundClip.h"
#include "engine/ui/Screen.h"

namespace builder {
namespace {

// Places have no more pixels than this, so more would only cost memory.
constexpr int kMaxWidth = 750, kMaxHeight = 1624;

// A film fills the page, so it needs the page's proportions, or everybody in it would look stretched.
bool FitsThePage(const engine::Bitmap& picture) {
  constexpr float kNear = 0.02f;
  const float page = engine::screen::kPixels.x / engine::screen::kPixels.y;
  const float shape = static_cast<float>(picture.w) / static_cast<float>(picture.h);
  return std::abs(shape / page - 1) < kNear && picture.w <= kMaxWidth && picture.h <= kMaxHeight;
}

}  // namespace

std::vector<fs::path> FindFilms(const Build& build) {
  return build.Files("stories/films", ".ogv");
}

float LengthOfFilm(const fs::path& film) {
  try {
    engine::FilmFile file(film);
    const auto last = file.Next(std::numeric_limits<double>::infinity());
    if (!last) throw std::runtime_error("it has no pictures");
    if (!FitsThePage(last->image))
      throw std::runtime_error("it must have the shape of the page, 750 x 1624 or smaller");
    if (file.HasSound()) engine::SoundClip(film, true);
    return static_cast<float>(file.Until());
  } catch (const std::runtime_error& mistake) {
    throw ContentError(film, 0, 0, "can't be played: " + std::string(mistake.what()));
  }
}

void MakeFilms(Build& build) {
  for (const fs::path& film : FindFilms(build)) {
    const std::string name = film.stem().string();
    build.Add({.name = name, .recipe = "1", .inputs = {film}, .run = [=](Output& out) {
                 LengthOfFilm(film);
                 out.Write("films/" + name + ".ogv", ReadText(film));
               }});
  }
}

}  // namespace builder
