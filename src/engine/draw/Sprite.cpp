#include "engine/draw/Sprite.h"

#include <map>
#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/text/Json.h"
#include "engine/draw/SpriteSource.h"

namespace engine {

struct Pictures::Index {
  std::map<std::string, Sprite, std::less<>> sprites;
};

namespace {

// The content lists edges as left, top, right, bottom.
Edges ReadEdges(const Json& entry, const char* name) {
  const auto found = entry.find(name);
  if (found == entry.end()) return {};
  return {found->at(0), found->at(3), found->at(2), found->at(1)};
}

}  // namespace

const Rect& Sprite::Area() const {
  return source_->area;
}

Pictures::Pictures() : index_(std::make_unique<Index>()) {}
Pictures::~Pictures() = default;

void Pictures::Load(const ContentFolder& content) {
  const std::filesystem::path file = content.Full("pictures.json");
  const auto text = content.Read("pictures.json");
  if (!text) throw std::runtime_error(file.string() + ": the picture index is missing");
  std::string place;
  try {
    const Json entries = Json::parse(*text);
    for (const auto& [name, entry] : entries.items()) {
      place = name + ": ";
      Sprite& sprite = index_->sprites[name];
      sprite.name_ = name;
      sprite.size_ = {entry.at("w"), entry.at("h")};
      sprite.border_ = ReadEdges(entry, "slice");
      sprite.inner_ = ReadEdges(entry, "inner");
      sprite.marks_ = entry.value("marks", std::vector<std::string>());
      sprite.source_ = std::make_shared<Sprite::Source>();
      for (const Json& version : entry.at("files")) {
        sprite.source_->files.push_back(
            {content.Full(version.at("file").get<std::string>()).string(), version.at("scale"), nullptr});
      }
      const auto area = entry.value("area", std::vector<float>{0, 0, sprite.size_.x, sprite.size_.y});
      sprite.source_->area = {area.at(0), area.at(1), area.at(2), area.at(3)};
    }
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ": " + place + error.what());
  }
  for (auto& [name, sprite] : index_->sprites) {
    sprite.source_->marks.clear();
    for (const std::string& mark : sprite.marks_) sprite.source_->marks.push_back(Find(name + ":" + mark));
  }
}

const Sprite* Pictures::Put(const std::string& name, Bitmap image, Vec2 size) {
  Sprite& sprite = index_->sprites[name];
  sprite.name_ = name;
  sprite.size_ = size;
  const auto old = std::exchange(sprite.source_, std::make_shared<Sprite::Source>());
  const float scale = static_cast<float>(image.w) / size.x;
  sprite.source_->files.push_back({name, scale, std::make_shared<Bitmap>(std::move(image))});
  if (old) sprite.source_->files.front().TakeOverTexture(old->files.front());
  sprite.source_->area = {0, 0, size.x, size.y};
  return &sprite;
}

const Sprite* Pictures::Find(std::string_view name) {
  const auto found = index_->sprites.find(name);
  return found == index_->sprites.end() ? nullptr : &found->second;
}

}  // namespace engine
