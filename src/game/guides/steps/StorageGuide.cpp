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

// Lets the player tap only the first entry, as another one sells more room for gems.
class StorageItemGuide : public ClickButtonGuide {
 public:
  using ClickButtonGuide::ClickButtonGuide;

  bool GuideShouldShow() override {
    return User().MergeLevel() >= DRCommonConfigHelper::StorageGuideLimitLevel() &&
           !MergeStorageManager::Instance().GetAllCommonStorage().empty() && ClickButtonGuide::GuideShouldShow();
  }
  void PrepareGuideTargets() override {
    OpenedStorage()->ShowItems();
    ClickButtonGuide::PrepareGuideTargets();
  }

 protected:
  engine::SceneObject* GetTargetButton() const override {
    const MergeStorageDialog* storage = OpenedStorage();
    return storage ? &storage->Items().Child(0) : nullptr;
  }
};

// Shows all tools. A tap on one of the first ones ends the step, and so does a tap on its info button.
class StorageToolItemGuide : public ClickButtonGuide {
 public:
  using ClickButtonGuide::ClickButtonGuide;

  bool GuideShouldShow() override {
    return std::ssize(MergeStorageManager::Instance().GetAllSpecialStorage()) >= kTaught &&
           ClickButtonGuide::GuideShouldShow();
  }

 protected:
  engine::SceneObject* GetTargetButton() const override {
    const MergeStorageDialog* storage = OpenedStorage();
    return storage ? &storage->Tools() : nullptr;
  }
  std::vector<engine::Button*> Buttons() const override {
    std::vector<engine::Button*> buttons;
    const engine::SceneObject* tools = GetTargetButton();
    for (int i = 0; tools && i < std::min(kTaught, tools->ChildCount()); ++i) {
      const auto entry = tools->Child(i).GetBelow<engine::Button>(engine::SceneObject::Hidden::Include);
      buttons.insert(buttons.end(), entry.begin(), entry.end());
    }
    return buttons;
  }

 private:
  static constexpr int kTaught = 3;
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
