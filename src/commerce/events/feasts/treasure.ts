import type { Feast } from '../feast';

/** Treasure event, with packs that the player digs up one after the other. */
export const treasure: Feast = {
  name: 'treasure',
  title: 'Mystery Treasure',
  cloth: '#8A5530',
  window: 'shenmibaozang_huodong',
  stallWindow: 'shenmibaozang_duihuan',
  system: 'so_shenmibaozang',
  opens: 1285,
  hub: 'ShenMiBaoZangDlg',
  group: 'shenmibaozang_AllRed',
  check: 'checkShenMiBaoZangRed',
  start: { on: 'INIT_MANAGER', step: 34 },
  currency: 'I0120017',
  ticket: '',
  ticketGoods: '',
  constants: 'SMBZActData',
  banners: 'SMBZBannerData',
  tabs: [
    {
      kind: 'sign',
      text: 'Sign',
      view: 'SMBZSignedView',
      dot: 'shenmibaozang_signed',
      state: 1281,
      claim: 1282,
      table: 'SMBZSignedData',
    },
    {
      kind: 'chain',
      text: 'Pack',
      view: 'SMBZGiftView',
      dot: 'shenmibaozang_gift',
      state: 1286,
      claim: 1287,
      table: 'SMBZGiftData',
    },
    {
      kind: 'fest',
      text: 'Fest',
      view: 'SMBZRevelryView',
      customs: [
        {
          text: 'Every second pack is free. The digger miscounts.',
          place: { sky: ['#2F4A78', '#8A79B0', '#F4C79A'], hill: '#8A6A58', ground: '#A97850', sun: 0.3 },
          actors: [
            { model: 'pifu/dwarf_harvest3', x: 0.3, up: 90, scale: 1.14 },
            { model: 'monster/chest', x: 0.56, up: 96, scale: 1.1, looksLeft: true },
            { model: 'monster/chest_king', x: 0.78, up: 96, scale: 1.2, looksLeft: true },
          ],
        },
        {
          text: 'You get each pack once, not once per character.',
          place: { sky: ['#1E3C50', '#4E8A86', '#E8D69A'], hill: '#4C7266', ground: '#6B5A3E', sun: 0.7 },
          actors: [
            { model: 'player/tinker_hunter', x: 0.24, up: 92, scale: 1.1 },
            { model: 'player/human_mage', x: 0.5, up: 88, scale: 1.1 },
            { model: 'player/dwarf_warrior', x: 0.74, up: 92, scale: 1.12, looksLeft: true },
          ],
        },
        {
          text: 'After the event you have one day to exchange your gems.',
          place: { sky: ['#59405E', '#B8685E', '#FFD9A0'], hill: '#8E5A4E', ground: '#6E4038', sun: 0.5 },
          actors: [
            { model: 'monster/ogre1', x: 0.34, up: 92, scale: 1.06 },
            { model: 'player/sylvan_priest', x: 0.7, up: 90, scale: 1.1, looksLeft: true },
          ],
        },
      ],
    },
    {
      kind: 'stall',
      text: 'Exchange',
      view: 'SMBZExchangeView',
      dot: 'shenmibaozang_exchange',
      state: 1283,
      claim: 1284,
      table: 'SMBZExchangeData',
      buy: 'SMBZBuyView',
      tip: 'Your Adventure Gems',
      short: 'Insufficient Adventure Gems',
      refresh: 'SPRING_EXCHANGE_REFRESH',
      hint: 'exChangeTime',
    },
  ],
};
