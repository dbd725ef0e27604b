/*
 * Shows how a floor ended and then leads the player out of it. The result message decides between
 * two blocks that exist from the start: gains after a victory, a hint and ways to grow stronger
 * after a defeat. Each result also starts a countdown. Its end and the Confirm button take the
 * same path, which asks the server to leave and closes the dialog.
 */
import { combatServices } from '../../combat/services';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DateUtils } from '../../core/time/date-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { paintingRenderer } from '../../dungeon/places/painting-renderer';
import { Outcome } from '../../dungeon/run/results/outcome';
import { teamLooks } from '../../dungeon/run/results/party';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Heading, Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { uiServices } from '../../ui/services';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { hourlyText } from './hourly';
import { type HuanJingType, HuanjingManager } from './huanjing-manager';
import { floorOf } from './tables';

const CELL_SIZE = 88;
/** Milliseconds after which the player is led back to the garden. */
const RETURN_DELAY_MS = 10_000;
const { good, muted } = textColor.vellum;
const defeatTexts = [
  'Even your reflection needs a moment.',
  'The mirror says you nearly had them.',
  'Same floor, new plan. They will not expect that.',
];

/** Hint after a defeat, if there were free places in the team. */
function freePlacesHint(mode: number): string | undefined {
  // The mode is also the size of the team. In mode 3 with one figure present, 2 places are free. A
  // full team, and thus a solo run, gives no hint, and the caller falls back to a general text.
  const free = mode - teamLooks().length;
  if (free > 0) return `Tap + to bring up to ${free} partners.`;
}

/** Dialog after a floor of the illusion realm: the reward for the first clear, and what the chest earns from now on. */
export class HuanJingSettlementDlg extends BaseDialog<Body<'Int3StrMsg'>> {
  override staysOnMapChange = false;
  private readonly frame = make(DialogFrame, { title: '', pageStyle: { gap: 14 } });
  private readonly stage = make(Column, { grow: 1 });
  private readonly rewards = make(GiftCells, { size: CELL_SIZE, items: [] });
  /**
   * Built in a field, as are the other blocks, so that showGains can hide it. The fields it embeds
   * must stand above it, because fields are initialised in order.
   */
  private readonly firstClear = (
    <Panel style={{ paddingTop: 6 }}>
      <Heading text="First Clear" />
      {this.rewards}
    </Panel>
  );
  private readonly rates = make(Row, { justify: 'space-around', gap: 10, style: { flexWrap: 'wrap' } });
  private readonly maxNode = (
    <Row name="maxNode" justify="center">
      <Label look="heading" color={good} text="You have cleared the highest floor!" />
    </Row>
  );
  /**
   * Holds the blocks for a victory. The notice about the highest floor and the first clear panel
   * are switched one by one in showGains, while the earnings stay visible with the block.
   */
  private readonly successNode = (
    <Column name="successNode" gap={14}>
      {[this.maxNode, this.firstClear]}
      <Panel style={{ paddingTop: 6 }}>
        <Heading text="Offline earnings">
          <Icon icon="chestClosed" size={48} />
        </Heading>
        {this.rates}
      </Panel>
    </Column>
  );
  private readonly comfort = make(Label, { look: 'heading', align: 'center', wrap: true });
  private readonly advice = make(Column, {});
  private readonly failNode = (
    <Column name="failNode" gap={16}>
      {[this.comfort, this.advice]}
    </Column>
  );
  private readonly txtLeft = make(TimerComp, { name: 'txtLeft', look: 'heavy' });

  view = () => {
    // The success and failure blocks are both placed here, and refresh makes exactly one of them
    // visible.
    this.frame.children = [
      this.stage,
      this.successNode,
      this.failNode,
      <Foot
        line={
          <Row justify="center" gap={8} style={{ height: 40 }}>
            <Label color={muted} text="Countdown:" />
            {this.txtLeft}
            <Label color={muted} text="until you leave" />
          </Row>
        }
      >
        <Button name="btnConfirm" text="Confirm" look="primary" grow={1} onTap={this.onClickCloseBtn} />
      </Foot>,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    // If the map changes in another way first, the dialog just closes. It doesn't go through
    // onClickCloseBtn, so no further request to leave is sent.
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
  }

  override refresh(result?: Body<'Int3StrMsg'>): void {
    // Without a result there is nothing to show, and the countdown must not start either.
    if (!result) return;
    const { intValue: won, intValue2: floor, intValue3: mode, strValue: time } = result;
    const isWon = won === 1;
    this.frame.title = `Floor ${floor}`;
    // The outcome is made anew for each result, because its figures, background and time are
    // handed over at creation. The time arrives as text and is converted to a number.
    this.stage.replaceChildren(
      make(Outcome, {
        grow: 1,
        end: isWon ? 'victory' : 'defeat',
        heroes: teamLooks(),
        makeDrawing: paintingRenderer(GlobalData.playerData.curMapId),
        time: DateUtils.formatLeftTime(Number(time), TimeDisplay.Display_3),
      }),
    );
    this.successNode.visible = isWon;
    this.failNode.visible = !isWon;
    if (isWon) this.showGains(mode as HuanJingType, floor);
    else {
      // The hint about free places comes first. Otherwise the floor selects the text: floor 7
      // gives 7 % 3 = 1, the second one, so a repeated defeat on the same floor shows the same
      // words.
      this.comfort.text = freePlacesHint(mode) ?? defeatTexts[floor % defeatTexts.length]!;
      this.advice.replaceChildren(combatServices.waysToGrow());
    }
    // Sets the texts and the action at the end before the timer starts.
    this.txtLeft.init('{0} s', '0 s', TimeDisplay.Display_9, () => this.onClickCloseBtn());
    this.txtLeft.startTimer(RETURN_DELAY_MS);
  }

  /** Leads the player back to the garden. */
  override onClickCloseBtn(): void {
    // The same message that the run screen sends when the player leaves a dungeon, here with the
    // current map.
    NetClient.sendMsg(MsgId.C2S_214, { str: GlobalData.playerData.curMapId });
    this.close();
  }

  private showGains(mode: HuanJingType, floor: number): void {
    // Undefined if the table lists no awards for this floor. The whole panel is hidden then,
    // rather than left with a heading and no cells.
    const awards = HuanjingManager.getInstance().getHuanjingFirstClearReward(mode, floor)?.awards;
    this.firstClear.visible = !!awards;
    // The highest floor is recognised by the lack of a table row for the next one.
    this.maxNode.visible = !floorOf(mode, floor + 1);
    this.rewards.items = awards ?? [];
    // Rates of the floor below, for the number before the arrow. If there is no such row the map
    // is empty, and an item that is new on this floor also starts from 0.
    const before = new Map(floorOf(mode, floor - 1)?.speed);
    this.rates.replaceChildren(
      (floorOf(mode, floor)?.speed ?? []).map(([item, aMinute]) => {
        // The cell shows no count, since the amounts per hour stand in the row below it.
        const cell = uiServices.createItemCell(CELL_SIZE);
        cell.init({ tempId: item }, { showCount: false });
        return (
          <Column align="center" gap={8}>
            {cell}
            <Row gap={6}>
              <Label look="small" color={muted} text={`${hourlyText(before.get(item) ?? 0)} →`} />
              <Label look="heavy" color={good} text={`${hourlyText(aMinute)}/h`} />
            </Row>
          </Column>
        );
      }),
    );
  }
}
