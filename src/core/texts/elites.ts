export const eliteTexts = {
  xiyouBossNoHaveUpdateTime: 'Daily refresh limit reached for this rare elite',
  xiYouBossLvHint: 'Lv Require Not Met',
} as const;
