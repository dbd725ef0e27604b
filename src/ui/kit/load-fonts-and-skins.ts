import grenze700 from '@fontsource/grenze/700.css?inline';
import signika500 from '@fontsource/signika/500.css?inline';
import signika600 from '@fontsource/signika/600.css?inline';
import signika700 from '@fontsource/signika/700.css?inline';
import { drawEvents } from '../../engine/drawing';
import { getRenderer, hasUrgentTask } from '../../engine/game';
import { builtInPictures } from '../../engine/pictures/image';
import { richPictures } from '../../engine/rich-text/pictures';
import { schedule } from '../../engine/schedule';
import { setUpChineseFont } from './chinese-font';
import { frameTexture } from './frames';
import { atlas, bakeSkins } from './textures';

const fontFaces = ['500 20px Signika', '600 20px Signika', '700 20px Signika', '700 20px Grenze'];

/** Milliseconds to wait for the fonts. After that, the device's own font is used. */
const FONT_TIMEOUT_MS = 4000;

/** Loads the fonts. Has to run before the first component of the kit is created. */
export async function loadFontsAndSkins(): Promise<void> {
  // An external style sheet would keep the page blank until it is loaded.
  const names = document.createElement('style');
  names.textContent = signika500 + signika600 + signika700 + grenze700;
  document.head.append(names);
  const fonts = Promise.allSettled(fontFaces.map((face) => document.fonts.load(face)));
  // Few skins are needed at first. The others are painted later, one per frame, while nothing urgent runs.
  const others = bakeSkins();
  const end = schedule({ isValid: true }, () => !hasUrgentTask() && others.next().done && end(), 0);
  await Promise.race([fonts, new Promise((resolve) => setTimeout(resolve, FONT_TIMEOUT_MS))]);
  setUpChineseFont();
  builtInPictures.find = richPictures.find = frameTexture;
  // Uploads the pictures of the first frame at once.
  drawEvents.once('before', () => atlas().connect(getRenderer()!));
}
