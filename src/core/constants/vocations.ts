import { LanguageConst } from '../texts/language-const';
import { VOCATION } from './codes';
import { qualities, textColor } from './colours';

type ByVocation<T> = Readonly<Record<number, T>>;

/** Icons of the classes, by class. */
export const VocationCommonImg: ByVocation<string> = Object.fromEntries(
  Object.values(VOCATION).map((vocation) => [vocation, `pub_vocation_${vocation}`]),
);

/** Colours of skill names above other players, by class. */
export const VocationSkillColor: ByVocation<string> = {
  [VOCATION.WARRIOR]: qualities[6].onInk,
  [VOCATION.MAGE]: qualities[3].onInk,
  [VOCATION.PRIEST]: textColor.ink.text,
  [VOCATION.ROGUE]: qualities[4].onInk,
  [VOCATION.HUNTER]: qualities[2].onInk,
  [VOCATION.PALADIN]: qualities[5].onInk,
};

const talentPageNames = (vocation: 'warrior' | 'mage' | 'priest' | 'rogue' | 'hunter' | 'paladin') => [
  '',
  LanguageConst[`vocation_talent_${vocation}_1`],
  LanguageConst[`vocation_talent_${vocation}_2`],
  LanguageConst[`vocation_talent_${vocation}_3`],
];

/** Names of the talent pages, by class and page from 1. */
export const VocationTalentsStr: ByVocation<readonly string[]> = {
  [VOCATION.WARRIOR]: talentPageNames('warrior'),
  [VOCATION.MAGE]: talentPageNames('mage'),
  [VOCATION.PRIEST]: talentPageNames('priest'),
  [VOCATION.ROGUE]: talentPageNames('rogue'),
  [VOCATION.HUNTER]: talentPageNames('hunter'),
  [VOCATION.PALADIN]: talentPageNames('paladin'),
};

const PROTECTION_DUTY = 0;
const HEALING_DUTY = 1;
const DAMAGE_DUTY = 2;

/** Role of a character in a team, by class and talent page. Index 0 is for characters who haven't chosen a page. */
export const TalentsDuty: ByVocation<readonly number[]> = {
  [VOCATION.WARRIOR]: [DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY, PROTECTION_DUTY],
  [VOCATION.MAGE]: [DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY],
  [VOCATION.PRIEST]: [DAMAGE_DUTY, HEALING_DUTY, HEALING_DUTY, DAMAGE_DUTY],
  [VOCATION.ROGUE]: [DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY],
  [VOCATION.HUNTER]: [DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY, DAMAGE_DUTY],
  [VOCATION.PALADIN]: [DAMAGE_DUTY, PROTECTION_DUTY, HEALING_DUTY, DAMAGE_DUTY],
};
