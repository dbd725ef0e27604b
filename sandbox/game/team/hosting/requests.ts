import { HOUR } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { accounts } from '../../login/accounts.ts';
import { on, requestChecks } from '../../server/handlers.ts';
import { addOrder } from '../../server/orders.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { sleepersFor } from '../rare/sleepers.ts';
import { claimAll } from './finds.ts';
import { hostings, start, stop } from './hostings.ts';

const TOO_MANY = addReason(11584, 'Max AFK Capacity Reached');
const LED = addReason(11585, 'Your character fights by himself. End that first.');

on(MsgId.C2S_402, ({ role }, { it }) => {
  const now = Date.now();
  if (it) stop(role, now);
  else if (!hostings.has(role)) start(role, now);
  return { it };
});

on(MsgId.C2S_403, ({ role }, { autoBuyDrug, autoTransfer, monsterId }) => {
  const known = sleepersFor(role.race).map(({ id }) => id);
  const chosen = [...new Set(monsterId)].filter((id) => known.includes(id));
  if (chosen.length > constants.tuoguanBossNum) refuse(TOO_MANY);
  const guaJiSet = { autoBuyDrug, autoTransfer, monsterId: chosen };
  role.extension = { ...role.extension, guaJiSet };
  return guaJiSet;
});

on(MsgId.C2S_404, ({ role }) => hostings.get(role)?.describe() ?? { startTime: 0 });

on(MsgId.C2S_409, ({ role }, { it }) => ({ items: claimAll(role, it === 1) }));

// Exactly one leads him

/**
 * What a client asks of its character's body: to fight, get up, travel, ride, gather, or go to dungeons with others. Of
 * steps that are still on their way nobody hears.
 */
const deeds: readonly number[] = [
  MsgId.C2S_22,
  MsgId.C2S_111,
  MsgId.C2S_201,
  MsgId.C2S_209,
  MsgId.C2S_210,
  MsgId.C2S_211,
  MsgId.C2S_686,
  MsgId.C2S_687,
  MsgId.C2S_541,
  MsgId.C2S_542,
  MsgId.C2S_543,
  MsgId.C2S_1147,
  MsgId.C2S_1161,
  MsgId.C2S_1075,
  MsgId.C2S_302,
  MsgId.C2S_304,
  MsgId.C2S_305,
  MsgId.C2S_309,
  MsgId.C2S_310,
  MsgId.C2S_782,
  MsgId.C2S_783,
  MsgId.C2S_793,
  MsgId.C2S_797,
  MsgId.C2S_702,
  MsgId.C2S_704,
  MsgId.C2S_705,
  MsgId.C2S_709,
  MsgId.C2S_710,
];

requestChecks.push((player, number) => {
  if (deeds.includes(number) && [...hostings.keys()].some((role) => role.player === player)) refuse(LED);
});

addOrder(
  { cmd: 'host', name: 'Hosting', desc: 'An account whose characters are left to themselves, and how many hours pass' },
  ([account = '', hours]) => {
    const roles = [...(accounts.get(account)?.roles.values() ?? [])].flat();
    for (const role of roles) hostings.get(role)?.skip(Math.max(0, Number(hours) || 0) * HOUR);
    return [];
  },
);
