#include "game/ui/FormQueue.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "framework/forms/FormClasses.h"
#include "game/core/assets/AssetTable.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr int kPriority = 50;

bool WantsScreen(int formId) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  return row && row->Mutex;
}

bool IsDialog(int formId) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  return row && row->UIGroupName == "Dialog";
}

}  // namespace

FormQueue::FormQueue() {
  GameEntry::UI().SetQueue(this);
}

bool FormQueue::IsBuilt(int formId) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  return row && framework::FormClasses::Instance().Has(row->AssetName);
}

std::optional<int> FormQueue::Open(int formId, engine::Value userData) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  const AssetInfo* asset = row ? AssetTable::Instance().AssetInfoByAssetID(formId) : nullptr;
  if (!asset) {
    engine::Log::Error(engine::Format("The form {0} is missing in {1}", formId, row ? "AssetTable" : "UIForm"));
    return std::nullopt;
  }
  if (!IsBuilt(formId)) {
    engine::Log::Info(engine::Format("Not built yet: the form {0} {1}", formId, row->AssetName));
    return std::nullopt;
  }
  if (!row->AllowMultiInstance && IsLeaving(formId)) {
    again_.insert_or_assign(formId, std::move(userData));
    return std::nullopt;
  }
  if (!row->AllowMultiInstance && IsThere(formId)) {
    if (!userData.None()) engine::Log::Info(row->AssetName + " is there already and does not show what it was given");
    return std::nullopt;
  }
  const std::string group = engine::Format("{0}-{1}", row->UIGroupName, row->UIResolution);
  const int serialId =
      GameEntry::UI().OpenUIForm(asset->ProjectPath(), group, kPriority, row->PauseCoveredUIForm, std::move(userData));
  forms_[serialId] = formId;
  return serialId;
}

bool FormQueue::IsThere(int formId) const {
  const framework::UIComponent& forms = GameEntry::UI();
  return std::any_of(forms_.begin(), forms_.end(), [&](const auto& form) {
    return form.second == formId && (forms.GetUIForm(form.first) || forms.IsLoadingUIForm(form.first));
  });
}

bool FormQueue::IsLeaving(int formId) const {
  return std::any_of(leaving_.begin(), leaving_.end(), [=, this](int serialId) { return FormOf(serialId) == formId; });
}

bool FormQueue::ScreenTaken() const {
  return std::any_of(forms_.begin(), forms_.end(), [](const auto& form) { return WantsScreen(form.second); });
}

bool FormQueue::HasDialogSince(int serialId) const {
  return std::any_of(forms_.upper_bound(serialId), forms_.end(),
                     [this](const auto& form) { return IsDialog(form.second) && IsThere(form.second); });
}

bool FormQueue::Enqueue(int formId, const engine::Value& userData, bool jumpTheQueue) {
  if (!WantsScreen(formId) || !ScreenTaken()) return false;
  waiting_.insert(jumpTheQueue ? waiting_.begin() : waiting_.end(), {formId, userData});
  return true;
}

void FormQueue::Clear() {
  waiting_.clear();
  again_.clear();
}

void FormQueue::Remove(int formId) {
  again_.erase(formId);
  std::erase_if(waiting_, [formId](const Request& one) { return one.formId == formId; });
}

bool FormQueue::OpenInTurn(int formId, engine::Value userData, bool jumpTheQueue) {
  if (!IsThere(formId)) return Open(formId, std::move(userData)).has_value();
  promised_.insert(jumpTheQueue ? promised_.begin() : promised_.end(), {formId, std::move(userData)});
  return true;
}

void FormQueue::Forget(int serialId) {
  auto again = again_.extract(FormOf(serialId));
  forms_.erase(serialId);
  leaving_.erase(serialId);
  if (again && Open(again.key(), std::move(again.mapped()))) return;
  if (OpenPromised() || ScreenTaken() || IsThere(UIFormType::RewardDialog) || HasDialogSince(serialId)) return;
  while (!waiting_.empty() && !OpenAt(waiting_, waiting_.begin())) {
  }
}

bool FormQueue::OpenPromised() {
  const auto next =
      std::find_if(promised_.begin(), promised_.end(), [this](const Request& one) { return !IsThere(one.formId); });
  return next != promised_.end() && OpenAt(promised_, next);
}

bool FormQueue::OpenAt(Line& line, Line::iterator place) {
  Request next = std::move(*place);
  line.erase(place);
  bool opens = false;
  engine::Guard("a form that waited", [&] { opens = Open(next.formId, std::move(next.userData)).has_value(); });
  return opens;
}

bool FormQueue::HasDialog() const {
  return !promised_.empty() || !waiting_.empty() || HasDialogSince(0);
}

UGuiForm* FormQueue::Find(int formId) const {
  for (const auto& [serialId, form] : forms_) {
    if (form != formId) continue;
    if (auto* open = dynamic_cast<UGuiForm*>(GameEntry::UI().GetUIForm(serialId))) return open;
  }
  return nullptr;
}

void FormQueue::Cancel(int formId) {
  again_.erase(formId);
  for (const auto& [serialId, form] : std::map<int, int>(forms_)) {
    if (form != formId || !GameEntry::UI().IsLoadingUIForm(serialId)) continue;
    GameEntry::UI().CloseUIForm(serialId);
    Forget(serialId);
  }
}

int FormQueue::FormOf(int serialId) const {
  const auto found = forms_.find(serialId);
  return found == forms_.end() ? 0 : found->second;
}

}  // namespace game
