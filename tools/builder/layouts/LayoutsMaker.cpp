/*
 * Adds a single job that reads all layouts together, checks the names they use and writes their
 * text to the output folder. The Checker first collects the files by name and then reads each
 * through Find, which the LayoutReader calls again for layouts that it copies from. Since layouts
 * depend on each other in this way, a change to one of them runs the whole job again.
 */
#include <map>
#include <set>

#include "builder/Makers.h"
#include "builder/tables/Item.h"
#include "builder/tables/Tables.h"
#include "engine/base/values/Colour.h"
#include "engine/ui/layout/reading/LayoutReader.h"

namespace builder {

namespace {

using engine::Element;
using engine::LayoutMistake;

// Reads all layouts, including what they copy from each other, and checks that everything they name exists.
class Checker {
 public:
  Checker(const Build& build, Output& out) : out_(out) {
    kit_ = ReadJson(build.Content("art/ui/kit.json"));
    tokens_ = ReadJson(build.Content("art/ui/tokens.json"));
    for (const Item& item : ReadRows<Item>(build.Content(kItemsFile))) items_.insert(item.ConfigId);
  }

  void Add(const fs::path& file) {
    const auto [known, added] = files_.try_emplace(file.stem().string(), Layout{file, {}});
    if (!added) Complain({file, 1, "", "another layout has the same name: " + known->second.file.string()});
  }
  void CheckAll() {
    for (const auto& [name, layout] : files_) {
      Find(name);
      out_.Write("layouts/" + name + ".json", ReadText(layout.file));
    }
  }

 private:
  // read stays empty until Find has finished with the layout.
  struct Layout {
    fs::path file;
    std::optional<Element> read;
  };

  // Returns null for an unknown name, and also for a layout that is still being read. The pointer
  // stays valid while more layouts are read, since a map doesn't move its elements and read is set
  // only once.
  const Element* Find(std::string_view name) {
    const auto found = files_.find(name);
    if (found == files_.end()) return nullptr;
    Layout& layout = found->second;
    // begun_ ends circles. If a copies b and b copies a, the inner Find("a") sees that a was begun
    // but has no result yet, and returns null instead of reading forever.
    if (layout.read || !begun_.insert(std::string(name)).second) return layout.read ? &*layout.read : nullptr;
    engine::LayoutReader reader({[this](std::string_view piece) { return SizeOf(piece); },
                                 [this](std::string_view other) { return Find(other); }});
    layout.read = reader.Read(layout.file.string(), ReadText(layout.file));
    for (const LayoutMistake& mistake : reader.Mistakes()) Complain(mistake);
    Check(*layout.read);
    return &*layout.read;
  }

  std::optional<engine::Vec2> SizeOf(std::string_view piece) const {
    const auto found = kit_.find(piece);
    if (found == kit_.end()) return std::nullopt;
    return engine::Vec2{found->at("w"), found->at("h")};
  }

  // An attribute that is missing reads as "", so the checks on names skip it. The parts are
  // checked in turn, down to the innermost.
  void Check(const Element& element) {
    const auto named = [&](const char* key) { return element.Get<std::string>(key, ""); };
    const std::string piece = named("piece"), picture = named("picture"), style = named("style"), on = named("on");
    if (!piece.empty() && !kit_.contains(piece)) Complain(element, "no piece \"" + piece + "\"");
    // The prefix "item/" has 5 characters, so "item/12" is looked up as "12".
    if (picture.starts_with("item/") && !items_.contains(picture.substr(5)))
      Complain(element, "no item \"" + picture.substr(5) + "\" in art/items.csv");
    if (!style.empty() && !tokens_["text"].contains(style))
      Complain(element, "no text style \"" + style + "\" in art/ui/tokens.json");
    if (!on.empty() && !tokens_["colours"]["materials"].contains(on))
      Complain(element, "no material \"" + on + "\" in art/ui/tokens.json");
    if (element.Has("text") && element.Has("colour") && element.looks["colour"].is_array())
      Complain(element, "a text can have only one colour");
    if (element.Has("marks")) CheckMarks(element, piece);
    for (const Element& part : element.parts) Check(part);
  }

  void CheckMarks(const Element& element, const std::string& piece) {
    // An unknown piece has no marks here, so each mark used with it is reported as well as the
    // piece itself.
    const Json known = kit_.value(piece, Json::object()).value("marks", Json::object());
    for (const auto& [mark, colour] : element.looks["marks"].items()) {
      if (!known.contains(mark)) Complain(element, "\"" + piece + "\" has no mark \"" + mark + "\"");
      if (!colour.is_string() || !engine::Colour::Parse(colour.text()))
        Complain(element, "the mark \"" + mark + "\" needs a colour such as \"#FFDD4D\"");
    }
  }

  void Complain(const Element& element, const std::string& what) {
    Complain({element.file, element.line, element.name, what});
  }
  // Reports each mistake once, although copies repeat the mistakes of their original.
  void Complain(const LayoutMistake& mistake) {
    // The column is not passed on, so the report gives file and line only.
    if (reported_.insert(mistake.Text()).second) out_.Report({mistake.file, mistake.line, 0, mistake.Message()});
  }

  Output& out_;
  Json kit_, tokens_;
  std::set<std::string> items_, begun_, reported_;
  // With std::less<> Find can search by string_view without creating a string.
  std::map<std::string, Layout, std::less<>> files_;
};

}  // namespace

void MakeLayouts(Build& build) {
  const std::vector<fs::path> layouts = build.Files("layouts", ".json");
  std::vector<fs::path> inputs = layouts;
  inputs.push_back(build.Program());
  // These are the files that the Checker's constructor reads. One that it reads but that isn't
  // listed here could change without the layouts being checked again.
  for (const char* named : {"art/ui/kit.json", "art/ui/tokens.json", kItemsFile}) {
    inputs.push_back(build.Content(named));
  }
  // build is captured by reference, so the job must run while the Build exists; Run does this, as
  // it finishes the jobs before it returns.
  build.Add({.name = "layouts", .inputs = inputs, .run = [&build, layouts](Output& out) {
               Checker checker(build, out);
               for (const fs::path& file : layouts) checker.Add(file);
               checker.CheckAll();
             }});
}

}  // namespace builder
