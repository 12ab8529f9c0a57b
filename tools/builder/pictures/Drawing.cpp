#include "builder/pictures/Drawing.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <cstdio>
#include <set>

#include "builder/Content.h"
#include "builder/pictures/Markup.h"

namespace builder {

namespace {

struct ObjectDeleter {
  void operator()(gpointer object) const { g_object_unref(object); }
};
using Handle = std::unique_ptr<RsvgHandle, ObjectDeleter>;

// Parses messages such as "... on line 3 column 24 of data: Premature end of data".
DrawingError ToDrawingError(GError* error) {
  const std::string message = error->message;
  g_error_free(error);
  int line = 0, column = 0;
  const size_t index = message.find("on line "), reason = message.find("of data: ");
  if (index == std::string::npos || reason == std::string::npos) return {0, 0, message};
  std::sscanf(message.c_str() + index, "on line %d column %d", &line, &column);
  return {line, column, message.substr(reason + 9)};
}

DrawingError Missing(const std::string& svg, std::string_view name, const std::string& what) {
  const Place place = PlaceOf(svg, static_cast<size_t>(name.data() - svg.data()));
  return {place.line, place.column, "there is no " + what + " \"" + std::string(name) + "\""};
}

// Throws if the drawing refers to something that is not in it. librsvg would silently leave that out.
void CheckReferences(const std::string& svg) {
  constexpr std::string_view kId = " id=\"", kLink = "href=\"";
  const std::string_view text = svg;
  const auto valueAt = [&](size_t start) { return text.substr(start, text.find('"', start) - start); };
  std::set<std::string_view> ids;
  for (size_t at = text.find(kId); at != text.npos; at = text.find(kId, at + 1)) ids.insert(valueAt(at + kId.size()));
  for (const std::string_view id : References(text)) {
    if (!ids.contains(id)) throw Missing(svg, id, "definition");
  }
  for (size_t at = text.find(kLink); at != text.npos; at = text.find(kLink, at + 1)) {
    const std::string_view link = valueAt(at + kLink.size());
    if (!link.starts_with('#') && !link.starts_with("data:")) throw Missing(svg, link, "picture");
  }
}

Handle Read(const std::string& svg) {
  CheckReferences(svg);
  GInputStream* stream = g_memory_input_stream_new_from_data(svg.data(), static_cast<gssize>(svg.size()), nullptr);
  GError* error = nullptr;
  Handle handle(rsvg_handle_new_from_stream_sync(stream, nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error));
  g_object_unref(stream);
  if (!handle) throw ToDrawingError(error);
  return handle;
}

Area AreaOf(const Crop& crop, const Area& whole, double scale) {
  return {whole.x + crop.x / scale, whole.y + crop.y / scale, crop.width / scale, crop.height / scale};
}

// Returns `inner` with some spare units around it, but within `outer`, and aligned to whole pixels of the final scale.
Area Widened(const Area& inner, double spare, const Area& outer, double scale) {
  const auto down = [&](double from, double start) {
    return start + std::max(0.0, std::floor((from - spare - start) * scale) / scale);
  };
  const double x = down(inner.x, outer.x), y = down(inner.y, outer.y);
  const double right = std::min(inner.x + inner.w + spare, outer.x + outer.w);
  const double bottom = std::min(inner.y + inner.h + spare, outer.y + outer.h);
  return {x, y, std::ceil((right - x) * scale) / scale, std::ceil((bottom - y) * scale) / scale};
}

}  // namespace

Image Draw(const std::string& svg, const Area& view, Pixels scale, uint32_t ground) {
  const Handle handle = Read(svg);
  Image image(std::max(1, static_cast<int>(std::lround(view.w * scale.x))),
              std::max(1, static_cast<int>(std::lround(view.h * scale.y))));
  std::fill(image.pixels.begin(), image.pixels.end(), ground);
  const Canvas canvas = CanvasOf(image);
  cairo_scale(canvas.get(), scale.x, scale.y);
  const RsvgRectangle viewport{0, 0, view.w, view.h};
  GError* error = nullptr;
  if (!rsvg_handle_render_document(handle.get(), canvas.get(), &viewport, &error)) throw ToDrawingError(error);
  return image;
}

std::string Compose(const Area& view, std::string_view shapes) {
  char head[256];
  std::snprintf(head, sizeof head,
                "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" "
                "viewBox=\"%.9g %.9g %.9g %.9g\" width=\"%.9g\" height=\"%.9g\">",
                view.x, view.y, view.w, view.h, view.w, view.h);
  return std::string(head).append(shapes).append("</svg>");
}

Trimmed DrawTrimmed(const std::string& shapes, const Area& most, double scale, uint32_t ground) {
  // A small sketch first shows where there is anything, because drawing on a large canvas is slow, especially with
  // filters.
  constexpr double kSketch = 0.1;
  const Crop rough = Content(Draw(Compose(most, shapes), most, {kSketch, kSketch}, ground), ground);
  if (rough.width == 0) return {Image(1, 1), {}};
  const Area part = Widened(AreaOf(rough, most, kSketch), 1 / kSketch, most, scale);
  const Image image = Draw(Compose(part, shapes), part, {scale, scale}, ground);
  const Crop exact = Content(image, ground);
  return exact.width == 0 ? Trimmed{Image(1, 1), {}} : Trimmed{Cut(image, exact), AreaOf(exact, part, scale)};
}

}  // namespace builder
