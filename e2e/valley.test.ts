import { expect, test } from 'vitest';
import { ThingType } from '../src/core/constants/codes.ts';
import { FloatingBtnType } from '../src/core/constants/const.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';
import { messagesOf } from './driver/requests.ts';

const VALLEY_MAP = 'fmxzc1001';
/** Cell of the flag beside the red camp. */
const FLAG_CELL = { x: 12, y: 38 };
const { THING_COLLECT: THING_KIND } = ThingType;
const BATTLE_RESULT = MsgId.S2C_1157;
/** Values of the result in the report of a battle. */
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

const findFlag = (player: Player) =>
  player
    .state()
    .entities.find(({ kind, cell }) => kind === THING_KIND && cell.x === FLAG_CELL.x && cell.y === FLAG_CELL.y)!;

async function goToFlag(player: Player): Promise<void> {
  await player.tap('redFarm');
  await player.until(
    ({ player: { cell, action } }) => action === 'idle' && Math.hypot(cell.x - FLAG_CELL.x, cell.y - FLAG_CELL.y) < 4,
  );
}

/** Defeats the character until it revives in its camp. Some characters revive once where they died. */
const dieUntilInCamp = (player: Player, how: string, isInCamp: (cell: { x: number; y: number }) => boolean) =>
  player.until(({ player: { cell, action } }) => {
    const isThere = isInCamp(cell);
    if (action !== 'die' && !isThere) player.order(`attr,me,${how}`);
    return isThere;
  });

test('two players who sign up at the same time meet in the valley, and both see the result', async () => {
  const red = await play('account=champion&open');
  const blue = await play('account=rival&open');
  const both = [red, blue];
  red.order('battle,phase,3');
  for (const one of both) await signUp(one);
  // A player who has closed the call to the battle can open it again.
  const closeCall = 'BattlefrontMatchDlg/btnClose';
  for (const what of [closeCall, 'callBtn', closeCall, 'btnClose', `button${FloatingBtnType.Fuben}`])
    await blue.tap(what);
  for (const one of both) await one.tap('btnReady');
  for (const one of both) {
    await one.until(({ map }) => map.id === VALLEY_MAP && map.isSharp, 90);
    // Switches auto-battle off, as both characters would walk to flags by themselves.
    await one.tap('btnAuto');
  }
  await red.tap('redFarm');
  await red.see('Cannot control movement before combat starts');
  for (const one of both) {
    await one.until(({ battle }) => battle && battle.left > 0, 90);
    one.order('attr,me,speed,40000');
  }
  const [redId, blueId] = both.map((one) => one.state().player.id);

  // The red character stops short of the flag, as it would hide the flag from the blue player.
  await red.tap('redFarm');
  await red.until(({ player: { cell } }) => Math.hypot(cell.x - FLAG_CELL.x, cell.y - FLAG_CELL.y) <= 3);
  red.touch(findFlag(red));
  await red.until(({ battle }) => battle?.bearer === redId);
  for (const one of both) await one.until(({ battle }) => battle?.owners.redFarm === 1);

  // The blue character survives a while, but any hit interrupts the raising of a flag.
  for (const part of ['maxHp', 'health']) blue.order(`attr,me,${part},900000`);
  for (const end of ['min', 'max']) red.order(`attr,me,${end}Attack,99999`);
  await goToFlag(blue);
  // Another character may stand in front of the flag.
  for (let tries = 0; tries < 60 && !blue.texts().includes('Interrupted'); tries++) {
    blue.touch(findFlag(blue));
    await pass(1);
  }
  await blue.see('Interrupted');
  await red.tap('btnAuto');
  red.touch(red.state().entities.find(({ id }) => id === blueId)!);
  await dieUntilInCamp(blue, 'health,1', ({ x }) => x > 50);
  await dieUntilInCamp(red, 'death,1', ({ x }) => x < 10);

  // The game still asks before the player leaves, though he has nothing left to lose.
  await red.tap('tuichuBtn');
  red.order('battle,red,1590');
  for (const one of both) await one.see('is about to win!');
  for (const one of both) await one.see('BG close in');
  const reports = [await messagesOf('champion'), await messagesOf('rival')];
  const [won, lost] = reports.map(
    (all) => all.find(({ number }) => number === BATTLE_RESULT)!.body as Record<string, unknown>,
  );
  expect([won!.type, lost!.type]).toEqual([VICTORY, DEFEAT]);
  expect(won!.battlefieldData).toEqual(lost!.battlefieldData);

  for (const one of both) await one.tap('closeBtn');
  await red.until(({ map }) => map.id !== VALLEY_MAP && map.isSharp);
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
