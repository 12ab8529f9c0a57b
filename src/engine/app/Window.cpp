#include "engine/app/Window.h"

#include <SDL.h>

#include <cstdlib>
#include <string>
#include <string_view>
#include <thread>

#include "engine/app/VisibleObject.h"
#include "engine/draw/pixels/Textures.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"

namespace engine {
namespace {

constexpr auto kTitle = "Brightwick";
constexpr double kUsualRefreshRate = 60;
constexpr int kIdleWaitMs = 50;
// Height that is left free for the title bar.
constexpr int kTitleHeight = 40;
// Smallest width and height. In a smaller window no button could be hit.
constexpr int kSmallest = 240;

// Checks the driver's name, because SDL silently chooses one that shows nothing if there is no display. Without a
// runtime folder Wayland can't work and its library would complain, so that only X11 is tried.
void OpenDisplay() {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, std::getenv("XDG_RUNTIME_DIR") ? "" : "x11");
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  const std::string_view driver = SDL_GetCurrentVideoDriver() ? SDL_GetCurrentVideoDriver() : "";
  if (driver != "" && driver != "offscreen" && driver != "dummy") return;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  throw NoDisplay("There is no display to open a window on. Use --headless to run without one.");
}

// Returns the window's size: the one asked for, or three quarters of a large display, but never more than fits on the
// display.
Vec2 Fitting(std::optional<Vec2> asked) {
  constexpr float kShare = 0.75f;
  const Vec2 size = asked.value_or(picture::kSize);
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(0, &room) != 0) return size;
  const float scale = std::min(static_cast<float>(room.w) / size.x, static_cast<float>(room.h - kTitleHeight) / size.y);
  if (scale < 1) return size * scale;
  return asked ? size : size * std::max(1.0f, scale * kShare);
}

std::string KeyName(SDL_Keycode key) {
  if (key == SDLK_AC_BACK) return "Escape";
  return key == SDLK_KP_ENTER ? "Return" : SDL_GetKeyName(key);
}

// A key that is held down repeats. Escape counts only once, because each repeat would close another dialog.
void TakeKey(const SDL_KeyboardEvent& event) {
  const std::string key = KeyName(event.keysym.sym);
  if (event.repeat == 0 || key != "Escape") Input::Instance().KeyPressed(key);
}

}  // namespace

Rect ScreenWithin(Vec2 area) {
  const float scale = std::min(area.x / screen::kPixels.x, area.y / screen::kPixels.y);
  // At least 1, because some displays shrink a window to one pixel for a moment, and GamePixel() divides by this size.
  const auto side = [scale](float pixels) { return std::max(std::round(pixels * scale), 1.0f); };
  const Vec2 size{side(screen::kPixels.x), side(screen::kPixels.y)};
  return {std::floor((area.x - size.x) / 2), std::floor((area.y - size.y) / 2), size.x, size.y};
}

Window::Window(std::optional<Vec2> asked) : timer_(std::chrono::steady_clock::now()) {
  OpenDisplay();
  const Vec2 size = Fitting(asked);
  window_ =
      SDL_CreateWindow(kTitle, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x),
                       static_cast<int>(size.y), SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window_) return;
  const std::string reason = SDL_GetError();
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  throw NoDisplay("Can't open a window: " + reason);
}

Window::~Window() {
  SDL_DestroyWindow(window_);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetIcon(Bitmap picture) {
  constexpr int kBits = 32;
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(picture.pixels.data(), picture.w, picture.h, kBits,
                                         picture.w * static_cast<int>(sizeof(Pixel)), SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window_, surface);
  SDL_FreeSurface(surface);
}

void Window::Appear() {
  SDL_SetWindowMinimumSize(window_, kSmallest, kSmallest);  // only now: the renderer has made another window of it
  SDL_ShowWindow(window_);
}

bool Window::AskToSaveAgain() const {
  constexpr int kClose = 0, kAgain = 1;
  constexpr SDL_MessageBoxButtonData kButtons[] = {
      {SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, kClose, "Close without saving"},
      {SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, kAgain, "Try again"}};
  const SDL_MessageBoxData question{SDL_MESSAGEBOX_WARNING,
                                    nullptr,
                                    kTitle,
                                    "Your game can't be saved. Is the disk full? Free some space, then try again.",
                                    static_cast<int>(std::size(kButtons)),
                                    kButtons,
                                    nullptr};
  SDL_HideWindow(window_);  // it would not answer the system, which might then end the game
  int answer = kClose;
  return SDL_ShowMessageBox(&question, &answer) == 0 && answer == kAgain;
}

// ---- news

void Window::TakeEvents() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) Take(event);
}

void Window::Take(const SDL_Event& event) {
  Input& input = Input::Instance();
  switch (event.type) {
    case SDL_QUIT:
      closeRequested_ = true;
      break;
    case SDL_MOUSEMOTION:
      input.PointerMoved(GamePixel(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) break;
      TakeButton(event.type == SDL_MOUSEBUTTONDOWN, GamePixel(event.button.x, event.button.y));
      break;
    case SDL_MOUSEWHEEL:
      input.Wheel(event.wheel.preciseY);
      break;
    case SDL_KEYDOWN:
      TakeKey(event.key);
      break;
    case SDL_KEYUP:
      input.KeyReleased(KeyName(event.key.keysym.sym));
      break;
    case SDL_TEXTINPUT:
      input.Typed(event.text.text);
      break;
    case SDL_RENDER_DEVICE_RESET:
      Textures::Instance().DropAll();
      break;
    default:
      break;
  }
}

// Beside the page there is nothing to press, unless a list continues there.
void Window::TakeButton(bool down, Vec2 pixel) {
  const bool isOnPage = Rect{0, 0, screen::kPixels.x, screen::kPixels.y}.Contains(pixel);
  if (down && !isOnPage && !Pointer::TopAt(pixel)) return;
  Input::Instance().PointerMoved(pixel);
  Input::Instance().ButtonChanged(down);
}

Vec2 Window::GamePixel(int x, int y) const {
  int w = 0, h = 0;
  SDL_GetWindowSize(window_, &w, &h);
  const Rect inner = ScreenWithin({static_cast<float>(w), static_cast<float>(h)});
  const Vec2 part{(static_cast<float>(x) - inner.x) / inner.w, (static_cast<float>(y) - inner.y) / inner.h};
  return Vec2{part.x, 1 - part.y} * screen::kPixels;
}

bool Window::Minimised() const {
  return (SDL_GetWindowFlags(window_) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) != 0;
}

bool Window::InFront() const {
  const bool inFront = (SDL_GetWindowFlags(window_) & SDL_WINDOW_INPUT_FOCUS) != 0;
  wasInFront_ = wasInFront_ || inFront;
  return inFront || !wasInFront_;
}

// ---- time

Pace Window::Pace() const {
  SDL_DisplayMode mode{};
  SDL_GetCurrentDisplayMode(std::max(0, SDL_GetWindowDisplayIndex(window_)), &mode);
  return engine::Pace(mode.refresh_rate > 0 ? mode.refresh_rate : kUsualRefreshRate);
}

double Window::WaitForStep() {
  using namespace std::chrono;
  const engine::Pace pace = Pace();
  if (std::exchange(refreshes_, pace.refreshes) != pace.refreshes) SDL_GL_SetSwapInterval(refreshes_);
  const auto period = duration_cast<steady_clock::duration>(duration<double>(pace.period));
  std::this_thread::sleep_until(timer_.Due(steady_clock::now(), period));
  return duration<double>(timer_.Begin(steady_clock::now(), period)).count();
}

void Window::Rest() {
  SDL_WaitEventTimeout(nullptr, kIdleWaitMs);
}

}  // namespace engine
