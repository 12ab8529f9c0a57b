#include "game/merge/bubbles/BubbleNode.h"

#include "engine/anim/Tweens.h"
#include "engine/base/text/Format.h"
#include "engine/ui/layout/Layouts.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"

namespace game {
namespace {

using Type = MergeBubbleConfig::BubbleType;

struct Skin {
  Type type;
  const char* piece;
  engine::Colour rim;
};
constexpr Skin kSkins[] = {{Type::Default, "bubble", {0.36f, 0.66f, 0.93f, 0.7f}},
                           {Type::Must, "bubble-gift", {0.95f, 0.45f, 0.56f, 0.7f}},
                           {Type::Lucky, "bubble-lucky", {1, 0.66f, 0.16f, 0.7f}},
                           {Type::Sky, "bubble-sky", {0.6f, 0.48f, 0.92f, 0.7f}}};

const Skin& SkinOf(const MergeItemStatusModel& bubble) {
  for (const Skin& skin : kSkins) {
    if (skin.type == bubble.BubbleData.type) return skin;
  }
  return kSkins[0];
}

}  // namespace

BubbleNode& BubbleNode::Around(engine::Image& item) {
  engine::SceneObject& body = *item.Object().Parent();
  engine::SceneObject& object = body.Adopt(engine::Layouts::Instance().Make<BubbleNode>("BubbleNode"));
  object.SetSiblingIndex(item.Object().SiblingIndex() + 1);
  BubbleNode& node = *object.Get<BubbleNode>();
  node.item_ = &item;
  node.place_ = item.Object().Place().Anchored();
  object.SetActive(false);
  return node;
}

std::string BubbleNode::PictureOf(const MergeItemStatusModel& bubble) {
  return SkinOf(bubble).piece;
}

std::string BubbleNode::AdsWatchedText(const MergeItemStatusModel& bubble) {
  if (!Prices::IsIpuExpBubble(bubble)) return "";
  return engine::Format("{0}/{1}", bubble.BubbleData.ADWatchCount, DRCommonConfigHelper::IPU_UnlockADCount);
}

void BubbleNode::Show(const MergeItemStatusModel& bubble) {
  BubbleImage->SetPicture(PictureOf(bubble));
  TimeLeft->SetColour(SkinOf(bubble).rim);
  const bool waitsForAd = Prices::NeedUnlockByAd(bubble);
  BubbleAdIcon->SetActive(waitsForAd);
  CountText->SetText(AdsWatchedText(bubble));
  TimeLeft->Object().SetActive(!waitsForAd && bubble.itemTotalCD > 0);
  if (bubble.itemTotalCD > 0) {
    TimeLeft->SetFill(static_cast<float>(Cooldowns::GetCoolDownTime(bubble)) / static_cast<float>(bubble.itemTotalCD));
  }
  if (IsShown()) return;
  Object().SetActive(true);
  StartBubbleEffect();
}

void BubbleNode::StartBubbleEffect() {
  constexpr float kSeconds = 1.3f;
  floating_.Kill();
  floating_ = engine::Tween(*this)
                  .Value(0, 1, kSeconds, [this](float height) { Float(height); })
                  .Ease(engine::Ease::Linear)
                  .Loops(-1, engine::Loop::ThereAndBack);
}

void BubbleNode::Hide() {
  floating_.Kill();
  engine::Tweens::Kill(*TimeLeft);
  Float(0);
  Object().SetActive(false);
}

void BubbleNode::Float(float height) {
  constexpr float kUnits = 1.7f, kGrowth = 0.05f;
  for (engine::SceneObject* part : {&Object(), &item_->Object()}) {
    part->Place().SetAnchored(engine::Vec2{place_.x, place_.y + kUnits * height});
    part->Place().SetScale(1 + kGrowth * height);
  }
}

}  // namespace game
