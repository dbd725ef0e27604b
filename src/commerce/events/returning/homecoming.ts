import type { Feast } from '../feast';

/** Somebody has kept the fire going. */
export const homecoming: Feast = {
  name: 'homecoming',
  title: 'Homecoming',
  cloth: '#4A5FB0',
  hub: 'ReturnActivityDlg',
  group: 'HGAct_AllRed',
  check: 'checkReturnActRed',
  start: { on: 'MAINUI_INIT_FINISH', step: 2 },
  currency: 'I0120015',
  ticket: '',
  ticketGoods: '',
  constants: 'HuiGuiActCLData',
  tabs: [
    {
      kind: 'porch',
      text: 'Sign',
      view: 'ReturnActivityQDView',
      dot: 'HGAct_signed',
    },
    {
      kind: 'deeds',
      text: 'Quests',
      view: 'ReturnActivityRWView',
      dot: 'HGAct_task',
      shelves: [
        { text: "Returner's Reward", dot: 'HGAct_task_1' },
        { text: "Returner's Glory", dot: 'HGAct_task_2' },
        { text: "Returner's Treasure", dot: 'HGAct_task_3' },
      ],
    },
    {
      kind: 'lane',
      text: 'Lucky Draw',
      view: 'ReturnActivityCJView',
      dot: 'HGAct_CJ',
    },
    {
      kind: 'larder',
      text: 'Pack',
      view: 'ReturnActivityLBView',
      scene: 'lane',
      dot: 'HGAct_gifit',
      shelves: [
        { text: 'Reforge the Legend', dot: 'HGAct_gifit_2' },
        { text: 'Restart the Glory', dot: 'HGAct_gifit_1' },
      ],
    },
    {
      kind: 'stall',
      text: 'Exchange',
      view: 'ReturnActivityDHView',
      scene: 'ashes',
      dot: 'HGAct_DH',
      state: 1340,
      claim: 1341,
      table: 'HuiGuiActDHData',
      buy: 'ReturnActivityDHBuyView',
      countsFree: true,
      tip: 'Crystals',
      short: 'Insufficient Crystals',
      refresh: 'SPRING_EXCHANGE_REFRESH',
    },
    {
      kind: 'attic',
      text: '',
      title: 'Origin Crystal Event',
      view: 'ReturnActivityYJView',
      dot: 'HGAct_YJ',
    },
  ],
};
