/*
 * Turns centre lines with widths into filled SVG outlines. A path text is read into cubic curves,
 * these are sampled, and each sample is moved to both sides by half the width at that place; the
 * two sides then form one closed path. Plait writes finished lobes, but its strands carry only a
 * centre line and widths, so its result has to go through Inked before they show. Inked finds such
 * paths in a whole drawing and calls Stroke for each.
 */
#include "builder/persons/Ink.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <optional>
#include <vector>

namespace builder {

namespace {

struct Point {
  double x = 0, y = 0;
  friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
  friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
  friend Point operator*(Point a, double k) { return {a.x * k, a.y * k}; }
};

// A cubic piece of a path: start, two handles, end.
using Curve = std::array<Point, 4>;

// Steps over one character wherever no number starts, so spaces, commas and letters all act as
// separators: "10-5,x2" gives 10, -5 and 2.
std::vector<double> Numbers(std::string_view text) {
  std::vector<double> numbers;
  const char* at = text.data();
  const char* const end = at + text.size();
  while (at < end) {
    double number = 0;
    const auto [after, error] = std::from_chars(at, end, number);
    if (error == std::errc()) numbers.push_back(number);
    at = error == std::errc() ? after : at + 1;
  }
  return numbers;
}

Point Between(Point a, Point b, double part) {
  return a + (b - a) * part;
}

// How many points one repeat of a command takes; M and L use the default.
size_t PointsOf(char command) {
  switch (command) {
    case 'C':
      return 3;
    case 'S':
    case 'Q':
      return 2;
    default:
      return 1;
  }
}

// Carries the pen position and the last handle from one command to the next, because relative
// letters and S depend on them. Read moves the curves out, so a reader serves one path.
class PathReader {
 public:
  std::vector<Curve> Read(std::string_view path) {
    constexpr std::string_view kCommands = "MLCSQmlcsq";
    for (size_t at = path.find_first_of(kCommands); at != std::string_view::npos;) {
      const size_t next = path.find_first_of(kCommands, at + 1);
      Command(path[at], Numbers(path.substr(at + 1, next == std::string_view::npos ? next : next - at - 1)));
      at = next;
    }
    return std::move(curves_);
  }

 private:
  void Command(char letter, const std::vector<double>& numbers) {
    const char command = static_cast<char>(std::toupper(letter));
    const size_t count = PointsOf(command);
    // One letter can be followed by several groups: C with 12 numbers gives two curves. Numbers
    // that do not fill a whole group are dropped.
    for (size_t i = 0; i + count * 2 <= numbers.size(); i += count * 2) {
      std::array<Point, 3> points{};
      for (size_t k = 0; k < count; ++k) {
        // A small letter counts from the pen. Add moves the pen after each group, so the next
        // group is relative to the end of the one before, while all points within a group share
        // one origin.
        points[k] = Point{numbers[i + k * 2], numbers[i + k * 2 + 1]} + (letter == command ? Point{} : position_);
      }
      // Only the first pair after M moves the pen. Further pairs draw lines, as SVG defines it.
      if (command == 'M' && i == 0) {
        position_ = points[0];
        handle_.reset();
      } else {
        Add(CurveOf(command, points));
      }
    }
  }

  // Brings every command into the one cubic form. S mirrors the last handle at the pen: with the
  // pen at (10, 0) and the handle at (8, 2) it starts with (12, -2). The handles of Q lie two
  // thirds of the way from each end to its control point, which gives exactly the same curve. A
  // line gets handles at its thirds, so that t moves evenly along it.
  Curve CurveOf(char command, const std::array<Point, 3>& p) const {
    switch (command) {
      case 'C':
        return {position_, p[0], p[1], p[2]};
      case 'S':
        return {position_, handle_ ? position_ * 2 - *handle_ : position_, p[0], p[1]};
      case 'Q':
        return {position_, Between(position_, p[0], 2.0 / 3), Between(p[1], p[0], 2.0 / 3), p[1]};
      default:
        return {position_, Between(position_, p[0], 1.0 / 3), Between(position_, p[0], 2.0 / 3), p[0]};
    }
  }

  void Add(const Curve& curve) {
    curves_.push_back(curve);
    position_ = curve[3];
    handle_ = curve[2];
  }

  std::vector<Curve> curves_;
  Point position_;
  std::optional<Point> handle_;
};

Point At(const Curve& c, double t) {
  const double u = 1 - t;
  return c[0] * (u * u * u) + c[1] * (3 * u * u * t) + c[2] * (3 * u * t * t) + c[3] * (t * t * t);
}

// The derivative vanishes at an end whose handle lies on it, so the chord from start to end serves
// as the direction there.
Point DirectionAt(const Curve& c, double t) {
  const double u = 1 - t;
  const Point v = (c[1] - c[0]) * (3 * u * u) + (c[2] - c[1]) * (6 * u * t) + (c[3] - c[2]) * (3 * t * t);
  return std::hypot(v.x, v.y) < 1e-6 ? c[3] - c[0] : v;
}

// Interpolates smoothly between evenly spaced widths. `part` goes from 0 to 1.
double WidthAt(const std::vector<double>& widths, double part) {
  if (widths.size() == 1) return widths[0];
  const double place = part * static_cast<double>(widths.size() - 1);
  const int last = static_cast<int>(widths.size()) - 1;
  // At part = 1 the place is the last width itself, which has no interval after it; the limit
  // keeps the last interval with t = 1. Widths 0, 4, 0 at part 0.25 give place 0.5, so i = 0, t =
  // 0.5 and a width of 2.25.
  const int i = std::min(static_cast<int>(place), last - 1);
  const double t = place - i, t2 = t * t, t3 = t2 * t;
  // Beyond the ends the outermost width is repeated, so the slopes at the first and last width
  // need no special case.
  const auto w = [&](int k) { return widths[static_cast<size_t>(std::clamp(k, 0, last))]; };
  const double m1 = (w(i + 1) - w(i - 1)) / 2, m2 = (w(i + 2) - w(i)) / 2;
  const double width =
      (2 * t3 - 3 * t2 + 1) * w(i) + (t3 - 2 * t2 + t) * m1 + (3 * t2 - 2 * t3) * w(i + 1) + (t3 - t2) * m2;
  // The cubic can dip below zero beside a steep rise, and a negative width would swap the two
  // sides of a stroke.
  return std::max(width, 0.0);
}

std::string Command(char letter, std::initializer_list<Point> points) {
  std::string text;
  char buffer[64];
  for (const Point& p : points) {
    std::snprintf(buffer, sizeof buffer, "%c%.1f %.1f", text.empty() ? letter : ' ', p.x, p.y);
    text += buffer;
  }
  return text;
}

// Continues from a pen that already stands on the first point and writes only C commands. Each
// handle is a sixth of the step between the two neighbours of its point, so pieces meet without a
// corner. The list must not be empty, or size() - 1 wraps around.
std::string SmoothThrough(const std::vector<Point>& points) {
  std::string path;
  const size_t last = points.size() - 1;
  for (size_t i = 0; i < last; ++i) {
    const Point before = points[i > 0 ? i - 1 : 0], after = points[std::min(i + 2, last)];
    const Point from = points[i], to = points[i + 1];
    path += Command('C', {from + (to - before) * (1.0 / 6), to - (after - from) * (1.0 / 6), to});
  }
  return path;
}

// The pen stands on one side of the stroke's end and `to` lies on the other, one full width away,
// so the arc is a half circle. Very thin ends get a straight line.
std::string RoundEnd(double radius, Point to) {
  if (radius <= 0.3) return Command('L', {to});
  char arc[64];
  std::snprintf(arc, sizeof arc, "A%.1f %.1f 0 0 0 %.1f %.1f", radius, radius, to.x, to.y);
  return arc;
}

// The name must include the leading space, the equals sign and the opening quote, because the
// value is taken from right behind it up to the next quote.
std::string_view AttributeOf(std::string_view tag, std::string_view name) {
  const size_t start = tag.find(name);
  if (start == std::string_view::npos) return {};
  const std::string_view value = tag.substr(start + name.size());
  return value.substr(0, value.find('"'));
}

}  // namespace

std::string Stroke(std::string_view line, std::string_view widthText) {
  const std::vector<Curve> curves = PathReader().Read(line);
  const std::vector<double> widths = Numbers(widthText);
  if (curves.empty() || widths.empty()) return "";
  std::vector<Point> left, right;
  // A path of a single curve gets more samples, since no other curve adds points to its outline.
  const int steps = curves.size() > 1 ? 5 : 7;
  for (size_t k = 0; k < curves.size(); ++k) {
    // A joint is sampled once, as the end of the earlier curve; sampling it again as the next
    // start would double the point.
    for (int j = k == 0 ? 0 : 1; j <= steps; ++j) {
      const double t = static_cast<double>(j) / steps;
      const Point middle = At(curves[k], t), along = DirectionAt(curves[k], t);
      // Each curve takes an equal share of the widths, whatever its length: the middle of the
      // second of two curves is at 0.75.
      const double half = WidthAt(widths, (static_cast<double>(k) + t) / static_cast<double>(curves.size())) / 2;
      const double length = std::hypot(along.x, along.y);
      // Without a direction the point stays on the centre line, which avoids a division by zero.
      const Point aside = Point{-along.y, along.x} * (length > 0 ? half / length : 0);
      left.push_back(middle + aside);
      right.push_back(middle - aside);
    }
  }
  // The outline runs along the left side, around the end and back along the right one, so the
  // right side has to be reversed before the path is put together. After this, right[0] lies at
  // the end of the line.
  std::reverse(right.begin(), right.end());
  const double beginning = widths.front() / 2;
  return Command('M', {left[0]}) + SmoothThrough(left) + RoundEnd(widths.back() / 2, right[0]) + SmoothThrough(right) +
         (beginning > 0.3 ? RoundEnd(beginning, left[0]) : "") + "Z";
}

std::string Plait(std::string_view line, std::string_view widthText, int lobes) {
  const std::vector<Curve> curves = PathReader().Read(line);
  const std::vector<double> widths = Numbers(widthText);
  if (curves.empty() || widths.empty()) return "";
  const double first = widths.front();
  struct Place {
    Point middle, along, aside;
    // Goes to one side by a share of half the width, and on by a share of the first width.
    Point At(double side, double on = 0) const { return middle + aside * side + along * on; }
  };
  // Places are counted in lobes along the whole line and clamped to its ends. With 8 lobes on 2
  // curves, lobe 5 is part 0.625, which is 1.25 curves: k = 1 and t = 0.25.
  const auto placeAt = [&](double lobe, double side) {
    const double part = std::clamp(lobe / lobes, 0.0, 1.0), all = part * static_cast<double>(curves.size());
    // At the very end the whole number equals the count of curves, so the limit picks the last
    // curve with t = 1.
    const size_t k = std::min(static_cast<size_t>(all), curves.size() - 1);
    const double t = all - static_cast<double>(k);
    const Point direction = DirectionAt(curves[k], t), along = direction * (1 / std::hypot(direction.x, direction.y));
    return Place{At(curves[k], t), along * first, Point{-along.y, along.x} * (side * WidthAt(widths, part) / 2)};
  };
  std::string shapes;
  for (int i = lobes; i >= 0; --i) {  // upper lobes lie on lower ones
    // Odd lobes swing to one side and even ones to the other. Each reaches from 0.7 before its
    // number to 1.25 after it, so neighbours overlap.
    const double side = i % 2 ? 1 : -1;
    const Place a = placeAt(i - 0.7, side), b = placeAt(i + 0.1, side), c = placeAt(i + 1.25, side);
    shapes += "<path d=\"" + Command('M', {a.At(-0.3)}) +
              Command('C', {a.At(0.55, -0.08), b.At(1.12, -0.16), b.At(1.04, 0.1)}) +
              Command('C', {b.At(0.98, 0.34), c.At(0.42, -0.06), c.At(-0.28)}) +
              Command('C', {b.At(-0.36, 0.26), a.At(-0.52, 0.22), a.At(-0.3)}) + "Z\" fill=\"url(#braidFill)\"/>\n";
    // The strand is widest in its middle and runs out to 0 at both ends: a width of 0.07 with a
    // first width of 20 becomes "0 1.4 0". Its colours are marks, which Filled has to replace.
    const auto strand = [&](double from, double over, double to, double width, const char* look) {
      char widthOfStrand[32];
      std::snprintf(widthOfStrand, sizeof widthOfStrand, "0 %.1f 0", width * first);
      shapes += "<path data-ink=\"" + Command('M', {a.At(from, 0.06)}) +
                Command('C', {b.At(over, -0.04), b.At(over, 0.2), c.At(to, -0.04)}) + "\" data-w=\"" + widthOfStrand +
                "\" " + look + "/>\n";
    };
    strand(0.28, 0.86, 0.12, 0.07, "fill=\"$hairLight\" opacity=\"0.75\"");
    strand(0, 0.5, -0.08, 0.07, "fill=\"$hairShade\" opacity=\"0.7\"");
    strand(-0.18, 0.16, -0.2, 0.05, "fill=\"$hairLight\" opacity=\"0.45\"");
  }
  return shapes;
}

std::string Inked(const std::string& svg) {
  constexpr std::string_view kPath = "<path", kInk = " data-ink=\"";
  const std::string_view text = svg;
  std::string inked;
  size_t copied = 0;
  for (size_t ink = text.find(kInk); ink != std::string_view::npos; ink = text.find(kInk, ink + 1)) {
    const size_t start = text.rfind('<', ink), end = text.find('>', ink);
    // Matches outside a path tag, or in a tag that is never closed, are left as they are.
    if (end == std::string_view::npos || !text.substr(start).starts_with(kPath)) continue;
    const std::string_view tag = text.substr(start, end - start);
    inked += text.substr(copied, start + kPath.size() - copied);
    inked += " d=\"" + Stroke(AttributeOf(tag, kInk), AttributeOf(tag, " data-w=\"")) + "\"";
    copied = start + kPath.size();
    // An older outline is dropped, since a tag must not have `d` twice. The leading space keeps
    // other attributes that end in d from matching.
    if (const size_t old = tag.find(" d=\""); old != std::string_view::npos) {
      inked += text.substr(copied, start + old - copied);
      copied = text.find('"', start + old + 4) + 1;
    }
  }
  return inked += text.substr(copied);
}

}  // namespace builder
