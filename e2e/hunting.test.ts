/*
 * Compares the hunting spot that is recommended to one character before and after its gear is
 * improved, and checks the mark on the map both times: it is there at first, and gone once another
 * monster is recommended.
 */
import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';

const HUNTING_MARK = 'ditu_guaji';

/** Reads which monster is recommended. */
async function readSpot(player: Player): Promise<string> {
  await player.tap('Hunting');
  await player.see('Rec.');
  const texts = player.texts();
  await player.tap('TuiJianGuaJi/btnClose');
  // The texts are read while the window is still open. The name stands directly before the label,
  // so with 'Rec.' at index 7 it is text 6.
  return texts[texts.indexOf('Rec.') - 1]!;
}

test('better gear changes the recommended hunting spot, and the map marks it', async () => {
  const ava = await play('account=ava&open');
  ava.order('gear,5,2');
  ava.order('map,m1002,9,35');
  await ava.until(({ map }) => map.id === 'm1002' && map.isSharp);
  ava.open('MapShowDlg');
  await ava.see(HUNTING_MARK);
  await ava.tap('MapShowDlg/btnClose');
  const first = await readSpot(ava);

  ava.order('gear,20,4');
  await pass(1);
  expect(await readSpot(ava)).not.toBe(first);
  ava.open('MapShowDlg');
  await ava.see(first);
  expect(ava.find(HUNTING_MARK)).toBeNull();
});
