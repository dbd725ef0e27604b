/** Settings of the player. Switches are 1 for on and 0 for off. */
export const UserConfigConst = {
  // Saved for the device
  musicOpen: 'musicOpen',
  soundOpen: 'soundOpen',
  showName: 'showName',
  showGuildName: 'showGuildName',
  showChenghao: 'showChenghao',
  /** Show names, effects and damage only for the player and the player's followers. */
  onlyShowMe: 'onlyShowMe',
  showSkillEffect: 'showSkillEffect',
  showHurt: 'showHurt',
  showHpBar: 'showHpBar',
  showMpBar: 'showMpBar',
  showHpNum: 'showHpNum',
  dulangFuBenAuto: 'dulangFuBenAuto',
  /** Formation of partners for each dungeon or raid, as JSON. */
  partnersProgramsSetTeamFuben: 'partnersProgramsSetTeamFuben',
  partnersProgramsSetTuan: 'partnersProgramsSetTuan',

  // Saved for each character
  worldChatBullet: 'worldChatBullet',
  jiheshiChatBullet: 'jiheshiChatBullet',
  teamChatBullet: 'teamChatBullet',
  familyChatBullet: 'familyChatBullet',
  battlefrontChatBullet: 'battlefrontChatBullet',
  /** Seven switches, separated by commas. */
  manualDecomposeSet: 'manualDecomposeSet',
  guildOneKeyIndex: 'guildOneKeyIndex',
  /** Characters that have seen the result of the guild duel. */
  guildPKResult: 'guildPKResult',
  autoGoQiangHua: 'autoGoQiangHua',
  aprilFoolSkipXunBao: 'aprilFoolSkipXunBao',
  labourDaySkipXunBao: 'labourDaySkipXunBao',
  HuiGuiSkipAnim: 'HuiGuiSkipAnim',
  HuiGuiTenCalls: 'HuiGuiTenCalls',
  refuseFriend: 'refuseFriend',
  /** Whether items that are found in AFK mode are dissolved. */
  tuoguanDismantle: 'tuoguanDismantle',

  // Not saved
  showMainUI: 'showMainUI',
  showMonster: 'showMonster',
  showAllRed: 'showAllRed',
} as const;

type NumberSettings = Record<
  Exclude<
    keyof typeof UserConfigConst,
    'partnersProgramsSetTeamFuben' | 'partnersProgramsSetTuan' | 'manualDecomposeSet' | 'guildPKResult'
  >,
  number
>;

/**
 * Values of the settings. A feature adds its own: `declare module '…/core/user-config-const' { interface Settings { … }
 * }`.
 */
export interface Settings extends NumberSettings {
  partnersProgramsSetTeamFuben: string;
  partnersProgramsSetTuan: string;
  manualDecomposeSet: string;
  guildPKResult: string[];
  /** Whether the character has opened something before. */
  [seen: `seen_${string}`]: number;
}

export type UserConfig = keyof Settings;
