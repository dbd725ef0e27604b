const zoneWarning = (faction: string) =>
  `<outline color=black width=2><color=#FF5A75>You cannot enter the zones of ${faction}!</color></outline>`;

const travelQuestion = (color: string) =>
  `<outline color=black width=2><color=#ffffff>Go to 【%s】? </color><color=${color}>%s</color></outline>`;

export const travelTexts = {
  taskShow: '<outline color=black width=2><color=#00FF00>%s</color></outline>',
  taskShowNormal: '<outline color=black width=2><color=#FFFFFF>%s</color></outline>',
  /** Values: task, progress. */
  taskShow_other: '<outline color=black width=2>%s<color=#00ff00>%s</color></outline>',
  /** Values: zone, level. The second text is for zones above the player's level. */
  mapChuansong1: travelQuestion('#2eef15'),
  mapChuansong2: travelQuestion('#ff5a75'),
  /** Warnings for players who try to enter the zones of the other faction. */
  gotolianmengHint: zoneWarning('the Accord'),
  gotobuluoHint: zoneWarning('the Clans'),
  fubenShengWangShop: 'Pathfinding not supported',
  fubenClickQianWang: 'Please exit the dungeon first',
} as const;
