/*
 * Checks how the quick bar shows changes at once, groups them into requests and takes back refused
 * ones. The network is replaced by a list of sent requests, whose callbacks the tests call
 * themselves to play the server's answers when they need them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { QuickBarManager } from './quick-bar-manager';

type Answer = (body: undefined, code: number) => void;
const sent: { id: number; body: unknown; answer: Answer }[] = [];
vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(((id: number, body: unknown, answer: Answer) => {
  sent.push({ id, body, answer });
}) as never);

const slots = () => [...GlobalData.playerData.skillQuickMap.values()].map((slot) => `${slot.index}:${slot.skillId}`);
const bar = () => QuickBarManager.getInstance();
/**
 * Only the second change is marked as last, so both go out in one request.
 */
const swap = () => {
  bar().saveSkillQuickCellData(0, 'b', false);
  bar().saveSkillQuickCellData(1, 'a', true);
};

beforeEach(() => {
  // Also drops slots that still wait for an answer from the test before, which `applySlots` would
  // skip.
  SingletonManager.destroyAllInstances();
  GlobalData.destroy();
  sent.length = 0;
  bar().applySlots([
    { index: 0, skillId: 'a' },
    { index: 1, skillId: 'b' },
  ]);
});

test('one action sends one request, and is shown at once', () => {
  swap();
  bar().saveSkillQuickCellData(0, null, true);
  bar().saveSkillQuickCellData(4, 20001, true);
  expect(slots()).toEqual(['1:a', '4:20001']);
  expect(sent.map(({ id, body }) => [id, body])).toEqual([
    [
      MsgId.C2S_188,
      {
        list: [
          { index: 0, skillId: 'b' },
          { index: 1, skillId: 'a' },
        ],
      },
    ],
    [MsgId.C2S_187, { index: 0, skillId: '' }],
    [MsgId.C2S_186, { index: 4, skillId: '20001' }],
  ]);
});

test('refused changes are undone', () => {
  swap();
  bar().saveSkillQuickCellData(0, 'c', true);
  sent[0]!.answer(undefined, 0);
  // Slot 0 still has the request for `c` open, so the server's `b` isn't shown yet.
  bar().applySlots([{ index: 0, skillId: 'b' }]);
  expect(slots()).toEqual(['0:c', '1:a']);
  // Code 7 refuses `c`: slot 0 falls back to `b`, which the first answer confirmed, and not to the
  // `a` it began with.
  sent[1]!.answer(undefined, 7);
  expect(slots()).toEqual(['0:b', '1:a']);
});
