// Looks for texts that nobody can read well, in whatever is drawn:
//
//   const Proofreader proofreader("ScHub");
//   ... one frame of it
//   for (auto& fault : proofreader.Faults()) ...
#pragma once

#include "engine/drawn_text.h"

class Proofreader {
 public:
  /// Where grown-ups read, letters may be smaller.
  explicit Proofreader(const std::string& scene);
  ~Proofreader();
  Proofreader(const Proofreader&) = delete;

  /// What is wrong, the text and, but for texts in each other, by how many units of the screen.
  std::vector<std::string> Faults() const;
  /// All that was drawn.
  std::set<std::string> Texts() const;

 private:
  float Smallest(const std::string& text) const;
  bool isForGrownUps = false;
  std::vector<engine::DrawnText> texts;
};
