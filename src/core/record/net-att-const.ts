import { NET_ATT } from './net-att';

/** How a gain is shown: 1 as a number, 2 as a percentage, 3 as one end of the damage range. */
type GainFormat = 1 | 2 | 3;

interface Gain {
  /** Name of the attribute in the tables of items. */
  key: string;
  value_type: GainFormat;
  /** Attribute with the lower end of a range. If both ends grow, one line shows both. */
  otherKey?: number;
}

const createGain = (key: string, value_type: GainFormat, otherKey?: number): Gain => ({ key, value_type, otherKey });

/** Attributes with texts as values. All others are numbers, though the server sends them as texts. */
const textAttributes: ReadonlySet<number> = new Set([
  NET_ATT.net_name,
  NET_ATT.net_guild_id,
  NET_ATT.net_guild_name,
  NET_ATT.net_junxian_id,
]);

export const NetAttConst = {
  AttNotNeed2Str: textAttributes,

  /** Attributes for which the player sees a message when they grow. */
  need_tips_attr: {
    [NET_ATT.net_maxHp]: createGain('hpVal', 1),
    [NET_ATT.net_maxMp]: createGain('mpVal', 1),
    [NET_ATT.net_liLiang]: createGain('liLiangVal', 1),
    [NET_ATT.net_minJie]: createGain('minJieVal', 1),
    [NET_ATT.net_zhiLi]: createGain('zhiLiVal', 1),
    [NET_ATT.net_naiLi]: createGain('naiLiVal', 1),
    [NET_ATT.net_defense]: createGain('defenseVal', 1),
    [NET_ATT.net_minAttack]: createGain('minAttackVal', 3),
    [NET_ATT.net_maxAttack]: createGain('maxAttackVal', 3, NET_ATT.net_minAttack),
    [NET_ATT.net_attackStren]: createGain('attackStrenVal', 1),
    [NET_ATT.net_magicStren]: createGain('magicStrenVal', 1),
    [NET_ATT.net_mingZhong]: createGain('mingZhongVal', 2),
    [NET_ATT.net_baoJi]: createGain('baoJiVal', 2),
    [NET_ATT.net_zhaoJia]: createGain('zhaoJiaVal', 2),
    [NET_ATT.net_jingZhun]: createGain('jingZhunVal', 2),
    [NET_ATT.net_jiSu]: createGain('jiSuVal', 2),
    [NET_ATT.net_shanDuo]: createGain('shanDuoVal', 2),
    [NET_ATT.net_quanNeng]: createGain('quanNengVal', 2),
    [NET_ATT.net_nuQi]: createGain('nuQiVal', 1),
    [NET_ATT.net_renXing]: createGain('renXingVal', 2),
    [NET_ATT.net_treatStren]: createGain('treatStrenVal', 1),
    [NET_ATT.net_nengLiang]: createGain('nengLiangVal', 1),
    [NET_ATT.net_geDangRate]: createGain('geDangVal', 2),
    [NET_ATT.net_bingShuangResistanceVal]: createGain('bingShuangResistanceVal', 1),
    [NET_ATT.net_huoYanResistanceVal]: createGain('huoYanResistanceVal', 1),
    [NET_ATT.net_aoShuResistanceVal]: createGain('aoShuResistanceVal', 1),
    [NET_ATT.net_anYingResistanceVal]: createGain('anYingResistanceVal', 1),
    [NET_ATT.net_ziRanResistanceVal]: createGain('ziRanResistanceVal', 1),
    [NET_ATT.net_shenShengResistanceVal]: createGain('shenShengResistanceVal', 1),
  } as Readonly<Record<number, Gain>>,
};
