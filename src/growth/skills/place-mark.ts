import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { appear } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { color } from '../../ui/kit/theme';
import './skins';

const SIDE = 30;

/** The number of a place on the bar, on what lies there. */
export class PlaceMark extends Row {
  private readonly label = make(Label, { look: 'chip', color: color.ink8 });

  constructor(node?: Node) {
    super(node);
    this.skin = 'placeMark';
    this.style = { position: 'absolute', width: SIDE, height: SIDE, justifyContent: 'center' };
    this.append(this.label);
    this.visible = false;
  }

  /** Its middle, from the lower right corner of what it stands on. */
  set middle({ right, bottom }: { right: number; bottom: number }) {
    this.style = { right: right - SIDE / 2, bottom: bottom - SIDE / 2 };
  }

  /** From 1; 0: it has none. */
  set place(place: number) {
    this.visible = place > 0;
    this.label.text = `${place || ''}`;
  }

  /** It has just got one. */
  greet(): void {
    appear(this.node, 'seal');
  }
}
