#include "game/dressup/MixAndMatchSkinBaseManager.h"

#include <algorithm>

#include "engine/anim/person/Skeleton.h"
#include "engine/base/values/Contains.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/DressUpStage.h"
#include "game/dressup/effects/AnimationEvents.h"
#include "game/dressup/effects/GirlParticalPos.h"
#include "game/dressup/figure/DryMachine.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/TaskDataHelper.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

// Returns the face for the chapter's progress. It brightens with the first tasks and stays happy after the last story.
const char* FaceOfChapter() {
  constexpr float kHappy = 0.25f;
  if (User().Model().IsReachAllStroyEnd) return "smile";
  const float done = TaskDataHelper::GetProgress();
  return done == 0 ? "worry" : done < kHappy ? "calm" : "smile";
}

// Returns the task if it dries hair that is still wet. It is dry already if the player only changes the look again.
const DRTaskList* FindDryingTask(int taskId) {
  const auto* task = FindRow<DRTaskList>(taskId);
  const bool dries = task && task->DryMachinePrefabID > 0;
  return dries && !WholeLook::ShowsTask(User().Model().CurrentCharacter, *task) ? task : nullptr;
}

// Returns nullptr if there is no such machine or it has no animation.
DryMachine* StartDryer(const DRTaskList& task) {
  auto* dryer = dynamic_cast<DryMachine*>(&PrefabPoolManager::Instance().SpawnObj(task.DryMachinePrefabID));
  const CameraManager* camera = CameraManager::Find();
  if (!dryer || !camera) return nullptr;
  if (!dryer->Begin(*DressUpStage::Effects(), camera->ToWorld(task.DryMachinePos), task.TaskSound)) return nullptr;
  dryer->ChangeSkinPath(task.DryMachineSkinPath);
  return dryer;
}

// Returns where the effects of the whole character play, in the units of the camera.
engine::Vec3 PlaceOfWhole(int characterId, bool isStart, bool isGirl) {
  constexpr engine::Vec3 kGirlStart{-1.6f, -1.19f, 0}, kGirlEnd{-1.6f, 4, 0};
  if (isGirl) return isStart ? kGirlStart : kGirlEnd;
  const auto& person = RequireRow<DRCharacters>(characterId);
  return isStart ? person.StarParticlePos : person.EndParticlePos;
}

}  // namespace

void MixAndMatchSkinBaseManager::OnInit() {
  const DRCharacters* person = FindRow<DRCharacters>([this](auto& row) { return row.PrefabID == AssetId(); });
  if (person) characterID_ = person->Id;
  figure_ = DressedFigure::Make(Object(), path_);
  if (auto* skeleton = Object().Get<engine::Skeleton>()) {
    skeleton->EventReached.Add(engine::On<&MixAndMatchSkinBaseManager::SpineEventHandle>(this));
  }
}

void MixAndMatchSkinBaseManager::OnDisabled() {
  onSaved_ = {};
  RemoveDryer();
}

void MixAndMatchSkinBaseManager::OnSpawn() {
  DressUpStage::Enter(*this);
  ResetLastSkins();
}

// ---- looks

void MixAndMatchSkinBaseManager::Draw(const CharacterModel& look, const std::string& piece,
                                      const std::vector<std::string>& tools) {
  std::vector<std::string> skins = WholeLook::SkinsOf(look);
  skins.insert(skins.end(), tools.begin(), tools.end());
  figure_->Wear(skins, piece);
}

void MixAndMatchSkinBaseManager::RedrawWithCharacterModel(const CharacterModel& look, const std::string& piece) {
  triedOn_.reset();
  look_ = look;
  Draw(look_, piece);
}

CharacterModel MixAndMatchSkinBaseManager::SavedLook() const {
  if (WardrobeLook::Has(characterID_)) return WardrobeLook::Of(characterID_).Model();
  return WholeLook::Of(User().LookOf(characterID_));
}

void MixAndMatchSkinBaseManager::ResetLastSkins() {
  RedrawWithCharacterModel(SavedLook());
  figure_->SetFace(WardrobeLook::Has(characterID_) ? "smile" : FaceOfChapter());
}

void MixAndMatchSkinBaseManager::ShowDefaultSkin() {
  RedrawWithCharacterModel(WholeLook::Of({.characID = characterID_}, true));
  figure_->SetFace("worry");
}

bool MixAndMatchSkinBaseManager::HasSkinPath(const std::string& skinPath) const {
  const std::vector<std::string> skins = WholeLook::SkinsOf(look_);
  return engine::Contains(skins, skinPath);
}

const DRSkinList* MixAndMatchSkinBaseManager::GetMixResultDressSkin(const DRTaskList& task) const {
  for (const int id : task.SkinsArr) {
    const auto* skin = FindRow<DRSkinList>(id);
    int steps = 0, worn = 0;
    for (int i = 0; skin && i < skin->AssistIdCount(); ++i) {
      const auto* step = FindRow<DRSkinList>(skin->GetAssistIdAt(i));
      steps += step != nullptr;
      worn += step && HasSkinPath(step->SkinPath);
    }
    if (steps > 0 && worn == steps) return skin;
  }
  return nullptr;
}

// ---- trying on

// These shoes are drawn for trousers.
bool MixAndMatchSkinBaseManager::HidesShoes(const SkinSlot& slot) const {
  constexpr int kPerson = 9, kChapter = 46;
  const DressUpLevelConfigModel* chapter = DressUpManager::Instance().CurrentConfigModel();
  return characterID_ == kPerson && chapter && chapter->sectionId == kChapter &&
         slot == SkinSlot{ChangeSectionType::DressUp, DressUpTypeDress};
}

void MixAndMatchSkinBaseManager::Put(const SlotRule& rule, const std::vector<std::string>& skinPaths) {
  for (const SkinSlot& off : rule.takesOff) {
    if (rule.isForGood) WholeLook::RemoveForGood(look_, off);
    look_.SetSkin(off.section, off.type, "");
  }
  if (rule.isForGood) return;
  if (rule.slot == SkinSlot{ChangeSectionType::MakeUp, MakeUpTypeApplyWashFaceAndRemoveMakeUp}) {
    // Neither does the make-up of earlier chapters come back
    for (const int type : {MakeUpTypeLipsticks, MakeUpTypeEyeBrows, MakeUpTypeEyeShadow}) {
      look_.needRemoveUnderTakeMakeUpType.push_back(type);
    }
  }
  if (HidesShoes(rule.slot)) look_.needRemoveSkins.push_back("shoes/shoes1-01");
  for (size_t i = 0; i < skinPaths.size(); ++i) {
    if (i > 0 && i >= rule.keptIn.size()) break;
    const SkinSlot& slot = rule.keptIn.empty() ? rule.slot : rule.keptIn[i];
    look_.SetSkin(slot.section, slot.type, IsNone(skinPaths[i]) ? "" : skinPaths[i]);
    std::erase(look_.needRemoveSkins, skinPaths[i]);
  }
}

// Uses a face with open eyes, so that all of the make-up can be seen.
void MixAndMatchSkinBaseManager::ShowTriedOn(const DRSkinList& skin, const std::string& piece) {
  triedOn_ = skin;
  Draw(look_, IsNone(piece) ? "" : piece);
  figure_->SetFace("smile");
}

void MixAndMatchSkinBaseManager::SingleChangeSkin(const DRSkinList& skin) {
  look_ = SavedLook();
  Put(SlotRules::Find(SlotOf(skin)), {skin.SkinPath});
  if (!IsNone(skin.RemoveSkinPath)) look_.needRemoveSkins.push_back(skin.RemoveSkinPath);
  ShowTriedOn(skin, skin.SkinPath);
}

// Takes off everything else in that section first, except for the hair, so that nothing of an earlier look remains.
void MixAndMatchSkinBaseManager::MultiChangeSkin(const DRSkinList& set) {
  look_ = SavedLook();
  const bool isFace = set.SceneType == static_cast<int>(ChangeSectionType::MakeUp);
  const std::string hair = look_.Skin(ChangeSectionType::MakeUp, MakeUpTypeHair);
  look_.ClearSection(isFace ? ChangeSectionType::MakeUp : ChangeSectionType::DressUp, true);
  look_.SetSkin(ChangeSectionType::MakeUp, MakeUpTypeHair, hair);
  piecesOfSet_.clear();
  for (const int id : set.MultiSkins) {
    const auto* skin = FindRow<DRSkinList>(id);
    if (!skin) continue;
    const CharacterModel before = WholeLook::Of(look_);
    Put(SlotRules::Find(SlotOf(*skin)), {skin->SkinPath});
    piecesOfSet_.push_back({.before = before,
                            .after = WholeLook::Of(look_),
                            .slot = SlotOf(*skin),
                            .piece = skin->SkinPath,
                            .animation = skin->SkinAnimationName,
                            .tools = {skin->AnimationSkinPath}});
  }
  look_ = WholeLook::Of(std::move(look_));
  ShowTriedOn(set, piecesOfSet_.empty() ? "" : piecesOfSet_.back().piece);
  Sparkle({ChangeSectionType::DressUp, DressUpTypeDress}, ParticlesManager::Stage::End);
  EventManager::Instance().NotifyEvent(EventId::SkinsChanged);
}

// ---- changes that stay

bool MixAndMatchSkinBaseManager::ShouldPlayMakeUpAnimation() const {
  return triedOn_ && triedOn_->IsMultiSkin &&
         std::any_of(piecesOfSet_.begin(), piecesOfSet_.end(),
                     [](const Transition& piece) { return !IsNone(piece.animation); });
}

void MixAndMatchSkinBaseManager::ConfirmSkin(int taskId, Done done) {
  Finish();
  if (!triedOn_) return done ? done() : void();
  if (ShouldPlayMakeUpAnimation()) return SaveAndShow(std::exchange(piecesOfSet_, {}), std::move(done));
  if (const DRTaskList* wet = FindDryingTask(taskId)) {
    return SaveAndShow({{.before = SavedLook(),
                         .after = look_,
                         .slot = SlotOf(*triedOn_),
                         .taskId = taskId,
                         .piece = triedOn_->SkinPath,
                         .animation = wet->AnimationName,
                         .dries = wet}},
                       std::move(done));
  }
  SaveAndShow({{.before = triedOn_->ConfirmSkinAfterAnimation ? SavedLook() : look_,
                .after = look_,
                .slot = SlotOf(*triedOn_),
                .taskId = taskId,
                .animation = triedOn_->SkinAnimationName,
                .tools = {triedOn_->AnimationSkinPath}}},
              std::move(done));
}

void MixAndMatchSkinBaseManager::ChangeSkin(const DRTaskList& task, const std::vector<std::string>& skinPaths,
                                            Done done) {
  Finish();
  const SlotRule rule = SlotRules::Find(SlotOf(task));
  // What has been seen on its hanger is on at once: a bounce would begin in the old clothes
  const bool comesOnWithBounce = !skinPaths.empty() && task.TaskType != TaskTypeHangFinish;
  Transition transition{.before = look_,
                        .slot = rule.slot,
                        .taskId = task.Id,
                        .piece = comesOnWithBounce ? skinPaths.front() : "",
                        .animation = task.AnimationName,
                        .tools = {task.AnimationSkinPath, task.AnimationSkinPath2, task.AnimationSkinPath3},
                        .isLast = task.TaskType == TaskTypeRoomFinish,
                        .dries = task.DryMachinePrefabID > 0 ? &task : nullptr};
  Put(rule, skinPaths);
  transition.after = look_;
  SaveAndShow({std::move(transition)}, std::move(done));
}

void MixAndMatchSkinBaseManager::PutOn(const SkinSlot& slot, const std::string& skin) {
  Finish();
  Put(SlotRules::Find(slot), {skin});
  User().SaveLook(look_);
  Draw(look_);
}

// Saves the change before showing it, so that it counts even if the player leaves in the middle. If the character isn't
// visible, there is no animation.
void MixAndMatchSkinBaseManager::SaveAndShow(std::vector<Transition> transitions, Done done) {
  triedOn_.reset();
  User().SaveLook(look_);
  onSaved_ = std::move(done);
  acting_ = Object().ActiveInTree() ? Start(PerformAll(std::move(transitions))) : engine::RoutineHandle();
  if (!acting_) Finish();
}

engine::Routine MixAndMatchSkinBaseManager::PerformAll(std::vector<Transition> transitions) {
  for (const Transition& transition : transitions) co_await Perform(transition);
  Finish();
}

// Plays the animation in that look, with its tools. It never begins in the middle of a blink. This returns shortly
// before it ends, so that the next look is on by then: an animation may have hidden the old one.
engine::Routine MixAndMatchSkinBaseManager::Play(const Transition& transition, const CharacterModel& look) {
  constexpr float kEarly = 0.05f;
  if (IsNone(transition.animation)) co_return;
  co_await engine::Until([this] { return !figure_->IsEyeClose(); });
  std::vector<std::string> tools = transition.tools;
  std::erase_if(tools, IsNone);
  Draw(look, "", tools);
  co_await engine::Seconds(figure_->Play(transition.animation) - kEarly);
}

engine::Routine MixAndMatchSkinBaseManager::UseTools(const Transition& transition) {
  if (transition.piece.empty()) co_return;
  for (const ToolStep& step : ToolSteps(transition.slot)) {
    ParticlesManager::Play(step.effect, ParticlesManager::Stage::Start,
                           {figure_->PlacesOf(step.spot, transition.piece)[step.place]});
    if (step.seconds == 0) continue;
    co_await engine::Seconds(step.seconds);
    ParticlesManager::Stop(step.effect);
  }
}

engine::Routine MixAndMatchSkinBaseManager::Perform(const Transition& transition) {
  constexpr SkinSlot kWashedFace{ChangeSectionType::MakeUp, MakeUpTypeWashFace},
      kEyeShadow{ChangeSectionType::MakeUp, MakeUpTypeEyeShadow};
  const float viewingSeconds = transition.slot == kWashedFace ? 1.5f : 0.5f;
  co_await UseTools(transition);
  dryer_ = transition.dries ? StartDryer(*transition.dries) : nullptr;
  if (dryer_) {
    Draw(transition.before);
    figure_->Play(transition.animation);
    ParticlesManager::Play(DressEffect::BlowHair, ParticlesManager::Stage::Start,
                           figure_->PlacesOf(DressSpot::Hair, transition.piece));
    co_await engine::Until([this] { return !dryer_ || !dryer_->Object().Active(); });
    RemoveDryer();
    SoundExtension::PlaySound(UiSounds::Done);
  } else if (!transition.isLast) {
    co_await Play(transition, transition.before);
  }
  for (const ToolStep& step : ToolSteps(transition.slot)) ParticlesManager::Stop(step.effect);
  Draw(transition.after, transition.piece);
  if (transition.isLast) {
    co_await Play(transition, transition.after);
    Sparkle(transition.slot, ParticlesManager::Stage::End, transition.taskId);
    co_return;
  }
  const bool isEyeShadow = transition.slot == kEyeShadow;
  figure_->SetFace(isEyeShadow ? "smile" : "laugh");  // laughing eyes show no lids
  Sparkle(transition.slot, ParticlesManager::Stage::End, transition.taskId);
  co_await engine::Seconds(isEyeShadow ? figure_->Play("wink_eyeshadow") : viewingSeconds);
}

void MixAndMatchSkinBaseManager::RemoveDryer() {
  if (!dryer_) return;
  PrefabPoolManager::Instance().DespawnObj(*std::exchange(dryer_, {}));
  ParticlesManager::Stop(DressEffect::BlowHair);
}

void MixAndMatchSkinBaseManager::Finish() {
  acting_.Stop();
  RemoveDryer();
  if (!onSaved_) return;
  Draw(look_);
  const Done done = std::exchange(onSaved_, {});
  done();
}

// ---- sparkles

void MixAndMatchSkinBaseManager::Sparkle(const SkinSlot& slot, ParticlesManager::Stage stage, int taskId) const {
  const SlotRule rule = SlotRules::Find(slot);
  const bool isStart = stage == ParticlesManager::Stage::Start;
  const DressEffect effect = isStart ? rule.mark.start : rule.mark.end;
  std::vector<engine::Vec3> given = GirlParticalPos::PlacesOf(slot, taskId, characterID_);
  if (effect == DressEffect::Person) given = {PlaceOfWhole(characterID_, isStart, GirlParticalPos::IsGirl(taskId))};
  std::vector<engine::Vec2> places;
  if (const CameraManager* camera = CameraManager::Find()) {
    for (const engine::Vec3& place : given) places.push_back(camera->ToWorld(place));
  }
  if (places.empty()) {
    places = figure_->PlacesOf(rule.mark.spot, look_.Skin(rule.Kept().section, rule.Kept().type));
  }
  ParticlesManager::Play(effect, stage, places);
  if (!isStart) ParticlesManager::Play(rule.mark.alsoAtEnd, stage, places);
}

void MixAndMatchSkinBaseManager::SpineEventHandle(const std::string& name) {
  if (name == "SwitchBody") return Draw(look_);
  const AnimationEvent event = AnimationEvent::Find(name);
  if (!event.starts) return ParticlesManager::Stop(event.effect);
  ParticlesManager::Play(event.effect, ParticlesManager::Stage::Start, figure_->PlacesOf(event.spot, ""));
}

void MixAndMatchSkinBaseManager::FlyToTask(const SkinSlot& slot, Done done) const {
  using enum ParticlesManager::TaskCompleteType;
  const DressSpot spot = SlotRules::Find(slot).mark.spot;
  const bool isHead = spot == DressSpot::Hair || spot == DressSpot::Face || spot == DressSpot::Eyes;
  ParticlesManager::PlayFlyTaskParticle(spot == DressSpot::Centre ? Whole
                                        : isHead                  ? Face
                                                                  : Normal,
                                        figure_->PlacesOf(spot, look_.Skin(slot.section, slot.type)).front(),
                                        std::move(done));
}

}  // namespace game
