import { SkillManager } from '../../../combat/skills/skill-manager';
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { Component } from '../../../engine/component';
import { Node } from '../../../engine/node';
import type { Hold } from '../../../engine/pictures/assets';
import { Sprite } from '../../../engine/pictures/sprite';
import { Pressable } from '../../../engine/touch/pressable';
import { fetchPicture } from '../../../ui/kit/album';
import { turnOver } from '../../../ui/kit/gestures';
import { numbers } from '../../../ui/kit/number';
import { iconTexture } from '../../../ui/kit/textures';
import type { RuneRow } from '../rune-table';
import { qualityOf } from '../runes';
import { stoneTexture } from './stone';

const PICTURE = 0.58;
const SHARD = 40;

/**
 * A rune: a stone with the picture that its skill has with it. It may lie on its face until it is turned over. Its middle
 * is where it stands.
 */
export class RuneStone extends Component {
  private readonly face = new Node('face');
  private readonly stone = new Sprite({ anchor: 0.5 });
  private readonly picture = new Sprite({ anchor: 0.5 });
  private readonly fragments?: Node;
  private readonly hold: Hold;
  /** Its picture is there. */
  isReady = false;

  /** `fragments`: nobody needed it, and that is what is left. */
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
    this.hold = fetchPicture(address, Math.round(size * PICTURE), (texture) => {
      this.picture.texture = texture;
      this.isReady = true;
    });
    if (fragments) this.fragments = this.addFragments(fragments);
    this.isOpen = true;
  }

  /** It moves, and so it keeps still under the finger. */
  set onTap(run: () => void) {
    Object.assign(this.node.addComponent(Pressable), { firm: true, onTap: run });
  }

  set isOpen(isOpen: boolean) {
    this.stone.texture = stoneTexture(this.size, isOpen ? qualityOf(this.row) : undefined);
    this.picture.visible = isOpen;
    if (this.fragments) this.fragments.visible = isOpen;
  }

  turn(): void {
    turnOver(this.face, () => {
      this.isOpen = true;
    });
  }

  onDestroy(): void {
    this.hold.release();
  }

  private addFragments(count: number): Node {
    const number = numbers();
    const shard = new Sprite({ texture: iconTexture('crystals', SHARD), anchor: 0.5 });
    number.text = `${count}`;
    number.position.set(2, this.size / 2 - 26);
    shard.position.set(-SHARD / 2 + 2, this.size / 2 - 10);
    const fragments = new Node('fragments');
    fragments.addChild(shard, number);
    this.picture.alpha = 0.45;
    return this.face.addChild(fragments);
  }
}
