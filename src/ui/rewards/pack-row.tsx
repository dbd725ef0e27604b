/*
 * Builds a card for one pack: its name and remaining quota on top, its items and a button below.
 * Whether the quota is used up and whether there is a price decide the text of the button, its
 * seal and whether it can be tapped. The card keeps no state, so a purchase shows only when a new
 * card is made from new data.
 */
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Column, Row } from '../kit/box';
import { Button } from '../kit/button';
import { Label } from '../kit/label';
import { Seal } from '../kit/seal';
import { textColor } from '../kit/theme';
import { MsgManager } from '../messages/msg-manager';
import { GiftCells } from './gift-cells';
import type { RewardEntry } from './reward-entry';
import './skins';

/** Things that are sold or given together. */
export interface Pack {
  id: string;
  name: string;
  items: readonly RewardEntry[];
  /** As it is written; without one it is free. */
  price?: string;
  /** What it cost before. */
  formerPrice?: string;
  bought: number;
  limit: number;
}

const { muted } = textColor.vellum;

/** All that is in it lies open. */
export const PackRow = ({ pack, onTake }: { pack: Pack; onTake: (button: Component) => void }) => {
  const { id, name, items, price, formerPrice, bought, limit } = pack;
  // A pack with a limit of 0 counts as used up from the start.
  const isOver = bought >= limit;
  // A used-up pack says "Sold out" if it has a price and "Claimed" if it was free. Only a free
  // pack that can still be taken carries a seal.
  const button = make(Button, {
    ...{ name: 'getGiftBtn', look: 'primary', size: 'small', active: !isOver, onTap: onTake },
    onRefuse: () => MsgManager.showText('You have had all of these.'),
    text: isOver ? (price ? 'Sold out' : 'Claimed') : (price ?? 'Free'),
    children: !price && !isOver && <Seal count={0} />,
  });
  // With a limit of 3 and 1 bought, the quota reads "2/3".
  return (
    <Column name={`pack${id}`} skin="card" gap={14} style={{ padding: 18, paddingTop: 16, paddingBottom: 24 }}>
      <Row justify="space-between" style={{ height: 34 }}>
        <Label look="heading" text={name} />
        <Label look="caption" color={muted} text={`Quota: ${limit - bought}/${limit}`} />
      </Row>
      <Row justify="space-between">
        {make(GiftCells, { size: 84, items })}
        <Column align="stretch" justify="flex-end" gap={5} style={{ width: 170, height: 92 }}>
          {!isOver && formerPrice && <Label look="small" align="center" color={muted} text={`was ${formerPrice}`} />}
          {button}
        </Column>
      </Row>
    </Column>
  );
};
