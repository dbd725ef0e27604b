import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { goods } from '../../../tables/items.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { characterData } from '../../login/character-data.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { companyOf } from './companies.ts';
import type { MercenaryCompany } from './company.ts';
import { countRecruits } from './recruits.ts';

const NOTHING = addReason(11455, 'You have no reward to claim.');

const TOKENS = `${NET_ATT.net_youqingCoin}`;
/** Tokens for each time that the company is hired, the most tokens in a week, and the owner's share of the price. */
const TOKENS_PER_HIRE = 10;
const MAX_TOKENS = 300;
const OWNER_SHARE = 0.1;
const MAX_HIRES_LISTED = 500;
/** Number of times in a week that simulated players hire a simulated company, at least and at most. */
const SIMULATED_HIRES = [6, 44] as const;
const WEEK_MS = 7 * DAY;

/** End of the current week. Changes only when the week's earnings are settled, even if the clock is changed. */
let endOfPayWeek = endOfWeek();
const hiresByCompany = new Map<MercenaryCompany, number>();
atEndOf('week', 'mercenaries', () => {
  hiresByCompany.clear();
  endOfPayWeek = endOfWeek(endOfPayWeek);
});

/** Returns how often simulated players have hired a simulated company so far this week. */
function simulatedHiresOf({ id }: MercenaryCompany): number {
  const part = Math.min(1, Math.max(0, 1 - (endOfPayWeek - svrTime()) / WEEK_MS));
  return Math.floor(new Random(`${id} ${endOfPayWeek}`).between(...SIMULATED_HIRES) * part);
}

/** Returns how often a company was hired this week, and the tokens for this. */
export const hiresOf = (firm: MercenaryCompany): number =>
  (hiresByCompany.get(firm) ?? 0) + (firm.isOwnedByPlayer ? 0 : simulatedHiresOf(firm));
export const tokensOf = (firm: MercenaryCompany): number => Math.min(MAX_TOKENS, hiresOf(firm) * TOKENS_PER_HIRE);

interface Hire {
  mapId: string;
  logTime: number;
  name: string;
  touxiangId: string;
}

/** Unclaimed earnings of a company, and the raids for which the company was hired, the latest first. */
const earningsOf = oneForEach((_firm: MercenaryCompany) => ({ gold: 0, tokens: 0, log: [] as readonly Hire[] }));

/** Describes the character's company, and how many teams the character has hired. */
export function describeCompany(role: Role) {
  const firm = companyOf(role);
  return {
    recruitNum: countRecruits(role),
    friendCoinMax: MAX_TOKENS,
    ...(firm && { teamId: firm.id, name: firm.name, friendCoin: tokensOf(firm) }),
  };
}

export function describeEarnings(role: Role) {
  const firm = companyOf(role);
  if (!firm) return {};
  const { gold, tokens, log } = earningsOf(firm);
  return { canReceiveBindCoin: gold, canReceiveFriendCoin: tokens, list: log };
}

/** Counts a hired team when the raid begins, and adds the owner's earnings. */
export function recordHire(firm: MercenaryCompany, mapId: string, hirer: Role, price: number): void {
  const before = tokensOf(firm);
  hiresByCompany.set(firm, 1 + (hiresByCompany.get(firm) ?? 0));
  const wages = earningsOf(firm);
  wages.gold += Math.floor(price * OWNER_SHARE);
  wages.tokens += tokensOf(firm) - before;
  const hire = { mapId, logTime: svrTime(), name: hirer.record.name, touxiangId: characterData.avatar(hirer) };
  wages.log = [hire, ...wages.log].slice(0, MAX_HIRES_LISTED);
}

export function claimEarnings(role: Role): void {
  const firm = companyOf(role);
  const wages = firm && earningsOf(firm);
  if (!wages?.gold && !wages?.tokens) refuse(NOTHING);
  const { gold, tokens } = wages;
  Object.assign(wages, { gold: 0, tokens: 0 });
  bagsOf(role).change((draft) => {
    draft.earn(role, goods.boundGold, gold);
    draft.earn(role, TOKENS, tokens);
  });
}
