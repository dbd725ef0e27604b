/*
 * Takes items or gear as gifts to embassies and turns the points into levels and attributes. Only
 * the total points of each embassy are stored; level and remainder are worked out from them
 * whenever they are needed. A request is checked, the gifts leave the bags in one change, and then
 * addPoints stores the new sum and updates everything that depends on it. The GM command ends in
 * addPoints too.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { attributesOfLevel } from '../../../src/growth/embassy/embassy-tables.ts';
import { embassyProgress, packPoints } from '../../../src/growth/embassy/progress.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { donations, embassies, embassyLevels } from '../../tables/embassies.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { refreshStrength, strengthSources } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import { dismantle } from '../items/dissolving.ts';
import type { InventoryDraft } from '../items/draft.ts';
import { pieceOf } from '../items/item.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowthOrder } from './growth-command.ts';
import { withPower } from './power.ts';

const IS_LOCKED = addReason(11080, 'This embassy does not receive you yet.');
const HAS_HIGHEST_LEVEL = addReason(11081, 'They could not like you any better.');
const NO_GIFTS = addReason(11082, 'You have nothing that they would like.');
const NOT_WANTED = addReason(11083, 'They have no use for that.');
const ITEM_IS_LOCKED = addReason(11084, 'Unlock it first.');

const { pteEquipBag } = ItemIndex;

/** All points that the character has earned at each embassy. */
const pointsOf = oneForEach((_role: Role) => new Map<string, number>());

/**
 * Points that lead from level lv to the next. The key joins both without a separator: embassy 2 at
 * level 1 is row 21.
 */
const pointsNeededAt = (id: string, lv: number) => embassyLevels.get(`${id}${lv}`)?.need;
const levelAtEmbassy = (role: Role, id: string) =>
  embassyProgress(id, pointsOf(role).get(id) ?? 0, (lv) => pointsNeededAt(id, lv));

function updateEmbassies(role: Role): void {
  // Only domate is replaced. The spread keeps what other features have put into the extension.
  role.extension = { ...role.extension, domate: embassies.map(({ id }) => levelAtEmbassy(role, id)) };
}
characterEvents.enters.add('embassies', updateEmbassies);

function addPoints(role: Role, id: string, points: number): void {
  // The sum must be stored first, as the level and the strength are both worked out from it. The
  // message carries the new total and not the gain.
  const sum = (pointsOf(role).get(id) ?? 0) + points;
  pointsOf(role).set(id, sum);
  updateEmbassies(role);
  refreshStrength(role);
  role.player?.push(MsgId.S2C_480, { it: packPoints(id, sum) });
}

on(MsgId.C2S_481, ({ role }, { id, type, ItemId, items }) => {
  const row = embassies.find((one) => one.id === id) ?? refuse(IS_LOCKED);
  if (role.record.lv < row.condtionPar[0]!) refuse(IS_LOCKED);
  const { lv, domate } = levelAtEmbassy(role, id);
  // A missing row and a need of 0 both mean that there is no further level.
  const need = pointsNeededAt(id, lv) || refuse(HAS_HIGHEST_LEVEL);
  let points = 0;
  bagsOf(role).change((draft) => {
    // With 20 points towards a need of 60, a quick upgrade asks for 40.
    if (type === 1) points = giveAll(role, draft, need - domate);
    else points = items.length ? giveGear(role, draft, items) : giveOne(draft, ItemId);
  });
  addPoints(role, id, points);
});

function giveOne(draft: InventoryDraft, tempId: string): number {
  const { contribution } = donations.find(({ id }) => id === tempId) ?? refuse(NOT_WANTED);
  draft.take(tempId);
  return contribution;
}

function giveGear(role: Role, draft: InventoryDraft, uuids: readonly string[]): number {
  // The set keeps a piece that is named twice from counting twice.
  const pieces = [...new Set(uuids)].map((uuid) => draft.find(uuid, pteEquipBag));
  for (const piece of pieces) {
    if (piece.isLock === 1) refuse(ITEM_IS_LOCKED);
    dismantle(role, draft, piece);
  }
  // One piece without a donate value refuses the whole request.
  return pieces.reduce((sum, piece) => sum + (pieceOf(piece)?.row.donate || refuse(NOT_WANTED)), 0);
}

/** Gives as many items as are needed, the cheapest first, and returns the points for these items. */
function giveAll(role: Role, draft: InventoryDraft, need: number): number {
  let points = 0;
  // Sorts a copy, as sort would reorder the shared table.
  for (const { id, contribution } of [...donations].sort((a, b) => a.contribution - b.contribution)) {
    // For 40 points, 10 leaves worth 2 give 20, then one shard worth 20 fills the rest. Rounding
    // up can overshoot by less than one item, and the maximum with 0 then keeps later counts from
    // going negative.
    const count = Math.min(bagsOf(role).count(id), Math.ceil(Math.max(need - points, 0) / contribution));
    if (count) draft.take(id, count);
    points += count * contribution;
  }
  return points || refuse(NO_GIFTS);
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const gains = embassies.flatMap(({ id }) =>
    attributesOfLevel(embassyLevels.get(`${id}${levelAtEmbassy(owner, id).lv}`)!),
  );
  return withPower(gains);
});

addGrowthOrder('embassy', 'Embassy', 'Its id, and the level that you shall have there', (role, id, level) => {
  if (!embassies.some((one) => one.id === id)) return;
  const goal = Math.min(Math.floor(level), 15);
  // Level 3 needs the points of levels 1 and 2; level 1 needs none.
  const points = Array.from({ length: Math.max(goal - 1, 0) }, (_, i) => pointsNeededAt(id, i + 1) ?? 0);
  // Starts from zero, so the command can also lower a level.
  pointsOf(role).delete(id);
  addPoints(
    role,
    id,
    points.reduce((sum, need) => sum + need, 0),
  );
});
