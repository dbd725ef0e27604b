const createBackEasing =
  (overshoot: number) =>
  (t: number): number =>
    (overshoot + 1) * t ** 3 - overshoot * t ** 2;
const mirrorEasing =
  (ease: (t: number) => number) =>
  (t: number): number =>
    1 - ease(1 - t);

/** Easing functions. Each turns the elapsed part of a motion into its progress, both from 0 to 1. */
export const easings = {
  linear: (t: number) => t,
  sineIn: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t: number) => (1 - Math.cos(t * Math.PI)) / 2,
  quadIn: (t: number) => t ** 2,
  quadOut: mirrorEasing((t) => t ** 2),
  cubicIn: (t: number) => t ** 3,
  cubicOut: mirrorEasing((t) => t ** 3),
  backIn: createBackEasing(1.2),
  backOut: mirrorEasing(createBackEasing(1.2)),
};
export type Easing = keyof typeof easings;
