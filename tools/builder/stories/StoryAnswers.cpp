// Answers of the reader, and where they lead. StoryTeller.h has the overview.
#include <algorithm>

#include "builder/stories/StoryTeller.h"

namespace builder {
namespace {

// The screen with large pictures to leaf through. It opens with the second one.
constexpr auto kLeaf = "StorySpecialImageSelectionsUI";

}  // namespace

void StoryTeller::OpenChoice(bool pictures) {
  const bool showsLeaf = std::exchange(showsLeaf_, false);
  if (showsLeaf && !pictures) throw Mistake("after \"leaf\", every answer needs a picture");
  if (!LastIsSpoken() || !block_.empty() || hasJumped_) {
    throw Mistake("a choice needs a spoken line right above it");
  }
  if (pictures) {
    AddScreen(showsLeaf ? kLeaf : "StoryImageSelectionsUI").imageSelections =
        std::make_shared<game::StoryImageSelections>();
  } else {
    Last().hasSelection = true;
    Last().selectionsOffsetY = 172;
  }
  choice_ = lastTalk_;
  stage_.BeginAnswers();
}

void StoryTeller::Answer(const ScriptLine& line) {
  const std::string picture = line.marks.empty() ? "" : line.marks.front();
  if (!picture.empty()) Require("picture", picture);
  if (!picture.empty() && line.paid) throw Mistake("an answer with a picture can't cost gems");
  if (choice_) {
    EndAnswer();
  } else {
    OpenChoice(!picture.empty());
  }
  game::StoryTalk& talk = *part_.FindTalk(choice_);
  if (talk.hasSelection == !picture.empty()) throw Mistake("either all answers must have pictures, or none");
  int answer = 0;
  if (picture.empty()) {
    answer = static_cast<int>(talk.selections.size());
    game::StorySelection& selection = talk.selections.emplace_back();
    selection.id = answer + 1;
    selection.textLocalizationId = Key(line);
    selection.diamondCost = line.paid ? game::StorySelection::kPrice : 0;
  } else {
    game::StoryImageSelections& pictures = *talk.foreground->prefabData.imageSelections;
    answer = static_cast<int>(pictures.Selections.size());
    game::StoryImageSelection& selection = pictures.Selections.emplace_back();
    selection.Image = selection.Icon = kRoom + picture;
    if (answer == 1 && talk.foreground->prefab == kLeaf) pictures.DefaultSprite = selection.Image;
    selection.locationId = std::to_string(Key(line));
  }
  openExits_ = {{choice_, answer}};
}

// Stores where the answer ends, which is its last talk or the answer itself. The story goes on from there after the
// choice.
void StoryTeller::EndAnswer() {
  if (openExits_.empty() && !hasJumped_) openExits_ = {{lastTalk_}};
  answerExits_.insert(answerExits_.end(), openExits_.begin(), openExits_.end());
  openExits_.clear();
  hasJumped_ = false;
  stage_.EndAnswer();
}

void StoryTeller::Join() {
  constexpr size_t kMin = 2, kMax = 3;  // the page has no room for more
  const game::StoryTalk& talk = *part_.FindTalk(choice_);
  const size_t answers =
      talk.hasSelection ? talk.selections.size() : talk.foreground->prefabData.imageSelections->Selections.size();
  const auto paid = std::count_if(talk.selections.begin(), talk.selections.end(),
                                  [](const game::StorySelection& one) { return one.Paid(); });
  EndAnswer();
  openExits_ = std::exchange(answerExits_, {});
  choice_ = 0;
  stage_.EndAnswers();
  if (answers < kMin || answers > kMax || paid > 1) {
    throw Mistake("the choice above must have two or three answers, at most one of them paid");
  }
  if (std::any_of(talk.selections.begin(), talk.selections.end(), [](const game::StorySelection& one) {
        return one.Paid() && one.selectionResultContentLocalizationId == 0;
      })) {
    throw Mistake("the paid answer above needs a \"pop\"");
  }
}

game::StorySelection& StoryTeller::LastAnswer() {
  game::StoryTalk* talk = choice_ ? part_.FindTalk(choice_) : nullptr;
  if (!talk || talk->selections.empty() || openExits_.empty() || !talk->selections.back().Paid()) {
    throw Mistake("\"pop\" must come first under a paid answer");
  }
  return talk->selections.back();
}

void StoryTeller::Pop(const ScriptLine& line) {
  LastAnswer().selectionResultContentLocalizationId = Key(line);
}

// ---- jumps

void StoryTeller::Label(const ScriptLine& line) {
  if (labels_.contains(line.text)) throw Mistake("there are two labels \"" + line.text + "\"");
  nextLabels_.push_back(line.text);
}

void StoryTeller::Goto(const ScriptLine& line) {
  if (!lastTalk_) throw Mistake("a jump needs a line above it");
  if (openExits_.empty()) openExits_ = {{lastTalk_}};
  for (const Exit& exit : std::exchange(openExits_, {})) jumps_.push_back({exit, line.text, line.number});
  hasJumped_ = true;
}

}  // namespace builder
