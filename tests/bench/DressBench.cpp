/*
 * Times the per-frame work of one fully dressed character in a headless app. The character is set
 * up on a canvas and rendered once, and then its late update and its drawing are called directly.
 * The figure therefore leaves out the rest of an app step and the renderer.
 */
#include "bench/Bench.h"
#include "engine/anim/person/Person.h"
#include "engine/app/App.h"
#include "engine/base/files/Files.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

// A character with everything from the last chapter, including one piece that has just been put on.
constexpr auto kDressed =
    "mila?face=smile&skins=shoes/shoes6-02,brows/brows1-02,hair/hair6-01,lips/lips6-02,earrings/earrings6-02,"
    "bag/bag1-02,dress/dress6-01,necklace/necklace6-03,wrist/wrist6-03,coat/coat6-01,hairband/hairband1-02,"
    "gloves/gloves6-01,belt/belt6-03";

const BenchGroup dress("dress", [] {
  engine::Options options;
  options.headless = true;
  options.data.clear();
  options.content = CONTENT_FOLDER;
  App app(options);
  Pictures::Instance().Load(Files::Instance().Content());
  SceneObject& screen = World::Instance().AddScene("Screen");
  screen.Add<Canvas>().FitScreen({375, 812});
  SceneObject& object = screen.AddChild("Person");
  object.Place().SetSizeDelta({283, 501});
  auto& person = object.Add<Person>();
  person.SetUp(kDressed);
  app.Picture();

  constexpr int kSteps = 200;
  Painter painter;
  const double time = BestOfNine([&] {
    // Puts the coat on again at the start of each run, so every run of 200 steps includes the time
    // just after a change of clothes.
    person.PutOn("coat/coat6-01");
    for (int step = 0; step < kSteps; ++step) {
      // Starts a new draw list for each step; otherwise the lists of all steps would pile up.
      painter.Begin({}, {750, 1624});
      person.OnLateFrame();
      person.Draw(painter, 1);
    }
  });
  Print({"the heroine in all her clothes: a step", time / kSteps, "ms", 0.3});
});

}  // namespace
}  // namespace engine
