import { CHANNEL_TAG, FriendType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { Person } from '../../ui/kit/head';
import { personOf } from '../../ui/model/person-of';
import type { MenuPlayer } from '../../ui/services';
import { type Acquaintance, acquaint } from '../friends/acquaintance';
import { SocialManager } from '../friends/social-manager';
import { ChatManager } from './chat-manager';
import { speakerOf } from './speaker-of';

/** Whom the player has whispered with lately, the last one first. */
export const recentContacts = (): readonly Acquaintance[] =>
  SocialManager.getInstance()
    .listOf(FriendType.RecentContacts)
    .filter(({ id }) => id !== GlobalData.selfId);

/** As far as he is known: from the list of friends, from what he has said, or from whoever asks. */
export const knownAs = (player: MenuPlayer & Partial<Acquaintance>): Acquaintance =>
  SocialManager.getInstance().getFriendById(player.id) ?? speaker(player.id) ?? acquaint(player);

/** Without a portrait as long as nobody knows who he is. */
export function faceOf(player: MenuPlayer): Person {
  const known = knownAs(player);
  const person = personOf(known);
  return known.race || known.touxiangId ? person : { ...person, head: '' };
}

function speaker(id: string): Acquaintance | undefined {
  const line = ChatManager.getInstance()
    .getChannelData(CHANNEL_TAG.PRIVATE)
    ?.findLast(({ senderId }) => senderId === id);
  return line && speakerOf(line);
}
