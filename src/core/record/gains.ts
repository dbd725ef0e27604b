import { LanguageConst } from '../texts/language-const';
import { NET_ATT } from './net-att';

interface GainText {
  key: number;
  text: string;
  /** Text for the second faction. `undefined`: both read the same. */
  textOfSecond?: string;
}

/** Texts with which the message log reports what the player has gained, in this order. */
export const GAIN_TEXTS: readonly GainText[] = [
  { key: NET_ATT.net_bind_gold, text: LanguageConst.getgold2 },
  { key: NET_ATT.net_gold, text: LanguageConst.getgold1 },
  { key: NET_ATT.net_bind_money, text: LanguageConst.getmoney2 },
  { key: NET_ATT.net_money, text: LanguageConst.getmoney1 },
  { key: NET_ATT.net_rongyu, text: LanguageConst.getrongyu },
  { key: NET_ATT.net_yongqiwenzhang, text: LanguageConst.getyqhz },
  { key: NET_ATT.net_mijingCoin, text: LanguageConst.getmijing },
  { key: NET_ATT.net_heilongCoin, text: LanguageConst.getheilongwenzhang },
  { key: NET_ATT.net_guShenCoin, text: LanguageConst.getgushentxt },
  { key: NET_ATT.net_yuanjing, text: LanguageConst.getYuanjing },
  { key: NET_ATT.net_shengwang_1, text: LanguageConst.getShengwang1, textOfSecond: LanguageConst.getShengwangBl1 },
  { key: NET_ATT.net_shengwang_2, text: LanguageConst.getShengwang2, textOfSecond: LanguageConst.getShengwangBl2 },
  { key: NET_ATT.net_shengwang_3, text: LanguageConst.getShengwang3, textOfSecond: LanguageConst.getShengwangBl3 },
  { key: NET_ATT.net_shengwang_4, text: LanguageConst.getShengwang4, textOfSecond: LanguageConst.getShengwangBl4 },
  { key: NET_ATT.net_shengwang_5, text: LanguageConst.getShengwang5 },
  { key: NET_ATT.net_shengwang_6, text: LanguageConst.getShengwang6 },
  { key: NET_ATT.net_shengwang_7, text: LanguageConst.getShengwang7 },
];
