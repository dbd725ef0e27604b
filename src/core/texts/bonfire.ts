export const bonfireTexts = {
  /** Value: experience for ten diamonds. */
  bonfireTxt:
    '<outline color=black width=2><color=#ffffff>Bonfire EXP Sources: Lv ups, Daily Quests, and <color=#00FF00>%s</color> EXP per <color=#00FF00>10</color> Diamonds top-up.</color></outline>',

  // Shirts, which are hung up beside the bonfire
  chenyiLvTip: 'Lv Require Not Met',
  /** Values: level of the skill, what is cheaper, discount. */
  chenyiskill_show:
    '<outline color=black width=2><color=#FFFFFF>Bonfire Skill <color=#47a4ff>[Shirt Lv.%s]</color>: %s cost reduced by <color=#2eef15>%s</color></color></outline>',
  chenyiResetTip:
    '<outline color=black width=2><color=#ffffff>Resetting your shirt will revert it to Lv 1 and green 1-star quality, with </color><color=#2eef15>100% refund</color><color=#ffffff> of all upgrade materials and bound gold</color></outline>',
} as const;
