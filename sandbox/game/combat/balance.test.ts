/*
 * Checks the balance of combat by simulating hunts of 20 minutes and comparing pace, rest, deaths
 * and lost health with allowed ranges. `hunt` runs one character against five monsters on a
 * simulated clock, and `compare` runs it twice to measure what talents or other changes bring.
 * Only the test of rare gear reads the character's values without a hunt. Callers of `hunt` must
 * seed `Math.random` first, as it replaces only the clock.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { SkillChange } from '../../../src/growth/changes.ts';
import { Random } from '../../art/draw/random.ts';
import { vocations } from '../../tables/characters.ts';
import '../../tables/gear.ts';
import '../../tables/items.ts';
import '../../tables/monsters.ts';
import { wearFullSet } from '../items/gear-sets.ts';
import '../items/worn.ts';
import type { TalentRow } from '../../../src/growth/talents/talent-table.ts';
import type { WildRow } from '../../tables/monsters.ts';
import { levelId, skillRow, skills } from '../../tables/skills.ts';
import { tables } from '../../tables/tables.ts';
import { talents } from '../../tables/talents/talents.ts';
import { characterEvents } from '../characters/events.ts';
import { newRole } from '../characters/new-role.ts';
import type { Role } from '../characters/role.ts';
import { talentsOf } from '../growth/talents.ts';
import { WORLD_STEP_MS } from '../world/beings/being.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { Adventurer } from './adventurer.ts';
import { changeSources } from './changes.ts';
import { damageSharePast, LAST_LEVEL } from './rules.ts';
import { skillbookOf } from './skillbook.ts';
import { within } from './testing/within.ts';

const MINUTES = 20;

// Tests and `hunt` leave their replacements of `Math.random` and `Date.now` in place, so they are
// taken back here, even after a failed check.
afterEach(() => vi.restoreAllMocks());

/**
 * Shared by all hunts: the listener is added once, and each hunt sets the count back to 0. This
 * works because a hunt runs to its end without a pause, so two never overlap.
 */
let kills = 0;
characterEvents.killsMonster.add('balance', () => kills++);

/** Hunter whose area skills hit all monsters in reach, as players' skills do. */
class Reckless extends Adventurer {
  /**
   * `bystanders` asks this for each monster in the region. The inherited answer spares those that
   * hold no grudge against the hunter.
   */
  protected override mayHit = () => true;
}

interface HuntOptions {
  /** Model of the monsters that are hunted. */
  kind?: string;
  Hunter?: typeof Adventurer;
  dress?: (role: Role) => void;
  /** Changes to the character's skills by talents and runes. */
  changes?: readonly SkillChange[];
}

/**
 * Simulates a hunt for monsters of the character's level. Without options the character has only what beginners have.
 */
function hunt(
  vocation: number,
  lv: number,
  { kind = 'sprout', Hunter = Adventurer, dress, changes = [] }: HuntOptions = {},
) {
  let now = Date.now();
  // Reads the variable at each call, so the loop below moves the clock for all code. A second hunt
  // in the same test starts at the time when the first ended.
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const region = new Region('nowhere');
  const ground = { centre: { x: 100, y: 100 }, radius: 5, rest: 6000 };
  const wild = (tables.get(DataFileName.MonsterData) as readonly WildRow[]).find(({ resId }) =>
    resId.startsWith(kind),
  )!;
  for (let i = 0; i < 5; i++) region.add(new Monster({ ...wild, lv }, ground, region));
  const role = newRole({ serverId: 's1', name: 'Hunt', race: 1, vocation, lv });
  dress?.(role);
  const hunter = new Hunter(role, ground, region);
  region.add(hunter);
  const all = [{ row: { change: changes } }];
  const learned = () => all;
  // `changeSources` is shared by the whole module graph, so this source must be removed after the
  // hunt, or later hunts would get the same changes. The removal finds it by identity, hence the
  // named function.
  changeSources.push(learned);
  const sum = { deaths: 0, rest: 0, fight: 0, loss: 0 };
  kills = 0;
  const end = now + MINUTES * 60_000;
  for (let wasDead = false; now < end; now += WORLD_STEP_MS) {
    // Health before the step: the difference afterwards is the net loss, which healing in the same
    // step reduces.
    const { hp } = hunter;
    region.step(now);
    // Time goes to rest, to fight or to neither. The walk to an untouched monster counts as
    // neither, as a fight needs a living monster that the hunter has attacked; a missed attack is
    // enough.
    if (hunter.isResting) sum.rest += WORLD_STEP_MS;
    else if ([...region.beings].some((one) => one instanceof Monster && !one.isDead && one.fight.harmBy.has(hunter))) {
      sum.fight += WORLD_STEP_MS;
      sum.loss += hp - hunter.hp;
    }
    // Counts only the change from living to dead, so a body that lies there for many steps is one
    // death.
    if (hunter.isDead && !wasDead) sum.deaths++;
    wasDead = hunter.isDead;
  }
  changeSources.splice(changeSources.indexOf(learned), 1);
  // 600,000 ms of fighting and 120 kills give 5 seconds for each monster and 6 kills a minute.
  // Without kills, the first two values are divided by zero and aren't finite.
  return {
    seconds: sum.fight / kills / 1000,
    /** Share of health that the character loses for each monster. */
    loss: sum.loss / kills / hunter.maxHp,
    aMinute: kills / MINUTES,
    rest: sum.rest / (MINUTES * 60_000),
    deaths: sum.deaths,
  };
}

const cases = vocations.flatMap((name, i) => [1, 6, 12, 20].map((lv) => [name, lv, i + 1] as const));

test.each(cases)('a %s of level %i kills at a good pace, has to rest now and then, and lives', (name, lv, vocation) => {
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
  const { seconds, aMinute, rest, deaths } = hunt(vocation, lv);
  expect([seconds, aMinute, rest]).toEqual([within(3.5, 7.5), within(5, 8), within(0.15, 0.32)]);
  expect(deaths).toBe(0);
});

/** Raises all skills as far as the character's level allows. */
function raiseSkills(role: Role): void {
  const { vocation, lv } = role.record;
  const { levels } = skillbookOf(role);
  // The row of one level tells which character level the next one needs: skill level 2 is checked
  // in the row of level 1. A missing row counts as `LAST_LEVEL`, which ends the search for
  // characters below that level.
  const isOpen = (id: number, level: number) => (skillRow(levelId(id, level - 1))?.roleLv ?? LAST_LEVEL) <= lv;
  for (const skill of skills.values()) {
    if (skill.vocation !== vocation) continue;
    let level = 1;
    while (isOpen(skill.id, level + 1)) level++;
    levels.set(skill.id, level);
  }
}

test.each(cases.filter(([, lv]) => lv === 20))('raised skills make a %s of level %i kill a little faster', (...one) => {
  const [name, lv, vocation] = one;
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
  const { seconds, aMinute, rest, deaths } = hunt(vocation, lv, { dress: raiseSkills });
  expect([seconds, aMinute, rest]).toEqual([within(3.5, 5.5), within(7, 9), within(0.15, 0.32)]);
  expect(deaths).toBe(0);
});

const RARE = 2;
const old = [10, 20, 30, 40, 50, 60].flatMap((lv) => vocations.map((name, i) => [name, lv, i + 1] as const));

test.each(old)(
  'rare gear doubles the attack of a %s of level %i, and halves the damage taken',
  (name, lv, vocation) => {
    vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
    const strengthOf = (role: Role) => {
      const read = (key: number) => role.netData.getNumber(key);
      return {
        attack: read(NET_ATT.net_minAttack) + read(NET_ATT.net_attackStren),
        left: damageSharePast(read(NET_ATT.net_defense), lv),
      };
    };
    const role = newRole({ serverId: 's1', name: 'Hunt', race: 1, vocation, lv });
    // Must be read before the outfits, as they all go onto this same role.
    const before = strengthOf(role);
    // Gear is random: eight outfits give a fair average.
    const outfits = Array.from({ length: 8 }, () => {
      wearFullSet(role, lv, RARE);
      return strengthOf(role);
    });
    const mean = (name: keyof typeof before) => outfits.reduce((sum, one) => sum + one[name], 0) / outfits.length;
    // Both are ratios to the bare character: an attack of 200 after 100 gives 2, and a share of
    // 0.4 after 0.8 gives 0.5. For `left`, lower is better.
    expect([mean('attack') / before.attack, mean('left') / before.left]).toEqual([within(1.7, 2.4), within(0.4, 0.6)]);
  },
);

const skilled = cases.filter(([, lv]) => lv === 12);

test.each(skilled)(
  'a %s of level %i survives a pack of wolves, even if his area skills hit them all',
  (name, lv, vocation) => {
    vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
    const { aMinute, deaths } = hunt(vocation, lv, { kind: 'wolf', Hunter: Reckless });
    expect([aMinute, deaths]).toEqual([within(5, 9), 0]);
  },
);

/**
 * Compares a hunt with and without these options: how much sooner a monster dies, and how much less damage the
 * character takes.
 */
function compare(vocation: number, lv: number, how: HuntOptions): { sooner: number; cheaper: number } {
  const fight = (one?: HuntOptions) => {
    // Seeds again before each hunt, so that both start with the same random numbers and differ by
    // the options rather than by luck.
    vi.spyOn(Math, 'random').mockImplementation(new Random(`${vocation} ${lv}`).next);
    return hunt(vocation, lv, one);
  };
  const [before, after] = [fight(), fight(how)];
  // Falling from 5 to 4 seconds gives 1 - 4 / 5 = 0.2. A change for the worse gives a negative
  // number.
  return { sooner: 1 - after.seconds / before.seconds, cheaper: 1 - after.loss / before.loss };
}

test('a warrior’s talents make him either kill faster or lose less health', () => {
  const fierce: SkillChange[] = [
    ['10001', 'damage', '0.4'],
    ['10001', 'cd', '0.25'],
    ['10000', 'attackSpeed', '0.2'],
  ];
  const { sooner } = compare(VOCATION.WARRIOR, 20, { changes: fierce });
  // Drained health comes back to the attacker with each hit, so it shows in the health lost, not
  // in the pace. That is why the two sets are measured in separate hunts.
  const { cheaper } = compare(VOCATION.WARRIOR, 20, { changes: [['0', 'drain', '0.15']] });
  expect([sooner, cheaper]).toEqual([within(0.2, 0.34), within(0.2, 0.34)]);
});

/**
 * Spends the talent points of a character's level: first on talents that help in auto-battle, beginning with the last
 * talent of the page.
 */
function learnPage(role: Role, page: number): void {
  const own = talentsOf(role);
  const { vocation } = role.record;
  const isHis = (row: TalentRow) => row.vocation === vocation && row.ascription === page;
  // A single change to a skill that isn't automatic is enough to rule a talent out. One without
  // changes passes, as `every` is true for an empty list.
  const helps = ({ change }: TalentRow) => change.every(([id]) => id === '0' || skills.get(Number(id))!.isAutomatic);
  const rows = [...talents.values()].map((levels) => levels.at(-1)!).filter(isHis);
  // The sort keeps the order of equals, so the page's last talent leads its own group. If it
  // doesn't help, all helpful ones still go before it.
  const order = [rows.at(-1)!, ...rows.slice(0, -1)].sort((a, b) => Number(helps(b)) - Number(helps(a)));
  own.switchTo(page);
  for (const { id, maxLv } of order) {
    // Read anew for each talent, as the ones before have used up points. With 3 left and a `maxLv`
    // of 5 the talent gets level 3.
    const left = own.points - own.spentOn(page);
    if (left) own.setLevel(id, Math.min(maxLv, left));
  }
}

const everyPage = vocations.flatMap((name, i) => [1, 2, 3].map((page) => [name, page, i + 1] as const));

test.each(everyPage)('a %s with talent page %i kills faster, or loses less health', (_name, page, vocation) => {
  const { sooner, cheaper } = compare(vocation, 60, { dress: (role) => learnPage(role, page) });
  // Only the better of the two values counts, so a page may serve attack or defence alone. The
  // upper bound also fails a page that is too strong.
  expect(Math.max(sooner, cheaper)).toEqual(within(0.17, 0.4));
});
