/*
 * Drives the forging requests as a client would, through one logged-in guest, and checks the
 * effects on the role held by the server. The builders further down turn a piece into a request
 * tuple, which is then sent either for its bare code or with success demanded. The bags are
 * cleared and refilled before each test, while world, guest and role are shared. Pieces held in
 * local variables are snapshots from before the requests; the present state has to be looked up
 * again.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { temperStones } from '../../../tables/forging-materials.ts';
import { GearQuality, gearId } from '../../../tables/gear.ts';
import { gearKindByName } from '../../../tables/gear-kinds.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { accounts } from '../../login/accounts.ts';
import { Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { bagsOf } from '../bags.ts';
import { type Item, makeItem } from '../item.ts';
import { giveForgingMaterials } from './gm-commands.ts';
import { materialsSpentOn } from './prices.ts';

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank } = ItemIndex;
const { RARE, EPIC, LEGEND } = GearQuality;
/**
 * Values of the type field, shared by refining and reforging: one rolls new stats, the other keeps
 * the last roll.
 */
const [ROLL, SAVE] = [0, 1];
const RED = 5;
const GONE = 10850;
const [TOO_FEW, POOR] = [10852, 10854];
/**
 * The codes are written out instead of imported, so renumbering a refusal makes these tests fail.
 */
const [UNFIT, HIGHEST, NOTHING_ROLLED, WRONG_LOCKS, ALL_LOCKED, NOT_REFINED, UNLIKE] = [
  10900, 10901, 10902, 10904, 10905, 10906, 10907,
];

let close: () => Promise<void>;
let guest: Guest;
let role: Role;
beforeAll(async () => {
  close = await openWorld();
  guest = await Guest.connect();
  await guest.logIn('smith');
  await guest.ask(MsgId.C2S_23);
  await pass(0.2, guest);
  // Read last, because the assertions presume that login and entry are complete.
  role = accounts.get('smith')!.player!.role;
});
afterAll(() => close());
/** Gives the character materials, money and worn gear. */
beforeEach(() =>
  bagsOf(role).change((draft) => {
    // Only these two bags are cleared before the refill; storage and bank keep what a test has put
    // there.
    for (const bag of [pteEquipBag, pBag]) for (const item of draft.slotsIn(bag)) if (item) draft.remove(item);
    giveForgingMaterials(draft, role);
  }),
);

type Request<N extends RequestId = RequestId> = readonly [id: N, body: RequestBody<N>];

/**
 * Gives the code without judging it, for steps that are meant to be refused; ask below insists on
 * 0.
 */
const codeOf = async ([id, body]: Request): Promise<number> => (await guest.ask(id, body)).code;
async function ask<N extends RequestId>(id: N, body: RequestBody<N>): Promise<AnswerBody<N>> {
  const { code, body: answer } = await guest.ask(id, body);
  expect(code).toBe(0);
  // The round trip through JSON leaves plain objects without the $typeName marks, so toEqual
  // compares nothing but data. An empty answer becomes an empty object.
  return JSON.parse(JSON.stringify(answer ?? {}, (key, value) => (key === '$typeName' ? undefined : value)));
}

const read = (key: number): number => role.netData.getNumber(key);
/**
 * Follows a piece by uuid wherever a request may have moved it, and returns its present state,
 * unlike the object the caller holds.
 */
const find = ({ uuid }: Item): Item =>
  [pteEquipBag, bodyEquip1, bodyEquip2, storage, bank]
    .flatMap((one) => bagsOf(role).slotsOf(one))
    .find((item) => item?.uuid === uuid)!;

/** Adds a new piece of the given kind to the character's bag. */
function own(kind: string, set: number = bodyEquip1, more: Partial<Item> = {}, quality: number = EPIC): Item {
  // The extra fields come last, so a case can override the item level of 60, while the gear id
  // keeps level 60.
  const item = makeItem(gearId({ set, lv: 60, quality, kind: gearKindByName(kind) }), 1, { itemLv: 60, ...more });
  bagsOf(role).change((draft) => draft.add(item));
  // Returns the piece as it lies in the bag, because several requests send its currIndexX.
  return find(item);
}

/** All items and money of the character as a text, to compare before and after. */
const describeWealth = () =>
  JSON.stringify([
    Array.from({ length: ItemIndex.Max }, (_, one) => bagsOf(role).slotsOf(one)),
    read(NET_ATT.net_bind_money),
  ]);

const { refineStone, luckyCoin, soulEssence, breakthroughStone, abyssShard } = goods;
const materials = [refineStone, luckyCoin, soulEssence, breakthroughStone, abyssShard, ...Object.values(temperStones)];

/** Materials and money that `act` has cost. */
async function pricesOf(act: () => Promise<unknown>): Promise<Readonly<Record<string, number>>> {
  const count = (): Record<string, number> => ({
    gold: read(NET_ATT.net_bind_money),
    ...Object.fromEntries(materials.map((id) => [id, bagsOf(role).count(id)])),
  });
  const before = count();
  await act();
  const after = count();
  // A price comes out positive and a refund negative: 50 stones given back show as -50. Amounts of
  // zero are dropped afterwards, so an expected price lists only what really moved.
  const paid = Object.keys(before).map((id) => [id, before[id]! - after[id]!] as const);
  return Object.fromEntries(paid.filter(([, amount]) => amount));
}

const rank = ({ uuid, currIndexX }: Item): Request<63> => [MsgId.C2S_63, { strValue: uuid, intValue: currIndexX }];
const temper = ({ uuid, currIndexX }: Item): Request<64> => [MsgId.C2S_64, { strValue: uuid, intValue: currIndexX }];
const leap = ({ uuid, currIndexX }: Item): Request<68> => [MsgId.C2S_68, { strValue: uuid, intValue: currIndexX }];
/**
 * Without further arguments the lock list is empty and all stats are rolled anew.
 */
const refine = ({ uuid }: Item, ...lockIndex: number[]): Request<61> => [
  MsgId.C2S_61,
  { type: ROLL, equipUUID: uuid, lockIndex },
];
const keep = ({ uuid }: Item): Request<61> => [MsgId.C2S_61, { type: SAVE, equipUUID: uuid }];
const reset = ({ uuid }: Item): Request<69> => [MsgId.C2S_69, { str: uuid }];
const inherit = (one: Item, other: Item): Request<62> => [MsgId.C2S_62, { str1: one.uuid, str2: other.uuid }];
const reforge = ({ uuid }: Item, type = ROLL): Request<67> => [MsgId.C2S_67, { type, equipUUID: uuid }];
const preview = ({ uuid }: Item): Request<1291> => [MsgId.C2S_1291, { str: uuid }];
const transform = ({ uuid }: Item): Request<1292> => [MsgId.C2S_1292, { str: uuid }];

/**
 * Gives at most five lines with different stats and qualities 0 to 4. None of them is RED, so a
 * red line has to come from a roll.
 */
const makeLines = (count: number): Item['forgeAttr'] =>
  ['hpVal', 'baoJiVal', 'jiSuVal', 'quanNengVal', 'shanDuoVal']
    .slice(0, count)
    .map((attrName, quality) => ({ attrName, attrParam: '9', quality }));

test('impossible steps are refused with a reason and change nothing', async () => {
  // Three lines make 0, 1 and 2 the valid locks, which is why 3 and -1 are refused below.
  const blade = own('Sword', bodyEquip1, { forgeAttr: makeLines(3) });
  const refusals: readonly (readonly [code: number, request: Request])[] = [
    [GONE, refine({ ...blade, uuid: 'nobody knows' })],
    [GONE, rank({ ...own('Sword', bodyEquip2), currIndexX: bodyEquip2 })],
    [GONE, rank({ ...own('Sword', bodyEquip2), currIndexX: storage })],
    [WRONG_LOCKS, refine(blade, 3)],
    [WRONG_LOCKS, refine(blade, -1)],
    [WRONG_LOCKS, refine(blade, 1, 1)],
    [WRONG_LOCKS, refine(blade, 0, 1, 2)],
    [ALL_LOCKED, refine(own('Sword', bodyEquip1, { forgeAttr: makeLines(2) }), 0, 1)],
    [NOTHING_ROLLED, keep(blade)],
    [NOTHING_ROLLED, reforge(blade, SAVE)],
    [NOT_REFINED, reset(blade)],
    [UNFIT, reset(own('Sword', bodyEquip1, { stone: 9 }, RARE))],
    [UNFIT, refine(own('Sword', bodyEquip2))],
    [UNLIKE, inherit(blade, blade)],
    [UNLIKE, inherit(blade, own('Sword', bodyEquip1, { itemLv: 64 }))],
    [UNLIKE, inherit(blade, own('Sword', bodyEquip1, {}, LEGEND))],
    [UNLIKE, inherit(own('Shield'), own('Relic'))],
    [UNFIT, rank(blade)],
    [HIGHEST, rank(own('Sword', bodyEquip2, { upgradeJieji: 10 }))],
    [HIGHEST, temper(own('Sword', bodyEquip2, { refineJieji: 10 }))],
    [UNFIT, reforge(own('Sword', bodyEquip2, { refineJieji: 1 }))],
    [UNFIT, reforge(own('Sword', bodyEquip1, {}, RARE))],
    [HIGHEST, leap(own('Sword', bodyEquip1, { leapEquipLv: 5 }))],
    [UNFIT, leap(own('Sword', bodyEquip2))],
    [UNFIT, preview(own('Sword', bodyEquip1, { itemLv: 63 }))],
    [UNFIT, transform(own('Sword', bodyEquip1, { itemLv: 70, source: 1 }))],
  ];
  // Has to follow the table, because building it already puts the new pieces into the bag.
  const before = describeWealth();
  const codes = [];
  // Sent one after another, so the codes line up with the rows.
  for (const [, request] of refusals) codes.push(await codeOf(request));
  expect(codes).toEqual(refusals.map(([code]) => code));
  expect(describeWealth()).toBe(before);
});

test('each step is paid once, and costs twice as much for two-handed weapons', async () => {
  // The price expected for tempering has one stone for each of the first two stats and none for
  // zhaoJiaVal.
  const appAttr = ['baoJiVal', 'jiSuVal', 'zhaoJiaVal'].map((strValue) => ({ strValue, strValue2: '50' }));
  const { baoJiVal, jiSuVal } = temperStones;
  const lines = { forgeAttr: makeLines(3) };
  // Each row holds the full cost. Refining a sword takes 630 gold and 2 stones, a greatsword 1260
  // and 4. Two locks raise the sword's stones from 2 to 8 and leave the gold alone. Resetting is
  // the one row that costs no gold.
  const cases: readonly (readonly [Request, Readonly<Record<string, number>>])[] = [
    [refine(own('Sword', bodyEquip1, lines)), { gold: 630, [refineStone]: 2 }],
    [refine(own('Sword', bodyEquip1, lines), 2, 0), { gold: 630, [refineStone]: 8 }],
    [refine(own('Greatsword', bodyEquip1, lines)), { gold: 1260, [refineStone]: 4 }],
    [reset(own('Sword', bodyEquip1, { ...lines, stone: 50 })), { [luckyCoin]: 3, [refineStone]: -50 }],
    [inherit(own('Sword'), own('Axe')), { gold: constants.InheritanceCostBM }],
    [reforge(own('Sword')), { gold: 1200, [refineStone]: 2 }],
    [reforge(own('Bow', bodyEquip1, { reForgeCount: 99 })), { gold: 13_200, [refineStone]: 22 }],
    [rank(own('Sword', bodyEquip2)), { gold: 1800, [soulEssence]: 1 }],
    [rank(own('Greatsword', bodyEquip2, { upgradeJieji: 9 })), { gold: 18_000, [soulEssence]: 10 }],
    [temper(own('Sword', bodyEquip2, { appAttr })), { gold: 1200, [baoJiVal]: 1, [jiSuVal]: 1 }],
    [leap(own('Greatsword', bodyEquip1, { leapEquipLv: 1 })), { gold: 6000, [breakthroughStone]: 4 }],
    [transform(own('Helm', bodyEquip1, { itemLv: 66, leapEquipLv: 4 })), { gold: 12_000, [abyssShard]: 20 }],
  ];
  for (const [request, price] of cases) {
    // The request stands on both sides only so that a failure shows which row it belongs to.
    expect([request, await pricesOf(() => ask(...request))]).toEqual([request, price]);
  }
});

test('without enough materials nothing is paid, and locked materials are never used', async () => {
  // The refined stones and the item level let each step get as far as its price: without stones
  // the reset would be refused as NOT_REFINED, and at too low an item level the transformation as
  // UNFIT.
  const blade = own('Sword', bodyEquip1, { forgeAttr: makeLines(3), stone: 5, itemLv: 66 });
  const adventure = own('Sword', bodyEquip2);
  const steps = [
    refine(blade),
    reset(blade),
    reforge(blade),
    leap(blade),
    transform(blade),
    rank(adventure),
    temper(adventure),
  ];
  const refuseAll = async () => {
    const before = describeWealth();
    // Either shortage is accepted, since it depends on the step and the round whether materials or
    // gold are missing.
    for (const step of steps) expect([step, await codeOf(step)]).toEqual([step, expect.toBeOneOf([TOO_FEW, POOR])]);
    expect(describeWealth()).toBe(before);
  };
  const lockAll = (isLock: number) =>
    bagsOf(role).change((draft) => {
      for (const item of draft.slotsIn(pBag)) if (item) draft.change(item, { isLock });
    });
  // The materials are still in the bag in this round, so a refusal shows that locked stacks don't
  // count.
  lockAll(1);
  await refuseAll();
  lockAll(0);
  const gold = read(NET_ATT.net_bind_money);
  bagsOf(role).pay({ net_bind_money: gold });
  // Drops the reset, which costs coins but no gold and would therefore succeed in the round
  // without money.
  steps.splice(1, 1);
  await refuseAll();
  // Inheritance costs nothing but gold, so the code is certain here. The equal item level avoids a
  // refusal as UNLIKE.
  expect(await codeOf(inherit(blade, own('Sword', bodyEquip1, { itemLv: 66 })))).toBe(POOR);
});

test('locked stats stay in place, no stat appears twice, and a full luck meter gives a red stat', async () => {
  const blade = own('Sword', bodyEquip1, { forgeAttr: makeLines(5), lucky: 0 });
  const locks = [3, 1, 0];
  let [points, fills] = [0, 0];
  // Gains of 4 to 10 fill the meter in 10 to 25 rolls, so this is long enough to see it start
  // over.
  for (let i = 0; i < 60; i++) {
    const { forgeAttr, lucky, stone } = await ask(...refine(blade, ...locks));
    // The comparison is with the original piece, not with the previous roll, because no roll is
    // saved in this loop.
    expect(locks.map((lock) => forgeAttr[lock])).toEqual(locks.map((lock) => blade.forgeAttr[lock]));
    expect(new Set(forgeAttr.map(({ attrName }) => attrName)).size).toBe(5);
    // A full meter starts over at 0: after 100, a reading of 6 is a gain of 6 and not of -94.
    const gain = lucky - (points === 100 ? 0 : points);
    if (lucky === 100) {
      fills++;
      // The red stat must be in one of the two free lines, as the locked ones can't change. The
      // gain isn't checked on this branch, since the last step may be cut off at 100.
      expect([forgeAttr[2], forgeAttr[4]].map((line) => line!.quality)).toContain(RED);
    } else expect([4, 5, 6, 7, 8, 9, 10]).toContain(gain);
    points = lucky;
    // Luck and stones are stored on the piece with each roll, even though the rolled stats are
    // not.
    expect([find(blade).lucky, find(blade).stone]).toEqual([lucky, stone]);
    // Topping up every ten rolls keeps the materials from running out.
    if (i % 10 === 0) bagsOf(role).change((draft) => giveForgingMaterials(draft, role));
  }
  expect(fills).toBeGreaterThan(2);
  // After 60 unsaved rolls the piece itself still has its first stats.
  expect(find(blade).forgeAttr).toEqual(blade.forgeAttr);
});

test('the last roll can be saved once, and power changes as shown', async () => {
  // A worn piece is needed, because its score has to show in the character's power.
  const blade = bagsOf(role).slotsOf(bodyEquip1)[0]!;
  await ask(...refine(blade));
  // Rolls a second time so that the save has to pick the later roll and not the first.
  const rolled = await ask(...refine(blade));
  const power = read(NET_ATT.net_zhanli);
  const saved = await ask(...keep(blade));
  expect(saved).toEqual(rolled);
  expect(find(blade)).toMatchObject({ forgeAttr: rolled.forgeAttr, forgeScore: rolled.score });
  // Power moves by the difference between the new and the old first score, which may also be
  // negative.
  expect(read(NET_ATT.net_zhanli) - power).toBe(rolled.score[0]! - blade.forgeScore[0]!);
  // Saving uses up the roll, so there is nothing left for a second save.
  expect(await codeOf(keep(blade))).toBe(NOTHING_ROLLED);
});

test('a roll is discarded only when the stats that it would replace have changed', async () => {
  // Both pieces have the same item level, without which inheriting between them would be refused.
  const blade = own('Sword', bodyEquip1, { itemLv: 66 });
  const other = own('Axe', bodyEquip1, { itemLv: 66 });
  const save = (item: Item) => reforge(item, SAVE);
  // The rows run in order on the same two pieces, so each starts from what the one before has
  // left. The second row tries to save on the partner, to show that a roll doesn't move over with
  // the exchanged stats.
  const ends: readonly (readonly [roll: Request, end: Request, late: Request])[] = [
    [refine(blade), inherit(blade, other), keep(blade)],
    [refine(blade), inherit(blade, other), keep(other)],
    [refine(blade), reset(blade), keep(blade)],
    [reforge(blade), leap(blade), save(blade)],
    [reforge(other), transform(other), save(other)],
  ];
  for (const [roll, end, late] of ends) {
    await ask(...roll);
    await ask(...end);
    expect([end, await codeOf(late)]).toEqual([end, NOTHING_ROLLED]);
  }
  // Here two other requests, one naming the piece and one its bag, come between roll and save, and
  // the roll must outlast them.
  const lasting: readonly (readonly [roll: Request, save: Request])[] = [
    [refine(blade), keep(blade)],
    [reforge(blade), save(blade)],
  ];
  for (const [roll, late] of lasting) {
    await ask(...roll);
    await ask(MsgId.C2S_56, { intValue: pteEquipBag, strValue: blade.uuid });
    await ask(MsgId.C2S_12, { it: pteEquipBag });
    expect(await codeOf(late)).toBe(0);
  }
});

test('heritage exchanges the refining of two pieces, and a second time restores it', async () => {
  // Picks the four fields that heritage exchanges; the rest of each piece stays out of the
  // comparison.
  const virtues = ({ forgeAttr, forgeScore, lucky, stone }: Item) => ({ forgeAttr, forgeScore, lucky, stone });
  const one = own('Sword', bodyEquip1, { lucky: 40, stone: 7 });
  const other = own('Axe', bodyEquip1, { forgeAttr: makeLines(3) });
  await ask(...inherit(one, other));
  // Both locals still hold the values from before the exchange, so each piece is compared with the
  // other's old state.
  expect([virtues(find(one)), virtues(find(other))]).toEqual([virtues(other), virtues(one)]);
  await ask(...inherit(one, other));
  expect([virtues(find(one)), virtues(find(other))]).toEqual([virtues(one), virtues(other)]);
});

test('transforming gives the stats of the preview, also for gear in the bank', async () => {
  const helm = own('Helm', bodyEquip1, { itemLv: 66, isBind: 0 });
  const shown = await ask(...preview(helm));
  // Moves the helm to the bank, as the final check of currIndexX confirms. The preview must stay
  // the same there.
  await ask(MsgId.C2S_551, { id: helm.uuid, type: 0 });
  expect(await ask(...preview(helm))).toEqual(shown);
  await ask(...transform(helm));
  expect(find(helm)).toMatchObject({ ...shown, itemLv: 66, source: 1, currIndexX: bank });
  // Stats are compared by position, and their values are texts, hence the conversion to numbers.
  for (const list of ['mainAttr', 'specificAttr', 'appAttr'] as const)
    for (const [i, { strValue2 }] of shown[list].entries())
      expect(Number(strValue2)).toBeGreaterThan(Number(helm[list][i]!.strValue2));
});

test('dissolving returns the materials of rank, temper and breakthrough', async () => {
  const adventure = own('Greatsword', bodyEquip2);
  const dungeon = own('Sword');
  const paid = await pricesOf(async () => {
    // The requests can be built from the old snapshot each time, since they carry just the uuid
    // and the container.
    for (let i = 0; i < 4; i++) {
      await ask(...rank(adventure));
      await ask(...temper(adventure));
    }
    // Five breakthroughs are the most a piece can take; a sixth would be refused as HIGHEST.
    for (let i = 0; i < 5; i++) await ask(...leap(dungeon));
  });
  // Gold is left out, because only the materials are compared with what dissolving returns.
  const { gold: _, ...things } = paid;
  // Entries with the same id would overwrite each other instead of adding up, so the two pieces
  // must not share a material.
  expect(Object.fromEntries([adventure, dungeon].flatMap((item) => materialsSpentOn(find(item))))).toEqual(things);
  expect(find(adventure).zhanli).toBeGreaterThan(adventure.zhanli);
});

test('at the highest level experience becomes Soul Essences', async () => {
  const before = bagsOf(role).count(soulEssence);
  // Two full measures and 70 more should give two essences and leave 70. This holds only if the
  // meter starts at 0.
  await guest.order(`addexp,${2 * constants.spiritMaxExp + 70}`);
  await pass(0.2, guest);
  expect([bagsOf(role).count(soulEssence) - before, read(NET_ATT.net_spiritExp)]).toEqual([2, 70]);
  // Confirms that the character stays at level 60, so the experience didn't go into a level.
  expect(role.record.lv).toBe(60);
});
