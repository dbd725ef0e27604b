import { CHANNEL_TAG, CHAT_LINK_TAG } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import type { Item } from '../../items/goods.ts';
import { belongings } from '../../login/entering.ts';
import { svrTime } from '../../server/clock.ts';
import { personOf, played } from '../people.ts';
import { tiesOf, wantsToHear } from '../ties.ts';
import { circleOf, type Line, remember } from './logs.ts';

export interface Said {
  /** One of `CHANNEL_TAG`. */
  channel: number;
  /** With markup, such as `itemTag` writes. */
  msg: string;
  /** To whom he whispers. */
  target?: Role;
  /** On "Nearby": the map on which he stands, when his character doesn't say so. */
  mapId?: string;
}

const { PRIVATE } = CHANNEL_TAG;

/** Shows a thing of his. */
export function itemTag(speaker: Role, item: Item): string {
  const link = { type: 'item', ItemInfo: item, userId: speaker.id, realId: item.uuid, display: 0, tag: CHAT_LINK_TAG };
  return `<item>${JSON.stringify(link)}</item>`;
}

/** Brings a line to all who may hear it, as if that character had sent it. */
export function say(speaker: Role, said: Said): void {
  const line = describe(speaker, said);
  if (said.target) whisper(speaker, said.target, line);
  else call(speaker, said, line);
  moments.speaks.tell(speaker, said);
}

/** All read it there, and nobody has said it. The client makes a sentence of a name and what fills it. */
export function announce(role: Role, channel: number, msg: string, voicePar: readonly string[]): void {
  call(role, { channel, msg }, { type: channel, msg, voicePar: [...voicePar], time: svrTime(), senderId: '' });
}

function whisper(speaker: Role, target: Role, line: Line): void {
  const hear = (role: Role, other: Role) => {
    remember(PRIVATE, role.id, line);
    tiesOf(role).meet(other.id);
    role.player?.push(MsgId.S2C_352, line);
  };
  hear(speaker, target);
  if (wantsToHear(target, speaker.id)) hear(target, speaker);
}

function call(speaker: Role, { channel, mapId }: Said, line: Line): void {
  const circle = circleOf(speaker, channel, mapId);
  if (!circle) return;
  remember(channel, circle, line);
  for (const role of played()) {
    if (circleOf(role, channel) === circle && wantsToHear(role, speaker.id)) role.player?.push(MsgId.S2C_352, line);
  }
}

function describe(speaker: Role, { channel, msg, target }: Said): Line {
  const { id, name, serverId, vocation, lv, sex, race } = speaker.record;
  const pid = personOf(id)?.pid;
  return {
    type: channel,
    msg,
    time: svrTime(),
    senderId: id,
    senderName: name,
    senderSvr: serverId,
    senderVoc: vocation,
    senderLv: lv,
    senderSex: sex,
    senderRace: race,
    senderTouxiang: belongings.avatar(speaker),
    senderJunXian: belongings.militaryRank(speaker),
    ...(pid && { senderPid: pid, pfLv: 1 }),
    ...(target && { targetId: target.id, targetName: target.record.name }),
  };
}
