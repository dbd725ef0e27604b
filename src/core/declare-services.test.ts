/*
 * Checks that a provided function replaces its default, and that a different second one is
 * refused.
 */
import { expect, test } from 'vitest';
import { declareServices, provideServices } from './declare-services';

test('a service can be provided only once', () => {
  const services = declareServices({ count: (): number => 0, name: (): string => '' });
  const count = () => 3;
  provideServices(services, { count });
  // Passing the identical `count` again is fine; only a different function throws.
  provideServices(services, { count, name: () => 'Ava' });
  expect([services.count(), services.name()]).toEqual([3, 'Ava']);
  expect(() => provideServices(services, { count: () => 4 })).toThrow('answered twice: count');
  expect(services.count()).toBe(3);
});
