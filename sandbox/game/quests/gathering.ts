import { MsgId } from '../../../src/net/message-proto.ts';
import { findsOf } from '../characters/gifts.ts';
import { moments } from '../characters/moments.ts';
import { bagsOf } from '../items/bags.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { Plant } from '../world/beings/plants.ts';
import { type Visitor, visitors } from '../world/visitors.ts';

const GONE = addReason(10150, 'Somebody else was faster.');
const TOO_FAR = addReason(10151, 'It is out of your reach.');
const NOT_DONE = addReason(10152, 'You have let go of it too early.');

/** Cells, and some more for whoever is seen a little behind on a slow line. */
const REACH = 8 + 3;
/** Milliseconds: clocks don't agree on everything. */
const EARLY = 200;

/** What somebody is gathering, and when he has it. */
const works = new WeakMap<Visitor, { plant: Plant; end: number }>();

on(MsgId.C2S_541, (player, { str }) => {
  const { self, plant } = find(player, str);
  works.set(self, { plant, end: Date.now() + plant.work });
  return { strValue: str, intValue: plant.work };
});

on(MsgId.C2S_542, (player, { str }) => {
  const { self, plant } = find(player, str);
  const work = works.get(self);
  works.delete(self);
  if (work?.plant !== plant || Date.now() < work.end - EARLY) refuse(NOT_DONE);
  plant.pick();
  const { itemId } = plant.row;
  if (itemId) bagsOf(self.role).give(itemId, findsOf(self.role, itemId));
  moments.does.tell(self.role, `gathered ${plant.row.id}`);
  return { str };
});

on(MsgId.C2S_543, ({ role }, { str }) => {
  const self = visitors.get(role);
  if (self) works.delete(self);
  return { str };
});

/** What he reaches for, as long as it is there. */
function find({ role }: Player, id: string): { self: Visitor; plant: Plant } {
  const now = Date.now();
  const self = visitors.get(role);
  const plant = self?.attend(now) ? self.region.find(id) : undefined;
  if (!self || !(plant instanceof Plant) || plant.isDead) refuse(GONE);
  const [from, to] = [self.cellAt(now), plant.cellAt(now)];
  if (Math.max(Math.abs(to.x - from.x), Math.abs(to.y - from.y)) > REACH) refuse(TOO_FAR);
  return { self, plant };
}
