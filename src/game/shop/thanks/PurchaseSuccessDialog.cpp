#include "game/shop/thanks/PurchaseSuccessDialog.h"

#include <cmath>
#include <memory>
#include <utility>

#include "engine/base/text/Format.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/shop/thanks/PurchaseSuccessItemType.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void PurchaseSuccessDialog::Open(Data data) {
  FormQueue::Instance().OpenInTurn(UIFormType::PurchaseSuccessDialog, std::make_shared<Data>(std::move(data)));
}

engine::Value PurchaseSuccessDialog::Sample() {
  return std::make_shared<Data>(Data{.DiamondNum = 2000,
                                     .BombNum = 7,
                                     .HorizontalBombNum = 7,
                                     .VerticalBombNum = 7,
                                     .ColorBombNum = 7,
                                     .LiveNoConsumeTime = 1800});
}

std::vector<PurchaseSuccessDialog::Goods> PurchaseSuccessDialog::List(const Data& data) {
  const int minutes = static_cast<int>(std::nearbyint(data.LiveNoConsumeTime / TimeUtils::MinuteSeconds));
  const std::string inMinutes = LocalText("260004");
  const struct {
    PurchaseSuccessItemType item;
    std::string_view text;
    int count;
  } all[] = {
      {PurchaseSuccessItemType::Diamonds, "+{0}", data.DiamondNum},
      {PurchaseSuccessItemType::Bomb, "x{0}", data.BombNum},
      {PurchaseSuccessItemType::Lollipop, "x{0}", data.HorizontalBombNum},
      {PurchaseSuccessItemType::Switch, "x{0}", data.VerticalBombNum},
      {PurchaseSuccessItemType::ColorBomb, "x{0}", data.ColorBombNum},
      {PurchaseSuccessItemType::MoreSteps, "+{0}", data.StepCount},
      {PurchaseSuccessItemType::FreeLives, inMinutes, minutes},
      {PurchaseSuccessItemType::Coins, "+{0}", data.CoinCount},
  };
  std::vector<Goods> goods;
  for (const auto& one : all) {
    if (one.count > 0) goods.push_back({PictureOf(one.item), engine::Format(one.text, one.count)});
  }
  return goods;
}

void PurchaseSuccessDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr size_t kInLine = 3;
  const auto data = userData.Object<Data>();
  std::vector<Goods> first = data ? List(*data) : std::vector<Goods>();
  const bool onlyGems = first.size() == 1 && data->DiamondNum > 0;
  SingleDiamondContent->SetActive(onlyGems);
  DiamondAndBoosterContent->SetActive(!onlyGems);
  if (onlyGems) return TextSingleDiamondCount->SetText(first.front().count);
  std::vector<Goods> second;
  if (first.size() > kInLine) {
    second.assign(first.begin() + kInLine, first.end());
    first.resize(kInLine);
  }
  Fill(*LineOneParent, first);
  Fill(*LineTwoParent, second);
  engine::Layout::Instance().RebuildNow(*VerticalContent);
}

void PurchaseSuccessDialog::Fill(engine::SceneObject& line, const std::vector<Goods>& goods) {
  line.SetActive(!goods.empty());
  UIExtension::ResumeChildren(static_cast<int>(goods.size()), *Cell_, line, [&](int i, engine::SceneObject& one) {
    engine::RequirePart<engine::Image>(one, "ImageView").SetSprite(goods[i].picture);
    engine::RequirePart<engine::Label>(one, "Label").SetText(goods[i].count);
  });
}

void PurchaseSuccessDialog::OnGetClick() {
  if (!TryClaim()) return;
  Close();
  const auto data = UserData().Object<Data>();
  if (data && data->CloseAction) data->CloseAction();
}

}  // namespace game
