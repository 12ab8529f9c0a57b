#include "game/debug/console/views/PriceTestView.h"

#include "engine/base/text/Format.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/net/NetManager.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

struct LevelAnswer {
  FIELDS((std::optional<PriceTestResponse>, price_test))
};

}  // namespace

void PriceTestView::OnEnabled() {
  NetManager::Post<LevelAnswer>("/a/vx/open/whitelist/cat")
      .Then([view = engine::Ref<PriceTestView>(this)](const NetResponse<LevelAnswer>& reply) {
        if (view && reply.IsSucceedAndDataNotNull() && reply.data->price_test)
          view->Show(reply.data->price_test->config);
      });
}

void PriceTestView::Show(const std::vector<PriceTestSectionData>& products) {
  NoPrices->SetActive(products.empty());
  UIExtension::ResumeChildren(static_cast<int>(products.size()), *PriceRow, *PriceContent,
                              [&](int i, engine::SceneObject& row) {
                                const PriceTestSectionData& product = products[i];
                                const auto write = [&row](const char* part, const std::string& text) {
                                  engine::RequirePart<engine::Label>(row, part).SetText(text);
                                };
                                write("IdText", "ID: " + product.id);
                                write("NameText", "name: " + product.name);
                                write("PriceText", engine::Format("price: {0}", product.price));
                                write("PriceHkdText", engine::Format("priceHkd: {0}", product.price_hkd));
                              });
}

}  // namespace game
