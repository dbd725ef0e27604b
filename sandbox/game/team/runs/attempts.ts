import type { FubenRow } from '../../../../src/dungeon/tables.ts';
import { hasPrivilege, PRIVILEGE } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { tallyOf } from '../../server/tallies.ts';

type Price = readonly (readonly [item: string, count: number])[];

const used = (role: Role, { id }: FubenRow) => tallyOf(`attempt at ${id}`, role, 'week');

const attemptsFor = (role: Role, { challengeCount = 0, isTuanBenSy }: FubenRow): number =>
  challengeCount + Number(!isTuanBenSy && hasPrivilege(role, PRIVILEGE.REALM));

/** How often he may still enter a raid this week without a ticket. */
export const attemptsLeft = (role: Role, row: FubenRow): number =>
  Math.max(0, attemptsFor(role, row) - used(role, row).count);

/** By order he has as many as he likes. */
export function setAttempts(role: Role, row: FubenRow, left: number): void {
  used(role, row).count = attemptsFor(role, row) - left;
}

/** Whoever has none left has paid for it. */
export function useAttempt(role: Role, row: FubenRow): void {
  if (attemptsLeft(role, row)) used(role, row).count++;
}

/** Any of its tickets will do: the last one says how many there have to be. */
export function priceOfRaid(role: Role, row: FubenRow): Price {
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
