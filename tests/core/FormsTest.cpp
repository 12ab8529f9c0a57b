/*
 * Tests how forms open, wait for each other and close, using form classes, table rows, layouts and
 * motions set up by the fixture. Requests go through UIExtension or FormQueue and take effect as
 * frames are stepped. Listeners for FormOpened and FormClosed write the form's id into diary,
 * where the dialogs also note taps and their user data. Heard() takes the diary and empties it, so
 * each check covers the steps since the last.
 */
#include "GameTest.h"
#include "engine/app/Hands.h"
#include "engine/ui/Group.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "framework/forms/FormClasses.h"
#include "framework/forms/UIComponent.h"
#include "game/data/rows/StartRows.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

using engine::Value;
using testing::ElementsAre;

std::vector<std::string> diary;

class Page : public UGuiForm {};
// Notes taps on its button and the text it is filled with. User data that holds no string leaves
// no entry, so a form opened without data shows up just as "open 2".
class OfferDialog : public BaseDialog {
 public:
  void Buy() { diary.push_back("buy"); }
  void BeforeScaleAnimation(const Value& userData) override {
    if (const auto text = userData.Get<std::string>()) diary.push_back("fill " + *text);
  }
  CLICKS(Buy)
};
class SecondDialog : public BaseDialog {};
class ThirdDialog : public BaseDialog {};
class NextPage : public BaseDialog {};
// Has a registered class but throws while it is built, so the failure comes when the form's turn
// to open has come, not when it is requested.
class TornDialog : public BaseDialog {
 public:
  TornDialog() { throw std::runtime_error("torn"); }
};
class LoadingForm : public UGuiForm {};
class Rewards : public BaseDialog {
  // The co_return makes this a coroutine that ends at once, so a reward appears without any
  // opening motion.
  engine::Routine Appear() override { co_return; }
};

// The ids count up from 1, so "open 4" in the diary is kThird and "open 7" is kNextPage. They are
// also the ids of the table rows and assets.
enum Form { kPage = 1, kOffer, kSecond, kThird, kUnbuilt, kTorn, kNextPage };

// Host is no child of Panel but overlaps it: it spans 120 to 210 in y and Panel 200 to 500, and in
// x it lies within Panel's 75 to 300. The test of shrinking objects relies on this. The button's
// "click" names a method listed in CLICKS.
constexpr auto kLayout = R"({"parts": [
  {"name": "Scrim", "colour": "#000000"},
  {"name": "Host", "x": 150, "y": 120, "w": 75, "h": 90, "colour": "#FF0000"},
  {"name": "Panel", "x": 75, "y": 200, "w": 225, "h": 300, "colour": "#FFFFFF", "parts": [
    {"name": "BuyButton", "x": 100, "y": 300, "w": 100, "h": 50, "colour": "#00FF00", "click": "Buy"}]}]})";
constexpr auto kMotions = R"({"motion": {
  "dialogOpen": {"from": 0.7, "to": 1, "seconds": 0.3, "scrim": 0.2},
  "dialogClose": {"to": 0.8, "fade": 0, "seconds": 0.12, "scrim": 0.12}}})";

class FormsTest : public GameTest {
 protected:
  FormsTest() {
    WriteContent("tokens.json", kMotions);
    std::vector<DRUIForm> rows;
    std::vector<std::pair<int, std::string>> assets;
    // Gives a form its table row, its asset entry and its layout file, all under one name that
    // must equal the name of its class. wantsScreen becomes Mutex, which marks the forms that wait
    // for others; a page without it opens at once even if the request would allow waiting.
    const auto add = [&](int id, const std::string& name, const char* group, bool wantsScreen) {
      rows.push_back({.Id = id, .AssetName = name, .UIGroupName = group, .Mutex = wantsScreen});
      assets.emplace_back(id, name);
      WriteContent("layouts/" + name + ".json", name == "OfferDialog" ? kLayout : R"({"parts": []})");
    };
    add(kPage, "Page", "Default", false);
    add(kOffer, "OfferDialog", "Dialog", true);
    add(kSecond, "SecondDialog", "Dialog", true);
    add(kThird, "ThirdDialog", "Dialog", true);
    // This form gets a row and a layout but no class below, so requests for it are refused.
    add(kUnbuilt, "Unbuilt", "Dialog", true);
    add(kTorn, "TornDialog", "Dialog", true);
    add(kNextPage, "NextPage", "Dialog", false);
    add(UIFormType::RewardDialog, "Rewards", "Dialog", false);
    add(UIFormType::LoadingUI, "LoadingForm", "Loading", false);
    LoadTable(rows);
    AddAssets(assets, "layouts", "prefab");
    framework::FormClasses& classes = framework::FormClasses::Instance();
    classes.Add<Page>();
    classes.Add<OfferDialog>();
    classes.Add<SecondDialog>();
    classes.Add<ThirdDialog>();
    classes.Add<NextPage>();
    classes.Add<TornDialog>();
    classes.Add<LoadingForm>();
    classes.Add<Rewards>();
    diary.clear();
    for (const EventId id : {EventId::FormOpened, EventId::FormClosed}) {
      // id is captured by value because the listener outlives the loop.
      EventManager::Instance().AddEventListener(id, [id](engine::Args& args) {
        diary.push_back((id == EventId::FormOpened ? "open " : "closed ") + std::to_string(args.Get(0, 0)));
      });
    }
  }
  static std::vector<std::string> Heard() { return std::exchange(diary, {}); }
  // Half a second outlasts the closing motion of 0.12 s, so the diary also shows the waiting form
  // that opens next.
  void Close(int form) {
    UIExtension::CloseUIForm(form);
    Wait(0.5);
  }

  engine::Hands hands_{*app_};
};

TEST_F(FormsTest, ExclusiveFormsOpenOneByOne) {
  EXPECT_TRUE(UIExtension::OpenUIForm(kOffer, {}, true));
  EXPECT_FALSE(UIExtension::OpenUIForm(kSecond, {}, true)) << "waits for a form that is about to open";
  // The fourth argument puts kThird ahead of kSecond, which asked earlier: when the offer closes,
  // "open 4" comes before "open 3".
  EXPECT_FALSE(UIExtension::OpenUIForm(kThird, {}, true, true));
  EXPECT_TRUE(UIExtension::OpenUIForm(kPage, {}, true));
  EXPECT_FALSE(UIExtension::OpenUIForm(kPage)) << "the form is already open";
  Step();
  EXPECT_THAT(Heard(), ElementsAre("open 2", "open 1"));
  Close(kOffer);
  EXPECT_THAT(Heard(), ElementsAre("closed 2", "open 4"));

  UIExtension::OpenUIForm(UIFormType::RewardDialog);
  Step();
  Close(kThird);
  EXPECT_THAT(Heard(), ElementsAre("open 80003", "closed 4")) << "nothing opens above a reward";
  EXPECT_FALSE(UIExtension::OpenUIForm(kOffer, {}, true)) << "new forms wait for the reward, too";
  Close(UIFormType::RewardDialog);
  EXPECT_THAT(Heard(), ElementsAre("closed 80003", "open 3"));

  UIExtension::OpenUIForm(kThird, {}, true);
  // Withdraws the offer that has been waiting since the reward was open. Without this it would
  // open before kThird, which was added after it.
  GameEntry::UI().RemoveCacheUIInfo(kOffer);
  Close(kSecond);
  EXPECT_THAT(Heard(), ElementsAre("closed 3", "open 4"));

  for (const int form : {kOffer, kSecond}) UIExtension::OpenUIForm(form, {}, true);
  Close(kOffer);
  Close(kThird);
  EXPECT_THAT(Heard(), ElementsAre("closed 4", "open 3")) << "the offer was closed while it waited";
}

TEST_F(FormsTest, ExclusiveFormsWaitForFollowUpDialogs) {
  UIExtension::OpenUIForm(kNextPage);
  UIExtension::OpenUIForm(kOffer, {}, true);
  UIExtension::OpenUIForm(kSecond, {}, true);
  Step();
  Close(kOffer);
  EXPECT_THAT(Heard(), ElementsAre("open 7", "open 2", "closed 2", "open 3"))
      << "a page below doesn't keep the dialog waiting";
  Close(kNextPage);
  UIExtension::OpenUIForm(kThird, {}, true);
  // This time the page opens while kSecond is on screen and so lies above it. Closing kSecond is
  // then not enough: kThird waits until the page has closed, too.
  UIExtension::OpenUIForm(kNextPage);
  Close(kSecond);
  EXPECT_THAT(Heard(), ElementsAre("closed 7", "open 7", "closed 3"));
  Close(kNextPage);
  EXPECT_THAT(Heard(), ElementsAre("closed 7", "open 4"));
}

TEST_F(FormsTest, PromisedFormsOpenBeforeExclusiveOnes) {
  FormQueue& queue = FormQueue::Instance();
  for (const int form : {kOffer, kSecond}) UIExtension::OpenUIForm(form, {}, true);
  for (const char* reward : {"first", "second"}) queue.OpenInTurn(UIFormType::RewardDialog, reward);
  // Drops kSecond, which was waiting, so "open 3" never follows. The two rewards promised through
  // OpenInTurn stay, and kThird, requested afterwards, comes behind them.
  GameEntry::UI().ClearCacheUIInfo();
  UIExtension::OpenUIForm(kThird, {}, true);
  Step();
  Close(kOffer);
  EXPECT_THAT(Heard(), ElementsAre("open 2", "open 80003", "closed 2"));
  Close(UIFormType::RewardDialog);
  EXPECT_THAT(Heard(), ElementsAre("closed 80003", "open 80003")) << "the third form still waits";
  Close(UIFormType::RewardDialog);
  EXPECT_THAT(Heard(), ElementsAre("closed 80003", "open 4"));
  EXPECT_FALSE(queue.OpenInTurn(kUnbuilt, {}));
}

TEST_F(FormsTest, AFormRequestedWhileClosingReopens) {
  UIExtension::OpenUIForm(kOffer, "first");
  Step();
  UIExtension::CloseUIForm(kOffer);
  // Two requests made during the closing lead to one reopening, with the data of the later one.
  for (const char* data : {"second", "third"}) UIExtension::OpenUIForm(kOffer, data);
  Wait(0.5);
  EXPECT_THAT(Heard(), ElementsAre("open 2", "fill first", "closed 2", "open 2", "fill third"));
  // The first pass closes the form and asks for it again; the second closes it without asking.
  // Only one "closed 2" may follow.
  for (const bool comesBack : {true, false}) {
    UIExtension::CloseUIForm(kOffer);
    if (comesBack) UIExtension::OpenUIForm(kOffer);
  }
  Wait(0.5);
  EXPECT_THAT(Heard(), ElementsAre("closed 2")) << "closing withdraws the request to open again";
}

TEST_F(FormsTest, ListenersCanOpenAndCloseForms) {
  bool again = true;
  EventManager::Instance().AddEventListener(EventId::FormClosed, [&](engine::Args&) {
    // again lets the form reopen just once; otherwise the two listeners would open and close it
    // forever. The diary's listener is older and runs after this one, yet "closed 2" still
    // precedes "open 2", because the opening is reported later and not within the request.
    if (std::exchange(again, false)) UIExtension::OpenUIForm(kOffer);
  });
  EventManager::Instance().AddEventListener(EventId::FormOpened, [&](engine::Args&) {
    if (!again) UIExtension::CloseUIForm(kOffer);
  });
  UIExtension::OpenUIForm(kOffer);
  Step();
  Close(kOffer);
  Wait(0.5);
  EXPECT_THAT(Heard(), ElementsAre("open 2", "closed 2", "open 2", "closed 2"));
}

TEST_F(FormsTest, FormsThatFailToOpenBlockNoOthers) {
  EXPECT_FALSE(UIExtension::OpenUIForm(kUnbuilt, {}, true));
  // No table row has this id. Neither refused request may leave something behind that keeps the
  // offer from opening.
  EXPECT_FALSE(UIExtension::OpenUIForm(12345, {}, true));
  UIManager::ShowLoading();
  // Closing before a frame has passed cancels the loading screen: it is neither open after two
  // steps nor listed in the diary.
  UIManager::CloseLoading();
  UIExtension::OpenUIForm(kOffer, {}, true);
  Step(2);
  EXPECT_FALSE(UIManager::IsLoading());
  EXPECT_THAT(Heard(), ElementsAre("open 2"));

  UIExtension::OpenUIForm(kUnbuilt, {}, true);
  // kTorn is accepted and waits, then throws when it is built. The queue must go on to kSecond in
  // spite of this.
  UIExtension::OpenUIForm(kTorn, {}, true);
  UIExtension::OpenUIForm(kSecond, {}, true);
  Close(kOffer);
  EXPECT_THAT(Heard(), ElementsAre("closed 2", "open 3"));
  EXPECT_THAT(std::exchange(complaints_, {}), testing::Contains("torn"));
}

TEST_F(FormsTest, AThrowingListenerDoesNotBlockTheQueue) {
  // This throws in the very event that tells of the closed form, while kSecond is still waiting
  // for its turn.
  EventManager::Instance().AddEventListener(EventId::FormClosed,
                                            [](engine::Args&) { throw std::runtime_error("spilt tea"); });
  for (const int form : {kOffer, kSecond}) UIExtension::OpenUIForm(form, {}, true);
  Step();
  Close(kOffer);
  EXPECT_THAT(complaints_, testing::Contains("spilt tea"));
  EXPECT_TRUE(UIExtension::HasUIForm(kSecond));
}

TEST_F(FormsTest, DialogsIgnoreTapsOnceTheyClose) {
  UIExtension::OpenUIForm(kOffer, "cake");
  Step();
  auto& dialog = *UIExtension::GetUIForm<OfferDialog>(kOffer);
  dialog.SetOpenAnimationCall([] { diary.push_back("opened"); });
  EXPECT_THAT(Heard(), ElementsAre("open 2", "fill cake"));
  // The two waits end 0.1 s before and 0.1 s after the end of the opening motion, so the callback
  // must fall between them.
  Wait(BaseDialog::kOpenSeconds - 0.1);
  EXPECT_FALSE(dialog.Opened());
  Wait(0.2);
  EXPECT_THAT(Heard(), ElementsAre("opened"));
  hands_.Tap("BuyButton");
  EXPECT_THAT(Heard(), ElementsAre("buy"));

  // The closing motion takes 0.12 s. An action due after 0.1 s still runs, while one due after 1 s
  // is dropped with the form.
  dialog.DelayAction(0.1f, [] { diary.push_back("soon"); });
  dialog.DelayAction(1, [] { diary.push_back("too late"); });
  dialog.AddEventListener(EventId::CoinsChanged, [](engine::Args&) { diary.push_back("coins"); });
  dialog.Close();
  Step(3);
  // The form is still closing here and hears the event, but it ignores the tap below. The same
  // event after the wait finds no listener, so "coins" appears once.
  EventManager::Instance().NotifyEvent(EventId::CoinsChanged);
  hands_.Tap("BuyButton");
  dialog.Close();
  Wait(1.5);
  EventManager::Instance().NotifyEvent(EventId::CoinsChanged);
  EXPECT_THAT(Heard(), ElementsAre("coins", "soon", "closed 2"));

  // The reference dialog is used again after the reopening, so this relies on the form's object
  // being kept and reused. Its opening callback is kept as well, hence the second "opened".
  UIExtension::OpenUIForm(kOffer);
  Wait(0.5);
  hands_.Tap("BuyButton");
  EXPECT_THAT(Heard(), ElementsAre("open 2", "opened", "buy")) << "the reopened form reacts again";
  EXPECT_EQ(dialog.Object().Find("Body")->Get<engine::Group>()->Alpha(), 1) << "it was faded when it closed";
}

TEST_F(FormsTest, ObjectsOnAPanelShrinkWithIt) {
  const auto scaleOf = [](const char* name) {
    return engine::World::Instance().FindByName(name)->Place().WorldScale().x;
  };
  UIExtension::OpenUIForm(kOffer);
  Wait(0.5);
  // The scale at rest is measured, not assumed to be 1. A few frames into the closing motion, Host
  // must have shrunk to the same scale as the panel it overlaps.
  const float rest = scaleOf("Host");
  UIExtension::CloseUIForm(kOffer);
  Step(4);
  EXPECT_LT(scaleOf("Host"), rest);
  EXPECT_FLOAT_EQ(scaleOf("Host"), scaleOf("Panel"));
}

}  // namespace
}  // namespace game
