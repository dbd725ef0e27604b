import { SkinType } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { FirstNameRow, PeopleRow, SecondNameRow, SkinRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

const peoples = ['human', 'sylvan', 'dwarf', 'tinker', 'ashborn', 'fenfolk', 'stonehorn'];

addRows<PeopleRow>(
  DataFileName.CreatePlayerData,
  peoples.map((people, index) => ({
    race: String(index + 1),
    zhanshiRes: `${people}_warrior`,
    fashiRes: `${people}_mage`,
    mushiRes: `${people}_priest`,
    daozeiRes: `${people}_rogue`,
    lierenRes: `${people}_hunter`,
    shengqiRes: `${people}_paladin`,
  })),
);

addRows<SkinRow>(DataFileName.PiFuData, [
  { id: '30001', type: SkinType.Default, avatarIcon: 'sylvan_hunter2' },
  { id: '30002', type: SkinType.Default, avatarIcon: 'human_paladin3' },
  { id: '30003', type: SkinType.Default, avatarIcon: 'ashborn_mage5' },
  { id: '30004', type: SkinType.Other, avatarIcon: 'stonehorn_warrior4' },
]);

// Names have room for five letters: two, and up to three.
const beginnings = 'Be Bo Ca Da Fa Gi Jo Ka Le Li Lo Ma Mi Ne Pe Ra Ro Sa Sy Ta Te Ty Ve Wi'.split(' ');
const ofMen = 'ric ren las vor nor lin dan mas bin dor'.split(' ');
const ofWomen = 'lia wen nna ra lle rin via la nya sa'.split(' ');

addRows<FirstNameRow>(
  DataFileName.UserName1Data,
  beginnings.map((firstName, index) => ({ firstName, man: ofMen[index] ?? '', woman: ofWomen[index] ?? '' })),
);

const common = 'Wren Robin Ash Rowan Quill Lark Sage Moss Ember Flint Reed Birch Storm Vale Finch'.split(' ');
const men = 'Corin Bram Hale Tobin Osric Perin Jory Alder'.split(' ');
const women = 'Ava Orla Isla Maeve Elsie Tilda Nessa Fern'.split(' ');

addRows<SecondNameRow>(
  DataFileName.UserName2Data,
  common.map((name, index) => ({ common: name, man: men[index] ?? '', woman: women[index] ?? '' })),
);
