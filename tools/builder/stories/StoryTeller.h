#pragma once

#include <map>
#include <set>
#include <stdexcept>
#include <string>
#include <vector>

#include "builder/stories/ScriptLine.h"
#include "builder/stories/StoryStage.h"

namespace builder {

/// A mistake in a line of a script. The teller can still go on with the next line.
using Mistake = std::invalid_argument;

/// Turns the lines of a script, one after the other, into what the game plays.
class StoryTeller {
 public:
  /// The text of line N has the key `firstKey` + N.
  StoryTeller(const StoryNames& names, const StoryOutfits& outfits, int firstKey)
      : names_(names), stage_(names, outfits, part_), firstKey_(firstKey) {}

  /// The part of a place that the reader sees.
  struct View {
    game::StoryTalk::BackgroundPosition side;
    game::StoryPoint pivot;
  };

  void Tell(const ScriptLine& line);
  game::StoryPart Finish();

  /// Returns the text of a line that players read, or "" if it has none.
  static std::string TextOf(const ScriptLine& line);

 private:
  static constexpr auto kRoom = "room/";
  /// The end of a talk, or of one of its answers, from where the story goes on.
  struct Exit {
    int talk, answer = kNoAnswer;
    static constexpr int kNoAnswer = -1;
  };
  struct Jump {
    Exit from;
    std::string label;
    int line;
  };
  struct Mark {
    std::string face = "calm", pose, manner;
  };

  game::StoryTalk& Add();
  game::StoryTalk& Last() { return *part_.FindTalk(lastTalk_); }
  bool LastIsSpoken();
  void Connect(const Exit& exit, int talk);
  std::set<int> ReachableFrom(int talk);
  /// Throws a Mistake if there is a line that nobody can read, or from which nobody gets to the end.
  void CheckPaths();
  void LetSkip(int firstTalk);
  game::StoryTalk& AddSilence(const ScriptLine& line);
  game::StoryPrefabData& AddScreen(const std::string& layout);
  void LookTo(game::StoryTalk& talk, const View& view);
  Mark ReadMarks(const std::vector<std::string>& marks, bool isMessage) const;
  void Require(const std::string& kind, const std::string& name) const;
  void RequireWholePage(const std::string& what) const;
  void ClearPage(game::StoryTalk& talk);
  int Key(const ScriptLine& line) const { return firstKey_ + line.number; }

  void Speak(const ScriptLine& line);
  void FillPage(const ScriptLine& line, const StoryNames::Speaker& speaker);
  void ComeIn(const std::string& name);
  void Comment(const ScriptLine& line);

  // Answers
  void Answer(const ScriptLine& line);
  void OpenChoice(bool pictures);
  void Leaf(const ScriptLine&) { showsLeaf_ = true; }
  void EndAnswer();
  void Join();
  game::StorySelection& LastAnswer();

  // Commands, by their words
  void Command(const ScriptLine& line);
  void Scene(const ScriptLine& line);
  void SetMoods(game::StoryScene& scene, const std::vector<std::string>& moods);
  void Stand(const ScriptLine& line) { stage_.Stand(line.text); }
  void Pair(const ScriptLine& line) { stage_.Pair(line.text); }
  void Wears(const ScriptLine& line) { stage_.Wear(line.text); }
  void Show(const ScriptLine& line);
  void Hide(const ScriptLine& line);
  void Sound(const ScriptLine& line);
  void Pause(const ScriptLine& line);
  void Strip(const ScriptLine& line);
  void Paper(const ScriptLine& line);
  void Film(const ScriptLine& line);
  void Button(const ScriptLine& line);
  void Pop(const ScriptLine& line);
  void Label(const ScriptLine& line);
  void Goto(const ScriptLine& line);
  void Nothing(const ScriptLine&) {}

  // Telephones
  void Buzz(const ScriptLine& line);
  void Open(const ScriptLine& line);
  void End(const ScriptLine& line);
  void Write(const ScriptLine& line);
  void SendMessages();
  void Ring(const ScriptLine& line);
  void GoLive(const ScriptLine& line);

  const StoryNames& names_;
  game::StoryPart part_;
  StoryStage stage_;
  int firstKey_, line_ = 0, lastTalk_ = 0;
  std::map<int, int> linesOfTalks_;
  size_t letters_ = 0;  ///< length of the last line

  std::string place_, picture_, sound_, hour_;
  bool mirrored_ = false;  ///< the place is shown with left and right swapped
  View view_;

  std::vector<Exit> openExits_;    ///< lead to the talk that comes next
  std::vector<Exit> answerExits_;  ///< ends of the answers so far, which lead to what follows the choice
  int choice_ = 0;                 ///< the talk that waits for an answer
  bool showsLeaf_ = false;         ///< "leaf" stands above the next choice
  bool hasJumped_ = false;         ///< the story has jumped away, so nothing follows the last talk
  std::vector<Jump> jumps_;
  std::map<std::string, int> labels_;
  std::vector<std::string> nextLabels_;

  std::string block_, partner_;  ///< "phone", "chat", "call" or "live", and with whom
  std::shared_ptr<game::StoryMessage> messages_;
  std::shared_ptr<game::StoryPhoneCall> call_;
  std::shared_ptr<game::StoryLiveStreaming> live_;
  game::StoryPendant pendant_;
  bool pendantWaits_ = false;
};

}  // namespace builder
