import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { escapeRich } from '../../engine/rich-text/parse';
import { textColor } from '../../ui/kit/theme';
import { bidOf, canChoose, isGroupOver, type Loot, type LootPiece, LootType } from './loot';
import { extraCostText, ownBidText, REFUND_TEXT, whyNotWearable } from './loot-texts';
import { hasPrivilege, privilegeTextFor } from './modes';

/** How the player can get a piece. */
export type ChoiceKind = 'roll' | 'gold' | 'diamonds' | 'select' | 'privilege';

export interface LootRowState {
  piece: LootPiece;
  ways: ChoiceKind;
  canChoose: boolean;
  /** Whether the player can wear the piece and pay for it. */
  isUseful: boolean;
  isChosen: boolean;
  /** Whether the group is over and nobody in it has won this piece. */
  isLost: boolean;
  /** Text below the name: what the piece costs, or who has won it. */
  note: string;
  hint: string;
  /** Player's bid so far. */
  own: number;
  /** Difference between the player's bid and the highest one. */
  missing: number;
}

const sharedChoiceKinds: Readonly<Record<number, ChoiceKind>> = {
  [LootType.ROLL]: 'roll',
  [LootType.GOLD]: 'gold',
  [LootType.DIAMONDS]: 'diamonds',
};

const greenText = (text: string) => HtmlUtils.addColor(text, COLOR_CONST.GREEN);

/** Returns what the row of a piece shows. */
export function describeLootRow(loot: Loot, index: number, row: number): LootRowState {
  const group = loot.groups[index]!;
  const piece = group.pieces[row]!;
  const isShared = loot.mode === 'shared';
  const privilege = privilegeTextFor(loot.mode, row);
  const isOwn = (group.asked?.row ?? group.accepted) === row;
  const { own, missing } = bidOf(group, GlobalData.selfId);
  const way = isShared ? sharedChoiceKinds[loot.type]! : 'select';
  const state = {
    piece,
    ways: privilege && !hasPrivilege() ? ('privilege' as const) : way,
    canChoose: canChoose(loot, index, row),
    isUseful:
      !whyNotWearable(piece) &&
      (isOwn || !!privilege || GameUtils.checkMoneyEnough(COST_MONEY_TYPE.GOLD, piece.needNum)),
    own,
    missing,
  };
  if (isGroupOver(loot, group)) {
    const winner = loot.members.find(({ id }) => id === piece.winner?.value);
    const isTaken = !!winner || (!isShared && isOwn);
    const note = winner && isShared ? greenText(escapeRich(GameUtils.getRealName(winner.name))) : '';
    return { ...state, isChosen: isTaken, isLost: !isTaken, note, hint: '' };
  }
  // The default piece isn't free if members bid for it.
  const free = isShared && loot.type !== LootType.ROLL ? 'Default' : 'Default · free';
  const kind = HtmlUtils.addColor(piece.type === 0 ? free : 'Optional', textColor.vellum.muted);
  const cost = !privilege && piece.needNum ? extraCostText(loot, piece.needNum) : '';
  const note = privilege ? greenText(privilege) : cost || kind;
  const isBid = isOwn && isShared && loot.type !== LootType.ROLL && own > 0;
  const hint = isBid ? ownBidText(own) : whyNotWearable(piece) || (cost && isShared ? REFUND_TEXT : '');
  return { ...state, isChosen: isOwn, isLost: false, note, hint };
}
