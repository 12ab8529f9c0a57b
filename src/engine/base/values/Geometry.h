#pragma once

#include <algorithm>
#include <cmath>

namespace engine {

/// A point, size or direction. The y axis points upwards everywhere.
struct Vec2 {
  float x = 0, y = 0;

  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
  friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
  friend constexpr Vec2 operator/(Vec2 a, float k) { return {a.x / k, a.y / k}; }
  friend constexpr Vec2 operator/(Vec2 a, Vec2 b) { return {a.x / b.x, a.y / b.y}; }
  constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
  constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
  friend constexpr bool operator==(Vec2, Vec2) = default;

  float Length() const { return std::hypot(x, y); }
};

/// Three numbers of a table row, such as a position or a scale.
struct Vec3 {
  float x = 0, y = 0, z = 0;

  friend constexpr bool operator==(Vec3, Vec3) = default;
};

constexpr float Mix(float from, float to, float part) {
  return from + (to - from) * part;
}
constexpr Vec2 Mix(Vec2 from, Vec2 to, float part) {
  return from + (to - from) * part;
}

/// A rectangle, given by its lower left corner and its size.
struct Rect {
  float x = 0, y = 0, w = 0, h = 0;

  constexpr float Left() const { return x; }
  constexpr float Right() const { return x + w; }
  constexpr float Bottom() const { return y; }
  constexpr float Top() const { return y + h; }
  constexpr Vec2 Size() const { return {w, h}; }
  constexpr Vec2 Min() const { return {x, y}; }
  constexpr Vec2 Max() const { return {x + w, y + h}; }
  constexpr Vec2 Centre() const { return {x + w / 2, y + h / 2}; }
  /// The left and bottom edges belong to the rectangle, the right and top edges don't.
  constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + w && p.y >= y && p.y < y + h; }
  friend constexpr bool operator==(Rect, Rect) = default;
};

constexpr Rect RectBetween(Vec2 min, Vec2 max) {
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}
constexpr Rect Common(Rect a, Rect b) {
  const Vec2 min{std::max(a.x, b.x), std::max(a.y, b.y)};
  const Vec2 max{std::min(a.Right(), b.Right()), std::min(a.Top(), b.Top())};
  return RectBetween(min, {std::max(min.x, max.x), std::max(min.y, max.y)});
}

/// Distances from the four edges of a rectangle, such as borders or padding.
struct Edges {
  float left = 0, bottom = 0, right = 0, top = 0;
  friend constexpr bool operator==(Edges, Edges) = default;
};

/// A transformation that rotates, scales and moves points: x' = a x + c y + e, y' = b x + d y + f.
struct Matrix {
  float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

  static Matrix Moved(Vec2 by) { return {1, 0, 0, 1, by.x, by.y}; }
  static Matrix Scaled(Vec2 by) { return {by.x, 0, 0, by.y, 0, 0}; }
  /// Rotates by that many degrees anticlockwise.
  static Matrix Turned(float degrees) {
    const float angle = degrees * 0.017453292519943295f;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    return {cosine, sine, -sine, cosine, 0, 0};
  }

  constexpr Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + e, b * p.x + d * p.y + f}; }
  /// `outer * inner` applies `inner` first, then `outer`.
  friend constexpr Matrix operator*(const Matrix& o, const Matrix& i) {
    return {o.a * i.a + o.c * i.b, o.b * i.a + o.d * i.b,       o.a * i.c + o.c * i.d,
            o.b * i.c + o.d * i.d, o.a * i.e + o.c * i.f + o.e, o.b * i.e + o.d * i.f + o.f};
  }
  constexpr float Area() const { return a * d - b * c; }
  /// If this matrix has no inverse, because it flattens everything, returns one that maps all points to the origin.
  constexpr Matrix Inverse() const {
    const float area = Area();
    if (area == 0) return {0, 0, 0, 0, 0, 0};
    const float k = 1 / area;
    return {d * k, -b * k, -c * k, a * k, (c * f - d * e) * k, (b * e - a * f) * k};
  }
  friend constexpr bool operator==(const Matrix&, const Matrix&) = default;
};

}  // namespace engine
