import type { Component } from './component';
import { stage } from './game';
import { gameState } from './game-state';
import { report } from './report';

export type SceneName = 'preloading' | 'native-login' | 'loginTest' | 'zoneServer' | 'hot-update' | 'main' | 'relogin';

interface Scene {
  make: () => Component;
}

const scenes = new Map<SceneName, Scene>();
const needs = new Map<SceneName, () => Promise<unknown>>();
const prepared = new Map<SceneName, Promise<unknown>>();
let current: { name: SceneName; root: Component } | undefined;
let changes = 0;

export const addScene = (name: SceneName, scene: Scene): unknown => scenes.set(name, scene);

/** Brings what a scene needs, even the code that adds it, before it can show itself. */
export const prepareScene = (name: SceneName, bring: () => Promise<unknown>): unknown => needs.set(name, bring);

export const currentScene = (): SceneName | undefined => current?.name;
gameState.set('scene', () => currentScene() ?? null);

/** Fetches what a scene needs, so that it opens at once later. */
export function preloadScene(name: SceneName, done?: () => void): void {
  prepare(name).then(done, (error) => report(`scene "${name}"`, error));
}

/**
 * Ends the scene that runs, whole, and shows another. Of several that are asked for at once, the last one is shown.
 * When its preparation fails the scene that runs stays, and the same call may be tried again.
 */
export async function loadScene(name: SceneName, done?: () => void): Promise<void> {
  const change = ++changes;
  await prepare(name);
  if (change !== changes) return;
  const scene = scenes.get(name);
  if (!scene) return report('scenes', new Error(`there is no scene "${name}"`));
  prepared.delete(name);
  current?.root.destroy();
  current = { name, root: scene.make() };
  stage.addChildAt(current.root.node, 0);
  done?.();
}

function prepare(name: SceneName): Promise<unknown> {
  const pending = prepared.get(name) ?? needs.get(name)?.() ?? Promise.resolve();
  prepared.set(name, pending);
  pending.catch(() => prepared.delete(name));
  return pending;
}
