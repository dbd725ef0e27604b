import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { PartyPlate, type RunMember } from './party-plate';

/** Largest number of members beside the player. */
const MAX_OTHERS = 4;
/** Distance from the lower edge: the column ends above the joystick, next to the thumb. */
const COLUMN_BOTTOM = 436;
/** Seconds between two updates of the members' health. */
export const UPDATE_SECONDS = 0.25;

/** Column with the other members of the player's team, during a run. */
export class PartyColumn extends Column {
  private readonly plates = Array.from({ length: MAX_OTHERS }, (_, i) => make(PartyPlate, { name: `role${i}` }));

  constructor(node?: Node) {
    super(node);
    this.name = 'roleLayout';
    this.style = { position: 'absolute', left: 16, bottom: COLUMN_BOTTOM, gap: 12 };
    this.append(this.plates);
    this.visible = false;
    this.schedule(() => {
      for (const plate of this.plates) if (plate.visible) plate.updateState();
    }, UPDATE_SECONDS);
  }

  set members(members: readonly RunMember[]) {
    this.visible = members.length > 0;
    for (const [i, plate] of this.plates.entries()) {
      plate.visible = i < members.length;
      if (members[i]) plate.member = members[i];
    }
  }
}
