/*
 * Tests the guild bank page in a loaded scene: the cells of both halves, the texts behind taps,
 * and the destruction of gear below a level. `beforeEach` prepares the tables, clears the
 * singletons and the saved level, and then loads the scene and opens the test server. A test opens
 * the bank with a certain job, answers the recorded requests or emits events, and checks what
 * appears on the screen. Several imports have no names because only their registrations are
 * needed.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { ItemIndex } from '../../../core/constants/codes';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { SetManager } from '../../../core/set-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { UserConfigConst } from '../../../core/user-config-const';
import { stage } from '../../../engine/game';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { ItemManager } from '../../../items/model/item-manager';
import type { ItemInfo } from '../../../items/model/piece';
import '../../../items/tips/register';
import '../../../items/vault/register';
import '../../../items/widgets/register';
import { BagHalf } from '../../../items/vault/bag-half';
import { ItemCell } from '../../../items/widgets/item-cell';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { List } from '../../../ui/widgets/list';
import { GuildManager } from '../guild-manager';
import './register';

const { pteEquipBag } = ItemIndex;
const { tap, see, gone } = player;

/** Stands in for the guild dialog. */
class Window extends BaseDialog {
  override refresh(): void {
    this.showSubView(DialogName.GuildCangKu, this);
  }
}
dialogs.add(DialogName.GuildDlg, () => new Window());

/**
 * The only piece in the equipment table. Everything that `rings` makes points to it through the
 * `tempId` E1.
 */
const RING = {
  tempId: 'E1',
  name: 'Ring',
  quality: 2,
  mainType: 16,
  itemLv: 10,
  zhanli: 60,
  guildPrice1: 20,
  guildPrice2: 30,
  pType: ItemIndex.bodyEquip1,
  place: [12, 13],
  vocation: [],
  mutexId: [],
};
/**
 * The index serves as `uuid` and as place in the bag, so the pieces differ from one another.
 * `more` is spread last and can override both, as for the bound piece below.
 */
const rings = (count: number, more: Partial<ItemInfo> = {}): ItemInfo[] =>
  Array.from(
    { length: count },
    (_, i) => ({ tempId: 'E1', uuid: `${i}`, count: 1, currIndexX: pteEquipBag, currIndexY: i, ...more }) as ItemInfo,
  );
/**
 * Fills the bag and then announces the change, so that a page which is already open draws the
 * player's half again.
 */
const carry = (items: ItemInfo[]) => {
  ItemManager.initItemInfo({ weidu: pteEquipBag, items });
  const news = { bagDelItems: [], bagChangeItems: [] };
  EventCenter.instance.emit(EventType.ITEM_CHANGE, new Map(), -1, new Map(), false, news);
};

/** Opens the bank of a level 4 guild for a member with the given job. */
async function openBank(rank: number): Promise<void> {
  // Level 4 matches the first row of the guild table below and so opens 20 cells. Of the jobs used
  // here, 2 sees the button for destroying gear and 3 does not.
  GuildManager.getInstance().setGuildInfo({ rank, lv: 4 });
  LayerManager.instance!.showDlg(DialogName.GuildDlg);
  await see('My Gear');
}

beforeEach(async () => {
  setTable(DataFileName.Equip, [RING]);
  // The row of the guild's level gives the open cells and the last row gives the total, so 50 - 20
  // = 30 cells are locked.
  setTable(DataFileName.GuildData, [
    { lv: 4, points: 20 },
    { lv: 9, points: 50 },
  ]);
  setTable(DataFileName.ConstantData, [
    { key: 'oneKeyGuildFliter', value: '10,20,30,-1' },
    { key: 'pteBagInit', value: '60' },
  ]);
  // Must come before the scene is loaded, so that no manager carries guild or bag data over from
  // the previous test.
  SingletonManager.destroyAllInstances();
  // Index 0 stands for the first level, 10. Without this, the level saved by the last test would
  // still be chosen.
  SetManager.setConfig(UserConfigConst.guildOneKeyIndex, 0);
  await loadScene('main');
  await server.open();
});

/** Numbers of cells in a grid that hold an item, are empty, and are locked. */
function cellsIn(grid: string): number[] {
  const list = stage
    .find(grid)!
    .getComponent(BagHalf)!
    .node.nodes.flatMap((node) => node.getComponent(List) ?? [])[0]!;
  const { length } = list.dataList;
  // Renders each index on a cell of its own through the list's callback, so the count does not
  // depend on which cells the stage shows. Beyond the last item the callback gets undefined.
  const locked = Array.from({ length: list.numItems }, (_, i) => {
    const cell = new ItemCell();
    (list as unknown as List<ItemCell, ItemInfo>).renderCallback!(cell, i, list.dataList[i] as ItemInfo);
    return cell.slot === 'lock';
  }).filter(Boolean).length;
  // With 7 items, 50 cells and 30 of them locked, 50 - 7 - 30 = 13 are empty.
  return [length, list.numItems - length - locked, locked];
}

test('a bank with twenty cells shows seven items, empty cells and locked ones', async () => {
  await openBank(3);
  sentRequestsOf(MsgId.C2S_270)
    .at(-1)!
    .answer({ items: rings(7) });
  await see('7/20');
  expect(cellsIn('Guild Bank')).toEqual([7, 13, 30]);
  await gone('Quick Destroy');
  // A refusal must leave the gear from the earlier answer in place.
  sentRequestsOf(MsgId.C2S_270).at(-1)!.refuse();
  await see('7/20');
  await tap('Guild Bank/lock');
  await see('Upgrade Guild Lv for more storage');
  await tap('Guild Bank/item_E1');
  await see('Exchange');
  await gone('Destroy');
  // An open question disappears with the bank, as when the player has to leave the guild.
  await tap('Exchange');
  await see('Confirm');
  EventCenter.instance.emit(EventType.CLOSE_DIALOG, DialogName.GuildCangKu);
  await gone('Confirm');
});

test.each([
  [3, 48],
  [60, 60],
])('with %i unbound pieces, the player’s half has %i cells', async (count, cells) => {
  // Adds one bound piece in the next place. It cannot be donated, so the expected number of items
  // stays at `count`.
  carry([...rings(count), ...rings(1, { uuid: 'bound', isBind: 1, currIndexY: count })]);
  await openBank(1);
  // Three pieces still get the minimum of 48 cells, 45 of them empty. Sixty pieces fill 60 cells.
  // The player's half has no locked ones.
  expect(cellsIn('My Gear')).toEqual([count, cells - count, 0]);
  carry(rings(count - 1));
  await see(`${count - 1}/60`);
});

test('officers destroy gear below a level, and the chosen level is kept', async () => {
  await openBank(2);
  await tap('btnFilter');
  // This text with a space before the sign belongs to an option in the picker. The button writes
  // its level without the space, so the checks below cannot confuse the two.
  await see('Gear Lv <30');
  await tap('grade_20');
  await see('Gear Lv<20');
  await tap('btnDestroy');
  await see('items from Lv <20?');
  await tap('btnOk');
  // The message carries the position in the list of levels, not the level: in 10, 20, 30, -1 the
  // level 20 has index 1.
  expect(sentRequestsOf(MsgId.C2S_282).at(-1)!.body).toEqual({ it: 1 });
  sentRequestsOf(MsgId.C2S_282).at(-1)!.answer();

  EventCenter.instance.emit(EventType.CLOSE_DIALOG, DialogName.GuildCangKu);
  // The new page reads the level from the settings, where confirming the question has stored it.
  await openBank(2);
  await see('Gear Lv<20');
  await tap('btnFilter');
  // The negative entry of the constant appears as this option, and the question then names no
  // level.
  await tap('grade_999');
  await tap('btnDestroy');
  await see('items from All?');
});
