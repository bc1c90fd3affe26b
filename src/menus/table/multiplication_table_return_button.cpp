#include "menus/table/multiplication_table_return_button.h"

#include "engine/input.h"

namespace menus::table {

void MultiplicationTableReturnButton::Update() {
  if (!engine::input.Released(engine::Key::Back)) return;
  if (completeNotice->IsDisplaying())
    completeNotice->OnClickClose();
  else
    OnClick();
}

engine::Task<void> MultiplicationTableReturnButton::Return() {
  co_await engine::OutliveScene();
  co_await animation->Hide();
  if (engine::Scene::IsLoaded("ScHub")) co_return;
  const auto hub = co_await engine::Outcome(sceneContextLoader->LoadSceneAsync(
      "ScHub", engine::LoadMode::Single, app::LoadSceneRelationship::Sibling));
  if (hub.Succeeded() || !Alive()) co_return;
  engine::LogException(hub.result->error);
  isLeaving = false;
  animation->Show();
}

}  // namespace menus::table
