/*
 * Keeps a tree of counters in which callers change the leaves and the nodes above hold sums.
 * SetInvoke changes a leaf, reports it, and then walks up to the root to add up each parent again.
 * Parents own their children through the map, and `parent` is only a plain pointer back. Nothing
 * here removes a node, so node pointers last as long as the system.
 */
#include "game/ui/widgets/RedPointSystem.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Text.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

void NotifyPointNumChange(const RedPointNode& node) {
  if (node.numChangeFunc) node.numChangeFunc(node);
}

void ChangePredPointNum(RedPointNode* node) {
  for (; node; node = node->parent) {
    int sum = 0;
    for (const auto& [name, child] : node->dicChilds) sum += child->pointNum;
    // Stores the new sum and compares it with the old one, so that only real changes are reported.
    // If a leaf beside a sibling of 1 goes from 2 to 3, the parent goes from 3 to 4.
    if (std::exchange(node->pointNum, sum) != sum) NotifyPointNumChange(*node);
  }
}

}  // namespace

RedPointSystem::RedPointSystem(const std::vector<std::string>& paths) {
  // The name must be set first, as Add rejects paths that begin with another one.
  if (!paths.empty()) root_->nodeName = paths.front();
  for (const std::string& path : paths) Add(path);
}

void RedPointSystem::Add(const std::string& path) {
  const std::vector<std::string> names = engine::Split(path, '.');
  if (names.front() != root_->nodeName) return engine::Log::Error("RedPointTree Root Node Error: " + names.front());
  RedPointNode* node = root_.get();
  // Index 0 is the root. Missing nodes on the way are created too, so "A.B.C" also adds "A.B".
  for (size_t i = 1; i < names.size(); ++i) {
    std::unique_ptr<RedPointNode>& child = node->dicChilds[names[i]];
    if (!child) child = std::make_unique<RedPointNode>(RedPointNode{.nodeName = names[i], .parent = node});
    node = child.get();
  }
}

RedPointNode* RedPointSystem::GetRedPointNodeByName(std::string_view path) const {
  const std::vector<std::string> names = engine::Split(path, '.');
  if (names.size() == 1 && names.front() != root_->nodeName) {
    engine::Log::Error("Get Wrong Root Node! curent is " + names.front());
    return nullptr;
  }
  RedPointNode* node = root_.get();
  for (size_t i = 1; i < names.size(); ++i) {
    // A lookup with [] would leave an empty entry behind for an unknown name.
    const auto child = node->dicChilds.find(names[i]);
    if (child == node->dicChilds.end()) return nullptr;
    node = child->second.get();
  }
  return node;
}

void RedPointSystem::SetInvoke(std::string_view path, int change) {
  RedPointNode* node = GetRedPointNodeByName(path);
  if (!node) return;
  // A number added to an inner node would be lost at the next sum over its children.
  if (!node->dicChilds.empty()) return engine::Log::Error("Only Can Set Leaf Node");
  node->pointNum += change;
  NotifyPointNumChange(*node);
  ChangePredPointNum(node->parent);
}

void RedPointSystem::SetRedPointNodeCallBack(std::string_view path, std::function<void(const RedPointNode&)> callBack) {
  if (RedPointNode* node = GetRedPointNodeByName(path)) node->numChangeFunc = std::move(callBack);
}

void RedPointSystem::ShowBy(engine::SceneObject& dot, std::string_view path) {
  // The node can outlive the dot, so the callback holds a Ref and does nothing once the dot is
  // gone.
  const auto show = [shown = engine::Ref<engine::SceneObject>(dot)](const RedPointNode& node) {
    if (shown) shown->SetActive(node.pointNum > 0);
  };
  SetRedPointNodeCallBack(path, show);
  // The callback runs only at the next change, so the present state is shown by hand.
  if (const RedPointNode* node = GetRedPointNodeByName(path)) show(*node);
}

}  // namespace game
