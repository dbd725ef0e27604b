import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';

/** 0.07 * 100 is a little more than 7. */
const TINY = 1e-9;

/** As long as there is any health left, it isn't 0 %. */
export const percent = (part: number): string => `${Math.ceil(part * 100 - TINY)}%`;

/** Somebody's health, in words too. */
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
    this.text = percent(part);
    super.part = part;
  }

  override runTo(part: number): void {
    this.text = percent(part);
    super.runTo(part);
  }
}
