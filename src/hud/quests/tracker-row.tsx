import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { slideIn, swell } from '../../ui/kit/animations';
import { appear, motion, vanish } from '../../ui/kit/appear';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { QuestMark, type QuestMarkName } from '../../ui/kit/quest-mark';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { TimerComp } from '../../ui/widgets/timer-comp';
import './skins';

/** Content of a row in the quest tracker. */
export interface TrackerContent {
  /** Id of the quest, which changes if another quest takes the row. */
  id: string;
  mark?: QuestMarkName;
  title: string;
  color: string;
  text: string;
  done?: number;
  need?: number;
  /** Remaining milliseconds, if the quest has a time limit. */
  left?: number;
  state: 'waits' | 'busy' | 'complete';
}

const OPEN_STYLE: Style = { width: 344, paddingLeft: 10, paddingRight: 14, gap: 12, flexDirection: 'row' };
const FOLDED_STYLE: Style = { width: 68, paddingLeft: 12, paddingRight: 12, gap: 4, flexDirection: 'column' };
const NUDGE_SECONDS = 0.5;
const TICK_SECONDS = 1;

/** Quest in the tracker at the edge of the screen. The whole row is a button. */
export class TrackerRow extends Row {
  /** Whether the row shows the main quest. Then it has a golden edge. */
  isMain = false;
  private readonly coin = new QuestMark();
  private readonly title = make(Label, {
    look: 'plate',
    color: textColor.ink.gold,
    fit: true,
    style: { marginRight: 20 },
  });
  private readonly text = make(RichText, { ground: 'ink', look: 'small', color: textColor.ink.text });
  private readonly time = make(TimerComp, {
    ground: 'ink',
    look: 'small',
    color: textColor.ink.bad,
    style: { flexShrink: 0 },
  });
  private readonly bar = make(SlimBar, { kind: 'progress', style: { height: 12, marginTop: 4 } });
  private readonly arrow = make(SkinPicture, {
    skin: 'trackerArrow',
    style: { position: 'absolute', right: 12, top: 14 },
  });
  /** Stands on the coin for a moment when the quest is completed. */
  private readonly tick = make(Icon, {
    icon: 'tick',
    size: 40,
    visible: false,
    style: { position: 'absolute', left: 12, top: '50%', marginTop: -20 },
  });
  private readonly words = make(Column, {
    gap: 2,
    children: [
      this.title,
      <Row gap={8}>
        {this.text}
        {this.time}
      </Row>,
    ],
  });
  private readonly column = make(Column, { grow: 1, gap: 2, children: [this.words, this.bar] });
  private shown?: TrackerContent;

  constructor(node?: Node) {
    super(node);
    this.style = { ...OPEN_STYLE, minHeight: 76, paddingVertical: 8 };
    this.append([this.coin, this.column, this.arrow, this.tick]);
  }

  /** Only shows the coin and the progress, as the plate of a boss needs the space. */
  set isFolded(isFolded: boolean) {
    this.words.visible = !isFolded;
    this.style = isFolded ? FOLDED_STYLE : OPEN_STYLE;
    this.column.style = isFolded ? { flexGrow: 0, width: 44 } : { flexGrow: 1, width: 'auto' };
    if (this.shown) this.showArrow(this.shown.state !== 'busy');
  }

  show(next: TrackerContent): void {
    const before = this.shown;
    this.shown = next;
    const { mark, title, text, done = 0, need = 0, left = 0, state } = next;
    const isComplete = state === 'complete';
    const isOther = before?.id !== next.id;
    this.skin = isComplete ? 'trackerDone' : this.isMain ? 'trackerMain' : 'tracker';
    this.coin.visible = !!mark;
    if (mark) this.coin.mark = mark;
    // The title ends with the level at which the quest opens, so it must not be cut off.
    const isLater = mark === 'MainLater';
    this.title.wrap = isLater;
    this.title.fit = !isLater;
    this.title.style = { flexShrink: 1 };
    this.title.color = next.color;
    this.title.text = title;
    this.text.text = text;
    this.time.visible = left > 0;
    this.time.startTimer(left);
    this.bar.visible = need > 0 && state === 'busy';
    if (isOther) this.bar.part = need && done / need;
    else this.bar.runTo(need && done / need);
    if (isOther || state !== before?.state) this.showArrow(state !== 'busy');
    if (isOther && before) slideIn(this.node, -70);
    else if (isComplete && before?.state === 'busy') this.celebrateCompletion();
  }

  private celebrateCompletion(): void {
    const { tick } = this;
    swell(this.node);
    tick.visible = true;
    appear(tick.node, 'seal');
    const hide = () => {
      tick.visible = false;
    };
    this.scheduleOnce(() => vanish(tick.node, 'seal', hide), TICK_SECONDS);
  }

  /** Shows a moving arrow if the quest waits for the player. */
  private showArrow(isWaiting: boolean): void {
    const { node } = this.arrow;
    stopMotions(node);
    node.x = 0;
    this.arrow.visible = isWaiting && this.words.visible;
    if (!isWaiting || motion.isReduced) return;
    animate(node).to(NUDGE_SECONDS, { x: 6 }, 'sineInOut').to(NUDGE_SECONDS, { x: 0 }, 'sineInOut').repeat().start();
  }
}
