import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { HIRES } from '../../../tables/mercenaries.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type Company, lending } from '../companies.ts';
import { raidLedBy } from '../rooms/requests.ts';
import { firms } from './firms.ts';
import { offerOf } from './market.ts';
import { countRecruits, goneWith, waitingFor } from './recruits.ts';
import { earn } from './wages.ts';

const POOR = addReason(11457, "You can't pay for all these mercenaries.");
const USED_UP = addReason(11458, 'Weekly Recruits Exhausted');
const GONE = addReason(11459, 'This team is no longer for hire.');
const HIS_OWN = addReason(11460, "You can't hire your own team.");

function checkPurse({ netData }: Role, companies: readonly Company[]): void {
  const sum = companies.reduce((total, { price }) => total + price, 0);
  if (netData.getNumber(NET_ATT.net_bind_money) < sum) refuse(POOR);
}

export function hire(role: Role, teamId: string): void {
  const room = raidLedBy(role);
  const { mapId } = room.terms;
  const firm = firms().find(({ id }) => id === teamId);
  if (firm?.owner === role) refuse(HIS_OWN);
  if (!firm?.isReadyFor(mapId)) refuse(GONE);
  if (countRecruits(role) >= HIRES) refuse(USED_UP);
  const { name, owner } = firm;
  const { price } = offerOf(firm, mapId);
  const company = { teamId, name, owner, price, members: firm.muster(mapId) };
  checkPurse(role, [...room.companies, company]);
  room.hire(company);
  waitingFor(role).add(company);
}

Object.assign(lending, {
  check: (leader, _mapId, companies) => checkPurse(leader, companies),
  pay(leader, mapId, companies) {
    for (const company of companies) {
      // Nobody pays twice.
      if (!waitingFor(leader).delete(company)) continue;
      const { teamId, price } = company;
      bagsOf(leader).pay({ net_bind_money: price });
      goneWith(leader).count++;
      const firm = firms().find(({ id }) => id === teamId);
      if (firm) earn(firm, mapId, leader, price);
    }
  },
  giveBack(leader, company) {
    waitingFor(leader).delete(company);
  },
} satisfies typeof lending);
