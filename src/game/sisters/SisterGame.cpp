/*
 * Looks for the other game on the device and starts it, both by the package name in the setting
 * "sister".
 */
#include "game/sisters/SisterGame.h"

#include "engine/app/App.h"
#include "game/core/services/NativeSample.h"

namespace game {
namespace {

const std::string& Package() {
  return engine::App::Instance().Options().Setting("sister");
}

}  // namespace

bool SisterGame::IsInstalled() {
  return NativeSample::CheckIfAppInstalled(Package());
}

void SisterGame::Start() {
  NativeSample::OpenAppByPackageName(Package());
}

}  // namespace game
