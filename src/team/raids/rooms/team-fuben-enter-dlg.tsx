import { FubenEnterDlg } from '../../../dungeon/rooms/fuben-enter-dlg';
import { nobody, type ReadyTeam } from '../../../dungeon/rooms/ready-check';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import { askedIn } from '../../../dungeon/team-member';
import { Parties } from './parties';
import { ownGid, viewTeams } from './teams';

/** The same before a raid: one sees at once for which team all others wait, and a tap shows who of it isn't ready. */
export class TeamFubenEnterDlg extends FubenEnterDlg {
  private readonly parties = new Parties();

  override onLoad(): void {
    super.onLoad();
    this.check.onLook = (team) => this.room && this.look(this.room, this.room.ginfoList[team]?.gid ?? '');
  }

  protected override begin(room: Room): void {
    const gid = ownGid(room, true);
    this.check.begin(room.ginfoList.findLastIndex((team) => team.gid === gid));
    this.look(room, gid);
  }

  protected override teamsOf(room: Room): ReadyTeam[] {
    const { ready, leaderId, zzIds } = room;
    return viewTeams(room).map(({ gid, kind, title: name, chief = nobody }) => {
      const isHired = kind === 'hired';
      const players = kind === 'support' ? zzIds : [gid];
      const members = askedIn({ playerInfo: [...this.parties.of(gid)], leaderId, ready });
      return {
        name,
        chief,
        isReady: isHired || players.every((id) => ready.includes(id)),
        members: members.map((one) => ({ ...one, isReady: isHired || one.isReady })),
      };
    });
  }

  private look(room: Room, gid: string): void {
    this.parties.ask(room, gid, () => this.isValid && this.draw());
  }
}
