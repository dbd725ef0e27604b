/*
 * Checks what buffs do to fighters and what clients are told about them. The first group steps a
 * bare region by hand with a mocked clock, so damage, speed and grudges can be measured over exact
 * spans. The second opens a world and lets guests join it, because it is about the messages that
 * they receive. The last test needs neither and covers calls that must have no effect.
 */
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Attack_Result, SkillStatus, VOCATION } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import '../../tables/monsters.ts';
import type { WildRow } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import { standingPathAt, WORLD_STEP_MS } from '../world/beings/being.ts';
import { Character } from '../world/beings/characters.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { Guest, inPixels, openWorld, pass as passWorld } from '../world/testing/guest.ts';
import { endBuff, giveBuff, hasBuff } from './buffs.ts';
import './wolf.ts';
import { casterOf } from './caster.ts';
import { addPower } from './resources.ts';

const HERE = { x: 20, y: 20 };
const [wild] = tables.get(DataFileName.MonsterData) as readonly [WildRow];

describe('a fight', () => {
  let now = 0;
  let region: Region;
  let wolf: Monster;

  beforeEach(() => {
    now = 1_000_000;
    vi.spyOn(Date, 'now').mockImplementation(() => now);
    // No attack is dodged or critical.
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    region = new Region('nowhere');
    wolf = new Monster({ ...wild, lv: 20 }, { centre: HERE, radius: 1, rest: 1e9 }, region);
    wolf.path = standingPathAt(HERE);
    region.add(wolf);
  });
  afterEach(() => {
    vi.restoreAllMocks();
  });

  const enter = (vocation: number): Character => {
    const character = new Character(newRole({ serverId: 's1', name: 'Test', race: 1, vocation, lv: 20 }), HERE);
    region.add(character);
    addPower(character, 1000);
    return character;
  };
  // Casts at the present time without advancing the clock, so whatever the wolf loses around this
  // call is the immediate damage, apart from anything dealt over time.
  const cast = (caster: Character, id: number, target: { id: string } = wolf) =>
    casterOf(caster).requestCast({ skillId: `${id}001`, targets: [target.id], startSing: SkillStatus.Normal }, now);
  // Moves the clock before each step, so the last step runs at or just after the end of the span.
  const pass = (seconds: number) => {
    for (const end = now + seconds * 1000; now < end; ) {
      now += WORLD_STEP_MS;
      region.step(now);
    }
  };
  const loss = (run: () => void) => {
    const before = wolf.hp;
    run();
    return before - wolf.hp;
  };

  test('a burn does a third of its damage at once and the rest over time; poison has three stacks at most', () => {
    const priest = enter(VOCATION.PRIEST);
    // A disarmed wolf can't bite, so the priest lives through the long waits of this test.
    giveBuff(wolf, 'disarmed', 60);
    const first = loss(() => cast(priest, 30003));
    // A third at once leaves two thirds for the next twelve seconds, hence a ratio of 2.
    expect(loss(() => pass(12)) / first).toBeCloseTo(2, 1);
    expect(hasBuff(wolf, 'dusk_brand')).toBe(false);
    // Each round adds one more dose and measures the same 3.2 seconds. The fourth loses as much as
    // the third, which shows the limit of three stacks.
    const layers = [1, 2, 3, 4].map(() => {
      giveBuff(wolf, 'poisoned', undefined, priest, { power: 60 });
      return loss(() => pass(3.2));
    });
    const [once = 0] = layers;
    expect(layers.map((amount) => Math.round(amount / once))).toEqual([1, 2, 3, 3]);
  });

  // The last number is the part of the usual bite damage that still gets through: 2 / 3 means a
  // third less, 0 means none.
  test.each([
    ['Iron Hide', VOCATION.WARRIOR, 10003, 2 / 3],
    ['Old Oath', VOCATION.PALADIN, 60005, 1 / 2],
    ['Ice Shell', VOCATION.MAGE, 20010, 0],
    ['Feather Ward', VOCATION.PRIEST, 30005, 0],
  ])('%s protects', (_, vocation, skill, part) => {
    const victim = enter(vocation);
    const bite = () => {
      const before = victim.hp;
      // Sets the grudge before each measurement, so that the wolf goes for the victim again even
      // if it has lost interest.
      wolf.fight.grudges.set(victim, 1);
      pass(2.2);
      return before - victim.hp;
    };
    const usual = bite();
    // Restores the health lost in the first measurement, so that the victim can't die in the
    // second one.
    victim.setHealth(victim.maxHp);
    cast(victim, skill, victim);
    expect(usual).toBeGreaterThan(0);
    expect(bite() / usual).toBeCloseTo(part, 1);
  });

  test('a ward absorbs a limited amount of damage', () => {
    const priest = enter(VOCATION.PRIEST);
    giveBuff(wolf, 'disarmed', 60);
    giveBuff(wolf, 'feather_ward', undefined, priest, { power: 100 });
    const results = [1, 2].map(() => {
      pass(8.2);
      return cast(priest, 30003).actors![0]!;
    });
    // The ward of 100 swallows the first hit, which is reported as absorbed with -1 for health. It
    // is used up by the second, which lands as a normal hit.
    expect(results).toMatchObject([{ attackResult: Attack_Result.XISHOU, curHp: -1 }, { attackResult: 0 }]);
  });

  test('a monster that is held neither walks nor attacks, and then continues', () => {
    const rogue = enter(VOCATION.ROGUE);
    rogue.standAt(inPixels({ x: 26, y: 20 }));
    wolf.fight.grudges.set(rogue, 1);
    // Long enough for the wolf to set out towards the rogue six cells away, so the freeze has a
    // walk to stop.
    pass(0.4);
    const heard: number[] = [];
    // A minimal viewer that knows the wolf and records just the ids of the messages pushed to it,
    // in their order.
    const sight = { known: new Set([wolf]), watcher: rogue, shows: () => true, push: (id: number) => heard.push(id) };
    region.views.add(sight as never);
    giveBuff(wolf, 'frozen', 3, rogue);
    const [place, health] = [wolf.path.positionAt(now), rogue.hp];
    // Stays within the three seconds of the freeze, so place and health must be unchanged.
    pass(2.8);
    expect([wolf.path.positionAt(now), rogue.hp]).toEqual([place, health]);
    // Drops what was heard so far: the order matters from the moment when the buff ends.
    heard.length = 0;
    pass(6);
    expect(rogue.hp).toBeLessThan(health);
    // The end of the buff has to arrive before the movement: clients don't move anybody who is held.
    expect(heard.find((id) => id === MsgId.S2C_112 || id === MsgId.S2C_13)).toBe(MsgId.S2C_112);
  });

  test('speed returns to normal when a slowing buff ends', () => {
    const mage = enter(VOCATION.MAGE);
    const calm = wolf.speed;
    cast(mage, 20002);
    // The slow takes 40 percent off whatever the speed is now; once the wolf runs at 160, the same
    // buff gives 96.
    expect(wolf.speed).toBeCloseTo(calm * 0.6);
    pass(1);
    // The wolf runs, as the fight has begun.
    expect(wolf.speed).toBeCloseTo(160 * 0.6);
    pass(4);
    expect(wolf.speed).toBeCloseTo(160);
    // With its enemy dead, the wolf has nobody to fight and goes back to its calm speed.
    mage.setDead(true);
    pass(9);
    expect(wolf.speed).toBeCloseTo(calm);
  });

  test('a wolf attacks its master’s target for a minute, and the kill counts for its master', () => {
    const hunter = enter(VOCATION.HUNTER);
    // Keeps the wild wolf from biting, so the fight can't end early through the hunter's death.
    giveBuff(wolf, 'disarmed', 600);
    cast(hunter, 50005, hunter);
    // The wild wolf, the hunter and the wolf that he has just called.
    expect(region.beings.size).toBe(3);
    pass(2);
    expect(wolf.hp).toBe(wolf.maxHp);
    cast(hunter, 50000);
    // Read after the hunter's own shot, so a further loss comes from what follows, yet the harm
    // must be credited to the hunter alone.
    const { hp } = wolf;
    pass(8);
    expect([wolf.hp < hp, [...wolf.fight.harmBy.keys()]]).toEqual([true, [hunter]]);
    // 2 + 8 + 51 = 61 seconds since the call, just past the minute, so the called wolf is gone.
    pass(51);
    expect(region.beings.size).toBe(2);
  });

  test('enemies forget an invisible player and can’t attack him until he attacks', () => {
    const [rogue, hunter] = [enter(VOCATION.ROGUE), enter(VOCATION.HUNTER)];
    cast(rogue, 40001);
    expect(wolf.fight.grudges.has(rogue)).toBe(true);
    pass(1.2);
    cast(rogue, 40004, rogue);
    pass(1);
    // Going invisible wipes the grudge that the first attack made, and the buff is still running.
    expect([wolf.fight.grudges.has(rogue), hasBuff(rogue, 'ink_step')]).toEqual([false, true]);
    expect(hunter.fight.grudges.size).toBe(0);
    pass(1);
    // Attacking ends the invisibility and brings the grudge back at once, without a step of the
    // region.
    cast(rogue, 40001);
    expect([wolf.fight.grudges.has(rogue), hasBuff(rogue, 'ink_step')]).toEqual([true, false]);
  });
});

describe('players who look on', () => {
  let close: () => Promise<void>;
  beforeAll(async () => {
    close = await openWorld();
  });
  afterAll(() => close());

  // Lists the buff messages about one player as id, type and rounded seconds left; type 0 is a
  // buff that begins or is shown, type 1 one that ends.
  const told = (guest: Guest, about: string) =>
    guest
      .all(MsgId.S2C_112)
      .filter(({ id }) => id === about)
      .flatMap(({ buffs }) => buffs.map(({ tId, type, letfTime }) => [tId, type, Math.round(letfTime / 1000)]));

  test('see the same buffs, also if they come later; an invisible player shows them only that', async () => {
    const ava = await Guest.enter('ava', { x: 18, y: 17 });
    const bram = await Guest.enter('bram', { x: 18, y: 18 });
    await passWorld(0.4, ava, bram);
    await ava.order('buff,frozen,8');
    await passWorld(3, ava, bram);
    const carl = await Guest.enter('two', { x: 18, y: 19 });
    await passWorld(0.4, ava, carl);
    // The first two saw the buff begin with 8 seconds. The third came about three seconds later
    // and is told the 5 that remain.
    expect([told(ava, ava.id), told(bram, ava.id), told(carl, ava.id)]).toEqual([
      [['frozen', 0, 8]],
      [['frozen', 0, 8]],
      [['frozen', 0, 5]],
    ]);
    ava.leave();
    await passWorld(0.4, bram);
    const again = await Guest.enter('ava', { x: 18, y: 17 });
    await passWorld(0.4, again);
    // The buff outlasts leaving and coming back, and its time runs on meanwhile: about 4.2 of the
    // 8 seconds have passed, which leaves 3.8, rounded to 4.
    expect(told(again, ava.id)).toEqual([['frozen', 0, 4]]);
    await passWorld(5, again, bram);
    expect(told(bram, ava.id).at(-1)!.slice(0, 2)).toEqual(['frozen', 1]);
    await again.order('buff,ink_step,8');
    await passWorld(0.2, again, bram);
    // The bearer gets the real buff, while the onlooker gets another id for the same 8 seconds.
    expect([told(again, ava.id).at(-1), told(bram, ava.id).at(-1)]).toEqual([
      ['ink_step', 0, 8],
      ['unseen', 0, 8],
    ]);
    for (const guest of [again, bram, carl]) guest.leave();
  });

  test('a player who is held can’t walk, even if his client says so', async () => {
    const [from, to] = [
      { x: 18, y: 17 },
      { x: 18, y: 20 },
    ].map(inPixels) as [never, never];
    const [ava, bram] = [await Guest.enter('ava', { x: 18, y: 17 }), await Guest.enter('bram', { x: 18, y: 18 })];
    await passWorld(0.4, ava, bram);
    await ava.order('buff,snared,4');
    await ava.walk(from, to);
    await passWorld(1, bram);
    const walks = () => bram.all(MsgId.S2C_13).filter(({ id }) => id === ava.id).length;
    // The walk was ordered during the four seconds of the snare, so the onlooker must not hear of
    // it.
    expect(walks()).toBe(0);
    // Five seconds in total have now passed, so the snare is over and the same walk goes through.
    await passWorld(4, bram);
    await ava.walk(from, to);
    expect(walks()).toBe(1);
    for (const guest of [ava, bram]) guest.leave();
  });
});

test('ending a buff that a monster doesn’t have, or giving an unknown one, changes nothing', () => {
  const region = new Region('nowhere');
  const monster = new Monster(wild, { centre: HERE, radius: 1, rest: 0 }, region);
  region.add(monster);
  endBuff(monster, 'frozen');
  giveBuff(monster, 'nonsense');
  // Neither call may throw or leave an entry behind.
  expect(monster.fight.buffs.size).toBe(0);
});
