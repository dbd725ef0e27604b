/*
 * Earns battle pass points with daily quests, claims free and paid rewards, and spends the coins
 * in the pass shop. A second test buys the supply pass for a player who has already reached its
 * first step. Step names depend on the season: `firstStepName` takes the season modulo the number
 * of periods, so the periods repeat.
 */
import { test } from 'vitest';
import { svrTime } from '../sandbox/game/server/clock.ts';
import { seasonOf } from '../sandbox/game/server/days.ts';
import { periods } from '../sandbox/tables/passes.ts';
import { play } from './driver/play.ts';

/** Name of the first step of the current season's battle pass. */
const firstStepName = () => `rung${periods[seasonOf(svrTime()) % periods.length]!.type}01`;

test('daily quests fill the battle pass, and a bought level brings coins for its shop', async () => {
  const fortuna = await play('account=patron&open');
  const confirm = async () => {
    await fortuna.see('Congratulations');
    await fortuna.tap('Confirm');
    await fortuna.gone('Congratulations');
  };
  const buy = async (button: string) => {
    await fortuna.tap(button);
    await fortuna.tap('Topup');
  };
  fortuna.open('MeiRiRenWuDlg');
  fortuna.order('daily,all');
  await fortuna.see('30 / 30');
  await fortuna.tap('Claim All');
  await confirm();
  await fortuna.see('100 / 100');
  await fortuna.tap('MeiRiRenWuDlg/btnClose');

  fortuna.open('ZhanLingDlg');
  // These are the 100 points of the daily quests. The level bought below adds the missing 50, and
  // the next goal is 200.
  await fortuna.see('100 / 150');
  await fortuna.tap(`${firstStepName()}/claim`);
  await confirm();
  await buy('ZhanLingDlg/button_buy');
  // The second reward of the same step, claimed after the pass has been bought.
  await fortuna.tap(`${firstStepName()}/hyper/claim`);
  await confirm();
  await fortuna.tap('Lv to buy');
  await fortuna.tap('BUY');
  await fortuna.see('150 / 200');
  await fortuna.tap('btnShop');
  await fortuna.tap('3_1_6/btnBuy');
  await fortuna.tap('ZhanlingShopBuyDlg/btnBuy');
  await confirm();
  // One of twenty has been bought.
  await fortuna.see('19/20');
});

test('a bought supply pass also gives the rewards of levels that were reached before', async () => {
  const mika = await play('account=patron&open=CareerStationOrderDlg');
  await mika.tap('button_buy');
  await mika.tap('Topup');
  await mika.tap('rung701/hyper/claim');
  await mika.see('Congratulations');
});
