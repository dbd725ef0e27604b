import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { markOf } from '../../dungeon/loot/pieces.ts';
import { runMoments } from '../../dungeon/runs/moments.ts';
import { findAll } from '../../dungeon/runs/purse.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Item } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { usableDrops } from './usable-drops.ts';

const TOO_LATE = addReason(11417, 'This offer has ended.');
const NO_COIN = addReason(11418, 'You need a Lucky Coin for that.');

/** Milliseconds to think it over. */
const LENGTH = 30_000;

interface Offer {
  run: Run;
  bossId: string;
  endTime: number;
}

/** Of what a boss has left, each may have something more, for a coin. */
const offers = new WeakMap<Role, Offer>();

function offerTo(role: Role): Offer | undefined {
  const offer = offers.get(role);
  return offer && svrTime() < offer.endTime && runOf(role) === offer.run ? offer : undefined;
}

export function makeOffer(run: Run, role: Role, bossId: string): void {
  offers.set(role, { run, bossId, endTime: svrTime() + LENGTH });
  tellOffer(role);
}

export function tellOffer(role: Role): void {
  const offer = offerTo(role);
  if (offer) role.player?.push(MsgId.S2C_331, { bossId: offer.bossId, endTime: offer.endTime });
}
/** After a lost connection. */
moments.isReady.add('extra loot', tellOffer);

/** Of the last boss. It has a clock, and while loot is shared out nobody would see it. */
runMoments.isEmpty.add('extra loot', (run) => {
  if (run.place.raid) for (const role of run.heirs) makeOffer(run, role, run.bosses.at(-1)!.row.id);
});

on(MsgId.C2S_332, ({ role }, { intValue: isTaken, strValue }) => {
  const offer = offerTo(role);
  if (offer?.bossId !== strValue) refuse(TOO_LATE);
  if (isTaken) buy(role, offer);
  offers.delete(role);
});

function buy(role: Role, { run, bossId }: Offer): void {
  if (!bagsOf(role).count(goods.luckyCoin)) refuse(NO_COIN);
  let items: Item[] = [];
  bagsOf(role).change((draft) => {
    draft.take(goods.luckyCoin);
    items = findAll(role, draft, [pick(usableDrops(role, bossId))], markOf(run.place));
  });
  queueMicrotask(() => role.player?.push(MsgId.S2C_202, { items }));
}
