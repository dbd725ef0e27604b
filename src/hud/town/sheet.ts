/** Kinds of things that move in the town. */
export type MovingKind =
  'flag' | 'pennant' | 'smoke' | 'steam' | 'glow' | 'stream' | 'ripple' | 'fall' | 'ship' | 'gull' | 'cloud';

/** Point of the town at which something moves, such as smoke. */
export interface AnimationMark {
  stir: MovingKind;
  x: number;
  y: number;
  tint?: string;
  /** Direction in which water flows, in radians. */
  turn?: number;
}

/** Picture on the sheet. All lengths are in pixels of the town, except for `frame`, which is in pixels of the sheet. */
export interface PictureInfo {
  frame: readonly [x: number, y: number, width: number, height: number];
  /** Point of the picture that stands on the ground, measured from the upper left corner. */
  foot: readonly [x: number, y: number];
  marks: readonly AnimationMark[];
}

/** Describes the one picture that contains everything that stands or moves in the town. */
export interface TownSheet {
  /** Pixels of the picture for each pixel of the town. */
  scale: number;
  pictures: Readonly<Record<string, PictureInfo>>;
  /** Points where something moves on the ground itself. */
  ground: readonly AnimationMark[];
}
