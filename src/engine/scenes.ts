import type { Component } from './component';
import { stage } from './game';
import { gameState } from './game-state';
import { report } from './report';

export type SceneName = 'preloading' | 'native-login' | 'loginTest' | 'zoneServer' | 'hot-update' | 'main' | 'relogin';

interface Scene {
  make: () => Component;
}

const scenes = new Map<SceneName, Scene>();
const sceneLoaders = new Map<SceneName, () => Promise<unknown>>();
const loadingScenes = new Map<SceneName, Promise<unknown>>();
let current: { name: SceneName; root: Component } | undefined;
let changes = 0;

export const addScene = (name: SceneName, scene: Scene): unknown => scenes.set(name, scene);

/** Sets a function that loads what a scene needs before it can be shown, even the code that adds the scene. */
export const setSceneLoader = (name: SceneName, bring: () => Promise<unknown>): unknown =>
  sceneLoaders.set(name, bring);

export const currentScene = (): SceneName | undefined => current?.name;
gameState.set('scene', () => currentScene() ?? null);

/** Loads what a scene needs, so that it opens at once later. */
export function preloadScene(name: SceneName, done?: () => void): void {
  runSceneLoader(name).then(done, (error) => report(`scene "${name}"`, error));
}

/**
 * Destroys the running scene and shows another one. If several are requested at once, the last one is shown. If loading
 * fails the running scene stays, and the same call may be tried again.
 */
export async function loadScene(name: SceneName, done?: () => void): Promise<void> {
  const change = ++changes;
  await runSceneLoader(name);
  if (change !== changes) return;
  const scene = scenes.get(name);
  if (!scene) return report('scenes', new Error(`there is no scene "${name}"`));
  loadingScenes.delete(name);
  current?.root.destroy();
  current = { name, root: scene.make() };
  stage.addChildAt(current.root.node, 0);
  done?.();
}

function runSceneLoader(name: SceneName): Promise<unknown> {
  const pending = loadingScenes.get(name) ?? sceneLoaders.get(name)?.() ?? Promise.resolve();
  loadingScenes.set(name, pending);
  pending.catch(() => loadingScenes.delete(name));
  return pending;
}
