#pragma once

#include "engine/base/run/Clock.h"
#include "framework/FrameworkComponent.h"
#include "framework/language/Language.h"

namespace framework {

class IResourceManager;

/// Where assets are loaded from.
enum class ResourceLoadMode { Resource, AssetBundle, Editor };

/// Settings of the whole framework. Also runs routines that outlive every screen.
class BaseComponent : public FrameworkComponent {
 public:
  ResourceLoadMode LoadMode() const { return loadMode_; }
  void SetLoadMode(ResourceLoadMode mode) { loadMode_ = mode; }
  /// The manager of the built-in assets, which registers itself here.
  IResourceManager* LocalResourceHelper() const { return localResourceHelper_; }
  void SetLocalResourceHelper(IResourceManager* helper) { localResourceHelper_ = helper; }

  /// If this is set, the language that the player has stored is ignored.
  Language EditorLanguage() const { return editorLanguage_; }
  void SetEditorLanguage(Language language) { editorLanguage_ = language; }

  /// Only stored; the main loop keeps its own pace.
  int FrameRate() const { return frameRate_; }
  void SetFrameRate(int rate) { frameRate_ = rate; }

  void SetGameSpeed(float speed) {
    gameSpeed_ = speed;
    engine::Clock::Instance().SetTimeScale(speed);
  }
  /// Changes only a speed that was set here, not a time scale that other code has set.
  void ResetNormalGameSpeed() {
    if (gameSpeed_ != 1) SetGameSpeed(1);
  }

 private:
  ResourceLoadMode loadMode_ = ResourceLoadMode::Resource;
  IResourceManager* localResourceHelper_ = nullptr;
  Language editorLanguage_ = Language::Unspecified;
  int frameRate_ = 55;
  float gameSpeed_ = 1;
};

}  // namespace framework
