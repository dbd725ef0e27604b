import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { PartyPlate, type RunMember } from './party-plate';

/** Beside the player himself. */
const OTHERS = 4;
/** It stands on the stick's upper edge, next to the thumb. */
const STICK = 436;
/** Seconds between two looks at how they are. */
export const LOOK = 0.25;

/** The others of a party of five. */
export class PartyColumn extends Column {
  private readonly plates = Array.from({ length: OTHERS }, (_, i) => make(PartyPlate, { name: `role${i}` }));

  constructor(node?: Node) {
    super(node);
    this.name = 'roleLayout';
    this.style = { position: 'absolute', left: 16, bottom: STICK, gap: 12 };
    this.append(this.plates);
    this.visible = false;
    this.schedule(() => {
      for (const plate of this.plates) if (plate.visible) plate.look();
    }, LOOK);
  }

  set members(members: readonly RunMember[]) {
    this.visible = members.length > 0;
    for (const [i, plate] of this.plates.entries()) {
      plate.visible = i < members.length;
      if (members[i]) plate.member = members[i];
    }
  }
}
