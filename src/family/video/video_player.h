// Shows a film as large as the screen allows. Each device plays films in its own way; where there
// is none, a drawn one stands in: see drawn_film.h.
#pragma once

#include "engine/event.h"
#include "engine/picture.h"

namespace family::video {

/// What surrounds a film.
inline constexpr engine::Color night{.08f, .08f, .18f};

class VideoPlayer : public engine::Picture {
 public:
  engine::Event<> onEnded;
  engine::Event<const std::string&> onError;
  std::string url;
  engine::Size frame{1280, 720};  // of the film

  virtual void Play() = 0;
  virtual void Stop() = 0;
  virtual bool IsPlaying() const = 0;
  // Seconds.
  virtual double Time() const = 0;
  virtual double Length() const = 0;

  /// How high the film is on the screen, which may have room above and below it.
  float ShownHeight() const { return frame.height * Scale(); }
  /// It fades in.
  void Draw(engine::Painter& paint) override;

 protected:
  /// What is seen now, around the origin and as large as the frame.
  virtual void DrawFrame(engine::Painter& paint) = 0;

 private:
  float Scale() const;
};

}  // namespace family::video
