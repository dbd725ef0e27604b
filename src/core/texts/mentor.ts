/**
 * Texts about mentor rewards. `daoshi1` and `daoshi2` differ only in the colour of the first
 * number, green or red, so the caller chooses between them. The 60 in `daoshi5` is fixed text, not
 * a value.
 */
export const mentorTexts = {
  daoshi1:
    '<outline color=black width=2><color=#ffffff>Weekly cap: </color><color=#81EA5C>%s</color><color=#ffffff>/%s</color></outline>',
  daoshi2:
    '<outline color=black width=2><color=#ffffff>Weekly cap: </color><color=#ff5a75>%s</color><color=#ffffff>/%s</color></outline>',
  daoshi4: 'Unlocks at character Lv %s',
  daoshi5: 'Role is already Lv 60 - cannot earn Mentor rewards by carrying sprouts in heroic dungeons!',
  daoshi6: 'Weekly mentor reward cap reached!',
} as const;
