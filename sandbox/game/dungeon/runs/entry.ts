import { type FubenRow, levelFor } from '../../../../src/dungeon/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { visitors } from '../../world/visitors.ts';
import { type Party, SOLO } from '../party.ts';
import { hasPrivilege, PRIVILEGE } from '../privileges.ts';
import { isRealm, rowOf } from '../rooms/kinds.ts';

const UNKNOWN = addReason(11151, 'Nobody knows the way to that place.');
const TOO_EARLY = addReason(11152, 'You are not experienced enough for that place.');
const NO_TICKET = addReason(11153, 'You need a Dungeon Ticket for that. Daily Quests bring some.');
const NO_GROUP_TICKET = addReason(11149, 'You need a Group Ticket for that. Daily Quests bring some.');
const FALLEN = addReason(11154, 'You have to be back on your feet first.');
const NO_PRIVILEGE = addReason(11155, 'To go alone with partners, you need the privilege for it.');

/** So many entries a day cost nothing. */
const FREE = 1;

type Terms = Pick<Party, 'mapId' | 'allocationType'>;

const placeRow = (mapId: string): FubenRow => rowOf(mapId) ?? refuse(UNKNOWN);

const freeEntries = (role: Role, mapId: string) => tallyOf(`free entry to ${mapId}`, role, 'day');

function priceFor(role: Role, { mapId, allocationType }: Terms): readonly (readonly [item: string, count: number])[] {
  const { tickets, doubleTicket } = placeRow(mapId);
  if (freeEntries(role, mapId).count < FREE) return [];
  return (allocationType === SOLO ? doubleTicket : tickets).map(([item, count]) => [item, Number(count)]);
}

/** Refuses whoever may not enter. Nothing is paid yet. */
export function checkEntry(role: Role, terms: Terms): void {
  if (role.record.lv < levelFor(placeRow(terms.mapId))) refuse(TOO_EARLY);
  if (terms.allocationType === SOLO && !hasPrivilege(role, PRIVILEGE.SOLO)) refuse(NO_PRIVILEGE);
  if (visitors.get(role)?.isDead) refuse(FALLEN);
  if (priceFor(role, terms).some(([item, count]) => bagsOf(role).count(item) < count))
    refuse(isRealm(terms.mapId) ? NO_GROUP_TICKET : NO_TICKET);
}

/** All of a party, or none of them. */
export function payEntry(party: Party): void {
  for (const role of party.players) checkEntry(role, party);
  for (const role of party.players) {
    const price = priceFor(role, party);
    bagsOf(role).change((draft) => {
      for (const [item, count] of price) draft.take(item, count);
    });
    freeEntries(role, party.mapId).count++;
    tellFree(role, party.mapId);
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
