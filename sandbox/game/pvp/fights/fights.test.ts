/*
 * Runs whole simulated fights and checks the messages they record, who wins and how long they
 * last. Each fight gets its chance from a seeded replacement of Math.random, so the same name
 * gives the same course. One helper makes the contenders, simulates the fight and decodes the log
 * by message number, and most tests read that decoded list. The copying of a character is checked
 * directly, without a fight.
 */
import '../../../../src/net/schemas.ts';
import { fromBinary } from '@bufbuild/protobuf';
import { afterEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Body } from '../../../../src/net/bodies.ts';
import { MessageProto } from '../../../../src/net/message-proto.ts';
import { Random } from '../../../art/draw/random.ts';
import { vocations } from '../../../tables/characters.ts';
import { pageSkillId } from '../../../tables/page-skills.ts';
import type { Role } from '../../characters/role.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import { talentsOf } from '../../growth/talents.ts';
import { fillTalentPage } from '../../social/talent-pages.ts';
import { copyForFight } from './copy.ts';
import { simulateFight } from './fight.ts';
import { FIGHT_MAP, makeContender } from './testing/contenders.ts';

const { WARRIOR, MAGE, ROGUE, HUNTER, PALADIN, PRIEST } = VOCATION;
/**
 * Message numbers that may occur in a log; the first test fails on any other number.
 */
const TOLD = [11, 13, 14, 16, 17, 21, 24, 31, 46, 111, 112, 113];

afterEach(() => vi.restoreAllMocks());

const seedRandom = (name: string) => vi.spyOn(Math, 'random').mockImplementation(new Random(name).next);

/** Simulates a fight. Each side is a list of classes. */
function fightBetween(name: string, first: readonly number[], second: readonly number[], lv = 60) {
  // Seeding comes before the contenders are made, so chance used in making them is repeatable too.
  seedRandom(name);
  const team = (side: string, line: readonly number[]) =>
    line.map((vocation, i) => ({ role: makeContender(`${side}${i}`, vocation, lv, 1), program: -1 }));
  const { winner, log } = simulateFight(FIGHT_MAP, team('a', first), team('b', second));
  const list = log.list!.map(({ time = 0, number = 0, body }) => ({
    time,
    number,
    said: fromBinary(MessageProto.respProtoMap.get(number)!, body!) as unknown as Record<string, never>,
  }));
  // The type parameter is a mere cast, so the caller must pair the number with the right body
  // name.
  const all = <Name>(number: number) => list.filter((one) => one.number === number).map(({ said }) => said as Name);
  return { winner, length: log.length!, list, all };
}

test('the log shows both sides with their power, and nothing after the end', () => {
  const { list, all, length } = fightBetween('log', [WARRIOR, PRIEST, HUNTER], [PALADIN, MAGE, ROGUE]);
  const [{ players }] = all<Body<'AroundPlayer'>>(16) as [Body<'AroundPlayer'>];
  expect(players.map(({ playerMsg }) => playerMsg!.group)).toEqual([1, 1, 1, 2, 2, 2]);
  expect(players.every(({ playerMsg }) => playerMsg!.currHp === playerMsg!.maxHp)).toBe(true);
  // simulateFight pushes one power message per fighter before the first step, attackers first. The
  // six values below therefore follow the line-up, from the warrior's 0 to the rogue's 100.
  const powers = all<Body<'AttributeChangeResp'>>(11).slice(0, 6);
  expect(powers.map(({ attrs }) => attrs.find(({ key }) => key === `${NET_ATT.net_currMp}`)!.value)).toEqual([
    '0',
    '1000',
    '1000',
    '1000',
    '1000',
    '100',
  ]);
  const times = list.map(({ time }) => time);
  expect(times).toEqual(times.toSorted((one, other) => one - other));
  expect(times.at(-1)).toBeLessThanOrEqual(length);
  expect(list.filter(({ number }) => !TOLD.includes(number))).toEqual([]);
  // Time left in tenths of a second.
  const dazed = all<Body<'BuffResp'>>(112).flatMap(({ buffs }) =>
    buffs.filter(({ tId, type }) => tId === 'dazed' && !type),
  );
  expect(dazed[0]!.letfTime).toBe(10);
});

test('a fight runs on its own clock', () => {
  // Each call seeds anew, so the two runs can differ only through Date.now.
  const outline = (now: number) => {
    vi.spyOn(Date, 'now').mockReturnValue(now);
    return fightBetween('clock', [HUNTER], [WARRIOR]).list.map(({ time, number }) => [time, number]);
  };
  expect(outline(1e12)).toEqual(outline(2e12));
});

test('fighters run, charge, set traps, summon wolves and keep their distance', () => {
  const { all } = fightBetween('company', [HUNTER], [WARRIOR]);
  const runners = new Set(all<Body<'MoveReq'>>(13).map(({ id }) => id));
  expect([...runners]).toEqual(expect.arrayContaining(['a0', 'b0']));
  expect(all(31).length).toBeGreaterThan(0);
  const [wolf] = all<Body<'AroundMonster'>>(46).flatMap(({ list }) => list);
  const casts = all<Body<'ReleaseSkillResp'>>(111);
  const bites = casts.filter(({ id, actors }) => id === wolf!.id && actors.some((one) => one.id === 'b0'));
  expect(bites.length).toBeGreaterThan(0);
  expect(casts.some(({ id, skillId }) => id === 'b0' && skillId.startsWith('10010'))).toBe(true);
});

test('the copy fights with the chosen skill set, and the original character does not change', () => {
  const role = makeContender('ann', MAGE, 60, 1);
  fillTalentPage(role, 3);
  talentsOf(role).switchTo(1);
  const strengthOf = ({ netData }: Role) =>
    [NET_ATT.net_maxHp, NET_ATT.net_minAttack, NET_ATT.net_jiSu].map(netData.getNumber);
  // With the original at 1 health, the check for full health below can't pass by merely copying
  // the current value.
  role.setAttributes([{ key: `${NET_ATT.net_currHp}`, value: '1' }]);
  const before = role.attrs;
  const own = copyForFight({ role, program: -1 }, 1);
  // The second skill set uses the third talent page.
  const other = copyForFight({ role, program: 1 }, 1);
  // The copy's strength is calculated by switching the original's page for a moment, so page 1
  // must be back in use here.
  expect([role.attrs, talentsOf(role).page]).toEqual([before, 1]);
  expect(strengthOf(own)).toEqual(strengthOf(role));
  expect(own.netData.getNumber(NET_ATT.net_currHp)).toBe(role.netData.getNumber(NET_ATT.net_maxHp));
  const knows = (one: Role) => [1, 3].map((page) => !!skillbookOf(one).find(pageSkillId(MAGE, page)));
  expect([knows(own), knows(other)]).toEqual([
    [true, false],
    [false, true],
  ]);
  // Now the original really uses page 3, so its own strength must equal what was calculated for
  // the copy while page 1 was in use.
  talentsOf(role).switchTo(3);
  expect(strengthOf(other)).toEqual(strengthOf(role));
});

test('all classes win about equally often, and fights are neither too short nor too long', () => {
  const sum = vocations.map(() => ({ fights: 0, wins: 0 }));
  const lengths: number[] = [];
  const pairs = vocations.flatMap((_, one) =>
    vocations.flatMap((_, other) => (one < other ? [[one, other] as const] : [])),
  );
  for (const pair of pairs) {
    for (let i = 0; i < 20; i++) {
      // Classes swap sides every other fight, because the attackers win when the shares of health
      // are equal.
      const sides = i % 2 ? pair : ([pair[1], pair[0]] as const);
      seedRandom(`${pair} ${i}`);
      // Example: i = 7 gives level 40, and the last argument is 3 for the attacker and 1 for the
      // defender. That argument always differs between the two sides.
      const [attacker, defender] = sides.map((vocation, side) => ({
        role: makeContender(`${side}`, vocation + 1, [20, 40, 60][i % 3]!, 1 + ((Math.floor(i / 3) + side) % 3)),
        program: -1,
      }));
      const { winner, log } = simulateFight(FIGHT_MAP, [attacker!], [defender!]);
      lengths.push(log.length! / 1000);
      for (const vocation of pair) sum[vocation]!.fights++;
      sum[sides[winner - 1]!]!.wins++;
    }
  }
  // Every class has equally many fights and each fight has one winner, so the shares average one
  // half.
  const parts = sum.map(({ fights, wins }) => wins / fights);
  expect(Math.max(...parts), `${parts}`).toBeLessThanOrEqual(0.65);
  lengths.sort((one, other) => one - other);
  // Takes the 5th and 95th percentiles, so a few extreme fights don't matter; 300 fights would
  // give indexes 15 and 285.
  const [short, long] = [0.05, 0.95].map((part) => lengths[Math.floor(part * lengths.length)]!);
  expect(short).toBeGreaterThan(17);
  expect(long).toBeLessThan(53);
});
