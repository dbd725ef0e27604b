import { commonCustoms } from '../customs';
import type { Feast } from '../feast';

/** Nothing is where it belongs. */
export const aprilFools: Feast = {
  ...{ name: 'april', title: 'April Fools', cloth: '#1E8C86' },
  ...{ window: 'aprilFools_huodong', stallWindow: 'aprilFools_duihuan', system: 'so_yurenjie' },
  ...{ hub: 'AprilFoolsDlg', group: 'aprilFools_AllRed', check: 'checkAprilFoolsRed' },
  start: { on: 'INIT_MANAGER', step: 27 },
  ...{ currency: 'I0120007', ticket: 'I0120008', ticketGoods: 'S5_I0120008' },
  ...{ constants: 'AprilFoolsConstData', refresh: 'SPRING_EXCHANGE_REFRESH' },
  tabs: [
    {
      ...{ kind: 'sign', text: 'Sign', view: 'AprilFoolsSignedView', dot: 'aprilFools_signed' },
      ...{ state: 901, claim: 902, table: 'AprilFoolsSignedData' },
    },
    {
      ...{ kind: 'boxes', text: 'Treasure hunt', view: 'AprilFoolsXunBaoView', dot: 'aprilFools_xunbao' },
      ...{ state: 909, claim: 910, draw: 912, open: 913, goOn: 914 },
      ...{ sums: 'AprilFoolsXunBaoData', grades: 'AprilFoolsBoxAwardData', skip: 'aprilFoolSkipXunBao' },
      ...{ preview: 'AprilFoolsAwardPreView', stage: 'AprilFoolsDrawAwardView', won: 'AprilFoolsShowRewardView' },
      rule: 'xunzongmibao',
    },
    {
      ...{ kind: 'pass', text: 'Pass', title: 'Battle Pass', view: 'AprilFoolsPassView', dot: 'aprilFools_pass' },
      ...{ state: 903, claim: 904, points: 911, table: 'AprilFoolsPassData', rechargeId: '2112' },
      rule: 'chunjietongxing',
    },
    {
      ...{ kind: 'packs', text: 'Pack', view: 'AprilFoolsGiftView', state: 905, claim: 906 },
      shelves: [
        { text: 'Joy Pack', dot: 'aprilFools_gift_1', table: 'AprilFoolsGift1Data' },
        { text: 'Happy Pack', dot: 'aprilFools_gift_2', table: 'AprilFoolsGift2Data' },
      ],
    },
    {
      ...{ kind: 'fest', text: 'Fest', view: 'AprilFoolsDoubleView' },
      customs: [
        {
          text: 'Monsters carry clovers. They don’t know why either.',
          place: { sky: ['#2F8E9E', '#9ADBD0', '#FDF0B8'], hill: '#93CFAE', ground: '#5FA574', sun: 0.3 },
          actors: [
            { model: 'monster/ogre2', x: 0.3, up: 92, scale: 1.06 },
            { model: 'monster/sprout3', x: 0.5, up: 88, scale: 1.3 },
            { model: 'monster/boar2', x: 0.72, up: 96, scale: 1.2, looksLeft: true },
          ],
        },
        ...commonCustoms,
      ],
    },
    {
      ...{ kind: 'stall', text: 'Exchange', view: 'AprilFoolsExchangeView', dot: 'aprilFools_exchange' },
      ...{ state: 907, claim: 908, table: 'AprilFoolsExchangeData', buy: 'AprilFoolsBuyView' },
      ...{ most: 'yuRenJieTodayMax', tip: 'Golden Clover Count', short: 'Insufficient Clovers', hint: 'exChangeTime' },
    },
  ],
};
