/*
 * Connects the message numbers in each feast's beast tab to the methods of that feast's beast.
 */
import { tabOf } from '../../../../../src/commerce/events/feast.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { on } from '../../../server/handlers.ts';
import { beasts } from './beast.ts';

for (const [feast, beast] of beasts) {
  const tab = tabOf(feast, 'beast')!;
  on(tab.state, ({ role }) => beast.describe(role));
  on(tab.enter, ({ role }) => beast.enter(role));
  on(tab.feed, ({ role }, { it }) => ({ it: beast.feed(role, it) }));
  on(tab.ranking, ({ role }) => beast.describeRanking(role));
}

// This request names no feast, so the first beast that has the role answers; without one the body
// is empty.
on(MsgId.C2S_752, ({ role }) => [...beasts.values()].find((beast) => beast.has(role))?.describeHunt(role) ?? {});
