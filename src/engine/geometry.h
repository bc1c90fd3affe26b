// Points, turns and colours. In the world y grows upwards and z away from the viewer; angles are
// degrees, counter-clockwise when seen from the front.
#pragma once

#include <cmath>
#include <string>

namespace engine {

constexpr float radian = 3.14159265358979f / 180;

struct Vector2 {
  float x = 0, y = 0;

  constexpr Vector2 operator+(Vector2 by) const { return {x + by.x, y + by.y}; }
  constexpr Vector2 operator-(Vector2 by) const { return {x - by.x, y - by.y}; }
  constexpr Vector2 operator-() const { return {-x, -y}; }
  constexpr Vector2 operator*(float by) const { return {x * by, y * by}; }
  constexpr Vector2 operator/(float by) const { return {x / by, y / by}; }
  constexpr Vector2& operator+=(Vector2 by) { return *this = *this + by; }
  constexpr Vector2& operator-=(Vector2 by) { return *this = *this - by; }
  float Length() const { return std::hypot(x, y); }
};

struct Vector3 {
  float x = 0, y = 0, z = 0;

  constexpr Vector3() = default;
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vector3(Vector2 flat, float z = 0) : x(flat.x), y(flat.y), z(z) {}
  constexpr Vector2 Flat() const { return {x, y}; }
  constexpr Vector3 operator+(Vector3 by) const { return {x + by.x, y + by.y, z + by.z}; }
  constexpr Vector3 operator-(Vector3 by) const { return {x - by.x, y - by.y, z - by.z}; }
  constexpr Vector3 operator-() const { return {-x, -y, -z}; }
  constexpr Vector3 operator*(float by) const { return {x * by, y * by, z * by}; }
  constexpr Vector3 operator/(float by) const { return {x / by, y / by, z / by}; }
  constexpr Vector3& operator+=(Vector3 by) { return *this = *this + by; }
  constexpr Vector3& operator-=(Vector3 by) { return *this = *this - by; }
  /// Component by component.
  constexpr Vector3 Scaled(Vector3 by) const { return {x * by.x, y * by.y, z * by.z}; }
  constexpr float Dot(Vector3 by) const { return x * by.x + y * by.y + z * by.z; }
  constexpr Vector3 Cross(Vector3 by) const {
    return {y * by.z - z * by.y, z * by.x - x * by.z, x * by.y - y * by.x};
  }
  float Length() const { return std::sqrt(Dot(*this)); }
};

/// Equal but for what rounding does to them.
constexpr bool operator==(Vector3 one, Vector3 other) {
  return (one - other).Dot(one - other) < 9.9999994e-11f;
}
constexpr bool operator==(Vector2 one, Vector2 other) { return Vector3(one) == Vector3(other); }

/// A turn in space.
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  /// Turns about z first, then about x, then about y.
  static Quaternion Euler(Vector3 degrees);
  static Quaternion Euler(float x, float y, float z) { return Euler(Vector3(x, y, z)); }
  /// The angles that `Euler` takes, from 0 to below 360.
  Vector3 EulerAngles() const;
  Quaternion Inverse() const { return {-x, -y, -z, w}; }
  /// The right one turns first.
  Quaternion operator*(Quaternion by) const;
  Vector3 operator*(Vector3 point) const;
};

/// Moves, turns and scales points, and for a camera also brings them into perspective.
struct Matrix {
  float columns[4][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};

  static Matrix Placed(Vector3 position, Quaternion turn, Vector3 scale);
  /// The right one works first.
  Matrix operator*(const Matrix& by) const;
  Vector3 Apply(Vector3 point) const;
  /// For a direction: it turns and scales, but does not move.
  Vector3 ApplyDirection(Vector3 direction) const;
  /// Of a matrix without perspective. What was flattened to nothing stays at 0.
  Matrix Inverse() const;
  Vector3 Position() const { return {columns[3][0], columns[3][1], columns[3][2]}; }
};

struct Size {
  float width = 0, height = 0;
  constexpr Size operator*(float by) const { return {width * by, height * by}; }
  constexpr bool operator==(const Size&) const = default;
};

struct Color {
  float red = 0, green = 0, blue = 0, alpha = 1;
  constexpr Color Faded(float by) const { return {red, green, blue, alpha * by}; }
  constexpr bool operator==(const Color&) const = default;
};
constexpr Color operator""_rgb(unsigned long long hex) {
  return {(hex >> 16 & 255) / 255.f, (hex >> 8 & 255) / 255.f, (hex & 255) / 255.f};
}

constexpr float Mix(float from, float to, float part) { return from + (to - from) * part; }
constexpr Vector2 Mix(Vector2 from, Vector2 to, float part) { return from + (to - from) * part; }
constexpr Vector3 Mix(Vector3 from, Vector3 to, float part) { return from + (to - from) * part; }
constexpr Color Mix(Color from, Color to, float part) {
  return {Mix(from.red, to.red, part), Mix(from.green, to.green, part),
          Mix(from.blue, to.blue, part), Mix(from.alpha, to.alpha, part)};
}

/// "(1.50, -2.00)"
std::string ToText(Vector2 vector);
std::string ToText(const Quaternion& rotation);

}  // namespace engine
