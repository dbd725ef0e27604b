import { ItemIndex } from '../../src/core/constants/codes.ts';
import { addArticles } from './articles.ts';
import { addBuff, HELPFUL } from './buffs.ts';
import { addGoods, goods } from './items.ts';

const POTION = {
  mainType: 1,
  mainTypeName: 'Potion',
  canUse: 1,
  canBatch: 0,
  useCD: 'potion',
  useCDPars: 15_000,
} as const;
const FOOD = {
  mainType: 2,
  mainTypeName: 'Food',
  packageType: ItemIndex.foodBag,
  canUse: 1,
  canBatch: 0,
  useCD: 'food',
  useCDPars: 30_000,
} as const;

/** Health that potions and food restore, in percent. */
export const healing: Readonly<Record<string, number>> = {
  I0010001: 20,
  I0010011: 30,
  I0010012: 40,
  I0010013: 50,
  I0010003: 60,
  I0010004: 40,
  I0010005: 25,
  I0010006: 50,
};
const heals = (id: string, needLv = 1) => ({ needLv, desc: `Restores ${healing[id]}% of your health.` });

/** Buff from food, which restores health bit by bit, and its duration. */
export const MEAL = { id: 'meal', seconds: 20 } as const;
const feeds = (id: string) => ({ desc: `Restores ${healing[id]}% HP in ${MEAL.seconds} s` });

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0010001', 1, 'Health Potion', 'health_potion', { ...POTION, ...heals('I0010001') }],
  ['I0010011', 1, 'Strong Health Potion', 'health_potion1', { ...POTION, ...heals('I0010011', 20) }],
  ['I0010012', 2, 'Great Health Potion', 'health_potion2', { ...POTION, ...heals('I0010012', 35) }],
  ['I0010013', 3, 'Grand Health Potion', 'health_potion3', { ...POTION, ...heals('I0010013', 50) }],
  ['I0010002', 1, 'Mana Potion', 'mana_potion', { ...POTION, useCD: 'mana', desc: 'Restores half of your mana, rage or energy.' }],
  ['I0010003', 2, 'Roast Ham', 'ham_meat', { ...FOOD, ...feeds('I0010003') }],
  ['I0010004', 1, 'Fernhollow Bread', 'bread', { ...FOOD, ...feeds('I0010004'), namebuluo: 'Hearth Cake', iconbuluo: 'cake3' }],
  ['I0010005', 0, 'Orchard Apple', 'fruit0', { ...FOOD, ...feeds('I0010005') }],
  ['I0010006', 2, 'Smoked Salmon', 'salmon', { ...FOOD, ...feeds('I0010006') }],
]);

addBuff(MEAL.id, {
  name: 'Well fed',
  desc: 'Restores health over time.',
  icon: 'hot_meal',
  causeType: HELPFUL,
  lasts: MEAL.seconds,
});

/** Prices of food in bound gold. */
const foodPrices: Readonly<Record<string, number>> = { I0010003: 48, I0010006: 40, I0010004: 30, I0010005: 12 };

addArticles(
  Object.entries(foodPrices).map(([itemId, currPrice]) => ({
    shopId: `food_${itemId}`,
    itemId,
    currPrice,
    // Food is sold in the dialog where characters eat, not in the store.
    moneyType: Number(goods.boundGold),
    isShow: 0,
  })),
);
