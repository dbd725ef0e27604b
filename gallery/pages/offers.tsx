/*
 * Lays out sample goods, purchase counters and packs, so that their different states can be seen
 * side by side. The two `make…` lists are built anew with each page and handed to cards, which do
 * the drawing. Buying an article and taking a pack both end in `tell`, which shows a message and
 * changes no sample.
 */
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
import { sampleItems } from '../sample-items';

const money = FAKE_ITEM.GOLD;

const makeGoods = (): Goods[] => {
  // The cast to a tuple tells the compiler that the single requested item is there. The six cards
  // share it.
  const [item] = sampleItems(1) as [Goods['item']];
  const one = { item, quality: 3, money, price: 240, status: 'Daily: 2/3 left' } as const;
  // `one` is spread first, so that each card can replace just what sets it apart: a former price,
  // a state, a price of 1e9 or a long name.
  return [
    { ...one, id: '1', name: 'New', isNew: true },
    { ...one, id: '2', name: 'Cheaper', fullPrice: 300 },
    { ...one, id: '3', name: 'Gone', status: 'Purchase limit reached', state: 'soldOut' },
    { ...one, id: '4', name: 'Too Dear', price: 1e9, status: '' },
    { ...one, id: '5', name: 'A Name That Is Far Too Long' },
    { ...one, id: '6', name: 'For Others', status: 'Lv: 60', state: 'closed' },
  ];
};

/** Prices that the player can and can't afford. */
const prices = [60, 1e9];

const makePacks = (): Pack[] => {
  const pack = { items: sampleItems(4), bought: 0, limit: 3, quota: 'Purchase Limit: 0/3 bought' };
  // The first pack names neither price nor money. The third one has `bought` equal to its limit of
  // 3. `quota` is plain text, so it has to be changed together with `bought`.
  return [
    { ...pack, id: '1', name: 'For Nothing' },
    { ...pack, id: '2', name: 'For Diamonds', price: '300', formerPrice: '500', money },
    { ...pack, id: '3', name: 'Had Already', price: '$0.99', bought: 3, quota: 'Purchase Limit: 3/3 bought' },
  ];
};

const tell = () => MsgManager.showText('Yours!');

/**
 * Used directly in `map`, which also passes an index and the array. Both are ignored here. The
 * counter gets its price and its upper limit of 20 through `init` before the panel takes it in.
 */
const makeCount = (price: number) => {
  const count = make(BuyCount, {});
  count.init({ money, price, most: 20 });
  return <Panel>{count}</Panel>;
};

const Offers = () => (
  <Column gap={20}>
    <Heading text="Articles" />
    <Row gap={12} style={{ flexWrap: 'wrap' }}>
      {makeGoods().map((goods) => make(GoodsCard, { goods, onBuy: tell }))}
    </Row>
    {prices.map(makeCount)}
    <Heading text="Packs" />
    {makePacks().map((pack) => (
      <PackRow pack={pack} onTake={tell} />
    ))}
  </Column>
);

export const page: Page = { title: 'Offers', place: 23.5, make: Offers };
