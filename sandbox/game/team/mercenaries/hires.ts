/*
 * Hires mercenary teams in two steps. hireTeam checks the request and hands the team to the
 * leader's raid room, and the handlers later take the price or drop the team. The set from
 * waitingTeamsOf links the steps: it holds hired teams that are neither paid nor released.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { HIRES_PER_WEEK } from '../../../tables/mercenaries.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type HiredTeam, hireHandlers } from '../hired-teams.ts';
import { requireLedRaidRoom } from '../rooms/requests.ts';
import { allCompanies } from './companies.ts';
import { recordHire } from './earnings.ts';
import { offerOf } from './market.ts';
import { countRecruits, hiresThisWeek, waitingTeamsOf } from './recruits.ts';

const POOR = addReason(11457, "You can't pay for all these mercenaries.");
const USED_UP = addReason(11458, 'Weekly Recruits Exhausted');
const GONE = addReason(11459, 'This team is no longer for hire.');
const HIS_OWN = addReason(11460, "You can't hire your own team.");

/**
 * Compares the money with the sum for all teams: with 500 in hand and a team for 300, another for
 * 250 is refused, as 550 would be due.
 */
function requireMoney({ netData }: Role, companies: readonly HiredTeam[]): void {
  const sum = companies.reduce((total, { price }) => total + price, 0);
  if (netData.getNumber(NET_ATT.net_bind_money) < sum) refuse(POOR);
}

export function hireTeam(role: Role, teamId: string): void {
  const room = requireLedRaidRoom(role);
  const { mapId } = room.terms;
  const firm = allCompanies().find(({ id }) => id === teamId);
  // An unknown id gives no firm, passes this check and is refused by the next.
  if (firm?.owner === role) refuse(HIS_OWN);
  if (!firm?.isReadyFor(mapId)) refuse(GONE);
  if (countRecruits(role) >= HIRES_PER_WEEK) refuse(USED_UP);
  const { name, owner } = firm;
  const { price } = offerOf(firm, mapId);
  const company = { teamId, name, owner, price, members: firm.makeTeam(mapId) };
  requireMoney(role, [...room.hiredTeams, company]);
  room.hireTeam(company);
  // The handlers delete this same object from the set, so a copy of it wouldn't be found.
  waitingTeamsOf(role).add(company);
}

Object.assign(hireHandlers, {
  check: (leader, _mapId, companies) => requireMoney(leader, companies),
  pay(leader, mapId, companies) {
    for (const company of companies) {
      // Each team is paid only once.
      if (!waitingTeamsOf(leader).delete(company)) continue;
      const { teamId, price } = company;
      bagsOf(leader).pay({ net_bind_money: price });
      hiresThisWeek(leader).count++;
      // The leader has paid by now; if the company can't be found, just the record of the hire is
      // skipped.
      const firm = allCompanies().find(({ id }) => id === teamId);
      if (firm) recordHire(firm, mapId, leader, price);
    }
  },
  release(leader, company) {
    waitingTeamsOf(leader).delete(company);
  },
} satisfies typeof hireHandlers);
