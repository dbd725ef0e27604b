import { aprilFoolsPlan } from './april-fools.ts';
import { halfYearPlan } from './half-year.ts';
import { labourDayPlan } from './labour-day.ts';
import { newYearPlan } from './new-year.ts';
import { newbiePlan } from './newbie.ts';
import type { EventPlan } from './plan.ts';
import { springPlan } from './spring.ts';
import { treasurePlan } from './treasure.ts';
import { valentinePlan } from './valentine.ts';

/** Seasonal events in the order of their buttons in the town. */
export const eventPlans: readonly EventPlan[] = [
  springPlan,
  aprilFoolsPlan,
  halfYearPlan,
  labourDayPlan,
  newbiePlan,
  treasurePlan,
  newYearPlan,
  valentinePlan,
];
