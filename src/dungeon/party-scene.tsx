import type { Child } from '../engine/component';
import { make } from '../engine/make';
import { move } from '../engine/motion';
import type { Node } from '../engine/node';
import { motion } from '../ui/kit/appear';
import { Box, Column, whole } from '../ui/kit/box';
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
}

/** Between two of them, and how far behind the others every second one stands. */
const APART = 128;
const BEHIND = 62;
const SIZE = { near: 1.48, far: 1.32 };
/** Of their names, without titles and with them, and how far above the lower edge they lie. */
const PLATE = { width: 122, plain: 40, titled: 62 };
const GROUND = 14;
/** From where they step forward, and in how many seconds; the next party only fades in. */
const WAY = 24;
const STEP = 0.22;
const FADE = 0.16;
/** Where nobody stands yet. */
const SHADOW = '#3A4778';

/** Every second one from the middle on. */
const isBehind = (aside: number): boolean => Math.floor(Math.abs(aside)) % 2 === 1;

/** A party in the place where it has been, each with his name at his feet. */
export class PartyScene extends Box {
  /** Over the painting. */
  over?: Child;
  private readonly painting = new Scene();
  private readonly ground = make(Box, { style: whole });
  private people?: Box;
  private place = '';
  /** Those who are still on their way. */
  private missing = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1 };
  }

  view = () => [this.painting, this.ground, this.over];

  /** All have come. */
  get isComplete(): boolean {
    return !this.missing;
  }

  set mapId(mapId: string) {
    if (mapId === this.place) return;
    this.place = mapId;
    this.painting.makeDrawing = paintingOf(mapId);
  }

  /** From left to right. Whoever is missing is a shadow. */
  set party(party: readonly (PartyFigure | undefined)[]) {
    const before = this.people;
    const people = make(Box, { style: whole });
    this.people = people;
    this.missing = party.length;
    people.children = lineUp(party, () => {
      if (people === this.people) this.missing--;
    });
    this.ground.children = people;
    people.node.alpha = 0;
    if (!before) {
      if (!motion.isReduced) people.node.y = -WAY;
      move(people.node, people).to(STEP, { alpha: 1, y: 0 }, 'backOut').start();
      return;
    }
    move(people.node, people).to(FADE, { alpha: 1 }).start();
    move(before.node, before)
      .to(FADE, { alpha: 0 })
      .call(() => before.destroy())
      .start();
  }
}

/** Whoever stands in front covers the others. */
function lineUp(party: readonly (PartyFigure | undefined)[], arrive: () => void): Child {
  const middle = (party.length - 1) / 2;
  const high = party.some((one) => one?.title) ? PLATE.titled : PLATE.plain;
  return party
    .map((one, i) => ({ one, aside: i - middle }))
    .sort((a, b) => Number(isBehind(b.aside)) - Number(isBehind(a.aside)))
    .map(({ one, aside }) => [makeFigure(one, aside, high, arrive), one && makePlate(one, aside, high)]);
}

const upOf = (aside: number): number => GROUND + (isBehind(aside) ? BEHIND : 0);

function makeFigure(one: PartyFigure | undefined, aside: number, high: number, arrive: () => void) {
  const figure = new UserModelComp();
  const size = isBehind(aside) ? SIZE.far : SIZE.near;
  figure.node.scale.set(aside > 0 ? -size : size, size);
  if (!one) figure.setColor(SHADOW);
  // Nobody rides on a stage.
  const look = one?.look ?? { playerMsg: { race: 1 } };
  figure.showPlayer({ ...look, playerMsg: { ...look.playerMsg, mountId: '' } }, arrive);
  const spot = make(Box, {
    style: { position: 'absolute', left: '50%', marginLeft: aside * APART, bottom: upOf(aside) + high, width: 0 },
  });
  spot.node.addChild(figure.node);
  return spot;
}

const makePlate = ({ name, title, isSelf }: PartyFigure, aside: number, high: number) => (
  <Column
    skin="plate"
    align="center"
    justify="center"
    gap={2}
    style={{
      ...{ position: 'absolute', left: '50%', marginLeft: aside * APART - PLATE.width / 2, bottom: upOf(aside) },
      ...{ width: PLATE.width, height: high, paddingHorizontal: 3 },
    }}
  >
    <Label look="chip" color={isSelf ? textColor.ink.gold : textColor.ink.text} text={name} fit />
    {title && <Label look="small" color={textColor.ink.gold} text={title} fit />}
  </Column>
);
