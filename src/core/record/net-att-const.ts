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

const gain = (key: string, value_type: GainFormat, otherKey?: number): Gain => ({ key, value_type, otherKey });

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
    [NET_ATT.net_maxHp]: gain('hpVal', 1),
    [NET_ATT.net_maxMp]: gain('mpVal', 1),
    [NET_ATT.net_liLiang]: gain('liLiangVal', 1),
    [NET_ATT.net_minJie]: gain('minJieVal', 1),
    [NET_ATT.net_zhiLi]: gain('zhiLiVal', 1),
    [NET_ATT.net_naiLi]: gain('naiLiVal', 1),
    [NET_ATT.net_defense]: gain('defenseVal', 1),
    [NET_ATT.net_minAttack]: gain('minAttackVal', 3),
    [NET_ATT.net_maxAttack]: gain('maxAttackVal', 3, NET_ATT.net_minAttack),
    [NET_ATT.net_attackStren]: gain('attackStrenVal', 1),
    [NET_ATT.net_magicStren]: gain('magicStrenVal', 1),
    [NET_ATT.net_mingZhong]: gain('mingZhongVal', 2),
    [NET_ATT.net_baoJi]: gain('baoJiVal', 2),
    [NET_ATT.net_zhaoJia]: gain('zhaoJiaVal', 2),
    [NET_ATT.net_jingZhun]: gain('jingZhunVal', 2),
    [NET_ATT.net_jiSu]: gain('jiSuVal', 2),
    [NET_ATT.net_shanDuo]: gain('shanDuoVal', 2),
    [NET_ATT.net_quanNeng]: gain('quanNengVal', 2),
    [NET_ATT.net_nuQi]: gain('nuQiVal', 1),
    [NET_ATT.net_renXing]: gain('renXingVal', 2),
    [NET_ATT.net_treatStren]: gain('treatStrenVal', 1),
    [NET_ATT.net_nengLiang]: gain('nengLiangVal', 1),
    [NET_ATT.net_geDangRate]: gain('geDangVal', 2),
    [NET_ATT.net_bingShuangResistanceVal]: gain('bingShuangResistanceVal', 1),
    [NET_ATT.net_huoYanResistanceVal]: gain('huoYanResistanceVal', 1),
    [NET_ATT.net_aoShuResistanceVal]: gain('aoShuResistanceVal', 1),
    [NET_ATT.net_anYingResistanceVal]: gain('anYingResistanceVal', 1),
    [NET_ATT.net_ziRanResistanceVal]: gain('ziRanResistanceVal', 1),
    [NET_ATT.net_shenShengResistanceVal]: gain('shenShengResistanceVal', 1),
  } as Readonly<Record<number, Gain>>,
};
