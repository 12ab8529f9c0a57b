/*
 * Builds a crowded merge board and measures it while still and while items move: memory requests,
 * the time of a step with its draw list, and draw calls. It then times drawing the board through
 * the engine's renderer, and a similar number of quads through direct SDL calls. The ratio of
 * these two times is the figure with a limit, as it depends less on the speed of the machine than
 * either time alone.
 */
#include <SDL.h>

#include "bench/Bench.h"
#include "engine/anim/Tween.h"
#include "engine/app/App.h"
#include "engine/base/files/Files.h"
#include "engine/draw/text/Fonts.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "support/Allocations.h"

namespace engine {
namespace {

constexpr Vec2 kPixels{750, 1624};
constexpr float kCell = 49;

SceneObject& AddPicture(SceneObject& parent, const char* name, const char* picture, Vec2 at, float size) {
  SceneObject& object = parent.AddChild(name);
  object.Place().SetAnchored(at);
  object.Place().SetSizeDelta({size, size});
  object.Add<Image>(picture);
  return object;
}

// A merge board at a busy moment: 63 cells, 60 items, 40 texts, and 30 of the items moving.
SceneObject& AddBoard() {
  SceneObject& screen = World::Instance().AddScene("Screen");
  screen.Add<Canvas>().FitScreen({375, 812});
  for (int i = 0; i < 63; ++i) {
    // Centres seven columns and nine rows on the origin: cell 0 is at (-147, -196), cell 31 at (0,
    // 0) and cell 62 at (147, 196).
    const Vec2 at{static_cast<float>(i % 7 - 3) * kCell, static_cast<float>(i / 7 - 4) * kCell};
    AddPicture(screen, "Cell", i % 2 ? "cell-a" : "cell-b", at, kCell);
  }
  for (int i = 0; i < 60; ++i) {
    const Vec2 at{static_cast<float>(i % 7 - 3) * kCell, static_cast<float>(i / 7 - 4) * kCell};
    // Mixes two pictures, so the items don't all share one.
    AddPicture(screen, "Item", i % 3 ? "item/A2_05" : "item/B2_04", at, 42);
  }
  TextStyle style;
  style.outline = {0.3f, 0.1f, 0.1f, 1};
  style.outlineWidth = 1.5f;
  for (int i = 0; i < 40; ++i) {
    SceneObject& text = screen.AddChild("Text");
    // Five columns, 70 apart, and eight rows, from y = 250 to 355, which is beyond the cells.
    text.Place().SetAnchored({static_cast<float>(i % 5 - 2) * 70, 250 + static_cast<float>(i / 5) * 15});
    text.Place().SetSizeDelta({60, 14});
    text.Add<Label>("Lv " + std::to_string(i), style);
  }
  return screen;
}

void MoveThings(SceneObject& screen) {
  int moving = 0;
  for (Image* image : screen.GetBelow<Image>()) {
    // The count goes up for items alone, so the first 30 of them move. With 10,000 seconds to go,
    // they are still moving in every measured run.
    if (image->Object().Name() == "Item" && ++moving <= 30) Tween(*image).Anchored({0, 0}, 1e4f);
  }
}

// Draws the triangles of the same screen with direct SDL calls.
double PlainCalls(SDL_Renderer* renderer, int quads) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 2048, 2048, 32, SDL_PIXELFORMAT_RGBA32);
  SDL_Texture* texture = SDL_CreateTextureFromSurface(renderer, surface);
  // The texture has its own copy of the pixels, so the surface can go at once.
  SDL_FreeSurface(surface);
  SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  std::vector<SDL_Vertex> corners;
  for (int i = 0; i < quads; ++i) {
    // Positions are in pixels, two for each canvas unit, so a cell of 49 becomes 98. The row wraps
    // after nine, so quad 63 lies on quad 0 again, and quads overlap as items do on cells.
    const auto x = static_cast<float>(i % 7 * 98 + 30), y = static_cast<float>(i / 7 % 9 * 98 + 400);
    // The first 123 quads stand for 63 cells and 60 items; the others are small, like letters and
    // borders.
    const float size = i < 123 ? 90 : 20;
    // Two triangles for each quad, with two corners repeated, because SDL_RenderGeometry gets no
    // index list below.
    for (const auto& [dx, dy] : {std::pair{0.f, 0.f}, {1.f, 0.f}, {1.f, 1.f}, {0.f, 0.f}, {1.f, 1.f}, {0.f, 1.f}}) {
      corners.push_back({{x + dx * size, y + dy * size}, {255, 255, 255, 255}, {dx * 0.04f, dy * 0.04f}});
    }
  }
  std::vector<char> pixels(static_cast<size_t>(kPixels.x * kPixels.y) * 4);
  const double best = BestOfNine([&] {
    SDL_RenderClear(renderer);
    SDL_RenderGeometry(renderer, texture, corners.data(), static_cast<int>(corners.size()), nullptr, 0);
    // Reading the pixels back makes SDL finish the drawing, so its time counts. A row takes 750 *
    // 4 = 3000 bytes, which must match the buffer above.
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), static_cast<int>(kPixels.x) * 4);
    SDL_RenderPresent(renderer);
  });
  // Must happen while the renderer still exists; the caller destroys that next.
  SDL_DestroyTexture(texture);
  return best;
}

double PlainCalls(int quads) {
  SDL_Window* window = SDL_CreateWindow("plain", 0, 0, static_cast<int>(kPixels.x), static_cast<int>(kPixels.y), 0);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, 0);
  const double best = PlainCalls(renderer, quads);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  return best;
}

const BenchGroup screens("screens", [] {
  Options options;
  options.headless = true;
  options.data.clear();
  options.content = CONTENT_FOLDER;
  options.size = kPixels;
  App app(options);
  Pictures::Instance().Load(Files::Instance().Content());
  Fonts::Instance().Load(Files::Instance().Content());
  SceneObject& screen = AddBoard();
  Painter painter;
  const auto paint = [&] {
    painter.Begin(screen::View(kPixels), kPixels);
    screen::Draw(painter);
  };
  // The first step and paint do the one-time work, so the count below covers just a repeated step.
  app.Step();
  paint();
  const int before = Allocations();
  app.Step();
  paint();
  const int asked = Allocations() - before;
  Print({"a still board: memory asked for in a step", static_cast<double>(asked), "times"});

  MoveThings(screen);
  // Takes one step with the new tweens before the timing begins.
  app.Step();
  Print({"a busy board: step, layout and draw list", BestOfNine([&] { app.Step(), paint(); }), "ms", 0.5});
  // The painter still holds the list of the last timed run, so this counts the draw calls of one
  // frame.
  Print({"a busy board: draw calls", static_cast<double>(painter.DrawCalls()), "", 12});

  // Goes through the same stages as PlainCalls, with the pixels read back before Present;
  // otherwise the ratio would compare unlike work. The app makes no step here, so layout and
  // tweens stay out.
  const double ours = BestOfNine([&] {
    paint();
    app.Renderer().Show(painter);
    app.Renderer().ReadPixels();
    app.Renderer().Present();
  });
  // 567 quads for the cells at nine each, 60 for the items and 320 for the texts at eight each:
  // 947 in all.
  constexpr int kQuads = 63 * 9 + 60 + 40 * 4 * 2;
  const double plain = PlainCalls(kQuads);
  Print({"a busy board: drawing it without a screen", ours, "ms"});
  Print({"the same quads in plain SDL calls", plain, "ms"});
  // At 1.3 the engine may take up to 30% longer than the plain calls, its own draw list included.
  Print({"a busy board: drawing it, beside plain SDL calls", ours / plain, "x", 1.3});
});

}  // namespace
}  // namespace engine
