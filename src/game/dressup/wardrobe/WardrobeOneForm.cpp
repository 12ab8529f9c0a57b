#include "game/dressup/wardrobe/WardrobeOneForm.h"

#include <memory>

#include "game/analytics/events/HomeEvents.h"
#include "game/dressup/charm/CharacterCharmDialog.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {
namespace {

constexpr int kNobody = 0;

// Returns nullptr if the player has no page bar.
BottomPageSwitchPanel* PageBar() {
  return UIExtension::GetUIForm<BottomPageSwitchPanel>();
}

}  // namespace

void WardrobeOneForm::Open(int hightCharaID) {
  UIExtension::OpenUIForm<WardrobeOneForm>(hightCharaID, true);
}

void WardrobeOneForm::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  for (const auto& card : _charaShowItemList) card->Listen([this](int id) { Enter(id); });
  listEnd_ = PersonList->Object().Place().OffsetMin();
}

// The list ends just behind the upper edge of the page bar, which is missing after a visit to a character's wardrobe.
void WardrobeOneForm::FitList() {
  constexpr engine::Vec2 kAbovePageBar{0, 66};
  engine::Place& list = PersonList->Object().Place();
  list.SetOffsets(PageBar() ? listEnd_ + kAbovePageBar : listEnd_, list.OffsetMax());
}

void WardrobeOneForm::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  AddEventListener(EventId::WardrobeChanged, engine::On<&WardrobeOneForm::OnChanged>(this));
  leadsHome_ = true;
  if (BottomPageSwitchPanel* bar = PageBar()) bar->ChangePageToShowStatusWithoutEvent(PageType::Wardrobe);
  const bool isOpen = WardrobeManager::HasCharacters();
  m_Btn_CharmTotal->SetActive(isOpen);
  m_Obj_Ulock->SetActive(!isOpen);
  FitList();
  PersonList->ScrollToTop();
  UpdateCharaHighLight(userData.Get<int>().value_or(kNobody));
  ShowCharm();
  const CharaShowItem* unlocked = nullptr;
  for (const auto& card : _charaShowItemList) {
    if (card->UpdateInfo() && !unlocked) unlocked = card.Get();
  }
  if (unlocked) ScrollTo(*PersonList, unlocked->Object(), true);
  TLog::WardrobeShow();
}

void WardrobeOneForm::ShowCharm() {
  const WardrobeManager::CharacterCharmData charm = WardrobeManager::CharmLevel(0);
  m_Tmp_CharmValue->SetText(engine::ToText(charm.nowValue));
  m_Slider_CharmSlider->Show(charm.Progress());
  for (const auto& card : _charaShowItemList) card->UpdateCharaCharmValue();
}

void WardrobeOneForm::UpdateCharaHighLight(int characterId) {
  m_Obj_HighLightEffect->SetActive(false);
  for (const auto& card : _charaShowItemList) {
    if (card->characterID != characterId) continue;
    m_Obj_HighLightEffect->SetParent(card->HighLightPlace(), engine::SceneObject::Keep::InParent);
    m_Obj_HighLightEffect->Place().SetWorld(card->HighLightPlace().Place().World());
    m_Obj_HighLightEffect->SetActive(true);
    ScrollTo(*PersonList, card->Object(), false);
  }
}

void WardrobeOneForm::Enter(int characterId) {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  constexpr float kReady = 0.5f;
  transition.PerformTransition(SceneKey::DressUp, kReady, [form = engine::Ref(this), characterId](const std::string&) {
    if (!form) return;
    // The bar closes with the home page, and reopens together with it
    if (BottomPageSwitchPanel* bar = PageBar()) bar->ChangePageToShowStatusWithoutEvent(PageType::Home);
    UIExtension::OpenUIForm(UIFormType::WardrobeDialog, characterId, true);
    form->leadsHome_ = false;
    form->Close();
  });
}

void WardrobeOneForm::BtnOnClick_CharmTotal() {
  constexpr int kFromPage = 2;
  using Charm = CharacterCharmDialog;
  UIExtension::OpenUIForm<TotalCharmDialog>(std::make_shared<Charm::Data>(Charm::Data{0, kFromPage}), true);
}

void WardrobeOneForm::BtnOnClick_Close() {
  WardrobeGuide::CompleteStep(Wardro8);
  if (BottomPageSwitchPanel* bar = PageBar()) bar->TryShowDefaultPage();
  Close();
}

void WardrobeOneForm::OnClose(bool isShutdown, const engine::Value& userData) {
  UGuiForm::OnClose(isShutdown, userData);
  if (!leadsHome_ || isShutdown || !IsAtHome()) return;
  ProcedureBase::ArriveAgain();
  UIExtension::OpenUIForm(UIFormType::UIMainForm, {}, true);
}

}  // namespace game
