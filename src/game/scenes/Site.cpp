#include "game/scenes/Site.h"

#include "engine/app/App.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/scenes/web/WebViewController.h"

namespace game {

std::string Site::Address(const std::string& path) {
  return engine::App::Instance().Options().Setting("site") + path;
}

void Site::Open(const std::string& path) {
  engine::App::Instance().OpenUrl(Address(path));
}

void Site::OpenFeedback(const std::string& source) {
  const std::string language(framework::NameOf(GameEntry::Localization().Language()));
  WebViewController::Instance().openWebView(Address("/feedback/index.html?lang=" + language), source);
}

}  // namespace game
