/*
 * Adds health potions, a mana potion and food to the goods. Each row spreads the shared columns of
 * its kind first and then its own, so a later column wins: that is how the mana potion replaces
 * useCD 'potion' with 'mana'.
 */
import { addGoods } from './items.ts';

const POTION = {
  mainType: 1,
  mainTypeName: 'Potion',
  canUse: 1,
  canBatch: 0,
  useCD: 'potion',
  useCDPars: 15_000,
} as const;
const FOOD = { mainType: 2, mainTypeName: 'Food', canUse: 1, canBatch: 0, useCD: 'food', useCDPars: 30_000 } as const;

/** Health from a potion, and from food, in percent. */
export const healing: Readonly<Record<string, number>> = {
  I0010001: 20,
  I0010011: 30,
  I0010012: 40,
  I0010013: 50,
  I0010003: 60,
  I0010004: 40,
  I0010005: 25,
};
/**
 * Takes the percentage from the healing table, so text and value agree. An id that is absent there
 * would put "undefined%" in the text. With 'I0010011' and 20 it returns needLv 20 and a text with
 * 30%.
 */
const heals = (id: string, needLv = 1) => ({ needLv, desc: `Gives back ${healing[id]}% of your health.` });

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0010001', 1, 'Health Potion', 'health_potion', { ...POTION, ...heals('I0010001') }],
  ['I0010011', 1, 'Strong Health Potion', 'health_potion1', { ...POTION, ...heals('I0010011', 20) }],
  ['I0010012', 2, 'Great Health Potion', 'health_potion2', { ...POTION, ...heals('I0010012', 35) }],
  ['I0010013', 3, 'Grand Health Potion', 'health_potion3', { ...POTION, ...heals('I0010013', 50) }],
  ['I0010002', 1, 'Mana Potion', 'mana_potion', { ...POTION, useCD: 'mana', desc: 'Gives back half of what your skills need.' }],
  ['I0010003', 0, 'Roast Ham', 'ham_meat', { ...FOOD, ...heals('I0010003') }],
  ['I0010004', 0, 'Fernhollow Bread', 'bread', { ...FOOD, ...heals('I0010004'), namebuluo: 'Hearth Cake', iconbuluo: 'cake3' }],
  ['I0010005', 0, 'Orchard Apple', 'fruit0', { ...FOOD, ...heals('I0010005') }],
]);
