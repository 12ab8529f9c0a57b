#include "builder/stories/StoryStage.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/text/Text.h"

namespace builder {
namespace {

constexpr int kSpokenNames = 142100;

// Size and position of a pair, in units from the middle of the page.
constexpr float kCloseWidth = 490, kCloseAside = 92, kCloseDown = -168, kCloseFrom = 430;
// Long enough to stay until the scene is over.
constexpr int kStays = 1000;

std::string SpriteOf(const StoryNames::Speaker& speaker, const StoryStage::Look& look) {
  std::string sprite = speaker.picture + "?face=" + look.face;
  // A gesture begins and ends in the normal pose.
  if (look.pose == "nod" || look.pose == "shrug") return sprite + "&does=" + look.pose;
  if (look.pose.empty()) return sprite;
  // Two people fill the page, which leaves no room to hold something at their side.
  return sprite + "&pose=" + (look.pose == "hold" ? "near" : look.pose);
}

}  // namespace

void StoryStage::Clear() {
  standing_.clear();
  pair_ = small_ = apart_ = false;
}

void StoryStage::Stand(const std::string& text) {
  pair_ = false;
  standing_.clear();
  for (const std::string& part : engine::Split(text, ',')) {
    const std::vector<std::string> words = engine::Split(engine::Trim(part), ' ');
    if (words.size() != 2 || (words[1] != "left" && words[1] != "right")) {
      throw std::invalid_argument("every name after \"stand\" needs \"left\" or \"right\"");
    }
    standing_[words[0]] = words[1] == "left" ? Position::Left : Position::Right;
    GetOrAddCharacter(words[0]);
  }
}

void StoryStage::Pair(const std::string& text) {
  const std::vector<std::string> names = engine::Split(text, ',');
  if (names.size() != 2) throw std::invalid_argument("write \"pair NAME, NAME\"");
  Clear();
  pair_ = apart_ = true;
  standing_ = {{std::string(engine::Trim(names[0])), Position::Left},
               {std::string(engine::Trim(names[1])), Position::Right}};
  for (const auto& [name, side] : standing_) GetOrAddCharacter(name);
}

std::vector<std::string> StoryStage::ArrivalsBefore(const std::string& speaker) {
  std::vector<std::string> others;
  if (!std::exchange(apart_, false)) return others;
  for (const auto& [name, side] : standing_) {
    if (name != speaker) others.push_back(name);
  }
  return others;
}

void StoryStage::Wear(const std::string& text) {
  const size_t blank = text.find(' ');
  if (blank == text.npos) throw std::invalid_argument("write \"wears NAME own\" or \"wears NAME before\"");
  const int person = GetOrAddCharacter(text.substr(0, blank)).characterID;
  std::string& worn = worn_[person];
  worn.clear();
  for (const std::string& part : engine::Split(text.substr(blank), ',')) {
    std::string one(engine::Trim(part));
    if (one == "own") continue;
    if (one == "before") {
      const auto outfit = outfits_.find(person);
      if (outfit == outfits_.end() || outfit->second.nextOutfit.empty()) {
        throw std::invalid_argument("\"before\" needs a later task, and there is none for " + text.substr(0, blank));
      }
      one = outfit->second.nextOutfit;
    } else if (one.find('/') == one.npos) {
      throw std::invalid_argument("write clothes as \"KIND/NAME\", not \"" + one + "\"");
    }
    worn += (worn.empty() ? "" : ",") + one;
  }
}

game::StoryCharacter& StoryStage::GetOrAddCharacter(const std::string& name) {
  const StoryNames::Speaker* speaker = names_.FindSpeaker(name);
  if (!speaker) throw std::invalid_argument("names.txt has no character called " + name);
  std::vector<game::StoryCharacter>& known = part_.characters;
  const auto found = std::find_if(known.begin(), known.end(),
                                  [&](const game::StoryCharacter& one) { return one.characterID == speaker->number; });
  if (found != known.end()) return *found;
  game::StoryCharacter& character = known.emplace_back();
  character.characterID = speaker->number;
  character.characterNameLocalizationId = kSpokenNames + speaker->number;
  character.plateColour = speaker->colour;
  return character;
}

game::StoryForeground StoryStage::Foreground(const std::string& name, const Look& look) {
  game::StoryCharacter& character = GetOrAddCharacter(name);
  game::StoryForeground foreground;
  foreground.character = character.characterID;
  foreground.status = look.pose.empty() ? look.face : look.face + " " + look.pose;
  const auto worn = worn_.find(character.characterID);
  const auto outfit = outfits_.find(character.characterID);
  const bool chosen = worn == worn_.end() && outfit != outfits_.end() && !outfit->second.chapters.empty();
  if (chosen) {
    const std::vector<int>& chapters = outfit->second.chapters;
    foreground.needUndertake = true;
    foreground.undertakeChapterId = chapters.front();
    foreground.backupUndertakeChapterIdList.assign(chapters.begin() + 1, chapters.end());
  }
  const std::string skins = worn == worn_.end() ? "" : worn->second;
  if (!skins.empty()) foreground.status += " " + skins;
  if (!character.FindStatus(foreground.status)) {
    game::StoryCharacter::Status& status = character.statusList.emplace_back();
    status.statusName = foreground.status;
    status.statusSprite = SpriteOf(*names_.FindSpeaker(name), look) + (skins.empty() ? "" : "&skins=" + skins);
    if (chosen) status.undertakeBaseSkin = outfit->second.firstOutfit;
  }
  return foreground;
}

void StoryStage::SetCloseUp(game::StoryForeground& foreground, Position side) const {
  const float sign = side == Position::Left ? -1.0f : 1.0f;
  const game::StoryCharacter* character = part_.FindCharacter(foreground.character);
  foreground.type = game::StoryForeground::CloseUp;
  foreground.closeUp = character->FindStatus(foreground.status)->statusSprite;
  // A negative width mirrors the person on the left, so that they look to the right.
  foreground.closeUpWidth = sign * kCloseWidth;
  foreground.closeUpOffset = {sign * kCloseAside, kCloseDown};
  foreground.closeUpStartOffset = {sign * kCloseFrom, kCloseDown};
  foreground.closeUpEnterType = game::StoryForeground::MoveIn;
  foreground.closeUpLiveTime = kStays;
}

void StoryStage::Speak(game::StoryTalk& talk, const std::string& name, const Look& look) {
  const auto place = standing_.find(name);
  if (place == standing_.end()) throw std::invalid_argument(name + " speaks but is not in the scene");
  talk.position = place->second;
  Look speaking = look;
  if (speaking.pose.empty()) speaking.pose = "talk";
  talk.foreground = std::make_shared<game::StoryForeground>(Foreground(name, speaking));
  if (pair_) return SetCloseUp(*talk.foreground, talk.position);

  if (small_) talk.foreground->characterSizeType = game::StoryForeground::PhoneCallSize;
}

void StoryStage::KeepPair(game::StoryTalk& talk) const {
  if (!pair_) return;
  if (!talk.foreground) talk.foreground = std::make_shared<game::StoryForeground>();
  talk.foreground->type = game::StoryForeground::CloseUp;
}

}  // namespace builder
