const warning = (faction: string) =>
  `<outline color=black width=2><color=#FF5A75>You cannot enter the zones of ${faction}!</color></outline>`;

const question = (color: string) =>
  `<outline color=black width=2><color=#ffffff>Go to 【%s】? </color><color=${color}>%s</color></outline>`;

export const travelTexts = {
  taskShow: '<outline color=black width=2><color=#00FF00>%s</color></outline>',
  taskShowNormal: '<outline color=black width=2><color=#FFFFFF>%s</color></outline>',
  /** A task, and how far it is. */
  taskShow_other: '<outline color=black width=2>%s<color=#00ff00>%s</color></outline>',
  /** A zone and its level; the second when that is above the player's. */
  mapChuansong1: question('#2eef15'),
  mapChuansong2: question('#ff5a75'),
  /** Each faction is kept out of the other's zones. */
  gotolianmengHint: warning('the Accord'),
  gotobuluoHint: warning('the Clans'),
  fubenShengWangShop: 'Pathfinding not supported',
  fubenClickQianWang: 'Please exit the dungeon first',
} as const;
