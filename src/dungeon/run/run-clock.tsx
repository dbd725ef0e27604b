import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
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

/** Seconds in which lost time flies to the clock, and for which it stays there to be read. */
const LOST_TIME_FLIGHT_SECONDS = 1;
const LOST_TIME_REST_SECONDS = 0.5;
const FLIGHT_TARGET = { x: 40, y: 40 };

/**
 * Plate below the minimap with the time left. Below the time it shows the dead bosses, the progress in the great realm,
 * or the number of chests.
 */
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

  /** Milliseconds until the dungeon closes. */
  set remainingMs(ms: number) {
    this.timer.startTimer(ms);
  }

  /** Bosses of the great realm, of which a progress bar shows how many are dead. */
  set realmBosses(bosses: readonly RunBoss[]) {
    this.boxes.visible = this.pips.visible = false;
    this.progress.visible = true;
    this.progress.bosses = bosses;
  }

  /** Shows the seconds that a death has cost: the number flies to the clock and disappears. */
  showLostTime(seconds: number): void {
    const { lbFlyTime, node } = this;
    const flight = lbFlyTime.node;
    lbFlyTime.text = `-${seconds}`;
    lbFlyTime.visible = true;
    stopMotions(flight);
    flight.position.copyFrom(node.toLocal({ x: screen.width / 2, y: screen.height / 2 }));
    animate(flight, this)
      .to(LOST_TIME_FLIGHT_SECONDS, FLIGHT_TARGET, 'sineInOut')
      .delay(LOST_TIME_REST_SECONDS)
      .call(() => {
        lbFlyTime.visible = false;
      })
      .start();
  }

  /** Bosses in the order in which the team meets them. Each has a sign that is golden if the boss is dead. */
  set dungeonBosses(bosses: readonly RunBoss[]) {
    this.boxes.visible = this.progress.visible = false;
    this.pips.visible = true;
    this.pips.replaceChildren(
      bosses.map(({ isDead }) => <SkinPicture skin="lozenge" tint={isDead ? color.gold3 : textColor.ink.muted} />),
    );
  }

  /** Number of chests that the boss of a guild has left so far. */
  set chestCount(count: number) {
    const text = `×${count}`;
    const isNews = this.boxes.visible && text !== this.lbBoxCount.text;
    this.pips.visible = this.progress.visible = false;
    this.boxes.visible = true;
    if (!isNews) {
      this.lbBoxCount.text = text;
      return;
    }
    animate(this.boxes.node, this)
      .to(0.1, { scale: 0.7 })
      .to(0.2, { scale: 1 })
      .call(() => {
        this.lbBoxCount.text = text;
      })
      .start();
  }
}
