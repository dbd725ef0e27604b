/*
 * Checks which addresses `webAddress` accepts: full and relative web addresses resolve to a URL,
 * while other schemes and an address without a host give undefined.
 */
import { expect, test } from 'vitest';
import { webAddress } from './web-view';

test.each([
  ['https://help.example/a?b', 'https://help.example/a?b'],
  ['/terms.html', 'https://game.example/terms.html'],
  ['javascript:alert(1)', undefined],
  [' JavaScript:alert(1)', undefined],
  ['data:text/html,<b>', undefined],
  ['blob:https://game.example/1', undefined],
  ['file:///etc/hosts', undefined],
  ['http://', undefined],
])('%s', (address, url) => {
  expect(webAddress(address, 'https://game.example/play/')?.href).toBe(url);
});
