#include "game/dressup/CameraManager.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>
#include <optional>

#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;
using Type = CameraViewPortType;

constexpr Vec3 kWholePerson{0, 0, -8.52f}, kWholeFace{-0.2f, 2.22f, -4}, kWholeRoom{-0.25f, -0.85f, -17.6f};

bool IsZero(const Vec3& place) {
  constexpr float kEpsilon = 1e-10f;
  return place.x * place.x + place.y * place.y + place.z * place.z < kEpsilon;
}

// A view's default camera position, and the scale of the room behind the character. If a view has no default position,
// the caller must pass one, or else the camera stays where it is.
struct DefaultView {
  Type type;
  Vec3 DRCharacters::*ofPerson = nullptr;
  Vec3 otherwise;
  float DRCharacters::*background = nullptr;
  float nearness = 1;
};
constexpr float kNear = 1.5f;
constexpr DefaultView kDefaultViews[] = {
    {Type::DressUp, &DRCharacters::DressUpCamreraPos, kWholePerson, &DRCharacters::DressUpBgScale},
    {Type::MakeUp, &DRCharacters::MakeUpCameraPos, kWholeFace, &DRCharacters::MakeUpBgScale},
    {Type::LegHair},
    {Type::ArmHair},
    {Type::DryHair},
    {Type::LipMask, nullptr, {}, nullptr, kNear},
    {Type::NoseHair, nullptr, {}, nullptr, kNear},
    {Type::Room, nullptr, kWholeRoom},
    {Type::FaceCloseUp, nullptr, {}, nullptr, kNear},
    {Type::Sunblock, nullptr, {}, nullptr, kNear},
    {Type::Wardrobe, &DRCharacters::WardrobeCamreraPos, {}, &DRCharacters::DressUpBgScale},
    {Type::WardrobeDressUp, &DRCharacters::DressUpCamreraPos, kWholePerson, &DRCharacters::DressUpBgScale},
    {Type::WardrobeMakeUp, &DRCharacters::MakeUpCameraPos, kWholeFace, &DRCharacters::MakeUpBgScale},
};

// Returns how many page units one camera unit covers at that distance. The camera sees exactly the height of the page.
float UnitsAt(float distance) {
  constexpr float kPageHeight = 812, kHalfFieldOfView = 30 * std::numbers::pi_v<float> / 180;
  return kPageHeight / (2 * std::abs(distance) * std::tan(kHalfFieldOfView));
}

// Returns the camera position at which the stage appears as it is drawn.
const Vec3& DrawnFrom() {
  const DRCharacters* person = DressUpStage::PersonRow();
  return person && person->IsHuman == 0 ? kWholeRoom : kWholePerson;
}

}  // namespace

CameraManager* CameraManager::Find() {
  return shown_.Get();
}

void CameraManager::OnEnabled() {
  shown_ = *this;
  ResetView(0);
}

void CameraManager::ChangeViewPortType(Type type, const Vec3& RealPosition, float duration,
                                       std::function<void()> completion) {
  const auto defaultView = std::find_if(std::begin(kDefaultViews), std::end(kDefaultViews),
                                        [type](const DefaultView& row) { return row.type == type; });
  const DRCharacters* person = DressUpStage::PersonRow();
  View view{RealPosition};
  if (defaultView != std::end(kDefaultViews)) {
    if (IsZero(view.at) && person && defaultView->ofPerson) view.at = person->*defaultView->ofPerson;
    if (IsZero(view.at)) view.at = defaultView->otherwise;
    view.background = person && defaultView->background ? person->*defaultView->background : defaultView->nearness;
  }
  if (type == Type::Bracelet || IsZero(view.at)) {
    if (completion) completion();
    return;
  }
  Move(view, duration, std::move(completion));
}

void CameraManager::ResetView(float duration) {
  const DRCharacters* person = DressUpStage::PersonRow();
  const bool isRoom = person && person->IsHuman == 0;
  ChangeViewPortType(isRoom ? Type::Room : Type::DressUp, {}, duration);
}

void CameraManager::ShowChapter(bool face, float duration) {
  const DRCharacters* person = DressUpStage::PersonRow();
  const auto* chapter = FindRow<DRInitPos>(User().Model().ChapterID);
  if (chapter && !IsZero(chapter->InitPos)) return ChangeViewPortType(Type::DressUp, chapter->InitPos, duration);
  if (!face || (person && !person->IsHuman)) return ResetView(duration);
  ChangeViewPortType(Type::MakeUp, {}, duration);
}

Vec2 CameraManager::ToWorld(const Vec3& point) const {
  const Vec3& drawn = DrawnFrom();
  return Stage->Object().Place().ToWorld() * (Vec2{point.x - drawn.x, point.y - drawn.y} * UnitsAt(drawn.z));
}

void CameraManager::Move(const View& view, float seconds, std::function<void()> completion) {
  moving_.Kill();
  if (seconds <= 0) {
    Show(view);
    if (completion) completion();
    return;
  }
  const View from = view_;
  moving_ = engine::Tween(*this).Value(0, 1, seconds, [this, from, view](float part) {
    const auto between = [part](float a, float b) { return engine::Mix(a, b, part); };
    Show({{between(from.at.x, view.at.x), between(from.at.y, view.at.y), between(from.at.z, view.at.z)},
          between(from.background, view.background)});
  });
  moving_.Ease(engine::Ease::OutQuad).OnDone(std::move(completion));
}

// The room moves with the character, so that their feet stay on the floor, plus a small offset when they are seen from
// far away. Since it lies farther back, it is scaled less, but always enough to cover the page.
void CameraManager::Show(const View& view) {
  constexpr float kFar = 0.55f, kGround = 105;
  view_ = view;
  const Vec3& drawn = DrawnFrom();
  const float size = drawn.z / view.at.z;
  const Vec2 shift = Vec2{drawn.x - view.at.x, drawn.y - view.at.y} * UnitsAt(view.at.z),
             behind = shift + Vec2{0, std::max(1 - size, 0.0f) * kGround}, page = Object().Place().Size();
  const float reach = 1 + 2 * std::max(std::abs(behind.x) / page.x, std::abs(behind.y) / page.y);
  engine::Place& stage = Stage->Object().Place();
  stage.SetScale(size);
  stage.SetAnchored(shift);
  engine::Place& room = HomeBg->Object().Place();
  room.SetScale(std::max(view.background * engine::Mix(1, size, kFar), reach));
  room.SetAnchored(behind);
}

}  // namespace game
