import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Label } from './label';
import { SkinSprite } from './skin-sprite';
import { textColor } from './theme';

type Filling = 'health' | 'mana' | 'rage' | 'energy' | 'vigour' | 'progress' | 'layerGold' | 'layerViolet';

/** Between the edge of a bar and its filling. */
export const INSET = 3;
const SHORTEST = 12;
const RUN = 0.25;

/** A strip inside the bar, as long as a part of it. */
class Strip {
  readonly view = new SkinSprite('progress');
  /** It shrinks towards the right end. */
  fromRight = false;
  private filled = 0;
  private width = 0;
  private height = 0;

  get part(): number {
    return this.filled;
  }

  set part(part: number) {
    this.filled = Math.min(Math.max(part, 0), 1);
    this.view.visible = this.filled > 0;
    if (!this.filled) return;
    const length = Math.max(SHORTEST, this.width * this.filled);
    this.view.fit(length, this.height);
    this.view.x = INSET + (this.fromRight ? this.width - length : 0);
  }

  setRoom(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.part = this.filled;
  }
}

/** A filling that runs to its new length; what was lost stays for a moment before it follows. */
export class ProgressBar extends Row {
  private readonly lost = new Strip();
  private readonly filling = new Strip();
  private readonly label = make(Label, { look: 'bar', color: textColor.ink.text, visible: false });

  constructor(node?: Node) {
    super(node);
    this.skin = 'barThin';
    this.style = { height: 20, justifyContent: 'center' };
    this.lost.view.skin = 'lost';
    for (const { view } of [this.lost, this.filling]) this.node.addChild(view).position.set(INSET);
    this.append(this.label);
  }

  set kind(kind: Filling) {
    this.filling.view.skin = kind;
  }

  /** For whoever stands on the right side of a duel. */
  set mirrored(isMirrored: boolean) {
    for (const strip of [this.lost, this.filling]) strip.fromRight = isMirrored;
  }

  /** With a text the bar is higher. */
  set text(text: string) {
    this.label.text = text;
    if (this.label.visible) return;
    this.label.visible = true;
    this.skin = 'bar';
    this.style = { height: 28 };
  }

  /** Of its text. */
  set color(color: string) {
    this.label.color = color;
  }

  get part(): number {
    return this.filling.part;
  }

  /** 0 to 1, at once. */
  set part(part: number) {
    stopMotions(this);
    this.filling.part = part;
    this.lost.part = 0;
  }

  runTo(part: number): void {
    stopMotions(this);
    if (part < this.part) this.lost.part = Math.max(this.lost.part, this.part);
    move(this.filling, this).to(RUN, { part }, 'quadOut').start();
    // It stays behind the filling: each time that it went and came, all around it would be gathered anew.
    if (this.lost.part) move(this.lost, this).delay(RUN).to(RUN, { part }, 'quadOut').start();
  }

  onResize(width: number, height: number): void {
    for (const strip of [this.lost, this.filling]) strip.setRoom(width - INSET * 2, height - INSET * 2);
  }
}

/** A low bar without words, for what is seen at a glance. */
export class SlimBar extends ProgressBar {
  constructor(node?: Node) {
    super(node);
    this.style = { height: 14 };
  }
}
