import type { Font } from './fonts';

/** Chinese and Japanese letters, with their commas and brackets. The game's own fonts don't have them. */
const FOREIGN_LETTERS = /[\u3001-\u30ff\u3400-\u9fff\uff01-\uff60]/g;

/** Font for devices that lack such letters. The module that knows the fonts sets it. */
export const foreignFont = {
  family: '',
  load: undefined as ((letters: string) => Promise<unknown>) | undefined,
  /** Whether the device lacks these letters. The check takes a while, so it is made only when a text has some. */
  isMissing: () => true,
};

/** Whether the device lacks a letter. All such letters are as wide as they are high. */
export const isMissingLetter = (letter: string): boolean =>
  !!foreignFont.load && letter.search(FOREIGN_LETTERS) >= 0 && foreignFont.isMissing();

const loadedLetters = new Set<string>();
const fontsWithForeign = new WeakMap<Font, Font>();

/**
 * Returns the font in which a text can be drawn now. If letters are still missing, `onCome` gets the font that has them
 * once they are loaded.
 */
export function fontFor(text: string, font: Font, onCome: (font: Font) => void): Font {
  const { load } = foreignFont;
  const letters = load && text.match(FOREIGN_LETTERS);
  if (!letters || !foreignFont.isMissing()) return font;
  if (letters.every((letter) => loadedLetters.has(letter))) return fontWithForeign(font);
  load(letters.join('')).then(() => {
    for (const letter of letters) loadedLetters.add(letter);
    onCome(fontWithForeign(font));
  }, console.error);
  return font;
}

/**
 * Returns a copy of the font for texts with foreign letters. Widths and drawings are cached by font object, so those
 * that were made without the letters aren't used for the copy.
 */
function fontWithForeign(font: Font): Font {
  const known = fontsWithForeign.get(font) ?? {
    ...font,
    family: `${font.family.split(',')[0]}, ${foreignFont.family}`,
  };
  fontsWithForeign.set(font, known);
  return known;
}
