#include "game/gallery/FormsPage.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Timers.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/data/DataTableComponent.h"
#include "framework/forms/FormClasses.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/rows/StartRows.h"
#include "game/gallery/Rehearsal.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/counters/Counters.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

constexpr const char* kGifts[] = {"1,25", "2,60", "3,5", "A2_03,1"};

// Opens a form. If the player has no way to close it, it closes itself after a while.
void Open(const DRUIForm& form) {
  constexpr double kSeconds = 4;
  UIExtension::OpenWithSample(form.Id);
  engine::Timers::Instance().After(GameEntry::UI().Object(), kSeconds, [id = form.Id] {
    UGuiForm* open = UIExtension::GetUIForm(id);
    if (open && !dynamic_cast<BaseDialog*>(open)) open->Close();
  });
}

}  // namespace

void FormsPage::OnCreated() {
  Rehearsal::Begin([self = engine::Ref<FormsPage>(this)] {
    if (self) self->ShowForms();
  });
}

void FormsPage::ShowForms() {
  Object().Adopt(engine::Layouts::Instance().Make<Counters>("Counters"));
  std::vector<const DRUIForm*> forms = GameEntry::DataTable().Table<DRUIForm>()->All();
  std::erase_if(forms, [](const auto* form) { return !framework::FormClasses::Instance().Has(form->AssetName); });
  UIExtension::ResumeChildren(static_cast<int>(forms.size()), row_->Object(), *list_,
                              [&](int i, engine::SceneObject& row) {
                                const DRUIForm* form = forms[i];
                                row.SetName(form->AssetName);
                                row.Find("Name")->Get<engine::Label>()->SetText(form->AssetName);
                                row.Find("Id")->Get<engine::Label>()->SetText(engine::ToText(form->Id));
                                UIExtension::AddClickListener(*row.Get<engine::Button>(), [form] { Open(*form); });
                              });
}

void FormsPage::Earn(int type) {
  const Reward gift = RewardHelper::ParseRewards(kGifts[type]).front();
  TrailEffectUI::FlyReward(GoalOf(gift.RewardType), &row_->Object(), Grant(gift));
}

void FormsPage::ShowTip() {
  CommonRewardTip::Show(tipBtn_->Object(), "In this box", RewardHelper::ParseRewards("2,50;3,2;A2_03,1"));
}

}  // namespace game
