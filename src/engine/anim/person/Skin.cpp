#include "engine/anim/person/Skin.h"

namespace engine {

void Skin::SetPictures(int slot, std::map<std::string, std::string> pictures) {
  pictures_[slot] = std::make_shared<const std::map<std::string, std::string>>(std::move(pictures));
}

void Skin::Add(const Skin& other) {
  for (const auto& [slot, pictures] : other.pictures_) pictures_[slot] = pictures;
  hidden_.insert(other.hidden_.begin(), other.hidden_.end());
}

const std::string* Skin::Picture(int slot, const Colouring& colouring) const {
  const auto found = pictures_.find(slot);
  if (found == pictures_.end() || found->second->empty() || hidden_.count(slot) > 0) return nullptr;
  const std::map<std::string, std::string>& pictures = *found->second;
  for (const std::string& colour : colouring) {
    const auto coloured = pictures.find(colour);
    if (coloured != pictures.end()) return &coloured->second;
  }
  return &pictures.begin()->second;
}

}  // namespace engine
