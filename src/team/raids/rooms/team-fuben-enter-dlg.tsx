/*
 * Brings raid teams into the shared ready check. The check counts teams by their position in
 * `room.ginfoList`, while members are requested by team id, so the start of the check and a tap on
 * a team each translate between the two. Once requested members are there, the dialog draws itself
 * again, and `teamsOf` reads them from `parties`.
 */
import { FubenEnterDlg } from '../../../dungeon/rooms/fuben-enter-dlg';
import { emptyPerson, type ReadyTeam } from '../../../dungeon/rooms/ready-check';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import { readyCheckMembers } from '../../../dungeon/team-member';
import { Parties } from './parties';
import { ownGid, viewTeams } from './teams';

/**
 * Dialog in which all players confirm that they are ready for a raid. It shows which teams aren't ready, and after a
 * tap which members.
 */
export class TeamFubenEnterDlg extends FubenEnterDlg {
  private readonly parties = new Parties();

  override onLoad(): void {
    super.onLoad();
    this.check.onLook = (team) => this.room && this.showTeam(this.room, this.room.ginfoList[team]?.gid ?? '');
  }

  protected override beginCheck(room: Room): void {
    const gid = ownGid(room, true);
    // Gives -1 when no entry of `ginfoList` has this id.
    this.check.startCheck(room.ginfoList.findLastIndex((team) => team.gid === gid));
    this.showTeam(room, gid);
  }

  protected override teamsOf(room: Room): ReadyTeam[] {
    const { ready, leaderId, zzIds } = room;
    return viewTeams(room).map(({ gid, kind, title: name, chief = emptyPerson }) => {
      const isHired = kind === 'hired';
      // The support card is ready once every id in `zzIds` is in `ready`; with no supporters,
      // `every` on the empty list gives true.
      const players = kind === 'support' ? zzIds : [gid];
      const members = readyCheckMembers({ playerInfo: [...this.parties.membersOf(gid)], leaderId, ready });
      return {
        name,
        chief,
        isReady: isHired || players.every((id) => ready.includes(id)),
        members: members.map((one) => ({ ...one, isReady: isHired || one.isReady })),
      };
    });
  }

  private showTeam(room: Room, gid: string): void {
    this.parties.requestMembers(room, gid, () => this.isValid && this.draw());
  }
}
