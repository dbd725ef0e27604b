/*
 * Ranks the account's characters and simulated teams by their valley points, shows that ranking to
 * clients and pays out at the end of the week. Simulated teams earn points in chance battles every
 * 20 minutes, and the rounds since the start of the week are played when the module loads. The
 * ranking is built anew from the current standings on each call. The end of the week therefore has
 * to read it before it clears the points, and assigns military ranks before it sends their chests.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { bandsForServers } from '../../../../src/pvp/prizes/bands.ts';
import { Random } from '../../../art/draw/random.ts';
import { placeRewards, scoreRewards } from '../../../tables/battlegrounds.ts';
import { rankRows } from '../../../tables/military-ranks.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/item.ts';
import { pickRandom } from '../../items/random.ts';
import { characterData } from '../../login/character-data.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { mailItems } from '../../social/mail.ts';
import {
  ALLIED_SERVERS,
  accountCharacters,
  alliedPlayers,
  HOME_SERVER,
  type SimulatedPlayer,
  simulatedPlayers,
} from '../../social/simulated-players.ts';
import { describeRole } from '../../world/played-characters.ts';
import { worldUpdates } from '../../world/world.ts';
import { assignRanks, careerOf, weeklyKillsOf } from './military-ranks.ts';
import { squadOf } from './queue.ts';
import { valleyStandingOf } from './records.ts';

const MIN_LEVEL = 40;
const TEAM_SIZE = 3;
const RANKING_LENGTH = 50;
const PODIUM_SIZE = 3;
const SENDER = 'Quartermaster of the Valley';
/** Milliseconds between two battles of the simulated teams, and the points that they win or lose. */
const BATTLE_INTERVAL_MS = 20 * MINUTE;
/**
 * Same as the points for victory and defeat in records.ts, so that simulated teams and players
 * stay comparable.
 */
const POINTS_WON = 30;
const POINTS_LOST = 10;

/** Simulated team that fights in the valley each week. The team may come from another server. */
class SimulatedTeam {
  points = 0;
  private readonly random: Random;
  private readonly fightChance: number;
  private readonly winChance: number;

  constructor(readonly team: readonly SimulatedPlayer[]) {
    this.random = new Random(`${team[0]!.id} leads`);
    // Squaring makes most teams fight rarely. A draw of 0.5 gives a chance of 0.03, or about 15
    // battles in the week's 504 rounds.
    this.fightChance = 0.12 * this.random.next() ** 2;
    this.winChance = 0.3 + 0.4 * this.random.next();
  }

  /** Decides a battle of the team by chance. Each member also defeats some enemies. */
  maybeFight(): void {
    if (!this.random.chance(this.fightChance)) return;
    // Points stop at 0: a team with 5 points that loses has 0, not -5.
    this.points = Math.max(0, this.points + (this.random.chance(this.winChance) ? POINTS_WON : -POINTS_LOST));
    // Kills come with defeats too. For 50 weekly kills the bound is 3 + 1 = 4, and the added 1
    // keeps it above zero for a person without kills.
    for (const person of this.team)
      careerOf(person).addKills(this.random.below(Math.ceil(weeklyKillsOf(person) / 20) + 1));
  }
}

const simulatedFighters = [...simulatedPlayers(), ...alliedPlayers].filter(({ lv }) => lv >= MIN_LEVEL);
/**
 * Rounding down leaves out one or two fighters at the end, so each team is complete.
 */
const simulatedTeams = Array.from(
  { length: Math.floor(simulatedFighters.length / TEAM_SIZE) },
  (_, i) => new SimulatedTeam(simulatedFighters.slice(i * TEAM_SIZE, (i + 1) * TEAM_SIZE)),
);

const live = (): void => {
  for (const rival of simulatedTeams) rival.maybeFight();
};
// When the server starts, the simulated teams already have this week's points so far.
const WEEK_MS = 7 * 24 * HOUR;
// One round for each 20 minutes passed: a start one day into the week plays 72. This adds kills to
// the careers as well as points.
for (let time = endOfWeek() - WEEK_MS; time < svrTime(); time += BATTLE_INTERVAL_MS) live();
let nextBattle = svrTime() + BATTLE_INTERVAL_MS;
worldUpdates.add('rivals in the valley', () => {
  if (svrTime() < nextBattle) return;
  // Counts from now, not from the planned time, so a late update plays one round and doesn't make
  // up for missed ones.
  nextBattle = svrTime() + BATTLE_INTERVAL_MS;
  live();
});

interface RankedTeam {
  points: number;
  since: number;
  /**
   * A function, so that squads are looked up just for the rows that are sent.
   */
  team: () => readonly Role[];
  /**
   * Set for the account's characters alone. It finds the asking player's place and decides who
   * gets mail.
   */
  role?: Role;
}

/**
 * Returns all players and simulated teams with points, the best first. With equal points, the team that reached them
 * first ranks higher.
 */
function ranking(): RankedTeam[] {
  const players = accountCharacters().flatMap((role): RankedTeam[] => {
    const { points, since } = valleyStandingOf(role);
    return points > 0 ? [{ points, since, role, team: () => squadOf(role) }] : [];
  });
  // A time of 0 lies before any player's last result, so simulated teams win ties against players.
  const others = simulatedTeams.map(({ points, team }) => ({
    points,
    since: 0,
    team: () => team.map(({ role }) => role),
  }));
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
    touxiangId: characterData.avatar(role),
    zhanli: role.netData.getNumber(NET_ATT.net_zhanli),
  };
};

on(MsgId.C2S_1153, ({ role }) => {
  const all = ranking();
  // Becomes 0 for a character without points, who then gets rank -1 and 0 percent below. Place 3
  // of 70 gives 43 / 10, so 4.3 percent.
  const place = all.findIndex((one) => one.role === role) + 1;
  return {
    rankPlayerInfo: all.slice(0, RANKING_LENGTH).map(({ points, team }, i) => {
      const fighters = team();
      return {
        rank: i + 1,
        floor: points,
        playerInfo: fighters.map(describePlayer),
        playerOtherInfo: i < PODIUM_SIZE ? fighters.map(describeRole) : [],
      };
    }),
    myRank: place || -1,
    myScore: valleyStandingOf(role).points,
    myRankPercent: place ? Math.round((1000 * place) / all.length) / 10 : 0,
    plane: [HOME_SERVER, ...ALLIED_SERVERS].map((id) => `S${id.slice(1)}`).join(', '),
  };
});

/** Sends the chest content that comes with a new military rank. */
function sendRankChests(role: Role): void {
  // Reads the rank that assignRanks() has just set. A character whose rank has no row gets no
  // letter.
  const rank = rankRows.find(({ id }) => id === characterData.militaryRank(role));
  if (!rank) return;
  const letter = {
    sender: SENDER,
    title: 'Your military rank',
    text: `You have earned a rank for this week, and ${rank.boxNum} chests with it. I have opened them: they were heavy.`,
  };
  sendLeftovers(
    role,
    letter,
    Array.from({ length: rank.boxNum }, () => pickRandom(rank.rewards)),
  );
}

const rankRewards = bandsForServers(ALLIED_SERVERS.length + 1, placeRewards);

atEndOf('week', 'week of the valley', () => {
  for (const [i, { role, points }] of ranking().entries()) {
    // Simulated teams get no mail but keep their places, so a player behind two of them is number
    // 3.
    if (!role) continue;
    const place = i + 1;
    const byPlace = rankRewards.find(({ rank: [from, to] }) => from <= place && place <= to)?.rewards ?? [];
    // Takes the last row whose score is reached, so the rows have to ascend: with rows at 100, 200
    // and 300, 250 points earn the second.
    const byScore = scoreRewards.findLast(({ score }) => points >= score)?.rewards ?? [];
    mailItems(role, {
      box: 1,
      sender: SENDER,
      title: 'Your week in the valley',
      text: `Number ${place}, with ${points} points. The wheat will grow again.`,
      items: [...byPlace, ...byScore].map(([item, count]) => makeItem(item, Number(count))),
    });
  }
  // Only after the mails, as ranking() leaves out everyone without points.
  for (const role of accountCharacters()) valleyStandingOf(role).points = 0;
  for (const rival of simulatedTeams) rival.points = 0;
  assignRanks();
  for (const role of accountCharacters()) {
    // Passes the new rank on as an attribute before the letter about it goes out.
    role.setAttributes(attributes({ net_junxian_id: characterData.militaryRank(role) }));
    sendRankChests(role);
  }
});
