#include "game/story/player/ChosenPictures.h"

#include "engine/store/Settings.h"

namespace game {
namespace {

std::string KeyOf(const std::string& picture) {
  return "chosen_picture_" + picture.substr(0, picture.rfind('-'));
}

}  // namespace

void ChosenPictures::Remember(const std::string& picture) {
  engine::Settings::Instance().SetString(KeyOf(picture), picture);
}

std::string ChosenPictures::InsteadOf(const std::string& picture) {
  return picture.empty() ? picture : engine::Settings::Instance().GetString(KeyOf(picture), picture);
}

}  // namespace game
