#include "engine/anim/LivePictures.h"

#include "engine/anim/person/Person.h"
#include "engine/anim/scenery/Scenery.h"
#include "engine/ui/layout/reading/PictureKinds.h"

namespace engine {

void AddLivePictures() {
  PictureKinds& kinds = PictureKinds::Instance();
  kinds.Add("person", [](SceneObject& object, std::string_view picture) { object.Add<Person>().SetUp(picture); });
  kinds.Add("room", [](SceneObject& object, std::string_view picture) { object.Add<Scenery>().SetUp(picture); });
  kinds.Add("room-front", [](SceneObject& object, std::string_view) { object.Add<SceneryFront>(); });
}

}  // namespace engine
