#include "game/shop/store/MergePurchaseDialog.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/scene/Every.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/packs/PackEntries.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/AtCounter.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

using Tab = MergePurchaseInitData::Tab;

// How far below its place the panel starts, and how far it overshoots.
constexpr float kHiddenBelow = 812, kOvershoot = 30;
constexpr float kRiseSeconds = 0.5f, kSettleSeconds = 0.1f, kSinkSeconds = 0.4f;

void ReportOpened(const MergePurchaseInitData& request) {
  Properties besides;
  for (const auto& [name, value] : request.ExtLog) besides[name] = value;
  TLog::StoreShowNew("MergePurchaseDialog" + engine::ToText(TimeUtils::GetTimeStampMilSeconds()), request.OpenFrom,
                     besides);
}

// Makes the word on the tab pop.
void Pop(engine::Toggle& toggle) {
  constexpr float kLarge = 1.2f, kSeconds = 0.15f;
  engine::SceneObject& word = *toggle.Object().Find("On/Text");
  engine::Tweens::Kill(word);
  word.Place().SetScale(1);
  engine::Tween(word).Scale(kLarge, kSeconds).Loops(2, engine::Loop::ThereAndBack);
}

}  // namespace

void MergePurchaseDialog::Open(InitData request) {
  UIExtension::OpenUIForm<MergePurchaseDialog>(std::make_shared<InitData>(std::move(request)), true);
}

void MergePurchaseDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  panelPlace_ = Panel->Place().Anchored();
  fullSheet_ = Sheet->Place().Height();
  const auto choose = engine::On<&MergePurchaseDialog::OnTabChosen>(this);
  UIExtension::AddClickListener<Tab>(*DollarToggle, choose, Tab::Dollar);
  UIExtension::AddClickListener<Tab>(*DiamondToggle, choose, Tab::Diamond);
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Diamond->Object()),
                                [this] { ScrollToModule(PurchaseModule::Gem, false); });
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Energy->Object()),
                                [this] { ScrollToModule(PurchaseModule::Energy, false); });
}

void MergePurchaseDialog::BeforeScaleAnimation(const engine::Value& userData) {
  TLog::ThinkingShowPageStore();
  request_ = userData.Object<InitData>();
  if (request_) ReportOpened(*request_);
  if (request_ && request_->SourcePlace != StorePlace::DoNotCare) BoardHooks::Instance().PauseBubbles();
  ValueArea->SetActive(AtCounter::Instance().IsOpen());
  AdOffers::BeginVisit();
  LoadByTab(request_ ? request_->DefaultTab : Tab::Dollar);
  DollarTab->ScrollToTop();
  DiamondTab->ScrollToTop();
}

void MergePurchaseDialog::OnDepthChanged(int, int) {
  HomePage::HighlightTopBarItem(SortingOrder() + 1, TopBarItem::Diamonds, FormId());
}

void MergePurchaseDialog::OnOpen(const engine::Value& userData) {
  BaseDialog::OnOpen(userData);
  AddEventListener(EventId::PurchaseGranted, engine::On<&MergePurchaseDialog::OnPurchase>(this));
  Start(engine::Every(1, [this] { Refresh(); }));
  if (request_ && request_->TargetModule != PurchaseModule::None)
    ScrollToModule(request_->TargetModule, request_->TargetModuleTip);
}

void MergePurchaseDialog::Refresh() {
  JLAdManager::UpdateAdBlock();  // the limited gift, which has no ads beside it, may begin or end now
  Shown().Refresh();
  FitSheet();
}

void MergePurchaseDialog::FitSheet() {
  // Lists leave room for the lower edge of the screen, more than the foot of the sheet needs.
  constexpr float kFreeBelow = 82;
  const std::optional<float> goods = Shown().UpdateScrolling();
  const float height = goods ? *goods - kFreeBelow : fullSheet_;
  engine::Place& sheet = Sheet->Place();
  const engine::Vec2 upperRight = sheet.OffsetMax();
  sheet.SetOffsets({sheet.OffsetMin().x, upperRight.y - height}, upperRight);
}

// ---- tabs

MergePurchaseItemsList& MergePurchaseDialog::Shown() const {
  if (activeTab_ == Tab::Dollar) return *DollarTab;
  return *DiamondTab;
}

engine::Toggle& MergePurchaseDialog::ToggleOf(Tab tab) const {
  return tab == Tab::Dollar ? *DollarToggle : *DiamondToggle;
}

void MergePurchaseDialog::LoadByTab(Tab tab) {
  activeTab_ = tab;
  ToggleOf(tab).Show(true);
  DollarTab->Object().SetActive(tab == Tab::Dollar);
  DiamondTab->Object().SetActive(tab == Tab::Diamond);
  Shown().Load();
  Refresh();
}

void MergePurchaseDialog::OnTabChosen(bool on, Tab tab) {
  if (!on || tab == activeTab_) return;
  UIExtension::PlayClickSound();
  LoadByTab(tab);
  Pop(ToggleOf(tab));
}

void MergePurchaseDialog::ScrollToModule(PurchaseModule module, bool showTip) {
  constexpr auto kTooFewGems = "61257";
  Tab tab = activeTab_;
  if (module == PurchaseModule::Gem) tab = Tab::Dollar;
  if (module == PurchaseModule::Energy || module == PurchaseModule::DailyOffers) tab = Tab::Diamond;
  if (tab != activeTab_) {
    LoadByTab(tab);
    Pop(ToggleOf(tab));
    IgnoreMoreTaps(Shown().Object());  // a second tap was meant for something that costs gems, and would spend money
  }
  Shown().ScrollToModule(module);
  if (showTip && module == PurchaseModule::Gem) MessageHandler->ShowMessage(LocalText(kTooFewGems));
}

// ---- coming and going

engine::Routine MergePurchaseDialog::Appear() {
  SoundExtension::PlaySound(UiSounds::Panel);
  ClickMask->SetActive(true);
  auto& wall = Wall->GetOrAdd<engine::Group>();
  wall.SetAlpha(0);
  engine::Tween(wall).Alpha(1, kRiseSeconds);
  Panel->Place().SetAnchored(panelPlace_ - engine::Vec2{0, kHiddenBelow});
  engine::Tween(*Panel).AnchoredY(panelPlace_.y + kOvershoot, kRiseSeconds).Ease(engine::Ease::OutSine);
  co_await engine::Seconds(kRiseSeconds);
  engine::Tween(*Panel).AnchoredY(panelPlace_.y, kSettleSeconds).Ease(engine::Ease::InSine);
  co_await engine::Seconds(kSettleSeconds);
  ClickMask->SetActive(false);
}

engine::Routine MergePurchaseDialog::Vanish() {
  SoundExtension::PlaySound(UiSounds::DialogClose);
  HomePage::RemoveHighlightTopBarItem(TopBarItem::Diamonds);
  engine::Tweens::Kill(*Panel);
  auto& wall = engine::RequirePart<engine::Group>(*Wall);
  engine::Tweens::Kill(wall);
  engine::Tween(*Panel).AnchoredY(panelPlace_.y + kOvershoot, kSettleSeconds).Ease(engine::Ease::OutSine);
  co_await engine::Seconds(kSettleSeconds);
  engine::Tween(wall).Alpha(0, kSinkSeconds);
  engine::Tween(*Panel).AnchoredY(panelPlace_.y - kHiddenBelow, kSinkSeconds).Ease(engine::Ease::InSine);
  co_await engine::Seconds(kSinkSeconds);
}

void MergePurchaseDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  HomePage::RemoveHighlightTopBarItem(TopBarItem::Diamonds);  // the depth may have changed while the panel sank
  BoardHooks::Instance().ResumeBubbles();
  CheckOpenPacker();
}

void MergePurchaseDialog::CheckOpenPacker() {
  const int owned = User().Model().DiamondCount;
  const bool isShort = request_ && request_->IsOpenDialog && owned < request_->NeedDiamond;
  PackEntries* packs = isShort ? PackEntries::OfPage() : nullptr;
  if (packs) packs->OpenPack(PackEntries::Gems);
}

}  // namespace game
