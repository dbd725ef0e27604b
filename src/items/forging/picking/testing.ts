import { EquipMainType, EquipSubType, ItemIndex } from '../../../core/constants/codes';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { ItemManager } from '../../model/item-manager';
import type { ItemInfo } from '../../model/piece';
import type { GearRow } from '../../model/rows';

const { pteEquipBag, bodyEquip1, bodyEquip2, bank, storage } = ItemIndex;

export const refinedAttribute = { attrName: 'baoJiVal', attrParam: '9', quality: 1 };

/** Fields of a piece that a test overrides, in the item's record or in its table row. */
export type PieceOverrides = Partial<ItemInfo & GearRow>;

/** Table row of a piece with which every operation of the forge works, unless `made` overrides it. */
const makeGearRow = (tempId: string, made: PieceOverrides) => ({
  tempId,
  name: tempId,
  quality: 4,
  mainType: EquipMainType.OFF_HAND,
  subType: EquipSubType.RELIC,
  itemLv: 60,
  jingZao: 1,
  upgrade: 1,
  refine: 1,
  isTransformSy: 1,
  maxUpgradeJieji: 10,
  maxRefineJieji: 10,
  ...made,
});
export const makePiece = (tempId: string, made: PieceOverrides) =>
  ({
    tempId,
    uuid: tempId,
    count: 1,
    isRandomAttr: 1,
    itemLv: 60,
    source: 0,
    refineJieji: 0,
    upgradeJieji: 0,
    forgeAttr: [refinedAttribute],
    currIndexX: pteEquipBag,
    ...made,
  }) as ItemInfo;

/** Gives the player exactly these pieces. Their ids are their uuids, too. */
export function setOwnedPieces(pieces: Readonly<Record<string, PieceOverrides>>): void {
  const all = Object.entries(pieces);
  setTable(
    DataFileName.Equip,
    all.map(([id, made]) => makeGearRow(id, made)),
  );
  const items = all.map(([id, made], currIndexY) => makePiece(id, { currIndexY, ...made }));
  for (const weidu of [pteEquipBag, bodyEquip1, bodyEquip2, bank, storage])
    ItemManager.initItemInfo({ weidu, items: items.filter(({ currIndexX }) => currIndexX === weidu) });
}
