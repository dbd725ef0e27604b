import { counts } from '../../core/start/counts';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Column } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';

/** Seconds between two readings. */
const INTERVAL = 0.5;

/** How fast the game runs and how much of it is alive. */
export class Statistics extends Component {
  private readonly speed = make(Label, { look: 'plate', color: textColor.ink.gold });
  private readonly alive = make(Label, { look: 'small', color: textColor.ink.text });
  private frames = 0;
  private passed = 0;
  private longest = 0;

  view = () => {
    this.style = { position: 'absolute', left: 12, top: 12 };
    this.node.ignoresTouch = true;
    return (
      <Column skin="plate" gap={6} style={{ padding: 12 }}>
        {this.speed}
        {this.alive}
      </Column>
    );
  };

  override update(seconds: number): void {
    this.frames++;
    this.passed += seconds;
    this.longest = Math.max(this.longest, seconds);
    if (this.passed < INTERVAL) return;
    this.speed.text = `${Math.round(this.frames / this.passed)} fps, longest ${Math.round(this.longest * 1000)} ms`;
    this.alive.text = Object.entries(counts())
      .map(([what, count]) => `${what} ${count}`)
      .join('\n');
    this.frames = this.passed = this.longest = 0;
  }
}
