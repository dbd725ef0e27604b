import { EventType } from '../../core/events/event-type';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { LanguageConst } from '../../core/texts/language-const';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY, TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { textColor } from '../../ui/kit/theme';
import { TimePill } from '../../ui/offers/time-pill';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import type { GiftState } from '../../ui/rewards/gift-state';
import { type RewardEntry, sumRewards } from '../../ui/rewards/reward-entry';
import '../../ui/rewards/skins';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { BoxStairs, type NamedBox } from './box-stairs';
import { LeiChongManager } from './lei-chong-manager';
import { stairTable, type TopUpStairRow, topUpDayTable } from './tables';

const { good, muted } = textColor.vellum;

const stateTexts: Readonly<Record<GiftState, string>> = {
  open: LanguageConst.leichong1,
  claimable: LanguageConst.leichong2,
  claimed: LanguageConst.leichong3,
};

/** Chest of a day, or the great chest. */
interface DayChest extends NamedBox {
  id: string | number;
  isGreat?: true;
  awards: readonly RewardEntry[];
}
const canClaimChest = ({ state }: DayChest): boolean => state === 'claimable';

/** Chests of a series of top-up days: one for each day, and the great chest. */
function chestsOf({ type, box }: Readonly<TopUpStairRow>): DayChest[] {
  const manager = LeiChongManager.getInstance();
  const days = topUpDayTable.all().filter((day) => day.type === type);
  return [
    ...days.map(({ id, awards }, i) => {
      const name = StringUtils.formatStr(LanguageConst.leichong4, i + 1).trim();
      return { id, name, awards, state: manager.stateOfDay(id) };
    }),
    { id: type, name: 'Grand Prize', isGreat: true, awards: box, state: manager.stateOfChest(type) },
  ];
}

/** Dialog for top-ups on several days. Each day with a top-up fills a chest, and all together a great chest. */
export class LeiChongDlg extends BaseDialog {
  private readonly tabs = new Tab();
  private readonly timer = make(TimerComp, { look: 'plate', color: textColor.ink.text });
  private readonly stairs = make(BoxStairs, { onChoose: (box) => this.chooseChest(box) });
  private readonly rule = make(Label, {
    look: 'plate',
    color: textColor.ink.text,
    wrap: true,
    style: { position: 'absolute', left: 18, top: 72, width: 330 },
  });
  private readonly title = make(Label, { look: 'heading' });
  private readonly state = make(Label, { look: 'caption' });
  private readonly goods = make(GiftCells, { size: 84 });
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    size: 'small',
    style: { minWidth: 130 },
    onTap: (button: Button) => this.claim(button),
  });
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'GO',
    grow: 1,
    children: <PriceTag text="Top up" />,
    onTap: () => LayerManager.showDlgById(DialogName.RechargeDlg),
  });
  private readonly bar = make(ProgressBar, { kind: 'energy', grow: 1, text: '' });
  private chosen = 0;

  view = () => (
    <DialogFrame
      title="Cumulative Top-up"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('leichong')}
      pageStyle={{ gap: 16, paddingTop: 24 }}
    >
      <Box grow={1}>
        {this.stairs}
        <TimePill timer={this.timer} />
        {this.rule}
      </Box>
      <Column skin="card" gap={12} style={{ padding: 18, paddingBottom: 22 }}>
        <Row justify="space-between" style={{ height: 34 }}>
          {[this.title, this.state]}
        </Row>
        <Row justify="space-between">{[this.goods, this.btnClaim]}</Row>
      </Column>
      <Row gap={14} style={{ height: 44, paddingHorizontal: 8 }}>
        <Icon icon="diamonds" size={44} />
        {this.bar}
      </Row>
      <Foot>{this.btnGo}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.tabs = stairTable.all().map(({ money }) => ConfigManager.replaceHaiWaiPrice(money));
    this.tabs.bindSelectHandler(() => this.chooseNextChest());
    this.timer.init('This week · Remaining: {0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1);
    drawnBy(this, () => this.updateChests(), { on: [EventType.LEICHONGINFO_UP] });
  }

  /** Opens the first tab with a chest that can be claimed. */
  override refresh(): void {
    const waiting = stairTable.all().findIndex((stair) => chestsOf(stair).some(canClaimChest));
    this.tabs.selectIndexWithoutNotify(Math.max(0, waiting));
    this.chooseNextChest();
  }

  override preClose(): void {
    this.timer.stop();
  }

  private get chosenStage() {
    return stairTable.all()[this.tabs.selectIndex];
  }

  private get chests(): DayChest[] {
    return this.chosenStage ? chestsOf(this.chosenStage) : [];
  }

  /** Chooses the chest that can be claimed, or the next one. */
  private chooseNextChest(): void {
    const { chests: boxes } = this;
    const waiting = boxes.findIndex(canClaimChest);
    const next = boxes.findIndex(({ state }) => state === 'open');
    this.chooseChest(Math.max(0, waiting < 0 ? next : waiting));
  }

  /** Updates the dialog. If a chest has been filled, it is chosen. */
  private updateChests(): void {
    if (this.chests.some(canClaimChest)) this.chooseNextChest();
    else this.showChosen();
  }

  private chooseChest(box: number): void {
    this.chosen = box;
    this.showChosen();
  }

  private showChosen(): void {
    for (const [i, stair] of stairTable.all().entries()) this.tabs.setSeal(i, chestsOf(stair).some(canClaimChest));
    const { chests: boxes, chosenStage: stair } = this;
    const box = boxes[this.chosen];
    if (!box || !stair) return;
    const { paidToday: paid, endTime } = LeiChongManager.getInstance();
    // Each day fills one chest, and today's may be full already.
    const isPaidToday = paid >= stair.money;
    const daysLeft = Math.ceil((endTime - SvrTimeUtils.svrCurTime) / DAY) - Number(isPaidToday);
    const isTooLate = (last: DayChest) => {
      const upToIt = boxes.slice(0, boxes.indexOf(last) + 1);
      return upToIt.filter(({ state, isGreat }) => state === 'open' && !isGreat).length > daysLeft;
    };
    const shown = boxes.map((one) => (one.isGreat && isTooLate(one) ? { ...one, note: 'Too late now' } : one));
    this.stairs.show(shown, this.chosen);
    this.rule.text = `Each day, top up ${ConfigManager.replaceHaiWaiPrice(stair.money)} to open a chest`;
    const isWaiting = canClaimChest(box);
    this.title.text = box.name;
    const delay = isTooLate(box) ? 'Not enough days left this week' : isPaidToday ? 'Available tomorrow' : '';
    this.state.text = (box.state === 'open' && delay) || stateTexts[box.state];
    this.state.color = isWaiting ? good : muted;
    this.goods.items = box.awards;
    this.btnClaim.visible = isWaiting;
    this.btnClaim.text = box.isGreat ? 'Open Chest' : 'Claim';
    this.btnGo.look = isWaiting || delay ? 'secondary' : 'primary';
    this.timer.startTimer(endTime - SvrTimeUtils.svrCurTime);
    this.bar.part = Math.min(1, paid / stair.money);
    this.bar.text = `Topped up today: ${paid} / ${ConfigManager.replaceHaiWaiPrice(stair.money)}`;
  }

  private claim(button: Button): void {
    const box = this.chests[this.chosen];
    if (!box) return;
    const id = box.isGreat ? MsgId.C2S_1093 : MsgId.C2S_1092;
    sendRequest(button, id, { it: Number(box.id) }, () => {
      LeiChongManager.getInstance().requestInfo();
      PopManager.showRewardPanel(sumRewards(box.awards));
    });
  }
}
