import { Component } from '../../engine/component';
import { animate, stopMotions } from '../../engine/motion';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import './skins';

/** Bright background behind the open rows of a talent page. */
export class LitRows extends Component {
  private readonly light = this.node.addChild(new SkinSprite('litRows'));
  private count = 0;
  private width = 0;
  private pitch = 0;

  get rows(): number {
    return this.count;
  }

  set rows(rows: number) {
    this.count = rows;
    this.light.fit(this.width, rows * this.pitch);
  }

  /** Shows the background. `rows`: number of open rows. `pitch`: height of a row. */
  show(rows: number, width: number, pitch: number): void {
    stopMotions(this);
    Object.assign(this, { width: Math.max(0, width), pitch });
    this.rows = rows;
  }

  runTo(rows: number, seconds: number): void {
    stopMotions(this);
    animate<LitRows>(this, this).to(seconds, { rows }, 'cubicOut').start();
  }
}
