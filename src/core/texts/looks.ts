/** How long an outfit, avatar or title lasts: permanent, limited and worn at the moment, or limited. */
export const lookTexts = {
  touxiangTxt1: '<outline color=black width=2><color=#ffffff>Permanent</color></outline>',
  touxiangTxt2: '<outline color=black width=2><color=#ffffff>%s<color=#2EEF15>(Activated)</color></color></outline>',
  touxiangTxt3: '<outline color=black width=2><color=#ffffff>%s</color></outline>',
} as const;
