import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';

/** Tolerance for rounding errors: 0.07 * 100 is a little more than 7. */
const ROUNDING_TOLERANCE = 1e-9;

/** Returns a percentage that is rounded up: as long as any health is left, it isn't 0%. */
export const percentText = (part: number): string => `${Math.ceil(part * 100 - ROUNDING_TOLERANCE)}%`;

/** Health bar with the percentage as text. */
export class HealthBar extends ProgressBar {
  constructor(node?: Node) {
    super(node);
    this.kind = 'health';
    this.text = '';
  }

  override get part(): number {
    return super.part;
  }

  override set part(part: number) {
    this.text = percentText(part);
    super.part = part;
  }

  override runTo(part: number): void {
    this.text = percentText(part);
    super.runTo(part);
  }
}
