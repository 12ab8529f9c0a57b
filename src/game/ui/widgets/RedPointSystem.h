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

/// A node in the tree of red dots: how much is waiting for the player there, including all nodes below it.
struct RedPointNode {
  std::string nodeName;
  int pointNum = 0;
  RedPointNode* parent = nullptr;
  std::function<void(const RedPointNode&)> numChangeFunc;
  std::map<std::string, std::unique_ptr<RedPointNode>, std::less<>> dicChilds;
};

/// The tree behind the red dots. Paths such as "Collection" and "Collection.Sea" begin with its root.
class RedPointSystem {
 public:
  /// The first path is the root itself.
  explicit RedPointSystem(const std::vector<std::string>& paths);

  /// Adds `change` to a leaf. All nodes above it are sums.
  void SetInvoke(std::string_view path, int change);
  /// Replaces the callback of the node. An empty one removes it.
  void SetRedPointNodeCallBack(std::string_view path, std::function<void(const RedPointNode&)> callBack);
  /// Returns nullptr for an unknown path.
  RedPointNode* GetRedPointNodeByName(std::string_view path) const;

  /// Shows the dot whenever something is waiting at that path. Replaces the callback of the node.
  void ShowBy(engine::SceneObject& dot, std::string_view path);

 private:
  void Add(const std::string& path);

  std::unique_ptr<RedPointNode> root_ = std::make_unique<RedPointNode>();
};

}  // namespace game
