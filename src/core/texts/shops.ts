export const shopTexts = {
  shenmi_shopOpentxt: '<outline color=black width=2><color=%s>%s</color></outline>',
} as const;
