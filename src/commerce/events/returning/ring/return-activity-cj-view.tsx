import { EventType } from '../../../../core/events/event-type';
import { GlobalData } from '../../../../core/record/global-data';
import { NET_ATT } from '../../../../core/record/net-att';
import { SetManager } from '../../../../core/set-manager';
import { SvrTimeUtils } from '../../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../../core/time/time-display';
import { make } from '../../../../engine/make';
import type { Body } from '../../../../net/bodies';
import { MsgId } from '../../../../net/message-proto';
import { NetClient } from '../../../../net/net-client';
import { sendRequest } from '../../../../net/send-request';
import { DialogName } from '../../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../../../ui/kit/bar';
import { Box, Column, Row } from '../../../../ui/kit/box';
import { Button } from '../../../../ui/kit/button';
import { Checkbox } from '../../../../ui/kit/form';
import { Foot } from '../../../../ui/kit/frame';
import { Icon } from '../../../../ui/kit/icon';
import { IconButton } from '../../../../ui/kit/icon-button';
import { Label } from '../../../../ui/kit/label';
import { Poster } from '../../../../ui/kit/poster';
import { PriceTag } from '../../../../ui/kit/price-tag';
import { Scene } from '../../../../ui/kit/scene';
import { Seal } from '../../../../ui/kit/seal';
import { textColor } from '../../../../ui/kit/theme';
import { MsgBoard } from '../../../../ui/messages/msg-board';
import { PopManager } from '../../../../ui/popups/pop-manager';
import { uiServices } from '../../../../ui/services';
import { drawnBy } from '../../../../ui/widgets/drawn-by';
import { FeastView } from '../../feast-view';
import { makeLostDrawHandler } from '../../lost-draws';
import { ReturnActivityManager } from '../return-activity-manager';
import { CardRing, RING_WIDTH } from './card-ring';
import { lane } from './lane';
import { allCards, cardsBehind, isGrand, rewardOf } from './tables';
import '../../../../ui/rewards/skins';

type Goods = Body<'ItemsResp'>['items'];

/** Values of `it` in `C2S_1339`: one draw, ten draws, or the claim of the grand prize. */
const DrawKind = { ONE: 0, TEN: 1, GRAND: 2 } as const;
/** Values of `bigRecard`: the grand prize can't be claimed yet, can be claimed, or is claimed. */
const GrandPrizeState = { OPEN: 0, DUE: 1, CLAIMED: 2 } as const;
/** Milliseconds after a tap in which another one is ignored. */
const TAP_PAUSE_MS = 2000;
/** Space above and below the doors. */
const RING_MARGIN = 12;
const CARD_STYLE = { flexGrow: 1, flexBasis: 0, height: 124, paddingHorizontal: 14, paddingBottom: 4 } as const;
const { muted, good, bad, link } = textColor.vellum;

/** Page with draws for returning players: a lane with doors, and a light that runs along them. */
export class ReturnActivityCJView extends FeastView<'lane'> {
  private readonly ring = new CardRing();
  private readonly luck = make(ProgressBar, { name: 'bar_sp', kind: 'energy', text: '' });
  private readonly djItem = uiServices.createItemCell(72);
  private readonly djLabel = make(Label, { name: 'djLabel', look: 'step', color: link });
  private readonly djHint = make(Label, { look: 'small', color: muted, fit: true });
  private readonly djBtn = make(Button, {
    name: 'huigui_btn_02',
    text: 'Claim',
    look: 'primary',
    size: 'small',
    visible: false,
    children: make(Seal, { count: 0 }),
    onTap: () => this.claimGrandPrize(),
  });
  private readonly today = make(Label, { look: 'heavy', color: good });
  private readonly spTen = make(Checkbox, {
    name: 'button_tenCall',
    text: '10x Summon',
    onChange: (on) => {
      SetManager.setConfig('HuiGuiTenCalls', Number(on));
      this.showPrice();
    },
  });
  private readonly spSkip = make(Checkbox, {
    name: 'button_skip',
    text: 'Skip Animation',
    onChange: (on) => SetManager.setConfig('HuiGuiSkipAnim', Number(on)),
  });
  private readonly price = make(Box, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnCall = make(Button, {
    name: 'button_call',
    text: 'Draw',
    look: 'primary',
    grow: 1,
    children: this.price,
    onTap: () => this.requestDraw(),
  });
  private info?: Body<'HgHuoDongDrawing'>;
  /** Items of the last draw, which can arrive before or after the answer. */
  private reward?: Goods;
  /** Whether the items are shown as soon as they arrive. */
  private isDue = false;
  private lastClickTime = Number.NEGATIVE_INFINITY;

  view = () => {
    const foot = (
      <Foot
        line={
          <Row justify="space-between" style={{ height: 50, paddingHorizontal: 8, marginBottom: 14 }}>
            {[this.spTen, this.spSkip]}
            <Row gap={6}>
              <Label look="small" color={muted} text="Today's Summons" />
              {this.today}
            </Row>
          </Row>
        }
      >
        {this.btnCall}
      </Foot>
    );
    // The lane needs all the space that there is.
    foot.style = { paddingTop: 0 };
    Object.assign(this.timer, { look: 'small', color: muted });
    // Shows no seconds, so that nothing else changes while the light runs.
    this.timer.init('Ends in {0}', 'Event closed', TimeDisplay.DISPLAY_SPECIAL_1);
    const ground = <Scene makeDrawing={lane} />;
    const scene = (
      <Column grow={1} justify="center">
        {ground}
        <Poster over={[ground]} src={this.bannerUrl('xunbao')} />
        {this.ring}
      </Column>
    );
    // On low screens the doors are smaller.
    scene.onResize = (_width, height) => this.ring.node.scale.set(Math.min(1, (height - 2 * RING_MARGIN) / RING_WIDTH));
    return [
      <Row gap={12}>
        <Column skin="card" gap={8} justify="center" style={CARD_STYLE}>
          <Row justify="space-between">
            <Label look="heavy" text="Lucky Pt" />
            <Row gap={4}>
              <Icon icon="time" size={24} />
              {this.timer}
            </Row>
          </Row>
          {this.luck}
          <Label look="chip" color={muted} text="Full: Rare or Epic reward" fit />
        </Column>
        <Column
          skin="cardBest"
          gap={6}
          justify="center"
          style={{ ...CARD_STYLE, flexGrow: 1.1, paddingHorizontal: 10 }}
        >
          <Row gap={12}>
            {this.djItem}
            <Column grow={1}>
              <Label look="heavy" text="Jackpot" />
              {[this.djLabel, this.djBtn]}
            </Column>
            <IconButton
              name="ck_Btn"
              icon="view"
              onTap={() => LayerManager.showDlgById(DialogName.ReturnActivityCJAwardPreView)}
            />
          </Row>
          {this.djHint}
        </Column>
      </Row>,
      scene,
      foot,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    this.spTen.on = SetManager.getConfigVal('HuiGuiTenCalls', 0) === 1;
    this.spSkip.on = SetManager.getConfigVal('HuiGuiSkipAnim', 0) === 1;
    const cards = allCards();
    const { severType } = ReturnActivityManager.getInstance();
    this.ring.doorRewards = cardsBehind(cards).map((card) => card && rewardOf(card, severType));
    const [id, count] = cards.find(isGrand)?.reward01[0] ?? [];
    this.djItem.init(id ? { tempId: id, count: Number(count) } : undefined);
    this.on.handleMessage(MsgId.S2C_44, (goods) => {
      this.reward = goods.items;
      if (this.isDue) this.showReward();
    });
    this.on.handleMessage(MsgId.S2C_1343, (state) => {
      this.info = state;
      this.draw();
    });
    this.on.addEvent(EventType.DAY_UPDATE, () => this.visible && this.requestState());
    drawnBy(this, () => this.showPrice(), { attributes: [NET_ATT.net_bind_gold] });
  }

  /** Ends the animation, and shows the result at once. */
  override onDisable(): void {
    this.ring.finishDraw();
  }

  override refresh(): void {
    super.refresh();
    this.showPrice();
  }

  protected override requestState(): void {
    NetClient.sendMsg(MsgId.C2S_1343);
  }

  private numericConstant(key: string): number {
    return Number(this.manager.constant(key).split(',').at(-1));
  }

  protected draw(): void {
    if (this.ring.isAnim) return;
    const { todayCountDraw = 0, curLuckly = 0, drawCount = 0, bigRecard = GrandPrizeState.OPEN } = this.info ?? {};
    const full = this.numericConstant('luckyValCount');
    const most = this.numericConstant('drawCount');
    this.today.text = `${todayCountDraw}/${most}`;
    this.today.color = todayCountDraw < most ? good : bad;
    this.luck.text = `${curLuckly}/${full}`;
    this.luck.runTo(curLuckly / full);
    const need = this.numericConstant('baodiCount');
    this.djLabel.text = `${drawCount}/${need}`;
    this.djHint.text = `Draw ${need} times to claim final reward`;
    this.djLabel.visible = this.djHint.visible = bigRecard === GrandPrizeState.OPEN;
    this.djBtn.visible = bigRecard === GrandPrizeState.DUE;
    this.djItem.selected = bigRecard === GrandPrizeState.CLAIMED;
  }

  private showPrice(): void {
    const price = this.numericConstant(this.spTen.on ? 'xunBaoCost10' : 'xunBaoCost');
    const isShort = GlobalData.playerData.bindGold < price;
    this.fill(this.price, { price, isShort }, () => <PriceTag icon="boundGems" text={`${price}`} isShort={isShort} />);
  }

  private requestDraw(): void {
    const now = SvrTimeUtils.clientTime;
    if (this.ring.isAnim || now - this.lastClickTime < TAP_PAUSE_MS) return;
    this.lastClickTime = now;
    this.clearReward();
    const it = this.spTen.on ? DrawKind.TEN : DrawKind.ONE;
    sendRequest(this.btnCall, MsgId.C2S_1339, { it }, ({ strs }) => this.playDraw(strs), undefined, this.findGains());
  }

  /** Returns the function that finds out what a draw has brought if the answer is lost. */
  private findGains(): () => void {
    const { severType } = ReturnActivityManager.getInstance();
    return makeLostDrawHandler(
      this.manager.on,
      allCards().map((card) => (isGrand(card) ? card.reward01[0] : rewardOf(card, severType))),
    );
  }

  private clearReward(): void {
    this.reward = undefined;
    this.isDue = false;
  }

  private showReward(): void {
    this.isDue = !this.reward;
    if (this.reward) PopManager.showRewardPanel(this.reward);
  }

  private playDraw(ids: readonly string[]): void {
    const end = () => {
      // Players who have seen the animation can draw again at once.
      this.lastClickTime = Number.NEGATIVE_INFINITY;
      this.btnCall.busy = false;
      this.draw();
      this.showReward();
    };
    // The doors show the items themselves.
    MsgBoard.instance?.clearGains();
    if (this.spSkip.on || !this.node.isShown) {
      end();
      return;
    }
    const cards = cardsBehind(allCards());
    const doors = ids.map((id) => cards.findIndex((card) => card?.id === id)).filter((door) => door >= 0);
    this.btnCall.busy = true;
    this.ring.openDoors(doors, end);
  }

  private claimGrandPrize(): void {
    this.clearReward();
    sendRequest(
      this.djBtn,
      MsgId.C2S_1339,
      { it: DrawKind.GRAND },
      () => this.showReward(),
      undefined,
      this.findGains(),
    );
  }
}
