import type { Texture } from 'pixi.js';
import { report } from '../report';
import type { Font } from '../texts/fonts';
import type { Piece } from './parse';

/** Piece of a rich text. If it is a picture, `image` holds its texture and size. */
export interface RichPiece extends Piece {
  image?: { texture: Texture; width: number; height: number };
}

type FindPicture = (name: string, height: number) => Texture | undefined;

/**
 * Finds the pictures in rich texts. The module that has them sets `find`, which may create a picture for the given
 * height.
 */
export const richPictures: { find: FindPicture } = { find: () => undefined };

/** Default height of a picture, relative to the font size. */
export const DEFAULT_PICTURE_HEIGHT = 1.2;

const reportedNames = new Set<string>();

/** Looks up the pictures in a text. Those that don't exist are reported once, and left out. */
export const findPictures = (pieces: readonly Piece[], font: Font): RichPiece[] =>
  pieces.flatMap((piece) => {
    if (!piece.picture) return piece;
    const { name, width, height = width ?? Math.round(font.size * DEFAULT_PICTURE_HEIGHT) } = piece.picture;
    const texture = richPictures.find(name, height);
    if (texture)
      return { ...piece, image: { texture, width: width ?? (height * texture.width) / texture.height, height } };
    if (name && !reportedNames.has(name)) report('Rich text', `no picture "${name}"`);
    reportedNames.add(name);
    return [];
  });
