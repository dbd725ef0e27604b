/*
 * Shows one rolled attribute as a row: its text in the colour of its grade, an arrow for the
 * comparison with the other list, and a lock. Rows are reused, so setting `rolled` updates each of
 * these parts, including those that the new attribute doesn't need.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Toggle } from '../../../engine/touch/toggle';
import { Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { qualities, textColor } from '../../../ui/kit/theme';
import { qualityOf } from '../../widgets/item-cell';

const { good, bad, text: plain } = textColor.vellum;

const LINE_HEIGHT = 60;

/** Rolled attribute, formatted for a row of the list. */
export interface RolledAttribute {
  text: string;
  /** Grade of a refined attribute. */
  grade?: number;
  /**
   * Comparison with the same attribute in the other list: 1 is higher, −1 is lower. `undefined` if that list doesn't
   * have it.
   */
  way?: number;
  isLocked?: boolean;
}

/** Padlock with which the player keeps an attribute from being rerolled. */
class LockToggle extends Toggle {
  private readonly closed = make(Icon, { icon: 'lock', size: 36, visible: false });
  private readonly open = make(Icon, { icon: 'padlockOpen', size: 32 });

  constructor(node?: Node) {
    super(node);
    // The touch area is larger than the icons. The closed lock is 36 wide in a box of 60, which
    // leaves 12 on each side; the negative margin lets the icon itself end at the edge of the row.
    this.style = {
      width: LINE_HEIGHT,
      height: LINE_HEIGHT,
      marginRight: -12,
      alignItems: 'center',
      justifyContent: 'center',
    };
    this.append([this.closed, this.open]);
  }

  override renderOn = (on: boolean) => {
    this.closed.visible = on;
    this.open.visible = !on;
  };
}

export class RolledLine extends Row {
  readonly lock = make(LockToggle, { visible: false });
  private readonly kept = make(Icon, { icon: 'lock', size: 28, visible: false });
  private readonly gem = make(SkinPicture, { skin: 'lozenge' });
  private readonly label = make(Label, { look: 'heavy', fit: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly up = make(SkinPicture, { skin: 'up', tint: good });
  private readonly down = make(SkinPicture, { skin: 'down', tint: bad });

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.style = { height: LINE_HEIGHT };
    this.append([this.gem, this.label, this.up, this.down, this.kept, this.lock]);
  }

  set rolled({ text, grade, way = 0, isLocked = false }: RolledAttribute) {
    // Compared with `undefined` because grade 0 also counts as a grade. Without one, the text is
    // plain and the gem hidden.
    const look = grade === undefined ? undefined : qualities[qualityOf(grade)];
    this.label.text = text;
    this.label.color = look?.onVellum ?? plain;
    this.gem.visible = !!look;
    if (look) this.gem.tint = look.rim;
    this.up.visible = way > 0;
    this.down.visible = way < 0;
    this.lock.on = isLocked;
    // The plain lock stands in where the player has no padlock to tap. It reads `lock.visible`, so
    // that must be set before `rolled`, as `RolledList` does when it adds a line.
    this.kept.visible = isLocked && !this.lock.visible;
  }
}
