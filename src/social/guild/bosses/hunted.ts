import type { QualityId } from '../../../ui/kit/theme';
import { type GuildBoss, GuildManager } from '../guild-manager';
import { isBeaten, lockOf } from './quarry';
import { type QuarryRow, quarryTable } from './tables';

/** A boss as the guild finds him now. */
export interface Hunted {
  row: QuarryRow;
  state: GuildBoss;
  /** Why he can't be fought yet; "": the player may unlock him. */
  lock?: string;
}

export function huntedOf(bosses: readonly GuildBoss[]): Hunted[] {
  const { lv = 1 } = GuildManager.getGuildInfo();
  const hunter = { lv, isOfficer: GuildManager.isOfficer };
  return bosses.flatMap((state, i) => {
    const row = quarryTable.get(state.mapId);
    return row ? [{ row, state, lock: lockOf(state, row, bosses[i - 1], hunter) }] : [];
  });
}

/** Whom the guild turns to next: the first who can be fought now. */
export const nextOf = (bosses: readonly Hunted[]): Hunted | undefined =>
  bosses.find(({ state, lock }) => lock === undefined && !state.myAwardStatus) ??
  bosses.find(({ lock }) => lock === '') ??
  bosses.find(({ state }) => !isBeaten(state)) ??
  bosses[0];

/** Each has an evening of his own. */
const moods: readonly QualityId[] = [2, 5, 6, 3];
export const moodOf = ({ id }: QuarryRow): QualityId =>
  moods[quarryTable.all().findIndex((row) => row.id === id)] ?? moods[0]!;
