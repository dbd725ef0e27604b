import { MyUtils } from '../../../core/my-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Counter } from '../../../ui/kit/counter';
import { Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Heading, Panel } from '../../../ui/kit/panel';
import { textColor } from '../../../ui/kit/theme';
import type { PlayerLook } from '../../../ui/model/user-model-comp';
import { ItemStrip, makeCell } from '../../../ui/rewards/item-strip';
import type { ItemRecord } from '../../../ui/services';
import { Tab } from '../../../ui/widgets/tab';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { dungeonServices } from '../../services';
import { type Deed, type Doer, makeDeedRows } from './deed-row';
import { type End, Outcome } from './outcome';

export interface Result {
  end: End;
  /** Milliseconds that it took. */
  time?: number;
  /** The player first. */
  heroes: readonly PlayerLook[];
  makeDrawing?: Outcome['makeDrawing'];
  /** Who has done how much. */
  doers?: readonly Doer[];
  /** What the player alone has done to a boss whom many fight. */
  harm?: number;
  rewards: readonly ItemRecord[];
  /** In place of rewards. */
  nothing?: string;
  /** Milliseconds until the place closes, or until the chests open that are left. */
  left?: number;
  hasChests?: boolean;
}

const deeds: readonly Deed[] = ['damage', 'healing'];
const CELL = 84;
/** Seconds, from when on nobody should forget it. */
const LAST = 10;

/** The end of a run: how long it took, who did what, and what it has brought. */
export class ResultSheet extends Column {
  onLeave?: () => void;
  /** Back to what is given away. */
  onLoot?: () => void;
  /** To what the bosses have left. */
  onOpen?: () => void;
  private readonly stage = make(Column, { grow: 1 });
  private readonly kinds = make(Tab, { look: 'inner', tabs: ['Damage', 'Healing'] });
  private readonly list = make(Column, { gap: 6 });
  private readonly lbHarm = make(Counter, { name: 'lbHarm' });
  private readonly own = make(Row, {
    skin: 'tooltip',
    justify: 'center',
    gap: 12,
    style: { height: 76 },
    children: [<Label look="heading" color={textColor.ink.gold} text="DMG:" />, this.lbHarm],
  });
  private readonly rewards = make(Row, { style: { height: CELL } });
  private readonly timerComp = make(TimerComp, { name: 'timerComp', color: textColor.vellum.muted });
  private readonly lbSharing = make(Label, {
    color: textColor.vellum.muted,
    text: 'The loot is still being shared out',
    visible: false,
  });
  private readonly btnLoot = make(Button, {
    name: 'btnShare',
    text: 'Loot',
    look: 'primary',
    grow: 1,
    visible: false,
    onTap: () => this.onLoot?.(),
  });
  readonly btnOpen = make(Button, {
    name: 'btnOpen',
    text: 'Open chests',
    look: 'primary',
    style: { flexGrow: 1 },
    visible: false,
    onTap: () => this.onOpen?.(),
  });
  private readonly btnQuit = make(Button, {
    name: 'btnQuit',
    text: 'Exit',
    look: 'primary',
    style: { flexGrow: 1 },
    onTap: () => this.onLeave?.(),
  });
  private doers: readonly Doer[] = [];
  private stopWarning = () => {};

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, gap: 14 };
    this.kinds.bindSelectHandler((kind) => this.rank(kind));
  }

  view = () => [
    this.stage,
    this.own,
    this.kinds,
    this.list,
    <Panel style={{ paddingTop: 6 }}>
      <Heading text="Rewards" />
      {this.rewards}
    </Panel>,
    <Foot
      line={
        <Row justify="center" style={{ height: 36 }}>
          {[this.timerComp, this.lbSharing]}
        </Row>
      }
    >
      {dungeonServices.makeLastOffer()}
      {[this.btnQuit, this.btnOpen, this.btnLoot]}
    </Foot>,
  ];

  show({ end, time, heroes, makeDrawing, doers = [], harm, rewards, nothing = '', ...rest }: Result): void {
    const took = time === undefined ? undefined : MyUtils.formatTime(Math.round(time / 1000));
    this.stage.refill(make(Outcome, { grow: 1, end, time: took, makeDrawing, heroes }));
    this.doers = doers;
    this.kinds.visible = this.list.visible = doers.length > 0;
    this.rank(0);
    this.own.visible = harm !== undefined;
    this.lbHarm.amount = 0;
    if (harm) this.lbHarm.runTo(harm);
    this.rewards.refill(
      rewards.length ? (
        <ItemStrip>{rewards.map((item, i) => makeCell(item, CELL, i))}</ItemStrip>
      ) : (
        <Label color={textColor.vellum.muted} text={nothing} />
      ),
    );
    this.countDown(rest);
  }

  /** Whoever leaves before gives up his part. While it is shared out, the place waits for that. */
  set rest(rest: 'chests' | 'loot' | undefined) {
    const isSharing = rest === 'loot';
    this.timerComp.visible = !isSharing;
    this.lbSharing.visible = this.btnLoot.visible = isSharing;
    this.btnOpen.visible = rest === 'chests';
    this.btnQuit.look = rest ? 'secondary' : 'primary';
  }

  /** Nothing closes while there is something to share. */
  countDown({ left = 0, hasChests }: Pick<Result, 'left' | 'hasChests'>): void {
    this.timerComp.init(hasChests ? 'All chests open in {0}' : 'The dungeon closes in {0}', '', TimeDisplay.Display_3);
    this.timerComp.startTimer(left);
    this.timerComp.color = textColor.vellum.muted;
    this.stopWarning();
    const warn = () => Object.assign(this.timerComp, { color: textColor.vellum.bad });
    if (left) this.stopWarning = this.scheduleOnce(warn, left / 1000 - LAST);
  }

  private rank(kind: number): void {
    this.list.refill(makeDeedRows(this.doers, deeds[kind]!));
  }
}
