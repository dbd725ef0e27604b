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
  /** The item that stands for it. Of most, the player's attribute with the same number tells how much he has. */
  id: number | string;
  /** Says what it is and how much there is of it. */
  tip: string;
  /** Where the player gets more of it, and the parameter that this dialog wants. */
  source?: readonly [dialog: DialogName, params?: number];
  /** What the dialog wants in place of that when so much is missing for something. */
  whenShort?: (missing: number) => number;
  /** What is exchanged for it there, one for one. */
  madeFrom?: number;
  /** Something is to be had there for nothing. */
  dots?: readonly RedPoint[];
  /** Never shortened. */
  isWhole?: boolean;
}

/** Each currency by the key under which tips know it. */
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
    // Diamonds are on its first page.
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
  /** What the battle pass pays with lies in the bag. */
  zhanling: { id: 'I0020013', tip: LanguageConst.tips_zhanling },
} as const satisfies Record<string, Currency>;
export type CurrencyKey = keyof typeof currencies;

/** What a bar of money shows, by `OtherMoneyType`. */
export const moneySets: Readonly<Record<number, readonly CurrencyKey[]>> = {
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

const coins: readonly number[] = Object.values(COST_MONEY_TYPE);

/** Gold and diamonds, free and bound. */
export const isCoin = (id: number | string): boolean => coins.includes(Number(id));

/** How much the player has, of money or of an item that something costs. */
export const amountOf = (id: number | string): number =>
  isMoney(Number(id)) ? GameUtils.getOwnerMoney(id) : services.getAllItemCountById(`${id}`);

gameState.set('purse', () =>
  Object.fromEntries(Object.entries(currencies).map(([key, { id }]) => [key, amountOf(id)])),
);

/** The text behind a currency's name; any other text stays as it is. */
export function readContent(content: string): string {
  if (!isCurrency(content)) return content;
  const { tip, id } = currencies[content];
  return StringUtils.formatStr(tip, amountOf(id));
}
