import { COST_MONEY_TYPE, OtherMoneyType } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { isMoney } from '../../core/record/money';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { gameState } from '../../engine/game-state';
import { DialogName } from '../dialogs/dialog-name';
import { type RedPoint, RedPointId } from '../red-dots/red-point-id';

export interface Currency {
  /**
   * Id of the item that stands for the currency. For most currencies, the player's attribute with the same number holds
   * the amount.
   */
  id: number | string;
  /** Text of the tip: says what the currency is and how much of it the player has. */
  tip: string;
  /** Dialog in which the player gets more of the currency, and the parameter with which it opens. */
  source?: readonly [dialog: DialogName, params?: number];
  /**
   * Returns the parameter for the source dialog when the player has too little for a price. `missing`: the lacking
   * amount.
   */
  whenShort?: (missing: number) => number;
  /** Currency that the source dialog exchanges for the row's own currency, one for one. */
  madeFrom?: number;
  /** Red dots that show when the source dialog offers something for free. */
  dots?: readonly RedPoint[];
  /** Amounts are written in full, never shortened to "12.3K". */
  isWhole?: boolean;
}

/** All currencies, by the keys that tips use. */
export const currencies = {
  money: { id: COST_MONEY_TYPE.MONEY, tip: LanguageConst.tips_money },
  bMoney: {
    id: COST_MONEY_TYPE.MONEY_B,
    tip: LanguageConst.tips_bMoney,
    source: [DialogName.DianJinDlg],
    dots: [RedPointId.dianjinFree, RedPointId.dianjinAd],
  },
  gold: {
    id: COST_MONEY_TYPE.GOLD,
    tip: LanguageConst.tips_gold,
    source: [DialogName.RechargeDlg, 1],
    // Opens the first page of the dialog, which sells diamonds.
    whenShort: () => 0,
  },
  bGold: {
    id: COST_MONEY_TYPE.GOLD_B,
    tip: LanguageConst.tips_bGold,
    source: [DialogName.BZuanExchangeDlg],
    whenShort: (missing) => missing,
    madeFrom: COST_MONEY_TYPE.GOLD,
  },
  gongxian: { id: NET_ATT.net_guild_gongxian, tip: LanguageConst.tips_gongxian, isWhole: true },
  jifen: { id: NET_ATT.net_equip_jifen, tip: LanguageConst.tips_jifen1, isWhole: true },
  dijing: { id: NET_ATT.net_dijing, tip: LanguageConst.tips_dijing },
  rongyu: { id: NET_ATT.net_rongyu, tip: LanguageConst.tips_rongyu },
  huan: { id: NET_ATT.net_huanCoin, tip: LanguageConst.tips_huan },
  yqwz: { id: NET_ATT.net_yongqiwenzhang, tip: LanguageConst.tips_yqwz },
  youqing: { id: NET_ATT.net_youqingCoin, tip: LanguageConst.tips_youqing },
  mijing: { id: NET_ATT.net_mijingCoin, tip: LanguageConst.tips_mijing },
  heilong: { id: NET_ATT.net_heilongCoin, tip: LanguageConst.tips_heilong },
  guShen: { id: NET_ATT.net_guShenCoin, tip: LanguageConst.tips_gushen },
  zhengfudian: { id: NET_ATT.net_zhengfuCoin, tip: LanguageConst.tips_zhengfudian },
  zhanchang: { id: NET_ATT.net_zhanchangCoin, tip: LanguageConst.tips_zhanchang },
  /** The battle pass currency is an item in the bag. */
  zhanling: { id: 'I0020013', tip: LanguageConst.tips_zhanling },
} as const satisfies Record<string, Currency>;
export type CurrencyKey = keyof typeof currencies;

/** Currencies that each type of money bar shows, by `OtherMoneyType`. */
export const currenciesByMoneyType: Readonly<Record<number, readonly CurrencyKey[]>> = {
  [OtherMoneyType.jinbi]: ['money', 'bMoney'],
  [OtherMoneyType.zuanshi]: ['gold', 'bGold'],
  [OtherMoneyType.gonghui]: ['gongxian'],
  [OtherMoneyType.jingji]: ['rongyu'],
  [OtherMoneyType.shenmi_tb_1]: ['yqwz'],
  [OtherMoneyType.shenmi_tb_2]: ['heilong'],
  [OtherMoneyType.shenmi_tb_3]: ['guShen'],
  [OtherMoneyType.mijing_tb_1]: ['mijing'],
  [OtherMoneyType.zhanling_tb_1]: ['zhanling'],
  [OtherMoneyType.youqing]: ['youqing'],
  [OtherMoneyType.zhengfudian]: ['zhengfudian'],
  [OtherMoneyType.crossArena]: ['bMoney', 'bGold', 'zhengfudian'],
  [OtherMoneyType.Arena]: ['bMoney', 'bGold', 'rongyu'],
  [OtherMoneyType.zhanchang]: ['zhanchang'],
};

const isCurrency = (key: string): key is CurrencyKey => Object.hasOwn(currencies, key);

const coinIds: readonly number[] = Object.values(COST_MONEY_TYPE);

/** Whether the id stands for gold or diamonds, free or bound. */
export const isCoin = (id: number | string): boolean => coinIds.includes(Number(id));

/** Amount that the player has of a currency, or of an item that serves as a price. */
export const ownedAmount = (id: number | string): number =>
  isMoney(Number(id)) ? GameUtils.getOwnerMoney(id) : services.getAllItemCountById(`${id}`);

gameState.set('purse', () =>
  Object.fromEntries(Object.entries(currencies).map(([key, { id }]) => [key, ownedAmount(id)])),
);

/** Returns the tip text for the key of a currency. Any other text is returned unchanged. */
export function resolveTipText(content: string): string {
  if (!isCurrency(content)) return content;
  const { tip, id } = currencies[content];
  return StringUtils.formatStr(tip, ownedAmount(id));
}
