import { GlobalData } from '../../core/record/global-data';
import { DateUtils } from '../../core/time/date-utils';
import type { Body } from '../../net/bodies';
import type { RankedTeam } from '../../ui/kit/team-rank-row';
import { personOf } from '../../ui/model/person-of';
import type { MenuPlayer } from '../../ui/services';
import { titleName } from '../../world/heads/titles';
import type { PartyFigure } from '../party-scene';

export type TeamEntry = Body<'DreamRankPlayer'>;
type Seen = Body<'ViewPlayer'>;

/** So many stand on a stage. */
const PARTY = 5;

export interface Team extends RankedTeam {
  entry: TeamEntry;
  players: readonly MenuPlayer[];
}

export function teamOf(entry: TeamEntry): Team {
  const { rank, floor, times, playerInfo, playerOtherInfo } = entry;
  const players = playerInfo.map((member, i) => {
    const { race = 0, serverId = '' } = playerOtherInfo[i]?.playerMsg ?? {};
    return { ...member, race, serverId };
  });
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

/** Those who stand on a stage, as long as there is somebody. */
export const figuresOf = (players: readonly Seen[]): (PartyFigure | undefined)[] =>
  Array.from({ length: PARTY }, (_, i) => {
    const { playerMsg, ...worn } = players[i] ?? {};
    if (!playerMsg) return undefined;
    const { name } = personOf(playerMsg);
    const isSelf = playerMsg.id === GlobalData.selfId;
    return { look: { ...worn, playerMsg }, name, title: titleName(playerMsg.chenghaoId), isSelf };
  });
