import { expect, test } from 'vitest';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';
import { messagesOf } from './driver/requests.ts';
import type { State } from './driver/state.ts';

const DONE = 2;
/** Seconds in which he finds the next one. */
const FIGHT = 10;
const HUNT = 'TM100002';
const HERBS = 'TM100003';
const NEWS = 'Tap to return and auto-equip skills';
const THERE = 'there';
const OFFERS = [NEWS, 'Complete', 'Accept'];

/** Hands it in, and looks whether the sandbox has heard of it once and agreed. */
async function complete(player: Player, account: string, id: string): Promise<void> {
  await player.tap('Complete');
  await player.until(({ quests }) => quests.finished.includes(id));
  const messages = await messagesOf(account);
  const handIns = messages.filter(({ number, body }) => number === MsgId.C2S_422 && (body?.str ?? body?.id) === id);
  expect(handIns.map(({ from, code }) => [from, code])).toEqual([
    ['client', undefined],
    ['server', 0],
  ]);
}

/** A quest is one step further, or done. The player's state itself moves on, so the step is kept as a number. */
const isPast =
  (id: string, step = 0) =>
  ({ quests }: State) =>
    quests.inHand[id]!.count[0] !== step;

/**
 * He fights by himself. When others have left him nothing he strays, and a touch of his quest leads him back. A new level
 * undoes what orders have made of his strength.
 */
async function hunt(player: Player, id: string): Promise<void> {
  for (let tries = 0; ; tries++) {
    expect(tries).toBeLessThan(60);
    const { status, count } = player.state().quests.inHand[id]!;
    if (status === DONE) return;
    for (const end of ['min', 'max']) player.order(`attr,me,${end}Attack,999`);
    await player.until(isPast(id, count[0]), FIGHT).catch(() => player.tap('mainNode'));
  }
}

/** He taps whatever he is offered until it has led him there. */
async function follow(player: Player, offers: readonly string[], isThere: (state: State) => boolean): Promise<void> {
  const next = () => player.until((state) => (isThere(state) ? THERE : offers.find(player.find)));
  let taps = 0;
  for (let offer = await next(); offer !== THERE; offer = await next()) {
    expect(++taps, `he is offered "${offer}" again and again`).toBeLessThan(100);
    await player.tap(offer);
    await pass(1);
  }
}

test('who only taps what he is offered finishes his first three quests, each handed in once', async () => {
  // Who may give orders is faster, so that the road isn't too long.
  const account = 'gm-quests';
  const player = await play(`account=${account}&open`);
  await player.see('A Place at the Fire');
  player.order('attr,me,speed,40000');
  await player.tap('mainNode');
  await player.tap('Accept');
  await complete(player, account, 'TM100001');

  await player.tap('Accept');
  await player.until(({ quests }) => quests.inHand[HUNT]);
  await hunt(player, HUNT);
  await complete(player, account, HUNT);

  // Whoever has grown on the way is offered other quests as well, and learns something.
  await follow(player, [...OFFERS, 'mainNode'], ({ quests }) => !!quests.inHand[HERBS] && !player.find('Accept'));
  // However impatient his finger is, he goes from one plant to the next by himself.
  await player.tap('mainNode');
  await follow(player, [NEWS], ({ quests }) => quests.inHand[HERBS]!.status === DONE);
  await complete(player, account, HERBS);
});

test('a quest leads through the gate to somebody on the next map', async () => {
  const account = 'gm-letters';
  const player = await play(`account=${account}&open`);
  await player.see('A Place at the Fire');
  player.order('quest,8');
  await player.see('Through the Gate');
  await player.tap('mainNode');
  // He offers something else as well.
  await player.tap('Accept');
  await player.see('Monsters: 0/12');
  await player.tap('Accept');
  await player.see('Talk to Tobin the Ferryman');
  await player.see('Cogwell');
  // It is some way to the ferry, and he may learn something before he is there.
  await follow(player, [NEWS], () => !!player.find('Complete'));
  await complete(player, account, 'TM100008');
});
