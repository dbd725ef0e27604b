import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Toggle, ToggleGroup } from '../../engine/toggle';
import { Row } from './box';
import { Label } from './label';
import { Seal } from './seal';
import { wear } from './skin';
import { color, textColor } from './theme';

/** The line round the page: the open tab covers it, the others stand on it. */
const LINE = 4;

export class TabButton extends Toggle {
  private readonly label = make(Label, { look: 'tab' });
  readonly seal = make(Seal, { right: 8, top: -6, visible: false });

  constructor(node?: Node) {
    super(node);
    this.firm = true;
    this.style = { flexGrow: 1, flexBasis: 0, alignItems: 'center', justifyContent: 'center' };
    this.append([this.label, this.seal]);
  }

  override renderOn = (on: boolean) => {
    wear(this, on ? 'tabOn' : 'tabOff');
    this.style = { height: on ? 64 : 56 - LINE, marginBottom: on ? 0 : LINE };
    this.label.color = on ? color.ink8 : textColor.ink.muted;
  };

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
  }
}

/** Index tabs of the page below them. */
export class TabBar extends Row {
  readonly group = new ToggleGroup();

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 34, right: 34, top: 96, height: 64, gap: 8, alignItems: 'flex-end' };
    this.group.selected = 0;
  }

  set tabs(texts: readonly string[]) {
    for (const text of texts) {
      const button = make(TabButton, { name: text, text });
      this.group.add(button);
      this.append(button);
    }
  }

  /** Runs when the player opens another tab. */
  set onSelect(run: (index: number) => void) {
    this.group.onSelect = run;
  }
}
