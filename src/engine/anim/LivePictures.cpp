#include "engine/anim/LivePictures.h"

#include "engine/anim/person/Person.h"
#include "engine/anim/scenery/Scenery.h"
#include "engine/film/Film.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/reading/PictureKinds.h"

namespace engine {

void RegisterLivePictures() {
  PictureKinds& kinds = PictureKinds::Instance();
  kinds.Add("person", [](SceneObject& object, std::string_view picture) { object.Add<Person>().SetUp(picture); });
  kinds.Add("room", [](SceneObject& object, std::string_view picture) { object.Add<Scenery>().SetUp(picture); });
  kinds.Add("room-front", [](SceneObject& object, std::string_view) { object.Add<SceneryFront>(); });
  kinds.Add("film", [](SceneObject& object, std::string_view) { object.Add<Film>(); });
}

Graphic* ShowPicture(SceneObject& object, std::string_view picture) {
  Graphic* shown = object.Get<Graphic>();
  const std::string_view kind = picture.substr(0, picture.find('/'));
  const PictureKinds::Maker* maker = PictureKinds::Instance().Find(kind);
  if (Person* person = dynamic_cast<Person*>(shown); person && kind == "person") {
    person->SetUp(picture);
    return person;
  }
  if (Image* image = dynamic_cast<Image*>(shown); image && !maker) {
    image->SetPicture(picture);
    return image->Sprite() ? image : nullptr;
  }
  const Colour colour = shown ? shown->Colour() : kWhite;
  const bool catches = !shown || shown->Catches();
  if (shown) shown->Remove();
  if (maker) {
    (*maker)(object, picture.substr(kind.size() + 1));
  } else {
    Image& image = object.Add<Image>(picture);
    image.SetKeepAspect(true);
    image.SetShadow(picture != kind);  // pieces of the kit have no folder in their names, and bring their own
  }
  shown = object.Get<Graphic>();
  shown->SetColour(colour);
  shown->SetCatchesPointer(catches);
  return picture.empty() ? nullptr : shown;
}

}  // namespace engine
