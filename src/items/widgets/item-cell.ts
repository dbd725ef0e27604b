/*
 * Turns an item and its display options into the content of a cell, and opens the item's tooltip
 * on a tap. `init` stores both and hands them to `cellContentOf`, which looks up the item's row
 * and adds the marks that only gear has. That function is exported and needs no cell, so other
 * views can draw the same content. The stored item and options are read again when a tap asks for
 * the tooltip.
 */
import { ItemIndex } from '../../core/constants/codes';
import { VocationCommonImg } from '../../core/constants/vocations';
import { GlobalData } from '../../core/record/global-data';
import type { Node } from '../../engine/node';
import type { IconName } from '../../ui/kit/icon-names';
import { ItemCell as Cell, type CellContent } from '../../ui/kit/item-cell';
import type { QualityId } from '../../ui/kit/theme';
import type { ItemOptions } from '../../ui/services';
import { TipsBtnType, TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { canWear } from '../model/better';
import { isBetterNow } from '../model/compare-with-worn';
import { getCfgById, itemPicture } from '../model/item-rows';
import { pieceOf } from '../model/owned-items';
import { fullLevelOf, type KnownItem, type Piece } from '../model/piece';
import { itemServices } from '../services';

const { bodyEquip1, bodyEquip2 } = ItemIndex;

/** Icons of the two worn sets. */
const setIcons: Readonly<Record<number, IconName>> = { [bodyEquip1]: 'trials', [bodyEquip2]: 'adventure' };

/** Cell for an item, in bags, shops and rewards. */
export class ItemCell extends Cell {
  private item?: KnownItem | null;
  private options: ItemOptions = {};
  /**
   * Survives `init`, so a cell that is reused for another item keeps its handler.
   */
  private onTouch?: () => void;

  constructor(node?: Node) {
    super(node);
    // The handler is looked up at the tap, so it may be registered after the cell is built.
    // `showTip` is called without its object here, which works because it is an arrow function.
    this.onTap = () => (this.onTouch ?? this.showTip)();
  }

  /** Shows an item. Without one the cell is empty. */
  init(item?: KnownItem | null, options: ItemOptions = {}): void {
    this.item = item;
    this.options = options;
    this.content = item ? cellContentOf(item, options) : null;
  }

  /** Sets what a tap does instead of opening the item's tooltip. */
  registerHandler(onTouch: () => void): void {
    this.onTouch = onTouch;
  }

  readonly showTip = (): void => {
    const { item, options } = this;
    // Only an explicit `false` turns the tooltip off. A missing `isAuto` leaves it on.
    if (!item || options.isAuto === false) return;
    const showBtnsType = options.btnsType ?? TipsBtnType.No;
    TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType, tipsData: item, target: this.node });
  };
}

export function cellContentOf(item: KnownItem, options: ItemOptions): CellContent | null {
  const { tempId } = item;
  const row = getCfgById(tempId);
  // An id without a row gives an empty cell instead of an error.
  if (!row) return null;
  const piece = pieceOf(item);
  const { showCount = true } = options;
  // A piece of gear shows its count only above 1. Other items show any count except 1, so a 0
  // stays visible. The gear marks are spread last, and for other items that spread adds nothing.
  return {
    quality: qualityOf(row.quality),
    picture: itemPicture(tempId),
    count: showCount && (piece ? (item.count ?? 0) > 1 : item.count !== 1) ? item.count : undefined,
    isNew: options.showPoint,
    locked: options.showLock && item.isLock === 1,
    isHighest: options.isHighest,
    isFromAbyss: item.source === 1,
    sign: options.isShowFuwenJob ? VocationCommonImg[itemServices.runeVocation(tempId)] : undefined,
    ...(piece && gearMarks(piece, options)),
  };
}

/** Converts the quality from a table, which counts from 0. */
export const qualityOf = (quality: number): QualityId => Math.min(Math.max(quality + 1, 1), 6) as QualityId;

/**
 * Each mark is worked out only if its option is set, which spares the comparison with worn gear in
 * cells that don't show it.
 */
function gearMarks(piece: Piece, options: ItemOptions): Partial<CellContent> {
  const { showBetter, showNotWear, isShowLv } = options;
  return {
    better: showBetter && isBetterNow(piece.item!),
    barred: showNotWear && !canWear(piece),
    level: isShowLv ? fullLevelOf(piece) : undefined,
    badge: badgeOf(piece, options),
  };
}

/** Icon in the corner of a cell. There is space for only one. */
function badgeOf({ row, item }: Piece, options: ItemOptions): IconName | undefined {
  // The order of the checks is the priority: a look that can be unlocked, then a look that is
  // applied, then the set.
  if (options.isShowCanUnlockHuan && itemServices.canUnlockLook(row.tempId)) return 'looks';
  if (options.isShowHuanHua && item?.huanHEquipId) return 'looks';
  // The set's icon appears only on gear of the set that isn't in use. A `pType` outside the two
  // worn sets has no icon.
  return options.showSet && row.pType !== GlobalData.playerData.usingEquipIndex ? setIcons[row.pType] : undefined;
}
