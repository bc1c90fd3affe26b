// A tank of water with a mark for each row of plants. A press anywhere pumps enough for one more.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "engine/tween.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::gardening {

struct GardeningWaterScale : engine::Component {
  engine::Label* text = nullptr;  // set by the scene
};

class GardeningWaterBar : public engine::Component {
 public:
  static constexpr int mostPumps = 10;

  engine::Event<> onPump;          // each time that it pumps
  engine::Event<> onPumpFinished;  // the line has reached the new level

  // ---- set by the scene
  app::look::FillBar* waterFill = nullptr;
  GardeningWaterScale& (*waterScalePrefab)(engine::Node& parent) = nullptr;
  engine::Node* waterScaleParent = nullptr;   // at the bottom
  engine::Node* waterProgressLine = nullptr;  // rises from there
  engine::Node* progressLineDrop = nullptr;
  std::shared_ptr<app::AudioEvent> audioPump;

  int Value() const { return value; }

  void Init(int table);
  /// Not while the line moves, and a moment longer.
  engine::Task<void> PumpAsync();
  /// One pump less.
  void ReduceWater();

  void Awake() override;

 private:
  void OnPointerDown(engine::Vector2) { PumpAsync(); }
  void SetWaterFill();

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audioManager;
  float barHeight = 0;
  int value = 0, waterCount = 0, currentTable = 0, totalValue = 1;
  double restsUntil = 0;
  engine::Tween fillTween;
};

}  // namespace minigames::gardening
