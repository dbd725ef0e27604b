import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Label } from './label';
import { SkinSprite } from './skin-sprite';
import { textColor } from './theme';

type BarFilling = 'health' | 'mana' | 'rage' | 'energy' | 'vigour' | 'progress' | 'layerGold' | 'layerViolet';

/** Pixels between the edge of a bar and its filling. */
export const FILLING_INSET = 3;
const MIN_FILLING_LENGTH = 12;
const FILLING_MOVE_SECONDS = 0.25;

/** Coloured strip inside the bar that fills a part of its length. */
class FillingStrip {
  readonly view = new SkinSprite('progress');
  /** The strip shrinks towards the right end of the bar. */
  fromRight = false;
  private filled = 0;
  private width = 0;
  private height = 0;

  get filledShare(): number {
    return this.filled;
  }

  set filledShare(part: number) {
    this.filled = Math.min(Math.max(part, 0), 1);
    this.view.visible = this.filled > 0;
    if (!this.filled) return;
    const length = Math.max(MIN_FILLING_LENGTH, this.width * this.filled);
    this.view.fit(length, this.height);
    this.view.x = FILLING_INSET + (this.fromRight ? this.width - length : 0);
  }

  setBarSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.filledShare = this.filled;
  }
}

/** Progress bar whose filling moves to its new length. A lost part stays visible for a moment before it follows. */
export class ProgressBar extends Row {
  private readonly lost = new FillingStrip();
  private readonly filling = new FillingStrip();
  private readonly label = make(Label, { look: 'bar', color: textColor.ink.text, visible: false });

  constructor(node?: Node) {
    super(node);
    this.skin = 'barThin';
    this.style = { height: 20, justifyContent: 'center' };
    this.lost.view.skin = 'lost';
    for (const { view } of [this.lost, this.filling]) this.node.addChild(view).position.set(FILLING_INSET);
    this.append(this.label);
  }

  set kind(kind: BarFilling) {
    this.filling.view.skin = kind;
  }

  /** Fills the bar from the right, for the fighter on the right side of a duel. */
  set mirrored(isMirrored: boolean) {
    for (const strip of [this.lost, this.filling]) strip.fromRight = isMirrored;
  }

  /** Text on the bar. A bar with a text is higher. */
  set text(text: string) {
    this.label.text = text;
    if (this.label.visible) return;
    this.label.visible = true;
    this.skin = 'bar';
    this.style = { height: 28 };
  }

  /** Colour of the text on the bar. */
  set color(color: string) {
    this.label.color = color;
  }

  get part(): number {
    return this.filling.filledShare;
  }

  /** Filled share from 0 to 1, set without animation. */
  set part(part: number) {
    stopMotions(this);
    this.filling.filledShare = part;
    this.lost.filledShare = 0;
  }

  runTo(part: number): void {
    stopMotions(this);
    if (part < this.part) this.lost.filledShare = Math.max(this.lost.filledShare, this.part);
    animate(this.filling, this).to(FILLING_MOVE_SECONDS, { filledShare: part }, 'quadOut').start();
    // The lost part ends up behind the filling and stays visible: hiding and showing it would make the renderer collect
    // everything around it again.
    if (this.lost.filledShare)
      animate(this.lost, this)
        .delay(FILLING_MOVE_SECONDS)
        .to(FILLING_MOVE_SECONDS, { filledShare: part }, 'quadOut')
        .start();
  }

  onResize(width: number, height: number): void {
    for (const strip of [this.lost, this.filling])
      strip.setBarSize(width - FILLING_INSET * 2, height - FILLING_INSET * 2);
  }
}

/** Low progress bar without text. */
export class SlimBar extends ProgressBar {
  constructor(node?: Node) {
    super(node);
    this.style = { height: 14 };
  }
}
