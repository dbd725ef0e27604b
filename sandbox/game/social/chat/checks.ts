import { CHANNEL_TAG, CHAT_CONST, ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { fieldsOf, findTag } from '../../../../src/social/chat/find-tag.ts';
import { zones } from '../../../tables/zones.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Item } from '../../items/goods.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { somebody } from '../people.ts';
import { wantsToHear } from '../ties.ts';
import { circleOf } from './logs.ts';
import { itemTag, type Said } from './say.ts';

const TOO_FAST = addReason(10351, 'You speak too fast. Take a breath.');
const TOO_LONG = addReason(10352, 'This message is too long.');
const NOBODY_HERE = addReason(10360, "You can't write in this channel now.");
const READ_ONLY = addReason(10354, 'No chatting in Team Finder channel');
const BROKEN = addReason(10355, "This message can't be sent.");
const NOT_YOURS = addReason(10356, 'You no longer have that.');
const NO_TARGET = addReason(10357, 'This player is no longer there.');
const DEAF = addReason(10358, 'This player doesn’t listen to you.');

/** Letters that may stand beside a tag. */
const BESIDE_TAG = 100;
const TAGS = ['goto', 'item', 'fbroom', 'fbCost', 'teamCost'];

/** Milliseconds between two typed lines to the whole world, and in which nobody says more than ten things. */
const BREATH = 4000;
const WHILE = 10_000;
const MOST = 10;

const saidBy = oneForEach((_role: Role) => ({ times: [] as number[], calledAt: 0 }));

/** What somebody says, as others may hear it. Refuses what can't be said. */
export function check(speaker: Role, { type: channel, msg, playerId, svrId }: Requests[351]): Said {
  const words = checkWords(speaker, msg);
  if (channel === CHANNEL_TAG.JIHESHI && !findTag(msg, 'fbroom')) refuse(READ_ONLY);
  const target = channel === CHANNEL_TAG.PRIVATE ? findTarget(speaker, playerId, svrId) : undefined;
  if (!target && !circleOf(speaker, channel)) refuse(NOBODY_HERE);
  checkPace(speaker, channel === CHANNEL_TAG.WORLD && !findTag(msg, 'item'));
  return { channel, msg: words, target };
}

/** Where somebody plays belongs to his address. */
function findTarget(speaker: Role, id: string, serverId: string): Role {
  const target = somebody(id);
  if (!target || target === speaker || (serverId && serverId !== target.serverId)) refuse(NO_TARGET);
  return wantsToHear(target, speaker.id) ? target : refuse(DEAF);
}

/** Each tag stands there once, and says something that is true. */
function checkWords(speaker: Role, msg: string): string {
  let rest = msg;
  for (const name of TAGS) {
    const tag = findTag(rest, name);
    if (!tag) continue;
    if (tag.inner.includes(`<${name}>`)) refuse(BROKEN);
    rest = rest.slice(0, tag.start) + rest.slice(tag.end);
  }
  if (rest.length > (rest === msg ? CHAT_CONST.CHAT_MAX_LEN : BESIDE_TAG)) refuse(TOO_LONG);
  if (!msg.trim()) refuse(BROKEN);
  const place = findTag(msg, 'goto');
  if (place && !isPlace(fieldsOf(place.inner))) refuse(BROKEN);
  const link = findTag(msg, 'item');
  if (!link) return msg;
  const item = findItem(speaker, `${fieldsOf(link.inner).realId}`) ?? refuse(NOT_YOURS);
  return msg.slice(0, link.start) + itemTag(speaker, item) + msg.slice(link.end);
}

const isPlace = ({ id, name, pos }: Readonly<Record<string, unknown>>): boolean =>
  zones.some((zone) => zone.id === id && zone.name === name) && Array.isArray(pos) && pos.every(Number.isInteger);

function findItem(role: Role, uuid: string): Item | undefined {
  const bags = bagsOf(role);
  const all = Array.from({ length: ItemIndex.Max }, (_, container) => bags.slotsOf(container)).flat();
  return all.find((item) => item?.uuid === uuid) ?? undefined;
}

function checkPace(speaker: Role, isCall: boolean): void {
  const now = svrTime();
  const said = saidBy(speaker);
  const recent = said.times.filter((time) => Math.abs(now - time) < WHILE);
  if (recent.length >= MOST || (isCall && Math.abs(now - said.calledAt) < BREATH)) refuse(TOO_FAST);
  said.times = [...recent, now];
  if (isCall) said.calledAt = now;
}
