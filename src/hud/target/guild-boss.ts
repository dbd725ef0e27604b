import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Health bars of a guild boss. The guild wins boxes with each bar that is gone. */
export interface GuildBossRow {
  /** Health and boxes of each bar: "health,boxes;health,boxes". */
  box: string;
  /** Lost health from which on the boss has further bars like the last one, endlessly. */
  bossHp: number;
}

/** Guild bosses by the map on which they stand. */
export const guildBossTable = table<GuildBossRow>(DataFileName.GuildBossData);

export interface BossHealthBar {
  /** Number of health bars that the boss has lost. */
  number: number;
  /** Remaining share of the current bar, from 0 to 1. */
  part: number;
  /** Another bar follows behind the current one. */
  hasNext: boolean;
}

/** Returns the current bar of a boss that has lost so much health. */
export function bossBarAt({ box, bossHp }: GuildBossRow, lost: number): BossHealthBar {
  const bars = box.split(';').map((bar) => Number.parseInt(bar, 10) || 0);
  const last = bars.at(-1)!;
  if (lost >= bossHp && last > 0) {
    const number = bars.length + Math.floor(lost / last) - Math.floor(bossHp / last);
    return { number, part: roundToHundredths(1 - (lost % last) / last), hasNext: true };
  }
  let sum = 0;
  for (const [number, health] of bars.entries()) {
    sum += health;
    if (health > 0 && lost <= sum) return { number, part: roundToHundredths((sum - lost) / health), hasNext: true };
  }
  return { number: bars.length, part: 0, hasNext: false };
}

const roundToHundredths = (part: number): number => Math.round(part * 100) / 100;
