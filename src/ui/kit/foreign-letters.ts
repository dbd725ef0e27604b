import { foreignFont } from '../../engine/texts/foreign-letters';

/** Chinese letters are as wide as they are high; what stands for missing ones is narrower. */
function hasLetters(): boolean {
  const ruler = document.createElement('canvas').getContext('2d')!;
  ruler.font = '100px sans-serif';
  return ruler.measureText('永').width >= 100;
}

/** Where the device has no Chinese letters, the few that a text needs are fetched with it. */
export function openForeignLetters(): void {
  let isMissing: boolean | undefined;
  foreignFont.isMissing = () => {
    isMissing ??= !hasLetters();
    return isMissing;
  };
  foreignFont.family = '"Noto Sans SC Variable"';
  foreignFont.load = async (letters) => {
    await import('@fontsource-variable/noto-sans-sc/index.css');
    await document.fonts.load(`20px ${foreignFont.family}`, letters);
  };
}
