import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** The guild's boss has one bar after the other; each one that is gone leaves boxes. */
export interface GuildBossRow {
  /** Bars from the first to the last: "health,boxes;health,boxes". */
  box: string;
  /** Whoever has lost more than this loses bars like the last one, without end. */
  bossHp: number;
}

/** By the map where the boss stands. */
export const guildBossTable = table<GuildBossRow>(DataFileName.GuildBossData);

export interface BossBar {
  /** How many are gone. */
  number: number;
  /** What is left of it, 0 to 1. */
  part: number;
  /** There is another one behind it. */
  hasNext: boolean;
}

/** Which bar is being worn off once so much health is lost. */
export function bossBarAt({ box, bossHp }: GuildBossRow, lost: number): BossBar {
  const bars = box.split(';').map((bar) => Number.parseInt(bar, 10) || 0);
  const last = bars.at(-1)!;
  if (lost >= bossHp && last > 0) {
    const number = bars.length + Math.floor(lost / last) - Math.floor(bossHp / last);
    return { number, part: toHundredths(1 - (lost % last) / last), hasNext: true };
  }
  let sum = 0;
  for (const [number, health] of bars.entries()) {
    sum += health;
    if (health > 0 && lost <= sum) return { number, part: toHundredths((sum - lost) / health), hasNext: true };
  }
  return { number: bars.length, part: 0, hasNext: false };
}

const toHundredths = (part: number): number => Math.round(part * 100) / 100;
