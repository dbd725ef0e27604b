import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillMotivation } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { buffs } from '../../../tables/buffs.ts';
import { skills } from '../../../tables/skills.ts';
import { forbids, hasBuff } from '../../combat/buffs.ts';
import { Duty } from '../../combat/duty.ts';
import type { Character } from '../../world/beings/characters.ts';
import { distance, health, isBoss, type Scene } from './scene.ts';

/** The part of his health with which somebody is healed: by whom it is expected, and by whoever else can do it. */
const HURT = { healer: 0.85, others: 0.45 };
/** So much less where one spell is for many. */
const MANY = 0.1;
/** Who has less needs a shield, whatever is coming. */
const WEAK = 0.5;
/** Milliseconds before a great blow. */
const AHEAD = 2500;

const deedsOf = ({ id }: ChangedSkill) => skills.get(id)!.deeds;
const left = (row: ChangedSkill) => deedsOf(row).flatMap(([, , id]) => (id ? (buffs.get(id) ?? []) : []));

export const taunts = (row: ChangedSkill): boolean => deedsOf(row).some(([kind]) => kind === 'taunt');
/** Whoever it hits can't go on with his cast. */
export const dazes = (row: ChangedSkill): boolean =>
  row.motivation === SkillMotivation.ENEMY && left(row).some((kind) => forbids(kind, 'YINCHANG'));
const heals = (row: ChangedSkill): boolean => deedsOf(row).some(([kind]) => kind === 'heal');
const shields = (row: ChangedSkill): boolean =>
  row.mainAttrScope === 'T3' && left(row).some(({ absorbs, harmTaken = 1 }) => absorbs || harmTaken < 1);

/** What somebody does for his friends rather than strike; `ready`: what he could do now. */
export function chooseRemedy(
  self: Character,
  duty: number,
  ready: () => readonly ChangedSkill[],
  scene: Scene,
): { row: ChangedSkill; target: Character } | undefined {
  if (scene.friends.every((one) => health(one) >= HURT.healer)) return undefined;
  const isHealer = duty === Duty.HEALER;
  const own = ready();
  const limit = isHealer ? HURT.healer : HURT.others;
  for (const row of own.filter(shields)) {
    const target = weakest(self, row, scene).find((one) => !left(row).some((kind) => hasBuff(one, kind.row.id)));
    if (target && (health(target) < WEAK || (isGreat(scene) && health(target) < 1))) return { row, target };
  }
  const spells = own.filter(heals).map((row) => {
    const most = Number(row.mainAttrScopePars[4]?.[0]);
    const hurt = weakest(self, row, scene).filter((one) => health(one) < limit - (most > 1 ? MANY : 0));
    return { row, target: hurt[0], count: Math.min(most, hurt.length), most };
  });
  const [best] = spells
    .filter(({ count, most, target }) => count >= Math.min(most, 2) || (target && health(target) < WEAK))
    .sort((one, other) => other.count - one.count);
  return best?.target && { row: best.row, target: best.target };
}

function weakest(self: Character, { mainAttrScopePars }: ChangedSkill, { friends, now }: Scene): Character[] {
  const radius = Number(mainAttrScopePars[2]?.[0]) * ATK_BASE_DISTANCE;
  const here = self.way.placeAt(now);
  const near = friends.filter((one) => distance(here, one.way.placeAt(now)) <= radius);
  return near.toSorted((one, other) => health(one) - health(other));
}

/** Something great is about to come. */
const isGreat = ({ dangers, foes, now }: Scene): boolean =>
  dangers.some(({ due }) => due > now && due < now + AHEAD) ||
  foes.some((one) => isBoss(one) && one.interruptibleUntil(now) !== undefined);
