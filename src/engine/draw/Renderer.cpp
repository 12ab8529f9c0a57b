#include "engine/draw/Renderer.h"

#include <SDL.h>
#include <malloc.h>

#include <stdexcept>

#include "engine/draw/Frame.h"
#include "engine/draw/Painter.h"
#include "engine/draw/pixels/Textures.h"

namespace engine {
namespace {

template <auto end>
struct Ends {
  template <class T>
  void operator()(T* what) const {
    end(what);
  }
};
using Window = std::unique_ptr<SDL_Window, Ends<SDL_DestroyWindow>>;
using Screen = std::unique_ptr<SDL_Renderer, Ends<SDL_DestroyRenderer>>;
using Texture = std::unique_ptr<SDL_Texture, Ends<SDL_DestroyTexture>>;

[[noreturn]] void Fail(const char* what) {
  throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

SDL_BlendMode ForDriver(Blend blend) {
  if (blend == Blend::Multiply) return SDL_BLENDMODE_MUL;
  return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                    SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

Window MakeHiddenWindow() {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("Can't start the off-screen video driver");
  Window window(SDL_CreateWindow("", 0, 0, 16, 16, SDL_WINDOW_HIDDEN));
  if (!window) Fail("Can't create a hidden window");
  return window;
}

}  // namespace

struct Renderer::Driver {
  Window hidden;
  Screen screen;
  Texture target;  // instead of a window
  Texture layer;   // holds what fades as a single picture
  std::vector<Texture> textures;
  Colour background{0, 0, 0, 1};

  explicit Driver(SDL_Window* window) : screen(SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC)) {
    if (!screen) screen.reset(SDL_CreateRenderer(window, -1, 0));
    if (!screen) Fail("Can't create a renderer for the window");
    // Makes malloc return the memory of pictures to the system when they are freed, so that they leave no holes.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    FetchTextures();
  }
  explicit Driver(Window window) : Driver(window.get()) { hidden = std::move(window); }
  // The textures are lost with the driver. The next one gets all pictures anew.
  ~Driver() {
    Textures::Instance().SetUploader({});
    Textures::Instance().DropAll();
  }

  Texture MakeTexture(Vec2 pixels, SDL_TextureAccess access) const {
    Texture texture(SDL_CreateTexture(screen.get(), SDL_PIXELFORMAT_RGBA32, access, static_cast<int>(pixels.x),
                                      static_cast<int>(pixels.y)));
    if (!texture) Fail("Can't create a texture");
    SDL_SetTextureScaleMode(texture.get(), SDL_ScaleModeLinear);
    return texture;
  }

  void DropUnused() {
    for (size_t i = 0; i < textures.size(); ++i) {
      if (!Textures::Instance().Lives(static_cast<int>(i))) textures[i].reset();
    }
  }

  // Uploads the images that are waiting, and from now on every new one at once.
  void FetchTextures() {
    DropUnused();
    Textures::Instance().SetUploader([this](const Textures::Upload& upload) { Write(upload); });
  }

  void Write(const Textures::Upload& upload) {
    const Textures& source = Textures::Instance();
    if (!source.Lives(upload.texture)) return;
    const auto i = static_cast<size_t>(upload.texture);
    if (i >= textures.size()) textures.resize(i + 1);
    if (!textures[i]) {
      DropUnused();
      textures[i] = MakeTexture(source.SizeOf(upload.texture), SDL_TEXTUREACCESS_STATIC);
    }
    const SDL_Rect place{upload.x, upload.y, upload.image.w, upload.image.h};
    SDL_UpdateTexture(textures[i].get(), &place, upload.image.pixels.data(), upload.image.w * 4);
  }

  void Clear(const Colour& colour) {
    const auto byte = [](float part) { return static_cast<Uint8>(std::lround(part * 255)); };
    SDL_SetRenderDrawColor(screen.get(), byte(colour.r), byte(colour.g), byte(colour.b), byte(colour.a));
    SDL_RenderClear(screen.get());
  }

  // A driver keeps every texture that a frame has used, even deleted ones, until the next frame begins. So it begins
  // now.
  void BeginFrame() {
    Clear(background);
    SDL_RenderFlush(screen.get());
  }

  void Draw(const Painter::Frame& frame) {
    FetchTextures();
    SDL_Texture* const ground = SDL_GetRenderTarget(screen.get());
    auto fade = frame.fades.begin();
    const auto endFades = [&](size_t vertex) {
      for (; fade != frame.fades.end() && fade->end <= vertex; ++fade) {
        if (SDL_GetRenderTarget(screen.get()) != ground) Lay(ground, fade->alpha);
      }
    };
    for (size_t i = 0; i < frame.batches.size(); ++i) {
      const auto& batch = frame.batches[i];
      endFades(batch.first);
      if (fade != frame.fades.end() && fade->first == batch.first) BeginLayer();
      if (!Textures::Instance().Lives(batch.texture)) continue;  // dropped by a Present() since the frame was painted
      const size_t end = i + 1 < frame.batches.size() ? frame.batches[i + 1].first : frame.vertices.size();
      SDL_Texture* texture = textures[static_cast<size_t>(batch.texture)].get();
      SDL_SetTextureBlendMode(texture, ForDriver(batch.blend));
      SDL_RenderGeometry(screen.get(), texture, frame.vertices.data() + batch.first,
                         static_cast<int>(end - batch.first), nullptr, 0);
    }
    endFades(frame.vertices.size());
  }

  static Vec2 SizeOf(SDL_Texture* texture) {
    int w = 0, h = 0;
    SDL_QueryTexture(texture, nullptr, nullptr, &w, &h);
    return {static_cast<float>(w), static_cast<float>(h)};
  }

  // Returns the size of whatever is drawn to now. Some versions of SDL know only the window's.
  Vec2 Pixels() const {
    if (SDL_Texture* now = SDL_GetRenderTarget(screen.get())) return SizeOf(now);
    int w = 0, h = 0;
    SDL_GetRendererOutputSize(screen.get(), &w, &h);
    return {static_cast<float>(w), static_cast<float>(h)};
  }

  // The layer is as large as the present target.
  void BeginLayer() {
    const Vec2 pixels = Pixels();
    if (!layer || SizeOf(layer.get()) != pixels) layer = MakeTexture(pixels, SDL_TEXTUREACCESS_TARGET);
    SDL_SetRenderTarget(screen.get(), layer.get());
    Clear(kClear);
  }

  void Lay(SDL_Texture* ground, float alpha) {
    const auto light = static_cast<Uint8>(std::lround(alpha * 255));
    SDL_SetRenderTarget(screen.get(), ground);
    SDL_SetTextureBlendMode(layer.get(), ForDriver(Blend::Normal));
    SDL_SetTextureColorMod(layer.get(), light, light, light);
    SDL_SetTextureAlphaMod(layer.get(), light);
    SDL_RenderCopy(screen.get(), layer.get(), nullptr, nullptr);
  }

  Bitmap Read(Vec2 pixels) {
    Bitmap image(static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    if (SDL_RenderReadPixels(screen.get(), nullptr, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), image.w * 4) != 0)
      Fail("Can't read back the drawn picture");
    return image;
  }
};

Renderer::Renderer(SDL_Window* window) : driver_(std::make_unique<Driver>(window)) {}

Renderer::Renderer(Vec2 pixels) : driver_(std::make_unique<Driver>(MakeHiddenWindow())) {
  Resize(pixels);
}

Renderer::~Renderer() = default;

Vec2 Renderer::Pixels() const {
  return driver_->Pixels();
}

void Renderer::Resize(Vec2 pixels) {
  if (!driver_->hidden) return;
  driver_->target = driver_->MakeTexture(pixels, SDL_TEXTUREACCESS_TARGET);
  SDL_SetRenderTarget(driver_->screen.get(), driver_->target.get());
}

void Renderer::SetBackground(const Colour& colour) {
  driver_->background = colour;
}

void Renderer::Show(const Painter& painter) {
  Textures::Instance().EndPainting();
  driver_->Clear(driver_->background);
  driver_->Draw(*painter.frame_);
}

void Renderer::Present() {
  if (!driver_->hidden) SDL_RenderPresent(driver_->screen.get());
  driver_->BeginFrame();
  Textures::Instance().EndFrame();
}

Bitmap Renderer::ReadPixels() {
  return driver_->Read(Pixels());
}

Bitmap Renderer::Draw(const Painter& painter, Vec2 pixels) {
  const Texture canvas = driver_->MakeTexture(pixels, SDL_TEXTUREACCESS_TARGET);
  SDL_SetRenderTarget(driver_->screen.get(), canvas.get());
  driver_->Clear(kClear);
  driver_->Draw(*painter.frame_);
  Bitmap image = driver_->Read(pixels);
  SDL_SetRenderTarget(driver_->screen.get(), driver_->target.get());
  return image;
}

}  // namespace engine
