import { AudioManager } from '../../core/audio-manager';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, type TaskRecord } from '../../core/record/quests';
import type { Reward } from '../../core/reward-utils';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { appear, vanish } from '../../ui/kit/appear';
import { flyTo } from '../../ui/kit/flight';
import { swell } from '../../ui/kit/gestures';
import { Medallion } from '../../ui/kit/medallion';
import { uiServices } from '../../ui/services';
import { MainUI } from '../main-ui';
import { questOf, rewardsOf } from '../quests/quest';

const TILE = 84;
const BAG = 110;
/** From the right edge, and down as a part of the height. */
const BAG_PLACE = { right: 30, top: 0.54 };
/** Seconds between two tiles, until the first leaves, of its flight, and after the last thing has come. */
const NEXT = 0.09;
const STAYS = 0.55;
const FLIGHT = 0.45;
const REST = 0.9;
/** How high they stand, as a part of the screen: over whoever gives them. */
const HEIGHT = 0.62;

/** By items: the part of the main screen to which they go. All else goes into the bag. */
const goals: Readonly<Record<string, string>> = {
  [NET_ATT.net_exp]: 'expVal',
  10001: 'money',
  10002: 'bMoney',
  10003: 'gold',
  10004: 'bGold',
};

/** What the character gets for a quest flies to where it belongs. */
export class RewardFlight extends MyComponent {
  /** What his level took before it rose with this very quest. */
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
      }, REST);
    });
  }

  private onTask(task: TaskRecord): void {
    const quest = task.status === TASK_STATUS.TASK_STATE_PASSED ? questOf(task) : undefined;
    if (quest) this.fly(rewardsOf(quest.row, this.experienceBefore));
  }

  private fly(items: readonly Reward[]): void {
    const { width, height } = this.node;
    const left = width / 2 - ((items.length - 1) * (TILE + 12)) / 2;
    if (items.some(({ tempId }) => !goals[tempId])) this.showBag(items.length);
    for (const [i, item] of items.entries()) {
      const tile = this.addTile(item, left + i * (TILE + 12), height * HEIGHT);
      const goal = this.goalOf(item.tempId);
      const onArrive = () => {
        if (goal?.isValid) swell(goal);
        AudioManager.getInstance().playSound('gains.mp3');
      };
      flyTo(tile, this.middleOf(goal), { wait: i * NEXT, stays: STAYS, seconds: FLIGHT, onArrive });
    }
  }

  /** It stands with its middle at that place. */
  private addTile(item: Reward, x: number, y: number): Node {
    const cell = uiServices.createItemCell(TILE);
    cell.init(item);
    const tile = make(MyComponent, { style: { position: 'absolute', width: 0, height: 0 }, children: cell }).node;
    cell.style = { position: 'absolute', left: -TILE / 2, top: -TILE / 2 };
    this.node.addChild(tile);
    tile.position.set(x, y);
    return tile;
  }

  private goalOf(tempId: string): Node | undefined {
    return goals[tempId] ? (MainUI.instance?.node.find(goals[tempId]) ?? undefined) : this.bag?.node;
  }

  private middleOf(goal?: Node): { x: number; y: number } {
    const { width, height } = this.node;
    if (!goal) return { x: width / 2, y: 0 };
    // It has only just been hung up, and isn't laid out yet.
    if (goal === this.bag?.node) return { x: width - BAG_PLACE.right - BAG / 2, y: height * BAG_PLACE.top + BAG / 2 };
    return this.node.toLocal({ x: goal.width / 2, y: goal.height / 2 }, goal);
  }

  /** It comes for the things, and leaves a while after the last. */
  private showBag(things: number): void {
    if (!this.bag) {
      const style = { position: 'absolute', right: BAG_PLACE.right, top: `${BAG_PLACE.top * 100}%` } as const;
      this.bag = make(Medallion, { size: BAG, ground: 'portraitTeal', icon: 'bag', style });
      this.children = this.bag;
      appear(this.bag.node, 'gain');
    }
    const { bag } = this;
    this.endStay?.();
    const stay = NEXT * things + STAYS + FLIGHT + REST;
    this.endStay = this.scheduleOnce(() => {
      // What comes while it goes gets another one.
      this.bag = undefined;
      vanish(bag.node, 'gain', () => bag.destroy());
    }, stay);
  }
}
