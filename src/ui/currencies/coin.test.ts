/*
 * Checks both results of `coinPicture`: a frame name for a currency with a built-in picture, and
 * an image URL made from the item's `iconId` for any other id.
 */
import { expect, test } from 'vitest';
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { coinPicture } from './coin';

test('a currency has a built-in picture, an item that serves as one has its own', () => {
  setTable(DataFileName.Item, [{ tempId: 'I7', iconId: 'clover' }]);
  expect(coinPicture(COST_MONEY_TYPE.GOLD)).toEqual({ frame: 'pub_zuanshi' });
  expect(coinPicture('I7')).toEqual({ picture: expect.stringContaining('itemicon/clover.png') });
});
