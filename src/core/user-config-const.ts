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
  HuiGuiSkipAnim: 'HuiGuiSkipAnim',
  HuiGuiTenCalls: 'HuiGuiTenCalls',
  refuseFriend: 'refuseFriend',

  // Until the client stops.
  showMainUI: 'showMainUI',
  showMonster: 'showMonster',
  showAllRed: 'showAllRed',
} as const;

/** Also whether the character has ever opened something. */
export type UserConfig = keyof typeof UserConfigConst | `seen_${string}`;

interface OtherThanNumbers {
  partnersProgramsSetTeamFuben: string;
  partnersProgramsSetTuan: string;
  manualDecomposeSet: string;
  guildPKResult: string[];
}

export type Settings = { [K in UserConfig]: K extends keyof OtherThanNumbers ? OtherThanNumbers[K] : number };
