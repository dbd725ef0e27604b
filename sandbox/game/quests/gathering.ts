import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { Gatherable } from '../world/beings/gatherable.ts';
import { type Visitor, visitors } from '../world/visitors.ts';

const GONE = addReason(10150, 'Somebody else was faster.');
const TOO_FAR = addReason(10151, 'It is out of your reach.');
const NOT_DONE = addReason(10152, 'You have let go of it too early.');

/** Milliseconds: clocks don't agree on everything. */
const EARLY = 200;

/** What somebody is gathering, and when he has it. */
const works = new WeakMap<Visitor, { thing: Gatherable; end: number }>();

on(MsgId.C2S_541, (player, { str }) => {
  const { self, thing } = find(player, str);
  const answer = thing.begin(self.role);
  works.set(self, { thing, end: Date.now() + thing.work });
  return answer;
});

on(MsgId.C2S_542, (player, { str }) => {
  const { self, thing } = find(player, str);
  const work = works.get(self);
  const isDone = work?.thing === thing && Date.now() >= work.end - EARLY;
  if (isDone) thing.gather(self.role);
  works.delete(self);
  if (!isDone) refuse(NOT_DONE);
  return { str };
});

on(MsgId.C2S_543, ({ role }, { str }) => {
  const self = visitors.get(role);
  if (self) {
    works.get(self)?.thing.cancelGathering(role);
    works.delete(self);
  }
  return { str };
});

/** What he reaches for, as long as it is there. */
function find({ role }: Player, id: string): { self: Visitor; thing: Gatherable } {
  const now = Date.now();
  const self = visitors.get(role);
  const thing = self?.attend(now) ? self.region.find(id) : undefined;
  if (!self || !(thing instanceof Gatherable) || thing.isHidden(now, self)) refuse(GONE);
  const [from, to] = [self.cellAt(now), thing.cellAt(now)];
  if (Math.max(Math.abs(to.x - from.x), Math.abs(to.y - from.y)) > thing.reach) refuse(TOO_FAR);
  return { self, thing };
}
