import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { TeleportOffer } from '../player/events';
import { ThingManager } from '../things/thing-manager';
import { PlayerChuansong } from '../touch/player-chuansong';
import type { HeadBase } from './head-base';
import './icons';
import { nameText } from './name-text';

interface GuideRow {
  id: string;
  /** Players above this level don't need the hint any more. */
  lvlimit: number;
}

const guideTable = table<GuideRow>(DataFileName.GuideData2);

/** Distance of the teleport button below the character's feet, in pixels. */
const DISTANCE_BELOW_FEET = 40;
const FIGURE_HEIGHT = 125;
/** Seconds until the hint appears, and for half a cycle of its animation. */
const HINT_DELAY_SECONDS = 0.2;
const HINT_HALF_CYCLE_SECONDS = 0.5;
const MIN_HINT_SCALE = 0.8;
const HINT_WIDTH = 400;

/**
 * Teleport button below the player's character while he walks far, with a hint for beginners. It takes him to his
 * destination immediately.
 */
export class TeleportSpot extends Component {
  private readonly flyComp = new PlayerChuansong();
  private readonly nodeLight = make(SkinPicture, { skin: 'beckon' });
  private readonly nodeHand = make(Icon, { icon: 'pointing', size: 56, outline: 48 });
  private readonly hint = make(Component, { visible: false });

  constructor(private readonly head: HeadBase) {
    super();
    head.node.addChild(this.node);
    GlobalData.playerChuangsong = this.flyComp;
  }

  view = () => {
    this.nodeLight.node.position.set(-62, -62);
    this.nodeHand.node.position.set(34, -52);
    Object.assign(this.node.addChild(nameText()), { text: 'Teleport', tint: textColor.ink.gold, y: 44 });
    this.hint.children = [
      this.nodeLight,
      this.nodeHand,
      <Column align="center" style={{ width: HINT_WIDTH, marginLeft: -HINT_WIDTH / 2, marginTop: 66 }}>
        <Row skin="plate" style={{ height: 48, paddingHorizontal: 18 }}>
          <Label look="plate" color={textColor.ink.text} text="Click 'Teleport' to proceed" />
        </Row>
      </Column>,
    ];
    return [this.flyComp, this.hint];
  };

  /** Shows the button with an offer, or hides it without one. */
  offer(offer?: TeleportOffer): void {
    this.visible = offer !== undefined;
    this.flyComp.dataSource = offer;
    this.onPlayAnim(this.visible);
    if (!offer) return;
    this.moveToFeet();
    this.flyComp.playChuanSongAni();
  }

  /** Keeps the button at the character's feet. The name plate, to which it belongs, moves up when he mounts. */
  moveToFeet(): void {
    const own = ThingManager.instance.getThing(GlobalData.selfId);
    this.node.y = (own ? own.topHeight - this.head.height : FIGURE_HEIGHT) + DISTANCE_BELOW_FEET;
  }

  private onPlayAnim(isShown: boolean): void {
    const limit = guideTable.get('lijiqianwang')?.lvlimit;
    const isKnown = !!limit && GlobalData.playerData.level > limit;
    for (const { node } of [this.nodeLight, this.nodeHand]) stopMotions(node);
    this.hint.visible = false;
    if (isShown && !isKnown) this.scheduleOnce(() => this.showHint(), HINT_DELAY_SECONDS);
  }

  private showHint(): void {
    if (!this.visible || this.hint.visible) return;
    this.hint.visible = true;
    animateHint(this.nodeLight.node, 1, 0.5);
    animateHint(this.nodeHand.node, -1, 1);
  }
}

function animateHint(node: Node, x: number, y: number): void {
  node.scale.set(x, y);
  animate(node.scale, node)
    .to(HINT_HALF_CYCLE_SECONDS, { x: x * MIN_HINT_SCALE, y: y * MIN_HINT_SCALE })
    .to(HINT_HALF_CYCLE_SECONDS, { x, y })
    .repeat()
    .start();
}
