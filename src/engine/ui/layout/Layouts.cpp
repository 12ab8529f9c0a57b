#include "engine/ui/layout/Layouts.h"

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/layout/reading/LayoutReader.h"

namespace engine {

namespace {

std::optional<Vec2> SizeOf(std::string_view piece) {
  const Sprite* sprite = Pictures::Instance().Find(piece);
  return sprite ? std::optional(sprite->Size()) : std::nullopt;
}

void Report(const std::vector<LayoutMistake>& mistakes) {
  for (const LayoutMistake& mistake : mistakes) Log::Error(mistake.Text());
}

}  // namespace

const Element* Layouts::Find(std::string_view name) {
  if (const auto known = layouts_.find(name); known != layouts_.end()) return known->second ? &*known->second : nullptr;
  // The entry stays empty while the file is read, so that a layout that uses itself doesn't recurse forever.
  std::optional<Element>& layout = layouts_[std::string(name)];
  const std::string file = "layouts/" + std::string(name) + ".json";
  const std::optional<std::string> text = Files::Instance().Content().Read(file);
  if (!text) return nullptr;
  LayoutReader reader({SizeOf, [this](std::string_view other) { return Find(other); }});
  layout = reader.Read(file, *text);
  layout->name = name;
  Report(reader.Mistakes());
  return &*layout;
}

std::unique_ptr<SceneObject> Layouts::Make(std::string_view name, Samples samples) {
  const Element* layout = Find(name);
  if (!layout) Log::Error("There is no layout \"" + std::string(name) + "\".");
  const Element empty{.name = std::string(name), .box = LayoutReader::kPage, .hold = {true, true, true, true}};
  LayoutBuilder builder(samples);
  auto object = builder.Build(layout ? *layout : empty, LayoutReader::kPage);
  Report(builder.Mistakes());
  return object;
}

}  // namespace engine
