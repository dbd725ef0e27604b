export const arenaTexts = {
  arenaNoSeverName: '<outline color=black width=2><color=#ffffff>%s</color></outline>',
  /** Values: server, name. */
  arenahaveSeverName: '<outline color=black width=2><color=#47a4ff>%s</color><color=#ffffff>%s</color></outline>',
  arenaUnLockTip: 'Unlocks at %s Arena Pts',
  zhanchangExit: '<color=#FF5A75>Warning: Cannot join battlegrounds for %s min after leaving</color>',
  /** Announcements that the battleground opens in a number of minutes, and that it is open. */
  mxzc_hint1: '<outline color=black width=2><color=#2eef15>Zeriva Valley opens in %s min!</color></outline>',
  mxzc_hint2:
    '<outline color=black width=2><color=#2eef15>Zeriva Valley is now active - join the battle!</color></outline>',
  /** Resources of a side. Values: colour, number, maximum. */
  mxzc_hint: '<outline color=black width=2>Resources: <color=%s>%s</color><color=#2eef15>/%s</color></outline>',
  /** Values: flag, colour of the side that has taken it, name of that side. */
  mxzc_hint3:
    '<outline color=black width=2><color=#2eef15>%s</color> has been captured by the <color=%s>%s</color> faction!</outline>',
  mxzc_hint4: '<outline color=black width=2><color=#2eef15>%s</color> has spawned - activate it now!</outline>',
} as const;
