/*
 * Tests two shops that open step by step. The raid shop asks for a level and then for a cleared
 * raid, and the reputation shop for enough reputation. Each test first sees the lock, then fulfils
 * the condition by an order, and at last buys something to check the number of purchases left.
 */
import { test } from 'vitest';
import { PURCHASES_PER_WEEK } from '../sandbox/tables/merchants.ts';
import { pass, play } from './driver/play.ts';

test('a cleared raid opens its shop, which sells as often a week as it says', async () => {
  const ava = await play('account=ava&open');
  ava.open('MainCityShopDlg');
  await ava.tap('Raid');
  await ava.see('Unlocks at Lv 33');
  for (const order of ['setlv,60', 'give,10034,900']) ava.order(order);
  await pass(1);
  ava.open('MainCityShopDlg');
  await ava.see('Clear The Net Mother');
  ava.order('raid,open,1');
  await ava.tap('The Stacks');
  await ava.tap('Fort and Palace');
  await ava.gone('Clear The Net Mother');
  // Checks the number before each purchase. With a limit of 3 it expects 3/3, 2/3 and 1/3, and the
  // line after the loop expects 0/3.
  for (let left = PURCHASES_PER_WEEK; left > 0; left--) {
    await ava.see(`Weekly purchases: ${left}/${PURCHASES_PER_WEEK}`);
    await ava.tap('1_1_4/btnBuy');
    await ava.tap('Confirm');
    await ava.see('Congratulations');
    await ava.tap('Confirm');
  }
  await ava.see(`Weekly purchases: 0/${PURCHASES_PER_WEEK}`);
  await ava.see('Weekly limit reached');
});

test('a better reputation opens more articles, which are sold where it was earned', async () => {
  const mercy = await play('account=healer&open');
  mercy.order('give,10002,9000');
  mercy.open('ShengWangShopDlg', '10012');
  await mercy.see('Neutral: 0/500');
  mercy.order('give,10012,500');
  // The 500 points fill the first rank exactly, which must already be enough for the next one.
  await mercy.see('Friendly: 500/2,000');
  await mercy.tap('btn_go');
  // The character has to travel to the merchant first, so this gets a much longer time limit than
  // usual.
  await mercy.until(({ dialogs }) => dialogs.includes('TaskNpcDlg'), 400);
  await mercy.see('Ten for the Kettle');
  await mercy.tap('What do you have for friends?');
  await mercy.tap('10012_I0030091/btnBuy');
  await mercy.tap('BUY');
  await mercy.tap('Confirm');
  await mercy.see('Daily: 2/3 left');
});
