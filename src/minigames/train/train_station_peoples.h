// Who has arrived: the people of each wagon stand together, and are counted group by group.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/particle_effect.h"
#include "engine/physics.h"
#include "engine/widgets.h"

namespace minigames::train {

/// What a train throws off when it runs into it.
class TrainSkittle : public engine::Component, public engine::ITrigger {
 public:
  void Awake() override { rb = &node.Need<engine::Body>(); }
  void OnTriggerEnter(engine::Collider& other) override;

 protected:
  /// Where they fall, they look it.
  virtual void OnKnockedOver() {}

 private:
  engine::Body* rb = nullptr;
};

/// Stands on its node.
class TrainPeople : public TrainSkittle {
 public:
  // ---- set by the template
  engine::SpriteRenderer *imageDefault = nullptr, *imageRaiseHand = nullptr;
  const engine::Sprite *spriteDefault = nullptr, *spriteLightUp = nullptr, *spriteFallen = nullptr;
  engine::ParticleEffect* fxSuccess = nullptr;

  void LightUp(bool light) { imageDefault->SetSprite(light ? spriteLightUp : spriteDefault); }
  void SuccessFeedback();
  /// Again and again.
  void Jump();

 protected:
  void OnKnockedOver() override { imageDefault->SetSprite(spriteFallen); }
};

/// How many have been counted.
class StationTextCount : public TrainSkittle {
 public:
  void Awake() override;
  void SetText(std::string txt) { text->text = std::move(txt); }
  void Jump();

 private:
  engine::Label* text = nullptr;
};

/// All lengths are the canvas's.
class TrainStationPeoples : public engine::Component {
 public:
  // ---- set by the scene
  /// Builds one of a group.
  std::function<TrainPeople&(engine::Node& parent, int group)> people;
  StationTextCount* textCount = nullptr;
  engine::Node* peoplesParent = nullptr;
  engine::Size maxSize;              // they must fit into it
  float rowHeight = 0;               // from one row of groups to the next
  float eachColumnSpacing = 0;       // from one of them to the next
  engine::Vector2 oneColumnSpacing;  // every second line moves by x; y is from line to line
  std::shared_ptr<app::AudioEvent> audioCountPeople;

  std::vector<std::vector<TrainPeople*>> peopleGroups;

  /// They wait unseen.
  void Init(int table, int multiplier);
  void Active(bool active) { node.Switch(active); }
  engine::Task<void> ShowResult();
  void SuccessFeedback();
  /// How high each row stands, from the second one on.
  const std::vector<float>& Steps() const { return steps; }

 private:
  engine::Node& GenerateOneTable(int table, int columnPeopleCount, engine::Node& columnParent);
  void AdjustSize(float sizeX, float sizeY);

  engine::Inject<app::IAudioEventManager> audioManager;
  std::vector<float> steps;
};

}  // namespace minigames::train
