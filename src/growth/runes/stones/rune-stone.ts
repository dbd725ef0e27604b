import { SkillManager } from '../../../combat/skills/skill-manager';
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { Component } from '../../../engine/component';
import { Node } from '../../../engine/node';
import type { AssetHold } from '../../../engine/pictures/assets';
import { Sprite } from '../../../engine/pictures/sprite';
import { Pressable } from '../../../engine/touch/pressable';
import { turnOver } from '../../../ui/kit/animations';
import { fetchPicture } from '../../../ui/kit/fetch-picture';
import { numberText } from '../../../ui/kit/number';
import { iconTexture } from '../../../ui/kit/textures';
import type { RuneRow } from '../rune-table';
import { qualityOf } from '../runes';
import { stoneTexture } from './stone';

const PICTURE_TO_STONE_SIZE = 0.58;
const SHARD_SIZE = 40;

/**
 * Rune, drawn as a stone with the icon that its skill gets. The stone can lie face down until it is turned over. Its
 * position is its middle.
 */
export class RuneStone extends Component {
  private readonly face = new Node('face');
  private readonly stone = new Sprite({ anchor: 0.5 });
  private readonly picture = new Sprite({ anchor: 0.5 });
  private readonly fragments?: Node;
  private readonly hold: AssetHold;
  /** Whether the picture is loaded. */
  isReady = false;

  /** `fragments`: number of fragments into which the rune was dissolved, as the player didn't need it. */
  constructor(
    readonly size: number,
    readonly row: Readonly<RuneRow>,
    fragments = 0,
  ) {
    super();
    this.name = `rune_${row.id}`;
    this.node.setAnchor(0.5, 0.5);
    this.node.setSize(size);
    this.face.position.set(size / 2);
    this.face.addChild(this.stone, this.picture);
    this.node.addChild(this.face);
    const address = DownLoadManager.getRemoteUrl(SkillManager.getSkillIcon(row.skillImg));
    this.hold = fetchPicture(address, Math.round(size * PICTURE_TO_STONE_SIZE), (texture) => {
      this.picture.texture = texture;
      this.isReady = true;
    });
    if (fragments) this.fragments = this.addFragments(fragments);
    this.isOpen = true;
  }

  /** The stone moves already, so that it isn't animated under the finger. */
  set onTap(run: () => void) {
    Object.assign(this.node.addComponent(Pressable), { firm: true, onTap: run });
  }

  set isOpen(isOpen: boolean) {
    this.stone.texture = stoneTexture(this.size, isOpen ? qualityOf(this.row) : undefined);
    this.picture.visible = isOpen;
    if (this.fragments) this.fragments.visible = isOpen;
  }

  turnStoneOver(): void {
    turnOver(this.face, () => {
      this.isOpen = true;
    });
  }

  onDestroy(): void {
    this.hold.release();
  }

  private addFragments(count: number): Node {
    const number = numberText();
    const shard = new Sprite({ texture: iconTexture('crystals', SHARD_SIZE), anchor: 0.5 });
    number.text = `${count}`;
    number.position.set(2, this.size / 2 - 26);
    shard.position.set(-SHARD_SIZE / 2 + 2, this.size / 2 - 10);
    const fragments = new Node('fragments');
    fragments.addChild(shard, number);
    this.picture.alpha = 0.45;
    return this.face.addChild(fragments);
  }
}
