import { CHANNEL_TAG, FriendType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { Person } from '../../ui/kit/head';
import type { MenuPlayer } from '../../ui/services';
import { type Acquaintance, acquaint, personOf } from '../friends/acquaintance';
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

export const faceOf = (player: MenuPlayer): Person => personOf(knownAs(player));

function speaker(id: string): Acquaintance | undefined {
  const line = ChatManager.getInstance()
    .getChannelData(CHANNEL_TAG.PRIVATE)
    ?.findLast(({ senderId }) => senderId === id);
  return line && speakerOf(line);
}
