/** Who wants to buy things, by tab: with constants for the level from which on he does, and for the price of a search. */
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
