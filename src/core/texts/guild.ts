export const guildTexts = {
  /** Names of the texts of the guild's diary, by the type of an entry. */
  bangpai_diarys: [
    'bangpai_126',
    'bangpai_e170',
    'pc_bangpai99',
    'bangpai_e171',
    'bangpai_e172',
    'bangpai_e173',
    'bangpai_110',
    'bangpai_111',
    'bangpai_127',
    'bangpai_128',
    'bangpai_e174',
    'bangpai_e175',
    'bangpai_e176',
    'bangpai_129',
  ],
} as const;
