const warning = (faction: string) =>
  `<outline color=black width=2><color=#FF5A75>You cannot enter the zones of ${faction}!</color></outline>`;

export const travelTexts = {
  taskShowNormal: '<outline color=black width=2><color=#FFFFFF>%s</color></outline>',
  /** Each faction is kept out of the other's zones. */
  gotolianmengHint: warning('the Accord'),
  gotobuluoHint: warning('the Clans'),
  fubenShengWangShop: 'Pathfinding not supported',
  fubenClickQianWang: 'Please exit the dungeon first',
} as const;
