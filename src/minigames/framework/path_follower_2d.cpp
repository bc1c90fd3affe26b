#include "minigames/framework/path_follower_2d.h"

#include "minigames/framework/geometry_tools.h"

namespace minigames::framework {

void PathFollower2D::Start() {
  if (!pathCreator) return;
  engine::Node& way = pathCreator->node;
  engine::Vector3 place = way.WorldPosition();
  place.z = node.WorldPosition().z;
  way.SetWorldPosition(place);
  pathCreator->onPathUpdated.Add(this, &PathFollower2D::OnPathChanged);
  path = pathCreator->GetPath();
}

void PathFollower2D::Launch(bool reset) {
  if (reset) {
    distanceTravelled = 0;
    if (path) node.SetWorldPosition(path->GetPointAtDistance(0));
  }
  isMoving = true;
}

void PathFollower2D::LateUpdate() {
  if (!isMoving || !path) return;
  distanceTravelled += speed * float(engine::loop.delta);
  node.SetWorldPosition(path->GetPointAtDistance(distanceTravelled, endOfPathInstruction));
  const engine::Vector3 ahead = path->GetDirectionAtDistance(distanceTravelled);
  node.SetWorldRotation(engine::Quaternion::Euler(0, 0, LookAt2DTool::LookAt2D(ahead) - 90));
  if (endOfPathInstruction == engine::EndOfPath::Stop && distanceTravelled >= path->Length()) {
    isMoving = false;
    onArrived();
  }
}

void PathFollower2D::OnPathChanged() {
  path = pathCreator->GetPath();
  distanceTravelled = path->GetClosestDistanceAlongPath(node.WorldPosition());
}

}  // namespace minigames::framework
