/*
 * Gives players the loot of dungeons they have beaten before, without a fight. A single sweep
 * rolls the loot and puts it into the bags at once, for a price below a certain level. The sweep
 * of all free dungeons rolls the loot first and keeps it with the character until a second request
 * claims it. Both count a victory over each boss, which is what stops another sweep on the same
 * day.
 */
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { allDungeons, type Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { sweepingOf } from '../../../tables/dungeons/sweeping.ts';
import { goods } from '../../../tables/items.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { giveFoundGear } from '../../items/dissolving.ts';
import { BAG_FULL, InventoryDraft } from '../../items/draft.ts';
import { type Item, isGear, makeFoundItem, makeItem } from '../../items/item.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { gearOfBoss, victoriesOver } from '../runs/purse.ts';
import { bossesOf, hasDefeatedAll, markAllDefeated } from './first-kills.ts';

const NOT_NOW = addReason(11192, 'You can’t sweep that place now.');
const NOTHING_TO_SWEEP = addReason(11193, 'There is nothing to sweep today.');
const NO_REWARDS = addReason(11195, 'You have these rewards already.');

/** Levels above the required level from which sweeping is free. */
const FREE_LEVELS_ABOVE = 5;

/**
 * Dungeons without a required level, or with 0, can't be swept at all.
 */
const sweepableDungeons = [...allDungeons.values()].filter(({ id }) => sweepingOf(id).lvRequest);

const levelFor = ({ id }: Dungeon): number => sweepingOf(id).lvRequest;
/**
 * With a required level of 12, for example, sweeping costs something from 12 to 16 and is free
 * from 17.
 */
const isFree = (role: Role, place: Dungeon): boolean => role.record.lv >= levelFor(place) + FREE_LEVELS_ABOVE;

/** Whether the character can sweep the dungeon today: all bosses were defeated before, but none of them today. */
const canSweep = (role: Role, place: Dungeon): boolean =>
  role.record.lv >= levelFor(place) &&
  hasDefeatedAll(role, place.id) &&
  bossesOf(place.id).every((bossId) => !victoriesOver(role, bossId).count);

interface BossLoot {
  bossId: string;
  items: Item[];
}

/** Returns random loot from all bosses of a dungeon. */
function rollLoot(role: Role, place: Dungeon): BossLoot[] {
  return bossesOf(place.id).map((bossId, i, { length }) => {
    const leavings = monsterRow(bossId).rewards.map(([id = '', count]) => makeItem(id, Number(count)));
    // One piece of gear for each boss, with a flag that is true just for the last boss of the
    // dungeon, followed by the fixed rewards from the monster's row.
    return { bossId, items: [makeFoundItem(gearOfBoss(role, place, i === length - 1)), ...leavings] };
  });
}

const itemsOf = (finds: readonly BossLoot[]): Item[] => finds.flatMap(({ items }) => items);

const countVictories = (role: Role, place: Dungeon): void => {
  for (const bossId of bossesOf(place.id)) victoriesOver(role, bossId).count++;
};

/** Adds items to the bags and returns what the player gets: auto-dissolving may take gear apart. */
function storeItems(role: Role, draft: InventoryDraft, items: readonly Item[]): Item[] {
  return items.flatMap((item) => {
    const { tempId, count } = item;
    // If the gear stays whole, the same item is returned, so the player is shown the piece that
    // was rolled. Other ids are what it was taken apart into, and get new items.
    if (isGear(tempId))
      return giveFoundGear(role, draft, item).map(([id, n]) => (id === tempId ? item : makeItem(id, n)));
    draft.give(tempId, count);
    return item;
  });
}

on(MsgId.C2S_326, ({ role }) => ({
  list: sweepableDungeons.map((place) => ({
    mapId: place.id,
    isSatisfy: Number(canSweep(role, place)),
    isFree: Number(isFree(role, place)),
    count: isFree(role, place) ? 0 : 1,
  })),
}));

on(MsgId.C2S_325, ({ role }, { str }) => {
  const place = sweepableDungeons.find(({ id }) => id === str);
  if (!place || !canSweep(role, place)) refuse(NOT_NOW);
  let items: Item[] = [];
  // Price and loot belong to one change: if the player lacks gold or a broom, neither is taken and
  // no loot is given.
  bagsOf(role).change((draft) => {
    if (!isFree(role, place)) {
      for (const [id, count] of sweepingOf(place.id).deplete) draft.spend(role, id, Number(count));
      draft.take(goods.broom);
    }
    items = storeItems(role, draft, itemsOf(rollLoot(role, place)));
  });
  // Stands after the change, so a sweep that fails there doesn't use up the dungeon for today.
  countVictories(role, place);
  role.player?.push(MsgId.S2C_202, { items });
});

// Sweeping all free dungeons at once: the loot waits until the player claims it

type Result = PartialBody<Answers[337]> & { found: Item[] };
/**
 * Holds at most one result for each character. While it waits, no other sweep of all dungeons is
 * rolled.
 */
const unclaimedSweeps = oneForEach((_role: Role): { result?: Result } => ({}));

const freePlaces = (role: Role): Dungeon[] =>
  sweepableDungeons.filter((place) => isFree(role, place) && canSweep(role, place));

/** Sweeps free dungeons as long as the loot fits into the player's bags. */
function sweepAll(role: Role): Result {
  const all = freePlaces(role);
  if (!all.length) refuse(NOTHING_TO_SWEEP);
  // Only tests for room; the bags get the loot when it is claimed. The same draft serves all
  // dungeons, so each one has to fit beside the loot of those before it.
  const trial = new InventoryDraft(bagsOf(role));
  const result: { mapId: string; resultList: BossLoot[] }[] = [];
  for (const place of all) {
    const resultList = rollLoot(role, place);
    // The first dungeon that doesn't fit ends the sweep, even if a later one would fit. Its loot
    // is dropped and no victory is counted, so it can still be swept today.
    if (!trial.runIfRoom((draft) => void storeItems(role, draft, itemsOf(resultList)))) break;
    result.push({ mapId: place.id, resultList });
    countVictories(role, place);
  }
  if (!result.length) refuse(BAG_FULL);
  const found = result.flatMap(({ resultList }) => itemsOf(resultList));
  // `state` is 1 if the sweep stopped early: with 1 of 3 dungeons swept, 1 < 3 gives 1; with 3 of
  // 3 it is 0.
  return { state: Number(result.length < all.length), qinjiaoResult: result, found };
}

// Loot that waits for a claim counts as well, even when no dungeon is left to sweep.
on(MsgId.C2S_338, ({ role }) => ({ it: Number(!!unclaimedSweeps(role).result || freePlaces(role).length > 0) }));

on(MsgId.C2S_337, ({ role }) => {
  const own = unclaimedSweeps(role);
  // Repeated requests show the stored result, so a player can't roll again for better loot. If
  // sweepAll refuses, nothing is stored and a later request tries anew.
  own.result ??= sweepAll(role);
  const { state, qinjiaoResult } = own.result;
  return { state, qinjiaoResult };
});

on(MsgId.C2S_339, ({ role }) => {
  const own = unclaimedSweeps(role);
  const { found } = own.result ?? refuse(NO_REWARDS);
  // The bags may have changed since the trial, so the loot is stored through a new draft. The
  // result is cleared afterwards: if this throws, the loot can still be claimed.
  bagsOf(role).change((draft) => void storeItems(role, draft, found));
  own.result = undefined;
});

addWorldCommand('sweep', 'Sweep', 'You know all easy dungeons, and have been in none of them today', ({ role }) => {
  // Past victories and today's count are separate conditions of canSweep, so both are set. The
  // level isn't touched and still decides which dungeons are open.
  for (const { id } of sweepableDungeons) {
    markAllDefeated(role, id);
    for (const bossId of bossesOf(id)) victoriesOver(role, bossId).count = 0;
  }
});
