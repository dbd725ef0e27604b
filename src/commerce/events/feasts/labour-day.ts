import { commonCustoms } from '../customs';
import type { Feast } from '../feast';

/** Nobody works. */
export const labourDay: Feast = {
  ...{ name: 'labour', title: 'Labour Day', cloth: '#B87A1E' },
  ...{ window: 'wuYi_huodong', stallWindow: 'wuYi_duihuan', system: 'so_wuyihuodong' },
  ...{ hub: 'LabourDayDlg', group: 'labourDay_AllRed', check: 'checkLadourDayRed' },
  start: { on: 'MAINUI_INIT_FINISH', step: 27 },
  ...{ currency: 'I0120009', ticket: 'I0120010', ticketGoods: 'S5_I0120010' },
  ...{ constants: 'LabourDayConstData', refresh: 'SPRING_EXCHANGE_REFRESH' },
  tabs: [
    {
      ...{ kind: 'sign', text: 'Sign', view: 'LabourDaySignedView', dot: 'labourDay_signed' },
      ...{ state: 916, claim: 917, table: 'LabourDaySignedData' },
    },
    {
      ...{ kind: 'belt', text: 'Treasure', view: 'LabourDayXunBaoView', dot: 'labourDay_xunbao' },
      ...{ state: 926, draw: 927, rounds: 'LabourDayXunBaoData', prizes: 'LabourDayJackpotData' },
      ...{ sums: 'LabourDayBoxAwardData', skip: 'labourDaySkipXunBao' },
      ...{ preview: 'LabourDayAwardPreView', won: 'LabourDayShowRewardView' },
      rule: 'wuyimeeting',
    },
    {
      ...{ kind: 'pass', text: 'Pass', title: 'Battle Pass', view: 'LabourDayPassView', dot: 'labourDay_pass' },
      ...{ state: 918, claim: 919, points: 920, table: 'LabourDayPassData', rechargeId: '2114' },
      rule: 'chunjietongxing',
    },
    {
      ...{ kind: 'packs', text: 'Pack', view: 'LabourDayGiftView', state: 921, claim: 922 },
      shelves: [
        { text: 'Labor Pack', dot: 'labourDay_gift_1', table: 'LabourDayGiftData' },
        { text: 'Glory Pack', dot: 'labourDay_gift_2', table: 'LabourDayHonorGiftData' },
      ],
    },
    {
      ...{ kind: 'fest', text: 'Fest', view: 'LabourDayDoubleView' },
      customs: [
        {
          text: 'Monsters have the day off, too. Some leave a penny.',
          place: { sky: ['#5FA8C8', '#F7D48A', '#FFF3CF'], hill: '#D9B45A', ground: '#B9863A', sun: 0.7 },
          actors: [
            { model: 'monster/ogre1', x: 0.26, up: 92, scale: 1.06 },
            { model: 'pifu/stonehorn_harvest3', x: 0.52, up: 88, scale: 1.12 },
            { model: 'monster/stag1', x: 0.76, up: 94, scale: 1.1, looksLeft: true },
          ],
        },
        ...commonCustoms,
      ],
    },
    {
      ...{ kind: 'stall', text: 'Exchange', view: 'LabourDayExchangeView', dot: 'labourDay_exchange' },
      ...{ state: 923, claim: 924, table: 'LabourDayExchangeData', buy: 'LabourDayBuyView' },
      ...{ most: 'wuYiTodayMax', tip: 'Hay Penny Count', short: 'Insufficient Hay Pennies', hint: 'exChangeTime' },
    },
  ],
};
