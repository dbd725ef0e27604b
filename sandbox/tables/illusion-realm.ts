import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { Amount, WrittenFloor } from '../../src/team/realm/tables.ts';
import { Random } from '../art/draw/random.ts';
import { wildStrengthOf } from '../game/combat/rules.ts';
import { HEROIC } from './dungeons/hardness.ts';
import { natureOf } from './dungeons/natures.ts';
import { places } from './dungeons/places.ts';
import { MODES, type Mode, realmGrounds } from './illusion-grounds.ts';
import { goods } from './items.ts';
import { COMMON, grounds, LORD, monsterRow, type WildRow } from './monsters.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

/** Of each mode. The first is made for somebody of the first level, the last for the last. */
export const FLOORS = 60;
/** Every so often a boss waits, alone. */
const LANDING = 5;
/** So strong is he there, against his own place. */
const HALF = 0.5;
/** Somebody of the level, in Rare gear, brings down so many common ones before he is tired. */
const CROWD = { health: { 1: 13, 3: 50, 5: 95 }, harm: { 1: 1.5, 3: 8, 5: 13 } } as const;
const MOST = 9;

/** The better the gear of a level is, the more it is worth: so the floors get harder than their levels, up to so many times. */
const GROWTH = { most: 1.65, from: 6, to: 24 };
const growthOn = (number: number): number =>
  1 + (GROWTH.most - 1) * Math.min(1, Math.max(0, (number - GROWTH.from) / (GROWTH.to - GROWTH.from)));

/** Who waits on a floor. */
export interface Floor {
  mode: Mode;
  number: number;
  monsters: readonly WildRow[];
  hasBoss: boolean;
  /** So many times as strong as elsewhere are all there. */
  hardness: number;
  /** Of that each of them has such a part. */
  share: { health: number; harm: number };
}

const wild = [...new Set(grounds.map(({ id }) => id))].map(monsterRow).sort((a, b) => a.lv - b.lv);
/** Two who are one boss fill a floor, and there is only half of a place for them. */
const lords = [...places.values()]
  .filter(({ isHeroic, raid, feastCoins }) => !isHeroic && !raid && !feastCoins)
  .sort((a, b) => a.lv - b.lv)
  .flatMap(({ rooms }) => rooms.flatMap(({ boss }) => (boss ? monsterRow(boss) : [])))
  .filter((row) => !natureOf(row).twin);

/** Two kinds of about that level. */
function kindsFor(number: number, random: Random): readonly [WildRow, WildRow] {
  const near = wild.toSorted((a, b) => Math.abs(a.lv - number) - Math.abs(b.lv - number)).slice(0, 6);
  const first = random.pick(near);
  return [first, random.pick(near.filter((one) => one !== first))];
}

function makeFloor(mode: Mode, number: number): Floor {
  const random = new Random(`realm ${mode} ${number}`);
  if (number % LANDING === 0) {
    const turn = (number / LANDING - 1) / (FLOORS / LANDING - 1);
    const next = lords[Math.round(turn * (lords.length - 1))]!;
    // Guards who ward him are too many for one: somebody else of his place waits there.
    const isWarded = natureOf(next).moves.some(({ calls }) => calls?.wards);
    const lord = mode === 1 && isWarded ? lords.find(({ lv }) => lv === next.lv)! : next;
    // Alone one has to do with all of his moves.
    const hardness = HALF * growthOn(number) ** (mode > 1 ? 1.4 : 0.5);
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
  // More of them from floor to floor, until the next boss.
  const count = Math.min(MOST, (number % LANDING) + mode - 1 + random.below(3));
  const monsters = Array.from({ length: count }, (_, i) => ({ ...(i ? small : large), lv: number, mainType: COMMON }));
  const share = { health: CROWD.health[mode] / count, harm: CROWD.harm[mode] / count };
  return { mode, number, monsters, hasBoss: false, hardness: growthOn(number), share };
}

/** So many things an hour: each floor adds something that can be seen. */
const hourly = (amount: number): number => Math.round(amount * 20) / 20 / 60;

/** What each mirror adds to gold and stones. */
const treasures = { 1: goods.soulEssence, 3: goods.runeFragment, 5: goods.starDust } as const;

/** What a floor brings once, and a minute. */
export const awardsOn = (mode: Mode, number: number): Amount[] =>
  number % LANDING
    ? [[goods.boundGold, 40 * number + 100 * mode]]
    : [
        [goods.boundDiamonds, 10 + number],
        [treasures[mode], 2 + Math.floor(number / 10)],
        [goods.boundGold, 120 * number + 300 * mode],
      ];

export const speedOn = (mode: Mode, number: number): Amount[] =>
  number
    ? [
        [goods.boundGold, hourly(40 + 8 * number)],
        [goods.refineStone, hourly(0.5 + number / 10)],
        [treasures[mode], hourly(0.5 + number / 20)],
      ]
    : [];

export const floors: ReadonlyMap<string, Floor> = new Map(
  MODES.flatMap((mode) =>
    Array.from({ length: FLOORS }, (_, i) => [`${mode}_${i + 1}`, makeFloor(mode, i + 1)] as const),
  ),
);

/** How much more a boss is than others. */
const LORDLY = 15;

/** Health, attack, armour, and how likely it dodges and strikes harder, in percent. */
function attributesOf({ share, hasBoss, mode, hardness }: Floor, row: WildRow): number[] {
  const { maxHp, minAttack, maxAttack } = wildStrengthOf(row.lv, hasBoss ? LORDLY : 1);
  const { health = 1, heroicHealth = 1, body = {} } = natureOf(row);
  const isHeroic = hasBoss && mode > 1;
  const ofParty = isHeroic ? { health: HEROIC.health * mode * heroicHealth, harm: HEROIC.harm } : { health, harm: 1 };
  const times = hasBoss ? ofParty : share;
  const [hp, least, most] = [maxHp * times.health, minAttack * times.harm, maxAttack * times.harm];
  const percents = [body.dodge ?? 0, body.critical ?? 0].map((part, i) => Math.round(100 * part) + (i ? 10 : 5));
  return [...[hp, least, most].map((value) => Math.round(value * hardness)), 0, ...percents];
}

/** Lists hold either texts or numbers. */
const write = (list: readonly Amount[]) => list.map(([item, amount]) => [item, `${amount}`] as const);

addRows<WrittenFloor>(
  DataFileName.HuanjingPassRewardData,
  Array.from(floors, ([id, floor]) => {
    const { mode, number, monsters } = floor;
    return {
      id,
      mapId: realmGrounds.get(mode)!.id,
      monsterArr: monsters.map((row) => row.id),
      monsterScale: monsters.map(({ scale, mainType }) => (mainType === LORD ? 1 : scale)),
      monsterAttr: monsters.map((row) => attributesOf(floor, row)),
      awards: write(awardsOn(mode, number)),
      speed: write(speedOn(mode, number)),
    };
  }),
);

addRule('huanjing', 'The Garden of Mirrors', [
  '<color=#F1FF57>Mirrors</color>',
  'Each of the three mirrors has sixty floors. You enter the first alone, the second with a team of three, the third with five: bring partners. Floor 5 of one mirror unlocks the next.',
  '',
  '<color=#F1FF57>The chest</color>',
  'The chest fills even while you are away: the higher your floors, the faster. You can claim it once in 24 hours.',
]);
