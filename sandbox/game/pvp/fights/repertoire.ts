import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillMotivation } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { type BuffKind, buffs } from '../../../tables/buffs.ts';
import { type Deed, skills } from '../../../tables/skills.ts';
import { canDo, forbids, hasBuff, paceOf } from '../../combat/buffs.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { pointsOf } from '../../combat/resources.ts';
import { distance, health } from '../../dungeon/companions/scene.ts';
import type { Character } from '../../world/beings/characters.ts';

/** What somebody sees of his fight. */
export interface Scene {
  now: number;
  /** Whom he could strike. */
  foes: readonly Fighter[];
  /** All who stand on his side, he as well. */
  friends: readonly Character[];
}

/** Parts of their health: who has less is healed, shielded, or saves himself. */
const HURT = 0.5;
const PRESSED = 0.5;
const DESPERATE = 0.35;
/** Pixels: so near a foe has come to him, and so near he will be in a moment. */
const CLOSE = 170;
const COMING = 330;

const does = ({ id }: ChangedSkill, kind: Deed[0]): boolean => skills.get(id)!.deeds.some(([one]) => one === kind);
const leaves = ({ id }: ChangedSkill): BuffKind[] =>
  skills.get(id)!.deeds.flatMap(([, , buff]) => (buff ? (buffs.get(buff) ?? []) : []));

export const isAttack = (row: ChangedSkill): boolean => row.motivation === SkillMotivation.ENEMY;
/** Whoever it hits can't go on with his cast. */
export const dazes = (row: ChangedSkill): boolean =>
  isAttack(row) && leaves(row).some((kind) => forbids(kind, 'YINCHANG'));

/** It heals, or keeps harm from somebody. */
export const cares = (row: ChangedSkill): boolean =>
  does(row, 'heal') || leaves(row).some(({ absorbs, harmTaken = 1 }) => absorbs || harmTaken < 1);

/** What deeds are worth besides their harm, in percent of the attack: a combo point, and whatever holds or slows a foe. */
const POINT = 70;
const HOLD = 80;
/** What has to rest afterwards is used first. */
const RARE = 1.3;

/** How much an attack does for its time. */
export function worthOf(row: ChangedSkill, self: Character): number {
  const { deeds } = skills.get(row.id)!;
  const ticks = row.interval ? Math.floor(row.castingTime / row.interval) + 1 : 1;
  const sum = deeds.reduce((all, [kind, amount, buff]) => {
    if (kind === 'harm') return all + amount * ticks;
    if (kind === 'finish') return all + amount * pointsOf(self);
    if (kind === 'point') return all + amount * POINT;
    if (kind === 'buff') return all + (buffs.get(buff!)?.burns ? amount : HOLD);
    return all;
  }, 0);
  return (sum * (row.cd ? RARE : 1)) / Math.max(1, row.castingTime / 1000);
}

/** He gets nowhere for now. */
export const isHindered = (one: Fighter): boolean => !canDo(one, 'MOVE') || paceOf(one) < 1;

/** For whom somebody would use what isn't a blow, and whether it is time for it. */
export function patientFor(row: ChangedSkill, self: Character, { now, foes, friends }: Scene): Character | undefined {
  const here = self.way.placeAt(now);
  const nearest = Math.min(...foes.map((one) => distance(here, one.way.placeAt(now))));
  const left = leaves(row);
  const radius = Number(row.mainAttrScopePars[2]?.[0] ?? 0) * ATK_BASE_DISTANCE;
  const reached = friends.filter((one) => one === self || distance(here, one.way.placeAt(now)) <= radius);
  const weakest = reached.reduce((one, other) => (health(other) < health(one) ? other : one), self);
  const hasIt = (one: Character) => left.some(({ row: { id } }) => hasBuff(one, id));
  if (does(row, 'heal')) return health(weakest) < HURT ? weakest : undefined;
  if (does(row, 'call')) return self;
  if (does(row, 'trap')) return nearest < COMING ? self : undefined;
  // It saves him, but he can do nothing meanwhile.
  if (left.some((kind) => forbids(kind, 'SKILL')))
    return health(self) < DESPERATE && nearest < COMING ? self : undefined;
  if (left.some(({ hides }) => hides)) return nearest > CLOSE || health(self) < DESPERATE ? self : undefined;
  if (cares(row)) return health(weakest) < PRESSED && !hasIt(weakest) ? weakest : undefined;
  return nearest < CLOSE && !hasIt(self) ? self : undefined;
}
