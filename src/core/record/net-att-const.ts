import { NET_ATT } from './net-att';

/** How a gain is shown: 1 as a number, 2 as a percentage, 3 as one end of the damage range. */
type GainFormat = 1 | 2 | 3;

interface AttributeGain {
  /** Name of the attribute in the tables of items. */
  key: string;
  value_type: GainFormat;
  /** Attribute with the lower end of a range. If both ends grow, one line shows both. */
  otherKey?: number;
}

const createAttributeGain = (key: string, value_type: GainFormat, otherKey?: number): AttributeGain => ({
  key,
  value_type,
  otherKey,
});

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
    [NET_ATT.net_maxHp]: createAttributeGain('hpVal', 1),
    [NET_ATT.net_maxMp]: createAttributeGain('mpVal', 1),
    [NET_ATT.net_liLiang]: createAttributeGain('liLiangVal', 1),
    [NET_ATT.net_minJie]: createAttributeGain('minJieVal', 1),
    [NET_ATT.net_zhiLi]: createAttributeGain('zhiLiVal', 1),
    [NET_ATT.net_naiLi]: createAttributeGain('naiLiVal', 1),
    [NET_ATT.net_defense]: createAttributeGain('defenseVal', 1),
    [NET_ATT.net_minAttack]: createAttributeGain('minAttackVal', 3),
    [NET_ATT.net_maxAttack]: createAttributeGain('maxAttackVal', 3, NET_ATT.net_minAttack),
    [NET_ATT.net_attackStren]: createAttributeGain('attackStrenVal', 1),
    [NET_ATT.net_magicStren]: createAttributeGain('magicStrenVal', 1),
    [NET_ATT.net_mingZhong]: createAttributeGain('mingZhongVal', 2),
    [NET_ATT.net_baoJi]: createAttributeGain('baoJiVal', 2),
    [NET_ATT.net_zhaoJia]: createAttributeGain('zhaoJiaVal', 2),
    [NET_ATT.net_jingZhun]: createAttributeGain('jingZhunVal', 2),
    [NET_ATT.net_jiSu]: createAttributeGain('jiSuVal', 2),
    [NET_ATT.net_shanDuo]: createAttributeGain('shanDuoVal', 2),
    [NET_ATT.net_quanNeng]: createAttributeGain('quanNengVal', 2),
    [NET_ATT.net_nuQi]: createAttributeGain('nuQiVal', 1),
    [NET_ATT.net_renXing]: createAttributeGain('renXingVal', 2),
    [NET_ATT.net_treatStren]: createAttributeGain('treatStrenVal', 1),
    [NET_ATT.net_nengLiang]: createAttributeGain('nengLiangVal', 1),
    [NET_ATT.net_geDangRate]: createAttributeGain('geDangVal', 2),
    [NET_ATT.net_bingShuangResistanceVal]: createAttributeGain('bingShuangResistanceVal', 1),
    [NET_ATT.net_huoYanResistanceVal]: createAttributeGain('huoYanResistanceVal', 1),
    [NET_ATT.net_aoShuResistanceVal]: createAttributeGain('aoShuResistanceVal', 1),
    [NET_ATT.net_anYingResistanceVal]: createAttributeGain('anYingResistanceVal', 1),
    [NET_ATT.net_ziRanResistanceVal]: createAttributeGain('ziRanResistanceVal', 1),
    [NET_ATT.net_shenShengResistanceVal]: createAttributeGain('shenShengResistanceVal', 1),
  } as Readonly<Record<number, AttributeGain>>,
};
