import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import { motion } from '../../../ui/kit/appear';
import { ProgressBar } from '../../../ui/kit/bar';
import { Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { qualities } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';

const FULL_BAR_MODEL = 'other/xingyunjingzaomanzhi';
const BURST_MODEL = 'other/luckyrefine';
/** Seconds for which the burst effect is shown. */
const BURST_SECONDS = 2;

/** Luck that a piece has gathered by refining. When the bar is full, the piece has got a red attribute. */
export class LuckyBar extends Row {
  private readonly star = make(Icon, { icon: 'levelUp', size: 44 });
  private readonly bar = make(ProgressBar, { kind: 'energy', text: '', grow: 1 });
  private readonly sparkling = make(UISpineComp, {
    visible: false,
    style: { position: 'absolute', left: '40%', top: '50%' },
  });
  private readonly burst = make(UISpineComp, { visible: false, style: { position: 'absolute', left: 22, top: '50%' } });
  private isFull = false;

  view = () => {
    this.gap = 12;
    return [
      this.star,
      this.bar,
      <Label look="heavy" color={qualities[6].onVellum} text="Full: 1 red stat" />,
      this.sparkling,
      this.burst,
    ];
  };

  show(lucky: number, most: number): void {
    this.bar.part = most ? lucky / most : 0;
    this.bar.text = `Lucky Pt ${lucky}/${most}`;
    const isFull = most > 0 && lucky >= most;
    if (isFull === this.isFull) return;
    this.isFull = isFull;
    this.sparkling.visible = isFull;
    this.pulseStar(isFull);
    if (isFull) this.sparkling.play(FULL_BAR_MODEL, 'animation');
  }

  /** Plays the burst effect after a roll, if the bar is full. */
  playBurst(): void {
    if (!this.isFull) return;
    this.burst.visible = true;
    this.burst.play(BURST_MODEL, 'animation', undefined, '', false);
    this.scheduleOnce(() => {
      this.burst.visible = false;
    }, BURST_SECONDS);
  }

  private pulseStar(isFull: boolean): void {
    const { node } = this.star;
    stopMotions(node);
    node.scale.set(1);
    if (isFull && !motion.isReduced)
      animate(node).to(0.3, { scale: 1.12 }, 'sineInOut').to(0.3, { scale: 1 }, 'sineInOut').repeat().start();
  }
}
