/*
 * Lists the training steps in rows, with the bonus totals and a footer that pays for the next
 * step. A tap only sends a request; messages 581 and 582 then name the activated grade or class,
 * and `celebrateStep` redraws, animates it and scrolls on. `refresh` binds the rows anew and
 * resets the scroll position, whereas `draw` updates what is there and leaves position and totals
 * alone. No current step is stored: it is taken from `nextStep()` whenever it is needed.
 */
import { ITEM_ID } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { QuietGains } from '../../hud/gains/quiet-gains';
import { openDummyRoom } from '../../hud/quests/npc-functions';
import { unlockTable } from '../../hud/unlocking/unlock-table';
import { PaidStep } from '../../items/widgets/paid-step';
import { priceOf, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { swell } from '../../ui/kit/animations';
import { Button } from '../../ui/kit/button';
import { flyTo } from '../../ui/kit/flight';
import { DialogFrame } from '../../ui/kit/frame';
import { centredNumberText } from '../../ui/kit/number';
import { DataItemLayout } from '../../ui/widgets/data-item-layout';
import { formatAttributeValue } from '../widgets/growths';
import { LessonStrip } from './lesson-strip';
import { activateStep } from './requests';
import {
  CLASS_STEP,
  canActivateStep,
  GRADE_STEP,
  missingRequirement,
  nextStep,
  rowIndexToShow,
  rowsOfGrades,
  stepName,
  type TrainingStep,
} from './training';
import { TrainingSum } from './training-sum';
import { classTable, gradeTable } from './training-tables';
import { XunlianItem } from './xunlian-item';

const { BlueCrystal, RedCrystal } = ITEM_ID;
/** Seconds in which a new bonus flies to the totals. */
const FLIGHT_SECONDS = 0.35;
/** Seconds in which the row of the next step scrolls into view. */
const SCROLL_SECONDS = 0.35;

/** Dialog of the training camp. Its bonuses are permanent, and all characters of the account have them. */
export class XunlianDlg extends BaseDialog<{ isOpenFb?: boolean }> {
  /**
   * Kept for the life of the dialog, because `XunlianItem` compares its grades by identity: the
   * same array lets the line fill up smoothly, a new one makes it jump.
   */
  private readonly rows = rowsOfGrades();
  private readonly sum = make(TrainingSum, {});
  private readonly layout = new DataItemLayout({ name: 'layout', cell: XunlianItem });
  private readonly taskNode = make(LessonStrip, { name: 'taskNode' });
  private readonly xunlianNode = make(Button, {
    name: 'xunlianNode',
    text: 'Test Damage',
    grow: 1,
    onTap: openDummyRoom,
  });
  private readonly foot = make(PaidStep, {
    text: 'Activate',
    beside: this.xunlianNode,
    // Looked up at the tap, so that the request is for the step that is next by then. Needs a step
    // to be left.
    onStep: () => activateStep(this.foot.button, nextStep()!),
    onShort: () => this.showSourceOfMissing(),
  });

  view = () => (
    <DialogFrame
      title="Train Camp"
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('xunlianying')}
      pageStyle={{ paddingBottom: 12 }}
    >
      {[this.sum, this.layout, this.taskNode, this.foot]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.node.addComponent(QuietGains);
    // Shared with the rows, which find their class by position: number 3 reads `cfg2[2]`. The
    // table must therefore stay complete and in order of its numbers.
    this.layout.bindComData({ XunlianDlg: this, cfg2: classTable.all() });
    this.taskNode.onLeave = this.onClickCloseBtn;
    this.on.handleMessage(MsgId.S2C_581, ({ it }) => {
      const data = gradeTable.get(it);
      if (data) this.celebrateStep({ type: GRADE_STEP, data });
    });
    this.on.handleMessage(MsgId.S2C_582, ({ it }) => {
      const data = classTable.get(it);
      if (data) this.celebrateStep({ type: CLASS_STEP, data });
    });
    // Other items are ignored, so that the rows aren't redrawn with every change of the bag.
    this.on.addEvent(EventType.ITEM_CHANGE, (ids) => {
      if (ids.has(BlueCrystal) || ids.has(RedCrystal)) this.draw();
    });
    this.on.addEvent(EventType.BONFIRE_UP, this.draw, this);
    this.on.addEvent(EventType.ROLE_ATTR_LEVEL_CHANGE, this.showDummies, this);
    this.on.handleMessage(MsgId.S2C_1075, () => this.close());
    // Refreshes after a reconnect, which brings new player data.
    this.on.addEvent(MsgId.S2C_4, () => this.refresh());
  }

  override refresh({ isOpenFb }: { isOpenFb?: boolean } = {}): void {
    // The rows must be bound before the scrolling below, which addresses one of them by index.
    this.layout.bindDatas(this.rows);
    // The row is scrolled to the top, so that the next steps below it are visible, too.
    this.layout.scrollView.scrollToRow(rowIndexToShow(), 0, 'start');
    this.sum.show(false);
    this.showStep();
    this.showDummies();
    if (isOpenFb) openDummyRoom();
  }

  /**
   * Leaves the totals out on purpose: after an activation they change only when `celebrateStep`
   * shows them.
   */
  private draw(): void {
    this.layout.refAllItem();
    this.showStep();
  }

  private showDummies(): void {
    // Without an unlock row the level needed is 0, so the button shows. With 30 it is hidden at
    // level 29 and shown at 30.
    const opens = unlockTable.get('so_muzhuang')?.openPars[0] ?? 0;
    this.xunlianNode.visible = GlobalData.playerData.level >= opens;
  }

  private showStep(): void {
    const step = nextStep();
    const [id = '', count] = step?.data.cost ?? [];
    const price = priceOf(id, Number(count));
    // Both must hold: with 30 of 50 the item is short, but the quest is marked only if it rewards
    // that very item.
    this.taskNode.isNeeded = price.have < price.need && this.taskNode.rewardsItem(id);
    this.foot.step = step
      ? {
          goal: canActivateStep(step) ? `Available: ${stepName(step)}` : stepName(step),
          costs: [price],
          lacks: missingRequirement(step) && `Needs ${missingRequirement(step)}`,
        }
      : { goal: '' };
  }

  /** Highlights the quest that rewards the missing item, or shows other sources. */
  private showSourceOfMissing(): void {
    const [id = ''] = nextStep()!.data.cost;
    if (this.taskNode.rewardsItem(id)) swell(this.taskNode.node);
    else tellShort({ id });
  }

  /** Plays the animation of a step that was just activated. */
  private celebrateStep(step: TrainingStep): void {
    // Comes first, so that the animation starts on icons that already show the new state.
    this.draw();
    // A row returns its icon only if it holds this very step. If no row does, the totals are
    // updated at once, as they are for a class.
    const mark = this.layout.scrollView.rows.map(([row]) => (row as XunlianItem).celebrateStep(step)).find(Boolean);
    if (mark && step.type === GRADE_STEP) this.flyBonusToTotals(mark.node, step);
    else this.sum.show(true);
    const next = nextStep();
    // Rows are numbered from 1 here but scrolled to by index: row 4 becomes index 3. After the
    // last step `row` is undefined and nothing scrolls.
    const row = next?.type === GRADE_STEP ? next.data.showLv : next?.data.sIndex;
    if (row) this.layout.scrollToIdx(row - 1, SCROLL_SECONDS);
  }

  /** Lets the bonus of a step fly to the totals, which count up then. */
  private flyBonusToTotals(from: Node, { data }: TrainingStep): void {
    const { node } = this;
    // Icon and counter have different parents, so both points are converted to the dialog's
    // coordinates, in which the flying text is placed.
    const middleOf = (one: Node) => node.toLocal(one.toGlobal({ x: one.width / 2, y: one.height / 2 }));
    // Only the first bonus of the step flies; the totals are shown anew as a whole when it
    // arrives.
    const [id = ''] = data.magicAttrs1;
    const bonus = new Node();
    bonus.addChild(centredNumberText(30)).text = `+${formatAttributeValue(id, data.magicAttrsPars1[0] ?? 0)}`;
    bonus.position.copyFrom(middleOf(from));
    node.addChild(bonus);
    const to = middleOf(this.sum.counterNode(id));
    flyTo(bonus, to, { seconds: FLIGHT_SECONDS, onArrive: () => this.sum.show(true) });
  }
}
