import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { markOf } from '../../dungeon/loot/pieces.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import { storeLoot } from '../../dungeon/runs/purse.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Item } from '../../items/item.ts';
import { pickRandom } from '../../items/random.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { usableDrops } from './usable-drops.ts';

const TOO_LATE = addReason(11417, 'This offer has ended.');
const NO_COIN = addReason(11418, 'You need a Lucky Coin for that.');

/** Milliseconds in which a player can accept an offer. */
const OFFER_MS = 30_000;

interface LootOffer {
  run: Run;
  bossId: string;
  endTime: number;
}

/** Offers of extra loot. After the last boss of a raid, each player can buy one more piece of loot for a Lucky Coin. */
const offers = new WeakMap<Role, LootOffer>();

function currentOfferOf(role: Role): LootOffer | undefined {
  const offer = offers.get(role);
  return offer && svrTime() < offer.endTime && runOf(role) === offer.run ? offer : undefined;
}

export function makeOffer(run: Run, role: Role, bossId: string): void {
  offers.set(role, { run, bossId, endTime: svrTime() + OFFER_MS });
  sendOffer(role);
}

export function sendOffer(role: Role): void {
  const offer = currentOfferOf(role);
  if (offer) role.player?.push(MsgId.S2C_331, { bossId: offer.bossId, endTime: offer.endTime });
}
/** Sends the offer again after a lost connection. */
characterEvents.becomesReady.add('extra loot', sendOffer);

/**
 * Makes the offers when all loot is shared out. Before that, the dialog for sharing loot would hide the offer while its
 * time runs out.
 */
runEvents.allLootTaken.add('extra loot', (run) => {
  if (run.place.raid) for (const role of run.lootPlayers) makeOffer(run, role, run.bosses.at(-1)!.row.id);
});

on(MsgId.C2S_332, ({ role }, { intValue: isTaken, strValue }) => {
  const offer = currentOfferOf(role);
  if (offer?.bossId !== strValue) refuse(TOO_LATE);
  if (isTaken) buyExtraLoot(role, offer);
  offers.delete(role);
});

function buyExtraLoot(role: Role, { run, bossId }: LootOffer): void {
  if (!bagsOf(role).count(goods.luckyCoin)) refuse(NO_COIN);
  let items: Item[] = [];
  bagsOf(role).change((draft) => {
    draft.take(goods.luckyCoin);
    items = storeLoot(role, draft, [pickRandom(usableDrops(role, bossId))], markOf(run.place));
  });
  queueMicrotask(() => role.player?.push(MsgId.S2C_202, { items }));
}
