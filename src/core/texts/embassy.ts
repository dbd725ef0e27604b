/**
 * One template that outlines a value and sets no colour itself.
 */
export const embassyTexts = {
  dashiguanTxt1: '<outline color=black width=2>%s</outline>',
} as const;
