import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { turnOver } from './gestures';
import { SkinSprite } from './skin-sprite';

const SIZE = 44;

export type QuestMarkName = `${'Main' | 'Side' | 'Daily'}${'New' | 'Busy' | 'Done'}` | 'MainLater';

/** A coin whose colour tells the kind of a quest, and whose sign is the one that hangs over the person who waits. */
export class QuestMark extends Component {
  private readonly coin = new SkinSprite('questMainNew', SIZE, SIZE);
  private shown?: QuestMarkName;

  constructor(node?: Node) {
    super(node);
    this.style = { width: SIZE, height: SIZE };
    this.node.addChild(this.coin);
  }

  /** Turns over when it shows another one. */
  set mark(mark: QuestMarkName) {
    if (mark === this.shown) return;
    const show = () => {
      this.coin.skin = `quest${mark}`;
    };
    if (this.shown) turnOver(this.node, show);
    else show();
    this.shown = mark;
  }
}
