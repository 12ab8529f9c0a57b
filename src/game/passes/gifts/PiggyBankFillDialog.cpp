#include "game/passes/gifts/PiggyBankFillDialog.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "game/data/SoundExtension.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

struct Gems {
  int added, count;
};

void PopUp(engine::SceneObject& object) {
  constexpr float kSeconds = 0.3f;
  object.SetActive(true);
  object.Place().SetScale(0);
  engine::Tween(object).Scale(1, kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace

// ---- the pig

void MoneyBoxSuccessCell::OnCreated() {
  for (int i = 0; i < fallParticle->ChildCount(); ++i) gemPlaces_.push_back(fallParticle->Child(i).Place().Anchored());
}

engine::Routine MoneyBoxSuccessCell::Fill(int added, int count) {
  constexpr double kPause = 0.5;
  constexpr float kCounting = 0.5f;
  constexpr int kCountSound = 2080;
  for (const auto& part : {dlg, AddCoinObj, coinParticle, idleParticle}) part->SetActive(false);
  AddCoinText->SetText("+" + engine::ToText(added));
  dlgTxt->SetText(engine::ToText(count - added));
  co_await DropGems();
  PopUp(*AddCoinObj);
  PopUp(*dlg);
  co_await engine::Seconds(kPause);
  PopUp(*coinParticle);
  idleParticle->SetActive(true);
  SoundExtension::PlaySound(kCountSound);
  engine::Tween(*dlgTxt).Value(static_cast<float>(count - added), static_cast<float>(count), kCounting,
                               [text = dlgTxt](float now) { text->SetText(engine::ToText(static_cast<int>(now))); });
  co_await engine::Seconds(kCounting);
}

// Drops one gem after another into the slot on the pig's back.
engine::Routine MoneyBoxSuccessCell::DropGems() {
  constexpr engine::Vec2 kFallFrom{0, 330};
  constexpr float kSeconds = 0.5f, kSlotDepth = 0.12f;
  constexpr double kBetweenGems = 0.24, kAfterLastGem = 0.35;
  const auto corners = moneyBoxSpine->Place().WorldCorners();
  const engine::Vec2 slot = engine::Mix((corners[1] + corners[2]) / 2, (corners[0] + corners[3]) / 2, kSlotDepth);
  for (int i = 0; i < fallParticle->ChildCount(); ++i) {
    engine::SceneObject& gem = fallParticle->Child(i);
    gem.SetActive(true);
    gem.Place().SetAnchored(gemPlaces_[i] + kFallFrom);
    engine::Tween(gem).World(slot, kSeconds).Ease(engine::Ease::InQuad).OnDone([this, &gem] {
      gem.SetActive(false);
      OnGemLanded();
    });
    co_await engine::Seconds(kBetweenGems);
  }
  co_await engine::Seconds(kAfterLastGem);
}

void MoneyBoxSuccessCell::OnGemLanded() const {
  constexpr int kGemSound = 2081;
  constexpr engine::Vec2 kSquashed{1.08f, 0.92f};
  constexpr float kSeconds = 0.2f;
  SoundExtension::PlaySound(kGemSound);
  moneyBoxSpine->Place().SetScale(kSquashed);
  engine::Tween(*moneyBoxSpine).Scale(1, kSeconds).Ease(engine::Ease::OutBack);
}

// ---- the first time

bool PiggyBankFillDialog::OpenFirst() {
  if (!PiggyBank().FirstRewardWaits()) return false;
  UIExtension::OpenUIForm<PiggyBankFillDialog>({}, true);
  return true;
}

engine::Value PiggyBankFillDialog::Sample() {
  return std::make_shared<Gems>(Gems{12, 12});
}

void PiggyBankFillDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto sample = userData.Object<Gems>();
  if (!sample && !PiggyBank().FirstRewardWaits()) return UGuiForm::Close();
  const Gems gems = sample ? *sample : Gems{PiggyBank().AddedDiamond(), PiggyBank().Model().diamondCount};
  PiggyBank().FirstRewardShown();
  engine::Motions::Play(*Glow, "glowTurn");
  for (const auto& part : {TapHint, TapAnywhere}) part->SetActive(false);
  Start(Play(gems.added, gems.count));
}

engine::Routine PiggyBankFillDialog::Play(int added, int count) {
  co_await MoneyBox->Fill(added, count);
  for (const auto& part : {TapHint, TapAnywhere}) part->SetActive(true);
}

void PiggyBankFillDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown && !LevelPass().BeginGuide()) LevelUpRewardDialog::ShowPending();
}

}  // namespace game
