import type { ShopRow } from '../../src/commerce/shops/shop-table.ts';
import { OtherMoneyType, SHANGCHENG_TYPE } from '../../src/core/constants/codes.ts';
import { NET_ATT } from '../../src/core/record/net-att.ts';
import { RACE_TOKEN } from '../../src/growth/race/race-token.ts';
import { addArticles } from './articles.ts';
import { goods } from './items.ts';
import { mergeColumns } from './tables.ts';

type Terms = Partial<ShopRow>;
type Article = readonly [itemId: string, itemCount: number, price: number, ...terms: Terms[]];

const { boundGold, boundDiamonds } = goods;
const { SHANGCHENG_NOMAL, SHANGCHENG_GONGHUI } = SHANGCHENG_TYPE;

const perDay = (count: number): Terms => ({ personLimitMaxCount: `${count}`, maxBuyCount: count });
const perWeek = (count: number): Terms => ({ WeekLimitMaxCount: count, maxBuyCount: count });
const once: Terms = { lifeMaxCount: 1, maxBuyCount: 1 };
const serverLimit = (count: number): Terms => ({ serverLimitMaxCount: count });
const fromLevel = (lv: number): Terms => ({ buylv: [SHANGCHENG_NOMAL, lv] });
const fromGuildLevel = (lv: number): Terms => ({ buylv: [SHANGCHENG_GONGHUI, lv] });
const sinceDay = (buyDay: number): Terms => ({ buyDay });
const forBoundDiamonds: Terms = { moneyType: Number(boundDiamonds) };
/** Discounts by guild level. */
const forGuilds: Terms = { discount: ['4:9', '5:8', '6:8', '7:8', '8:8', '9:8', '10:7'] };

/** Today among the days of the server, which is twenty days old when the sandbox starts. */
const TODAY = 21;

const BLUE_CRYSTAL = 'I0030050';
const mount = (number: number) => `I007${number}`;

/** Articles by tab, and the currency of the tab. */
// biome-ignore format: a table, one row to a line
const shelves: readonly (readonly [type: number, money: number | string, articles: readonly Article[]])[] = [
  [OtherMoneyType.jinbi, boundGold, [
    ['I0010001', 5, 150, forGuilds],
    ['I0010011', 5, 300, forGuilds, fromLevel(20)],
    ['I0010012', 5, 500, forGuilds, fromLevel(35)],
    ['I0010013', 5, 800, forGuilds, fromLevel(50)],
    ['I0010002', 5, 150, forGuilds],
    [goods.wayHome, 1, 60, perDay(10)],
    [BLUE_CRYSTAL, 1, 900, perDay(2), sinceDay(TODAY)],
    [goods.enhancementStone, 1, 400, perDay(5)],
    [goods.dungeonTicket, 1, 1500, perWeek(3), fromLevel(20)],
    ['I0020032', 1, 1200, perWeek(5)],
    [mount(1012), 1, 25_000, once],
  ]],
  [OtherMoneyType.zuanshi, NET_ATT.net_gold, [
    ['I0020030', 1, 40, forBoundDiamonds, perDay(5)],
    [goods.refineStone, 10, 90, forBoundDiamonds, perWeek(4), forGuilds],
    [goods.runeTicket, 1, 60, forBoundDiamonds, perWeek(10), fromLevel(25)],
    [goods.broom, 5, 50, forBoundDiamonds, perDay(2), fromLevel(20)],
    [goods.luckyCoin, 1, 50, perWeek(5)],
    [goods.raidTicket, 1, 120, perWeek(2), fromLevel(25)],
    [goods.enhancementStone, 20, 120, forGuilds],
    [goods.soulEssence, 5, 80, serverLimit(500), fromLevel(20)],
    [goods.twistedKey, 1, 60, sinceDay(TODAY + 2)],
    [RACE_TOKEN, 1, 980, perWeek(1), fromLevel(20)],
    [mount(1001), 1, 480, once],
    [mount(1002), 1, 480, once],
  ]],
  [OtherMoneyType.gonghui, NET_ATT.net_guild_gongxian, [
    [goods.enhancementStone, 5, 200, perDay(3)],
    [goods.starDust, 50, 150, perDay(3)],
    [goods.refineStone, 2, 300, perWeek(5), fromGuildLevel(2)],
    [goods.lesson, 5, 250, perWeek(4)],
    [goods.broom, 1, 120, perDay(2)],
    [goods.luckyCoin, 1, 600, perWeek(1), fromGuildLevel(4)],
    [goods.soulEssence, 5, 800, perWeek(2), fromGuildLevel(5)],
    [mount(1011), 1, 12_000, once, fromGuildLevel(6)],
  ]],
  [OtherMoneyType.jingji, NET_ATT.net_rongyu, [
    [goods.healthPotion, 10, 20, perDay(3)],
    [goods.enhancementStone, 5, 60, perWeek(5)],
    [goods.refineStone, 3, 90, perWeek(5)],
    [goods.runeFragment, 20, 80, perWeek(5)],
    [goods.lesson, 5, 50, perWeek(5)],
    [BLUE_CRYSTAL, 2, 100, perWeek(5)],
    [goods.runeTicket, 1, 150, perWeek(3)],
    [mount(1004), 1, 6000, once],
  ]],
  [OtherMoneyType.zhengfudian, NET_ATT.net_zhengfuCoin, [
    [goods.refineStone, 5, 80, perDay(2)],
    [goods.soulEssence, 3, 120, perDay(1)],
    [goods.runeTicket, 1, 100, perDay(1)],
    ['I0030051', 1, 150, perDay(1)],
    [goods.breakthroughStone, 1, 400, perWeek(1)],
    [goods.luckyCoin, 1, 200, perDay(1)],
    ['I0020034', 1, 250, perWeek(2)],
    [mount(1015), 1, 8000, once],
  ]],
  // The quartermaster of the valley
  [OtherMoneyType.zhanchang, NET_ATT.net_zhanchangCoin, [
    [goods.healthPotion, 20, 40, perDay(2)],
    [goods.enhancementStone, 10, 120, perWeek(5)],
    [goods.refineStone, 5, 150, perWeek(5)],
    [goods.runeFragment, 30, 120, perWeek(5)],
    [goods.lesson, 10, 100, perWeek(5)],
    [goods.soulEssence, 5, 250, perWeek(3)],
    [goods.breakthroughStone, 1, 600, perWeek(1)],
    ['I0020035', 1, 900, perWeek(1)],
  ]],
];

addArticles(
  shelves.flatMap(([type, money, articles]) =>
    articles.map(([itemId, itemCount, currPrice, ...terms]) => ({
      shopId: `${type}_${itemId}`,
      itemId,
      itemCount,
      type,
      moneyType: Number(money),
      currPrice,
      isShow: 1,
      ...mergeColumns(terms),
    })),
  ),
);
