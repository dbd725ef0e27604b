import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import { Node } from '../../engine/node';
import { serverNameOf } from '../../login/servers/group-labels';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { Column, Row, whole } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { textColor, type } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { ArenaPkManager } from './arena-pk-manager';
import { clash, FEET } from './count-down-art';
import type { Entrant, Fighter } from './entrants';
import './icons';
import { lookOf } from './looks';

const FROM = 3;
const NUMBER = 190;
/** Seconds in which both sides run in, a number falls in, and the ring comes out behind all that. */
const ENTER = 0.32;
const FALL = 0.2;
const FADE = 0.2;
/** So many times as large a number begins. */
const FAR = 1.5;
const RIDDLE = 150;
/** Of the upper three, so that their names stay clear of the flash. */
const LIFT = 84;
/** Of three the first stands in the middle and in front. */
const spots = {
  one: [{ aside: -138, up: 0, scale: 3.5 }],
  three: [
    { aside: 0, up: 0, scale: 2.4 },
    { aside: -236, up: 36, scale: 2 },
    { aside: 236, up: 36, scale: 2 },
  ],
} as const;

const serverOf = ({ playerInfo }: Fighter): string => serverNameOf(playerInfo?.playerMsg?.serverId ?? '');

/** Nobody has come. */
function makeRiddle(x: number, y: number): Node {
  const { node } = make(Icon, { icon: 'riddle', size: RIDDLE });
  node.position.set(x - RIDDLE / 2, y - RIDDLE - 40);
  return node;
}

/** Both sides come in, and it counts down to the first blow. */
export class CountDownDlg extends BaseDialog<readonly [Entrant, Entrant]> {
  // It has a way of its own to come and go.
  override kind = 'plain' as const;
  private readonly sides = [new Node('attackers'), new Node('defenders')] as const;
  private readonly names = [make(Row, {}), make(Row, {})] as const;
  private readonly timerSpine = make(Label, { name: 'timerSpine', look: 'triumph', color: textColor.ink.title });
  private left = FROM;
  /** Ends the counting. */
  private rest?: () => void;

  /** In a duel of guilds there is a place for each of three, whoever has come. */
  constructor(private readonly isGuild = false) {
    super();
  }

  view = () => {
    const ground = <Painting makeDrawing={clash} style={whole} />;
    ground.node.addChild(...this.sides);
    this.timerSpine.font = { ...type.triumph, size: NUMBER };
    return [
      ground,
      this.names,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: '42%', height: '15%' }}>
        {this.timerSpine}
      </Row>,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    this.node.blocksTouch = true;
  }

  override refresh(sides?: readonly [Entrant, Entrant]): void {
    if (!sides) return;
    for (const [i, { fighters }] of sides.entries()) {
      const isTeam = this.isGuild || fighters.length > 1;
      this.enter(fighters, isTeam ? spots.three : spots.one, i);
      this.names[i]!.refill(isTeam ? this.nameThree(fighters, i) : this.nameOne(fighters[0]!, i));
    }
    this.place();
    this.count(FROM);
    this.rest?.();
    this.rest = this.schedule(() => this.tick(), 1);
  }

  override onResize(): void {
    this.place();
  }

  /** Whoever stands in front covers the others. */
  private enter(fighters: readonly Fighter[], places: (typeof spots)['one' | 'three'], i: number): void {
    const way = i ? -1 : 1;
    for (const [at, { aside, up, scale }] of [...places.entries()].reverse()) {
      const fighter = fighters[at];
      if (!fighter) {
        if (this.isGuild) this.sides[i]!.addChild(makeRiddle(aside * way, -up));
        continue;
      }
      const figure = make(UserModelComp, { name: `spine${i * places.length + at + 1}` });
      figure.node.position.set(aside * way, -up);
      figure.node.scale.set(scale * way, scale);
      this.sides[i]!.addChild(figure.node);
      figure.showPlayer(lookOf(fighter));
    }
  }

  /** It stands where there is room beside him. */
  private nameOne(fighter: Fighter, side: number) {
    return (
      <Column gap={6} align={side ? 'flex-start' : 'flex-end'} style={{ width: 300 }}>
        <VocationSign name="icon_job" vocation={fighter.vocation} style={{ width: 60, height: 60 }} />
        <Label
          name="nickName"
          look="triumph"
          color={textColor.ink.title}
          text={GameUtils.getRealName(fighter.name)}
          fit
        />
        <Label name="server" look="motto" color={textColor.ink.muted} text={serverOf(fighter)} />
      </Column>
    );
  }

  private nameThree(fighters: readonly Fighter[], side: number) {
    return (side ? [2, 0, 1] : [1, 0, 2]).map((at) => {
      const fighter = fighters[at];
      return (
        <Column align="center" style={{ width: 236 }}>
          <Row gap={4}>
            {fighter && <VocationSign vocation={fighter.vocation} />}
            <Label
              look="motto"
              color={textColor.ink.title}
              text={fighter ? GameUtils.getRealName(fighter.name) : this.isGuild ? 'No Roles Available' : ''}
              fit
            />
          </Row>
          <Label look="nameTag" color={textColor.ink.muted} text={fighter ? serverOf(fighter) : ''} />
        </Column>
      );
    });
  }

  private place(): void {
    const { width, height } = this.node;
    for (const [i, side] of this.sides.entries()) {
      const goal = width / 2;
      const isTeam = this.isGuild || side.children.length > 1;
      side.y = height * FEET[i]! - (isTeam && !i ? LIFT : 0);
      side.x = motion.isReduced ? goal : i ? width * 1.6 : -width * 0.6;
      if (!motion.isReduced) move(side, this).to(ENTER, { x: goal }, 'backOut').start();
      this.names[i]!.style = isTeam
        ? { position: 'absolute', left: 21, width: width - 42, justifyContent: 'center', top: side.y + 22 }
        : { position: 'absolute', [i ? 'left' : 'right']: 40, top: side.y - 350 };
    }
  }

  /** The last number stays until the ring is there. */
  private tick(): void {
    if (this.left > 1 || !ArenaPkManager.getInstance().isPreparing) this.count(this.left - 1);
  }

  private count(left: number): void {
    this.left = left;
    if (left <= 0) {
      this.rest?.();
      move(this.node, this)
        .to(FADE, { alpha: 0 })
        .call(() => this.close())
        .start();
      return;
    }
    const { timerSpine } = this;
    timerSpine.text = `${left}`;
    if (motion.isReduced) return;
    timerSpine.node.scale.set(FAR);
    move(timerSpine.node, this).to(FALL, { scale: 1 }, 'backOut').start();
  }
}
