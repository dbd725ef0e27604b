import { players } from './player.ts';

/** Make what somebody may soon look for, one at a time, and tell whether there was anything left to make. */
export const makers: (() => boolean)[] = [];

/** Milliseconds: whoever asks for something meanwhile hardly waits. */
const PAUSE = 25;

/** As soon as somebody plays, the first of them begins. */
export function makeAhead(): void {
  const work = setInterval(() => {
    if (players.size && !makers.some((makeNext) => makeNext())) clearInterval(work);
  }, PAUSE).unref();
}
