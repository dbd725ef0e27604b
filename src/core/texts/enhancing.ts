/**
 * Wraps the coloured texts for enhancing in a black outline when the module loads; the
 * placeholders stay in them and are filled later.
 */
const addOutline = (text: string) => `<outline color=black width=2>${text}</outline>`;

/**
 * `autoQiangHua_txt2` takes its numbers as `%d`, the others use `%s`. `autoQiangHua_txt4` needs
 * four values: the number after the plus, a colour, the count in that colour, and the total.
 */
export const enhancingTexts = {
  autoQiangHua_txt1: addOutline('<color=#ffffff>Enhance All</color><color=#81EA5C> +%s</color>'),
  autoQiangHua_txt2: addOutline('<color=#ffffff>(%d/%d)</color>'),
  autoQiangHua_txt3: addOutline('<color=#ffffff>Current Tier All Slots</color><color=#81EA5C> +%s</color>'),
  autoQiangHua_txt4: addOutline(
    '<color=#ffffff>Next Tier All Slots</color><color=#81EA5C> +%s</color><color=#ffffff> (<color=%s>%s</color>/%s)</color>',
  ),
} as const;
