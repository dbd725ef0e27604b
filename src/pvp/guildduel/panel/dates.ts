import { DateUtils } from '../../../core/time/date-utils';
import type { Body } from '../../../net/bodies';
import { GuildBattleStage } from '../../../social/guild/duel';

const DAY_COUNT = 4;
const phaseNames: Readonly<Record<number, string>> = {
  [GuildBattleStage.sign]: 'Signup',
  [GuildBattleStage.battle]: 'Battle',
};

export interface DuelDay {
  isBattle: boolean;
  name: string;
  date: string;
}

/** Days of the duels, the index of the current one (−1: none yet), and the filled share of the bar. */
export interface DuelDays {
  days: readonly DuelDay[];
  now: number;
  part: number;
}

/** Converts the server's dates. The last one only ends the day before. */
export function duelDaysFrom({ guildWarDateInfo, currentDate }: Body<'GuildWarDateList'>): DuelDays {
  const passed = guildWarDateInfo.filter(({ activityDate }) => activityDate <= currentDate).length;
  const now = passed === guildWarDateInfo.length ? passed : passed - 1;
  return {
    now,
    part: now > 0 ? Math.min(1, (now + 1) / DAY_COUNT) : 0,
    days: guildWarDateInfo.slice(0, DAY_COUNT).map(({ activityDate, activityPhase }) => {
      return {
        isBattle: activityPhase === GuildBattleStage.battle,
        name: phaseNames[activityPhase] ?? '',
        date: DateUtils.formatDay(activityDate),
      };
    }),
  };
}
