/*
 * Opens both attribute previews for the same ring and checks the line that each one lists. The
 * pools also hold rows that must be left out, each for a different reason: the level, the slot or
 * an attribute that the player doesn't see.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import './register';
import { makePiece, setOwnedPieces } from './testing';

/**
 * By default a row fits slot 1 and levels 60 to 80. `more` comes last, so that it can override
 * either.
 */
const pool = (attrId: string, maxValue: number, more = {}) => ({
  id: attrId,
  attrId,
  maxValue,
  place: [1],
  lvs: [60, 80],
  haiwaipingbi: 0,
  ...more,
});

beforeEach(async () => {
  setTable(DataFileName.ItemAttData, [
    { id: 'baoJiVal', name: 'Critical' },
    { id: 'jiSuVal', name: 'Haste', isPercent: 1 },
    { id: 'hpVal', name: 'Health' },
    { id: 'mDefenseValue', name: 'Seen by nobody' },
  ]);
  // Only `baoJiVal` may remain: `mDefenseValue` gives no text, and `hpVal` ends at level 59.
  setTable(DataFileName.JingzaoData, [
    pool('baoJiVal', 40),
    pool('mDefenseValue', 9),
    pool('hpVal', 7, { lvs: [1, 59] }),
  ]);
  // `hpVal` is for slot 2, which the ring lacks. `jiSuVal` is a percentage, so 0.155 is shown as
  // 15.5%.
  setTable(DataFileName.EquipRandomData, [pool('jiSuVal', 0.155), pool('hpVal', 300, { place: [2] })]);
  await loadScene('main');
});

test.each([
  [DialogName.JingzaoAttrsDlg, ['Critical', '40']],
  [DialogName.ChongZhuAttrsDlg, ['Haste', '15.5%']],
])('%s shows the possible attributes with their maximum values', async (name, lines) => {
  setOwnedPieces({ E_ring: { place: [0, 1] } });
  LayerManager.instance!.showDlg(name, makePiece('E_ring', {}));
  await player.see('Max Value');
  // The list comes after the headings, so the last two texts are the name and value of its last
  // line.
  expect(gameInspector.texts().slice(-2)).toEqual(lines);
});
