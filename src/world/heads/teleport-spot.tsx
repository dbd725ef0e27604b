import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Offer } from '../player/events';
import { ThingManager } from '../things/thing-manager';
import { PlayerChuansong } from '../touch/player-chuansong';
import type { HeadBase } from './head-base';
import './icons';
import { nameText } from './name-text';

interface GuideRow {
  id: string;
  /** Whoever is above this level knows it by now. */
  lvlimit: number;
}

const guideTable = table<GuideRow>(DataFileName.GuideData2);

/** Below the character's feet. */
const BELOW = 40;
const FIGURE = 125;
/** Seconds until the hint shows, and those of half a beat. */
const PAUSE = 0.2;
const BEAT = 0.5;
const SMALL = 0.8;
const HINT = 400;

/** Below the player while he walks far: a button that takes him to his goal at once, and for beginners a hint. */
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
      <Column align="center" style={{ width: HINT, marginLeft: -HINT / 2, marginTop: 66 }}>
        <Row skin="plate" style={{ height: 48, paddingHorizontal: 18 }}>
          <Label look="plate" color={textColor.ink.text} text="Click 'Teleport' to proceed" />
        </Row>
      </Column>,
    ];
    return [this.flyComp, this.hint];
  };

  /** Without an offer there is nothing to see. */
  offer(offer?: Offer): void {
    this.visible = offer !== undefined;
    this.flyComp.dataSource = offer;
    this.onPlayAnim(this.visible);
    if (!offer) return;
    this.keepBelow();
    this.flyComp.playChuanSongAni();
  }

  /** The name rises when he mounts, the button stays at his feet. */
  keepBelow(): void {
    const own = ThingManager.instance.getThing(GlobalData.selfId);
    this.node.y = (own ? own.topHeight - this.head.height : FIGURE) + BELOW;
  }

  private onPlayAnim(isShown: boolean): void {
    const limit = guideTable.get('lijiqianwang')?.lvlimit;
    const isKnown = !!limit && GlobalData.playerData.level > limit;
    for (const { node } of [this.nodeLight, this.nodeHand]) stopMotions(node);
    this.hint.visible = false;
    if (isShown && !isKnown) this.scheduleOnce(() => this.beckon(), PAUSE);
  }

  private beckon(): void {
    if (!this.visible || this.hint.visible) return;
    this.hint.visible = true;
    beat(this.nodeLight.node, 1, 0.5);
    beat(this.nodeHand.node, -1, 1);
  }
}

function beat(node: Node, x: number, y: number): void {
  node.scale.set(x, y);
  move(node.scale, node)
    .to(BEAT, { x: x * SMALL, y: y * SMALL })
    .to(BEAT, { x, y })
    .repeat()
    .start();
}
