#include "game/gallery/TryForm.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/forms/FormClasses.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/ui/UIExtension.h"

namespace game {

void OpenWithSample(const DRUIForm& form) {
  UIExtension::OpenUIForm(form.Id, framework::FormClasses::Instance().SampleOf(form.AssetName), true);
}

bool TryForm(const std::string& form) {
  const auto* row =
      FindRow<DRUIForm>([&](const DRUIForm& one) { return one.AssetName == form || engine::ToText(one.Id) == form; });
  if (row && framework::FormClasses::Instance().Has(row->AssetName)) {
    OpenWithSample(*row);
    return true;
  }
  const std::string& layout = row ? row->AssetName : form;
  if (!engine::Layouts::Instance().Has(layout)) return false;
  const char* lacks = row ? "class in this program" : "line in the table UIForm";
  engine::Log::Warning(
      engine::Format("{0} has no {1}: only its layout shows, and nothing in it reacts", layout, lacks));
  engine::SceneObject& scene = engine::World::Instance().AddScene(layout);
  scene.Add<engine::Canvas>().FitScreen({375, 812});
  scene.Adopt(engine::Layouts::Instance().Make(layout, engine::Samples::Make));
  return true;
}

}  // namespace game
