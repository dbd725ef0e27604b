import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { DateUtils } from '../../core/time/date-utils';
import type { Body } from '../../net/bodies';
import type { RankedTeam } from '../../ui/kit/team-rank-row';
import { personOf } from '../../ui/model/person-of';
import type { MenuPlayer } from '../../ui/services';
import { titleName } from '../../world/heads/titles';
import type { PartyFigure } from '../party-scene';

export type TeamEntry = Body<'DreamRankPlayer'>;
type ViewedPlayer = Body<'ViewPlayer'>;

/** Default number of figures in a scene. */
const TEAM_SIZE = 5;

export interface Team extends RankedTeam {
  entry: TeamEntry;
  players: readonly MenuPlayer[];
}

/** Returns the members of a team. `playerOtherInfo` has their looks, and also their data if `playerInfo` is empty. */
export function playersOf({ playerInfo, playerOtherInfo }: Pick<TeamEntry, 'playerInfo' | 'playerOtherInfo'>) {
  const seen = playerOtherInfo.map(({ playerMsg }) => playerMsg);
  const known = playerInfo.length ? playerInfo : seen.flatMap((player) => player ?? []);
  return known.map(({ id, name, lv, vocation, zhanli, touxiangId }, i) => {
    const { race, serverId = '' } = seen[i] ?? {};
    return { id, name, lv, vocation, zhanli, touxiangId, race: race || 1, serverId };
  });
}

export function teamOf(entry: TeamEntry): Team {
  const { rank, floor, times } = entry;
  const players = playersOf(entry);
  return {
    entry,
    rank,
    players,
    members: players.map(personOf),
    reached: floorText(floor),
    time: DateUtils.formatChallengeDuration(times),
    isOwn: players.some(({ id }) => id === GlobalData.selfId),
  };
}

export const floorText = (floor: number): string => `Floor ${floor}`;

/**
 * Returns the figures for a scene, with `undefined` for free places. `known`: the players' data, if another list has
 * it.
 */
export const figuresOf = (
  players: readonly ViewedPlayer[],
  known: TeamEntry['playerInfo'] = [],
  size = TEAM_SIZE,
): (PartyFigure | undefined)[] =>
  Array.from({ length: size }, (_, i) => {
    const { playerMsg, ...worn } = players[i] ?? {};
    if (!playerMsg) return undefined;
    const { id, name, chengHaoId } = known[i] ?? { ...playerMsg, chengHaoId: playerMsg.chenghaoId };
    const isSelf = id === GlobalData.selfId;
    return { look: { ...worn, playerMsg }, name: GameUtils.getRealName(name), title: titleName(chengHaoId), isSelf };
  });
