import { expect, test } from 'vitest';
import { answer, questions } from './questions';

test('a service can be provided only once', () => {
  const services = questions({ count: (): number => 0, name: (): string => '' });
  const count = () => 3;
  answer(services, { count });
  answer(services, { count, name: () => 'Ava' });
  expect([services.count(), services.name()]).toEqual([3, 'Ava']);
  expect(() => answer(services, { count: () => 4 })).toThrow('answered twice: count');
  expect(services.count()).toBe(3);
});
