import { CHANNEL_TAG, CHAT_CONST, ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { findTag, parseFields } from '../../../../src/social/chat/find-tag.ts';
import { zones } from '../../../tables/zones.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Item } from '../../items/item.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { acceptsMessagesFrom } from '../contacts.ts';
import { findCharacter } from '../simulated-players.ts';
import { chatGroupOf } from './logs.ts';
import { itemTag, type OutgoingChat } from './say.ts';

const TOO_FAST = addReason(10351, 'You speak too fast. Take a breath.');
const TOO_LONG = addReason(10352, 'This message is too long.');
const NOBODY_HERE = addReason(10360, "You can't write in this channel now.");
const READ_ONLY = addReason(10354, 'No chatting in Team Finder channel');
const BROKEN = addReason(10355, "This message can't be sent.");
const NOT_YOURS = addReason(10356, 'You no longer have that.');
const NO_TARGET = addReason(10357, 'This player is no longer there.');
const DEAF = addReason(10358, 'This player doesn’t listen to you.');

/** Most characters of a message that contains a tag, such as a linked item. The tag isn't counted. */
const MAX_LENGTH_WITH_TAG = 100;
const TAGS = ['goto', 'item', 'fbroom', 'fbCost', 'teamCost'];

/**
 * Milliseconds between two messages of a player to the whole world, and the milliseconds in which a player can send at
 * most `MAX_IN_PERIOD` messages.
 */
const WORLD_INTERVAL_MS = 4000;
const PERIOD_MS = 10_000;
const MAX_IN_PERIOD = 10;

const recentlySentBy = oneForEach((_role: Role) => ({ times: [] as number[], calledAt: 0 }));

/** Checks a chat message and returns the message as others see it. Throws a refusal if the message can't be sent. */
export function checkMessage(speaker: Role, { type: channel, msg, playerId, svrId }: Requests[351]): OutgoingChat {
  const words = checkText(speaker, msg);
  if (channel === CHANNEL_TAG.JIHESHI && !findTag(msg, 'fbroom')) refuse(READ_ONLY);
  const target = channel === CHANNEL_TAG.PRIVATE ? findTarget(speaker, playerId, svrId) : undefined;
  if (!target && !chatGroupOf(speaker, channel)) refuse(NOBODY_HERE);
  checkPace(speaker, channel === CHANNEL_TAG.WORLD && !findTag(msg, 'item'));
  return { channel, msg: words, target };
}

/**
 * Returns the player to whom a message is whispered. If the request names a server, the player has to be on this
 * server.
 */
function findTarget(speaker: Role, id: string, serverId: string): Role {
  const target = findCharacter(id);
  if (!target || target === speaker || (serverId && serverId !== target.serverId)) refuse(NO_TARGET);
  return acceptsMessagesFrom(target, speaker.id) ? target : refuse(DEAF);
}

/** Checks the tags in a message. Each kind of tag may appear once, and the data in a tag has to be true. */
function checkText(speaker: Role, msg: string): string {
  let rest = msg;
  for (const name of TAGS) {
    const tag = findTag(rest, name);
    if (!tag) continue;
    if (tag.inner.includes(`<${name}>`)) refuse(BROKEN);
    rest = rest.slice(0, tag.start) + rest.slice(tag.end);
  }
  if (rest.length > (rest === msg ? CHAT_CONST.CHAT_MAX_LEN : MAX_LENGTH_WITH_TAG)) refuse(TOO_LONG);
  if (!msg.trim()) refuse(BROKEN);
  const place = findTag(msg, 'goto');
  if (place && !isPlace(parseFields(place.inner))) refuse(BROKEN);
  const link = findTag(msg, 'item');
  if (!link) return msg;
  const item = findItem(speaker, `${parseFields(link.inner).realId}`) ?? refuse(NOT_YOURS);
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
  const said = recentlySentBy(speaker);
  const recent = said.times.filter((time) => Math.abs(now - time) < PERIOD_MS);
  if (recent.length >= MAX_IN_PERIOD || (isCall && Math.abs(now - said.calledAt) < WORLD_INTERVAL_MS)) refuse(TOO_FAST);
  said.times = [...recent, now];
  if (isCall) said.calledAt = now;
}
