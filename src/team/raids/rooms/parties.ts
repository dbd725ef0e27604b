import type { Member, Room } from '../../../dungeon/rooms/room-kinds';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';

/** Who is in the teams of a room: each is known only once somebody has looked at it. */
export class Parties {
  private roomId = '';
  private readonly known = new Map<string, readonly Member[]>();

  /** Somebody has told it already. */
  know({ roomId }: Pick<Room, 'roomId'>, gid: string, members: readonly Member[]): void {
    this.turnTo(roomId);
    this.known.set(gid, members);
  }

  of(gid: string): readonly Member[] {
    return this.known.get(gid) ?? [];
  }

  /** An answer doesn't say whose members it brings: it counts for the team that was asked for. */
  ask({ roomId }: Pick<Room, 'roomId'>, gid: string, hear: (isFirst: boolean) => void): void {
    this.turnTo(roomId);
    NetClient.sendMsgCallBack(MsgId.C2S_720, { strValue: gid, strValue2: roomId }, (team, code) => {
      if (code !== 0 || !team || roomId !== this.roomId) return;
      const isFirst = !this.known.has(gid);
      this.known.set(gid, team.players);
      hear(isFirst);
    });
  }

  private turnTo(roomId: string): void {
    if (roomId !== this.roomId) this.known.clear();
    this.roomId = roomId;
  }
}
