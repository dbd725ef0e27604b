/*
 * Remembers for each character which bosses were defeated, and pays a one-time reward for the
 * first victory when the player claims it. A kill moves a boss from NEVER to REWARDED, and a claim
 * moves it on to DONE; nothing here moves it back. The states are kept in the character's
 * extension, and each change is also pushed to the player if there is one.
 */
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenBossRow } from '../../../../src/dungeon/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { tables } from '../../../tables/tables.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';

const NOT_YET = addReason(11190, 'Defeat this boss first.');
const CLAIMED = addReason(11191, 'You have this reward already.');

/** Values of `firstKill`: the state of the reward for the first victory over a boss. */
const [NEVER, REWARDED, DONE] = [0, 1, 2];

/**
 * Rooms without a boss are skipped. An unknown map gives an empty list, for which hasDefeatedAll
 * is true.
 */
export const bossesOf = (mapId: string): string[] =>
  allDungeons.get(mapId)?.rooms.flatMap(({ boss }) => boss ?? []) ?? [];

const firstDropsOf = (bossId: string) =>
  ((tables.get(DataFileName.FubenBossConfig) ?? []) as readonly FubenBossRow[]).find(({ id }) => id === bossId)
    ?.firstDrops ?? [];

/**
 * A missing record for the map or the boss counts as NEVER, so nothing has to be stored before the
 * first kill.
 */
function firstKillOf(role: Role, mapId: string, bossId: string): number {
  const record = role.extension.mapBossInfo?.find((one) => one.mapId === mapId);
  return record?.bossInfo.find((one) => one.bossId === bossId)?.firstKill ?? NEVER;
}

const describe = (role: Role, mapId: string) => ({
  mapId,
  bossInfo: bossesOf(mapId).map((bossId) => ({ bossId, firstKill: firstKillOf(role, mapId, bossId) })),
});

/** Whether the character has ever defeated all bosses of the dungeon. */
export const hasDefeatedAll = (role: Role, mapId: string): boolean =>
  bossesOf(mapId).every((bossId) => firstKillOf(role, mapId, bossId) !== NEVER);

/** Sets the state of a boss, and tells the player. */
function setFirstKill(role: Role, mapId: string, bossId: string, firstKill: number): void {
  const { bossInfo } = describe(role, mapId);
  // Starts from the full list of bosses, so the first change in a dungeon also stores the others
  // as NEVER.
  const record = { mapId, bossInfo: bossInfo.map((one) => (one.bossId === bossId ? { bossId, firstKill } : one)) };
  const others = role.extension.mapBossInfo?.filter((one) => one.mapId !== mapId) ?? [];
  // Puts a new object in place of the old one and keeps the records of other maps.
  role.extension = { ...role.extension, mapBossInfo: [...others, record] };
  role.player?.push(MsgId.S2C_323, record);
}

characterEvents.killsMonster.add('first kills', ({ monster: { row, region }, killers }) => {
  if (!region.keeper || !firstDropsOf(row.id).length) return;
  // Checked for each killer separately. Without the test for NEVER, another kill would turn DONE
  // into REWARDED and the reward could be claimed again.
  for (const { role } of killers)
    if (firstKillOf(role, region.mapId, row.id) === NEVER) setFirstKill(role, region.mapId, row.id, REWARDED);
});

on(MsgId.C2S_323, ({ role }, { str: mapId }) => describe(role, mapId));

on(MsgId.C2S_324, ({ role }, { str1: mapId, str2: bossId }) => {
  const victory = firstKillOf(role, mapId, bossId);
  if (victory !== REWARDED) refuse(victory === DONE ? CLAIMED : NOT_YET);
  bagsOf(role).change((draft) => {
    for (const [id, count] of firstDropsOf(bossId)) draft.earn(role, id, Number(count));
  });
  // Comes after the change of the bags: if that throws, the state stays REWARDED and the player
  // can claim later.
  setFirstKill(role, mapId, bossId, DONE);
});

/** Counts all bosses of a dungeon as defeated. */
export function markAllDefeated(role: Role, mapId: string): void {
  for (const bossId of bossesOf(mapId))
    if (firstDropsOf(bossId).length && firstKillOf(role, mapId, bossId) === NEVER)
      setFirstKill(role, mapId, bossId, REWARDED);
}

addWorldCommand(
  'firstkills',
  'First kills',
  'You have beaten all bosses of a map such as f1001',
  ({ role }, [mapId = '']) => markAllDefeated(role, mapId),
);
