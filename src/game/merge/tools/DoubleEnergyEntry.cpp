#include "game/merge/tools/DoubleEnergyEntry.h"

#include "engine/base/run/Clock.h"
#include "game/merge/tools/DoubleEnergyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/UIGrayGroup.h"

namespace game {
namespace {

constexpr EventId kChanges[] = {EventId::EnergyChanged, EventId::MergeLevelChanged};

}  // namespace

void DoubleEnergyEntry::OnCreated() {
  UIExtension::AddClickListener(*btnEnter_, engine::On<&DoubleEnergyEntry::OnEnterBtnClicked>(this));
}

void DoubleEnergyEntry::OnEnabled() {
  for (EventId id : kChanges) {
    EventManager::Instance().AddEventListener(id, engine::On<&DoubleEnergyEntry::OnChanged>(this));
  }
  CheckStatus();
}

void DoubleEnergyEntry::OnDisabled() {
  for (EventId id : kChanges) {
    EventManager::Instance().RemoveEventListener(id, engine::On<&DoubleEnergyEntry::OnChanged>(this));
  }
}

void DoubleEnergyEntry::OnFrame(float) {
  DoubleEnergy().CountTime(static_cast<float>(engine::Clock::Instance().RealDelta()));
}

void DoubleEnergyEntry::CheckStatus() {
  engine::SceneObject& button = btnEnter_->Object();
  button.SetActive(DoubleEnergyManager::IsOpened());
  button.GetOrAdd<UIGrayGroup>().SetGray(!DoubleEnergy().IsActive());
}

void DoubleEnergyEntry::OnEnterBtnClicked() {
  UIExtension::OpenUIForm(UIFormType::DoubleEnergyDialog, {}, true);
}

}  // namespace game
