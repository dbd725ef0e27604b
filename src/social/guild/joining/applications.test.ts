/*
 * Tests the dialog with guild applications by tapping through it and answering its requests by
 * hand. This way each test can look at the state before the answer, after a refusal and after
 * consent. `openWithApplicants` sets the guild's record, opens the dialog and answers its request
 * for the list, so the tests start with a filled dialog.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { Toggle } from '../../../engine/touch/toggle';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import { LitDots } from '../../../ui/red-dots/lit-dots';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { GuildManager } from '../guild-manager';
import '../register';
import './register';

const { tap, see, gone } = player;
const open = () => LayerManager.showDlgById(DialogName.GuildApplyListDlg);
const isOn = (toggle: string) => stage.find(toggle)!.getComponent(Toggle)!.on;
/**
 * The name carries the prefix "s1.", but the tests look for the bare id, which is what the row
 * shows.
 */
const applicant = (id: string) => ({ id, name: `s1.${id}`, lv: 30, zhanli: 900, touxiang: '', vocation: 1 });

/** Opens the dialog for an officer, with the given applicants. */
async function openWithApplicants(record: object, ...names: string[]): Promise<void> {
  // `record` is spread last, so a test can override these defaults.
  GuildManager.getInstance().setGuildInfo({ auto: 1, limitLv: 20, rank: 2, ...record });
  open();
  sentRequestsOf(MsgId.C2S_250)
    .at(-1)!
    .answer({ list: names.map(applicant) });
  // Waits until the list is drawn; without names, the text for an empty list is the sign.
  await see(names[0] ?? 'Nobody has applied');
}

beforeEach(async () => {
  motion.isReduced = true;
  // The levels that can be chosen. The tests find their toggles by these numbers.
  setTable(DataFileName.GuildConstData, [{ id: 'joinLevel', value: '50,60,70,80' }]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me' });
});

test('automatic approval is switched off once the server agrees', async () => {
  await openWithApplicants({ auto: 0 });
  // The value is inverted: `auto: 0` means that approval is automatic. Switching it off therefore
  // sends 1 in `it1`, together with the unchanged level 20 in `it2`.
  expect(isOn('togAuto')).toBe(true);
  await tap('togAuto');
  const [wish] = sentRequestsOf(MsgId.C2S_249);
  expect(wish!.body).toMatchObject({ it1: 1, it2: 20 });
  wish!.refuse();
  // After the refusal the switch still shows the old state.
  expect(isOn('togAuto')).toBe(true);
  // A tap on the text beside the switch does the same.
  await tap('Auto-Approve');
  // The answer arrives after the dialog has closed.
  await tap('btnClose');
  // No dialog is open to take this answer, so the reopened one shows the new state only if the
  // guild's record was updated.
  sentRequestsOf(MsgId.C2S_249).at(-1)!.answer({});
  open();
  expect(isOn('togAuto')).toBe(false);
});

test('the required level changes when the server agrees', async () => {
  await openWithApplicants({ limitLv: 65 });
  await see('Lv 65 or more');
  // 65 lies between two of the levels on offer, so no toggle is on.
  expect(['50', '60', '70', '80'].filter(isOn)).toEqual([]);
  await tap('levels/70');
  // The tap alone doesn't move the selection; that happens with the server's answer.
  expect(isOn('70')).toBe(false);
  sentRequestsOf(MsgId.C2S_249).at(-1)!.answer({});
  await see('Lv 70 or more');
  expect(['50', '60', '70', '80'].filter(isOn)).toEqual(['70']);
});

test('answered applicants disappear, and the red dot goes with the last rejected one', async () => {
  const isDotLit = () => LitDots.getInstance().has(RedPointId.guildApply);
  // The dot has to be off at first, otherwise the later checks would prove nothing about the
  // event.
  expect(isDotLit()).toBe(false);
  EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildApply, isShow: true });
  await openWithApplicants({}, 'Pell', 'Odo');
  await tap('Pell/btnApprove');
  expect(sentRequestsOf(MsgId.C2S_251).at(-1)!.body).toMatchObject({ id: 0, strs: ['Pell'] });
  sentRequestsOf(MsgId.C2S_251).at(-1)!.answer();
  await gone('Pell');
  // Odo is still waiting, so the dot stays lit after Pell's approval. It goes out when Odo's
  // rejection empties the list.
  expect(isDotLit()).toBe(true);
  await tap('Odo/btnReject');
  sentRequestsOf(MsgId.C2S_251).at(-1)!.answer();
  await see('Nobody has applied');
  expect(isDotLit()).toBe(false);
});

test('without applicants, "Approve All" asks the server for new ones', async () => {
  await openWithApplicants({});
  // Opening the dialog has already requested the list, so the test counts from here and expects
  // exactly one more request.
  const before = sentRequestsOf(MsgId.C2S_250).length;
  await tap('btnApproveAll');
  const [wish] = sentRequestsOf(MsgId.C2S_251);
  // The request is sent even with an empty list of ids.
  expect(wish!.body).toMatchObject({ id: 0, strs: [] });
  wish!.answer();
  expect(sentRequestsOf(MsgId.C2S_250)).toHaveLength(before + 1);
});
