import type { Member, Room } from '../../../dungeon/rooms/room-kinds';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';

/** Members of the teams in a raid room. They are requested when the player looks at a team. */
export class Parties {
  private roomId = '';
  private readonly known = new Map<string, readonly Member[]>();

  /** Stores members that are known without a request. */
  setMembers({ roomId }: Pick<Room, 'roomId'>, gid: string, members: readonly Member[]): void {
    this.switchRoom(roomId);
    this.known.set(gid, members);
  }

  membersOf(gid: string): readonly Member[] {
    return this.known.get(gid) ?? [];
  }

  /** Requests the members of a team. The answer doesn't name the team, so it counts for the requested one. */
  requestMembers({ roomId }: Pick<Room, 'roomId'>, gid: string, hear: (isFirst: boolean) => void): void {
    this.switchRoom(roomId);
    NetClient.sendMsgCallBack(MsgId.C2S_720, { strValue: gid, strValue2: roomId }, (team, code) => {
      if (code !== 0 || !team || roomId !== this.roomId) return;
      const isFirst = !this.known.has(gid);
      this.known.set(gid, team.players);
      hear(isFirst);
    });
  }

  private switchRoom(roomId: string): void {
    if (roomId !== this.roomId) this.known.clear();
    this.roomId = roomId;
  }
}
