#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "builder/Build.h"

namespace builder {

/// A script and where the game finds it.
struct StoryScript {
  fs::path file;
  std::string asset;  ///< "Story/01_Jane/Chapter1/Part1"
  int chapter = 0;    ///< of the main story; 0 for side stories
  int firstKey = 0;   ///< key of its texts, without the number of their line
};
std::vector<StoryScript> FindScripts(const Build& build);

/// Returns every text of a script that players read, with its key.
std::vector<std::pair<int, std::string>> TextsOf(const StoryScript& script);

/// Reads a file such as stories/languages/German.csv: the translation of each English line.
std::map<std::string, std::string> ReadTranslations(const fs::path& file);

}  // namespace builder
