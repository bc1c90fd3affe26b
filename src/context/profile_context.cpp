#include "context/profile_context.h"

namespace context {
using namespace app;
using engine::Scene;

void ProfileContextManager::Register(ProfileContext& context) {
  if (profileContext)
    throw engine::InvalidOperationException("We only support one single profile context");
  profileContext = context;
}

void ProfileContextManager::Unregister(ProfileContext& context) {
  if (profileContext.Get() != &context)
    throw engine::InvalidOperationException("Invalid profile context");
  profileContext = {};
}

void ProfileContext::Initialize() {
  profileContextManager->Register(*this);
  Scene::onLoaded.Add(this, &ProfileContext::OnSceneLoaded);
  ActivateScreen();
}

void ProfileContext::Dispose() {
  profileContextManager->Unregister(*this);
  Scene::onLoaded.RemoveAll(this);
}

void ProfileContext::ActivateScreen() {
  for (auto* scene : Scene::All())
    if (scene->Name() != sceneName) return Scene::SetActive(*scene);
}

}  // namespace context
