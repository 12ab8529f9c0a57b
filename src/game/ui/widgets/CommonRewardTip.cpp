/*
 * Builds bubbles on the main canvas, sizes them around text and pictures, and places them beside a
 * target. Add fills a bubble before it places it, because PointAt works with the size that Fill
 * sets, and then starts Stay, which times the bubble's life. A bubble ends through Stay, through
 * the check in OnFrame or through ForceHide. No list of bubbles is kept: IsShown and ForceHide
 * search the page's tree instead.
 */
#include "game/ui/widgets/CommonRewardTip.h"

#include <algorithm>
#include <tuple>

#include "engine/anim/Tween.h"
#include "engine/base/text/Format.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Layouts.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/FlightLayer.h"

namespace game {
namespace {

constexpr float kEdge = 14, kMinWidth = 96, kMaxWidth = 280, kItemWidth = 56, kItemHeight = 62;

engine::SceneObject& Page() {
  return GameEntry::UI().MainCanvas().Object();
}

}  // namespace

void CommonRewardTip::Show(const engine::SceneObject& at, std::string_view text, const RewardList& rewards,
                           float seconds, Money money) {
  ForceHide();
  Add(at, text, rewards, seconds, money).endsAtTap_ = true;
}

CommonRewardTip& CommonRewardTip::Add(const engine::SceneObject& at, std::string_view text, const RewardList& rewards,
                                      float seconds, Money money) {
  engine::SceneObject& object = Page().Adopt(engine::Layouts::Instance().Make<CommonRewardTip>("CommonRewardTip"));
  // One step under the order of the flights, so that these are drawn over the bubble.
  object.Add<engine::Canvas>(FlightOrder() - 1);
  auto& tip = *object.Get<CommonRewardTip>();
  tip.target_ = at;
  tip.Fill(text, rewards, money);
  tip.PointAt(at);
  tip.Start(tip.Stay(seconds));
  return tip;
}

bool CommonRewardTip::IsShown() {
  return Page().GetComponentInChildren<CommonRewardTip>() != nullptr;
}

void CommonRewardTip::ForceHide() {
  for (const CommonRewardTip* tip : Page().GetBelow<CommonRewardTip>()) tip->Object().Destroy();
}

engine::Routine CommonRewardTip::Stay(float seconds) {
  constexpr float kScaleSeconds = 0.2f;
  bubble_->Place().SetScale(0);
  engine::Tween(*bubble_).Scale(1, kScaleSeconds);
  // With kUntilTap this wait has no end, so the lines after it don't run and something else must
  // remove the bubble.
  co_await engine::Seconds(seconds);
  engine::Tween(*bubble_).Scale(0, kScaleSeconds);
  co_await engine::Seconds(kScaleSeconds);
  Object().Destroy();
}

void CommonRewardTip::OnFrame(float seconds) {
  constexpr float kSecondTap = 0.3f;
  age_ += seconds;
  // A target hidden by one of its parents counts as gone too. The bubble hangs on the page, not
  // under the target, so it wouldn't vanish by itself.
  const bool isTargetGone = !target_ || !target_->ActiveInTree();
  const bool isTapped = endsAtTap_ && age_ > kSecondTap && engine::Input::Instance().Down();
  if (isTargetGone || isTapped) Object().Destroy();
}

void CommonRewardTip::Fill(std::string_view text, const RewardList& rewards, Money money) {
  const int count = static_cast<int>(rewards.size());
  text_->SetText(text);
  const float wanted = std::max(text_->PreferredSize(0).x, static_cast<float>(count) * kItemWidth);
  // Three rewards without text want 3 * 56 = 168, which makes 196 with both edges. Five would need
  // 308 and get 280.
  const float width = std::clamp(wanted + 2 * kEdge, kMinWidth, kMaxWidth);
  // Measured only now, since the text may wrap at the final width.
  const float textHeight = text.empty() ? 0 : text_->PreferredSize(width - 2 * kEdge).y;
  bubble_->Place().SetSize({width, textHeight + (count > 0 ? kItemHeight : 0) + 2 * kEdge});
  engine::Place& lines = text_->Object().Place();
  // The upper offset stays, and the lower one is set textHeight beneath it.
  lines.SetOffsets({lines.OffsetMin().x, lines.OffsetMax().y - textHeight}, lines.OffsetMax());

  UIExtension::ResumeChildren(count, *item_, *rewards_, [&](int i, engine::SceneObject& child) {
    // Centres the row around 0: three items stand at -56, 0 and 56, two at -28 and 28.
    child.Place().SetAnchored({(static_cast<float>(i) - static_cast<float>(count - 1) / 2) * kItemWidth, 0});
    // From here on `count` is the amount of this reward and hides the number of rewards, which the
    // line above still needs.
    const auto& [id, count] = std::tie(rewards[i].ConfigId, rewards[i].Num);
    engine::RequirePart<engine::Image>(child, "Icon")
        .SetSprite(money == Money::ByAmount ? RewardHelper::GetRewardSpriteIcon(id, count)
                                            : RewardHelper::GetRewardSpriteIcon(id));
    engine::RequirePart<engine::Label>(child, "Num").SetText(engine::Format("x{0}", count));
  });
}

// Places the bubble above `at`, or below it if there is no room.
void CommonRewardTip::PointAt(const engine::SceneObject& at) {
  constexpr float kSafeTop = 44, kGap = 10, kFromSide = 8;
  // Halves, because positions are taken from the centre: the page reaches from -page to page.
  const engine::Vec2 half = bubble_->Place().Size() / 2, page = Object().Place().Size() / 2;
  const auto corners = at.Place().WorldCorners();
  const engine::Matrix toPage = Object().Place().FromWorld();
  const engine::Vec2 low = toPage * corners[0], high = toPage * corners[2];
  const float x = (low.x + high.x) / 2;
  // The gap, the whole bubble and the strip at the top must fit. If page.y is 960 and the bubble
  // is 90 high, the target's upper edge must be below 960 - 44 - 100 = 816.
  const bool above = high.y + kGap + 2 * half.y < page.y - kSafeTop;
  const float side = above ? 1 : -1;
  const engine::Vec2 centre{std::clamp(x, half.x + kFromSide - page.x, page.x - half.x - kFromSide),
                            (above ? high.y : low.y) + side * (kGap + half.y)};
  bubble_->Place().SetAnchored(centre);
  const float tailReach = tail_->Place().Height() / 2 - 5;
  // Relative to the bubble's centre. `x - centre.x` undoes the clamping, so the tail still points
  // at the target when the bubble was pushed in from the side. The tail overlaps the bubble by 5.
  tail_->Place().SetAnchored({x - centre.x, -side * (half.y + tailReach)});
  tail_->Place().SetTurn(above ? 0 : 180);
}

}  // namespace game
