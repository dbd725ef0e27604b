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

const wholeScreen: Style = { position: 'absolute', width: '100%', height: '100%' };

/** From the lowest to the top-most. The world stands in "scene", which is the only one without a layout. */
const makeLayers = () => ({
  scene: make(Component, { name: 'scene' }),
  BottomLayer: make(Component, { name: 'BottomLayer', style: wholeScreen }),
  CenterLayer: make(Component, { name: 'CenterLayer', style: wholeScreen }),
  TopLayer: make(Component, { name: 'TopLayer', style: wholeScreen }),
  TipsLayer: make(Component, { name: 'TipsLayer', style: wholeScreen }),
  ToastLayer: make(Component, { name: 'ToastLayer', style: wholeScreen }),
  TopPopupLayer: make(Component, { name: 'TopPopupLayer', style: wholeScreen }),
});

interface Resident {
  layer: keyof ReturnType<typeof makeLayers>;
  create: () => Component;
}

/** What stands in the main scene from its beginning to its end, by the name of its node. */
export const mainScene = new Registry<string, Resident>();

/** The root of the main scene. Clocks and timers advance with its frames and with nothing else. */
export class Main extends MyComponent {
  static instance?: Main;
  readonly layers = makeLayers();

  override view = () => Object.values(this.layers);

  override onLoad(): void {
    Main.instance = this;
    this.name = 'main';
    this.style = wholeScreen;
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

  /** The world grows and shrinks round the middle of the screen. */
  override onResize(width: number, height: number): void {
    this.layers.scene.node.setSize(width, height);
    this.layers.scene.node.position.set(width / 2, height / 2);
  }

  /** A timer sees the clock of its own frame. */
  override update(seconds: number): void {
    SvrTimeUtils.onFrame(seconds);
    AutoReleasePool.getInstance().clear();
    TimeManager.getInstance().onFrame(seconds);
  }

  override onDestroy(): void {
    // Before the managers end, which screens may still ask for something.
    for (const layer of Object.values(this.layers)) layer.destroy();
    Main.instance = undefined;
  }
}
