// The game stands still while something else is in front of it: its time, and what is heard of it.
// Then it goes on where it was. Whatever goes on meanwhile counts in unscaled time.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/commands/command.h"

namespace context {

class RestCommand : public app::CommandScriptableObject {
 public:
  engine::Task<void> Execute(engine::Token, Progress) override;
  void End();

 private:
  engine::Task<void> Hush();

  engine::Inject<app::IAudioEventManager> audio;
  std::vector<app::IAudioEventManager::Instance> paused;
};

class EndRestCommand : public app::CommandScriptableObject {
 public:
  explicit EndRestCommand(std::shared_ptr<RestCommand> rest) : rest(std::move(rest)) {}
  engine::Task<void> Execute(engine::Token, Progress) override;

 private:
  const std::shared_ptr<RestCommand> rest;
};

}  // namespace context
