import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { attributes } from '../../characters/attributes.ts';
import { ATTACK_INTERVAL_SECONDS } from '../../characters/new-role.ts';
import { racialAttributes } from '../../characters/racial-abilities.ts';
import { Role } from '../../characters/role.ts';
import { batchStrengthChanges, fullStrengthAt } from '../../characters/strength.ts';
import { fillSlots } from '../../combat/skill-sets.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import { talentsOf } from '../../growth/talents.ts';
import { bagsOf } from '../../items/bags.ts';
import { characterData } from '../../login/character-data.ts';

/** Character who fights, with the number of the skill set; -1: the skill set in use. */
export interface Contender {
  role: Role;
  program: number;
  /** Factors for the character's attack and health. */
  might?: { readonly attack: number; readonly health: number };
}

const NO_CHANGE = { attack: 1, health: 1 };

/**
 * Makes a copy of a character for a fight, in full health, so that the original isn't affected. `group`: side of the
 * copy.
 */
export function copyForFight({ role: original, program, might }: Contender, group: number): Role {
  const { index = 0, plans = [] } = characterData.skillSets(original);
  const plan = plans[program < 0 ? index : program];
  const page = talentPageFor(original, plan?.talentIdx);
  const role = new Role(original.record, original.extension);
  batchStrengthChanges(role, () => {
    copyGear(role, original);
    copySkills(role, original, page);
  });
  fillSlots(role, new Map(plan?.skillQuicks?.map(({ index: slot = 0, skillId = '' }) => [slot, skillId])), 0);
  const { net_speed } = racialAttributes(original.race);
  role.setAttributes(
    attributes({
      ...applyFactors(strengthWithPage(original, page), might),
      net_speed,
      net_atkSpeed: ATTACK_INTERVAL_SECONDS,
      net_LinajiDian: 0,
      net_dead: 0,
      net_group: group,
    }),
  );
  return role;
}

/** Returns the talent page of the skill set, or the page in use if the skill set's page is locked. */
function talentPageFor(original: Role, page = 0): number {
  const own = talentsOf(original);
  return page && !own.whyPageIsRefused(page) ? page : own.page;
}

/** Calculates the character's strength as if this talent page were in use. */
function strengthWithPage(original: Role, page: number) {
  const own = talentsOf(original);
  const before = own.page;
  own.page = page;
  const strength = fullStrengthAt(original, original.netData.getNumber(NET_ATT.net_lv));
  own.page = before;
  return strength;
}

function applyFactors(
  strength: ReturnType<typeof fullStrengthAt>,
  { attack, health }: NonNullable<Contender['might']> = NO_CHANGE,
) {
  const { net_minAttack, net_maxAttack, net_attackStren, net_maxHp } = strength;
  const maxHp = Math.round(net_maxHp * health);
  return {
    ...strength,
    net_maxHp: maxHp,
    net_currHp: maxHp,
    net_minAttack: Number(net_minAttack) * attack,
    net_maxAttack: Number(net_maxAttack) * attack,
    net_attackStren: Number(net_attackStren) * attack,
  };
}

function copyGear(role: Role, original: Role): void {
  bagsOf(role).change((draft) => {
    for (const set of [ItemIndex.bodyEquip1, ItemIndex.bodyEquip2]) {
      for (const item of draft.slotsIn(set)) if (item) draft.remove(item);
      for (const [place, item] of bagsOf(original).slotsOf(set).entries()) if (item) draft.put(item, set, place);
    }
  });
}

function copySkills(role: Role, original: Role, page: number): void {
  const talents = characterData.talents(original).talents ?? [];
  talentsOf(role).setLevels(talents.map(({ id = '', lv = 0 }) => [id, lv]));
  talentsOf(role).page = page;
  const [book, known] = [skillbookOf(role), skillbookOf(original)];
  for (const [id, lv] of known.levels) book.levels.set(id, lv);
  for (const id of known.autoOrder) if (!book.find(id)) book.teachSkill(id);
  book.updateSkills();
}
