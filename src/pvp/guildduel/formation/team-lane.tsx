import { MyUtils } from '../../../core/my-utils';
import type { TeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { move, stopMotions } from '../../../engine/motion';
import { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { breathe, putOut, swell } from '../../../ui/kit/gestures';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { BANNER, GROUND, PLACES, ring, SPOT, spot } from './ring';

const WIDE = 150;
const FIGURE = 0.9;
const HEIGHT = 196;
/** How far somebody drops onto his place, and the seconds for that and for going. */
const FALL = 60;
const COMES = 0.2;
const GOES = 0.12;

/** Who stands there: of some nobody knows more than that. */
export interface Seat {
  id: string;
  who?: TeamMember;
}

/** A place in a team: a tap on somebody sends him away, a tap on an empty one asks who shall stand there. */
class PlaceInRing extends Box {
  /** Only to look at. */
  isFixed = false;
  private shown?: string;
  private readonly figure = new UserModelComp();
  /** It moves when somebody comes or goes: the figure itself is moved by its size. */
  private readonly stand = new Node('stand');
  private readonly txtName = make(Label, { look: 'bar', color: textColor.ink.title, fit: true });
  private readonly vocation = make(VocationSign, { style: { width: 22, height: 22 } });
  private readonly txtLevel = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly txtPower = make(Label, { look: 'bar', color: textColor.ink.gold });
  private readonly about = make(Column, {
    align: 'center',
    style: { position: 'absolute', left: 4, right: 4, bottom: 2 },
    children: [<Row gap={3}>{[this.vocation, this.txtName]}</Row>, <Row gap={9}>{[this.txtLevel, this.txtPower]}</Row>],
  });
  private readonly add = make(SkinPicture, { skin: 'add' });
  private readonly btnGo = make(Row, {
    skin: 'price',
    justify: 'center',
    style: { position: 'absolute', right: 8, top: 34, width: 38, height: 38 },
    children: <SkinPicture skin="minus" />,
  });
  private readonly light = make(Painting, {
    makeDrawing: spot,
    visible: false,
    style: { ...SPOT, position: 'absolute', left: (WIDE - SPOT.width) / 2, bottom: GROUND - SPOT.height / 2 },
  });

  view = () => {
    const across = { position: 'absolute', left: 0, right: 0 } as const;
    this.figure.node.scale.set(FIGURE);
    this.stand.addChild(this.figure.node);
    this.node.addChild(this.light.node, this.stand);
    return [
      <Row justify="center" style={{ ...across, bottom: GROUND - 31, height: 62 }}>
        {this.add}
      </Row>,
      this.about,
      this.btnGo,
    ];
  };

  override onResize(width: number, height: number): void {
    this.stand.position.set(width / 2, height - GROUND + 2);
  }

  show({ id, who }: Seat): void {
    this.btnGo.visible = !!id && !this.isFixed;
    this.add.visible = !id && !this.isFixed;
    this.about.visible = !!who;
    if (who) this.tell(who);
    const shown = who ? id : '';
    if (shown === this.shown) return;
    const isOld = this.shown !== undefined;
    this.shown = shown;
    if (who) this.figure.showPlayer(who.look);
    this.change(!!who, isOld && !motion.isReduced);
  }

  private tell({ name, level, vocation, power }: TeamMember): void {
    this.txtName.text = name;
    this.vocation.vocation = vocation;
    this.txtLevel.text = `lv.${level}`;
    this.txtPower.text = MyUtils.formatNum2(power);
  }

  set isChosen(isChosen: boolean) {
    this.isSelected = isChosen;
    if (isChosen === this.light.visible) return;
    if (isChosen) breathe(this.light.node, this);
    else putOut(this.light.node);
  }

  /** He drops onto his place, or sinks. */
  private change(isThere: boolean, moves: boolean): void {
    const { figure, stand: node } = this;
    stopMotions(node);
    stopMotions(node.pivot);
    node.alpha = 1;
    node.pivot.y = 0;
    if (isThere) figure.visible = true;
    if (!moves) {
      figure.visible = isThere;
    } else if (isThere) {
      node.pivot.y = FALL;
      move(node.pivot, this).to(COMES, { y: 0 }, 'backOut').start();
    } else {
      move(node, this)
        .to(GOES, { alpha: 0 })
        .call(() => {
          figure.visible = false;
        })
        .start();
    }
  }
}

/** A team of three in its part of the ring, under its own banner. */
export class TeamLane extends Box {
  onPlace?: (place: number, button: Component) => void;
  private readonly number = make(Label, { look: 'title', color: textColor.ink.title });
  private readonly job = make(Image, { visible: false, style: { width: 66, height: 66 } });
  private readonly sword = make(Icon, { icon: 'power', size: 28 });
  private readonly txtFoot = make(Label, { look: 'nameTag', color: textColor.ink.text });
  /** Whoever fills one team only would lose two rounds of three, and not know why. */
  private readonly txtEmpty = make(Label, { look: 'nameTag', color: textColor.ink.text, visible: false });
  private sum = -1;
  private readonly places = PLACES.map((x, i) =>
    make(PlaceInRing, {
      name: `place${i}`,
      style: { position: 'absolute', left: x - WIDE / 2, width: WIDE, top: 0, bottom: 0 },
      onTap: (button) => this.onPlace?.(i, button),
    }),
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: HEIGHT };
  }

  view = () => {
    const across = { position: 'absolute', left: 0, width: BANNER.x * 2 } as const;
    return [
      <Scene makeDrawing={ring} />,
      <Row justify="center" style={{ ...across, top: BANNER.y + 30 }}>
        {this.number}
      </Row>,
      <Row justify="center" style={{ ...across, top: BANNER.y + 20 }}>
        {this.job}
      </Row>,
      <Row justify="center" gap={4} style={{ ...across, bottom: 8 }}>
        {[this.sword, this.txtFoot]}
      </Row>,
      <Row justify="center" style={{ position: 'absolute', left: BANNER.x * 2, right: 0, top: 44 }}>
        {this.txtEmpty}
      </Row>,
      this.places,
    ];
  };

  /** What is written on its banner. */
  set team(team: number) {
    this.number.text = `${team}`;
    this.txtEmpty.text = `Round ${team}: no fighters yet`;
  }

  /** In place of a number: the job that all of them have in the duel, with the name of its picture. */
  set duty({ icon, name }: { icon: string; name: string }) {
    this.number.visible = this.sword.visible = false;
    this.job.visible = true;
    this.job.frame = icon;
    this.txtFoot.text = name;
  }

  /** A formation of somebody else. */
  set isFixed(isFixed: boolean) {
    for (const place of this.places) {
      place.isFixed = isFixed;
      if (isFixed) place.onTap = undefined;
    }
  }

  /** Who stands where, and which place waits for somebody. */
  show(seats: readonly Seat[], chosen = -1): void {
    for (const [i, place] of this.places.entries()) {
      const seat = seats[i] ?? { id: '' };
      place.show(seat);
      place.isChosen = i === chosen && !seat.id;
    }
    if (this.job.visible) return;
    const sum = seats.reduce((power, { who }) => power + (who?.power ?? 0), 0);
    if (sum === this.sum) return;
    if (this.sum >= 0) swell(this.txtFoot.node, this);
    this.sum = sum;
    this.txtEmpty.visible = !sum;
    this.txtFoot.text = MyUtils.formatNum2(sum);
  }
}
