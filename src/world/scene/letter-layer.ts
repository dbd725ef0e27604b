import { SceneLayer } from './scene-layer';

/** Names and numbers: however far away the camera is, they are as large on the screen. */
export class LetterLayer extends SceneLayer {
  private scaleOfAll = 1;

  constructor(name: string) {
    super(name);
    this.on('childAdded', (child) => child.scale.set(this.scaleOfAll));
  }

  set size(size: number) {
    if (size === this.scaleOfAll) return;
    this.scaleOfAll = size;
    for (const child of this.children) child.scale.set(size);
  }
}
