export const scoreTexts = {
  pingfenTxt1: 'Adventure Gear Score',
  pingfenTxt2: 'DG Gear rate',
  pingfenTxt3: 'Part Enhancement Score',
  pingfenTxt4: 'Train Camp Lv Score',
  bianqianBtnTxt1: 'Go to AFK',
  bianqianbtnTxt2: 'Go to Dungeon',
  bianqianbtnTxt3: 'Go',
} as const;
