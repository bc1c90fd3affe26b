#include "services/localization/localization.h"

#include <unicode/ucnv.h>
#include <unicode/unistr.h>

#include "engine/log.h"
#include "engine/resources.h"

namespace services::localization {
namespace {

/// Tables are also exported as UTF-16, and with marks in front. Bytes that are no letters show as
/// such.
std::string ToUtf8(std::string_view content) {
  UErrorCode status = U_ZERO_ERROR;
  int32_t mark = 0;
  const char* encoding =
      ucnv_detectUnicodeSignature(content.data(), int32_t(content.size()), &mark, &status);
  content.remove_prefix(mark);
  std::string text;
  icu::UnicodeString(content.data(), int32_t(content.size()), encoding ? encoding : "UTF-8")
      .toUTF8String(text);
  return text;
}

/// Takes off the quotes around the whole, and one of each two.
std::string CleanXlsmFileContent(std::string_view content) {
  if (content.starts_with('"')) {
    content.remove_prefix(1);
    content = content.substr(0, content.rfind('"'));  // all of it, if that was the only one
  }
  std::string clean;
  for (size_t i = 0; i < content.size(); i++) {
    clean += content[i];
    if (content.substr(i, 2) == "\"\"") i++;
  }
  return clean;
}

bool IsBlank(std::string_view line) { return line.find_first_not_of(" \t\v\f") == line.npos; }

void ReadLine(std::string_view line, LocalizationTextBundle& bundle) {
  if (line.starts_with('#') || line.starts_with("//") || IsBlank(line)) return;
  const size_t sign = line.find('=');
  if (sign == line.npos) return engine::Log("Failed to parse <" + std::string(line) + ">");
  std::string key(line.substr(0, sign)), text(line.substr(sign + 1));
  if (bundle.ContainsKey(key)) return engine::Log("Key already in dictionary : " + key);
  for (size_t at = 0; (at = text.find("\\n", at)) != text.npos; at++) text.replace(at, 2, "\n");
  bundle.AddText(std::move(key), std::move(text));
}

}  // namespace

std::string ResourceTypeName(std::type_index type) {
  if (type == typeid(std::string)) return "String";
  if (type == typeid(const engine::Sprite*)) return "Sprite";
  if (type == typeid(const engine::SoundClip*)) return "AudioClip";
  return engine::ShortName(type);
}

std::shared_ptr<ILocalizationBundle> LocalizationTextBundleDotPropertiesParser::Parse(
    const std::string& bundlePath) {
  std::string_view content;
  try {
    content = engine::GetResource(bundlePath + "." + ExternalBundleExtension());
  } catch (const engine::FileNotFoundException&) {
  }
  if (content.empty()) engine::LogError("No text found for resource: " + bundlePath);
  return ParseText(content);
}

std::shared_ptr<LocalizationTextBundle> LocalizationTextBundleDotPropertiesParser::ParseText(
    std::string_view content) {
  auto bundle = engine::Object::Make<LocalizationTextBundle>();
  const std::string clean = CleanXlsmFileContent(ToUtf8(content));
  for (size_t begin = 0; begin < clean.size();) {
    const size_t end = std::min(clean.find_first_of("\r\n", begin), clean.size());
    ReadLine(std::string_view(clean).substr(begin, end - begin), *bundle);
    begin = end + 1;  // a CR before an LF leaves a blank line
  }
  return bundle;
}

}  // namespace services::localization
