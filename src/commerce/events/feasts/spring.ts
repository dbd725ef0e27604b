import type { Feast } from '../feast';

/** Whoever lives behind the last village doesn't like noise. */
export const spring: Feast = {
  ...{ name: 'spring', title: 'Spring', cloth: '#B5323C' },
  ...{ window: 'chunjie_huodong', stallWindow: 'chunjie_duihuan', system: 'so_spring' },
  ...{ hub: 'SpringDlg', group: 'springActiveAllRed', check: 'checkSpringRed' },
  start: { on: 'INIT_MANAGER', step: 26 },
  ...{ currency: 'I0120003', ticket: 'I0120004', ticketGoods: 'S5_I0020105' },
  ...{ constants: 'SpringConstData', refresh: 'SPRING_EXCHANGE_REFRESH' },
  envelope: { view: 'SpringRedDlg', open: 745 },
  tabs: [
    {
      ...{ kind: 'sign', text: 'Sign', title: 'Spring Check-In', view: 'SpringSignedDlg', dot: 'spring_signed' },
      ...{ state: 731, claim: 732, table: 'SpringSignedData', sums: 'SpringSignedAwardData', rule: 'chunjieqiandao' },
    },
    {
      ...{
        kind: 'beast',
        text: 'NY Beast',
        title: 'NY Beast Attack',
        view: 'SpringNianShouDlg',
        dot: 'spring_nianshow',
      },
      ...{
        state: 746,
        enter: 747,
        feed: 748,
        ranking: 749,
        map: 'fns001',
        list: 'SpringHarmDlg',
        places: 'SpringRankData',
      },
      ...{ meal: 'juanXianCost', meals: 'juanXianCostMax', visits: 'killNianShowCount', rule: 'nianshoumeeting' },
    },
    {
      ...{ kind: 'pass', text: 'Pass', title: 'Spring Pass', view: 'SpringPassDlg', dot: 'spring_pass' },
      ...{ state: 736, claim: 737, points: 750, table: 'SpringPassData', rechargeId: '2111', rule: 'chunjietongxing' },
    },
    {
      ...{ kind: 'packs', text: 'Pack', title: 'Spring Gifts', view: 'SpringGiftDlg', state: 734, claim: 735 },
      shelves: [
        { text: 'New Year Pack', dot: 'spring_gift', table: 'SpringGift1Data' },
        { text: 'Luck Pack', dot: 'spring_lucky_gift', table: 'SpringGift2Data' },
      ],
      rule: 'chunjieqiandao',
    },
    {
      ...{ kind: 'board', text: 'Lucky Draw', title: 'Spring Draw', view: 'SpringPrizeDrawDlg' },
      ...{ state: 738, had: 739, choose: 740, reset: 741, turn: 742 },
      ...{ tiles: 'SpringZhuanPanData', prizes: 'SpringZhuanPanPrizeData', chances: 'SpringPrizeChanceData' },
      ...{ choice: 'SpringSelBigPrizeDlg', odds: 'SpringPrizeChanceDlg', rule: 'chunjiechoujiang' },
    },
    {
      ...{ kind: 'stall', text: 'Exchange', title: 'Gift Exchange', view: 'SpringExchangeDlg', dot: 'spring_exchange' },
      ...{ state: 743, claim: 744, table: 'SpringExchangeData', buy: 'SpringBuyCountDlg', most: 'chunjieTodayMax' },
      ...{ tip: 'Lucky Character Count', short: 'Insufficient Lucky Charms', hint: 'exChangeTime' },
    },
  ],
};
