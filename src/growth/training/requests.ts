import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import { GRADE, type Step } from './training';

/** It only asks for the next one, whichever that is: so nothing is asked again before the answer. */
export function activate(button: Button, { type }: Step, done?: () => void): void {
  if (type === GRADE) ask(button, MsgId.C2S_581, {}, done);
  else ask(button, MsgId.C2S_582, {}, done);
}
