import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyUtils, withCommas } from '../../core/my-utils';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { Pressable } from '../../engine/touch/pressable';
import { Box } from '../kit/box';
import { Counter } from '../kit/counter';
import { SkinPicture } from '../kit/icon';
import { setSkin } from '../kit/skin';
import { RedPointComp } from '../red-dots/red-point-comp';
import { TipsComp } from '../tips/tips-comp';
import { type Currency, type CurrencyKey, currencies, ownedAmount } from './currencies';
import { hasSource, openSource } from './sources';

/**
 * Look of a purse. `full`: all digits. `short`: shortened to "12.3K" from 10,000 on. `bare`: like `short`, but without
 * the "+" button, for the dialog to which "+" leads. `narrow`: shortened to "123K" and without "+", for several purses
 * on one plate.
 */
type PurseLook = 'full' | 'short' | 'bare' | 'narrow';

const shortAmount = (amount: number): string => MyUtils.formatNum(amount).replace(/(\d{3})\.\d/, '$1');

/** Position of the red dot: above the coin, so that it hides neither the coin nor a digit. */
const RED_DOT_POSITION = { right: 1, top: -20 };

/** Amount of one currency that the player has, always up to date. A tap on it explains the currency. */
export class Purse extends MyComponent {
  private readonly row: Currency;
  private readonly counter = make(Counter, {});
  private lastAmount = 0;

  constructor(
    key: CurrencyKey,
    private readonly look: PurseLook = 'full',
    /** Called before the dialog opens in which the player gets more of the currency. */
    private readonly onMore = () => {},
  ) {
    super();
    this.name = key;
    this.row = currencies[key];
    if (this.row.isWhole) this.counter.format = withCommas;
    else if (look !== 'full') this.counter.format = look === 'narrow' ? shortAmount : MyUtils.formatNum;
    if (look === 'narrow') this.counter.size = 20;
    // A narrow purse has no room for a "+" button: a tap on the purse itself opens the source dialog.
    if (look === 'narrow' && hasSource(this.row)) this.node.addComponent(Pressable).onTap = () => openSource(this.row);
    else this.node.addComponent(TipsComp).setData({ content: key });
  }

  override view = () => {
    const isNarrow = this.look === 'narrow';
    this.style = { height: 44, alignItems: 'center', gap: isNarrow ? 3 : 6 };
    if (!isNarrow) {
      this.style = { paddingLeft: 4, paddingRight: 16 };
      setSkin(this, 'pill');
    }
    const size = isNarrow ? 26 : 36;
    const coin = <Image frame={GameUtils.getMoneyImg(this.row.id)} style={{ width: size, height: size }} />;
    const dots = isNarrow && hasSource(this.row) && this.row.dots;
    return [
      dots ? (
        <Box>
          {coin}
          <RedPointComp redPointIdList={dots} style={RED_DOT_POSITION} />
        </Box>
      ) : (
        coin
      ),
      this.counter,
      !isNarrow && this.look !== 'bare' && hasSource(this.row) && this.makePlusButton(),
    ];
  };

  private makePlusButton(): Component {
    const more = <SkinPicture name="mainui_add" skin="plusLight" style={{ marginRight: -10 }} />;
    more.node.addComponent(Pressable).onTap = () => {
      this.onMore();
      openSource(this.row);
    };
    return more;
  }

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, () => this.updateAmount());
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.updateAmount());
    this.lastAmount = this.counter.amount = ownedAmount(this.row.id);
  }

  private updateAmount(): void {
    const amount = ownedAmount(this.row.id);
    // The counter may still be counting up, so its amount can't be compared.
    if (amount !== this.lastAmount) this.counter.runTo(amount);
    this.lastAmount = amount;
  }
}
