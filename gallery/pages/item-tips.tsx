/*
 * Opens tips and dialogs for sample items that aren't gear. A tap puts the chosen item into the
 * player's bag in the shared game data, and hands the same object to the tip or dialog. The button
 * for a missing item skips the bag and passes just an id.
 */
import { ItemIndex } from '../../src/core/constants/codes';
import { GlobalData } from '../../src/core/record/global-data';
import { ItemManager } from '../../src/items/model/item-manager';
import type { ItemInfo } from '../../src/items/model/piece';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box, Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Heading } from '../../src/ui/kit/panel';
import { TipsBtnType, TipsViewType } from '../../src/ui/tips/tips-const';
import { TipsManager } from '../../src/ui/tips/tips-manager';
import type { Page } from '../page';

const { pBag } = ItemIndex;

const HOUR = 3_600_000;

/**
 * The key serves three times: as the caption of the button, as the way to find the sample, and as
 * the `uuid` of the item.
 */
const sampleItems: Readonly<Record<string, readonly [tempId: string, count: number]>> = {
  Potion: ['I0010001', 12],
  Scrolls: ['I0020030', 28],
  Material: ['I0030040', 118],
  'Locked chest': ['I0020033', 2],
  'Box with a choice': ['I0020034', 3],
  Armoury: ['I0020035', 1],
  'Ends in an hour': ['I0020036', 1],
};

/**
 * `name` has to be a key of `sampleItems`. The list for the bag holds this one item, and it is
 * filled again on every tap, even if the item was shown before.
 */
function putInBag(name: string): ItemInfo {
  const [tempId, count] = sampleItems[name]!;
  // Counted from the tap, not from the opening of the page, so the item has a full hour left each
  // time. All other samples get 0.
  const overTime = name === 'Ends in an hour' ? Date.now() + HOUR : 0;
  const item = { tempId, count, uuid: name, currIndexX: pBag, currIndexY: 0, isBind: 0, isLock: 0, overTime };
  GlobalData.playerData.level = 12;
  // The item is in the bag before the caller opens anything, so a dialog that looks for it there
  // by its `uuid` can find it.
  ItemManager.initItemInfo({ weidu: pBag, items: [item as unknown as ItemInfo] });
  return item as unknown as ItemInfo;
}

/**
 * The argument is evaluated first, so the bag is filled before `showDlgById` runs.
 */
const open = (dialog: DialogName, name: string) => LayerManager.showDlgById(dialog, putInBag(name));

/** Tips and dialogs of the items in a bag that aren't gear. */
const ItemTips = () => (
  <Column gap={14} grow={1}>
    <Heading text="In the bag" />
    <Box gap={10} style={{ flexWrap: 'wrap' }}>
      {Object.keys(sampleItems).map((name) => (
        <Button
          size="small"
          text={name}
          onTap={() =>
            TipsManager.showTipsDlg({
              viewType: TipsViewType.Item,
              showBtnsType: TipsBtnType.Bag,
              tipsData: putInBag(name),
            })
          }
        />
      ))}
    </Box>
    <Heading text="How many, and which" />
    <Box gap={10} style={{ flexWrap: 'wrap' }}>
      <Button size="small" text="Bulk use" onTap={() => open(DialogName.PiLiangUseItem, 'Scrolls')} />
      <Button size="small" text="Choose" onTap={() => open(DialogName.ZixuanTipsDlg, 'Box with a choice')} />
      <Button size="small" text="Choose gear" onTap={() => open(DialogName.ZixuanTipsDlg, 'Armoury')} />
    </Box>
    <Heading text="Missing" />
    <Box gap={10}>
      <Button
        size="small"
        text="A ticket"
        onTap={() => LayerManager.showDlgById(DialogName.ItemNotEnoughTip, 'I0020003')}
      />
    </Box>
  </Column>
);

export const page: Page = { title: 'Item tips', place: 24, make: () => <ItemTips /> };
