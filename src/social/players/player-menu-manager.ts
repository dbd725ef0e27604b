import { CHANNEL_TAG, FriendType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Registry } from '../../core/registry';
import { LanguageConst } from '../../core/texts/language-const';
import type { RoomShare } from '../../dungeon/rooms/room-share';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { MenuPlayer } from '../../ui/services';
import { ChatManager } from '../chat/chat-manager';
import { SocialManager } from '../friends/social-manager';
import { GuildJob } from '../guild/guild-manager';
import { changeGuildPos, inviteJoinGuild, joinGuild, outGuild, tanhe, viewGuildPos } from './guild-actions';
import { PlayerMenu } from './player-menu';
import { recruitMessage } from './recruit-line';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the player wants to whisper to somebody while a chat is on the screen. */
    CHAT_SEND_TARGET: [player: MenuPlayer];
  }
}

/** Player who was tapped, with the data of the list in which he stands. */
export interface PlayerInfo extends MenuPlayer {
  /** Dungeon room that is to be shared. */
  data?: RoomShare;
  /** Job of the tapped player in the user's own guild. */
  rank?: number;
  /** Id of the tapped player's guild. */
  familyId?: string;
}

/** Actions of the menu's entries. Entries without an action aren't shown. */
export const menuActions = new Registry<number, (player: PlayerInfo, isHof: boolean) => void>();

/** Everything that the user can do with another player. */
export class PlayerMenuManager {
  static doMenu(id: number, player: PlayerInfo, isHof = false): void {
    menuActions.get(id)?.(player, isHof);
  }

  static lookOtherPlayer(serverId: string, playerId: string, isHof = false): void {
    sendRequest(unboundSender, MsgId.C2S_25, { strValue: serverId, strValue2: playerId }, (playerInfo) =>
      LayerManager.showDlgById(DialogName.OtherRoleInfo, isHof ? { playerInfo, isHof } : playerInfo),
    );
  }

  /** Chooses a whisper target in the chat on the screen, or else opens the chat dialog. */
  static privateChat(player: MenuPlayer): void {
    if (isChatInSight()) EventCenter.instance.emit(EventType.CHAT_SEND_TARGET, player);
    else LayerManager.showDlgById(DialogName.ChatDlg, { type: CHANNEL_TAG.PRIVATE, data: player });
  }

  static addOrRemoveFriend({ id }: MenuPlayer): void {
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
    if (GlobalData.playerData.hasGuild) shareRoom(CHANNEL_TAG.GUILD, room, showSharedNotice);
    else MsgManager.showText("You can't share it to the Guild Channel without a guild!");
  }

  /**
   * Shares a room on the world channel. Rooms can also be shared without a tap: then `done` is missing, and no text
   * appears.
   */
  static sendMessageWorldChannel(room: RoomShare, done?: () => void): void {
    shareRoom(CHANNEL_TAG.JIHESHI, room, done);
  }
}

/** Whether a chat is on the screen. In dungeons it is part of the main screen, and a dialog would cover it. */
function isChatInSight(): boolean {
  const top = LayerManager.instance?.topDialog;
  return top ? top.dlgName === DialogName.ChatDlg : GameUtils.isShowFbChat();
}

const showSharedNotice = () => MsgManager.showText('Shared in the chat');

function shareRoom(type: number, room: RoomShare, done?: () => void): void {
  if (ChatManager.checkFbShareCD()) {
    MsgManager.showText(LanguageConst.chat_CDtips);
    return;
  }
  ChatManager.sendChat({ type, msg: recruitMessage(room) }, (_body, code) => {
    if (code === 0) done?.();
    else MyLog.log(`the dungeon room wasn't shared, code ${code}`);
  });
}

menuActions.add(PlayerMenu.Player, ({ serverId, id }, isHof) => PlayerMenuManager.lookOtherPlayer(serverId, id, isHof));
menuActions.add(PlayerMenu.Chat, PlayerMenuManager.privateChat);
menuActions.add(PlayerMenu.Add, PlayerMenuManager.addOrRemoveFriend);
menuActions.add(PlayerMenu.blacklist, PlayerMenuManager.operateBlacklist);
menuActions.add(PlayerMenu.CopyName, ({ name }) => PlayerMenuManager.copyName(GameUtils.getRealName(name)));
menuActions.add(PlayerMenu.GuildChannel, ({ data }) => data && PlayerMenuManager.sendMessageGuildChannel(data));
menuActions.add(
  PlayerMenu.WorldGuildChannel,
  ({ data }) => data && PlayerMenuManager.sendMessageWorldChannel(data, showSharedNotice),
);

menuActions.add(PlayerMenu.JoinGuild, ({ familyId }) => familyId && joinGuild(familyId));
menuActions.add(PlayerMenu.InviteGuild, ({ id }) => inviteJoinGuild(id));
menuActions.add(PlayerMenu.GuildPos, viewGuildPos);
menuActions.add(PlayerMenu.OutGuild, ({ id, name }) => outGuild(id, name));
menuActions.add(PlayerMenu.Huizhang, ({ id, name }) => changeGuildPos(id, GuildJob.Leader, name));
menuActions.add(PlayerMenu.Fuhuizhang, ({ id, name }) => changeGuildPos(id, GuildJob.Officer, name));
menuActions.add(PlayerMenu.Zhanglao, ({ id, name }) => changeGuildPos(id, GuildJob.Elite, name));
menuActions.add(PlayerMenu.Chengyuan, ({ id, name }) => changeGuildPos(id, GuildJob.Member, name));
menuActions.add(PlayerMenu.Zhuanyihuizhang, ({ id, name }) => changeGuildPos(id, undefined, name));
menuActions.add(PlayerMenu.Tanhe, tanhe);
