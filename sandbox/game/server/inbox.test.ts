/*
 * Checks that an Inbox keeps its order, gives other connections a turn and limits its queue.
 */
import { expect, test } from 'vitest';
import { Inbox } from './inbox.ts';

test('many requests at once are handled in order, with breaks for other connections', async () => {
  const heard: string[] = [];
  const listen = (who: string) => new Inbox((request) => heard.push(`${who}${request}`));
  const [loud, calm] = [listen('loud'), listen('calm')];
  for (let i = 0; i < 120; i++) loud.receive(Buffer.from(`${i}`));
  calm.receive(Buffer.from('0'));
  for (let turn = 0; turn < 120; turn++) await new Promise(setImmediate);
  // 50 loud requests run at once and 70 wait, so calm0 is heard 51st.
  expect(heard.slice(0, 120)).toContain('calm0');
  expect(heard.filter((one) => one !== 'calm0')).toEqual(Array.from({ length: 120 }, (_, i) => `loud${i}`));
});

test('too many waiting requests end the connection', () => {
  const inbox = new Inbox(() => {});
  // No break occurs inside this loop: 50 requests are handled, 1000 wait, and the 1051st throws.
  expect(() => {
    for (let i = 0; i < 10_000; i++) inbox.receive(Buffer.from(''));
  }).toThrow();
});
