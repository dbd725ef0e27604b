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
import { wear } from '../kit/skin';
import { RedPointComp } from '../red-dots/red-point-comp';
import { TipsComp } from '../tips/tips-comp';
import { amountOf, type Currency, type CurrencyKey, currencies } from './currencies';
import { hasSource, openSource } from './sources';

/**
 * `short`: "12.3K" from 10,000 on. `bare`: the same without a button for more, for the place to which that leads.
 * `narrow`: "123K", too; several stand on one plate and have no such button either.
 */
type PurseLook = 'full' | 'short' | 'bare' | 'narrow';

const inBrief = (amount: number): string => MyUtils.formatNum(amount).replace(/(\d{3})\.\d/, '$1');

/** Above the coin, on the rim of the plate: it hides neither that nor a digit. */
const DOT = { right: 1, top: -20 };

/** An amount that follows the player's purse; a touch tells what it is. */
export class Purse extends MyComponent {
  private readonly row: Currency;
  private readonly counter = make(Counter, {});
  private last = 0;

  constructor(
    key: CurrencyKey,
    private readonly look: PurseLook = 'full',
    /** Before the way to more of it opens. */
    private readonly onMore = () => {},
  ) {
    super();
    this.name = key;
    this.row = currencies[key];
    if (this.row.isWhole) this.counter.format = withCommas;
    else if (look !== 'full') this.counter.format = look === 'narrow' ? inBrief : MyUtils.formatNum;
    if (look === 'narrow') this.counter.size = 20;
    // There is no room for a button of its own.
    if (look === 'narrow' && hasSource(this.row)) this.node.addComponent(Pressable).onTap = () => openSource(this.row);
    else this.node.addComponent(TipsComp).setData({ content: key });
  }

  override view = () => {
    const isNarrow = this.look === 'narrow';
    this.style = { height: 44, alignItems: 'center', gap: isNarrow ? 3 : 6 };
    if (!isNarrow) {
      this.style = { paddingLeft: 4, paddingRight: 16 };
      wear(this, 'pill');
    }
    const size = isNarrow ? 26 : 36;
    const coin = <Image frame={GameUtils.getMoneyImg(this.row.id)} style={{ width: size, height: size }} />;
    const dots = isNarrow && hasSource(this.row) && this.row.dots;
    return [
      dots ? (
        <Box>
          {coin}
          <RedPointComp redPointIdList={dots} style={DOT} />
        </Box>
      ) : (
        coin
      ),
      this.counter,
      !isNarrow && this.look !== 'bare' && hasSource(this.row) && this.makeMore(),
    ];
  };

  private makeMore(): Component {
    const more = <SkinPicture name="mainui_add" skin="plusLight" style={{ marginRight: -10 }} />;
    more.node.addComponent(Pressable).onTap = () => {
      this.onMore();
      openSource(this.row);
    };
    return more;
  }

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, () => this.follow());
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.follow());
    this.last = this.counter.amount = amountOf(this.row.id);
  }

  private follow(): void {
    const amount = amountOf(this.row.id);
    // While it runs up it shows less than there is.
    if (amount !== this.last) this.counter.runTo(amount);
    this.last = amount;
  }
}
