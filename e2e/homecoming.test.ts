import { expect, test } from 'vitest';
import { HEARTH_CRYSTAL, returnDays, returnOffers, returnPacks, returnTasks } from '../sandbox/tables/returning.ts';
import { DAY } from '../src/core/time/time-display.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** Seconds until a lost connection is there again. */
const BACK = 4;
/** Crystals, so that he can pay. */
const GIVEN = 300;

/** A finger that trembles. */
async function twice(player: Player, button: string): Promise<void> {
  await player.tap(button);
  if (player.find(button)) await player.tap(button).catch(() => {});
}

/** Counts the crystals in one award or several, each an item and its number. */
function crystalsIn(awards: readonly (string | readonly string[])[]): number {
  const words = awards.flat();
  const at = words.indexOf(HEARTH_CRYSTAL);
  return at < 0 ? 0 : Number(words[at + 1]);
}

/** Plays somebody who was away for long, and is asked where he wants to go on. */
async function comeHome(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  player.order('home,2');
  await player.see('Stay Oldserver');
  return player;
}

test('on a bad line a homecomer has chosen once, gets each reward once, and pays once', async () => {
  const ava = await comeHome('ava');
  const confirm = async () => {
    await ava.see('Congratulations');
    await ava.tap('Confirm');
    await ava.gone('Congratulations');
  };
  ava.order('delay,400,0');
  await pass(0.5);
  await ava.tap('btn_1');
  await pass(0.3);
  ava.order('kick');
  await pass(BACK);
  await ava.gone('Stay Oldserver');

  ava.order('delay,150,100');
  ava.order(`give,${HEARTH_CRYSTAL},${GIVEN}`);
  ava.order('home,done');
  await ava.tap('btn_HuiGui');
  await twice(ava, 'Claim now');
  await ava.gone('Claim now');
  await ava.tap('Quests');
  await twice(ava, 'task1101/btnClaim');
  await confirm();
  await ava.tap('Pack');
  await twice(ava, 'pack1/getGiftBtn');
  await confirm();
  await ava.tap('Restart the Glory');
  await ava.see('The good chair');
  await twice(ava, 'pack1/getGiftBtn');
  await confirm();
  await tapAll(ava, 'Exchange', '1/btnBuy');
  await twice(ava, 'BUY');
  await confirm();
  const brought = [
    returnDays[0]!.item,
    returnTasks.find(({ ID }) => ID === '1101')!.awards,
    ...returnPacks.map(([first]) => first!.awards),
  ];
  const left = brought.reduce((sum, awards) => sum + crystalsIn(awards), GIVEN - returnOffers[0]!.currPrice);
  await ava.until(() => ava.find('lbCount')?.text === `${left}`);
});

test('when the homecoming is over only its exchange is left', async () => {
  const bram = await comeHome('bram');
  await bram.tap('btn_1');
  await bram.see('Lucky Draw');
  await bram.tap('btnClose');
  const later = new Date(Date.now() + 15 * DAY);
  bram.order(`date,${later.getFullYear()}/${later.getMonth() + 1}/${later.getDate()}/12/0`);
  await pass(1);
  await bram.tap('btn_HuiGui');
  await bram.see('1/btnBuy');
  await bram.gone('Lucky Draw');
});

test('who takes nothing along to a new server has no homecoming', async () => {
  const ava = await play('account=ava&open');
  ava.order('home,1');
  await ava.tap('Stay on Newserver');
  await ava.see('Select Server');
  await ava.tap('Heritage');
  await ava.see('Select Character to Inherit');
  await ava.tap('Not Inherit');
  await ava.see('Confirm (3)');
  await ava.gone('Confirm (');
  await twice(ava, 'ReturnActivityConfirmDlg/btnOk');
  await ava.gone('Select Server');
  expect(ava.find('btn_HuiGui')).toBeNull();
});
