/**
 * Mount labels. `mountSpecialAttr` puts a plus sign between its two values.
 */
export const mountTexts = {
  mountTip1: 'Ride',
  mountTip2: 'Display',
  mountGetType: '<outline color=black width=2><color=#ffffff>Acquisition: </color><color=#2eef15>%s</color></outline>',
  mountSpecialAttr: '<outline color=black width=2><color=#F1FF57>%s+</color><color=#2eef15>%s</color></outline>',
} as const;
