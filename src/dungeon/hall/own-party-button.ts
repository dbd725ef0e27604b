import type { Node } from '../../engine/node';
import { Button } from '../../ui/kit/button';
import { ownRooms } from '../rooms/room-kinds';

/** Leads back to the room in which the player is, or to what he looks for. */
export class OwnPartyButton extends Button {
  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.onTap = () => ownRooms()?.openOwn();
  }

  draw(): void {
    const isIn = !!ownRooms()?.held;
    this.name = isIn ? 'btnMyTeam' : 'btnMatching';
    this.text = isIn ? 'My team' : 'Matching...';
  }
}
