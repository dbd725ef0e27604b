import type { Feast } from '../feast';

/** Event for New Year's Day. */
export const newYear: Feast = {
  name: 'newyear',
  title: 'Happy New Year',
  cloth: '#2E50A8',
  window: 'yuandan_huodong',
  stallWindow: 'so_ydduihuan',
  system: 'so_ydqiandao',
  hub: 'NewYearDlg',
  group: 'newyearAllred',
  check: 'checkNewYearRed',
  start: { on: 'INIT_MANAGER', step: 34 },
  currency: 'I0120001',
  ticket: '',
  ticketGoods: '',
  constants: 'NewYearBannerData',
  banners: 'NewYearBannerData',
  hasPictures: true,
  shared: { lit: 671, state: 672, claim: 673, dots: 'newyearStatus' },
  tabs: [
    {
      kind: 'sign',
      text: 'Sign',
      view: 'NewYearQianDaoView',
      dot: 'newyear_qiandao',
      table: 'NewYearQianDaoData',
    },
    {
      kind: 'packs',
      text: 'Pack',
      view: 'NewYearLiBaoView',
      shelves: [
        { text: 'Surprise Pack', dot: 'newyear_jingxi', table: 'NewYearJingXiData' },
        { text: 'Blessing Pack', dot: 'newyear_zhufu', table: 'NewYearZhuFuData' },
      ],
    },
    {
      kind: 'stall',
      text: 'Exchange',
      view: 'NewYearDuiHuanView',
      dot: 'newyear_duihuan',
      table: 'NewYearDuiHuanData',
      buy: 'NewYearBuyCount',
      counter: 'newyear',
      most: 'yuandanTodayMax',
      tip: 'Sparks of Last Year',
      short: 'Insufficient Quantity',
      refresh: 'NEW_YEAR_REFRESH',
      hint: 'exChangeTime',
    },
  ],
};
