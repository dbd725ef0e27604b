import { MyComponent } from '../../core/start/my-component';
import { move } from '../../engine/motion';
import { Node } from '../../engine/node';
import { whole } from '../../ui/kit/box';
import { groundOf } from '../../ui/main-screen/areas';
import { moments } from '../../ui/turns/moments';
import { QuestionRow } from '../../ui/turns/question-row';
import type { ChatLine } from '../chat/chat-line';
import { ChatItem } from './chat-item';
import { LANE_HEIGHT, LANES, Lanes } from './lanes';

/** They cross above the stick and the skills, or above a question, up to the ground on which the player fights. */
const ABOVE_STICK = 474;
const ABOVE_QUESTION = 604;
/** Pixels a second. */
const SPEED = 150;
/** Of more lines that wait for room the oldest are left out. */
const MOST_WAITING = 20;

/** Lines of chat that cross the world from right to left. */
export class ChatBullet extends MyComponent {
  static instace?: ChatBullet;
  private readonly lanes = new Lanes();
  private readonly bulletNode = new Node('bulletNode');
  private readonly laneNodes = Array.from({ length: LANES }, (_, i) => new Node(`node_${i}`));
  private readonly rows = new Set<ChatItem>();
  /** Those that have left the screen, for the next lines. */
  private readonly spare: ChatItem[] = [];
  private waiting: readonly ChatLine[] = [];
  /** The next to go, as soon as there is room. */
  private next?: ChatItem;
  /** How many there is room for now. */
  private count = 0;
  /** How far they have gone, all of them alike. */
  private gone = 0;

  override onLoad(): void {
    ChatBullet.instace = this;
    this.style = whole;
    for (const [i, node] of this.laneNodes.entries()) node.y = -(i + 1) * LANE_HEIGHT;
    this.bulletNode.addChild(...this.laneNodes);
    this.node.addChild(this.bulletNode);
    this.enabled = false;
  }

  override onDestroy(): void {
    if (ChatBullet.instace === this) ChatBullet.instace = undefined;
  }

  /** What nobody can see now isn't worth seeing later. */
  showBullet(line: ChatLine): void {
    if (!this.node.isShown) return;
    this.waiting = [...this.waiting, line].slice(-MOST_WAITING);
    this.enabled = true;
  }

  override update(seconds: number): void {
    // With its first frame it learns how much room there is.
    if (!this.node.height) return;
    this.makeRoom();
    const way = seconds * SPEED;
    this.gone += way;
    for (const row of this.rows) {
      row.node.x -= way;
      if (row.node.x + row.node.width < 0) this.end(row);
    }
    while (this.begin());
    this.enabled = this.rows.size > 0 || !!this.next;
  }

  /** A boss needs all of it. */
  private makeRoom(): void {
    const { height } = this.node;
    const end = height - (QuestionRow.instance?.isSeen ? ABOVE_QUESTION : ABOVE_STICK);
    const lanes = Math.round((end - groundOf(height).bottom) / LANE_HEIGHT);
    const count = moments.boss() ? 0 : Math.max(0, Math.min(lanes, LANES));
    if (count === this.count && end === this.bulletNode.y) return;
    this.count = count;
    this.bulletNode.y = end;
    for (const [i, lane] of this.laneNodes.entries())
      move(lane)
        .to(0.14, { alpha: i < count ? 1 : 0 })
        .start();
  }

  /** Whether a line has set off. */
  private begin(): boolean {
    this.next ??= this.prepare();
    if (!this.next) return false;
    const { node } = this.next;
    const lane = this.lanes.take(this.gone, node.width, node.height, this.count);
    if (lane < 0) return false;
    // A high one stands on its lane, and reaches into those above.
    this.laneNodes[lane + Math.ceil(node.height / LANE_HEIGHT) - 1]!.addChild(node);
    this.rows.add(this.next);
    this.next = undefined;
    return true;
  }

  /** Just outside of the screen. */
  private prepare(): ChatItem | undefined {
    const [line, ...others] = this.waiting;
    if (!line) return undefined;
    this.waiting = others;
    const row = this.spare.pop() ?? new ChatItem();
    row.visible = true;
    this.bulletNode.addChild(row.node);
    row.line = line;
    row.node.x = this.node.width;
    row.node.flex!.layOutIn();
    if (row.node.height <= this.count * LANE_HEIGHT) return row;
    this.end(row);
    return this.prepare();
  }

  private end(row: ChatItem): void {
    this.rows.delete(row);
    row.visible = false;
    this.spare.push(row);
  }
}
