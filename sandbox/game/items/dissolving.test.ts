/*
 * Tests how gear is turned into materials, both on request and by the player's filter when gear is
 * found. Pieces are put straight into the bags, while previews, dissolving and settings go through
 * requests of a connected player. All tests share one hero, so they depend on their order: the
 * first needs bags without the expected materials, and the last one logs the hero in again.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { QUALITIES } from '../../../src/items/dissolving/filter.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { gearId, levels } from '../../tables/gear.ts';
import { gearKindByName } from '../../tables/gear-kinds.ts';
import { goods } from '../../tables/items.ts';
import { Hero } from '../quests/testing/hero.ts';
import { openWorld } from '../world/testing/guest.ts';
import { bagsOf } from './bags.ts';
import { giveFound } from './dissolving.ts';
import type { Item } from './item.ts';

const { pteEquipBag, bodyEquip1, bodyEquip2, storage } = ItemIndex;
const { starDust, refineStone } = goods;
const ring = (quality: number, lv: number, set: number = bodyEquip1) =>
  gearId({ set, lv, quality, kind: gearKindByName('Ring') });

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmdust', 1);
});
afterAll(() => close());

const bags = () => bagsOf(hero.role);
const gear = () =>
  bags()
    .slotsOf(pteEquipBag)
    .filter((item) => item !== undefined);
const uuidsOf = (items: readonly Item[]) => items.map(({ uuid }) => uuid);

/**
 * Returns the pieces that are new in the bag, found by comparing uuids because `give` returns
 * nothing. They come in slot order, which is the order of the arguments as long as free slots are
 * filled from the front. Pieces that don't fit are missing from the result.
 */
function put(...pieces: readonly (readonly [tempId: string, more?: Partial<Item>])[]): readonly Item[] {
  const before = uuidsOf(gear());
  bags().change((draft) => {
    for (const [tempId, more] of pieces) draft.give(tempId, 1, more);
  });
  return gear().filter(({ uuid }) => !before.includes(uuid));
}

async function foresee(...items: readonly Item[]) {
  const { code, body } = await hero.guest.ask(MsgId.C2S_66, { items: uuidsOf(items) });
  // A refused request may have no list, so the preview is then empty and only `code` tells what
  // happened.
  const { list = [] } = (body ?? {}) as Partial<Answers[66]>;
  return { code, list: Object.fromEntries(list.map(({ strValue, intValue }) => [strValue, intValue])) };
}
const dissolve = async (...items: readonly Item[]) =>
  (await hero.guest.ask(MsgId.C2S_59, { items: uuidsOf(items) })).code;

test('dissolving gives what the preview has shown, with the stones for reforging, and those for refining with three red stats', async () => {
  // Makes five stats, of which the first `red` have quality 5 and the others quality 4.
  const lines = (red: number) =>
    Array.from({ length: 5 }, (_, i) => ({ attrName: 'baoJiVal', attrParam: '1', quality: i < red ? 5 : 4 }));
  // Only the piece with three red stats returns its refining stones, 12 of them. The 900 stones in
  // the piece with two are lost, and the single reforge accounts for the other 2.
  const pieces = put(
    [ring(0, 1)],
    [ring(3, 60, bodyEquip2)],
    [ring(3, 60), { stone: 12, forgeAttr: lines(3) }],
    [ring(3, 60), { stone: 900, forgeAttr: lines(2) }],
    [ring(3, 60), { reForgeCount: 1 }],
  );
  const { list } = await foresee(...pieces);
  expect(list).toMatchObject({ [refineStone]: 12 + 2, [starDust]: expect.any(Number) });
  expect(await dissolve(...pieces)).toBe(0);
  // Compares whole counts and not differences, so the hero must have had none of these materials
  // before.
  expect(Object.keys(list).map((id) => [id, bags().count(id)])).toEqual(Object.entries(list));
  expect(gear()).toEqual([]);
});

test('gear of higher quality and level gives more star dust', async () => {
  // Equal neighbours fail too. Dust is rounded up, so with a base of 2 the factors 0.25 and 0.5
  // would both give 1.
  const rises = (dust: readonly number[]) => dust.every((amount, i) => i === 0 || amount > dust[i - 1]!);
  const table: number[][] = [];
  for (const quality of [0, 1, 2, 3, 4, 5]) {
    const pieces = put(...levels.map((lv) => [ring(quality, lv), { isRandomAttr: 0 }] as const));
    // Each piece gets a preview of its own, because a joint one would add up the dust. Dissolving
    // the row then makes room for the next quality.
    const yields = await Promise.all(pieces.map((piece) => foresee(piece)));
    table.push(yields.map(({ list }) => list[starDust]!));
    await dissolve(...pieces);
  }
  const columns = levels.map((_, i) => table.map((row) => row[i]!));
  // Keeps the rows and columns that don't rise, so that a failure shows their numbers.
  expect([...table, ...columns].filter((dust) => !rises(dust))).toEqual([]);
});

test('either all chosen pieces are dissolved or none', async () => {
  const [plain, locked] = put([ring(1, 10)], [ring(1, 10), { isLock: 1 }]) as [Item, Item];
  const worn = bags().slotsOf(bodyEquip1)[0]!;
  const before = [gear(), bags().count(starDust)];
  // Each partner fails for its own reason: it is locked, it is worn and so not in the bag, it was
  // already removed by the same request, or its uuid is unknown.
  for (const other of [locked, worn, plain, { ...plain, uuid: 'gone' }]) {
    expect((await foresee(plain, other)).code).toBeGreaterThan(0);
    expect(await dissolve(plain, other)).toBeGreaterThan(0);
  }
  expect([gear(), bags().count(starDust)]).toEqual(before);
});

test('the filter dissolves found gear only', async () => {
  const { guest, role } = hero;
  // Tells whether a found piece has reached a slot. A dissolved one leaves the number of pieces
  // unchanged.
  const kept = (tempId: string) => {
    const before = gear().length;
    bags().change((draft) => void giveFound(role, draft, tempId));
    return gear().length > before;
  };
  // This ring matches the filter set below, but the hero owns it already. It must survive the way
  // to the storage and back.
  const [stored] = put([ring(1, 1)]) as [Item];
  const move = (currIndexX: number, tarIndexX: number) =>
    guest.ask(MsgId.C2S_57, { Id: stored.uuid, currIndexX, currIndexY: 0, tarIndexX, tarIndexY: -1 });
  await move(pteEquipBag, storage);
  // Without any settings, all found gear is kept.
  expect(kept(ring(1, 1))).toBe(true);
  const settings = { qualityInfo: QUALITIES.map((it2) => ({ it1: it2 === 1 ? 1 : 0, it2, it3: 20 })), isHigtScore: 1 };
  await guest.ask(MsgId.C2S_60, settings);
  // The character wears no ring yet, so that any ring is better.
  expect(kept(ring(1, 1))).toBe(true);
  await guest.order('gear,10,3');
  const before = bags().count(starDust);
  // The second ring has a quality that the settings leave off, and the third differs from the
  // first only in its level.
  expect([ring(1, 1), ring(2, 1), ring(1, 20)].map(kept)).toEqual([false, true, true]);
  expect(bags().count(starDust)).toBeGreaterThan(before);
  await move(storage, pteEquipBag);
  expect(uuidsOf(gear())).toContain(stored.uuid);
  // Gear dissolved at once is listed as removed although it was never in a slot. Its negative
  // `currIndexX` sets it apart from pieces taken out of a container.
  const passed = guest.all(MsgId.S2C_10).flatMap(({ delList }) => delList.filter(({ currIndexX }) => currIndexX < 0));
  expect(passed.map(({ tempId }) => tempId)).toEqual([ring(1, 1)]);
  guest.leave();
  hero = await Hero.logIn('gmdust');
  // The settings must outlast the session and reach the client again at login.
  expect(hero.guest.all(MsgId.S2C_4)[0]!.decomposeSet).toMatchObject(settings);
});
