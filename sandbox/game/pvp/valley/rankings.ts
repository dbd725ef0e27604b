import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { bandsAmong } from '../../../../src/pvp/prizes/bands.ts';
import { Random } from '../../../art/draw/random.ts';
import { placeRewards, scoreRewards } from '../../../tables/battlegrounds.ts';
import { rankRows } from '../../../tables/military-ranks.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import { belongings } from '../../login/entering.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { post } from '../../social/mail.ts';
import { ALLIES, foreigners, HERE, ofAccounts, type Person, people } from '../../social/people.ts';
import { seenOf } from '../../world/visitors.ts';
import { clocks } from '../../world/world.ts';
import { careerOf, promote, zealOf } from './fighters.ts';
import { squadOf } from './muster.ts';
import { standingIn } from './records.ts';

const ADULT = 40;
const TEAM = 3;
const LISTED = 50;
const BEST = 3;
const SENDER = 'Quartermaster of the Valley';
/** Others fight a battle so often, at most. */
const BATTLE = 20 * MINUTE;
const GAIN = 30;
const LOSS = 10;

/** Some who sign up together each week, here or on one of the servers that take part. */
class Rival {
  points = 0;
  private readonly random: Random;
  private readonly zeal: number;
  private readonly skill: number;

  constructor(readonly team: readonly Person[]) {
    this.random = new Random(`${team[0]!.id} leads`);
    this.zeal = 0.12 * this.random.next() ** 2;
    this.skill = 0.3 + 0.4 * this.random.next();
  }

  /** Perhaps they fight. Each of them fells somebody, too. */
  live(): void {
    if (!this.random.chance(this.zeal)) return;
    this.points = Math.max(0, this.points + (this.random.chance(this.skill) ? GAIN : -LOSS));
    for (const person of this.team) careerOf(person).fell(this.random.below(Math.ceil(zealOf(person) / 20) + 1));
  }
}

const adults = [...people(), ...foreigners].filter(({ lv }) => lv >= ADULT);
const rivals = Array.from(
  { length: Math.floor(adults.length / TEAM) },
  (_, i) => new Rival(adults.slice(i * TEAM, (i + 1) * TEAM)),
);

const live = (): void => {
  for (const rival of rivals) rival.live();
};
// What has gone by of this week.
const WEEK = 7 * 24 * HOUR;
for (let time = endOfWeek() - WEEK; time < svrTime(); time += BATTLE) live();
let nextBattle = svrTime() + BATTLE;
clocks.add('rivals in the valley', () => {
  if (svrTime() < nextBattle) return;
  nextBattle = svrTime() + BATTLE;
  live();
});

interface Ranked {
  points: number;
  since: number;
  team: () => readonly Role[];
  role?: Role;
}

/** Equal points: who had them first. */
function ranking(): Ranked[] {
  const players = ofAccounts().flatMap((role): Ranked[] => {
    const { points, since } = standingIn(role);
    return points > 0 ? [{ points, since, role, team: () => squadOf(role) }] : [];
  });
  const others = rivals.map(({ points, team }) => ({ points, since: 0, team: () => team.map(({ role }) => role) }));
  return [...players, ...others]
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points || a.since - b.since);
}

const describePlayer = (role: Role) => {
  const { id, name, vocation, lv } = role.record;
  return {
    id,
    name,
    vocation,
    lv,
    touxiangId: belongings.avatar(role),
    zhanli: role.netData.getNumber(NET_ATT.net_zhanli),
  };
};

on(MsgId.C2S_1153, ({ role }) => {
  const all = ranking();
  const place = all.findIndex((one) => one.role === role) + 1;
  return {
    rankPlayerInfo: all.slice(0, LISTED).map(({ points, team }, i) => {
      const fighters = team();
      return {
        rank: i + 1,
        floor: points,
        playerInfo: fighters.map(describePlayer),
        playerOtherInfo: i < BEST ? fighters.map(seenOf) : [],
      };
    }),
    myRank: place || -1,
    myScore: standingIn(role).points,
    myRankPercent: place ? Math.round((1000 * place) / all.length) / 10 : 0,
    plane: [HERE, ...ALLIES].map((id) => `S${id.slice(1)}`).join(', '),
  };
});

/** The chests that a new rank brings, opened already. */
function payRank(role: Role): void {
  const rank = rankRows.find(({ id }) => id === belongings.militaryRank(role));
  if (!rank) return;
  const letter = {
    sender: SENDER,
    title: 'Your military rank',
    text: `You have earned a rank for this week, and ${rank.boxNum} chests with it. I have opened them: they were heavy.`,
  };
  sendLeftovers(
    role,
    letter,
    Array.from({ length: rank.boxNum }, () => pick(rank.rewards)),
  );
}

const paidPlaces = bandsAmong(ALLIES.length + 1, placeRewards);

atEndOf('week', 'week of the valley', () => {
  for (const [i, { role, points }] of ranking().entries()) {
    if (!role) continue;
    const place = i + 1;
    const byPlace = paidPlaces.find(({ rank: [from, to] }) => from <= place && place <= to)?.rewards ?? [];
    const byScore = scoreRewards.findLast(({ score }) => points >= score)?.rewards ?? [];
    post(role, {
      box: 1,
      sender: SENDER,
      title: 'Your week in the valley',
      text: `Number ${place}, with ${points} points. The wheat will grow again.`,
      items: [...byPlace, ...byScore].map(([item, count]) => makeItem(item, Number(count))),
    });
  }
  for (const role of ofAccounts()) standingIn(role).points = 0;
  for (const rival of rivals) rival.points = 0;
  promote();
  for (const role of ofAccounts()) {
    role.become(attributes({ net_junxian_id: belongings.militaryRank(role) }));
    payRank(role);
  }
});
