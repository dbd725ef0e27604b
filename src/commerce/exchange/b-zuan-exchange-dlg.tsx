import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { ownedAmount } from '../../ui/currencies/currencies';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { NumberStepper } from '../../ui/widgets/number-stepper';
import { drawScales, PAN_POSITION } from './scales';

const SCENE_HEIGHT = 330;
const GEM_SIZE = 92;
const COLUMN_WIDTH = 160;

const moneyIcon = (money: number): string => HtmlUtils.addImg(GameUtils.getMoneyImg(money));

const CURRENCY_NAMES = ['Diamond', 'Bound Diamond'] as const;
const pluralOf = (name: string, count: number): string => (count === 1 ? name : `${name}s`);

/** Dialog that exchanges diamonds for as many bound ones. It opens with the amount that the player is short of. */
export class BZuanExchangeDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  private readonly stepper = make(NumberStepper, { showMax: true });
  private readonly amounts = ['zNum0', 'zNum1'].map((name) =>
    make(Label, { name, look: 'step', color: textColor.ink.title }),
  );
  private readonly currencies = CURRENCY_NAMES.map(() => make(Label, { look: 'small', color: textColor.ink.text }));
  private readonly owned = make(Label, {
    look: 'caption',
    color: textColor.vellum.muted,
    align: 'center',
    wrap: true,
    style: { alignSelf: 'stretch' },
  });
  private readonly btnExchange = make(Button, {
    name: 'btnExchange',
    text: 'Exchange',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onTap: (button: Button) => this.exchange(button),
    onRefuse: () => offerMoreCurrency(COST_MONEY_TYPE.GOLD),
  });

  view = () => (
    <Popup title="Exchange Diamonds" onClose={this.onClickCloseBtn} pageStyle={{ padding: 24, gap: 20 }}>
      <Box style={{ alignSelf: 'stretch', height: SCENE_HEIGHT }}>
        <Scene makeDrawing={drawScales} />
        {(['diamonds', 'boundGems'] as const).map((icon, i) => (
          <Column
            align="center"
            style={{
              position: 'absolute',
              left: '50%',
              marginLeft: (i ? PAN_POSITION.aside : -PAN_POSITION.aside) - COLUMN_WIDTH / 2,
              width: COLUMN_WIDTH,
              top: PAN_POSITION.y - GEM_SIZE + 10,
            }}
          >
            <Icon icon={icon} size={GEM_SIZE} />
            <Row gap={8} style={{ marginTop: 34 }}>
              <Label look="plate" color={textColor.ink.text} text={i ? 'You get' : 'You pay'} />
              {this.amounts[i]}
            </Row>
            {this.currencies[i]}
          </Column>
        ))}
      </Box>
      <Label look="heading" color={textColor.vellum.muted} text="Exchange rate 1: 1" />
      {this.stepper}
      {this.owned}
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnExchange}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.stepper.resgiterCallBack(() => this.updateAmounts());
    drawnBy(this, () => this.updateAmounts(), { money: true });
  }

  override refresh(missing = 1): void {
    this.stepper.setText(missing);
    this.updateAmounts();
  }

  private updateAmounts(): void {
    const have = ownedAmount(COST_MONEY_TYPE.GOLD);
    const count = Math.max(1, Math.min(Math.floor(this.stepper.value), have));
    if (count !== this.stepper.value) this.stepper.setText(count);
    this.stepper.init(Math.max(1, have), 1, 1);
    const bound = ownedAmount(COST_MONEY_TYPE.GOLD_B);
    this.owned.text = `You have ${withCommas(have)} Diamonds and ${withCommas(bound)} Bound Diamonds`;
    this.btnExchange.active = have > 0;
    for (const label of this.amounts) label.text = withCommas(count);
    for (const [i, label] of this.currencies.entries()) label.text = pluralOf(CURRENCY_NAMES[i]!, count);
  }

  /** Exchanges the diamonds after a confirmation, as they can't be changed back. */
  private exchange(button: Button): void {
    const count = this.stepper.value;
    const sum = withCommas(count);
    const diamond = moneyIcon(COST_MONEY_TYPE.GOLD);
    const question = `Exchange ${diamond}${sum} for ${moneyIcon(COST_MONEY_TYPE.GOLD_B)}${sum}?`;
    const warning = `You can’t change them back. Bound diamonds can’t pay ${diamond} prices in the store, auctions, loot and alchemy.`;
    PopManager.showPop(`${question}<br/>${warning}`, () =>
      sendRequest(button, MsgId.C2S_471, { it: count }, () => {
        MsgManager.showText(`You got ${sum} ${pluralOf(CURRENCY_NAMES[1], count)}`);
        // Closes the dialog, so that the player is back where he wanted to spend the diamonds.
        this.close();
      }),
    );
  }
}
