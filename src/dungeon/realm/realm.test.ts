/*
 * Plays through the room form and the hall page of the great realm with taps, while the test
 * answers in place of the server. `beforeEach` fills the tables, loads the scene and resets the
 * room and the season, so each case starts from the same two dungeons and three chests. The form
 * runs through a table of cases that check the request it sends. The hall test is one long walk in
 * which the answers have to come before the steps that depend on them.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import '../affixes/register';
import { FubenMeetingView } from '../hall/fuben-meeting-view';
import '../room-dialogs/register';
import { sampleRoom } from '../room-dialogs/sample-room';
import { FubenManager } from '../rooms/fuben-manager';
import '../rooms/register';
import { fubenTable } from '../tables';
import './register';

const { tap, see, gone } = player;

/**
 * `isShow` and `ignore` let the dungeon pass the filter in `Realm.dungeons`. The id has to end in
 * two digits, as they give the order: "f3001" counts as 1.
 */
const place = (id: string, name: string) => ({
  id,
  name,
  isShow: 4,
  ignore: 0,
  maxCeng: 20,
  boss: [],
  dropsGoods: [],
  zhanli: 1400,
  stamina: 0,
  armor: 0,
  tickets: [],
  doubleTicket: [],
  conditionMagicList: ['checkLv'],
  conditionMagicPars: ['60'],
});
const chest = (id: string, conditionPara: number) => ({ id, conditionPara, rewards: [['10002', '5']] });

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.FubenConfig, [place('f3001', 'The Mill'), place('f3002', 'The Stair')]);
  // The cases of the form depend on these numbers: with them a new player gets up to floor 3, and
  // a player whose best floor is 8 gets at least to 10.
  const rules = { rangeFloor1: 3, rangeFloor2: 10, addFloor1: 1, addFloor2: 2, mijingbiMax: 300 };
  setTable(
    DataFileName.damiJingConstData,
    Object.entries(rules).map(([id, value]) => ({ id, value: `${value}` })),
  );
  setTable(DataFileName.damiJingSaiJiData, [{ id: '1', seasonTitle: 'Dusk', affix01: 'a', affixTitle01: 'Afterglow' }]);
  setTable(DataFileName.damiJingCiZhuiData, [{ index: '1', seasonType: 1, id: ['8', '20'], affixes: ['a'] }]);
  // The needed floors 7, 2 and 4 are out of order here, so the view has to sort them for its
  // track.
  setTable(DataFileName.damiJingChengJiuData, [chest('3', 7), chest('1', 2), chest('2', 4)]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 60 });
  // The form's cases end with an entered room. If it were remembered, the hall would show the
  // button for the own party in place of "btnCreate2".
  FubenManager.getInstance().rooms.forgetRoom();
  FubenManager.curSeason = 1;
});

const [up, down, challenge] = ['btnAddFloor', 'btnReduceFloor', 'toggleChallenge'];
// Each case gives the best floor, the taps, the text to be seen afterwards, and the floor and
// challenge flag in the request. In the second case the third tap is refused, so the floor stays
// at 3. In the sixth the way 8, 7, 8 switches the challenge off.
test.each([
  ['a new player', 0, [down], 'This is the first floor', 1, 0],
  ['a new player who chooses a floor that is too high', 0, [up, up, up], 'Clear more floors first', 3, 0],
  ['below the first challenge floor', 7, [challenge], '(Cannot unlock below M+8)', 7, 0],
  ['on the first challenge floor', 8, [challenge], 'Afterglow', 8, 1],
  ['higher floors keep the challenge', 8, [challenge, up, up], 'Afterglow', 10, 1],
  ['lower floors end the challenge', 8, [challenge, down, up], 'No affix', 8, 0],
  ['on the last floor', 20, [up], 'This is the last floor', 20, 0],
])('the form for a new room: %s', async (_who, best, taps, text, ceng, isChallenge) => {
  // Adds the best floor to the plain table row, as `Realm.dungeons` would do from the player's
  // progress.
  LayerManager.showDlgById(DialogName.FubenCreateRoom2Dlg, { ...fubenTable.get('f3001'), ceng: best });
  for (const button of taps) await tap(button);
  await see(text);
  await tap('btnCreate');
  const [wish] = sentRequestsOf(MsgId.C2S_782);
  // Compares only the named fields, so further settings of the form may be in the request as well.
  expect(wish!.body).toMatchObject({ mapId: 'f3001', ceng, isChallenge, allocationType: 4, join: 0 });
  wish!.answer(sampleRoom({ mapId: 'f3001', ceng, isChallenge }));
  await see(`The Mill-${ceng} Floor`);
});

test('the hall leads into the great realm, to teams for the realm, and back to the other dungeons', async () => {
  const hall = make(FubenMeetingView, { style: { position: 'absolute', left: 0, top: 0, width: 750, height: 1200 } });
  stage.addChild(hall.node);
  hall.refresh({ parIndex: 0, btnClick: 'damijing' });
  // Mirrors what `Realm.handleInfo` reads: `intValue` 1 means open, `intValue2` is the best floor,
  // and "0" in `strValue2` means double coins.
  const standing = (strValue: string, isOpen: number, floor: number, strValue2: string) => ({
    strValue,
    intValue: isOpen,
    intValue2: floor,
    strValue2,
  });
  // The closed f3001 has the double coins, so "×2" comes from it, while the page selects f3002,
  // which is open and therefore first.
  const damijinglist = [{ list: [standing('f3001', 0, 0, '0'), standing('f3002', 1, 5, '1')] }];
  sentRequestsOf(MsgId.C2S_781)[0]!.answer({ miJingBiCount: 35, damijinglist });
  for (const text of ['35/300', '5/20', '×2']) await see(text);
  // A privilege doubles the weekly limit of coins.
  server.push(MsgId.S2C_494, { list: [{ intValue: 4, intValue2: 1 }] });
  await see('35/600');
  sentRequestsOf(MsgId.C2S_803)[0]!.answer({ intValue: 1, strValue: '90000' });
  await see('S1: Dusk');
  // A closed dungeon can be selected, but the button then only shows the hint and opens no form.
  await tap('f3001');
  await tap('btnCreate2');
  await see('Clear more floors elsewhere');

  // The server knows two of the three chests.
  const chests = (state: number) => ({
    str: '5',
    list: [
      { strValue: '1', intValue: 2 },
      { strValue: '2', intValue: state },
    ],
  });
  // Takes the latest request, as the chests can be requested from more than one place. The answer
  // lacks chest 3, so its floor 7 has to vanish from the track.
  sentRequestsOf(MsgId.C2S_801).at(-1)!.answer(chests(1));
  await gone('7');
  // The button is named after the needed floor 4, while the request carries the id of that chest,
  // "2".
  await tap('btn_floor4');
  const [claim] = sentRequestsOf(MsgId.C2S_802);
  expect(claim!.body).toEqual({ str: '2' });
  claim!.answer({ str: '2' });
  await see('Congratulations');
  LayerManager.instance!.closeDlg(DialogName.ShowReward);
  // Requests the chests again, as the answer could have been lost.
  inquiries.get('realm')!.ask();
  // Chest 2 now has the same state as chest 1, so nothing is left to claim.
  sentRequestsOf(MsgId.C2S_801).at(-1)!.answer(chests(2));

  await tap('Team Finder');
  sentRequestsOf(MsgId.C2S_787)[0]!.answer({ room: [sampleRoom({ mapId: 'f3002', ceng: 4 })] });
  await see('The Stair-4 Floor');
  await tap('hallTabs/Dungeons');
  await see('M+ coin:');
  // The inner tabs lead out of the realm, and the button in the hall is the way back in.
  await tap('Heroic');
  await gone('M+ coin:');
  await tap('btnRealm');
  await see('M+ coin:');
  hall.destroy();
});
