/*
 * Builds the answer bodies through which the client sees a duel: the activity status, a member's
 * teams, the formation, the running battle, the report of a fight and the log. Requests start from
 * a role or an id, go to the guild's DuelGuild and its entrants, and end in the small helpers for
 * appearance and power. The fights themselves are only read here. Ids whose character can't be
 * found lead to missing fields or dropped entries, not to errors.
 */
import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import { duelRules } from '../../../tables/guild-duel.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { Job } from '../../social/guilds/guild.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { describeRole } from '../../world/played-characters.ts';
import { describeFighter } from '../arena/describe.ts';
import { challengeableIn, requireBattle } from './challenges.ts';
import type { DuelGuild, Entrant } from './duel-guild.ts';
import { ownDuelGuild } from './duel-guilds.ts';
import { bonusStarsFor, type DuelFight, oppositeOutcome, starsByStrength } from './rounds.ts';
import { activeMemberCount } from './sign-up.ts';
import { nextStartOf, Stage, season, secondsUntil } from './stages.ts';
import { powerOf, teamPowerOf, teamsOf, totalPowerOf } from './teams.ts';

/** Describes the state of the duel for the character's guild. */
export function describeActivity(role: Role): PartialAnswerBody<1101> {
  const band = ownDuelGuild(role);
  return {
    guildRank: band.tier,
    guildRankScore: band.points,
    activityPhase: season.stage,
    closeTime: secondsUntil(season.end),
    nextJoinTime: secondsUntil(nextStartOf(Stage.SIGN_UP, svrTime())),
    activeMembers: activeMemberCount(band),
    isLeaderJoinActivity: Number(band.isRegistered),
    isApplyGuildBattle: Number(band.entrants.has(role.id)),
    // During a battle the client gets at least the required number of members. Otherwise the battle would stop when a
    // member leaves the guild.
    guildJoinCount: Math.max(band.entrants.size, band.foe ? duelRules.guildJoinCount : 0),
    isBye: Number(band.isBye),
    guildStar: band.stars,
  };
}

/** Describes a character's appearance, without the details of the gear. */
export function appearanceOf(id: string) {
  const role = findCharacter(id);
  if (!role) return undefined;
  const { playerMsg, currEquipUse, equipList, cpEquipList } = describeRole(role);
  // An empty slot stays in the list as an entry with undefined ids, so that the other pieces keep
  // their positions. A missing list becomes an empty one.
  const bare = (worn: typeof equipList = []) =>
    worn.map((piece) => ({ tempId: piece?.tempId, huanHEquipId: piece?.huanHEquipId }));
  return { playerMsg, currEquipUse, equipList: bare(equipList), cpEquipList: bare(cpEquipList) };
}

/** Describes a member's appearance. The power is that of all teams of the member, not only of the character. */
function describeFighterOf(id: string) {
  // The power is replaced in a copy, so the object that appearanceOf returned keeps the
  // character's own power. For an unknown id the result is undefined, which the callers have to
  // expect.
  const figure = appearanceOf(id);
  return figure && { ...figure, playerMsg: { ...figure.playerMsg, zhanli: teamPowerOf(id) } };
}

/** Describes the teams of a member. For other players' teams the fighters' appearance is included. */
export const describeTeams = (id: string, isOwn: boolean): PartialAnswerBody<1103> => ({
  guildPlayerArrayList: teamsOf(id).map((team, teamId) => ({
    teamId,
    guildPlayerArrayInfo: team.map((playerId, teamIndex) => ({
      playerId,
      teamIndex,
      ...(playerId && !isOwn && { joinPlayerInfo: appearanceOf(playerId) }),
    })),
  })),
});

/**
 * A free position holds an empty string. Spreading that adds nothing, so such a place is sent with
 * its playerId alone. In the list of players, entrants without a character are dropped instead.
 */
export const describeJobs = (band: DuelGuild): PartialAnswerBody<1105> => ({
  guildLeaderArrayList: band.jobs.map((places) => ({
    guildLeaderArrayInfo: places.map((playerId) => ({
      playerId,
      ...(playerId && { playerMsg: describeFighterOf(playerId)?.playerMsg }),
    })),
  })),
  players: [...band.entrants.keys()].flatMap((id) => describeFighterOf(id) ?? []),
});

/**
 * The power is summed over all members of the guild, not only over those who signed up. The deputy
 * is the first officer in the order of the member map; without an officer the field leaderId2 is
 * left out.
 */
function describeGuild({ guild, serverId, stars }: DuelGuild) {
  const members = [...guild.members.values()];
  const deputy = members.find(({ job }) => job === Job.OFFICER);
  return {
    guildId: guild.id,
    guildName: guild.name,
    lv: guild.lv,
    serverId,
    star: stars,
    zZhanLi: members.reduce((sum, { id }) => sum + powerOf(id), 0),
    leaderId: appearanceOf(guild.leader.id),
    ...(deputy && { leaderId2: appearanceOf(deputy.id) }),
  };
}

/**
 * Entrant.job is 0 without a job, which would sort before every real job. This rank takes its
 * place: for jobs 0 and 2 the comparison gives 4 - 2 = 2, so the one with job 2 comes first.
 */
const RANK_WITHOUT_JOB = 4;
/**
 * Equal ranks give 0, which is falsy, so the team power decides next, the strongest first.
 */
const compareJobAndPower = (a: Entrant, b: Entrant): number =>
  (a.job || RANK_WITHOUT_JOB) - (b.job || RANK_WITHOUT_JOB) || teamPowerOf(b.id) - teamPowerOf(a.id);

export function describeBattle(role: Role): PartialAnswerBody<1108> {
  const { band, foe } = requireBattle(role);
  // A member who hasn't signed up can still look at the battle. For such a member the job and both
  // counts of challenges are 0.
  const entrant = band.entrants.get(role.id);
  // The first value of the table is the base for the stars shown beside each opponent, and the
  // opponent's bonus comes on top. An empty table would give 0.
  const [least = 0] = starsByStrength.values();
  return {
    my: describeGuild(band),
    other: describeGuild(foe),
    job: entrant?.job ?? 0,
    teamZhanli: teamPowerOf(role.id),
    count: entrant ? entrant.maxChallenges - entrant.spent : 0,
    maxCount: entrant?.maxChallenges ?? 0,
    closeTime: secondsUntil(season.end),
    list: challengeableIn(foe)
      .toSorted(compareJobAndPower)
      .map((one) => ({
        playerInfo: describeFighterOf(one.id),
        job: one.job,
        star: least + bonusStarsFor(one),
        lost: one.lost,
      })),
  };
}

/**
 * In both sides and teams, index 0 is the attacker's and index 1 the defender's. The power sums
 * are worked out from the ids in teams, while the fighters come from sides, which may lack
 * characters that are gone.
 */
export const describeRounds = ({ rounds }: DuelFight) =>
  rounds.map(({ outcome, sides: [attackers = [], defenders = []], teams }, i) => ({
    roundNumber: i + 1,
    outcome,
    attackZhanliSum: totalPowerOf(teams[0]!),
    defenseZhanliSum: totalPowerOf(teams[1]!),
    attackPlayerIds: attackers.map(withoutGear),
    defensePlayerIds: defenders.map(withoutGear),
  }));

type Described = ReturnType<typeof describeFighter>;
/**
 * Takes playerInfo out by copying the remaining fields. The fighter passed in stays complete,
 * which matters because a round can hand out the same fighters again.
 */
const withoutGear = ({ playerInfo: _, ...fighter }: Described) => fighter;

function describeMember(id: string) {
  const role = findCharacter(id);
  return role && withoutGear(describeFighter(role, false));
}

/**
 * The items are only passed through: whoever calls this has to grant them and must pass the same
 * list again if the report is to look the same a second time.
 */
export function describeReport(
  fought: DuelFight,
  itemList: { tempId: string; count: number }[],
): PartialAnswerBody<1110> {
  const { attacker, defender, outcome, stars, rounds } = fought;
  // Adds up the power of one side over all rounds, first for side 0, then for side 1. Rounds with
  // 100, 80 and 60 for the attackers give 240.
  const [attackers, defenders] = [0, 1].map((side) =>
    rounds.reduce((sum, { teams }) => sum + totalPowerOf(teams[side]!), 0),
  );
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

/** Describes a challenge from the view of one guild. */
function describeEntry(band: DuelGuild, fought: DuelFight) {
  const { id, time, attacker, defender, outcome, stars } = fought;
  // Compares the objects, not ids, so both sides must hold the same DuelGuild instance. The stored
  // outcome is the attacker's, which is why it is turned round for the defending guild. The stars
  // aren't swapped: they stay attacker first in both guilds' logs.
  const isAttack = attacker.band === band;
  return {
    id,
    pkTime: time,
    battleType: isAttack ? 0 : 1,
    resultType: isAttack ? outcome : oppositeOutcome[outcome],
    attacker: describeMember(attacker.id),
    defender: describeMember(defender.id),
    attackerStarNum: stars[0],
    defenderStarNum: stars[1],
  };
}

export function describeLog(role: Role, isWhole: boolean): PartialAnswerBody<1111> {
  const band = ownDuelGuild(role);
  const { foe, stars, serverId, clashes } = band;
  const isOwn = ({ attacker, defender }: DuelFight) => attacker.id === role.id || defender.id === role.id;
  // Without a foe the four fields about the other guild are left out. The log holds the whole
  // guild's fights or, if isWhole is false, only those in which the character attacked or
  // defended.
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
