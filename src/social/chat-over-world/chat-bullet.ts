import { MyComponent } from '../../core/start/my-component';
import { animate } from '../../engine/motion';
import { Node } from '../../engine/node';
import { fillParent } from '../../ui/kit/box';
import { fightAreaOf } from '../../ui/main-screen/areas';
import { moments } from '../../ui/turns/moments';
import { QuestionRow } from '../../ui/turns/question-row';
import type { ChatLine } from '../chat/chat-line';
import { ChatItem } from './chat-item';
import { LANE_COUNT, LANE_HEIGHT, Lanes } from './lanes';

/**
 * Distances in pixels from the lower edge of the screen to the lanes: above the stick and the skills, or above a
 * question.
 */
const JOYSTICK_AREA_HEIGHT = 474;
const QUESTION_AREA_HEIGHT = 604;
const BULLET_PIXELS_PER_SECOND = 150;
/** Number of lines that can wait for a free lane. Of more, the oldest are dropped. */
const MAX_WAITING_LINES = 20;

/** Shows chat lines that cross the screen from right to left. */
export class ChatBullet extends MyComponent {
  static instace?: ChatBullet;
  private readonly lanes = new Lanes();
  private readonly bulletNode = new Node('bulletNode');
  private readonly laneNodes = Array.from({ length: LANE_COUNT }, (_, i) => new Node(`node_${i}`));
  private readonly rows = new Set<ChatItem>();
  /** Components of lines that have left the screen, for reuse. */
  private readonly spareItems: ChatItem[] = [];
  private waiting: readonly ChatLine[] = [];
  /** Next line to start, once a lane is free. */
  private nextLine?: ChatItem;
  /** Number of lanes that can be used now. */
  private usableLanes = 0;
  /** Pixels by which all lines have moved since the start. */
  private movedPixels = 0;

  override onLoad(): void {
    ChatBullet.instace = this;
    this.style = fillParent;
    for (const [i, node] of this.laneNodes.entries()) node.y = -(i + 1) * LANE_HEIGHT;
    this.bulletNode.addChild(...this.laneNodes);
    this.node.addChild(this.bulletNode);
    this.enabled = false;
  }

  override onDestroy(): void {
    if (ChatBullet.instace === this) ChatBullet.instace = undefined;
  }

  /** Queues a line. While the lanes are hidden, lines are dropped rather than shown later. */
  showBullet(line: ChatLine): void {
    if (!this.node.isShown) return;
    this.waiting = [...this.waiting, line].slice(-MAX_WAITING_LINES);
    this.enabled = true;
  }

  override update(seconds: number): void {
    // The height is unknown before the first frame.
    if (!this.node.height) return;
    this.updateLanes();
    const way = seconds * BULLET_PIXELS_PER_SECOND;
    this.movedPixels += way;
    for (const row of this.rows) {
      row.node.x -= way;
      if (row.node.x + row.node.width < 0) this.recycle(row);
    }
    while (this.startNextLine());
    this.enabled = this.rows.size > 0 || !!this.nextLine;
  }

  /** Updates the usable lanes: questions push them up, and a boss takes all of them. */
  private updateLanes(): void {
    const { height } = this.node;
    const end = height - (QuestionRow.instance?.isSeen ? QUESTION_AREA_HEIGHT : JOYSTICK_AREA_HEIGHT);
    const lanes = Math.round((end - fightAreaOf(height).bottom) / LANE_HEIGHT);
    const count = moments.boss() ? 0 : Math.max(0, Math.min(lanes, LANE_COUNT));
    if (count === this.usableLanes && end === this.bulletNode.y) return;
    this.usableLanes = count;
    this.bulletNode.y = end;
    for (const [i, lane] of this.laneNodes.entries())
      animate(lane)
        .to(0.14, { alpha: i < count ? 1 : 0 })
        .start();
  }

  /** Starts the next line; returns false if there is none, or no free lane. */
  private startNextLine(): boolean {
    this.nextLine ??= this.prepareNextLine();
    if (!this.nextLine) return false;
    const { node } = this.nextLine;
    const lane = this.lanes.reserveLane(this.movedPixels, node.width, node.height, this.usableLanes);
    if (lane < 0) return false;
    // A line with several rows stands on its lowest lane and reaches into those above.
    this.laneNodes[lane + Math.ceil(node.height / LANE_HEIGHT) - 1]!.addChild(node);
    this.rows.add(this.nextLine);
    this.nextLine = undefined;
    return true;
  }

  /** Takes the next waiting line and places it just outside the screen. */
  private prepareNextLine(): ChatItem | undefined {
    const [line, ...others] = this.waiting;
    if (!line) return undefined;
    this.waiting = others;
    const row = this.spareItems.pop() ?? new ChatItem();
    row.visible = true;
    this.bulletNode.addChild(row.node);
    row.line = line;
    row.node.x = this.node.width;
    row.node.flex!.layOutRoot();
    if (row.node.height <= this.usableLanes * LANE_HEIGHT) return row;
    this.recycle(row);
    return this.prepareNextLine();
  }

  private recycle(row: ChatItem): void {
    this.rows.delete(row);
    row.visible = false;
    this.spareItems.push(row);
  }
}
