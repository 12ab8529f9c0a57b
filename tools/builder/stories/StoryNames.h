#pragma once

#include <map>
#include <set>
#include <string>

#include "builder/Build.h"

namespace builder {

/// Everything that scripts may name: stories/names.txt, and the files behind the names.
class StoryNames {
 public:
  /// Reports names that no file belongs to.
  explicit StoryNames(Build& build);

  enum class Kind { Drawn, Voice, Chatting };
  struct Speaker {
    Kind kind;
    int number = 0;  ///< of the name in the texts; 0 for somebody without a name
    std::string colour, picture;
    std::string place;  ///< whose drawing has them, at its left end
  };
  const Speaker* FindSpeaker(const std::string& name) const;
  /// "face", "pose", "picture" ...
  bool Has(const std::string& kind, const std::string& name) const;
  bool HasMood(const std::string& place, const std::string& mood) const;
  /// The file of a music or a sound; "" for an unknown one.
  std::string SoundFile(const std::string& kind, const std::string& name) const;
  /// Where a film lies; none for an unknown one.
  const fs::path* FindFilm(const std::string& name) const;

  /// All of it in one text: scripts are built anew when it is another.
  const std::string& Everything() const { return everything_; }

 private:
  void ReadLine(const std::string& line);
  void FindSounds(const Build& build, const char* kind, const char* folder);

  std::map<std::string, Speaker> speakers_;
  std::map<std::string, std::set<std::string>> names_, moods_;
  std::map<std::string, std::string> files_;  ///< by "music tea"
  std::map<std::string, fs::path> films_;
  std::string everything_;
};

}  // namespace builder
