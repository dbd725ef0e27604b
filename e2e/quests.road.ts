import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { messagesOf } from './driver/requests.ts';
import { road } from './driver/road.ts';
import { isClear } from './driver/state.ts';

const DONE = 2;
const PLANT = 7;
/** Milliseconds: a fight takes its time. */
const FIGHT = 85_000;

/** The server obeys as soon as he stands in the world and sees others. */
async function order(game: Game, text: string): Promise<void> {
  await game.until(({ entities }) => entities.length > 0);
  await game.page.evaluate((text) => window.game!.order(text), text);
}

/** Hands it in, and looks whether the sandbox has heard of it once and agreed. */
async function complete(game: Game, account: string, id: string): Promise<void> {
  await game.tap('Complete');
  await game.until(({ quests }) => quests.finished.includes(id));
  const messages = await messagesOf(game, account);
  const handIns = messages.filter(({ number, body }) => number === 422 && (body?.str ?? body?.id) === id);
  assert.deepEqual(
    handIns.map(({ from, code }) => [from, code]),
    [
      ['client', undefined],
      ['server', 0],
    ],
  );
}

/** Only plants wait for a finger. */
async function gather(game: Game, id: string): Promise<void> {
  for (let touches = 0; ; ) {
    const { player, quests, entities } = await game.state();
    const { status, count } = quests.inHand[id]!;
    if (status === DONE) return;
    // A better piece that a monster has left is offered right over the plants.
    if (await game.page.evaluate(() => window.game!.find('btnDecline') && !window.game!.covered('btnDecline'))) {
      await game.tap('btnDecline').catch(() => {});
    }
    // While he walks, a touch would miss it and send him elsewhere.
    const others = entities.filter((one) => one.kind !== PLANT && one.id !== player.id);
    const plants = player.action === 'idle' ? entities.filter((one) => one.kind === PLANT && isClear(one, others)) : [];
    // One is as good as another, unless a hand points at one: then only that one can be touched.
    const plant = plants[touches++ % plants.length];
    if (plant) await game.touch(plant);
    // Somebody may have stepped before it.
    await game.until(({ quests }) => quests.inHand[id]!.count[0] !== count[0], plant ? 6000 : 500).catch(() => {});
  }
}

road('a new player has three quests behind him, though he only taps what he is offered', async (game) => {
  // Who may give orders is faster, so that the road isn't too long.
  const account = 'gm-quests';
  await game.open(`/?account=${account}&open`);
  await game.see('A Place at the Fire');
  await order(game, 'attr,me,speed,40000');
  await game.tap('mainNode');
  await game.tap('Accept');
  await complete(game, account, 'TM100001');

  for (const end of ['min', 'max']) await order(game, `attr,me,${end}Attack,999`);
  await game.tap('Accept');
  await game.until(({ quests }) => quests.inHand.TM100002?.status === DONE, FIGHT);
  await complete(game, account, 'TM100002');

  await game.tap('mainNode');
  await game.tap('Accept');
  await game.see('Silverleaf: 0/3');
  await gather(game, 'TM100003');
  await complete(game, account, 'TM100003');
});

road('a letter leads through the gate', async (game) => {
  const account = 'gm-letters';
  await game.open(`/?account=${account}&open`);
  await game.see('A Place at the Fire');
  await order(game, 'quest,8');
  await game.tap('Tap to return and auto-equip skills');
  await game.see('Through the Gate');
  await game.tap('mainNode');
  // He offers something else as well.
  await game.tap('Accept');
  await game.see('Monsters: 0/12');
  await game.tap('Accept');
  await game.see('Talk to Tobin the Ferryman');
  await game.see('Cogwell');
  await complete(game, account, 'TM100008');
});
