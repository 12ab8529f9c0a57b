#include "builder/tables/rules/Rules.h"
#include "engine/base/text/Numbers.h"

namespace builder {
namespace {

// A sheet of small pictures that the code refers to by number.
struct Atlas {
  FIELDS((int, Id), (std::string, Name))
};

struct Place {
  const char* folder;
  const char* extension;
};
constexpr Place kForms = {"Assets/GameMain/Resources/layouts", "prefab"};
constexpr Place kSounds = {"Assets/GameMain/ArtResources/sounds", "ogg"};
constexpr Place kAtlases = {"Assets/GameMain/Resources/atlases", ""};

std::string Entry(int id, const std::string& name, const Place& place) {
  return "  <AssetInfo AID=\"" + std::to_string(id) + "\" NWE=\"" + name + "\" GID=\"\" BDN=\"\" RPA=\"" +
         place.folder + "\" EXT=\"" + place.extension + "\" />\n";
}

}  // namespace

// Returns a row for each file of content/sound. The folder tells what is music, and the file whether it repeats.
std::vector<game::DRSound> SoundRows(const Sources& sources) {
  std::vector<game::DRSound> rows;
  for (const fs::path folder : {"music", "sounds"}) {
    const bool isMusic = folder == "music";
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(sources.File("sound" / folder))) files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    for (const fs::path& file : files) {
      game::DRSound& row = rows.emplace_back();
      row.Id = row.AssetId = engine::Parse<int>(engine::Split(file.stem().string(), '-').front());
      row.SoundGroup = isMusic ? "Music" : "Sound";
      row.Volume = isMusic ? 0.5F : 0.8F;
      row.Pitch = 1;
      row.MaxDistance = 100;
      for (const std::string& line : engine::Split(ReadText(file), '\n')) {
        if (line.starts_with("loop ")) row.Loop = line.ends_with("yes");
      }
    }
  }
  return rows;
}

std::string AssetTable(const Sources& sources) {
  std::string text = "<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<AssetTable>\n";
  for (const game::DRUIForm& form : sources.Rows<game::DRUIForm>("UIForm")) {
    text += Entry(form.Id, form.AssetName, kForms);
  }
  for (const game::DRSound& sound : SoundRows(sources)) {
    text += Entry(sound.AssetId, std::to_string(sound.AssetId), kSounds);
  }
  for (const Atlas& atlas : sources.Rows<Atlas>("atlases", "rules")) text += Entry(atlas.Id, atlas.Name, kAtlases);
  return text + "</AssetTable>\n";
}

}  // namespace builder
