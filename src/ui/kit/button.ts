import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { isWithin } from '../../engine/touch/touch';
import { Row } from './box';
import { Label } from './label';
import type { ButtonLook } from './skins';
import { color, textColor } from './theme';

const labels: Record<ButtonLook, { color: string; stroke?: string }> = {
  primary: { color: '#FFFEF6', stroke: '#0B4B49' },
  secondary: { color: color.ink7 },
  danger: { color: '#FFFEF6', stroke: '#7A1D24' },
  disabled: { color: textColor.vellum.disabled },
};

const sizes = {
  normal: { suffix: '', type: 'button', height: 80, padding: 28 },
  small: { suffix: 'Small', type: 'buttonSmall', height: 60, padding: 20 },
  // Exists in the primary look only: it enters the game.
  large: { suffix: 'Large', type: 'buttonLarge', height: 104, padding: 28 },
} as const;

/** The label sits a little above the middle, because of the lip. */
const LIP = 6;

/** How far the words of a busy button fade, and the seconds for that. Quick answers come before it begins. */
const FAINT = 0.45;
const BREATH = 0.6;
const PATIENCE = 0.3;

const busyOnes = new Set<Button>();

export class Button extends Row {
  /** What it asked for may have been done, or not. */
  onLost?: () => void;
  private readonly label = new Label();
  private face: ButtonLook = 'secondary';
  private measure: keyof typeof sizes = 'normal';
  private pause = 0;
  private isBusy = false;

  constructor(node?: Node) {
    super(node);
    this.press.greys = false;
    this.style = { justifyContent: 'center', paddingBottom: LIP };
    this.append(this.label);
    this.dress();
  }

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
  }

  /** For words that players choose: they may be longer than it has room for. */
  set fit(fit: boolean) {
    this.label.fit = fit;
  }

  get look(): ButtonLook {
    return this.face;
  }

  /** One primary button to a view; everything else is secondary. */
  set look(look: ButtonLook) {
    this.face = look;
    this.dress();
  }

  set size(size: keyof typeof sizes) {
    this.measure = size;
    this.dress();
  }

  /** Seconds after a tap in which another one doesn't count. */
  set rest(seconds: number) {
    this.pause = seconds;
    this.calm();
  }

  get busy(): boolean {
    return this.isBusy;
  }

  /** What it asked for is on its way: it breathes, and taps do nothing. */
  set busy(isBusy: boolean) {
    if (isBusy === this.isBusy) return;
    this.isBusy = isBusy;
    if (isBusy) busyOnes.add(this);
    else busyOnes.delete(this);
    this.calm();
    const { node } = this.label;
    stopMotions(this);
    if (isBusy) {
      move(node, this).delay(PATIENCE).to(BREATH, { alpha: FAINT }).to(BREATH, { alpha: 1 }).repeat().start();
    } else node.alpha = 1;
  }

  get active(): boolean {
    return this.press.active;
  }

  /** A disabled button still answers a tap: `onRefuse` says why. */
  set active(active: boolean) {
    this.press.active = active;
    this.dress();
  }

  set onRefuse(run: () => void) {
    this.press.onRefuse = run;
  }

  /** Those below a node are busy no more. */
  static free(above: Node): void {
    for (const button of busyOnes) if (isWithin(button.node, above)) button.busy = false;
  }

  onDestroy(): void {
    busyOnes.delete(this);
  }

  private calm(): void {
    this.press.rest = this.isBusy ? Number.POSITIVE_INFINITY : this.pause;
  }

  private dress(): void {
    const { suffix, type, height, padding } = sizes[this.measure];
    const look = this.active ? this.face : 'disabled';
    this.skin = suffix === 'Large' ? 'primaryLarge' : `${look}${suffix}`;
    this.style = { height, paddingLeft: padding, paddingRight: padding };
    this.label.look = type;
    this.label.color = labels[look].color;
    this.label.outline = labels[look].stroke ? { color: labels[look].stroke, width: 5 } : null;
  }
}
