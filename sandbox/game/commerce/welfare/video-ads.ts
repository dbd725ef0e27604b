import { MsgId } from '../../../../src/net/message-proto.ts';
import { advertId, adverts, hasUnlimitedViews } from '../../../tables/adverts.ts';
import { award } from '../../characters/awards.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { rewardPages, Welfare } from './reward-pages.ts';

const UNKNOWN = addReason(11614, 'Nobody shows that.');
const USED_UP = addReason(11615, 'Daily Views Maxed');
const NOT_WATCHED = addReason(11616, 'You have to watch it first.');
const NO_PRIVILEGE = addReason(11617, 'You have no privilege for that.');

type Advert = (typeof adverts)[number];

const viewsOf = (role: Role, id: string) => tallyOf(`film ${id}`, familyOf(role) ?? role, 'day');
/** Video ads that an account has watched and not used for anything yet, by id. */
const unusedViewsOf = oneForFamily(() => new Map<string, number>());

const isForCharacter = ({ record: { lv } }: Role, { roleLv: [from, to] }: Advert) => lv >= from && (to < 0 || lv <= to);
const leftOf = (role: Role, { id, times }: Advert) =>
  hasUnlimitedViews(id) ? Number.POSITIVE_INFINITY : Math.max(0, times - viewsOf(role, id).count);

const numberOf = (id: string): number => Number(id.replace(/\D/g, ''));

const describe = (role: Role) => ({
  list: adverts.map(({ id }) => ({ intValue: numberOf(id), intValue2: viewsOf(role, id).count })),
});

on(MsgId.C2S_811, ({ role }) => describe(role));

/** Called when a video ad was watched to the end. Ads without a reward of their own are used up by other features. */
on(MsgId.C2S_496, (player, { it }) => {
  const { role } = player;
  const advert = adverts.find(({ id }) => id === advertId(it)) ?? refuse(UNKNOWN);
  if (!isForCharacter(role, advert)) refuse(UNKNOWN);
  if (!leftOf(role, advert)) refuse(USED_UP);
  const { id, awardPars } = advert;
  if (awardPars.length) award(player, awardPars);
  else unusedViewsOf(role).set(id, (unusedViewsOf(role).get(id) ?? 0) + 1);
  viewsOf(role, id).count++;
});

/** Uses up a view of a video ad, for something that costs one. Throws a refusal if there is no unused view. */
export function useView(role: Role, id: string): void {
  const credits = unusedViewsOf(role).get(id) ?? 0;
  if (!credits) refuse(NOT_WATCHED);
  unusedViewsOf(role).set(id, credits - 1);
}

on(MsgId.C2S_812, (player) => {
  const { role } = player;
  if (!hasPrivilege(role, PRIVILEGE_IDS.FLIGHTS)) refuse(NO_PRIVILEGE);
  const due = adverts.filter(
    (advert) => advert.awardPars.length && isForCharacter(role, advert) && leftOf(role, advert),
  );
  const list = due.map((advert) => ({ strValue: advert.id, intValue: leftOf(role, advert) }));
  award(
    player,
    due.flatMap((advert) => Array(leftOf(role, advert)).fill(advert.awardPars).flat()),
  );
  for (const { strValue, intValue } of list) viewsOf(role, strValue).count += intValue;
  return { list };
});

rewardPages.add(Welfare.FILMS, {
  system: 'so_guanggao',
  // The red dot is on until the first video ad of the day.
  waits: (role) => adverts.every(({ id }) => !viewsOf(role, id).count),
});
