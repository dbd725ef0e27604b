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
import { bidOf, type Choice, canChoose, type Loot, LootType } from './loot';
import { privilegeFor } from './modes';
import { extraCost, largeBid, notFor, REFUND } from './sentences';

/** Sums from which on a bid is asked for again, and the seconds between two questions. */
const LARGE = 1000;
const PAUSE = 0.3;

const silent = { notSelected: true, currency: true } as const;

/** What the player was asked last, and for which piece. */
let asked: { question: string; choice: Choice } | undefined;

function askFirst(
  choice: Choice,
  question: string,
  check: keyof typeof POP_CHECK_CONST,
  purse: CurrencyKey,
  go: () => void,
): void {
  asked = { question, choice };
  PopManager.showPop(question, go, null, { check, purse, ...silent });
}

/** Once a piece is given away nobody needs to answer any more. */
export function takeBackLate(): void {
  const { loot } = currentLoot;
  if (!asked || (loot && canChoose(loot, asked.choice.group, asked.choice.row))) return;
  PopManager.takeBack(asked.question);
  asked = undefined;
}

/** What he has paid for a piece already is held back for him: a higher bid costs no more than itself. */
function costOf({ groups, mode }: Loot, { group, row }: Choice): number {
  const { pieces, accepted } = groups[group]!;
  return accepted === row || privilegeFor(mode, row) ? 0 : pieces[row]!.needNum;
}

/** The diamonds are asked before anything is thrown or bid. */
export function choose(choice: Choice): void {
  const { loot } = currentLoot;
  if (!loot) return;
  const group = loot.groups[choice.group]!;
  const warning = notFor(group.pieces[choice.row]!);
  const ask = (check: keyof typeof POP_CHECK_CONST, question: string, purse: CurrencyKey, go: () => void) =>
    askFirst(choice, warning ? `${question}\n${warning}` : question, check, purse, go);
  const send = () => currentLoot.choose(choice);
  const isBid = loot.mode === 'shared' && loot.type !== LootType.ROLL;
  const paidWith = loot.type === LootType.DIAMONDS ? 'gold' : 'money';
  const sum = bidOf(group, GlobalData.selfId).own + choice.num;
  const go =
    isBid && choice.num >= LARGE
      ? () => void TimeManager.doOnce(() => ask('FUBRN_UPMONEY', largeBid(loot.type, sum), paidWith, send), PAUSE)
      : send;
  const cost = costOf(loot, choice);
  if (!cost) go();
  else if (!GameUtils.checkMoneyEnough(COST_MONEY_TYPE.GOLD, cost))
    MsgManager.showText('Insufficient Diamonds', COLOR_CONST.WHITE);
  else ask('FUBRN_REWARD', extraCost(loot, cost) + (loot.mode === 'shared' ? REFUND : ''), 'gold', go);
}
