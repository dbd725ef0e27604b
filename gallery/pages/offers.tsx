import { FAKE_ITEM } from '../../src/core/constants/codes';
import { make } from '../../src/engine/make';
import { Column, Row } from '../../src/ui/kit/box';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { BuyCount } from '../../src/ui/offers/buy-count';
import { type Goods, GoodsCard } from '../../src/ui/offers/goods-card';
import { type Pack, PackRow } from '../../src/ui/offers/pack-row';
import '../bag';
import type { Page } from '../page';
import { things } from '../things';

const money = FAKE_ITEM.GOLD;

const makeGoods = (): Goods[] => {
  const [item] = things(1) as [Goods['item']];
  const one = { item, quality: 3, money, price: 240, status: 'Daily: 2/3' } as const;
  return [
    { ...one, id: '1', name: 'New', isNew: true },
    { ...one, id: '2', name: 'Cheaper', fullPrice: 300, badge: '-20%' },
    { ...one, id: '3', name: 'Gone', status: 'Daily: 0/3', state: 'soldOut' },
  ];
};

const makePacks = (): Pack[] => {
  const pack = { items: things(4), bought: 0, limit: 3, quota: 'Purchase Limit: 0/3' };
  return [
    { ...pack, id: '1', name: 'For Nothing' },
    { ...pack, id: '2', name: 'For Diamonds', price: '300', formerPrice: '500', money },
    { ...pack, id: '3', name: 'Had Already', price: '$0.99', bought: 3, quota: 'Purchase Limit: 3/3' },
  ];
};

const tell = () => MsgManager.showText('Yours!');

const Offers = () => {
  const count = make(BuyCount, {});
  count.init({ money, price: 60, most: 20 });
  return (
    <Column gap={20}>
      <Heading text="Articles" />
      <Row gap={12}>{makeGoods().map((goods) => make(GoodsCard, { goods, onBuy: tell }))}</Row>
      <Panel>{count}</Panel>
      <Heading text="Packs" />
      {makePacks().map((pack) => (
        <PackRow pack={pack} onTake={tell} />
      ))}
    </Column>
  );
};

export const page: Page = { title: 'Offers', place: 23.5, make: Offers };
