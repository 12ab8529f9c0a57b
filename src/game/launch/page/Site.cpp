#include "game/launch/page/Site.h"

#include "engine/app/App.h"

namespace game {

std::string Site::Address(const std::string& path) {
  return engine::App::Instance().Options().Setting("site") + path;
}

void Site::Open(const std::string& path) {
  engine::App::Instance().OpenUrl(Address(path));
}

}  // namespace game
