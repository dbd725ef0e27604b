import { veterans } from './cycle/veterans';
import type { Feast } from './feast';
import { aprilFools } from './feasts/april-fools';
import { halfYear } from './feasts/half-year';
import { labourDay } from './feasts/labour-day';
import { newYear } from './feasts/new-year';
import { newbie } from './feasts/newbie';
import { spring } from './feasts/spring';
import { treasure } from './feasts/treasure';
import { valentine } from './feasts/valentine';
import { homecoming } from './returning/homecoming';

/** Seasonal events in the order of their buttons in the town. */
export const feasts: readonly Feast[] = [spring, aprilFools, halfYear, labourDay, newbie, treasure, newYear, valentine];

/** All seasonal events, also those without a button in the town. */
export const allFeasts: readonly Feast[] = [...feasts, homecoming, veterans];
