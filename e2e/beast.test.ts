import { expect, test } from 'vitest';
import { nextRound } from '../sandbox/game/commerce/events/beast/hours.ts';
import { svrTime } from '../sandbox/game/server/clock.ts';
import { ThingType } from '../src/core/constants/codes.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';
import { messagesOf } from './driver/requests.ts';
import { isClear } from './driver/state.ts';

const { THING_COLLECT: PLANT } = ThingType;
const DUMPLING = 'I0120005';
const TRIES = 300;

/** As the order for the clock wants it. */
function dateAt(ms: number): string {
  const date = new Date(ms);
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return [...day, date.getHours(), date.getMinutes(), date.getSeconds()].join('/');
}

const between = (least: number, value: number, most: number): number => Math.min(Math.max(least, value), most);

/** As soon as one lies where a finger finds it. Until then he goes there, and fights on his own where he stands. */
async function lightCracker(player: Player, account: string): Promise<void> {
  const isLit = async () =>
    (await messagesOf(account)).some(({ number, code }) => number === MsgId.S2C_542 && code === 0);
  for (let tries = 0; !(await isLit()); tries++) {
    if (tries > TRIES) throw new Error('No cracker can be reached.');
    const { entities } = player.state();
    const others = entities.filter(({ kind }) => kind !== PLANT);
    const crackers = entities.filter(({ kind }) => kind === PLANT);
    const cracker = crackers.find((one) => isClear(one, others));
    const way = crackers.map(({ x, y }) => ({ x: between(70, x, 630), y: between(410, y, 850) }));
    const place = cracker ?? way.find((one) => isClear(one, others));
    if (place) player.touch(place);
    await pass(cracker ? 4 : 1);
  }
}

test('the beast comes out when it has been fed enough, and who helps to chase it off is rewarded by mail', async () => {
  const ava = await play('account=ava&open');
  const patron = await play('account=patron&open');
  const both = [ava, patron] as const;
  for (const player of both) {
    player.order('setlv,40');
    player.order(`give,${DUMPLING},10`);
  }
  ava.order('feast,spring,begin');
  await pass(15);
  // With that level she has learnt something.
  await ava.tap('Tap to return and auto-equip skills');
  const { closes } = nextRound(svrTime());
  // Ten seconds before it comes out it is still hungry.
  ava.order('beast');
  ava.order('beast,80');
  for (const player of both) {
    player.open('SpringDlg');
    await player.tap('NY Beast');
    await player.tap('tog_sel');
    await player.tap('button_juanxian');
  }
  for (const player of both) {
    await player.tap('button_join');
    await player.until(({ map }) => map.id === 'fns001');
    expect(player.state().dialogs).not.toContain('SpringDlg');
  }
  await lightCracker(ava, 'ava');
  await pass(10);
  const letters = patron.state().mail[1]!.full;
  ava.order(`date,${dateAt(closes)}`);
  for (const player of both) {
    await player.see('FubenReward5Dlg');
    expect(player.texts().join(' ')).toMatch(/DMG:.*Rewards/);
  }
  await patron.until(({ mail }) => mail[1]!.full > letters);
  await patron.tap('btnQuit');
  await patron.until(({ map }) => map.id !== 'fns001');
  patron.open('SpringHarmDlg');
  await pass(1);
  expect(patron.texts().findLast((text) => !/[a-z]/.test(text))).toMatch(/^\d+$/);
});
