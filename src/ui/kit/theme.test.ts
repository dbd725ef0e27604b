import { Color } from 'pixi.js';
import { expect, test } from 'vitest';
import { COLOR_CONST } from '../../core/constants/colours';
import { LanguageConst } from '../../core/texts/language-const';
import { color, readableColor } from './theme';

const light = (name: string): number => {
  const [r, g, b] = [...new Color(name).toRgbArray()].map((part) =>
    part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * r! + 0.7152 * g! + 0.0722 * b!;
};

test('the colours of texts can be read on vellum', () => {
  const inTexts = JSON.stringify(LanguageConst).match(/(?<=<color=)#\w+/g) ?? [];
  const colors = new Set([...inTexts, ...Object.values(COLOR_CONST)].map((one) => new Color(one).toHex()));
  const contrast = (one: string) => (light(color.vellum2) + 0.05) / (light(readableColor('vellum', one)) + 0.05);
  expect([...colors].filter((one) => contrast(one) < 4)).toEqual([]);
});
