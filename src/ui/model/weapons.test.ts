/*
 * Dresses a UserModelComp in the gear of each case and compares the pictures in its weapon slots
 * with a line of text. Tables and served files supply the models, the equipment and the weapon
 * pictures, and the width of a picture tells which one a slot shows. Each case dresses the model
 * twice and waits for files after both, so it also covers the change from earlier gear.
 */
import { RegionAttachment } from '@esotericsoftware/spine-pixi-v8';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { SkinType, VOCATION } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { createPng, waitForFiles } from '../../engine/testing/files';
import { modelFiles, serveModels } from './testing';
import { UserModelComp } from './user-model-comp';

const hands = ['wq_zhu', 'wq_fu', 'dun'];
/**
 * `seen` lists the slots in this order, so the expected texts have to follow it.
 */
const slots = [...hands, 'gong', 'gong_h', 'changbing', 'changbing_h'];
/** Names of pictures with different widths, by which the tests tell them apart. */
const pictures = ['', 'sword', 'shield', 'longbow', 'own', 'lance', 'gong1', 'changbing1'];

beforeEach(() => {
  DownLoadManager.resDownUrl = '/cdn/';
  serveModels({
    ...modelFiles('pifu/anybody', { idle: 1 }, hands),
    ...modelFiles('pifu/costume', { idle: 1 }, hands),
    ...modelFiles('player/dwarf_hunter', { idle: 1 }, slots),
    ...Object.fromEntries(pictures.map((name, width) => [`/cdn/images/weapon/${name}.png`, createPng(width || 1)])),
  });
  setTable(DataFileName.CreatePlayerData, [{ race: '3', lierenRes: 'dwarf_hunter' }]);
  setTable(DataFileName.PiFuData, [{ id: '1', job: VOCATION.WARRIOR }, { id: '2' }]);
  // `pifuId` picks a row by its `key`, and `id` then leads to the job in PiFuData. That makes
  // '1_0' a warrior although the look gives no `vocation`.
  setTable(DataFileName.PiFuAdvenData, [
    { key: '1_0', id: '1', type: SkinType.Default, avatarSpine: 'anybody' },
    { key: '2_0', id: '2', type: SkinType.Other, avatarSpine: 'costume' },
  ]);
  setTable(DataFileName.Equip, [
    { tempId: 'sword', modelId: 'sword', mainType: 2, subType: 1 },
    { tempId: 'shield', modelId: 'shield', mainType: 4, subType: 12 },
    { tempId: 'longbow', modelId: 'longbow', mainType: 5, subType: 1 },
    { tempId: 'lance', modelId: 'lance', mainType: 1, subType: 1 },
  ]);
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

/** Returns the pictures that are visible in the slots. */
function seen(model: UserModelComp): string {
  const shown = slots.map((slot) => {
    const attachment = model.findSlot(slot)?.appliedPose.attachment;
    // A slot also counts as empty when its attachment is fully transparent.
    if (!(attachment instanceof RegionAttachment) || !attachment.color.a) return '';
    // The width serves as index: 'lance' is served 5 pixels wide and stands at index 5. 'own' has
    // to stay at index 4, as `modelFiles` gives that region a width of 4.
    const name = pictures[attachment.sequence.regions[0]!.width];
    return `${slot} ${name}`;
  });
  return shown.filter(Boolean).join(', ');
}

const warrior = { race: 3, pifuId: '1_0' };
const hunter = { race: 3, vocation: VOCATION.HUNTER };
const both = 'changbing changbing1, changbing_h changbing1';

it.each([
  ['a warrior with empty hands', warrior, [], ''],
  ['a warrior in arms', warrior, ['sword', 'shield'], 'wq_zhu sword, dun shield'],
  ['a warrior with two swords', warrior, ['sword', 'sword'], 'wq_zhu sword, wq_fu sword'],
  ['a warrior with a shield', warrior, ['', 'shield'], 'dun shield'],
  ['a hunter with empty hands', hunter, [], `gong gong1, ${both}`],
  ['a hunter with a bow', hunter, ['longbow'], `gong longbow, ${both}`],
  ['a hunter with a lance', hunter, ['lance'], 'gong gong1, changbing lance, changbing_h lance'],
  ['a sword with the looks of a lance', warrior, ['sword as lance'], 'wq_zhu lance'],
  ['a costume', { race: 3, pifuId: '2_0' }, ['sword'], 'wq_zhu own, wq_fu own, dun own'],
])('shows %s', async (_who, playerMsg, ids, expected) => {
  const model = UserModelComp.create(stage);
  // Starts with a lance and a shield, so 'a warrior with empty hands' passes only if both are
  // taken off again.
  model.showPlayer({ playerMsg: warrior, equipList: [{ tempId: 'lance' }, { tempId: 'shield' }] });
  await waitForFiles();
  // 'sword as lance' becomes tempId 'sword' with huanHEquipId 'lance'. An empty text becomes null,
  // which keeps the shield in second place behind an empty hand.
  const equipList = ids.map((piece) => {
    const [tempId, huanHEquipId] = piece.split(' as ');
    return tempId ? { tempId, huanHEquipId } : null;
  });
  model.showPlayer({ playerMsg, currEquipUse: 2, equipList });
  await waitForFiles();
  expect(seen(model)).toBe(expected);
});
