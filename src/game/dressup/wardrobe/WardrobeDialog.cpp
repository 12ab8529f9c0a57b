#include "game/dressup/wardrobe/WardrobeDialog.h"

#include <algorithm>
#include <iterator>
#include <memory>

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Pointer.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/charm/CharacterCharmDialog.h"
#include "game/dressup/pictures/HeroPictureManager.h"
#include "game/dressup/wardrobe/LockedPerson.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneForm.h"
#include "game/scenes/SceneProcedures.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"
#include "game/ui/flights/MergeItemAnimation.h"

namespace game {
namespace {

// The characters in the order in which the arrows go through them.
constexpr int kPersons[] = {23, 24, 25, 26, 30, 29, 28, 27};
constexpr int kCount = std::size(kPersons);

}  // namespace

engine::Value WardrobeDialog::Sample() {
  return kPersons[0];
}

void WardrobeDialog::OnInit(const engine::Value& userData) {
  constexpr engine::Vec2 kBelowPanel{0, -394};
  BaseDialog::OnInit(userData);
  panel_.Add(Bottom->Object(), kBelowPanel);
  HideBottom->Listen([this](bool up) { ShowBottom(up); });
  EnterClothes->SetClick([this] { OpenTab(WardrobeType::clothing); });
  EnterMakeUp->SetClick([this] { OpenTab(WardrobeType::makeup); });
  EnterRoom->SetClick([this] { OpenTab(WardrobeType::room); });
  Bottom->SetUp(fitting_, [this] {
    Look();
    GuideToOwnClothes();
  });
}

void WardrobeDialog::BeforeScaleAnimation(const engine::Value& userData) {
  AddEventListener(EventId::WardrobeTabChosen, engine::On<&WardrobeDialog::OnTabChosen>(this));
  AddEventListener(EventId::WardrobeListChanged, engine::On<&WardrobeDialog::OnListChanged>(this));
  AddEventListener(EventId::WardrobeChanged, engine::On<&WardrobeDialog::OnChanged>(this));
  UIExtension::CloseUIForm(UIFormType::UIMainForm);
  panel_.Hide(false);
  Entrances->SetActive(true);
  const auto* person = std::find(std::begin(kPersons), std::end(kPersons), userData.Get<int>().value_or(0));
  ShowPerson(person == std::end(kPersons) ? 0 : static_cast<int>(person - kPersons));
  Bottom->Begin();
  Look();
}

// Shows the panel for a moment behind the curtain, so that its pictures are loaded before it slides in.
engine::Routine WardrobeDialog::Appear() {
  panel_.Show(false);
  constexpr int kFrames = 2;
  for (int i = 0; i < kFrames; ++i) co_await engine::NextFrame();
  panel_.Hide(false);
}

// ---- the character

void WardrobeDialog::Step(int by) {
  const int next = (index_ + by + kCount) % kCount;
  if (!WardrobeManager::IsUnlockCharacters(kPersons[next])) {
    return UIManager::Toast(LockedPerson::ChapterHint(kPersons[next]));
  }
  ShowPerson(next);
  Bottom->Refresh();
  Look();
}

void WardrobeDialog::ShowPerson(int index) {
  index_ = index;
  fitting_.Begin(kPersons[index]);
  CharmDot->characterId = kPersons[index];
  for (const auto& dot : EntranceDots) dot->Refresh();
  ShowCharm();
}

void WardrobeDialog::ShowCharm() {
  const WardrobeManager::CharacterCharmData charm = WardrobeManager::CharmLevel(kPersons[index_]);
  CharmLevelText->SetText(engine::Format("{0} {1}", LocalText("1014213"), charm.level));
  charm_ = charm.nowValue;
  const engine::Motions::Pace pace = engine::Motions::PaceOf("bar");
  engine::Tween(*CharmImg).Fill(charm.Progress(), pace.seconds).Ease(pace.ease);
  CharmDot->Refresh();
}

void WardrobeDialog::SendHearts() {
  const auto reached = [self = engine::Ref(this)] {
    if (self) engine::Motions::Play(self->CharmIcon->Object(), "counterBump");
  };
  MergeItemAnimation::SplitAndFly(&Object(), CharmIcon->Sprite(), &CharmIcon->Object(), {.sum = 3}, reached);
}

void WardrobeDialog::OpenCharmDialog(int sourceType) {
  using Charm = CharacterCharmDialog;
  UIExtension::OpenUIForm(UIFormType::CharacterCharmDialog,
                          std::make_shared<Charm::Data>(Charm::Data{kPersons[index_], sourceType}), true);
}

void WardrobeDialog::OnChanged(engine::Args&) {
  Bottom->ShowItems();
  if (WardrobeManager::GetCharacterCharm(kPersons[index_]) > charm_) SendHearts();
  ShowCharm();
}

// ---- the panel

void WardrobeDialog::OpenTab(WardrobeType tab) {
  SoundExtension::PlaySound(UiSounds::Page);
  Bottom->OpenTab(tab);
  ShowBottom(true);
}

void WardrobeDialog::ShowBottom(bool show) {
  if (show == IsBottomShown()) return;
  if (show) {
    panel_.Show(true, [this] { OnBottomShown(); });
  } else {
    panel_.Hide(true, [this] { OnBottomHidden(); });
  }
  Look();
}

void WardrobeDialog::OnBottomShown() {
  Bottom->OpenTab(Bottom->OpenedTab());
  Entrances->SetActive(false);
  GuideToOwnClothes();
}

void WardrobeDialog::OnBottomHidden() {
  Entrances->SetActive(true);
  engine::Pointer::Instance().Welcome(*Entrances);
  fitting_.Undo();
}

void WardrobeDialog::GuideToOwnClothes() {
  if (Bottom->OpenedTab() != WardrobeType::clothing || !WardrobeGuide::IsAt(Wardro3)) return;
  Bottom->ShowCurTypeOwned(true);
  WardrobeGuide::CompleteStep(Wardro3);
}

void WardrobeDialog::Look(float seconds) {
  using enum CameraViewPortType;
  CameraManager* camera = CameraManager::Find();
  if (!camera) return;
  const bool isNear = Bottom->OpenedTab() == WardrobeType::makeup;
  camera->ChangeViewPortType(!IsBottomShown() ? WardrobeDressUp : isNear ? WardrobeMakeUp : Wardrobe, {}, seconds);
}

// ---- closing

// Takes the character's portrait, then waits for the page with all characters before the stage is cleared.
engine::Routine WardrobeDialog::Vanish() {
  constexpr float kPanel = 0.2f;
  WardrobeGuide::CompleteStep(Wardro6);
  const bool wasShown = IsBottomShown();
  ShowBottom(false);
  fitting_.Undo();
  if (wasShown) co_await engine::Seconds(kPanel);
  Look(0);
  co_await engine::NextFrame();
  HeroPictureManager::TakeHeroPictureInWardobe(kPersons[index_]);
  if (!IsAtHome()) co_return;
  WardrobeOneForm::Open(kPersons[index_]);
  co_await engine::Until([] { return !FormQueue::Instance().IsOpening(UIFormType::WardrobeOneForm); });
}

void WardrobeDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown || !IsAtHome()) return;
  DressUpHelper::SpawnCharacter();
  EventManager::Instance().NotifyEvent(EventId::WardrobePersonShown);
  if (CameraManager* camera = CameraManager::Find()) camera->ResetView(0);
}

}  // namespace game
