import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import type { POP_CHECK_CONST } from '../../core/constants/const';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { TimeManager } from '../../core/time/time-manager';
import type { CurrencyKey } from '../../ui/currencies/currencies';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { currentLoot } from './current-loot';
import { bidOf, canChoose, type Loot, type LootChoice, LootType } from './loot';
import { extraCostText, largeBidQuestion, REFUND_TEXT, whyNotWearable } from './loot-texts';
import { privilegeTextFor } from './modes';

/** Amount from which the player has to confirm a bid. */
const LARGE_BID = 1000;
/** Seconds before the question about a large bid, as another one about diamonds may just have closed. */
const QUESTION_DELAY_SECONDS = 0.3;

const confirmOptions = { notSelected: true, currency: true } as const;

/** Question that the player was asked last, and the choice that it is about. */
let openQuestion: { question: string; choice: LootChoice } | undefined;

function confirmChoice(
  choice: LootChoice,
  question: string,
  check: keyof typeof POP_CHECK_CONST,
  purse: CurrencyKey,
  go: () => void,
): void {
  openQuestion = { question, choice };
  PopManager.showPop(question, go, null, { check, purse, ...confirmOptions });
}

/** Closes the question if its piece can't be chosen any more. */
export function withdrawOldQuestion(): void {
  const { loot } = currentLoot;
  if (!openQuestion || (loot && canChoose(loot, openQuestion.choice.group, openQuestion.choice.row))) return;
  PopManager.withdrawQuestion(openQuestion.question);
  openQuestion = undefined;
}

/** Returns the diamonds that a choice costs. A piece for which the player has already paid costs nothing more. */
function diamondCostOf({ groups, mode }: Loot, { group, row }: LootChoice): number {
  const { pieces, accepted } = groups[group]!;
  return accepted === row || privilegeTextFor(mode, row) ? 0 : pieces[row]!.needNum;
}

/** Sends the player's choice. Diamonds and high bids have to be confirmed first. */
export function choosePiece(choice: LootChoice): void {
  const { loot } = currentLoot;
  if (!loot) return;
  const group = loot.groups[choice.group]!;
  const warning = whyNotWearable(group.pieces[choice.row]!);
  const ask = (check: keyof typeof POP_CHECK_CONST, question: string, purse: CurrencyKey, go: () => void) =>
    confirmChoice(choice, warning ? `${question}\n${warning}` : question, check, purse, go);
  const send = () => currentLoot.sendChoice(choice);
  const isBid = loot.mode === 'shared' && loot.type !== LootType.ROLL;
  const paidWith = loot.type === LootType.DIAMONDS ? 'gold' : 'money';
  const sum = bidOf(group, GlobalData.selfId).own + choice.num;
  const go =
    isBid && choice.num >= LARGE_BID
      ? () =>
          void TimeManager.doOnce(
            () => ask('FUBRN_UPMONEY', largeBidQuestion(loot.type, sum), paidWith, send),
            QUESTION_DELAY_SECONDS,
          )
      : send;
  const cost = diamondCostOf(loot, choice);
  if (!cost) go();
  else if (!GameUtils.checkMoneyEnough(COST_MONEY_TYPE.GOLD, cost))
    MsgManager.showText('Insufficient Diamonds', COLOR_CONST.WHITE);
  else ask('FUBRN_REWARD', extraCostText(loot, cost) + (loot.mode === 'shared' ? REFUND_TEXT : ''), 'gold', go);
}
