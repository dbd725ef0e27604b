import { expect, test } from 'vitest';
import { Inbox } from './inbox.ts';

test('whoever asks for much at once lets others go first, and is sent away at last', async () => {
  const heard: string[] = [];
  const listen = (who: string) => new Inbox((request) => heard.push(`${who}${request}`));
  const [loud, calm] = [listen('loud'), listen('calm')];
  for (let i = 0; i < 120; i++) loud.take(Buffer.from(`${i}`));
  calm.take(Buffer.from('0'));
  expect(heard.indexOf('calm0')).toBe(50);
  while (heard.length < 121) await new Promise(setImmediate);
  expect(heard.filter((one) => one !== 'calm0')).toEqual(Array.from({ length: 120 }, (_, i) => `loud${i}`));
  expect(() => {
    for (let i = 0; i < 10_000; i++) loud.take(Buffer.from(''));
  }).toThrow();
});
