import { sendRequest } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import { GRADE, type TrainingStep } from './training';

/**
 * Activates the next grade or class. The request doesn't say which one, so that it must not be sent again before the
 * answer.
 */
export function activate(button: Button, { type }: TrainingStep, done?: () => void): void {
  if (type === GRADE) sendRequest(button, MsgId.C2S_581, {}, done);
  else sendRequest(button, MsgId.C2S_582, {}, done);
}
