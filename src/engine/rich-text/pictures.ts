import type { Texture } from 'pixi.js';
import { report } from '../report';
import type { Font } from '../texts/fonts';
import type { Piece } from './parse';

/** A piece whose picture, if it is one, is known and has a size. */
export interface RichPiece extends Piece {
  image?: { texture: Texture; width: number; height: number };
}

type Find = (name: string, height: number) => Texture | undefined;

/** The room that has the pictures puts its function here; it may make them for the height in which they are shown. */
export const richPictures: { find: Find } = { find: () => undefined };

/** The usual height, in font sizes. */
export const PICTURE_HEIGHT = 1.2;

const unknown = new Set<string>();

/** Looks up the pictures; those that don't exist are told once and left out. */
export const findPictures = (pieces: readonly Piece[], font: Font): RichPiece[] =>
  pieces.flatMap((piece) => {
    if (!piece.picture) return piece;
    const { name, width, height = width ?? Math.round(font.size * PICTURE_HEIGHT) } = piece.picture;
    const texture = richPictures.find(name, height);
    if (texture)
      return { ...piece, image: { texture, width: width ?? (height * texture.width) / texture.height, height } };
    if (name && !unknown.has(name)) report('Rich text', `no picture "${name}"`);
    unknown.add(name);
    return [];
  });
