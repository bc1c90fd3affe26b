#include "engine/geometry.h"

#include <algorithm>

#include "engine/format.h"

namespace engine {

Quaternion Quaternion::Euler(Vector3 degrees) {
  const Vector3 half = degrees * (radian / 2);
  const Quaternion aboutX{std::sin(half.x), 0, 0, std::cos(half.x)};
  const Quaternion aboutY{0, std::sin(half.y), 0, std::cos(half.y)};
  const Quaternion aboutZ{0, 0, std::sin(half.z), std::cos(half.z)};
  return aboutY * aboutX * aboutZ;
}

Vector3 Quaternion::EulerAngles() const {
  const float up = std::clamp(2 * (w * x - y * z), -1.f, 1.f);
  const bool steep = std::abs(up) > .99999f;  // then y and z turn alike, and y takes it all
  const float aroundY = steep ? std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z))
                              : std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
  const float aroundZ = steep ? 0 : std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
  auto positive = [](float angle) {
    const float degrees = angle / radian;
    return degrees < -1e-4f ? degrees + 360 : std::max(degrees, 0.f);
  };
  return {positive(std::asin(up)), positive(aroundY), positive(aroundZ)};
}

Quaternion Quaternion::operator*(Quaternion by) const {
  return {w * by.x + x * by.w + y * by.z - z * by.y, w * by.y - x * by.z + y * by.w + z * by.x,
          w * by.z + x * by.y - y * by.x + z * by.w, w * by.w - x * by.x - y * by.y - z * by.z};
}

Vector3 Quaternion::operator*(Vector3 point) const {
  const Vector3 axis{x, y, z};
  const Vector3 across = axis.Cross(point) * 2;
  return point + across * w + axis.Cross(across);
}

Matrix Matrix::Placed(Vector3 position, Quaternion turn, Vector3 scale) {
  const Vector3 axes[] = {turn * Vector3(scale.x, 0, 0), turn * Vector3(0, scale.y, 0),
                          turn * Vector3(0, 0, scale.z), position};
  Matrix matrix;
  for (int i = 0; i < 4; i++) {
    matrix.columns[i][0] = axes[i].x;
    matrix.columns[i][1] = axes[i].y;
    matrix.columns[i][2] = axes[i].z;
  }
  return matrix;
}

Matrix Matrix::operator*(const Matrix& by) const {
  Matrix product;
  for (int column = 0; column < 4; column++)
    for (int row = 0; row < 4; row++) {
      product.columns[column][row] = 0;
      for (int i = 0; i < 4; i++)
        product.columns[column][row] += columns[i][row] * by.columns[column][i];
    }
  return product;
}

Vector3 Matrix::Apply(Vector3 point) const {
  const float depth =
      columns[0][3] * point.x + columns[1][3] * point.y + columns[2][3] * point.z + columns[3][3];
  return (ApplyDirection(point) + Position()) / depth;
}

Vector3 Matrix::ApplyDirection(Vector3 direction) const {
  auto row = [&](int i) {
    return columns[0][i] * direction.x + columns[1][i] * direction.y + columns[2][i] * direction.z;
  };
  return {row(0), row(1), row(2)};
}

Matrix Matrix::Inverse() const {
  // The axes of the inverse are the cross products of this one's axes. An axis that was flattened
  // has no way back: give it a length, undo the others, and flatten it again.
  Vector3 axes[3];
  for (int i = 0; i < 3; i++) axes[i] = {columns[i][0], columns[i][1], columns[i][2]};
  bool flat[3];
  for (int i = 0; i < 3; i++) flat[i] = axes[i].Length() < 1e-12f;
  for (int i = 0; i < 3; i++) {
    if (!flat[i]) continue;
    Vector3 across = axes[(i + 1) % 3].Cross(axes[(i + 2) % 3]);
    const float length = across.Length();
    axes[i] = length > 0 ? across / length : Vector3();
  }
  const float volume = axes[0].Dot(axes[1].Cross(axes[2]));
  Matrix inverse;
  for (int i = 0; i < 3; i++) {
    const Vector3 row =
        flat[i] || volume == 0 ? Vector3() : axes[(i + 1) % 3].Cross(axes[(i + 2) % 3]) / volume;
    inverse.columns[0][i] = row.x;
    inverse.columns[1][i] = row.y;
    inverse.columns[2][i] = row.z;
  }
  const Vector3 back = inverse.ApplyDirection(Position());
  inverse.columns[3][0] = -back.x;
  inverse.columns[3][1] = -back.y;
  inverse.columns[3][2] = -back.z;
  return inverse;
}

std::string ToText(Vector2 vector) { return Format("({0:0.00}, {1:0.00})", vector.x, vector.y); }
std::string ToText(const Quaternion& rotation) {
  return Format("({0:0.00000}, {1:0.00000}, {2:0.00000}, {3:0.00000})", rotation.x, rotation.y,
                rotation.z, rotation.w);
}

}  // namespace engine
