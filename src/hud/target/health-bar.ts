import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { percent } from './target-look';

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
