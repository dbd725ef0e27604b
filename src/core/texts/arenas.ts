export const arenaTexts = {
  arenaNoSeverName: '<outline color=black width=2><color=#ffffff>%s</color></outline>',
  /** Server, then name. */
  arenahaveSeverName: '<outline color=black width=2><color=#47a4ff>%s</color><color=#ffffff>%s</color></outline>',
  arenaUnLockTip: 'Unlocks at %s Arena Pts',
  zhanchangExit: '<color=#FF5A75>Warning: Cannot join battlegrounds for %s min after leaving</color>',
} as const;
