type ValueOf<T> = T[keyof T];

/** Modes of a `GDcRun`. From `CutRect` on, nodes behind covers are left out. */
export const GDcRunMode = {
  No: 0,
  /** Draws nothing. */
  Hide: 1,
  Normal: 2,
  /** Draws only what touches a rectangle of a given size. */
  CutRect: 3,
  /** Draws only what touches a rectangle with a size in percent of the node. */
  CutRectScale: 4,
  /** Draws only what touches the rectangle of the node. */
  CutUITransform: 5,
  NormalBlend: 6,
} as const;
export type GDcRunMode = ValueOf<typeof GDcRunMode>;

/** How a `GDcRun` sorts nodes. */
export const GDcRunSortType = { No: 0, Parent: 1, Auto: 2, Setup: 3 } as const;
export type GDcRunSortType = ValueOf<typeof GDcRunSortType>;

/** Which nodes a group takes. */
export const GDcUnitConfigSetupType = {
  Lable: 0,
  Spine: 1,
  Sprite: 2,
  Name: 3,
  NameStart: 4,
  NameEnd: 5,
  /** All nodes that no other group takes. */
  Auto: 6,
} as const;
export type GDcUnitConfigSetupType = ValueOf<typeof GDcUnitConfigSetupType>;

/** Content of a node. */
export const GDcDisType = { No: 0, Sprite: 1, Spine: 2, Lable: 3, Graphics: 4, UIRenderer: 5, Renderer: 6 } as const;
export type GDcDisType = ValueOf<typeof GDcDisType>;

export const GDcMask = { No: 0, Mask: 1, Inverted: 2 } as const;
export type GDcMask = ValueOf<typeof GDcMask>;

/** Kinds of nodes that can be drawn together. */
export const GDcBatchType = { No: 0, Texture2D: 1, Spine: 2, Graphics: 3, UIRenderer: 4, Renderer: 5 } as const;
export type GDcBatchType = ValueOf<typeof GDcBatchType>;

/** Which of the nodes that are drawn before a cover it hides. */
export const GDcCutType = {
  No: 0,
  All: 1,
  /** Nodes inside a rectangle of a given size. */
  Rect: 2,
  /** Nodes inside a rectangle with a size in percent of the cover. */
  RectScale: 3,
  /** Nodes inside the rectangle of the cover. */
  UITransform: 4,
} as const;
export type GDcCutType = ValueOf<typeof GDcCutType>;

/** Position to which nodes that are drawn together are moved: the last one of them, or the first one. */
export const GDcSortMode = { Top: 0, End: 1 } as const;
export type GDcSortMode = ValueOf<typeof GDcSortMode>;
