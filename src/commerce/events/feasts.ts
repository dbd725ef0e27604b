import type { Feast } from './feast';
import { aprilFools } from './feasts/april-fools';

/** In the order in which they stand in the town. */
export const feasts: readonly Feast[] = [aprilFools];
