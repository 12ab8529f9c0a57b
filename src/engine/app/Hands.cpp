#include "engine/app/Hands.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <numbers>

#include "engine/app/VisibleObject.h"
#include "engine/base/run/Clock.h"
#include "engine/base/text/Numbers.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

constexpr int kStepsOfDrag = 10;
constexpr double kTolerance = 0.0005;

struct Place {
  Vec2 pixel;
  SceneObject* object;  // nullptr for a point
};

std::optional<Vec2> AsPoint(std::string_view text) {
  const size_t comma = text.find(',');
  if (comma == text.npos) return std::nullopt;
  const auto x = TryParse<float>(text.substr(0, comma)), y = TryParse<float>(text.substr(comma + 1));
  return x && y ? std::optional(Vec2{*x, *y}) : std::nullopt;
}

// "Cell[3]" is the fourth "Cell".
std::pair<std::string, size_t> SplitNumber(const std::string& text) {
  const size_t bracket = text.rfind('[');
  if (bracket == text.npos || !text.ends_with(']')) return {text, 0};
  const auto number = TryParse<size_t>(std::string_view(text).substr(bracket + 1, text.size() - bracket - 2));
  return number ? std::pair(text.substr(0, bracket), *number) : std::pair(text, size_t{0});
}

Place Find(const Spot& spot) {
  if (const auto point = AsPoint(spot.text)) {
    const bool inside = point->x >= 0 && point->y >= 0 && point->x <= picture::kSize.x && point->y <= picture::kSize.y;
    if (!inside) throw PlayError("\"" + spot.text + "\" lies outside the screen of 375 x 812");
    return {picture::ToPixel(*point), nullptr};
  }
  const auto [name, number] = SplitNumber(spot.text);
  const std::vector<VisibleObject> found = FindVisible(name);
  if (number < found.size()) return {picture::ToPixel(found[number].box.Centre()), found[number].object};
  if (!found.empty()) throw PlayError("there are only " + std::to_string(found.size()) + " of \"" + name + "\"");
  throw PlayError("no \"" + name + "\" can be seen");
}

// Returns where to put the finger. Throws PlayError if it would touch another object there.
Vec2 Reach(const Spot& spot) {
  const Place place = Find(spot);
  if (!place.object) return place.pixel;
  const SceneObject* top = Pointer::TopAt(place.pixel);
  if (!top) throw PlayError("nothing can be touched at \"" + spot.text + "\"");
  const bool meant = top->IsWithin(*place.object) || place.object->IsBelow(*top);
  if (!meant) throw PlayError("\"" + spot.text + "\" is covered by " + top->Path());
  return place.pixel;
}

void Write(const std::filesystem::path& file, const std::string& text) {
  std::ofstream stream(file, std::ios::binary);
  stream << text;
  stream.close();
  if (!stream) throw PlayError("the file " + file.string() + " can't be written");
}

}  // namespace

// ---- time

void Hands::Step(int steps) {
  while (steps > 0) {
    if (app_.Ended()) throw PlayError(app_.Failure().empty() ? "the game has ended" : app_.Failure());
    if (app_.Step()) {
      --steps;
    } else if (app_.Options().headless && app_.IsPaused()) {
      throw PlayError("the game is paused");
    }
  }
}

void Hands::Wait(double seconds) {
  const Clock& clock = Clock::Instance();
  const double end = clock.RealTime() + seconds - kTolerance;
  while (clock.RealTime() < end) Step();
}

void Hands::Await(const Spot& spot, double seconds) {
  for (const double end = Clock::Instance().RealTime() + seconds;; Step()) {
    try {
      Reach(spot);
      return;
    } catch (const PlayError&) {
      if (Clock::Instance().RealTime() >= end) throw;
    }
  }
}

void Hands::SetTime(std::string_view time) {
  const auto moment = DateTime::TryParse(time);
  if (!moment) throw PlayError("\"" + std::string(time) + "\" is not a time such as \"2024-05-01 20:30\"");
  Clock::Instance().SetUnixMs(Clock::Instance().UnixMsAt(*moment));
}

void Hands::ShiftClock(double hours) {
  Clock::Instance().SetUnixMs(Clock::Instance().UnixMs() + std::chrono::milliseconds(std::llround(hours * 3'600'000)));
}

void Hands::SetTimeScale(double scale) {
  Clock::Instance().SetTimeScale(scale);
}

// ---- fingers

void Hands::Tap(const Spot& spot) {
  const Vec2 pixel = Reach(spot);
  const SceneObject* top = Pointer::TopAt(pixel);
  const bool taken = top && (top->GetAbove<ClickHandler>() || top->GetAbove<PressHandler>());
  if (!taken && !AsPoint(spot.text)) throw PlayError("\"" + spot.text + "\" does not react to taps");
  PressAt(pixel);
  Slip();
  Release();
}

void Hands::Press(const Spot& spot) {
  PressAt(Reach(spot));
}

void Hands::PressAt(Vec2 pixel) {
  Input::Instance().PointerMoved(pixel);
  Input::Instance().ButtonChanged(true);
  Finish();
}

// Holds for 0.06 to 0.2 s, while the finger moves a little.
void Hands::Slip() {
  const int steps = habits_.Range(3, 11);
  const auto farthest = Parse<float>(app_.Options().Setting("slip"));
  const float distance = habits_.Range(1.0f, farthest), direction = habits_.Range(0.0f, 2 * std::numbers::pi_v<float>);
  const Vec2 start = picture::FromPixel(Pointer::Instance().At());
  const Vec2 end = start + Vec2{std::cos(direction), std::sin(direction)} * distance;
  const Vec2 inside{std::clamp(end.x, 0.0f, picture::kSize.x), std::clamp(end.y, 0.0f, picture::kSize.y)};
  Slide(picture::ToPixel(inside), steps);
}

void Hands::Move(const Spot& to) {
  Slide(Find(to).pixel, kStepsOfDrag);
}

void Hands::Slide(Vec2 end, int steps) {
  const Vec2 start = Pointer::Instance().At();
  for (int i = 1; i <= steps; ++i) {
    Input::Instance().PointerMoved(Mix(start, end, static_cast<float>(i) / static_cast<float>(steps)));
    Finish();
  }
}

void Hands::Release() {
  Input::Instance().ButtonChanged(false);
  Finish();
}

void Hands::Drag(const Spot& from, const Spot& to) {
  const Vec2 end = Find(to).pixel;
  Press(from);
  Slide(end, kStepsOfDrag);
  Release();
}

void Hands::Type(std::string_view text) {
  Input::Instance().Typed(std::string(text));
  Finish();
}

void Hands::Key(std::string_view name) {
  Input::Instance().KeyPressed(std::string(name));
  Finish();
}

// Runs steps until the game has received all input.
void Hands::Finish() {
  do {
    Step();
  } while (Input::Instance().Waiting());
}

// ---- eyes

void Hands::Picture(const std::filesystem::path& file) {
  const Bitmap picture = app_.Picture();
  try {
    SavePicture(picture, file);
  } catch (const std::exception& error) {
    throw PlayError(error.what());
  }
}

void Hands::Tree(const std::filesystem::path& file) {
  Write(file, DescribeVisibleObjects());
}

}  // namespace engine
