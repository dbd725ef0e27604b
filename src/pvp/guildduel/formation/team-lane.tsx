import { MyUtils } from '../../../core/my-utils';
import type { TeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { startPulse, stopPulse, swell } from '../../../ui/kit/animations';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import {
  BANNER_POSITION,
  CHOSEN_PLACE_LIGHT_SIZE,
  GROUND_HEIGHT,
  PLACE_CENTERS,
  paintChosenPlaceLight,
  paintTeamRing,
} from './ring';

const PLACE_WIDTH = 150;
const FIGURE_SCALE = 0.9;
const LANE_HEIGHT = 196;
/** Pixels by which a fighter drops onto his place, and the seconds in which fighters appear and disappear. */
const FIGURE_DROP_HEIGHT = 60;
const FIGURE_APPEAR_SECONDS = 0.2;
const FIGURE_DISAPPEAR_SECONDS = 0.12;

/** Place in a team. `who` is undefined if nothing but the fighter's id is known. */
export interface TeamPlace {
  id: string;
  who?: TeamMember;
}

/** Place in the ring. A tap removes its fighter, or chooses the empty place for the next one. */
class PlaceInRing extends Box {
  /** Whether the player can't put another character on this place. */
  isFixed = false;
  private shown?: string;
  private readonly figure = new UserModelComp();
  /** Node that moves when a fighter appears or disappears. The figure's own position depends on its size. */
  private readonly stand = new Node('stand');
  private readonly txtName = make(Label, { look: 'bar', color: textColor.ink.title, fit: true });
  private readonly vocation = make(VocationSign, { style: { width: 22, height: 22 } });
  private readonly txtLevel = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly txtPower = make(Label, { look: 'bar', color: textColor.ink.gold });
  private readonly details = make(Column, {
    align: 'center',
    style: { position: 'absolute', left: 4, right: 4, bottom: 2 },
    children: [
      <Row gap={3}>{[this.vocation, this.txtName]}</Row>,
      <Row gap={4}>
        {this.txtLevel}
        <Icon icon="power" size={22} />
        {this.txtPower}
      </Row>,
    ],
  });
  private readonly add = make(SkinPicture, { skin: 'add' });
  private readonly btnGo = make(Row, {
    skin: 'price',
    justify: 'center',
    style: { position: 'absolute', right: 8, top: 34, width: 38, height: 38 },
    children: <SkinPicture skin="minus" />,
  });
  private readonly chosenLight = make(Painting, {
    makeDrawing: paintChosenPlaceLight,
    visible: false,
    style: {
      ...CHOSEN_PLACE_LIGHT_SIZE,
      position: 'absolute',
      left: (PLACE_WIDTH - CHOSEN_PLACE_LIGHT_SIZE.width) / 2,
      bottom: GROUND_HEIGHT - CHOSEN_PLACE_LIGHT_SIZE.height / 2,
    },
  });

  view = () => {
    const across = { position: 'absolute', left: 0, right: 0 } as const;
    this.figure.node.scale.set(FIGURE_SCALE);
    this.stand.addChild(this.figure.node);
    this.node.addChild(this.chosenLight.node, this.stand);
    return [
      <Row justify="center" style={{ ...across, bottom: GROUND_HEIGHT - 31, height: 62 }}>
        {this.add}
      </Row>,
      this.details,
      this.btnGo,
    ];
  };

  override onResize(width: number, height: number): void {
    this.stand.position.set(width / 2, height - GROUND_HEIGHT + 2);
  }

  show({ id, who }: TeamPlace): void {
    this.btnGo.visible = !!id && !this.isFixed;
    this.add.visible = !id && !this.isFixed;
    this.details.visible = !!who;
    if (who) this.showDetails(who);
    const shown = who ? id : '';
    if (shown === this.shown) return;
    const isOld = this.shown !== undefined;
    this.shown = shown;
    if (who) this.figure.showPlayer(who.look);
    this.animateFigure(!!who, isOld && !motion.isReduced);
  }

  private showDetails({ name, level, vocation, power }: TeamMember): void {
    this.txtName.text = name;
    this.vocation.vocation = vocation;
    this.txtLevel.text = `lv.${level}`;
    this.txtPower.text = MyUtils.formatNum2(power);
  }

  set isChosen(isChosen: boolean) {
    this.isSelected = isChosen;
    if (isChosen === this.chosenLight.visible) return;
    if (isChosen) startPulse(this.chosenLight.node, this);
    else stopPulse(this.chosenLight.node);
  }

  /** Drops the figure onto its place, or fades it out. */
  private animateFigure(isThere: boolean, moves: boolean): void {
    const { figure, stand: node } = this;
    stopMotions(node);
    stopMotions(node.pivot);
    node.alpha = 1;
    node.pivot.y = 0;
    if (isThere) figure.visible = true;
    if (!moves) {
      figure.visible = isThere;
    } else if (isThere) {
      node.pivot.y = FIGURE_DROP_HEIGHT;
      animate(node.pivot, this).to(FIGURE_APPEAR_SECONDS, { y: 0 }, 'backOut').start();
    } else {
      animate(node, this)
        .to(FIGURE_DISAPPEAR_SECONDS, { alpha: 0 })
        .call(() => {
          figure.visible = false;
        })
        .start();
    }
  }
}

/** Part of the ring with a team of three and its banner. */
export class TeamLane extends Box {
  onPlace?: (place: number, button: Component) => void;
  private readonly number = make(Label, { look: 'title', color: textColor.ink.title });
  private readonly job = make(Image, { visible: false, style: { width: 66, height: 66 } });
  private readonly sword = make(Icon, { icon: 'power', size: 28 });
  private readonly txtFoot = make(Label, { look: 'nameTag', color: textColor.ink.text });
  /** Warning that a team has no fighters, and so loses its round. */
  private readonly txtEmpty = make(Label, { look: 'nameTag', color: textColor.ink.text, visible: false });
  private totalPower = -1;
  private readonly places = PLACE_CENTERS.map((x, i) =>
    make(PlaceInRing, {
      name: `place${i}`,
      style: { position: 'absolute', left: x - PLACE_WIDTH / 2, width: PLACE_WIDTH, top: 0, bottom: 0 },
      onTap: (button) => this.onPlace?.(i, button),
    }),
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: LANE_HEIGHT };
  }

  view = () => {
    const across = { position: 'absolute', left: 0, width: BANNER_POSITION.x * 2 } as const;
    return [
      <Scene makeDrawing={paintTeamRing} />,
      <Row justify="center" style={{ ...across, top: BANNER_POSITION.y + 30 }}>
        {this.number}
      </Row>,
      <Row justify="center" style={{ ...across, top: BANNER_POSITION.y + 20 }}>
        {this.job}
      </Row>,
      <Row justify="center" gap={4} style={{ ...across, bottom: 8 }}>
        {[this.sword, this.txtFoot]}
      </Row>,
      <Row justify="center" style={{ position: 'absolute', left: BANNER_POSITION.x * 2, right: 0, top: 44 }}>
        {this.txtEmpty}
      </Row>,
      this.places,
    ];
  };

  /** Number of the team, shown on its banner. */
  set team(team: number) {
    this.number.text = `${team}`;
    this.txtEmpty.text = `Round ${team}: no fighters yet`;
  }

  /** Shows the duel job of the team in place of its number. */
  set duelJob({ icon, name }: { icon: string; name: string }) {
    this.number.visible = this.sword.visible = false;
    this.job.visible = true;
    this.job.frame = icon;
    this.txtFoot.text = name;
  }

  /** Shows the formation of another player, which can't be changed. */
  set isFixed(isFixed: boolean) {
    for (const place of this.places) {
      place.isFixed = isFixed;
      if (isFixed) place.onTap = undefined;
    }
  }

  /** Shows the fighters. `chosen` is the place for the next one; -1 for none. */
  show(seats: readonly TeamPlace[], chosen = -1): void {
    for (const [i, place] of this.places.entries()) {
      const seat = seats[i] ?? { id: '' };
      place.show(seat);
      place.isChosen = i === chosen && !seat.id;
    }
    if (this.job.visible) return;
    const sum = seats.reduce((power, { who }) => power + (who?.power ?? 0), 0);
    if (sum === this.totalPower) return;
    if (this.totalPower >= 0) swell(this.txtFoot.node, this);
    this.totalPower = sum;
    this.txtEmpty.visible = !sum;
    this.txtFoot.text = MyUtils.formatNum2(sum);
  }
}
