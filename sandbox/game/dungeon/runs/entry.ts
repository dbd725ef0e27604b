import { type FubenRow, levelFor } from '../../../../src/dungeon/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { moments } from '../../characters/moments.ts';
import { hasPrivilege, PRIVILEGE } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { priceOfRaid, useAttempt } from '../../team/runs/attempts.ts';
import { checkLocks } from '../../team/runs/locks.ts';
import { visitors } from '../../world/visitors.ts';
import { isSupport, type Party, SOLO } from '../party.ts';
import { isRealm, rowOf } from '../rooms/kinds.ts';

const UNKNOWN = addReason(11151, 'Nobody knows the way to that place.');
const TOO_EARLY = addReason(11152, 'You are not experienced enough for that place.');
const NO_TICKET = addReason(11153, 'You need a Dungeon Ticket for that. Daily Quests bring some.');
const NO_GROUP_TICKET = addReason(11149, 'You need a Group Ticket for that. Daily Quests bring some.');
const FALLEN = addReason(11154, 'Revive first.');
const NO_PRIVILEGE = addReason(11155, 'To go alone with partners, you need the privilege for it.');
const NO_ATTEMPT = addReason(11416, 'You have no attempt left this week, and no ticket for another one.');

/** So many entries a day cost nothing. */
const FREE = 1;

interface Terms extends Pick<Party, 'mapId' | 'allocationType'> {
  /** In a raid: he only supports the others. */
  isSupport?: boolean;
}

const placeRow = (mapId: string): FubenRow => rowOf(mapId) ?? refuse(UNKNOWN);

const freeEntries = (role: Role, mapId: string) => tallyOf(`free entry to ${mapId}`, role, 'day');

function priceFor(role: Role, terms: Terms): readonly (readonly [item: string, count: number])[] {
  const { mapId, allocationType, isSupport } = terms;
  const row = placeRow(mapId);
  if (isSupport) return [];
  if (row.mainType) return priceOfRaid(role, row);
  if (freeEntries(role, mapId).count < FREE) return [];
  return (allocationType === SOLO ? row.doubleTicket : row.tickets).map(([item, count]) => [item, Number(count)]);
}

/** Refuses whoever may not enter. Nothing is paid yet. */
export function checkEntry(role: Role, terms: Terms): void {
  const row = placeRow(terms.mapId);
  if (row.mainType) checkLocks(role, row);
  else if (role.record.lv < levelFor(row)) refuse(TOO_EARLY);
  if (terms.allocationType === SOLO && !hasPrivilege(role, PRIVILEGE.SOLO)) refuse(NO_PRIVILEGE);
  if (visitors.get(role)?.isDead) refuse(FALLEN);
  if (priceFor(role, terms).some(([item, count]) => bagsOf(role).count(item) < count))
    refuse(row.mainType ? NO_ATTEMPT : isRealm(terms.mapId) ? NO_GROUP_TICKET : NO_TICKET);
}

/** All of a party, or none of them. */
export function payEntry(party: Party): void {
  const entries = party.players.map((role) => [role, { ...party, isSupport: isSupport(party, role) }] as const);
  for (const [role, terms] of entries) checkEntry(role, terms);
  for (const [role, terms] of entries) {
    const price = priceFor(role, terms);
    bagsOf(role).change((draft) => {
      for (const [item, count] of price) draft.take(item, count);
    });
    if (!terms.isSupport) noteEntry(role, placeRow(party.mapId));
  }
}

function noteEntry(role: Role, row: FubenRow): void {
  if (row.mainType) useAttempt(role, row);
  else {
    freeEntries(role, row.id).count++;
    tellFree(role, row.id);
  }
}

const heroic = [...places.values()].filter(({ isHeroic, raid }) => isHeroic && !raid).map(({ id }) => id);
const leftFor = (role: Role, mapId: string) => ({
  key: mapId,
  value: Math.max(0, FREE - freeEntries(role, mapId).count),
});

/** Whoever has lost his connection is told his record again. */
function noteFree(role: Role): void {
  role.extension = { ...role.extension, fbFreeEnterCount: heroic.map((mapId) => leftFor(role, mapId)) };
}

function tellFree(role: Role, mapId: string): void {
  noteFree(role);
  if (heroic.includes(mapId)) role.player?.push(MsgId.S2C_315, leftFor(role, mapId));
}

/** The day for which he knows how often he may enter for nothing. */
const told = new WeakMap<Role, number>();

moments.enters.add('free entries', (role) => {
  told.set(role, dayOf(svrTime()));
  noteFree(role);
});
moments.lives.add('free entries', (role, now) => {
  if (told.get(role) === dayOf(now)) return;
  told.set(role, dayOf(now));
  for (const mapId of heroic) tellFree(role, mapId);
});
