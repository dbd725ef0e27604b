import { TalentsDuty } from '../../../src/core/constants/vocations.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Role } from '../characters/role.ts';
import { talentPages } from './talent-pages.ts';

/** Function of a character in a team. A guard draws the enemies' attacks, a striker does the damage. */
export const Duty = { GUARD: 0, HEALER: 1, STRIKER: 2 } as const;

export const dutyOfPage = (vocation: number, page: number): number => TalentsDuty[vocation]?.[page] ?? Duty.STRIKER;

/** Whether one of the class's talent pages is made for this duty. */
export const classHasDuty = (duty: number, vocation: number): boolean => !!TalentsDuty[vocation]?.includes(duty);

export const dutyOf = (role: Role): number =>
  dutyOfPage(role.netData.getNumber(NET_ATT.net_job), talentPages.inUse(role));
