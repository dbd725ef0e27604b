import type { Font } from './fonts';

/** Chinese and Japanese, with their commas and brackets: the game's own fonts don't have them. */
const FOREIGN = /[\u3001-\u30ff\u3400-\u9fff\uff01-\uff60]/g;

/** Where a device that has no such letters gets them from: the room that knows the fonts puts it here. */
export const foreignFont = {
  family: '',
  load: undefined as ((letters: string) => Promise<unknown>) | undefined,
  /** Whether the device lacks them. To find out takes a while, so it is asked only when a text has such letters. */
  isMissing: () => true,
};

/** Whether a letter is one of those that the device lacks. All of them are as wide as they are high. */
export const isForeign = (letter: string): boolean =>
  !!foreignFont.load && letter.search(FOREIGN) >= 0 && foreignFont.isMissing();

const here = new Set<string>();
const fonts = new WeakMap<Font, Font>();

/** The font in which a text can be drawn now. `onCome` gets the one in which it can be drawn later. */
export function fontFor(text: string, font: Font, onCome: (font: Font) => void): Font {
  const { load } = foreignFont;
  const letters = load && text.match(FOREIGN);
  if (!letters || !foreignFont.isMissing()) return font;
  if (letters.every((letter) => here.has(letter))) return withForeign(font);
  load(letters.join('')).then(() => {
    for (const letter of letters) here.add(letter);
    onCome(withForeign(font));
  }, console.error);
  return font;
}

/** A font of its own, so that nobody takes over what he has measured and drawn without the letters. */
function withForeign(font: Font): Font {
  const known = fonts.get(font) ?? { ...font, family: `${font.family.split(',')[0]}, ${foreignFont.family}` };
  fonts.set(font, known);
  return known;
}
