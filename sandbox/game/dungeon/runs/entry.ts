/*
 * Decides whether a character may enter a dungeon and at what price, and takes that price from a
 * team. checkEntry changes nothing and throws a refusal, while payEntry checks the whole team with
 * it before taking anything and then notes each entry. Both ask priceFor, so the check and the
 * payment follow the same rules. Places whose row has a mainType go by tickets and attempts from
 * the team code, the others by a daily tally per player and place. The event handlers at the end
 * pass on what is left of that tally.
 */
import { type FubenRow, minLevelFor } from '../../../../src/dungeon/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { characterEvents } from '../../characters/events.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { ticketPriceOf, useAttempt } from '../../team/runs/attempts.ts';
import { requireCanEnter } from '../../team/runs/entry-checks.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { isSupport, type Party, SOLO } from '../party.ts';
import { isRealm, rowOf } from '../rooms/kinds.ts';

const UNKNOWN = addReason(11151, 'Nobody knows the way to that place.');
const TOO_EARLY = addReason(11152, 'You are not experienced enough for that place.');
const NO_TICKET = addReason(11153, 'You need a Dungeon Ticket for that. Daily Quests bring some.');
const NO_GROUP_TICKET = addReason(11149, 'You need a Group Ticket for that. Daily Quests bring some.');
const IS_DEAD = addReason(11154, 'Revive first.');
const NO_PRIVILEGE = addReason(11155, 'To go alone with partners, you need the privilege for it.');
const NO_ATTEMPT = addReason(11416, 'You have no attempt left this week, and no ticket for another one.');

const FREE_ENTRIES_PER_DAY = 1;

interface Terms extends Pick<Party, 'mapId' | 'allocationType'> {
  /** In a raid: whether the character only supports the others. */
  isSupport?: boolean;
}

const placeRow = (mapId: string): FubenRow => rowOf(mapId) ?? refuse(UNKNOWN);

const freeEntries = (role: Role, mapId: string) => tallyOf(`free entry to ${mapId}`, role, 'day');

/**
 * An empty list means that entry is free. With a tally of 0 the first entry of the day costs
 * nothing; at 1 the row's tickets are due, or its doubleTicket for SOLO. The place is looked up
 * first, so an unknown one is refused even for supporters.
 */
function priceFor(role: Role, terms: Terms): readonly (readonly [item: string, count: number])[] {
  const { mapId, allocationType, isSupport } = terms;
  const row = placeRow(mapId);
  if (isSupport) return [];
  if (row.mainType) return ticketPriceOf(role, row);
  if (freeEntries(role, mapId).count < FREE_ENTRIES_PER_DAY) return [];
  return (allocationType === SOLO ? row.doubleTicket : row.tickets).map(([item, count]) => [item, Number(count)]);
}

/** Throws a refusal if the character may not enter. Nothing is paid yet. */
export function checkEntry(role: Role, terms: Terms): void {
  const row = placeRow(terms.mapId);
  if (row.mainType) requireCanEnter(role, row);
  else if (role.record.lv < minLevelFor(row)) refuse(TOO_EARLY);
  if (terms.allocationType === SOLO && !hasPrivilege(role, PRIVILEGE_IDS.SOLO)) refuse(NO_PRIVILEGE);
  // A character without an entry in playedCharacters passes as alive.
  if (playedCharacters.get(role)?.isDead) refuse(IS_DEAD);
  if (priceFor(role, terms).some(([item, count]) => bagsOf(role).count(item) < count))
    refuse(row.mainType ? NO_ATTEMPT : isRealm(terms.mapId) ? NO_GROUP_TICKET : NO_TICKET);
}

/** Takes the price from all players of a team. If one player can't enter, nobody pays. */
export function payEntry(party: Party): void {
  const entries = party.players.map((role) => [role, { ...party, isSupport: isSupport(party, role) }] as const);
  // This needs a loop of its own: if the third player were refused during payment, the first two
  // would already have paid.
  for (const [role, terms] of entries) checkEntry(role, terms);
  for (const [role, terms] of entries) {
    // The price must be worked out before noteEntry raises the tally, or the free entry would
    // already cost tickets.
    const price = priceFor(role, terms);
    bagsOf(role).change((draft) => {
      for (const [item, count] of price) draft.take(item, count);
    });
    // Supporters use up neither an attempt nor a free entry.
    if (!terms.isSupport) noteEntry(role, placeRow(party.mapId));
  }
}

function noteEntry(role: Role, row: FubenRow): void {
  if (row.mainType) useAttempt(role, row);
  else {
    // Entries paid with tickets count too, so the tally can exceed the free entries. After three
    // entries, 1 - 3 gives -2, which freeEntriesLeft reports as 0.
    freeEntries(role, row.id).count++;
    sendFreeEntries(role, row.id);
  }
}

const heroic = [...allDungeons.values()].filter(({ isHeroic, raid }) => isHeroic && !raid).map(({ id }) => id);
const freeEntriesLeft = (role: Role, mapId: string) => ({
  key: mapId,
  value: Math.max(0, FREE_ENTRIES_PER_DAY - freeEntries(role, mapId).count),
});

/** Updates the free entries in the player's login data, which are also sent after a lost connection. */
function updateFreeEntries(role: Role): void {
  role.extension = { ...role.extension, fbFreeEnterCount: heroic.map((mapId) => freeEntriesLeft(role, mapId)) };
}

function sendFreeEntries(role: Role, mapId: string): void {
  updateFreeEntries(role);
  // Other places are tallied as well, but the player gets no message about them.
  if (heroic.includes(mapId)) role.player?.push(MsgId.S2C_315, freeEntriesLeft(role, mapId));
}

/** Day for which each player was last sent the free entries. */
const toldDays = new WeakMap<Role, number>();

// Noting the day here keeps the first tick from sending every place again.
characterEvents.enters.add('free entries', (role) => {
  toldDays.set(role, dayOf(svrTime()));
  updateFreeEntries(role);
});
characterEvents.ticks.add('free entries', (role, now) => {
  // Ticks do nothing until the day differs from the noted one; then each heroic place is sent
  // once.
  if (toldDays.get(role) === dayOf(now)) return;
  toldDays.set(role, dayOf(now));
  for (const mapId of heroic) sendFreeEntries(role, mapId);
});
