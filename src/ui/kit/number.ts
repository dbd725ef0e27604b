import { BitmapFontManager, BitmapText } from 'pixi.js';
import { color as colors, type } from './theme';

const FONT = 'numbers';

/** Call once, after the fonts have loaded. */
export const installNumbers = (resolution: number) =>
  BitmapFontManager.install({
    name: FONT,
    chars: [...'0123456789+-,./%:KM'],
    resolution,
    padding: 2,
    style: {
      fontFamily: type.count.family,
      fontWeight: type.count.weight,
      fontSize: type.count.size,
      fill: '#FFFFFF',
      stroke: { color: colors.ink9, width: type.count.stroke, join: 'round' },
    },
  });

/** Outlined digits on items, bars and figures. They may change every frame: nothing is drawn anew. */
export const numbers = (fontSize: number = type.count.size, tint = '#FFFFFF') =>
  new BitmapText({ style: { fontFamily: FONT, fontSize }, tint });
