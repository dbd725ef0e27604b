/**
 * Announcements of server firsts. `hof_tip1` and `hof_tip3` take a second value, which follows "as
 * a"; `hof_tip2` and `hof_tip4` are the same sentences without it. The first value is a level in
 * the first pair and the completed goal in the second. `hof_tip5` speaks of a team and takes just
 * the goal.
 */
export const fameTexts = {
  hof_tip1:
    '<outline color=black width=2><color=#ffffff>You are the first player on the server to reach Lv </color><color=#2eef15>%s</color><color=#ffffff> as a </color><color=#2eef15>%s</color></outline>',
  hof_tip2:
    '<outline color=black width=2><color=#ffffff>You are the first player on the server to reach Lv </color><color=#2eef15>%s</color></outline>',
  hof_tip3:
    '<outline color=black width=2><color=#ffffff>You are the first player on the server to complete </color><color=#2eef15>%s</color><color=#ffffff> as a </color><color=#2eef15>%s</color></outline>',
  hof_tip4:
    '<outline color=black width=2><color=#ffffff>You are the first player on the server to complete </color><color=#2eef15>%s</color></outline>',
  hof_tip5:
    '<outline color=black width=2><color=#ffffff>You are the first team on the server to complete </color><color=#2eef15>%s</color></outline>',
} as const;
