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

/// The requests that wait for a form to close; the game keeps them.
class IFormQueue {
 public:
  virtual ~IFormQueue() = default;
  virtual void Remove(int formId) = 0;
  virtual void Clear() = 0;
  /// That form is closed and has done all it does then, or could not be opened: the next one may come.
  virtual void Forget(int serialId) = 0;
};

/// Forms in groups.
class UIComponent : public FrameworkComponent {
 public:
  void OnCreated() override;
  /// The program ends: every open form closes, the top one first.
  void OnQuitting() override;

  /// Carries the main canvas and whatever else lies over all scenes.
  engine::SceneObject& Root() const { return *root_; }
  /// 375 x 812 units; the groups lie beneath it.
  engine::Canvas& MainCanvas() const;
  const std::vector<std::unique_ptr<UIGroup>>& GetAllUIGroups() const { return groups_; }
  /// None for an unknown name.
  UIGroup* GetUIGroup(std::string_view name) const;

  /// The serial id of a form that opens before the player can do anything more, but never inside the call.
  int OpenUIForm(const std::string& assetName, const std::string& groupName, int priority, bool pauseCoveredUIForm,
                 engine::Value userData = {});
  /// Closes it, or takes back its request when it still waits. Nothing for one that is not there.
  void CloseUIForm(int serialId, const engine::Value& userData = {});
  /// Closes all forms but that one. Whatever opens from now on is built anew: another language has come.
  void RebuildAllBut(const UIForm* stays);
  /// None while it is not open.
  UIForm* GetUIForm(int serialId) const;
  bool IsLoadingUIForm(int serialId) const;

  void SetQueue(IFormQueue* queue) { queue_ = queue; }
  void RemoveCacheUIInfo(int formId);
  void ClearCacheUIInfo();

  /// Opens what was asked for until now.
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
