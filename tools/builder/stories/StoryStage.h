#pragma once

#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "builder/stories/StoryNames.h"
#include "game/story/script/StoryPart.h"

namespace builder {

/// What somebody wears in a chapter: what the player chose in earlier ones, the latest first, over what they came in.
/// Without any they still wear that.
struct StoryOutfit {
  std::vector<int> chapters;
  std::string cameIn;
  std::string comesIn;  ///< to the tasks that are still ahead
};
/// By the number of the person. Who has none wears their own.
using StoryOutfits = std::map<int, StoryOutfit>;

/// Who stands where, and how they look. Each comes in to speak, and stays to listen.
class StoryStage {
 public:
  StoryStage(const StoryNames& names, const StoryOutfits& outfits, game::StoryPart& part)
      : names_(names), outfits_(outfits), part_(part) {}

  /// Nobody is there.
  void Clear();
  /// "MILA left, BRAM right"; those who stay where they are go on listening.
  void Stand(const std::string& text);
  /// "MILA, BRAM": side by side, large.
  void Pair(const std::string& text);
  /// Something takes the whole page, and they come back after it.
  void MakeRoom() { apart_ = pair_; }
  /// Who of a pair has to come in before that speaker's first word.
  std::vector<std::string> ComeBefore(const std::string& speaker);
  /// Each answer finds them as the choice left them; what follows all answers finds one missing if any left it so.
  void BeginAnswers() {
    apartAtChoice_ = apart_;
    apartAfter_ = false;
  }
  void EndAnswer() { apartAfter_ |= std::exchange(apart_, apartAtChoice_); }
  void EndAnswers() { apart_ = apartAfter_; }
  /// "NOOR own", "MILA before" or "BRAM before, coat/bram-grandfather": so they look from here on, whatever was chosen.
  void Wear(const std::string& text);

  /// Everybody small: something hangs over the story.
  void SetSmall(bool small) { small_ = small; }

  struct Look {
    std::string face, pose;
  };
  /// Lets somebody who stands here say the talk's line.
  void Speak(game::StoryTalk& talk, const std::string& name, const Look& look);
  /// The line comes from elsewhere, or there is none.
  void OnlyListen(game::StoryTalk& talk) const;
  /// Makes the speaker known to the part.
  game::StoryCharacter& Know(const std::string& name);

 private:
  using Position = game::StoryTalk::Position;

  game::StoryForeground Foreground(const std::string& name, const Look& look);
  void LookClosely(game::StoryForeground& foreground, Position side) const;

  const StoryNames& names_;
  const StoryOutfits& outfits_;
  game::StoryPart& part_;
  std::map<std::string, Position> standing_;
  std::map<int, std::string> worn_;  ///< over their own clothes
  struct Heard {
    std::string name;
    game::StoryTalk::Listener listener;
  };
  std::optional<Heard> heard_[2];  ///< by side
  bool pair_ = false, small_ = false;
  bool apart_ = false;  ///< of a pair, nobody has come yet
  bool apartAtChoice_ = false, apartAfter_ = false;
};

}  // namespace builder
