import { TilingSprite } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { setSkin } from './skin';
import type { SkinName } from './skins';
import { fibreTexture } from './textures';

/** Style of a component that fills its parent. */
export const fillParent = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 } as const;

/** Flex box that may have a skin and react to taps. */
export class Box extends Component {
  private pressable?: Pressable;

  constructor(node?: Node) {
    super(node);
    this.style = {};
  }

  set skin(name: SkinName) {
    setSkin(this, name);
  }

  /** Makes the box a button. Created at its first use. */
  get press(): Pressable {
    this.pressable ??= this.node.addComponent(Pressable);
    return this.pressable;
  }

  /** Called on a tap. Receives the box, as requests need the button that sends them. */
  set onTap(run: ((box: this) => void) | undefined) {
    if (run || this.pressable) this.press.onTap = run && (() => run(this));
  }

  /** The box is selected already: tests don't expect a tap on it to change anything. */
  set isSelected(isSelected: boolean) {
    if (isSelected || this.pressable) this.press.isSelected = () => isSelected;
  }

  set gap(gap: number) {
    this.style = { gap };
  }

  set justify(justifyContent: Style['justifyContent']) {
    this.style = { justifyContent };
  }

  set align(alignItems: Style['alignItems']) {
    this.style = { alignItems };
  }

  /** Takes this share of the free space. `undefined`: the box is as large as its content. */
  set grow(grow: number | undefined) {
    this.style = { flexGrow: grow ?? 0, flexBasis: grow === undefined ? 'auto' : 0 };
  }
}

/** Box with its children side by side, vertically centred. */
export class Row extends Box {
  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center' };
  }
}

/** Box with its children below each other. */
export class Column extends Box {
  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column' };
  }
}

/** Pixels between the edge of a page and its fibres: enough to clear the round corners, so that no mask is needed. */
const FIBRE_INSET = 8;

/** Panel of vellum on which most texts stand. */
export class Page extends Column {
  private readonly fibres = new TilingSprite({ texture: fibreTexture(), x: FIBRE_INSET, y: FIBRE_INSET });

  constructor(node?: Node) {
    super(node);
    this.skin = 'page';
    this.node.addChild(this.fibres);
  }

  onResize(width: number, height: number): void {
    this.fibres.setSize(Math.max(0, width - FIBRE_INSET * 2), Math.max(0, height - FIBRE_INSET * 2));
  }
}
