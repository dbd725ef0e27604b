/**
 * Factions that give orders, by tab. `openLv`, `costMoney` and `costBGold` name the constants for the required level
 * and for the prices of a search.
 */
export const factions = [
  {
    name: 'Saltwater Cartel',
    openLv: undefined,
    costMoney: 'XSCostMoney',
    costBGold: 'XSCostBGold',
    portrait: 'huozhan_icon_01',
  },
  {
    name: 'Copperwhistle Cartel',
    openLv: 'RSOpenLv',
    costMoney: 'RSCostMoney',
    costBGold: 'RSCostBGold',
    portrait: 'huozhan_icon_02',
  },
  {
    name: 'Prospect Company',
    openLv: 'FTOpenLv',
    costMoney: 'FTCostMoney',
    costBGold: 'FTCostBGold',
    portrait: 'huozhan_icon_03',
  },
] as const;
