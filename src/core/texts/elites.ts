export const eliteTexts = {
  xiyouBossNoHaveUpdateTime: 'Daily refResh limit reached for this rare elite',
  xiYouBossLvHint: 'Lv Require Not Met',
} as const;
