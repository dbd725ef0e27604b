import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { returnSkinSprite, takeSkinSprite } from './skin-sprite';
import type { SkinName } from './skins';

/** Skin of a node. Lies below everything else on the node and has the node's size. */
class Skin extends Component {
  readonly sprite = takeSkinSprite();

  constructor(node: Node) {
    super(node);
    node.addChildAt(this.sprite, 0);
  }

  onResize(width: number, height: number): void {
    this.sprite.fit(width, height);
  }

  onDestroy(): void {
    returnSkinSprite(this.sprite);
  }
}

/** Sets or changes the skin of a component. */
export function setSkin({ node }: Component, name: SkinName): void {
  // Stops if the component was destroyed: its sprite may belong to another component by now.
  if (!node.isValid) return;
  const { sprite } = node.getComponent(Skin) ?? node.addComponent(Skin);
  sprite.skin = name;
  sprite.fit(node.width, node.height);
}
