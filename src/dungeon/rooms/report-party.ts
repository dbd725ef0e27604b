import { GlobalData } from '../../core/record/global-data';
import { NodeActionConst } from '../../login/platform/node-action-const';
import { PlatformManager } from '../../login/platform/platform-manager';
import type { Room } from './room-kinds';

/** Returns 1 for a mentor, 2 for a trainee, and 0 for other players. */
export const mentorPostOf = (room: Room | null, id: string): number =>
  room?.daoshi.find(({ playerId }) => playerId === id)?.post ?? 0;

/** Reports the team to the host app when it enters a dungeon. */
export function reportTeam(curMapId: string, room: Room, teamZhanli: number): void {
  const post = mentorPostOf(room, GlobalData.selfId);
  PlatformManager.sendActionNode(NodeActionConst.TeamInfo, {
    curMapId,
    teamPlayerNum: room.playersNum,
    teamZhanli,
    isMentor: post === 1 ? 1 : 0,
    isTrainee: post === 2 ? 1 : 0,
  });
}
