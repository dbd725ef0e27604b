import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { TimeManager } from '../../core/time/time-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { currentLoot } from './current-loot';
import { type Choice, type Loot, LootType } from './loot';
import { privilegeFor } from './modes';
import { extraCost, largeBid, REFUND } from './sentences';

/** Sums from which on a bid is asked for again, and the seconds between two questions. */
const LARGE = 1000;
const PAUSE = 0.3;

const silent = { notSelected: true, currency: true } as const;

/** What he has paid for a piece already is held back for him: a higher bid costs no more than itself. */
function costOf({ groups, mode }: Loot, { group, row }: Choice): number {
  const { pieces, accepted } = groups[group]!;
  return accepted === row || privilegeFor(mode, row) ? 0 : pieces[row]!.needNum;
}

/** The diamonds are asked before anything is thrown or bid. */
export function choose(choice: Choice): void {
  const { loot } = currentLoot;
  if (!loot) return;
  const send = () => currentLoot.choose(choice);
  const isBid = loot.mode === 'shared' && loot.type !== LootType.ROLL;
  const go =
    isBid && choice.num >= LARGE ? () => void TimeManager.doOnce(() => askSum(loot, choice, send), PAUSE) : send;
  const cost = costOf(loot, choice);
  if (!cost) go();
  else if (!GameUtils.checkMoneyEnough(COST_MONEY_TYPE.GOLD, cost))
    MsgManager.showText('Insufficient Diamonds', COLOR_CONST.WHITE);
  else {
    const question = extraCost(loot, cost) + (loot.mode === 'shared' ? REFUND : '');
    PopManager.showPop(question, go, null, { check: 'FUBRN_REWARD', ...silent });
  }
}

const askSum = ({ type }: Loot, { num }: Choice, send: () => void) =>
  PopManager.showPop(largeBid(type, num), send, null, { check: 'FUBRN_UPMONEY', ...silent });
