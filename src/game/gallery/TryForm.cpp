#include "game/gallery/TryForm.h"

#include "engine/app/App.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/forms/FormClasses.h"
#include "framework/resources/Asset.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/story/StoryManager.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Plays one story and then quits the program, for people who write stories.
bool PlayStory(const std::string& asset) {
  const framework::AssetRef story = framework::Assets::Instance().Find(asset + ".asset");
  if (!story) return false;
  engine::World::Instance().Root().Adopt(framework::SceneClasses::Instance().Make("StoryScene"));
  StoryManager::Find()->Play(story, true, [] { engine::App::Instance().Quit(); });
  return true;
}

}  // namespace

bool TryForm(const std::string& form) {
  const auto* row =
      FindRow<DRUIForm>([&](const DRUIForm& one) { return one.AssetName == form || engine::ToText(one.Id) == form; });
  if (row && framework::FormClasses::Instance().Has(row->AssetName)) {
    UIExtension::OpenWithSample(row->Id);
    return true;
  }
  const std::string& layout = row ? row->AssetName : form;
  if (!engine::Layouts::Instance().Has(layout)) return PlayStory(form);
  const char* lacks = row ? "class in this program" : "row in the table UIForm";
  engine::Log::Warning(
      engine::Format("{0} has no {1}: only its layout shows, and nothing in it reacts", layout, lacks));
  engine::SceneObject& scene = engine::World::Instance().AddScene(layout);
  scene.Add<engine::Canvas>().FitScreen({375, 812});
  scene.Adopt(engine::Layouts::Instance().Make(layout, engine::Samples::Make));
  return true;
}

}  // namespace game
