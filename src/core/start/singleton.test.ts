/*
 * Compares the order in which managers are created and destroyed with a log of their calls, which
 * each check empties for the next one.
 */
import { expect, test } from 'vitest';
import { Singleton, SingletonManager } from './singleton';

const said: string[] = [];

class Bag extends Singleton {
  override _init() {
    said.push(`${this.constructor.name} init`);
  }
  override destroy() {
    said.push(`${this.constructor.name} destroy`);
  }
}
class GuildBag extends Bag {}
class Shop extends Bag {
  override destroy() {
    super.destroy();
    // GuildBag is still registered, so this returns the existing instance and logs no second init.
    // The next call does create a Bank, which is then the latest instance and is destroyed next.
    GuildBag.getInstance();
    Bank.getInstance();
  }
}
class Bank extends Bag {}

test('each class has its own instance, also if its subclass has one', () => {
  const [bag, guildBag] = [Bag.getInstance(), GuildBag.getInstance()];
  expect(guildBag).not.toBe(bag);
  expect(Bag.getInstance()).toBe(bag);
  expect(said.splice(0)).toEqual(['Bag init', 'GuildBag init']);

  Shop.getInstance();
  SingletonManager.destroyAllInstances();
  // Managers that are created while others are destroyed are destroyed as well.
  expect(said.splice(0)).toEqual([
    'Shop init',
    'Shop destroy',
    'Bank init',
    'Bank destroy',
    'GuildBag destroy',
    'Bag destroy',
  ]);

  // Destruction has emptied the registry, so this creates a new Bag.
  expect(Bag.getInstance()).not.toBe(bag);
  SingletonManager.destroyAllInstances();
});
