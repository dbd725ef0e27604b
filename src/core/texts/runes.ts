export const runeTexts = {
  /** Values: colour, free attempts that are left, all free attempts. */
  fuwenVideo:
    '<outline color=black width=2><color=#ffffff>Free: </color><color=%s>%s</color><color=#ffffff>/%s</color></outline>',
  fuwenHint1:
    '<outline color=black width=2><color=#FFFFFF>Guaranteed <color=#EE94FE>[Epic]</color> or <color=#FFA64C>[Legendary]</color> rune in %s more summons</color></outline>',
  fuwenHint2:
    '<outline color=black width=2><color=#FFFFFF>Guaranteed <color=#FFA64C>[Legendary]</color> rune in %s more summons</color></outline>',
  fuwenTips: '<outline color=black width=2>Current prize pool: <color=#00ff00>%s</color></outline>',
  fuwenChooseTxt1: 'Can only select one class per week (cannot be changed until reset)',
  fuwenChooseTxt2:
    "<outline color=black width=2>Confirm selecting <color=#81EA5C>%s</color> talent pool as this cycle's specialization rune prize pool?</outline>",
  /** Values: colour and name of the old rune, a word between, colour and name of the new rune. */
  fuwenUp:
    '<outline color=black width=2><color=#ffffff>Convert </color><color=%s>%s</color><color=#ffffff>%s</color><color=%s>%s</color></outline>',
} as const;
