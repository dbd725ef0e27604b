/*
 * Finds what the player can buy or earn: products, funds, activity rewards, video ads and sign-in
 * rewards, and turns prices into texts and payment ids. A product leads to its pack through the
 * `goodId` that both rows share, and `RewardUtils` converts the pack's items into rewards. Queries
 * for lists mostly sort by `id` or `index`, with numeric texts compared as numbers.
 */
import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { NET_ATT } from '../../record/net-att';
import { RewardUtils } from '../../reward-utils';
import { services } from '../../services';
import { DataFileName } from '../data-file-name';
import { type GiftRow, giftTable, type RechargeRow, rechargeTable } from '../packs';
import { table } from '../table';
import { findRows, type IdValue, sortRows } from './find-rows';

interface TypeRow {
  id: IdValue;
  type: IdValue;
}

interface AdvertRow {
  index: IdValue;
  /** 0: the video ad is hidden. */
  showType: IdValue;
  /** Lowest and highest level of the character. -1: no highest level. */
  roleLv: readonly IdValue[];
}

interface OverseasPriceRow {
  usPrice: IdValue;
  payId: string;
  payIosId: string;
}

/**
 * Creates a query for one table: the rows of a type, sorted by id. The row type is chosen at each
 * call, not here.
 */
const createTypeQuery =
  (name: DataFileName) =>
  <Row extends TypeRow>(type: IdValue) =>
    sortRows(findRows<Row>(name, 'type', type), 'id');

export const getHuoYueDuByType = createTypeQuery(DataFileName.HuoYueDuData);
export const getHuoYueDuByPeriod = createTypeQuery(DataFileName.ZhanLingData);
export const getJiJinByType = createTypeQuery(DataFileName.fundData);

/**
 * Compares strictly, unlike `findRows`: the type "3" doesn't find a row that stores 3.
 */
export const getHYDInfoByPeriod = <Row extends { type: IdValue }>(type: IdValue) =>
  table<Row>(DataFileName.ZhanLingInfoData)
    .all()
    .find((row) => row.type === type);

/**
 * With `shown` at 0 only products with `showType` 1 are listed. A higher number adds those with 2.
 * Other values are never listed.
 */
export const getRechargeDatas = (goodsType: IdValue, shown = 0) =>
  sortRows(
    findRows<Readonly<RechargeRow>>(DataFileName.RechargeData, 'goodsType', goodsType).filter(
      ({ showType }) => Number(showType) === 1 || (shown > 0 && Number(showType) === 2),
    ),
    'id',
  );

/**
 * Ignores `showType`, unlike `getRechargeDatas`.
 */
export const getYuanjingRechargeDatas = () =>
  sortRows(findRows<Readonly<RechargeRow>>(DataFileName.RechargeData, 'goodsType', 17), 'id');

export const getAdvertDataByRoleLv = <Row extends AdvertRow>(lv: number, all = false) =>
  sortRows(
    table<Row>(DataFileName.advertData)
      .all()
      .filter(({ showType, roleLv: [from, to] }) => {
        // Both limits are inclusive. At level 30, [1, 30] and [20, -1] match, but [1, 29] doesn't.
        const last = Number(to);
        return (all || Number(showType) !== 0) && Number(from) <= lv && (last === -1 || lv <= last);
      }),
    'index',
  );

export function getGiftRewardByRechargeId(rechargeId: IdValue) {
  const recharge = rechargeTable.get(rechargeId);
  // An unknown product gives an empty list, so `getRewardInfo` then receives `undefined`. If
  // several packs share the `goodId`, the last one in the table counts.
  const gifts = recharge ? findRows<GiftRow>(DataFileName.GiftData, 'goodId', recharge.goodId) : [];
  return RewardUtils.getRewardInfo(gifts.at(-1)?.itemId);
}

export const getGiftRewardById = (giftId: IdValue) => RewardUtils.getRewardInfo(giftTable.get(giftId)?.itemId);

/** Sign-in rewards for each day of the player's current round. */
export const getQianDaoDayRewaredByQi = <Row extends { qi: IdValue }>() =>
  findRows<Row>(
    DataFileName.QianDaoDayRewardData,
    'qi',
    GlobalData.playerData.getNetNumber(NET_ATT.net_qiandaolunshu) || 1,
  );

const overseasPrices = table<OverseasPriceRow>(DataFileName.HaiWaiPriceData);
/**
 * Gives an empty text both for a price without a row and for a row without an id.
 */
export const getHaiWaiPayId = (price: IdValue) => overseasPrices.get(price)?.payId || '';
export const getHaiWaiPayIosId = (price: IdValue) => overseasPrices.get(price)?.payIosId || '';

/** Returns the text of a price: in US dollars from the table overseas, otherwise "5 Dollars". */
export function replaceHaiWaiPrice(price: number): string {
  const row = overseasPrices.get(price);
  // A price without a row falls through to the plain text even overseas.
  if (row && services.platform.isHaiwai) return `$${row.usPrice}`;
  if (!row) MyLog.warn('没有找到对应的海外价格配置，price: ', price);
  return `${price} ${price === 1 ? 'Dollar' : 'Dollars'}`;
}
