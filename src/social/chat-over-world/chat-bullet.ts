import { MyComponent } from '../../core/start/my-component';
import { Node } from '../../engine/node';
import { whole } from '../../ui/kit/box';
import type { ChatLine } from '../chat/chat-line';
import { ChatItem } from './chat-item';
import { LANE_HEIGHT, LANES, Lanes } from './lanes';

/** Below the plates of the main screen. */
const TOP = 190;
/** Pixels a second. */
const SPEED = 150;
/** Of more lines that wait for room the oldest are left out. */
const MOST_WAITING = 20;
/** What takes more lanes than this is for the chat itself. */
const MOST_LANES = 4;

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
  /** How far they have gone, all of them alike. */
  private gone = 0;

  override onLoad(): void {
    ChatBullet.instace = this;
    this.style = whole;
    for (const [i, node] of this.laneNodes.entries()) node.y = TOP + i * LANE_HEIGHT;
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
    const way = seconds * SPEED;
    this.gone += way;
    for (const row of this.rows) {
      row.node.x -= way;
      if (row.node.x + row.node.width < 0) this.end(row);
    }
    while (this.begin());
    this.enabled = this.rows.size > 0 || !!this.next;
  }

  /** Whether a line has set off. */
  private begin(): boolean {
    this.next ??= this.prepare();
    if (!this.next) return false;
    const { node } = this.next;
    const lane = this.lanes.take(this.gone, node.width, node.height);
    if (lane < 0) return false;
    this.laneNodes[lane]!.addChild(node);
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
    if (row.node.height <= MOST_LANES * LANE_HEIGHT) return row;
    this.end(row);
    return this.prepare();
  }

  private end(row: ChatItem): void {
    this.rows.delete(row);
    row.visible = false;
    this.spare.push(row);
  }
}
