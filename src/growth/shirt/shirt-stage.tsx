/*
 * Shows the state of ChenyiManager as a picture with a plaque. Nothing here listens for changes:
 * the owner calls show() after each one, and playImprovement() when the effects are wanted. show()
 * refreshes the texts every time, but the drawing only when the quality differs from the one
 * shown. The stage owns the texture made for that drawing and has to destroy it itself.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/pictures/sprite';
import { Column, fillParent } from '../../ui/kit/box';
import { Flash, Sparks } from '../../ui/kit/burst';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { drawingTexture } from '../../ui/kit/textures';
import { type QualityId, qualities } from '../../ui/kit/theme';
import { ChenyiManager } from './chenyi-manager';
import { DUMMY_SIZE, shirtOn } from './tailors-dummy';

/** Scale of the shirt's drawing, to match the size of characters. */
const SHIRT_SCALE = 0.42;

/** Stage with the shirt, before a sky in the colour of its quality. */
export class ShirtStage extends Column {
  private readonly theatre = make(Theatre, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly plaque = new Plaque();
  private readonly flash = make(Flash, { style: fillParent });
  private readonly sparks = make(Sparks, { style: fillParent });
  private readonly shirt = new Sprite({ anchor: { x: 0.5, y: 0.9 }, scale: SHIRT_SCALE });
  private texture?: ReturnType<typeof drawingTexture>;
  /**
   * Stays undefined until the first drawing, so that 0, which stands for no shirt, also counts as
   * a change and gets drawn.
   */
  private shown?: QualityId | 0;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.theatre.place.addChild(this.shirt);
    this.append([this.theatre, this.flash, this.sparks, this.plaque]);
  }

  show(): void {
    const { isActive, quality, stars, level } = ChenyiManager.getInstance();
    const { name, onInk } = qualities[quality];
    Object.assign(this.plaque, { text: 'Shirt', color: onInk, stars, state: isActive ? 'owned' : 'locked' });
    this.plaque.facts = isActive
      ? [
          { icon: 'levelUp', text: `Lv: ${level}` },
          { icon: 'shirt', text: `Quality: ${name}` },
        ]
      : [];
    this.theatre.mood = quality;
    // Without a shirt, `quality` still yields 2, so 0 has to be passed explicitly to get the bare
    // outline.
    this.drawShirt(isActive ? quality : 0);
  }

  playImprovement(): void {
    this.flash.play();
    this.sparks.play();
  }

  onDestroy(): void {
    this.texture?.destroy(true);
  }

  private drawShirt(quality: QualityId | 0): void {
    if (quality === this.shown) return;
    this.shown = quality;
    // The old texture is destroyed only after the sprite has received the new one, so the sprite
    // never holds a destroyed texture.
    const before = this.texture;
    this.texture = drawingTexture(shirtOn(quality || undefined), DUMMY_SIZE.width, DUMMY_SIZE.height);
    this.shirt.texture = this.texture;
    before?.destroy(true);
  }
}
