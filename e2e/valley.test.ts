import { expect, test } from 'vitest';
import { ThingType } from '../src/core/constants/codes.ts';
import { FloatingBtnType } from '../src/core/constants/const.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';
import { messagesOf } from './driver/requests.ts';

const VALLEY = 'fmxzc1001';
/** Where the flag flies next to the red camp. */
const FLAG = { x: 12, y: 38 };
const { THING_COLLECT: PLANT } = ThingType;
const SETTLEMENT = MsgId.S2C_1157;
/** Results in the report of a battle. */
const [VICTORY, DEFEAT] = [1, 2];

async function signUp(player: Player): Promise<void> {
  player.open('ArenaDlg', { tab: 2 });
  await player.tap('signUpBtn');
  for (const count of [2, 3]) {
    await player.tap('Join');
    await player.see(`Team Size: ${count}/3`);
  }
  await player.tap('btn3');
  await player.see('Matchmaking');
}

const flagSeenBy = (player: Player) =>
  player.state().entities.find(({ kind, cell }) => kind === PLANT && cell.x === FLAG.x && cell.y === FLAG.y)!;

async function goToFlag(player: Player): Promise<void> {
  await player.tap('redFarm');
  await player.until(
    ({ player: { cell, action } }) => action === 'idle' && Math.hypot(cell.x - FLAG.x, cell.y - FLAG.y) < 4,
  );
}

/** Some get up once where they lie, before they do so in their camp. */
const fall = (player: Player, how: string, isInCamp: (cell: { x: number; y: number }) => boolean) =>
  player.until(({ player: { cell, action } }) => {
    const isThere = isInCamp(cell);
    if (action !== 'die' && !isThere) player.order(`attr,me,${how}`);
    return isThere;
  });

test('two who sign up at the same time meet in the valley, and both hear how it ends', async () => {
  const red = await play('account=champion&open');
  const blue = await play('account=rival&open');
  const both = [red, blue];
  red.order('battle,phase,3');
  for (const one of both) await signUp(one);
  // Whoever has closed the call finds the way back.
  const closeCall = 'BattlefrontMatchDlg/btnClose';
  for (const what of [closeCall, 'callBtn', closeCall, 'btnClose', `button${FloatingBtnType.Fuben}`])
    await blue.tap(what);
  for (const one of both) await one.tap('btnReady');
  for (const one of both) {
    await one.until(({ map }) => map.id === VALLEY && map.isSharp, 90);
    // Or both would go for flags by themselves.
    await one.tap('btnAuto');
  }
  await red.tap('redFarm');
  await red.see('Cannot control movement before combat starts');
  for (const one of both) {
    await one.until(({ battle }) => battle && battle.left > 0, 90);
    one.order('attr,me,speed,40000');
  }
  const [redId, blueId] = both.map((one) => one.state().player.id);

  // He stops short of it: whoever stands there would hide it from her.
  await red.tap('redFarm');
  await red.until(({ player: { cell } }) => Math.hypot(cell.x - FLAG.x, cell.y - FLAG.y) <= 3);
  red.touch(flagSeenBy(red));
  await red.until(({ battle }) => battle?.bearer === redId);
  for (const one of both) await one.until(({ battle }) => battle?.owners.redFarm === 1);

  // She stands her ground for a while, but whoever is struck lets go of the flag.
  for (const part of ['maxHp', 'health']) blue.order(`attr,me,${part},900000`);
  for (const end of ['min', 'max']) red.order(`attr,me,${end}Attack,99999`);
  await goToFlag(blue);
  // Somebody may stand before it.
  for (let tries = 0; tries < 60 && !blue.texts().includes('Interrupted'); tries++) {
    blue.touch(flagSeenBy(blue));
    await pass(1);
  }
  await blue.see('Interrupted');
  await red.tap('btnAuto');
  red.touch(red.state().entities.find(({ id }) => id === blueId)!);
  await fall(blue, 'health,1', ({ x }) => x > 50);
  await fall(red, 'death,1', ({ x }) => x < 10);

  // He is still asked whether he wants to go when there is nothing left to lose.
  await red.tap('tuichuBtn');
  red.order('battle,red,1590');
  for (const one of both) await one.see('is about to win!');
  for (const one of both) await one.see('BG close in');
  const reports = [await messagesOf('champion'), await messagesOf('rival')];
  const [won, lost] = reports.map(
    (all) => all.find(({ number }) => number === SETTLEMENT)!.body as Record<string, unknown>,
  );
  expect([won!.type, lost!.type]).toEqual([VICTORY, DEFEAT]);
  expect(won!.battlefieldData).toEqual(lost!.battlefieldData);

  for (const one of both) await one.tap('closeBtn');
  await red.until(({ map }) => map.id !== VALLEY && map.isSharp);
  await pass(1);
  red.open('ArenaDlg', { tab: 2 });
  for (const [button, told] of [
    ['logBtn', /^WIN$/],
    ['taskBtn', /^Claim$/],
    ['tankListBtn', /^\d+ \([\d.]+%\)$/],
    ['militaryRankBtn', /^Weekly Kills: \d/],
  ] as const) {
    await red.tap(button);
    await red.until(() => red.texts().some((text) => told.test(text)));
    await red.tap(`${red.state().dialogs.at(-1)}/btnClose`);
  }
});
