#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/layout/reading/Element.h"
#include "engine/ui/layout/reading/LayoutMistake.h"

namespace engine {

/// Whether the parts are made that are only there to look at.
enum class Samples { Leave, Make };

/// Turns elements into objects, none of them in the world yet.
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
