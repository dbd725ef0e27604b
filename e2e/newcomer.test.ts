import { expect, test } from 'vitest';
import { vocations } from '../sandbox/tables/characters.ts';
import { type Player, pass, play } from './driver/play.ts';
import type { State } from './driver/state.ts';

/** By then he has talked, fought and gathered. */
const MEDICINE = 'TM100003';
const DUNGEONS = 'so_fuben';
const MILL = 'f1002';
/** In seconds of the game: until the first dungeon opens, and from its entry to the last chest. */
const LONGEST = { way: 15 * 60, run: 10 * 60 };
/** Between two looks; and so many without a change until he taps where he is told what to do. */
const LOOK = 1;
const PUZZLED = 4;

const GET_UP = 'btn_fuhuo';
/** What he may be offered, the most urgent first: he knows nothing else. */
const offers = [
  GET_UP,
  'btn_huicheng',
  'btnAgree',
  'btnNextNode',
  'btnjiequ',
  'Complete',
  'Accept',
  'Tap to return and auto-equip skills',
  'Open 1 chest',
  'Confirm',
  'Alone',
  // Nothing else is left to do there.
  'btnClose',
];

/** Nobody would buy what he has by then: there is nothing to ask. */
const BINDING = 'Equipping will bind this item to you. Confirm?';

async function takeOffer(player: Player): Promise<string | undefined> {
  expect(player.find(BINDING)).toBeFalsy();
  const offer = offers.find((one) => player.find(one) && !player.covered(one));
  // It may be gone by then.
  if (offer) await player.tap(offer).catch(() => {});
  return offer;
}

async function begin(account: string, vocation: (typeof vocations)[number]): Promise<Player> {
  const player = await play(`account=${account}`);
  for (const what of ['noticeBtnOk', 'btnEnter', `tab${vocations.indexOf(vocation)}`, 'btnStart', 'btn_go'])
    await player.tap(what);
  await player.until(({ map }) => map.isSharp);
  return player;
}

/** Does what he is told until he has got that far. */
async function growUp(player: Player, isThere: (state: State) => boolean): Promise<void> {
  let before = '';
  let still = 0;
  for (let left = LONGEST.way; !isThere(player.state()); left -= LOOK) {
    expect(left).toBeGreaterThan(0);
    await pass(LOOK);
    const { quests, player: self, fight } = player.state();
    const now = JSON.stringify([quests.inHand, self.cell, fight]);
    still = now === before && self.action === 'idle' ? still + 1 : 0;
    before = now;
    if ((await takeOffer(player)) || still < PUZZLED) continue;
    still = 0;
    await player.tap('mainNode').catch(() => {});
  }
}

/** Goes from boss to boss on "Auto". Tells how often he has fallen. */
async function clear(player: Player): Promise<number> {
  let falls = 0;
  for (let left = LONGEST.run; player.state().run?.bosses.some(({ isDead }) => !isDead) ?? true; left -= LOOK) {
    expect(left).toBeGreaterThan(0);
    await pass(LOOK);
    const offer = await takeOffer(player);
    if (offer === GET_UP) falls++;
    const isIdle = !offer && player.state().player.action === 'idle';
    if (isIdle && player.find('btnGo')) await player.tap('btnGo').catch(() => {});
  }
  return falls;
}

test('whoever only taps what he is offered finds his way through the first quests', async () => {
  const player = await begin('curious', 'hunter');
  await growUp(player, ({ quests }) => quests.finished.includes(MEDICINE));
});

/** All the way takes its time: whoever changes the first levels goes it with NEWCOMERS=all. */
test.runIf(process.env.NEWCOMERS === 'all').each(vocations)(
  'a %s who only taps what he is offered wins his first dungeon',
  async (vocation) => {
    const player = await begin(`first-${vocation}`, vocation);
    await growUp(player, ({ unlocked }) => unlocked.includes(DUNGEONS));
    await player.see('This gate is open to you now.');
    await player.tap('tabDungeons');
    await player.tap('btnEnter');
    // He may be asked whether he wants to go alone.
    for (let left = LONGEST.run; player.state().map.id !== MILL; left -= LOOK) {
      expect(left).toBeGreaterThan(0);
      await takeOffer(player);
      await pass(LOOK);
    }
    expect(await clear(player)).toBeLessThanOrEqual(1);
  },
);
