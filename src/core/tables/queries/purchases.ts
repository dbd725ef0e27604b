import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { NET_ATT } from '../../record/net-att';
import { RewardUtils } from '../../reward-utils';
import { services } from '../../services';
import { DataFileName } from '../data-file-name';
import { type GiftRow, giftTable, type RechargeRow, rechargeTable } from '../packs';
import { table } from '../table';
import { sortBy, type Value, where } from './where';

interface OfType {
  id: Value;
  type: Value;
}

interface Advert {
  index: Value;
  /** 0: hidden. */
  showType: Value;
  /** From, to; −1: without end. */
  roleLv: readonly Value[];
}

interface PriceAbroad {
  usPrice: Value;
  payId: string;
  payIosId: string;
}

const byTypeAndId =
  (name: DataFileName) =>
  <Row extends OfType>(type: Value) =>
    sortBy(where<Row>(name, 'type', type), 'id');

export const getHuoYueDuByType = byTypeAndId(DataFileName.HuoYueDuData);
export const getHuoYueDuByPeriod = byTypeAndId(DataFileName.ZhanLingData);
export const getJiJinByType = byTypeAndId(DataFileName.fundData);

export const getHYDInfoByPeriod = <Row extends { type: Value }>(type: Value) =>
  table<Row>(DataFileName.ZhanLingInfoData)
    .all()
    .find((row) => row.type === type);

export const getRechargeDatas = (goodsType: Value, shown = 0) =>
  sortBy(
    where<Readonly<RechargeRow>>(DataFileName.RechargeData, 'goodsType', goodsType).filter(
      ({ showType }) => Number(showType) === 1 || (shown > 0 && Number(showType) === 2),
    ),
    'id',
  );

export const getYuanjingRechargeDatas = () =>
  sortBy(where<Readonly<RechargeRow>>(DataFileName.RechargeData, 'goodsType', 17), 'id');

export const getAdvertDataByRoleLv = <Row extends Advert>(lv: number, all = false) =>
  sortBy(
    table<Row>(DataFileName.advertData)
      .all()
      .filter(({ showType, roleLv: [from, to] }) => {
        const last = Number(to);
        return (all || Number(showType) !== 0) && Number(from) <= lv && (last === -1 || lv <= last);
      }),
    'index',
  );

export function getGiftRewardByRechargeId(rechargeId: Value) {
  const recharge = rechargeTable.get(rechargeId);
  const gifts = recharge ? where<GiftRow>(DataFileName.GiftData, 'goodId', recharge.goodId) : [];
  return RewardUtils.getRewardInfo(gifts.at(-1)?.itemId);
}

export const getGiftRewardById = (giftId: Value) => RewardUtils.getRewardInfo(giftTable.get(giftId)?.itemId);

/** The days of the player's sign-in round. */
export const getQianDaoDayRewaredByQi = <Row extends { qi: Value }>() =>
  where<Row>(
    DataFileName.QianDaoDayRewardData,
    'qi',
    GlobalData.playerData.getNetNumber(NET_ATT.net_qiandaolunshu) || 1,
  );

const abroad = table<PriceAbroad>(DataFileName.HaiWaiPriceData);
export const getHaiWaiPayId = (price: Value) => abroad.get(price)?.payId || '';
export const getHaiWaiPayIosId = (price: Value) => abroad.get(price)?.payIosId || '';

/** How a price reads. */
export function replaceHaiWaiPrice(price: number): string {
  const row = abroad.get(price);
  if (row && services.platform.isHaiwai) return `$${row.usPrice}`;
  if (!row) MyLog.warn('没有找到对应的海外价格配置，price: ', price);
  return `${price} ${price === 1 ? 'Dollar' : 'Dollars'}`;
}
