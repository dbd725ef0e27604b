import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { goods } from '../../../tables/items.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { belongings } from '../../login/entering.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Firm } from './firm.ts';
import { firmOf } from './firms.ts';
import { countRecruits } from './recruits.ts';

const NOTHING = addReason(11455, 'You have no reward to claim.');

const TOKENS = `${NET_ATT.net_youqingCoin}`;
/** Each hire brings so many of them, up to so many a week, and a part of what was paid. */
const EACH = 10;
const MOST = 300;
const SHARE = 0.1;
/** So many hires are remembered. */
const REMEMBERED = 500;
/** How often somebody hires a company of people who live here, in a week. */
const WANTED = [6, 44] as const;
const WEEK = 7 * DAY;

/** The week that runs ends when it is settled, whatever the clock says. */
let end = endOfWeek();
const hires = new Map<Firm, number>();
atEndOf('week', 'mercenaries', () => {
  hires.clear();
  end = endOfWeek(end);
});

/** By now, of those whom nobody plays. */
function othersHired({ id }: Firm): number {
  const part = Math.min(1, Math.max(0, 1 - (end - svrTime()) / WEEK));
  return Math.floor(new Random(`${id} ${end}`).between(...WANTED) * part);
}

/** How often a company was hired this week, and what that has brought in tokens. */
export const hiresOf = (firm: Firm): number => (hires.get(firm) ?? 0) + (firm.isPlayers ? 0 : othersHired(firm));
export const tokensOf = (firm: Firm): number => Math.min(MOST, hiresOf(firm) * EACH);

interface Hire {
  mapId: string;
  logTime: number;
  name: string;
  touxiangId: string;
}

/** What waits for a company's owner, and whom he owes it, the newest first. */
const wagesOf = oneForEach((_firm: Firm) => ({ gold: 0, tokens: 0, log: [] as readonly Hire[] }));

/** Somebody's company, and how many others he has hired. */
export function describeFirm(role: Role) {
  const firm = firmOf(role);
  return {
    recruitNum: countRecruits(role),
    friendCoinMax: MOST,
    ...(firm && { teamId: firm.id, name: firm.name, friendCoin: tokensOf(firm) }),
  };
}

export function describeWages(role: Role) {
  const firm = firmOf(role);
  if (!firm) return {};
  const { gold, tokens, log } = wagesOf(firm);
  return { canReceiveBindCoin: gold, canReceiveFriendCoin: tokens, list: log };
}

/** Somebody goes into a raid with them. */
export function earn(firm: Firm, mapId: string, hirer: Role, price: number): void {
  const before = tokensOf(firm);
  hires.set(firm, 1 + (hires.get(firm) ?? 0));
  const wages = wagesOf(firm);
  wages.gold += Math.floor(price * SHARE);
  wages.tokens += tokensOf(firm) - before;
  const hire = { mapId, logTime: svrTime(), name: hirer.record.name, touxiangId: belongings.avatar(hirer) };
  wages.log = [hire, ...wages.log].slice(0, REMEMBERED);
}

export function claim(role: Role): void {
  const firm = firmOf(role);
  const wages = firm && wagesOf(firm);
  if (!wages?.gold && !wages?.tokens) refuse(NOTHING);
  const { gold, tokens } = wages;
  Object.assign(wages, { gold: 0, tokens: 0 });
  bagsOf(role).change((draft) => {
    draft.earn(role, goods.boundGold, gold);
    draft.earn(role, TOKENS, tokens);
  });
}
