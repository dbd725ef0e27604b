import type { FubenRow } from '../../../../src/dungeon/tables.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { tallyOf } from '../../server/tallies.ts';

type Price = readonly (readonly [item: string, count: number])[];

const usedAttempts = (role: Role, { id }: FubenRow) => tallyOf(`attempt at ${id}`, role, 'week');

const attemptsFor = (role: Role, { challengeCount = 0, isTuanBenSy }: FubenRow): number =>
  challengeCount + Number(!isTuanBenSy && hasPrivilege(role, PRIVILEGE_IDS.REALM));

/** Returns how often a character can still enter a raid this week without a ticket. */
export const attemptsLeft = (role: Role, row: FubenRow): number =>
  Math.max(0, attemptsFor(role, row) - usedAttempts(role, row).count);

/** Sets the attempts that are left, by GM command. */
export function setAttempts(role: Role, row: FubenRow, left: number): void {
  usedAttempts(role, row).count = attemptsFor(role, row) - left;
}

/** Uses an attempt. If none is left, the character has already paid with tickets. */
export function useAttempt(role: Role, row: FubenRow): void {
  if (attemptsLeft(role, row)) usedAttempts(role, row).count++;
}

/**
 * Returns the tickets that the character needs to enter now. Different tickets can be combined; the last row contains
 * the number of tickets.
 */
export function ticketPriceOf(role: Role, row: FubenRow): Price {
  if (attemptsLeft(role, row)) return [];
  const [ticket, count] = row.tickets.at(-1)!;
  let rest = Number(count);
  const price = row.tickets.map(([item]) => {
    const paid = Math.min(rest, bagsOf(role).count(item));
    rest -= paid;
    return [item, paid] as const;
  });
  return rest ? [[ticket, Number(count)]] : price;
}
