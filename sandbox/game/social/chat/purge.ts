/*
 * Keeps the character who spoke last, so that the command can drop their messages from every chat
 * log and send their id to the players in play.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { charactersInPlay } from '../simulated-players.ts';
import { removeMessagesOf } from './logs.ts';

let lastSpeaker: Role | undefined;

characterEvents.speaks.add('purge', (speaker) => {
  lastSpeaker = speaker;
});

addGmCommand({ cmd: 'purge', name: 'Purge', desc: 'All that the last speaker has said' }, () => {
  // Nobody has spoken yet; an `announce` doesn't count, because it doesn't tell `speaks`.
  if (!lastSpeaker) return [];
  removeMessagesOf(lastSpeaker.id);
  for (const { player } of charactersInPlay()) player?.push(MsgId.S2C_354, { str: lastSpeaker.id });
  return [];
});
