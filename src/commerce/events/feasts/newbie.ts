import type { Feast } from '../feast';

/** The whole camp has been waiting, with bread. */
export const newbie: Feast = {
  ...{ name: 'newbie', title: 'Welcome', cloth: '#3F8F4E' },
  ...{ opens: 1177, button: { name: 'xinshouActBtn', text: 'Welcome' } },
  ...{ hub: 'XinShouActDlg', group: 'xinShouAct_AllRed', check: 'checkXinShouActRed' },
  start: { on: 'INIT_MANAGER', step: 34 },
  ...{ currency: 'I0120013', ticket: 'I0120014', ticketGoods: 'S5_I0120014' },
  ...{ constants: 'XinShouActData', refresh: 'SPRING_EXCHANGE_REFRESH' },
  tabs: [
    {
      ...{ kind: 'sign', text: 'Sign', view: 'XinShouSignedView', dot: 'xinShouAct_signed' },
      ...{ state: 1171, claim: 1172, table: 'XinShouSignedData' },
    },
    {
      ...{ kind: 'board', text: 'Lucky Draw', view: 'XinShouPrizeDrawDlg', dot: 'xinShouAct_fanpai' },
      ...{ state: 1178, had: 1179, choose: 1180, reset: 1181, turn: 1182 },
      ...{ tiles: 'XinShouPrizeData', prizes: 'XinShouBigPrizeData', choice: 'XinShouBigPrizeDlg' },
      rule: 'xinshouchoujiang',
    },
    {
      ...{ kind: 'packs', text: 'Pack', view: 'XinShouGiftView', state: 1173, claim: 1174 },
      shelves: [
        { text: 'Launch Pack', dot: 'xinShouAct_gift_1', table: 'XinShouGift1Data' },
        { text: 'Launch Pack 2', dot: 'xinShouAct_gift_2', table: 'XinShouGift2Data' },
      ],
    },
    {
      ...{ kind: 'stall', text: 'Exchange', view: 'XinShouExchangeView', dot: 'xinShouAct_exchange' },
      ...{ state: 1175, claim: 1176, table: 'XinShouExchangeData', buy: 'XinShouBuyView' },
      ...{ tip: 'Welcome Button Count', short: 'Insufficient Welcome Buttons' },
    },
  ],
};
