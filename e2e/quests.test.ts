import { expect, test } from 'vitest';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';
import { messagesOf } from './driver/requests.ts';
import type { State } from './driver/state.ts';

const QUEST_DONE = 2;
/** Seconds within which the character finds and defeats the next monster. */
const FIGHT_SECONDS = 10;
const HUNT_QUEST = 'TM100002';
const HERBS_QUEST = 'TM100003';
const NEW_SKILLS = 'Tap to return and auto-equip skills';
const ARRIVED = 'there';
const OFFERS = [NEW_SKILLS, 'Complete', 'Accept'];

/** Hands in a quest, and checks that the server has received that once and has accepted it. */
async function handInQuest(player: Player, account: string, id: string): Promise<void> {
  await player.tap('Complete');
  await player.until(({ quests }) => quests.finished.includes(id));
  const messages = await messagesOf(account);
  const handIns = messages.filter(({ number, body }) => number === MsgId.C2S_422 && (body?.str ?? body?.id) === id);
  expect(handIns.map(({ from, code }) => [from, code])).toEqual([
    ['client', undefined],
    ['server', 0],
  ]);
}

/**
 * Returns a check whether a quest has progressed beyond `step`, which is a number, as the client changes the state
 * object itself.
 */
const hasProgressed =
  (id: string, step = 0) =>
  ({ quests }: State) =>
    quests.inHand[id]!.count[0] !== step;

/**
 * Waits until the character has hunted enough monsters for a quest. If other players leave it none, it wanders off, and
 * a tap on the quest leads it back. Its attack is set again and again, as a new level resets what GM commands have
 * changed.
 */
async function finishHunt(player: Player, id: string): Promise<void> {
  for (let tries = 0; ; tries++) {
    expect(tries).toBeLessThan(60);
    const { status, count } = player.state().quests.inHand[id]!;
    if (status === QUEST_DONE) return;
    for (const end of ['min', 'max']) player.order(`attr,me,${end}Attack,999`);
    await player.until(hasProgressed(id, count[0]), FIGHT_SECONDS).catch(() => player.tap('mainNode'));
  }
}

/** Taps whatever the game offers until `isThere` returns true for its state. */
async function followOffers(
  player: Player,
  offers: readonly string[],
  isThere: (state: State) => boolean,
): Promise<void> {
  const next = () => player.until((state) => (isThere(state) ? ARRIVED : offers.find(player.find)));
  let taps = 0;
  for (let offer = await next(); offer !== ARRIVED; offer = await next()) {
    expect(++taps, `he is offered "${offer}" again and again`).toBeLessThan(100);
    await player.tap(offer);
    await pass(1);
  }
}

test('a player who only taps what the game offers finishes his first three quests, each handed in once', async () => {
  // A GM account, as GM commands make the character faster and the test shorter.
  const account = 'gm-quests';
  const player = await play(`account=${account}&open`);
  await player.see('A Place at the Fire');
  player.order('attr,me,speed,40000');
  await player.tap('mainNode');
  await player.tap('Accept');
  await handInQuest(player, account, 'TM100001');

  await player.tap('Accept');
  await player.until(({ quests }) => quests.inHand[HUNT_QUEST]);
  await finishHunt(player, HUNT_QUEST);
  await handInQuest(player, account, HUNT_QUEST);

  // A character that has gained levels is offered other quests and new skills as well.
  await followOffers(
    player,
    [...OFFERS, 'mainNode'],
    ({ quests }) => !!quests.inHand[HERBS_QUEST] && !player.find('Accept'),
  );
  // After one tap the character walks from one plant to the next by itself.
  await player.tap('mainNode');
  await followOffers(player, [NEW_SKILLS], ({ quests }) => quests.inHand[HERBS_QUEST]!.status === QUEST_DONE);
  await handInQuest(player, account, HERBS_QUEST);
});

test('a quest leads through the gate to a character on the next map', async () => {
  const account = 'gm-letters';
  const player = await play(`account=${account}&open`);
  await player.see('A Place at the Fire');
  player.order('quest,8');
  await player.see('Through the Gate');
  await player.tap('mainNode');
  // The character who gives the quest offers another one as well.
  await player.tap('Accept');
  await player.see('Monsters: 0/12');
  await player.tap('Accept');
  await player.see('Talk to Tobin the Ferryman');
  await player.see('Cogwell');
  // On the long walk to the ferry the character can learn new skills, which are offered first.
  await followOffers(player, [NEW_SKILLS], () => !!player.find('Complete'));
  await handInQuest(player, account, 'TM100008');
});
