import { FAKE_ITEM } from '../../src/core/constants/codes';
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { make } from '../../src/engine/make';
import { Column, Row } from '../../src/ui/kit/box';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { BuyCount } from '../../src/ui/offers/buy-count';
import { type Goods, GoodsCard } from '../../src/ui/offers/goods-card';
import { Ladder } from '../../src/ui/offers/ladder';
import { type Pack, PackRow } from '../../src/ui/offers/pack-row';
import { rungsOf } from '../../src/ui/offers/rungs';
import { type DayState, SignCalendar, type SignDay, SignRows } from '../../src/ui/offers/sign-days';
import { SignTrack } from '../../src/ui/offers/sign-track';
import '../bag';
import type { Page } from '../page';

/** So many things, from some place of the list on. */
function things(length: number, from = 0) {
  const all = ConfigManager.getAllData(DataFileName.Item) ?? [];
  return Array.from({ length }, (_, i) => ({ tempId: all[(from + i * 3) % all.length]!.tempId, count: 1 + i * 4 }));
}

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
    { ...pack, id: '2', name: 'For Money', price: '$0.99', formerPrice: '$4.99' },
    { ...pack, id: '3', name: 'For Diamonds', price: '300', formerPrice: '500', money },
    { ...pack, id: '4', name: 'Had Already', price: '$0.99', bought: 3, quota: 'Purchase Limit: 3/3' },
  ];
};

const states: readonly DayState[] = ['claimed', 'missed', 'claimed', 'claimable', 'open', 'open', 'open'];
const makeDays = (count: number): SignDay[] =>
  states.map((state, i) => ({ id: `${i + 1}`, day: i + 1, state, items: things(count, i) }));

const makeLadder = () => {
  const rows = [10, 20, 30, 40].map((conditionPara, i) => ({
    ...{ id: i + 1, conditionPara, box: i % 2 },
    ...{ rewards: things(1, i), superRewards: things(1 + (i % 2), 5 * i) },
  }));
  const list = [
    { it1: 1, it2: 2, it3: 2 },
    { it1: 2, it2: 1, it3: 1 },
  ];
  const ladder = make(Ladder, { style: { height: 560, flexGrow: 0, flexBasis: 'auto' } });
  ladder.show(rungsOf(rows, { count: 27, list }), true, false);
  return ladder;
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
      <Heading text="Days" />
      <SignCalendar days={makeDays(1)} colour="#3F77BD" onSign={tell} />
      <SignRows days={makeDays(2)} onSign={tell} />
      <SignTrack
        count={9}
        sums={[3, 7, 14, 28].map((days, i) => ({
          ...{ id: `${days}`, count: days, item: things(1, i)[0]! },
          state: (['claimed', 'claimable'] as const)[i] ?? 'open',
        }))}
        onClaim={tell}
      />
      <Heading text="Levels" />
      {makeLadder()}
    </Column>
  );
};

export const page: Page = { title: 'Offers', place: 23.5, make: Offers };
