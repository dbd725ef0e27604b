import { MsgId } from '../../../../../src/net/message-proto.ts';
import { Film } from '../../../../tables/adverts.ts';
import { returnDays } from '../../../../tables/returning.ts';
import { award } from '../../../characters/awards.ts';
import { moments } from '../../../characters/moments.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { useView } from '../../welfare/films.ts';
import { NOT_DUE } from '../feast-book.ts';
import { Choice, checkHome, dues, type Homecoming, homeOf, stayOf } from './homecoming.ts';

const State = { LATER: 1, DUE: 2, CLAIMED: 3, MISSED: 6 } as const;
/** How a day is claimed. */
const Claim = { PLAIN: 0, LATE: 1, TWICE: 2 } as const;

const claimsOf = oneForEach((_home: Homecoming) => new Set<number>());

function stateOf(home: Homecoming, day: number): number {
  if (claimsOf(home).has(day)) return State.CLAIMED;
  return day < home.day ? State.MISSED : day === home.day ? State.DUE : State.LATER;
}

function describe(role: Role) {
  const home = stayOf(role);
  return { awards: home ? returnDays.map(({ day }) => ({ qdIndex: day, state: stateOf(home, day) })) : [] };
}

on(MsgId.C2S_1332, ({ role }) => describe(role));

on(MsgId.C2S_1333, (player, { intValue: kind, strValue: id }) => {
  const { role } = player;
  const home = checkHome(role);
  const row = returnDays.find((one) => one.id === id) ?? refuse(NOT_DUE);
  if (stateOf(home, row.day) !== (kind === Claim.LATE ? State.MISSED : State.DUE)) refuse(NOT_DUE);
  if (kind !== Claim.PLAIN) useView(role, Film.LATE_SIGN);
  award(player, kind === Claim.TWICE ? [...row.item, ...row.item] : row.item);
  claimsOf(home).add(row.day);
  return { strs: [id] };
});

/** On which days somebody was there. */
const seenOn = oneForEach((_home: Homecoming) => new Set<number>());
const note = (role: Role): void => {
  const home = role.player && homeOf(role);
  if (home?.isOn) seenOn(home).add(home.day);
};
moments.isReady.add('homecoming days', note);
moments.does.add('homecoming days', note);

/** The last day's, if he was there. Whatever was missed before stays missed. */
dues.add('days', (home) => {
  const { day, item } = returnDays.at(-1)!;
  if (home.choice !== Choice.HOMECOMING || !seenOn(home).has(day) || claimsOf(home).has(day)) return [];
  claimsOf(home).add(day);
  return item;
});
