import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { FILLING_INSET } from '../../ui/kit/bar';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { HealthBar } from './health-bar';

/** They follow each other, and begin anew. */
const colours = ['layerViolet', 'layerGold', 'health'] as const;
const FLASH = 0.16;

const colourOf = (number: number) => colours[number % colours.length]!;

/** Health in bars that lie on each other: below the one that is being worn off the next one shows already. */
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

  /** Which one lies on top, and whether there is another one below it. */
  lay(number: number, hasNext: boolean): void {
    this.kind = colourOf(number);
    this.next.visible = hasNext;
    this.next.skin = colourOf(number + 1);
  }

  /** Health of one piece. */
  layOne(): void {
    this.kind = 'health';
    this.next.visible = false;
  }

  /** The one on top is gone. */
  break(): void {
    this.part = 1;
    stopMotions(this.flash);
    this.flash.alpha = 1;
    // The filling runs on meanwhile.
    move(this.flash, this.node).to(FLASH, { alpha: 0 }, 'quadIn').start();
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    for (const strip of [this.next, this.flash]) strip.fit(width - FILLING_INSET * 2, height - FILLING_INSET * 2);
  }
}
