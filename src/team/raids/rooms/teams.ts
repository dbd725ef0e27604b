import { GlobalData } from '../../../core/record/global-data';
import { dutiesOf } from '../../../dungeon/room-dialogs/duty-counts';
import { postOf } from '../../../dungeon/rooms/report-party';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import type { Duty, TeamMember } from '../../../dungeon/team-member';
import type { Person } from '../../../ui/kit/head';
import { personOf } from '../../../ui/model/person-of';
import { type Group, groupsOf } from '../groups';

/** A team as its card shows it. */
export interface TeamView {
  gid: string;
  kind: 'own' | 'guest' | 'hired' | 'support';
  title: string;
  /** Who has brought it. Nobody brings those who support the others. */
  chief?: Person;
  duties: readonly Duty[];
  power: number;
  post?: TeamMember['post'];
  /** Of a hired one: the title of the team that it follows. */
  follows?: string;
}

/** Of the card for those who support the others, as long as nobody does. */
export const NOBODY = '';

export const isRegular = ({ isrobot, iszhuzhan }: Group): boolean => !isrobot && !iszhuzhan;
const isOwn = (team: Group): boolean => isRegular(team) && team.gid === GlobalData.selfId;
export const titleOfTeam = ({ index }: Pick<Group, 'index'>): string => `Team ${index}`;

const posts = { 1: 'mentor', 2: 'trainee' } as const;

/** In the order in which they came, those who support the others last. */
export function viewTeams(room: Room): TeamView[] {
  const teams = groupsOf(room);
  return teams.map((team) => {
    const { gid, isrobot, iszhuzhan, owner, zhanli: power, followGid } = team;
    const followed = teams.find((one) => isRegular(one) && one.gid === followGid);
    return {
      gid,
      power,
      duties: dutiesOf(team),
      post: posts[postOf(room, gid) as 1 | 2],
      kind: iszhuzhan ? 'support' : isrobot ? 'hired' : isOwn(team) ? 'own' : 'guest',
      title: iszhuzhan ? 'Support' : titleOfTeam(team),
      chief: owner && personOf(owner),
      follows: isrobot ? titleOfTeam(followed ?? { index: 1 }) : undefined,
    };
  });
}

/** The team in which the player is; of a room that he only looks at the first one. */
export function ownGid(room: Room, isMember: boolean): string {
  const teams = groupsOf(room);
  const team = isMember ? (teams.findLast(isOwn) ?? teams.at(-1)) : teams[0];
  return team?.gid ?? NOBODY;
}
