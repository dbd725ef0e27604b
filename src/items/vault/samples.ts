/*
 * Registers example arguments with which the vault's dialogs can be opened. Each callback prepares
 * its data only when it is called. The chest samples first overwrite the player's chest counts and
 * scores through the setters that also take the server's answers, so the dialogs read them as
 * usual.
 */
import { ItemType } from '../../core/constants/codes';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { getItemsByItemType } from '../model/owned-items';
import type { OpenedChests } from './bao-ku-reward-dlg';
import { allChests, setChestCount, setChestScore } from './chests';
import type { ChoiceRequest } from './choose-equip-dlg';

/** Gives the player the chests of somebody who has hunted for a while. */
function fillVault(): void {
  // Chest indexes start at 1, so index 1 gets 64 chests and index 4 gets none. An index beyond the
  // list also gets 0.
  for (const chest of allChests().flat()) setChestCount({ id: chest.id, count: [64, 25, 12, 0][chest.index - 1] ?? 0 });
  setChestScore({ uuid: '0', index: 2, num: 84, status: 0 });
  setChestScore({ uuid: '1', index: 4, num: 40, status: 1 });
}

const openedChestsWith = (...boxRewards: readonly (readonly [key: string, value: number])[]): OpenedChests => ({
  id: '7',
  count: 12,
  opened: 10,
  boxRewards: boxRewards.map(([key, value]) => ({ key, value })),
});

samples.add(DialogName.BaoKuDlg, () => {
  fillVault();
  return [undefined];
});
samples.add(DialogName.BaoKuReward, () => {
  fillVault();
  const goods = [
    ['I0020005', 14],
    ['I0030040', 35],
    ['I0010001', 90],
    ['I0030004', 27],
    ['I0030002', 8],
  ] as const;
  // The first sample mixes gear with all the goods. The second has no gear and only the last three
  // goods.
  return [
    openedChestsWith(['E2204000', 1], ['E2203048', 1], ['E2103012', 2], ...goods),
    openedChestsWith(...goods.slice(2)),
  ];
});
samples.add(DialogName.ChooseEquipDlg, () => {
  const list = getItemsByItemType(ItemType.Equip).slice(0, 12);
  const request: ChoiceRequest = { id: '', listIndex: 0, type: 1, list, max: 2, callback: () => {} };
  // The first sample has as many pieces selected as `max` allows, if the player owns at least two.
  // The second shows the dialog with nothing to choose from.
  return [
    { ...request, selected: list.slice(0, 2).map(({ uuid }) => uuid) },
    { ...request, list: [] },
  ];
});
