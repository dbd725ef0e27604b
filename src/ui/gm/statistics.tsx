import { countObjects } from '../../core/start/counts';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Column } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';

/** Seconds between two updates of the panel. */
const UPDATE_SECONDS = 0.5;

/** Debug panel with the frame rate and the number of live objects. */
export class Statistics extends Component {
  private readonly txtSpeed = make(Label, { look: 'plate', color: textColor.ink.gold });
  private readonly txtCounts = make(Label, { look: 'small', color: textColor.ink.text });
  private frames = 0;
  private passed = 0;
  private longestFrame = 0;

  view = () => {
    this.style = { position: 'absolute', left: 12, top: 12 };
    this.node.ignoresTouch = true;
    return (
      <Column skin="plate" gap={6} style={{ padding: 12 }}>
        {this.txtSpeed}
        {this.txtCounts}
      </Column>
    );
  };

  override update(seconds: number): void {
    this.frames++;
    this.passed += seconds;
    this.longestFrame = Math.max(this.longestFrame, seconds);
    if (this.passed < UPDATE_SECONDS) return;
    this.txtSpeed.text = `${Math.round(this.frames / this.passed)} fps, longest ${Math.round(this.longestFrame * 1000)} ms`;
    this.txtCounts.text = Object.entries(countObjects())
      .map(([what, count]) => `${what} ${count}`)
      .join('\n');
    this.frames = this.passed = this.longestFrame = 0;
  }
}
