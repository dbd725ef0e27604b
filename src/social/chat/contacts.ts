import { CHANNEL_TAG, FriendType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { Person } from '../../ui/kit/head';
import { personOf } from '../../ui/model/person-of';
import type { MenuPlayer } from '../../ui/services';
import { type Acquaintance, completeRecord } from '../friends/acquaintance';
import { SocialManager } from '../friends/social-manager';
import { ChatManager } from './chat-manager';
import { speakerOf } from './speaker-of';

/** Players with whom the user has whispered recently, the last one first. */
export const recentContacts = (): readonly Acquaintance[] =>
  SocialManager.getInstance()
    .listOf(FriendType.RecentContacts)
    .filter(({ id }) => id !== GlobalData.selfId);

/** Most complete record of a player: from the friend list, from his last whisper, or from the given data. */
export const completeRecordOf = (player: MenuPlayer & Partial<Acquaintance>): Acquaintance =>
  SocialManager.getInstance().getFriendById(player.id) ?? whisperSender(player.id) ?? completeRecord(player);

/** Data for a player's portrait. Without a picture if neither his race nor his portrait is known. */
export function portraitData(player: MenuPlayer): Person {
  const known = completeRecordOf(player);
  const person = personOf(known);
  return known.race || known.touxiangId ? person : { ...person, head: '' };
}

function whisperSender(id: string): Acquaintance | undefined {
  const line = ChatManager.getInstance()
    .getChannelData(CHANNEL_TAG.PRIVATE)
    ?.findLast(({ senderId }) => senderId === id);
  return line && speakerOf(line);
}
