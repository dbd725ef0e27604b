import type { Container, Sprite } from '../../engine/pictures/sprite';
import type { Mark, Stir } from './sheet';
import type { TownPictures } from './town-pictures';

const TURN = Math.PI * 2;
const FRAMES = 6;
/** Seconds between two pictures: none needs more, and while all of it passes by, few are seen. */
const PAUSE = { still: 1 / 30, scrolled: 1 / 10 };
/** How far something may be from its mark. */
const REACH = 170;
/** Clouds come from beyond the one edge and leave over the other. */
const SKY = { from: -300, width: 2600 };

/** How something moves in a time that begins again and again. */
interface Habit {
  picture: string;
  seconds: number;
  /** So many follow each other. */
  count?: number;
  alpha?: number;
  /** It is seen far from its mark. */
  roams?: boolean;
  /** `at` runs from 0 to 1. */
  move: (view: Sprite, at: number, mark: Mark, pictures: TownPictures) => void;
}

/** From 0 to 1 and back. */
const swell = (at: number): number => Math.sin(at * Math.PI);

function turnTo(view: Sprite, picture: ReturnType<TownPictures['get']>): void {
  if (view.texture === picture) return;
  view.texture = picture;
  view.anchor.copyFrom(picture.defaultAnchor!);
}

const wave = (name: string, speed: number): Habit => ({
  picture: `${name}0`,
  seconds: FRAMES / speed,
  move: (view, at, _mark, pictures) => turnTo(view, pictures.get(name + Math.floor(at * FRAMES))),
});

const rise = (count: number, height: number, drift: number, size: number, alpha: number): Habit => ({
  picture: 'smoke',
  seconds: 4.2,
  count,
  move: (view, at, { x, y }) => {
    view.position.set(x + drift * at * at + Math.sin(at * 7) * 3, y - height * at);
    view.scale.set(size * (0.35 + at));
    view.alpha = alpha * Math.min(1, at * 6) * (1 - at);
  },
});

const habits: Readonly<Record<Stir, Habit>> = {
  flag: wave('flag', 9),
  pennant: wave('pennant', 11),
  smoke: rise(4, 104, 50, 0.95, 1),
  steam: rise(3, 60, 16, 0.55, 0.75),
  glow: {
    picture: 'glow',
    seconds: 6,
    move: (view, at) => {
      view.alpha = 0.34 + 0.09 * Math.sin(at * TURN * 5) + 0.06 * Math.sin(at * TURN * 12);
    },
  },
  stream: {
    picture: 'glint',
    seconds: 2.6,
    move: (view, at, { x, y, turn = 0 }) => {
      view.position.set(x + Math.cos(turn) * 36 * at, y + Math.sin(turn) * 36 * at);
      view.alpha = 0.8 * swell(at);
    },
  },
  ripple: {
    picture: 'glint',
    seconds: 3.8,
    move: (view, at, { x }) => {
      view.x = x + 14 * at;
      view.scale.x = 0.7 + 0.7 * swell(at);
      view.alpha = 0.75 * swell(at);
    },
  },
  fall: {
    picture: 'drop',
    seconds: 0.9,
    move: (view, at, { y }) => {
      view.y = y + 44 * at * (1 + at);
      view.alpha = 0.9 * swell(at);
    },
  },
  ship: {
    picture: 'ship',
    seconds: 40,
    move: (view, at, { y }) => {
      view.y = y + 3 * Math.sin(at * TURN * 7);
      view.rotation = 0.02 * Math.sin(at * TURN * 5);
    },
  },
  gull: {
    picture: 'gull0',
    seconds: 17,
    move: (view, at, { x, y }, pictures) => {
      view.position.set(x + Math.cos(at * TURN) * 150, y + Math.sin(at * TURN) * 46);
      const isGliding = Math.sin(at * TURN * 3) < 0;
      turnTo(view, pictures.get(`gull${isGliding ? 0 : Math.floor(at * 170) % FRAMES}`));
    },
  },
  cloud: {
    picture: 'cloud',
    seconds: 186,
    alpha: 0.22,
    roams: true,
    move: (view, at, { x }) => {
      view.x = SKY.from + ((x + at * SKY.width) % SKY.width);
    },
  },
};

interface Living {
  view: Sprite;
  mark: Mark;
  habit: Habit;
  /** Seconds by which it is ahead: no two keep step. */
  ahead: number;
  /** Where on the ground it is. */
  x: number;
}

/** Smoke, flags and water. Nothing is made while the town is seen, and what is out of sight stands still. */
export class TownLife {
  private readonly all: Living[] = [];
  private time = 0;
  private shownAt = 0;
  private shownFrom = 0;

  constructor(private readonly pictures: TownPictures) {}

  /** What moves at these marks, which lie round `at` on the ground. */
  add(place: Container, marks: readonly Mark[], at = { x: 0, y: 0 }): void {
    for (const mark of marks) {
      const habit = habits[mark.stir];
      const { count = 1, seconds } = habit;
      const x = at.x + mark.x;
      const chance = Math.abs(Math.sin(x * 12.9 + (at.y + mark.y) * 78.2));
      for (let i = 0; i < count; i++) {
        const view = this.makeView(habit, mark);
        const one = { view, mark, habit, ahead: (chance + i / count) * seconds, x };
        place.addChild(view);
        this.move(one);
        this.all.push(one);
      }
    }
  }

  /** `from` and `to` tell which part of the town is seen. */
  update(seconds: number, from: number, to: number): void {
    this.time += seconds;
    const pause = from === this.shownFrom ? PAUSE.still : PAUSE.scrolled;
    if (this.time - this.shownAt < pause) return;
    this.shownAt = this.time;
    this.shownFrom = from;
    for (const one of this.all) if (one.habit.roams || (one.x > from - REACH && one.x < to + REACH)) this.move(one);
  }

  private makeView({ picture, alpha = 1 }: Habit, { x, y, tint }: Mark): Sprite {
    const view = this.pictures.sprite(picture);
    view.position.set(x, y);
    view.alpha = alpha;
    if (tint) view.tint = tint;
    return view;
  }

  private move({ view, mark, habit, ahead }: Living): void {
    habit.move(view, ((this.time + ahead) / habit.seconds) % 1, mark, this.pictures);
  }
}
