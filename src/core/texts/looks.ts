/** How long a look lasts: for ever, while it is worn, and else. */
export const lookTexts = {
  touxiangTxt1: '<outline color=black width=2><color=#ffffff>Permanent</color></outline>',
  touxiangTxt2: '<outline color=black width=2><color=#ffffff>%s<color=#2EEF15>(Activated)</color></color></outline>',
  touxiangTxt3: '<outline color=black width=2><color=#ffffff>%s</color></outline>',
} as const;
