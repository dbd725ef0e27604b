/*
 * Answers two requests about the realm: the ranking of teams in a chosen dungeon, and the
 * character's standing this week and last in the dungeon of the week. Both read results that
 * `standings.ts` and `week.ts` keep. The command `climb` reports a made-up result to `clears`, so
 * it takes the same path as a real run.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { realmPlaces } from '../../../tables/dungeons/realm.ts';
import { on } from '../../server/handlers.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { describeRole } from '../../world/played-characters.ts';
import { clears } from '../realm/clears.ts';
import { climbersIn } from './climbers.ts';
import { dungeonOfWeek, rankingOf, standingsOf } from './standings.ts';
import { lastWeek } from './week.ts';

/** Number of teams in a ranking, and of the best players of the week who are shown. */
const LISTED_PARTIES = 50;
const SHOWN_PLAYERS = 5;

on(MsgId.C2S_804, ({ role }, { str: mapId }) => {
  // An unknown place gives an empty ranking. `myRank` is sought in the whole ranking, so it can
  // exceed the number of listed teams; without a result, -1 + 1 makes it 0.
  const ranking = realmPlaces.has(mapId) ? rankingOf(mapId) : [];
  return {
    myRank: ranking.findIndex(({ party }) => party.includes(role)) + 1,
    DreamRankPlayer: ranking.slice(0, LISTED_PARTIES).map(({ floor, time, party }, i) => {
      const playerOtherInfo = party.map(describeRole);
      return { rank: i + 1, times: time, floor, playerInfo: playerOtherInfo.map(describe), playerOtherInfo };
    }),
  };
});

/**
 * Shortens a full description; `chenghaoId` goes out as `chengHaoId`.
 */
function describe({ playerMsg }: ReturnType<typeof describeRole>) {
  const { id, name, lv, vocation, zhanli, touxiangId, chenghaoId: chengHaoId } = playerMsg!;
  return { id, name, lv, vocation, zhanli, touxiangId, chengHaoId };
}

on(MsgId.C2S_805, ({ role }) => {
  const mapId = dungeonOfWeek();
  const standings = standingsOf(mapId);
  // Either is undefined if the character had no result. Below, `curRank` and `lastRank` take the
  // percentage, `curRanking` and `lastRanking` the place.
  const [now, last] = [standings.get(role), lastWeek.get(role)];
  return {
    mapId,
    curRank: now?.percent,
    curRanking: now?.ranking,
    curWeekCeng: now?.floor,
    curWeekTime: now?.time,
    lastRank: last?.percent,
    lastRanking: last?.ranking,
    lastWeekCeng: last?.floor,
    lastWeekTime: last?.time,
    players: [...standings.keys()].slice(0, SHOWN_PLAYERS).map(describeRole),
  };
});

const desc = 'A place such as f3001, a floor and the minutes: as if you had cleared it with four others';
addWorldCommand('climb', 'Climb', desc, ({ role }, [mapId = '', floor, minutes]) => {
  if (!realmPlaces.has(mapId)) return;
  const others = climbersIn(mapId).slice(0, 4);
  // Missing, zero or unreadable minutes become 15; the floor falls back to 1 likewise.
  const time = (Number(minutes) || 15) * MINUTE;
  const party = [role, ...others.map((person) => person.role)];
  clears.tell({ mapId, floor: Number(floor) || 1, isChallenge: false, time, party });
});
