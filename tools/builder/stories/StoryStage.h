#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "builder/stories/StoryNames.h"
#include "game/story/script/StoryPart.h"

namespace builder {

/// What a person wears in a chapter: what the player chose for them in earlier chapters, latest first, over the outfit
/// in which they first appeared. If the player chose nothing, they wear just that outfit.
struct StoryOutfit {
  std::vector<int> chapters;
  std::string firstOutfit;
  std::string nextOutfit;  ///< the outfit in which they come to tasks that are still ahead
};
/// Outfits by the number of the person. A person without one wears their own clothes.
using StoryOutfits = std::map<int, StoryOutfit>;

/// Keeps track of who stands where and how they look. People come in when they speak, and leave before somebody else
/// does.
class StoryStage {
 public:
  StoryStage(const StoryNames& names, const StoryOutfits& outfits, game::StoryPart& part)
      : names_(names), outfits_(outfits), part_(part) {}

  /// Removes everybody.
  void Clear();
  /// Places people, as in "MILA left, BRAM right".
  void Stand(const std::string& text);
  /// Shows two people large and side by side, as in "MILA, BRAM".
  void Pair(const std::string& text);
  /// Makes a pair leave for something that fills the whole page. They come back after it.
  void MakeRoom() { apart_ = pair_; }
  /// Returns who of a pair has to come in before the speaker says their first word.
  std::vector<std::string> ArrivalsBefore(const std::string& speaker);
  /// Every answer begins with the pair as it was at the choice. After the choice, a pair has to come in again if any
  /// answer made it leave.
  void BeginAnswers() {
    apartAtChoice_ = apart_;
    apartAfter_ = false;
  }
  void EndAnswer() { apartAfter_ |= std::exchange(apart_, apartAtChoice_); }
  void EndAnswers() { apart_ = apartAfter_; }
  /// Sets what a person wears from now on, whatever the player has chosen: "NOOR own", "MILA before" or "BRAM before,
  /// coat/bram-grandfather".
  void Wear(const std::string& text);

  /// Shows people small, because something else hangs over the page.
  void SetSmall(bool small) { small_ = small; }

  struct Look {
    std::string face, pose;
  };
  /// Lets a person on the stage say the talk's line.
  void Speak(game::StoryTalk& talk, const std::string& name, const Look& look);
  /// Lets a pair stay during a line from elsewhere or a pause.
  void KeepPair(game::StoryTalk& talk) const;
  /// Adds a speaker to the characters of the part, unless they are there already.
  game::StoryCharacter& GetOrAddCharacter(const std::string& name);

 private:
  using Position = game::StoryTalk::Position;

  game::StoryForeground Foreground(const std::string& name, const Look& look);
  void SetCloseUp(game::StoryForeground& foreground, Position side) const;

  const StoryNames& names_;
  const StoryOutfits& outfits_;
  game::StoryPart& part_;
  std::map<std::string, Position> standing_;
  std::map<int, std::string> worn_;  ///< skins over a person's own clothes
  bool pair_ = false, small_ = false;
  bool apart_ = false;  ///< nobody of the pair has come in yet
  bool apartAtChoice_ = false, apartAfter_ = false;
};

}  // namespace builder
