#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/story/branch/choice/Envelope.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Tells of a side story, or begins it. Only an announcement can be closed; the very first one then flies to its place
/// on the home page.
class BranchStoryStartDialog : public BaseDialog {
  PARTS((engine::SceneObject, Scrim), (engine::SceneObject, Glow), (Envelope, Envelope_),
        (engine::SceneObject, CoverImg), (engine::SceneObject, Cover_), (engine::SceneObject, TitleRibbon),
        (engine::Label, CoverTitle), (engine::Label, MsgTxt), (engine::SceneObject, CheckBtn),
        (engine::Label, CheckText), (engine::SceneObject, CloseBtn))
  CLICKS(OnClickCheckBtn, OnClickCloseBtn)

 public:
  enum Source {
    Announcement = 1,  ///< the envelope opens and says when the story can be read
    OpenEnvelope,      ///< leads to the first chapter
    CoverPicture,      ///< leads to the letters and to all stories
  };
  struct Data {
    Source source = Announcement;
    int BatchId = 0;
    std::function<void()> OnOpen, OnClose;
    std::function<void()> OnCheck;  ///< called when the story begins
    bool IsFirst = false;           ///< whether the envelope flies to `FirstFlyTrans` when it is closed
    std::function<void()> OnFirstFlyEnd;
    engine::Ref<engine::SceneObject> FirstFlyTrans;
  };
  static void Open(const Data& data);
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnClickCheckBtn();
  void OnClickCloseBtn();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Appear() override;
  engine::Routine Vanish() override;

 private:
  /// Opens the story's next chapter, whatever it asks for.
  void PlayChapter();
  engine::Routine FlyTo(engine::SceneObject& entry);

  Data data_;
};

}  // namespace game
