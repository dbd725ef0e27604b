import { EquipMainType, EquipSubType, ItemIndex, ItemType, QUALITY_TYPE } from '../../../core/constants/codes';
import { getMagicAttrTxt } from '../../model/attribute-texts';
import { getItemsByItemType } from '../../model/holdings';
import { getEquipConfigById } from '../../model/item-rows';
import { type ItemInfo, levelOf, stageOf } from '../../model/piece';
import { type GearRow, stageTable } from '../../model/rows';

const { pteEquipBag, bodyEquip1, bodyEquip2, bank } = ItemIndex;

/** What the picker is opened with. The first list that is asked for counts. */
export interface PickRequest {
  /** What lies on the bench, and what was chosen before. */
  itemInfo?: ItemInfo;
  selItemInfo?: ItemInfo;
  /** What can swap its refined lines with `itemInfo`. */
  isJiCheng?: boolean;
  /** A container. Of the worn sets also what the bag holds for the smith. */
  itemIndex?: number;
  /** Of Adventure gear: 0 for Rank Up, 1 for Temper. */
  tabIndex?: number;
  isChongZhu?: boolean;
  isZhuanHua?: boolean;
  callback: (piece: ItemInfo) => void;
}

/** What can be chosen, and what for: "12 pieces can be refined". */
export interface Offer {
  pieces: readonly ItemInfo[];
  can: string;
  /** Nothing more can be done with it here. */
  isFull?: (row: Readonly<GearRow>, item: ItemInfo) => boolean;
}

export function offerFor(request: PickRequest): Offer {
  const { itemInfo, itemIndex, tabIndex, isJiCheng, isChongZhu, isZhuanHua } = request;
  if (isJiCheng) return { pieces: itemInfo ? getJiChengEquips(itemInfo) : [], can: 'can swap lines with it' };
  if (itemIndex === bodyEquip1) return { pieces: getCanUpgradeEquip1(), can: 'can be refined' };
  if (itemIndex === bodyEquip2 && tabIndex === 0) {
    const isFull: Offer['isFull'] = (row, item) => row.maxUpgradeJieji === item.upgradeJieji;
    return { pieces: getCanUpgradeEquip(), can: 'can rise in rank', isFull };
  }
  if (itemIndex === bodyEquip2 && tabIndex === 1) {
    const isFull: Offer['isFull'] = (row, item) => row.maxRefineJieji === item.refineJieji;
    return { pieces: getCanRefineEquip(), can: 'can be tempered', isFull };
  }
  if (itemIndex !== undefined) return { pieces: gearIn([itemIndex]), can: 'can be chosen' };
  if (isChongZhu) return { pieces: getChongZhuEquips(), can: 'can be reforged' };
  return { pieces: isZhuanHua ? getZhuanHuaEquips() : [], can: 'can be transformed' };
}

export const isWorn = ({ currIndexX }: ItemInfo): boolean => currIndexX === bodyEquip1 || currIndexX === bodyEquip2;

/** Container by container, each in the order of its slots. */
const gearIn = (
  containers: readonly number[],
  isRight: (row: Readonly<GearRow>, item: ItemInfo) => boolean = () => true,
): ItemInfo[] =>
  containers
    .flatMap((container) => getItemsByItemType(ItemType.Equip, container))
    .filter((item) => {
      const row = getEquipConfigById(item.tempId);
      return row && isRight(row, item);
    });

/** Only gear of this level rises in rank, and is tempered. */
const RISING = 60;

export const getCanUpgradeEquip = (): ItemInfo[] =>
  gearIn([bodyEquip2, pteEquipBag], ({ upgrade }, { itemLv }) => upgrade > 0 && itemLv === RISING);

export const getCanRefineEquip = (): ItemInfo[] =>
  gearIn([bodyEquip2, pteEquipBag], ({ refine }, { itemLv }) => refine > 0 && itemLv === RISING);

/** Dungeon gear with refined lines that the player can see. */
export const getCanUpgradeEquip1 = (): ItemInfo[] =>
  gearIn(
    [bodyEquip1, pteEquipBag],
    ({ jingZao }, { forgeAttr }) =>
      jingZao > 0 && forgeAttr.some(({ attrName, attrParam }) => getMagicAttrTxt(attrName, attrParam)),
  );

export const getChongZhuEquips = (): ItemInfo[] =>
  gearIn(
    [bodyEquip1, bodyEquip2, pteEquipBag],
    ({ quality }, { refineJieji }) => quality >= QUALITY_TYPE.SHISHI && refineJieji <= 0,
  );

/** Gear below this level is too weak for the abyss. */
const ABYSS = 64;

export const getZhuanHuaEquips = (): ItemInfo[] =>
  gearIn(
    [bodyEquip1, pteEquipBag, bank],
    (row, item) => row.isTransformSy === 1 && item.source !== 1 && levelOf({ row, item }) >= ABYSS,
  );

const isShield = ({ subType }: Readonly<GearRow>): boolean => subType === EquipSubType.SHIELD;

const stageIn = (row: Readonly<GearRow>, item: ItemInfo): number | undefined =>
  stageOf(levelOf({ row, item }), stageTable.all())?.stage;

/** Refined gear of the same kind, quality and stage. Shields only go with shields. */
export function getJiChengEquips(left: ItemInfo): ItemInfo[] {
  const own = getEquipConfigById(left.tempId);
  const stage = own && stageIn(own, left);
  if (stage === undefined) return [];
  return gearIn(
    [pteEquipBag, bodyEquip1],
    (row, item) =>
      row.mainType === own!.mainType &&
      (row.mainType !== EquipMainType.OFF_HAND || isShield(row) === isShield(own!)) &&
      row.quality === own!.quality &&
      stageIn(row, item) === stage &&
      item.uuid !== left.uuid &&
      item.forgeAttr.length > 0,
  );
}
