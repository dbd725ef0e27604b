import { ItemIndex, ItemType, QUALITY_TYPE } from '../../../core/constants/codes';
import { getMagicAttrTxt } from '../../model/attribute-texts';
import { getItemsByItemType, pieceOf } from '../../model/owned-items';
import { type ItemInfo, levelOf, type OwnPiece } from '../../model/piece';
import { stageTable } from '../../model/rows';
import { canExchange, canRankUp, canTemper, canTransform } from '../rules';

const { pteEquipBag, bodyEquip1, bodyEquip2, bank } = ItemIndex;

/**
 * Options of the list from which the player chooses a piece. The first option that `candidatesFor` finds decides what is
 * offered.
 */
export interface PiecePickRequest {
  /** Piece that the forge page has now. */
  itemInfo?: ItemInfo;
  /** Second piece of an exchange that was chosen before. */
  selItemInfo?: ItemInfo;
  /** Offers pieces that can exchange their refined attributes with `itemInfo`. */
  isJiCheng?: boolean;
  /** Offers the gear of a container. For the worn sets also the gear in the bag that can be forged. */
  itemIndex?: number;
  /** For adventure gear: 0 offers pieces for Rank Up, 1 for Temper. */
  tabIndex?: number;
  isChongZhu?: boolean;
  isZhuanHua?: boolean;
  callback: (piece: ItemInfo) => void;
}

/** Pieces of gear that the player can choose, and a text about them such as "can be refined". */
export interface PieceCandidates {
  pieces: readonly ItemInfo[];
  can: string;
  /** Description of suitable pieces, shown if the player has none. */
  wants?: string;
  /** Whether the piece has reached the last step. */
  isFull?: (piece: OwnPiece) => boolean;
}

export function candidatesFor(request: PiecePickRequest): PieceCandidates {
  const { itemInfo, itemIndex, tabIndex, isJiCheng, isChongZhu, isZhuanHua } = request;
  if (isJiCheng) {
    const wants = 'Needs refined Gear for the same slot, of the same quality and a similar level';
    const own = itemInfo && pieceOf(itemInfo);
    // Both pieces often have the same name.
    const can = own ? `can swap stats with ${own.row.name} (Lv ${levelOf(own)})` : '';
    return { pieces: itemInfo ? getJiChengEquips(itemInfo) : [], can, wants };
  }
  if (itemIndex === bodyEquip1) return { pieces: getCanUpgradeEquip1(), can: 'can be refined' };
  if (itemIndex === bodyEquip2 && tabIndex === 0) {
    const isFull: PieceCandidates['isFull'] = ({ row, item }) => row.maxUpgradeJieji === item.upgradeJieji;
    return { pieces: getCanUpgradeEquip(), can: 'can rank up', isFull };
  }
  if (itemIndex === bodyEquip2 && tabIndex === 1) {
    const isFull: PieceCandidates['isFull'] = ({ row, item }) => row.maxRefineJieji === item.refineJieji;
    return { pieces: getCanRefineEquip(), can: 'can be tempered', isFull };
  }
  if (itemIndex !== undefined) return { pieces: gearInContainers([itemIndex]), can: 'can be chosen' };
  if (isChongZhu) return { pieces: getChongZhuEquips(), can: 'can be reforged' };
  return { pieces: isZhuanHua ? getZhuanHuaEquips() : [], can: 'can be transformed' };
}

export const isItemWorn = ({ currIndexX }: ItemInfo): boolean => currIndexX === bodyEquip1 || currIndexX === bodyEquip2;

/** Gear of the containers that `isRight` accepts, in the order of the slots. */
const gearInContainers = (
  containers: readonly number[],
  isRight: (piece: OwnPiece) => boolean = () => true,
): ItemInfo[] =>
  containers
    .flatMap((container) => getItemsByItemType(ItemType.Equip, container))
    .filter((item) => {
      const piece = pieceOf(item);
      return piece && isRight(piece);
    });

export const getCanUpgradeEquip = (): ItemInfo[] => gearInContainers([bodyEquip2, pteEquipBag], canRankUp);
export const getCanRefineEquip = (): ItemInfo[] => gearInContainers([bodyEquip2, pteEquipBag], canTemper);

/** Dungeon gear with refined attributes that the player's class can see. */
export const getCanUpgradeEquip1 = (): ItemInfo[] =>
  gearInContainers(
    [bodyEquip1, pteEquipBag],
    ({ row, item }) =>
      row.jingZao === 1 && item.forgeAttr.some(({ attrName, attrParam }) => getMagicAttrTxt(attrName, attrParam)),
  );

/** Gear that can be reforged. */
export const getChongZhuEquips = (): ItemInfo[] =>
  gearInContainers(
    [bodyEquip1, bodyEquip2, pteEquipBag],
    ({ row, item }) => row.quality >= QUALITY_TYPE.SHISHI && item.refineJieji <= 0,
  );

/** Gear that can be transformed into abyss gear. */
export const getZhuanHuaEquips = (): ItemInfo[] => gearInContainers([bodyEquip1, pteEquipBag, bank], canTransform);

/** Refined gear that can exchange its attributes with `left`. */
export function getJiChengEquips(left: ItemInfo): ItemInfo[] {
  const own = pieceOf(left);
  if (!own) return [];
  return gearInContainers(
    [pteEquipBag, bodyEquip1],
    (piece) =>
      piece.item.uuid !== left.uuid && piece.item.forgeAttr.length > 0 && canExchange(own, piece, stageTable.all()),
  );
}
