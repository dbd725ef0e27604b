/*
 * Checks that `storage` falls back to memory when the browser's storage fails, and returns to it
 * afterwards. The texts in memory belong to the module and outlive a test, so the first test
 * removes its key in each case.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { storage } from './storage';

afterEach(() => vi.unstubAllGlobals());

const forbidden = () => {
  throw new Error('not allowed');
};

test.each([
  ['missing', undefined],
  ['forbidden', { getItem: forbidden, setItem: forbidden, removeItem: forbidden }],
  ['full', { getItem: () => 'old', setItem: forbidden, removeItem() {} }],
])('if the storage is %s, texts are kept until the page is closed', (_kind, store) => {
  vi.stubGlobal('localStorage', store);
  storage.set('name', 'Tilda');
  expect(storage.get('name')).toBe('Tilda');
  storage.remove('name');
  // Not compared with null, because the full storage still answers 'old' once the text in memory
  // is gone.
  expect(storage.get('name')).not.toBe('Tilda');
});

test('texts are stored as soon as the storage has room again', () => {
  const saved = new Map<string, string>();
  let isFull = true;
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => saved.get(key) ?? null,
    setItem: (key: string, text: string) => (isFull ? forbidden() : saved.set(key, text)),
  });
  storage.set('sound', '0');
  isFull = false;
  storage.set('sound', '1');
  // Changes the entry behind the back of `storage`: a '0' left in memory would hide this text.
  saved.set('sound', 'written by another page');
  expect(storage.get('sound')).toBe('written by another page');
  expect(storage.get('nothing')).toBeNull();
});
