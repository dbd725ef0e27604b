import grenze700 from '@fontsource/grenze/700.css?inline';
import signika500 from '@fontsource/signika/500.css?inline';
import signika600 from '@fontsource/signika/600.css?inline';
import signika700 from '@fontsource/signika/700.css?inline';
import { drawing } from '../../engine/drawing';
import { getRenderer, isHurried } from '../../engine/game';
import { builtIn } from '../../engine/pictures/image';
import { richPictures } from '../../engine/rich-text/pictures';
import { schedule } from '../../engine/schedule';
import { openForeignLetters } from './foreign-letters';
import { frameTexture } from './frames';
import { atlas, bakeSkins } from './textures';

const faces = ['500 20px Signika', '600 20px Signika', '700 20px Signika', '700 20px Grenze'];

/** Milliseconds after which the device's own font will do. */
const PATIENCE = 4000;

/** Loads the fonts: before the first component of the kit is made. */
export async function openKit(): Promise<void> {
  // A style sheet of its own would keep the page blank until it has come.
  const names = document.createElement('style');
  names.textContent = signika500 + signika600 + signika700 + grenze700;
  document.head.append(names);
  const fonts = Promise.allSettled(faces.map((face) => document.fonts.load(face)));
  // Few skins are needed at once. The others are painted while nobody waits, one in a frame.
  const others = bakeSkins();
  const end = schedule({ isValid: true }, () => !isHurried() && others.next().done && end(), 0);
  await Promise.race([fonts, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
  openForeignLetters();
  builtIn.find = richPictures.find = frameTexture;
  // What the first frame shows is sent in one go.
  drawing.once('before', () => atlas().connect(getRenderer()!));
}
