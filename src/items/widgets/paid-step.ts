import { offerMore } from '../../ui/currencies/sources';
import type { Cost } from '../../ui/kit/cost';
import { StepFoot } from '../../ui/kit/step-foot';
import { MsgManager } from '../../ui/messages/msg-manager';
import { goalFor, type Price } from './prices';

/** A step that is paid with items and money. Who can't take it is told why, or led to more of what is short. */
export class PaidStep extends StepFoot {
  override onShort = (cost: Cost): void => offerMore((cost as Price).id, cost.need);
  override onRefuse = (why: string): void => MsgManager.showText(why);

  override set step(step: StepFoot['step']) {
    super.step = { ...step, goal: goalFor(step.goal, (step.costs ?? []) as readonly Price[]) };
  }
}
