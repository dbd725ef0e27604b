import { VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Character } from '../world/beings/characters.ts';

/**
 * Power that a class needs for skills (mana, rage or energy), and how the power changes each second in fights and
 * outside.
 */
interface Resource {
  fighting: number;
  resting: number;
  /** Power that the character gains for a basic attack that hits, and for a hit taken. */
  blow: number;
  wound: number;
}

const MANA: Resource = { fighting: 30, resting: 120, blow: 0, wound: 0 };

const resources: Readonly<Record<number, Resource>> = {
  [VOCATION.WARRIOR]: { fighting: 0, resting: -5, blow: 10, wound: 5 },
  [VOCATION.ROGUE]: { fighting: 10, resting: 10, blow: 0, wound: 0 },
};

const MAX_COMBO_POINTS = 5;

export const resourceOf = ({ role }: Character): Resource => resources[role.vocation] ?? MANA;

export const powerOf = (character: Character): number => character.read(NET_ATT.net_currMp);

/** Adds to the character's power. A negative amount is a price. */
export function addPower(character: Character, amount: number): void {
  const power = Math.min(character.read(NET_ATT.net_maxMp), Math.max(0, powerOf(character) + amount));
  if (power !== powerOf(character)) character.keep({ net_currMp: power });
}

export const comboPointsOf = (character: Character): number => character.read(NET_ATT.net_LinajiDian);

export function setComboPoints(character: Character, points: number): void {
  character.keep({ net_LinajiDian: Math.min(points, MAX_COMBO_POINTS) });
}
