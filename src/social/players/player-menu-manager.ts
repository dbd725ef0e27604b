import { CHANNEL_TAG, FriendType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Registry } from '../../core/registry';
import { LanguageConst } from '../../core/texts/language-const';
import type { RoomShare } from '../../dungeon/rooms/room-share';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { MenuPlayer } from '../../ui/services';
import { ChatManager } from '../chat/chat-manager';
import { SocialManager } from '../friends/social-manager';
import { GuildJob } from '../guild/guild-manager';
import { changeGuildPos, inviteJoinGuild, joinGuild, outGuild, tanhe, viewGuildPos } from './guild-deeds';
import { PlayerMenu } from './player-menu';
import { recruitLine } from './recruit-line';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player wants to whisper to somebody, and a chat is in sight. */
    CHAT_SEND_TARGET: [player: MenuPlayer];
  }
}

/** Whoever was touched, as the list knows him in which he stands. */
export interface PlayerInfo extends MenuPlayer {
  /** Of the own room, which is to be shared. */
  data?: RoomShare;
  /** His job in the player's own guild. */
  rank?: number;
  /** The guild to which he belongs. */
  familyId?: string;
}

/** What each entry of the menu does. An entry without a deed isn't shown. */
export const menuDeeds = new Registry<number, (player: PlayerInfo, isHof: boolean) => void>();

/** What the player can do with others, wherever he meets them. */
export class PlayerMenuManager {
  static doMenu(id: number, player: PlayerInfo, isHof = false): void {
    menuDeeds.get(id)?.(player, isHof);
  }

  static lookOtherPlayer(serverId: string, playerId: string, isHof = false): void {
    ask(anybody, MsgId.C2S_25, { strValue: serverId, strValue2: playerId }, (playerInfo) =>
      LayerManager.showDlgById(DialogName.OtherRoleInfo, isHof ? { playerInfo, isHof } : playerInfo),
    );
  }

  /** The chat that is in sight takes him. Without one a new one opens. */
  static privateChat(player: MenuPlayer): void {
    if (isChatInSight()) EventCenter.instance.emit(EventType.CHAT_SEND_TARGET, player);
    else LayerManager.showDlgById(DialogName.ChatDlg, { type: CHANNEL_TAG.PRIVATE, data: player });
  }

  static operateFriend({ id }: MenuPlayer): void {
    if (SocialManager.getInstance().getFriendById(id)) SocialManager.delFriend(id);
    else SocialManager.addFriend(id);
  }

  static operateBlacklist({ id }: MenuPlayer): void {
    if (SocialManager.getInstance().getBlockedPlayerById(id)) SocialManager.remove(id, FriendType.Blacklist);
    else SocialManager.block(id);
  }

  static copyName(name: string): void {
    if (!name) return;
    GameUtils.Copy(name);
    MsgManager.showText('Copy successfully');
  }

  static readonly joinGuild = joinGuild;
  static readonly inviteJoinGuild = inviteJoinGuild;
  static readonly viewGuildPos = viewGuildPos;
  static readonly changeGuildPos = changeGuildPos;
  static readonly outGuild = outGuild;
  static readonly tanhe = tanhe;

  static sendMessageGuildChannel(room: RoomShare): void {
    if (GlobalData.playerData.hasGuild) share(CHANNEL_TAG.GUILD, room, tellShared);
    else MsgManager.showText("You can't share it to the Guild Channel without a guild!");
  }

  /** Some rooms are shared without a touch: then nothing is said about it. */
  static sendMessageWorldChannel(room: RoomShare, done?: () => void): void {
    share(CHANNEL_TAG.JIHESHI, room, done);
  }
}

/** In dungeons it stands on the main screen, and a dialog would lie over it. */
function isChatInSight(): boolean {
  const top = LayerManager.instance?.topDialog;
  return top ? top.dlgName === DialogName.ChatDlg : GameUtils.isShowFbChat();
}

const tellShared = () => MsgManager.showText('Shared in the chat');

function share(type: number, room: RoomShare, done?: () => void): void {
  if (ChatManager.checkFbShareCD()) {
    MsgManager.showText(LanguageConst.chat_CDtips);
    return;
  }
  ChatManager.sendChat({ type, msg: recruitLine(room) }, (_body, code) => {
    if (code === 0) done?.();
    else MyLog.log(`the room wasn't shared: ${code}`);
  });
}

menuDeeds.add(PlayerMenu.Player, ({ serverId, id }, isHof) => PlayerMenuManager.lookOtherPlayer(serverId, id, isHof));
menuDeeds.add(PlayerMenu.Chat, PlayerMenuManager.privateChat);
menuDeeds.add(PlayerMenu.Add, PlayerMenuManager.operateFriend);
menuDeeds.add(PlayerMenu.blacklist, PlayerMenuManager.operateBlacklist);
menuDeeds.add(PlayerMenu.CopyName, ({ name }) => PlayerMenuManager.copyName(GameUtils.getRealName(name)));
menuDeeds.add(PlayerMenu.GuildChannel, ({ data }) => data && PlayerMenuManager.sendMessageGuildChannel(data));
menuDeeds.add(
  PlayerMenu.WorldGuildChannel,
  ({ data }) => data && PlayerMenuManager.sendMessageWorldChannel(data, tellShared),
);

menuDeeds.add(PlayerMenu.JoinGuild, ({ familyId }) => familyId && joinGuild(familyId));
menuDeeds.add(PlayerMenu.InviteGuild, ({ id }) => inviteJoinGuild(id));
menuDeeds.add(PlayerMenu.GuildPos, viewGuildPos);
menuDeeds.add(PlayerMenu.OutGuild, ({ id, name }) => outGuild(id, name));
menuDeeds.add(PlayerMenu.Huizhang, ({ id, name }) => changeGuildPos(id, GuildJob.Leader, name));
menuDeeds.add(PlayerMenu.Fuhuizhang, ({ id, name }) => changeGuildPos(id, GuildJob.Officer, name));
menuDeeds.add(PlayerMenu.Zhanglao, ({ id, name }) => changeGuildPos(id, GuildJob.Elite, name));
menuDeeds.add(PlayerMenu.Chengyuan, ({ id, name }) => changeGuildPos(id, GuildJob.Member, name));
menuDeeds.add(PlayerMenu.Zhuanyihuizhang, ({ id, name }) => changeGuildPos(id, undefined, name));
menuDeeds.add(PlayerMenu.Tanhe, tanhe);
