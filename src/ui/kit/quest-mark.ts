import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { turnOver } from './animations';
import { SkinSprite } from './skin-sprite';

const MARK_SIZE = 44;

export type QuestMarkName = `${'Main' | 'Side' | 'Daily'}${'New' | 'Busy' | 'Done'}` | 'MainLater';

/**
 * Coin beside a quest. Its colour tells the kind of quest, its sign is the same as over the head of the NPC who waits
 * for the player.
 */
export class QuestMark extends Component {
  private readonly coin = new SkinSprite('questMainNew', MARK_SIZE, MARK_SIZE);
  private shown?: QuestMarkName;

  constructor(node?: Node) {
    super(node);
    this.style = { width: MARK_SIZE, height: MARK_SIZE };
    this.node.addChild(this.coin);
  }

  /** Turns the coin over if the mark changes. */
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
