/** Texts of the dialogs for AFK hunting. */
export const hostingTexts = {
  /** Values: used slots of the bag, all slots. */
  tuoGuanBag: '<outline color=black width=2><color=#FFFFFF><color=#2EEF15>%s</color>/%s</color></outline>',
} as const;
