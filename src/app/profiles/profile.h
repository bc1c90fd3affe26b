// A child who plays on this device.
#pragma once

#include "engine/event.h"
#include "engine/format.h"
#include "engine/record.h"

namespace app {

/// Something else that is known of a profile: settings, classes, an avatar.
struct IProfileMetadata : engine::SharedRecord {
  virtual bool Equals(const IProfileMetadata& other) const = 0;
  /// The name of the picture by which people know the child, where this holds one.
  virtual std::string Picture() const { return ""; }
};

/// Profiles with the same id are the same, whatever object stands for them.
class IProfile {
 public:
  using MetadataList = std::vector<std::shared_ptr<IProfileMetadata>>;

  /// Whoever changes the metadata calls `InternalUpdate`, so that the change is sent on.
  engine::Event<IProfile&> onInternalUpdate;

  virtual ~IProfile() = default;
  virtual const std::string& Id() const = 0;
  virtual const std::string& Nickname() const = 0;
  virtual void SetNickname(std::string to) = 0;
  virtual MetadataList& Metadata() = 0;
  void InternalUpdate() { onInternalUpdate(*this); }

  /// The first of this class; none where there is none.
  template <class T>
  std::shared_ptr<T> Get() {
    for (auto& item : Metadata())
      if (auto found = std::dynamic_pointer_cast<T>(item)) return found;
    return nullptr;
  }
  template <class T>
  std::shared_ptr<T> GetOrCreate() {
    if (auto found = Get<T>()) return found;
    auto made = std::make_shared<T>();
    Metadata().push_back(made);
    return made;
  }

  bool operator==(const IProfile& other) const { return Id() == other.Id(); }
};
using ProfilePtr = std::shared_ptr<IProfile>;

/// "Profile(7)". The name of a child gets into no log.
inline std::string ToText(const IProfile& profile) { return "Profile(" + profile.Id() + ")"; }

class Profile : public IProfile {
 public:
  static constexpr char DefaultId[] = "auto";

  explicit Profile(std::string id = DefaultId, std::string nickname = "", MetadataList data = {})
      : id(std::move(id)), nickname(std::move(nickname)), data(std::move(data)) {}

  const std::string& Id() const override { return id; }
  const std::string& Nickname() const override { return nickname; }
  void SetNickname(std::string to) override { nickname = std::move(to); }
  MetadataList& Metadata() override { return data; }

  template <class V>
  void Describe(V&& field) {
    field("id", id);
    field("nickname", nickname);
    field("data", data);
  }
  /// What this program doesn't know reads as nothing.
  void AfterRead() { std::erase(data, nullptr); }

 private:
  std::string id, nickname;
  MetadataList data;
};

/// "{0}" in its pattern is the profile.
class ProfileException : public engine::Exception {
 public:
  ProfileException(const char* pattern, const IProfile& profile)
      : Exception(engine::Format(pattern, ToText(profile))) {}
  const char* TypeName() const override { return "ProfileException"; }
};

}  // namespace app
