import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { battleRewards, valleyRules } from '../../../tables/battlegrounds.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { type Player, players } from '../../server/player.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { BattleOutcome } from './battle.ts';
import { careerOf } from './military-ranks.ts';
import { BLUE, RED } from './sides.ts';

type Report = PartialBody<Body<'BattlefieldSA'>>;

/** Number of each kind of result in the messages. */
const END_NUMBER = { draw: 0, victory: 1, defeat: 2 } as const;
const HONOUR_FOR = { draw: 40, victory: 60, defeat: 25 } as const;
const POINTS_FOR = { draw: 10, victory: 30, defeat: -10 } as const;
const MAX_REPORTS = 20;
const REPORT_LIFETIME_MS = 7 * DAY;

/** A character's points and battle reports. */
class ValleyStanding {
  /** Points of this week. */
  points = 0;
  since = 0;
  private all: readonly Report[] = [];

  get reports(): readonly Report[] {
    return this.all.filter(({ pvpStartTime = 0 }) => pvpStartTime > svrTime() - REPORT_LIFETIME_MS);
  }

  add(report: Report): void {
    this.all = [report, ...this.reports].slice(0, MAX_REPORTS);
  }
}

export const valleyStandingOf = oneForEach((_role: Role) => new ValleyStanding());

export const honourOf = (role: Role): number => tallyOf('honour of the valley', role, 'week').count;

/** Functions that send a battle's result to players who were offline at the end. Called when the player comes back. */
const unsentResults = new WeakMap<Role, (player: Player) => void>();
characterEvents.becomesReady.add('valley reports', (role) => {
  if (role.player) unsentResults.get(role)?.(role.player);
  unsentResults.delete(role);
});

/** Finishes a battle for one player: counts the result, gives the rewards and sends the report. */
export function finishForPlayer({ battle, role, side, winner, hasLeft, hasFought }: BattleOutcome): void {
  const end = winner === 0 ? 'draw' : winner === side ? 'victory' : 'defeat';
  const standing = valleyStandingOf(role);
  const tally = tallyOf('honour of the valley', role, 'week');
  const honor = Math.min(hasFought ? HONOUR_FOR[end] : 0, valleyRules.honorLimit - tally.count);
  const points = Math.max(-standing.points, hasFought ? POINTS_FOR[end] : Math.min(0, POINTS_FOR[end]));
  const now = Date.now();
  const report: Report = {
    pvpStartTime: battle.start - now + svrTime(),
    type: END_NUMBER[end],
    battlefieldData: battle.describe(now),
    honor,
    points,
    isNegative: Number(!hasFought),
    score: { it1: Math.floor(battle.resources[RED]), it2: Math.floor(battle.resources[BLUE]) },
  };
  // Sends the report before the new totals, as the client adds the rewards itself. A player who has left early finds
  // the report in the log.
  const tell = (player: Player): void => {
    if (!hasLeft) player.push(MsgId.S2C_1157, report);
    if (hasFought) award(player, battleRewards[end]);
  };
  if (role.player && players.has(role.player)) tell(role.player);
  else unsentResults.set(role, tell);
  standing.add(report);
  standing.points += points;
  standing.since = now;
  tally.count += honor;
  careerOf(role).addKills(battle.killsOf(role));
  role.setAttributes([
    { key: `${NET_ATT.net_zhanchangCoin}`, value: `${role.netData.getNumber(NET_ATT.net_zhanchangCoin) + honor}` },
  ]);
  role.player?.push(MsgId.S2C_11, {
    attrs: [{ key: `${NET_ATT.net_zhanchangCoin}`, value: `${role.netData.getNumber(NET_ATT.net_zhanchangCoin)}` }],
  });
  if (hasFought) characterEvents.performsAction.tell(role, 'fought in the valley');
  if (hasFought && end === 'victory') characterEvents.performsAction.tell(role, 'won in the valley');
}
