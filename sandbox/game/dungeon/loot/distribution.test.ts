/*
 * Tests that a distribution neither creates nor loses money or pieces, refuses invalid choices
 * without payment, and lets simulated players choose with restraint. Each test makes roles with
 * equal purses, starts a distribution through `begin`, and drives it by hand: `choose` and `live`
 * get made-up times that count from 0, mostly in ticks of 200 ms. The results are then read from
 * purses, bags and the groups' `choices` and `takers`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BodyEquipParts, ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { scoreOf } from '../../../../src/items/model/piece.ts';
import { Random } from '../../../art/draw/random.ts';
import { attributes } from '../../characters/attributes.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { pieceOf } from '../../items/item.ts';
import { Refusal } from '../../server/refusals.ts';
import { Distribution } from './distribution.ts';
import { GREED, NEED } from './group.ts';
import { type Mode, modes } from './modes.ts';
import { makeGroups } from './pieces.ts';

/**
 * The helpers and the mocked `Math.random` draw from this one generator, so an additional draw
 * anywhere shifts all later ones in the test. It is seeded anew before each test, which keeps the
 * tests independent of their order.
 */
let random: Random;
beforeEach(() => {
  random = new Random('loot');
  vi.spyOn(Math, 'random').mockImplementation(() => random.next());
});
afterEach(() => vi.restoreAllMocks());

const LV = 30;
const PURSE = { net_money: 3000, net_gold: 300 };

/**
 * Vocations count up from 1, so the roles of one call differ in class. A second call repeats names
 * and vocations, so compare roles as objects and not by name.
 */
const makeRoles = (count: number): Role[] =>
  Array.from({ length: count }, (_, i) => {
    const role = newRole({ serverId: 's1', name: `Heir ${i}`, race: 1, vocation: 1 + i, lv: LV });
    role.setAttributes(attributes(PURSE));
    return role;
  });

const purseOf = ({ netData }: Role) => [netData.getNumber(NET_ATT.net_money), netData.getNumber(NET_ATT.net_gold)];
const piecesOf = (role: Role) => bagsOf(role).slotsOf(ItemIndex.pteEquipBag).filter(Boolean).length;
const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0);

function begin(name: keyof typeof modes, players: Role[], strangers: Role[] = []) {
  const mode: Mode = modes[name];
  const groups = makeGroups(mode, LV, [...players, ...strangers]);
  return new Distribution(mode, 'boss', groups, { players, strangers }, 0);
}

/** Returns whether the choice was accepted. */
function isAccepted(choose: () => void): boolean {
  try {
    choose();
    return true;
  } catch (error) {
    // Other errors are rethrown, so that a crash in `choose` fails the test instead of passing as
    // a refusal.
    if (error instanceof Refusal) return false;
    throw error;
  }
}

/** Sends everything that clients could send: twice, too late, or nonsense. */
function sendNonsense(distribution: Distribution, role: Role, now: number): void {
  const { index, mode } = distribution;
  const nums = mode.currency ? [10, 10, 100, 1000, 10_000, -100, 0.5] : [NEED, GREED, 7];
  // One choice in five names the group before the current one, as a late message would; for the
  // first group that is -1. The numbers for bids include 10,000, more than a purse holds, a
  // negative one and a fraction.
  const choice = { currIndex: index - Number(!random.below(5)), itemIndex: random.below(4), num: random.pick(nums) };
  for (let taps = 1 + random.below(2); taps; taps--) isAccepted(() => distribution.choose(role, choice, now));
}

test.each(Object.keys(modes) as (keyof typeof modes)[])('%s: no money is created or lost', (name) => {
  for (let round = 0; round < 20; round++) {
    const roles = makeRoles(5);
    const [deserter] = roles as [Role];
    const distribution = begin(name, roles.slice(0, 3), roles.slice(3));
    const { groups, mode } = distribution;
    const leaving = random.below(90_000);
    let spent = 0;
    let given = 0;
    let now = 0;
    while (distribution.live(now)) {
      now += 200;
      if (now > leaving && distribution.has(deserter)) deserter.place = { ...deserter.place, mapId: 'elsewhere' };
      const role = random.pick(roles);
      // One tick in sixty, at 200 ms each, makes at most about one burst of nonsense every 12
      // seconds.
      if (distribution.has(role) && !random.below(60)) sendNonsense(distribution, role, now);
    }
    for (const { items, takers, choices } of groups) {
      expect(new Set(items.map(({ tempId }) => tempId)).size).toBe(items.length);
      given += takers.size;
      // A piece can reach a taker who made no choice. It counts as given, but no price is expected
      // for it.
      for (const [role, row] of takers) if (choices.has(role)) spent += mode.prices[row]!;
    }
    const [money, diamonds] = [0, 1].map((i) => sum(roles.map((role) => purseOf(role)[i]!)));
    // Money may only change hands, so five purses still hold 15,000. Diamonds leave the purses as
    // prices, so the rest plus `spent` must give the initial 1500.
    expect({ money, diamonds: diamonds! + spent, pieces: sum(roles.map(piecesOf)) }).toEqual({
      money: 5 * PURSE.net_money,
      diamonds: 5 * PURSE.net_gold,
      pieces: given,
    });
    // The sums above would also balance if a piece went to the wrong role, so each bag is compared
    // with that role's wins.
    for (const role of roles) expect(piecesOf(role)).toBe(distribution.won.get(role)?.length ?? 0);
  }
});

type Step = readonly [who: number, row: number, num: number];

// Traced for the second row: player 1 bids 10 + 100 + 100 = 210 and keeps 2790; player 0 gets the
// losing 100 back, and both others receive 105. In the third row player 2 pays 100, which gives
// the others 50 each.
test.each<[keyof typeof modes, string, readonly Step[], number, readonly number[]]>([
  ['roll', 'need beats greed', [[0, 0, GREED], [1, 1, NEED], [2, 0, GREED]], 1, [3000, 3000, 3000]], // biome-ignore format: a table
  ['gold', 'bids add up, and the others share them', [[0, 0, 100], [1, 2, 10], [1, 2, 100], [1, 2, 100]], 1, [3105, 2790, 3105]], // biome-ignore format: a table
  ['gold', 'of two equal bids the earlier one wins', [[2, 0, 100], [0, 0, 100]], 2, [3050, 3050, 2900]], // biome-ignore format: a table
])('%s: %s', (name, _, steps, winner, money) => {
  const roles = makeRoles(3);
  const distribution = begin(name, roles);
  // Taken before `live` runs, so that the checks look at the group in which the choices were made.
  const { group } = distribution;
  for (const [who, itemIndex, num] of steps) distribution.choose(roles[who]!, { currIndex: 0, itemIndex, num }, 1000);
  distribution.live(30_000);
  expect([...group.takers.keys()]).toEqual([roles[winner]]);
  expect(roles.map((role) => purseOf(role)[0])).toEqual(money);
});

test.each(['gold', 'roll'] as const)(
  '%s: simulated players who have won a piece leave the next ones to others',
  (name) => {
    const strangers = makeRoles(4);
    const distribution = begin(name, makeRoles(1), strangers);
    for (let now = 0; distribution.live(now); ) now += 200;
    const winners = new Set<Role>();
    for (const { choices, takers } of distribution.groups) {
      // Without any choices the next check would pass while testing nothing.
      expect(choices.size).toBeGreaterThan(0);
      for (const { role, type } of choices.values()) if (type === NEED) expect(winners).not.toContain(role);
      // Winners are added after the check, so a role is only measured against its wins in earlier
      // groups.
      for (const role of takers.keys()) winners.add(role);
    }
  },
);

test('simulated players don’t roll "need" for pieces worse than those they have won', () => {
  const strangers = makeRoles(4);
  for (let boss = 0; boss < 12; boss++) {
    const distribution = begin('roll', makeRoles(1), strangers);
    // Copied before the distribution runs, since pieces won in it land in the same bags. The
    // strangers stay the same for all twelve bosses, so their bags fill up from round to round.
    const owned = new Map(strangers.map((role) => [role, bagsOf(role).slotsOf(ItemIndex.pteEquipBag).map(pieceOf)]));
    for (let now = 0; distribution.live(now); ) now += 200;
    for (const { choices, items } of distribution.groups)
      for (const { role, row, type } of choices.values()) {
        const needed = pieceOf(items[row])!;
        // Two rings can be worn, and two swords.
        const [place = 0, second] = needed.row.place;
        if (type !== NEED || second !== undefined || place <= BodyEquipParts.FUSHOU) continue;
        const alike = owned.get(role)!.filter((own) => own?.row.place[0] === place);
        for (const own of alike) expect(scoreOf(needed)).toBeGreaterThan(scoreOf(own!));
      }
  }
});

test('a higher bid extends the time, a lower one changes nothing', () => {
  const roles = makeRoles(2) as [Role, Role];
  const distribution = begin('gold', roles);
  const bid = (role: Role, num: number, now: number) => {
    distribution.choose(role, { currIndex: 0, itemIndex: 0, num }, now);
    return distribution.group.end;
  };
  // The bid of 10 stays below 100 and leaves the end at 20,000. The next one raises that player's
  // total to 110 and moves the end to 19,500 + 8000 = 27,500.
  const ends = [bid(roles[0], 100, 1000), bid(roles[1], 10, 19_000), bid(roles[1], 100, 19_500)];
  expect(ends).toEqual([20_000, 20_000, 27_500]);
});

test('a bid that no simulated player tops wins at once, unless other real players could still bid', () => {
  const endFor = (players: Role[], strangers: Role[]) => {
    const distribution = begin('gold', players, strangers);
    // The bid is a whole purse, and all purses are equal, so nobody can top it.
    distribution.choose(players[0]!, { currIndex: 0, itemIndex: 0, num: 3000 }, 1000);
    let now = 1000;
    for (; distribution.group.isOpen; now += 200) distribution.live(now);
    return now;
  };
  expect(endFor(makeRoles(1), makeRoles(4))).toBeLessThan(8000);
  // The second real player keeps the group open until its normal end. `live(20_000)` closes it,
  // and the loop adds another 200 before it stops.
  expect(endFor(makeRoles(2), makeRoles(3))).toBe(20_200);
});

test.each<[string, keyof typeof modes, Partial<Record<'currIndex' | 'itemIndex' | 'num', number>>]>([
  ['a group that waits', 'gold', { currIndex: 1 }],
  ['a piece that does not exist', 'gold', { itemIndex: 3 }],
  ['more money than the player has', 'gold', { num: 10_000 }],
  ['a negative bid', 'gold', { num: -100 }],
  ['another piece than before', 'gold', { itemIndex: 1 }],
  ['another roll than before', 'roll', { num: GREED }],
  ['a piece that needs a privilege', 'realm', { itemIndex: 2 }],
])('refused without payment: %s', (what, name, change) => {
  const roles = makeRoles(3) as [Role, Role, Role];
  const distribution = begin(name, roles);
  const choice = { currIndex: 0, itemIndex: 0, num: name === 'gold' ? 10 : NEED };
  // The description steers the test: cases that end in "before" first make a valid choice, which
  // the changed one then contradicts. Keep that ending when renaming them.
  if (what.endsWith('before')) distribution.choose(roles[0], choice, 1000);
  const state = () => [...purseOf(roles[0]), distribution.group.end];
  // Read after the first choice, so that its payment isn't taken for a change.
  const before = state();
  // So late, an accepted higher bid would also move the end, which `state` includes.
  expect(isAccepted(() => distribution.choose(roles[0], { ...choice, ...change }, 19_000))).toBe(false);
  expect(state()).toEqual(before);
});
