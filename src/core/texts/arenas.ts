export const arenaTexts = {
  arenaNoSeverName: '<outline color=black width=2><color=#ffffff>%s</color></outline>',
  /** Server, then name. */
  arenahaveSeverName: '<outline color=black width=2><color=#47a4ff>%s</color><color=#ffffff>%s</color></outline>',
  arenaUnLockTip: 'Unlocks at %s Arena Pts',
  zhanchangExit: '<color=#FF5A75>Warning: Cannot join battlegrounds for %s min after leaving</color>',
  /** The battleground opens, in so many minutes, and is open. */
  mxzc_hint1: '<outline color=black width=2><color=#2eef15>Zeriva Valley opens in %s min!</color></outline>',
  mxzc_hint2:
    '<outline color=black width=2><color=#2eef15>Zeriva Valley is now active - join the battle!</color></outline>',
} as const;
