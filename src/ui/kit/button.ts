import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { isWithin } from '../../engine/touch/touch';
import { Row } from './box';
import { Label } from './label';
import type { ButtonLook } from './skins';
import { color, textColor } from './theme';

const labelColours: Record<ButtonLook, { color: string; stroke?: string }> = {
  primary: { color: '#FFFEF6', stroke: '#0B4B49' },
  secondary: { color: color.ink7 },
  danger: { color: '#FFFEF6', stroke: '#7A1D24' },
  disabled: { color: textColor.vellum.disabled },
};

const buttonSizes = {
  normal: { suffix: '', type: 'button', height: 80, padding: 28 },
  small: { suffix: 'Small', type: 'buttonSmall', height: 60, padding: 20 },
  // Exists with the primary look only: the button that enters the game.
  large: { suffix: 'Large', type: 'buttonLarge', height: 104, padding: 28 },
} as const;

/** Pixels by which the label sits above the middle, because of the lip at the lower edge of the button. */
const LIP_HEIGHT = 6;

/**
 * Alpha to which the label of a busy button fades, the seconds that each fade takes, and the seconds before the first
 * one: quick answers arrive earlier.
 */
const BUSY_ALPHA = 0.45;
const BUSY_FADE_SECONDS = 0.6;
const BUSY_DELAY_SECONDS = 0.3;

const busyButtons = new Set<Button>();

export class Button extends Row {
  /** Called when the answer to the button's request is lost: the server may have done what was requested, or not. */
  onLost?: () => void;
  private readonly label = new Label();
  private currentLook: ButtonLook = 'secondary';
  private currentSize: keyof typeof buttonSizes = 'normal';
  private restSeconds = 0;
  private isBusy = false;

  constructor(node?: Node) {
    super(node);
    this.press.greys = false;
    this.style = { justifyContent: 'center', paddingBottom: LIP_HEIGHT };
    this.append(this.label);
    this.updateStyle();
  }

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
  }

  /** Shrinks the label to the width of the button, for names that players have chosen. */
  set fit(fit: boolean) {
    this.label.fit = fit;
  }

  get look(): ButtonLook {
    return this.currentLook;
  }

  /** A view has only one primary button; all others are secondary. */
  set look(look: ButtonLook) {
    this.currentLook = look;
    this.updateStyle();
  }

  set size(size: keyof typeof buttonSizes) {
    this.currentSize = size;
    this.updateStyle();
  }

  /** Seconds after a tap in which further taps are ignored. */
  set rest(seconds: number) {
    this.restSeconds = seconds;
    this.updateTapPause();
  }

  get busy(): boolean {
    return this.isBusy;
  }

  /** While the button waits for the answer to its request, its label pulses and taps do nothing. */
  set busy(isBusy: boolean) {
    if (isBusy === this.isBusy) return;
    this.isBusy = isBusy;
    if (isBusy) busyButtons.add(this);
    else busyButtons.delete(this);
    this.updateTapPause();
    const { node } = this.label;
    stopMotions(this);
    if (isBusy) {
      animate(node, this)
        .delay(BUSY_DELAY_SECONDS)
        .to(BUSY_FADE_SECONDS, { alpha: BUSY_ALPHA })
        .to(BUSY_FADE_SECONDS, { alpha: 1 })
        .repeat()
        .start();
    } else node.alpha = 1;
  }

  get active(): boolean {
    return this.press.active;
  }

  /** A disabled button still reacts to taps: `onRefuse` tells the player why it is disabled. */
  set active(active: boolean) {
    this.press.active = active;
    this.updateStyle();
  }

  set onRefuse(run: () => void) {
    this.press.onRefuse = run;
  }

  /** Ends the busy state of all buttons below a node. */
  static endBusyBelow(above: Node): void {
    for (const button of busyButtons) if (isWithin(button.node, above)) button.busy = false;
  }

  onDestroy(): void {
    busyButtons.delete(this);
  }

  private updateTapPause(): void {
    this.press.rest = this.isBusy ? Number.POSITIVE_INFINITY : this.restSeconds;
  }

  private updateStyle(): void {
    const { suffix, type, height, padding } = buttonSizes[this.currentSize];
    const look = this.active ? this.currentLook : 'disabled';
    this.skin = suffix === 'Large' ? 'primaryLarge' : `${look}${suffix}`;
    this.style = { height, paddingLeft: padding, paddingRight: padding };
    this.label.look = type;
    this.label.color = labelColours[look].color;
    this.label.outline = labelColours[look].stroke ? { color: labelColours[look].stroke, width: 5 } : null;
  }
}
