import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Button } from '../../ui/kit/button';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { ownRooms } from '../rooms/room-kinds';

/** Button in the hall that opens the player's room, or the matchmaking that is running. */
export class OwnPartyButton extends Button {
  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.onTap = () => ownRooms()?.openOwnRoom();
    this.children = make(RedPointComp, { redPointIdList: [RedPointId.fubenApply] });
  }

  draw(): void {
    const isIn = !!ownRooms()?.currentRoom;
    this.name = isIn ? 'btnMyTeam' : 'btnMatching';
    this.text = isIn ? 'My team' : 'Matching...';
  }
}
