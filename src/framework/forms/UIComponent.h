#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"
#include "framework/forms/UIGroup.h"

namespace engine {
class Canvas;
}

namespace framework {

/// The game's queue of forms that wait until another one closes.
class IFormQueue {
 public:
  virtual ~IFormQueue() = default;
  virtual void Remove(int formId) = 0;
  virtual void Clear() = 0;
  /// Called when a form has closed completely or could not be opened, so that the next one may open.
  virtual void Forget(int serialId) = 0;
};

/// Opens and closes forms, which are arranged in groups.
class UIComponent : public FrameworkComponent {
 public:
  void OnCreated() override;
  /// Closes every open form, the top one first, because the program ends.
  void OnQuitting() override;

  /// Holds the main canvas and everything else that lies above all scenes.
  engine::SceneObject& Root() const { return *root_; }
  /// Measures 375 x 812 units. The groups are below it in the tree.
  engine::Canvas& MainCanvas() const;
  const std::vector<std::unique_ptr<UIGroup>>& GetAllUIGroups() const { return groups_; }
  /// Returns nullptr for an unknown name.
  UIGroup* GetUIGroup(std::string_view name) const;

  /// Requests a form and returns its serial id. The form opens before the player can do anything else, but never within
  /// this call.
  int OpenUIForm(const std::string& assetName, const std::string& groupName, int priority, bool pauseCoveredUIForm,
                 engine::Value userData = {});
  /// Closes the form, or cancels its request if it still waits. Does nothing for an unknown id.
  void CloseUIForm(int serialId, const engine::Value& userData = {});
  /// Closes all forms except `stays`. Forms that open from now on are built anew, as after a change of language.
  void RebuildAllExcept(const UIForm* stays);
  /// Returns nullptr if the form is not open.
  UIForm* GetUIForm(int serialId) const;
  bool IsLoadingUIForm(int serialId) const;

  void SetQueue(IFormQueue* queue) { queue_ = queue; }
  void RemoveCacheUIInfo(int formId);
  void ClearCacheUIInfo();

  /// Opens all forms that have been requested so far.
  void OpenWaiting();
  void Update(float seconds, float realSeconds);

 private:
  struct Request {
    int serialId;
    std::string assetName;
    UIGroup* group;
    bool pausesCovered;
    engine::Value userData;
  };
  void Open(const Request& request);
  UIForm& Build(const Request& request);
  void Close(UIForm& form, bool isShutdown, const engine::Value& userData);

  engine::SceneObject* root_ = nullptr;
  std::vector<std::unique_ptr<UIGroup>> groups_;
  std::deque<Request> waiting_;
  std::unordered_map<std::string, std::vector<UIForm*>> closed_;
  IFormQueue* queue_ = nullptr;
  int lastSerialId_ = 0;
};

}  // namespace framework
