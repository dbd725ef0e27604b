import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { COLOR_CONST, QUALITY_COLOR } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { escapeRich } from '../../engine/rich-text/parse';
import { canWear } from '../../items/model/better';
import { getItemRichName } from '../../items/model/item-rows';
import { pieceOf } from '../../items/model/owned-items';
import { fitsVocation } from '../../items/model/wearing';
import { isFinalResult, type Loot, type LootLogEntry, type LootPiece, type LootResult, LootType } from './loot';

const greenText = (text: string | number) => HtmlUtils.addColor(text, COLOR_CONST.GREEN);
const redText = (text: string) => HtmlUtils.addColor(text, COLOR_CONST.RED);
const playerNameText = (name: string) =>
  HtmlUtils.addColor(`【${escapeRich(GameUtils.getRealName(name))}】`, COLOR_CONST.GOLD);
const currencyPicture = (money: number) => HtmlUtils.addImg(GameUtils.getMoneyImg(money));

/** Returns the currency of bids and of optional pieces. */
export const currencyOf = (type: number) => (type === LootType.DIAMONDS ? COST_MONEY_TYPE.GOLD : COST_MONEY_TYPE.MONEY);
const currencyIconOf = (type: number) => currencyPicture(currencyOf(type));

export const CHOOSE_TEXT =
  'Select items within \u200B\u200B{0}\u200B\u200B—your choice \u200B\u200Bcannot be changed\u200B\u200B afterward!';

/**
 * Returns the text with the diamonds that a piece costs. Where players choose without competing, the words are in
 * another order.
 */
export const extraCostText = ({ mode }: Pick<Loot, 'mode'>, count: number): string =>
  greenText(`${mode === 'shared' ? 'Extra cost' : 'Cost extra'} ${count}${currencyPicture(COST_MONEY_TYPE.GOLD)}`);
export const REFUND_TEXT = '(Refund when lose the bid)';
export const ownBidText = (bid: number): string => `Your bid so far: ${MyUtils.formatNum2(bid)}`;
/** Returns why the player can't wear a piece, and could only sell it. Empty if the player can wear it. */
export function whyNotWearable({ item }: LootPiece): string {
  const piece = item && pieceOf(item);
  if (!piece || canWear(piece)) return '';
  return redText(fitsVocation(piece, GlobalData.playerData.vocation) ? 'Your level is too low' : 'Not for your class');
}
export const largeBidQuestion = (type: number, sum: number): string =>
  `Your bid：${currencyIconOf(type)}${sum}. Are you sure？`;

/** Returns the rule by which members win a piece or, where nobody competes, how many the player can choose. */
export function lootRuleText({ mode, type }: Loot): string {
  if (mode !== 'shared') return 'Choose one item from each loot, or you get the default one';
  return type === LootType.ROLL ? 'Highest roller wins' : 'Highest Bidder wins. Only one item can be won.';
}

const rollKindText = (isGreed: boolean) => (isGreed ? 'greed' : 'need');

/**
 * Returns a line of the log. Where players choose without competing it names the piece, as the log lists all groups.
 */
export function logLine({ type, mode }: Loot, { playerName, itemId, bidNum, getType }: LootLogEntry): string {
  const who = playerNameText(playerName);
  const isRoll = type === LootType.ROLL;
  const sum = isRoll ? greenText(bidNum) : greenText(`${bidNum}${currencyIconOf(type)}`);
  if (mode === 'shared') return isRoll ? `${who} rolled ${rollKindText(getType !== 0)}：${sum}` : `${who} bid: ${sum}`;
  const what = getItemRichName(itemId);
  return isRoll ? `${who} rolled for ${what} ${rollKindText(getType !== 0)}：${sum}` : `${who} Bid ${what} for: ${sum}`;
}

/** Returns who has won, or will win if nobody bids more. "{0}" stands for the time until then. */
export function resultLine(loot: Loot, result: LootResult): string {
  const { type, mode } = loot;
  const { playerName, itemName, quality, bidNum, index } = result;
  const isShared = mode === 'shared';
  const who = playerNameText(playerName);
  const what = HtmlUtils.addColor(itemName, QUALITY_COLOR[quality] ?? COLOR_CONST.WHITE);
  if (type === LootType.ROLL) {
    const number = greenText(bidNum);
    if (isShared) return `${who} rolled the highest ${rollKindText(index !== 0)}：${number}, and get ${what}`;
    return `${who} with highest Pts：${number}, obtain ${what}`;
  }
  const sum = `${bidNum}${currencyIconOf(type)}`;
  const highest = isShared ? `${who} Bid the highest: ${sum}` : `${who} placed ${what} the highest bid：${sum}`;
  if (!isFinalResult(loot, result)) return `${highest}, {0} ${isShared ? 'to end bidding.' : 'bidding ends.'}`;
  if (!bidNum) return `No bids received. System will auto-assign，${who} obtain ${what}`;
  const isGold = type === LootType.GOLD;
  if (isShared) return `${highest}, ${isGold ? 'Golds' : 'Diamond'} split to the rest players`;
  return `${highest}, other teammates divides ${isGold ? 'golds' : 'diamonds'}!`;
}
