/*
 * Checks gathering from the touch on an object to its end, with a mocked connection and mocked
 * dialogs. Requests and opened dialogs are written to `log` as short texts, in the order in which
 * they happen. Sending a request with a callback sets `answer` and `lose`, so a test must start
 * gathering before it calls one of them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { PlayerControl } from '../../world/player/player-control';
import { enterWorld, goTo, setMaps } from '../../world/player/testing';
import { createNetData, passSeconds } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillControl } from '../casting/skill-control';
import './register';

const log: string[] = [];
/**
 * Returns what was logged since the last call and empties the log, so each expectation sees only
 * new entries.
 */
const told = () => log.splice(0);
let control: PlayerControl;
let answer: (code?: number) => void;
let lose: () => void;

/** Logs all messages except those about walking. */
const note = (id: number, body?: unknown) =>
  id > 500 && log.push(`${id} ${(body as { str?: string } | undefined)?.str ?? ''}`.trim());
vi.spyOn(NetClient, 'sendMsg').mockImplementation(note);
vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(((
  id: number,
  body: unknown,
  hear: { (...reply: unknown[]): void; onLost(): void },
) => {
  note(id, body);
  // A refusal comes without a body. Success carries 3000 milliseconds, which the bar shows as 3
  // seconds.
  answer = (code = 0) => hear(code ? undefined : { intValue: 3000 }, code);
  lose = () => hear.onLost();
}) as never);
vi.spyOn(LayerManager, 'showDlgById').mockImplementation((name, params) =>
  log.push(`${name} ${Reflect.get(params as object, 'time')} s`),
);

beforeEach(async () => {
  setMaps('m1', 'm2');
  setTable(DataFileName.CollectData, [
    { id: 'herb', name: 'Silverleaf', mainType: 501 },
    { id: 'flag', name: 'White flag', mainType: 502 },
  ]);
  // The player stands on the cell (5, 5).
  ({ control } = await enterWorld());
  // Drops what was logged while the world was entered.
  told();
});

/**
 * With 0 seconds the object is picked up at once, without a bar. Otherwise the length of the bar
 * comes from the answer, not from this value.
 */
const grow = (x: number, y: number, kind = 'herb', seconds = 3, id = 'plant'): Thing =>
  ThingManager.instance.setOf()!.add(
    createNetData(id, {
      [NET_ATT.net_type]: ThingType.THING_COLLECT,
      [NET_ATT.net_template_id]: kind,
      [NET_ATT.net_pk_relation]: PK_RELATION.COLLECT,
      [NET_ATT.net_collecttime]: seconds * 1000,
      [NET_ATT.net_x]: x,
      [NET_ATT.net_y]: y,
    }),
  ) as Thing;

// The distance is the larger of the two differences from (5, 5). For plants, (7, 12) is 7 cells
// away and (7, 14) is 9, with a limit of 8. For flags, 3 cells are allowed and 4 are not.
test.each([
  ['a plant within reach', grow, [7, 12], true, ['541 plant']],
  ['a plant too far away', grow, [7, 14], false, []],
  ['a flag within reach', grow, [8, 5, 'flag'], true, ['541 plant']],
  ['a flag too far away', grow, [9, 5, 'flag'], false, []],
  ['an unknown object', grow, [5, 5, 'weed'], false, []],
  ['an object that takes no time, from the next cell', grow, [5, 6, 'herb', 0], false, []],
  ['an object that takes no time', grow, [5, 5, 'herb', 0], true, ['541 plant', '542 plant']],
] as const)('%s', (_, plant, place, begins, requests) => {
  (plant as (...place: readonly unknown[]) => Thing)(...place);
  expect([SkillControl.checkDoCollect('plant'), told()]).toEqual([begins, requests]);
});

test('gathering lasts from the touch to the end of the bar, and a second touch changes nothing', () => {
  const plant = grow(6, 6);
  control.doThingClick(plant);
  control.doThingClick(plant);
  answer();
  control.doThingClick(plant);
  expect(told()).toEqual(['541 plant', 'CollectDlg 3 s']);
  // The dialog is mocked, so the test makes the call that a full bar would cause.
  SkillControl.collectFinish({ thingId: 'plant' });
  expect([told(), control.isCollecting, GlobalData.playerData.targetId]).toEqual([['542 plant'], false, null]);
});

test('gathering that stops before the server’s answer shows no bar', () => {
  control.doThingClick(grow(6, 6));
  // This withdraws the request and sends 543, so the answer that follows finds nothing wanted and
  // opens no dialog.
  control.takeOver();
  answer();
  expect([told(), control.isReqCollect, control.isCollecting]).toEqual([['541 plant', '543 plant'], false, false]);
});

test('the character can act again after a refusal, and after a step when the plant is gone', () => {
  control.doThingClick(grow(6, 6));
  answer(10145);
  expect([control.isReqCollect, GlobalData.playerData.targetId]).toEqual([false, null]);
  control.doThingClick(grow(6, 6));
  answer();
  // Without a target no 543 can be sent, but the state of gathering still has to be reset.
  GlobalData.playerData.targetId = null;
  control.takeOver();
  expect(control.isCollecting).toBe(false);
});

test('a map change stops gathering', async () => {
  control.doThingClick(grow(6, 6));
  answer();
  await goTo('m2', 5, 5);
  expect(control.isCollecting).toBe(false);
});

test('the character rides up to a distant object, and dismounts to gather it', () => {
  // Eleven cells away, so beyond the 8 allowed for plants: the character has to come closer first.
  control.doThingClick(grow(5, 16));
  control.player!.isRiding = true;
  expect(told()).toEqual([]);
  passSeconds(6);
  // 541 comes first, because the character dismounts only once gathering has begun.
  expect(told()).toEqual(['541 plant', '687']);
});

test('a touch on an object without a connection doesn’t block the character', () => {
  control.doThingClick(grow(6, 6));
  // A lost answer is handled like a refusal, with a code other than 0, which clears the target.
  lose();
  expect([control.isReqCollect, GlobalData.playerData.targetId]).toEqual([false, null]);
});
