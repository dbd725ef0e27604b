/** Something that plays in frames of its own, until it is put away. */
export interface Show {
  frame(index: number): void;
  /** What has to happen between two frames and doesn't count. */
  tidy?(): void;
  end(): void;
}

/** A fixed scene, ours beside the same pictures drawn with bare PixiJS. */
export interface Scene {
  name: string;
  /** Ours may take so many times the script time of bare. Without a limit the counts decide. */
  limit?: number;
  ours: () => Show;
  bare: () => Show;
  /** What a hundred frames of ours did, though they should not have. */
  counts?: () => Record<string, number>;
}

export interface Result {
  name: string;
  /** Milliseconds of script a frame, unless there is another unit. */
  ours: number;
  bare: number;
  ratio: number;
  unit?: string;
  limit?: number;
  counts: Record<string, number>;
}
