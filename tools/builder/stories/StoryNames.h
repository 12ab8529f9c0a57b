#pragma once

#include <map>
#include <set>
#include <string>

#include "builder/Build.h"

namespace builder {

/// Everything that scripts may name: the names in stories/names.txt and the files they stand for.
class StoryNames {
 public:
  /// Reports names that have no file.
  explicit StoryNames(Build& build);

  enum class Kind { Drawn, Voice, Chatting };
  struct Speaker {
    Kind kind;
    int number = 0;  ///< number of their name in the texts; 0 if they have none
    std::string colour, picture;
    std::string place;  ///< the place whose drawing includes them, at its left end
  };
  const Speaker* FindSpeaker(const std::string& name) const;
  /// Whether there is such a name of a kind, such as "face", "pose" or "picture".
  bool Has(const std::string& kind, const std::string& name) const;
  bool HasMood(const std::string& place, const std::string& mood) const;
  /// Returns the file of a piece of music or a sound, or "" if there is none of that name.
  std::string SoundFile(const std::string& kind, const std::string& name) const;
  /// Returns the path of a film, or nullptr if there is none of that name.
  const fs::path* FindFilm(const std::string& name) const;

  /// All names as one text. Scripts are built again when it changes.
  const std::string& Everything() const { return everything_; }

 private:
  void ReadLine(const std::string& line);
  void FindSounds(const Build& build, const char* kind, const char* folder);

  std::map<std::string, Speaker> speakers_;
  std::map<std::string, std::set<std::string>> names_, moods_;
  std::map<std::string, std::string> files_;  ///< by kind and name, such as "music tea"
  std::map<std::string, fs::path> films_;
  std::string everything_;
};

}  // namespace builder
