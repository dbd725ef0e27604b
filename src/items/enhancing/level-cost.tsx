/*
 * Shows what the next level of a slot costs in stones and gold, or a note once the highest level
 * is reached. The constructor adds both variants, and show decides which parts are visible. It
 * keeps neither slot nor level, so it has to be called again when either changes.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { getCostByLv } from '../../core/tables/queries/gear';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MoneyConsume } from '../../ui/currencies/money-consume';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { ItemConsume } from '../widgets/item-consume';
import { interchangeableItems, isHighestSlotLevel, requiredStones, slotLevelOf } from './slot-levels';

const { muted } = textColor.vellum;

/** Price of the next level of a slot. */
export class LevelCost extends Row {
  readonly itemConsume = make(ItemConsume, { style: {} });
  readonly moneyConsume = make(MoneyConsume, { style: {} });
  private readonly xiaohaoNode = (
    <Row gap={16}>
      <Label color={muted} text="Next level" />
      {[this.itemConsume, this.moneyConsume]}
    </Row>
  );
  private readonly end = <Label look="heavy" color={muted} text="Max Lv Reached!" />;

  constructor(node?: Node) {
    super(node);
    this.justify = 'center';
    this.style = { height: 56 };
    this.append([this.xiaohaoNode, this.end]);
  }

  show(place: number): void {
    const level = slotLevelOf(place);
    // The price is looked up by the level that the slot has now: the row of level 12 pays for the
    // step to 13.
    const row = getCostByLv(level);
    const gold = row?.gold;
    const stones = requiredStones(level, place);
    this.end.visible = isHighestSlotLevel(level, place);
    // With no price row and the highest level not reached, both the price and the note stay
    // hidden.
    this.xiaohaoNode.visible = !!row && !this.end.visible;
    this.moneyConsume.visible = !!gold;
    // A missing price and a price of 0 both hide the gold, and init is then skipped.
    if (gold) this.moneyConsume.init(gold, COST_MONEY_TYPE.MONEY_B);
    this.itemConsume.visible = !!stones;
    if (stones) this.itemConsume.init(stones.id, stones.count, { checkMoreItem: interchangeableItems(stones.id) });
  }
}
