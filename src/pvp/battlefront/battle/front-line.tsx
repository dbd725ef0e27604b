/*
 * Draws the flags of the battleground as a row of tappable buttons that follow who holds each
 * place. `FrontLine` makes one button per entry of `flagOrder` and forwards a tap on it to `onGo`
 * with the button's place. Assigning `owners` hands each button the number of its own holder,
 * which it turns into a flag icon and a name colour.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { swell } from '../../../ui/kit/animations';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type Stronghold, type StrongholdOwners, strongholds } from '../../../world/travel/zone-map/strongholds';
import { type Side, sides } from '../sides';

/** Flags from the red camp to the blue one. */
const flagOrder = ['redFarm', 'logging', 'mine', 'smithy', 'blueFarm'] as const;
const BUTTON_HEIGHT = 78;

/** One of the five flags, in the colour of the side that holds it. A tap sends the player's character there. */
class FlagButton extends Column {
  private readonly flag = make(Icon, { icon: 'whiteFlag', size: 48 });
  private readonly txtName = make(Label, { look: 'bar', color: textColor.ink.text, fit: true });
  private owner = 0;

  constructor(readonly place: Stronghold) {
    super();
    this.name = place.field;
    this.grow = 1;
    this.align = 'center';
    this.style = { height: BUTTON_HEIGHT, paddingTop: 3 };
    this.txtName.text = place.label;
    this.append([this.flag, this.txtName]);
  }

  show(owner: number): void {
    // An owner without an entry in `sides`, such as 0 for nobody, gives undefined here, and the
    // flag turns white and the name plain.
    const side = sides[owner as Side] as (typeof sides)[Side] | undefined;
    this.txtName.color = side?.onInk ?? textColor.ink.text;
    this.flag.icon = side?.flag ?? 'whiteFlag';
    // Compares before the new owner is stored. As `owner` starts at 0, a first call with 2 swells
    // the flag and a repeated 2 doesn't.
    if (owner !== this.owner) swell(this.flag.node, this);
    this.owner = owner;
  }
}

/** Row with the five flags of the valley. */
export class FrontLine extends Row {
  onGo?: (place: Stronghold) => void;
  /**
   * Each name in `flagOrder` must exist as a `field` in `strongholds`: the `!` only silences the
   * compiler, and the button's constructor would throw on undefined.
   */
  private readonly flagButtons = flagOrder.map(
    (field) => new FlagButton(strongholds.find((place) => place.field === field)!),
  );

  constructor(node?: Node) {
    super(node);
    // Reads `onGo` at the moment of the tap, so it can be set after construction.
    for (const post of this.flagButtons) post.onTap = () => this.onGo?.(post.place);
    this.append(this.flagButtons);
  }

  set owners(owners: StrongholdOwners) {
    for (const post of this.flagButtons) post.show(owners[post.place.field]);
  }
}
