#include "engine/anim/person/Rig.h"

#include <algorithm>
#include <stdexcept>

#include "engine/anim/ContentFile.h"

namespace engine {
namespace {

template <class List>
int IndexOf(const List& list, std::string_view name) {
  const auto found = std::find_if(list.begin(), list.end(), [&](const auto& one) { return one.name == name; });
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

Vec2 Up(Vec2 down) {
  return {down.x, -down.y};
}

}  // namespace

Rig::Rig(const Json& json) : size_{json.at("view").at(2), json.at("view").at(3)} {
  for (const Json& bone : json.at("bones")) {
    const std::string parent = bone.value("parent", "");
    bones_.push_back({bone.at("name"), {bone.at("at").at(0), bone.at("at").at(1)}, FindBone(parent)});
    if (!parent.empty() && bones_.back().parent < 0)
      throw std::runtime_error("a bone's parent must be listed before it: " + parent);
  }
  for (const Json& slot : json.at("slots")) {
    slots_.push_back({slot.at("name"), FindBone(slot.at("bone").get<std::string>())});
    if (slots_.back().bone < 0)
      throw std::runtime_error("the slot " + slots_.back().name + " names a bone that does not exist");
  }
  for (const auto& [name, skin] : json.at("skins").items()) {
    Skin& added = skins_[name];
    for (const auto& [slot, picture] : skin.at("pictures").items()) {
      if (picture.is_string()) {
        added.SetPicture(FindSlot(slot), picture);
      } else {
        added.SetPictures(FindSlot(slot), picture.get<std::map<std::string, std::string>>());
      }
    }
    for (const std::string& slot : skin.value("hides", std::vector<std::string>())) added.Hide(FindSlot(slot));
  }
  for (const auto& [name, animation] : json.at("animations").items()) {
    animations_.emplace(name, Animation(name, animation, *this));
  }
}

int Rig::FindBone(std::string_view name) const {
  return IndexOf(bones_, name);
}

int Rig::FindSlot(std::string_view name) const {
  return IndexOf(slots_, name);
}

const Skin* Rig::FindSkin(std::string_view name) const {
  return skins_.Find(name);
}

std::vector<std::string> Rig::SkinNames() const {
  std::vector<std::string> names;
  for (const auto& [name, skin] : skins_) names.push_back(name);
  return names;
}

const Animation* Rig::FindAnimation(std::string_view name) const {
  const auto found = animations_.find(name);
  return found == animations_.end() ? nullptr : &found->second;
}

Stance Rig::ReadStance(const Json& json) const {
  Stance stance = Rest();
  for (const auto& [name, change] : json.items()) {
    const int bone = FindBone(name);
    if (bone < 0) throw std::runtime_error("there is no bone " + name);
    stance[bone] += BoneChange::Read(change);
  }
  return stance;
}

std::vector<Matrix> Rig::Stand(const Stance& stance) const {
  std::vector<Matrix> matrices;
  matrices.reserve(bones_.size());
  for (size_t i = 0; i < bones_.size(); ++i) {
    const Vec2 joint = Up(bones_[i].joint);
    const BoneChange& change = stance[i];
    const Matrix own = Matrix::Moved(joint + Up(change.move)) * Matrix::Turned(-change.turn) *
                       Matrix::Scaled(change.scale) * Matrix::Moved(-joint);
    matrices.push_back(bones_[i].parent < 0 ? own : matrices[bones_[i].parent] * own);
  }
  return matrices;
}

std::shared_ptr<const Rig> Rigs::Find(const std::string& name) {
  const auto known = rigs_.find(name);
  if (known != rigs_.end()) return known->second;
  std::shared_ptr<const Rig>& rig = rigs_[name];
  ReadContent(name + ".json", [&](const Json& json) { rig = std::make_shared<const Rig>(json); });
  return rig;
}

}  // namespace engine
