import { LanguageConst } from '../../core/texts/language-const';
import type { IconName } from '../../ui/kit/icon-names';

/** Entries of the menu for another player. */
export const PlayerMenu = {
  Player: 1,
  Chat: 2,
  Trade: 3,
  Add: 4,
  JoinTeam: 5,
  blacklist: 6,
  Leader: 7,
  OutTeam: 8,
  JoinGuild: 9,
  Pos: 10,
  CopyName: 11,
  GuildPos: 12,
  OutGuild: 13,
  /** Make the member the leader of the guild. */
  Huizhang: 14,
  /** Make the member an officer. */
  Fuhuizhang: 15,
  /** Make the member an elite. */
  Zhanglao: 16,
  /** Make the member an ordinary one. */
  Chengyuan: 17,
  InviteGuild: 18,
  NoSpeak: 19,
  /** Hand over the guild to the member. */
  Zhuanyihuizhang: 20,
  /** Take over the guild from a leader who has been away for long. */
  Tanhe: 21,
  GuildChannel: 22,
  WorldGuildChannel: 23,
} as const;

export interface EntryLook {
  text: string;
  icon?: IconName;
}

const menuTexts = LanguageConst;

const entryLooks: Readonly<Record<number, EntryLook>> = {
  [PlayerMenu.Player]: { text: menuTexts.Player_Tips_Look, icon: 'view' },
  [PlayerMenu.Chat]: { text: menuTexts.Player_Tips_Chat, icon: 'whisper' },
  [PlayerMenu.Trade]: { text: menuTexts.Player_Tips_Trad },
  [PlayerMenu.Add]: { text: menuTexts.Player_Tips_AddFriend, icon: 'befriend' },
  [PlayerMenu.JoinTeam]: { text: menuTexts.btn_team },
  [PlayerMenu.blacklist]: { text: menuTexts.Player_Tips_Out, icon: 'refused' },
  [PlayerMenu.Leader]: { text: menuTexts.Player_Tips_Leader },
  [PlayerMenu.OutTeam]: { text: menuTexts.Player_Tips_Out_Team },
  [PlayerMenu.JoinGuild]: { text: menuTexts.btn_applyfamily, icon: 'guild' },
  [PlayerMenu.Pos]: { text: menuTexts.btn_viewpos },
  [PlayerMenu.CopyName]: { text: menuTexts.btn_copyname, icon: 'copy' },
  [PlayerMenu.GuildPos]: { text: menuTexts.Player_Tips_ChangeTo, icon: 'officer' },
  [PlayerMenu.OutGuild]: { text: menuTexts.Player_Tips_Out_Family, icon: 'leave' },
  [PlayerMenu.Huizhang]: { text: menuTexts.Player_Tips_Hz },
  [PlayerMenu.Fuhuizhang]: { text: menuTexts.Player_Tips_Fhz, icon: 'officer' },
  [PlayerMenu.Zhanglao]: { text: menuTexts.Player_Tips_Jy, icon: 'elite' },
  [PlayerMenu.Chengyuan]: { text: menuTexts.Player_Tips_Cy },
  [PlayerMenu.InviteGuild]: { text: menuTexts.Player_Tips_Inv_Family, icon: 'guild' },
  [PlayerMenu.NoSpeak]: { text: menuTexts.Player_Tips_UNSPEAK },
  [PlayerMenu.Zhuanyihuizhang]: { text: menuTexts.Player_Tips_ZyHz, icon: 'leader' },
  [PlayerMenu.Tanhe]: { text: menuTexts.Player_Tips_TanHe, icon: 'warning' },
  [PlayerMenu.GuildChannel]: { text: menuTexts.Player_Tips_GuildChannel, icon: 'guild' },
  [PlayerMenu.WorldGuildChannel]: { text: menuTexts.Player_Tips_WorldChannel, icon: 'adventure' },
};

/** Text and icon of an entry. For friends and blocked players, the entry takes them off their list. */
export function lookOfEntry(id: number, { isFriend, isBlocked }: { isFriend: boolean; isBlocked: boolean }): EntryLook {
  if (id === PlayerMenu.Add && isFriend) return { text: menuTexts.Player_Tips_RemoveFriend, icon: 'unfriend' };
  if (id === PlayerMenu.blacklist && isBlocked) return { text: menuTexts.Player_Tips_RemoveOut, icon: 'hearAgain' };
  return entryLooks[id]!;
}
