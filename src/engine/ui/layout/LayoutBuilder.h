#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/layout/reading/Element.h"
#include "engine/ui/layout/reading/LayoutMistake.h"

namespace engine {

/// Whether to leave out sample parts, which only show what code will put there, or to make them.
enum class Samples { Leave, Make };

/// Builds objects from the elements of a layout. They are not in the world yet.
class LayoutBuilder {
 public:
  explicit LayoutBuilder(Samples samples) : samples_(samples) {}

  std::unique_ptr<SceneObject> Build(const Element& element, const PageBox& parent);
  const std::vector<LayoutMistake>& Mistakes() const { return mistakes_; }

 private:
  void AddPicture(SceneObject& object, const Element& element);
  void AddLabel(SceneObject& object, const Element& element);
  void AddBlock(SceneObject& object, const Element& element);
  void AddGraphic(SceneObject& object, const Element& element);
  void AddArrangement(SceneObject& object, const Element& element);
  void AddIconRow(SceneObject& object, const Element& element);
  void AddControl(SceneObject& object, const Element& element);
  void Complain(const Element& element, const std::string& what);

  Samples samples_;
  std::vector<LayoutMistake> mistakes_;
};

}  // namespace engine
