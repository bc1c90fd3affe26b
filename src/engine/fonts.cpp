#include "engine/fonts.h"

#include <fontconfig/fontconfig.h>
#include <unicode/uscript.h>
#include <unicode/utf8.h>

#include "engine/errors.h"

namespace engine {
namespace {

using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

struct FontFile {
  const char *name, *package;
};
constexpr FontFile files[] = {{"Andika-Bold.ttf", "fonts-sil-andika"},
                              {"Andika-Regular.ttf", "fonts-sil-andika"},
                              {"DejaVuSans-Bold.ttf", "fonts-dejavu-core"},
                              {"NotoColorEmoji.ttf", "fonts-noto-color-emoji"}};

/// The program's own come first; the others are where a Linux desktop has them.
constexpr const char* folders[] = {"fonts/", "/usr/share/fonts/truetype/andika/",
                                   "/usr/share/fonts/truetype/dejavu/",
                                   "/usr/share/fonts/truetype/noto/"};

TTF_Font* Open(const FontFile& file, int size) {
  if (!TTF_WasInit()) TTF_Init();
  for (auto* folder : folders)
    if (auto* font = TTF_OpenFont((folder + std::string(file.name)).c_str(), size)) return font;
  throw FileNotFoundException(std::string("The font ") + file.name + " is missing: install " +
                              file.package);
}

using OwnedFont = std::unique_ptr<TTF_Font, decltype(&TTF_CloseFont)>;

/// Opened in the order in which their letters were met.
std::vector<OwnedFont> deviceFonts;

/// None if the device has no font for it.
OwnedFont OpenDeviceFont(char32_t letter) {
  OwnedFont none(nullptr, TTF_CloseFont);
  const std::unique_ptr<FcCharSet, decltype(&FcCharSetDestroy)> letters(FcCharSetCreate(),
                                                                        FcCharSetDestroy);
  FcCharSetAddChar(letters.get(), letter);
  const Pattern wanted(FcPatternBuild(nullptr, FC_CHARSET, FcTypeCharSet, letters.get(), FC_WEIGHT,
                                      FcTypeInteger, FC_WEIGHT_BOLD, FC_SCALABLE, FcTypeBool,
                                      FcTrue, FC_COLOR, FcTypeBool, FcFalse, nullptr),
                       FcPatternDestroy);
  FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
  FcDefaultSubstitute(wanted.get());
  FcResult result;
  const Pattern found(FcFontMatch(nullptr, wanted.get(), &result), FcPatternDestroy);
  FcChar8* file = nullptr;
  int index = 0;
  if (!found || FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch) return none;
  FcPatternGetInteger(found.get(), FC_INDEX, 0, &index);
  constexpr int face = 0xFFFF;  // above it stands which of its weights
  OwnedFont font(TTF_OpenFontIndex(reinterpret_cast<const char*>(file), emojiSize, index & face),
                 TTF_CloseFont);
  // The nearest match needn't have it.
  if (!font || !TTF_GlyphIsProvided32(font.get(), letter)) return none;
  TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT_SUBPIXEL);
  return font;
}

}  // namespace

TTF_Font* OpenFont(Font font, int size) {
  static TTF_Font* fonts[std::size(files)] = {};
  if (font < Font::Device && !fonts[int(font)]) {
    fonts[int(font)] = Open(files[int(font)], size);
    if (font != Font::Emoji) TTF_SetFontHinting(fonts[int(font)], TTF_HINTING_LIGHT_SUBPIXEL);
  }
  TTF_Font* open =
      font < Font::Device ? fonts[int(font)] : deviceFonts.at(int(font) - int(Font::Device)).get();
  if (font != Font::Emoji) TTF_SetFontSize(open, size);
  return open;
}

TTF_Font* OpenFont(Font font, int size, const std::string& text) {
  TTF_Font* open = OpenFont(font, size);
  if (text.empty() || (font != Font::Symbols && font < Font::Device)) return open;
  char32_t first;
  [[maybe_unused]] size_t next = 0;
  U8_NEXT_OR_FFFD(text.data(), next, text.size(), first);
  UErrorCode status = U_ZERO_ERROR;
  const UScriptCode script = uscript_getScript(first, &status);
  TTF_SetFontDirection(open, uscript_isRightToLeft(script) ? TTF_DIRECTION_RTL : TTF_DIRECTION_LTR);
  TTF_SetFontScriptName(open, uscript_getShortName(script));
  return open;
}

std::optional<Font> FindDeviceFont(char32_t letter) {
  static std::unordered_map<char32_t, std::optional<Font>> known;
  if (const auto found = known.find(letter); found != known.end()) return found->second;
  const auto has = [&](auto& font) { return TTF_GlyphIsProvided32(font.get(), letter) != 0; };
  auto font = std::ranges::find_if(deviceFonts, has);
  if (font == deviceFonts.end())
    if (auto opened = OpenDeviceFont(letter))
      font = deviceFonts.insert(deviceFonts.end(), std::move(opened));
  if (font == deviceFonts.end()) return known[letter] = std::nullopt;
  return known[letter] = Font(int(Font::Device) + (font - deviceFonts.begin()));
}

}  // namespace engine
