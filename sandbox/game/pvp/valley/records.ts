import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { Body, Given } from '../../../../src/net/bodies.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { battleRewards, valleyRules } from '../../../tables/battlegrounds.ts';
import { award } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { type Player, players } from '../../server/player.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { Outcome } from './battle.ts';
import { careerOf } from './fighters.ts';
import { BLUE, RED } from './sides.ts';

type Report = Given<Body<'BattlefieldSA'>>;

/** How a battle ends for somebody, as messages count it. */
const END = { draw: 0, victory: 1, defeat: 2 } as const;
const HONOUR = { draw: 40, victory: 60, defeat: 25 } as const;
const POINTS = { draw: 10, victory: 30, defeat: -10 } as const;
/** So many are kept, for so long. */
const KEPT = 20;
const LIFE = 7 * DAY;

/** What somebody has done in the valley. */
class Standing {
  /** Of this week. */
  points = 0;
  since = 0;
  private all: readonly Report[] = [];

  get reports(): readonly Report[] {
    return this.all.filter(({ pvpStartTime = 0 }) => pvpStartTime > svrTime() - LIFE);
  }

  add(report: Report): void {
    this.all = [report, ...this.reports].slice(0, KEPT);
  }
}

export const standingIn = oneForEach((_role: Role) => new Standing());

export const honourOf = (role: Role): number => tallyOf('honour of the valley', role, 'week').count;

/** What is told to those whose connection was lost just then, when they are back. */
const missed = new WeakMap<Role, (player: Player) => void>();
moments.isReady.add('valley reports', (role) => {
  if (role.player) missed.get(role)?.(role.player);
  missed.delete(role);
});

/** A battle is over for somebody: it counts now. */
export function settle({ battle, role, side, winner, hasLeft, hasFought }: Outcome): void {
  const end = winner === 0 ? 'draw' : winner === side ? 'victory' : 'defeat';
  const standing = standingIn(role);
  const tally = tallyOf('honour of the valley', role, 'week');
  const honor = Math.min(hasFought ? HONOUR[end] : 0, valleyRules.honorLimit - tally.count);
  const points = Math.max(-standing.points, hasFought ? POINTS[end] : Math.min(0, POINTS[end]));
  const now = Date.now();
  const report: Report = {
    pvpStartTime: battle.start - now + svrTime(),
    type: END[end],
    battlefieldData: battle.describe(now),
    honor,
    points,
    isNegative: Number(!hasFought),
    score: { it1: Math.floor(battle.resources[RED]), it2: Math.floor(battle.resources[BLUE]) },
  };
  // The totals that he knows are those from before. Whoever has left finds it in his log.
  const tell = (player: Player): void => {
    if (!hasLeft) player.push(MsgId.S2C_1157, report);
    if (hasFought) award(player, battleRewards[end]);
  };
  if (role.player && players.has(role.player)) tell(role.player);
  else missed.set(role, tell);
  standing.add(report);
  standing.points += points;
  standing.since = now;
  tally.count += honor;
  careerOf(role).fell(battle.killsOf(role));
  role.become([
    { key: `${NET_ATT.net_zhanchangCoin}`, value: `${role.netData.getNumber(NET_ATT.net_zhanchangCoin) + honor}` },
  ]);
  role.player?.push(MsgId.S2C_11, {
    attrs: [{ key: `${NET_ATT.net_zhanchangCoin}`, value: `${role.netData.getNumber(NET_ATT.net_zhanchangCoin)}` }],
  });
  if (hasFought) moments.does.tell(role, 'fought in the valley');
  if (hasFought && end === 'victory') moments.does.tell(role, 'won in the valley');
}
