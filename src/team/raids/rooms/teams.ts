import { GlobalData } from '../../../core/record/global-data';
import { dutiesOf } from '../../../dungeon/room-dialogs/duty-counts';
import { mentorPostOf } from '../../../dungeon/rooms/report-party';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import type { Duty, TeamMember } from '../../../dungeon/team-member';
import type { Person } from '../../../ui/kit/head';
import { personOf } from '../../../ui/model/person-of';
import { type RaidTeam, raidTeamsOf } from '../raid-teams';

/** Content of a team's card. */
export interface TeamView {
  gid: string;
  kind: 'own' | 'guest' | 'hired' | 'support';
  title: string;
  /** Owner of the team; `undefined` for the supporters. */
  chief?: Person;
  duties: readonly Duty[];
  power: number;
  post?: TeamMember['post'];
  /** Only for a hired team: title of the team that it follows. */
  follows?: string;
}

/** `gid` on the card of the supporters, while there are none. */
export const NO_TEAM = '';

export const isPlayerTeam = ({ isrobot, iszhuzhan }: RaidTeam): boolean => !isrobot && !iszhuzhan;
const isOwnTeam = (team: RaidTeam): boolean => isPlayerTeam(team) && team.gid === GlobalData.selfId;
export const titleOfTeam = ({ index }: Pick<RaidTeam, 'index'>): string => `Team ${index}`;

const postNames = { 1: 'mentor', 2: 'trainee' } as const;

/** Returns the teams in the order in which they have joined, the supporters last. */
export function viewTeams(room: Room): TeamView[] {
  const teams = raidTeamsOf(room);
  return teams.map((team) => {
    const { gid, isrobot, iszhuzhan, owner, zhanli: power, followGid } = team;
    const followed = teams.find((one) => isPlayerTeam(one) && one.gid === followGid);
    return {
      gid,
      power,
      duties: dutiesOf(team),
      post: postNames[mentorPostOf(room, gid) as 1 | 2],
      kind: iszhuzhan ? 'support' : isrobot ? 'hired' : isOwnTeam(team) ? 'own' : 'guest',
      title: iszhuzhan ? 'Support' : titleOfTeam(team),
      chief: owner && personOf(owner),
      follows: isrobot ? titleOfTeam(followed ?? { index: 1 }) : undefined,
    };
  });
}

/** Id of the player's own team. In a room that he hasn't joined, that of the first team. */
export function ownGid(room: Room, isMember: boolean): string {
  const teams = raidTeamsOf(room);
  const team = isMember ? (teams.findLast(isOwnTeam) ?? teams.at(-1)) : teams[0];
  return team?.gid ?? NO_TEAM;
}
