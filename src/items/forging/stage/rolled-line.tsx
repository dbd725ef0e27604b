import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Toggle } from '../../../engine/touch/toggle';
import { Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { qualities, textColor } from '../../../ui/kit/theme';
import { qualityOf } from '../../widgets/item-cell';

const { good, bad, text: plain } = textColor.vellum;

const LINE = 60;

/** A rolled attribute as it is shown. */
export interface Rolled {
  text: string;
  /** Of refined ones. */
  grade?: number;
  /** Against the same attribute of the other list: 1 is more, −1 is less. Without such a one there is nothing to say. */
  way?: number;
  isLocked?: boolean;
}

/** Keeps a line from being rolled anew. */
class LockToggle extends Toggle {
  private readonly closed = make(Icon, { icon: 'lock', size: 36, visible: false });
  private readonly open = make(Icon, { icon: 'padlockOpen', size: 32 });

  constructor(node?: Node) {
    super(node);
    this.style = { width: LINE, height: LINE, marginRight: -12, alignItems: 'center', justifyContent: 'center' };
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
    this.style = { height: LINE };
    this.append([this.gem, this.label, this.up, this.down, this.kept, this.lock]);
  }

  set rolled({ text, grade, way = 0, isLocked = false }: Rolled) {
    const look = grade === undefined ? undefined : qualities[qualityOf(grade)];
    this.label.text = text;
    this.label.color = look?.onVellum ?? plain;
    this.gem.visible = !!look;
    if (look) this.gem.tint = look.rim;
    this.up.visible = way > 0;
    this.down.visible = way < 0;
    this.lock.on = isLocked;
    this.kept.visible = isLocked && !this.lock.visible;
  }
}
