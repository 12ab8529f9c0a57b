#include "builder/persons/Skins.h"

#include <algorithm>
#include <sstream>

#include "builder/persons/Ink.h"

namespace builder {

namespace {

constexpr auto kCommon = "common.svg";  // its definitions serve every file

std::string KindOf(const std::string& id) {
  return id.substr(0, id.find('/'));
}

/// Groups that name a slot, however deep; several of one slot are drawn together.
void CollectSlots(const Element& element, std::map<std::string, std::string>& drawings) {
  for (const Element& child : element.children) {
    const std::string_view slot = child["data-slot"];
    if (slot.empty()) {
      CollectSlots(child, drawings);
    } else {
      drawings[std::string(slot)] += child.text;
    }
  }
}

Skin ReadSkin(const Element& group) {
  Skin skin;
  for (const auto& [attribute, value] : group.attributes) {
    if (attribute == "data-name") {
      skin.name = Unescaped(value);
    } else if (attribute == "data-hides") {
      std::istringstream slots{std::string(value)};
      for (std::string slot; slots >> slot;) skin.hides.push_back(slot);
    } else if (attribute.starts_with("data-") && attribute != "data-like") {
      skin.colours[std::string(attribute.substr(5))] = value;
    }
  }
  CollectSlots(group, skin.drawings);
  if (skin.drawings.empty() && !group.children.empty()) {
    skin.drawings[KindOf(std::string(group["id"]))] = "<g>" + std::string(group.inside) + "</g>";
  }
  return skin;
}

}  // namespace

Skins::Skins(Build& build) {
  std::vector<fs::path> files = build.Files("art/persons/layers", ".svg");
  std::stable_partition(files.begin(), files.end(), [](const fs::path& file) { return file.filename() == kCommon; });
  for (const fs::path& file : files) {
    try {
      const Markup& markup = files_.emplace_back(file, Inked(ReadText(file)));
      Definitions& definitions = definitions_.emplace_back(DefinitionsOf(markup));
      definitions.insert(definitions_.front().begin(), definitions_.front().end());
      Read(markup, definitions);
    } catch (const ContentError& error) {
      build.Report(error);
    }
  }
  for (const Markup& file : files_) {
    for (const Element& group : file.Root().children) {
      if (group["data-like"].empty()) continue;
      try {
        Imitate(skins_[std::string(group["id"])], std::string(group["data-like"]));
      } catch (const ContentError& error) {
        build.Report(error);
      }
    }
  }
}

void Skins::Read(const Markup& file, const Definitions& definitions) {
  for (const Element& group : file.Root().children) {
    const std::string id(group["id"]);
    if (group.name != "g" || id.find('/') == std::string::npos) continue;
    if (skins_.contains(id)) throw file.Mistake(group.text, "there are two of " + id);
    Skin skin = ReadSkin(group);
    skin.definitions = &definitions;
    skin.file = &file;
    skin.place = group.text;
    skins_[id] = std::move(skin);
  }
}

/// The same drawing in other colours.
void Skins::Imitate(Skin& skin, const std::string& model) {
  const Skin* original = Find(model);
  if (!original) throw skin.file->Mistake(skin.place, "there is no " + model);
  skin.drawings = original->drawings;
  skin.definitions = original->definitions;
  skin.hides = original->hides;
  skin.colours = Joined(original->colours, skin.colours);
}

const Skin* Skins::Find(const std::string& id) const {
  const auto skin = skins_.find(id);
  return skin == skins_.end() ? nullptr : &skin->second;
}

std::string Finished(const Skin& skin, const std::string& shapes, const Palette& palette) {
  std::vector<std::string> missing;
  const std::string definitions = Needed(shapes, *skin.definitions, &missing);
  if (!missing.empty()) throw skin.file->Mistake(skin.place, "there is no definition \"" + missing[0] + "\"");
  try {
    return Filled("<defs>" + definitions + "</defs>" + shapes, palette);
  } catch (const std::out_of_range& mark) {
    throw skin.file->Mistake(skin.place, std::string("there is no colour $") + mark.what());
  }
}

}  // namespace builder
