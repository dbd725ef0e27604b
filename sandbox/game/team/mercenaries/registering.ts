/*
 * Enters a character's company for raids against a fee, either with a chosen team for one raid or
 * with its latest team for the raids still open to it. Both ways need an existing company, check
 * the raid and the power of the team, take the money and only then register. A request that fails
 * one of these checks therefore costs nothing.
 */
import { minLevelFor } from '../../../../src/dungeon/tables.ts';
import { TEAM_SIZE } from '../../../../src/team/mercenaries/rules.ts';
import type { YongbingRow } from '../../../../src/team/mercenaries/tables.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { findPartner } from '../../dungeon/companions/partners.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { bell } from '../event/bell.ts';
import { raidEvent } from '../runs/raid-event.ts';
import { requireCompany } from './companies.ts';
import { type MercenaryCompany, type RegisteredPartner, teamPowerOf } from './company.ts';
import { raidRow, raidRows } from './market.ts';

const SHUT = addReason(11461, 'This raid is closed now.');
const TOO_WEAK = addReason(11462, 'Insufficient CP');
const NOT_FIVE = addReason(11463, 'Not Enough Members');
const NOBODY = addReason(11464, 'Nobody like that would fight for others.');
const EVERYWHERE = addReason(11465, 'Your team is already registered for every raid open to it.');

/**
 * Each row needs a dungeon with raid data under the same id; otherwise this throws.
 */
const raidPlaceOf = ({ id }: YongbingRow): number => allDungeons.get(id)!.raid!.place;

/** Code of the reason why a character can't register a team for a raid; undefined if it's possible. */
function registerRefusal(role: Role, row: YongbingRow): number | undefined {
  // A closed place is reported before a level that is too low.
  if (!raidEvent.isPlaceOpen(raidPlaceOf(row), false)) return SHUT;
  return role.record.lv < minLevelFor(rowOf(row.id)!) ? TOO_WEAK : undefined;
}

/**
 * A partner whom memberFor can't supply adds no power. A team with exactly the required power is
 * strong enough.
 */
const isStrongEnough = (
  firm: MercenaryCompany,
  team: readonly RegisteredPartner[],
  { combatRequire }: YongbingRow,
): boolean => teamPowerOf(team.flatMap((recruit) => firm.memberFor(recruit) ?? [])) >= combatRequire;

/** Takes the fees for registering in all these raids, or takes nothing if the money isn't enough. */
const payFees = (role: Role, rows: readonly YongbingRow[]): void =>
  bagsOf(role).change((draft) => {
    // loginGold holds pairs of a kind of money and an amount. The pairs of all rows are spent
    // within one change of the bags, which ties the fees of several raids together.
    for (const [money, amount] of rows.flatMap(({ loginGold }) => loginGold)) draft.spend(role, money, Number(amount));
  });

export function registerTeam(role: Role, mapId: string, team: readonly RegisteredPartner[]): void {
  const firm = requireCompany(role);
  const row = raidRow(mapId);
  const lock = registerRefusal(role, row);
  if (lock) refuse(lock);
  // Both conditions are needed. Five entries with one id twice give a set of 4; six entries with
  // one id twice give a set of 5 but a length of 6.
  if (new Set(team.map(({ id }) => id)).size !== TEAM_SIZE || team.length !== TEAM_SIZE) refuse(NOT_FIVE);
  if (!team.every(({ id, skillSet }) => findPartner(role, id, skillSet))) refuse(NOBODY);
  if (!isStrongEnough(firm, team, row)) refuse(TOO_WEAK);
  payFees(role, [row]);
  firm.register(mapId, team);
}

/** Registers the latest team for all open raids in which the team isn't registered yet. */
export function registerEverywhere(role: Role): void {
  const firm = requireCompany(role);
  const { latest } = firm;
  if (!latest.length) refuse(NOT_FIVE);
  const isNew = ({ id }: YongbingRow) => !firm.isRegistered(latest, id);
  // Raids that don't qualify are left out silently. Only if none remains is the request refused.
  const rows = raidRows().filter(
    (row) => !registerRefusal(role, row) && isNew(row) && isStrongEnough(firm, latest, row),
  );
  if (!rows.length) refuse(EVERYWHERE);
  payFees(role, rows);
  for (const { id } of rows) firm.register(id, latest);
}

/** Describes for each group of raids whether it is open, or when it opens. */
export const describePlaces = () =>
  [...new Set(raidRows().map(raidPlaceOf))].map((place) => {
    const isOpen = raidEvent.isPlaceOpen(place, false);
    return { intValue: place, intValue2: Number(isOpen), strValue: isOpen ? '' : `${bell.gateTime}` };
  });
