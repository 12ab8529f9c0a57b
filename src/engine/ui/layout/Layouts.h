#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/ui/layout/Binding.h"
#include "engine/ui/layout/LayoutBuilder.h"

namespace engine {

/// The layout files of the built content, by name. Each is read once.
class Layouts : public Singleton<Layouts> {
 public:
  /// The whole subtree, not in the world yet: adopt it to show it. A layout that does not exist is reported and empty.
  std::unique_ptr<SceneObject> Make(std::string_view name, Samples samples = Samples::Leave);
  /// The same with its class, which finds everything bound in `OnCreated`.
  template <class T>
  std::unique_ptr<SceneObject> Make(std::string_view name) {
    auto object = Make(name);
    Binder::Add<T>(*object);
    return object;
  }

  bool Has(std::string_view name) { return Find(name) != nullptr; }
  /// None if there is no such layout.
  const Element* Find(std::string_view name);

 private:
  friend class Singleton<Layouts>;

  std::map<std::string, std::optional<Element>, std::less<>> layouts_;
};

}  // namespace engine
