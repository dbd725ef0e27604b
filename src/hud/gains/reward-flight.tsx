import { AudioManager } from '../../core/audio-manager';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, type TaskRecord } from '../../core/record/quests';
import type { Reward } from '../../core/reward-utils';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { appear, vanish } from '../../ui/kit/appear';
import { flyTo } from '../../ui/kit/flight';
import { Medallion } from '../../ui/kit/medallion';
import { uiServices } from '../../ui/services';
import { MainUI } from '../main-ui';
import { questOf, rewardsOf } from '../quests/quest';

const CELL_SIZE = 84;
const BAG_SIZE = 110;
/** Pixels from the right edge, and distance from the top as a share of the height. */
const BAG_POSITION = { right: 30, top: 0.54 };
/**
 * Seconds from one item to the next, until the first item flies, for which an item flies, and until the bag disappears
 * after the last item.
 */
const ITEM_INTERVAL_SECONDS = 0.09;
const SECONDS_BEFORE_FLIGHT = 0.55;
const FLIGHT_SECONDS = 0.45;
const BAG_STAY_SECONDS = 0.9;
/** Distance of the items from the top of the screen, as a share of its height: over the NPC who gives them. */
const ITEMS_TOP_SHARE = 0.62;

/** Names of the nodes on the main screen to which items fly. All others fly into the bag. */
const targetNodeNames: Readonly<Record<string, string>> = {
  [NET_ATT.net_exp]: 'expVal',
  10001: 'money',
  10002: 'bMoney',
  10003: 'gold',
  10004: 'bGold',
};

/** Lets the rewards of a quest fly to where they belong. */
export class RewardFlight extends MyComponent {
  /** Experience that the last level required, if this quest has just raised the level. */
  private experienceBefore?: number;
  private bag?: Medallion;
  private endStay?: () => void;

  override onLoad(): void {
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.on.addEvent(EventType.TASK_REMOVE, this.onTask, this);
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      const change = changes[NET_ATT.net_maxExp];
      if (!change) return;
      this.experienceBefore = Number(change.oldValue);
      this.scheduleOnce(() => {
        this.experienceBefore = undefined;
      }, BAG_STAY_SECONDS);
    });
  }

  private onTask(task: TaskRecord): void {
    const quest = task.status === TASK_STATUS.TASK_STATE_PASSED ? questOf(task) : undefined;
    if (quest) this.flyRewards(rewardsOf(quest.row, this.experienceBefore));
  }

  private flyRewards(items: readonly Reward[]): void {
    const { width, height } = this.node;
    const left = width / 2 - ((items.length - 1) * (CELL_SIZE + 12)) / 2;
    if (items.some(({ tempId }) => !targetNodeNames[tempId])) this.showBag(items.length);
    for (const [i, item] of items.entries()) {
      const tile = this.addItemTile(item, left + i * (CELL_SIZE + 12), height * ITEMS_TOP_SHARE);
      const goal = this.targetNodeOf(item.tempId);
      const onArrive = () => {
        if (goal?.isValid) swell(goal);
        AudioManager.getInstance().playSound('gains.mp3');
      };
      flyTo(tile, this.middleOfTarget(goal), {
        wait: i * ITEM_INTERVAL_SECONDS,
        stays: SECONDS_BEFORE_FLIGHT,
        seconds: FLIGHT_SECONDS,
        onArrive,
      });
    }
  }

  /** Adds an item whose middle lies at the given position. */
  private addItemTile(item: Reward, x: number, y: number): Node {
    const cell = uiServices.createItemCell(CELL_SIZE);
    cell.init(item);
    const tile = make(MyComponent, { style: { position: 'absolute', width: 0, height: 0 }, children: cell }).node;
    cell.style = { position: 'absolute', left: -CELL_SIZE / 2, top: -CELL_SIZE / 2 };
    this.node.addChild(tile);
    tile.position.set(x, y);
    return tile;
  }

  private targetNodeOf(tempId: string): Node | undefined {
    return targetNodeNames[tempId]
      ? (MainUI.instance?.node.find(targetNodeNames[tempId]) ?? undefined)
      : this.bag?.node;
  }

  private middleOfTarget(goal?: Node): { x: number; y: number } {
    const { width, height } = this.node;
    if (!goal) return { x: width / 2, y: 0 };
    // The bag has only just been added, so it has no position yet.
    if (goal === this.bag?.node)
      return { x: width - BAG_POSITION.right - BAG_SIZE / 2, y: height * BAG_POSITION.top + BAG_SIZE / 2 };
    return this.node.toLocal({ x: goal.width / 2, y: goal.height / 2 }, goal);
  }

  /** Shows the bag into which the items fly. The bag disappears some time after the last item. */
  private showBag(things: number): void {
    if (!this.bag) {
      const style = { position: 'absolute', right: BAG_POSITION.right, top: `${BAG_POSITION.top * 100}%` } as const;
      this.bag = make(Medallion, { size: BAG_SIZE, ground: 'portraitTeal', icon: 'bag', style });
      this.children = this.bag;
      appear(this.bag.node, 'gain');
    }
    const { bag } = this;
    this.endStay?.();
    const stay = ITEM_INTERVAL_SECONDS * things + SECONDS_BEFORE_FLIGHT + FLIGHT_SECONDS + BAG_STAY_SECONDS;
    this.endStay = this.scheduleOnce(() => {
      // Items that arrive while the bag disappears get another bag.
      this.bag = undefined;
      vanish(bag.node, 'gain', () => bag.destroy());
    }, stay);
  }
}
