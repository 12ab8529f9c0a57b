#include "builder/stories/StoryNames.h"

#include "builder/stories/Films.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace builder {
namespace {

const std::map<std::string, StoryNames::Kind> kSpeakers = {
    {"person", StoryNames::Kind::Drawn}, {"voice", StoryNames::Kind::Voice}, {"chat", StoryNames::Kind::Chatting}};

// Parses "2 #3F7A68 person/bram; 30, lamplighter". What the game needs comes before the words for writers.
StoryNames::Speaker ReadSpeaker(StoryNames::Kind kind, const std::string& text) {
  StoryNames::Speaker speaker{kind};
  const size_t end = text.find(';');
  if (end == text.npos) return speaker;
  for (const std::string& word : engine::Split(text.substr(0, end), ' ')) {
    if (word.starts_with('#')) {
      speaker.colour = word;
    } else if (const auto number = engine::TryParse<int>(word)) {
      speaker.number = *number;
    } else if (kind == StoryNames::Kind::Chatting || word.find('/') != word.npos) {
      speaker.picture = word;
    } else {
      speaker.place = word;
    }
  }
  return speaker;
}

}  // namespace

StoryNames::StoryNames(Build& build) {
  const fs::path file = build.Content("stories/names.txt");
  everything_ = ReadText(file);
  FindSounds(build, "music", "sound/music");
  FindSounds(build, "sound", "sound/sounds");
  int number = 0;
  for (const std::string& line : engine::Split(everything_, '\n')) {
    ++number;
    if (line.empty() || line[0] == '#') continue;
    try {
      ReadLine(line);
    } catch (const std::exception& error) {
      build.Report(ContentError(file, number, 1, error.what()));
    }
  }
  for (const fs::path& paper : build.Files("layouts/story/papers", ".json")) {
    names_["paper"].insert(paper.stem().string());
    everything_ += "paper " + paper.stem().string() + "\n";
  }
  for (const auto& [name, path] : files_) everything_ += name + " " + path + "\n";
  for (const fs::path& film : FindFilms(build)) films_[film.stem().string()] = film;
}

void StoryNames::ReadLine(const std::string& line) {
  const size_t space = line.find(' '), colon = line.find(": ");
  const std::string kind = line.substr(0, space);
  if (kind == "face" || kind == "pose") {
    for (const std::string& name : engine::Split(line.substr(space + 1), ' ')) names_[kind].insert(name);
    return;
  }
  if (space == line.npos || colon == line.npos)
    throw std::invalid_argument("write each line as KIND NAME: DESCRIPTION");
  const std::string name = line.substr(space + 1, colon - space - 1), text = line.substr(colon + 2);
  if (const auto speaker = kSpeakers.find(kind); speaker != kSpeakers.end()) {
    speakers_[name] = ReadSpeaker(speaker->second, text);
  } else if (kind == "place") {
    const std::vector<std::string> moods = engine::Split(text, ' ');
    moods_[name] = {moods.begin(), moods.end()};
  } else if ((kind == "music" || kind == "sound") && SoundFile(kind, name).empty()) {
    throw std::invalid_argument("content/sound has no file for \"" + name + "\"");
  }
  names_[kind].insert(name);
}

// The music "tea" is the file whose name ends in "-tea.txt".
void StoryNames::FindSounds(const Build& build, const char* kind, const char* folder) {
  for (const fs::path& file : build.Files(folder, ".txt")) {
    const std::string stem = file.stem().string();
    const size_t dash = stem.find('-');
    if (dash != stem.npos) files_[std::string(kind) + " " + stem.substr(dash + 1)] = stem.substr(0, dash);
  }
}

const StoryNames::Speaker* StoryNames::FindSpeaker(const std::string& name) const {
  const auto found = speakers_.find(name);
  return found == speakers_.end() ? nullptr : &found->second;
}

bool StoryNames::Has(const std::string& kind, const std::string& name) const {
  const auto names = names_.find(kind);
  return names != names_.end() && names->second.contains(name);
}

bool StoryNames::HasMood(const std::string& place, const std::string& mood) const {
  const auto moods = moods_.find(place);
  return moods != moods_.end() && moods->second.contains(mood);
}

std::string StoryNames::SoundFile(const std::string& kind, const std::string& name) const {
  const auto file = files_.find(kind + " " + name);
  return file == files_.end() ? "" : file->second;
}

const fs::path* StoryNames::FindFilm(const std::string& name) const {
  const auto film = films_.find(name);
  return film == films_.end() ? nullptr : &film->second;
}

}  // namespace builder
