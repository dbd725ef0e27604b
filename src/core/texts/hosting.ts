/** What the dialogs of a character say who is left to himself. */
export const hostingTexts = {
  /** Of the slots in his bag, those that hold something. */
  tuoGuanBag: '<outline color=black width=2><color=#FFFFFF><color=#2EEF15>%s</color>/%s</color></outline>',
} as const;
