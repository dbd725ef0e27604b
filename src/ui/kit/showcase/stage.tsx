import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Pressable } from '../../../engine/touch/pressable';
import { Column } from '../box';
import { qualities } from '../theme';
import type { Exhibit } from './exhibit';
import { Performer } from './performer';
import { Plaque } from './plaque';
import { Theatre } from './theatre';

const cornerStyle = { position: 'absolute', top: 14, gap: 10 } as const;

/** Stage for one thing, with its name below. The model moves, and turns under the finger. */
export class Stage extends Column {
  readonly theatre = make(Theatre, { style: { flexGrow: 1, flexBasis: 0 } });
  readonly plaque = new Plaque();
  private readonly performer = new Performer(this.theatre);
  /** Components over the picture: at the left, at the right, or anywhere. */
  left?: Child;
  right?: Child;
  over?: Child;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    Object.assign(this.theatre.node.addComponent(Pressable), { firm: true, onTap: () => this.performer.playAttack() });
  }

  view = () => [
    this.theatre,
    <Column style={{ ...cornerStyle, left: 10 }}>{this.left}</Column>,
    <Column style={{ ...cornerStyle, right: 10 }}>{this.right}</Column>,
    this.over,
    this.plaque,
  ];

  show(exhibit: Exhibit): void {
    const { name, quality, state, stars, level } = exhibit;
    const note = level ? `Lv ${level[0]} / ${level[1]}` : (exhibit.note ?? qualities[quality].name);
    Object.assign(this.plaque, { text: name, color: qualities[quality].onInk, state, stars, note });
    this.theatre.mood = quality;
    this.performer.show(exhibit);
  }

  /** Plays the attack animation of the figure. */
  playAttack(): void {
    this.performer.playAttack();
  }
}
