#include "game/dressup/wardrobe/sample/DressListManager.h"

#include <algorithm>
#include <iterator>
#include <limits>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Numbers.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

int TabOf(const WardrobeTabItem& part) {
  return part.ButtonType / 100 - 1;
}

}  // namespace

void DressListManager::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  const engine::Ref<engine::Toggle> tabs[] = {ClothBtn, MakeUpBtn, RoomBtn};
  for (int i = 0; i < static_cast<int>(std::size(tabs)); ++i) {
    UIExtension::AddClickListener(*tabs[i], [this, i](bool on) {
      if (on) OpenTab(i);
    });
  }
  UIExtension::AddClickListener(*Mine, [this](bool) { ShowItems(); });
  for (const auto& part : PartTabs) part->Listen(engine::On<&DressListManager::ShowPart>(this));
}

// Invents some items of all parts, and many dresses.
void DressListManager::OnOpen(const engine::Value& userData) {
  constexpr int kMin = 20, kMax = 40, kDresses = 30;
  UGuiForm::OnOpen(userData);
  engine::Random& random = engine::Random::Instance();
  std::vector<DressItemInfo> items;
  for (int left = random.Range(kMin, kMax); left > 0; --left) {
    items.push_back(Invent(*PartTabs[random.Range(0, static_cast<int>(PartTabs.size()))]));
  }
  for (int i = 0; i < kDresses; ++i) items.push_back(Invent(*PartTabs.front()));
  items_.clear();
  waiting_.clear();
  AddDresses(std::move(items));
  ClothBtn->Show(true);
  OpenTab(0);
}

DressItemInfo DressListManager::Invent(const WardrobeTabItem& part) const {
  constexpr int kPrice = 300, kMaxStars = 3;
  engine::Random& random = engine::Random::Instance();
  return {.ItemID = random.Range(1, std::numeric_limits<int>::max()),
          .Part = part.ButtonType,
          .ItemSprite = part.FemaleIcon,
          .Owned = random.Range(0, 2) == 1,
          .Price = kPrice,
          .StarLevel = random.Range(0, kMaxStars + 1)};
}

void DressListManager::AddDresses(std::vector<DressItemInfo> items) {
  waiting_.insert(waiting_.end(), std::make_move_iterator(items.begin()), std::make_move_iterator(items.end()));
}

void DressListManager::OnFrame(float) {
  constexpr size_t kBatchSize = 12;
  if (waiting_.empty()) return;
  const auto end = waiting_.begin() + static_cast<ptrdiff_t>(std::min(kBatchSize, waiting_.size()));
  for (auto item = waiting_.begin(); item != end; ++item) {
    const auto isSame = [&](const DressItemInfo& other) { return other.ItemID == item->ItemID; };
    if (std::any_of(items_.begin(), items_.end(), isSame)) {
      engine::Log::Warning("Same ItemID " + engine::ToText(item->ItemID));
    } else {
      items_.push_back(std::move(*item));
    }
  }
  waiting_.erase(waiting_.begin(), end);
  ShowItems();
}

// ---- what is shown

void DressListManager::OpenTab(int tab) {
  for (const auto& part : PartTabs) part->Object().SetActive(TabOf(*part) == tab);
  const auto first =
      std::find_if(PartTabs.begin(), PartTabs.end(), [tab](const auto& part) { return TabOf(*part) == tab; });
  if (first != PartTabs.end()) part_ = (*first)->ButtonType;
  ShowItems();
}

// Slides the part's list in from the side on which its tab lies.
void DressListManager::ShowPart(int part) {
  constexpr float kSeconds = 0.3f;
  if (part == part_) return;
  engine::Place& place = Content->Place();
  const float width = place.Size().x;
  place.SetAnchored({part > part_ ? width : -width, 0});
  engine::Tween(*Content).AnchoredX(0, kSeconds).Ease(engine::Ease::OutCubic);
  part_ = part;
  ShowItems();
}

void DressListManager::ShowItems() {
  for (const auto& part : PartTabs) part->Show(true, part->ButtonType == part_);
  std::vector<const DressItemInfo*> shown;
  for (const DressItemInfo& item : items_) {
    if (item.Part == part_ && (item.Owned || !Mine->On())) shown.push_back(&item);
  }
  shown.push_back(nullptr);
  UIExtension::ResumeChildren(static_cast<int>(shown.size()), DressItem_->Object(), *Content,
                              [&](int i, engine::SceneObject& object) {
                                SampleDressItem& cell = *object.Get<SampleDressItem>();
                                const int id = shown[i] ? shown[i]->ItemID : 0;
                                cell.Show(shown[i], id != 0 && id == chosen_);
                                cell.Tapped = [this, id] {
                                  chosen_ = id;
                                  ShowItems();
                                };
                              });
}

}  // namespace game
