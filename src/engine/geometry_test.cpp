#include "engine/geometry.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Geometry, TurnsAndUndoesWhatItDid) {
  EXPECT_EQ(Quaternion::Euler(0, 0, 90) * Vector3(1, 0, 0), Vector3(0, 1, 0));
  EXPECT_EQ(Quaternion::Euler(90, 0, 90) * Vector3(1, 0, 0), Vector3(0, 0, 1));
  for (const Vector3 angles : {Vector3(10, 20, 30), Vector3(350, 180, 0), Vector3(0, 0, 270)}) {
    const Vector3 back = Quaternion::Euler(angles).EulerAngles();
    EXPECT_LT((back - angles).Length(), .01f) << back.x << " " << back.y << " " << back.z;
  }
  const Matrix place = Matrix::Placed({3, 4, 5}, Quaternion::Euler(10, 20, 30), Vector3(2, 3, 4));
  const Vector3 point{.5f, -1, 2};
  EXPECT_LT((place.Inverse().Apply(place.Apply(point)) - point).Length(), 1e-5f);
}

TEST(Geometry, FlatThingsHaveAnInverseWithoutDivisionByZero) {
  const Matrix flat = Matrix::Placed({1, 2, 3}, {}, Vector3(2, 2, 0));
  EXPECT_EQ(flat.Inverse().Apply({3, 6, 3}), Vector3(1, 2, 0));
  EXPECT_EQ(Matrix::Placed({}, {}, Vector3()).Inverse().Apply({3, 6, 3}), Vector3());
}

}  // namespace engine
