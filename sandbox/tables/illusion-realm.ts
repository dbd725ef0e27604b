import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { Amount, RawFloorRow } from '../../src/team/realm/tables.ts';
import { Random } from '../art/draw/random.ts';
import { monsterStrengthAt } from '../game/combat/rules.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { behaviourOf } from './dungeons/behaviours.ts';
import { HEROIC } from './dungeons/difficulty.ts';
import { MODES, type Mode, realmGrounds } from './illusion-grounds.ts';
import { goods } from './items.ts';
import { COMMON, grounds, LORD, monsterRow, type WildRow } from './monsters.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Number of floors in each mode. Floor 1 is made for characters of level 1, the last floor for the last level. */
export const FLOOR_COUNT = 60;
/** Floors from one boss to the next. Bosses are alone. */
const FLOORS_PER_BOSS = 5;
/** Factor for the strength of a boss, compared with his own dungeon. */
const BOSS_STRENGTH = 0.5;
/**
 * Health and damage of all monsters on a floor together, by mode, in multiples of one monster. Characters of that level
 * in Rare gear can just defeat them.
 */
const GROUP_STRENGTH = { health: { 1: 13, 3: 50, 5: 95 }, harm: { 1: 1.5, 3: 8, 5: 13 } } as const;
const MAX_MONSTERS = 9;

/**
 * Growth of the monsters' strength, as gear of higher levels is worth more: the largest factor, and the floors between
 * which it grows.
 */
const GROWTH = { most: 1.65, from: 6, to: 24 };
const growthOn = (number: number): number =>
  1 + (GROWTH.most - 1) * Math.min(1, Math.max(0, (number - GROWTH.from) / (GROWTH.to - GROWTH.from)));

/** Monsters on a floor. */
export interface Floor {
  mode: Mode;
  number: number;
  monsters: readonly WildRow[];
  hasBoss: boolean;
  /** Factor for the strength of all monsters on the floor. */
  hardness: number;
  /** Part of that strength that each monster has. */
  share: { health: number; harm: number };
}

const wild = [...new Set(grounds.map(({ id }) => id))].map(monsterRow).sort((a, b) => a.lv - b.lv);
/** Bosses who can appear. Two bosses who fight together are left out: there isn't enough room for them. */
const bosses = [...allDungeons.values()]
  .filter(({ isHeroic, raid, feastCoins }) => !isHeroic && !raid && !feastCoins)
  .sort((a, b) => a.lv - b.lv)
  .flatMap(({ rooms }) => rooms.flatMap(({ boss }) => (boss ? monsterRow(boss) : [])))
  .filter((row) => !behaviourOf(row).twin);

/** Returns two kinds of monsters of about a level. */
function kindsFor(number: number, random: Random): readonly [WildRow, WildRow] {
  const near = wild.toSorted((a, b) => Math.abs(a.lv - number) - Math.abs(b.lv - number)).slice(0, 6);
  const first = random.pick(near);
  return [first, random.pick(near.filter((one) => one !== first))];
}

function makeFloor(mode: Mode, number: number): Floor {
  const random = new Random(`realm ${mode} ${number}`);
  if (number % FLOORS_PER_BOSS === 0) {
    const turn = (number / FLOORS_PER_BOSS - 1) / (FLOOR_COUNT / FLOORS_PER_BOSS - 1);
    const next = bosses[Math.round(turn * (bosses.length - 1))]!;
    // A boss who is protected by guards is too hard for a single player: another boss of his dungeon takes his place.
    const isWarded = behaviourOf(next).moves.some(({ calls }) => calls?.wards);
    const lord = mode === 1 && isWarded ? bosses.find(({ lv }) => lv === next.lv)! : next;
    // A single player has to deal with all moves of the boss.
    const hardness = BOSS_STRENGTH * growthOn(number) ** (mode > 1 ? 1.4 : 0.5);
    return {
      mode,
      number,
      monsters: [{ ...lord, lv: number }],
      hasBoss: true,
      hardness,
      share: { health: 1, harm: 1 },
    };
  }
  const [large, small] = kindsFor(number, random);
  // The number of monsters grows from floor to floor, until the next boss.
  const count = Math.min(MAX_MONSTERS, (number % FLOORS_PER_BOSS) + mode - 1 + random.below(3));
  const monsters = Array.from({ length: count }, (_, i) => ({ ...(i ? small : large), lv: number, mainType: COMMON }));
  const share = { health: GROUP_STRENGTH.health[mode] / count, harm: GROUP_STRENGTH.harm[mode] / count };
  return { mode, number, monsters, hasBoss: false, hardness: growthOn(number), share };
}

/** Turns an amount per hour into one per minute. It is rounded so that each floor adds something visible. */
const perMinute = (amount: number): number => Math.round(amount * 20) / 20 / 60;

/** Item that each mirror gives besides gold and stones. */
const treasures = { 1: goods.soulEssence, 3: goods.runeFragment, 5: goods.starDust } as const;

/** Rewards for clearing a floor. `speedOn` returns those for each minute. */
export const awardsOn = (mode: Mode, number: number): Amount[] =>
  number % FLOORS_PER_BOSS
    ? [[goods.boundGold, 40 * number + 100 * mode]]
    : [
        [goods.boundDiamonds, 10 + number],
        [treasures[mode], 2 + Math.floor(number / 10)],
        [goods.boundGold, 120 * number + 300 * mode],
      ];

export const speedOn = (mode: Mode, number: number): Amount[] =>
  number
    ? [
        [goods.boundGold, perMinute(40 + 8 * number)],
        [goods.refineStone, perMinute(0.5 + number / 10)],
        [treasures[mode], perMinute(0.5 + number / 20)],
      ]
    : [];

export const floors: ReadonlyMap<string, Floor> = new Map(
  MODES.flatMap((mode) =>
    Array.from({ length: FLOOR_COUNT }, (_, i) => [`${mode}_${i + 1}`, makeFloor(mode, i + 1)] as const),
  ),
);

/** Factor for the strength of a boss. */
const BOSS_FACTOR = 15;

/**
 * Returns the health, the attack and the armour of a monster, and its chances to dodge and to hit critically in
 * percent.
 */
function attributesOf({ share, hasBoss, mode, hardness }: Floor, row: WildRow): number[] {
  const { maxHp, minAttack, maxAttack } = monsterStrengthAt(row.lv, hasBoss ? BOSS_FACTOR : 1);
  const { health = 1, heroicHealth = 1, body = {} } = behaviourOf(row);
  const isHeroic = hasBoss && mode > 1;
  const ofParty = isHeroic ? { health: HEROIC.health * mode * heroicHealth, harm: HEROIC.harm } : { health, harm: 1 };
  const times = hasBoss ? ofParty : share;
  const [hp, least, most] = [maxHp * times.health, minAttack * times.harm, maxAttack * times.harm];
  const percents = [body.dodge ?? 0, body.critical ?? 0].map((part, i) => Math.round(100 * part) + (i ? 10 : 5));
  return [...[hp, least, most].map((value) => Math.round(value * hardness)), 0, ...percents];
}

/** Turns amounts into texts, as lists in tables hold either texts or numbers. */
const toTexts = (list: readonly Amount[]) => list.map(([item, amount]) => [item, `${amount}`] as const);

addRows<RawFloorRow>(
  DataFileName.HuanjingPassRewardData,
  Array.from(floors, ([id, floor]) => {
    const { mode, number, monsters } = floor;
    return {
      id,
      mapId: realmGrounds.get(mode)!.id,
      monsterArr: monsters.map((row) => row.id),
      monsterScale: monsters.map(({ scale, mainType }) => (mainType === LORD ? 1 : scale)),
      monsterAttr: monsters.map((row) => attributesOf(floor, row)),
      awards: toTexts(awardsOn(mode, number)),
      speed: toTexts(speedOn(mode, number)),
    };
  }),
);

addHelpText('huanjing', 'The Garden of Mirrors', [
  '<color=#F1FF57>Mirrors</color>',
  'Each of the three mirrors has sixty floors. You enter the first alone, the second with a team of three, the third with five: bring partners. Floor 5 of one mirror unlocks the next.',
  '',
  '<color=#F1FF57>The chest</color>',
  'The chest fills even while you are away: the higher your floors, the faster. You can claim it once in 24 hours.',
]);
