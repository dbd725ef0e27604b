/** The player's settings. Switches are 1 for on and 0 for off. */
export const UserConfigConst = {
  // Of the device.
  musicOpen: 'musicOpen',
  soundOpen: 'soundOpen',
  showName: 'showName',
  showGuildName: 'showGuildName',
  showChenghao: 'showChenghao',
  /** Names, effects and damage only of the player and the player's followers. */
  onlyShowMe: 'onlyShowMe',
  showSkillEffect: 'showSkillEffect',
  showHurt: 'showHurt',
  showHpBar: 'showHpBar',
  showMpBar: 'showMpBar',
  showHpNum: 'showHpNum',
  dulangFuBenAuto: 'dulangFuBenAuto',
  /** The companion plan chosen for each dungeon or raid, as JSON. */
  partnersProgramsSetTeamFuben: 'partnersProgramsSetTeamFuben',
  partnersProgramsSetTuan: 'partnersProgramsSetTuan',

  // Of each character.
  worldChatBullet: 'worldChatBullet',
  jiheshiChatBullet: 'jiheshiChatBullet',
  teamChatBullet: 'teamChatBullet',
  familyChatBullet: 'familyChatBullet',
  battlefrontChatBullet: 'battlefrontChatBullet',
  /** Seven switches, joined by commas. */
  manualDecomposeSet: 'manualDecomposeSet',
  guildOneKeyIndex: 'guildOneKeyIndex',
  /** The characters who have seen the result of the guild duel. */
  guildPKResult: 'guildPKResult',
  autoGoQiangHua: 'autoGoQiangHua',
  aprilFoolSkipXunBao: 'aprilFoolSkipXunBao',
  labourDaySkipXunBao: 'labourDaySkipXunBao',
  HuiGuiSkipAnim: 'HuiGuiSkipAnim',
  HuiGuiTenCalls: 'HuiGuiTenCalls',
  refuseFriend: 'refuseFriend',
  /** What is found while he is left to himself is dissolved. */
  tuoguanDismantle: 'tuoguanDismantle',

  // Until the client stops.
  showMainUI: 'showMainUI',
  showMonster: 'showMonster',
  showAllRed: 'showAllRed',
} as const;

type Numbers = Record<
  Exclude<
    keyof typeof UserConfigConst,
    'partnersProgramsSetTeamFuben' | 'partnersProgramsSetTuan' | 'manualDecomposeSet' | 'guildPKResult'
  >,
  number
>;

/** What each setting holds. A feature adds its own: `declare module '…/core/user-config-const' { interface Settings { … } }`. */
export interface Settings extends Numbers {
  partnersProgramsSetTeamFuben: string;
  partnersProgramsSetTuan: string;
  manualDecomposeSet: string;
  guildPKResult: string[];
  /** Whether the character has ever opened something. */
  [seen: `seen_${string}`]: number;
}

export type UserConfig = keyof Settings;
