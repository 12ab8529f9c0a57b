#pragma once

#include <string>

#include "engine/base/values/Value.h"
#include "engine/scene/Component.h"

namespace framework {

class UIGroup;

/// The logic of a screen. Its object is built once and reused, so fields keep their values from one opening to the
/// next.
class UIForm : public engine::Component {
 public:
  /// Identifies one opening of the form.
  int SerialId() const { return serialId_; }
  const std::string& AssetName() const { return assetName_; }
  /// nullptr while the form is closed.
  UIGroup* Group() const { return group_; }
  int SortingOrder() const;

  /// Called once, before the first `OnOpen`.
  virtual void OnInit(const engine::Value& /*userData*/) {}
  virtual void OnOpen(const engine::Value& /*userData*/) {}
  /// Called when the form has already left its group. The base class hides it.
  virtual void OnClose(bool isShutdown, const engine::Value& userData);
  /// Called after everybody else has heard that the form has closed.
  virtual void OnRecycle() {}
  /// OnCover is called when another form of the group comes to lie above this one, OnReveal when none does any longer.
  virtual void OnCover() {}
  virtual void OnReveal() {}
  /// The same for forms that pause those below them. There are no updates between OnPause and OnResume.
  virtual void OnPause() {}
  virtual void OnResume() {}
  virtual void OnUpdate(float /*seconds*/, float /*realSeconds*/) {}
  /// Called on all forms of a group, from the lowest up, whenever one opens or closes.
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
