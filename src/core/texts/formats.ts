/**
 * General templates, many of which take a colour as a value, right before the text that it wraps.
 * With "Lv ", "#2eef15" and "60", `txt_1` shows a white "Lv " and a green 60; `txt_11` takes a
 * fourth value, which is white again. `txt_8` and `txt_10` consist of three outlined pieces in a
 * row, with the slash as the middle one. `txt_9` has no placeholder, and `pop` no markup.
 */
export const formatTexts = {
  txt_1: '<outline color=black width=2><color=#ffffff>%s<color=%s>%s</color></color></outline>',
  txt_2: '<outline color=black width=2><color=%s>%s</color></outline>',
  txt_3: '<outline color=black width=2>Remaining: <color=%s>%s</color></outline>',
  txt_4: '<outline color=black width=2>Donated Gear: <color=%s>%s</color></outline>',
  txt_5: '<outline color=black width=2>Rec. score: <color=%s>%s</color></outline>',
  txt_6: '<outline color=black width=2>Current score: <color=%s>%s</color></outline>',
  txt_11:
    '<outline color=black width=2><color=#ffffff>%s<color=%s>%s<color=#ffffff>%s</color></color></color></outline>',
  txt_8:
    '<outline color=black width=2>Quota: <color=%s>%s</color></outline><outline color=black width=2><color=#FFFFFF>/</color></outline><outline color=black width=2><color=#ffffff>%s</color></outline>',
  txt_9: '<outline color=black width=2>Purchase limit:<color=#00FF00>Unlimited</color></outline>',
  txt_10:
    '<outline color=black width=2>Attend(<color=%s>%s</color></outline><outline color=black width=2><color=#FFFFFF>/</color></outline><outline color=black width=2><color=#ffffff>%s)</color></outline>',
  pop: 'Go to %s?',
  blackCom: '<outline color=black width=2>%s</outline>',
  xunhuanCurTip: '<outline color=black width=2><color=#00FF00>%s</color>/<color=#ffffff>%s</color></outline>',
} as const;
