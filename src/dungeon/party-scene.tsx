import type { Child } from '../engine/component';
import { make } from '../engine/make';
import { move, stopMotions } from '../engine/motion';
import type { Node } from '../engine/node';
import { motion } from '../ui/kit/appear';
import { Box, Column, Row, whole } from '../ui/kit/box';
import { Label } from '../ui/kit/label';
import { Scene } from '../ui/kit/scene';
import { textColor } from '../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../ui/model/user-model-comp';
import { paintingOf } from './places/places';

/** One of those who stand there. */
export interface PartyFigure {
  look: PlayerLook;
  name: string;
  /** Below his name. */
  title?: string;
  isSelf?: boolean;
  /** By which he is known when he is in the next party, too: then he stays. */
  id?: string;
}

/** Between two of them, and from the middle to the last one: his bow or staff stays within the frame. */
const APART = 128;
const MOST = 234;
/** How far behind the others every second one stands. */
const BEHIND = 62;
const SIZE = { near: 1.48, far: 1.32 };
/** Of their names, without titles and with them. Long titles have room: each plate lies above or below the next one. */
const PLATE = { width: 122, most: 176, outer: 142, plain: 40, titled: 62 };
const GROUND = 14;
/** From where they step forward, and in how many seconds; the next party only fades in. */
const WAY = 24;
const STEP = 0.22;
const FADE = 0.16;
/** Where nobody stands yet. */
const SHADOW = '#3A4778';

/** Every second one from the middle on. */
const isBehind = (aside: number): boolean => Math.floor(Math.abs(aside)) % 2 === 1;

/** Somebody on the stage, with his name at his feet. Whoever is missing is a shadow. */
class Standing extends Box {
  hasCome = false;
  private readonly figure = new UserModelComp();
  /** In its middle lies his plate, as wide as it needs to be. */
  private readonly room = make(Row, { justify: 'center' });
  private place?: { x: number; y: number };

  constructor(readonly who: PartyFigure | undefined) {
    super();
    this.style = { position: 'absolute', left: '50%', width: 0 };
    this.node.addChild(this.figure.node);
    if (!who) this.figure.setColor(SHADOW);
    // Nobody rides on a stage.
    const look = who?.look ?? { playerMsg: { race: 1 } };
    this.figure.showPlayer({ ...look, playerMsg: { ...look.playerMsg, mountId: '' } }, () => {
      this.hasCome = true;
    });
    this.append(this.room);
    if (who) this.room.children = makePlate(who);
  }

  /** So far from the middle, with a plate of that height so far above the lower edge. */
  stand(aside: number, height: number, low: number): void {
    const size = isBehind(aside) ? SIZE.far : SIZE.near;
    this.figure.node.scale.set(aside > 0 ? -size : size, size);
    const x = Math.max(-MOST, Math.min(aside * APART, MOST));
    const place = { x, y: low + (isBehind(aside) ? BEHIND : 0) };
    const before = this.place;
    this.place = place;
    this.style = { marginLeft: place.x, bottom: place.y, height };
    const width = Math.abs(aside) > 1 ? PLATE.outer : PLATE.most;
    this.room.style = { position: 'absolute', left: -width / 2, width, top: 0, bottom: 0, alignItems: 'stretch' };
    if (!before || motion.isReduced) return;
    stopMotions(this.node);
    this.node.alpha = 1;
    this.node.position.set(before.x - place.x, place.y - before.y);
    move(this.node).to(STEP, { x: 0, y: 0 }, 'cubicOut').start();
  }

  come(steps: boolean): void {
    this.node.alpha = 0;
    if (steps && !motion.isReduced) this.node.y = -WAY;
    move(this.node)
      .to(steps ? STEP : FADE, { alpha: 1, y: 0 }, steps ? 'backOut' : 'linear')
      .start();
  }

  go(): void {
    stopMotions(this.node);
    move(this.node)
      .to(FADE, { alpha: 0 })
      .call(() => this.destroy())
      .start();
  }
}

const makePlate = ({ name, title, isSelf }: PartyFigure) => (
  <Column skin="plate" align="center" justify="center" gap={2} style={{ minWidth: PLATE.width, paddingHorizontal: 6 }}>
    <Label look="chip" color={isSelf ? textColor.ink.gold : textColor.ink.text} text={name} fit />
    {title && <Label look="small" color={textColor.ink.gold} text={title} fit />}
  </Column>
);

/** A party in the place where it has been, each with his name at his feet. */
export class PartyScene extends Box {
  /** Over the painting. */
  over?: Child;
  /** How far their names lie above the lower edge: further where something hangs over it. */
  low = GROUND;
  private readonly painting = new Scene();
  private readonly ground = make(Box, { style: whole });
  private people: readonly Standing[] = [];
  private place = '';

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1 };
  }

  view = () => [this.painting, this.ground, this.over];

  /** All have come. */
  get isComplete(): boolean {
    return this.people.every(({ hasCome }) => hasCome);
  }

  set mapId(mapId: string) {
    if (mapId === this.place) return;
    this.place = mapId;
    this.painting.makeDrawing = paintingOf(mapId);
  }

  /** From left to right. */
  set party(party: readonly (PartyFigure | undefined)[]) {
    const before = this.people;
    const shadows = before.filter(({ who }) => !who);
    const find = ({ id }: PartyFigure) => (id ? before.find(({ who }) => who?.id === id) : undefined);
    this.people = party.map((one) => (one ? find(one) : shadows.shift()) ?? new Standing(one));
    const gone = before.filter((one) => !this.people.includes(one));
    const isAnother = before.length > 0 && gone.length === before.length;
    const middle = (party.length - 1) / 2;
    const height = party.some((one) => one?.title) ? PLATE.titled : PLATE.plain;
    for (const one of gone) one.go();
    for (const [i, one] of this.people.entries()) {
      one.stand(i - middle, height, this.low);
      if (before.includes(one)) continue;
      this.ground.children = one;
      one.come(!isAnother);
    }
    // Whoever stands in front covers the others.
    for (const [i, { node }] of this.people.entries())
      if (!isBehind(i - middle)) node.siblingIndex = Number.MAX_SAFE_INTEGER;
  }
}
