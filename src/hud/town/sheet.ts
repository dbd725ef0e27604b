/** What moves somewhere in the town. */
export type Stir =
  'flag' | 'pennant' | 'smoke' | 'steam' | 'glow' | 'stream' | 'ripple' | 'fall' | 'ship' | 'gull' | 'cloud';

/** The place where something moves. */
export interface Mark {
  stir: Stir;
  x: number;
  y: number;
  tint?: string;
  /** The way that water flows. */
  turn?: number;
}

/** A picture on the sheet. All lengths are those of the town, but for the frame's, which are pixels of the sheet. */
export interface SheetPicture {
  frame: readonly [x: number, y: number, width: number, height: number];
  /** The point that stands on the ground, from the upper left corner. */
  foot: readonly [x: number, y: number];
  marks: readonly Mark[];
}

/** Tells what is where on the one picture that holds all that stands or moves in the town. */
export interface Sheet {
  /** Pixels of the picture to one of the town. */
  scale: number;
  pictures: Readonly<Record<string, SheetPicture>>;
  /** What moves on the ground itself. */
  ground: readonly Mark[];
}
