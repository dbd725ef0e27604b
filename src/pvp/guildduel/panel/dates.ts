import { DateUtils } from '../../../core/time/date-utils';
import type { Body } from '../../../net/bodies';
import { GuildBattleStage } from '../../../social/guild/duel';

const MARKERS = 4;
const names: Readonly<Record<number, string>> = {
  [GuildBattleStage.sign]: 'Signup',
  [GuildBattleStage.battle]: 'Battle',
};

export interface DuelDay {
  isBattle: boolean;
  name: string;
  date: string;
}

/** The days of the cycle, which of them lasts (−1: none yet), and how far the guild has come on its way. */
export interface DuelDays {
  days: readonly DuelDay[];
  now: number;
  part: number;
}

/** The last date only ends the day before it. */
export function daysOf({ guildWarDateInfo, currentDate }: Body<'GuildWarDateList'>): DuelDays {
  const passed = guildWarDateInfo.filter(({ activityDate }) => activityDate <= currentDate).length;
  const now = passed === guildWarDateInfo.length ? passed : passed - 1;
  return {
    now,
    part: now > 0 ? Math.min(1, (now + 1) / MARKERS) : 0,
    days: guildWarDateInfo.slice(0, MARKERS).map(({ activityDate, activityPhase }) => {
      return {
        isBattle: activityPhase === GuildBattleStage.battle,
        name: names[activityPhase] ?? '',
        date: DateUtils.dayOf(activityDate),
      };
    }),
  };
}
