import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Label } from './label';
import { Seal } from './seal';
import { color, textColor } from './theme';

/** The line round the page: the open tab covers it, the others stand on it. */
const LINE = 4;

export class TabButton extends Row {
  private readonly label = make(Label, { look: 'tab' });
  readonly seal = make(Seal, { right: 8, top: -6 });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, justifyContent: 'center' };
    this.press.firm = true;
    this.append([this.label, this.seal]);
    this.on = false;
  }

  set text(text: string) {
    this.name = text;
    this.label.text = text;
  }

  set on(on: boolean) {
    this.skin = on ? 'tabOn' : 'tabOff';
    this.style = { height: on ? 64 : 56 - LINE, marginBottom: on ? 0 : LINE };
    this.label.color = on ? color.ink8 : textColor.ink.muted;
  }
}

/** Index tabs of the page below them. */
export class TabBar extends Row {
  readonly buttons: TabButton[] = [];
  private shown = 0;
  /** Runs when the player opens another tab. */
  onSelect?: (index: number) => void;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 34, right: 34, top: 96, height: 64, gap: 8, alignItems: 'flex-end' };
  }

  set tabs(texts: readonly string[]) {
    for (const [index, text] of texts.entries()) {
      const button = make(TabButton, { text, onTap: () => this.tap(index) });
      this.buttons.push(button);
      this.append(button);
    }
    this.open = this.shown;
  }

  get open(): number {
    return this.shown;
  }

  set open(index: number) {
    this.shown = index;
    for (const [i, button] of this.buttons.entries()) button.on = i === index;
  }

  private tap(index: number): void {
    if (index === this.shown) return;
    this.open = index;
    this.onSelect?.(index);
  }
}
