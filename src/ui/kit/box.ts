import { TilingSprite } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { wear } from './skin';
import type { SkinName } from './skins';
import { fibreTexture } from './textures';

/** The style of what fills its parent. */
export const whole = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 } as const;

/** A flex box that may wear a skin and may be tapped. */
export class Box extends Component {
  private pressable?: Pressable;

  constructor(node?: Node) {
    super(node);
    this.style = {};
  }

  set skin(name: SkinName) {
    wear(this, name);
  }

  /** What makes the box a button: made when it is first asked for. */
  get press(): Pressable {
    this.pressable ??= this.node.addComponent(Pressable);
    return this.pressable;
  }

  /** The function gets the box itself, as `ask` wants to know its button. */
  set onTap(run: ((box: this) => void) | undefined) {
    if (run || this.pressable) this.press.onTap = run && (() => run(this));
  }

  /** Selected already: tests don't expect a tap to change anything. */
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

  /** Takes its part of the room that is left over. Without a part it is as large as what it holds. */
  set grow(grow: number | undefined) {
    this.style = { flexGrow: grow ?? 0, flexBasis: grow === undefined ? 'auto' : 0 };
  }
}

/** Children side by side, in the middle of its height. */
export class Row extends Box {
  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center' };
  }
}

/** Children below each other. */
export class Column extends Box {
  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column' };
  }
}

/** Room between the edge of a page and its fibres: enough to clear the round corners, so no mask is needed. */
const FIBRE_INSET = 8;

/** The vellum on which everything is read. */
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
