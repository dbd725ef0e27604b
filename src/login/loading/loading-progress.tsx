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

/** Minimum and maximum seconds in which the bar fills up: the first time, and each time after that. */
const FIRST_FILL_SECONDS = [0.2, 2] as const;
const NEXT_FILL_SECONDS = [1, 3] as const;
/** Seconds after which a running figure appears above the bar: most players are in the game by then. */
const RUNNER_DELAY_SECONDS = 1;
const randomBetween = ([least, most]: readonly [number, number]): number => least + Math.random() * (most - least);

/**
 * Progress bar of the loading screen, with tips. The bar fills up again and again, as nobody knows how long a download
 * takes.
 */
export class LoadingProgress extends Column {
  private readonly runner = new UISpineComp();
  protected readonly progressBar = make(ProgressBar, { style: { width: 520 } });
  private readonly txtTips = make(Label, { name: 'txtTips', color: textColor.ink.muted, wrap: true, align: 'center' });
  private readonly tips = [...LoadingTips];
  private curMaxTime = randomBetween(FIRST_FILL_SECONDS);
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
    // The delay starts with the second frame: on a slow phone, the first frame alone can last longer than the delay.
    this.scheduleOnce(() => this.scheduleOnce(run, RUNNER_DELAY_SECONDS));
    ArrayUtils.shuffle(this.tips);
    this.showNextTip();
  }

  override update(seconds: number): void {
    this.curTime += seconds;
    const isFull = this.curTime > this.curMaxTime;
    this.progressBar.part = isFull ? 1 : MyUtils.GetPreciseDecimal(this.curTime / this.curMaxTime, 4);
    if (!isFull) return;
    this.curTime = 0;
    this.curMaxTime = randomBetween(NEXT_FILL_SECONDS);
    this.showNextTip();
  }

  /** Stops the bar and shows a last text, as nothing is loaded any more. */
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
