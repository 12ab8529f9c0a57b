#include "game/passes/gifts/PiggyBankFillDialog.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/anim/person/Rig.h"
#include "engine/anim/person/Skeleton.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/SoundExtension.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

void PlayGemSounds(engine::SceneObject& owner) {
  constexpr int kSound = 2004, kTimes = 3;
  constexpr float kApart = 0.1f;
  engine::Sequence sounds(owner);
  for (int i = 0; i < kTimes; ++i) sounds.Call([] { SoundExtension::PlaySound(kSound); }).Wait(kApart);
}

}  // namespace

// ---- the pig

void MoneyBoxSuccessCell::OnCreated() {
  constexpr float kSpeed = 1.5f;
  auto& figure = MoneyBoxSpine->GetOrAdd<engine::Skeleton>();
  figure.SetRig(engine::Rigs::Instance().Find("skeletons/pig"));
  figure.SetSkin("felt");
  figure.SetSpeed(kSpeed);
  figure.EventReached.Add(engine::On<&MoneyBoxSuccessCell::OnEvent>(this));
}

void MoneyBoxSuccessCell::StartAnim(std::function<void()> endAction, std::function<void()> addRewardAction) {
  constexpr float kSeconds = 5.167f;
  for (const auto& part : {Dlg, AddCoinObj, FallParticle, IdleParticle, CoinParticle}) part->SetActive(false);
  addRewardAction_ = std::move(addRewardAction);
  oldValue_ = PiggyBank().Model().diamondCount - PiggyBank().AddedDiamond();
  AddCoinText->SetText("+" + engine::ToText(PiggyBank().AddedDiamond()));
  DlgTxt->SetText(engine::ToText(oldValue_));
  auto& figure = *MoneyBoxSpine->Get<engine::Skeleton>();
  figure.SetAnimation("fall", false);
  figure.AddAnimation("idle", true);
  engine::Sequence(Object()).Wait(kSeconds).Call(std::move(endAction));
}

void MoneyBoxSuccessCell::OnEvent(const std::string& event) {
  constexpr float kDustSeconds = 2;
  if (event == "EffectFall") {
    FallParticle->SetActive(true);
    EffectManager::ParticlesOn(*FallParticle, "merge").Play();
    engine::Sequence(Object()).Wait(kDustSeconds).Call([this] { FallParticle->SetActive(false); });
  }
  if (event == "EffectIdle") IdleParticle->SetActive(true);
  if (event == "Dlg") ShowBubble();
  if (event == "Coin") AddCoinObj->SetActive(true);
  if (event == "EffectCoinReceipt") {
    AddCoinObj->SetActive(false);
    CoinParticle->SetActive(true);
    EffectManager::ParticlesOn(*CoinParticle, "stars").Play();
  }
  if (event == "CoinRolling") CountUp();
  if (event == "sound") PlayGemSounds(Object());
}

void MoneyBoxSuccessCell::ShowBubble() {
  constexpr float kFade = 0.3f;
  if (const auto act = std::exchange(addRewardAction_, nullptr)) act();
  Dlg->SetActive(true);
  DlgIcon->SetAlpha(0);
  DlgTxt->SetAlpha(0);
  engine::Tween(*DlgIcon).Alpha(1, kFade).Ease(engine::Ease::InOutCircular);
  engine::Tween(*DlgTxt).Alpha(1, kFade).Ease(engine::Ease::InOutCircular);
}

void MoneyBoxSuccessCell::CountUp() {
  constexpr float kSeconds = 0.5f;
  const auto show = [text = DlgTxt](float now) { text->SetText(engine::ToText(static_cast<int>(now))); };
  engine::Tween(*DlgTxt).Value(static_cast<float>(oldValue_), static_cast<float>(PiggyBank().Model().diamondCount),
                               kSeconds, show);
}

// ---- the first time

bool PiggyBankFillDialog::OpenFirst() {
  if (!PiggyBank().FirstRewardWaits()) return false;
  UIExtension::OpenUIForm<PiggyBankFillDialog>({}, true);
  return true;
}

engine::Value PiggyBankFillDialog::Sample() {
  constexpr int kGems = 12;
  PiggyBank().AddDiamond(kGems);
  return true;
}

void PiggyBankFillDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const bool isSample = userData.Get<bool>().value_or(false);
  if (!isSample && !PiggyBank().FirstRewardWaits()) return UGuiForm::Close();
  engine::Motions::Play(*Glow, "glowTurn");
  for (const auto& part : {TapHint, TapAnywhere}) part->SetActive(false);
  MoneyBox->StartAnim([this] {
    for (const auto& part : {TapHint, TapAnywhere}) part->SetActive(true);
  });
  PiggyBank().FirstRewardShown();
}

void PiggyBankFillDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  const bool hasGuide = !ABTestHelper::Instance().Game140() && LevelPass().BeginGuide();
  if (!hasGuide) LevelUpRewardDialog::ShowPending();
}

}  // namespace game
