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

bool IsExclusive(int formId) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  return row && row->Mutex;
}

// Loading screens and toasts stay when the scene changes.
bool BelongsToScene(int formId) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  return row && row->UIGroupName != "Loading" && row->UIGroupName != "Toast";
}

bool IsDialog(int formId) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  return row && row->UIGroupName == "Dialog";
}

}  // namespace

FormQueue::FormQueue() {
  GameEntry::UI().SetQueue(this);
}

std::optional<int> FormQueue::Open(int formId, engine::Value userData) {
  const DRUIForm* row = FindRow<DRUIForm>(formId);
  const AssetInfo* asset = row ? AssetTable::Instance().AssetInfoByAssetID(formId) : nullptr;
  if (!asset) {
    engine::Log::Error(engine::Format("The form {0} is missing in {1}", formId, row ? "AssetTable" : "UIForm"));
    return std::nullopt;
  }
  if (!framework::FormClasses::Instance().Has(row->AssetName)) {
    engine::Log::Info(engine::Format("No class is registered for the form {0} {1}", formId, row->AssetName));
    return std::nullopt;
  }
  if (!row->AllowMultiInstance && IsClosing(formId)) {
    toReopen_.insert_or_assign(formId, std::move(userData));
    return std::nullopt;
  }
  if (!row->AllowMultiInstance && HasForm(formId)) {
    if (!userData.None()) engine::Log::Info(row->AssetName + " is already open and ignores its new data");
    return std::nullopt;
  }
  const std::string group = engine::Format("{0}-{1}", row->UIGroupName, row->UIResolution);
  const int serialId =
      GameEntry::UI().OpenUIForm(asset->ProjectPath(), group, kPriority, row->PauseCoveredUIForm, std::move(userData));
  Add(serialId, formId);
  return serialId;
}

bool FormQueue::HasForm(int formId) const {
  const framework::UIComponent& forms = GameEntry::UI();
  return std::any_of(forms_.begin(), forms_.end(), [&](const auto& form) {
    return form.second.id == formId && (forms.GetUIForm(form.first) || forms.IsLoadingUIForm(form.first));
  });
}

bool FormQueue::IsOpening(int formId) const {
  return std::any_of(forms_.begin(), forms_.end(), [=](const auto& form) {
    return form.second.id == formId && GameEntry::UI().IsLoadingUIForm(form.first);
  });
}

bool FormQueue::IsClosing(int formId) const {
  return std::any_of(forms_.begin(), forms_.end(),
                     [=](const auto& form) { return form.second.id == formId && form.second.isClosing; });
}

bool FormQueue::IsRequested(int formId) const {
  return HasForm(formId) ||
         std::any_of(waiting_.begin(), waiting_.end(), [formId](const Request& one) { return one.formId == formId; });
}

bool FormQueue::HasExclusiveForm() const {
  return std::any_of(forms_.begin(), forms_.end(), [](const auto& form) { return IsExclusive(form.second.id); });
}

bool FormQueue::HasExclusiveFormOrReward() const {
  return HasExclusiveForm() || HasForm(UIFormType::RewardDialog);
}

bool FormQueue::HasDialogSince(int serialId) const {
  return std::any_of(forms_.upper_bound(serialId), forms_.end(),
                     [this](const auto& form) { return IsDialog(form.second.id) && HasForm(form.second.id); });
}

bool FormQueue::Enqueue(int formId, const engine::Value& userData, bool jumpTheQueue) {
  if (!IsExclusive(formId) || !HasExclusiveFormOrReward()) return false;
  waiting_.insert(jumpTheQueue ? waiting_.begin() : waiting_.end(), {formId, userData});
  return true;
}

void FormQueue::Clear() {
  waiting_.clear();
  toReopen_.clear();
}

void FormQueue::Remove(int formId) {
  toReopen_.erase(formId);
  std::erase_if(waiting_, [formId](const Request& one) { return one.formId == formId; });
}

bool FormQueue::OpenInTurn(int formId, engine::Value userData, bool jumpTheQueue) {
  const auto place =
      promised_.insert(jumpTheQueue ? promised_.begin() : promised_.end(), {formId, std::move(userData)});
  return HasForm(formId) || OpenRequest(promised_, place);
}

void FormQueue::Forget(int serialId) {
  auto reopening = toReopen_.extract(FormIdOf(serialId));
  forms_.erase(serialId);
  if (reopening && Open(reopening.key(), std::move(reopening.mapped()))) return;
  if (OpenPromised() || HasExclusiveFormOrReward() || HasDialogSince(serialId)) return;
  while (!waiting_.empty() && !OpenRequest(waiting_, waiting_.begin())) {
  }
}

bool FormQueue::OpenPromised() {
  const auto next =
      std::find_if(promised_.begin(), promised_.end(), [this](const Request& one) { return !HasForm(one.formId); });
  return next != promised_.end() && OpenRequest(promised_, next);
}

bool FormQueue::OpenRequest(Requests& queue, Requests::iterator place) {
  Request next = std::move(*place);
  queue.erase(place);
  std::optional<int> opened;
  engine::TryOrLog("opening a queued form", [&] { opened = Open(next.formId, std::move(next.userData)); });
  if (opened) forms_[*opened].isPromise = &queue == &promised_;
  return opened.has_value();
}

void FormQueue::MarkClosing(int serialId) {
  if (const auto form = forms_.find(serialId); form != forms_.end()) form->second.isClosing = true;
}

bool FormQueue::EndsWithScene(int serialId) const {
  const auto form = forms_.find(serialId);
  return form != forms_.end() && !form->second.isPromise && BelongsToScene(form->second.id);
}

// Looks for the next form after each closing, because that may have opened others.
void FormQueue::EndScene() {
  const auto newest = [this] {
    return std::find_if(forms_.rbegin(), forms_.rend(), [this](const auto& form) { return EndsWithScene(form.first); });
  };
  for (auto form = newest(); form != forms_.rend(); form = newest()) Drop(form->first);
  Clear();
}

void FormQueue::Drop(int serialId) {
  GameEntry::UI().CloseUIForm(serialId);
  if (forms_.contains(serialId)) Forget(serialId);  // it was not open yet
}

UGuiForm* FormQueue::Find(int formId) const {
  for (const auto& [serialId, form] : forms_) {
    if (form.id != formId) continue;
    if (auto* open = dynamic_cast<UGuiForm*>(GameEntry::UI().GetUIForm(serialId))) return open;
  }
  return nullptr;
}

void FormQueue::Cancel(int formId) {
  Remove(formId);
  for (const auto& [serialId, form] : std::map(forms_)) {
    if (form.id == formId && GameEntry::UI().IsLoadingUIForm(serialId)) Drop(serialId);
  }
}

int FormQueue::FormIdOf(int serialId) const {
  const auto found = forms_.find(serialId);
  return found == forms_.end() ? 0 : found->second.id;
}

}  // namespace game
