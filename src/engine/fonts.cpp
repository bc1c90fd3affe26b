#include "engine/fonts.h"

#include "engine/errors.h"

namespace engine {
namespace {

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

}  // namespace

TTF_Font* OpenFont(Font font, int size) {
  static TTF_Font* fonts[std::size(files)] = {};
  TTF_Font*& open = fonts[int(font)];
  if (!open) {
    open = Open(files[int(font)], size);
    if (font != Font::Emoji) TTF_SetFontHinting(open, TTF_HINTING_LIGHT_SUBPIXEL);
  }
  if (font != Font::Emoji) TTF_SetFontSize(open, size);
  return open;
}

}  // namespace engine
