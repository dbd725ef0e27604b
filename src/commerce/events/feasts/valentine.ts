import type { Feast } from '../feast';
import { commonRules } from '../fest/common-rules';

/** Event for Valentine's Day. */
export const valentine: Feast = {
  name: 'valentine',
  title: "Valentine's Day",
  cloth: '#C8487A',
  window: 'qingren_huodong',
  stallWindow: 'so_qrduihuan',
  system: 'so_qrqiandao',
  hub: 'SpecialDlg',
  group: 'qrj_Allred',
  check: 'checkQingRenRed',
  start: { on: 'INIT_MANAGER', step: 34 },
  currency: 'I0120002',
  ticket: '',
  ticketGoods: '',
  constants: 'QingRenBannerData',
  banners: 'QingRenBannerData',
  hasPictures: true,
  shared: { lit: 674, state: 675, claim: 676, dots: 'qrj_Status' },
  tabs: [
    { kind: 'sign', text: 'Sign', view: 'SpecialQianDaoView', dot: 'qrj_qiandao', table: 'QingRenQianDaoData' },
    {
      kind: 'fest',
      text: 'Fest',
      view: 'SpecialDoubleView',
      customs: [
        {
          text: 'Monsters drop Sealed Letters for the Exchange.',
          place: { sky: ['#C8487A', '#FFB0A8', '#FFF0D0'], hill: '#C88AA8', ground: '#90AE68', sun: 0.5 },
          actors: [
            { model: 'monster/ogre2', x: 0.26, up: 92, scale: 1.06 },
            { model: 'monster/sprout3', x: 0.5, up: 88, scale: 1.3 },
            { model: 'player/dwarf_paladin', x: 0.74, up: 92, scale: 1.12, looksLeft: true },
          ],
        },
        ...commonRules,
      ],
    },
    {
      kind: 'packs',
      text: 'Pack',
      view: 'SpecialLiBaoView',
      shelves: [
        { text: 'Love Pack', dot: 'qrj_jingxi', table: 'QingRenJingXiData' },
        { text: 'Sweet Pack', dot: 'qrj_zhufu', table: 'QingRenZhuFuData' },
      ],
    },
    {
      kind: 'stall',
      text: 'Exchange',
      view: 'SpecialDuiHuanView',
      dot: 'qrj_duihuan',
      table: 'QingRenDuiHuanData',
      buy: 'NewYearBuyCount',
      counter: 'speical',
      most: 'qingrenTodayMax',
      tip: 'Your Sealed Letters',
      short: 'Insufficient Quantity',
      refresh: 'QRJ_REFRESH',
      hint: 'exChangeTime',
    },
  ],
};
