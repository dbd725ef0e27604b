import { foreignFont } from '../../engine/texts/foreign-letters';

/**
 * Whether the device can show Chinese letters: they are as wide as they are high, while the placeholder for missing
 * letters is narrower.
 */
function hasChineseLetters(): boolean {
  const ruler = document.createElement('canvas').getContext('2d')!;
  ruler.font = '100px sans-serif';
  return ruler.measureText('永').width >= 100;
}

/**
 * Sets up a font for devices without Chinese letters. Only the few letters that a text needs are downloaded with it.
 */
export function setUpChineseFont(): void {
  let isMissing: boolean | undefined;
  foreignFont.isMissing = () => {
    isMissing ??= !hasChineseLetters();
    return isMissing;
  };
  foreignFont.family = '"Noto Sans SC Variable"';
  foreignFont.load = async (letters) => {
    await import('@fontsource-variable/noto-sans-sc/index.css');
    await document.fonts.load(`20px ${foreignFont.family}`, letters);
  };
}
