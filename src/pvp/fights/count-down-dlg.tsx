import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { Node } from '../../engine/node';
import { serverNameOf } from '../../login/servers/group-labels';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { textColor, type } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { ArenaPkManager } from './arena-pk-manager';
import { FEET_HEIGHTS, paintClash } from './count-down-art';
import type { Entrant, Fighter } from './entrants';
import './icons';
import { lookOf } from './looks';

const COUNTDOWN_START = 3;
const NUMBER_FONT_SIZE = 190;
/** Seconds in which both sides run in, a number drops in, and the dialog fades out. */
const TEAM_ENTER_SECONDS = 0.32;
const NUMBER_DROP_SECONDS = 0.2;
const DIALOG_FADE_SECONDS = 0.2;
/** Scale with which a number begins to drop in. */
const NUMBER_START_SCALE = 1.5;
const QUESTION_MARK_SIZE = 150;
/** Pixels by which the upper team stands higher, so that its names stay clear of the flash. */
const UPPER_TEAM_LIFT = 84;
/** Positions and scales of the figures: the first of three stands in the middle and in front. */
const figureSpots = {
  one: [{ aside: -138, up: 0, scale: 3.5 }],
  three: [
    { aside: 0, up: 0, scale: 2.4 },
    { aside: -236, up: 36, scale: 2 },
    { aside: 236, up: 36, scale: 2 },
  ],
} as const;

const serverNameFor = ({ playerInfo }: Fighter): string => serverNameOf(playerInfo?.playerMsg?.serverId ?? '');

/** Question mark in place of a missing fighter. */
function makeQuestionMark(x: number, y: number): Node {
  const { node } = make(Icon, { icon: 'riddle', size: QUESTION_MARK_SIZE });
  node.position.set(x - QUESTION_MARK_SIZE / 2, y - QUESTION_MARK_SIZE - 40);
  return node;
}

/** Countdown before a fight, during which both sides run in. */
export class CountDownDlg extends BaseDialog<readonly [Entrant, Entrant]> {
  // The dialog has its own animations for opening and closing.
  override kind = 'plain' as const;
  private readonly sides = [new Node('attackers'), new Node('defenders')] as const;
  private readonly names = [make(Row, {}), make(Row, {})] as const;
  private readonly timerSpine = make(Label, { name: 'timerSpine', look: 'triumph', color: textColor.ink.title });
  private secondsLeft = COUNTDOWN_START;
  private stopCountdown?: () => void;

  /** `isGuild`: guild duels show three places on each side, even if some are empty. */
  constructor(private readonly isGuild = false) {
    super();
  }

  view = () => {
    const ground = <Painting makeDrawing={paintClash} style={fillParent} />;
    ground.node.addChild(...this.sides);
    this.timerSpine.font = { ...type.triumph, size: NUMBER_FONT_SIZE };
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
      this.addFigures(fighters, isTeam ? figureSpots.three : figureSpots.one, i);
      this.names[i]!.replaceChildren(isTeam ? this.makeTeamNames(fighters, i) : this.makeFighterName(fighters[0]!, i));
    }
    this.placeTeams();
    this.showNumber(COUNTDOWN_START);
    this.stopCountdown?.();
    this.stopCountdown = this.schedule(() => this.countDownBySecond(), 1);
  }

  override onResize(): void {
    this.placeTeams();
  }

  /** Adds the figures of a side in reverse order, so that the first covers the others. */
  private addFigures(fighters: readonly Fighter[], places: (typeof figureSpots)['one' | 'three'], i: number): void {
    const way = i ? -1 : 1;
    for (const [at, { aside, up, scale }] of [...places.entries()].reverse()) {
      const fighter = fighters[at];
      if (!fighter) {
        if (this.isGuild) this.sides[i]!.addChild(makeQuestionMark(aside * way, -up));
        continue;
      }
      const figure = make(UserModelComp, { name: `spine${i * places.length + at + 1}` });
      figure.node.position.set(aside * way, -up);
      figure.node.scale.set(scale * way, scale);
      this.sides[i]!.addChild(figure.node);
      figure.showPlayer(lookOf(fighter));
    }
  }

  /** Name, class and server of a single fighter, beside his figure. */
  private makeFighterName(fighter: Fighter, side: number) {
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
        <Label name="server" look="motto" color={textColor.ink.muted} text={serverNameFor(fighter)} />
      </Column>
    );
  }

  private makeTeamNames(fighters: readonly Fighter[], side: number) {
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
          <Label look="nameTag" color={textColor.ink.muted} text={fighter ? serverNameFor(fighter) : ''} />
        </Column>
      );
    });
  }

  private placeTeams(): void {
    const { width, height } = this.node;
    for (const [i, side] of this.sides.entries()) {
      const goal = width / 2;
      const isTeam = this.isGuild || side.children.length > 1;
      side.y = height * FEET_HEIGHTS[i]! - (isTeam && !i ? UPPER_TEAM_LIFT : 0);
      side.x = motion.isReduced ? goal : i ? width * 1.6 : -width * 0.6;
      if (!motion.isReduced) animate(side, this).to(TEAM_ENTER_SECONDS, { x: goal }, 'backOut').start();
      this.names[i]!.style = isTeam
        ? { position: 'absolute', left: 21, width: width - 42, justifyContent: 'center', top: side.y + 22 }
        : { position: 'absolute', [i ? 'left' : 'right']: 40, top: side.y - 350 };
    }
  }

  /** Counts down by one, but stays at 1 until the ring has loaded. */
  private countDownBySecond(): void {
    if (this.secondsLeft > 1 || !ArenaPkManager.getInstance().isPreparing) this.showNumber(this.secondsLeft - 1);
  }

  private showNumber(left: number): void {
    this.secondsLeft = left;
    if (left <= 0) {
      this.stopCountdown?.();
      animate(this.node, this)
        .to(DIALOG_FADE_SECONDS, { alpha: 0 })
        .call(() => this.close())
        .start();
      return;
    }
    const { timerSpine } = this;
    timerSpine.text = `${left}`;
    if (motion.isReduced) return;
    timerSpine.node.scale.set(NUMBER_START_SCALE);
    animate(timerSpine.node, this).to(NUMBER_DROP_SECONDS, { scale: 1 }, 'backOut').start();
  }
}
