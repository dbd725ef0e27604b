import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';
import { TimerComp } from '../../ui/widgets/timer-comp';
import type { RunBoss } from './boss-list';
import { RealmProgress } from './realm-progress';
import './skins';

/** Seconds that lost time flies, and those in which it can be read at its goal. */
const FLIGHT = 1;
const REST = 0.5;
const GOAL = { x: 40, y: 40 };

/** Below the small map: the time that is left, and how many of the bosses have fallen, or what they have left. */
export class RunClock extends Column {
  private readonly timer = make(TimerComp, { name: 'timer', look: 'heading', color: textColor.ink.text });
  private readonly pips = make(Row, { gap: 4 });
  private readonly progress = make(RealmProgress, { visible: false });
  private readonly lbFlyTime = make(Label, {
    name: 'lbFlyTime',
    look: 'damage',
    color: textColor.ink.bad,
    visible: false,
    style: { position: 'absolute' },
  });
  private readonly lbBoxCount = make(Label, { name: 'lbBoxCount', look: 'chip', color: textColor.ink.gold });
  private readonly boxes = make(Row, {
    gap: 4,
    visible: false,
    children: [<Icon icon="chestClosed" size={24} />, this.lbBoxCount],
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'plate';
    this.align = 'center';
    this.style = { width: 136, height: 64, paddingTop: 2, gap: 1 };
    this.timer.init('{0}', '00:00', TimeDisplay.Display_3);
    this.append([
      <Row gap={4} style={{ height: 34 }}>
        <Icon icon="time" size={28} />
        {this.timer}
      </Row>,
      this.pips,
      this.progress,
      this.boxes,
      this.lbFlyTime,
    ]);
  }

  /** In milliseconds. */
  set left(ms: number) {
    this.timer.startTimer(ms);
  }

  /** How far a party has climbed. */
  set climb(bosses: readonly RunBoss[]) {
    this.boxes.visible = this.pips.visible = false;
    this.progress.visible = true;
    this.progress.bosses = bosses;
  }

  /** A death has cost so many seconds: they fly here, and are gone. */
  takeOff(seconds: number): void {
    const { lbFlyTime, node } = this;
    const flight = lbFlyTime.node;
    lbFlyTime.text = `-${seconds}`;
    lbFlyTime.visible = true;
    stopMotions(flight);
    flight.position.copyFrom(node.toLocal({ x: screen.width / 2, y: screen.height / 2 }));
    move(flight, this)
      .to(FLIGHT, GOAL, 'sineInOut')
      .delay(REST)
      .call(() => {
        lbFlyTime.visible = false;
      })
      .start();
  }

  /** In the order of the way: whether he has fallen. */
  set fallen(bosses: readonly RunBoss[]) {
    this.boxes.visible = this.progress.visible = false;
    this.pips.visible = true;
    this.pips.refill(
      bosses.map(({ isDead }) => <SkinPicture skin="lozenge" tint={isDead ? color.gold3 : textColor.ink.muted} />),
    );
  }

  /** So many chests has the boss left so far. */
  set chests(count: number) {
    const text = `×${count}`;
    const isNews = this.boxes.visible && text !== this.lbBoxCount.text;
    this.pips.visible = this.progress.visible = false;
    this.boxes.visible = true;
    if (!isNews) {
      this.lbBoxCount.text = text;
      return;
    }
    move(this.boxes.node, this)
      .to(0.1, { scale: 0.7 })
      .to(0.2, { scale: 1 })
      .call(() => {
        this.lbBoxCount.text = text;
      })
      .start();
  }
}
