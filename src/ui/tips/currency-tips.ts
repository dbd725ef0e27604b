/*
 * Turns the content of a tip into the text that is shown. A known currency key gives that
 * currency's text with the player's amount filled in, and other content passes through unchanged.
 * The table holds functions instead of numbers, so an amount is read when `readContent` runs and
 * not when the module loads.
 */
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';

/** The item that the battle pass pays with. */
const ZHANLING_COIN = 'I0020013';

/**
 * Reads `playerData` anew at each call, so the table also works if the data are set or replaced
 * after this module has loaded.
 */
const player = () => GlobalData.playerData;
/**
 * Takes the key now and reads the number later: the outer call only returns a function, which asks
 * the player data when a tip needs the amount.
 */
const attribute = (key: number) => () => player().getNetNumber(key);

/** What a currency is called, and how much of it the player has. */
const currencies: Readonly<Record<string, readonly [text: string, amount: () => number]>> = {
  money: [LanguageConst.tips_money, () => player().money],
  bMoney: [LanguageConst.tips_bMoney, () => player().bindMoney],
  gold: [LanguageConst.tips_gold, () => player().gold],
  bGold: [LanguageConst.tips_bGold, () => player().bindGold],
  gongxian: [LanguageConst.tips_gongxian, attribute(NET_ATT.net_guild_gongxian)],
  jifen: [LanguageConst.tips_jifen1, attribute(NET_ATT.net_equip_jifen)],
  dijing: [LanguageConst.tips_dijing, () => player().dijing],
  rongyu: [LanguageConst.tips_rongyu, () => player().rongyuMoney],
  huan: [LanguageConst.tips_huan, attribute(NET_ATT.net_huanCoin)],
  yqwz: [LanguageConst.tips_yqwz, attribute(NET_ATT.net_yongqiwenzhang)],
  youqing: [LanguageConst.tips_youqing, attribute(NET_ATT.net_youqingCoin)],
  mijing: [LanguageConst.tips_mijing, attribute(NET_ATT.net_mijingCoin)],
  heilong: [LanguageConst.tips_heilong, attribute(NET_ATT.net_heilongCoin)],
  guShen: [LanguageConst.tips_gushen, attribute(NET_ATT.net_guShenCoin)],
  zhengfudian: [LanguageConst.tips_zhengfudian, attribute(NET_ATT.net_zhengfuCoin)],
  zhanchang: [LanguageConst.tips_zhanchang, attribute(NET_ATT.net_zhanchangCoin)],
  zhanling: [LanguageConst.tips_zhanling, () => services.getAllItemCountById(ZHANLING_COIN)],
};

/** The text behind a currency's name; any other text stays as it is. */
export function readContent(content: string): string {
  // Inherited names don't count as currencies: a tip with the text "constructor" would otherwise
  // find a function of `Object.prototype` here and lose its own text.
  const currency = Object.hasOwn(currencies, content) && currencies[content];
  return currency ? StringUtils.formatStr(currency[0], currency[1]()) : content;
}
