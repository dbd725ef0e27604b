/**
 * Labels and hints for dungeons and companions. Both `teamfuben` templates take a colour, the
 * count in that colour and the number after the slash; `teamfuben_txt3` takes one more text in
 * front of these.
 */
export const dungeonTexts = {
  fbAutoFight: 'Auto',
  fbManualFight: 'Manual',
  huobanTip: "<outline color=black width=2><color=#F1FF57>%s</color><color=#ffffff>'s Companion</color></outline>",
  noHuobanTip: 'No eligible partners found',
  teamfuben_txt1: '<outline color=black width=2><color=#FFFFFF>Attempt: <color=%s>%s</color>/%s</color></outline>',
  teamfuben_txt3: '<outline color=black width=2><color=#FFFFFF>%s(<color=%s>%s</color>/%s)</color></outline>',
  TBHuoDongTitle: ['Sign', 'Shell', 'Crystal', 'Bell Celebration', 'Pack'],
} as const;
