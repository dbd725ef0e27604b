/**
 * Messages about rare elites: spawning, paid refreshes and their limits. In `xiyouBossNotice` the
 * name of the boss is the second value, after the one that stands before "'s rare boss".
 */
export const eliteTexts = {
  xiyouBossNotice:
    "<outline color=black width=2><color=#2eef15>%s</color><color=#ffffff>'s rare boss </color><color=#ee94fe>%s</color><color=#ffffff> has spawned!</color></outline>",
  xiyouBossUpdateTime_tips: "Spend <img src='pub_zuanshi_bang'/>%s to refresh this Rare Elite?",
  xiyouBossNoHaveUpdateTime: 'Daily refresh limit reached for this rare elite',
  xiYouBossLvHint: 'Lv Require Not Met',
} as const;
