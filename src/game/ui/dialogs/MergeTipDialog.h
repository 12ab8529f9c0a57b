#pragma once

#include <memory>
#include <string>
#include <utility>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

/// A short explanation.
class MergeTipDialog : public BaseDialog {
  PARTS((engine::Label, title_), (engine::Label, message_))

 public:
  struct Data {
    std::string title, message;
  };

  static void Open(std::string title, std::string message) {
    UIExtension::OpenUIForm(UIFormType::MergeTipDialog,
                            std::make_shared<Data>(Data{std::move(title), std::move(message)}));
  }
  static engine::Value Sample() {
    return std::make_shared<Data>(Data{"Daily Offers", "Nine offers, five of each. New ones come every 8 hours."});
  }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override {
    const auto data = userData.Object<Data>();
    title_->SetText(data ? data->title : "");
    message_->SetText(data ? data->message : "");
  }
};

}  // namespace game
