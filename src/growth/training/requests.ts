import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { GRADE_STEP, type TrainingStep } from './training';

/**
 * Activates the next grade or class. The request doesn't say which one, so that it must not be sent again before the
 * answer.
 */
export function activateStep(button: Button, { type }: TrainingStep, done?: () => void): void {
  if (type === GRADE_STEP) sendRequest(button, MsgId.C2S_581, {}, done);
  else sendRequest(button, MsgId.C2S_582, {}, done);
}
