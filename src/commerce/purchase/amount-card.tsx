/*
 * Draws one purchasable amount as a card and hands taps on its price to the `onBuy` of its owner.
 * The picture, count and price are built from the constructor's data. The bonus is kept in fields
 * of its own, so `updateBonus` can change it in place, which the list calls for every card when
 * its data changes.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import type { RechargeRow } from '../../core/tables/packs';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { PlatformManager } from '../../login/platform/platform-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import '../../ui/rewards/skins';
import { firstPurchaseBonus } from './amounts';
import { GemHeap } from './gem-heap';
import './skins';

export interface AmountCardProps {
  row: Readonly<RechargeRow>;
  gem: IconName;
  /**
   * Given by the list, as diamonds and crystals get their counts from different sources.
   */
  count: number;
  onBuy: (button: Button) => void;
}

/** Card for an amount of diamonds or crystals, with its price and the bonus for the first purchase. */
export class AmountCard extends Column {
  private readonly bonusCount = make(Label, { look: 'chip', color: '#2F6B2C' });
  private readonly bonusMoney = make(Image, { style: { width: 26, height: 26 } });
  /**
   * Held as a field because `updateBonus` shows and hides the whole chip.
   */
  private readonly bonus = (
    <Row name="zhe" skin="chipGreen" gap={5} style={{ height: 34, paddingHorizontal: 10 }}>
      {[this.bonusCount, this.bonusMoney]}
    </Row>
  );

  constructor(private readonly amount: AmountCardProps) {
    super();
    // Gives each card a distinct name from its row: id 7 becomes 'amount_7'.
    this.name = `amount_${amount.row.id}`;
    this.skin = 'card';
    this.style = { width: 211, padding: 12, paddingBottom: 16, alignItems: 'center' };
  }

  view = () => {
    const { row, gem, count, onBuy } = this.amount;
    // In the Douyin mini program the price is the `douyin` value of the row with a coin icon;
    // elsewhere it is made from `rmb`.
    const isCoined = PlatformManager.isDouyinMiniProgram();
    return [
      <Column skin="velvet" align="center" justify="center" style={{ width: 187, height: 196 }}>
        <GemHeap src={row.src} gem={gem} />
      </Column>,
      <Row gap={6} style={{ height: 50 }}>
        <Icon icon={gem} size={36} />
        <Label look="step" text={MyUtils.formatNum2(count)} />
      </Row>,
      <Row justify="center" style={{ height: 36, marginBottom: 12 }}>
        {this.bonus}
      </Row>,
      <Column style={{ alignSelf: 'stretch' }}>
        <Button
          name="btnBuy"
          look="primary"
          size="small"
          gap={6}
          text={isCoined ? row.douyin : ConfigManager.replaceHaiWaiPrice(row.rmb)}
          onTap={onBuy}
        >
          {isCoined && <Icon icon="coins" size={32} />}
        </Button>
      </Column>,
    ];
  };

  /**
   * Sets the bonus for the first time, as `view` places the chip without any text or picture.
   */
  onLoad(): void {
    this.updateBonus();
  }

  /** Updates the bonus, which comes only with the first purchase. Without it, its space stays empty. */
  updateBonus(): void {
    const bonus = firstPurchaseBonus(this.amount.row);
    this.bonus.visible = !!bonus;
    // The old text and picture may stay, since the chip is already hidden at this point.
    if (!bonus) return;
    this.bonusCount.text = `Bonus +${MyUtils.formatNum2(bonus.count)}`;
    // The bonus can be in another currency than the amount, so its picture follows `bonus.money`
    // and not `gem`.
    this.bonusMoney.frame = GameUtils.getMoneyImg(bonus.money);
  }
}
