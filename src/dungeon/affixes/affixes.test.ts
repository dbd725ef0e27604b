/*
 * Checks which affixes apply to a floor, and what the dialog shows for a whole season, for single
 * floors and for a floor without affixes. The setup fills both tables anew and clears the season
 * before each test; a test then sets the season itself or lets the server answer with it.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { FubenManager } from '../rooms/fuben-manager';
import { affixesOf } from './affixes';
import './register';

const { see, gone } = player;
/**
 * Makes the four columns of one affix. They must be spelled as `buildAffixMap` reads them,
 * `affoxIcon` included.
 */
const rule = (n: string, key: string, name: string) => ({
  [`affix${n}`]: key,
  [`affixTitle${n}`]: name,
  [`affixDesc${n}`]: `${name} does something`,
  [`affoxIcon${n}`]: key,
});

beforeEach(async () => {
  setTable(DataFileName.damiJingSaiJiData, [
    { id: '1', seasonTitle: 'Other', ...rule('01', 'a', 'Another') },
    // The fourth affix isn't found: the third has no key.
    { id: '2', ...rule('01', 'a', 'Ash'), ...rule('02', 'b', 'Brine'), affix03: '', ...rule('04', 'd', 'Dust') },
  ]);
  // The first row also covers floor 8, but belongs to another season. The third lists `d`, which
  // the season's map doesn't reach, so floor 12 gives only Brine and Ash, in the order of the row.
  setTable(DataFileName.damiJingCiZhuiData, [
    { index: '1', seasonType: 1, id: ['1', '20'], affixes: ['a'] },
    { index: '2', seasonType: 2, id: ['8', '11'], affixes: ['b'] },
    { index: '3', seasonType: 2, id: ['9', '20'], affixes: ['b', 'd', 'a'] },
  ]);
  // With season 0 the dialog has to request the season when it opens.
  FubenManager.curSeason = 0;
  await loadScene('main');
  await server.open();
});

test.each([
  [7, []],
  [8, ['Brine']],
  // If two rows cover a floor, the first one applies.
  [11, ['Brine']],
  [12, ['Brine', 'Ash']],
  [21, []],
])('affixes on floor %i: %j', (floor, titles) => {
  FubenManager.curSeason = 2;
  expect(affixesOf(floor).map(({ title }) => title)).toEqual(titles);
});

test('the dialog explains the affixes of the season, or those of the chosen floor', async () => {
  LayerManager.showDlgById(DialogName.FubenEntryDlg, 2);
  await see('Seasonal affix');
  // The answer sets season 2, and the open dialog draws again.
  sentRequestsOf(MsgId.C2S_803)[0]!.answer({ intValue: 2, strValue: '1000' });
  await see('Ash does something');
  await see('Brine does something');
  LayerManager.instance!.closeDlg(DialogName.FubenEntryDlg);
  // Opened without a parameter, the dialog goes by this floor.
  FubenManager.cengVal = 8;
  LayerManager.showDlgById(DialogName.FubenEntryDlg);
  await see('Brine');
  await gone('Ash');
  LayerManager.instance!.closeDlg(DialogName.FubenEntryDlg);
  FubenManager.cengVal = 21;
  LayerManager.showDlgById(DialogName.FubenEntryDlg);
  await see('No affix');
  LayerManager.instance!.closeDlg(DialogName.FubenEntryDlg);
  // Below the challenge floors the dialog shows all affixes of the season.
  FubenManager.cengVal = 3;
  LayerManager.showDlgById(DialogName.FubenEntryDlg);
  await see('Ash');
});
