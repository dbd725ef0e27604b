/*
 * Checks which dialog an NPC opens, when it opens on arrival, and in which order the character is
 * sent to the NPCs. The tests fill the tables they need and put quests straight into
 * `GlobalData.playerData`. Spies take the place of `LayerManager.showDlgById` and
 * `CmdUtils.doCmdOption`, so their recorded calls are the result. Tables, player data and some
 * spies outlive a test, which is why values are cleared or reset by hand.
 */
import { expect, test, vi } from 'vitest';
import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, TASK_TYPE } from '../../core/record/quests';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { TimeManager } from '../../core/time/time-manager';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { walkToNextNpc } from './meeting';
import { checkNpcTask, openNpcDialogOnArrival } from './npc-talk';

const { TASK_STATE_ACCEPTED: BUSY, TASK_STATE_COMPLETE: DONE } = TASK_STATUS;
const { TASK_BRANCH: SIDE, TASK_HUOYUE: DAILY } = TASK_TYPE;

/**
 * The same NPC gives the quest and takes it back, so it belongs to Hale both on offer and in hand.
 */
const quest = (type: number) => ({ id: 'q', type, acceptNpcId: 'hale', relayNpcId: 'hale' });

// In the "lost" row the NPC has a function without rows in the function tables: nothing opens, not
// even the text, since `npcFun` rules that branch out.
test.each([
  // Other functions of the NPC, the NPC's text, an active quest, an available quest, and the dialog that opens.
  ['map', '', [SIDE, BUSY], 0, 0, 'NpcDlg: World map'],
  ['map', '', [SIDE, DONE], 0, 0, 'TaskNpcDlg: 1'],
  ['map', '', [DAILY, DONE], 0, 0, 'NpcDlg: World map'],
  ['map', 'Hello.', undefined, SIDE, 0, 'TaskNpcDlg: 1'],
  ['lost', 'Hello.', undefined, 0, 0, undefined],
  ['', '', [SIDE, BUSY], 0, 0, 'TaskNpcDlg: 1'],
  ['', 'Hello.', undefined, 0, 0, 'TaskNpcDlg: 0'],
  ['', 'Hello.', undefined, 0, 1, undefined],
  ['', '', undefined, 0, 0, undefined],
] as const)(
  'functions "%s", words "%s", in hand %o, on offer %o, mode %o',
  (npcFun, npcDialogue, task, offer, mode, opened) => {
    setTable(DataFileName.Npc, [{ id: 'hale', npcFun, npcDialogue }]);
    setTable(DataFileName.NpcFun, [{ id: 'map', openName: ['NpcDlg'] }]);
    setTable(DataFileName.NpcFunPar, [{ id: 'map', fun1: 'World map&Map of all', funpar1: ['open', 'MapWorldDlg'] }]);
    const { playerData } = GlobalData;
    playerData.tasks.clear();
    playerData.acceptabletasks.clear();
    if (task) playerData.tasks.set('q', { id: 'q', config: quest(task[0]) as never, status: task[1], count: [0] });
    if (offer) playerData.acceptabletasks.set('q', quest(offer) as never);

    const open = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
    checkNpcTask('hale', null, mode);
    // Reduces each call to one string. Functions have a `fun`, so their first text is shown, here
    // the half before "&"; quests have none, so their number is shown. "TaskNpcDlg: 0" is thus a
    // dialog with only the NPC's words.
    const shown = open.mock.calls.map(([name, params]) => {
      const { list } = params as { list: { fun?: string }[] };
      return `${name}: ${list[0]?.fun ?? list.length}`;
    });
    expect(shown[0]).toBe(opened);
    open.mockRestore();
  },
);

test.each([
  ['reads on', false, 1],
  ['is sent elsewhere by a page', true, 0],
])('arriving at an NPC while the player %s', (_what, isSent, talks) => {
  setTable(DataFileName.Npc, [{ id: 'hale', npcDialogue: 'Hello.' }]);
  vi.spyOn(ThingManager.instance, 'getThing').mockReturnValue({} as Thing);
  const open = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
  // The spy isn't restored after a case, so it may still hold the call of the case before.
  open.mockClear();
  const layers = { topDialog: { kind: 'page' } as object | undefined, isOpened: () => false, closeDlg: () => {} };
  LayerManager.instance = layers as never;
  const look = () => TimeManager.getInstance().onFrame(0.3);
  openNpcDialogOnArrival('hale');
  look();
  // Being sent elsewhere makes the turn over before the page closes, so the second look opens
  // nothing.
  GlobalData.playerData.isAutoMoving = isSent;
  layers.topDialog = undefined;
  look();
  expect(open).toHaveBeenCalledTimes(talks);
  GlobalData.playerData.isAutoMoving = false;
});

test("the character is sent to all NPCs in turn, first to those whom the player hasn't met", () => {
  setTable(
    DataFileName.Npc,
    ['ann', 'ben', 'cat'].map((id) => ({ id, mapId: 'camp', npcDialogue: 'Hello.' })),
  );
  vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
  const go = vi.spyOn(CmdUtils, 'doCmdOption').mockReturnValue(undefined as never);
  checkNpcTask('ann');
  checkNpcTask('cat');
  // Only Ben is left. The replaced command takes the character nowhere, so Ben stays unmet and the
  // second call names him again.
  for (let i = 0; i < 2; i++) walkToNextNpc('camp');
  checkNpcTask('ben');
  // Now all three are met: their ids are taken out of `met`, and the search begins again with Ann.
  walkToNextNpc('camp');
  expect(go.mock.calls.map(([command]) => command)).toEqual(['ben', 'ben', 'ann'].map((id) => ['npc', id]));
});
