import { expect, test } from 'vitest';
import { nextRound } from '../sandbox/game/commerce/events/beast/rounds.ts';
import { svrTime } from '../sandbox/game/server/clock.ts';
import { ThingType } from '../src/core/constants/codes.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';
import { messagesOf } from './driver/requests.ts';
import { isUnobstructed } from './driver/state.ts';

const { THING_COLLECT: PLANT } = ThingType;
const DUMPLING_ID = 'I0120005';
const MAX_TRIES = 300;

/** Formats a time as the GM command `date` expects it. */
function formatDate(ms: number): string {
  const date = new Date(ms);
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return [...day, date.getHours(), date.getMinutes(), date.getSeconds()].join('/');
}

const clamp = (least: number, value: number, most: number): number => Math.min(Math.max(least, value), most);

/**
 * Lights a cracker as soon as one lies where a tap can reach it. Until then the character walks towards the crackers,
 * and fights by itself where it stands.
 */
async function lightCracker(player: Player, account: string): Promise<void> {
  const isLit = async () =>
    (await messagesOf(account)).some(({ number, code }) => number === MsgId.S2C_542 && code === 0);
  for (let tries = 0; !(await isLit()); tries++) {
    if (tries > MAX_TRIES) throw new Error('No cracker can be reached.');
    const { entities } = player.state();
    const others = entities.filter(({ kind }) => kind !== PLANT);
    const crackers = entities.filter(({ kind }) => kind === PLANT);
    const cracker = crackers.find((one) => isUnobstructed(one, others));
    const way = crackers.map(({ x, y }) => ({ x: clamp(70, x, 630), y: clamp(410, y, 850) }));
    const place = cracker ?? way.find((one) => isUnobstructed(one, others));
    if (place) player.touch(place);
    await pass(cracker ? 4 : 1);
  }
}

test('the beast comes out when it has been fed enough, and players who help to chase it off are rewarded by mail', async () => {
  const ava = await play('account=ava&open');
  const patron = await play('account=patron&open');
  const both = [ava, patron] as const;
  for (const player of both) {
    player.order('setlv,40');
    player.order(`give,${DUMPLING_ID},10`);
  }
  ava.order('feast,spring,begin');
  await pass(15);
  // At level 40 the character has new skills, which are offered first.
  await ava.tap('Tap to return and auto-equip skills');
  const { closes } = nextRound(svrTime());
  // Sets the clock to ten seconds before the beast comes out. It is still hungry then.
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
  ava.order(`date,${formatDate(closes)}`);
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
