import type { QualityId } from '../../../ui/kit/theme';
import { type GuildBoss, GuildManager } from '../guild-manager';
import { isBeaten, lockReasonOf } from './boss-checks';
import { type BossRow, bossTable } from './tables';

/** Guild boss with his current state. */
export interface BossStatus {
  row: BossRow;
  state: GuildBoss;
  /** Reason why the boss can't be fought; empty if the player can unlock him, undefined if he is open. */
  lock?: string;
}

export function bossStatuses(bosses: readonly GuildBoss[]): BossStatus[] {
  const { lv = 1 } = GuildManager.getGuildInfo();
  const hunter = { lv, isOfficer: GuildManager.isOfficer };
  return bosses.flatMap((state, i) => {
    const row = bossTable.get(state.mapId);
    return row ? [{ row, state, lock: lockReasonOf(state, row, bosses[i - 1], hunter) }] : [];
  });
}

/** Boss whom the guild should fight next: if possible, one who is open and undefeated. */
export const nextBossOf = (bosses: readonly BossStatus[]): BossStatus | undefined =>
  bosses.find(({ state, lock }) => lock === undefined && !state.myAwardStatus) ??
  bosses.find(({ lock }) => lock === '') ??
  bosses.find(({ state }) => !isBeaten(state)) ??
  bosses[0];

/** Quality whose colours the evening sky behind each boss has. */
const skyQualities: readonly QualityId[] = [2, 5, 6, 3];
export const bossSkyQuality = ({ id }: BossRow): QualityId =>
  skyQualities[bossTable.all().findIndex((row) => row.id === id)] ?? skyQualities[0]!;
