import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { ProgressBar } from '../../../ui/kit/bar';
import { Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { centredNumberText } from '../../../ui/kit/number';
import type { FishingRound } from './fishing-round';
import { ROUND_MS } from './rules';

const BAR_HEIGHT = 28;
/** Number of steps in which the bar gets shorter. Finer steps can't be seen on a small phone. */
const BAR_STEPS = 300;
/** Milliseconds before the end from which the bar is red. */
const WARNING_MS = 5000;

/** Bar above the water with the time that is left in a round of fishing. */
export class CastClock extends Row {
  private readonly bar = make(ProgressBar, { kind: 'energy', grow: 1, style: { height: BAR_HEIGHT } });
  private readonly seconds = centredNumberText(22);
  private shown = -1;

  constructor(node?: Node) {
    super(node);
    this.gap = 8;
    this.style = { position: 'absolute', left: 18, right: 18, top: 9 };
    this.append([<Icon icon="time" size={36} />, this.bar]);
    this.bar.node.addChild(this.seconds);
  }

  show({ left }: FishingRound): void {
    const rest = Math.min(ROUND_MS, Math.max(0, left));
    const part = Math.ceil((rest / ROUND_MS) * BAR_STEPS) / BAR_STEPS;
    if (part !== this.bar.part) this.bar.part = part;
    this.bar.kind = rest < WARNING_MS ? 'health' : 'energy';
    const seconds = Math.ceil(rest / 1000);
    if (seconds === this.shown) return;
    this.shown = seconds;
    this.seconds.text = `${seconds}`;
    this.seconds.position.set(this.bar.node.width / 2, BAR_HEIGHT / 2);
  }
}
