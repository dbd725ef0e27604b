import { LanguageConst } from '../texts/language-const';
import { VOCATION } from './codes';
import { qualities, textColor } from './colours';

type ByVocation<T> = Readonly<Record<number, T>>;

/** Icons of the classes. */
export const VocationCommonImg: ByVocation<string> = Object.fromEntries(
  Object.values(VOCATION).map((vocation) => [vocation, `pub_vocation_${vocation}`]),
);

/** Names of skills over other players. */
export const VocationSkillColor: ByVocation<string> = {
  [VOCATION.WARRIOR]: qualities[6].onInk,
  [VOCATION.MAGE]: qualities[3].onInk,
  [VOCATION.PRIEST]: textColor.ink.text,
  [VOCATION.ROGUE]: qualities[4].onInk,
  [VOCATION.HUNTER]: qualities[2].onInk,
  [VOCATION.PALADIN]: qualities[5].onInk,
};

const pages = (vocation: 'warrior' | 'mage' | 'priest' | 'rogue' | 'hunter' | 'paladin') => [
  '',
  LanguageConst[`vocation_talent_${vocation}_1`],
  LanguageConst[`vocation_talent_${vocation}_2`],
  LanguageConst[`vocation_talent_${vocation}_3`],
];

/** Names of a class's talent pages, from 1. */
export const VocationTalentsStr: ByVocation<readonly string[]> = {
  [VOCATION.WARRIOR]: pages('warrior'),
  [VOCATION.MAGE]: pages('mage'),
  [VOCATION.PRIEST]: pages('priest'),
  [VOCATION.ROGUE]: pages('rogue'),
  [VOCATION.HUNTER]: pages('hunter'),
  [VOCATION.PALADIN]: pages('paladin'),
};

const PROTECTION = 0;
const HEALING = 1;
const DAMAGE = 2;

/** What a character does in a group, by class and talent page; before it has chosen one, damage. */
export const TalentsDuty: ByVocation<readonly number[]> = {
  [VOCATION.WARRIOR]: [DAMAGE, DAMAGE, DAMAGE, PROTECTION],
  [VOCATION.MAGE]: [DAMAGE, DAMAGE, DAMAGE, DAMAGE],
  [VOCATION.PRIEST]: [DAMAGE, HEALING, HEALING, DAMAGE],
  [VOCATION.ROGUE]: [DAMAGE, DAMAGE, DAMAGE, DAMAGE],
  [VOCATION.HUNTER]: [DAMAGE, DAMAGE, DAMAGE, DAMAGE],
  [VOCATION.PALADIN]: [DAMAGE, PROTECTION, HEALING, DAMAGE],
};
