// Shows how high the tea stands, and how high the queen wants it.
#pragma once

#include "app/look/widgets.h"
#include "minigames/tea/tea_cup.h"

namespace minigames::tea {

class TeaRulerTarget : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* valueText = nullptr;
  engine::Picture* rulerLine = nullptr;
  engine::Color numberColor;

  void Init(int value, bool isCorrect);
};

class TeaRuler : public engine::Component {
 public:
  // ---- set by the scene
  TeaCup* teaCup = nullptr;
  std::vector<TeaRulerTarget*> rulerTarget;  // from below
  engine::Picture* targetLine = nullptr;
  app::look::FillBar* rulerFill = nullptr;
  float fillSpeed = .3f;  // seconds of a step

  void Init(int waterCanPower, int correctAnswer);
  void Awake() override { teaCup->onTeaAdded.Add(this, &TeaRuler::UpdateRulerFill); }

 private:
  void GeneratePlantRuler(int waterCanPower, int correctAnswer);
  void UpdateRulerFill();

  float nextFillValue = 0, timesClicked = 0;
  engine::Tween fillTween;
};

}  // namespace minigames::tea
