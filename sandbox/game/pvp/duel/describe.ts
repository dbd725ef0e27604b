import type { AnswerGiven } from '../../../../src/net/message-proto.ts';
import { duelRules } from '../../../tables/guild-duel.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { Job } from '../../social/guilds/guild.ts';
import { somebody } from '../../social/people.ts';
import { seenOf } from '../../world/visitors.ts';
import { describeFighter } from '../arena/describe.ts';
import type { Band, Entrant } from './band.ts';
import { hisBand } from './bands.ts';
import { battleOf, foesIn } from './challenges.ts';
import { bountyOn, type Clash, reverse, worths } from './clashes.ts';
import { activeIn } from './sign-up.ts';
import { nextBegin, Stage, season, secondsUntil } from './stages.ts';
import { powerOf, sumOf, teamPowerOf, teamsOf } from './teams.ts';

/** How the duel stands for somebody's guild. */
export function describeActivity(role: Role): AnswerGiven<1101> {
  const band = hisBand(role);
  return {
    guildRank: band.tier,
    guildRankScore: band.points,
    activityPhase: season.stage,
    closeTime: secondsUntil(season.end),
    nextJoinTime: secondsUntil(nextBegin(Stage.SIGN_UP, svrTime())),
    activeMembers: activeIn(band),
    isLeaderJoinActivity: Number(band.isRegistered),
    isApplyGuildBattle: Number(band.entrants.has(role.id)),
    // A member who leaves the guild during a battle doesn't end it for the others.
    guildJoinCount: Math.max(band.entrants.size, band.foe ? duelRules.guildJoinCount : 0),
    isBye: Number(band.isBye),
    guildStar: band.stars,
  };
}

/** How somebody looks, without all that his gear is made of. */
export function figureOf(id: string) {
  const role = somebody(id);
  if (!role) return undefined;
  const { playerMsg, currEquipUse, equipList, cpEquipList } = seenOf(role);
  const bare = (worn: typeof equipList = []) =>
    worn.map((piece) => ({ tempId: piece?.tempId, huanHEquipId: piece?.huanHEquipId }));
  return { playerMsg, currEquipUse, equipList: bare(equipList), cpEquipList: bare(cpEquipList) };
}

/** The same of somebody who fights: what counts then is the power of all his teams. */
function fighterOf(id: string) {
  const figure = figureOf(id);
  return figure && { ...figure, playerMsg: { ...figure.playerMsg, zhanli: teamPowerOf(id) } };
}

/** The teams of a member: of others also who stands there. */
export const describeTeams = (id: string, isOwn: boolean): AnswerGiven<1103> => ({
  guildPlayerArrayList: teamsOf(id).map((team, teamId) => ({
    teamId,
    guildPlayerArrayInfo: team.map((playerId, teamIndex) => ({
      playerId,
      teamIndex,
      ...(playerId && !isOwn && { joinPlayerInfo: figureOf(playerId) }),
    })),
  })),
});

export const describeJobs = (band: Band): AnswerGiven<1105> => ({
  guildLeaderArrayList: band.jobs.map((places) => ({
    guildLeaderArrayInfo: places.map((playerId) => ({
      playerId,
      ...(playerId && { playerMsg: fighterOf(playerId)?.playerMsg }),
    })),
  })),
  players: [...band.entrants.keys()].flatMap((id) => fighterOf(id) ?? []),
});

function describeGuild({ guild, serverId, stars }: Band) {
  const members = [...guild.members.values()];
  const deputy = members.find(({ job }) => job === Job.OFFICER);
  return {
    guildId: guild.id,
    guildName: guild.name,
    lv: guild.lv,
    serverId,
    star: stars,
    zZhanLi: members.reduce((sum, { id }) => sum + powerOf(id), 0),
    leaderId: figureOf(guild.leader.id),
    ...(deputy && { leaderId2: figureOf(deputy.id) }),
  };
}

const LAST = 4;
const byRank = (a: Entrant, b: Entrant): number =>
  (a.job || LAST) - (b.job || LAST) || teamPowerOf(b.id) - teamPowerOf(a.id);

export function describeBattle(role: Role): AnswerGiven<1108> {
  const { band, foe } = battleOf(role);
  const entrant = band.entrants.get(role.id);
  const [least = 0] = worths.values();
  return {
    my: describeGuild(band),
    other: describeGuild(foe),
    job: entrant?.job ?? 0,
    teamZhanli: teamPowerOf(role.id),
    count: entrant ? entrant.most - entrant.spent : 0,
    maxCount: entrant?.most ?? 0,
    closeTime: secondsUntil(season.end),
    list: foesIn(foe)
      .toSorted(byRank)
      .map((one) => ({
        playerInfo: fighterOf(one.id),
        job: one.job,
        star: least + bountyOn(one),
        lost: one.lost,
      })),
  };
}

export const describeRounds = ({ rounds }: Clash) =>
  rounds.map(({ outcome, sides: [attackers = [], defenders = []], teams }, i) => ({
    roundNumber: i + 1,
    outcome,
    attackZhanliSum: sumOf(teams[0]!),
    defenseZhanliSum: sumOf(teams[1]!),
    attackPlayerIds: attackers.map(undress),
    defensePlayerIds: defenders.map(undress),
  }));

type Described = ReturnType<typeof describeFighter>;
const undress = ({ playerInfo: _, ...fighter }: Described) => fighter;

function describeMember(id: string) {
  const role = somebody(id);
  return role && undress(describeFighter(role, false));
}

export function describeReport(fought: Clash, itemList: { tempId: string; count: number }[]): AnswerGiven<1110> {
  const { attacker, defender, outcome, stars, rounds } = fought;
  const [attackers, defenders] = [0, 1].map((side) => rounds.reduce((sum, { teams }) => sum + sumOf(teams[side]!), 0));
  return {
    resultType: outcome,
    itemList,
    attacker: describeMember(attacker.id),
    defender: describeMember(defender.id),
    attackerStarNum: stars[0],
    defenderStarNum: stars[1],
    attackerZhanli: attackers,
    defenderZhanli: defenders,
    detail: describeRounds(fought),
  };
}

/** From the view of one of both guilds: its own members win or lose there. */
function describeEntry(band: Band, fought: Clash) {
  const { id, time, attacker, defender, outcome, stars } = fought;
  const isAttack = attacker.band === band;
  return {
    id,
    pkTime: time,
    battleType: isAttack ? 0 : 1,
    resultType: isAttack ? outcome : reverse[outcome],
    attacker: describeMember(attacker.id),
    defender: describeMember(defender.id),
    attackerStarNum: stars[0],
    defenderStarNum: stars[1],
  };
}

export function describeLog(role: Role, isWhole: boolean): AnswerGiven<1111> {
  const band = hisBand(role);
  const { foe, stars, serverId, clashes } = band;
  const isOwn = ({ attacker, defender }: Clash) => attacker.id === role.id || defender.id === role.id;
  return {
    myServerId: serverId,
    myGuildStarScore: stars,
    ...(foe && {
      serverId: foe.serverId,
      tarGuildStarScore: foe.stars,
      guildName: foe.guild.name,
      guildId: foe.guild.id,
    }),
    logInfoList: clashes.filter((one) => isWhole || isOwn(one)).map((one) => describeEntry(band, one)),
  };
}
