import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { gainsOf } from '../../../src/growth/embassy/embassy-tables.ts';
import { pack, standingOf } from '../../../src/growth/embassy/standing.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { donations, embassies, embassyLevels } from '../../tables/embassies.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { refresh, strengthSources } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import { part } from '../items/dissolving.ts';
import type { Draft } from '../items/draft.ts';
import { pieceOf } from '../items/goods.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowth } from './grow-orders.ts';
import { withPower } from './power.ts';

const CLOSED = addReason(11080, 'This embassy does not receive you yet.');
const HIGHEST = addReason(11081, 'They could not like you any better.');
const NOTHING = addReason(11082, 'You have nothing that they would like.');
const USELESS = addReason(11083, 'They have no use for that.');
const LOCKED = addReason(11084, 'Unlock it first.');

const { pteEquipBag } = ItemIndex;

/** All points that each embassy has got from him. */
const pointsOf = oneForEach((_role: Role) => new Map<string, number>());

const needAt = (id: string, lv: number) => embassyLevels.get(`${id}${lv}`)?.need;
const stand = (role: Role, id: string) => standingOf(id, pointsOf(role).get(id) ?? 0, (lv) => needAt(id, lv));

function settle(role: Role): void {
  role.extension = { ...role.extension, domate: embassies.map(({ id }) => stand(role, id)) };
}
moments.enters.add('embassies', settle);

function add(role: Role, id: string, points: number): void {
  const sum = (pointsOf(role).get(id) ?? 0) + points;
  pointsOf(role).set(id, sum);
  settle(role);
  refresh(role);
  role.player?.push(MsgId.S2C_480, { it: pack(id, sum) });
}

on(MsgId.C2S_481, ({ role }, { id, type, ItemId, items }) => {
  const row = embassies.find((one) => one.id === id) ?? refuse(CLOSED);
  if (role.record.lv < row.condtionPar[0]!) refuse(CLOSED);
  const { lv, domate } = stand(role, id);
  const need = needAt(id, lv) || refuse(HIGHEST);
  let points = 0;
  bagsOf(role).change((draft) => {
    if (type === 1) points = giveAll(role, draft, need - domate);
    else points = items.length ? giveGear(role, draft, items) : giveOne(draft, ItemId);
  });
  add(role, id, points);
});

function giveOne(draft: Draft, tempId: string): number {
  const { contribution } = donations.find(({ id }) => id === tempId) ?? refuse(USELESS);
  draft.take(tempId);
  return contribution;
}

function giveGear(role: Role, draft: Draft, uuids: readonly string[]): number {
  const pieces = [...new Set(uuids)].map((uuid) => draft.find(uuid, pteEquipBag));
  for (const piece of pieces) {
    if (piece.isLock === 1) refuse(LOCKED);
    part(role, draft, piece);
  }
  return pieces.reduce((sum, piece) => sum + (pieceOf(piece)?.row.donate || refuse(USELESS)), 0);
}

/** As much as is needed, and the cheapest first. */
function giveAll(role: Role, draft: Draft, need: number): number {
  let points = 0;
  for (const { id, contribution } of [...donations].sort((a, b) => a.contribution - b.contribution)) {
    const count = Math.min(bagsOf(role).count(id), Math.ceil(Math.max(need - points, 0) / contribution));
    if (count) draft.take(id, count);
    points += count * contribution;
  }
  return points || refuse(NOTHING);
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const gains = embassies.flatMap(({ id }) => gainsOf(embassyLevels.get(`${id}${stand(owner, id).lv}`)!));
  return withPower(gains);
});

addGrowth('embassy', 'Embassy', 'Its id, and the level that you shall have there', (role, id, level) => {
  if (!embassies.some((one) => one.id === id)) return;
  const goal = Math.min(Math.floor(level), 15);
  const points = Array.from({ length: Math.max(goal - 1, 0) }, (_, i) => needAt(id, i + 1) ?? 0);
  pointsOf(role).delete(id);
  add(
    role,
    id,
    points.reduce((sum, need) => sum + need, 0),
  );
});
