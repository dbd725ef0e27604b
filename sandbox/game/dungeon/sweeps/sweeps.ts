import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { type Place, places } from '../../../tables/dungeons/places.ts';
import { sweepingOf } from '../../../tables/dungeons/sweeping.ts';
import { goods } from '../../../tables/items.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { findGear } from '../../items/dissolving.ts';
import { BAG_FULL, Draft } from '../../items/draft.ts';
import { type Item, isGear, makeFind, makeItem } from '../../items/goods.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addTryout } from '../../world/tryouts.ts';
import { gearOfBoss, victoriesOver } from '../runs/purse.ts';
import { bossesOf, knows, learnPlace } from './first-kills.ts';

const NOT_NOW = addReason(11192, 'You can’t sweep that place now.');
const NOTHING = addReason(11193, 'There is nothing to sweep today.');
const NO_REWARDS = addReason(11195, 'You have these rewards already.');

/** So many levels above the first one at which it can be swept, it costs nothing. */
const EASY = 5;

const easyPlaces = [...places.values()].filter(({ id }) => sweepingOf(id).lvRequest);

const levelFor = ({ id }: Place): number => sweepingOf(id).lvRequest;
const isFree = (role: Role, place: Place): boolean => role.record.lv >= levelFor(place) + EASY;

/** In place of that day's run: none of its bosses has fallen today. */
const isReady = (role: Role, place: Place): boolean =>
  role.record.lv >= levelFor(place) &&
  knows(role, place.id) &&
  bossesOf(place.id).every((bossId) => !victoriesOver(role, bossId).count);

interface Find {
  bossId: string;
  items: Item[];
}

/** What lies in the chests there. */
function search(role: Role, place: Place): Find[] {
  return bossesOf(place.id).map((bossId, i, { length }) => {
    const leavings = monsterRow(bossId).rewards.map(([id = '', count]) => makeItem(id, Number(count)));
    return { bossId, items: [makeFind(gearOfBoss(role, place, i === length - 1)), ...leavings] };
  });
}

const itemsOf = (finds: readonly Find[]): Item[] => finds.flatMap(({ items }) => items);

const close = (role: Role, place: Place): void => {
  for (const bossId of bossesOf(place.id)) victoriesOver(role, bossId).count++;
};

/** It is his now; what he doesn't want, as what is in it. */
function pack(role: Role, draft: Draft, items: readonly Item[]): Item[] {
  return items.flatMap((item) => {
    const { tempId, count } = item;
    if (isGear(tempId)) return findGear(role, draft, item).map(([id, n]) => (id === tempId ? item : makeItem(id, n)));
    draft.give(tempId, count);
    return item;
  });
}

on(MsgId.C2S_326, ({ role }) => ({
  list: easyPlaces.map((place) => ({
    mapId: place.id,
    isSatisfy: Number(isReady(role, place)),
    isFree: Number(isFree(role, place)),
    count: isFree(role, place) ? 0 : 1,
  })),
}));

on(MsgId.C2S_325, ({ role }, { str }) => {
  const place = easyPlaces.find(({ id }) => id === str);
  if (!place || !isReady(role, place)) refuse(NOT_NOW);
  let items: Item[] = [];
  bagsOf(role).change((draft) => {
    if (!isFree(role, place)) {
      for (const [id, count] of sweepingOf(place.id).deplete) draft.spend(role, id, Number(count));
      draft.take(goods.broom);
    }
    items = pack(role, draft, itemsOf(search(role, place)));
  });
  close(role, place);
  role.player?.push(MsgId.S2C_202, { items });
});

// All that are free, at once. What was found waits until it is claimed

type Result = Given<Answers[337]> & { found: Item[] };
const waiting = oneForEach((_role: Role): { result?: Result } => ({}));

const freePlaces = (role: Role): Place[] => easyPlaces.filter((place) => isFree(role, place) && isReady(role, place));

/** As far as there is room in his bags. */
function sweepAll(role: Role): Result {
  const all = freePlaces(role);
  if (!all.length) refuse(NOTHING);
  const trial = new Draft(bagsOf(role));
  const result: { mapId: string; resultList: Find[] }[] = [];
  for (const place of all) {
    const resultList = search(role, place);
    if (!trial.fits((draft) => void pack(role, draft, itemsOf(resultList)))) break;
    result.push({ mapId: place.id, resultList });
    close(role, place);
  }
  if (!result.length) refuse(BAG_FULL);
  const found = result.flatMap(({ resultList }) => itemsOf(resultList));
  return { state: Number(result.length < all.length), qinjiaoResult: result, found };
}

on(MsgId.C2S_338, ({ role }) => ({ it: Number(!!waiting(role).result || freePlaces(role).length > 0) }));

on(MsgId.C2S_337, ({ role }) => {
  const own = waiting(role);
  own.result ??= sweepAll(role);
  const { state, qinjiaoResult } = own.result;
  return { state, qinjiaoResult };
});

on(MsgId.C2S_339, ({ role }) => {
  const own = waiting(role);
  const { found } = own.result ?? refuse(NO_REWARDS);
  bagsOf(role).change((draft) => void pack(role, draft, found));
  own.result = undefined;
});

addTryout('sweep', 'Sweep', 'You know all easy dungeons, and have been in none of them today', ({ role }) => {
  for (const { id } of easyPlaces) {
    learnPlace(role, id);
    for (const bossId of bossesOf(id)) victoriesOver(role, bossId).count = 0;
  }
});
