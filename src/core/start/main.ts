import { Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { guard } from '../../engine/report';
import { sound } from '../../engine/sound';
import { AudioManager } from '../audio-manager';
import { PoolManager } from '../content/pool-manager';
import { Registry } from '../registry';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { TimeManager } from '../time/time-manager';
import { AutoReleasePool } from './auto-release-pool';
import { MainManager } from './main-manager';
import { MyComponent } from './my-component';
import { RunInBackground } from './run-in-background';

const fullScreenStyle: Style = { position: 'absolute', width: '100%', height: '100%' };

/**
 * Creates the layers, from the lowest to the topmost. The world is in "scene", the only layer without a flex layout.
 */
const createLayers = () => ({
  scene: make(Component, { name: 'scene' }),
  BottomLayer: make(Component, { name: 'BottomLayer', style: fullScreenStyle }),
  CenterLayer: make(Component, { name: 'CenterLayer', style: fullScreenStyle }),
  TopLayer: make(Component, { name: 'TopLayer', style: fullScreenStyle }),
  TipsLayer: make(Component, { name: 'TipsLayer', style: fullScreenStyle }),
  ToastLayer: make(Component, { name: 'ToastLayer', style: fullScreenStyle }),
  TopPopupLayer: make(Component, { name: 'TopPopupLayer', style: fullScreenStyle }),
});

interface MainSceneEntry {
  layer: keyof ReturnType<typeof createLayers>;
  create: () => Component;
}

/** Components that are in the main scene from its start to its end, by the name of their node. */
export const mainScene = new Registry<string, MainSceneEntry>();

/** Root of the main scene. Clocks and timers only advance with the frames of this component. */
export class Main extends MyComponent {
  static instance?: Main;
  readonly layers = createLayers();

  override view = () => Object.values(this.layers);

  override onLoad(): void {
    Main.instance = this;
    this.name = 'main';
    this.style = fullScreenStyle;
    this.layers.scene.node.setAnchor(0.5, 0.5);
    AudioManager.getInstance().setAudioComp(sound);
    this.node.addComponent(RunInBackground);
    this.node.addComponent(PoolManager);
    this.node.addComponent(MainManager);
    for (const [name, { layer, create }] of mainScene.entries()) {
      guard(name, () => {
        this.layers[layer].children = Object.assign(create(), { name });
      });
    }
  }

  /** Keeps the origin of the world in the middle of the screen, so that zooming doesn't move it. */
  override onResize(width: number, height: number): void {
    this.layers.scene.node.setSize(width, height);
    this.layers.scene.node.position.set(width / 2, height / 2);
  }

  /** Clocks advance first, so that timers see the time of their own frame. */
  override update(seconds: number): void {
    SvrTimeUtils.onFrame(seconds);
    AutoReleasePool.getInstance().clear();
    TimeManager.getInstance().onFrame(seconds);
  }

  override onDestroy(): void {
    // The layers are destroyed before the managers, which dialogs may still need while they close.
    for (const layer of Object.values(this.layers)) layer.destroy();
    Main.instance = undefined;
  }
}
