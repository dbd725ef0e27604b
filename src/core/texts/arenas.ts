export const arenaTexts = {
  arenaNoSeverName: '<outline color=black width=2><color=#ffffff>%s</color></outline>',
  zhanchangExit: '<color=#FF5A75>Warning: Cannot join battlegrounds for %s min after leaving</color>',
} as const;
