import { ITEM_ID } from '../../../src/core/constants/codes.ts';
import type { LoginExtension } from '../../../src/core/record/login-records.ts';
import { sumOf } from '../../../src/growth/training/gains.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { LORD } from '../../tables/monsters.ts';
import { classes, grades } from '../../tables/training.ts';
import { functions } from '../../tables/unlocking.ts';
import { moments } from '../characters/moments.ts';
import { Role } from '../characters/role.ts';
import { refresh, strengthSources } from '../characters/strength.ts';
import { drop } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { rolesOf } from '../login/accounts.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowth } from './grow-orders.ts';
import { withPower } from './power.ts';

const CLOSED = addReason(10920, 'The training camp is not open to you yet.');
const LAST = addReason(10921, 'Nobody here can teach you anything new.');
const COLD = addReason(10922, 'Your bonfire is too small for that.');
const TOO_LOW = addReason(10923, 'Reach a higher grade first.');
const TOO_FEW = addReason(10924, 'You need more crystals.');

const { BlueCrystal, RedCrystal } = ITEM_ID;
const [OPENS] = functions.find(({ id }) => id === 'so_xunlianying')!.openPars as [number];
/** Of so many monsters one leaves a blue crystal, to whoever can use it. Lords have so many red ones. */
const LUCK = 4;
const OF_LORDS = 3;

type Reached = NonNullable<LoginExtension['xunLianYingInfo']>;

/** The highest grade and the highest class. */
const reachedBy = ({ extension }: Role): Reached => extension.xunLianYingInfo!;

/** All characters of an account on a server train together. Those who are there and haven't asked are told. */
function reach(role: Role, reached: Reached, asker?: Role): void {
  const { account } = role.player!;
  for (const one of rolesOf(account!)) {
    const before = reachedBy(one);
    one.extension = { ...one.extension, xunLianYingInfo: reached };
    refresh(one);
    if (one === asker) continue;
    if (before.it1 !== reached.it1) one.player?.push(MsgId.S2C_581, { it: reached.it1 });
    if (before.it2 !== reached.it2) one.player?.push(MsgId.S2C_582, { it: reached.it2 });
  }
}

function pay(role: Role, [id = '', count]: readonly string[]): void {
  const bags = bagsOf(role);
  if (bags.count(id) < Number(count)) refuse(TOO_FEW);
  bags.change((draft) => draft.take(id, Number(count)));
}

on(MsgId.C2S_581, ({ role }) => {
  const reached = reachedBy(role);
  const next = grades[reached.it1] ?? refuse(LAST);
  if (role.record.lv < OPENS) refuse(CLOSED);
  if (next.campfireLevel > role.extension.gouHuoInfo!.gouhuoLv) refuse(COLD);
  pay(role, next.cost);
  reach(role, { ...reached, it1: next.lv }, role);
  return { it: next.lv };
});

on(MsgId.C2S_582, ({ role }) => {
  const reached = reachedBy(role);
  const next = classes[reached.it2] ?? refuse(LAST);
  if (role.record.lv < OPENS) refuse(CLOSED);
  if (next.trainingLevel > reached.it1) refuse(TOO_LOW);
  pay(role, next.cost);
  reach(role, { ...reached, it2: next.rankLv }, role);
  return { it: next.rankLv };
});

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { it1, it2 } = reachedBy(owner);
  const gains = [...sumOf([...grades.slice(0, it1), ...classes.slice(0, it2)])];
  return withPower(gains);
});

moments.strikesDown.add('training camp', ({ monster, killers: [best] }) => {
  if (!best?.role.player || best.strength.lv < OPENS) return;
  if (monster.row.mainType === LORD) drop(monster, best, RedCrystal, OF_LORDS);
  else if (Math.random() < 1 / LUCK) drop(monster, best, BlueCrystal);
});

/** A number of steps, or "all". */
const upTo = (steps: readonly object[], wanted: string): number =>
  wanted === 'all' ? steps.length : Math.min(Math.max(Math.floor(Number(wanted)) || 0, 0), steps.length);

addGrowth('grade', 'Training grade', 'A number, or "all"', (role, id) =>
  reach(role, { ...reachedBy(role), it1: upTo(grades, id) }),
);
addGrowth('class', 'Training class', 'A number, or "all"', (role, id) =>
  reach(role, { ...reachedBy(role), it2: upTo(classes, id) }),
);
