import { ItemIndex, ItemType, QUALITY_TYPE } from '../../../core/constants/codes';
import { getMagicAttrTxt } from '../../model/attribute-texts';
import { getItemsByItemType, pieceOf } from '../../model/holdings';
import type { ItemInfo, OwnPiece } from '../../model/piece';
import { stageTable } from '../../model/rows';
import { areAlike, canRankUp, canTemper, canTransform } from '../rules';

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
  /** What would fit, for whoever has nothing of it. */
  wants?: string;
  /** Nothing more can be done with it here. */
  isFull?: (piece: OwnPiece) => boolean;
}

export function offerFor(request: PickRequest): Offer {
  const { itemInfo, itemIndex, tabIndex, isJiCheng, isChongZhu, isZhuanHua } = request;
  if (isJiCheng) {
    const wants = 'Needs refined Gear for the same slot, of the same quality and a similar level';
    return { pieces: itemInfo ? getJiChengEquips(itemInfo) : [], can: 'can swap stats with it', wants };
  }
  if (itemIndex === bodyEquip1) return { pieces: getCanUpgradeEquip1(), can: 'can be refined' };
  if (itemIndex === bodyEquip2 && tabIndex === 0) {
    const isFull: Offer['isFull'] = ({ row, item }) => row.maxUpgradeJieji === item.upgradeJieji;
    return { pieces: getCanUpgradeEquip(), can: 'can rank up', isFull };
  }
  if (itemIndex === bodyEquip2 && tabIndex === 1) {
    const isFull: Offer['isFull'] = ({ row, item }) => row.maxRefineJieji === item.refineJieji;
    return { pieces: getCanRefineEquip(), can: 'can be tempered', isFull };
  }
  if (itemIndex !== undefined) return { pieces: gearIn([itemIndex]), can: 'can be chosen' };
  if (isChongZhu) return { pieces: getChongZhuEquips(), can: 'can be reforged' };
  return { pieces: isZhuanHua ? getZhuanHuaEquips() : [], can: 'can be transformed' };
}

export const isWorn = ({ currIndexX }: ItemInfo): boolean => currIndexX === bodyEquip1 || currIndexX === bodyEquip2;

/** Container by container, each in the order of its slots. */
const gearIn = (containers: readonly number[], isRight: (piece: OwnPiece) => boolean = () => true): ItemInfo[] =>
  containers
    .flatMap((container) => getItemsByItemType(ItemType.Equip, container))
    .filter((item) => {
      const piece = pieceOf(item);
      return piece && isRight(piece);
    });

export const getCanUpgradeEquip = (): ItemInfo[] => gearIn([bodyEquip2, pteEquipBag], canRankUp);
export const getCanRefineEquip = (): ItemInfo[] => gearIn([bodyEquip2, pteEquipBag], canTemper);

/** Dungeon gear with refined lines that the player can see. */
export const getCanUpgradeEquip1 = (): ItemInfo[] =>
  gearIn(
    [bodyEquip1, pteEquipBag],
    ({ row, item }) =>
      row.jingZao === 1 && item.forgeAttr.some(({ attrName, attrParam }) => getMagicAttrTxt(attrName, attrParam)),
  );

export const getChongZhuEquips = (): ItemInfo[] =>
  gearIn(
    [bodyEquip1, bodyEquip2, pteEquipBag],
    ({ row, item }) => row.quality >= QUALITY_TYPE.SHISHI && item.refineJieji <= 0,
  );

export const getZhuanHuaEquips = (): ItemInfo[] => gearIn([bodyEquip1, pteEquipBag, bank], canTransform);

/** Refined gear that is like it. Shields only go with shields. */
export function getJiChengEquips(left: ItemInfo): ItemInfo[] {
  const own = pieceOf(left);
  if (!own) return [];
  return gearIn(
    [pteEquipBag, bodyEquip1],
    (piece) =>
      piece.item.uuid !== left.uuid && piece.item.forgeAttr.length > 0 && areAlike(own, piece, stageTable.all()),
  );
}
