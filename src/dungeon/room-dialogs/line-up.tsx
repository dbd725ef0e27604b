import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { TeamMember } from '../team-member';
import { type MemberActions, MemberCard, PLATE_WIDTH } from './member-card';

const CARD_GAP = 6;
/** Distance of each of the five places from the front row. */
const slotDistances = [0, 64, 0, 64, 0] as const;
/** Indexes of the places from back to front. */
const slotsBackToFront = [1, 3, 0, 4, 2] as const;
/** Indexes of the places in the order in which they are taken: the middle first. */
const slotsByPriority = [2, 1, 3, 0, 4] as const;
const FRONT_FIGURE_SCALE = 1.62;
const BACK_FIGURE_SCALE = 1.42;
/** Distance of the front plates from the lower edge. Plates of partners are larger below, and need more. */
const PLATES_BOTTOM = 52;
const PLATES_BOTTOM_WITH_MASTERS = 68;
/**
 * Largest distance of a figure from the middle. The outer figures stand nearer to the middle than their plates, so that
 * their weapons stay within the frame.
 */
const MAX_FIGURE_OFFSET = 232;
/** Height of the figures' feet above the lower edge of their plates. */
const FEET_HEIGHT = 46;
const BOSS_COLOR = '#6B4C74';
/** Scale of the boss, and the height of the stage at which it applies. The boss grows with the stage. */
const BOSS_SCALE = 1.12;
const REFERENCE_STAGE_HEIGHT = 500;
/** Distance of the boss's feet from the lower edge. */
const BOSS_BOTTOM = 150;

/** Stage with the five members of a team, and behind them the shadow of the dungeon's last boss. */
export class LineUp extends Column {
  readonly theatre = make(Theatre, { isOpen: true, mood: 5, style: { flexGrow: 1, flexBasis: 0 } });
  /** Scale of the figures. Smaller figures leave room for buttons above them. */
  protected readonly figureScale: number = 1;
  private readonly shadow = new UISpineComp();
  private platesBottom = PLATES_BOTTOM_WITH_MASTERS;
  protected readonly cards = slotDistances.map((back) => make(MemberCard, { style: { marginBottom: back } }));

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    this.theatre,
    <Row
      gap={CARD_GAP}
      justify="center"
      align="flex-end"
      style={{ position: 'absolute', left: 0, right: 0, bottom: this.platesBottom }}
    >
      {this.cards}
    </Row>,
  ];

  override onLoad(): void {
    const { easel, backdrop } = this.theatre;
    backdrop.addChild(this.shadow.node);
    this.shadow.node.position.set(0, -70);
    for (const i of slotsBackToFront) {
      const { stand } = this.cards[i]!;
      const back = slotDistances[i]!;
      const scale = (back ? BACK_FIGURE_SCALE : FRONT_FIGURE_SCALE) * this.figureScale;
      easel.addChild(stand);
      stand.position.set(
        Math.max(-MAX_FIGURE_OFFSET, Math.min((i - 2) * (PLATE_WIDTH + CARD_GAP), MAX_FIGURE_OFFSET)),
        -FEET_HEIGHT - this.platesBottom - back,
      );
      stand.scale.set(i > 2 ? -scale : scale, scale);
    }
  }

  override onResize(): void {
    this.fitBoss();
  }

  private fitBoss(): void {
    const { height } = this.node;
    const most = (height - BOSS_BOTTOM) / this.shadow.getWornHeight();
    this.shadow.node.scale.set(Math.min((BOSS_SCALE * height) / REFERENCE_STAGE_HEIGHT, most));
  }

  set memberActions(deeds: MemberActions) {
    for (const card of this.cards) Object.assign(card.memberActions, deeds);
  }

  /** Name of the boss's model. Empty: no boss is shown. */
  set boss(model: string) {
    const path = model && `monster/${model}`;
    this.shadow.visible = !!path;
    if (path && path !== this.shadow.resId) this.shadow.play(path, 'idle', () => this.darkenBoss());
  }

  private darkenBoss(): void {
    this.shadow.setColor(BOSS_COLOR);
    this.fitBoss();
  }

  /**
   * Whether the cards of partners say to whom the partner belongs. Not needed where another text says so. Set before
   * the stage is shown.
   */
  set showsMasters(showsMasters: boolean) {
    this.platesBottom = showsMasters ? PLATES_BOTTOM_WITH_MASTERS : PLATES_BOTTOM;
    for (const card of this.cards) card.showsMaster = showsMasters;
  }

  /** Returns the icon that marks a member as mentor or trainee. */
  mentorshipIconOf(id: string): Node | undefined {
    return this.cards.find(({ member }) => member?.id === id)?.post.node;
  }

  /**
   * Shows the members. Those who are there already keep their places. `isOpen`: others can still join. `isTurn`:
   * another team is shown.
   */
  show(members: readonly TeamMember[], isOpen = true, isTurn = false): void {
    const { cards } = this;
    const seated = cards.map(({ member }) => members.find(({ id }) => id === member?.id));
    const others = members.filter((one) => !seated.includes(one));
    // A leader who has just joined stands in the middle.
    others.sort((a, b) => Number(!!b.isLeader) - Number(!!a.isLeader));
    for (const seat of slotsByPriority) seated[seat] ??= others.shift();
    for (const [i, card] of cards.entries()) card.show(seated[i], isOpen, isTurn);
  }
}
