import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { escapeRich } from '../../engine/rich-text/parse';
import { textColor } from '../../ui/kit/theme';
import { bidOf, canChoose, isOver, type Loot, LootType, type Piece } from './loot';
import { hasPrivilege, privilegeFor } from './modes';
import { addedTo, extraCost, notFor, REFUND } from './sentences';

/** How a piece can be had. */
export type Ways = 'roll' | 'gold' | 'diamonds' | 'select' | 'privilege';

export interface RowState {
  piece: Piece;
  ways: Ways;
  canChoose: boolean;
  /** The player can wear it, and pay for it. */
  isUseful: boolean;
  isChosen: boolean;
  /** Somebody else has it, or nobody. */
  isLost: boolean;
  /** Below its name: what it costs, or who has it. */
  note: string;
  hint: string;
  /** What the player has bid so far. */
  own: number;
  /** With less than that a bid isn't the highest. */
  missing: number;
}

const sharedWays: Readonly<Record<number, Ways>> = {
  [LootType.ROLL]: 'roll',
  [LootType.GOLD]: 'gold',
  [LootType.DIAMONDS]: 'diamonds',
};

const green = (text: string) => HtmlUtils.addColor(text, COLOR_CONST.GREEN);

/** What a row shows of its piece. */
export function describeRow(loot: Loot, index: number, row: number): RowState {
  const group = loot.groups[index]!;
  const piece = group.pieces[row]!;
  const isShared = loot.mode === 'shared';
  const privilege = privilegeFor(loot.mode, row);
  const isOwn = (group.asked?.row ?? group.accepted) === row;
  const { own, missing } = bidOf(group, GlobalData.selfId);
  const way = isShared ? sharedWays[loot.type]! : 'select';
  const state = {
    piece,
    ways: privilege && !hasPrivilege() ? ('privilege' as const) : way,
    canChoose: canChoose(loot, index, row),
    isUseful:
      !notFor(piece) && (isOwn || !!privilege || GameUtils.checkMoneyEnough(COST_MONEY_TYPE.GOLD, piece.needNum)),
    own,
    missing,
  };
  if (isOver(loot, group)) {
    const winner = loot.members.find(({ id }) => id === piece.winner?.value);
    const isTaken = !!winner || (!isShared && isOwn);
    const note = winner && isShared ? green(escapeRich(GameUtils.getRealName(winner.name))) : '';
    return { ...state, isChosen: isTaken, isLost: !isTaken, note, hint: '' };
  }
  // Whoever bids pays for any of them.
  const free = isShared && loot.type !== LootType.ROLL ? 'Default' : 'Default · free';
  const kind = HtmlUtils.addColor(piece.type === 0 ? free : 'Optional', textColor.vellum.muted);
  const cost = !privilege && piece.needNum ? extraCost(loot, piece.needNum) : '';
  const note = privilege ? green(privilege) : cost || kind;
  const isBid = isOwn && isShared && loot.type !== LootType.ROLL && own > 0;
  const hint = isBid ? addedTo(own) : notFor(piece) || (cost && isShared ? REFUND : '');
  return { ...state, isChosen: isOwn, isLost: false, note, hint };
}
