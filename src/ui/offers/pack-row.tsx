import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Coin } from '../currencies/coin';
import { Box, Column, Row } from '../kit/box';
import { Button } from '../kit/button';
import { Label } from '../kit/label';
import { RichText } from '../kit/rich-text';
import { Seal } from '../kit/seal';
import { textColor } from '../kit/theme';
import { GiftCells } from '../rewards/gift-cells';
import { type RewardEntry, toItem } from '../rewards/reward-entry';
import '../rewards/skins';
import { uiServices } from '../services';
import { Stamp } from './stamp';
import { StruckPrice } from './struck-price';

/** Items that are sold or given together. */
export interface Pack {
  id: string;
  /** Name of the pack, with markup. */
  name: string;
  items: readonly RewardEntry[];
  /** Price as a text. `undefined`: the pack is free. */
  price?: string;
  /** Earlier price, and a text before it. */
  formerPrice?: string;
  formerText?: string;
  /** Id of the item that stands for the currency of both prices. `undefined`: real money. */
  money?: number | string;
  /** How often the player has taken the pack, and how often that is possible. −1: without limit. */
  bought: number;
  limit: number;
  /** Purchase limit of the pack, as a text with markup. */
  quota: string;
}

const COIN_SIZE = { width: 34, height: 34 };
const SOLD_OUT_ALPHA = 0.5;
const { muted, bad } = textColor.vellum;

/** Row for a pack, with all its items in view. */
export const PackRow = ({ pack, onTake }: { pack: Pack; onTake: (button: Component) => void }) => {
  const { id, name, items, price, formerPrice, formerText, money, bought, limit, quota } = pack;
  const isOver = limit >= 0 && bought >= limit;
  const owned = isOver ? undefined : items.map((entry) => uiServices.ownedNote(toItem(entry).tempId)).find(Boolean);
  const cells = make(GiftCells, { size: 84, wraps: true, items });
  if (isOver) cells.node.alpha = SOLD_OUT_ALPHA;
  return (
    <Column name={`pack${id}`} skin="card" gap={14} style={{ padding: 18, paddingTop: 16, paddingBottom: 24 }}>
      <Row gap={12} style={{ minHeight: 34 }}>
        <Row grow={1}>
          <RichText look="heading" text={name} />
        </Row>
        <RichText look="caption" color={muted} text={quota} />
      </Row>
      <Row justify="space-between" gap={12}>
        {cells}
        <Column align="center" justify="flex-end" gap={5} style={{ minWidth: 160, height: 92 }}>
          {!isOver && formerPrice && (
            <Row gap={4}>
              {formerText && <Label look="small" color={muted} text={formerText} />}
              {money && <Coin money={money} style={COIN_SIZE} />}
              {make(StruckPrice, { text: formerPrice })}
            </Row>
          )}
          {isOver ? (
            <Stamp text={price ? 'Sold out' : 'Claimed'} style={{ marginBottom: 16 }} />
          ) : (
            <Box style={{ flexDirection: 'column', alignSelf: 'stretch' }}>
              <Button name="getGiftBtn" text={price ?? 'Free'} look="primary" size="small" gap={6} onTap={onTake}>
                {price ? money && <Coin money={money} style={COIN_SIZE} /> : <Seal count={0} />}
              </Button>
            </Box>
          )}
        </Column>
      </Row>
      {owned && <Label look="small" color={bad} text={owned} />}
    </Column>
  );
};
