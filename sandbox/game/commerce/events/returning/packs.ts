/*
 * Offers returning players two kinds of packs: those taken here for game money or for nothing, and
 * those with a `giftId`, which go through the general purchase system. `purchaseTally` hides this
 * difference from the code that lists packs and checks limits. At the end of the event, free packs
 * that nobody took are handed over for the mail. The last lines tie the purchased packs to the
 * event, both for their limits and for the time in which they are sold.
 */
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { packs } from '../../../../tables/packs.ts';
import { returnPacks } from '../../../../tables/returning.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { boughtOf, purchaseOwners, saleConditions } from '../../purchase/sales.ts';
import { Choice, checkHomecoming, type Homecoming, returnEventOf, unclaimedReturnRewards } from './homecoming.ts';

const SOLD_OUT = addReason(11742, 'You have reached the purchase limit.');

type Row = (typeof returnPacks)[number][number];
const State = { THERE: 1, GONE: 2 } as const;

/**
 * `type` is the number of the list, beginning with 1. It is part of the key, so equal ids in two
 * lists don't share a count.
 */
const purchaseTally = (role: Role, home: Homecoming, type: number, { id, giftId }: Row) =>
  giftId ? boughtOf(role, packs.get(giftId)!) : tallyOf(`home pack ${type} ${id}`, home, 'ever');

/**
 * Packs end with the event itself, while `returnEventOf` alone would still give an event that is
 * over.
 */
const runningReturnEvent = (role: Role): Homecoming | undefined => {
  const home = returnEventOf(role);
  return home?.isOn ? home : undefined;
};

function describePacks(role: Role, type: number) {
  const home = runningReturnEvent(role);
  // Without a running event, or for a list number that doesn't exist, the answer is an empty list.
  // Rows therefore imply that `home` is set below.
  const rows = (home && returnPacks[type - 1]) ?? [];
  return {
    gift: rows.map((row) => {
      const { count } = purchaseTally(role, home!, type, row);
      return { it1: Number(row.id), it2: count < row.buyNum ? State.THERE : State.GONE, it3: count };
    }),
  };
}

function takePack(role: Role, type: number, id: string) {
  const home = checkHomecoming(role);
  // Packs with a `giftId` can't be taken this way, as they have to be bought. They are refused
  // like an unknown id.
  const row = returnPacks[type - 1]!.find((one) => one.id === id && !one.giftId) ?? refuse(SOLD_OUT);
  const tally = purchaseTally(role, home, type, row);
  if (tally.count >= row.buyNum) refuse(SOLD_OUT);
  // Price and contents are one change of the bags. The tally rises only afterwards, so a refused
  // payment doesn't use up the pack.
  bagsOf(role).change((draft) => {
    if (row.currPrice) draft.spend(role, `${row.moneyType}`, row.currPrice);
    for (const [tempId, count] of row.awards) draft.earn(role, tempId, Number(count));
  });
  tally.count++;
  return describePacks(role, type);
}

on(MsgId.C2S_1336, ({ role }, { it }) => describePacks(role, it));
on(MsgId.C2S_1337, ({ role }, { str }) => takePack(role, 2, str));
on(MsgId.C2S_1338, ({ role }, { str }) => takePack(role, 1, str));

/** Returns the free packs that the account hasn't taken. */
unclaimedReturnRewards.add('packs', (home, role) => {
  // The end of an event calls this for both choices, but the packs belong to one of them.
  if (home.choice !== Choice.HOMECOMING) return [];
  const free = returnPacks.flatMap((rows, i) =>
    rows.filter(({ currPrice }) => !currPrice).map((row) => ({ row, tally: purchaseTally(role, home, i + 1, row) })),
  );
  const left = free.filter(({ row, tally }) => tally.count < row.buyNum);
  // Counting the packs here keeps them from being handed over again as untaken.
  for (const { tally } of left) tally.count++;
  return left.flatMap(({ row }) => row.awards);
});

const packIds = new Set(returnPacks.flat().flatMap(({ giftId }) => giftId ?? []));
// At another return the packs can be bought again.
for (const id of packIds) purchaseOwners.set(id, (role) => returnEventOf(role) ?? role);
// Other orders pass unchanged; packs from these lists need a running event.
saleConditions.add('homecoming', (role, { pack }) => !pack || !packIds.has(pack.id) || !!runningReturnEvent(role));
