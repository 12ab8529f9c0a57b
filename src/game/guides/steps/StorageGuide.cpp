#include <algorithm>

#include "engine/ui/controls/Toggle.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/steps/ClickButtonGuide.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/merge/screens/bar/MergeStorageDialog.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"

// Steps in the storage.
namespace game {
namespace {

MergeStorageDialog* OpenedStorage() {
  auto* storage = UIExtension::GetUIForm<MergeStorageDialog>();
  return storage && storage->Opened() ? storage : nullptr;
}

// Shows all entries. A tap on one of the first ones ends the step, and so does a tap on its info button.
class EntriesGuide : public ClickButtonGuide {
 public:
  using ClickButtonGuide::ClickButtonGuide;

 protected:
  virtual engine::SceneObject& List(const MergeStorageDialog& storage) const = 0;
  virtual int Taught() const = 0;

  engine::SceneObject* GetTargetButton() const override {
    const MergeStorageDialog* storage = OpenedStorage();
    return storage ? &List(*storage) : nullptr;
  }
  std::vector<engine::Button*> Buttons() const override {
    std::vector<engine::Button*> buttons;
    const MergeStorageDialog* storage = OpenedStorage();
    for (int i = 0; storage && i < std::min(Taught(), List(*storage).ChildCount()); ++i) {
      const auto entry = List(*storage).Child(i).GetBelow<engine::Button>(engine::SceneObject::Hidden::Include);
      buttons.insert(buttons.end(), entry.begin(), entry.end());
    }
    return buttons;
  }
};

class StorageItemGuide : public EntriesGuide {
 public:
  using EntriesGuide::EntriesGuide;

  bool GuideShouldShow() override {
    return User().MergeLevel() >= DRCommonConfigHelper::StorageGuideLimitLevel() &&
           !MergeStorageManager::Instance().GetAllCommonStorage().empty() && EntriesGuide::GuideShouldShow();
  }
  void PrepareGuideTargets() override {
    OpenedStorage()->ShowItems();
    EntriesGuide::PrepareGuideTargets();
  }

 protected:
  engine::SceneObject& List(const MergeStorageDialog& storage) const override { return storage.Items(); }
  int Taught() const override { return 1; }
};

class StorageToolItemGuide : public EntriesGuide {
 public:
  using EntriesGuide::EntriesGuide;

  bool GuideShouldShow() override {
    return std::ssize(MergeStorageManager::Instance().GetAllSpecialStorage()) >= Taught() &&
           EntriesGuide::GuideShouldShow();
  }

 protected:
  engine::SceneObject& List(const MergeStorageDialog& storage) const override { return storage.Tools(); }
  int Taught() const override { return 3; }
};

class StorageToolTabGuide : public MergeGuideBase {
 public:
  using MergeGuideBase::MergeGuideBase;

  bool GuideShouldShow() override {
    const MergeStorageDialog* storage = OpenedStorage();
    if (!storage || !storage->ToolTab().Object().ActiveInTree()) return false;
    targets_ = {&storage->ToolTab().Object()};
    return true;
  }
  bool CheckGuideFinished() override {
    const MergeStorageDialog* storage = OpenedStorage();
    return storage && storage->ToolTab().On();
  }
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeStorageGuide(const GuideStep& step, GuideStage& stage) {
  if (step.step == "StorageItemGuide") return std::make_unique<StorageItemGuide>(step, stage);
  if (step.step == "StorageToolTabGuide") return std::make_unique<StorageToolTabGuide>(step, stage);
  if (step.step == "StorageToolItemGuide") return std::make_unique<StorageToolItemGuide>(step, stage);
  return nullptr;
}

}  // namespace game
