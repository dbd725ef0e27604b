import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { Gatherable } from '../world/beings/gatherable.ts';
import { type PlayedCharacter, playedCharacters } from '../world/played-characters.ts';

const GONE = addReason(10150, 'Somebody else was faster.');
const TOO_FAR = addReason(10151, 'It is out of your reach.');
const NOT_DONE = addReason(10152, 'You have let go of it too early.');

/** Milliseconds by which gathering may end early, as the clocks of client and server differ. */
const CLOCK_TOLERANCE_MS = 200;

/** Thing that each player is gathering, and the time at which gathering ends. */
const gatheringByPlayer = new WeakMap<PlayedCharacter, { thing: Gatherable; end: number }>();

on(MsgId.C2S_541, (player, { str }) => {
  const { self, thing } = requireGatherable(player, str);
  const answer = thing.startGathering(self.role);
  gatheringByPlayer.set(self, { thing, end: Date.now() + thing.gatherMs });
  return answer;
});

on(MsgId.C2S_542, (player, { str }) => {
  const { self, thing } = requireGatherable(player, str);
  const work = gatheringByPlayer.get(self);
  const isDone = work?.thing === thing && Date.now() >= work.end - CLOCK_TOLERANCE_MS;
  if (isDone) thing.finishGathering(self.role);
  gatheringByPlayer.delete(self);
  if (!isDone) refuse(NOT_DONE);
  return { str };
});

on(MsgId.C2S_543, ({ role }, { str }) => {
  const self = playedCharacters.get(role);
  if (self) {
    gatheringByPlayer.get(self)?.thing.cancelGathering(role);
    gatheringByPlayer.delete(self);
  }
  return { str };
});

/** Returns the thing that a player wants to gather, or throws a refusal if the thing is gone or too far away. */
function requireGatherable({ role }: Player, id: string): { self: PlayedCharacter; thing: Gatherable } {
  const now = Date.now();
  const self = playedCharacters.get(role);
  const thing = self?.syncWithPlayer(now) ? self.region.find(id) : undefined;
  if (!self || !(thing instanceof Gatherable) || thing.isHidden(now, self)) refuse(GONE);
  const [from, to] = [self.cellAt(now), thing.cellAt(now)];
  if (Math.max(Math.abs(to.x - from.x), Math.abs(to.y - from.y)) > thing.maxDistance) refuse(TOO_FAR);
  return { self, thing };
}
