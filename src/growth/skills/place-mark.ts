import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { appear } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { color } from '../../ui/kit/theme';
import './skins';

const MARK_SIZE = 30;

/** Number of a slot on the skill bar, shown on the skill in that slot. */
export class PlaceMark extends Row {
  private readonly label = make(Label, { look: 'chip', color: color.ink8 });

  constructor(node?: Node) {
    super(node);
    this.skin = 'placeMark';
    this.style = { position: 'absolute', width: MARK_SIZE, height: MARK_SIZE, justifyContent: 'center' };
    this.append(this.label);
    this.visible = false;
  }

  /** Middle of the mark, measured from the lower right corner of its parent. */
  set centre({ right, bottom }: { right: number; bottom: number }) {
    this.style = { right: right - MARK_SIZE / 2, bottom: bottom - MARK_SIZE / 2 };
  }

  /** Number of the slot, from 1 on; 0 hides the mark. */
  set slotNumber(place: number) {
    this.visible = place > 0;
    this.label.text = `${place || ''}`;
  }

  /** Plays the animation of a new number. */
  playAppear(): void {
    appear(this.node, 'seal');
  }
}
