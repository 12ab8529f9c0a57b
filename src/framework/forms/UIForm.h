#pragma once

#include <string>

#include "engine/base/values/Value.h"
#include "engine/scene/Component.h"

namespace framework {

class UIGroup;

/// The logic of a screen. Its object is built once and used again; fields keep their values between two openings.
class UIForm : public engine::Component {
 public:
  /// Tells one opening from all others.
  int SerialId() const { return serialId_; }
  const std::string& AssetName() const { return assetName_; }
  /// None while it is closed.
  UIGroup* Group() const { return group_; }

  /// Once, before the first `OnOpen`.
  virtual void OnInit(const engine::Value& /*userData*/) {}
  virtual void OnOpen(const engine::Value& /*userData*/) {}
  /// It has left its group already. The base hides it.
  virtual void OnClose(bool isShutdown, const engine::Value& userData);
  /// After everybody else has heard of its closing.
  virtual void OnRecycle() {}
  /// Another form of the group lies above it, or does no longer.
  virtual void OnCover() {}
  virtual void OnReveal() {}
  /// The same, when the other one pauses what it covers: no updates in between.
  virtual void OnPause() {}
  virtual void OnResume() {}
  virtual void OnUpdate(float /*seconds*/, float /*realSeconds*/) {}
  /// For all forms of a group, from the lowest up, whenever one comes or goes.
  virtual void OnDepthChanged(int /*groupDepth*/, int /*depthInGroup*/) {}

 private:
  friend class UIGroup;
  friend class UIComponent;

  int serialId_ = 0;
  std::string assetName_;
  UIGroup* group_ = nullptr;
  bool pausesCovered_ = false, covered_ = false, paused_ = false;
};

}  // namespace framework
