import { EventType } from '../../../core/events/event-type';
import { SetManager } from '../../../core/set-manager';
import { DateUtils } from '../../../core/time/date-utils';
import { timeUntilReset } from '../../../core/time/periods';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { priceOf, tellShort } from '../../../items/widgets/prices';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { SwitchLine } from '../../../ui/kit/form';
import { Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { PriceTag } from '../../../ui/kit/price-tag';
import { textColor } from '../../../ui/kit/theme';
import { MsgBoard } from '../../../ui/messages/msg-board';
import { PopManager } from '../../../ui/popups/pop-manager';
import { toItem } from '../../../ui/rewards/reward-entry';
import { uiServices } from '../../../ui/services';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { XunHuanManager } from '../cycle/xun-huan-manager';
import type { Attempt } from './attempt';
import { CupboardStage } from './cupboard-stage';
import { GuiNaManager, VICTORY_SECONDS } from './gui-na-manager';

const { muted } = textColor.vellum;
const CELL_SIZE = 78;
/** Values of `it` in the request `C2S_663`. */
const [GIVE_UP, BEGIN] = [0, 1];
/** Seconds until the last doors are shut. */
const SHUT_SECONDS = 0.45;

const constant = (key: string) => XunHuanManager.getInstance().getLunXunConstVal(key);

/** Page with the game in which the player sorts a cupboard against the clock. */
export class GuiNaActiveView extends BaseView {
  private readonly manager = GuiNaManager.getInstance();
  private readonly stage = make(CupboardStage, {
    name: 'node_container',
    onTouch: (shelf) => this.touchShelf(shelf),
  });
  private readonly hint = (
    <Row justify="center" style={{ height: 34 }}>
      <Label look="caption" color={muted} text="Move front items onto matching ones, or onto an empty shelf" />
    </Row>
  );
  private readonly best = make(Label, { name: 'txt_best', look: 'small', color: muted });
  private readonly timer = make(TimerComp, { name: 'txt_timereset', look: 'caption' });
  private readonly today = (
    <Column align="flex-end" gap={6}>
      {this.best}
      {this.timer}
    </Column>
  );
  private readonly btnGiveUp = make(Button, {
    name: 'btn_giveUp',
    size: 'small',
    text: 'Give up',
    onTap: (button) => this.giveUp(button),
  });
  private readonly price = make(Box, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnStart = make(Button, {
    name: 'btnStart',
    text: 'Start',
    look: 'primary',
    grow: 1.5,
    children: this.price,
    onTap: (button) => this.startGame(button),
  });
  private readonly btnRank = make(Button, {
    name: 'btn_rank',
    text: 'Ranking',
    grow: 1,
    onTap: () => LayerManager.showDlgById(DialogName.GuiNaRankDlg),
  });
  private readonly quick = (
    <Column grow={1} justify="center">
      <SwitchLine
        name="toggleKS"
        text="Quick"
        on={this.isQuick}
        onChange={(on) => {
          SetManager.setConfig('guiNaQuick', Number(on));
          this.show();
        }}
      />
    </Column>
  );
  private readonly btnReset = make(Button, {
    name: 'btn_reset',
    text: 'Reset',
    grow: 1.5,
    onTap: () => {
      this.manager.reset();
      this.show();
    },
  });
  /** State of the game as it was shown last. */
  private attempt?: Attempt;
  private isCelebrating = false;

  constructor() {
    super();
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 10 };
  }

  view = () => [
    this.stage,
    this.hint,
    <Row skin="sunk" gap={14} style={{ height: 104, paddingHorizontal: 18 }}>
      <Label look="caption" color={muted} text="success reward：" />
      {constant('guinaReward').map((pair) => {
        const cell = uiServices.createItemCell(CELL_SIZE);
        cell.init(toItem(pair));
        return cell;
      })}
      <Row grow={1} justify="flex-end">
        {[this.today, this.btnGiveUp]}
      </Row>
    </Row>,
    <Foot>{[this.btnRank, this.btnStart, this.quick, this.btnReset]}</Foot>,
  ];

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_661, EventType.ITEM_CHANGE] });
    this.timer.init('Resets in {0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
  }

  override refresh(): void {
    this.manager.requestState();
    this.draw();
  }

  override update(): void {
    if (this.attempt && !this.attempt.isTidy) this.stage.elapsedMs = this.manager.passed;
  }

  readonly explain = (): void => this.onRuleBtnEvent('guina');

  private get isQuick(): boolean {
    return SetManager.getConfigVal('guiNaQuick', 0) === 1;
  }

  private draw(): void {
    const { attempt, free, best } = this.manager;
    if (!attempt && this.attempt?.isTidy) this.showVictory();
    if (this.isCelebrating) return;
    const isNew = attempt !== this.attempt;
    this.attempt = attempt;
    for (const part of [this.btnRank, this.btnStart, this.today]) part.visible = !attempt;
    for (const part of [this.quick, this.btnReset, this.btnGiveUp]) part.visible = !!attempt;
    this.timer.startRounds(() => timeUntilReset('day'));
    this.best.visible = best > 0;
    this.best.text = `Best: ${DateUtils.formatLeftTime(best, 'MM:SS:MS')}`;
    if (!attempt) this.stage.elapsedMs = best;
    this.showPrice(free);
    if (isNew) this.show(true);
  }

  private show(isQuick = this.isQuick): void {
    this.stage.show(this.attempt, isQuick);
  }

  private touchShelf(shelf?: number): void {
    if (!this.attempt || this.attempt.isTidy) return;
    this.playClickSound();
    this.manager.touchShelf(shelf, this.isQuick);
    this.show();
  }

  private showPrice(free: number): void {
    const { have, need, picture } = this.cost;
    const text = free ? '(Free)' : `${have}/${need}`;
    this.price.replaceChildren(<PriceTag picture={picture} text={text} isShort={!free && have < need} />);
  }

  private get cost() {
    const [id = '', need = 0] = constant('guinaCost')[0] ?? [];
    return priceOf(id, Number(need));
  }

  private startGame(button: Button): void {
    const { cost } = this;
    if (!this.manager.free && cost.have < cost.need) tellShort(cost);
    else sendRequest(button, MsgId.C2S_663, { it: BEGIN });
  }

  private giveUp(button: Button): void {
    PopManager.showPop('Give up this cupboard? You won’t get back what it cost.', () =>
      sendRequest(button, MsgId.C2S_663, { it: GIVE_UP }),
    );
  }

  /** Shuts the last doors, opens all of them again, and shows the rewards. */
  private showVictory(): void {
    if (this.isCelebrating) return;
    this.isCelebrating = true;
    // The reward panel shows the items in a moment.
    MsgBoard.instance?.clearGains();
    this.scheduleOnce(() => this.stage.playVictory(), SHUT_SECONDS);
    this.scheduleOnce(() => {
      this.isCelebrating = false;
      this.attempt = undefined;
      PopManager.showRewardPanel(constant('guinaReward'));
      this.draw();
      this.show(true);
    }, VICTORY_SECONDS);
  }
}
