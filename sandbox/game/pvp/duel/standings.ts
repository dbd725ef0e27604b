/*
 * Answers the client's questions about the duels: the rankings of players and guilds, the
 * calendar, the servers and the last result. Each answer is worked out from the current state on
 * request, and nothing is stored or changed here. In both rankings, place 0 means that the one who
 * asks is not listed.
 */
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterData } from '../../login/character-data.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { endOfGuildWeek } from '../../social/guilds/guilds.ts';
import { ALLIED_SERVERS, findCharacter, HOME_SERVER } from '../../social/simulated-players.ts';
import { allDuelGuilds, ownDuelGuild } from './duel-guilds.ts';
import { contributionRanking, rankPercentage } from './ranking.ts';
import { Stage, season, stageAt } from './stages.ts';
import { teamPowerOf } from './teams.ts';

const RANKING_LENGTH = 100;

on(MsgId.C2S_1114, ({ role }) => {
  // The own place comes from the full ranking, while the list is cut to 100 entries, so a player
  // in place 150 still learns it. Without a place, the index is -1 and the score falls back to 0.
  const best = contributionRanking();
  const place = best.findIndex(({ id }) => id === role.id) + 1;
  return {
    myRank: place,
    myIntVlRank: rankPercentage(place, best.length),
    myTeamZhanLi: teamPowerOf(role.id),
    myScore: best[place - 1]?.score ?? 0,
    guildWarRankPlayer: best.slice(0, RANKING_LENGTH).flatMap(({ id, score }, i) => {
      // Characters that can't be found are left out, but the others keep their rank: without the
      // second, the list goes from 1 to 3.
      const one = findCharacter(id);
      if (!one) return [];
      const { name, lv } = one.record;
      return [{ rank: i + 1, curTouxinag: characterData.avatar(one), name, lv, teamZhanLi: teamPowerOf(id), score }];
    }),
  };
});

on(MsgId.C2S_1115, ({ role }) => {
  const own = ownDuelGuild(role);
  // Only guilds with a foe or a bye are listed. Stars come first and rank points break a tie, so 9
  // stars with 120 points stand above 9 stars with 100.
  const best = allDuelGuilds()
    .filter(({ foe, isBye }) => foe || isBye)
    .toSorted((a, b) => b.stars - a.stars || b.points - a.points);
  return {
    myRank: best.indexOf(own) + 1,
    myDuanWei: own.tier,
    myServerId: own.serverId,
    myGuilName: own.guild.name,
    myStarNum: own.stars,
    guildWarRank: best.map(({ serverId, guild: { name }, stars, tier }, i) => ({
      rank: i + 1,
      serverId,
      name,
      starNum: stars,
      duanWei: tier,
    })),
  };
});

/** Days of both matchups of a week, and of the sign-up after them. */
on(MsgId.C2S_1120, () => {
  const end = endOfGuildWeek(svrTime());
  // The eight days run from seven days before the end of the week to the end itself, which already
  // belongs to the next week. If that is the start of a Monday, then Monday, Tuesday, Thursday,
  // Friday and the next Monday remain without the truce days.
  const days = Array.from({ length: 8 }, (_, i) => end + (i - 7) * DAY);
  return {
    guildWarDateInfo: days
      .filter((day) => stageAt(day) !== Stage.TRUCE)
      .map((day) => ({ activityDate: day, activityPhase: stageAt(day) })),
    currentDate: svrTime(),
  };
});

on(MsgId.C2S_1121, () => ({ serverInfo: [HOME_SERVER, ...ALLIED_SERVERS].map((serverId) => ({ serverId })) }));

/** Returns the result of the last battle to members who took part. */
on(MsgId.C2S_1122, ({ role }) => {
  const { ending, entrants, serverId, foe, stars, tier, points } = ownDuelGuild(role);
  // An empty answer means that there is nothing to show: no truce, no ending, or no part in the
  // battle.
  if (season.stage !== Stage.TRUCE || !ending || !entrants.has(role.id)) return {};
  return {
    serverId,
    guildStar: stars,
    resultType: ending.type,
    ...(foe && {
      otherServerId: foe.serverId,
      otherGuildName: foe.guild.name,
      otherGuildStar: foe.stars,
      otherGuildId: foe.guild.id,
    }),
    oldguildRank: ending.before.tier,
    newguildRank: tier,
    oldRankScore: ending.before.points,
    newRankScore: points,
  };
});
