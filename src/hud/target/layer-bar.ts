import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { FILLING_INSET } from '../../ui/kit/bar';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { HealthBar } from './health-bar';

/** Colours of the layers of a health bar, which repeat. */
const layerColours = ['layerViolet', 'layerGold', 'health'] as const;
const LAYER_FLASH_SECONDS = 0.16;

const layerColourOf = (number: number) => layerColours[number % layerColours.length]!;

/** Health bar with several layers. Below the current one, the next one is already visible. */
export class LayerBar extends HealthBar {
  private readonly next = new SkinSprite('layerGold');
  private readonly flash = new SkinSprite('lost');

  constructor(node?: Node) {
    super(node);
    this.style = { height: 36 };
    this.next.visible = false;
    this.flash.alpha = 0;
    for (const strip of [this.next, this.flash]) strip.position.set(FILLING_INSET);
    this.node.addChildAt(this.next, 1);
    this.node.addChild(this.flash);
  }

  /** Sets which layer is the current one, and whether there is another one below it. */
  setLayer(number: number, hasNext: boolean): void {
    this.kind = layerColourOf(number);
    this.next.visible = hasNext;
    this.next.skin = layerColourOf(number + 1);
  }

  /** Shows a single layer. */
  setSingleLayer(): void {
    this.kind = 'health';
    this.next.visible = false;
  }

  /** Flashes, as the current layer is gone. */
  breakLayer(): void {
    this.part = 1;
    stopMotions(this.flash);
    this.flash.alpha = 1;
    // The filling keeps moving meanwhile.
    animate(this.flash, this.node).to(LAYER_FLASH_SECONDS, { alpha: 0 }, 'quadIn').start();
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    for (const strip of [this.next, this.flash]) strip.fit(width - FILLING_INSET * 2, height - FILLING_INSET * 2);
  }
}
