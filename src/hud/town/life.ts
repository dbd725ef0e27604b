import type { Container, Sprite } from '../../engine/pictures/sprite';
import type { AnimationMark, MovingKind } from './sheet';
import type { TownPictures } from './town-pictures';

const FULL_TURN_RADIANS = Math.PI * 2;
const ANIMATION_FRAME_COUNT = 6;
/** Seconds between two updates. The animations need no more, and fewer while the town scrolls. */
const ANIMATION_UPDATE_SECONDS = { still: 1 / 30, scrolled: 1 / 10 };
/** Maximum distance of a moving thing from its mark, in pixels. */
const MAX_DISTANCE_FROM_MARK = 170;
/** Clouds enter beyond one edge and leave over the other. */
const CLOUD_X_RANGE = { from: -300, width: 2600 };

/** Animation of a thing in the town, which repeats. */
interface TownAnimation {
  picture: string;
  seconds: number;
  /** Number of things that follow each other. */
  count?: number;
  alpha?: number;
  /** The thing moves far from its mark, so it is always updated. */
  roams?: boolean;
  /** Draws the animation at a point of its cycle. `at` runs from 0 to 1. */
  move: (view: Sprite, at: number, mark: AnimationMark, pictures: TownPictures) => void;
}

/** Rises from 0 to 1 and falls back to 0, while `at` runs from 0 to 1. */
const riseAndFall = (at: number): number => Math.sin(at * Math.PI);

function setPicture(view: Sprite, picture: ReturnType<TownPictures['getPicture']>): void {
  if (view.texture === picture) return;
  view.texture = picture;
  view.anchor.copyFrom(picture.defaultAnchor!);
}

const flagAnimation = (name: string, speed: number): TownAnimation => ({
  picture: `${name}0`,
  seconds: ANIMATION_FRAME_COUNT / speed,
  move: (view, at, _mark, pictures) =>
    setPicture(view, pictures.getPicture(name + Math.floor(at * ANIMATION_FRAME_COUNT))),
});

const smokeAnimation = (count: number, height: number, drift: number, size: number, alpha: number): TownAnimation => ({
  picture: 'smoke',
  seconds: 4.2,
  count,
  move: (view, at, { x, y }) => {
    view.position.set(x + drift * at * at + Math.sin(at * 7) * 3, y - height * at);
    view.scale.set(size * (0.35 + at));
    view.alpha = alpha * Math.min(1, at * 6) * (1 - at);
  },
});

const townAnimations: Readonly<Record<MovingKind, TownAnimation>> = {
  flag: flagAnimation('flag', 9),
  pennant: flagAnimation('pennant', 11),
  smoke: smokeAnimation(4, 104, 50, 0.95, 1),
  steam: smokeAnimation(3, 60, 16, 0.55, 0.75),
  glow: {
    picture: 'glow',
    seconds: 6,
    move: (view, at) => {
      view.alpha = 0.34 + 0.09 * Math.sin(at * FULL_TURN_RADIANS * 5) + 0.06 * Math.sin(at * FULL_TURN_RADIANS * 12);
    },
  },
  stream: {
    picture: 'glint',
    seconds: 2.6,
    move: (view, at, { x, y, turn = 0 }) => {
      view.position.set(x + Math.cos(turn) * 36 * at, y + Math.sin(turn) * 36 * at);
      view.alpha = 0.8 * riseAndFall(at);
    },
  },
  ripple: {
    picture: 'glint',
    seconds: 3.8,
    move: (view, at, { x }) => {
      view.x = x + 14 * at;
      view.scale.x = 0.7 + 0.7 * riseAndFall(at);
      view.alpha = 0.75 * riseAndFall(at);
    },
  },
  fall: {
    picture: 'drop',
    seconds: 0.9,
    move: (view, at, { y }) => {
      view.y = y + 44 * at * (1 + at);
      view.alpha = 0.9 * riseAndFall(at);
    },
  },
  ship: {
    picture: 'ship',
    seconds: 40,
    move: (view, at, { y }) => {
      view.y = y + 3 * Math.sin(at * FULL_TURN_RADIANS * 7);
      view.rotation = 0.02 * Math.sin(at * FULL_TURN_RADIANS * 5);
    },
  },
  gull: {
    picture: 'gull0',
    seconds: 17,
    move: (view, at, { x, y }, pictures) => {
      view.position.set(x + Math.cos(at * FULL_TURN_RADIANS) * 150, y + Math.sin(at * FULL_TURN_RADIANS) * 46);
      const isGliding = Math.sin(at * FULL_TURN_RADIANS * 3) < 0;
      setPicture(view, pictures.getPicture(`gull${isGliding ? 0 : Math.floor(at * 170) % ANIMATION_FRAME_COUNT}`));
    },
  },
  cloud: {
    picture: 'cloud',
    seconds: 186,
    alpha: 0.22,
    roams: true,
    move: (view, at, { x }) => {
      view.x = CLOUD_X_RANGE.from + ((x + at * CLOUD_X_RANGE.width) % CLOUD_X_RANGE.width);
    },
  },
};

interface MovingThing {
  view: Sprite;
  mark: AnimationMark;
  habit: TownAnimation;
  /** Seconds by which its animation is ahead, so that no two things move in step. */
  ahead: number;
  /** Horizontal position on the ground. */
  x: number;
}

/**
 * Moving things in the town, such as smoke, flags and water. All of them are created before the town is visible, and
 * those out of sight stand still.
 */
export class TownLife {
  private readonly things: MovingThing[] = [];
  private time = 0;
  private shownAt = 0;
  private shownFrom = 0;

  constructor(private readonly pictures: TownPictures) {}

  /** Adds the things that move at these marks, which lie around `at` on the ground. */
  addThings(place: Container, marks: readonly AnimationMark[], at = { x: 0, y: 0 }): void {
    for (const mark of marks) {
      const habit = townAnimations[mark.stir];
      const { count = 1, seconds } = habit;
      const x = at.x + mark.x;
      const chance = Math.abs(Math.sin(x * 12.9 + (at.y + mark.y) * 78.2));
      for (let i = 0; i < count; i++) {
        const view = this.makeView(habit, mark);
        const one = { view, mark, habit, ahead: (chance + i / count) * seconds, x };
        place.addChild(view);
        this.moveThing(one);
        this.things.push(one);
      }
    }
  }

  /** Moves all visible things. `from` and `to`: the part of the town that is visible. */
  update(seconds: number, from: number, to: number): void {
    this.time += seconds;
    const pause = from === this.shownFrom ? ANIMATION_UPDATE_SECONDS.still : ANIMATION_UPDATE_SECONDS.scrolled;
    if (this.time - this.shownAt < pause) return;
    this.shownAt = this.time;
    this.shownFrom = from;
    for (const one of this.things)
      if (one.habit.roams || (one.x > from - MAX_DISTANCE_FROM_MARK && one.x < to + MAX_DISTANCE_FROM_MARK))
        this.moveThing(one);
  }

  private makeView({ picture, alpha = 1 }: TownAnimation, { x, y, tint }: AnimationMark): Sprite {
    const view = this.pictures.makeSprite(picture);
    view.position.set(x, y);
    view.alpha = alpha;
    if (tint) view.tint = tint;
    return view;
  }

  private moveThing({ view, mark, habit, ahead }: MovingThing): void {
    habit.move(view, ((this.time + ahead) / habit.seconds) % 1, mark, this.pictures);
  }
}
