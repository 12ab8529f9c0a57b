#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class SceneObject;
}

namespace game {

/// How much waits for the player at one place, and at all places below it.
struct RedPointNode {
  std::string nodeName;
  int pointNum = 0;
  RedPointNode* parent = nullptr;
  std::function<void(const RedPointNode&)> numChangeFunc;
  std::map<std::string, std::unique_ptr<RedPointNode>, std::less<>> dicChilds;
};

/// A tree of them. The paths, such as "Collection" and "Collection.Sea", begin with its root.
class RedPointSystem {
 public:
  /// The first one is the root alone.
  explicit RedPointSystem(const std::vector<std::string>& paths);

  /// Adds so much to a place without others below it; those above are sums.
  void SetInvoke(std::string_view path, int change);
  /// Each node has one; an empty one takes it away.
  void SetRedPointNodeCallBack(std::string_view path, std::function<void(const RedPointNode&)> callBack);
  /// None for an unknown path.
  RedPointNode* GetRedPointNodeByName(std::string_view path) const;

  /// Shows the dot from now on while something waits there, in place of the node's callback.
  void ShowBy(engine::SceneObject& dot, std::string_view path);

 private:
  void Add(const std::string& path);

  std::unique_ptr<RedPointNode> root_ = std::make_unique<RedPointNode>();
};

}  // namespace game
