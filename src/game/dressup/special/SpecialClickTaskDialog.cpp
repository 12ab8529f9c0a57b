#include "game/dressup/special/SpecialClickTaskDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/special/HeldTool.h"
#include "game/dressup/special/TaskPlace.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Seconds;
using engine::Tween;
using engine::Vec2;

constexpr Vec2 kPalm{187, 450};

std::string FingerKey(int place) {
  return engine::Format("SpecialClickTaskHasShowFinger_{0}", place);
}

// What the character keeps: the gauze, and the tin that it came from.
constexpr std::pair<SkinSlot, const char*> kLeft[] = {
    {{ChangeSectionType::DressUp, DressUpTypeGirlBag}, "bag-hand/bag-hand5-01"},
    {{ChangeSectionType::DressUp, DressUpTypeBag}, "bag/Bag7-01"},
};

}  // namespace

// ---- the items

void SpecialClickTaskDialog::Begin() {
  rows_.clear();
  for (const int id : Row().SkinsArr) {
    if (const auto* row = FindRow<DRSpecialClickTaskSkin>(id)) rows_.push_back(row);
  }
  used_.assign(rows_.size(), false);
  working_ = 0;
  std::vector<std::string> done = User().Model().CurrentCharacter.cacheSpecialClickSpineSkinList;
  std::erase_if(done, [this](const std::string& skin) {
    return std::any_of(rows_.begin(), rows_.end(), [&](const auto* row) { return row->SkinPath == skin; });
  });
  TaskPlace::SetUp(Place(), *HomeBg, Row().SpecialSpineId, done);
  UIExtension::ResumeChildren(static_cast<int>(rows_.size()), *ClickGameObj, *ClickSpritesObjs,
                              [this](int i, SceneObject& item) {
                                PutDown(*rows_[i], item);
                                engine::RequirePart<engine::Button>(item).SetClick([this, i] { Tap(i); });
                              });
  HomeTitleRibbon->SetActive(!rows_.empty());
  if (rows_.empty()) {
    SaveResult();
    return End();
  }
  ShowTitle(*rows_.front());
  ShowFinger();
}

void SpecialClickTaskDialog::PutDown(const DRSpecialClickTaskSkin& row, SceneObject& item) {
  engine::Tweens::KillAll(item);
  auto& picture = engine::RequirePart<engine::Image>(item);
  picture.SetPicture(row.SpriteName);
  picture.SetCatchesPointer(true);
  picture.SetAlpha(1);
  engine::Place& place = item.Place();
  place.SetSize(row.SpriteSize);
  place.SetLocal({row.SpritePosition.x, row.SpritePosition.y});
  place.SetTurn(row.SpriteRotation.z);
  place.SetScale(1);
}

void SpecialClickTaskDialog::ShowTitle(const DRSpecialClickTaskSkin& row) {
  HomeTitleRibbon->SetActive(row.DialogTitle != kNoName);
  HomeTitle->SetText(row.DialogTitleLocalId < 0 ? row.DialogTitle : LocalText(row.DialogTitleLocalId));
}

// Shows a pointing finger until the player has tapped something in this place once.
void SpecialClickTaskDialog::ShowFinger() {
  constexpr Vec2 kBeside{25, -46};
  const bool knows = engine::Preferences::Instance().GetInt(FingerKey(Row().SpecialSpineId)) == 1;
  FingerAnimator->SetActive(!knows);
  if (knows) return;
  FingerAnimator->Place().SetWorld(ClickSpritesObjs->Child(0).Place().World());
  FingerAnimator->Place().SetLocal(FingerAnimator->Place().Local() + kBeside);
  engine::Motions::Play(*FingerAnimator, "Click");
}

void SpecialClickTaskDialog::TapNext() {
  const auto next = std::find(used_.begin(), used_.end(), false);
  if (next != used_.end()) Tap(static_cast<int>(next - used_.begin()));
}

void SpecialClickTaskDialog::Tap(int item) {
  if (used_[item]) return;
  used_[item] = true;
  ++working_;
  SoundExtension::PlaySound(UiSounds::Done);
  ShowTitle(*rows_[item]);
  User().AddSpecialClickSpineSkin(rows_[item]->SkinPath);
  engine::Preferences::Instance().SetInt(FingerKey(Row().SpecialSpineId), 1);
  ShowFinger();
  if (std::find(used_.begin(), used_.end(), false) == used_.end()) SaveResult();
  Start(Use(item));
}

void SpecialClickTaskDialog::SaveResult() {
  SpecialTaskDialog::SaveResult();
  MixAndMatchSkinBaseManager* person = DressUpHelper::ShownCharacter();
  for (const auto& [slot, skin] : kLeft) {
    if (person) person->PutOn(slot, skin);
  }
}

// ---- how each of them helps

const SpecialClickTaskDialog::Help& SpecialClickTaskDialog::HelpOf(const std::string& skin) {
  using Self = SpecialClickTaskDialog;
  static constexpr Help kHelps[] = {{"Water/", &Self::Spray},
                                    {"Aloe/", &Self::Nod},
                                    {"Gauze/", &Self::Wind},
                                    {"Bow/", &Self::Tie},
                                    {"Towel/", &Self::Drop}};
  const auto found = std::find_if(std::begin(kHelps), std::end(kHelps) - 1,
                                  [&](const Help& help) { return skin.starts_with(help.kind); });
  return *found;
}

// Lets a remedy fly to the palm and do its work there. After the last one, the hand waves.
engine::Routine SpecialClickTaskDialog::Use(int number) {
  constexpr float kFly = 0.3f, kLeave = 0.15f;
  SceneObject& item = ClickSpritesObjs->Child(number);
  auto& picture = engine::RequirePart<engine::Image>(item);
  picture.SetCatchesPointer(false);
  Tween(item).Local(FromUpperLeft(kPalm), kFly).Ease(engine::Ease::InOutQuad);
  co_await Seconds(kFly);
  co_await (this->*HelpOf(rows_[number]->SkinPath).act)(item);
  Place().Show(rows_[number]->SkinPath);
  Tween(picture).Alpha(0, kLeave);
  co_await Seconds(kLeave);
  item.SetActive(false);
  if (--working_ > 0 || std::find(used_.begin(), used_.end(), false) != used_.end()) co_return;
  if (Row().TaskSound > 0) SoundExtension::PlaySound(Row().TaskSound);
  if (!IsNone(Row().AnimationName)) co_await Wave();
  End();
}

engine::Routine SpecialClickTaskDialog::Spray(SceneObject& jug) {
  constexpr float kTip = 0.2f, kFlow = 0.8f, kTurn = 40;
  constexpr Vec2 kBeside{44, -26};
  constexpr int kPourSound = 2058;
  Tween(jug).Turn(kTurn, kTip);
  Tween(jug).Local(FromUpperLeft(kPalm + kBeside), kTip);
  co_await Seconds(kTip);
  SoundExtension::PlaySound(kPourSound);
  Sparkle("pour", kPalm);
  co_await Seconds(kFlow - kTip);
}

engine::Routine SpecialClickTaskDialog::Drop(SceneObject& towel) {
  constexpr float kFall = 0.2f, kBelow = 24;
  Tween(towel).LocalY(FromUpperLeft(kPalm).y - kBelow, kFall).Ease(engine::Ease::InQuad);
  co_await Seconds(kFall);
  Sparkle("puff", kPalm);
}

engine::Routine SpecialClickTaskDialog::Nod(SceneObject& plant) {
  constexpr float kNod = 0.15f, kTurn = 24;
  constexpr int kLegs = 4;
  Tween(plant).Turn(kTurn, kNod).Loops(kLegs, engine::Loop::ThereAndBack);
  co_await Seconds(kNod * kLegs);
  Sparkle("merge", kPalm);
}

engine::Routine SpecialClickTaskDialog::Wind(SceneObject& gauze) {
  constexpr float kSeconds = 0.6f, kTwoTurns = 4 * 3.14159f, kRadius = 46;
  Tween(gauze)
      .Value(0, kTwoTurns, kSeconds,
             [&gauze](float along) {
               gauze.Place().SetLocal(FromUpperLeft(kPalm) + Vec2{std::sin(along), std::cos(along) / 3} * kRadius);
             })
      .Ease(engine::Ease::Linear);
  co_await Seconds(kSeconds);
}

engine::Routine SpecialClickTaskDialog::Tie(SceneObject& bow) {
  constexpr float kLarge = 2.4f, kTied = 1.7f, kSeconds = 0.3f;
  bow.Place().SetScale(kLarge);
  Tween(bow).Scale(kTied, kSeconds).Ease(engine::Ease::OutBack);
  co_await Seconds(kSeconds);
  Sparkle("hearts", kPalm);
}

engine::Routine SpecialClickTaskDialog::Wave() {
  constexpr float kEach = 0.12f;
  constexpr int kTimes = 6;
  Place().SetFade(0);
  for (int i = 0; i < kTimes; ++i) {
    Place().Show(i % 2 == 0 ? "hand/wave" : "hand/open");
    co_await Seconds(kEach);
  }
}

}  // namespace game
