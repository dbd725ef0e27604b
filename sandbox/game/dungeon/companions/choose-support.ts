import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillMotivation } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { buffs } from '../../../tables/buffs.ts';
import { skills } from '../../../tables/skills.ts';
import { forbids, hasBuff } from '../../combat/buffs.ts';
import { Duty } from '../../combat/duty.ts';
import type { Character } from '../../world/beings/characters.ts';
import { distance, healthShare, isBoss, type Scene } from './scene.ts';

/** Share of health below which an ally is healed: by healers, and by other classes that can heal. */
const HEAL_BELOW = { healer: 0.85, others: 0.45 };
/** Additional share of health that allies must have lost before a companion uses a skill that heals several allies. */
const GROUP_HEAL_MARGIN = 0.1;
/** Share of health below which an ally is helped at once, and gets a shield even if no attack is coming. */
const URGENT_BELOW = 0.5;
/** Milliseconds before an attack in which allies get a shield. */
const SHIELD_AHEAD_MS = 2500;

const deedsOf = ({ id }: ChangedSkill) => skills.get(id)!.deeds;
const buffsOf = (row: ChangedSkill) => deedsOf(row).flatMap(([, , id]) => (id ? (buffs.get(id) ?? []) : []));

export const taunts = (row: ChangedSkill): boolean => deedsOf(row).some(([kind]) => kind === 'taunt');
export const interruptsCasts = (row: ChangedSkill): boolean =>
  row.motivation === SkillMotivation.ENEMY && buffsOf(row).some((kind) => forbids(kind, 'YINCHANG'));
const heals = (row: ChangedSkill): boolean => deedsOf(row).some(([kind]) => kind === 'heal');
const shields = (row: ChangedSkill): boolean =>
  row.mainAttrScope === 'T3' && buffsOf(row).some(({ absorbs, harmTaken = 1 }) => absorbs || harmTaken < 1);

/**
 * Returns a skill with which the companion helps an ally instead of attacking. `ready`: the skills that can be used
 * now.
 */
export function chooseSupport(
  self: Character,
  duty: number,
  ready: () => readonly ChangedSkill[],
  scene: Scene,
): { row: ChangedSkill; target: Character } | undefined {
  if (scene.friends.every((one) => healthShare(one) >= HEAL_BELOW.healer)) return undefined;
  const isHealer = duty === Duty.HEALER;
  const own = ready();
  const limit = isHealer ? HEAL_BELOW.healer : HEAL_BELOW.others;
  for (const row of own.filter(shields)) {
    const target = weakest(self, row, scene).find((one) => !buffsOf(row).some((kind) => hasBuff(one, kind.row.id)));
    if (target && (healthShare(target) < URGENT_BELOW || (isStrongAttackComing(scene) && healthShare(target) < 1)))
      return { row, target };
  }
  const spells = own.filter(heals).map((row) => {
    const most = Number(row.mainAttrScopePars[4]?.[0]);
    const hurt = weakest(self, row, scene).filter(
      (one) => healthShare(one) < limit - (most > 1 ? GROUP_HEAL_MARGIN : 0),
    );
    return { row, target: hurt[0], count: Math.min(most, hurt.length), most };
  });
  const [best] = spells
    .filter(({ count, most, target }) => count >= Math.min(most, 2) || (target && healthShare(target) < URGENT_BELOW))
    .sort((one, other) => other.count - one.count);
  return best?.target && { row: best.row, target: best.target };
}

function weakest(self: Character, { mainAttrScopePars }: ChangedSkill, { friends, now }: Scene): Character[] {
  const radius = Number(mainAttrScopePars[2]?.[0]) * ATK_BASE_DISTANCE;
  const here = self.path.positionAt(now);
  const near = friends.filter((one) => distance(here, one.path.positionAt(now)) <= radius);
  return near.toSorted((one, other) => healthShare(one) - healthShare(other));
}

const isStrongAttackComing = ({ dangers, foes, now }: Scene): boolean =>
  dangers.some(({ due }) => due > now && due < now + SHIELD_AHEAD_MS) ||
  foes.some((one) => isBoss(one) && one.interruptibleUntil(now) !== undefined);
