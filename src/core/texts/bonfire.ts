export const bonfireTexts = {
  chenyiLvTip: 'Lv Require Not Met',
} as const;
