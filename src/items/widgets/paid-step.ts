import { offerMoreCurrency } from '../../ui/currencies/sources';
import type { Cost } from '../../ui/kit/cost';
import { StepFoot } from '../../ui/kit/step-foot';
import { MsgManager } from '../../ui/messages/msg-manager';
import { missingOrGoalText, type Price } from './prices';

/**
 * Button for a step that costs items and money. A tap by a player who can't take the step says why, or offers what is
 * missing.
 */
export class PaidStep extends StepFoot {
  override onShort = (cost: Cost): void => offerMoreCurrency((cost as Price).id, cost.need);
  override onRefuse = (why: string): void => MsgManager.showText(why);

  override set step(step: StepFoot['step']) {
    super.step = { ...step, goal: missingOrGoalText(step.goal, (step.costs ?? []) as readonly Price[]) };
  }
}
