/** Texts of the garden of mirrors. */
export const realmTexts = {
  huanjingTxt1:
    '<outline color=black width=2><color=#ffffff>Challenge higher Realm floors to increase offline reward cap. Claim rewards every <color=#2eef15>24h</color></color></outline>',
} as const;
