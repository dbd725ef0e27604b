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
import { Outcome, type OutcomeKind } from './outcome';
import { makeStatisticRows, type RankedPlayer, type StatisticKind } from './statistic-rows';

export interface RunResult {
  end: OutcomeKind;
  /** Duration of the run in milliseconds. */
  time?: number;
  /** Looks of the team, beginning with the player. */
  heroes: readonly PlayerLook[];
  makeDrawing?: Outcome['makeDrawing'];
  /** Damage and healing of each player. */
  doers?: readonly RankedPlayer[];
  /** Damage that the player has dealt to a boss that many players fight. */
  harm?: number;
  rewards: readonly ItemRecord[];
  /** Text in place of rewards. */
  nothing?: string;
  /** Milliseconds until the dungeon closes or, if there are unopened chests, until these open. */
  left?: number;
  hasChests?: boolean;
}

const statisticKinds: readonly StatisticKind[] = ['damage', 'healing'];
const CELL_SIZE = 84;
/** Seconds before the end from which the countdown is red. */
const WARNING_SECONDS = 10;

/** Content of the result dialogs: the outcome and duration of a run, the statistics, and the rewards. */
export class ResultSheet extends Column {
  onLeave?: () => void;
  /** Called to open the loot sheet again. */
  onLoot?: () => void;
  /** Called to open all chests. */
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
  private readonly rewards = make(Row, { style: { height: CELL_SIZE } });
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
  private doers: readonly RankedPlayer[] = [];
  private stopWarning = () => {};

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, gap: 14 };
    this.kinds.bindSelectHandler((kind) => this.showStatistic(kind));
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

  show({ end, time, heroes, makeDrawing, doers = [], harm, rewards, nothing = '', ...rest }: RunResult): void {
    const took = time === undefined ? undefined : MyUtils.formatTime(Math.round(time / 1000));
    this.stage.replaceChildren(make(Outcome, { grow: 1, end, time: took, makeDrawing, heroes }));
    this.doers = doers;
    this.kinds.visible = this.list.visible = doers.length > 0;
    this.showStatistic(0);
    this.own.visible = harm !== undefined;
    this.lbHarm.amount = 0;
    if (harm) this.lbHarm.runTo(harm);
    this.rewards.replaceChildren(
      rewards.length ? (
        <ItemStrip>{rewards.map((item, i) => makeCell(item, CELL_SIZE, i))}</ItemStrip>
      ) : (
        <Label color={textColor.vellum.muted} text={nothing} />
      ),
    );
    this.countDown(rest);
  }

  /**
   * Chests or loot that the player would lose by leaving now. The dungeon doesn't close while loot is being given away.
   */
  set unclaimedRewards(rest: 'chests' | 'loot' | undefined) {
    const isSharing = rest === 'loot';
    this.timerComp.visible = !isSharing;
    this.lbSharing.visible = this.btnLoot.visible = isSharing;
    this.btnOpen.visible = rest === 'chests';
    this.btnQuit.look = rest ? 'secondary' : 'primary';
  }

  /** Starts the countdown. The dungeon doesn't close while there are chests to open. */
  countDown({ left = 0, hasChests }: Pick<RunResult, 'left' | 'hasChests'>): void {
    this.timerComp.init(hasChests ? 'All chests open in {0}' : 'The dungeon closes in {0}', '', TimeDisplay.Display_3);
    this.timerComp.startTimer(left);
    this.timerComp.color = textColor.vellum.muted;
    this.stopWarning();
    const warn = () => Object.assign(this.timerComp, { color: textColor.vellum.bad });
    if (left) this.stopWarning = this.scheduleOnce(warn, left / 1000 - WARNING_SECONDS);
  }

  private showStatistic(kind: number): void {
    this.list.replaceChildren(makeStatisticRows(this.doers, statisticKinds[kind]!));
  }
}
