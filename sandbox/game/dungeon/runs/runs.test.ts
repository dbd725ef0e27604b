import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { grids } from '../../../content/maps.ts';
import { ENTRY, Guest, MAP, openWorld, pass } from '../../world/testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
  await vi.waitFor(() => expect([...grids.keys()]).toEqual(expect.arrayContaining(['f1001', 'f2001'])), 60_000);
}, 90_000);
afterAll(() => close());

test('a dungeon is entered, fought through and left', async () => {
  const ava = await Guest.enter('ava', ENTRY);
  await pass(0.4, ava);
  await ava.order('setlv,15');
  expect(await ava.ask(MsgId.C2S_209, { str: 'f1001' })).toMatchObject({ code: 0 });
  await pass(0.4, ava);
  console.log(
    ava.all(MsgId.S2C_37).at(-1),
    ava.creatures().slice(-4),
    (await ava.ask(MsgId.C2S_321, { str: 'f1001' })).body,
  );
  for (const n of [1, 2, 3]) {
    await ava.order(`clear,${n}`);
    await pass(0.4, ava);
  }
  console.log(
    JSON.stringify(
      [ava.all(MsgId.S2C_321), ava.all(MsgId.S2C_318), ava.all(MsgId.S2C_202)].map((l) =>
        l.map((x) => JSON.stringify(x).slice(0, 600)),
      ),
      null,
      1,
    ),
  );
  await ava.ask(MsgId.C2S_214, { str: 'f1001' });
  await pass(0.4, ava);
  expect(ava.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: MAP, ...ENTRY });
});
