import { EventType } from '../../core/events/event-type';
import { withCommas } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { dailyResetTime } from '../../core/time/periods';
import { make } from '../../engine/make';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { Purse } from '../../ui/currencies/purse';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { SumCard } from '../../ui/widgets/sum-card';
import { ALCHEMY_AD_ID, AlchemyPayment, CRITICAL_ATTEMPT, costTable, minimumGold, yieldTable } from './alchemy';
import { drawStill } from './still';

const { muted } = textColor.vellum;

/** Dialog for alchemy: attempts that bring bound gold, and are free, or paid with a video ad or diamonds. */
export class DianJinDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly sums = make(Row, { gap: 12 });
  private readonly prices = [0, 1].map(() => make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } }));
  private readonly btnPay1 = make(Button, {
    name: 'btnPay1',
    text: 'Alchemy',
    onRefuse: () => MsgManager.showText(`No attempts left today. You get new ones at ${dailyResetTime()}`),
    onTap: (button: Button) => this.startAttempt(button, this.paymentWithoutDiamonds),
    children: [this.prices[0], <RedPointComp redPointIdList={[RedPointId.dianjinFree, RedPointId.dianjinAd]} />],
  });
  private readonly btnPay2 = make(Button, {
    name: 'btnPay2',
    text: 'Alchemy',
    onRefuse: () => MsgManager.showText(`No attempts left today. You get new ones at ${dailyResetTime()}`),
    onTap: (button: Button) => this.startAttempt(button, AlchemyPayment.paid),
    children: this.prices[1],
  });

  view = () => (
    <Popup
      title="Alchemy"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 440 }}>
        <Scene makeDrawing={drawStill} />
        <Row gap={8} style={{ position: 'absolute', right: 14, top: 14 }}>
          {[new Purse('gold', 'bare'), new Purse('money', 'bare'), new Purse('bMoney', 'bare')]}
        </Row>
        <Row gap={8} style={{ position: 'absolute', left: 22, bottom: 18 }}>
          <Label look="bar" color={textColor.ink.text} text="Attempt resets at" />
          <Label look="bar" color={textColor.ink.good} text={dailyResetTime()} />
        </Row>
      </Box>
      {this.sums}
      <Foot
        line={
          <Row justify="center" style={{ height: 62, paddingBottom: 14 }}>
            <Label look="small" color={muted} text="Alchemy shared across server Roles" />
          </Row>
        }
      >
        {[this.btnPay1, this.btnPay2]}
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), {
      on: [MsgId.S2C_4, MsgId.S2C_472, MsgId.S2C_494, EventType.DAY_UPDATE],
      attributes: [NET_ATT.net_lv],
    });
  }

  /** Payment for an attempt that costs no diamonds: free attempts are used before video ads. */
  private get paymentWithoutDiamonds(): AlchemyPayment {
    return GlobalData.playerData.djFreeCount > 0 ? AlchemyPayment.free : AlchemyPayment.videoAd;
  }

  override refresh(): void {
    const { djFreeCount, djAdCoun, djCount } = GlobalData.playerData;
    const most = costTable.all().length;
    const least = minimumGold(yieldTable.all(), GlobalData.playerData.getNetNumber(NET_ATT.net_lv));
    this.sums.replaceChildren([
      <SumCard icon="boundCoins" caption="Minimum Reward:" amount={withCommas(least)} />,
      <SumCard
        icon="levelUp"
        caption="Critical Chance!"
        amount={`${CRITICAL_ATTEMPT.chance}% for ×${CRITICAL_ATTEMPT.times}`}
      />,
    ]);
    // Highlights the free button while there are free attempts, so that nobody pays by mistake.
    const [first, second] = djFreeCount ? [this.btnPay1, this.btnPay2] : [this.btnPay2, this.btnPay1];
    Object.assign(first, { look: 'primary', grow: 1.4 });
    Object.assign(second, { look: 'secondary', grow: 1 });
    this.btnPay1.active = djFreeCount + djAdCoun > 0;
    this.btnPay2.active = djCount > 0;
    const ways = [djFreeCount > 0 && `${djFreeCount} free`, djAdCoun > 0 && `${djAdCoun} by ad`].filter(Boolean);
    this.prices[0]!.replaceChildren(<PriceTag text={ways.join(' · ') || '0 free'} />);
    const cost = costTable.all()[most - djCount]?.cost;
    const left = `${djCount}/${most} left`;
    this.prices[1]!.replaceChildren(
      cost ? <PriceTag icon="diamonds" text={`${cost} · ${left}`} /> : <PriceTag text={left} />,
    );
  }

  private startAttempt(button: Button, way: AlchemyPayment): void {
    const go = () =>
      sendRequest(button, MsgId.C2S_472, { intValue: way }, ({ money, times }) =>
        LayerManager.showDlgById(DialogName.DRewardDlg, { money, times }),
      );
    if (way === AlchemyPayment.videoAd) itemServices.showAd(ALCHEMY_AD_ID, go);
    else go();
  }
}
