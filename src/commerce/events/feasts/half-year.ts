import type { Feast } from '../feast';

/** Half of everything: the moon, the cake, and the speeches. */
export const halfYear: Feast = {
  ...{ name: 'halfyear', title: 'Half a Year', cloth: '#7A45B5' },
  ...{ window: 'banzhounian_huodong', stallWindow: 'banzhounian_duihuan', system: 'so_banzhounianhuodong' },
  ...{ hub: 'HalfYearDlg', group: 'halfyearActiveAllRed', check: 'checkHalfYearRed' },
  start: { on: 'MAINUI_INIT_FINISH', step: 41 },
  ...{ currency: 'I0120011', ticket: 'I0120012', ticketGoods: 'S5_I0120012' },
  ...{ constants: 'HalfYearConstData', dungeon: 'huodongfuben', refresh: 'HALFYEAR_EXCHANGE_REFRESH' },
  tabs: [
    {
      ...{ kind: 'sign', text: 'Sign', view: 'HalfYearSignedDlg', dot: 'halfyear_signed', rule: 'banzhounianshuoming' },
      ...{ state: 1311, claim: 1312, table: 'HalfYearSignedData', sums: 'HalfYearSignedAwardData' },
    },
    {
      ...{ kind: 'fest', text: 'Fest', view: 'HalfYearRevelryView', way: 'kuanghuanBtn' },
      customs: [
        {
          text: 'The Long Table is laid. Somebody has begun already.',
          place: { sky: ['#2B1F5E', '#7A45B5', '#E79AC4'], hill: '#5A3F8E', ground: '#3E2C6B', sun: 0.5, rise: 130 },
          actors: [
            { model: 'monster/great_ogre_toast', x: 0.43, up: 180, scale: 1.2 },
            { model: 'monster/great_hopper_cake', x: 0.77, up: 140, scale: 1.1, looksLeft: true },
            { model: 'pifu/dwarf_star3', x: 0.19, up: 92, scale: 1.5 },
            { model: 'pifu/human_star3', x: 0.5, up: 88, scale: 1.5, looksLeft: true },
          ],
        },
      ],
    },
    {
      ...{ kind: 'pass', text: 'Pass', title: 'Battle Pass', view: 'HalfYearPassDlg', dot: 'halfyear_pass' },
      ...{ state: 1313, claim: 1314, points: 1328, table: 'HalfYearPassData', rechargeId: '2113' },
      rule: 'banzhouniantongxingzheng',
    },
    {
      ...{ kind: 'packs', text: 'Pack', view: 'HalfYearGiftDlg', state: 1315, claim: 1316 },
      shelves: [
        { text: 'Carnival Bundle', dot: 'halfyear_gift_1', table: 'HalfYearGift1Data' },
        { text: 'Celebration Bundle', dot: 'halfyear_gift_2', table: 'HalfYearGift2Data' },
        {
          ...{ text: 'Origin Crystal', dot: 'halfyear_gift_3', table: 'HalfYearGift3Data' },
          ...{ list: 1327, change: 1325, reward: 1326 },
          hint: 'Origin Crystal recharge totals are summed across all characters on the server',
        },
      ],
    },
    {
      ...{ kind: 'board', text: 'Lucky Draw', view: 'HalfYearPrizeDrawDlg', rule: 'banzhounianchoujiang' },
      ...{ state: 1320, had: 1321, choose: 1322, reset: 1323, turn: 1324 },
      ...{ tiles: 'HalfYearZhuanPanData', prizes: 'HalfYearZhuanPanPrizeData', chances: 'HalfYearPrizeChanceData' },
      ...{ choice: 'HalfYearSelBigPrizeDlg', odds: 'HalfYearPrizeChanceDlg' },
    },
    {
      ...{ kind: 'stall', text: 'Exchange', view: 'HalfYearExchangeDlg', dot: 'halfyear_exchange' },
      ...{ state: 1317, claim: 1318, table: 'HalfYearExchangeData', buy: 'HalfYearBuyCountDlg' },
      ...{ most: 'banzhounianTodayMax', tip: '0.5 Anniv. Coin', short: 'Insufficient Celebration Coins' },
    },
  ],
};
