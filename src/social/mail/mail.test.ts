/*
 * Tests the mail boxes from the network message to the counters, the requests and the dialog. Each
 * test starts with the same three mails, pushed by a fake server, and then either pushes news or
 * answers and refuses the requests collected in `sentRequests`. The results are read back through
 * `SocialManager`, mostly as the triple that `counts` returns.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { MailType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DAY, HOUR } from '../../core/time/time-display';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { SocialManager } from '../friends/social-manager';
import type { Mail } from './mail-boxes';
import './register';
import { remainingTimeText } from './times';

const { sys } = MailType;

/**
 * Replaces the reward panel by an empty function, so that a claim opens no popup and its calls can
 * be counted.
 */
const rewards = vi.spyOn(PopManager, 'showRewardPanel').mockReturnValue();
const manager = () => SocialManager.getInstance();
/**
 * Total, unread and listed mails. The first two are counters and the third is the length of the
 * list, so a counter that drifts from the list shows up.
 */
const counts = () => [manager().getMailCount(sys), manager().getMailUnreadCount(sys), manager().getMails(sys).length];

/**
 * The id is also the title, so that a test can tap a mail by its visible text.
 */
const letter = (id: string, status = 0, isHaveAttach = 0): Mail => ({
  id,
  status,
  isHaveAttach,
  residueTime: DAY,
  title: id,
  sender: 'Maud',
  time: 0,
});
/**
 * Status 2 counts as unread too; only status 1 is read.
 */
const box = (...list: Mail[]) => {
  const unreadCount = list.filter(({ status }) => status !== 1).length;
  return { mailType: sys, count: list.length, unreadCount, list };
};

// Gives the counts [3, 2, 3]: 'full' and 'new' are unread, 'old' is read.
beforeEach(async () => {
  GlobalData.destroy();
  await loadScene('main');
  await server.open();
  server.push(MsgId.S2C_151, box(letter('full', 2, 1), letter('new'), letter('old', 1)));
  // Cleared last, so that requests sent while the scene loads don't disturb the tests.
  sentRequests.length = 0;
  rewards.mockClear();
});

test('a mail that arrives twice is listed once, and only new mail is announced', () => {
  // 'full' is already in the box, so the totals stay the same and no notice appears.
  server.push(MsgId.S2C_156, { ...box(letter('full', 0, 1)), count: 3, unreadCount: 2 });
  expect([counts(), LayerManager.instance!.noticesWithButton.length]).toEqual([[3, 2, 3], 0]);
  // The totals grow with each push: 4 mails with 3 unread, then 5 with 4. Both arrivals share one
  // notice with count 2.
  for (const [i, id] of ['one', 'two'].entries())
    server.push(MsgId.S2C_156, { ...box(letter(id)), count: 4 + i, unreadCount: 3 + i });
  expect(counts()).toEqual([5, 4, 5]);
  expect(LayerManager.instance!.noticesWithButton).toMatchObject([{ count: 2, dlgName: DialogName.MailDlg }]);
});

test('claimed mail is empty and read, a refused claim changes nothing, and each mail counts once', () => {
  const claim = () => manager().getAttach(sys, 'full');
  claim();
  // A second tap sends no request.
  claim();
  expect(sentRequests).toHaveLength(1);
  // Taking the request out and refusing it lets the next claim send a new one.
  sentRequests.pop()!.refuse(10851);
  expect([counts(), rewards.mock.calls]).toEqual([[3, 2, 3], []]);
  claim();
  sentRequests.pop()!.answer({ items: [{ tempId: 'I0010001', count: 2 }] });
  expect(rewards).toHaveBeenCalledOnce();
  expect(manager().getMails(sys)[0]).toMatchObject({ status: 1, isHaveAttach: 0 });
  // The claim already made the mail read, so two more updates to status 1 must not lower the
  // unread count again: it goes from 2 to 1 just once.
  for (let i = 0; i < 2; i++) manager().updateMailInfo(sys, 'full', { status: 1 });
  expect(counts()).toEqual([3, 1, 3]);
  manager().deleteMail(sys, 'new');
  sentRequests.pop()!.answer({ it: 0 });
  expect(counts()).toEqual([2, 0, 2]);
  // After the answer for '-1' the whole box is requested again.
  manager().deleteMail(sys, '-1');
  sentRequests.pop()!.answer({ it: 0 });
  expect(sentRequests).toMatchObject([{ id: MsgId.C2S_151, body: { it: sys } }]);
});

test('if two mails are tapped in a row, only the last one opens', async () => {
  LayerManager.showDlgById(DialogName.MailDlg);
  await player.tap('new');
  await player.tap('old');
  const [first, last] = sentRequestsOf(MsgId.C2S_155);
  const opened = (id: string) => ({ mailType: sys, info: letter(id, 1), content: `Yours, ${id}`, items: [] });
  // Answers arrive in reverse order. The late one for 'new' must not replace the mail that is
  // already open.
  last!.answer(opened('old'));
  first!.answer(opened('new'));
  await player.see('Yours, old');
});

// Covers the edges of the units: one millisecond less than a day is counted in hours and rounds to
// 24, and a single millisecond still shows as one minute.
test.each([
  [7 * DAY - 1000, '7 Days Remaining'],
  [DAY, '1 Day Remaining'],
  [DAY - 1, '24 Hours Remaining'],
  [HOUR, '1 Hour Remaining'],
  [1, '1 Minute Remaining'],
  [0, 'Needs bag space'],
])('%i ms: "%s"', (ms, text) => expect(remainingTimeText(ms)).toBe(text));
