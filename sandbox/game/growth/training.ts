/*
 * Lets players buy training grades with blue crystals and classes with red ones, and drops these
 * crystals from monsters. Both requests find the next step, check its conditions, take the payment
 * and hand the new state to setTraining. That function writes it to all characters of the account
 * and refreshes their strength, where the source registered here adds up the gains of the steps
 * reached. The GM orders use setTraining too, but skip conditions and costs.
 */
import { ITEM_ID } from '../../../src/core/constants/codes.ts';
import type { LoginExtension } from '../../../src/core/record/login-records.ts';
import { sumOfSteps } from '../../../src/growth/training/gains.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { LORD } from '../../tables/monsters.ts';
import { classes, grades } from '../../tables/training.ts';
import { functions } from '../../tables/unlocking.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { refreshStrength, strengthSources } from '../characters/strength.ts';
import { dropItem } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { rolesOf } from '../login/accounts.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowthOrder } from './growth-command.ts';
import { withPower } from './power.ts';

const IS_LOCKED = addReason(10920, 'The training camp is not open to you yet.');
const HAS_FINISHED = addReason(10921, 'Nobody here can teach you anything new.');
const BONFIRE_TOO_LOW = addReason(10922, 'Your bonfire is too small for that.');
const GRADE_TOO_LOW = addReason(10923, 'Reach a higher grade first.');
const NOT_ENOUGH_CRYSTALS = addReason(10924, 'You need more crystals.');

const { BlueCrystal, RedCrystal } = ITEM_ID;
/**
 * Runs when the module is loaded, so a table without this function or its level stops the start
 * rather than a later request.
 */
const [OPENS_AT_LEVEL] = functions.find(({ id }) => id === 'so_xunlianying')!.openPars as [number];
/** One in this many monsters drops a blue crystal. Each boss drops several red crystals. */
const KILLS_PER_CRYSTAL = 4;
const CRYSTALS_OF_BOSSES = 3;

type TrainingState = NonNullable<LoginExtension['xunLianYingInfo']>;

/** Training grade and class that the character has reached. */
const trainingOf = ({ extension }: Role): TrainingState => extension.xunLianYingInfo!;

/**
 * Sets the grade and class for all characters of the account on this server. `asker` gets the new values as the answer
 * to a request, the other characters as a message.
 */
function setTraining(role: Role, reached: TrainingState, asker?: Role): void {
  // The role must belong to a player with an account, since the account leads to the other
  // characters.
  const { account } = role.player!;
  for (const one of rolesOf(account!)) {
    // Read before the extension is replaced, as the comparison below needs the old steps.
    const before = trainingOf(one);
    // The characters share one object of training values. Replace it as a whole, as here, instead
    // of changing its fields.
    one.extension = { ...one.extension, xunLianYingInfo: reached };
    refreshStrength(one);
    if (one === asker) continue;
    // Each message tells of one value, and is sent only if that value has changed. Characters
    // without a player get the new state silently.
    if (before.it1 !== reached.it1) one.player?.push(MsgId.S2C_581, { it: reached.it1 });
    if (before.it2 !== reached.it2) one.player?.push(MsgId.S2C_582, { it: reached.it2 });
  }
}

/**
 * Takes a cost as the table has it, the item's id and then the count as text. Refuses before
 * anything is taken if there are too few.
 */
function payCrystals(role: Role, [id = '', count]: readonly string[]): void {
  const bags = bagsOf(role);
  if (bags.count(id) < Number(count)) refuse(NOT_ENOUGH_CRYSTALS);
  bags.change((draft) => draft.take(id, Number(count)));
}

on(MsgId.C2S_581, ({ role }) => {
  const reached = trainingOf(role);
  // The steps reached are also the index of the next row: at grade 0 the next is grades[0], which
  // is grade 1. Past the last row there is none, which means that the training is finished.
  const next = grades[reached.it1] ?? refuse(HAS_FINISHED);
  if (role.record.lv < OPENS_AT_LEVEL) refuse(IS_LOCKED);
  if (next.campfireLevel > role.extension.gouHuoInfo!.gouhuoLv) refuse(BONFIRE_TOO_LOW);
  // Payment comes after the other checks and before the new grade, so a refusal here leaves the
  // grade as it was.
  payCrystals(role, next.cost);
  setTraining(role, { ...reached, it1: next.lv }, role);
  return { it: next.lv };
});

on(MsgId.C2S_582, ({ role }) => {
  const reached = trainingOf(role);
  const next = classes[reached.it2] ?? refuse(HAS_FINISHED);
  if (role.record.lv < OPENS_AT_LEVEL) refuse(IS_LOCKED);
  // A class requires a training grade, where a grade requires a bonfire level.
  if (next.trainingLevel > reached.it1) refuse(GRADE_TOO_LOW);
  payCrystals(role, next.cost);
  setTraining(role, { ...reached, it2: next.rankLv }, role);
  return { it: next.rankLv };
});

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { it1, it2 } = trainingOf(owner);
  // Gains add up over the steps: grade 3 and class 1 count the first three rows of grades and the
  // first of classes.
  const gains = [...sumOfSteps([...grades.slice(0, it1), ...classes.slice(0, it2)])];
  return withPower(gains);
});

// Only the first of the killers can get crystals, and only from the level at which the camp opens.
// Bosses drop red crystals without a roll; other monsters have a chance of 1 in 4 for a blue one.
characterEvents.killsMonster.add('training camp', ({ monster, killers: [best] }) => {
  if (!best?.role.player || best.strength.lv < OPENS_AT_LEVEL) return;
  if (monster.row.mainType === LORD) dropItem(monster, best, RedCrystal, CRYSTALS_OF_BOSSES);
  else if (Math.random() < 1 / KILLS_PER_CRYSTAL) dropItem(monster, best, BlueCrystal);
});

/** Converts the argument of a GM command, a number of steps or "all", to a number. */
const stepCount = (steps: readonly object[], wanted: string): number =>
  wanted === 'all' ? steps.length : Math.min(Math.max(Math.floor(Number(wanted)) || 0, 0), steps.length);

// There is no asker here, so the character that gave the order gets the message as well. Arguments
// are brought into range: "7.9" becomes 7, "-3" or a word becomes 0, and a number that is too high
// becomes the last step.
addGrowthOrder('grade', 'Training grade', 'A number, or "all"', (role, id) =>
  setTraining(role, { ...trainingOf(role), it1: stepCount(grades, id) }),
);
addGrowthOrder('class', 'Training class', 'A number, or "all"', (role, id) =>
  setTraining(role, { ...trainingOf(role), it2: stepCount(classes, id) }),
);
