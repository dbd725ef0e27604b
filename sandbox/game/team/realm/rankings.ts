import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { hash, Random } from '../../../art/draw/random.ts';
import type { Mode } from '../../../tables/illusion-grounds.ts';
import { FLOOR_COUNT } from '../../../tables/illusion-realm.ts';
import type { Role } from '../../characters/role.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import type { Climb } from '../../dungeon/rankings/climbers.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { findCharacter, type SimulatedPlayer, simulatedPlayers } from '../../social/simulated-players.ts';
import { describeRole } from '../../world/played-characters.ts';
import { modeFor } from './teams.ts';

/** Number of simulated teams in a ranking, and number of entries that are sent. */
const SIMULATED_PARTIES = 50;
const RANKING_LENGTH = 50;

/** End of the current week. Changes only when the week is settled, even if the clock is changed. */
let endOfRankedWeek = endOfWeek();
/** Results of real players this week, by mode and by the team's leader. */
type RealmResults = Map<Mode, Map<Role, Climb<Role>>>;
let currentResults: RealmResults = new Map();
atEndOf('week', 'illusion realm', () => {
  currentResults = new Map();
  endOfRankedWeek = endOfWeek(endOfRankedWeek);
});

const compareResults = (a: Climb<unknown>, b: Climb<unknown>): number => b.floor - a.floor || a.time - b.time;

export const currentRealmResults = (): RealmResults => currentResults;

/** Adds a result if it is the leader's best result. For partners the original characters are recorded. */
export function recordResult(climbs: RealmResults, mode: Mode, { party, ...result }: Climb<Role>): void {
  const climb = { ...result, party: party.map((role) => findCharacter(originalOf(role.id)) ?? role) };
  const known = climbs.get(mode) ?? new Map<Role, Climb<Role>>();
  climbs.set(mode, known);
  const before = known.get(party[0]!);
  if (!before || compareResults(climb, before) < 0) known.set(party[0]!, climb);
}

/** Returns the result of a simulated player. It depends on the player's level, and rises a little during the week. */
function simulatedResultOf(mode: Mode, leader: SimulatedPlayer): Omit<Climb<SimulatedPlayer>, 'party'> {
  const random = new Random(`realm ${mode} ${leader.id} ${endOfRankedWeek}`);
  const passed = Math.min(1, Math.max(0, 1 - (endOfRankedWeek - svrTime()) / (7 * DAY)));
  const most = leader.lv * random.between(0.75, 1.05) - (mode > 1 ? 4 : 0);
  const floor = Math.min(FLOOR_COUNT, Math.max(1, Math.round(most * (0.8 + 0.2 * passed))));
  const time = new Random(`${leader.id} ${mode} ${floor}`).between(0.6, mode > 1 ? 4.6 : 2.8) * MINUTE;
  return { floor, time: Math.round(time) };
}

export const simulatedFloorOf = (person: SimulatedPlayer): number => simulatedResultOf(1, person).floor;

/** Returns the results of simulated teams. Each player leads one team, with players of similar level. */
function simulatedResultsIn(mode: Mode): Climb<Role>[] {
  const all = simulatedPlayers().sort((a, b) => hash(a.id + mode) - hash(b.id + mode));
  return all.slice(0, SIMULATED_PARTIES).map((leader, i) => {
    // Of players with equally close levels, those after the leader in the list come first. Otherwise the same few
    // players would be in every team.
    const near = [...all.slice(i + 1), ...all.slice(0, i)].sort(
      (a, b) => Math.abs(a.lv - leader.lv) - Math.abs(b.lv - leader.lv),
    );
    return { ...simulatedResultOf(mode, leader), party: [leader, ...near.slice(0, mode - 1)].map(({ role }) => role) };
  });
}

function describe(role: Role) {
  const { playerMsg } = describeRole(role);
  const { id, name, lv, vocation, zhanli, touxiangId, chenghaoId: chengHaoId } = playerMsg!;
  return { id, name, lv, vocation, zhanli, touxiangId, chengHaoId };
}

on(MsgId.C2S_942, ({ role }, { it }) => {
  const mode = modeFor(it);
  const ranking = [...(currentResults.get(mode)?.values() ?? []), ...simulatedResultsIn(mode)].sort(compareResults);
  return {
    type: mode,
    myRank: ranking.findIndex(({ party }) => party[0] === role) + 1,
    DreamRankPlayer: ranking.slice(0, RANKING_LENGTH).map(({ floor, time, party }, i) => ({
      rank: i + 1,
      times: time,
      floor,
      playerInfo: party.map(describe),
      playerOtherInfo: party.map(describeRole),
    })),
  };
});
