import { expect, test } from 'vitest';
import { vocations } from '../sandbox/tables/characters.ts';
import { type Player, pass, play } from './driver/play.ts';
import type { State } from './driver/state.ts';

/** Quest that the player finishes after he has talked, fought and gathered. */
const MEDICINE_QUEST = 'TM100003';
const DUNGEONS_FEATURE = 'so_fuben';
const MILL_DUNGEON = 'f1002';
/**
 * Maximum seconds of game time until dungeons are unlocked (`way`), and from the entry of the first one to its last
 * chest.
 */
const MAX_SECONDS = { way: 15 * 60, run: 10 * 60 };
/**
 * Seconds between two looks at the screen, and the number of looks without a change after which the player taps the
 * quest.
 */
const LOOK_SECONDS = 1;
const MAX_LOOKS_UNCHANGED = 4;

const REVIVE_BUTTON = 'btn_fuhuo';
/** Buttons that the player taps when he sees them, the most urgent first. */
const offeredButtons = [
  REVIVE_BUTTON,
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
  // Last: the dialog is closed when there is nothing else to tap.
  'btnClose',
];

/** Question that must not appear: nobody would buy a beginner's gear, so binding it needs no confirmation. */
const BINDING_QUESTION = 'Equipping will bind this item to you. Confirm?';

async function tapOffer(player: Player): Promise<string | undefined> {
  expect(player.find(BINDING_QUESTION)).toBeFalsy();
  const offer = offeredButtons.find((one) => player.find(one) && !player.covered(one));
  // The button may have disappeared by then.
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

/** Taps whatever the game offers until `isThere` returns true for its state. */
async function followOffers(player: Player, isThere: (state: State) => boolean): Promise<void> {
  let before = '';
  let still = 0;
  for (let left = MAX_SECONDS.way; !isThere(player.state()); left -= LOOK_SECONDS) {
    expect(left).toBeGreaterThan(0);
    await pass(LOOK_SECONDS);
    const { quests, player: self, fight } = player.state();
    const now = JSON.stringify([quests.inHand, self.cell, fight]);
    still = now === before && self.action === 'idle' ? still + 1 : 0;
    before = now;
    if ((await tapOffer(player)) || still < MAX_LOOKS_UNCHANGED) continue;
    still = 0;
    await player.tap('mainNode').catch(() => {});
  }
}

/** Walks from boss to boss on "Auto". Returns how often the character has died. */
async function defeatBosses(player: Player): Promise<number> {
  let falls = 0;
  for (
    let left = MAX_SECONDS.run;
    player.state().run?.bosses.some(({ isDead }) => !isDead) ?? true;
    left -= LOOK_SECONDS
  ) {
    expect(left).toBeGreaterThan(0);
    await pass(LOOK_SECONDS);
    const offer = await tapOffer(player);
    if (offer === REVIVE_BUTTON) falls++;
    const isIdle = !offer && player.state().player.action === 'idle';
    if (isIdle && player.find('btnGo')) await player.tap('btnGo').catch(() => {});
  }
  return falls;
}

test('a player who only taps what the game offers finishes the first quests', async () => {
  const player = await begin('curious', 'hunter');
  await followOffers(player, ({ quests }) => quests.finished.includes(MEDICINE_QUEST));
});

/** The whole path takes minutes, so it is only tested with `NEWCOMERS=all`, after changes to the first levels. */
test.runIf(process.env.NEWCOMERS === 'all').each(vocations)(
  'a %s who only taps what he is offered wins his first dungeon',
  async (vocation) => {
    const player = await begin(`first-${vocation}`, vocation);
    await followOffers(player, ({ unlocked }) => unlocked.includes(DUNGEONS_FEATURE));
    await player.see('This gate is open to you now.');
    await player.tap('tabDungeons');
    await player.tap('btnEnter');
    // The game may ask whether the player wants to go alone.
    for (let left = MAX_SECONDS.run; player.state().map.id !== MILL_DUNGEON; left -= LOOK_SECONDS) {
      expect(left).toBeGreaterThan(0);
      await tapOffer(player);
      await pass(LOOK_SECONDS);
    }
    expect(await defeatBosses(player)).toBeLessThanOrEqual(1);
  },
);
