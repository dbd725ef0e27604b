export const formatTexts = {
  txt_1: '<outline color=black width=2><color=#ffffff>%s<color=%s>%s</color></color></outline>',
  txt_2: '<outline color=black width=2><color=%s>%s</color></outline>',
  txt_11:
    '<outline color=black width=2><color=#ffffff>%s<color=%s>%s<color=#ffffff>%s</color></color></color></outline>',
  txt_8:
    '<outline color=black width=2>Quata:<color=%s>%s</color></outline><outline color=black width=2><color=#FFFFFF>/</color></outline><outline color=black width=2><color=#ffffff>%s</color></outline>',
  txt_9: '<outline color=black width=2>Purchase limit:<color=#00FF00>Unlimited</color></outline>',
  blackCom: '<outline color=black width=2>%s</outline>',
  xunhuanCurTip: '<outline color=black width=2><color=#00FF00>%s</color>/<color=#ffffff>%s</color></outline>',
} as const;
