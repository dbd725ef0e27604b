import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { putAway, takeSkin } from './skin-sprite';
import type { SkinName } from './skins';

/** What a node wears: it lies below all else on it and has its size. */
class Skin extends Component {
  readonly sprite = takeSkin();

  constructor(node: Node) {
    super(node);
    node.addChildAt(this.sprite, 0);
  }

  onResize(width: number, height: number): void {
    this.sprite.fit(width, height);
  }

  onDestroy(): void {
    putAway(this.sprite);
  }
}

/** Dresses a component, or changes what it wears. */
export function wear({ node }: Component, name: SkinName): void {
  // What it wore may be another's by now.
  if (!node.isValid) return;
  const { sprite } = node.getComponent(Skin) ?? node.addComponent(Skin);
  sprite.skin = name;
  sprite.fit(node.width, node.height);
}
