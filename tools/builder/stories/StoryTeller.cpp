#include "builder/stories/StoryTeller.h"

#include "builder/stories/Films.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"

namespace builder {
namespace {

constexpr size_t kShortest = 4, kLongest = 110;
// The characters under which the player's choices for a place are saved: the shop itself, Noor for the table at her
// wedding, and Mila for the great lantern at the harbour.
constexpr int kShop = 3, kNoor = 4, kMila = 1;
constexpr auto kTable = "table";
constexpr auto kFurnished = "ours", kMirrored = "mirrored";
constexpr std::string_view kFromWhite = ", white";

// How closely places are shown. The view moves towards the speaker.
constexpr float kBackgroundScale = 0.76f, kViewMoveSeconds = 0.6f, kViewHeight = 0.344f;
using Side = game::StoryTalk::BackgroundPosition;
constexpr StoryTeller::View kMiddle{Side::Middle, {0.5f, kViewHeight}}, kToTheLeft{Side::Left, {0.6f, kViewHeight}},
    kToTheRight{Side::Right, {0.4f, kViewHeight}};
// The view of a speaker who sits at the left end of the place's own drawing.
constexpr StoryTeller::View kFarLeft{Side::Left, {1, 0.8f}}, kFarRight{Side::Right, {0, 0.8f}};

constexpr float kButtonHeight = -267, kButtonWidth = 280, kButtonLetters = 22;

// The picture that the player chose for the shop hangs where speakers have their heads. Stories hang it above them.
void HangPictureHigher(game::StoryScene& scene) {
  for (const std::string choice : {"2-01", "2-02", "2-03"}) {
    scene.undertakeBgReplaceSkins.push_back({"picture/picture" + choice, "picture/high" + choice});
  }
}

// Returns the talks to which a talk leads.
std::vector<int> Following(const game::StoryTalk& talk) {
  const int next = talk.nextTalk ? talk.nextTalk : talk.id + 1;
  std::vector<int> following;
  const auto add = [&](const auto& answers) {
    for (const auto& answer : answers) following.push_back(answer.nextTalk ? answer.nextTalk : next);
  };
  add(talk.selections);
  if (talk.foreground && talk.foreground->prefabData.imageSelections)
    add(talk.foreground->prefabData.imageSelections->Selections);
  if (following.empty()) following.push_back(next);
  return following;
}

}  // namespace

std::string StoryTeller::TextOf(const ScriptLine& line) {
  using Kind = ScriptLine::Kind;
  if (line.kind == Kind::Speech) {
    const bool picture = engine::Contains(line.marks, "picture");
    return picture ? "" : line.text;
  }
  if (line.kind == Kind::Answer || line.kind == Kind::Comment) return line.text;
  static const std::set<std::string> kCommandsWithText = {"chat", "button", "pop"};
  return line.kind == Kind::Command && kCommandsWithText.contains(line.word) ? line.text : "";
}

void StoryTeller::Tell(const ScriptLine& line) {
  using Kind = ScriptLine::Kind;
  if (line.kind == Kind::Nothing) return;
  line_ = line.number;
  if (line.inner && !choice_) throw Mistake("\"|\" without an answer above it");
  if (choice_ && !line.inner && line.kind != Kind::Answer) Join();
  const std::string text = TextOf(line);
  const size_t letters = engine::CodePoints(text).size();
  if (!text.empty() && (letters < kShortest || letters > kLongest)) {
    throw Mistake(std::to_string(letters) + " letters: a text must have " + std::to_string(kShortest) + " to " +
                  std::to_string(kLongest));
  }
  switch (line.kind) {
    case Kind::Speech:
      return Speak(line);
    case Kind::Comment:
      return Comment(line);
    case Kind::Answer:
      return Answer(line);
    case Kind::Command:
      return Command(line);
    default:
      throw Mistake("not one of the lines in stories/format.md: " + line.text);
  }
}

void StoryTeller::Require(const std::string& kind, const std::string& name) const {
  if (!names_.Has(kind, name)) throw Mistake("no " + kind + " \"" + name + "\"");
}

game::StoryTalk& StoryTeller::Add() {
  if (part_.scenes.empty()) throw Mistake("a scene must come first");
  game::StoryTalk& talk = part_.scenes.back().talks.emplace_back();
  talk.id = ++lastTalk_;
  linesOfTalks_[talk.id] = line_;
  for (const Exit& exit : std::exchange(openExits_, {})) Connect(exit, talk.id);
  for (const std::string& label : std::exchange(nextLabels_, {})) labels_[label] = talk.id;
  hasJumped_ = false;
  talk.shownPicture = picture_;
  talk.voice = std::exchange(sound_, "");
  talk.backgroundScale = kBackgroundScale;
  LookTo(talk, view_);
  talk.hasCustomBackgroundMoveDuration = true;
  talk.backgroundMoveDuration = kViewMoveSeconds;
  if (std::exchange(pendantWaits_, false)) talk.pendantList.push_back(pendant_);
  return talk;
}

// Sets the view, which stays the same until somebody elsewhere speaks.
void StoryTeller::LookTo(game::StoryTalk& talk, const View& view) {
  view_ = view;
  talk.backgroundPosition = view.side;
  talk.backgroundPivot = view.pivot;
}

// Whether the last talk has words. A pause may have a dialog too, but an empty one.
bool StoryTeller::LastIsSpoken() {
  return lastTalk_ && Last().dialog && Last().dialog->type != game::StoryDialog::None;
}

void StoryTeller::Connect(const Exit& exit, int talk) {
  game::StoryTalk& from = *part_.FindTalk(exit.talk);
  if (exit.answer == Exit::kNoAnswer) {
    from.nextTalk = talk;
  } else if (from.Is(game::StoryForeground::Prefab)) {
    from.foreground->prefabData.imageSelections->Selections[exit.answer].nextTalk = talk;
  } else {
    from.selections[exit.answer].nextTalk = talk;
  }
}

// ---- what is said

StoryTeller::Mark StoryTeller::ReadMarks(const std::vector<std::string>& marks, bool isMessage) const {
  static const std::set<std::string> kManners = {"think", "off", "page"},
                                     kMessageMarks = {"picture", "read", "failed", "undelivered"};
  Mark mark;
  std::set<std::string> kinds;
  for (const std::string& word : marks) {
    const bool face = names_.Has("face", word), pose = names_.Has("pose", word);
    if (isMessage && !kMessageMarks.contains(word)) throw Mistake("a message has no \"" + word + "\"");
    if (!isMessage && !face && !pose && !kManners.contains(word)) {
      throw Mistake("no face, pose or manner \"" + word + "\"");
    }
    if (!kinds.insert(face ? "face" : pose ? "pose" : "manner").second) {
      throw Mistake("a line can have at most one face, one pose and one manner");
    }
    (face ? mark.face : pose ? mark.pose : mark.manner) = word;
  }
  return mark;
}

void StoryTeller::Speak(const ScriptLine& line) {
  const StoryNames::Speaker* speaker = names_.FindSpeaker(line.word);
  if (!speaker) throw Mistake("names.txt has no character called " + line.word);
  if (messages_) return Write(line);
  if (speaker->kind == StoryNames::Kind::Chatting) throw Mistake(line.word + " can only speak in chats");
  const Mark mark = ReadMarks(line.marks, false);
  if (mark.manner == "page") return FillPage(line, *speaker);
  letters_ = engine::CodePoints(line.text).size();
  for (const std::string& other : stage_.ArrivalsBefore(line.word)) ComeIn(other);

  game::StoryTalk& talk = Add();
  talk.dialog = std::make_shared<game::StoryDialog>();
  talk.dialog->textLocalizationId = Key(line);
  const bool seen =
      speaker->kind == StoryNames::Kind::Drawn && mark.manner != "off" && !(call_ && line.word == partner_);
  if (seen) {
    stage_.Speak(talk, line.word, {mark.face, mark.pose});
    talk.dialog->type = mark.manner == "think" ? game::StoryDialog::Thinking : game::StoryDialog::Speaking;
    LookTo(talk, talk.position == game::StoryTalk::Left ? kToTheLeft : kToTheRight);
  } else {
    talk.foreground = std::make_shared<game::StoryForeground>();
    talk.dialog->type = speaker->number ? game::StoryDialog::PhoneCall : game::StoryDialog::Narrator;
    if (speaker->number) talk.foreground->character = stage_.GetOrAddCharacter(line.word).characterID;
    if (!speaker->place.empty() && speaker->place == place_) {
      LookTo(talk, mirrored_ ? kFarRight : kFarLeft);
    } else {
      stage_.KeepPair(talk);
    }
  }
  if (call_) ++call_->talkNum;
  if (live_) live_->totalBullets.emplace_back();
}

// Everybody leaves, and the words appear alone on a dark page.
void StoryTeller::FillPage(const ScriptLine& line, const StoryNames::Speaker& speaker) {
  if (speaker.number) throw Mistake("[page] is only for voices without a name, such as NARRATOR");
  RequireWholePage("page");
  auto narrator = std::make_shared<game::StoryNarattor>();
  narrator->contentLocalizationId = Key(line);
  AddScreen("StoryNarattorUI").narrator = std::move(narrator);
}

// Lets a person come in silently, just before somebody talks to them.
void StoryTeller::ComeIn(const std::string& name) {
  constexpr float kSeconds = 0.05f;
  game::StoryTalk& talk = Add();
  stage_.Speak(talk, name, {"calm", "idle"});
  talk.dialog = std::make_shared<game::StoryDialog>();
  talk.dialog->type = game::StoryDialog::None;
  talk.isAutoEnd = true;
  talk.autoEndTime = kSeconds;
}

// ---- the end

game::StoryPart StoryTeller::Finish() {
  if (choice_) Join();
  if (!block_.empty()) throw Mistake(block_ + " never ends");
  if (showsLeaf_) throw Mistake("\"leaf\" needs a choice after it");
  if (part_.scenes.empty()) throw Mistake("there is no scene");
  // An empty talk for the end, to which all open ends lead
  stage_.Clear();
  picture_.clear();
  game::StoryTalk& end = Add();
  end.isAutoEnd = true;
  for (const Jump& jump : jumps_) {
    const auto label = labels_.find(jump.label);
    if (label == labels_.end()) {
      throw Mistake("no label \"" + jump.label + "\" for the jump in line " + std::to_string(jump.line));
    }
    Connect(jump.from, label->second);
  }
  CheckPaths();
  const std::vector<game::StoryTalk>& first = part_.scenes.front().talks;
  if (!first.empty() && first.front().id != end.id) LetSkip(first.front().id);
  return std::move(part_);
}

// Lets the skip button lead behind the last scene, whose place would light up again, empty. Players never enter a scene
// that belongs to a preview: the story ends there.
void StoryTeller::LetSkip(int firstTalk) {
  game::StoryScene& behind = part_.scenes.emplace_back();
  behind.id = static_cast<int>(part_.scenes.size());
  behind.isPreviewForNewStory = true;
  const int lastTalk = Add().id;
  part_.skipAreaList = {{{part_.scenes.front().id, firstTalk}, {behind.id, lastTalk}}};
}

std::set<int> StoryTeller::ReachableFrom(int talk) {
  std::set<int> reached;
  std::vector<int> open{talk};
  while (!open.empty()) {
    const int next = open.back();
    open.pop_back();
    if (!reached.insert(next).second || next == lastTalk_) continue;
    for (const int following : Following(*part_.FindTalk(next))) open.push_back(following);
  }
  return reached;
}

void StoryTeller::CheckPaths() {
  const std::set<int> read = ReachableFrom(1);
  for (int talk = 1; talk < lastTalk_; ++talk) {
    const std::string line = std::to_string(linesOfTalks_[talk]);
    if (!read.contains(talk)) throw Mistake("the story never gets to line " + line);
    if (!ReachableFrom(talk).contains(lastTalk_)) throw Mistake("the story never ends after line " + line);
  }
}

// ---- places, pictures, sounds

void StoryTeller::Command(const ScriptLine& line) {
  struct Entry {
    void (StoryTeller::*run)(const ScriptLine&);
    bool inAnswers;
  };
  static const std::map<std::string, Entry> kCommands = {
      {"scene", {&StoryTeller::Scene, false}},     {"stand", {&StoryTeller::Stand, false}},
      {"pair", {&StoryTeller::Pair, false}},       {"wears", {&StoryTeller::Wears, false}},
      {"show", {&StoryTeller::Show, true}},        {"hide", {&StoryTeller::Hide, true}},
      {"sound", {&StoryTeller::Sound, true}},      {"pause", {&StoryTeller::Pause, true}},
      {"button", {&StoryTeller::Button, false}},   {"pop", {&StoryTeller::Pop, true}},
      {"label", {&StoryTeller::Label, false}},     {"goto", {&StoryTeller::Goto, true}},
      {"note", {&StoryTeller::Nothing, true}},     {"phone", {&StoryTeller::Open, false}},
      {"chat", {&StoryTeller::Open, false}},       {"call", {&StoryTeller::Open, false}},
      {"live", {&StoryTeller::Open, false}},       {"end", {&StoryTeller::End, false}},
      {"chapter", {&StoryTeller::Nothing, false}}, {"about", {&StoryTeller::Nothing, false}},
      {"memory", {&StoryTeller::Nothing, false}},  {"film", {&StoryTeller::Film, true}},
      {"strip", {&StoryTeller::Strip, true}},      {"buzz", {&StoryTeller::Buzz, true}},
      {"leaf", {&StoryTeller::Leaf, false}},       {"paper", {&StoryTeller::Paper, true}},
  };
  const auto command = kCommands.find(line.word);
  if (command == kCommands.end())
    throw Mistake("not one of the lines in stories/format.md: " + line.word + " " + line.text);
  if (line.inner && !command->second.inAnswers) throw Mistake("\"" + line.word + "\" is not allowed in an answer");
  static const std::set<std::string> kNotAmongMessages = {"pause", "button", "goto"};
  if (messages_ && kNotAmongMessages.contains(line.word)) RequireWholePage(line.word);
  (this->*command->second.run)(line);
}

void StoryTeller::Scene(const ScriptLine& line) {
  if (!block_.empty()) {
    // Close it and begin the scene, so that only the missing "end" is reported.
    const std::string open = block_;
    End(line);
    Scene(line);
    throw Mistake("\"" + open + "\" needs an \"end\" before this scene");
  }
  // Begin the scene even if this line has a mistake, so that the lines after it are not reported too.
  game::StoryScene& scene = part_.scenes.emplace_back();
  scene.id = static_cast<int>(part_.scenes.size());
  stage_.Clear();
  picture_.clear();
  const size_t comma = line.text.find(", music ");
  if (comma == line.text.npos) throw Mistake("write \"scene PLACE MOODS, music NAME\"");
  std::string music = line.text.substr(comma + 8);
  const bool fromWhite = music.ends_with(kFromWhite);
  if (fromWhite) music.erase(music.size() - kFromWhite.size());
  Require("music", music);
  std::vector<std::string> moods = engine::Split(line.text.substr(0, comma), ' ');
  place_ = moods.front();
  Require("place", place_);
  moods.erase(moods.begin());
  SetMoods(scene, moods);
  scene.transition = fromWhite       ? game::StoryScene::WhiteFade
                     : scene.id == 1 ? game::StoryScene::None
                                     : game::StoryScene::BlackFade;
  scene.bgm = names_.SoundFile("music", music);
  scene.backgroundScale = kBackgroundScale;
  view_ = kMiddle;
  scene.backgroundPivot = view_.pivot;
  hour_ = moods.empty() ? "" : moods.front();
}

void StoryTeller::SetMoods(game::StoryScene& scene, const std::vector<std::string>& moods) {
  scene.background = kRoom + place_;
  std::string set;
  mirrored_ = false;
  for (const std::string& mood : moods) {
    if (!names_.HasMood(place_, mood)) throw Mistake(place_ + " has no mood \"" + mood + "\"");
    if (mood == kFurnished) {
      scene.needUndertakeBackground = true;
      scene.undertakeBgCharacter = place_ == "shop" ? kShop : place_ == kTable ? kNoor : kMila;
      scene.undertakeBgType = place_ == kTable ? game::StoryScene::Ugui : game::StoryScene::Object2D;
      if (place_ == kTable) scene.undertakeBgPrefab = kRoom + place_;
      if (place_ == "shop") HangPictureHigher(scene);
    } else if (mood == kMirrored) {
      mirrored_ = true;
    } else {
      set += (set.empty() ? "?set=" : ",") + mood;
    }
  }
  scene.background += set;
  if (mirrored_) scene.background += set.empty() ? "?mirrored=1" : "&mirrored=1";
}

void StoryTeller::Show(const ScriptLine& line) {
  Require("picture", line.text);
  picture_ = kRoom + line.text;
  stage_.SetSmall(true);
}

void StoryTeller::Hide(const ScriptLine&) {
  if (picture_.empty()) throw Mistake("nothing is shown");
  picture_.clear();
  stage_.SetSmall(false);
}

void StoryTeller::Sound(const ScriptLine& line) {
  Require("sound", line.text);
  sound_ = names_.SoundFile("sound", line.text);
}

// Adds a talk without words that lasts for the given seconds.
game::StoryTalk& StoryTeller::AddSilence(const ScriptLine& line) {
  const auto seconds = engine::TryParse<float>(line.text);
  if (!seconds || *seconds <= 0) throw Mistake("a " + line.word + " needs a number of seconds");
  game::StoryTalk& talk = Add();
  talk.isAutoEnd = true;
  talk.autoEndTime = *seconds;
  return talk;
}

void StoryTeller::Pause(const ScriptLine& line) {
  game::StoryTalk& talk = AddSilence(line);
  stage_.KeepPair(talk);
  if (talk.foreground) {
    talk.dialog = std::make_shared<game::StoryDialog>();
    talk.dialog->type = game::StoryDialog::None;
  }
}

// Everybody leaves, and dark bars close in from above and below.
void StoryTeller::Strip(const ScriptLine& line) {
  using Look = game::StoryRegionalLook;
  constexpr float kHeight = 320, kRaised = 60;
  RequireWholePage("strip");
  game::StoryTalk& talk = AddSilence(line);
  ClearPage(talk);
  talk.regionalLook = std::make_shared<Look>(Look{.showRegionalLook = true,
                                                  .verticalOffset = kRaised,
                                                  .height = kHeight,
                                                  .enterType = Look::ExpandShrink,
                                                  .exitType = Look::ExpandShrink});
}

void StoryTeller::Paper(const ScriptLine& line) {
  Require("paper", line.text);
  RequireWholePage("paper");
  AddScreen(line.text);
}

// Throws a Mistake if a telephone is open, because that leaves no room.
void StoryTeller::RequireWholePage(const std::string& what) const {
  if (!block_.empty()) throw Mistake("no " + what + " is allowed while " + block_ + " is open");
}

// Makes everybody leave, and hides the shown picture meanwhile.
void StoryTeller::ClearPage(game::StoryTalk& talk) {
  talk.shownPicture.clear();
  stage_.MakeRoom();
}

// Adds a talk that shows only a screen, which runs by itself. Returns the data for that screen.
game::StoryPrefabData& StoryTeller::AddScreen(const std::string& layout) {
  game::StoryTalk& talk = Add();
  ClearPage(talk);
  talk.foreground = std::make_shared<game::StoryForeground>();
  talk.foreground->type = game::StoryForeground::Prefab;
  talk.foreground->prefab = layout;
  return talk.foreground->prefabData;
}

void StoryTeller::Film(const ScriptLine& line) {
  const fs::path* film = names_.FindFilm(line.text);
  if (!film) throw Mistake("no film \"" + line.text + "\"");
  RequireWholePage("film");
  game::StoryTalk& talk = Add();
  ClearPage(talk);
  talk.foreground = std::make_shared<game::StoryForeground>();
  talk.foreground->type = game::StoryForeground::Video;
  talk.foreground->videoClipPath = line.text;
  talk.isAutoEnd = true;
  talk.autoEndTime = LengthOfFilm(*film);
}

void StoryTeller::Button(const ScriptLine& line) {
  constexpr float kBefore = 0.6f, kLettersASecond = 55;
  if (!LastIsSpoken() || Last().hasSelection) throw Mistake("a button belongs under a spoken line");
  Last().button = std::make_shared<game::StoryButton>();
  Last().button->show = true;
  Last().button->btnTextLocalizationId = Key(line);
  Last().button->buttonWidth = kButtonWidth;
  Last().button->buttonTextSize = kButtonLetters;
  Last().button->buttonOffsetY = kButtonHeight;
  // The button appears when the line has been written.
  Last().button->showDelay = kBefore + static_cast<float>(letters_) / kLettersASecond;
}

}  // namespace builder
