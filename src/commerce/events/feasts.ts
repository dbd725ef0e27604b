import type { Feast } from './feast';
import { aprilFools } from './feasts/april-fools';
import { halfYear } from './feasts/half-year';
import { labourDay } from './feasts/labour-day';
import { spring } from './feasts/spring';

/** In the order in which they stand in the town. */
export const feasts: readonly Feast[] = [spring, aprilFools, halfYear, labourDay];
