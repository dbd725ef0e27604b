/*
 * Registers samples of the three loot dialogs. Each one builds a loot list like those of the
 * server when it is called, so its time limit counts from then, and hands it to `currentLoot` as a
 * message. The shared sample adds log entries after the list, because they belong to the live
 * group.
 */
import { create } from '@bufbuild/protobuf';
import { AllocationLogSchema, HeroDWLootListSchema, LootAllocationListSchema } from '../../../proto/generated/index';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { beginSampleRun } from '../run/sample-run';
import { currentLoot } from './current-loot';
import { LootType } from './loot';

/** Longer than in the game, as a busy machine takes its screenshots late. */
const TIME_LEFT_MS = 60_000;
/**
 * These serve as ids too: bids and the winner refer to members by them.
 */
const sampleNames = ['Maud', 'Isolde', 'Merrow', 'Tamsin'];
const sampleGearIds = ['F0010002', 'E0010006', 'E0010005'];
const sampleCosts = [0, 20, 50];

const playerMsg = () => [
  { id: GlobalData.selfId, name: GlobalData.playerData.name },
  ...sampleNames.map((id) => ({ id, name: `s1.${id}` })),
];
const sampleBid = (id: string, type: number, bidNum: number) => ({ playerMsg: { id }, type, bidNum });
/**
 * Makes a group that is over, a live one and a waiting one, so `curIndex` must be 1. Only the
 * first two have bids, and only if `sum` isn't 0. With 38, row 1 gets Isolde's 38, and row 2 gets
 * Merrow's 19 and Maud's 45.
 */
const sampleGroups = (leftime: number, sum: number) =>
  [2, 1, 0].map((status, i) => ({
    status,
    leftime: status === 1 ? leftime : 0,
    item: sampleGearIds.map((tempId, row) => ({
      type: row && 1,
      item: { tempId, uuid: `${i}${row}` },
      needNum: sampleCosts[row],
      playerBid:
        sum && status && row
          ? [sampleBid(sampleNames[row]!, row - 1, sum / row), sampleBid(sampleNames[0]!, 0, sum + 7)].slice(0, row)
          : [],
      winner: status === 2 && row === 1 ? { value: 'Isolde' } : undefined,
    })),
  }));

const sharedLootSample = (type: number, sum: number) => () => {
  // The portraits of the members are known from the run.
  beginSampleRun();
  // In `shared` mode `leftime` is the end in seconds, not the time left.
  const msg = sampleGroups((SvrTimeUtils.svrCurTime + TIME_LEFT_MS) / 1000, sum);
  // `refreshPanel` makes the groups begin anew, without the choice kept from an earlier list.
  const told = create(LootAllocationListSchema, { msg, type, curIndex: 1, refreshPanel: 1, playerMsg: playerMsg() });
  currentLoot.applyMessage({ told: told as never, mode: 'shared', selfId: GlobalData.selfId });
  // The same choices as the dice show.
  const choices = [
    { row: 2, getType: 0, bidNum: sum + 7 },
    { row: 1, getType: 0, bidNum: sum },
    { row: 2, getType: 1, bidNum: sum / 2 },
  ];
  for (const [i, { row, ...choice }] of choices.entries())
    currentLoot.applyMessage({
      log: create(AllocationLogSchema, { playerName: sampleNames[i], itemId: sampleGearIds[row], ...choice }) as never,
    });
  return [undefined];
};
const freeLootSample = (mode: 'alone' | 'realm') => () => {
  // Clears the log of the previous sample.
  currentLoot.applyMessage('over');
  // A sum of 0 leaves out the bids, and `leftime` is in milliseconds left here.
  const told = create(HeroDWLootListSchema, {
    msg: sampleGroups(TIME_LEFT_MS, 0),
    type: LootType.GOLD,
    curIndex: 1,
    refreshPanel: 1,
  });
  currentLoot.applyMessage({ told: told as never, mode, selfId: GlobalData.selfId });
  return [undefined];
};

// An even sum keeps the halved roll whole.
samples.add(DialogName.FubenRewardDlg, sharedLootSample(LootType.ROLL, 38));
samples.add(DialogName.FubenReward6Dlg, freeLootSample('alone'));
samples.add(DialogName.FubenReward1Dlg, freeLootSample('realm'));
