import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { TeamMember } from '../team-member';
import { MemberCard, type MemberDeeds, PLATE } from './member-card';

const GAP = 6;
/** How far back the five places stand. */
const steps = [0, 64, 0, 64, 0] as const;
/** From the furthest to the nearest. */
const order = [1, 3, 0, 4, 2] as const;
/** In which they are taken: the middle first. */
const seats = [2, 1, 3, 0, 4] as const;
const NEAR = 1.62;
const FAR = 1.42;
/** Of the plates in front, above the lower edge: below them it is said whose companions they are, in two lines. */
const LOW = 52;
/** The last ones stand nearer than their plates: what they carry stays within the frame. */
const MOST = 232;
/** How far the figures stand above the foot of their plates. */
const FEET = 46;
const SHADOW = '#6B4C74';
/** How large it is on a stage of that height: it grows with the room. */
const GIANT = 1.12;
const USUAL = 500;
/** Where its feet are, above the lower edge. */
const BACK = 150;

/** The five of a party in full figure, and behind them the shadow of whom they have come for. */
export class LineUp extends Column {
  readonly theatre = make(Theatre, { isOpen: true, mood: 5, style: { flexGrow: 1, flexBasis: 0 } });
  /** Smaller figures leave room for buttons above them. */
  protected readonly figureScale: number = 1;
  private readonly shadow = new UISpineComp();
  protected readonly cards = steps.map((back) => make(MemberCard, { style: { marginBottom: back } }));

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    this.theatre,
    <Row gap={GAP} justify="center" align="flex-end" style={{ position: 'absolute', left: 0, right: 0, bottom: LOW }}>
      {this.cards}
    </Row>,
  ];

  override onLoad(): void {
    const { easel, backdrop } = this.theatre;
    backdrop.addChild(this.shadow.node);
    this.shadow.node.position.set(0, -70);
    for (const i of order) {
      const { stand } = this.cards[i]!;
      const back = steps[i]!;
      const scale = (back ? FAR : NEAR) * this.figureScale;
      easel.addChild(stand);
      stand.position.set(Math.max(-MOST, Math.min((i - 2) * (PLATE + GAP), MOST)), -FEET - LOW - back);
      stand.scale.set(i > 2 ? -scale : scale, scale);
    }
  }

  override onResize(): void {
    this.fit();
  }

  private fit(): void {
    const { height } = this.node;
    const most = (height - BACK) / this.shadow.getWornHeight();
    this.shadow.node.scale.set(Math.min((GIANT * height) / USUAL, most));
  }

  set deeds(deeds: MemberDeeds) {
    for (const card of this.cards) Object.assign(card.deeds, deeds);
  }

  /** The model of whom they have come for. */
  set boss(model: string) {
    const path = model && `monster/${model}`;
    this.shadow.visible = !!path;
    if (path && path !== this.shadow.resId) this.shadow.play(path, 'idle', () => this.dim());
  }

  private dim(): void {
    this.shadow.setColor(SHADOW);
    this.fit();
  }

  /** For those of whom it is said elsewhere whose companions they are. */
  set showsMasters(showsMasters: boolean) {
    for (const card of this.cards) card.showsMaster = showsMasters;
  }

  /** The mark of a mentor or his trainee. */
  postOf(id: string): Node | undefined {
    return this.cards.find(({ member }) => member?.id === id)?.post.node;
  }

  /**
   * Whoever is there already stays where he stands. `isOpen`: others could still come. `isTurn`: another party takes the
   * stage.
   */
  show(members: readonly TeamMember[], isOpen = true, isTurn = false): void {
    const { cards } = this;
    const seated = cards.map(({ member }) => members.find(({ id }) => id === member?.id));
    const others = members.filter((one) => !seated.includes(one));
    // A leader who has just come stands in the middle.
    others.sort((a, b) => Number(!!b.isLeader) - Number(!!a.isLeader));
    for (const seat of seats) seated[seat] ??= others.shift();
    for (const [i, card] of cards.entries()) card.show(seated[i], isOpen, isTurn);
  }
}
