/*
 * Checks that `setShownItem` compares items by `id` and not by object: an equal id in a new object
 * keeps a nested button busy, another id frees it.
 */
import { expect, test } from 'vitest';
import { make } from '../../engine/make';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { setShownItem } from './shown-item';

test('a button stays busy while its row shows the same item, and no longer', () => {
  const button = new Button();
  const { node } = make(Row, { children: button });
  setShownItem(node, { id: 1 });
  button.busy = true;
  setShownItem(node, { id: 1 });
  expect(button.busy).toBe(true);
  setShownItem(node, { id: 2 });
  expect(button.busy).toBe(false);
});
