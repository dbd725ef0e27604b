import { beforeAll, expect, test, vi } from 'vitest';
import './features';
import { SingletonManager } from '../core/start/singleton';
import { gameState } from '../engine/game-state';

beforeAll(() => {
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
});

/** Managers start at fixed times, so reading the state must not create one. */
test.each([...gameState])('reading the state "%s" creates no manager', (_, answer) => {
  const create = vi.spyOn(SingletonManager, 'create').mockClear();
  answer();
  expect(create).not.toHaveBeenCalled();
});
