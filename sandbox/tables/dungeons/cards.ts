import type { FubenBossRow } from '../../../src/dungeon/tables.ts';
import { monsterStrengthAt } from '../../game/combat/rules.ts';
import type { Dungeon } from './all-dungeons.ts';
import { behaviourOf } from './behaviours.ts';
import { armourFor, HEROIC, ONE_OF_TWO, raidStrength } from './difficulty.ts';
import type { BossResistances } from './moves.ts';
import { type RaidSpot, raidSize } from './raids.ts';

/** Factor for the strength of a raid boss, compared with other monsters of his level. */
const BOSS_FACTOR = 15;
/** Default chances to dodge and to hit critically. */
const DEFAULT_CHANCES = { dodge: 0.05, critical: 0.1 };

const whole = (value: number): string => Math.round(value).toLocaleString('en');
const percent = (value: number): string => `${(100 * value).toFixed(2)}%`;

/** Describes the attributes of a boss in a full raid, in the order of the card. */
function describeBody(name: string, { lv }: Dungeon, raid: RaidSpot): string[] {
  const hardness = raidStrength(raid);
  const { body = {}, twin, heroicHealth = 1 } = behaviourOf({ name });
  const { maxHp, minAttack, maxAttack } = monsterStrengthAt(lv, BOSS_FACTOR);
  const harm = hardness * HEROIC.harm * (twin && !twin.from ? ONE_OF_TWO : 1);
  const keeps = (what: keyof BossResistances) => whole(armourFor(body[what] ?? 0, lv));
  const none = percent(0);
  return [
    whole(maxHp * hardness * HEROIC.health * raidSize(raid) * heroicHealth),
    `${whole(minAttack * harm)}-${whole(maxAttack * harm)}`,
    ...(['armor', 'fire', 'frost', 'arcane', 'nature', 'shadow', 'holy'] as const).map(keeps),
    // Attacks of bosses don't penetrate armour.
    none,
    none,
    whole(0),
    percent(body.hit ?? 0),
    percent(DEFAULT_CHANCES.dodge + (body.dodge ?? 0)),
    percent(DEFAULT_CHANCES.critical + (body.critical ?? 0)),
    none,
    none,
    none,
    none,
    none,
    none,
  ];
}

const line = (name: string, text: string) => `<color=#8A591C>${name}</color>  ${text}`;

/** Describes the attacks of a boss, or of two bosses who fight together, and how players counter them. */
function describeMoves(name: string, isAbyss: boolean): string[] {
  const { moves, twin } = behaviourOf({ name });
  const others = twin ? behaviourOf({ name: twin.figure[0] }).moves : [];
  const lines = [...moves, ...others]
    .filter((move) => isAbyss || !move.isAbyss)
    .flatMap(({ skill, text }) => (text ? line(skill.name.split('!')[0]!, text) : []));
  return twin?.text ? [line('Fate', twin.text), ...lines] : lines;
}

/** Returns the texts for the card of a raid boss. */
export const bossCard = (name: string, place: Dungeon): Pick<FubenBossRow, 'bossBasicAtt' | 'bossSkillsText'> =>
  place.raid
    ? {
        bossBasicAtt: describeBody(name, place, place.raid),
        bossSkillsText: describeMoves(name, place.raid.isAbyss),
      }
    : {};
