/** A running scene, which is drawn frame by frame. */
export interface Show {
  frame(index: number): void;
  /** Called after each frame. Its time isn't measured. */
  tidy?(): void;
  end(): void;
}

/**
 * A scene to measure. `ours` draws it with the game's own components, `bare` draws the same pictures with plain PixiJS.
 */
export interface Scene {
  name: string;
  /** Maximum ratio of the script times of `ours` and `bare`. Without a limit only `counts` can fail. */
  limit?: number;
  ours: () => Show;
  bare: () => Show;
  /** Counts work that must not happen in each frame, such as layouts or new nodes. The numbers must not grow. */
  counts?: () => Record<string, number>;
}

export interface Result {
  name: string;
  /** Milliseconds of script for a frame, unless `unit` names another unit. */
  ours: number;
  bare: number;
  ratio: number;
  unit?: string;
  limit?: number;
  counts: Record<string, number>;
}
