/*
 * Registers one item on import: the ticket of quality 4 that is meant for changing a character's
 * race.
 */
import { RACE_TOKEN } from '../../src/growth/race/race-token.ts';
import { addGoods } from './items.ts';

addGoods([
  [
    RACE_TOKEN,
    4,
    'Race Change Token',
    'spirit_ticket',
    {
      mainType: 5,
      mainTypeName: 'Ticket',
      desc: 'Changes the race of your character. The hat may no longer fit.',
      ways: [['Shop', 'open', 'ShopDlg']],
    },
  ],
]);
