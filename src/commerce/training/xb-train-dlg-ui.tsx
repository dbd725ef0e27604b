import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { compareByStatus, taskOfCountedRow } from '../../hud/tasks/counted-tasks';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { Box, Column } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { quotaText } from '../../ui/offers/limits';
import { PackRow } from '../../ui/offers/pack-row';
import { TimePill } from '../../ui/offers/time-pill';
import { PopManager } from '../../ui/popups/pop-manager';
import { stateOf } from '../../ui/rewards/gift-state';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { RechargeManager } from '../purchase/recharge-manager';
import { AnimatedScene, type SceneOptions } from '../widgets/animated-scene';
import { TrainingRewardKind, trainingPackTable } from './tables';
import { drawTrainingYard } from './training-yard';
import XbTrainManager, {
  type RewardProgress,
  supplyLists,
  type TrainingList,
  trainingMessages,
} from './xb-train-manager';

const DAY_COUNT = 5;
const SCENE_HEIGHT = 256;
const Page = { goals: 0, supplies: 1, packs: 2 } as const;
const listHeadings: Readonly<Partial<Record<TrainingList, string>>> = {
  cost: 'Total Consumption (server-wide)',
  topUp: 'Top-up (server-wide)',
};
const sumTexts: Readonly<Partial<Record<TrainingList, string>>> = {
  cost: 'Diamonds spent',
  topUp: 'Total top-up',
};
/** Seconds in which a padlock opens. */
const PADLOCK_OPEN_SECONDS = 0.3;

/** Scene in the head of the dialog: a sergeant trains three recruits. */
const yardScene: SceneOptions = {
  place: drawTrainingYard,
  actors: [
    { model: 'player/stonehorn_warrior', x: 0.86, up: 26, scale: 1.44, looksLeft: true },
    { model: 'player/fenfolk_hunter', x: 0.29, up: 34, scale: 0.86 },
    { model: 'player/human_warrior', x: 0.2, up: 24, scale: 0.96 },
    { model: 'player/tinker_mage', x: 0.09, up: 32, scale: 0.86 },
  ],
};

const manager = () => XbTrainManager.getInstance();

/** Dialog for the first five days of new players: tasks, rewards and packs for each day. */
export class XbTrainDlgUI extends BaseDialog {
  private readonly days = make(Tab, { tabs: Array.from({ length: DAY_COUNT }, (_, i) => `Day ${i + 1}`) });
  private readonly locks = Array.from({ length: DAY_COUNT }, () =>
    make(Icon, { icon: 'lock', size: 24, style: { position: 'absolute', left: 3, top: 15 } }),
  );
  private readonly topTab = make(Tab, { name: 'topTab', look: 'inner', tabs: ['Goal', 'Supplies', 'Pack'] });
  private readonly bottomTab = make(Tab, { name: 'bottomTab', look: 'inner', tabs: ['Trail', 'Consume', 'Top-up'] });
  private readonly timer = make(TimerComp, { look: 'plate', color: textColor.ink.text });
  private readonly heading = make(Label, { look: 'heading', align: 'center' });
  private readonly list = new List<TaskRow, Task>({
    name: 'list',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claim(task, button) }),
  });
  private readonly packs = make(Column, { gap: 14, grow: 1 });
  /** Number of days that were unlocked when the dialog was last updated. */
  private unlockedDays = 0;

  view = () => (
    <DialogFrame
      title="Rookie Training"
      tabs={this.days}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 12, paddingTop: 24 }}
    >
      <Box style={{ height: SCENE_HEIGHT, flexDirection: 'column' }}>
        {make(AnimatedScene, { play: yardScene, grow: 1 })}
        <TimePill timer={this.timer} />
      </Box>
      {[this.topTab, this.bottomTab, this.heading, this.list, this.packs]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    for (const [i, lock] of this.locks.entries()) {
      const button = this.days.getBtnNode(i)!;
      button.label = `button_day${i + 1}`;
      button.addChild(lock.node);
    }
    this.timer.init('Ends in {0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1, () => this.close());
    this.days.bindBeforeSelectHandler((day) => day < manager().day || this.showLocked(day));
    for (const tab of [this.days, this.topTab, this.bottomTab])
      tab.bindSelectHandler(() => {
        this.showLists();
        this.list.scrollTo(0);
      });
    drawnBy(this, () => this.showLists(), { on: [...trainingMessages, MsgId.S2C_493] });
  }

  /** Opens the latest day with a reward to claim, else the current day. */
  override refresh(): void {
    const { day } = manager();
    this.unlockedDays = day;
    const days = Array.from({ length: day }, (_, i) => i);
    const due = days.findLast((i) => manager().canClaimOnDay(i + 1));
    const chosen = due ?? Math.max(0, day - 1);
    this.days.selectIndexWithoutNotify(chosen);
    const isSupply = due !== undefined && !manager().canClaimInList('goals', due + 1);
    this.topTab.selectIndexWithoutNotify(isSupply ? Page.supplies : Page.goals);
    const supply = supplyLists.findIndex((list) => manager().canClaimInList(list, chosen + 1));
    this.bottomTab.selectIndexWithoutNotify(Math.max(0, supply));
    for (const [i, lock] of this.locks.entries()) lock.visible = i >= day;
    this.timer.startTimer(manager().endTime - SvrTimeUtils.svrCurTime);
    this.showLists();
    manager().requestPacks();
  }

  override preClose(): void {
    this.timer.stop();
  }

  private get day(): number {
    return this.days.selectIndex + 1;
  }

  /** List that the chosen tabs show. */
  private get shownList(): TrainingList {
    return this.topTab.selectIndex === Page.goals ? 'goals' : supplyLists[this.bottomTab.selectIndex]!;
  }

  private showLists(): void {
    const { day, shownList: shown } = this;
    const page = this.topTab.selectIndex;
    for (let i = 0; i < DAY_COUNT; i++) this.days.setSeal(i, manager().canClaimOnDay(i + 1));
    this.topTab.setSeal(Page.goals, manager().canClaimInList('goals', day));
    const waiting = supplyLists.map((list) => manager().canClaimInList(list, day));
    this.topTab.setSeal(Page.supplies, waiting.includes(true));
    for (const [i, isWaiting] of waiting.entries()) this.bottomTab.setSeal(i, isWaiting);
    this.animateUnlocks();
    this.bottomTab.visible = page === Page.supplies;
    this.heading.text = (page === Page.supplies && listHeadings[shown]) || '';
    this.heading.visible = !!this.heading.text;
    this.list.visible = page !== Page.packs;
    this.packs.visible = page === Page.packs;
    if (page === Page.packs) this.showPacks();
    else
      this.list.setData(
        manager()
          .progressOfDay(shown, day)
          .sort(compareByStatus)
          .map((one) => this.taskRow(one)),
      );
  }

  /** Animates the padlocks of days that have been unlocked since the last update. */
  private animateUnlocks(): void {
    for (; this.unlockedDays < manager().day; this.unlockedDays++) {
      const lock = this.locks[this.unlockedDays];
      if (lock)
        animate(lock.node, lock)
          .to(motion.isReduced ? 0 : PADLOCK_OPEN_SECONDS, { y: lock.node.y + 60, rotation: 0.8, alpha: 0 }, 'quadIn')
          .call(() => {
            lock.visible = false;
          })
          .start();
    }
  }

  private showLocked(day: number): false {
    MsgManager.showText(day === manager().day ? 'Opens tomorrow' : `Opens in ${day - manager().day + 1} days`);
    return false;
  }

  private taskRow({ row, status, count }: RewardProgress): Task {
    const { id, awards: items } = row;
    if (!('need' in row)) return { ...taskOfCountedRow(row, status, count, () => this.close()), items };
    const state = stateOf(status);
    return {
      id,
      items,
      state,
      done: count,
      need: row.need,
      text: sumTexts[this.shownList] ?? '',
      waitsFor: 'Incomplete',
    };
  }

  private showPacks(): void {
    const rows = trainingPackTable.all().filter(({ day }) => day === this.day);
    this.packs.replaceChildren(
      rows.map(({ giftId: id, oldPrice }) => {
        const { name = '', itemId: items = [], price = 0, limit = 0 } = giftTable.get(id) ?? {};
        const bought = manager().purchaseCount(id);
        const write = ConfigManager.replaceHaiWaiPrice;
        const pack = {
          id,
          name,
          items,
          bought,
          limit,
          price: write(price),
          formerPrice: write(oldPrice),
          formerText: 'Original:',
          quota: quotaText(bought, limit),
        };
        return <PackRow pack={pack} onTake={(button) => RechargeManager.sendRechargeById(id, null, button)} />;
      }),
    );
  }

  private claim({ id, items }: Task, button: Button): void {
    const kind = this.shownList === 'goals' ? TrainingRewardKind.goal : TrainingRewardKind.supply;
    sendRequest(button, MsgId.C2S_591, { intValue: kind, strValue: id }, () => PopManager.showRewardPanel(items));
  }
}
