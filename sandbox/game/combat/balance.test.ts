import { afterEach, expect, test, vi } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { Random } from '../../art/draw/random.ts';
import { vocations } from '../../tables/characters.ts';
import '../../tables/gear.ts';
import '../../tables/items.ts';
import '../../tables/monsters.ts';
import { dress } from '../items/outfits.ts';
import '../items/worn.ts';
import type { WildRow } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import type { Role } from '../characters/role.ts';
import { STEP } from '../world/beings/being.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { Adventurer } from './adventurer.ts';
import { killListeners } from './kills.ts';
import { passing } from './rules.ts';

const MINUTES = 20;

afterEach(() => vi.restoreAllMocks());

/** His area skills hit all, as players' do. */
class Reckless extends Adventurer {
  protected override mayHit = () => true;
}

/** Hunts monsters of his level, with what he has had from the beginning. */
function hunt(vocation: number, lv: number, kind = 'sprout', Hunter = Adventurer, dress?: (role: Role) => void) {
  let now = Date.now();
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
  const sum = { kills: 0, deaths: 0, rest: 0, fight: 0 };
  const count = () => sum.kills++;
  killListeners.push(count);
  const end = now + MINUTES * 60_000;
  for (let wasDead = false; now < end; now += STEP) {
    region.step(now);
    if (hunter.isResting) sum.rest += STEP;
    else if ([...region.beings].some((one) => one instanceof Monster && !one.isDead && one.fight.harmBy.has(hunter)))
      sum.fight += STEP;
    if (hunter.isDead && !wasDead) sum.deaths++;
    wasDead = hunter.isDead;
  }
  killListeners.splice(killListeners.indexOf(count), 1);
  return {
    seconds: sum.fight / sum.kills / 1000,
    aMinute: sum.kills / MINUTES,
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

const RARE = 2;
const old = [10, 20, 30, 40, 50, 60].flatMap((lv) => vocations.map((name, i) => [name, lv, i + 1] as const));

test.each(old)('rare gear makes a %s of level %i twice as strong, and half as easy to hurt', (name, lv, vocation) => {
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
  const strengthOf = (role: Role) => {
    const read = (key: number) => role.netData.getNumber(key);
    return {
      attack: read(NET_ATT.net_minAttack) + read(NET_ATT.net_attackStren),
      left: passing(read(NET_ATT.net_defense), lv),
    };
  };
  const role = newRole({ serverId: 's1', name: 'Hunt', race: 1, vocation, lv });
  const before = strengthOf(role);
  // Each piece is another: a few outfits show what they mostly do.
  const outfits = Array.from({ length: 8 }, () => {
    dress(role, lv, RARE);
    return strengthOf(role);
  });
  const mean = (name: keyof typeof before) => outfits.reduce((sum, one) => sum + one[name], 0) / outfits.length;
  expect([mean('attack') / before.attack, mean('left') / before.left]).toEqual([within(1.7, 2.4), within(0.4, 0.6)]);
});

const skilled = cases.filter(([, lv]) => lv === 12);

test.each(skilled)('a %s of level %i lives among wolves, though he strikes at the whole pack', (name, lv, vocation) => {
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
  const { aMinute, deaths } = hunt(vocation, lv, 'wolf', Reckless);
  expect([aMinute, deaths]).toEqual([within(5, 9), 0]);
});

const within = (least: number, most: number) => ({
  asymmetricMatch: (value: number) => value >= least && value <= most,
  toString: () => `${least} to ${most}`,
});
