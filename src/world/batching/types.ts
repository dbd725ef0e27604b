type ValueOf<T> = T[keyof T];

/** What a run does in each frame. The modes from `CutRect` on leave out what a cover hides. */
export const GDcRunMode = {
  No: 0,
  /** Draws nothing. */
  Hide: 1,
  Normal: 2,
  /** Draws only what touches a rectangle of a given size, */
  CutRect: 3,
  /** of a size in percent of the node's own, */
  CutRectScale: 4,
  /** or the node's own rectangle. */
  CutUITransform: 5,
  NormalBlend: 6,
} as const;
export type GDcRunMode = ValueOf<typeof GDcRunMode>;

/** How a run sorts. */
export const GDcRunSortType = { No: 0, Parent: 1, Auto: 2, Setup: 3 } as const;
export type GDcRunSortType = ValueOf<typeof GDcRunSortType>;

/** What a bucket takes. */
export const GDcUnitConfigSetupType = {
  Lable: 0,
  Spine: 1,
  Sprite: 2,
  Name: 3,
  NameStart: 4,
  NameEnd: 5,
  /** Whatever no other bucket takes. */
  Auto: 6,
} as const;
export type GDcUnitConfigSetupType = ValueOf<typeof GDcUnitConfigSetupType>;

/** What a node draws. */
export const GDcDisType = { No: 0, Sprite: 1, Spine: 2, Lable: 3, Graphics: 4, UIRenderer: 5, Renderer: 6 } as const;
export type GDcDisType = ValueOf<typeof GDcDisType>;

export const GDcMask = { No: 0, Mask: 1, Inverted: 2 } as const;
export type GDcMask = ValueOf<typeof GDcMask>;

/** What can be drawn together at all. */
export const GDcBatchType = { No: 0, Texture2D: 1, Spine: 2, Graphics: 3, UIRenderer: 4, Renderer: 5 } as const;
export type GDcBatchType = ValueOf<typeof GDcBatchType>;

/** What a cover hides of all that is drawn before it. */
export const GDcCutType = {
  No: 0,
  All: 1,
  /** What lies in a rectangle of a given size, */
  Rect: 2,
  /** of a size in percent of the node's own, */
  RectScale: 3,
  /** or in the node's own rectangle. */
  UITransform: 4,
} as const;
export type GDcCutType = ValueOf<typeof GDcCutType>;

/** Where the members of a batch gather: at the last one or at the first one. */
export const GDcSortMode = { Top: 0, End: 1 } as const;
export type GDcSortMode = ValueOf<typeof GDcSortMode>;
