import type { FubenBossRow } from '../../../src/dungeon/tables.ts';
import { wildStrengthOf } from '../../game/combat/rules.ts';
import { armourFor, HEROIC, hardnessOf, ONE_OF_TWO } from './hardness.ts';
import type { Body } from './moves.ts';
import { natureOf } from './natures.ts';
import type { Place } from './places.ts';
import { headsIn, type RaidSpot } from './raids.ts';

/** By how much the boss of a raid is more than others of his level. */
const LORD = 15;
/** Everybody stumbles now and then, and is lucky now and then. */
const LUCK = { dodge: 0.05, critical: 0.1 };

const whole = (value: number): string => Math.round(value).toLocaleString('en');
const percent = (value: number): string => `${(100 * value).toFixed(2)}%`;

/** His numbers when all have come, in the order of the card. */
function describeBody(name: string, { lv }: Place, raid: RaidSpot): string[] {
  const hardness = hardnessOf(raid);
  const { body = {}, twin, heroicHealth = 1 } = natureOf({ name });
  const { maxHp, minAttack, maxAttack } = wildStrengthOf(lv, LORD);
  const harm = hardness * HEROIC.harm * (twin && !twin.from ? ONE_OF_TWO : 1);
  const keeps = (what: keyof Body) => whole(armourFor(body[what] ?? 0, lv));
  const none = percent(0);
  return [
    whole(maxHp * hardness * HEROIC.health * headsIn(raid) * heroicHealth),
    `${whole(minAttack * harm)}-${whole(maxAttack * harm)}`,
    ...(['armor', 'fire', 'frost', 'arcane', 'nature', 'shadow', 'holy'] as const).map(keeps),
    // Nothing of his gets past armour.
    none,
    none,
    whole(0),
    percent(body.hit ?? 0),
    percent(LUCK.dodge + (body.dodge ?? 0)),
    percent(LUCK.critical + (body.critical ?? 0)),
    none,
    none,
    none,
    none,
    none,
    none,
  ];
}

const line = (name: string, text: string) => `<color=#8A591C>${name}</color>  ${text}`;

/** What he does, and what helps: for each of his moves, or for those of two. */
function describeMoves(name: string, isAbyss: boolean): string[] {
  const { moves, twin } = natureOf({ name });
  const others = twin ? natureOf({ name: twin.figure[0] }).moves : [];
  const lines = [...moves, ...others]
    .filter((move) => isAbyss || !move.isAbyss)
    .flatMap(({ skill, text }) => (text ? line(skill.name.split('!')[0]!, text) : []));
  return twin?.text ? [line('Fate', twin.text), ...lines] : lines;
}

/** What the card of a raid's boss tells of him. */
export const cardOf = (name: string, place: Place): Pick<FubenBossRow, 'bossBasicAtt' | 'bossSkillsText'> =>
  place.raid
    ? {
        bossBasicAtt: describeBody(name, place, place.raid),
        bossSkillsText: describeMoves(name, place.raid.isAbyss),
      }
    : {};
