import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { healing, MEAL } from '../../../tables/potions-and-food.ts';
import { attributes } from '../../characters/attributes.ts';
import { characterEvents } from '../../characters/events.ts';
import { foodFactor } from '../../characters/racial-abilities.ts';
import type { Role } from '../../characters/role.ts';
import { giveBuff, hasBuff } from '../../combat/buffs.ts';
import { bagsOf } from '../../items/bags.ts';
import { bagFor } from '../../items/item.ts';
import { isOffCooldown, useItem, uses } from '../../items/uses.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { type PlayedCharacter, playedCharacters } from '../../world/played-characters.ts';

const NO_FOOD = addReason(11265, 'Nobody can eat that.');

/** Share of health below which a character eats automatically. */
const EAT_BELOW = 0.6;
/** Milliseconds between two steps in which a meal restores health. */
const STEP_MS = 2000;
const STEPS_PER_MEAL = (MEAL.seconds * 1000) / STEP_MS;

const foods = Object.keys(healing).filter((id) => bagFor(id) === ItemIndex.foodBag);

/** Meal that a character is eating. */
interface Meal {
  /** Health that each step restores. */
  gain: number;
  left: number;
  next: number;
}
const meals = new WeakMap<PlayedCharacter, Meal>();

function startMeal(role: Role, percent: number): void {
  const visitor = playedCharacters.get(role);
  if (!visitor) return;
  const now = Date.now();
  const gain = Math.round((visitor.maxHp * percent * foodFactor(role)) / 100 / STEPS_PER_MEAL);
  meals.set(visitor, { gain, left: STEPS_PER_MEAL, next: now + STEP_MS });
  giveBuff(visitor.visibleCharacter, MEAL.id, MEAL.seconds, visitor.visibleCharacter, { now });
  characterEvents.performsAction.tell(role, 'ate');
}

for (const id of foods) uses.set(id, (role) => startMeal(role, healing[id]!));

function continueMeal(visitor: PlayedCharacter, now: number): void {
  const meal = meals.get(visitor);
  if (!meal || now < meal.next) return;
  meal.next += STEP_MS;
  meal.left--;
  const { hp, maxHp } = visitor;
  if (hp < maxHp) visitor.change(attributes({ net_currHp: Math.min(maxHp, hp + meal.gain) }));
  if (!meal.left) meals.delete(visitor);
}

/** Returns the food that the player has chosen for automatic eating, if there is any left. */
const chosenFoodOf = (role: Role) =>
  bagsOf(role)
    .slotsOf(ItemIndex.foodBag)
    .find((item) => item && item.tempId === role.extension.zidongjinshiId);

function eatAutomatically(role: Role, visitor: PlayedCharacter): void {
  const tid = role.extension.zidongjinshiId;
  if (!tid || visitor.hp >= visitor.maxHp * EAT_BELOW || hasBuff(visitor, MEAL.id) || !isOffCooldown(role, tid)) return;
  const food = chosenFoodOf(role);
  if (food) useItem(role, { tid, count: 1, uuid: food.uuid, indexNum: 0 } as Parameters<typeof useItem>[1]);
}

/** Uses up one meal for an AFK character whom nobody sees. Returns false if there is no meal. */
export function takeMeal(role: Role): boolean {
  const food = chosenFoodOf(role);
  if (food) bagsOf(role).change((draft) => draft.use(food, 1));
  return !!food;
}

/** Continues the character's meal, or starts a meal if the character has little health. */
export function updateMeal(role: Role): void {
  const visitor = playedCharacters.get(role);
  if (!visitor) return;
  if (visitor.isDead) {
    meals.delete(visitor);
    return;
  }
  continueMeal(visitor, Date.now());
  eatAutomatically(role, visitor);
}
characterEvents.ticks.add('meals', updateMeal);

on(MsgId.C2S_47, ({ role }, { str }) => {
  if (str && !foods.includes(str)) refuse(NO_FOOD);
  role.extension = { ...role.extension, zidongjinshiId: str };
});

addWorldCommand('food', 'Food', 'So many of each kind lie in the food bag; 0 leaves none', ({ role }, [count]) => {
  bagsOf(role).change((draft) => {
    for (const item of draft.slotsIn(ItemIndex.foodBag)) if (item) draft.remove(item);
    for (const id of foods) if (Number(count) > 0) draft.give(id, Math.min(999, Math.floor(Number(count))));
  });
});
