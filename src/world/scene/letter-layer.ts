import { SceneLayer } from './scene-layer';

/** Layer for names and numbers, which have the same size on the screen at any zoom. */
export class LetterLayer extends SceneLayer {
  private childScale = 1;

  constructor(name: string) {
    super(name);
    this.on('childAdded', (child) => child.scale.set(this.childScale));
  }

  set size(size: number) {
    if (size === this.childScale) return;
    this.childScale = size;
    for (const child of this.children) child.scale.set(size);
  }
}
