import { ArrayUtils } from '../../core/array-utils';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { LoadingTips } from './texts';

/** Seconds in which the bar fills: the first time, and later. */
const FIRST = [0.2, 2] as const;
const LATER = [1, 3] as const;
/** Seconds after which somebody comes who runs along: most have arrived by then. */
const PATIENCE = 1;
const between = ([least, most]: readonly [number, number]): number => least + Math.random() * (most - least);

/** A bar that fills again and again, since nobody knows how long a download takes, with another tip each time. */
export class LoadingProgress extends Column {
  private readonly runner = new UISpineComp();
  protected readonly progressBar = make(ProgressBar, { style: { width: 520 } });
  private readonly txtTips = make(Label, { name: 'txtTips', color: textColor.ink.muted, wrap: true, align: 'center' });
  private readonly tips = [...LoadingTips];
  private curMaxTime = between(FIRST);
  private curTime = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center', gap: 16 };
    this.runner.style = { width: 120, height: 130 };
    this.append([
      this.runner,
      this.progressBar,
      <Column align="center" style={{ width: 620, height: 96 }}>
        {this.txtTips}
      </Column>,
    ]);
  }

  override onLoad(): void {
    const run = () => this.runner.play('other/loading', 'animation');
    // On a slow phone the first frame alone counts for so long.
    this.scheduleOnce(() => this.scheduleOnce(run, PATIENCE));
    ArrayUtils.shuffle(this.tips);
    this.showNextTip();
  }

  override update(seconds: number): void {
    this.curTime += seconds;
    const isFull = this.curTime > this.curMaxTime;
    this.progressBar.part = isFull ? 1 : MyUtils.GetPreciseDecimal(this.curTime / this.curMaxTime, 4);
    if (!isFull) return;
    this.curTime = 0;
    this.curMaxTime = between(LATER);
    this.showNextTip();
  }

  /** Nothing loads any more. */
  stop(tip: string): void {
    this.enabled = this.runner.visible = this.progressBar.visible = false;
    this.txtTips.text = tip;
  }

  protected showNextTip(): void {
    const tip = this.tips.shift()!;
    this.tips.push(tip);
    this.txtTips.text = `Tips: ${tip}`;
  }
}
