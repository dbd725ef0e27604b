import { expect, test } from 'vitest';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { randomName } from './random-name';

/** Random names, so many that every possible name comes up. */
const drawNames = () => new Set(Array.from({ length: 500 }, randomName));

test('random names are exactly those that the tables can form', () => {
  setTable(DataFileName.UserName1Data, [
    { firstName: 'Ro', man: 'ric', woman: 'wenna' },
    { firstName: 'Sy', man: '', woman: '' },
  ]);
  setTable(DataFileName.UserName2Data, [{ common: 'Wren', man: 'Bram', woman: 'Ava' }]);
  expect(drawNames()).toEqual(new Set(['Roric', 'Syric', 'Rowen', 'Sywen', 'Wren', 'Bram', 'Ava']));
});

test('names in the overseas edition aren’t shortened', () => {
  setTable(DataFileName.UserNameHaiwaiData, [{ id: '1', haiwainame: 'Evergreen' }]);
  const { platform } = services;
  Object.assign(services, { platform: { ...platform, isHaiwai: true } });
  expect(drawNames()).toEqual(new Set(['Evergreen']));
  Object.assign(services, { platform });
});
