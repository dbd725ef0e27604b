import assert from 'node:assert/strict';
import type { Game, Point } from './driver/game.ts';
import { road } from './driver/road.ts';

interface State {
  map: { id: string };
  quests: { inHand: Record<string, { status: number; count: number[] }>; finished: string[] };
  entities: (Point & { kind: number })[];
}

const DONE = 2;
const PLANT = 7;
/** The part of the stage where nothing lies over the world. */
const FREE = { left: 60, right: 640, top: 400, bottom: 860 };
/** Whoever stands that near to a touch may take it. One plant is as good as another. */
const NEAR = 90;

const stateOf = async (game: Game) => (await game.state()) as unknown as State;

/** The server obeys as soon as he stands in the world and sees others. */
async function order(game: Game, text: string): Promise<void> {
  await game.page.waitForFunction(() => (window.game!.state() as unknown as State).entities?.length > 0);
  await game.page.evaluate((text) => window.game!.order(text), text);
}

/** A fight takes its time. */
const done = (game: Game, id: string) =>
  game.page.waitForFunction(
    ([id, DONE]) => (window.game!.state() as unknown as State).quests.inHand[id]?.status === DONE,
    [id, DONE] as const,
    { timeout: 60_000 },
  );

/** Hands it in, and looks whether the sandbox has heard of it once and agreed. */
async function complete(game: Game, account: string, id: string): Promise<void> {
  await game.tap('Complete');
  await game.page.waitForFunction((id) => (window.game!.state() as unknown as State).quests.finished.includes(id), id);
  const answer = await game.page.request.get(`/api/messages?account=${account}`);
  const { result } = (await answer.json()) as {
    result: { from: string; number: number; code?: number; body?: { str?: string; id?: string } }[];
  };
  const handIns = result.filter(({ number, body }) => number === 422 && (body?.str ?? body?.id) === id);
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
  for (;;) {
    const { quests, entities } = await stateOf(game);
    const { status, count } = quests.inHand[id]!;
    if (status === DONE) return;
    const plant = entities.find(
      (one) =>
        one.kind === PLANT &&
        one.x > FREE.left &&
        one.x < FREE.right &&
        one.y > FREE.top &&
        one.y < FREE.bottom &&
        entities.every((other) => other.kind === PLANT || Math.hypot(other.x - one.x, other.y - one.y) > NEAR),
    );
    if (plant) await game.touch(plant);
    // Somebody may have stepped before it.
    await game.page
      .waitForFunction(
        ([id, before]) => (window.game!.state() as unknown as State).quests.inHand[id]!.count[0] !== before,
        [id, count[0]] as const,
        { timeout: plant ? 6000 : 500 },
      )
      .catch(() => {});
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
  await done(game, 'TM100002');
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
