import { GlobalData } from '../../core/record/global-data';
import { NodeActionConst } from '../../login/platform/node-action-const';
import { PlatformManager } from '../../login/platform/platform-manager';
import type { Room } from './room-kinds';

/** 1: a mentor, 2: a trainee; 0: neither. */
export const postOf = (room: Room | null, id: string): number =>
  room?.daoshi.find(({ playerId }) => playerId === id)?.post ?? 0;

/** The party of that room sets out for a map. */
export function reportParty(curMapId: string, room: Room, teamZhanli: number): void {
  const post = postOf(room, GlobalData.selfId);
  PlatformManager.sendActionNode(NodeActionConst.TeamInfo, {
    curMapId,
    teamPlayerNum: room.playersNum,
    teamZhanli,
    isMentor: post === 1 ? 1 : 0,
    isTrainee: post === 2 ? 1 : 0,
  });
}
